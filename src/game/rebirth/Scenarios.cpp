/*
 * Tracks how often each scenario was cleared and pays the bonuses for it. The save has two counts
 * for each scenario, clears and paid rewards; Update, called by a timer, pays one missing reward
 * at a time until the second catches up with the first or reaches the limit. On construction a
 * scenario applies its paid rewards again in the form for past ones. The ending's picture is
 * derived from the same clear count, and Scenarios keeps the one that was last opened.
 */
#include "game/rebirth/Scenarios.h"

#include <algorithm>

#include "engine/Text.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/EffectInformation.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/VarnelKind.h"

namespace {
constexpr const char* UnknownScenario = "???";
}

Varnel::Varnel(Main& main, const VarnelInfo& a_info) : info(a_info), _main(main) {
  // Applies the lasting effects of rewards that were paid. Update pays the others.
  const int paid = std::min(main.S.gotRewardNum_varnel[info.VarnelId], info.MaxClearNum);
  // Goes through the clears by number because the first and the last have bonuses of their own.
  // The limit on paid keeps a save with more paid rewards than MaxClearNum from applying too many.
  for (int clear = 1; clear <= paid; ++clear) CalculateAllReward(clear, true);
}

int Varnel::ClearNum() const { return _main.S.clearNum_varnel[info.VarnelId]; }

bool Varnel::RestrictionHasMet() const {
  // The saved flag and an earlier clear each suffice, so the conditions are evaluated only while
  // neither holds.
  return _main.S.metCondition_varnel[info.VarnelId] || ClearNum() > 0 ||
         info.Restrictions.AllAreTrue(_main, true);
}

void Varnel::Update() {
  // Storing the result is what makes it last if the conditions fail later.
  if (RestrictionHasMet()) _main.S.metCondition_varnel[info.VarnelId] = true;
  PayReward();
}

// Pays the reward of the oldest unpaid clear.
void Varnel::PayReward() {
  // A reference into the save, so raising it below records the payment.
  int& paid = _main.S.gotRewardNum_varnel[info.VarnelId];
  if (paid >= info.MaxClearNum || paid >= ClearNum()) return;
  // One reward a call: with 3 clears and 1 paid, the next two calls pay numbers 2 and 3. A
  // negative count is treated as 0, so the first payment is number 1.
  paid = std::max(paid, 0) + 1;
  CalculateAllReward(paid, false);
  _main.log->Add(Sentence(DomainSentence::VarnelAnnounce, Name()));
}

void Varnel::CalculateAllReward(int clearedNum, bool isInThePast) {
  IEffectDealingSummary& destination = (*_main.effectDealings)[EffectDealingSummaryKind::varnel];
  const auto pay = [&](const DealingList& bonus) {
    if (isInThePast)
      bonus.CalculateInThePast(_main, destination, 1);
    else
      bonus.Calculate(_main, destination, 1);
  };
  // With a limit of 5, clear 1 gives the each and first bonuses, clears 2 to 4 the each bonus
  // alone, and clear 5 the each and complete ones. With a limit of 1 the single clear gives all
  // three.
  pay(info.EachClearBonus);
  if (clearedNum == 1) pay(info.FirstClearBonus);
  if (clearedNum == info.MaxClearNum) pay(info.CompleteClearBonus);
}

// ---- Texts

bool Varnel::IsKnown() const { return info.ConditionToShowName.AllAreTrue(_main, true); }

std::string Varnel::Name() const { return IsKnown() ? ::Name(info.VarnelId) : UnknownScenario; }

std::string Varnel::Description() const { return IsKnown() ? ::Description(info.VarnelId) : ""; }

std::string Varnel::ClearNumText() const {
  const std::string limit = std::to_string(info.MaxClearNum), count = std::to_string(ClearNum());
  // Clears go on counting past the limit, but the fraction doesn't: 7 clears with a limit of 5
  // give "5 / 5" and the total of 7 after a tab.
  if (ClearNum() < info.MaxClearNum) return count + " / " + limit;
  return limit + " / " + limit + "\t" + Sentence(Word("totalClears"), count);
}

std::string Varnel::StringifyFirstClearBonus() const {
  if (!IsKnown()) return UnknownScenario;
  std::vector<std::string> parts{info.FirstClearBonus.ProgressDetail(_main, 1, "\n")};
  // The passive effects on resources are listed with the first clear's bonus, by type and without
  // amounts.
  for (const AddResourceEffectData& passive : info.ResourcePassiveSkill) {
    parts.push_back(Sentence(DomainSentence::Add_Effects_to_XXX, ::Name(passive.ResourceId)));
    for (const EffectGrowth& growth : passive.LevelEffects)
      parts.push_back(" - " + LabelToString(growth.effect.EffectType));
  }
  return Join(parts, "\n");
}

