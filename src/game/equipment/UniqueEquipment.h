#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

#include "game/save/EquipmentSave.h"
#include "game/stats/LevelEffect.h"

// A second coat. There is only one of each: it was drawn, it has a name, and what it does is its own affair.
// It learns by being worn, and powder improves single things that it does.
class UniqueEquipment final : private ILevelEffectClient {
 public:
  // The save's record is the coat itself: nothing has to be written back.
  UniqueEquipment(Main& main, UniqueEquipmentData& data);
  ~UniqueEquipment() override;
  UniqueEquipment(const UniqueEquipment&) = delete;

  const UniqueEquipmentData& data;

  void ChangeName(std::string_view name);  // nobody is called nothing
  double RequiredExp() const;
  void AddExp(double exp);

  // One of the things that it does.
  class PassiveSkill {
   public:
    PassiveSkill(EffectData& a_data, EffectGrowth growth) : data(a_data), effect(std::move(growth)) {}

    EffectData& data;
    LevelEffect effect;

    std::string Detail(const Main& main, int64_t level) const;
    std::string Gain() const;                            // by powder: "12.5%"
    std::string ValueAtDefault(const Main& main) const;  // when it was new
  };
  std::deque<PassiveSkill>& PassiveSkills() { return _passiveSkills; }
  const std::deque<PassiveSkill>& PassiveSkills() const { return _passiveSkills; }
  std::string PassiveSkillDetail() const;
  std::vector<std::string> Keywords() const;
  void Highlight(Highlights& highlights) const;

 private:
  void AddEffectsToContainer(LevelEffectSummary& summary) override;
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override;
  void ResetEffects() override;
  void CalculateEffects() override;

  Main& _main;
  UniqueEquipmentData& _data;
  std::deque<PassiveSkill> _passiveSkills;
};
