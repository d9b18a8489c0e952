/*
 * Turns the text of single table cells into costs, rewards, conditions, flags, curves, effects,
 * drops and skills. The first field, up to the colon, mostly decides what an item is, and the
 * words registered in _words make many of the objects. Joined conditions and flag actions are
 * first parsed into a LogicExpression, which is then converted recursively, part by part. Text
 * that fits no form ends in a CellError, whose message continues a sentence that begins with the
 * text. Flag names must be registered before Flag finds them, and the flag table must be set
 * before a condition can use a flag.
 */
#include "game/content/CellParser.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/Text.h"
#include "game/content/LogicExpression.h"
#include "game/numbers/CalculateMethod.h"

namespace {

constexpr std::string_view UpgradeWord = "UpgradeAction", DungeonWord = "Dungeon";

// Without a colon, find returns npos and the whole text is the first field.
std::string_view FirstField(std::string_view text) { return text.substr(0, text.find(':')); }

bool IsFlagWord(std::string_view word) {
  return word == "MainFlag" || word == "RouteFlag" || word == "CustomFlag";
}

}  // namespace

// The order of the lookups decides when a name is used twice: a registered word wins over an
// effect, and an effect over a resource.
ContentWords::Dealing CellParser::Dealing(std::string_view item) const {
  const std::string_view word = FirstField(item);
  if (_words.dealings.Contains(word)) return _words.dealings.Make(CellItem(item, _ids));

  std::string effectName(word);
  // A star in the first field would hide the name of the effect. It is removed from this copy
  // only, as ParseEffect needs the whole item to notice the star and set HasOption.
  std::erase(effectName, '*');
  if (_ids.FindEffect(effectName)) {
    const Effect effect = ParseEffect(item);
    const Number number = ParseNumber(effect.Rest);
    return _words.effectDealing({effect.Kind, number.Stats}, number.Value, effect.HasOption);
  }

  const std::optional<ResourceId> resource = _ids.Find<ResourceKind>(word);
  if (!resource) {
    throw CellError(
        fmt::format("begins with \"{}\", which is neither a resource nor an effect nor a word "
                    "for costs and rewards",
                    word));
  }
  CellItem fields(item, _ids);
  // The count leaves out the word itself, so "gold:-20" has one field. Further fields are an error
  // and aren't silently dropped.
  if (fields.FieldCount() != 1) throw CellError("should be a resource and an amount, like \"gold:-20\"");
  const double amount = fields.Read<double>();
  return _words.resourceDealing(*resource, amount);
}

ConditionPtr CellParser::Condition(std::string_view line) const {
  // Texts that were copied from a drawing contain &amp; in place of &.
  std::string text;
  // Each round copies the text up to and including the & and then skips all five characters of
  // &amp;, so "a&amp;&amp;b" becomes "a&&b".
  for (size_t at; (at = line.find("&amp;")) != line.npos; line.remove_prefix(at + 5)) {
    text.append(line.substr(0, at + 1));
  }
  text += line;
  // A text without operators, brackets or blanks is a single condition and doesn't need the
  // expression parser.
  if (text.find_first_of("&|!() \t") == text.npos) return Atom(text);
  return Condition(LogicExpression::Parse(text));
}

// Converts the tree from the leaves up: the parts become conditions first and are then joined. A
// negation uses only its first part.
ConditionPtr CellParser::Condition(const LogicExpression& expression) const {
  if (expression.type == LogicExpression::Type::Atom) return Atom(expression.atom);
  std::vector<ConditionPtr> parts;
  for (const LogicExpression& part : expression.parts) parts.push_back(Condition(part));
  if (expression.type == LogicExpression::Type::Not) return std::make_shared<NotCondition>(parts[0]);
  if (expression.type == LogicExpression::Type::And) return std::make_shared<AndCondition>(std::move(parts));
  return std::make_shared<OrCondition>(std::move(parts));
}

