/*
 * Turns the resources into the rows of a column, grouped under folders that can be folded, and
 * supplies their tooltips. Refresh rebuilds the whole list from the game's state, with Line making
 * one row; Fold changes just the saved open flag, which the next Refresh reads.
 */
#include "ui/ResourceColumn.h"

#include <QLocale>

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "game/content/ResourceMasterData.h"
#include "game/core/Main.h"
#include "game/core/NumberText.h"
#include "game/core/Option.h"
#include "game/core/PopUp.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffect.h"
#include "game/texts/Texts.h"
#include "kinds/FolderResourceKind.h"
#include "kinds/OptionKind.h"
#include "kinds/OtherKind.h"
#include "ui/ItemRow.h"
#include "ui/Markup.h"

void ResourceColumn::Refresh() {
  // Those without a folder first, then folder by folder in the order in which the list meets them.
  std::vector<FolderResourceId> folders{FolderResourceKind::nothing};
  for (const Resource* resource : main.resources->List()) {
    if (std::find(folders.begin(), folders.end(), resource->data.Folder) == folders.end()) {
      folders.push_back(resource->data.Folder);
    }
  }
  std::vector<ResourceLine> rows;
  for (FolderResourceId folder : folders) {
    const bool isOpen = folder == FolderResourceKind::nothing || main.S.isOpen_resourceFolder[folder];
    bool hasHead = folder == FolderResourceKind::nothing;
    for (const Resource* resource : main.resources->List()) {
      if (resource->data.Folder != folder || !resource->data.ToShow || !resource->IsReleased()) continue;
      // The group without a folder counts as having its head already. For the others, exchange
      // yields false once, at the first resource that passes the filter, so a folder with nothing
      // to show gets no head, while a closed one still does.
      if (!std::exchange(hasHead, true)) {
        rows.push_back({.id = ItemRow::FolderId(folder.Order),
                        .name = LabelText(Name(folder)),
                        .folder = true,
                        .open = isOpen});
      }
      if (isOpen) rows.push_back(Line(resource->kind));
    }
  }
  _rows.Set(std::move(rows));
}

ResourceLine ResourceColumn::Line(ResourceId kind) const {
  const Resource& resource = (*main.resources)[kind];
  const DecimalPoint_Resource& decimals = resource.data.DecimalPoint;
  const double value = resource.GetValue(), maximum = resource.Max();
  ResourceLine line{.id = kind.Order, .name = LabelText(Name(kind)), .full = value >= maximum};
  if (!Detail(resource.Effects(), main, 0, 1, "").empty()) line.name += '*';
  // Rounded down, so that 9.97 without decimals reads 9 and a store that is nearly full does not
  // look full.
  line.value = LabelText(main.numbers.tDigit(
      value,
      {.decimal_point = decimals.Current, .removeZero = !resource.data.IsEnergy, .toRoundDown = true}));
  line.maximum = LabelText(main.numbers.tDigit(maximum, {.decimal_point = decimals.Max}));
  // A maximum of 0 would divide by zero, so it gives an empty gauge. 30 of 120 fills 0.25, and 150
  // of 120 stays at 1.
  if (resource.data.HaveSlider) line.fill = maximum > 0 ? std::clamp(value / maximum, 0.0, 1.0) : 0;
  if (IsOn(main, OptionKind::resource_highlight)) {
    const Highlights& touched = main.popUp.Touched();
    const auto isIn = [&](const auto& list) {
      return std::find(list.begin(), list.end(), kind) != list.end();
    };
    // Costs are asked first, so a resource that is both spent and gained shows -1.
    line.touch = isIn(touched.costs) ? -1 : isIn(touched.gains) ? 1 : 0;
  }
  return line;
}

void ResourceColumn::Fold(int id, bool toOpen) {
  // FolderId also turns the row's id back into the folder's order, so it must be its own inverse.
  main.S.isOpen_resourceFolder[FolderResourceId(ItemRow::FolderId(id))] = toOpen;
}

std::shared_ptr<const IPopUpInfo> ResourceColumn::Info(int id) {
  // Keeps the kind and not the numbers, so a run reads the present state. The column must outlive
  // the info, as this is captured.
  return MakePopUpInfo([this, kind = ResourceId(id)](PopUp& popUp) {
    const Resource& resource = (*main.resources)[kind];
    const DecimalPoint_Resource& decimals = resource.data.DecimalPoint;
    const auto number = [&](double value, int shown) {
      return QLocale::c().toString(RoundDown(value, shown), 'f', decimals.Current).toStdString();
    };
    popUp.textPros[0] = Name(kind);
    popUp.textPros[1] = Description(kind);
    popUp.textPros[3] =
        number(resource.GetValue(), decimals.Current) + " / " + number(resource.Max(), decimals.Max);
    // Leaves out a tiny rate in either direction: 0.00005 gives no line, -0.5 does.
    if (std::abs(resource.Regen()) > 0.0001) {
      popUp.textPros[3] += "\n" + Name(OtherId(OtherKind::regeneration)) + " : " +
                           main.numbers.tDigit(resource.Regen(), {.decimal_point = decimals.Regen}) + "/s";
    }
    popUp.textPros[5] = Detail(resource.Effects(), main, Saturate<int64_t>(resource.GetValue()), 1, "\n");
    if (!popUp.textPros[5].empty()) popUp.textPros[4] = Name(OtherId(OtherKind::effectLabel));
  });
}
