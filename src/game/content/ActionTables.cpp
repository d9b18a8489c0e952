/*
 * Turns the rows of the content tables into the master data of flags, areas, resources, instants,
 * loops and upgrades. The readers walk over their rows with ForEachRow and ask the row for typed
 * values, while effects, flags and their actions go through the cell parser. Flags and upgrades
 * take two passes, because their rows depend on rows that come later. ReadFlags has to be finished
 * before a condition that names a flag is parsed, since it hands the flags to the parser.
 */
#include <algorithm>
#include <unordered_map>

#include "game/content/Tables.h"
#include "game/numbers/CalculateMethod.h"

// The first pass makes one entry per row and registers its name, and the second fills the entries
// in the same order. This works only if data.flags is empty at the start and both passes visit the
// same rows.
void TableReader::ReadFlags() {
  // A flag may refer to flags in later rows, so all names are read first.
  ForEachRow([&](RowReader& row) {
    FlagMasterData& flag = data.flags.emplace_back();
    // The order is the position in data.flags, 0 for the first row, and the parser later uses it
    // to look up the FlagAction.
    flag.Id = {FlagId::Kind::Flag, static_cast<int>(data.flags.size()) - 1};
    flag.name = Split(row.Text("Id"), "\n")[0];  // of several lines the first counts
    // A bad name is reported, but its entry stays, because the second pass counts on one entry for
    // each row.
    if (!flag.name.starts_with("MainFlag:") && !flag.name.starts_with("RouteFlag:") &&
        !flag.name.starts_with("CustomFlag:")) {
      row.Report("Id", flag.name,
                 "should be like \"MainFlag:name\", \"RouteFlag:name\" or \"CustomFlag:name\"");
    }
    // Only the part behind the prefix is replaced: "MainFlag:a" is split into "MainFlag:" and "a".
    // Without a colon, npos + 1 wraps around to 0 and the whole name is replaced. The parser
    // builds its key in the same way when it looks up a flag.
    const size_t nameBegins = flag.name.find(':') + 1;
    const std::string actualName =
        flag.name.substr(0, nameBegins).append(context.ids.ReplaceFlag(flag.name.substr(nameBegins)));
    if (!cells.AddFlag(actualName, flag.Id.order)) row.Report("Id", "is there twice");
  });
  auto flag = data.flags.begin();
  ForEachRow([&](RowReader& row) {
    const std::string_view direct = Split(row.Text("DirectCondition"), "\n")[0];
    row.Try("DirectCondition", direct, [&] { flag->DirectCondition = row.Cells().Flag(direct); });
    row.ForEachLine("NecessaryActions",
                    [&](std::string_view line) { flag->NecessaryActions.push_back(row.Cells().Flag(line)); });
    const std::string& action = row.Text("FlagAction");
    row.Try("FlagAction", action, [&] { flag->FlagAction = row.Cells().FlagAction(action); });
    // A return before this line would leave the iterator behind, and each later row would be
    // written to the entry of the row before it.
    ++flag;
  });
  // This comes last, when each FlagAction has been read. The parser works with a pointer, so
  // data.flags must stay in place while conditions are parsed.
  cells.SetFlags(&data.flags);
}

void TableReader::ReadAreas() {
  ForEachRow([&](RowReader& row) {
    const AreaId area = row.RequiredId<AreaKind>("Id");
    if (!row.IsGood()) return;
    // Of two equal areas the first keeps its place, and the second is reported but not added.
    if (std::ranges::find(data.areas, area) == data.areas.end()) {
      data.areas.push_back(area);
    } else {
      row.Report("Id", "is there twice");
    }
  });
}