// Registered words are tried first, so a word named like a flag prefix or like "true" would take
// precedence here.
ConditionPtr CellParser::Atom(std::string_view item) const {
  const std::string_view word = FirstField(item);
  if (_words.conditions.Contains(word)) return _words.conditions.Make(CellItem(item, _ids));
  if (EqualsIgnoringCase(item, "true")) return std::make_shared<TrueCondition>();
  if (EqualsIgnoringCase(item, "false")) return std::make_shared<FalseCondition>();
  // A flag is replaced by a condition built from its FlagAction. Flag throws for an unknown name,
  // so the order used as an index is that of a registered flag.
  if (IsFlagWord(word)) return Holds(_flags->at(Flag(item).order).FlagAction);
  throw CellError(fmt::format("begins with \"{}\", which is no word for conditions", word));
}

// The condition is written as text and parsed again, so that it is made by the same registered
// word as one typed into a cell. If "UpgradeAction" weren't registered for conditions, Atom would
// throw.
ConditionPtr CellParser::Cleared(UpgradeId upgrade) const {
  return Atom(fmt::format("{}:{}", UpgradeWord, _ids.ReplaceToNew(UpgradeId::Type(), upgrade.Name())));
}

// Rebuilds the condition behind a flag from its action. The recursion ends because the leaves are
// upgrades and dungeons: FlagAction rejects references to other flags, so flags can't form a
// circle.
ConditionPtr CellParser::Holds(const ::FlagAction& flag) const {
  using Type = ::FlagAction::Type;
  if (flag.type == Type::Upgrade) return Cleared(UpgradeId(flag.order));
  if (flag.type == Type::Dungeon) {
    const std::string_view name = DungeonId(flag.order).Name();
    return Atom(fmt::format("{}:{}", DungeonWord, _ids.ReplaceToNew(DungeonId::Type(), name)));
  }
  std::vector<ConditionPtr> parts;
  for (const ::FlagAction& part : flag.parts) parts.push_back(Holds(part));
  if (flag.type == Type::Not) return std::make_shared<NotCondition>(parts[0]);
  if (flag.type == Type::And) return std::make_shared<AndCondition>(std::move(parts));
  return std::make_shared<OrCondition>(std::move(parts));
}

// Reads "UpgradeAction:name:3" as the upgrade with the number 3. Items without a second field, and
// flags, are left to Flag and get the number 0.
LockCondition CellParser::Event(std::string_view item) const {
  CellItem fields(item, _ids);
  if ((fields.Word() != UpgradeWord && fields.Word() != DungeonWord) || fields.FieldCount() != 2) {
    return {Flag(item), 0};
  }
  const FlagId id =
      fields.Word() == UpgradeWord ? FlagId(fields.Read<UpgradeId>()) : fields.Read<DungeonId>();
  // The fields are read from left to right, so this must follow the reading of the id. A missing
  // number becomes 0.
  return {id, fields.Read<std::optional<int>>().value_or(0)};
}

// Accepts exactly one field after the word; an item with more of them falls through to the error
// at the end.
FlagId CellParser::Flag(std::string_view item) const {
  CellItem fields(item, _ids);
  if (fields.FieldCount() == 1) {
    if (fields.Word() == UpgradeWord) return fields.Read<UpgradeId>();
    if (fields.Word() == DungeonWord) return fields.Read<DungeonId>();
    if (IsFlagWord(fields.Word())) {
      const auto name = fields.Read<std::string_view>();
      // The name is replaced as in the flag table, so that both sides arrive at the same key. Only
      // the names are needed here, which is why flags can refer to each other while their table is
      // still being read.
      const auto found = _flagOrders.find(fmt::format("{}:{}", fields.Word(), _ids.ReplaceFlag(name)));
      if (found != _flagOrders.end()) return {FlagId::Kind::Flag, found->second};
      throw CellError("is a flag that the flag table doesn't have");
    }
  }
  throw CellError("should be like \"UpgradeAction:name\", \"Dungeon:name\" or \"MainFlag:name\"");
}

FlagAction CellParser::FlagAction(std::string_view text) const {
  return FlagAction(LogicExpression::Parse(text));
}

