/*
 * Fills the records for scenarios, hardmodes, eat routines and achievements from table rows. Each
 * reader walks the rows with ForEachRow, gets a blank record from Add and fills it column by
 * column through the RowReader. A bad cell is reported and reading goes on, so a record can stay
 * in its table with default values while the report names the problem. The greed and gluttony
 * tables share one reader, which also checks that they have no identifier in common.
 */
#include "game/content/Tables.h"
#include "game/numbers/CalculateMethod.h"

void TableReader::ReadVarnels() {
  ForEachRow([&](RowReader& row) {
    // Null means that Add has already reported the Id. The return leaves the lambda, not the loop,
    // so just this row is skipped.
    VarnelInfo* const varnel = Add(row, data.varnels);
    if (!varnel) return;
    varnel->VarnelId = row.RequiredId<VarnelKind>("Id");
    row.NameAndDescription(varnel->VarnelId);
    varnel->FirstClearBonus = row.Dealings("FirstClearBonus");
    varnel->EachClearBonus = row.Dealings("EachClearBonus");
    varnel->CompleteClearBonus = row.Dealings("CompleteClearBonus");
    varnel->MaxClearNum = row.Whole("MaxClearNum");
    varnel->Restrictions = row.Conditions("Restriction");
    varnel->ConditionToShowName = row.Conditions("ConditionToShowName");
    varnel->UpgradeIdToClear = row.RequiredId<UpgradeKind>("UpgradeIdToClear");
    // This is the cell parser's Flag, which turns a line into a flag identifier, and not
    // RowReader::Flag, which reads TRUE or FALSE.
    row.ForEachLine("RequiredFlags",
                    [&](std::string_view line) { varnel->RequiredFlags.push_back(row.Cells().Flag(line)); });
    varnel->ResourcePassiveSkill = row.ResourceEffects();
  });
}

void TableReader::ReadHardmodes() {
  ForEachRow([&](RowReader& row) {
    HardmodeMasterData* const mode = Add(row, data.hardmodes);
    if (!mode) return;
    mode->kind = row.RequiredId<HardmodeKind>("Id");
    row.NameAndDescription(mode->kind);
    mode->varnelKind = row.RequiredId<VarnelKind>("VarnelId");
    mode->label = row.RequiredId<HardmodeLabelKind>("LabelId");
    mode->maxClearNum = row.Whole("MaxClearNum");
    // Conditions returns an empty list for an empty cell without complaint, so that case is
    // reported here. Reading goes on, so that errors in later columns are listed too.
    if (row.Text("ToBeActive").empty())
      row.Report("ToBeActive", "is empty and should be a condition, like \"true\"");
    // All lines are parsed, but only the first valid condition is kept. Without one, toBeActive
    // keeps its default.
    if (const ConditionList active = row.Conditions("ToBeActive"); active.Count() > 0) {
      mode->toBeActive = active.GetContents()[0];
    }
    mode->restriction = row.Ids<HardmodeRestrictionKind>("RestrictionId");
    mode->initial_level = row.Whole("InitialPrideLevel");
    mode->increase_level_per_clear = row.Whole("AddPrideLevel");
    mode->rewards = row.Dealings("EachReward");
    const std::vector<int> clearNumbers = row.Numbers("SpecificRewardNum", ParseInt);
    std::vector<DealingPtr> rewards;
    row.ForEachLine("SpecificReward",
                    [&](std::string_view line) { rewards.push_back(row.Cells().Dealing(line)); });
    // Line i of SpecificRewardNum belongs to line i of SpecificReward, so 3 numbers with 2 rewards
    // can't be paired. An invalid line is left out of its list and makes the counts differ too,
    // but it has been reported already; IsGood prevents a second, misleading message. The record
    // stays in the table without specific rewards.
    if (clearNumbers.size() != rewards.size()) {
      if (row.IsGood()) row.Report("SpecificRewardNum", "should have as many lines as SpecificReward");
      return;
    }
    for (size_t i = 0; i < rewards.size(); ++i) {
      mode->specificRewards.push_back({clearNumbers[i], rewards[i]});
    }
  });
}

