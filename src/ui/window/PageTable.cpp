/*
 * Holds the tables that tie tabs, fixed parts and overlay pages to their QML files and to the
 * functions that make their screens. Each table is built on the first call of its function and
 * doesn't change afterwards, so references and pointers to its entries stay valid while the
 * program runs; GameView keeps such pointers. Building a table makes no screen: that happens when
 * an entry's make is called, and the caller then owns the result.
 */
#include "ui/window/PageTable.h"

#include <algorithm>

#include "game/Main.h"
#include "game/pages/Pages.h"
#include "kinds/generated/ClassRoutineKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "ui/alchemy/AlchemyPage.h"
#include "ui/allies/AlliesPage.h"
#include "ui/dungeons/BestiaryPage.h"
#include "ui/equipment/ForgePage.h"
#include "ui/equipment/UniqueEquipmentPage.h"
#include "ui/model/Guarded.h"
#include "ui/online/CreditsPage.h"
#include "ui/pages/SectionPage.h"
#include "ui/party/PartyPage.h"
#include "ui/party/SkillPage.h"
#include "ui/quests/QuestPage.h"
#include "ui/rebirth/AwardsPage.h"
#include "ui/rebirth/HardModePage.h"
#include "ui/rebirth/ReincarnationPage.h"
#include "ui/rebirth/ScenariosPage.h"
#include "ui/resources/ResourceColumn.h"
#include "ui/routines/HabitPage.h"
#include "ui/routines/HabitPlans.h"
#include "ui/routines/RitualPage.h"
#include "ui/routines/RoutinePages.h"
#include "ui/settings/OptionsScreen.h"
#include "ui/settings/OtherPage.h"
#include "ui/settings/ShortcutBar.h"
#include "ui/settings/ShortcutSets.h"
#include "ui/shop/GoodsPage.h"
#include "ui/shop/VideosPage.h"
#include "ui/sins/EatPage.h"
#include "ui/sins/EnvyPage.h"
#include "ui/sloth/QueueOverlay.h"
#include "ui/sloth/QueuePage.h"
#include "ui/story/Activity.h"
#include "ui/story/HistoryPage.h"
#include "ui/story/MainPage.h"
#include "ui/story/StoryMap.h"
#include "ui/window/LogFoot.h"
#include "ui/window/LogPage.h"
#include "ui/window/StoryIntro.h"

namespace {

// Gives the last field of a TabEntry a readable name in the rows below; a row that leaves it out
// gets false.
constexpr bool HasCommands = true;

// Each instance has the signature that the make field takes, so a row only has to name its page
// class. It suits classes that are built from main alone.
template <class Of>
std::unique_ptr<Screen> Make(Main& main) {
  return std::make_unique<Guarded<Of>>(main);
}
// An entry's make is called with main only, so the kind is fixed in the function itself: the three
// class pages share ClassPage, but each has its own instance of this template.
template <ClassRoutineKind kind>
std::unique_ptr<Screen> MakeClassPage(Main& main) {
  return std::make_unique<Guarded<ClassPage>>(main, kind);
}

}  // namespace

