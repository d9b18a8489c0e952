/*
 * Builds the rows of the resource column from the game's resources, and the pop-up for the
 * resource pointed at. Refresh sorts the resources into pinned ones and folders, and Line turns a
 * single resource into a row of ready-made texts and marks. The marks for the last click take
 * three steps: Remember stores the amounts beforehand, Compare turns the differences into
 * _changes, and the following refreshes show them until _sinceChange reaches Moment. Row ids carry
 * the meaning throughout: a resource row has its kind's number, a folder row the number that
 * ItemRow::FolderId makes of the folder's.
 */
#include "ui/resources/ResourceColumn.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/content/rows/ResourceMasterData.h"
#include "game/hints/Sources.h"
#include "game/hints/Takers.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/pages/Folders.h"
#include "game/pages/Pins.h"
#include "game/resources/Resources.h"
#include "game/routines/Habits.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffect.h"
#include "game/stats/Stats.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderResourceKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "ui/model/ItemRow.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"

// The order: pinned resources, the last one pinned on top; those without a folder; then the folders in the
// order in which they first occur.
void ResourceColumn::Refresh() {
  // Compare sets the counter to 0. Four refreshes then show the marks, and the fifth clears them
  // before it builds its rows. At Moment the counter rests.
  if (_sinceChange < Moment && ++_sinceChange == Moment) _changes.clear();
  std::vector<const Resource*> shown;
  std::vector<std::pair<int, const Resource*>> pinned;
  // Starting with "nothing" puts the resources without a folder first, wherever they stand in the
  // list.
  std::vector<FolderResourceId> folders{FolderResourceKind::nothing};
  for (const Resource* resource : main.resources->List()) {
    const FolderResourceId folder = resource->data.Folder;
    // This comes before the checks for hidden resources, so a folder's place doesn't shift when
    // its first resource appears or is completed.
    if (std::ranges::find(folders, folder) == folders.end()) folders.push_back(folder);
    if (!resource->data.ToShow || !resource->IsReleased() || main.SR.completed_resource[resource->kind])
      continue;
    // A pinned resource leaves its folder: it goes into one list or the other, so it has one row.
    if (const int place = PinPlace(main, resource->kind); place >= 0) {
      pinned.push_back({place, resource});
    } else {
      shown.push_back(resource);
    }
  }
  std::ranges::sort(pinned, std::greater(), &std::pair<int, const Resource*>::first);

  std::vector<ResourceLine> rows;
  for (const auto& [place, resource] : pinned) rows.push_back(Line(*resource, true));
  for (const FolderResourceId folder : folders) {
    const bool hasHead = folder != FolderResourceKind::nothing;
    const bool isOpen = !hasHead || IsFolderOpen(main, folder);
    // The index that the folder's heading will get. As long as rows.size() equals it, no heading
    // has been added, so a folder without shown resources gets none.
    const size_t head = rows.size();
    for (const Resource* resource : shown) {
      if (resource->data.Folder != folder) continue;
      if (hasHead && rows.size() == head) {
        rows.push_back({.id = ItemRow::FolderId(folder.Order),
                        .name = LabelText(Name(folder)),
                        .folder = true,
                        .open = isOpen});
      }
      if (isOpen) {
        rows.push_back(Line(*resource, false));
      } else {
        // Only a folder can be closed, and its heading was added just above, so rows[head] is that
        // heading. One new resource is enough to mark it.
        rows[head].fresh |= main.newMarks.Has(resource->kind);
      }
    }
  }
  _rows.Set(std::move(rows));
}

std::map<ResourceId, double> ResourceColumn::Amounts() const {
  std::map<ResourceId, double> amounts;
  for (const Resource* resource : main.resources->List()) amounts[resource->kind] = resource->GetValue();
  return amounts;
}

// Uses up what Remember stored: without it there is nothing to compare, and a second call returns
// false. A change from 10 to 7 gives -1, one from 7 to 10 gives 1, whatever the size.
bool ResourceColumn::Compare() {
  if (_before.empty()) return false;
  std::map<ResourceId, int> changes;
  for (const auto& [resource, amount] : Amounts()) {
    if (const double before = _before[resource]; amount != before)
      changes[resource] = amount > before ? 1 : -1;
  }
  _before.clear();
  // Returning here leaves _changes and its counter alone, so marks from an earlier click run out
  // their time.
  if (changes.empty() || !IsOn(main, OptionKind::animation)) return false;
  _changes = std::move(changes);
  _sinceChange = 0;
  return true;
}