// Keeps the structure of the expression, but stores upgrades and dungeons by their Order, from
// which Holds makes the ids again.
FlagAction CellParser::FlagAction(const LogicExpression& expression) const {
  using Type = ::FlagAction::Type;
  if (expression.type == LogicExpression::Type::Atom) {
    CellItem fields(expression.atom, _ids);
    if (fields.FieldCount() == 1 && fields.Word() == UpgradeWord) {
      return {Type::Upgrade, fields.Read<UpgradeId>().Order, {}};
    }
    if (fields.FieldCount() == 1 && fields.Word() == DungeonWord) {
      return {Type::Dungeon, fields.Read<DungeonId>().Order, {}};
    }
    // Flags are refused here too, and Holds depends on that to come to an end.
    throw CellError("should join things like \"UpgradeAction:name\" and \"Dungeon:name\"");
  }
  ::FlagAction action;
  action.type = expression.type == LogicExpression::Type::Not   ? Type::Not
                : expression.type == LogicExpression::Type::And ? Type::And
                                                                : Type::Or;
  for (const LogicExpression& part : expression.parts) action.parts.push_back(FlagAction(part));
  return action;
}

// Reads all numbers first and then looks for a curve with this word and this count. A known word
// with the wrong count gets the same error as an unknown one.
std::shared_ptr<const ICalculateMethod> CellParser::Curve(std::string_view item) const {
  const std::string_view word = FirstField(item);
  std::vector<double> n;
  // The word is shorter than the item only if a colon follows, so a bare "Linear" has no numbers
  // and is rejected below.
  if (word.size() < item.size()) {
    for (const std::string_view text : Split(item.substr(word.size() + 1), "|")) {
      const std::optional<double> number = ParseDouble(text);
      if (!number) throw CellError(fmt::format("has \"{}\" in place of a number", text));
      n.push_back(*number);
    }
  }
  if (word == "Linear" && n.size() == 3) return std::make_shared<LinearMethod>(n[0], n[1], n[2]);
  if (word == "Exponential" && n.size() == 3) {
    // Zero and negative numbers have no logarithm, and that of 1 is 0, which can't be a divisor.
    // Such numbers are refused here, where the error can still be tied to the cell.
    if (n[1] <= 0 || n[2] <= 0 || n[2] == 1) {
      throw CellError("should have a second and a third number above 0, and the third not 1");
    }
    return std::make_shared<ExponentialMethod>(n[0], n[1], n[2]);
  }
  if (word == "Log" && n.size() == 3) {
    // The second number is held to the same rule as the third one of an exponential curve.
    if (n[1] <= 0 || n[1] == 1) throw CellError("should have a second number above 0 that isn't 1");
    return std::make_shared<LogMethod>(n[0], n[1], n[2]);
  }
  if (word == "Power" && n.size() == 3) return std::make_shared<PowerMethod>(n[0], n[1], n[2]);
  if (word == "PowerEquipment" && n.size() == 2) {
    // Two curves are joined at the threshold. "PowerEquipment:10|0.5" gives LinearMethod(10, 10,
    // 0.1) and PowerMethod(0.1, 0.5, 0), since the 10 is divided by 100 for both.
    constexpr int threshold = 100;
    return std::make_shared<ChangeAdditiveMethod>(
        std::make_shared<LinearMethod>(n[0], n[0], n[0] / threshold),
        std::make_shared<PowerMethod>(n[0] / threshold, n[1], 0), threshold);
  }
  throw CellError(
      "should be a curve like \"Linear:0|0|1\", \"Exponential:0|5|1.2\", \"Log:1|2|0\", "
      "\"Power:1|2|0\" or \"PowerEquipment:10|0.5\"");
}

// The percent sign decides the type as well as the scale: "5%" is 0.05 and multiplicative, while
// "5" is 5 and additive.
CellParser::Number CellParser::ParseNumber(std::string_view text) {
  const bool isPercentage = text.find('%') != text.npos;
  std::string digits(text);
  std::erase(digits, '%');
  const std::optional<double> number = ParseDouble(digits);
  if (!number) throw CellError(fmt::format("has \"{}\" in place of a number like 5 or 5%", text));
  return isPercentage ? Number{*number / 100.0, StatsType::Multiplicative}
                      : Number{*number, StatsType::Additive};
}

