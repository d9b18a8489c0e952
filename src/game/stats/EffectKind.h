#pragma once

#include <compare>
#include <cstddef>
#include <functional>
#include <string>

#include "kinds/Ids.h"

// The name of one changeable number of the game: a single one ("luck") or one of a family ("the most gold
// one can carry"). Stored in saves as its three numbers.
struct EffectKind {
  int s_kind = 0;   // SingleEffectKind, 0 for one of a family
  int m_kind = 0;   // MultipleEffectKind, 0 for a single one
  int m_index = 0;  // which one of the family

  static constexpr EffectKind Single(SingleEffectId kind) { return {kind.Order, 0, 0}; }
  static constexpr EffectKind Multiple(MultipleEffectId kind, int index) { return {0, kind.Order, index}; }

  constexpr bool IsSingle() const { return s_kind != 0 && m_kind == 0; }
  constexpr bool IsMultiple() const { return s_kind == 0 && m_kind != 0; }
  SingleEffectId S_kind() const { return SingleEffectId(s_kind); }
  MultipleEffectId M_kind() const { return MultipleEffectId(m_kind); }
  std::string ID() const;  // "0_4_58"

  constexpr auto operator<=>(const EffectKind&) const = default;
};

template <>
struct std::hash<EffectKind> {
  size_t operator()(const EffectKind& kind) const noexcept {
    return (static_cast<size_t>(kind.s_kind) * 64 + static_cast<size_t>(kind.m_kind)) * 8192 +
           static_cast<size_t>(kind.m_index);
  }
};

// Whether an effect adds to a number or multiplies it.
enum class StatsType { Additive = 0, Multiplicative = 1 };

// One way to change one number.
struct EffectId {
  EffectKind EffectType;
  StatsType Stats = StatsType::Additive;

  constexpr auto operator<=>(const EffectId&) const = default;
};