// Fields that aren't set here keep the defaults of ResourceLine, such as a fill of -1, which means
// no gauge.
ResourceLine ResourceColumn::Line(const Resource& resource, bool pinned) const {
  const ResourceId kind = resource.kind;
  const DecimalPoint_Resource& decimals = resource.data.DecimalPoint;
  const double value = resource.GetValue(), maximum = resource.Max();
  ResourceLine line{
      .id = kind.Order, .name = LabelText(Name(kind)), .full = value >= maximum, .pinned = pinned};
  constexpr double UsualFontSize = 12;  // Japanese names always have it
  // A font size of 18 gives a scale of 18 / 12 = 1.5. Without a size of its own the name keeps the
  // scale 1.
  if (resource.data.FontSize && CurrentLanguage() != LanguageKind::japanese)
    line.nameScale = *resource.data.FontSize / UsualFontSize;
  // The star tells that the resource has effects. Their text serves only for this test; Info shows
  // it.
  if (!Detail(resource.Effects(), main, 0, 1, "").empty()) line.name += '*';
  line.value = LabelText(main.numbers.tDigit(
      value,
      {.decimal_point = decimals.Current, .removeZero = !resource.data.IsEnergy, .toRoundDown = true}));
  if (resource.HasLimit())
    line.maximum = LabelText(main.numbers.tDigit(maximum, {.decimal_point = decimals.Max}));
  // 30 of 120 fills a quarter. The check for a maximum of 0 avoids a division by zero, and the
  // clamp keeps a stock above its cap at 1.
  if (resource.data.HaveSlider) line.fill = maximum > 0 ? std::clamp(value / maximum, 0.0, 1.0) : 0;
  if (const auto change = _changes.find(kind); change != _changes.end()) line.change = change->second;
  if (IsOn(main, OptionKind::resource_highlight)) {
    const Highlights& touched = main.popUp.Touched();
    const auto isIn = [&](const auto& list) {
      return std::find(list.begin(), list.end(), kind) != list.end();
    };
    // A resource that is both a cost and a gain is marked as a cost.
    line.touch = isIn(touched.costs) ? -1 : isIn(touched.gains) ? 1 : 0;
  }
  return line;
}

// With the Shift key, all folders are opened or closed. Their new resources count as seen.
void ResourceColumn::fold(int id, bool toOpen) {
  const bool all = IsShiftHeld();
  for (const ResourceLine& row : _rows.All()) {
    // FolderId works in both directions: Refresh made the row's id from the folder's number, and
    // here it gives the number back.
    if (row.folder && (all || row.id == id))
      SetFolderOpen(main, FolderResourceId(ItemRow::FolderId(row.id)), toOpen);
  }
  // Goes through the game's resources instead of the rows, because a closed folder has no rows for
  // its contents. The marks go on closing as well as on opening.
  for (const Resource* resource : main.resources->List()) {
    if (all || ItemRow::FolderId(resource->data.Folder.Order) == id) main.newMarks.Remove(resource->kind);
  }
}

bool ResourceColumn::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) {
  return FoldByKey(*this, at.row, key, with);
}

// The row is an id and not a position. Below 0 it stands for no resource.
std::optional<AnyId> ResourceColumn::Thing(Spot at) const {
  return at.row < 0 ? std::nullopt : std::optional<AnyId>(ResourceId(at.row));
}

std::shared_ptr<const IPopUpInfo> ResourceColumn::Info(Spot at) {
  if (at.row < 0) return nullptr;
  // The function keeps the kind and looks the resource up when it runs, so the pop-up shows the
  // numbers of that moment.
  return MakePopUpInfo([this, kind = ResourceId(at.row)](PopUp& popUp) {
    const Resource& resource = (*main.resources)[kind];
    const DecimalPoint_Resource& decimals = resource.data.DecimalPoint;
    // The Shift key shows the exact numbers.
    const bool exact = IsShiftHeld();
    const auto number = [&](double value, int shown) {
      if (value >= 1e15) return main.numbers.tDigit(value);  // a double has no more exact digits
      // With Shift, 1234.5678 is cut to 1234.567, so the pop-up doesn't claim more than there is.
      return exact ? FormatNumber(RoundDown(value, 3), "F3")
                   : FormatNumber(RoundDown(value, shown), "N" + std::to_string(decimals.Current));
    };
    popUp.title = Name(kind);
    popUp.words = Description(kind);
    std::string stock = number(resource.GetValue(), decimals.Current);
    if (resource.HasLimit()) stock += " / " + number(resource.Max(), decimals.Max);
    // The absolute value lets a steady loss show too, while a rate such as 0.00005 counts as none.
    if (std::abs(resource.Regen()) > 0.0001) {
      stock += "\n" + Name(OtherId(OtherKind::regeneration)) + " : " +
               Sentence(Word("perSecond"),
                        main.numbers.tDigit(resource.Regen(), {.decimal_point = decimals.Regen}));
    }
    popUp.AddSection("", std::move(stock));
    popUp.AddSection(Name(Word("takenBy")), Takers(main, kind));
    popUp.AddSection(Name(OtherId(OtherKind::effectLabel)),
                     Detail(resource.Effects(), main, Saturate<int64_t>(resource.GetValue()), 1, "\n"));
    // Gathered once for the four sections below.
    const Sources sources(main, kind);
    popUp.AddSection(Name(ElementId(ElementKind::loopAction)), sources.work);
    popUp.AddSection(Name(ElementId(ElementKind::instantAction)), sources.actions);
    popUp.AddSection(Name(ElementId(ElementKind::dungeon)), sources.dungeons);
    popUp.AddSection(Name(Word("raisesLimit")), sources.limit);
    // The terms of habits and ink
    if (kind == ResourceKind::habit) popUp.AddSection("", main.habits->Detail());
    if (kind == ResourceKind::inspiration) {
      popUp.AddSection(
          "", main.stats->GetSummary(EffectKind::Single(SingleEffectKind::inspiration), false, "\n"));
    }
  });
}
