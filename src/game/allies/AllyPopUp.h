#pragma once

#include <memory>
#include <string>

class Ally;
class AllyBattleUnit;
class BattleUnit;
struct IPopUpInfo;
struct Main;
enum class PartyScreenInfo;

// What friends tell of themselves when they are pointed at.

// Where they are summoned and trained: also what the next step costs and brings, of that which the pointer
// was last on.
std::shared_ptr<const IPopUpInfo> LevelUpInfo(Main& main, Ally& ally);
// In the party, at home, and in a squad.
std::shared_ptr<const IPopUpInfo> PartyInfo(Main& main, Ally& ally, PartyScreenInfo mode);
// In the middle of a fight.
std::shared_ptr<const IPopUpInfo> BattleInfo(Main& main, const AllyBattleUnit& unit);

// The five numbers of a fighter, a line each. What he is best and worst at has a colour.
std::string StatusDetail(const BattleUnit& unit);
