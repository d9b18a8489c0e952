/*
 * Fills the dungeons, enemies and bestiary pages of the master data from the rows of their tables.
 * Each method hands ForEachRow a function that takes one row, reads its columns by name and stores
 * the result in data. Cells with a simple form go through the row's own readers. Those with
 * several lines or fields are split here and read with CellItem or the CellParser, and a text of
 * the wrong form throws CellError or is reported with its column. The bestiary is put in order
 * once all its rows are there.
 */
#include <algorithm>
#include <unordered_set>

#include "engine/Text.h"
#include "game/content/Tables.h"

namespace {

// "Custom:slime,slime,bird" or "Random:6:2:1:slime,bird".
FloorData ReadFloor(std::string_view line, const NewIdReplacer& ids) {
  // The fields are views into this copy, so it has to live until the last one is read. Erasing the
  // spaces allows "Custom: slime, bird".
  std::string item(line);
  std::erase(item, ' ');
  CellItem fields(item, ids);
  FloorData floor;
  floor.isRandom = fields.Word() == "Random";
  // "Random:6:2:1:slime,bird" has four fields after the word and "Custom:slime,bird" has one, as
  // the commas don't separate fields.
  if (floor.isRandom ? fields.FieldCount() != 4 : fields.Word() != "Custom" || fields.FieldCount() != 1) {
    throw CellError("should be like \"Custom:slime,bird\" or \"Random:sum:average:sigma:slime,bird\"");
  }
  if (floor.isRandom) {
    // Each Read moves on to the next field, so these three lines must stay in the order of the
    // text: for "Random:6:2:1:slime" the sum is 6, the average 2 and the sigma 1.
    floor.sumWeight = fields.Read<int>();
    floor.averageWeight = fields.Read<int>();
    floor.sigmaWeight = fields.Read<int>();
  }
  // "Custom:" is a floor without enemies, and its empty field must not be looked up as a name. An
  // enemy that is named twice is in the list twice.
  if (floor.isRandom || !item.ends_with(':')) floor.enemies = fields.Read<std::vector<EnemyId>>();
  // Only fixed floors have this limit; the list of a random floor may be longer.
  if (!floor.isRandom && floor.enemies.size() > 5) throw CellError("has more than five enemies");
  return floor;
}

}  // namespace

void TableReader::ReadDungeons() {
  ForEachRow([&](RowReader& row) {
    DungeonMasterData* const dungeon = Add(row, data.dungeons);
    // Without an entry to fill, the rest of the row is skipped.
    if (!dungeon) return;
    dungeon->kind = row.RequiredId<DungeonKind>("Id");
    row.NameAndDescription(dungeon->kind);
    dungeon->reward = row.Dealings("Reward");
    dungeon->firstReward = row.Dealings("FirstReward");
    dungeon->requireConditions = row.Conditions("Require");
    dungeon->completeConditions = row.Conditions("CompleteCondition");
    dungeon->restrictions = row.Conditions("Restriction");
    dungeon->setActives = row.Conditions("SetActive");
    dungeon->Event.EventsToLock = row.Events("EventToLock");
    dungeon->Event.EventsLockThis = row.Events("EventLockThis");
    row.ForEachLine(
        "Enemy", [&](std::string_view line) { dungeon->enemyList.push_back(ReadFloor(line, context.ids)); });
    // A cell without lines would otherwise pass unnoticed and leave a dungeon without floors.
    if (row.Text("Enemy").empty()) row.Report("Enemy", "is empty and should have a line for each floor");
    dungeon->main_enemies = row.Ids<EnemyKind>("MainEnemy");
    row.ForEachLine("RareEnemy", [&](std::string_view line) {
      // These lines have no word, hence the false: "red_slime:5" then counts two fields. With a
      // word it would count one, and reading would begin at the 5.
      CellItem fields(line, context.ids, false);
      if (fields.FieldCount() != 2) throw CellError("should be like \"red_slime:5\"");
      const auto enemy = fields.Read<EnemyId>();
      dungeon->rare_enemies.push_back({enemy, static_cast<float>(fields.Read<double>())});
    });
    dungeon->Areas = row.Areas();
    dungeon->IsOnlyForYou = row.Flag("IsOnlyForYou");
    dungeon->EnableMimic = row.Flag("EnableMimic");
    dungeon->WorkInOffline = row.Flag("WorkInOffline");
    dungeon->ToResetAfterReincarnation = row.Flag("ShouldResetAfterReincarnation");
    dungeon->ToResetFirstClearBonus = row.Flag("ShouldResetFirstClearBonus");
    dungeon->CanLoop = row.Flag("CanLoop");
    dungeon->IsSlothable = row.Flag("IsSlothable");
    // The other unlock columns are looked at only if UnlockId is filled in.
    if (!row.Text("UnlockId").empty()) {
      DungeonUnlockInfo unlock;
      unlock.UnlockKind = row.OptionalId<DungeonUnlockKind>("UnlockId");
      unlock.UnlockedAnnounce = row.OptionalId<DungeonSentenceKind>("UnlockSentenceId");
      unlock.cost = row.Dealings("UnlockCost");
      unlock.restrictions = row.Conditions("UnlockRestriction");
      dungeon->unlockInfoList.Add(std::move(unlock), std::make_shared<TrueCondition>());
    }
    dungeon->FolderId = row.RequiredId<FolderDungeonKind>("FolderId");
    // Filled by position, so the order of the columns here matters.
    dungeon->DungeonParameter = {row.Real("MaxHp"), row.Real("Attack"), row.Real("Defense"),
                                 row.Real("MagicalAttack"), row.Real("MagicalDefense")};
  });
}

