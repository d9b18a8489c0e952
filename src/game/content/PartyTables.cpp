/*
 * Reads the tables of allies, titles, skills, equipment and unique equipment into the rows of
 * `data`. Each reader goes through its table with ForEachRow, adds a row for the identifier and
 * fills its fields in place, while the row object turns cells into values and takes the
 * complaints. The passive skills of allies and the effects of titles share one parser, which gives
 * an effect and how it grows. Columns that depend on each other are checked here, such as a growth
 * that needs a MaxLevel.
 */
#include <algorithm>

#include "engine/Text.h"
#include "game/content/Tables.h"
#include "game/numbers/CalculateMethod.h"
#include "game/numbers/GameFormulas.h"

namespace {

// "1=>21" grows evenly from 1 to 21 at the highest level; "7" is constant.
EffectGrowth ReadPassiveSkill(const CellParser& cells, std::string_view line,
                              std::optional<int64_t> maxLevel) {
  // The start of the line names the effect, and Rest holds what follows: one number, or two with
  // an arrow between them.
  const CellParser::Effect effect = cells.ParseEffect(line);
  const size_t arrow = effect.Rest.find("=>");
  const CellParser::Number from = CellParser::ParseNumber(effect.Rest.substr(0, arrow));
  const EffectId id{effect.Kind, from.Stats};
  if (arrow == effect.Rest.npos) return {id, std::make_shared<LinearMethod>(from.Value, from.Value, 0)};

  const CellParser::Number to = CellParser::ParseNumber(effect.Rest.substr(arrow + 2));
  // The effect has a single kind of number for its whole growth, taken from the left side, so
  // "1=>21%" is refused.
  if (to.Stats != from.Stats) throw CellError("should have a % on both sides of the arrow or on neither");
  // Zero and negative levels are refused as well; with 0 the division below would give no usable
  // step.
  if (maxLevel.value_or(0) <= 0) throw CellError("grows up to the MaxLevel, which is empty");
  // With a MaxLevel of 10, "1=>21" gives (21 - 1) / 10, a step of 2 for each level.
  const double step = (to.Value - from.Value) / static_cast<double>(*maxLevel);
  return {id, std::make_shared<LinearMethod>(from.Value, from.Value, step)};
}

}  // namespace

