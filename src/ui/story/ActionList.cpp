/*
 * Arranges the things that can be done on a page into three columns of rows, under folders that
 * open and close. Refresh takes the list from Items, puts pinned ones into the column Own, sorts
 * the others below their folders and finds out why blocked ones can't be done. AddFolder must have
 * registered a folder before, or its unpinned items aren't shown. Info and Thing take a row id
 * below 0 for a row that isn't a thing.
 */
#include "ui/story/ActionList.h"

#include <algorithm>
#include <ranges>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Folders.h"
#include "game/pages/Pins.h"
#include "game/save/Option.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"

namespace {

constexpr int FirstCommonFolder = 1 << 16;  // beyond the number of any folder

// The same folder can head two rows, one for its common things and one for the others, so their
// ids must differ: Order 3 gives 3 or 65539 before FolderId turns it into a row id.
int RowOfFolder(AnyId folder, bool isCommon) {
  return ItemRow::FolderId(folder.Order + (isCommon ? FirstCommonFolder : 0));
}

}  // namespace

ActionList::ActionList(Main& shown, ElementId title, HelpSectionLabelListId help, const KindType& things)
    : ListScreen(shown),
      _title(LabelOf(title)),
      _icon(LabelText(help.Name())),
      _help(help),
      _things(things) {}

QString ActionList::NameOf(const Obstacle& obstacle) const {
  if (obstacle.kind == Obstacle::Full) return LabelOf(Word("full"));
  return obstacle.missing ? LabelText(Name(*obstacle.missing)) : QString();
}

void ActionList::AddFolder(AnyId folder, bool isCommon) {
  if (std::ranges::count(_folders, std::pair(folder, isCommon)) == 0) _folders.emplace_back(folder, isCommon);
}

void ActionList::Refresh() {
  std::vector<Item> items = Items();
  std::vector<std::pair<int, ItemRow*>> pinned;
  for (Item& item : items) {
    const AnyId thing(_things, item.row.id);
    item.row.fresh = main.newMarks.Has(thing);
    if (const int place = PinPlace(main, thing); place >= 0) {
      item.row.pinned = true;
      // Points into items, which therefore mustn't grow or shrink before the rows are moved out.
      pinned.push_back({place, &item.row});
    }
  }
  // The highest place comes first: places 0, 2, 1 become 2, 1, 0.
  std::ranges::sort(pinned, std::greater(), &std::pair<int, ItemRow*>::first);

  std::array<std::vector<ItemRow>, 3> columns;
  for (const auto& [place, row] : pinned) columns[int(Column::Own)].push_back(std::move(*row));
  for (const auto& [folder, isCommon] : _folders) {
    std::vector<ItemRow>& rows = columns[int(ColumnOf(folder))];
    // An index, because adding rows can move the vector's memory. It also shows whether the head
    // was made: a folder without any unpinned item gets none.
    const size_t head = rows.size();
    for (Item& item : items) {
      if (item.folder != folder || item.isCommon != isCommon || item.row.pinned) continue;
      if (rows.size() == head) {
        rows.push_back({.id = RowOfFolder(folder, isCommon),
                        .name = LabelText(Name(folder)),
                        .folder = true,
                        .common = isCommon,
                        .open = IsFolderOpen(main, folder),
                        .cleared = true});
      }
      // The head starts as cleared, and one item that isn't is enough to end that.
      rows[head].cleared &= item.row.cleared;
      if (rows[head].open) {
        rows.push_back(std::move(item.row));
      } else {
        // A closed folder shows the mark of the items it hides.
        rows[head].fresh |= item.row.fresh;
      }
    }
  }
  for (ItemRow& row : columns | std::views::join) {
    if (!row.blocked || row.locked) continue;
    const Obstacle obstacle = WhyNot(row.id);
    row.obstacle = NameOf(obstacle);
    row.full = obstacle.kind == Obstacle::Full;
  }
  for (size_t i = 0; i < columns.size(); ++i) _columns[i]->Set(std::move(columns[i]));
}

void ActionList::Click(Spot at) {
  if (CanClick(at.row)) return Do(at.row);
  Refuse(WhyNot(at.row));
}

void ActionList::Refuse(const Obstacle& obstacle) const {
  if (IsOn(main, OptionKind::announce_resourceMaxLack)) main.log->Add(ReasonOf(main, obstacle));
}

// With the Shift key, all folders of the list are opened or closed. Their new rows count as seen.
void ActionList::fold(int id, bool toOpen) {
  const bool all = IsShiftHeld();
  for (const auto& [folder, isCommon] : _folders) {
    const int head = RowOfFolder(folder, isCommon);
    // The open state is kept by folder alone, so both heads of a folder open and close together.
    if (Shows({head}) && (all || head == id)) SetFolderOpen(main, folder, toOpen);
  }
  for (const Item& item : Items()) {
    if (all || RowOfFolder(item.folder, item.isCommon) == id)
      main.newMarks.Remove(AnyId(_things, item.row.id));
  }
}

bool ActionList::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) {
  return FoldByKey(*this, at.row, key, with);
}

std::shared_ptr<const IPopUpInfo> ActionList::Info(Spot at) {
  if (at.row < 0) return nullptr;
  main.newMarks.Remove(AnyId(_things, at.row));  // pointing at a row removes its dot
  return Explain(at.row);
}

std::optional<AnyId> ActionList::Thing(Spot at) const {
  return at.row < 0 ? std::nullopt : std::optional(AnyId(_things, at.row));
}

std::vector<Command> ActionList::Commands(Spot at) {
  std::vector<Command> commands = Screen::Commands(at);
  // Needs the base to return at least one command. Both conditions are worked out when they are
  // called, not here, since the state can change after the commands were made.
  commands.front().interactable = [this, at] { return CanClick(at.row); };
  commands.front().whyNot = [this, at] { return ReasonOf(main, WhyNot(at.row)); };
  commands.push_back(HelpCommand(main, _help));
  return commands;
}

bool ActionList::Shows(Spot at) const {
  return std::ranges::any_of(_columns, [=](const Rows<ItemRow>* rows) {
    return std::ranges::count(rows->All(), at.row, &ItemRow::id) > 0;
  });
}
