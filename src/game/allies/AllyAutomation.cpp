/*
 * Buys summons or training levels for the checked allies, a round at a time. One class serves both
 * works: the Traits row picked in the constructor supplies the save fields, the stat, the buy
 * amount and the kinds of purchase, and the other methods read them through `_traits`. The
 * one-second clock drives GetProgress, which waits for the cooldown and then lets WorkInBulk do
 * one round. Time away goes to WorkInBulk directly, as one span of seconds.
 */
#include "game/allies/AllyAutomation.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/Cast.h"
#include "game/allies/Allies.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/numbers/BuyAmount.h"
#include "game/resources/Resources.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"

// How the two works differ.
struct AllyAutomation::Traits {
  // Pointers to members, so the table can name fields of a save it doesn't have; the constructor
  // applies them to `main.S`.
  PerKind<AllyKind, bool> Save::*isOn;
  float Save::*remainTime;
  SlotKind slot;
  SingleEffectKind amount;
  OtherKind name;
  BuyAmountEnum buyAmount;
  TimePlace place;
  std::vector<AllyCostKind> purchases;

  static const Traits& Of(Work work) {
    using enum AllyCostKind;
    // Indexed by Work, so the rows must keep the order of its enumerators: Summon is 0, LevelUp is
    // 1. Static, because the objects keep a reference to their row.
    static const Traits both[] = {{&Save::isAutoSummon_ally,
                                   &Save::remainTime_autoSummon,
                                   SlotKind::autoSummon,
                                   SingleEffectKind::autoSummon_amount,
                                   OtherKind::Auto_Summon,
                                   BuyAmountEnum::allySummon,
                                   TimePlace::autoSummon,
                                   {summon}},
                                  {&Save::isAutoLevelUp_ally,
                                   &Save::remainTime_autoLevelUp,
                                   SlotKind::autoLevelUp,
                                   SingleEffectKind::autoLevelUp_amount,
                                   OtherKind::Auto_Level_Up,
                                   BuyAmountEnum::allyLevelUp,
                                   TimePlace::autoLevelUp,
                                   {physical, magical, special}}};
    return both[work];
  }
};

AllyAutomation::AllyAutomation(Main& main, Allies& allies, Work work)
    : AllyAutomation(main, allies, Traits::Of(work)) {}

// The bases take their settings from the parameter, since `_traits` is not bound until they are
// built.
AllyAutomation::AllyAutomation(Main& main, Allies& allies, const Traits& traits)
    : AutomationSlots(main, main.S.*traits.isOn, traits.slot, traits.name),
      ICooldown(main.S.*traits.remainTime),
      _main(main),
      _allies(allies),
      _traits(traits) {
  main.timing.Called1psList.Add("automatic summoning and levels", WhenAway::Elsewhere,
                                [this] { GetProgress(1); });
  main.whileAway.purchases.Add(
      _traits.place, [this](float seconds) { WorkInBulk(seconds); }, [this] { return GetCheckedNum() > 0; });
}

int64_t AllyAutomation::Most() const { return Saturate<int64_t>(_main.stats->Value(_traits.amount)); }
// With a stat of 10 and a buy amount of 3, this gives 3.
int64_t AllyAutomation::Num() const { return std::min(Most(), BuyAmount(_main, _traits.buyAmount)); }

void AllyAutomation::GetProgress(float seconds) {
  ElapseTime(seconds);
  if (!Available()) return;
  // Interval rather than `seconds`: a call does at most one round, however much time it is given.
  WorkInBulk(Interval);
  ResetTime();
}

void AllyAutomation::WorkInBulk(float duration) const {
  // Only whole rounds count: 95 seconds with Num() at 3 give 9 rounds, so up to 27 levels for each
  // ally and kind of purchase. Below ten seconds the limit is 0.
  const auto most = Saturate<int64_t>(std::trunc(duration / Interval) * static_cast<double>(Num()));
  bool buys = false;
  for (const AllyId kind : AllyId::All()) {
    Ally* const ally = _allies[kind];
    if (!ally || !IsOn(kind)) continue;
    // `|=` still calls Purchase when `buys` is already true; `||` would stop after the first
    // success.
    for (const AllyCostKind purchase : _traits.purchases) buys |= ally->Purchase(purchase, most);
  }
  if (buys) _main.resources->CountWithdrawals(duration / Interval);
}

void AllyAutomation::Highlight(AllyId kind, Highlights& highlights) const {
  const Ally* const ally = _allies[kind];
  if (!ally || ally->IsMaxed()) return;
  for (const AllyCostKind purchase : _traits.purchases)
    for (const BulkDealingPtr& cost : ally->CostOf(purchase)) cost->Highlight(_main, highlights, false);
}

std::shared_ptr<const IPopUpInfo> AllyAutomation::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    const auto number = [this](int64_t levels) { return _main.numbers.tDigit(static_cast<double>(levels)); };
    popUp.title = Name(OtherId(_traits.name));
    popUp.words = Name(DomainOther::Remain_time) + " : " + DoubleTimeToDate(RemainTime()) + "\n" +
                  Name(DomainOther::Amount) + " : " + number(Num());
    if (Num() < Most())
      popUp.AddSection("", Sentence(Word("limitedByAtOnce"), Name(Word("atOnce")), number(Most())));
  });
}
