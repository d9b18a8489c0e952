/*
 * Leads through a game in which very much is released and hands each view to a callback. A tour
 * starts a life, edits copies of its two save documents and starts again with them. Pages opens
 * the places, Areas goes through the tabs of a page, and Lists scrolls to the end, with a call at
 * each position. Buttons takes the same way but presses the controls it meets, and Press
 * afterwards closes what has come up. Leaves and Memories bring further views to Lists.
 */
#include "Tour.h"

#include <gtest/gtest.h>

#include <QPointer>
#include <QQuickItem>
#include <QRegularExpression>

#include <map>
#include <set>

#include "engine/StoredSettings.h"
#include "game/core/Elements.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/Pages.h"
#include "game/party/Party.h"
#include "game/resources/Resources.h"
#include "game/save/SaveFormat.h"
#include "game/sloth/SlothEditor.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/AllyKind.h"
#include "kinds/DungeonKind.h"
#include "kinds/ElementKind.h"
#include "kinds/EquipmentKind.h"
#include "kinds/HistoryKind.h"
#include "kinds/LoopKind.h"
#include "kinds/RoutineKind.h"
#include "kinds/RubyItemKind.h"
#include "kinds/SlothKind.h"
#include "kinds/UpgradeKind.h"
#include "ui/Book.h"
#include "ui/Places.h"
#include "ui/Window.h"

namespace {

// Whatever can be released is.
template <class Document>
std::unique_ptr<Document> Released(const Document& document) {
  // Matches JSON arrays whose key begins with released or discover, such as
  // "released_Skill":[false,true].
  static const QRegularExpression lists(R"re("(released|discover)\w*":\[[^]]*\])re");
  QString text = QString::fromStdString(ToJson(document));
  for (auto match = lists.match(text); match.hasMatch(); match = lists.match(text, match.capturedEnd())) {
    // The space makes "true " as long as "false". So the list keeps its length, and capturedEnd
    // still points just behind it when the search goes on in the changed text. JSON ignores the
    // space.
    const QString list = match.captured().replace("false", "true ");
    text.replace(match.capturedStart(), match.capturedLength(), list);
  }
  auto released = std::make_unique<Document>();
  EXPECT_EQ(FromJson(text.toStdString(), *released), "");
  return released;
}

// Company, gear, habits and food: pages that were never used look better than they are.
void Fill(Save& save, SaveR& saveR) {
  for (const AllyKind each : {AllyKind::npcA, AllyKind::slime, AllyKind::bird, AllyKind::goblin}) {
    save.obtained_ally[each] = true;
    save.research_ally[each] = 35;
    save.levels_ally[each] = 6;
  }
  save.clearNum_dungeon[DungeonKind::training_roomD] = 12;
  save.clearNum_upgrade[UpgradeKind::unlockEquipments] =
      saveR.clearNum_upgrade[UpgradeKind::unlockEquipments] = 1;
  for (const EquipmentKind each : {EquipmentKind::woodenSword, EquipmentKind::adventurersArmor})
    save.unlocked_equipment[each] = save.made_equipment[each] = true;
  save.activated_autoDevote = true;
  save.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
  save.purchasedNum_RubyItem[RubyItemKind::autoHabitAllocationSlot] = 2;
  for (const RoutineKind known :
       {RoutineKind::staminaCap, RoutineKind::magicCap, RoutineKind::warrior1, RoutineKind::eatBread})
    save.levels_ability[known] = 3;
}

// Unfolds the whole tree.
void OpenAll(GeneralSection& section) {
  // Labels is asked anew on each turn, since opening a part can bring up more labels, and these
  // have to be opened too.
  for (size_t i = 0; i < section.Labels().size(); ++i) section.SetOpenClose(section.Labels()[i].part, true);
}

}  // namespace

Tour::Tour(LanguageKind language, bool isPhone) : player(SizeOf(isPhone)) {
  player.process->settings->SetInt("language", int(language));
  player.StartLife(isPhone);
  // The first life is needed for its documents. Released returns changed copies, so the running
  // ones stay as they are.
  auto save = Released(player.game().S);
  auto saveR = Released(player.game().SR);
  save->watched_helpSectionIcon = save->watched_helpSectionMobile = true;
  saveR->rank = 30;
  saveR->clearNum_upgrade[UpgradeKind::darkMagicCircle] = 1;
  save->timeFromLastAscend = 1e5;
  Fill(*save, *saveR);
  // Handed over before the second StartLife, which is to begin with these documents.
  player.process->next = {std::move(save), std::move(saveR)};
  player.StartLife(isPhone);
  // Fills each resource to 70% of its maximum, but to a million at the most: a maximum of 1000
  // gives 700, one of 1e9 gives 1e6.
  for (Resource* resource : player.game().resources->List())
    resource->SetValue(std::min(resource->Max() * 0.7, 1e6));
  // Fetched only after the second StartLife, so that it belongs to the new life.
  Main& game = player.game();
  for (const AllyKind each : {AllyKind::npcA, AllyKind::slime, AllyKind::bird}) game.party->Add(each);
  for (const LoopKind kind : {LoopKind::pray, LoopKind::rest})
    game.slothEditor->Add({SlothKind::loopAction, LoopId(kind).Order});
  game.slothEditor->isOpen = false;
  player.Wait(0.2);
}

