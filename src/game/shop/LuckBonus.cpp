/*
 * Counts the allies whose luck has reached its maximum and pays each reward once when the count is
 * high enough. A second set of rewards is paid in the same way from points that are added for new
 * days. The constructor collects the allies that count, makes the first count and starts the
 * timers; from then on Update does the paying. The flags for what has been paid are in the save.
 */
#include "game/shop/LuckBonus.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "game/clock/TimeManager.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/shop/ConsumeItems.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Starting from 0, the monthly rewards at 100, 500 and 1000 points are reached after 2, 10 and 20
// days.
constexpr double PointsOfADay = 50;

LuckBonusCtrl::Reward For(double need, PermanentResourceId kind, double amount) {
  return {need, DealingList({std::make_shared<PermanentRsc_Dealing>(kind, amount, false)})};
}

}  // namespace

// The position of a reward in its list is also the index of its paid flag in the save. Inserting
// or reordering entries would attach old flags to other rewards.
LuckBonusCtrl::LuckBonusCtrl(Main& main)
    : luckBonuses{For(1, PermanentResourceKind::silverChest, 1),
                  For(5, PermanentResourceKind::premiumCurrency, 500),
                  For(10, PermanentResourceKind::goldChest, 1),
                  For(20, PermanentResourceKind::premiumCurrency, 2000),
                  For(40, PermanentResourceKind::goldChest, 3),
                  For(70, PermanentResourceKind::premiumCurrency, 5000),
                  For(100, PermanentResourceKind::premiumCurrency, 10000)},
      monthlyRewards{For(100, PermanentResourceKind::bronzeChest, 3),
                     For(500, PermanentResourceKind::silverChest, 2),
                     For(1000, PermanentResourceKind::goldChest, 1)},
      _main(main),
      _newDay(main.S.intLastDate) {
  // The number of maxed allies plus one is the factor: none gives 1, which changes nothing, and
  // three give 4.
  main.stats->Register(SingleEffectKind::dark_ritual,
                       {OtherKind::maxedAlliesBonus, StatsType::Multiplicative,
                        [this](const Main&) { return _luckMaxNum + 1.0; }, 1},
                       TermOrder::luck);
  main.effectCalculator->Get(LevelEffectSummaryKind::ally)
      .OverrideValueFormat({EffectKind::Single(SingleEffectKind::luck), StatsType::Additive}, SummaryText);
  if (main.process.masterData) {
    for (const AllyMasterData& ally : main.process.masterData->allies)
      if (ally.ToAddLuckBonus) _candidates.push_back({main.S.luckLevels_ally[ally.kind], ally.MaxLuckLevel});
  }
  // Needs the candidates from above. Counting here makes the multiplier right before the first
  // Update.
  _luckMaxNum = CountLuckiest();
  main.timing.Called10psList.Add("the rewards of luck", WhenAway::Waits, [this] { Update(); });

  // The argument is ignored: a call adds the same points whatever number it brings.
  _newDay.DateAction.ConnectForever([this](int) {
    _main.S.value_PermanentResource_act[PermanentResourceKind::monthlyPoint] += PointsOfADay;
  });
  main.timing.Called1psList.Add("monthly points", WhenAway::Waits, [this] {
    const TimeManager& clock = *_main.timeManager;  // its tick comes first and calls StartMonth
    // Only a server time is passed on; otherwise the day is given as unknown. _today has to be
    // updated before _newDay reads it.
    _today.Update(clock.IsServerTime() ? std::optional(clock.CurrentDateTime()) : std::nullopt);
    _newDay.Update(_today);
  });
}

int LuckBonusCtrl::CountLuckiest() {
  const auto& levels = _main.S.luckLevels_ally;
  // Remembers the levels that this count is based on, so that Update recounts only after one has
  // changed.
  _counted.assign(levels.begin(), levels.end());
  return static_cast<int>(std::ranges::count_if(
      _candidates, [](const Candidate& ally) { return ally.luckLevel >= ally.maxLuckLevel; }));
}

double LuckBonusCtrl::LuckEffectMethod(double luckNum) {
  // Luck 100 gives 1 and luck 50 about 0.54, so LuckMulFactor returns 2 and 1.54. Negative luck is
  // raised to 0 first, because a negative base with the exponent 0.9 would give NaN.
  return std::pow(std::max(luckNum * 0.01, 0.0), 0.9);
}

double LuckBonusCtrl::LuckMulFactor() const {
  return 1 + LuckEffectMethod(_main.stats->Value(SingleEffectKind::luck));
}

// The percentage is that of this amount alone. As the curve flattens, parts don't add up: two
// sources of 50 show about 54% each, but together they give 100%.
std::string LuckBonusCtrl::SummaryText(const Main& main, double luckNum) {
  return main.numbers.tDigit(luckNum, {.toShowSign = true}) + " (+" +
         main.numbers.tDigit(100 * LuckEffectMethod(luckNum)) + "%)";
}

void LuckBonusCtrl::Pay(const DealingList& rewards) {
  rewards.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved], 1);
}

void LuckBonusCtrl::Update() {
  if (!std::ranges::equal(_counted, _main.S.luckLevels_ally)) _luckMaxNum = CountLuckiest();
  // The saved record only rises, and a number is submitted only when it beats the record, so
  // starting the game again doesn't submit it twice.
  if (_main.S.luck_maxed_num < _luckMaxNum) {
    _main.S.luck_maxed_num = _luckMaxNum;
    _main.process.platform->Submit("Max Luck", _luckMaxNum);
  }
  for (size_t i = 0; i < luckBonuses.size(); ++i) {
    bool& paid = _main.S.paidReward_luckBonus[static_cast<int>(i)];
    // Every unpaid reward within reach is paid in the same pass: a count that jumps from 0 to 10
    // pays those for 1, 5 and 10.
    if (paid || _luckMaxNum < luckBonuses[i].need) continue;
    Pay(luckBonuses[i].rewards);
    paid = true;
    _main.log->Add(Sentence(Word("luckBonusIsReached"), _main.numbers.tDigit(luckBonuses[i].need)));
  }
  const double points = _main.S.value_PermanentResource_act[PermanentResourceKind::monthlyPoint];
  for (size_t i = 0; i < monthlyRewards.size(); ++i) {
    bool& paid = _main.S.paidMonthlyReward[static_cast<int>(i)];
    if (paid || points < monthlyRewards[i].need) continue;
    Pay(monthlyRewards[i].rewards);
    paid = true;
    _main.log->Add(Sentence(DomainSentence::YouGotXXX,
                            monthlyRewards[i].rewards.ProgressDetail(_main, 1, Name(Word("comma")))));
    TellWhereChestsOpen(_main);
  }
}
