#pragma once

#include <memory>

class EnemyBattleUnit;
struct IPopUpInfo;
struct Main;

// The tooltip of an enemy in battle: stats, drops and battle effects.
std::shared_ptr<const IPopUpInfo> BattleInfo(Main& main, const EnemyBattleUnit& unit);
