/*
 * Reads and changes the purchase amounts that are stored in the save. FieldOf maps a purpose to
 * its member of Save, and the other functions reach the amount through it. The Can functions guard
 * the changes, so a step beyond either end of the range does nothing.
 */
#include "game/numbers/BuyAmount.h"

#include <algorithm>

#include "game/Main.h"

namespace {

int64_t Save::*FieldOf(BuyAmountEnum purpose) {
  switch (purpose) {
    case BuyAmountEnum::allySummon:
      return &Save::summon_amount;
    case BuyAmountEnum::allyLevelUp:
      return &Save::levelUpAlly_amount;
    case BuyAmountEnum::habit:
      return &Save::habit_amount_inRoutine;
    case BuyAmountEnum::gluttony:
      return &Save::buy_amount_gluttony;
    case BuyAmountEnum::greed:
      return &Save::buy_amount_greed;
    case BuyAmountEnum::envy:
      return &Save::buy_amount_envy;
    case BuyAmountEnum::equipment:
      break;
  }
  // Equipment leaves the switch by its break and ends here, so that each path returns a field.
  return &Save::level_up_amount_equipment;
}

int64_t LargestOf(BuyAmountEnum purpose) {
  return purpose == BuyAmountEnum::equipment ? 1'000 : 10'000'000'000'000;
}

}  // namespace

int64_t BuyAmount(const Main& main, BuyAmountEnum purpose) {
  // A stored 0 or negative amount counts as 1, so the first increase then gives 10.
  return std::max<int64_t>(main.S.*FieldOf(purpose), 1);
}

std::string BuyAmountToString(const Main& main, BuyAmountEnum purpose) {
  return main.numbers.tDigit(static_cast<double>(BuyAmount(main, purpose)));
}

bool CanIncreaseBy10Times(const Main& main, BuyAmountEnum purpose) {
  return BuyAmount(main, purpose) < LargestOf(purpose);
}
void IncreaseBy10Times(Main& main, BuyAmountEnum purpose) {
  if (CanIncreaseBy10Times(main, purpose)) main.S.*FieldOf(purpose) = BuyAmount(main, purpose) * 10;
}

bool CanDecreaseBy10Times(const Main& main, BuyAmountEnum purpose) { return BuyAmount(main, purpose) > 1; }
void DecreaseBy10Times(Main& main, BuyAmountEnum purpose) {
  // Integer division: 10 becomes 1, and there it stops.
  if (CanDecreaseBy10Times(main, purpose)) main.S.*FieldOf(purpose) = BuyAmount(main, purpose) / 10;
}
