/*
 * Drives a running game through its pages, lists, pop-ups and windows, and calls a function at
 * each stop so that a test can inspect what is on screen. One constructor starts a life, edits
 * copies of its save documents and starts again from them; the other loads a played save. Pages
 * are reached through their tabs, then split into areas, and each area is scrolled part by part in
 * Lists, which most tours end in. Buttons and Tooltips are themselves callbacks passed to the page
 * tour. The free functions at the end walk the tree of visible items, on which the searches here
 * rest.
 */
#include "support/window/Tour.h"

#include <gtest/gtest.h>

#include <QApplication>
#include <QPointer>
#include <QQuickItem>
#include <QRegularExpression>
#include <QWidget>

#include <algorithm>
#include <fstream>
#include <set>

#include "engine/DateTime.h"
#include "engine/StoredSettings.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/Pages.h"
#include "game/party/Party.h"
#include "game/party/PartyScreenInfo.h"
#include "game/Process.h"
#include "game/quests/Quests.h"
#include "game/rebirth/Scenarios.h"
#include "game/resources/Resources.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/SaveFormat.h"
#include "game/settings/Shortcuts.h"
#include "game/shop/RubyShop.h"
#include "game/sloth/SlothEditor.h"
#include "game/start/MobileUI.h"
#include "game/start/SaveManager.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/HistoryKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
#include "ui/window/GameView.h"
#include "ui/window/PageTable.h"
#include "ui/window/Window.h"

