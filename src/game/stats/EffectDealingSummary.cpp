/*
 * Collects granted effects and registers their sums with Stats under the name of their source.
 * Both destinations follow one pattern: ApplyEffect splits an effect through Binding, updates the
 * sum of each part and registers it when it first appears. One keeps its sums in memory, so they
 * must be granted anew in each game; the other adds to tables in the save and takes them up again
 * in its constructor. The container makes one destination for each listed group.
 */
#include "game/stats/EffectDealingSummary.h"

#include "game/Main.h"
#include "game/stats/EffectInformation.h"
#include "game/texts/Texts.h"
#include "kinds/generated/BackerTextKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"

namespace {

// Decimals that are shown.
int DigitOf(const EffectId& effect) {
  return effect.Stats == StatsType::Additive ? Digit(effect.EffectType) : 3;
}

}  // namespace

OnMemoryEffectDataDestination::OnMemoryEffectDataDestination(Main& main, StatsSource source)
    : _main(main), _source(std::move(source)) {}

void OnMemoryEffectDataDestination::ApplyEffect(const EffectKind& effectKind, StatsType statsKind,
                                                bool permanent, double value, double times) {
  for (const EffectKind& kind : Binding(effectKind)) {
    const EffectId effect{kind, statsKind};
    Grant*& grant = _places[effect];
    // An effect is registered at its first grant, and later grants change the same member. _places
    // keeps pointers into _grants, so that container must not move its elements as it grows.
    if (!grant) {
      grant = &_grants.emplace_back(effect);
      _main.stats->Register(kind, statsKind, _source, grant->value, DigitOf(effect));
    }
    (permanent ? grant->permanent : grant->life).Add(value, times);
    // Multiplicative sums hold the excess over 1: a permanent 0.2 and a life 0.5 give 1.2 * 1.5 =
    // 1.8.
    grant->value = statsKind == StatsType::Additive
                       ? grant->permanent.Value() + grant->life.Value()
                       : (1 + grant->permanent.Value()) * (1 + grant->life.Value());
  }
}

double OnMemoryEffectDataDestination::GetValue(const EffectKind& effectKind, StatsType statsKind) const {
  const auto found = _places.find({effectKind, statsKind});
  // An effect that was not granted gives the neutral value, which changes neither a sum nor a
  // product.
  return found == _places.end() ? Neutral(statsKind) : found->second->value;
}

std::string OnMemoryEffectDataDestination::GetSummary(std::string_view separator) const {
  std::string text;
  // Lists the permanent sums before those of this life, and in both the additive before the
  // multiplicative ones, so one effect can appear twice.
  for (const auto sum : {&Grant::permanent, &Grant::life}) {
    for (const StatsType type : {StatsType::Additive, StatsType::Multiplicative}) {
      for (const Grant& grant : _grants) {
        const double value = (grant.*sum).Value();
        if (grant.effect.Stats != type || value == 0) continue;
        if (!text.empty()) text += separator;
        text += '-' + LabelAndValueToString(_main, grant.effect, value);
      }
    }
  }
  return text;
}

SavedEffectDataDestination::SavedEffectDataDestination(Main& main, StatsSource source)
    : _main(main), _source(std::move(source)) {
  // Number 0 is left out, as GetValue treats it as no effect. A cell off its neutral value in
  // either document is enough to register the effect.
  for (int number = 1; number < EffectKindCount; ++number) {
    for (const StatsType type : {StatsType::Additive, StatsType::Multiplicative}) {
      const EffectKind kind = EffectKindOf(number);
      if (Cell(main.S.levelEffectDataNew, kind, type) != Neutral(type) ||
          Cell(main.SR.levelEffectDataNew, kind, type) != Neutral(type))
        Refresh({kind, type});
    }
  }
}

double& SavedEffectDataDestination::Cell(LevelEffectData& data, const EffectKind& kind, StatsType type) {
  const bool adds = type == StatsType::Additive;
  if (kind.IsSingle()) return (adds ? data.Add : data.Mul)[kind.s_kind];
  return (adds ? data.M_Add : data.M_Mul)[kind.M_kind()][kind.m_index];
}

void SavedEffectDataDestination::Refresh(const EffectId& effect) {
  const auto [term, isNew] = _terms.try_emplace(effect);
  term->second = GetValue(effect.EffectType, effect.Stats);
  if (isNew) _main.stats->Register(effect.EffectType, effect.Stats, _source, term->second, DigitOf(effect));
}

void SavedEffectDataDestination::ApplyEffect(const EffectKind& effectKind, StatsType statsKind,
                                             bool permanent, double value, double times) {
  // Permanent effects go to Save, which a reincarnation keeps, the others to SaveR, which it
  // replaces.
  LevelEffectData& data = permanent ? _main.S.levelEffectDataNew : _main.SR.levelEffectDataNew;
  for (const EffectKind& kind : Binding(effectKind)) {
    // Grants add up within a cell: 0.1 applied twice to a multiplier of 1 gives 1.2, not 1.21.
    // GetValue then multiplies the cells of the two documents.
    Cell(data, kind, statsKind) += value * times;
    Refresh({kind, statsKind});
  }
}

double SavedEffectDataDestination::GetValue(const EffectKind& effectKind, StatsType statsKind) const {
  if (!NumberOf(effectKind)) return Neutral(statsKind);
  const double lasting = Cell(_main.S.levelEffectDataNew, effectKind, statsKind);
  const double life = Cell(_main.SR.levelEffectDataNew, effectKind, statsKind);
  return statsKind == StatsType::Additive ? lasting + life : lasting * life;
}

std::string SavedEffectDataDestination::GetSummary(std::string_view separator) const {
  std::string text;
  for (const auto& [effect, value] : _terms) {
    if (value == Neutral(effect.Stats)) continue;
    if (!text.empty()) text += separator;
    // The neutral value is taken off, so a factor of 1.2 is passed on as 0.2, the same form as in
    // the other summary.
    text += '-' + LabelAndValueToString(_main, effect, value - Neutral(effect.Stats));
  }
  return text;
}

EffectDealingSummaryContainer::EffectDealingSummaryContainer(Main& main)
    : _destinations(EffectDealingSummaryId::Length) {
  using enum EffectDealingSummaryKind;
  // The place in _destinations is the group's Order, and 0 belongs to the saved effects. A new
  // group needs a line below, or its place stays empty.
  const auto inMemory = [&](EffectDealingSummaryId group, StatsName name) {
    _destinations[group.Order] =
        std::make_unique<OnMemoryEffectDataDestination>(main, StatsSource{std::move(name), group.Order});
  };
  _destinations[0] = std::make_unique<SavedEffectDataDestination>(main, StatsSource{OtherKind::Other, 0});
  inMemory(instantAction, ElementKind::instantAction);
  inMemory(sinUpgrade, ResourceKind::sin);
  inMemory(upgradeAction, ElementKind::upgradeAction);
  inMemory(dungeonFirstClear, ElementKind::dungeon);
  inMemory(varnel, ElementKind::varnel_story);
  inMemory(hardmode, ElementKind::hardmode);
  inMemory(achievement, ElementKind::achievement);
  inMemory(rubyItem, Word("ruby"));
  inMemory(reserved9, Word("rubyPack"));
  inMemory(patronBonus, BackerTextKind::patronBonus);
}
