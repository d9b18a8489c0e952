/*
 * Owns the sums of each group of level effects and drives the recalculation that turns them into
 * stats. The constructor makes a summary for each group and enters Calculate in a periodic list.
 * AddClient keeps the owners sorted by turn and binds their effects to the group's sums. Calculate
 * clears all sums, lets the owners add to them in that order, and then has Stats store the
 * results.
 */
#include "game/stats/LevelEffectCalculator.h"

#include <algorithm>
#include <exception>

#include "engine/Log.h"
#include "game/Main.h"
#include "game/stats/LevelEffect.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemyWordKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeRestrictionKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

using enum LevelEffectSummaryKind;

// The order in which the groups are calculated. All routines share a place.
int TurnOf(LevelEffectSummaryId group) {
  // Lower numbers come first: a formation (7) that reads a stat already gets this pass's equipment
  // (5) and routines (6), but not resources (8).
  switch (group) {
    case uniqueEquipment:
      return 0;
    case alchemy:
      return 1;
    case tarot:
      return 2;
    case ally:
      return 3;
    case title:
      return 4;
    case equipment:
      return 5;
    case formation:
      return 7;
    case resource:
      return 8;
    default:
      return 6;
  }
}

StatsName RoutinesOf(AnyId family) {
  return StatsName([family](const Main&) {
    return Sentence(SentenceId(SentenceKind::A_brakets_B), Name(family),
                    Name(ElementId(ElementKind::routine)));
  });
}

}  // namespace

LevelEffectCalculator::LevelEffectCalculator(Main& main)
    : _main(main), _summaries(LevelEffectSummaryId::Length) {
  int order = 200;  // after the rewards and the features, see StatsSource::order
  const auto add = [&](LevelEffectSummaryId group, StatsName name,
                       std::optional<HardmodeRestrictionId> restriction = {}) {
    // Numbers follow the calls below: ally has 200, title 201, resource 215. They sort the terms
    // of a stat, while TurnOf sorts the calculation. Each group needs a call, since Calculate
    // dereferences all pointers in `_summaries`.
    _summaries[group.Order] =
        std::make_unique<LevelEffectSummary>(main, StatsSource{std::move(name), order++}, restriction);
  };
  add(ally, OtherKind::Ally);
  add(title, ElementKind::title_party);
  add(equipment, ElementKind::party_equipment);
  add(uniqueEquipment, ElementKind::uniqueEquipment);
  add(alchemy, ElementKind::alchemy, DomainHardmodeRestriction::noAlchemy);
  add(tarot, AlchemyWordKind::TarotCard, DomainHardmodeRestriction::noAlchemy);
  add(sacredRitual_routine, RoutinesOf(ElementId(ElementKind::sacredRitual)));
  add(energy_routine, RoutinesOf(ElementId(ElementKind::energy_routine)));
  add(familiar_routine, RoutinesOf(ElementId(ElementKind::familiar_routine)));
  add(will_routine, RoutinesOf(ElementId(ElementKind::will_routine)));
  add(class_routine, RoutinesOf(OtherId(OtherKind::Class)));
  add(glulttony_routine, RoutinesOf(ElementId(ElementKind::gluttony_routine)),
      DomainHardmodeRestriction::noGluttony);
  add(greed_routine, RoutinesOf(ElementId(ElementKind::greed_routine)), DomainHardmodeRestriction::noGreed);
  add(envy_routine, RoutinesOf(ElementId(ElementKind::envy_ability)), DomainHardmodeRestriction::noEnvy);
  add(formation, ElementKind::formation);
  add(resource, OtherKind::Resource);

  main.timing.Called1psList.Add("the numbers' recalculation", WhenAway::Elsewhere, [this] { Calculate(); });
}

void LevelEffectCalculator::AddClient(ILevelEffectClient& client, LevelEffectSummaryId group, int place) {
  const std::pair turn{TurnOf(group), place};
  // The search needs `_clients` sorted by turn, and inserting at the end of the equal range keeps
  // it so. With turns {3,0}, {5,0}, {5,1}, a new {5,0} goes before {5,1}.
  const auto sameTurn = std::ranges::equal_range(_clients, turn, {}, &Client::turn);
  if (std::ranges::find(sameTurn, &client, &Client::client) != sameTurn.end()) return;
  _clients.insert(sameTurn.end(), {turn, &client});
  client.AddEffectsToContainer(Get(group));
}

void LevelEffectCalculator::RemoveClient(ILevelEffectClient& client, LevelEffectSummaryId group) {
  // An owner that was not added is ignored. Nothing is recalculated here, so latched stats stay as
  // they are until the next Calculate.
  const auto found = std::ranges::find(_clients, &client, &Client::client);
  if (found == _clients.end()) return;
  _clients.erase(found);
  client.RemoveEffectsFromContainer(Get(group));
}

void LevelEffectCalculator::Calculate() {
  // From here to Latch, stats are worked out on demand, so an owner can read what earlier ones
  // have just added.
  _main.stats->Release();
  for (const auto& summary : _summaries) summary->Clear();
  // Owners must not be added or removed during this loop, as that would invalidate its iterators.
  for (const Client& each : _clients) {
    each.client->ResetEffects();
    try {
      each.client->CalculateEffects();
    } catch (const std::exception& error) {  // the other owners are still calculated
      Debug::Log("LevelEffects", error.what());
    }
  }
  _main.stats->Latch();
}