// MaxLevel is read before LevelFactor and PassiveSkill, as both use it to work out how they grow.
void TableReader::ReadAllies() {
  ForEachRow([&](RowReader& row) {
    AllyMasterData* const ally = Add(row, data.allies);
    if (!ally) return;
    ally->kind = row.RequiredId<AllyKind>("Id");
    row.NameAndDescription(ally->kind);
    ally->EnemyId = row.OptionalId<EnemyKind>("EnemyId");
    // The enemy to summon is EnemyId unless EnemyIdToSummon names another. Without an EnemyId that
    // column isn't looked at.
    if (ally->EnemyId.Order != 0) {
      ally->ToSummonEnemyKind =
          row.Text("EnemyIdToSummon").empty() ? ally->EnemyId : row.OptionalId<EnemyKind>("EnemyIdToSummon");
    }
    ally->InitLevel = row.Whole64("InitLevel");
    ally->MaxLevel = row.OptionalWhole64("MaxLevel");
    ally->MaxLuckLevel = row.Whole64("MaxLuckLevel");

    // Upper and lower case don't matter. An empty cell means no and is no mistake; any other word
    // is reported.
    const auto isNormal = [&](const char* column) {
      const std::string& text = row.Text(column);
      const bool is = EqualsIgnoringCase(text, "normal");
      if (!is && !text.empty()) row.Report(column, text, "should be \"normal\" or empty");
      return is;
    };
    if (isNormal("LevelFactor")) {
      if (ally->MaxLevel.value_or(0) <= 0) row.Report("LevelFactor", "needs a MaxLevel to grow up to");
      ally->levelFactor = GetDefaultAllyLevelFactor(static_cast<double>(ally->MaxLevel.value_or(1)));
    }
    if (isNormal("LuckMethod")) ally->luckMethod = std::make_shared<LinearMethod>(0, 0, 1);

    const std::optional<double> stats[] = {row.OptionalReal("MaxHp"), row.OptionalReal("Attack"),
                                           row.OptionalReal("Defense"), row.OptionalReal("MagicalAttack"),
                                           row.OptionalReal("MagicalDefense")};
    // The five stats count only as a set: with all of them the ally has its own, otherwise an
    // EnemyId is needed. If the row already has a fault, that may be why a number is absent, so
    // nothing more is reported.
    if (std::ranges::all_of(stats, [](const auto& value) { return value.has_value(); })) {
      ally->magStats = MagStatsData{*stats[0], *stats[1], *stats[2], *stats[3], *stats[4]};
    } else if (ally->EnemyId.Order == 0 && row.IsGood()) {
      row.Report(
          "MaxHp",
          "and the four columns after it should be numbers, for there is no EnemyId to take them from");
    }
    ally->attributes = row.Ids<AttributeKind>("Attribute");
    ally->rank = row.OptionalWhole("Rank").value_or(0);
    ally->PassiveSkillPercentage_UnlessJoining = static_cast<float>(row.Real("PassiveSkillPercentage"));
    ally->summonCost = row.BulkDealings("SummonCost");
    ally->physicalLvCost = row.BulkDealings("PhysicalCost");
    ally->magicalLvCost = row.BulkDealings("MagicalCost");
    ally->specialLvCost = row.BulkDealings("SpecialCost");
    row.ForEachLine("PassiveSkill", [&](std::string_view line) {
      ally->passiveSkill.push_back(ReadPassiveSkill(row.Cells(), line, ally->MaxLevel));
    });
    ally->resourcePassiveSkill = row.ResourceEffects();
    ally->defaultSkill = row.Skill("DefaultSkill");
    ally->candidatePresenterKind =
        row.Choice("CandidatePresenterKind", std::optional(CandidatePresenterKind::normal),
                   {{"none", CandidatePresenterKind::none}, {"normal", CandidatePresenterKind::normal}});
    ally->levelUpPresenterKind =
        row.Choice("LevelUpPresenterKind", std::optional(LevelUpPresenterKind::normal),
                   {{"none", LevelUpPresenterKind::none},
                    {"normal", LevelUpPresenterKind::normal},
                    {"infinity", LevelUpPresenterKind::infinity}});
    ally->ShouldHaveBonusToDropChance = row.Flag("ShouldHaveBonusToDropChance");
    ally->ShouldUseAverageStats = row.Flag("ShouldUseAverageStats");
    // This field and the next are named differently from their columns.
    ally->ToAddAverageStates = row.Flag("ShouldAddAverageStats");
    ally->ToAddLuckBonus = row.Flag("ShouldAddLuckBonus");
    ally->CanRemove = row.Flag("CanRemove");
    ally->CanEquipAllSkill = row.Flag("CanEquipAllSkill");
    ally->IsNpc = row.Flag("IsNpc");
    ally->CanJoinQuest = row.Flag("CanJoinQuest");
  });
}

void TableReader::ReadTitles() {
  ForEachRow([&](RowReader& row) {
    TitleMasterData* const title = Add(row, data.titles);
    if (!title) return;
    title->kind = row.RequiredId<TitleKind>("Id");
    row.NameAndDescription(title->kind);
    title->Rank = row.Whole("Rank");
    row.ForEachLine("Effect", [&](std::string_view line) {
      // Checked first, because ReadPassiveSkill would blame an empty MaxLevel, which means nothing
      // for titles.
      if (line.find("=>") != line.npos) throw CellError("should be one number: a title has no levels");
      title->effects.push_back(ReadPassiveSkill(row.Cells(), line, {}));
    });
  });
}

void TableReader::ReadSkills() {
  ForEachRow([&](RowReader& row) {
    SkillMasterData* const skill = Add(row, data.skills);
    if (!skill) return;
    skill->kind = row.RequiredId<SkillKind>("Id");
    row.NameAndDescription(skill->kind);
    skill->Rank = row.Whole("Rank");
    skill->cost = row.Dealings("Cost");
    skill->additionalEffects = row.Ids<AdditionalEffectKind>("AdditionalEffect");
    skill->requireConditions = row.Conditions("Requires");
    const std::string &kind = row.Text("SkillKind"), &interval = row.Text("SkillInterval"),
                      &value = row.Text("SkillValue"), &attribute = row.Text("SkillAttribute");
    // The skill is built from all four cells and the Id in one call, so they have to fit together.
    // The attempt runs under the name of SkillKind.
    row.Try("SkillKind", kind,
            [&] { skill->skill = row.Cells().Skill(kind, row.Text("Id"), interval, value, attribute); });
  });
}

