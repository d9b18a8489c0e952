/*
 * Keeps the hard modes' progress in the save: a clear count for each mode, the id of the reserved
 * one and the id of the running one. The constructor builds the modes from the master data, and
 * each mode then reapplies what its earlier clears left behind. A mode is reserved first, moves to
 * running in StartReserved, and leaves that state through Clear, which pays rewards, or
 * CancelSelect, which doesn't. These changes of the running mode go through SetCurrent, so that
 * the restrictions follow. A timed callback checks which modes are offered and announces new ones.
 */
#include "game/rebirth/HardModeRoot.h"

#include <algorithm>

#include "engine/Text.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// One shared total for all modes: the Mode constructor and Mode::Clear add to it, and
// RewardSummary prints it.
IEffectDealingSummary& HardmodeRewards(const Main& main) {
  return (*main.effectDealings)[EffectDealingSummaryKind::hardmode];
}

}  // namespace

Mode::Mode(Main& main, const HardmodeMasterData& a_data) : data(a_data), _main(main) {
  // The lasting effects of earlier clears, all at once: a mode without a limit can have any number.
  const int clears = CurrentClearNum();
  if (clears <= 0) return;
  IEffectDealingSummary& destination = HardmodeRewards(main);
  for (const auto replay : {DealingList::Replay::ThisRun, DealingList::Replay::ThePast})
    data.rewards.CalculateInThePast(main, destination, 1, replay, clears);
  // A reward for a single clear counts again only if its number has been reached and it has to be
  // calculated every time. With 3 clears, such a reward for clear 2 is applied and one for clear 4
  // is not. The others had their effect once, in Clear, and repeating them here would give them
  // again.
  for (const auto& [number, reward] : data.specificRewards)
    if (number >= 1 && number <= clears && reward->ToCalculateEverytime())
      reward->Calculate(main, destination, 1);
}

int Mode::CurrentClearNum() const { return _main.S.hardmodeSave_true.clearNum[data.kind]; }

// A limit of 0 means no limit, so such a mode never counts as used up. With a limit of 5 this
// turns true at the fifth clear.
bool Mode::HasBeenCleared() const { return data.maxClearNum != 0 && CurrentClearNum() >= data.maxClearNum; }

bool Mode::IsReleaseMet() const { return !data.toBeActive || data.toBeActive->IsMet(_main); }

// Uses the result of the last timed check; before the first one there is none, and the condition
// is evaluated directly.
bool Mode::ToBeActive() const { return _toBeActive ? *_toBeActive : IsReleaseMet(); }

void Mode::UpdateRelease() {
  const bool isMet = IsReleaseMet();
  // An empty optional doesn't equal false, so a mode that is already offered at the first check is
  // stored without a message. Only a change from false to true is announced, and since the result
  // can fall back to false, that can happen more than once.
  if (isMet && _toBeActive == false)
    _main.log->Add(Sentence(DomainSentence::UnlockAnnounce, Name(), ::Name(DomainElement::hardmode)));
  _toBeActive = isMet;
}

void Mode::Clear() {
  // The count is raised first, so clearedNum is the number of this clear. Going from 1 to 2 pays
  // the general rewards and those listed for clear 2 exactly.
  const int clearedNum = ++_main.S.hardmodeSave_true.clearNum[data.kind];
  data.rewards.Calculate(_main, HardmodeRewards(_main), 1);
  for (const auto& [number, reward] : data.specificRewards)
    if (number == clearedNum) reward->Calculate(_main, HardmodeRewards(_main), 1);
}

std::string Mode::Name() const { return ::Name(data.kind) + " : " + ::Name(data.varnelKind); }

std::string Mode::NameToString() const {
  const std::string counted = Name() + " #" + std::to_string(CurrentClearNum());
  return data.maxClearNum == 0 ? counted : counted + "/" + std::to_string(data.maxClearNum);
}

std::string Mode::Condition() const { return Sentence(DomainSentence::Clear_XXX, ::Name(data.varnelKind)); }

std::vector<std::string> Mode::Restriction() const {
  std::vector<std::string> lines;
  for (const HardmodeRestrictionId restriction : data.restriction) lines.push_back(::Name(restriction));
  // The level for the present number of clears, so this line changes after each clear while the
  // restrictions above it stay.
  lines.push_back(::Name(DomainOther::PrideLevel) + " " +
                  std::to_string(PrideLevelAfter(data, CurrentClearNum())));
  return lines;
}

std::vector<std::string> Mode::Rewards() const {
  std::vector<std::string> lines;
  for (const DealingPtr& reward : data.rewards.GetContents()) lines.push_back(reward->Detail(_main, 1));
  for (const auto& [number, reward] : data.specificRewards)
    lines.push_back(
        Sentence(DomainSentence::SpecificClearBonus_Hardmode, PlaceNumber(number), reward->Detail(_main, 1)));
  return lines;
}

std::string Mode::Description() const { return ::Description(data.kind); }

// ---- All of them

HardModeRoot::HardModeRoot(Main& main) : _main(main) {
  // Without master data the list stays empty, and the lookups below return nullptr.
  if (const MasterData* const content = main.process.masterData.get()) {
    // Nothing is added to _modes after this loop, which keeps the pointers that GetMode hands out
    // valid. Each mode holds a reference to its row, so the master data has to outlive it.
    for (const HardmodeMasterData& data : content->hardmodes)
      if (data.kind != HardmodeKind::nothing) _modes.emplace_back(main, data);
  }
  // The callback captures this object, which therefore must not move while the list can still call
  // it.
  main.timing.Called1psList.Add("hard modes", WhenAway::Waits, [this] {
    for (Mode& mode : _modes) mode.UpdateRelease();
  });
}

