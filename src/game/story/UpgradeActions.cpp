/*
 * Carries out the clears of story steps: paying, applying effects, counting, locking other steps
 * and deciding what is on offer. Counts are kept twice, in SR for this life and in S for all
 * lives. On construction a step is built for each row in use, and the effects of its saved clears
 * are replayed. Afterwards OnClick changes a step and raises a dirty flag, and Update then
 * rechecks release and completion of the steps that aren't finished. ReportError logs what a
 * failing step threw, so that the others can go on.
 */
#include "game/story/UpgradeActions.h"

#include <algorithm>
#include <exception>
#include <limits>
#include <utility>

#include "engine/Log.h"
#include "engine/Text.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/numbers/CalculateMethod.h"
#include "game/online/BackerList.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/story/Areas.h"
#include "game/story/ContentConditions.h"
#include "game/story/FlagContainer.h"
#include "game/story/Release.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Colors.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

// Stops at the largest int, since a signed overflow is undefined behaviour.
void AddOne(int& count) {
  if (count < std::numeric_limits<int>::max()) ++count;
}

// An entry replaces the normal list for exactly that clear; it isn't added to it. The result is a
// reference into one of the arguments, so both must outlive its use.
const DealingList& Find(const std::map<int, DealingList>& specific, int clearNum, const DealingList& normal) {
  const auto found = specific.find(clearNum);
  return found == specific.end() ? normal : found->second;
}

// Clears with a cost or an effect of their own are not scaled.
double Factor(const std::map<int, DealingList>& specific, int clearNum, const ICalculateMethod* method) {
  // The method counts from 0, so the third clear asks it for 2.
  return specific.contains(clearNum) ? 1 : ValueOrDefault(method, 1, clearNum - 1, 1);
}

// "Closes for this life after: Leave without Norn or ...". Empty if nothing does.
std::string WhatCloses(const Main& main, const ConditionList& completeConditions) {
  std::vector<Lack> lacks;
  for (const ConditionPtr& condition : completeConditions.GetContents())
    if (!condition->IsMet(main)) condition->AddLacks(main, lacks);
  std::string names;
  for (const Lack& lack : lacks) {
    // A step that is closed can't close another.
    if (lack.kind == Lack::Kind::Step && main.SR.completed_upgrade[UpgradeId(lack.order)]) continue;
    if (!names.empty()) names += Name(Word("orCondition"));
    // The amount counts clears from 1 and UpgradeName from 0: an amount of 2 gives the name of the
    // second clear.
    if (lack.kind == Lack::Kind::Step)
      names += UpgradeName(UpgradeId(lack.order), static_cast<int>(lack.amount) - 1);
    else if (lack.kind == Lack::Kind::Victories)
      names += Name(DungeonId(lack.order));
    else if (lack.condition)
      names += lack.condition->Detail(main);
  }
  return names.empty() ? names : Sentence(DomainSentence::UpgradeAction_CompleteCondition, names);
}

}  // namespace

UpgradeAction::UpgradeAction(Main& main, const UpgradeActionMasterData& a_data, int folderIndex,
                             const UpgradeSetting* setting)
    : IReleaseComplete(main.SR.released_upgrade[a_data.kind], main.SR.completed_upgrade[a_data.kind]),
      data(a_data),
      FolderIndex(folderIndex),
      _main(main),
      _setting(setting) {}

void UpgradeAction::Click() {
  // A step asks if its row demands it or if it would lock others. With the option off it is done
  // at once.
  const bool asks = data.HasConfirmationWindow || !_main.flags->EventsLockedNextBy(Kind()).empty();
  if (!asks || !IsOn(_main, OptionKind::enableNextActionConfirmationWindow)) {
    OnClick();
  } else if (IsActive() && Interactable()) {
    // The answer counts only for this clear: a queue or another window may have done it meanwhile.
    const int asked = NextClearNum();
    const auto confirm = [this, asked] {
      // If clear 2 was asked for and is done by other means first, the number has moved on and the
      // answer is dropped. OnClick checks the rest again, since other things may have changed too.
      if (NextClearNum() == asked) OnClick();
    };
    _main.windows.CreateDefault(confirm, Question(), ::Name(DomainOther::Yes), Windows::Width::medium);
  }
}

