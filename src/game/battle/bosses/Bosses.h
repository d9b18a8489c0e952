#pragma once

#include "game/battle/bosses/BossWords.h"

class NewIdReplacer;

// The last bosses have no values of their own: the replacement table gives them theirs. "Nothing" where it
// doesn't.
struct DomainNewIds {
  explicit DomainNewIds(const NewIdReplacer& ids);

  EnemyId goddessRightWing, goddessLeftWing, goddessPossessedNorn, WaterMonster, avatarStrife;
};

// The bosses, and those they call to their side, in the order in which one meets them. The guardians fight
// like the bosses of the first lands, only longer.

// BossesNear.cpp
Mind Orc();
Mind FirstGuardian();
Mind Mimic();
Mind Treant();
Mind PurificationSlime(bool washes);
Mind RockGolem();
Mind StoneWall();
Mind StoneBomb();
Mind ElderTreant(double hpOfItsFruit);
Mind ScarletDragon();
Mind FireVeil();

// BossesFar.cpp
Mind KingCobra();
Mind Griffon();
Mind MemoryEater();
Mind CorruptedGreatBird();
Mind FireDrake();
Mind GeniusGolem();
Mind JunkOrc();
Mind Plate(BattleEffectPtr gift);  // of food, for the orc

// BossesLast.cpp
Mind DemonKing();
std::vector<std::vector<EnemyId>> DemonKingsFriends();
Mind DemonKingWithFriends(const NewIdReplacer& ids, double secondsToCall, double secondsToExplain,
                          double secondsToThrow);
Mind ThirstDemon();
Mind Goddess(const NewIdReplacer& ids);
Mind RightWing(const NewIdReplacer& ids);
Mind LeftWing(const NewIdReplacer& ids);
Mind WaterMonster(const NewIdReplacer& ids);
Mind AvatarOfStrife(const NewIdReplacer& ids);