void TableReader::ReadEnemies() {
  ForEachRow([&](RowReader& row) {
    EnemyMasterData* const enemy = Add(row, data.enemies, Repeated::Replaces);
    if (!enemy) return;
    enemy->kind = row.RequiredId<EnemyKind>("Id");
    row.NameAndDescription(enemy->kind);
    row.ForEachLine("Drop",
                    [&](std::string_view line) { enemy->DropList.push_back(row.Cells().Drop(line)); });
    EnemyParameter& parameter = enemy->EnemyParameter;
    parameter.Exp = row.Real("Exp");
    parameter.Pms_num = row.Real("SeedsAmount");
    parameter.Pms_probability = static_cast<float>(row.Real("SeedsChance"));
    parameter.maxHp = row.Real("MaxHp");
    parameter.attack = row.Real("Attack");
    parameter.defense = row.Real("Defense");
    parameter.mentalAttack = row.Real("MagicalAttack");
    parameter.mentalDefense = row.Real("MagicalDefense");
    parameter.Rank = row.Whole("Rank");
    parameter.level = row.Real("Level");
    parameter.Weight = row.Whole("Weight");
    parameter.Attributes = row.Ids<AttributeKind>("Attribute");
    enemy->mana = static_cast<float>(row.Real("MaxMana"));
    enemy->mana_regen = static_cast<float>(row.Real("ManaRegen"));
    // Without a number in the cell, mana_init keeps the value it has in a new entry, which may
    // differ from 0.
    if (const auto mana = row.OptionalReal("InitMana")) enemy->mana_init = static_cast<float>(*mana);
    enemy->defaultSkill = row.Skill("DefaultSkill");

    // Line i of each column describes the i-th skill.
    const auto lines = [&](const char* column) { return Split(row.Text(column), "\n"); };
    const auto kinds = lines("ManaSkill"), names = lines("ManaSkillName"),
               intervals = lines("ManaSkillInterval"), values = lines("ManaSkillValue"),
               attributes = lines("ManaSkillAttribute"), costs = lines("ManaSkillCost");
    // Relies on Split giving at least one piece, even for an empty cell. If the first line is
    // empty, the enemy gets no mana skills.
    if (!kinds[0].empty()) {
      for (const auto* column : {&names, &intervals, &values, &attributes, &costs}) {
        // Index i is used for all six lists below, so none may be shorter than kinds. Only the
        // costs may be longer: with two skills and three costs, the third cost is ignored, while
        // three names are reported.
        if (column->size() == kinds.size() || (column == &costs && costs.size() > kinds.size())) continue;
        row.Report("ManaSkill", "should have as many lines as the five columns after it");
        // Ends this row only; the table goes on with the next enemy.
        return;
      }
      for (size_t i = 0; i < kinds.size(); ++i) {
        // Added before the texts are read, so that each line keeps its place. An empty line
        // between two skills gives an entry without a skill but with its own cost.
        EnemyMasterData::ManaSkill& skill = enemy->manaSkills.emplace_back();
        row.Try("ManaSkill", kinds[i], [&] {
          skill.skill = row.Cells().Skill(kinds[i], names[i], intervals[i], values[i], attributes[i]);
        });
        const std::optional<double> cost = ParseDouble(costs[i]);
        // An empty line means a cost of 0; other text that isn't a number is reported and then
        // counts as 0 too.
        if (!cost && !costs[i].empty()) row.Report("ManaSkillCost", costs[i], "should be a number");
        skill.cost = static_cast<float>(cost.value_or(0));
      }
      enemy->skillCost = enemy->manaSkills[0].cost;
    }
    enemy->KillAllAllyWhenKilled = row.Flag("KillAllAlliesWhenKilled");
  });
}

void TableReader::ReadBestiary() {
  // Lives outside the function for the rows, so that an Id is compared with those of all rows
  // before it.
  std::unordered_set<int> pages;
  ForEachRow([&](RowReader& row) {
    BestiaryMasterData page;
    page.Order = row.Whole("Id");
    page.SubId = row.Text("SubId");
    if (page.SubId.empty()) row.Report("SubId", "is empty and should be what the page is called");
    page.EnemyId = row.OptionalId<EnemyKind>("EnemyId");
    page.AllyId = row.OptionalId<AllyKind>("AllyId");
    // An Order of 0 stands for no id. IsGood keeps a row that already has an error from getting
    // this one on top, as an id that couldn't be read may be 0 as well. A page may have both ids.
    if (row.IsGood() && page.EnemyId.Order == 0 && page.AllyId.Order == 0) {
      row.Report("EnemyId", "is empty like AllyId, and a page needs one of the two");
    }
    page.DungeonId = row.RequiredId<DungeonKind>("DungeonId");
    // The page is added even so; the report is what tells the writer.
    if (!pages.insert(page.Order).second) row.Report("Id", "is there twice");
    data.bestiary.push_back(std::move(page));
  });
  // Pages follow their Id, not their place in the files. The sort isn't stable, so pages with the
  // same Id would have no fixed order.
  std::ranges::sort(data.bestiary, {}, &BestiaryMasterData::Order);
}
