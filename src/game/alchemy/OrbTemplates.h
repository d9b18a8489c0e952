#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/alchemy/Orb.h"

// The plate has five places for orbs, and only the orbs on it have an effect. The player can own up to ten
// plates, called templates and numbered from 0; each has its own orbs, and one is current. Templates can be
// selected from shortcut slots and queues. Each change restarts the current dungeon run.
class OrbTemplates : private ILevelEffectClient {
 public:
  explicit OrbTemplates(Main& main);
  OrbTemplates(const OrbTemplates&) = delete;
  void Start();

  int Max() const;  // the highest index that the player has earned
  int CurrentIndex() const;
  std::span<const Orb> Orbs(int index) const;
  std::span<const Orb> Plate() const { return Orbs(CurrentIndex()); }
  std::string GetName(int index) const;
  std::string GetDescription(int index) const;

  void ChangeIndex(int index);  // above Max: 0; below 0: Max
  void IncrementIndex() { ChangeIndex(CurrentIndex() + 1); }
  void DecrementIndex() { ChangeIndex(CurrentIndex() - 1); }
  void ChangeName(int index, const std::string& name);  // an empty one brings back the default
  void SetOrb(int place, Orb orb);                      // on the current plate

 private:
  int CreateValid(int index) const;
  void AnnounceIndex();
  void BindPlate();
  void OnCurrentTemplateChanged();

  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(_effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(_effects, summary); }
  void ResetEffects() override { Reset(_effects); }
  void CalculateEffects() override { Calculate(_effects, _main, 1, 1); }

  Main& _main;
  PlateSave& _save;
  std::vector<LevelEffect> _effects;  // of the plate's orbs and of their colours
};
