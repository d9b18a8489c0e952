/*
 * Lists the dungeons by folder and passes clicks, commands and pop-ups on to the dungeon
 * concerned. The id of a row is the order number of its dungeon, and Get turns it back into the
 * dungeon. A click unlocks a locked dungeon and enters an open one. Frame follows the progress of
 * the current dungeon between two rebuilds of the list.
 */
#include "ui/dungeons/DungeonList.h"

#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/save/Option.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"

DungeonList::DungeonList(Main& shown)
    : ActionList(shown, ElementKind::dungeon, HelpSectionLabelList::dungeon, DungeonId::Type()) {
  // Hidden dungeons are included, so a folder is there before the first of its dungeons is shown.
  for (const Dungeon& dungeon : main.dungeons->List()) AddFolder(dungeon.data.FolderId);
}

// The id must belong to an existing dungeon, as those from Items do, because the result is
// dereferenced unchecked.
Dungeon& DungeonList::Get(int id) const { return *(*main.dungeons)[DungeonId(id)]; }

std::vector<ActionList::Item> DungeonList::Items() const {
  const DungeonId current = main.dungeonProcessor->CurrentDungeon();
  std::vector<Item> items;
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.IsShown()) continue;
    const bool isCurrent = dungeon.kind == current;
    // The current dungeon is not shown as blocked, even if it could not be chosen now. The others
    // get a progress of -1, which means none.
    items.push_back({dungeon.data.FolderId,
                     {.id = dungeon.kind.Order,
                      .name = LabelText(dungeon.Title()),
                      .blocked = !isCurrent && !CanClick(dungeon.kind.Order),
                      .locked = dungeon.Locked(),
                      .running = isCurrent,
                      .progress = isCurrent ? dungeon.CurrentProgress() : -1,
                      .cleared = main.SR.clearNum_Dungeon[dungeon.kind] > 0}});
  }
  return items;
}

void DungeonList::Arrange() { main.dungeons->ArrangeFolders(); }

void DungeonList::Frame() {
  const Dungeon* const current = (*main.dungeons)[main.dungeonProcessor->CurrentDungeon()];
  const double progress = current ? current->CurrentProgress() : -1;
  if (std::exchange(_progress, progress) != progress) emit progressChanged();
}

// Has to split the cases as Do does: a locked dungeon is asked about unlocking, an open one about
// entering.
bool DungeonList::CanClick(int id) const {
  const Dungeon& dungeon = Get(id);
  return dungeon.Locked() ? dungeon.CanUnlock() : dungeon.CanChoose();
}

void DungeonList::Do(int id) {
  Dungeon& dungeon = Get(id);
  if (dungeon.Locked())
    dungeon.Unlock();
  else
    dungeon.EnterButtonOnClick(IsShiftHeld());
}

Obstacle DungeonList::WhyNot(int id) const { return Get(id).WhyNot(); }

std::shared_ptr<const IPopUpInfo> DungeonList::Explain(int id) const { return Get(id).Info(); }

// A tap enters with or without opening the battle page; the commands offer the other way.
std::vector<Command> DungeonList::Commands(Spot at) {
  std::vector<Command> commands = ActionList::Commands(at);
  if (Get(at.row).Locked()) return commands;
  // Relies on the base list ending with the help command. It is taken off here and put back at the
  // end, so that it stays last.
  const Command help = std::move(commands.back());
  commands.pop_back();
  commands.front().toSelectAgain = false;
  const bool opens = IsOn(main, OptionKind::reverseDungeonHotkey);
  // Only the name depends on the option. The call passes true in both cases, as a click with Shift
  // does, and the reason for a refusal is borrowed from the first command.
  commands.push_back(
      {opens ? Name(SelectionWordId(SelectionWordKind::enter_dungeon)) : Name(OtherId(OtherKind::Sneak)),
       [this, at] { Get(at.row).EnterButtonOnClick(true); }, false,
       [this, at] { return Get(at.row).CanChoose(); }, commands.front().whyNot});
  if (!(*main.sloth)[DomainQueue::DungeonQueue].Enabled()) {
    // Stops whichever dungeon is current, not necessarily the one of this row.
    commands.push_back({Name(SelectionWordId(SelectionWordKind::s_stopDungeon)),
                        [this] { main.dungeonProcessor->Exit(); }, false,
                        [this] { return main.dungeonProcessor->CurrentDungeon() != DungeonId(); }});
  }
  commands.push_back(help);
  return commands;
}
