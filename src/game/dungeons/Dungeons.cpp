/*
 * Builds a dungeon for each row of the master data and hooks them into the areas, the timer and
 * the payment for absences. Without master data the constructor returns early, so the list stays
 * empty and no handler is registered. The handlers capture this object, which must therefore stay
 * at its address while they can be called.
 */
#include "game/dungeons/Dungeons.h"

#include "game/battle/Enemy.h"
#include "game/content/MasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Floors.h"
#include "game/dungeons/Guardians.h"
#include "game/Main.h"
#include "game/pages/Folders.h"
#include "game/Process.h"
#include "game/story/Areas.h"

Dungeons::Dungeons(Main& main) : _main(main) {
  if (!main.process.masterData) return;
  for (const DungeonMasterData& data : main.process.masterData->dungeons) {
    // A deque doesn't move its elements when it grows at the end, so the pointers in `_container`
    // stay valid.
    Dungeon& dungeon = _dungeons.emplace_back(main, data);
    _container.Add(data.kind, &dungeon);
    _releases.Add(dungeon, data.completeConditions);
  }

  main.areas->AddContent([this](Areas::Set& onOffer) {
    for (const Dungeon& dungeon : _dungeons) {
      if (dungeon.IsActiveSelf()) Areas::Add(onOffer, dungeon.data.Areas);
    }
  });
  main.timing.Called10psList.Add("the release of dungeons", WhenAway::GoesOn,
                                 [this] { _releases.Apply(_main); });

  // The first minutes of an absence are simulated. These two pay for the clears and defeats that were
  // extrapolated.
  main.whileAway.dungeonsCleared = [this](DungeonId kind, int count) { GetRewardForTimeAway(kind, count); };
  main.whileAway.enemiesDefeated = [&main](EnemyId kind, int count) {
    const Enemy* const enemy = (*main.enemies)[kind];
    if (!enemy || count <= 0) return;
    // Emitted for guardians too. They are left out of the drops alone.
    main.dungeonProcessor->unitsContainer.defeated.Emit(kind, count);
    // Guardians are paid by GetRewardForTimeAway.
    if (!(*main.guardians)[kind]) enemy->dropList.GetDropInBulk(main, count);
  };
}

void Dungeons::ArrangeFolders() {
  PerKind<FolderDungeonKind, bool> hasCleared, hasOthers;
  for (const Dungeon& dungeon : _dungeons) {
    if (dungeon.IsActiveSelf())
      (_main.SR.clearNum_Dungeon[dungeon.kind] > 0 ? hasCleared : hasOthers)[dungeon.data.FolderId] = true;
  }
  for (const FolderDungeonId folder : FolderDungeonId::All()) {
    // With two of three active dungeons cleared both flags are set, and the folder doesn't count
    // as cleared. A folder without active dungeons has neither flag and doesn't count either.
    const bool isCleared = hasCleared[folder] && !hasOthers[folder];
    // Stores the new state and compares it with the old one, so a folder is opened or closed just
    // when its state changes.
    if (std::exchange(_main.S.isCleared_dungeonFolder[folder], isCleared) != isCleared)
      SetFolderOpen(_main, folder, !isCleared);
  }
}

void Dungeons::GetRewardForTimeAway(DungeonId kind, int count) {
  Dungeon* const dungeon = _container[kind];
  // The guardian may replace the count, so the test for zero has to follow.
  if (Guardian* const guardian = (*_main.guardians)[kind]) count = guardian->SettleClears(count);
  if (!dungeon || count <= 0) return;
  for (const RareEnemyData& rare : dungeon->data.rare_enemies) {
    // Rare enemies are rolled by floor: 20 clears of 5 floors make 100 floors.
    const int met = ToSpawnRareEnemyInBulk(_main, rare, count * dungeon->MaxFloor());
    const Enemy* const enemy = (*_main.enemies)[rare.Enemy];
    if (!enemy || met <= 0) continue;
    enemy->dropList.GetDropInBulk(_main, met);
    CountDefeats(_main, rare.Enemy, met);
  }
  dungeon->GetReward(count);
}