// Throws std::bad_cast if the current stage is something other than the book.
Book& Tour::TheBook() { return dynamic_cast<Book&>(*player.window->CurrentStage()); }

void Tour::Open(ElementId page) {
  EXPECT_TRUE(player.game().elements->IsShown(page)) << "Nothing leads to " << page.Name();
  // Opens the page itself, then its parent, and so on to the outermost, whose parent is nothing.
  // Each of them must be listed in Places, because the result of find is dereferenced at once.
  while (page != ElementKind::nothing) {
    TheBook().open(page.Order);
    page = std::ranges::find(Places(), page, &Place::element)->parent;
  }
  player.Wait(0.1);
}

void Tour::Pages(const Look& look) {
  for (const Place& place : Places()) {
    // A place without make is no stop of its own, though Open may still pass through it as a
    // parent.
    if (!place.make) continue;
    Open(place.element);
    Areas(std::string(place.element.Name()), look);
  }
  // The fight takes the place of the lists.
  DungeonProcessor& fight = *player.game().dungeonProcessor;
  Open(ElementKind::main);
  fight.Enter(player.game().dungeons->List().front().kind);
  fight.OpenBattleCanvas();
  player.Wait(0.1);
  Lists("battle", look);
  fight.Exit(false, true);
  player.Wait(0.1);
}

void Tour::Areas(const std::string& page, const Look& look) {
  // Names rather than pointers: the callback may press buttons, and the page may replace its items
  // meanwhile.
  QStringList areas;
  Visit(player.Find("canvas"), [&](QQuickItem* item) {
    if (item->objectName().startsWith("area")) areas += item->objectName();
    return true;
  });
  if (areas.isEmpty()) return Lists(page, look);
  for (const QString& area : areas) {
    if (!player.Sees(area)) continue;  // it had a single thing to do, and that is done
    QQuickItem* const tab = player.Find(area);
    // Sends the signal itself, so the tab needs no pointer over it and may lie outside the view.
    QMetaObject::invokeMethod(tab, "clicked");
    Lists(page + ", " + tab->property("text").toString().toStdString(), look);
  }
}

void Tour::Lists(const std::string& page, const Look& look) {
  std::map<QQuickItem*, double> seen;  // what has the focus holds its list where it is
  for (bool isMoving = true; isMoving;) {
    player.Look();
    if (_takesPictures)
      player.Picture(QString("tour-%1-%2").arg(++_pictures, 3, 10, QChar('0')).arg(page.c_str()));
    look(page);
    isMoving = false;
    Visit(player.Find("canvas"), [&](QQuickItem* item) {
      if (!item->inherits("QQuickFlickable")) return true;
      // Read again in each round, since a list may correct its origin and content height while it
      // makes items. With a height of 400 and a content of 1000 from 0, the end is 600, and the
      // positions 0, 360 and 600 are looked at.
      const double now = item->property("contentY").toDouble(), first = item->property("originY").toDouble();
      const double last = first + item->property("contentHeight").toDouble() - item->height();
      const auto before = seen.find(item);
      // Goes on only if more than a pixel is left and the list stands further down than before its
      // last move. One that springs back to its old place would otherwise keep the loop running
      // forever.
      if (now < last - 1 && (before == seen.end() || now > before->second)) {
        seen[item] = now;
        // Nine tenths of the height, so that neighbouring views overlap.
        item->setProperty("contentY", std::min(last, now + item->height() * 0.9));
        isMoving = true;
      }
      return true;
    });
  }
}

// The leading colons in the body mean the global Pages and Leaves; without them the names would be
// the methods of Tour.
void Tour::Leaves(const Look& look) {
  ::Pages& pages = *player.game().pages;
  for (GeneralSection* section : {&pages.Help(), &pages.Statistics(), &pages.News()}) OpenAll(*section);
  for (const auto& [page, leaf] : ::Leaves()) {
    pages.Open(page);
    player.Wait(0.1);
    Lists(leaf.name, look);
    pages.Close();
  }
  player.Wait(0.1);
}

