#pragma once

#include <array>
#include <memory>
#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// The party's formation. Each lasts for a limited time and then has a cooldown; only time in battle counts.
// Without one, the current formation is `nothing`.
class Formations {
 public:
  explicit Formations(Main& main);
  ~Formations();

  FormationId Current() const;
  bool CanChange(FormationId kind) const;
  std::string WhyNot(FormationId kind) const;  // only called when not CanChange
  void ChangeTo(FormationId kind);
  // Starts by itself when it is ready; at most one formation does.
  void SetIsAuto(FormationId kind, bool isAuto);

  float NextDuration(FormationId kind) const;  // seconds
  float NextCooltime(FormationId kind) const;  // seconds
  std::string TimeDetail(FormationId kind) const;
  std::string EffectDetail(FormationId kind) const;

  void GetProgress(float seconds);  // of battle
  void VaryCurrentFormationsInterval(float seconds);
  void VaryAllCooldown(float seconds);  // of those with a running cooldown

  bool isOpen = false;  // whether their list is shown

 private:
  struct Formation;

  void ChangeCurrentFormation(FormationId kind);
  void JudgeAutoChange();

  Main& _main;
  std::array<std::unique_ptr<Formation>, FormationId::Length> _formations;
};
