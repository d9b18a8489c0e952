/*
 * Keeps the temporary effects of a unit and folds them into its sums. SetToBattleUnit picks the
 * list by listLocation and calls OnSet only once the effect is in place, so OnSet can rely on it.
 */
#include "game/battle/BattleEffect.h"

#include <algorithm>

#include "game/battle/BattleUnit.h"

void SetToBattleUnit(const BattleEffectPtr& effect, std::string skillName, BattleUnit& unit) {
  const bool isAttack = effect->listLocation == IBattleEffect::List::Attack;
  (isAttack ? unit.attack_battleEffects : unit.defense_battleEffects).Add(effect, std::move(skillName));
  effect->OnSet(unit);
}

void BattleEffectList::Add(const BattleEffectPtr& effect, std::string skillName) {
  const auto same = std::ranges::find_if(_effects, [&](const Placed& placed) {
    return placed.SkillName == skillName && placed.effect->IsLike(*effect);
  });
  if (same != _effects.end()) {
    // Only the count grows and the first effect's value stays: 1 left plus a new 3 makes 4.
    same->count += effect->count;
  } else {
    _effects.push_back({effect, std::move(skillName), effect->count});
  }
}

void BattleEffectList::Calculate(const Main& main, BattleEffectSums& sums) const {
  for (const Placed& placed : _effects) placed.effect->Calculate(main, sums);
}

void BattleEffectList::Consume() {
  // The effect itself is const and may be shared, so the falling count lives in Placed.
  for (Placed& placed : _effects) placed.count--;
  std::erase_if(_effects,
                [](const Placed& placed) { return placed.count < 1 && !placed.effect->NeverEnds(); });
}

std::string BattleEffectList::Detail(const Main& main) const {
  std::string detail;
  for (const Placed& placed : _effects) {
    if (!detail.empty()) detail += '\n';
    detail += placed.effect->Detail(main, placed.count) + " ... " + placed.SkillName;
  }
  return detail;
}
