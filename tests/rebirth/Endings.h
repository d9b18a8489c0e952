/*
 * Builds the content for tests of what comes after an ending: two short scenarios and three hard
 * modes in place of the shipped modes. Content adds them while the shipped data is loaded and
 * keeps the result, which later calls share. A game has to run on this content from the start of
 * its life. Reach then takes an ending by the same click as a player, so that its rewards and
 * unlocks go through the normal path.
 */
#pragma once

#include "game/content/ContentWords.h"
#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/GameWords.h"
#include "game/Main.h"
#include "game/resources/ResourceDealings.h"
#include "game/Rewards.h"
#include "game/stats/EffectDealings.h"
#include "game/story/ContentConditions.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/HardmodeLabelKind.h"
#include "kinds/generated/HardmodeRestrictionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Folders.h"

// The shipped content with endings that cost nothing, and rewards whose sum shows which of them were given.
//
//   scenario  clears  opens                 each clear         first clear  last clear
//   varnelA   3       at once               1 ruby, +10 % *    10 rubies    100 rubies, +100 % *
//   varnelB   1       after a clear of A    -                  -            -
//
//   hard mode  scenario  limit  pride     opens               each clear        second clear
//   habit1A    A         2      2, 5 ...  at once             1000, +20 % **    10000, +100 % **
//   noGreedA   A         -      1         at once
//   statsB     B         -      1         after a clear of A
//                                                              * loop_speed   ** seeds_drop_amount
namespace Endings {

constexpr VarnelId A = VarnelKind::varnelA, B = VarnelKind::varnelB;
constexpr HardmodeId OneHabit = HardmodeKind::habit1A, NoGreed = HardmodeKind::noGreedA,
                     Weak = HardmodeKind::statsB;

inline DealingPtr Rubies(double amount) {
  return std::make_shared<PermanentRsc_Dealing>(PermanentResourceKind::premiumCurrency, amount, false);
}
// The increase is a share: 0.1 means 10 % more.
inline DealingPtr More(SingleEffectId of, double increase) {
  return std::make_shared<LevelEffect_Dealing>(of, StatsType::Multiplicative, increase, false);
}

// Resets both scenarios to defaults before filling them, so nothing of their shipped bonuses or
// conditions remains and a sum of rewards comes from this code alone.
inline void AddScenarios(MasterData& data) {
  for (const auto& [id, step] : {std::pair(A, UpgradeKind::varnelA), std::pair(B, UpgradeKind::varnelB)}) {
    *data.varnels[id] = {};
    data.varnels[id]->VarnelId = id;
    data.varnels[id]->UpgradeIdToClear = step;
    data.varnels[id]->MaxClearNum = 1;
    UpgradeActionMasterData& ending = *data.upgrades[step];
    // Everything not named here falls back to its default, including the cost. The event is read
    // before the assignment overwrites the upgrade, so it survives.
    ending = {.kind = step, .MaxClearNum = 1, .Event = ending.Event};
    // Taking the ending clears its scenario and opens the page of reincarnation, where the next
    // life is chosen.
    ending.completeEffect = DealingList(
        {ClearVarnel_Dealing(id), ElementUnlock_Dealing(ElementKind::reincarnation, true, false)});
  }
  VarnelInfo& a = *data.varnels[A];
  // The bonuses add up per clear: 1 + 10 rubies for the first, 1 for the second and 1 + 100 for
  // the third, 113 in all. Each sum on the way tells which of them were paid.
  a.MaxClearNum = 3;
  a.EachClearBonus = DealingList({Rubies(1), More(SingleEffectKind::loop_speed, 0.1)});
  a.FirstClearBonus = DealingList({Rubies(10)});
  a.CompleteClearBonus = DealingList({Rubies(100), More(SingleEffectKind::loop_speed, 1)});
  VarnelInfo& b = *data.varnels[B];
  // The same condition hides the name, so the scenario stays unknown until it can be chosen.
  b.Restrictions.Add(VarnelClearNumberRestriction(A, 1));
  b.ConditionToShowName = b.Restrictions;
}

inline void AddHardModes(MasterData& data) {
  // Drops the shipped modes, so tests can count on these three and on which labels are empty.
  data.hardmodes = {};
  // Fills in the common case, a mode of level 1 that is open at once. The calls below change only
  // what differs.
  const auto add = [&](HardmodeId id, VarnelId varnel, HardmodeLabelKind label) -> HardmodeMasterData& {
    HardmodeMasterData& mode = data.hardmodes.Add(id);
    mode.kind = id;
    mode.varnelKind = varnel;
    mode.label = label;
    mode.initial_level = 1;
    mode.toBeActive = std::make_shared<TrueCondition>();
    return mode;
  };
  HardmodeMasterData& oneHabit = add(OneHabit, A, HardmodeLabelKind::ed1);
  oneHabit.restriction = {HardmodeRestrictionKind::habit1, HardmodeRestrictionKind::noDarkRitual};
  oneHabit.maxClearNum = 2;
  oneHabit.initial_level = 2;
  // The level is 2 at first and 5 after one clear.
  oneHabit.increase_level_per_clear = 3;
  oneHabit.rewards = DealingList({Rubies(1000), More(SingleEffectKind::seeds_drop_amount, 0.2)});
  // The number in front is the clear that brings the reward. It comes on top of the usual one, so
  // the second clear gives 1000 + 10000 rubies.
  oneHabit.specificRewards = {{2, Rubies(10'000)}, {2, More(SingleEffectKind::seeds_drop_amount, 1)}};
  add(NoGreed, A, HardmodeLabelKind::ed1).restriction = {HardmodeRestrictionKind::noGreed};
  add(Weak, B, HardmodeLabelKind::ed2).toBeActive = VarnelClearNumberRestriction(A, 1);
}

inline std::shared_ptr<const MasterData> Content() {
  // Loading is done once, at the first call, and the tests share the result. It is const because a
  // change by one test would reach the others.
  static const auto content = [] {
    ContentWords words = GameWords();
    words.patches.emplace_back([](MasterData& data, ContentReport&) {
      AddScenarios(data);
      AddHardModes(data);
    });
    return LoadContent(ShippedContent(), words).masterData;
  }();
  return content;
}

// Releases the ending of this scenario, and takes it.
inline void Reach(Main& game, VarnelId scenario) {
  // The id is looked up in this content, so the game must use it too. The ending is released by
  // hand, without asking for its conditions or those of the scenario.
  const UpgradeId ending = Content()->varnels[scenario]->UpgradeIdToClear;
  game.SR.released_upgrade[ending] = true;
  game.upgradeActions->Get(ending)->OnClick();
}

}  // namespace Endings
