#pragma once

#include <string_view>
#include <vector>

// A logical expression in a cell or a diagram, such as "UpgradeAction:ranch && !(Resource:gold:100 ||
// Rank:3)". The operands (atoms) are left as texts for the caller. && and || can't be mixed without
// parentheses.
struct LogicExpression {
  enum class Type { Atom, Not, And, Or };

  Type type = Type::Atom;
  std::string_view atom;               // a part of the parsed text
  std::vector<LogicExpression> parts;  // one for Not

  // Throws CellError with the reason if the text is no expression.
  static LogicExpression Parse(std::string_view text);

  bool operator==(const LogicExpression&) const = default;
};
