/*
 * Ties the game's navigation to its screens through three tables, whose rows can pair a QML file
 * with a function that builds the model behind it. Places is a tree, in which a row names its own
 * kind and its parent's; Fixtures is a plain list, and Leaves is looked up by PageKind. The tables
 * hold makers, not screens, so nothing is built until a caller runs a maker with a Main.
 */
#include "ui/Places.h"

#include "game/core/Main.h"
#include "game/pages/Pages.h"
#include "kinds/ClassRoutineKind.h"
#include "kinds/ElementKind.h"
#include "kinds/OtherKind.h"
#include "ui/Activity.h"
#include "ui/BestiaryPage.h"
#include "ui/CoatPage.h"
#include "ui/DeedsPage.h"
#include "ui/EatPage.h"
#include "ui/EnvyPage.h"
#include "ui/ForgePage.h"
#include "ui/FriendsPage.h"
#include "ui/GoodsPage.h"
#include "ui/HabitPage.h"
#include "ui/HabitPlans.h"
#include "ui/HistoryPage.h"
#include "ui/MainPage.h"
#include "ui/Notes.h"
#include "ui/OptionsScreen.h"
#include "ui/OtherPage.h"
#include "ui/PartyPage.h"
#include "ui/QuestPage.h"
#include "ui/QueueOverlay.h"
#include "ui/QueuePage.h"
#include "ui/ResourceColumn.h"
#include "ui/RitualPage.h"
#include "ui/RoutinePages.h"
#include "ui/SectionPage.h"
#include "ui/ShortcutBar.h"
#include "ui/ShortcutSets.h"
#include "ui/SkillPage.h"
#include "ui/StoryMap.h"

namespace {

// Gives page classes whose constructor takes just a Main the same function signature, so that
// their makers fit in a table. The caller owns the result and may delete it as a Screen, since
// QObject's destructor is virtual.
template <class Of>
std::unique_ptr<Screen> Make(Main& main) {
  return std::make_unique<Of>(main);
}
// SchoolPage needs a second argument. With the school as a template parameter, a school gets a
// maker of its own that still takes just a Main, like those from Make.
template <ClassRoutineKind school>
std::unique_ptr<Screen> MakeSchool(Main& main) {
  return std::make_unique<SchoolPage>(main, school);
}

}  // namespace

const std::vector<Place>& Places() {
  using enum ElementKind;
  // The second field is the parent: first_equipment hangs under party_equipment, that under party,
  // and that under nothing, the top. Rows that stop before the QML file, such as party or alchemy,
  // name no page. Through the using enum, main in the first row is a kind and no Main. Eight rows
  // share HabitPage.qml, so a change to that file must suit the models of all eight.
  static const std::vector<Place> places = {
      {main, nothing, "life", "MainPage.qml", Make<MainPage>},
      {party, nothing, "party"},
      {main_party, party, "", "PartyPage.qml", Make<PartyPage>},
      {levelUp_party, party, "", "FriendsPage.qml", Make<FriendsPage>},
      {quest_party, party, "", "QuestPage.qml", Make<QuestPage>},
      {bestiary_party, party, "", "BestiaryPage.qml", Make<BestiaryPage>},
      {skill_party, party, "", "SkillPage.qml", Make<SkillPage>},
      {party_equipment, party},
      {first_equipment, party_equipment, "", "ForgePage.qml", Make<ForgePage>},
      {uniqueEquipment, party_equipment, "", "CoatPage.qml", Make<CoatPage>},
      {ritual, nothing, "ritual", "RitualPage.qml", Make<RitualPage>},
      {routine, nothing, "routine"},
      {sacredRitual_routine, routine, "", "HabitPage.qml", Make<DevotionPage>},
      {energy_routine, routine, "", "HabitPage.qml", Make<EnergyPage>},
      {familiar_routine, routine, "", "HabitPage.qml", Make<CompanyPage>},
      {will_routine, routine, "", "HabitPage.qml", Make<WillPage>},
      {warrior_routine, routine, "", "HabitPage.qml", MakeSchool<ClassRoutineKind::Warrior>},
      {sorcerer_routine, routine, "", "HabitPage.qml", MakeSchool<ClassRoutineKind::Sorcerer>},
      {tamer_routine, routine, "", "HabitPage.qml", MakeSchool<ClassRoutineKind::Tamer>},
      {alchemy, routine},
      {gluttony_routine, routine, "", "EatPage.qml", Make<GluttonyPage>},
      {greed_routine, routine, "", "EatPage.qml", Make<GreedPage>},
      {parent_sloth, routine},
      {sloth_action, parent_sloth, "", "QueuePage.qml", Make<QueuePage>},
      {autoHabitAllocation, parent_sloth, "", "HabitPlans.qml", Make<HabitPlans>},
      {envy_ability, routine, "", "HabitPage.qml", Make<EnvyPage>},
      {hardmode, routine},
      {story_parent, nothing, "story"},
      {history_story, story_parent, "", "HistoryPage.qml", Make<HistoryPage>},
      {flow_story, story_parent, "", "StoryMap.qml", Make<StoryMap>},
      {varnel_story, story_parent},
      {shop_parent, nothing, "shop"},
      {consumeItem_shop, shop_parent, "", "GoodsPage.qml", Make<SuppliesPage>},
      {ruby_shop, shop_parent, "", "GoodsPage.qml", Make<RubyPage>},
      {ads_shop, shop_parent},
      {achievement, nothing, "deeds", "DeedsPage.qml", Make<DeedsPage>},
      {option, nothing, "options", "OptionsScreen.qml", Make<OptionsScreen>},
      {other, nothing, "other", "OtherPage.qml", Make<OtherPage>},
  };
  return places;
}

const std::vector<Fixture>& Fixtures() {
  // Built on the first call and kept until the program ends, so the reference that callers get
  // stays good.
  static const std::vector<Fixture> fixtures = {
      {"resources", "ResourceColumn.qml", Make<ResourceColumn>},
      {"activity", "Activity.qml", Make<Activity>},
      {"shortcuts", "ShortcutBar.qml", Make<ShortcutBar>},
      {"queues", "QueueOverlay.qml", Make<QueueOverlay>},
  };
  return fixtures;
}

const std::map<PageKind, Fixture>& Leaves() {
  // A second entry for the same kind would be dropped silently, and iteration follows PageKind,
  // not this order.
  static const std::map<PageKind, Fixture> leaves = {
      {PageKind::help,
       {"help", "SectionPage.qml",
        [](Main& main) {
          // main.pages is read when the maker runs, so the pages must exist by then, not when the
          // table is built.
          return std::make_unique<SectionPage>(main, main.pages->Help(), OtherKind::Help_section);
        }}},
      {PageKind::statistics,
       {"statistics", "SectionPage.qml",
        [](Main& main) {
          return std::make_unique<SectionPage>(main, main.pages->Statistics(), OtherKind::Game_Stats);
        }}},
      {PageKind::news,
       {"news", "SectionPage.qml",
        [](Main& main) {
          return std::make_unique<SectionPage>(main, main.pages->News(), OtherKind::Announce_section);
        }}},
      {PageKind::notes, {"notes", "Notes.qml", Make<Notes>}},
      {PageKind::shortcuts, {"shortcuts", "ShortcutSets.qml", Make<ShortcutSets>}},
      {PageKind::titles, {"titles", "TitlesPage.qml", Make<TitlesPage>}},
  };
  return leaves;
}
