#pragma once

#include <string_view>
#include <vector>

// "UpgradeAction:ranch && !(Resource:gold:100 || Rank:3)": how cells and diagrams join conditions. Only the
// joints are read here; what an atom means is the caller's business. One chain has one kind of joint, so
// nobody has to know whether && or || binds tighter.
struct LogicExpression {
  enum class Type { Atom, Not, And, Or };

  Type type = Type::Atom;
  std::string_view atom;               // of the text that was read
  std::vector<LogicExpression> parts;  // one for Not

  // Throws CellError, with the reason, for a text that can't be read from end to end.
  static LogicExpression Parse(std::string_view text);

  bool operator==(const LogicExpression&) const = default;
};
