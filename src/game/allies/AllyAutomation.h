#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

class Allies;
struct IPopUpInfo;
struct Main;

// Friends can be summoned, and trained, without a click: every ten seconds a few steps for each who has been
// chosen. There are only so many places for them.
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
  int64_t Num() const;  // steps at a time

  void GetProgress(float seconds);  // of play
  // All that so many seconds bring, at once. Like a click, each time keeps to the player's measure.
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
