#pragma once

#include <optional>
#include <tuple>

// The latest result of a calculation that depends on its arguments and on nothing else. Asked for the same
// again, it isn't done again.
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
  // Apart from the comparison, which then is small enough to be done in place.
  template <class Calculate>
  [[gnu::noinline]] void Renew(Calculate calculate, Arguments... arguments) {
    _arguments.reset();
    _result = calculate();
    _arguments.emplace(arguments...);
  }

  std::optional<std::tuple<Arguments...>> _arguments;
  Result _result{};
};
