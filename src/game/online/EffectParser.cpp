/*
 * Translates the effect lines that a supporters table holds into dealings the game can apply. Each
 * line is reduced to a key, cut at the colon and looked up in a fixed table, whose entry supplies
 * the kind of effect and its value. The first line that fails ends the whole parse with an
 * exception, and ReadBackers lets it through, so one unknown label makes the entire supporters
 * table unusable.
 */
#include "game/online/EffectParser.h"

#include <algorithm>

#include "engine/Text.h"
#include "game/stats/EffectDealings.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

struct BackerEffect {
  std::string_view label;
  EffectKind kind;
  double value;  // multiplicative
};

// An effect family covers many members; the member's enum number tells which one, so Kind has to
// be the enum that belongs to the family. The compiler does not check that they match.
template <class Kind>
constexpr EffectKind Of(MultipleEffectKind family, Kind member) {
  return EffectKind::Multiple(family, static_cast<int>(member));
}

using enum MultipleEffectKind;
// The labels are the vocabulary of the published tables: renaming one makes rows that use the old
// text throw. Two labels must not be equal once case and spaces are gone, since the first match
// wins, and none may contain a colon, where the key is cut.
constexpr BackerEffect BackerEffects[] = {
    {"Global Drop Chance", EffectKind::Single(SingleEffectKind::drop_chance), 0.005},
    {"Rare Enemy Spawn Chance", EffectKind::Single(SingleEffectKind::rare_enemy_spawn_chance), 0.01},
    {"Exp Drop Amount", Of(m_resource_drop_amount, ResourceKind::exp), 0.01},
    {"Inspiration Gain", EffectKind::Single(SingleEffectKind::inspiration), 0.01},
    {"Habit Efficiency", EffectKind::Single(SingleEffectKind::habit_effi), 0.03},
    {"Sacred Ritual", EffectKind::Single(SingleEffectKind::sacred_ritual), 0.03},
    {"Dark Ritual", EffectKind::Single(SingleEffectKind::dark_ritual), 0.03},
    {"Seeds Drop Chance", EffectKind::Single(SingleEffectKind::seeds_drop_chance), 0.03},
    {"Seeds Drop Amount", EffectKind::Single(SingleEffectKind::seeds_drop_amount), 0.03},
    {"Max Seeds", EffectKind::Single(SingleEffectKind::all_seeds_max), 0.03},
    {"Research Drop Chance", EffectKind::Single(SingleEffectKind::research_drop_chance), 0.03},
    {"Research Drop Amount", EffectKind::Single(SingleEffectKind::research_drop_amount), 0.03},
    {"Will Gain Effect", Of(m_ability_effect, RoutineKind::willGain), 0.05},
    {"Summon Familiar Speed", Of(m_ability_speed, RoutineKind::main_separate), 0.05},
    {"All stats", EffectKind::Single(SingleEffectKind::status), 0.05},
    {"Pick Flower Speed", Of(m_loop_speed, LoopKind::pickingFlowers), 0.05},
    {"Tan Pelt Speed", Of(m_loop_speed, LoopKind::tanning), 0.05},
    {"Craft Durable Leather Speed", Of(m_loop_speed, LoopKind::craftDurableLeather), 0.05},
    {"Weave Wreaths Speed", Of(m_loop_speed, LoopKind::knittingWreath), 0.05},
    {"Chop Wood Speed", Of(m_loop_speed, LoopKind::lumberjack), 0.05},
    {"Harvest Wheat Speed", Of(m_loop_speed, LoopKind::harvestWheat), 0.05},
    {"Carve Wooden Statues Speed", Of(m_loop_speed, LoopKind::carveWoodenStatue), 0.05},
    {"Create Goddess Statues Speed", Of(m_loop_speed, LoopKind::createGoddessStatue), 0.05},
    {"Clean Gutters Speed", Of(m_loop_speed, LoopKind::gutterCleaning), 0.05},
    {"Create Manure Speed", Of(m_loop_speed, LoopKind::createManure), 0.05},
    {"Create Smelly Sachets Speed", Of(m_loop_speed, LoopKind::createSmellySachet), 0.05},
    {"Grow Herbs Speed", Of(m_loop_speed, LoopKind::growHerb), 0.05},
    {"Make Medicine Speed", Of(m_loop_speed, LoopKind::makingMedicines), 0.05},
    {"Craft Potions Speed", Of(m_loop_speed, LoopKind::makingPotion), 0.05},
    {"Pelt Drop Chance", Of(m_resource_drop_chance, ResourceKind::pelt), 0.05},
    {"Pork Drop Chance", Of(m_resource_drop_chance, ResourceKind::pork), 0.05},
    {"Apple Drop Chance", Of(m_resource_drop_chance, ResourceKind::apple), 0.05},
    {"Mushroom Drop Chance", Of(m_resource_drop_chance, ResourceKind::mushroom), 0.05},
    {"Stench Drop Chance", Of(m_resource_drop_chance, ResourceKind::stench), 0.05},
    {"Dung Drop Chance", Of(m_resource_drop_chance, ResourceKind::dung), 0.05},
    {"Slime Jelly Drop Chance", Of(m_resource_drop_chance, ResourceKind::slimeJelly), 0.05},
    {"Pick Weeds Effect", Of(m_instant_effect, InstantKind::weeding), 0.05},
};

// Lowers only A to Z and drops only the space character; tabs and bytes of other scripts stay as
// they are. "Max Seeds:2" becomes "maxseeds:2".
std::string LabelKey(std::string_view text) {
  std::string key;
  for (const char c : text) {
    if (c != ' ') key += c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
  }
  return key;
}

}  // namespace

DealingList ParseBackerEffects(std::string_view cell) {
  DealingList effects;
  // An empty cell is valid and means no effects.
  if (cell.empty()) return effects;
  for (const std::string_view line : Split(cell, "\n")) {
    const std::string key = LabelKey(line);
    // The parts are views into key, so key has to live as long as they are used.
    const std::vector<std::string_view> parts = Split(key, ":");
    // Tier 1 stands in when there is no colon or no number after it; 0 and 4 are rejected below.
    const int tier = parts.size() > 1 ? ParseInt(parts[1]).value_or(1) : 1;
    const auto effect = std::ranges::find_if(
        BackerEffects, [&](const BackerEffect& each) { return LabelKey(each.label) == parts[0]; });
    if (effect == std::end(BackerEffects) || tier < 1 || tier > 3)
      throw CantParseException("Can't parse to the effect. " + std::string(cell));
    // The value comes from the table alone: "Max Seeds:2" and "Max Seeds:3" both add 0.03. A
    // repeated line adds a second dealing.
    effects.Add(
        std::make_shared<LevelEffect_Dealing>(effect->kind, StatsType::Multiplicative, effect->value, false));
  }
  return effects;
}
