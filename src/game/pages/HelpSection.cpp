/*
 * Builds the help from a CSV table and connects it with the rest of the interface. A section named
 * in the table of requirements is shown once one of its interface parts has been released in any
 * life; other sections, apart from one special case, are always shown. HelpSectionOf leads from a
 * tab to a section id, and HelpInfo turns a section into a tooltip. The ids in the CSV table, the
 * requirements and the switch have to agree, since they are matched as plain text.
 */
#include "game/pages/HelpSection.h"

#include <algorithm>

#include "engine/Csv.h"
#include "engine/Files.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/pages/Elements.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

// One pair of section and interface part. A section may have several pairs, and one released part
// is enough: class_routine appears with any of the three class tabs.
struct Requirement {
  std::string_view section;
  ElementKind element;
};

constexpr Requirement Requirements[] = {
    {"ritual", ElementKind::ritual},
    {"sacred_ritual", ElementKind::ritual},
    {"dark_ritual", ElementKind::darkRitual},
    {"reincarnation", ElementKind::reincarnation},
    {"routine", ElementKind::routine},
    {"company", ElementKind::familiar_routine},
    {"will", ElementKind::will_routine},
    {"class_routine", ElementKind::warrior_routine},
    {"class_routine", ElementKind::sorcerer_routine},
    {"class_routine", ElementKind::tamer_routine},
    {"gluttony", ElementKind::gluttony_routine},
    {"gluttony_formula", ElementKind::gluttony_routine},
    {"greed", ElementKind::greed_routine},
    {"greed_formula", ElementKind::greed_routine},
    {"sloth_action", ElementKind::parent_sloth},
    {"sloth_routine", ElementKind::autoHabitAllocation},
    {"equipment", ElementKind::party_equipment},
    {"crystal_convertor", ElementKind::party_equipment},
    {"shortcut", ElementKind::greed_routine},
    {"envy", ElementKind::envy_ability},
    {"envy_formula", ElementKind::envy_ability},
    {"second_equipment", ElementKind::uniqueEquipment},
    {"pride", ElementKind::hardmode},
    {"quest_party", ElementKind::quest_party},
    {"party", ElementKind::party},
    {"dungeon", ElementKind::party},
    {"varnel", ElementKind::varnel_story},
    {"achievement", ElementKind::achievement},
    {"alchemy", ElementKind::alchemy},
};

// Returns an empty function for a section without a requirement, which GeneralSection takes as
// always shown.
std::function<bool()> ConditionOf(const Main& main, std::string_view section) {
  // This one depends on an upgrade completed in the current life, so it has no place in the table
  // of interface parts.
  if (section == "guardian")
    return [&main] { return main.SR.completed_upgrade[UpgradeKind::alter_introduction]; };
  if (std::ranges::find(Requirements, section, &Requirement::section) == std::end(Requirements)) return {};
  // Keeps its own copy of the id, because the view points into a CSV row that is gone when the
  // condition is asked. Main is held by reference and must outlive the section.
  return [&main, section = std::string(section)] {  // one of its pages is released
    return std::ranges::any_of(Requirements, [&](const Requirement& each) {
      // Reads the lasting flag, so a help section stays visible in later lives even before its tab
      // is released again.
      return each.section == section && main.S.released_element[each.element];
    });
  };
}

}  // namespace

GeneralSection MakeHelpSection(const Main& main) {
  // Columns 0 and 1 hold the id and the parent's id. Order 1 gives columns 2 and 3; Order 3 gives
  // 6 and 7, the last of the eight.
  const int title = 2 * CurrentLanguage().Order;  // each language has a title and a text
  std::vector<SectionData> parts;
  const auto file = main.process.options.contentFolder / "Help.csv";
  for (auto& row : GeneratesCsv(ReadFile(file).value_or(""))) {
    // Pads short rows with empty cells, so a missing translation shows as empty text.
    row.resize(8);
    // The values follow the order of the members of SectionData. IsNew and OnSelected stay empty,
    // so help sections are never marked as unread.
    parts.push_back(
        {row[0], row[1], row[title], [text = row[title + 1]] { return text; }, ConditionOf(main, row[0])});
  }
  GeneralSection section(std::move(parts));
  // Selects a first page, so the help doesn't start without a selection; if the table has no such
  // id, nothing is selected.
  section.Select("main");
  return section;
}

// Several tabs may lead to the same section. The result is only an id: whether the section exists
// is checked by Pages::OpenHelp and HelpInfo.
std::string_view HelpSectionOf(ElementId place) {
  switch (ElementKind(place)) {
    case ElementKind::bestiary_party:
      return "bestiary";
    case ElementKind::levelUp_party:
      return "levelup_party";
    case ElementKind::skill_party:
      return "skill";
    case ElementKind::title_party:
      return "title";
    case ElementKind::party_equipment:
    case ElementKind::first_equipment:
      return "equipment";
    case ElementKind::uniqueEquipment:
      return "second_equipment";
    case ElementKind::darkRitual:
      return "dark_ritual";
    case ElementKind::sacredRitual_routine:
    case ElementKind::energy_routine:
      return "routine";
    case ElementKind::familiar_routine:
      return "company";
    case ElementKind::will_routine:
      return "will";
    case ElementKind::warrior_routine:
    case ElementKind::sorcerer_routine:
    case ElementKind::tamer_routine:
      return "class_routine";
    case ElementKind::gluttony_routine:
      return "gluttony";
    case ElementKind::greed_routine:
      return "greed";
    case ElementKind::parent_sloth:
      return "sloth_action";
    case ElementKind::autoHabitAllocation:
      return "sloth_routine";
    case ElementKind::envy_ability:
      return "envy";
    case ElementKind::hardmode:
      return "pride";
    case ElementKind::story_parent:
    case ElementKind::history_story:
      return "story";
    case ElementKind::flow_story:
      return "story_map";
    case ElementKind::varnel_story:
      return "varnel";
    case ElementKind::shop_parent:
    case ElementKind::ruby_shop:
    case ElementKind::consumeItem_shop:
    case ElementKind::ads_shop:
      return "shop";
    // These pages share a section.
    case ElementKind::party:
    case ElementKind::main_party:
    case ElementKind::quest_party:
    case ElementKind::ritual:
    case ElementKind::reincarnation:
    case ElementKind::routine:
    case ElementKind::sloth_action:
    case ElementKind::alchemy:
    case ElementKind::achievement:
    case ElementKind::option:
    case ElementKind::other:
      // The tab's own name serves as the id, so renaming such a kind means changing the CSV table
      // as well.
      return place.Name();
    default:
      // Kinds without a case, such as formation, lead to the general page.
      return "main";
  }
}

// Holds a reference to the help, which must outlive the tooltip. The section is looked up when the
// tooltip is filled, and an unknown id leaves it without title and text.
std::shared_ptr<const IPopUpInfo> HelpInfo(const GeneralSection& help, std::string section) {
  return MakePopUpInfo([&help, id = std::move(section)](PopUp& popUp) {
    // Get doesn't ask IsMet, so a section still hidden in the help can be explained here.
    const SectionData* part = help.Get(id);
    if (!part) return;
    popUp.title = part->Title;
    popUp.words = part->Explanation();
    popUp.wide = id == "dungeon" || id == "equipment" || id == "sloth_action";
  });
}
