#pragma once

#include <cstdint>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Rewards that unlock content or cause events: a new dungeon, a new ally, a title. Those that features give
// by themselves are declared there.
using Reward = std::shared_ptr<Normal_Dealing>;

Reward DungeonUnlock_Dealing(DungeonId kind);
Reward SkillUnlock_Dealing(SkillId kind);
Reward EquipmentUnlock_Dealing(EquipmentId kind);
Reward UnlockRoutine_Dealing(RoutineId kind);
Reward InstantActionUnlock_Dealing(InstantId kind);
Reward LoopActionUnlock_Dealing(LoopId kind);
Reward UpgradeActionUnlock_Dealing(UpgradeId kind);
// Unlocks a part of the screen: at once, or with `toAnnounce` at its next release step, which announces it.
Reward ElementUnlock_Dealing(ElementId kind, bool isShown, bool toAnnounce);
Reward Title_Dealing(TitleId kind);

// An ally joins or leaves. Can't be applied if that has happened already.
Reward Accompany_Dealing(bool toActive, AllyId ally);
Reward Summon_Dealing(AllyId ally);
Reward KillATitanAll_Dealing(EnemyId guardian);  // uses all keys of a guardian at once

Reward AnnouncementDealing(AnnouncementId id);
Reward ClearVarnel_Dealing(VarnelId kind);  // a scenario is cleared
Reward HeroMaxLevel_Dealing(int plus_level);
Reward BypassNornTrainingDealing();

// Without an effect on the game: an achievement in a store.
Reward PlatformAchievement_Dealing(PlatformAchievementId kind);
// Recalculates all stats at once.
Reward UpdateStats_Dealing();