bool UpgradeAction::IsEnding() const {
  const auto& scenarios = _main.process.masterData->varnels;
  return std::ranges::any_of(scenarios,
                             [this](const VarnelInfo& one) { return one.UpgradeIdToClear == Kind(); });
}

std::string UpgradeAction::Question() const {
  const std::string others = Caution(_main, _main.flags->GetNameOfEventsLockedBy(Kind()));
  std::string consequence;
  if (IsEnding()) {
    consequence = ::Name(Word("isAnEnding"));
  } else if (others.empty() && !_main.flags->EventsLockedNextBy(Kind()).empty()) {
    // None of them is on offer yet.
    consequence =
        ::Name(data.ToInheritPreviousLoop ? Word("locksOtherStepsForGood") : Word("locksOtherSteps"));
  }
  const std::string lines[] = {"<b>" + Name() + "</b>", others, consequence,
                               ::Name(DomainOther::nextActionConfirmationWindow)};
  return Join(lines, "\n");
}

void UpgradeAction::OnClick() {
  // Fixed before anything changes: cost, answer and effect must belong to the same clear, and
  // Count raises the number.
  const int next = NextClearNum();
  if (next > data.MaxClearNum || !IsActive() || !Interactable()) return;

  GetCost(next).Calculate(_main, Destination(), GetCostFactor(next));
  if (const std::string& answer = UpgradeAnswer(Kind(), next - 1); !answer.empty()) _main.log->Add(answer);
  // The clear is counted even if an effect throws, since it has been paid.
  try {
    GetEffect(next).Calculate(_main, Destination(), GetEffectFactor(next));
  } catch (const std::exception& error) {
    _main.upgradeActions->ReportError(*this, error.what());
  }
  // Counting comes after the effects, because some of them test for a count of 0 to recognise the
  // first clear. The completion check below needs the new count.
  Count();
  _main.flags->LockEventsBy(Kind());
  // Updates this step at once, so that it isn't still active after its last clear; the others
  // follow in the next Update, which the flag brings forward.
  ApplyReleaseComplete(_main, *this);
  _main.isDirty_upgradeAction = true;
}

void UpgradeAction::Count() {
  int& clearNum = _main.SR.clearNum_upgrade[Kind()];
  AddOne(clearNum);
  AddOne(_main.S.clearNum_upgrade[Kind()]);
  // Counts how often the n-th clear of a life was done. For a step that isn't inherited, lives
  // with 3 and 1 clears leave {2, 1, 1}, while the total in S is 4. The list grows with zeros as
  // needed.
  std::vector<int>& ordinals = _main.S.clearNumOrdinal_upgrade[Kind()].list;
  if (clearNum < 1) {
    Debug::Log("UpgradeAction", "Cleared number should be positive");
  } else {
    const auto ordinal = static_cast<size_t>(clearNum);
    if (ordinals.size() < ordinal) ordinals.resize(ordinal);
    AddOne(ordinals[ordinal - 1]);
  }
  _main.SR.toShowName_history[data.historyKind] = true;
}

bool UpgradeAction::IsActive() const { return IsReleased() && !IsCompleted(); }
bool UpgradeAction::OriginalIsActive() const { return IsActive() && _main.areas->IsHere(data.Areas); }

// Returns the first obstacle found: cost and effect, then the restrictions of the row, then those
// from the flags. A check that throws counts as an obstacle, so a broken step is held back and the
// caller gets no exception.
Obstacle UpgradeAction::WhyNot() const {
  const int next = NextClearNum();
  try {
    if (const Obstacle obstacle =
            ::WhyNot(_main, GetCost(next), GetCostFactor(next), GetEffect(next), GetEffectFactor(next)))
      return obstacle;
    if (const Obstacle needs = ::WhyNot(_main, data.restrictions)) return needs;
    return ::WhyNot(_main, _main.flags->Restrictions(Kind()));
  } catch (const std::exception& error) {
    _main.upgradeActions->ReportError(*this, error.what());
    return {Obstacle::Other};
  }
}

