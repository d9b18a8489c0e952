#pragma once

#include <memory>
#include <optional>
#include <string>

class Ally;
class AllyBattleUnit;
class BattleUnit;
struct IPopUpInfo;
struct Main;
enum class PartyScreenInfo;

// An ally's tooltips.

// On the level-up page: also the cost and the result of what the pointer was last on, or the costs of all
// that can be bought now.
std::shared_ptr<const IPopUpInfo> LevelUpInfo(Main& main, Ally& ally, bool ofAll = false);
// In the lists of the party, or, without a mode, of a squad.
std::shared_ptr<const IPopUpInfo> PartyInfo(Main& main, Ally& ally,
                                            std::optional<PartyScreenInfo> mode = std::nullopt);
// In battle.
std::shared_ptr<const IPopUpInfo> BattleInfo(Main& main, const AllyBattleUnit& unit);

// The five stats of a fighter, a line each. The highest and the lowest are coloured.
std::string StatusDetail(const BattleUnit& unit);
