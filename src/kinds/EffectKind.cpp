/*
 * Turns a position in the row of all stats back into the stat, and defines the order of effects in
 * sorted lists.
 */
#include "kinds/EffectKind.h"

#include <algorithm>
#include <tuple>

std::string EffectKind::ID() const {
  return std::to_string(s_kind) + '_' + std::to_string(m_kind) + '_' + std::to_string(m_index);
}

EffectKind EffectKindOf(int number) {
  if (number < SingleEffectId::Length) return EffectKind::Single(SingleEffectId(number));
  // Finds the first family that starts after `number`; the one before it holds the stat. Family 0
  // is empty and shares its start with family 1, so it is never chosen. `number` must be below
  // EffectKindCount.
  const auto next = std::ranges::upper_bound(EffectFamilyStarts, number);
  const int family = static_cast<int>(next - EffectFamilyStarts.begin()) - 1;
  return EffectKind::Multiple(MultipleEffectId(family), number - EffectFamilyStarts[family]);
}

std::strong_ordering EffectId::operator<=>(const EffectId& other) const {
  // Single stats sort by additive or multiplicative before their kind, but members of a family
  // sort by it last.
  const auto key = [](const EffectId& id) {
    const EffectKind& kind = id.EffectType;
    return kind.IsSingle() ? std::tuple(0, static_cast<int>(id.Stats), kind.s_kind, 0)
                           : std::tuple(1, kind.m_kind, kind.m_index, static_cast<int>(id.Stats));
  };
  return key(*this) <=> key(other);
}
