#pragma once

#include <array>
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "game/content/Diagram.h"
#include "game/content/NewIdReplacer.h"
#include "game/content/rows/AchievementMasterData.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/content/rows/BestiaryMasterData.h"
#include "game/content/rows/CustomUniqueEquipmentMasterData.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/EatRoutineMasterData.h"
#include "game/content/rows/EnemyMasterData.h"
#include "game/content/rows/EquipmentMasterData.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/content/rows/HardmodeMasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/content/rows/OrbEffectMasterData.h"
#include "game/content/rows/ResourceMasterData.h"
#include "game/content/rows/SkillMasterData.h"
#include "game/content/rows/TitleMasterData.h"
#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/content/rows/VarnelInfo.h"

// The rows of a table. Identifiers without a row give nullptr.
//
//   if (const auto* upgrade = masterData.upgrades[id]) ...
//   for (const UpgradeActionMasterData& upgrade : masterData.upgrades) ...     in the order of the table
template <class Kind, class Row>
class MasterDataTable {
 public:
  const Row* operator[](Id<Kind> id) const {
    const auto index = static_cast<size_t>(id.Order);
    return index < _byOrder.size() ? _byOrder[index] : nullptr;
  }
  Row* operator[](Id<Kind> id) { return const_cast<Row*>(std::as_const(*this)[id]); }

  // The row of `id`; added if there is none.
  Row& Add(Id<Kind> id) {
    if (_byOrder.empty()) _byOrder.resize(Id<Kind>::Length);
    Row*& row = _byOrder.at(id.Order);
    if (!row) row = &_rows.emplace_back();
    return *row;
  }

  size_t size() const { return _rows.size(); }
  auto begin() const { return _rows.begin(); }
  auto end() const { return _rows.end(); }
  auto begin() { return _rows.begin(); }
  auto end() { return _rows.end(); }

 private:
  std::deque<Row> _rows;
  std::vector<Row*> _byOrder;
};

// All content of the game except its texts. It is read when the program starts and doesn't change after that;
// all running games share it.
struct MasterData {
  explicit MasterData(NewIdReplacer names);
  ~MasterData();
  MasterData(const MasterData&) = delete;  // tables have pointers to their rows

  NewIdReplacer ids;  // the names of content in the tables

  std::vector<FlagMasterData> flags;  // [FlagId::order]
  MasterDataTable<ResourceKind, ResourceMasterData> resources;
  MasterDataTable<InstantKind, InstantActionMasterData> instants;
  MasterDataTable<LoopKind, LoopActionMasterData> loops;
  MasterDataTable<UpgradeKind, UpgradeActionMasterData> upgrades;
  MasterDataTable<DungeonKind, DungeonMasterData> dungeons;
  MasterDataTable<EnemyKind, EnemyMasterData> enemies;
  MasterDataTable<AllyKind, AllyMasterData> allies;
  MasterDataTable<TitleKind, TitleMasterData> titles;
  MasterDataTable<VarnelKind, VarnelInfo> varnels;
  MasterDataTable<RoutineKind, EatRoutineMasterData> greed, gluttony;
  MasterDataTable<SkillKind, SkillMasterData> skills;
  MasterDataTable<EquipmentKind, EquipmentMasterData> equipments;
  MasterDataTable<UniqueEquipmentNameKind, CustomUniqueEquipmentMasterData> uniqueEquipments;
  std::array<std::vector<std::string>, 3> uniqueEquipmentNames;  // English, Japanese, Chinese
  MasterDataTable<HardmodeKind, HardmodeMasterData> hardmodes;
  std::vector<BestiaryMasterData> bestiary;  // in the order of the pages
  std::vector<AreaId> areas;                 // in the order of the filter
  MasterDataTable<AchievementKind, AchievementMasterData> achievements;
  std::vector<OrbEffectMasterData> orbEffects;  // random draws depend on their order

  std::vector<Diagram> diagrams;  // the conditions of the story
  Diagram storyFlow;              // the story map
  // Gifts at the start of each game for testing; only while debugging is on. See DebugMode.h.
  std::optional<DealingList> debugDealings;
};
