#include "game/battle/BattleUnitContainer.h"

BattleUnitContainer::~BattleUnitContainer() = default;
