#pragma once

#include <array>
#include <memory>
#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// The stance the party fights in. It lasts for a while, and has to rest before it can be taken again; only
// time in battle counts. Without one, everybody stands where he likes: the formation `nothing`.
class Formations {
 public:
  explicit Formations(Main& main);
  ~Formations();

  FormationId Current() const;
  bool CanChange(FormationId kind) const;
  void ChangeTo(FormationId kind);
  void SetIsAuto(FormationId kind, bool isAuto);  // taken by itself when it is ready and none is; one at most

  float NextDuration(FormationId kind) const;  // how long it will last,
  float NextCooltime(FormationId kind) const;  // and rest
  std::string TimeDetail(FormationId kind) const;
  std::string EffectDetail(FormationId kind) const;

  void GetProgress(float seconds);  // of battle
  void VaryCurrentFormationsInterval(float seconds);
  void VaryAllCooldown(float seconds);  // of those that rest

  bool isOpen = false;  // the player is looking through them

 private:
  struct Formation;

  void ChangeCurrentFormation(FormationId kind);
  void JudgeAutoChange();

  Main& _main;
  std::array<std::unique_ptr<Formation>, FormationId::Length> _formations;
};
