/*
 * Turns the saved levels of picked tarot cards into effects on the stats. The constructor builds
 * one effect for each entry of the tarot table, and the list keeps that size afterwards. A level
 * is looked up in the save whenever it is needed, so a pick only changes the save, and the stats
 * follow when CalculateEffects next runs.
 */
#include "game/alchemy/PickedCardEffects.h"

#include <algorithm>
#include <stdexcept>

#include "engine/Log.h"
#include "engine/Text.h"
#include "game/alchemy/TarotCards.h"
#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/SlotKind.h"

PickedCardEffects::PickedCardEffects(Main& main) : _main(main), _save(main.S.alchemySave.tarotsave.deck) {
  for (const auto& [effect, atLevel100] : TarotEffects())
    _effects.emplace_back(
        EffectGrowth{effect, std::make_shared<LinearToLog_CalculateMethod>(atLevel100, 2, 100)});
  std::ranges::sort(_effects, {}, &LevelEffect::Effect);
  for (const auto& [effect, level] : _save.levels) {
    // A saved level without a card is only logged. It stays in the save, and the loops over
    // _effects never reach it.
    if (!Find(effect))
      Debug::Log("Alchemy",
                 "No tarot card has the effect " + effect.EffectType.ID() + "; it is passed over.");
  }
  main.effectCalculator->AddClient(*this, LevelEffectSummaryKind::tarot);
  main.beforeReincarnation.Add("the tarot's picks", [this] { _save.currentCount = 0; });
}

int PickedCardEffects::CurrentCount() const { return _save.currentCount; }
int PickedCardEffects::MaxDeckSize() const { return _main.stats->Slots(SlotKind::tarotMaxDeckSize); }

int64_t PickedCardEffects::GetLevel(const EffectId& effect) const {
  const int64_t* const level = _save.levels.Find(effect);
  return level ? *level : 0;
}

void PickedCardEffects::AddEffect(const EffectId& effect, int levels) {
  // A pick beyond the limit is dropped without a sign to the caller, who can ask IsFull first. A
  // pick of 3 levels raises the level by 3 but the count by 1.
  if (IsFull()) return;
  _save.levels[effect] += levels;
  ++_save.currentCount;
}

const LevelEffect* PickedCardEffects::Find(const EffectId& effect) const {
  const auto found = std::ranges::find(_effects, effect, &LevelEffect::Effect);
  return found == _effects.end() ? nullptr : &*found;
}

const LevelEffect& PickedCardEffects::Get(const EffectId& effect) const {
  if (const LevelEffect* found = Find(effect)) return *found;
  throw std::out_of_range("No tarot card has this effect.");
}

void PickedCardEffects::CalculateEffects() {
  for (LevelEffect& effect : _effects) {
    // Effects without a level are skipped and keep the state that ResetEffects gave them.
    if (const int64_t level = GetLevel(effect.Effect()); level > 0) effect.Calculate(_main, level, 1);
  }
}

std::string PickedCardEffects::GetSummary() const {
  std::string text = _main.effectCalculator->Get(LevelEffectSummaryKind::tarot).Notice();
  // A notice from the summary takes the place of the whole list.
  if (!text.empty()) return text;
  for (const LevelEffect& effect : _effects) {
    if (const int64_t level = GetLevel(effect.Effect()); level > 0)
      text = AddAfterEnter(text, effect.Detail(_main, level, 1));
  }
  return text;
}