void TableReader::ReadResources() {
  ForEachRow([&](RowReader& row) {
    ResourceMasterData* const resource = Add(row, data.resources);
    if (!resource) return;
    resource->ResourceId = row.RequiredId<ResourceKind>("Id");
    // This relies on Add having just put the entry at the end of the list, so that the last
    // position is its own.
    resource->Index = static_cast<int>(data.resources.size()) - 1;
    row.NameAndDescription(resource->ResourceId);
    resource->ToShow = row.Flag("ToShow");
    resource->IsEnergy = row.Flag("IsEnergy");
    resource->HaveSlider = row.Flag("HaveSlider");
    resource->ToCarryOver = row.Flag("ShouldCarryOver");
    // Without a number above 0 the entry keeps the font size that it has.
    if (const auto size = row.OptionalReal("FontSize"); size && *size > 0) {
      resource->FontSize = static_cast<float>(*size);
    }
    resource->InitialMax = row.Real("InitialMax");
    resource->DecimalPoint.Current = row.Whole("CurrentDecimalPoint");
    resource->DecimalPoint.Max = row.Whole("MaxDecimalPoint");
    resource->DecimalPoint.Regen = row.Whole("RegenDecimalPoint");
    resource->DecimalPoint.Current_deal = row.Whole("CurrentDealingDecimalPoint");
    resource->DecimalPoint.Max_deal = row.Whole("MaxDealingDecimalPoint");
    resource->DecimalPoint.Regen_deal = row.Whole("RegenDealingDecimalPoint");
    resource->Folder = row.RequiredId<FolderResourceKind>("FolderId");
    row.ForEachLine("Effect", [&](std::string_view line) {
      // The effect is cut off first, and what is left is the number: "5%" becomes 0.05 and
      // multiplicative, "5" stays 5 and additive. It is the third parameter of the linear curve,
      // and the other two are 0.
      const CellParser::Effect effect = row.Cells().ParseEffect(line);
      const CellParser::Number number = CellParser::ParseNumber(effect.Rest);
      resource->effects.push_back(
          {{effect.Kind, number.Stats}, std::make_shared<LinearMethod>(0, 0, number.Value)});
    });
    resource->AlchemyWeight = row.OptionalReal("AlchemyWeight").value_or(0);
  });
}

void TableReader::ReadInstants() {
  ForEachRow([&](RowReader& row) {
    InstantActionMasterData* const instant = Add(row, data.instants, Repeated::Replaces);
    if (!instant) return;
    instant->kind = row.RequiredId<InstantKind>("Id");
    row.NameAndDescription(instant->kind);
    instant->cost = row.Dealings("Cost");
    // An empty cell counts as yes, which row.Flag alone wouldn't express. The result is passed on
    // for the effect but not for the cost.
    const bool multiplierWorks = row.Text("MultiplierWorks").empty() || row.Flag("MultiplierWorks");
    instant->effect = row.Dealings("Effect", multiplierWorks);
    instant->Areas = row.Areas();
    instant->ToShowClearedNum = row.Flag("ToShowClearNum");
    instant->folderId = row.RequiredId<FolderInstantKind>("FolderId");
    instant->shouldUseCommonFolder = row.Flag("CommonFolder");
    instant->canWorkInOffline = row.Flag("CanWorkOffline");
    instant->requireConditions = row.Conditions("Requires");
    instant->restrictions = row.Conditions("Restriction");
    // An empty cell keeps the destination that the instant already has.
    if (!row.Text("Amplifier").empty()) {
      instant->Destination = row.OptionalId<EffectDealingSummaryKind>("Amplifier");
    }
  });
}

void TableReader::ReadLoops() {
  ForEachRow([&](RowReader& row) {
    LoopActionMasterData* const loop = Add(row, data.loops, Repeated::Replaces);
    if (!loop) return;
    loop->kind = row.RequiredId<LoopKind>("Id");
    row.NameAndDescription(loop->kind);
    loop->maxValue = row.Real("Duration");
    // An empty cell or any text other than exactly "FALSE", even "false", leaves the multiplier
    // on. It is passed on for the two effects but not for the two costs.
    const bool multiplierWorks = row.Text("MultiplierWorks") != "FALSE";  // in this table, only so
    loop->initCost = row.Dealings("InitCost");
    loop->completeEffect = row.Dealings("CompleteEffect", multiplierWorks);
    loop->progressCost = row.Dealings("ProgressCost");
    loop->progressEffect = row.Dealings("ProgressEffect", multiplierWorks);
    loop->requireConditions = row.Conditions("Requires");
    loop->completeConditions = row.Conditions("CompleteCondition");
    loop->restrictions = row.Conditions("Restriction");
    loop->Areas = row.Areas();
    loop->folderId = row.RequiredId<FolderLoopKind>("FolderId");
    loop->shouldUseCommonFolder = row.Flag("CommonFolder");
    loop->enableSloth = row.Flag("EnableSloth");
    loop->enableIntervalFactor = row.Flag("EnableIntervalFactor");
    loop->Event.EventsToLock = row.Events("EventsToLock");
    loop->Event.EventsLockThis = row.Events("EventsLockThis");
  });
}

