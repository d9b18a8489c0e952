/*
 * Turns what the player can spare into lasting gains. The four functions don't depend on one
 * another and keep nothing between calls; they return whether they did something. The first two
 * weigh a price against the demands of the goals before they click. BuyImprovements settles on one
 * action a call, so repeated calls spread the uses over the actions.
 */
#include "support/player/Improvements.h"

#include <algorithm>

#include "game/actions/InstantActions.h"
#include "game/content/MasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/dungeons/Guardians.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/rebirth/Achievements.h"
#include "game/rebirth/Titles.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/RubyShop.h"
#include "kinds/generated/RubyItemKind.h"

namespace autoplay {

bool BuyImprovements(Main& main, PlayerState& state) {
  const Demands& demands = state.goals.demands;
  InstantAction* chosen = nullptr;
  double fewestUses = Never, times = 0;
  for (InstantAction& action : main.instantActions->List()) {
    if (!action.IsActive() || !HasLastingEffect(action.data.effect) || !action.CanClick()) continue;
    Amounts price;
    price.AddCosts(main, action.data.cost);
    const auto uses = static_cast<double>(main.S.clearNum_instant[action.kind]);
    // Of resources that can't be produced, an action may use no more in total than the next step costs.
    const auto isItsShare = [&](const Amount& cost) {
      // With 3 uses, a cost of 10 and a next step at 50, a fourth use passes, as 40 is below 50; a
      // fifth would make 50 and is refused.
      return !state.ways.IsRenewable(cost.good) && (uses + 1) * cost.value < demands.least[cost.good];
    };
    double spare = demands.TimesSpare(main, price);
    if (spare < 1 && std::ranges::all_of(price, isItsShare)) spare = 1;
    // Raising the limit of a resource that it costs is useful only when that resource is nearly full.
    const auto makesIdleRoom = [&](const Amount& cost) {
      return cost.good.IsResource() && Improves(action.data.effect, LimitOf(cost.good.AsResource())) &&
             !cost.good.IsNearlyFull(main);
    };
    if (spare < 1 || uses >= fewestUses || std::ranges::any_of(price, makesIdleRoom)) continue;
    chosen = &action;
    fewestUses = uses;
    // Half of what is spare gets used, from 1 to 8 times: 10 gives 5, 30 gives 8. Never marks that
    // all is to be used at once, which takes more than 40 to spare and more than half of what is
    // owned.
    times = spare > 40 && spare > 0.5 * price.TimesOwned(main) ? Never : std::clamp(spare / 2, 1.0, 8.0);
  }
  if (!chosen) return false;
  if (times == Never) return chosen->UseAll(), true;
  for (; times >= 1; --times) chosen->ExecuteClick();
  return true;
}

bool VisitGuardians(Main& main, PlayerState& state) {
  bool hasClicked = false;
  for (const GuardianData& guardian : Guardians::All()) {
    InstantAction* const action = (*main.instantActions)[guardian.killAll];
    if (!action || !action->CanClick()) continue;
    Amounts price;
    price.AddCosts(main, action->data.cost);
    if (state.goals.demands.TimesSpare(main, price) >= 1) action->ExecuteClick(), hasClicked = true;
  }
  return hasClicked;
}

bool ClaimAwards(Main& main, PlayerState&) {
  bool hasClicked = false;
  main.achievements->Release();
  for (Achievement& achievement : main.achievements->List()) {
    if (achievement.CanClaim()) achievement.Claim(), hasClicked = true;
  }
  const std::vector<HeroTitle*> titles = main.titles->Earned();
  // Searched from the end, because max_element returns the first of equals: of two titles with the
  // same rank the later one wins.
  const auto best = std::ranges::max_element(titles.rbegin(), titles.rend(), {}, [&](const HeroTitle* title) {
    return main.process.masterData->titles[title->kind]->Rank;
  });
  // Without the check for the current title, this would report a click on each call.
  if (best != titles.rend() && !(*best)->IsCurrent()) (*best)->SetTitle(), hasClicked = true;
  return hasClicked;
}

bool UseItems(Main& main, PlayerState&) {
  bool hasUsed = false;
  for (ConsumeItem& item : main.consumeItems->List()) {
    if (!item.IsUsedByHand() || item.RemainTime() > 0 || !item.CanUse()) continue;
    item.Use();
    hasUsed = true;
  }
  RubyItem* wanted = nullptr;
  for (const RubyItemId kind : {RubyItemKind::partySlot, RubyItemKind::questSlot, RubyItemKind::squadSlot}) {
    RubyItem* const item = main.rubyShop->Get(kind);
    // The slot bought least often so far wins, and a tie goes to the earlier one in the list
    // above.
    if (item && item->IsShown() && item->Interactable() &&
        (!wanted || item->PurchasedNum() < wanted->PurchasedNum()))
      wanted = item;
  }
  if (wanted) wanted->Purchase();
  return hasUsed || wanted;
}

}  // namespace autoplay
