#pragma once

#include <cstdint>
#include <memory>

#include "game/numbers/Cooldown.h"
#include "game/stats/AutomationSlots.h"
#include "kinds/generated/Ids.h"

class Allies;
class Highlights;
struct IPopUpInfo;
struct Main;

// Summons, or levels up, the chosen allies every ten seconds.
class AllyAutomation final : public AutomationSlots<AllyKind>, public ICooldown {
 public:
  enum Work { Summon, LevelUp };
  static constexpr float Interval = 10;

  AllyAutomation(Main& main, Allies& allies, Work work);

  // Levels at a time. Like a click, it buys no more than the player's buy amount.
  int64_t Num() const;

  void GetProgress(float seconds);        // of play
  void WorkInBulk(float duration) const;  // what so many seconds bring, at once

  void Highlight(AllyId ally, Highlights& highlights) const;  // what it would take for this ally

  float MaxTime() const override { return Interval; }

  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  struct Traits;

  AllyAutomation(Main& main, Allies& allies, const Traits& traits);

  int64_t Most() const;  // levels at a time, whatever the buy amount

  Main& _main;
  Allies& _allies;
  const Traits& _traits;
};