namespace {

// The columns that count only in the first row of an upgrade.
void ReadWholeUpgrade(RowReader& row, int rowCount, UpgradeActionMasterData& upgrade) {
  // Without a number there is one clear for each row of the upgrade, so three rows give 3.
  upgrade.MaxClearNum = row.OptionalWhole("MaxClearNum").value_or(rowCount);
  upgrade.Areas = row.Areas();
  upgrade.folderId = row.RequiredId<FolderUpgradeKind>("FolderId");
  upgrade.nextResearvedIdOnSloth = row.OptionalId<UpgradeKind>("NextId");
  upgrade.historyKind = row.OptionalId<HistoryKind>("HistoryId");
  // Further curves in the cell are ignored, and an empty cell keeps the present costMethod.
  if (const auto curves = row.Curves("CostMethod"); !curves.empty()) upgrade.costMethod = curves[0];
  upgrade.isOnNext = row.Flag("IsOnNext");
  upgrade.ToInheritPreviousLoop = row.Flag("ToInheritPreviousLoop");
  upgrade.HasConfirmationWindow = row.Flag("HasConfirmationWindow");
  upgrade.ToSubmit = row.Flag("ToSubmit");
  upgrade.isBacker = row.Flag("IsBacker");
  upgrade.requireCondition = row.Conditions("Requires");
  upgrade.completeConditions = row.Conditions("CompleteCondition");
  upgrade.Event.EventsToLock = row.Events("EventsToLock");
  upgrade.Event.EventsLockThis = row.Events("EventsLockThis");
  if (!row.Text("Amplifier").empty()) {
    upgrade.effectDestination = row.OptionalId<EffectDealingSummaryKind>("Amplifier");
  }
}

}  // namespace

void TableReader::ReadUpgrades() {
  // The rows of an upgrade may be in different places and files.
  std::unordered_map<std::string_view, int> rowCounts;
  // The first row of an upgrade already needs the number of all its rows, so they are counted
  // beforehand. The keys are views, not copies, so the cell texts must outlive both passes.
  ForEachRow([&](RowReader& row) { ++rowCounts[row.Text("Id")]; });
  std::vector<int> rowsRead(UpgradeId::Length);

  ForEachRow([&](RowReader& row) {
    const UpgradeId id = row.RequiredId<UpgradeKind>("Id");
    // This check must come before rowsRead, where the Order of the id is used as an index.
    if (!row.IsGood()) return;
    const int index = rowsRead[id.Order]++;
    // This runs for each row of an upgrade, and the later rows add to what the first one has set.
    UpgradeActionMasterData& upgrade = data.upgrades.Add(id);
    if (index == 0) {
      upgrade.kind = id;
      ReadWholeUpgrade(row, rowCounts[row.Text("Id")], upgrade);
    }
    row.NameAndDescription(id, index);
    // Each row decides this for itself. Without MaxClearNum its values belong to a single clear,
    // counted from 1: the third row has index 2 and sets clear 3. With it they join the general
    // lists of the upgrade.
    const bool isForOneClear = row.Text("MaxClearNum").empty();
    const DealingList cost = row.Dealings("Cost"), effect = row.Dealings("Effect");
    const ConditionList restriction = row.Conditions("Restriction");
    if (isForOneClear) {
      upgrade.OverrideCost(index + 1, cost);
      upgrade.OverrideEffect(index + 1, effect);
      upgrade.OverrideRestriction(index + 1, restriction);
    } else {
      for (const DealingPtr& dealing : cost.GetContents()) upgrade.initCost.Add(dealing);
      for (const DealingPtr& dealing : effect.GetContents()) upgrade.completeEffect.Add(dealing);
      upgrade.restrictions.AddRange(restriction);
    }
  });
}