// Takes the name and, if the effect needs one, its target from the front and leaves the remainder
// in Rest. "word*:target:5%" gives HasOption, the effect for that target and the rest "5%". Rest
// isn't checked here, because ParseEffectId has no number.
CellParser::Effect CellParser::ParseEffect(std::string_view item) const {
  std::string text(item);
  // The stars are erased before rest is made, as a view taken earlier would no longer match the
  // shortened text.
  Effect effect{{}, std::erase(text, '*') > 0, {}};
  std::string_view rest = text;
  const auto nextField = [&] {
    const std::string_view field = FirstField(rest);
    // The last field has no colon behind it, so one more than its size would go beyond the end;
    // min prevents that.
    rest.remove_prefix(std::min(field.size() + 1, rest.size()));
    return field;
  };
  const std::string_view word = nextField();
  const EffectName* const name = _ids.FindEffect(word);
  if (!name) throw CellError(fmt::format("names \"{}\", and there is no such effect", word));
  // Only effects with a target use up a second field. For the others that field stays in Rest,
  // where a number is expected.
  if (name->target) {
    const std::optional<int> index = _ids.Find(*name->target, nextField());
    if (!index) {
      throw CellError(fmt::format("should have the name of a {} after \"{}\"", NounOf(*name->target), word));
    }
    effect.Kind = EffectKind::Multiple(name->multiple, *index);
  } else {
    effect.Kind = EffectKind::Single(name->single);
  }
  effect.Rest = rest;
  return effect;
}

// Here the type is given by the ending and not by a number: "word:target(+)" is additive and
// "word:target(%)" multiplicative. The text is cut at the first bracket before the effect is read.
EffectId CellParser::ParseEffectId(std::string_view item) const {
  const bool isAdditive = item.find("(+)") != item.npos;
  if (!isAdditive && item.find("(%)") == item.npos) {
    throw CellError("should end in (+) for an effect that adds or (%) for one that multiplies");
  }
  return {ParseEffect(item.substr(0, item.find('('))).Kind,
          isAdditive ? StatsType::Additive : StatsType::Multiplicative};
}

// The fields are read in the order in which they stand: what is dropped, then the amount, then the
// probability. "Resource:gold:2:5" gives gold, 2 and 5.
DropData CellParser::Drop(std::string_view item) const {
  CellItem fields(item, _ids);
  DropData drop;
  // This sets the kind even if the item doesn't match, so the checks must stop at the first match.
  // That also holds for the last branch, where && skips AnyChest once EnvySin fits.
  const auto is = [&](std::string_view word, size_t count, DropData::Kind kind) {
    drop.kind = kind;
    return fields.Word() == word && fields.FieldCount() == count;
  };
  if (is("Research", 3, DropData::Kind::Research)) {
    drop.ally = fields.Read<AllyId>();
  } else if (is("Resource", 3, DropData::Kind::Resource)) {
    drop.resource = fields.Read<ResourceId>();
  } else if (is("PermanentResource", 3, DropData::Kind::PermanentResource)) {
    drop.permanentResource = fields.Read<PermanentResourceId>();
  } else if (!is("EnvySin", 2, DropData::Kind::EnvySin) && !is("AnyChest", 1, DropData::Kind::AnyChest)) {
    throw CellError(
        "should be like \"Research:ally:amount:percent\", \"Resource:resource:amount:percent\", "
        "\"PermanentResource:resource:amount:percent\", \"AnyChest:percent\" or "
        "\"EnvySin:amount:percent\"");
  }
  if (drop.kind != DropData::Kind::AnyChest) drop.amount = fields.Read<double>();
  // The percentage is stored as it is written, 5 for five percent, unlike in ParseNumber, which
  // divides by 100.
  drop.probability = static_cast<float>(fields.Read<double>());
  return drop;
}

