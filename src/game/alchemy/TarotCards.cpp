/*
 * Two constant tables describe the tarot cards: one gives the effect of either position of a card,
 * the other tells how strongly an effect grows. Only the effect id links them, and several cards
 * share an effect, so the strength belongs to the effect and not to the card. Both functions
 * return views of static data, so spans and pointers into them stay valid for the whole run.
 */
#include "game/alchemy/TarotCards.h"

#include <algorithm>

#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/TarotKind.h"

namespace {

// The helpers below build the ids for both tables. The same helper on both sides makes the ids
// equal, which a lookup by effect needs.
constexpr EffectId Times(SingleEffectKind kind) {
  return {EffectKind::Single(kind), StatsType::Multiplicative};
}
// All stats share the kind m_status; the order number of the stat tells them apart.
constexpr EffectId Times(StatusKind kind) {
  return {EffectKind::Multiple(MultipleEffectKind::m_status, StatusId(kind).Order),
          StatsType::Multiplicative};
}
// It is a constant of its own because it is the only resource effect here: a regeneration
// multiplier, narrowed to one resource by its order number.
constexpr EffectId DestinyRegen = {
    EffectKind::Multiple(MultipleEffectKind::m_resource_regen, ResourceId(ResourceKind::destiny).Order),
    StatsType::Multiplicative};

}  // namespace

std::span<const TarotCard> TarotCards() {
  using enum SingleEffectKind;
  using Card = TarotKind;
  using Status = StatusKind;
  // Static, because the returned span refers to this array after the function has ended. In a row
  // the upright effect comes first, then the reversed one.
  static constexpr TarotCard cards[] = {
      {Card::TheFool, Times(offline_factor_m), Times(seeds_drop_amount)},
      {Card::TheMagician, Times(Status::m_attack), Times(Status::m_defense)},
      {Card::TheHighPriestess, Times(sacred_ritual), Times(Status::m_attack)},
      {Card::TheEmpress, Times(research_drop_amount), Times(research_drop_chance)},
      {Card::TheEmperor, Times(seeds_drop_amount), Times(seeds_drop_chance)},
      {Card::TheHierophant, Times(inspiration), Times(dark_ritual)},
      {Card::TheLovers, DestinyRegen, Times(habit_effi)},
      {Card::TheChariot, Times(Status::attack), Times(Status::maxHp)},
      {Card::Strength, Times(Status::attack), Times(Status::defense)},
      {Card::TheHermit, Times(Status::m_defense), Times(offline_factor_m)},
      {Card::WheelOfFortune, Times(research_drop_chance), Times(rare_enemy_spawn_chance)},
      {Card::Justice, Times(Status::maxHp), Times(Status::defense)},
      {Card::TheHangedMan, Times(all_seeds_max), Times(seeds_drop_chance)},
      {Card::Death, Times(dark_ritual), Times(sacred_ritual)},
      {Card::Temperance, Times(habit_effi), Times(equipment_gold)},
      {Card::TheDevil, Times(mix_score), Times(dungeon_floor_interval)},
      {Card::TheTower, Times(mix_score), Times(loop_speed)},
      {Card::TheStar, Times(mix_score), Times(instant_effect)},
      {Card::TheMoon, Times(mix_score), Times(loop_effect)},
      {Card::TheSun, Times(mix_score), Times(dungeon_reward)},
      {Card::Judgement, Times(mix_score), Times(dungeon_interval)},
      {Card::TheWorld, Times(status), Times(drop_chance)},
  };
  return cards;
}

// Returns null for an id that isn't in the table, for example one read from a save. The search is
// linear, which is enough for so short a table.
const TarotCard* FindTarotCard(TarotId id) {
  const auto cards = TarotCards();
  const auto card = std::ranges::find(cards, id, &TarotCard::Id);
  return card == cards.end() ? nullptr : &*card;
}

std::span<const TarotEffect> TarotEffects() {
  using enum SingleEffectKind;
  using Status = StatusKind;
  // Values at level 100. With even growth a fast effect gains 0.4 / 100 = 0.004 a level, so levels
  // 5 and 6 give 2% and 2.4%; a slow one gains 0.001 a level.
  constexpr double slow = 0.1, fast = 0.4;
  // Every effect that a card names above has exactly one row here. A card with a new effect needs
  // a new row as well.
  static constexpr TarotEffect effects[] = {
      {Times(Status::maxHp), fast},
      {Times(Status::attack), fast},
      {Times(Status::defense), fast},
      {Times(Status::m_attack), fast},
      {Times(Status::m_defense), fast},
      {Times(offline_factor_m), slow},
      {Times(seeds_drop_amount), fast},
      {Times(seeds_drop_chance), fast},
      {Times(research_drop_amount), fast},
      {Times(research_drop_chance), fast},
      {Times(rare_enemy_spawn_chance), slow},
      {Times(all_seeds_max), slow},
      {Times(sacred_ritual), fast},
      {Times(dark_ritual), fast},
      {Times(inspiration), slow},
      {DestinyRegen, slow},
      {Times(habit_effi), slow},
      {Times(equipment_gold), slow},
      {Times(mix_score), fast},
      {Times(loop_speed), slow},
      {Times(loop_effect), slow},
      {Times(instant_effect), slow},
      {Times(dungeon_reward), slow},
      {Times(dungeon_floor_interval), slow},
      {Times(dungeon_interval), slow},
      {Times(status), fast},
      {Times(drop_chance), slow},
  };
  return effects;
}
