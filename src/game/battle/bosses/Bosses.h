#pragma once

#include "game/battle/bosses/BossWords.h"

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
Mind DemonKingWithFriends(double secondsToCall, double secondsToExplain, double secondsToThrow);
Mind ThirstDemon();
Mind Goddess();
Mind RightWing();
Mind LeftWing();
Mind WaterMonster();
Mind AvatarOfStrife();
