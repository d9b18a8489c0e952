/*
 * Banks the player's gold and pays it out as crystals when an ascend or reincarnation action runs.
 * Deposit moves the gold above the kept amount into a bank held in the save, on request or from a
 * timer. AscendedAction multiplies the bank by the bonus into one factor, from which both the
 * fixed reward and the number of draws follow, and then empties the bank. Info works out the same
 * factor, so its preview and the payout have to change together.
 */
#include "game/equipment/ePointConvertor.h"

#include <cmath>

#include "engine/Cast.h"
#include "game/equipment/ForgeCost.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/numbers/MathUtility.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/save/Option.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Both rates apply to the banked gold times the multiplier. A factor of 2,500,000 gives 25
// crystals by the first rate and 2 whole draws by the second.
constexpr double CrystalsPerGold = 1e-5, DrawsPerGold = 1e-6;
constexpr float LargeCrystals = 0.1f;  // the share of draws that give a large one

// Few draws are made one by one, many are estimated.
int CountLargeCrystals(Random& random, int draws) {
  constexpr int OneByOne = 9'999;
  if (draws > OneByOne) return SimulateBinomialDistributionSum(random, LargeCrystals, draws);
  int count = 0;
  // The pick is the index 0 or 1, so the sum counts the large ones. The weights 9 and 1 have to
  // agree with LargeCrystals, or the chance would differ above and below the limit.
  for (int i = 0; i < draws; ++i) count += WeightedPick(random, std::array{9.f, 1.f});
  return count;
}

}  // namespace

ePointConvertor::ePointConvertor(Main& main)
    : _main(main), _normalReward(ResourceKind::ePoint1, CrystalsPerGold, false) {
  ResourceBank& bank = main.S.goldBank_equipment;
  if (bank.resourceKind != ResourceKind::gold) bank = {0, ResourceKind::gold};
  // The callbacks keep `this`, so the converter has to stay at its address for as long as these
  // lists can call it.
  main.darkRitual->ascendActionList.Add("the gold converter", [this] { AscendedAction(); });
  main.beforeReincarnation.Add("the gold converter", [this] { ReincarnationAction(); });
  main.timing.Called1p10sList.Add("gold for the converter", WhenAway::GoesOn, [this] {
    if (IsAutomatic()) Deposit();
  });
}

double ePointConvertor::Gold() const { return _main.S.goldBank_equipment.value; }

double ePointConvertor::GoldMultiplier() const {
  return _main.stats->MulValue(EffectKind::Single(SingleEffectKind::equipment_gold));
}

bool ePointConvertor::Deposit() {
  const double amount = (*_main.resources)[ResourceKind::gold].GetValue() - ToKeep();
  PutIn(_main, _main.S.goldBank_equipment, amount);
  return amount > 0;
}

bool ePointConvertor::IsAutomatic() const { return IsOn(_main, OptionKind::equipmentAutoConvert); }

double ePointConvertor::ToKeep() const { return ImprovedPutIn() ? _main.S.improved_putin_amount : 0; }

bool ePointConvertor::ImprovedPutIn() const {
  return _main.S.purchasedNum_RubyItem[RubyItemKind::improvedPutIn] > 0;
}

std::string ePointConvertor::AmountToKeep() const {
  return _main.numbers.InField(_main.S.improved_putin_amount);
}

void ePointConvertor::TypeAmountToKeep(std::string_view typed) {
  // Empty text counts as 0, text that is no number leaves the former amount, and a negative number
  // becomes 0.
  if (const auto amount = typed.empty() ? 0 : ReadNumber(typed))
    _main.S.improved_putin_amount = std::max(*amount, 0.0);
}

void ePointConvertor::AscendedAction() {
  // Returns before the bank is touched, so gold deposited earlier stays there until the element is
  // released.
  if (!_main.SR.released_element[ElementKind::party_equipment]) return;
  const double factor = Gold() * GoldMultiplier();
  if (!(factor > 0)) return;
  _normalReward.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved], factor);
  DrawLots(factor);
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, _normalReward.Detail(_main, factor)));
  // Emptied only after the payout. A second call then finds a factor of 0 and pays nothing.
  _main.S.goldBank_equipment.value = 0;
}

void ePointConvertor::DrawLots(double factor) {
  const int draws = Saturate<int>(DrawsPerGold * factor);
  if (draws <= 0) return;
  // The small ones are the remainder, so that both kinds always add up to the number of draws.
  const int large = CountLargeCrystals(_main.process.random, draws), small = draws - large;
  (*_main.resources)[ResourceKind::ePoint1].AddValue(small);
  (*_main.resources)[ResourceKind::ePoint2].AddValue(large);
  const auto counted = [this](double count, ResourceKind of) {
    return _main.numbers.tDigit(count) + ' ' + Name(ResourceId(of));
  };
  _main.log->Add(Name(DomainOther::You_got) + counted(small, ResourceKind::ePoint1) + Name(Word("listAnd")) +
                 counted(large, ResourceKind::ePoint2) + Name(Word("fullStop")));
}

void ePointConvertor::ReincarnationAction() {
  AscendedAction();
  // This happens even if the conversion above had nothing to do.
  if (!ImprovedPutIn()) _main.S.options_isOn[OptionId(OptionKind::equipmentAutoConvert).Order] = false;
}

std::shared_ptr<const IPopUpInfo> ePointConvertor::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    constexpr PopupKindId Converter(PopupKind::crystal_convertor);
    const double factor = Gold() * GoldMultiplier();
    popUp.title = Name(Converter);
    popUp.words = Sentence(
        DomainSentence::CrystalConverterDescription, Description(Converter), _main.numbers.tDigit(Gold()),
        _main.numbers.tDigit(GoldMultiplier(), {.decimal_point = 3}), _main.numbers.tDigit(factor),
        _normalReward.Detail(_main, factor),
        Name(OtherId(OtherKind::Bonus)) + " : " + _main.numbers.tDigit(std::trunc(DrawsPerGold * factor)));
    popUp.wide = true;
  });
}
