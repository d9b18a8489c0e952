#pragma once

#include <memory>

class EnemyBattleUnit;
struct IPopUpInfo;
struct Main;

// What can be seen of an enemy in the middle of a fight: his strength, and what he might leave behind.
std::shared_ptr<const IPopUpInfo> BattleInfo(Main& main, const EnemyBattleUnit& unit);
