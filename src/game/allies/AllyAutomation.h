#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

class Allies;
struct IPopUpInfo;
struct Main;

// Summons, or levels up, the chosen allies every ten seconds. Only a limited number can be chosen.
class AllyAutomation final : public ICooldown {
 public:
  enum Work { Summon, LevelUp };
  static constexpr float Interval = 10;

  AllyAutomation(Main& main, Allies& allies, Work work);

  bool IsOn(AllyId ally) const;
  bool CanSwitch(AllyId ally) const { return IsOn(ally) || CanCheck(); }
  void Switch(AllyId ally, bool isOn);

  int GetCheckedNum() const;
  int GetMaxSlotNum() const;
  bool CanCheck() const { return GetCheckedNum() < GetMaxSlotNum(); }
  int64_t Num() const;  // levels at a time

  void GetProgress(float seconds);  // of play
  // What so many seconds bring, at once. Like a click, each time buys no more than the player's buy amount.
  void WorkInBulk(float duration) const;

  float RemainTime() const override;
  void SetRemainTime(float seconds) override;
  float MaxTime() const override { return Interval; }

  std::string SlotText() const;  // the free places, and all
  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  struct Traits;

  Main& _main;
  Allies& _allies;
  const Traits& _traits;
};
