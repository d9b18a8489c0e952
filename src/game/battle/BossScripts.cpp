/*
 * Setting up a boss script leaves the enemy as it is.
 */
#include "game/battle/BossScripts.h"

void SetUpBossScript(Enemy&) {}
