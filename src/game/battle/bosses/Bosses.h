#pragma once

#include "game/battle/bosses/BossWords.h"

class NewIdReplacer;

// Enemies that IdReplacement.csv maps to spare enumeration values; `nothing` where it doesn't.
struct DomainNewIds {
  explicit DomainNewIds(const NewIdReplacer& ids);

  EnemyId goddessRightWing, goddessLeftWing, goddessPossessedNorn, WaterMonster, avatarStrife;
};

// The behaviour of each boss and of those it summons, in the order of the story. Guardians share theirs with
// the early bosses.

// BossesNear.cpp
Behaviour Orc();
Behaviour FirstGuardian();
Behaviour Mimic();
Behaviour Treant();
Behaviour PurificationSlime(bool washes);
Behaviour RockGolem();
Behaviour StoneWall();
Behaviour StoneBomb();
Behaviour ElderTreant(double hpOfItsFruit);
Behaviour ScarletDragon();
Behaviour FireVeil();

// BossesFar.cpp
Behaviour KingCobra();
Behaviour Griffon();
Behaviour MemoryEater();
Behaviour CorruptedGreatBird();
Behaviour FireDrake();
Behaviour GeniusGolem();
Behaviour JunkOrc();
Behaviour Plate(BattleEffectPtr gift);  // of food, for the junk orc

// BossesLast.cpp
Behaviour DemonKing();
std::vector<std::vector<EnemyId>> DemonKingsFriends();
Behaviour DemonKingWithFriends(const NewIdReplacer& ids, double secondsToCall, double secondsToExplain,
                               double secondsToThrow);
Behaviour ThirstDemon();
Behaviour Goddess(const NewIdReplacer& ids);
Behaviour RightWing(const NewIdReplacer& ids);
Behaviour LeftWing(const NewIdReplacer& ids);
Behaviour WaterMonster(const NewIdReplacer& ids);
Behaviour AvatarOfStrife(const NewIdReplacer& ids);