void TableReader::ReadEatRoutines(MasterDataTable<RoutineKind, EatRoutineMasterData>& table,
                                  double experience, bool isGluttony) {
  // One method object is shared by all routines of the table, so a change to it would reach every
  // one of them.
  const auto needExpMethod = std::make_shared<LinearMethod>(0, 0, experience);
  ForEachRow([&](RowReader& row) {
    EatRoutineMasterData* const routine = Add(row, table);
    if (!routine) return;
    routine->kind = row.RequiredId<RoutineKind>("Id");
    // Add has just put this record into its own table, so both lookups succeed only if the other
    // table has the same identifier. The check therefore works whichever table is read first. The
    // built-in test is optional and is called only if it has been set.
    if ((data.greed[routine->kind] && data.gluttony[routine->kind]) ||
        (words.isBuiltInRoutine && words.isBuiltInRoutine(routine->kind))) {
      row.Report("Id", "is taken by another routine");
    }
    row.NameAndDescription(routine->kind);
    routine->requireConditions = row.Conditions("Requires");
    routine->costs = row.BulkDealings("Cost");
    routine->plusWholePower = row.Real("PlusWholeValue");
    routine->newLevelEffects = row.Effects("EffectKind", "EffectMethod");
    routine->needExpMethod = needExpMethod;
    // Greed rows end here, so their files need no columns for the action and its label.
    if (!isGluttony) return;
    // A routine gets at most one shortcut: a filled InstantActionId wins, and LoopActionId is then
    // not even read.
    if (!row.Text("InstantActionId").empty()) {
      routine->instantShortcut = row.OptionalId<InstantKind>("InstantActionId");
    } else if (!row.Text("LoopActionId").empty()) {
      routine->loopShortcut = row.OptionalId<LoopKind>("LoopActionId");
    }
    routine->shortcutName = row.Text("CookLabel");
  });
}

void TableReader::ReadAchievements() {
  ForEachRow([&](RowReader& row) {
    // A later row with the same Id replaces the earlier one with just a remark. Add resets the
    // record first, so nothing of the earlier row remains.
    AchievementMasterData* const achievement = Add(row, data.achievements, Repeated::Replaces);
    if (!achievement) return;
    achievement->AchievementId = row.RequiredId<AchievementKind>("Id");
    achievement->PreviousAchievementId = row.OptionalId<AchievementKind>("PreviousId");
    using Type = AchievementType;
    // The empty optional means that there is no default, so an empty cell is an error like an
    // unknown word. In both cases Choice returns the enum's zero value, Nothing. A new achievement
    // type needs its word in this list before a table can use it.
    achievement->AchievementType = row.Choice("Type", std::optional<AchievementType>(),
                                              {{"MaxRank", Type::MaxRank},
                                               {"RankUpNumber", Type::RankUpNumber},
                                               {"DarkRitualNumber", Type::DarkRitualNumber},
                                               {"BronzeChestNumber", Type::BronzeChestNumber},
                                               {"SilverChestNumber", Type::SilverChestNumber},
                                               {"GoldChestNumber", Type::GoldChestNumber},
                                               {"LuckMaxNumber", Type::LuckMaxNumber},
                                               {"ReincarnationNumber", Type::ReincarnationNumber},
                                               {"HabitPower", Type::HabitPower},
                                               {"Talent", Type::Talent},
                                               {"Gluttony", Type::Gluttony},
                                               {"Greed", Type::Greed},
                                               {"QuestClearNumber", Type::QuestClearNumber},
                                               {"QuestRefreshNumber", Type::QuestRefreshNumber},
                                               {"OrbTransmutationNumber", Type::OrbTransmutationNumber}});
    achievement->Number = row.Real("Number");
    achievement->Rewards = row.Dealings("Reward");
    achievement->Condition = row.Conditions("Condition");
  });
}
