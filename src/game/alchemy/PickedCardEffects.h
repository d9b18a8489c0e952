#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/stats/LevelEffect.h"

struct TarotDeckSave;

// The effects of all tarot cards that were picked. Their levels last through all lives; the number of picks
// in a life is limited.
class PickedCardEffects : private ILevelEffectClient {
 public:
  explicit PickedCardEffects(Main& main);
  PickedCardEffects(const PickedCardEffects&) = delete;

  int CurrentCount() const;  // picks in this life
  int MaxDeckSize() const;
  bool IsFull() const { return CurrentCount() >= MaxDeckSize(); }

  int64_t GetLevel(const EffectId& effect) const;
  void AddEffect(const EffectId& effect, int levels);  // one pick

  const LevelEffect& Get(const EffectId& effect) const;  // of a card's side
  std::string GetSummary() const;                        // a line for each effect that has a level

 private:
  const LevelEffect* Find(const EffectId& effect) const;

  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(_effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(_effects, summary); }
  void ResetEffects() override { Reset(_effects); }
  void CalculateEffects() override;

  Main& _main;
  TarotDeckSave& _save;
  std::vector<LevelEffect> _effects;  // sorted
};