std::string Varnel::StringifyEachClearBonus() const {
  return IsKnown() ? info.EachClearBonus.ProgressDetail(_main, 1, "\n") : UnknownScenario;
}

std::string Varnel::StringifyCompleteClearBonus() const {
  return IsKnown() ? info.CompleteClearBonus.ProgressDetail(_main, 1, "\n") : UnknownScenario;
}

void Varnel::ApplyPopUp(PopUp& popUp) const {
  popUp.title = Name();
  popUp.words = Description();
  popUp.AddSection(::Name(OtherId(OtherKind::first_clear_bonus_label)), StringifyFirstClearBonus());
  popUp.AddSection(::Name(OtherId(OtherKind::each_clear_bonus_label)), StringifyEachClearBonus());
  popUp.AddSection(::Name(OtherId(OtherKind::complete_bonus_label)), StringifyCompleteClearBonus());
}

// ---- Pictures

std::optional<EndingIllustration> Varnel::Illustration() const {
  if (ClearNum() <= 0 || !VarnelHasIllustration(info.VarnelId)) return std::nullopt;
  // The counts are copied, so a picture that is already open keeps its step when the scenario is
  // cleared again.
  return EndingIllustration{info.VarnelId, ClearNum(), info.MaxClearNum};
}

int EndingIllustration::Step() const {
  // A full count is handled first, so all steps show even with a limit of 0. Otherwise the share
  // is rounded down: 2 of 3 clears give 10 / 3 = 3 steps, and 1 of 10 gives 0. The product is 64
  // bits wide so that a large count can't overflow, and the divisor is at least 1.
  if (clearNum >= maxClearNum) return Steps;
  return static_cast<int>(int64_t{std::max(clearNum, 0)} * Steps / std::max(maxClearNum, 1));
}

std::string EndingIllustration::NameText() const {
  return "ED" + std::to_string(varnel.Order) + " : " + Name(varnel);
}

std::string EndingIllustration::ClearNumText() const {
  return clearNum < maxClearNum ? Sentence(Word("endingClears"), clearNum, maxClearNum)
                                : Sentence(Word("endingComplete"), clearNum);
}

bool VarnelHasIllustration(VarnelId varnel) {
  // Compares identifiers by order, so a kind inserted between varnelA and varnelH counts as having
  // a picture.
  return varnel >= VarnelId(VarnelKind::varnelA) && varnel <= VarnelId(VarnelKind::varnelH);
}

std::vector<VarnelId> CompletedIllustrations(const MasterData& content,
                                             const PerKind<VarnelKind, int>& clearNum) {
  std::vector<VarnelId> completed;
  for (const VarnelId id : VarnelId::All()) {
    const VarnelInfo* const info = content.varnels[id];
    // A limit of 0 is left out, because a scenario with no clears at all would otherwise pass as
    // complete.
    if (info && info->MaxClearNum != 0 && clearNum[id] >= info->MaxClearNum && VarnelHasIllustration(id))
      completed.push_back(id);
  }
  return completed;
}

// ---- All of them

Scenarios::Scenarios(Main& main) : _main(main) {
  if (const MasterData* const content = main.process.masterData.get()) {
    // The list isn't changed after this loop, so pointers from Find stay valid. Identifiers
    // without a row get no entry.
    for (const VarnelId id : VarnelId::All())
      if (id != VarnelKind::nothing && content->varnels[id]) _list.emplace_back(main, *content->varnels[id]);
  }
  main.timing.Called10psList.Add("scenarios", WhenAway::Waits, [this] {
    for (Varnel& varnel : _list) varnel.Update();
  });
}

const Varnel* Scenarios::Find(VarnelId id) const {
  const auto found = std::ranges::find(_list, id, [](const Varnel& each) { return each.info.VarnelId; });
  return found == _list.end() ? nullptr : &*found;
}

void Scenarios::ShowIllustration(VarnelId id) {
  const Varnel* const varnel = Find(id);
  if (!varnel || !varnel->Illustration()) return;
  // Set before the page opens, so that ShownIllustration already returns this picture to it.
  _illustration = varnel->Illustration();
  _main.pages->Open(PageKind::ending);
}