namespace {

// A copy of the save document in which everything that can be released is released.
template <class Document>
std::unique_ptr<Document> Released(const Document& document) {
  // Works on the JSON text, so a new list is covered as soon as its key starts with one of these
  // two words. The pattern ends at the first closing bracket and thus expects flat arrays.
  static const QRegularExpression lists(R"re("(released|discover)\w*":\[[^]]*\])re");
  QString text = QString::fromStdString(ToJson(document));
  for (auto match = lists.match(text); match.hasMatch(); match = lists.match(text, match.capturedEnd())) {
    // The blank after "true" keeps the length at five characters. So capturedEnd, which was
    // measured before the replacement, is still the right place to search on from. JSON ignores
    // the blank.
    const QString list = match.captured().replace("false", "true ");
    text.replace(match.capturedStart(), match.capturedLength(), list);
  }
  auto released = std::make_unique<Document>();
  // A document that can't be read back fails the test here, with the returned message in the
  // output, but the tour goes on.
  EXPECT_EQ(FromJson(text.toStdString(), *released), "");
  return released;
}

// Adds allies, equipment, habits and so on, because empty pages would hide layout errors.
void Fill(Main& game, Save& save, SaveR& saveR) {
  using enum AllyKind;
  save.birthDate = DateTime(2025, 3, 1).ToStored();  // a seed for random content
  save.watched_helpSectionIcon = save.watched_helpSectionMobile = true;
  saveR.rank = save.max_rank = 30;
  save.talentFactor = 2e14;
  save.timeFromLastAscend = 1e5;
  saveR.clearNum_upgrade[UpgradeKind::darkMagicCircle] = 1;
  save.clearNum_varnel[VarnelKind::varnelA] = 2;
  for (bool& isKnown : saveR.toShowName_history) isKnown = true;
  for (const AllyKind each : {npcA, slime, bird, goblin, snake, rat, bat, beetle, wolf, red_slime}) {
    save.obtained_ally[each] = true;
    save.research_ally[each] = save.total_research_drop_amount[each] = 35;
    save.research_drop_count[each] = 20;
    save.levels_ally[each] = 6;
  }
  save.members_squad[0] = {beetle};
  for (bool& isKnown : save.watched_enemy) isKnown = true;
  for (int& defeated : save.defeated_enemy) defeated = 23'456;
  save.clearNum_dungeon[DungeonKind::training_roomD] = 12;
  save.clearNum_upgrade[UpgradeKind::unlockEquipments] =
      saveR.clearNum_upgrade[UpgradeKind::unlockEquipments] = 1;
  for (const EquipmentKind each : {EquipmentKind::woodenSword, EquipmentKind::adventurersArmor}) {
    save.unlocked_equipment[each] = save.made_equipment[each] = true;
    save.passiveSkillLevel_equipment[each] = 57;
  }
  save.used_PemanentResource[PermanentResourceKind::boostAmountUp] = true;
  // 99 days in seconds, which gives a long remaining time to lay out.
  save.remainTime_PemanentResource[PermanentResourceKind::boostAmountUp] = 99 * 86'400;
  save.activated_autoDevote = save.unlockEquipmentLevelTo200 = true;
  // Buys each item up to its maximum; one without a maximum gets 0. The two slot items below are
  // set after this loop, because it would overwrite them.
  for (const RubyItem& item : game.rubyShop->List())
    save.purchasedNum_RubyItem[item.info.RubyItemId] = item.info.MaxPurchaseNum.value_or(0);
  save.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
  save.purchasedNum_RubyItem[RubyItemKind::autoHabitAllocationSlot] = 5;
  save.aha_slots[0].cells = {{RoutineKind::staminaCap, 12}, {RoutineKind::magicCap, 3}};
  for (const RoutineKind known :
       {RoutineKind::staminaCap, RoutineKind::magicCap, RoutineKind::warrior1, RoutineKind::eatBread})
    save.levels_ability[known] = saveR.levels_ability[known] = 23'456;
}

// Starts work, a quest, a queue and shortcuts.
void StartActivities(Main& game) {
  using enum AllyKind;
  // Adds 2 to the number of slots of both kinds. This comes before Calculate, so that the
  // calculation can take it in.
  for (const SlotKind place : {SlotKind::autoEatSlot, SlotKind::autoExamineSlot})
    game.stats->Register(MultipleEffectKind::m_slot_num, SlotId(place).Order,
                         {"a test", StatsType::Additive, [](const Main&) { return 2; }});
  game.effectCalculator->Calculate();
  // Fills each resource to 70%, but to a million at most: a maximum of 500 gives 350, and one of
  // 2,000,000 gives 1,000,000 instead of 1,400,000.
  for (Resource* resource : game.resources->List()) resource->SetValue(std::min(resource->Max() * 0.7, 1e6));
  (*game.resources)[ResourceKind::ePoint3].SetValue(20'500);  // gives twenty pieces of unique equipment
  // Seven of the ten allies that Fill marks as obtained. The beetle is left out here because Fill
  // has put it into the first squad.
  for (const AllyKind each : {npcA, slime, bird, goblin, snake, rat, bat}) game.party->Add(each);
  game.quests->board.Refresh();
  game.quests->squads.Select(game.quests->squads.Squads().front());
  game.quests->squads.Start(0);
  int slot = 0;
  for (const LoopKind kind : {LoopKind::pray, LoopKind::rest}) {
    game.slothEditor->Add({SlothKind::loopAction, LoopId(kind).Order});
    // The slot is raised before use, so the shortcuts land in 1 and 2. After the loop it is still
    // 2, and the click below triggers the one for rest.
    game.shortcuts->Set(++slot, *ShortcutTo(LoopId(kind)));
  }
  game.slothEditor->isOpen = false;
  game.shortcuts->Click(slot);
}

// Opens the whole tree.
void OpenAll(GeneralSection& section) {
  // Labels() is asked again at each step, so the loop still reaches the end if the list grows
  // while parts are opened.
  for (size_t i = 0; i < section.Labels().size(); ++i) section.SetOpenClose(section.Labels()[i].part, true);
}

}  // namespace

// Three languages in two layouts make 6 editions, or 12 with the dark ones. Each dark edition
// directly follows its light counterpart.
std::vector<Edition> Edition::All(bool byNightToo) {
  std::vector<Edition> all;
  for (const auto each : {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool onThePhone : {false, true}) {
      all.push_back({each, onThePhone});
      if (byNightToo) all.push_back({each, onThePhone, true});
    }
  }
  return all;
}

std::string Edition::Name() const {
  // Indexed by the value of LanguageKind, with an empty entry at 0. A language added to All()
  // needs its name here, at the matching place.
  constexpr const char* languages[] = {"", "English", "Japanese", "Chinese"};
  return std::string(languages[int(language)]) + (isPhone ? "OnThePhone" : "") + (isDark ? "ByNight" : "");
}

void Edition::Choose(Player& player) const {
  StoredSettings& settings = *player.process->settings;
  settings.SetInt("language", int(language));
  // The layout is stored as 1 for the phone and 2 for the large one, so both choices differ from
  // 0.
  settings.SetInt("isMobile", isPhone ? 1 : 2);
  ExceptionalSave{.darkMode = isDark}.Save(settings);
}

// Starts the game twice. The first life only supplies save documents to copy and the shop's list
// for Fill; the second one starts from the edited copies. The edition is chosen before either,
// since it takes effect with a new scene.
Tour::Tour(const Edition& edition, LongLists lists) : player(edition.Size()), _lists(lists) {
  // A fixed seed makes random content the same in each run.
  player.process->random.Seed(1);
  player.process->buildSettings.platformKind = PlatformKind::android;  // the only one with videos in its shop
  edition.Choose(player);
  player.StartLife(edition.isPhone);
  auto save = Released(player.game().S);
  auto saveR = Released(player.game().SR);
  // Overrides what Released has just set for these two long lists, so it has to come after it. In
  // a sample, the orders 0, 12, 24 and so on stay released; with whole lists, every one does.
  for (const UpgradeId step : UpgradeId::All()) saveR->released_upgrade[step] = IsInTheSample(step.Order);
  for (const InstantId errand : InstantId::All())
    saveR->released_instant[errand] = IsInTheSample(errand.Order);
  Fill(player.game(), *save, *saveR);
  player.StartLife(edition.isPhone, {std::move(save), std::move(saveR)});
  // Needs the second life: what it starts belongs to the running Main and would be lost with the
  // first one.
  StartActivities(player.game());
  player.Wait(6);  // until the toasts about it are gone
}

// The save is taken as it is: nothing is released, filled or started. _wasPlayed makes Pages skip
// hidden tabs, and makes Areas and Lists take fewer looks.
Tour::Tour(const Edition& edition, const std::filesystem::path& save)
    : player(edition.Size()), _lists(LongLists::sampled), _wasPlayed(true) {
  player.process->random.Seed(1);
  edition.Choose(player);
  player.Load(save, edition.isPhone);
  player.Wait(6);  // the notes about it have passed
}

// The cast is to a reference, so it throws std::bad_cast while another view, such as the title, is
// current.
GameView& Tour::TheGameView() { return dynamic_cast<GameView&>(*player.window->CurrentView()); }

void Tour::Open(ElementId page) {
  EXPECT_TRUE(player.game().elements->IsShown(page)) << "Nothing leads to " << page.Name();
  std::vector<int> way;  // from the main tab down
  // Climbs from the page to its parents and puts each in front, so that the outer tab is opened
  // before the one inside it. The page and its parents must have entries in AllTabs().
  for (; page != ElementKind::nothing; page = std::ranges::find(AllTabs(), page, &TabEntry::element)->parent)
    way.insert(way.begin(), page.Order);
  for (const int tab : way) TheGameView().GetTabs()->open(tab);
  player.Wait(0.1);
}

void Tour::Pages(const Look& look) {
  for (const TabEntry& tab : AllTabs()) {
    // Tabs without `make` have no page of their own. Hidden pages are skipped only in a played
    // game; in the filled one, Open reports them as failures.
    if (!tab.make || (_wasPlayed && !player.game().elements->IsShown(tab.element))) continue;
    Open(tab.element);
    Areas(std::string(tab.element.Name()), look);
  }
  Fight([&] {
    Lists("battle", look);
    player.Wait(8);
    Lists("battle, later", look);
  });
}

// On the main page the battle replaces the lists.
void Tour::Fight(const std::function<void()>& meanwhile) {
  DungeonProcessor& fight = *player.game().dungeonProcessor;
  Open(ElementKind::main);
  fight.Enter(player.game().dungeons->List().front().kind);
  fight.OpenBattleCanvas();
  player.Wait(0.1);
  meanwhile();
  fight.Exit();
  player.Wait(0.1);
}

void Tour::Insides(const Look& look) {
  // Takes the first visible item whose objectName starts with the name, or a button with exactly
  // this text. It emits "clicked" directly, so the item needn't be scrolled into view.
  const auto press = [&](const QString& name) {
    const auto isMeant = [&](const QQuickItem* item) {
      return item->objectName().startsWith(name) ||
             (item->inherits("QQuickAbstractButton") && item->property("text") == name);
    };
    const auto buttons = Shown(player.Find("canvas"), isMeant);
    // `void()` after the comma lets a function without a result return in the same statement. The
    // failure is recorded, and the tour continues.
    if (buttons.empty()) return ADD_FAILURE() << "Nothing is called " << name.toStdString(), void();
    QMetaObject::invokeMethod(buttons.front(), "clicked");
    player.Wait(0.1);
  };
  // Without a way out, the view stays open and the next way in must be reachable from it. That is
  // how the sides of the party follow one another until "normal" restores the first.
  const auto see = [&](const char* what, const QString& wayIn, const QString& wayOut = {}) {
    press(wayIn);
    Lists(what, look);
    if (!wayOut.isEmpty()) press(wayOut);
  };
  const auto side = [](PartyScreenInfo mode) { return "mode" + QString::number(int(mode)); };
  Open(ElementKind::main_party);
  see("what the party can do", side(PartyScreenInfo::skill));
  see("a lesson", "teach", "closeSkills");
  see("what the party wears", side(PartyScreenInfo::equipment));
  see("what the party wears over it", side(PartyScreenInfo::uniqueEquipment), side(PartyScreenInfo::normal));
  Open(ElementKind::quest_party);
  if (!player.Sees("edit1")) press("squad1");  // in the phone layout, editing is a command of the squad
  see("a squad", player.Sees("edit1") ? "edit1" : Text(OtherKind::Edit_quest), "closeSquad");
  Open(ElementKind::uniqueEquipment);
  see("unique equipment", "improve", "closeSkills");
  Open(ElementKind::alchemy);
  see("the plate", "plateView");
  see("the tarot cards", "tarotView", "potView");
  see("the queues beside the page", "openQueues", "closeQueues");
  // The same button opens and closes the formations, so it is both the way in and the way out.
  Fight([&] { see("formations", "formation", "formation"); });
}

void Tour::Areas(const std::string& page, const Look& look) {
  // Keeps names instead of items, because a click on one area can change which others exist. Each
  // is looked up again when its turn comes.
  QStringList areas;
  Visit(player.Find("canvas"), [&](QQuickItem* item) {
    if (item->objectName().startsWith("area")) areas += item->objectName();
    return true;
  });
  if (areas.isEmpty()) return Lists(page, look);
  for (const QString& area : areas) {
    if (!player.Sees(area)) continue;  // the area has disappeared because nothing is left to do there
    QQuickItem* const tab = player.Find(area);
    const std::string name = tab->property("text").toString().toStdString();
    QMetaObject::invokeMethod(tab, "clicked");
    player.Wait(0.1);
    if (_wasPlayed && area != areas.front()) {
      look(page + ", " + name);  // below its own rows are those of every area
    } else {
      Lists(page + ", " + name, look);
    }
  }
}

// Looks once, then scrolls every visible list that isn't at its end and looks again, until none
// has moved. Lists that are side by side or nested move in the same pass, so the longest one
// decides the number of looks.
void Tour::Lists(const std::string& page, const Look& look) {
  constexpr int MostParts = 100;
  bool isMoving = true;
  for (int part = 0; isMoving; ++part) {
    // ASSERT leaves this function at once, which ends the loop if a list keeps growing.
    ASSERT_LT(part, MostParts) << page << ": a list doesn't come to its end";
    player.Look();
    look(page);
    isMoving = false;
    Visit(player.Find("canvas"), [&](QQuickItem* item) {
      if (!item->inherits("QQuickFlickable")) return true;
      const double now = item->property("contentY").toDouble(), first = item->property("originY").toDouble();
      // The contentY at which the end of the list is in view. It is worked out anew in each pass,
      // because a list view can correct its contentHeight as rows are created. The tolerance of 1
      // below keeps rounding from causing another pass.
      const double last = first + item->property("contentHeight").toDouble() +
                          item->property("bottomMargin").toDouble() - item->height();
      if (now < last - 1) {
        const double sample = _wasPlayed ? (last - first) / 4 : 0;
        // Steps are 90% of the height, so that a row cut at the edge appears whole in the next
        // part. With a height of 500 and a content of 2000, the stops are 0, 450, 900, 1350 and
        // 1500. In a played game a quarter of the way is used if that is longer: a content of
        // 10,500 is seen at 0, 2500, 5000, 7500 and 10,000.
        item->setProperty("contentY", std::min(last, now + std::max(sample, item->height() * 0.9)));
        isMoving = true;
      }
      return true;
    });
  }
}

void Tour::OverlayPages(const Look& look) {
  ::Pages& pages = *player.game().pages;
  for (GeneralSection* section : {&pages.Help(), &pages.Statistics(), &pages.News()}) OpenAll(*section);
  for (const auto& [page, entry] : ::OverlayPages()) {
    // The ending needs an illustration to show, so it is opened through the scenarios instead of
    // by its kind.
    if (page == PageKind::ending) {
      player.game().scenarios->ShowIllustration(VarnelKind::varnelA);
    } else {
      pages.Open(page);
    }
    player.Wait(0.1);
    Lists(entry.name, look);
    if (page == PageKind::statistics) {
      pages.Statistics().Select("party_stats");
      player.Wait(0.1);
      Lists("where a number comes from", look);
    }
    pages.Close();
  }
  player.Wait(0.1);
}

void Tour::Buttons(const Look& look) {
  // Both replacements stay in place after this method returns, so scenes can't be loaded through
  // this process any more.
  player.process->LoadScene = [](SceneKind, const SaveDocuments&) {};  // no button may leave the game
  player.process->CloseGame = [] {};
  std::set<QString> pressed;
  Pages([&](const std::string& where) {
    const auto isNew = [&](const QQuickItem* item) {
      const QString name = item->objectName() + item->property("text").toString();
      const bool turnsThePage =
          name.startsWith("mainTab") || name.startsWith("tab") || name.startsWith("area");
      const bool isControl = item->inherits("QQuickAbstractButton") || item->inherits("QQuickComboBox");
      // The insertion comes last, so only items that pass the other tests are remembered. A button
      // that recurs on several pages is pressed where it is first seen.
      return isControl && !turnsThePage && pressed.insert(name).second;
    };
    for (const auto& button : Shown(player.Find("canvas"), isNew)) {
      // The pointer is null if an earlier press has deleted the button.
      if (button && button->isEnabled()) Press(*button, where, look);
    }
  });
}

void Tour::Press(QQuickItem& button, const std::string& where, const Look& look) {
  // Read before the press, which may delete the button; it isn't touched afterwards.
  const std::string name = where + " after \"" + button.property("text").toString().toStdString() + '"';
  Main& game = player.game();
  if (button.inherits("QQuickComboBox")) {
    // Chooses the next entry and wraps around: of three entries, index 2 leads to 0. The max
    // avoids a division by zero for an empty box.
    const int next =
        (button.property("currentIndex").toInt() + 1) % std::max(1, button.property("count").toInt());
    QMetaObject::invokeMethod(&button, "activated", Q_ARG(int, next));
  } else {
    QMetaObject::invokeMethod(&button, "clicked");
  }
  player.window->Frame(0.02);
  if (player.Sees("commands")) look(name);
  // Answers the last window until none is left, including those that an answer opens.
  while (!game.windows.Open().empty()) {
    player.Look();
    look(name);
    if (game.windows.Open().back().kind == Windows::Kind::processing) {
      player.window->Frame(10);  // nobody answers here: it gives up after some seconds
      continue;
    }
    // Copied first, because an answer may change the list that back() refers to.
    const int id = game.windows.Open().back().id;
    if (!game.windows.Open().back().buttonText.empty()) game.windows.Cancel(id);
    game.windows.Confirm(id);
  }
  while (game.pages->Shown()) game.pages->Close();
  if (QWidget* const dialog = QApplication::activeModalWidget()) dialog->close();  // for files
  if (TheGameView().IsCovered()) {
    look(name);
    TheGameView().uncover();
    player.Look();
  }
  TheGameView().unselect();
}

void Tour::Tooltips(const Look& look) {
  std::set<QString> seen;
  // Serves as the Look of both tours below. They share `seen`, so a thing that was checked on a
  // page isn't checked again in an inner part.
  const auto point = [&](const std::string& where) {
    const bool isPhone = IsMobile(*player.process);
    // In the phone layout a tap shows it, except on a help mark and on a button in a row.
    const auto isSelectable = [](const QQuickItem* item) {
      auto* const screen = item->property("screen").value<Screen*>();
      const bool doesMore =
          item->property("section").isValid() || item->property("line").value<QQuickItem*>();
      // A part that acts at once would carry out its action on a tap instead of being selected.
      return screen && !doesMore &&
             !screen->ActsAtOnce({item->property("rowId").toInt(), item->property("part").toInt()});
    };
    const auto tells = [&](const QQuickItem* item) {
      return item->property("pointed").isValid() && item->inherits("QQuickAbstractButton") &&
             (!isPhone || isSelectable(item)) &&
             seen.insert(item->objectName() + item->property("text").toString()).second;
    };
    for (const auto& thing : Shown(player.Find("canvas"), tells)) {
      if (!thing) continue;
      // On the phone the click selects the thing; otherwise setting "pointed" stands in for the
      // mouse. Both are undone below, so that the next tooltip isn't mixed up with this one.
      isPhone ? QMetaObject::invokeMethod(thing, "clicked") : thing->setProperty("pointed", true);
      TheGameView().Frame(0);
      if (player.game().popUp.Shown()) look(where + ", " + thing->property("text").toString().toStdString());
      if (!isPhone && thing) thing->setProperty("pointed", false);
      TheGameView().unselect();
    }
  };
  Pages(point);
  Insides(point);
}

void Tour::Memories(const Look& look) {
  Main& game = player.game();
  for (const UpgradeAction* step : game.upgradeActions->List()) {
    if (!IsInTheSample(step->Kind().Order)) continue;
    int& times = game.SR.clearNum_upgrade[step->Kind()];
    // Raises the count to at least 1 and at least the number of rows, and keeps a higher one: with
    // 3 rows, 0 becomes 3, and 7 stays 7.
    times = std::max({times, 1, GetRowCount(step->Kind())});
  }
  for (bool& isKnown : game.SR.toShowName_history) isKnown = true;
  Open(ElementKind::history_story);
  // The screen object belongs to the parent of the "memories" item. Its method is called by name
  // below, so renaming it there would only show at run time.
  auto* const page = player.Find("memories")->parentItem()->property("screen").value<QObject*>();
  for (const HistoryId person : HistoryId::All()) {
    QMetaObject::invokeMethod(page, "remember", Q_ARG(int, person.Order));
    Lists("memories of " + Name(person), look);
  }
}

// Follows one new life from the title to the first hint, then returns to the title with saves
// present. The steps depend on each other: each click needs the screen that the step before has
// brought up.
void TourTheBeginning(Player& player, const Edition& edition, const Tour::Look& look) {
  const auto see = [&](const char* where) {
    player.Wait(0.1);
    look(where);
  };
  const auto seeTitle = [&](const char* where) {
    player.process->LoadScene(SceneKind::Start, {});
    see(where);
  };
  edition.Choose(player);
  seeTitle("the title");
  player.Click("start1");
  see("the first question");
  player.Click("confirm");
  see("loading a new game");
  player.Wait(2.8);
  see("the cover page");
  player.Click("continueStory");
  // The click before the loop leaves the cover page. Each turn then waits, looks and clicks on,
  // until the button is gone.
  for (; player.Sees("continueStory"); player.Click("continueStory")) {
    player.Wait(1.3);
    see("the story");
  }
  see("the first hint");
  // Gives the title screen saves to show; the first visit had an empty folder.
  player.game().saveManager->AutoSave();
  player.game().saveManager->ManualSave();
  seeTitle("the title, again");
  player.Click("start1");
  see("another save");
  // Replaces the content of the file. The stream is a temporary, so it is flushed and closed at
  // the end of this statement, before the title is loaded again.
  std::ofstream(player.folder / "userdata.dat") << "Rain has been here.";
  seeTitle("a damaged save");
}

// Goes depth first, a parent before its children. A hidden item ends the walk for its whole
// branch.
void Visit(QQuickItem* item, const std::function<bool(QQuickItem*)>& visit) {
  if (!item->isVisible() || !visit(item)) return;
  for (QQuickItem* child : item->childItems()) Visit(child, visit);
}

std::vector<QPointer<QQuickItem>> Shown(QQuickItem* in, const std::function<bool(const QQuickItem*)>& is) {
  std::vector<QPointer<QQuickItem>> found;
  Visit(in, [&](QQuickItem* item) {
    if (is(item)) found.emplace_back(item);
    // Goes on below a match too, so items nested in a found one are also returned.
    return true;
  });
  return found;
}

bool IsControl(const QQuickItem* item) {
  // Compares class names at run time, which also accepts derived types and needs no private Qt
  // headers.
  return item->inherits("QQuickAbstractButton") || item->inherits("QQuickTextField") ||
         item->inherits("QQuickComboBox");
}

QQuickItem* TopControl(QQuickItem* in, QPointF at) {
  // `at` is in scene coordinates. Only a clipping item rules out its children when the point is
  // outside it; without clipping, they may reach beyond its edges.
  if (!in->isVisible() || (in->clip() && !in->contains(in->mapFromScene(at)))) return nullptr;
  QList<QQuickItem*> children = in->childItems();
  // Equal z keeps the order of siblings, in which later ones are drawn on top. Going backwards
  // then tries the topmost first: a, b, c with z 0, 1, 0 are sorted to a, c, b and tried as b, c,
  // a.
  std::ranges::stable_sort(children, {}, &QQuickItem::z);
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (QQuickItem* found = TopControl(*child, at)) return found;
  }
  // Reached only if no child was found. A disabled item doesn't count, so the search goes on with
  // what lies below it.
  const bool counts = (IsControl(in) || in->inherits("QQuickMouseArea")) && in->isEnabled();
  return counts && in->contains(in->mapFromScene(at)) ? in : nullptr;
}
