#include "game/battle/BattleEffects.h"

#include "game/core/Main.h"
#include "game/texts/Texts.h"

namespace {

// " : 20% (3)"
std::string Change(const Main& main, double value, int count) {
  return " : " + main.numbers.tDigit((value - 1) * 100, {.decimal_point = 1, .removeZero = true}) + "% (" +
         std::to_string(count) + ")";
}

}  // namespace

void StatusMul_BattleEffect::Calculate(const Main&, BattleEffectSums& sums) const {
  sums.status[statusKind] *= value;
}
std::string StatusMul_BattleEffect::Detail(const Main& main, int a_count) const {
  return Name(statusKind) + Change(main, value, a_count);
}