// The kind "nothing" is never in the list, so a save without a running or reserved mode gives
// nullptr here, as does an id that has no row.
const Mode* HardModeRoot::GetMode(HardmodeId id) const {
  const auto found = std::ranges::find(_modes, id, [](const Mode& mode) { return mode.data.kind; });
  return found == _modes.end() ? nullptr : &*found;
}

const Mode* HardModeRoot::CurrentMode() const { return GetMode(_main.S.hardmodeSave_true.currentHardmode); }

const Mode* HardModeRoot::ReservedMode() const { return GetMode(_main.S.hardmodeSave_true.reservedHardmode); }

std::vector<const Mode*> HardModeRoot::GetModesBy(HardmodeLabelId label) const {
  std::vector<const Mode*> modes;
  for (const Mode& mode : _modes)
    if (mode.data.label == label && mode.ToBeActive()) modes.push_back(&mode);
  return modes;
}

bool HardModeRoot::CanReserve(HardmodeId id) const {
  const Mode* const mode = GetMode(id);
  return mode && mode->ToBeActive() && !mode->HasBeenCleared() && !CurrentMode();
}

void HardModeRoot::Reserve(HardmodeId id) {
  if (!CanReserve(id)) return;
  // Overwrites an earlier reservation without a message. ReservedMode() can be dereferenced below
  // because CanReserve has just found this id.
  _main.S.hardmodeSave_true.reservedHardmode = id;
  _main.log->Add(Sentence(DomainSentence::Reserve_Hardmode, ReservedMode()->NameToString()));
}

void HardModeRoot::CancelReservedMode() {
  // The pointer is taken before the id is erased, since ReservedMode() would return nullptr
  // afterwards and the message needs the name.
  const Mode* const mode = ReservedMode();
  if (!mode) return;
  _main.S.hardmodeSave_true.reservedHardmode = HardmodeKind::nothing;
  _main.log->Add(Sentence(DomainSentence::Cancel_Hardmode, mode->NameToString()));
}

void HardModeRoot::CancelSelect() {
  const Mode* const mode = CurrentMode();
  if (!mode) return;
  SetCurrent(HardmodeKind::nothing);
  _main.log->Add(Sentence(DomainSentence::Cancel_Hardmode, mode->NameToString()));
}

void HardModeRoot::CancelSelectWithWindow() {
  if (const Mode* const mode = CurrentMode()) {
    // CancelSelect looks up the running mode again on confirmation, so it does nothing if the mode
    // has ended by then.
    _main.windows.CreateDefault(
        [this] { CancelSelect(); },
        Sentence(Word("endsHardMode"), mode->NameToString()) + "\n\n" + Name(DomainOther::Are_you_really_ok),
        Name(Word("ok")));
  }
}

void HardModeRoot::Select(VarnelId varnel) {
  StartReserved(ReservedMode() && ReservedMode()->data.varnelKind == varnel);
}

void HardModeRoot::SelectReservedMode() { StartReserved(ReservedMode() != nullptr); }

void HardModeRoot::StartReserved(bool fits) {
  // A running mode is never replaced; it goes on into the next life. The exchange empties the
  // reservation and passes its id on in one step. If the mode doesn't fit, the reservation stays
  // for a later life.
  if (fits && !CurrentMode())
    SetCurrent(std::exchange(_main.S.hardmodeSave_true.reservedHardmode, HardmodeKind::nothing));
  // Also names a mode that merely goes on from the life before.
  if (CurrentMode()) _main.log->Add(Sentence(DomainSentence::Select_Hardmode, CurrentMode()->NameToString()));
}

void HardModeRoot::Clear(VarnelId varnel) {
  for (Mode& mode : _modes) {
    // Only the running mode can pass, and only in its own scenario and below its limit. Once
    // SetCurrent has run, CurrentMode() is nullptr and the remaining modes are skipped.
    if (&mode != CurrentMode() || mode.data.varnelKind != varnel || mode.HasBeenCleared()) continue;
    // Taken before the count rises, so the message shows the try that was won: the second clear of
    // five is logged with "#1/5".
    const std::string name = mode.NameToString();
    mode.Clear();
    SetCurrent(HardmodeKind::nothing);
    _main.log->Add(Sentence(DomainSentence::Clear_Hardmode, name));
  }
}

void HardModeRoot::SetCurrent(HardmodeId id) {
  // The id must be stored before UpdateCache, which gets no argument. Writing the id elsewhere
  // without these two calls would leave the restrictions of the previous mode in force.
  _main.S.hardmodeSave_true.currentHardmode = id;
  _main.hardmodeRestrictions->UpdateCache();
  _main.isDirty_upgradeAction = true;
}

std::string HardModeRoot::GetNextModeString() const {
  // The running mode comes first, as in StartReserved, where it keeps a reserved one from
  // starting.
  if (CurrentMode()) return Sentence(Word("hardModeGoesOn"), CurrentMode()->NameToString());
  return ReservedMode() ? Name(DomainOther::nextHardmodeColon) + ReservedMode()->NameToString() : "";
}

std::shared_ptr<const IPopUpInfo> HardModeRoot::RewardSummary() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    const std::string summary = HardmodeRewards(_main).GetSummary("\n");
    popUp.wide = true;
    popUp.title = Name(DomainOther::Effect_Summary);
    popUp.words = summary.empty() ? Name(Word("noRewardsYet")) : summary;
  });
}
