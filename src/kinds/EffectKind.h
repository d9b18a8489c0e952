#pragma once

#include <array>
#include <compare>
#include <cstddef>
#include <functional>
#include <string>

#include "kinds/generated/Ids.h"

// Identifies a stat, a number of the game that content can change: a single one ("luck") or one of a family
// ("the limit of gold"). Saves store its three numbers.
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

// How many stats each family has, in the order of MultipleEffectKind: one for each resource, status, ...
inline constexpr std::array<int, MultipleEffectId::Length> EffectFamilyLengths = {
    0,
    StatusId::Length,
    ResourceId::Length,  // drop amount
    ResourceId::Length,  // drop chance
    ResourceId::Length,  // limit
    ResourceId::Length,  // regeneration
    InstantId::Length,
    LoopId::Length,     // the effect
    LoopId::Length,     // the speed
    RoutineId::Length,  // the speed
    RoutineId::Length,  // the effect
    AttributeId::Length,
    CastedSkillId::Length,
    ClassRoutineId::Length,
    FormationId::Length,
    SlotId::Length,
};

// The index of each stat in one row: first the single ones, then family after family. Index 0 stands for
// every kind that is no stat.
inline constexpr auto EffectFamilyStarts = [] {
  std::array<int, MultipleEffectId::Length + 1> starts{};
  int next = SingleEffectId::Length;
  for (size_t family = 0; family < EffectFamilyLengths.size(); ++family) {
    starts[family] = next;
    next += EffectFamilyLengths[family];
  }
  starts.back() = next;
  return starts;
}();
inline constexpr int EffectKindCount = EffectFamilyStarts.back();

constexpr int NumberOf(SingleEffectId kind) {
  return kind.Order > 0 && kind.Order < SingleEffectId::Length ? kind.Order : 0;
}
constexpr int NumberOf(MultipleEffectId kind, int index) {
  if (kind.Order <= 0 || kind.Order >= MultipleEffectId::Length) return 0;
  return index >= 0 && index < EffectFamilyLengths[kind.Order] ? EffectFamilyStarts[kind.Order] + index : 0;
}
constexpr int NumberOf(const EffectKind& kind) {
  if (kind.IsSingle()) return NumberOf(kind.S_kind());
  return kind.IsMultiple() ? NumberOf(kind.M_kind(), kind.m_index) : 0;
}
EffectKind EffectKindOf(int number);

template <>
struct std::hash<EffectKind> {
  size_t operator()(const EffectKind& kind) const noexcept {
    return (static_cast<size_t>(kind.s_kind) * 64 + static_cast<size_t>(kind.m_kind)) * 8192 +
           static_cast<size_t>(kind.m_index);
  }
};

// Whether an effect adds to a stat or multiplies it.
enum class StatsType { Additive = 0, Multiplicative = 1 };
// The value that changes nothing.
constexpr double Neutral(StatsType type) { return type == StatsType::Multiplicative ? 1 : 0; }

// A stat and the way to change it. Sorted lists have single stats first, and additive effects before
// multiplicative ones.
struct EffectId {
  EffectKind EffectType;
  StatsType Stats = StatsType::Additive;

  constexpr bool operator==(const EffectId&) const = default;
  std::strong_ordering operator<=>(const EffectId& other) const;
};
