/*
 * Builds an enemy's pop-up on demand: the function returns a filler that reads the unit's name,
 * texts, drops and battle effects only when it runs.
 */
#include "game/dungeons/EnemyPopUp.h"

#include <algorithm>

#include "game/allies/AllyPopUp.h"
#include "game/battle/Enemy.h"
#include "game/content/rows/EnemyMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"

std::shared_ptr<const IPopUpInfo> BattleInfo(Main& main, const EnemyBattleUnit& unit) {
  return MakePopUpInfo([&main, shown = &unit](PopUp& popUp) {
    // The unit may be gone: a new floor replaces the enemies.
    const auto& enemies = main.dungeonProcessor->unitsContainer.Enemies();
    // Only addresses are compared here, so nothing is read through `shown` until it is known to be
    // among the current enemies. Otherwise the pop-up keeps the content it came with.
    if (std::ranges::find(enemies, shown) == enemies.end()) return;
    const Enemy& enemy = shown->enemy;
    popUp.title = ConcatOnRightTop(shown->nameStr(), StarFromRarity(enemy.data.EnemyParameter.Rank), 14, 30);
    popUp.words = AddAfterEnter(shown->Description(), JoinNames(shown->attributes));
    popUp.AddSection(Name(OtherId(OtherKind::Status)), StatusDetail(*shown));
    popUp.AddSection(Name(DomainOther::drop_label), enemy.dropList.Detail(main));
    popUp.AddSection(
        Name(OtherId(OtherKind::battleEffect_label)),
        AddAfterEnter(shown->attack_battleEffects.Detail(main), shown->defense_battleEffects.Detail(main)));
  });
}