BulkDealingPtr CellParser::BulkDealing(std::string_view item) const {
  if (_words.bulkDealings.Contains(FirstField(item))) return _words.bulkDealings.Make(CellItem(item, _ids));
  throw CellError(
      "should be like \"Resource:gold:-10\", \"Research:slime:-1\" or \"AnyResearch:slime,bird\"");
}

// Builds a skill from several cells of a row. The kind determines how the value is read and
// whether a name and an interval are required.
std::optional<SkillData> CellParser::Skill(std::string_view kind, std::string_view name,
                                           std::string_view interval, std::string_view value,
                                           std::string_view attributes) const {
  using Kind = SkillData::Kind;
  constexpr std::pair<std::string_view, Kind> kinds[] = {{"SinglePhysical", Kind::SinglePhysical},
                                                         {"SingleMagical", Kind::SingleMagical},
                                                         {"MpRecover", Kind::MpRecover},
                                                         {"Talk", Kind::Talk},
                                                         {"Player", Kind::Player},
                                                         {"EnemyDefault", Kind::EnemyDefault},
                                                         {"Dealing", Kind::Dealing}};
  // An empty kind means that there is no skill, which is different from an unknown kind, an error.
  if (kind.empty()) return std::nullopt;
  const auto found = std::ranges::find(kinds, kind, &std::pair<std::string_view, Kind>::first);
  if (found == std::end(kinds)) throw CellError(fmt::format("has \"{}\", which is no kind of skill", kind));

  SkillData skill;
  skill.kind = found->second;
  // The name is looked up among the skill names first and then among the skills. If neither has
  // it, the id stays at its default, which is an error only for the kinds checked below.
  if (const auto skillName = _ids.Find<SkillNameKind>(name)) {
    skill.name = *skillName;
  } else {
    skill.skillName = _ids.Find<SkillKind>(name).value_or(SkillId());
  }
  // An unreadable interval becomes 0 and is caught by the check below if the kind needs one.
  skill.interval = static_cast<float>(ParseDouble(interval).value_or(0));
  for (const std::string_view text : Split(attributes, ",")) {
    const std::string_view attribute = Trim(text);
    if (attribute.empty()) continue;
    const auto id = _ids.Find<AttributeKind>(attribute);
    if (!id) throw CellError(fmt::format("has \"{}\", and there is no such attribute", attribute));
    skill.attributes.push_back(*id);
  }

  // The type of the field that is passed selects the table in which the value is looked up, and
  // also the noun in the error.
  const auto find = [&]<class K>(Id<K>& id) {
    const auto result = _ids.Find<K>(value);
    if (!result)
      throw CellError(fmt::format("has \"{}\", and there is no such {}", value, NounOf(Id<K>::Type())));
    id = *result;
  };
  // This leaves SinglePhysical, SingleMagical, MpRecover and Talk. For them an interval of 0
  // counts as missing, and so does a name if both ids have the Order 0.
  const bool isCast =
      skill.kind != Kind::Player && skill.kind != Kind::EnemyDefault && skill.kind != Kind::Dealing;
  if (isCast && (skill.interval == 0 || (skill.name.Order == 0 && skill.skillName.Order == 0))) {
    throw CellError(
        fmt::format("needs the name of a skill and an interval, and has \"{}\" and \"{}\"", name, interval));
  }
  if (skill.kind == Kind::Talk) {
    find(skill.sentence);
  } else if (skill.kind == Kind::Player) {
    find(skill.skill);
  } else if (skill.kind == Kind::EnemyDefault) {
    find(skill.enemy);
  } else if (skill.kind == Kind::Dealing) {
    // The value may have several lines, each a cost or reward of its own, and empty lines are
    // skipped.
    for (const std::string_view item : Split(value, "\n")) {
      if (!item.empty()) skill.dealings.Add(Dealing(item));
    }
  } else {
    // The remaining kinds, SinglePhysical, SingleMagical and MpRecover, need a plain number; a
    // percent sign isn't handled as in ParseNumber.
    const std::optional<double> number = ParseDouble(value);
    if (!number) throw CellError(fmt::format("has the value \"{}\" in place of a number", value));
    skill.value = *number;
  }
  return skill;
}