void Tour::Buttons(const Look& look) {
  player.process->LoadScene = [](SceneKind) {};  // nothing leads out
  player.process->CloseGame = [] {};
  // Outlives the single pages and scroll positions, so a control with the same object name and
  // text is taken once in the whole tour.
  std::set<QString> pressed;
  Pages([&](const std::string& where) {
    const auto isNew = [&](const QQuickItem* item) {
      const QString name = item->objectName() + item->property("text").toString();
      const bool turnsThePage =
          name.startsWith("ribbon") || name.startsWith("tab") || name.startsWith("area");
      const bool isControl = item->inherits("QQuickAbstractButton") || item->inherits("QQuickComboBox");
      // insert has to come last: it records the name, which should happen only for controls that
      // qualify.
      return isControl && !turnsThePage && pressed.insert(name).second;
    };
    // Collected before the first press. A press may rebuild the page, and the pointers to deleted
    // items then become null and are skipped.
    for (const auto& button : Shown(player.Find("canvas"), isNew)) {
      if (button && button->isEnabled()) Press(*button, where, look);
    }
  });
}

void Tour::Press(QQuickItem& button, const std::string& where, const Look& look) {
  // Put together before the press, which may delete the button.
  const std::string name = where + " after \"" + button.property("text").toString().toStdString() + '"';
  Main& game = player.game();
  if (button.inherits("QQuickComboBox")) {
    // Takes the next entry and wraps round: after index 2 of 3 comes 0. With an empty list, max
    // keeps the divisor at 1.
    const int next =
        (button.property("currentIndex").toInt() + 1) % std::max(1, button.property("count").toInt());
    QMetaObject::invokeMethod(&button, "activated", Q_ARG(int, next));
  } else {
    QMetaObject::invokeMethod(&button, "clicked");
  }
  player.window->Frame(0.02);
  if (player.Sees("commands")) look(name);
  // Takes the last opened window first. If confirming it opens another, the next turn shows and
  // closes that one too. The loop ends only because Confirm takes the window out of the open ones.
  while (!game.windows.Open().empty()) {
    player.Look();
    look(name);
    // Kept in a variable, since Cancel may already change the list that the window is read from.
    const int id = game.windows.Open().back().id;
    if (!game.windows.Open().back().buttonText.empty()) game.windows.Cancel(id);
    game.windows.Confirm(id);
  }
  while (game.pages->Shown()) game.pages->Close();
  if (player.Sees("fileNameTextField")) {
    look(name);
    player.Key(Qt::Key_Escape);
  }
  if (TheBook().IsCovered()) {
    look(name);
    TheBook().uncover();
    player.Look();
  }
  // Drops the selection, so that the next press doesn't start with this one's.
  TheBook().unselect();
}

void Tour::Memories(const Look& look) {
  Main& game = player.game();
  for (const UpgradeAction* step : game.upgradeActions->List()) {
    int& times = game.SR.clearNum_upgrade[step->Kind()];
    // Raises the count to the number of texts, and at least to 1, but never lowers it: 0 with
    // three texts becomes 3, and 5 stays 5.
    times = std::max({times, 1, GetRowCount(step->Kind())});
  }
  for (bool& isKnown : game.SR.toShowName_history) isKnown = true;
  Open(ElementKind::history_story);
  // The page is reached through the screen property of the item around "memories", because
  // remember is invoked on that object and not on an item.
  auto* const page = player.Find("memories")->parentItem()->property("screen").value<QObject*>();
  for (const HistoryId person : HistoryId::All()) {
    QMetaObject::invokeMethod(page, "remember", Q_ARG(int, person.Order));
    Lists("memories of " + Name(person), look);
  }
}

// Parents come before their children. If visit returns false, the children are skipped, but the
// walk goes on with the siblings; a hidden item is skipped together with its branch.
void Visit(QQuickItem* item, const std::function<bool(QQuickItem*)>& visit) {
  if (!item->isVisible() || !visit(item)) return;
  for (QQuickItem* child : item->childItems()) Visit(child, visit);
}

// Asks is once for each visible item, which matters when is keeps a record, as in Buttons. The
// children of a match are searched as well. The pointers notice when an item is deleted before the
// caller gets to it.
std::vector<QPointer<QQuickItem>> Shown(QQuickItem* in, const std::function<bool(const QQuickItem*)>& is) {
  std::vector<QPointer<QQuickItem>> found;
  Visit(in, [&](QQuickItem* item) {
    if (is(item)) found.emplace_back(item);
    return true;
  });
  return found;
}