ConditionList UpgradeAction::Restrictions() const {
  // A copy, so that the restrictions from the flags don't end up in the shared master data.
  ConditionList all = data.restrictions;
  all.AddRange(_main.flags->Restrictions(Kind()));
  return all;
}

// A backer's setting has one name for all clears. Otherwise clear 1 is text 0.
const std::string& UpgradeAction::Name(int clear) const {
  return _setting ? _setting->Name.Get() : UpgradeName(Kind(), clear - 1);
}
const std::string& UpgradeAction::Description(int clear) const {
  return _setting ? _setting->Description.Get() : UpgradeDescription(_main, Kind(), clear - 1);
}

void UpgradeAction::ApplyPopUp(PopUp& popUp, int clear) const {
  popUp.title =
      ShouldShowMaxNumber()
          ? ConcatOnRightTop(Name(clear), Sentence(Word("timesOfMost"), ClearNum(), data.MaxClearNum), 14, 30)
          : Name(clear);
  popUp.words = Description(clear);
  popUp.AddSection(::Name(DomainOther::require), Restrictions().Detail(_main, "\n"));
  popUp.AddSection(::Name(DomainOther::costLabel),
                   GetCost(clear).CostDetail(_main, GetCostFactor(clear), "\n"));
  // A cost above the limit of a resource can't be saved up for.
  if (GetCost(clear).HowManyCanPurchaseIfMax(_main, GetCostFactor(clear)) < 1)
    popUp.AddSection("", Caution(_main, ::Name(Word("noRoom"))));
  popUp.AddSection(::Name(DomainOther::completeEffect),
                   GetEffect(clear).ProgressDetail(_main, GetEffectFactor(clear), "\n"));
  popUp.AddSection("", Caution(_main, _main.flags->GetNameOfEventsLockedBy(Kind())));
}

std::string UpgradeAction::Summary() const {
  const int next = NextClearNum();
  const std::string sections[] = {
      ShouldShowMaxNumber()
          ? FormatText("{0}:{1}/{2}", {::Name(DomainOther::max), ClearNum(), data.MaxClearNum})
          : std::string(),
      Caution(_main, _main.flags->GetNameOfEventsLockedBy(Kind())),
      Caution(_main, IsCompleted() ? "" : WhatCloses(_main, data.completeConditions)),
      Section(DomainOther::require, Restrictions().Detail(_main, "\n")),
      Section(DomainOther::costLabel, GetCost(next).CostDetail(_main, GetCostFactor(next), "\n")),
      Section(DomainOther::completeEffect,
              GetEffect(next).ProgressDetail(_main, GetEffectFactor(next), "\n")),
  };
  return Join(sections, "\n");
}

void UpgradeAction::Highlight(Highlights& highlights) const {
  GetEffect(NextClearNum()).Highlight(_main, highlights, true);
  GetCost(NextClearNum()).Highlight(_main, highlights, false);
}

int UpgradeAction::ClearNum() const { return _main.SR.clearNum_upgrade[Kind()]; }
int UpgradeAction::ClearNumInThePast() const { return _main.S.clearNum_upgrade[Kind()]; }
int UpgradeAction::GetClearNumInThePast(int ordinal) const {
  const std::vector<int>& ordinals = _main.S.clearNumOrdinal_upgrade[Kind()].list;
  // Ordinals start at 1. With a list of 3, ordinal 4 was never reached and gives 0.
  return ordinal < 1 || ordinal > std::ssize(ordinals) ? 0 : ordinals[static_cast<size_t>(ordinal) - 1];
}

