/*
 * Defines what the ruby shop sells and carries out the purchases. Goods lists the offers, and
 * RubyShop makes a RubyItem of each, which takes its release flags and number of purchases from
 * the save. ApplyActive, at the start and regularly during play, releases the items whose
 * requirement has come true. A purchase takes premium currency, gives the item's dealings and
 * raises the saved count. Many items have no dealings: for them the count is the whole result, and
 * other code reads it, as the eating sins do.
 */
#include "game/shop/RubyShop.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/save/Option.h"
#include "game/start/SaveManager.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

using Requirement = std::function<bool(const Main&)>;

// Reads the flag in SR, while IsEnvious reads one in S. The element is captured by value because
// the function outlives this call.
Requirement InThisLife(ElementKind element) {
  return [element](const Main& main) { return main.SR.released_element[element]; };
}
bool KnowsQuests(const Main& main) { return main.S.clearNum_dungeon[DungeonKind::A1Dungeon3] >= 1; }
bool HasBeenReborn(const Main& main) { return main.S.reincarnation_num >= 1; }
bool CanForge(const Main& main) { return main.S.clearNum_upgrade[UpgradeKind::unlockEquipments] >= 1; }
bool HasBeatenGuardian(const Main& main) { return main.S.defeated_enemy[EnemyKind::guardian1] >= 1; }
bool IsEnvious(const Main& main) { return main.S.released_element[ElementKind::envy_ability]; }
bool DevotesByItself(const Main& main) { return main.S.activated_autoDevote; }

std::vector<RubyItemInfo> Goods() {
  using enum RubyItemKind;
  std::vector<RubyItemInfo> goods;
  // Sells without limit: each purchase adds one of a permanent resource.
  const auto sellsThing = [&](RubyItemKind id, double price, PermanentResourceId thing,
                              Requirement requirement = {}) {
    const DealingList one({std::make_shared<PermanentRsc_Dealing>(thing, 1, true)});
    goods.push_back({id, price, std::nullopt, one, std::move(requirement), {}});
  };
  // Sells up to `max` times and gives no dealings. A new row here has no effect until some code
  // reads its purchasedNum_RubyItem.
  const auto sells = [&](RubyItemKind id, double price, int max, Requirement requirement = {}) {
    goods.push_back({id, price, max, {}, std::move(requirement), {}});
  };

  sellsThing(habitPowerUp, 200, PermanentResourceKind::habitPowerUp);
  sellsThing(boostAmountUp, 200, PermanentResourceKind::boostAmountUp);
  sellsThing(expAmountUp, 200, PermanentResourceKind::expAmountUp);
  sellsThing(researchAmountUp, 200, PermanentResourceKind::researchAmountUp);
  sellsThing(dropProbabilityUp, 200, PermanentResourceKind::dropProbabilityUp);
  sellsThing(autoRecover_squad, 200, PermanentResourceKind::autoRecoverSquad, KnowsQuests);
  sellsThing(powderAmountUp, 1000, PermanentResourceKind::powderAmountUp,
             InThisLife(ElementKind::uniqueEquipment));
  sells(autoSummonSlot, 2000, 5);
  sells(autoLevelUpSlot, 2500, 5);
  sells(partySlot, 10000, 3);
  sells(partyTemplateSlot, 10000, 3);
  sells(shortcutSlot, 10000, 3);
  sells(shortcutTemplate, 5000, 6);
  sells(squadSlot, 10000, 3, KnowsQuests);
  sells(questSlot, 10000, 5, KnowsQuests);
  sells(questRewardMultiplier, 12000, 1, KnowsQuests);
  sells(autoSacredRitual, 6000, 1);
  sells(improvedAutoEatSlot, 6000, 1, HasBeenReborn);
  sells(enableCookInGluttony, 3000, 1, HasBeenReborn);
  sells(autoEquipSlot, 5000, 3, CanForge);
  sells(autoEquipExpPlus, 1000, 10, CanForge);
  sells(improvedPutIn, 3000, 1, CanForge);
  sells(uniqueEquipmentInventory, 500, 100, InThisLife(ElementKind::uniqueEquipment));
  sells(slothTemplateSlot, 10000, 9, InThisLife(ElementKind::parent_sloth));
  sells(autoHabitAllocationSlot, 10000, 3, InThisLife(ElementKind::autoHabitAllocation));
  sells(killAllGuariansBeforeRitual, 2000, 1, HasBeatenGuardian);
  for (RubyItemKind envy : {envy_upgrade1, envy_upgrade2, envy_upgrade3, envy_upgrade4, envy_upgrade5,
                            envy_upgrade6, envy_upgrade7})
    sells(envy, 3000, 1, IsEnvious);
  sells(improvedAutoDevote, 3000, 1, DevotesByItself);
  sells(ePoint3DropChancePlus, 6000, 1, InThisLife(ElementKind::uniqueEquipment));
  sells(slothQueueSlot, 5000, 6, InThisLife(ElementKind::parent_sloth));
  // Belongs to the row just above, as back() is the item added last. A row put in between would
  // get the message instead.
  goods.back().OnPurchased = [](Main& main) {
    main.log->Add(Sentence(DomainSentence::OnQueueSlotNumberChanged));
  };
  sells(tarotMaxDeckSize, 8000, 10, InThisLife(ElementKind::alchemy));
  sells(orbTemplate, 6500, 7, InThisLife(ElementKind::alchemy));
  sells(alchemyImprovedAddAllIngredients, 5000, 1, InThisLife(ElementKind::alchemy));
  return goods;
}

