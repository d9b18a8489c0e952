/*
 * Builds the statistics page from a fixed table. Each row of the table becomes one part of a
 * GeneralSection, with its parent, a condition for being shown and a function that writes its
 * text. The texts and conditions are functions that refer to main, so they give the state at the
 * time they are called, and main must outlive the page. A part with the totals goes in front of
 * the table's rows and is the one selected at first.
 */
#include "game/pages/StatsSection.h"

#include <variant>

#include "engine/Text.h"
#include "game/clock/TimeManager.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/stats/MainStatistics.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatsSectionLabelKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

using Label = StatsSectionLabelKind;
using Number = std::variant<SingleEffectKind, MultipleEffectKind>;

// One part of the page. A row without numbers is a mere heading for the rows that name it as their
// parent.
struct Row {
  Label section;
  Label parent = Label::nothing;
  std::vector<Number> numbers = {};
};

// The order here is the order of the parts on the page, and a parent stands before its children.
// Parents can be nested: drop_resource is under drop, which is under dungeon.
const std::vector<Row>& Rows() {
  using S = SingleEffectKind;
  using M = MultipleEffectKind;
  // Static, because MakeStatsSection hands out functions that keep references to these rows long
  // after it has returned.
  static const std::vector<Row> rows = {
      {Label::resource},
      {Label::resource_max, Label::resource, {M::m_resource_max}},
      {Label::resource_regen, Label::resource, {M::m_resource_regen}},
      {Label::conversion, Label::resource, {S::fate_conversion_efficiency}},
      {Label::action},
      {Label::instant_action, Label::action, {S::instant_effect, M::m_instant_effect}},
      {Label::loop_action, Label::action, {S::loop_effect, S::loop_speed, M::m_loop_effect, M::m_loop_speed}},
      {Label::dungeon},
      {Label::dungeon_general,
       Label::dungeon,
       {S::dungeon_reward, S::dungeon_interval, S::dungeon_floor_interval, S::rare_enemy_spawn_chance}},
      {Label::drop, Label::dungeon, {S::drop_chance, S::chest_drop_chance}},
      {Label::drop_resource,
       Label::drop,
       {S::resource_drop_chance, M::m_resource_drop_chance, S::resource_drop_amount,
        M::m_resource_drop_amount}},
      {Label::drop_research, Label::drop, {S::luck, S::research_drop_amount, S::research_drop_chance}},
      {Label::drop_seeds, Label::drop, {S::seeds_drop_amount, S::seeds_drop_chance}},
      {Label::formation,
       Label::dungeon,
       {S::formation_duration, M::m_formation_duration, S::formation_cooldown}},
      {Label::party},
      {Label::party_stats, Label::party, {M::m_status, M::m_attribute_interval, M::m_casted_skill_effect}},
      {Label::party_automation, Label::party, {S::autoSummon_amount, S::autoLevelUp_amount}},
      {Label::party_quest, Label::party, {S::quest_complete_effect, S::quest_refreshing_speed}},
      {Label::routine_equipment, Label::party, {S::equipment_gold}},
      {Label::routine},
      {Label::routine_effect,
       Label::routine,
       {S::routine_effect_sacred_ritual, S::routine_effect_energy, S::routine_effect_separate,
        S::routine_effect_will, S::routine_effect_gluttony, S::routine_effect_greed, S::routine_effect_envy,
        S::habit_effi, S::habit_cap, M::m_ability_effect}},
      {Label::routine_speed, Label::routine, {M::m_ability_speed, M::m_class_ability_speed}},
      {Label::routine_gluttony, Label::routine, {S::gluttony_exp, S::gluttony_cap, S::gluttony_power}},
      {Label::routine_greed, Label::routine, {S::greed_exp, S::greed_power}},
      {Label::alchemy, Label::routine, {S::mix_score, S::dust_get_amount}},
      {Label::ritual},
      {Label::sacred_ritual, Label::ritual, {S::sacred_ritual, S::inspiration, S::sacred_ritual_exp_base}},
      {Label::dark_ritual, Label::ritual, {S::dark_ritual, S::initial_talent}},
      {Label::reincarnation, Label::ritual, {S::reincarnation}},
      {Label::other},
      {Label::slot, Label::other, {M::m_slot_num}},
      {Label::offlineBonus, Label::other, {S::offline_factor_a, S::offline_factor_m}},
  };
  return rows;
}

// Returns a function and not a bool, so that a part can appear while the page exists, as soon as
// its feature is released.
std::function<bool()> ConditionOf(const Main& main, Label section) {
  // The inner function copies element, which is gone when released returns, but refers to main.
  const auto released = [&main](ElementKind element) {
    return [&main, element] { return main.S.released_element[element]; };
  };
  switch (section) {
    case Label::party_quest:
      return released(ElementKind::quest_party);
    case Label::routine_gluttony:
      return released(ElementKind::gluttony_routine);
    case Label::routine_equipment:
      return released(ElementKind::party_equipment);
    case Label::reincarnation:
      return released(ElementKind::reincarnation);
    case Label::conversion:
      return [&main] {
        // The step is looked up by its name in the content. If there is no such row, the condition
        // is false and the part isn't met.
        const auto step = main.process.masterData->ids.Find<UpgradeKind>("fateConversion");
        return step && main.SR.completed_upgrade[*step];
      };
    default:
      // An empty function: the section has no condition of its own.
      return {};
  }
}

// Writes the details of the numbers one below the other, with a line of 57 underscores between
// them. The three numbers of drop_research, for example, give three details and two separators.
std::string Explain(const Main& main, const std::vector<Number>& numbers) {
  const std::string separator = "\n<align=center>" + std::string(57, '_') + "</align>\n\n";
  std::vector<std::string> details;
  for (const Number& number : numbers) {
    // The variant holds one of two enum types; visit picks the overload of Detail that fits the
    // type.
    details.push_back(std::visit([&](auto kind) { return main.stats->Detail(kind); }, number));
  }
  const std::string text = Join(details, separator);
  // Without this, a row whose numbers yield no text would show a blank page.
  return text.empty() ? Sentence(Word("nothingYet")) : text;
}

}  // namespace

GeneralSection MakeStatsSection(const Main& main) {
  std::vector<SectionData> parts;
  parts.push_back({"statistics", "", Name(OtherId(OtherKind::Statistics)), [&main] {
                     return StatisticsSummary(main, main.timeManager->CurrentDateTime(),
                                              "<indent=35%>: ", "</indent>\n");
                   }});
  for (const Row& row : Rows()) {
    // The names of the kinds serve as keys that link a part to its parent, so they are taken from
    // the id and not from the translated Name, which is only the title.
    const Id<Label> id = row.section, parent = row.parent;
    // The reference holds only until the next emplace_back, which may move the parts. It is used
    // up within this round.
    SectionData& part = parts.emplace_back(std::string(id.Name()), std::string(parent.Name()), Name(id));
    part.IsMet = ConditionOf(main, row.section);
    // row is an element of the static table, not a copy, so the reference stays valid. Headings
    // get no Explanation.
    if (!row.numbers.empty()) part.Explanation = [&main, &row] { return Explain(main, row.numbers); };
  }
  GeneralSection section(std::move(parts));
  // The key of the part that was added first, above.
  section.Select("statistics");
  return section;
}
