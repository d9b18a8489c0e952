#pragma once

#include <optional>
#include <tuple>

// A cache for the latest result of a calculation that depends only on its arguments. It is calculated anew
// when an argument has changed.
//
//   const BigNumber& price = _price(level, [&] { return curve.Value(level, 1); });
template <class Result, class... Arguments>
class Remembered {
 public:
  template <class Calculate>
  const Result& operator()(Arguments... arguments, Calculate calculate) {
    if (!_arguments || *_arguments != std::tie(arguments...)) Renew(calculate, arguments...);
    return _result;
  }
  // Something else that it depends on has changed.
  void Forget() { _arguments.reset(); }

 private:
  // Not inlined, so that the comparison above is small enough to be.
  template <class Calculate>
  [[gnu::noinline]] void Renew(Calculate calculate, Arguments... arguments) {
    _arguments.reset();
    _result = calculate();
    _arguments.emplace(arguments...);
  }

  std::optional<std::tuple<Arguments...>> _arguments;
  Result _result{};
};