const DealingList& UpgradeAction::GetCost(int nextClearNum) const {
  return Find(data.specificCost, nextClearNum, data.initCost);
}
const DealingList& UpgradeAction::GetEffect(int nextClearNum) const {
  return Find(data.specificEffect, nextClearNum, data.completeEffect);
}
double UpgradeAction::GetCostFactor(int nextClearNum) const {
  return Factor(data.specificCost, nextClearNum, data.costMethod.get());
}
double UpgradeAction::GetEffectFactor(int nextClearNum) const {
  return Factor(data.specificEffect, nextClearNum, data.effectMethod.get());
}

IEffectDealingSummary& UpgradeAction::Destination() const {
  return (*_main.effectDealings)[data.effectDestination];
}

bool UpgradeAction::CanAutomate() const {
  if (!IsActive()) return false;
  // With a single clear, or if IsMultiple holds, the very next clear must have been done before:
  // ordinals {2, 1} allow clears 1 and 2 but not 3. Otherwise one clear in the past allows them
  // all.
  return data.MaxClearNum < 2 || IsMultiple(Kind()) ? GetClearNumInThePast(NextClearNum()) != 0
                                                    : ClearNumInThePast() > 0;
}
bool UpgradeAction::ShouldShowMaxNumber() const { return data.MaxClearNum > 1 && !IsMultiple(Kind()); }
bool UpgradeAction::ShouldContinueOnSloth() const {
  return data.MaxClearNum >= 2 && IsMultiple(Kind()) && ClearNum() < data.MaxClearNum;
}

bool UpgradeAction::Requires() const {
  return _main.SR.unlocked_upgrade[Kind()] || data.requireCondition.AnyAreTrue(_main, false);
}

void UpgradeAction::ReleasedAction() {
  if (!IsCompleted()) ReleaseAction(_main, Kind(), Name(), data.Areas);  // not announced if it is locked
}

bool UpgradeAction::CompleteCondition() const {
  // A step is completed by its last clear or by a condition that closes it, possibly without any
  // clear.
  return ClearNum() >= data.MaxClearNum || data.completeConditions.AnyAreTrue(_main, false);
}

void UpgradeAction::CompletedAction() {
  _main.releasables->Remove(Kind());
  // The point is for reaching the last clear; a step that a condition closes earlier gives none.
  if (ClearNum() >= data.MaxClearNum) _main.S.titanPoint += 1;
  bool& isSent = _main.S.sent_completeAnalytics_upgrade[Kind()];
  // The flag lies in S, so the event is sent once in a save, not once per life. It is set only for
  // steps that submit.
  if (data.ToSubmit && !std::exchange(isSent, true)) {
    _main.process.platform->SubmitCustomEvent("Clear action", "Name", Kind().Name());
  }
}

void UpgradeAction::AfterAllInitialization() {
  // Rebuilds the effects from the counts, so it must run once per load; a second run would add
  // them again.
  if (ClearNumInThePast() >= 1) {
    for (const AreaId area : data.Areas) _main.S.released_area[area] = true;
  }
  // This must come before the lines below: both the history and the replay of this run go by
  // ClearNum.
  if (data.ToInheritPreviousLoop) _main.SR.clearNum_upgrade[Kind()] = ClearNumInThePast();
  if (ClearNum() >= 1) _main.SR.toShowName_history[data.historyKind] = true;  // for inherited clears
  // This destination saves its effects.
  if (data.effectDestination == EffectDealingSummaryKind::saved) return;

  // With 5 clears and a maximum of 3, clears 1 to 3 are replayed.
  const int clears = std::min(ClearNum(), data.MaxClearNum);
  for (int clear = 1; clear <= clears; ++clear) {
    GetEffect(clear).CalculateInThePast(_main, Destination(), GetEffectFactor(clear),
                                        DealingList::Replay::ThisRun);
  }
  // The past is replayed by ordinal, since each clear can have its own effect and factor: {3, 1}
  // applies the first clear 3 times and the second once. These counts include this life, and the
  // replay kind tells the two passes apart.
  const std::vector<int>& ordinals = _main.S.clearNumOrdinal_upgrade[Kind()].list;
  for (int clear = 1; clear <= std::ssize(ordinals); ++clear) {
    const int times = GetClearNumInThePast(clear);
    if (times < 1) continue;
    GetEffect(clear).CalculateInThePast(_main, Destination(), GetEffectFactor(clear),
                                        DealingList::Replay::ThePast, times);
  }
}