// Bonuses that depend on the level are spread over two columns, one with levels and one with
// values, which are joined line by line.
void TableReader::ReadEquipments() {
  ForEachRow([&](RowReader& row) {
    EquipmentMasterData* const equipment = Add(row, data.equipments);
    if (!equipment) return;
    equipment->kind = row.RequiredId<EquipmentKind>("Id");
    row.NameAndDescription(equipment->kind);
    // "wood:50"
    const auto readCosts = [&]<class Id, class Cost>(const char* column, std::vector<Cost>& costs, Id) {
      // The unnamed last parameter only tells the compiler the type of the identifier: ResourceId
      // for one column, AllyId for the other.
      row.ForEachLine(column, [&](std::string_view line) {
        CellItem fields(line, context.ids, false);
        if (fields.FieldCount() != 2) throw CellError("should be a name and an amount, like \"wood:50\"");
        // Read takes the fields one after the other, so the name has to be read before the amount.
        const Id id = fields.Read<Id>();
        costs.push_back({id, fields.Read<double>()});
      });
    };
    readCosts("InitResourceCost", equipment->initResourceCost, ResourceId());
    readCosts("InitResearchCost", equipment->initResearchCost, AllyId());
    equipment->requireConditions = row.Conditions("Requires");
    equipment->completeConditions = row.Conditions("CompleteCondition");

    // Line i of a level column is the bonus level from which line i of the other column counts.
    const auto pair = [&]<class T>(const char* column, const auto& values,
                                   std::vector<FromBonusLevel<T>>& list) {
      const std::vector<int64_t> levels = row.Numbers(column, ParseInt64);
      if (levels.size() != values.size()) {
        // A faulty line can make the lists differ in length, so the mismatch is only reported if
        // the row has no fault yet.
        if (row.IsGood()) row.Report(column, "should have as many lines as the column after it");
        return;
      }
      // Levels 0 and 20 with the values 1.5 and 2 become {0, 1.5} and {20, 2}.
      for (size_t i = 0; i < levels.size(); ++i) list.push_back({levels[i], static_cast<T>(values[i])});
    };
    // The values are arguments and so are read before the levels, which `pair` reads itself. By
    // the time of the comparison the row knows the faults of both columns.
    pair("PassiveSkillLevel", row.Effects("PassiveSkillKind", "PassiveSkillMethod"), equipment->passiveSkill);
    pair("AdditionalEffectLevel", row.Ids<AdditionalEffectKind>("AdditionalEffect"),
         equipment->additionalEffects);
    // These levels have no column of values beside them, so they are kept as plain numbers.
    equipment->randomAdditionalEffects = row.Numbers("RandomAdditionalEffectLevel", ParseInt64);
    pair("PassiveSkillMultiplierLevel", row.Numbers("PassiveSkillMultiplier", ParseDouble),
         equipment->passiveSkillMultiplier);
    equipment->AdditionalEffectCandidates = row.Ids<AdditionalEffectKind>("AdditionalEffectCandidates");
    equipment->additionalLevel_costs = row.BulkDealings("AdditionalLevelCost");
    equipment->bonusAdditionalLevel_costs = row.BulkDealings("AdditionalLevelCost2");
    equipment->ReLotteryCost = row.Dealings("ReLotteryCost");
  });
}

void TableReader::ReadUniqueEquipments() {
  ForEachRow([&](RowReader& row) {
    CustomUniqueEquipmentMasterData* const equipment = Add(row, data.uniqueEquipments);
    if (!equipment) return;
    equipment->Id = row.RequiredId<UniqueEquipmentNameKind>("Id");
    equipment->AdditionalEffectIds = row.Ids<AdditionalEffectKind>("AdditionalEffect");
    row.ForEachLine("Effect", [&](std::string_view line) {
      const CellParser::Effect effect = row.Cells().ParseEffect(line);
      const CellParser::Number number = CellParser::ParseNumber(effect.Rest);
      // The check is optional: if isUniqueEquipmentEffect isn't set, no effect is refused here.
      if (words.isUniqueEquipmentEffect && !words.isUniqueEquipmentEffect(effect.Kind))
        throw CellError("is no effect that unique equipment can have");
      equipment->Effects.push_back({{effect.Kind, number.Stats}, static_cast<float>(number.Value)});
    });
    // Both columns are required, so a row with only one of them filled gets a report for the
    // other.
    for (const char* column : {"AdditionalEffect", "Effect"}) {
      if (row.Text(column).empty()) row.Report(column, "is empty and should have at least one line");
    }
  });
}
