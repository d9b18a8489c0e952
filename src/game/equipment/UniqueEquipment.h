#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

#include "game/save/EquipmentSave.h"
#include "game/stats/LevelEffect.h"

// One item of unique equipment. Its name, its passive effects and its additional effects were drawn at
// random. It gains experience while it is worn, and powder upgrades its passive effects one by one.
class UniqueEquipment final : private ILevelEffectClient {
 public:
  // `data` is the item's record in the save: changes need no writing back.
  UniqueEquipment(Main& main, UniqueEquipmentData& data);
  ~UniqueEquipment() override;
  UniqueEquipment(const UniqueEquipment&) = delete;

  const UniqueEquipmentData& data;

  void ChangeName(std::string_view name);  // an empty name changes nothing
  double RequiredExp() const;
  void AddExp(double exp);

  class PassiveSkill {
   public:
    PassiveSkill(EffectData& a_data, EffectGrowth growth) : data(a_data), effect(std::move(growth)) {}

    EffectData& data;
    LevelEffect effect;

    std::string Detail(const Main& main, int64_t level) const;
    std::string Gain() const;                            // by its own level: "12.5%"
    std::string ValueAtDefault(const Main& main) const;  // at level 0 of both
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