UpgradeActions::UpgradeActions(Main& main) : _main(main), _byOrder(UpgradeId::Length) {
  if (!main.process.masterData) return;
  const auto& table = main.process.masterData->upgrades;
  std::vector<int> folderIndices(UpgradeId::Length);
  int index = 0;
  for (const UpgradeActionMasterData& row : table)
    folderIndices[static_cast<size_t>(row.kind.Order)] = index++;

  for (const UpgradeId id : UpgradeId::All()) {
    const UpgradeActionMasterData* data = table[id];
    if (!data) continue;
    const UpgradeSetting* setting = nullptr;
    if (data->isBacker) {
      setting = main.process.backers->TryGetUpgradeSetting(id);
      // A backer step without a setting is left out, and its place in _byOrder stays null.
      if (!setting) continue;
      // The changes go to a copy, since the master data are shared. Steps keep hold of their row
      // and _byOrder keeps pointers to steps, so neither container may move its elements as it
      // grows.
      UpgradeActionMasterData& own = _supportersData.emplace_back(*data);
      own.requireCondition.Add(UpgradeCondition(UpgradeKind::timeBentOldMan, 0));
      own.effectDestination = EffectDealingSummaryKind::patronBonus;
      own.completeEffect = setting->Effects;
      own.nextResearvedIdOnSloth = setting->NextId;
      data = &own;
    }
    const auto order = static_cast<size_t>(id.Order);
    _byOrder[order] = &_upgrades.emplace_back(main, *data, folderIndices[order], setting);
  }
  for (UpgradeAction& upgrade : _upgrades) {
    _list.push_back(&upgrade);
    _ahead.push_back(&upgrade);
    // Caught for each step, so that one with a failing effect doesn't stop the others from
    // loading. It stays in the lists.
    try {
      upgrade.AfterAllInitialization();
    } catch (const std::exception& error) {
      ReportError(upgrade, error.what());
    }
  }
  std::ranges::sort(_list, {}, &UpgradeAction::FolderIndex);
  main.areas->AddContent([this](Areas::Set& onOffer) {
    for (const UpgradeAction& upgrade : _upgrades) {
      if (upgrade.IsActive()) Areas::Add(onOffer, upgrade.data.Areas);
    }
  });
}

UpgradeAction* UpgradeActions::Get(UpgradeId id) {
  // A negative order becomes a huge unsigned number and so fails the range check as well.
  const auto order = static_cast<size_t>(id.Order);
  return order < _byOrder.size() ? _byOrder[order] : nullptr;
}

void UpgradeActions::Update(float seconds) {
  _secondsSinceUpdate += seconds;
  // A flagged change is handled in the next call. Without one, a pass each second catches
  // conditions that changed without raising the flag.
  if (!_main.isDirty_upgradeAction && _secondsSinceUpdate < 1) return;
  _secondsSinceUpdate = 0;
  ExecuteUpgradeActionsFixedUpdate();
  _main.isDirty_upgradeAction = false;
}

void UpgradeActions::ExecuteUpgradeActionsFixedUpdate() {
  // A step that is completed but not released stays, since its release may still come. One that
  // finishes in this pass is dropped in the next.
  std::erase_if(_ahead, [](const UpgradeAction* step) { return step->IsReleased() && step->IsCompleted(); });
  for (UpgradeAction* upgrade : _ahead) {
    try {
      ApplyReleaseComplete(_main, *upgrade);
    } catch (const std::exception& error) {
      ReportError(*upgrade, error.what());
    }
  }
}

void UpgradeActions::ReportError(const UpgradeAction& upgrade, const char* cause) {
  std::string error = std::string(upgrade.Kind().Name()) + ": " + cause;
  if (std::ranges::find(_errors, error) != _errors.end()) return;
  Debug::Log("UpgradeAction", error);
  _errors.push_back(std::move(error));
}
