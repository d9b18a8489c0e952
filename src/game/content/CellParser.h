#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "game/content/ContentWords.h"
#include "game/content/rows/Drop.h"
#include "game/content/rows/EffectGrowth.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/content/rows/SkillData.h"

struct ICalculateMethod;
struct LogicExpression;

// Parses the texts of table cells into the game's objects. Throws CellError for a text that it can't read.
class CellParser {
 public:
  struct Number {
    double Value;
    StatsType Stats;  // "5" is added, "5%" multiplies by 0.05
  };
  struct Effect {
    EffectKind Kind;
    bool HasOption;    // the text contained a "*"
    std::string Rest;  // what follows the name of the effect
  };

  CellParser(const NewIdReplacer& ids, const ContentWords& words) : _ids(ids), _words(words) {}

  // "gold:-100", "Research:slime:5", "*luck:5%"
  ContentWords::Dealing Dealing(std::string_view item) const;
  // "Rank:3", "!Rank:3 || Dungeon:cave:2", "MainFlag:hasFather"
  ConditionPtr Condition(std::string_view line) const;
  // "UpgradeAction:ranch:2", "Dungeon:cave", "MainFlag:hasFather"
  LockCondition Event(std::string_view item) const;
  FlagId Flag(std::string_view item) const;  // the same without a number
  ::FlagAction FlagAction(std::string_view text) const;
  // "Linear:0|0|1", "Exponential:0|5|1.2", ...
  std::shared_ptr<const ICalculateMethod> Curve(std::string_view item) const;
  // "5", "5%"
  static Number ParseNumber(std::string_view text);
  // "m_resource_max:gold:50"
  Effect ParseEffect(std::string_view item) const;
  // "m_resource_max:gold(+)", "luck(%)"
  EffectId ParseEffectId(std::string_view item) const;
  DropData Drop(std::string_view item) const;
  BulkDealingPtr BulkDealing(std::string_view item) const;

  // Parses the five cells of a skill; nullopt if `kind` is empty.
  std::optional<SkillData> Skill(std::string_view kind, std::string_view name, std::string_view interval,
                                 std::string_view value, std::string_view attributes) const;

  // The conditions that an upgrade has all its clears, and that a flag is set.
  ConditionPtr Cleared(UpgradeId upgrade) const;
  ConditionPtr Holds(const ::FlagAction& flag) const;

  // The flags that cells may refer to, set when the flag table is read. AddFlag returns false for a name that
  // is there already.
  bool AddFlag(const std::string& name, int order) { return _flagOrders.emplace(name, order).second; }
  void SetFlags(const std::vector<FlagMasterData>* flags) { _flags = flags; }

 private:
  ConditionPtr Atom(std::string_view item) const;
  ConditionPtr Condition(const LogicExpression& expression) const;
  ::FlagAction FlagAction(const LogicExpression& expression) const;

  const NewIdReplacer& _ids;
  const ContentWords& _words;
  std::unordered_map<std::string, int> _flagOrders;
  const std::vector<FlagMasterData>* _flags = nullptr;
};
