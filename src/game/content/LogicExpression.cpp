/*
 * Turns the text of a condition into a tree by recursive descent. ParseChain reads terms joined by
 * && or ||, ParseTerm reads one operand with its negations, and the two call each other at every
 * parenthesis. Both cut what they have read off the front of _rest, which must be empty at the
 * end. Atoms are views into the caller's text, so that has to outlive the tree.
 */
#include "game/content/LogicExpression.h"

#include <fmt/format.h>

#include "game/content/CellError.h"

namespace {

constexpr int DeepestNesting = 100;

class LogicParser {
 public:
  explicit LogicParser(std::string_view text) : _rest(text) {}

  LogicExpression Parse() {
    LogicExpression expression = ParseChain();
    if (!_rest.empty()) Fail(fmt::format("\"{}\" is too much", _rest));
    return expression;
  }

 private:
  using Type = LogicExpression::Type;

  // "a && b && c" gives one And with three parts, and a lone term is returned without a chain
  // around it.
  LogicExpression ParseChain() {
    // Limits the recursion, so that a long run of parentheses can't exhaust the stack. The
    // outermost chain counts too: 99 nested pairs pass and the 100th fails.
    if (++_depth > DeepestNesting) Fail("the parentheses are nested too deeply");
    LogicExpression first = ParseTerm();
    LogicExpression chain{Type::Atom, {}, {}};
    while (true) {
      const Type joint = Take("&&") ? Type::And : Take("||") ? Type::Or : Type::Atom;
      if (joint == Type::Atom) break;
      if (chain.parts.empty()) {
        chain.type = joint;
        chain.parts.push_back(std::move(first));
      } else if (chain.type != joint) {
        Fail("&& and || are mixed and need parentheses");
      }
      chain.parts.push_back(ParseTerm());
    }
    --_depth;
    return chain.parts.empty() ? first : chain;
  }

  LogicExpression ParseTerm() {
    int negations = 0;
    while (Take("!")) ++negations;
    LogicExpression term;
    if (Take("(")) {
      term = ParseChain();
      if (!Take(")")) Fail("a closing parenthesis is missing");
    } else {
      SkipSpace();
      size_t length = 0;
      while (length < _rest.size() && IsOfAtom(_rest[length])) ++length;
      if (length == 0) Fail(_rest.empty() ? "something is missing at the end" : Unexpected());
      term.atom = _rest.substr(0, length);
      _rest.remove_prefix(length);
      SkipSpace();
    }
    // Pairs of ! cancel out: "!!a" is just a, and "!!!a" is a single Not.
    if (negations % 2 == 0) return term;
    return {Type::Not, {}, {std::move(term)}};
  }

  static bool IsOfAtom(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' ||
           c == '.' || c == '*' || c == '+' || c == ':';
  }

  // find_first_not_of gives npos if only spaces are left; min turns that into the whole length.
  void SkipSpace() { _rest.remove_prefix(std::min(_rest.find_first_not_of(" \t\r\n"), _rest.size())); }

  bool Take(std::string_view token) {
    SkipSpace();
    if (!_rest.starts_with(token)) return false;
    _rest.remove_prefix(token.size());
    SkipSpace();
    return true;
  }

  std::string Unexpected() const { return fmt::format("nothing can begin with \"{}\"", _rest); }

  [[noreturn]] void Fail(std::string_view reason) const {
    throw CellError(fmt::format("isn't a condition: {}", reason));
  }

  std::string_view _rest;
  int _depth = 0;
};

}  // namespace

LogicExpression LogicExpression::Parse(std::string_view text) { return LogicParser(text).Parse(); }
