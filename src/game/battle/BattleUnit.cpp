#include "game/battle/BattleUnit.h"

BattleUnit::~BattleUnit() = default;