// The tree is stored flat: a row names its parent, and parents stand before the tabs below them.
// It can go three deep, as in party, party_equipment, first_equipment, and a tab such as ritual
// has both a page and a tab below it. A row without a QML file also has an empty make, and calling
// that would throw, so check the page first. Several rows share HabitPage.qml, so tell tabs apart
// by element and not by file.
const std::vector<TabEntry>& AllTabs() {
  using enum ElementKind;
  // In these rows main is the element kind brought in by the using enum above, not a Main object.
  static const std::vector<TabEntry> tabs = {
      {main, nothing, "life", "MainPage.qml", Make<MainPage>},
      {party, nothing, "party"},
      {main_party, party, "", "PartyPage.qml", Make<PartyPage>, HasCommands},
      {levelUp_party, party, "", "AlliesPage.qml", Make<AlliesPage>},
      {quest_party, party, "", "QuestPage.qml", Make<QuestPage>, HasCommands},
      {bestiary_party, party, "", "BestiaryPage.qml", Make<BestiaryPage>},
      {skill_party, party, "", "SkillPage.qml", Make<SkillPage>},
      {party_equipment, party},
      {first_equipment, party_equipment, "", "ForgePage.qml", Make<ForgePage>, HasCommands},
      {uniqueEquipment, party_equipment, "", "UniqueEquipmentPage.qml", Make<UniqueEquipmentPage>,
       HasCommands},
      {ritual, nothing, "ritual", "RitualPage.qml", Make<RitualPage>},
      {reincarnation, ritual, "", "ReincarnationPage.qml", Make<ReincarnationPage>},
      {routine, nothing, "routine"},
      {sacredRitual_routine, routine, "", "HabitPage.qml", Make<DevotionPage>},
      {energy_routine, routine, "", "HabitPage.qml", Make<EnergyPage>},
      {familiar_routine, routine, "", "HabitPage.qml", Make<CompanyPage>},
      {will_routine, routine, "", "HabitPage.qml", Make<WillPage>},
      {warrior_routine, routine, "", "HabitPage.qml", MakeClassPage<ClassRoutineKind::Warrior>},
      {sorcerer_routine, routine, "", "HabitPage.qml", MakeClassPage<ClassRoutineKind::Sorcerer>},
      {tamer_routine, routine, "", "HabitPage.qml", MakeClassPage<ClassRoutineKind::Tamer>},
      {alchemy, routine, "", "AlchemyPage.qml", Make<AlchemyPage>},
      {gluttony_routine, routine, "", "EatPage.qml", Make<GluttonyPage>, HasCommands},
      {greed_routine, routine, "", "EatPage.qml", Make<GreedPage>, HasCommands},
      {parent_sloth, routine},
      {sloth_action, parent_sloth, "", "QueuePage.qml", Make<QueuePage>, HasCommands},
      {autoHabitAllocation, parent_sloth, "", "HabitPlans.qml", Make<HabitPlans>},
      {envy_ability, routine, "", "HabitPage.qml", Make<EnvyPage>},
      {hardmode, routine, "", "HardModePage.qml", Make<HardModePage>},
      {story_parent, nothing, "story"},
      {history_story, story_parent, "", "HistoryPage.qml", Make<HistoryPage>},
      {flow_story, story_parent, "", "StoryMap.qml", Make<StoryMap>},
      {varnel_story, story_parent, "", "ScenariosPage.qml", Make<ScenariosPage>},
      {shop_parent, nothing, "shop"},
      {consumeItem_shop, shop_parent, "", "GoodsPage.qml", Make<SuppliesPage>, HasCommands},
      {ruby_shop, shop_parent, "", "GoodsPage.qml", Make<RubyPage>, HasCommands},
      {ads_shop, shop_parent, "", "GoodsPage.qml", Make<VideosPage>, HasCommands},
      {achievement, nothing, "awards", "AwardsPage.qml", Make<AwardsPage>},
      {option, nothing, "options", "OptionsScreen.qml", Make<OptionsScreen>},
      {other, nothing, "other", "OtherPage.qml", Make<OtherPage>},
  };
  return tabs;
}

// The result points into the static table, so it may be kept but must not be deleted. Elements
// without a row give null, which callers have to check.
const TabEntry* FindTab(ElementId element) {
  const auto tab = std::ranges::find(AllTabs(), element, &TabEntry::element);
  return tab == AllTabs().end() ? nullptr : &*tab;
}

// GameView::fixedScreen looks screens up by these names, so they must differ from each other, and
// renaming one means changing whoever asks for it. The log here is the foot with the last lines;
// the page with all of them is in OverlayPages under the same name.
const std::vector<ScreenEntry>& FixedScreens() {
  static const std::vector<ScreenEntry> screens = {
      {"resources", "ResourceColumn.qml", Make<ResourceColumn>},
      {"activity", "Activity.qml", Make<Activity>},
      {"shortcuts", "ShortcutBar.qml", Make<ShortcutBar>},
      {"queues", "QueueOverlay.qml", Make<QueueOverlay>},
      {"log", "LogFoot.qml", Make<LogFoot>},
      {"intro", "StoryIntro.qml", Make<StoryIntro>},
  };
  return screens;
}

// The key is what a caller asks to open: LogFoot::open passes PageKind::log, which stands for
// LogPage here. The map is const, so it has no operator[], and at() throws for a kind without an
// entry; use find where that can happen.
const std::map<PageKind, ScreenEntry>& OverlayPages() {
  static const std::map<PageKind, ScreenEntry> pages = {
      {PageKind::help,
       {"help", "SectionPage.qml",
        [](Main& main) {
          // SectionPage takes two arguments more than Make passes on, hence the lambda. Help() is
          // called when the page is made, not when the table is built; the statistics and news
          // entries work the same way.
          return std::make_unique<Guarded<SectionPage>>(main, main.pages->Help(), OtherKind::Help_section);
        }}},
      {PageKind::statistics,
       {"statistics", "SectionPage.qml",
        [](Main& main) {
          return std::make_unique<Guarded<SectionPage>>(main, main.pages->Statistics(),
                                                        OtherKind::Game_Stats);
        }}},
      {PageKind::news,
       {"news", "SectionPage.qml",
        [](Main& main) {
          return std::make_unique<Guarded<SectionPage>>(main, main.pages->News(),
                                                        OtherKind::Announce_section);
        }}},
      {PageKind::credits, {"credits", "CreditsPage.qml", Make<CreditsPage>}},
      {PageKind::log, {"log", "LogPage.qml", Make<LogPage>}},
      {PageKind::shortcuts, {"shortcuts", "ShortcutSets.qml", Make<ShortcutSets>}},
      {PageKind::titles, {"titles", "TitlesPage.qml", Make<TitlesPage>}},
      {PageKind::ending, {"ending", "EndingPage.qml", Make<EndingPage>}},
  };
  return pages;
}
