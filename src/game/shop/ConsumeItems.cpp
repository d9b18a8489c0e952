/*
 * Spends items whose number, remaining boost time and running flag are kept in the save. Use pays
 * the reward, takes one item and starts or extends the boost. The container builds the list of
 * items first, then registers stat multipliers that ask the boosts for their current factor, and
 * finally a timer that counts their time down. A boost therefore acts on a stat without being
 * applied or undone anywhere.
 */
#include "game/shop/ConsumeItems.h"

#include <algorithm>
#include <stdexcept>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AnnouncementKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

// Seconds. Above this a float is too coarse to subtract single seconds.
constexpr float LongestBoost = 1 << 24;

}  // namespace

ConsumeItem::ConsumeItem(Main& main, PermanentResourceId a_kind, bool toHideIfNotHaving,
                         DealingList a_effects, std::optional<Boost> boost)
    : kind(a_kind),
      effects(std::move(a_effects)),
      _main(main),
      _toHideIfNotHaving(toHideIfNotHaving),
      _boost(boost) {}

double ConsumeItem::RemainItemNum() const { return _main.S.value_PermanentResource_act[kind]; }
float ConsumeItem::RemainTime() const { return _main.S.remainTime_PemanentResource[kind]; }

bool ConsumeItem::CanUse() const {
  // A boost that would pass the limit is refused, so no item is spent on time that can't be
  // stored. With 3600 seconds each, 4660 items give 16776000 seconds; one more would exceed
  // 16777216.
  return RemainItemNum() >= 1 && effects.CanPurchase(_main, 1) &&
         !(_boost && RemainTime() + _boost->time_second > LongestBoost);
}

void ConsumeItem::Use() {
  if (!CanUse()) return;
  effects.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved], 1);
  _main.S.value_PermanentResource_act[kind] -= 1;
  if (_boost) UseWithoutCost(_boost->time_second);
}

double ConsumeItem::GetFactor() const {
  // The flag decides whether the boost is running, not the remaining time. The time can thus be
  // left over while PlayerIsHere is false, and the factor is 1 meanwhile.
  return _boost && _main.PlayerIsHere() && _main.S.used_PemanentResource[kind] ? _boost->factor : 1;
}

void ConsumeItem::UseWithoutCost(float seconds) {
  float& remaining = _main.S.remainTime_PemanentResource[kind];
  // Unlike CanUse, this cuts off the seconds above the limit and keeps the rest.
  remaining = std::min(remaining + seconds, LongestBoost);
  _main.S.used_PemanentResource[kind] = true;
}

void ConsumeItem::ElapseSecond() {
  if (!_boost || !_main.S.used_PemanentResource[kind]) return;
  float& remaining = _main.S.remainTime_PemanentResource[kind];
  // A fraction of a second ends at exactly 0: 0.4 left becomes 0, not -0.6. The flag is cleared in
  // the same step, so the factor is back to 1 at once.
  remaining = std::max(remaining - 1, 0.f);
  if (remaining <= 0) _main.S.used_PemanentResource[kind] = false;
}

void TellWhereChestsOpen(Main& main) {
  // The text is looked up by name in the master data; if it isn't there, nothing is logged.
  const auto place = main.process.masterData->ids.Find<AnnouncementKind>("chestIsInTheShop");
  if (place) main.log->Add(Name(*place));
}

ConsumeItemContainer::ConsumeItemContainer(Main& main, const ChestReward& openChest) {
  using enum PermanentResourceKind;
  // Using several items lengthens the boost but doesn't strengthen it: two give factor 2 for 7200
  // seconds, not factor 4.
  for (PermanentResourceKind kind : {habitPowerUp, boostAmountUp, expAmountUp, researchAmountUp})
    _items.emplace_back(main, kind, false, DealingList(), ConsumeItem::Boost{2});
  _items.emplace_back(main, dropProbabilityUp, false, DealingList(), ConsumeItem::Boost{1.5});
  // These two have neither a reward nor a boost, so IsUsedByHand is false for them.
  _items.emplace_back(main, autoRecoverSquad, true);
  _items.emplace_back(main, powderAmountUp, true);

  const auto pays = [&](PermanentResourceKind kind, DealingPtr reward) {
    _items.emplace_back(main, kind, true, DealingList({std::move(reward)}));
  };
  const auto paysRubies = [&](PermanentResourceKind kind, double amount) {
    pays(kind, std::make_shared<PermanentRsc_Dealing>(premiumCurrency, amount, false));
  };
  for (PermanentResourceKind chest : {goldChest, silverChest, bronzeChest}) pays(chest, openChest(chest));
  paysRubies(thankyou1, 6000);
  paysRubies(thankyou2, 2000);
  paysRubies(thankForSupport, 1000);
  pays(thankForSteam, Slot_Dealing(SlotKind::shortcutSlot));
  pays(thankForMobile, Slot_Dealing(SlotKind::partyTemplate));
  paysRubies(rubyTicket_autoSummontSlot, 8000);
  paysRubies(rubyTicket_autoLevelUpSlot, 7500);
  paysRubies(rubyTicket_autoExpSlot, 5000);
  paysRubies(rubyTicket_slothTemplateSlot, 10000);
  paysRubies(rubyTicket_shortcutSlot, 10000);
  paysRubies(rubyTicket_legacyQuestCompleteEffect, 12000);
  paysRubies(rubyTicket_v210test, 3000);

  // Looks the item up once and keeps its address, so all items must have been added before this is
  // called, or operator[] throws. The address stays valid because a deque doesn't move its
  // elements when it grows at the end; erasing or reordering items later would break the stats.
  // The factor itself is read anew at each calculation.
  const auto multiplies = [this](PermanentResourceKind kind) {
    return BasicStats{OtherKind::Consume_Item, StatsType::Multiplicative,
                      [item = &(*this)[kind]](const Main&) { return item->GetFactor(); }};
  };
  main.stats->Register(SingleEffectKind::seeds_drop_amount, multiplies(boostAmountUp), TermOrder::boosts);
  main.stats->Register(SingleEffectKind::research_drop_amount, multiplies(researchAmountUp),
                       TermOrder::boosts);
  // One item drives both chances: while it runs, each is multiplied by 1.5.
  main.stats->Register(SingleEffectKind::drop_chance, multiplies(dropProbabilityUp), TermOrder::boosts);
  main.stats->Register(SingleEffectKind::chest_drop_chance, multiplies(dropProbabilityUp), TermOrder::boosts);
  main.stats->Register(MultipleEffectKind::m_resource_drop_amount, ResourceId(ResourceKind::exp).Order,
                       multiplies(expAmountUp), TermOrder::boosts);

  main.timing.Called1psList.Add("the time of boosts", WhenAway::Waits, [this] {
    for (ConsumeItem& item : _items) item.ElapseSecond();
  });
}

ConsumeItem& ConsumeItemContainer::operator[](PermanentResourceId kind) {
  const auto found = std::ranges::find(_items, kind, &ConsumeItem::kind);
  if (found == _items.end()) throw std::out_of_range("no such item: " + std::string(kind.Name()));
  return *found;
}