// Prices and gains are both booked under rubyItem.
IEffectDealingSummary& Destination(const Main& main) {
  return (*main.effectDealings)[EffectDealingSummaryKind::rubyItem];
}

}  // namespace

// The order of initialization matters. The base reads the id before a_info is moved from, and
// `cost` reads the price from the member `info`, which is declared before it. The price is negated
// because a dealing adds its value: 200 rubies become -200.
RubyItem::RubyItem(Main& main, RubyItemInfo a_info)
    : IReleaseComplete(main.S.released_RubyItem[a_info.RubyItemId],
                       main.S.completed_RubyItem[a_info.RubyItemId]),
      info(std::move(a_info)),
      cost({std::make_shared<PermanentRsc_Dealing>(PermanentResourceKind::premiumCurrency,
                                                   -info.RequireRubyNum, false)}),
      _main(main) {
  // Tells the summary of the purchases that the save already counts, as Purchase reports only new
  // ones.
  info.Effect.CalculateInThePast(main, Destination(main), PurchasedNum());
}

int RubyItem::PurchasedNum() const { return _main.S.purchasedNum_RubyItem[info.RubyItemId]; }

// A saved count above the limit is shown as the limit: 7 of 5 reads "5 / 5". IsMaxed treats such
// an item as sold out too.
std::string RubyItem::PurchaseNumText() const {
  if (!info.MaxPurchaseNum) return {};
  return std::to_string(std::min(PurchasedNum(), *info.MaxPurchaseNum)) + " / " +
         std::to_string(*info.MaxPurchaseNum);
}

// Items without a limit are never maxed, so the option doesn't hide them.
bool RubyItem::IsShown() const {
  return IsReleased() && !IsCompleted() && !(IsMaxed() && IsOn(_main, OptionKind::hidePurchasedItem));
}

// The comparison with the largest int concerns items without a limit: it keeps the increment in
// Purchase from overflowing. Whether the item is released is a matter for IsShown, not for this
// method.
bool RubyItem::Interactable() const {
  return !IsMaxed() && PurchasedNum() < std::numeric_limits<int>::max() && cost.CanPurchase(_main, 1) &&
         info.Effect.CanPurchase(_main, 1);
}

// Checks again, so a call for an item that is sold out or too dear does nothing. The count is
// raised before OnPurchased, which therefore sees the new number. Saving comes last, so that the
// save holds the payment, the gain and the count together.
void RubyItem::Purchase() {
  if (!Interactable()) return;
  cost.Calculate(_main, Destination(_main), 1);
  info.Effect.Calculate(_main, Destination(_main), 1);
  ++_main.S.purchasedNum_RubyItem[info.RubyItemId];
  _main.log->Add(Sentence(Word("purchased"), Name(info.RubyItemId)));
  if (info.OnPurchased) info.OnPurchased(_main);
  _main.process.platform->SubmitCustomEvent("Use ruby", "Name", info.RubyItemId.Name());
  if (_main.saveManager) _main.saveManager->AutoSave();
}

// IReleaseComplete is a private base, so only the class itself can pass the item on as one.
// RubyShop goes through this method.
void RubyItem::ApplyActive() { ApplyReleaseComplete(_main, *this); }

bool RubyItem::Requires() const { return !info.ToActive || info.ToActive(_main); }
void RubyItem::ReleasedAction() {
  // If the item isn't added, it gets neither a mark nor a message.
  if (!_main.releasables->Add(info.RubyItemId)) return;
  _main.newMarks.Add(info.RubyItemId);
  _main.log->Add(
      Sentence(DomainSentence::UnlockAnnounce, Name(info.RubyItemId), Name(DomainElement::ruby_shop)));
}

RubyShop::RubyShop(Main& main) {
  // The items hold references and constants, and callers keep pointers to them. A deque that only
  // grows at its end never moves them.
  for (RubyItemInfo& item : Goods()) _items.emplace_back(main, std::move(item));
  // Releasing comes first because ReleasedAction sets the marks. In the other order, whatever is
  // released while loading would show up as new.
  main.atStart.Add("the offers of the shop", [this, &main] {
    ApplyActive();
    for (const RubyItem& item : _items) main.newMarks.Remove(item.info.RubyItemId);  // not new after a load
  });
  // Catches requirements that come true during play. These items keep their marks.
  main.timing.Called1p10sList.Add("the offers of the shop", WhenAway::Waits, [this] { ApplyActive(); });
}

void RubyShop::ApplyActive() {
  for (RubyItem& item : _items) item.ApplyActive();
}

RubyItem* RubyShop::Get(RubyItemId id) {
  const auto found =
      std::ranges::find_if(_items, [id](const RubyItem& item) { return item.info.RubyItemId == id; });
  return found == _items.end() ? nullptr : &*found;
}
