/*
 * Turns the resource will into routine levels, by hand or automatically, with a cooldown between
 * two devotions. The constructor creates the habit routine that produces will and the routines
 * that consume it, and hooks both into the dark ritual, the reincarnation, the notification and
 * the step that runs each second. That step lets the cooldown run, returns will saved from
 * overflow, devotes automatically and then decides how much overflow may be saved next. At a dark
 * ritual the levels move into a banked sum, from which the new amount of will is calculated. Both
 * ways of devoting end in ResetCooldown.
 */
#include "game/routines/WillRoutines.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/numbers/CalculateMethod.h"
#include "game/pages/ReadElement.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/story/ClickActions.h"
#include "game/story/ContentConditions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

using StatsType::Additive, StatsType::Multiplicative;
// Below this rank the notification about will is dismissed, whatever the option says.
constexpr int64_t WillRank = 28;

Resource& Will(Main& main) { return (*main.resources)[ResourceKind::will]; }

HabitRoutineMasterData WillGain() {
  HabitRoutineMasterData gain;
  gain.kind = RoutineKind::willGain;
  gain.group = LevelEffectSummaryKind::will_routine;
  gain.requireConditions = FromTheStart();
  gain.page = ElementKind::will_routine;
  gain.intervalMethod = std::make_shared<BigLinearMethod>(0, 68'400, 0);
  gain.effect.emplace_back(ResourceKind::will, 1, true, true);
  return gain;
}

// Reads the same saved time on which WillRoutines builds its cooldown, so the routines'
// restrictions and the cooldown agree. While time remains, the text of the condition shows how
// much.
ConditionPtr IsRested() {
  return std::make_shared<DelegateCondition>(
      [](const Main& main) { return main.SR.will_remainCooltime <= 0; },
      [](const Main& main) {
        return Name(DomainOther::remaining_time) + " : " + DoubleTimeToDate(main.SR.will_remainCooltime);
      },
      DelegateCondition::Lacks(), ToHide::IfAvailable);
}

// Holds two things that the base data has no place for. The constructor of WillRoutines passes
// them to Will_Routine separately, because the shared data is a copy of the base part alone.
struct WillRoutineMasterData : RoutineMasterData {
  ConditionList unique_restrictions;
  int64_t leastWill = 1;
};

std::vector<WillRoutineMasterData> WillContent() {
  using enum RoutineKind;
  std::vector<WillRoutineMasterData> routines;
  // The arguments after the kind are the least will and the least rank; a rank of 0 adds no rank
  // restriction. So willResearchMul, added with 30 and 32, needs 30 will and rank 32. As the
  // returned reference points into the vector, use it before the next add.
  const auto add = [&](RoutineKind kind, int will, int rank) -> RoutineMasterData& {
    WillRoutineMasterData& routine = routines.emplace_back();
    routine.kind = kind;
    routine.group = LevelEffectSummaryKind::will_routine;
    routine.familyEffect = SingleEffectKind::routine_effect_will;
    routine.requireConditions = FromTheStart();
    routine.leastWill = will;
    // For a least will of 1 the hidden condition below is enough. A higher need gets this
    // condition of its own as well, which can appear in the tooltip.
    if (will > 1) routine.restrictions.Add(ResourceCondition(ResourceKind::will, will, ToHide::IfAvailable));
    // Tooltips don't list it: the missing will is seen in the resources.
    routine.restrictions.Add(ResourceCondition(ResourceKind::will, 1, ToHide::Always));
    routine.restrictions.Add(IsRested());
    if (rank > 0) routine.unique_restrictions.Add(Rank_Restriction(rank));
    // The rank stands in both lists: here it restricts the routine like the other conditions, and
    // in unique_restrictions it lets Lock name the rank without will or cooldown. This copy has to
    // come after the rank was added.
    routine.restrictions.AddRange(routine.unique_restrictions);
    return routine;
  };
  const auto speedOf = [](RoutineId routine) {
    return EffectKind::Multiple(MultipleEffectKind::m_ability_speed, routine.Order);
  };
  const auto log = [](double A, double B, double C = 0) { return std::make_shared<LogMethod>(A, B, C); };
  const auto perLevel = [](double gain) { return std::make_shared<LinearMethod>(0, 0, gain); };

  add(willCap, 1, 0)
      .AddEffect(
          EffectKind::Multiple(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::will).Order),
          Additive, perLevel(1));
  add(willSpeed, 1, 0).AddEffect(speedOf(willGain), Multiplicative, log(0.1, 10));
  add(willSacredRitual, 2, 0)
      .AddEffect(EffectKind::Single(SingleEffectKind::sacred_ritual), Multiplicative,
                 std::make_shared<PowerMethod>(1, 0.938718632, 3));
  add(willStatusMul, 2, 0)
      .AddEffectOnStatuses(Multiplicative,
                           std::make_shared<ChangeMethod>(perLevel(0.001), log(0.1, 10, -0.1), 100));
  add(willResearchMul, 30, 32)
      .AddEffect(EffectKind::Single(SingleEffectKind::research_drop_amount), Multiplicative, log(0.1, 30));
  add(willDropChance, 2, 39)
      .AddEffect(EffectKind::Single(SingleEffectKind::drop_chance), Multiplicative, log(0.01, 1.202264435));
  add(willHabitEfficiency, 2, 44)
      .AddEffect(EffectKind::Single(SingleEffectKind::habit_effi), Multiplicative, log(0.01, 1.1591));
  add(willSeparateMainSpeed, 2, 47).AddEffect(speedOf(main_separate), Multiplicative, log(0.01, 1.134893193));
  add(willDarkRitual, 2, 50)
      .AddEffect(EffectKind::Single(SingleEffectKind::dark_ritual), Multiplicative, log(0.01, 2.511));
  return routines;
}

}  // namespace

// ---- A will routine

Will_Routine::Will_Routine(Main& main, std::shared_ptr<const RoutineMasterData> data,
                           ConditionList unique_restrictions, int64_t leastWill)
    : Routine(main, std::move(data)),
      _uniqueRestrictions(std::move(unique_restrictions)),
      _leastWill(leastWill) {}

// Looks at the rank alone. A routine that merely lacks will or waits for the cooldown is not
// locked in this sense and gives an empty text.
std::string Will_Routine::Lock() const {
  return _uniqueRestrictions.AllAreTrue(_main, true)
             ? ""
             : _uniqueRestrictions.DetailWithoutColor(_main, ::Name(Word("comma")));
}

std::shared_ptr<const IPopUpInfo> Will_Routine::Info() const {
  const auto fill = [this](PopUp& popUp) {
    ApplyPopUp(popUp);
    const auto will = Saturate<int64_t>(_main.S.current_resource[DomainResource::will]);
    popUp.AddSection(Name(DomainOther::costLabel), Name(DomainOther::will_cost));
    // A devotion by hand turns all whole units of will into levels, so the preview adds the
    // present will to the level. With less will than needed it shows the smallest possible
    // devotion: willResearchMul at level 10 previews level 40 with 12 will, and level 55 with 45.
    popUp.AddSection(Name(DomainOther::effectLabel), NextEffect(Level() + std::max(will, _leastWill)));
  };
  return MakePopUpInfo(fill, [this](Highlights& highlights) { Highlight(highlights); });
}

void Will_Routine::Highlight(Highlights& highlights) const {
  highlights.ApplyResource(DomainResource::will, false);
  Routine::Highlight(highlights);
}

// ---- The cooldown between two devotions

void WillRoutines::ElapseTime(float seconds) {
  _cooltime.ElapseTime(seconds);
  // Called again in each step for as long as the cooldown is over, not just at the moment it ends.
  // The ToDismissNotRead function set in the constructor holds the reasons to dismiss the
  // notification.
  if (_cooltime.Available()) _main.readContainer->At(DomainRead::will).Unread();
}

// The cooldown and the notification are reset together; otherwise the page would go on announcing
// a devotion that has to wait again.
void WillRoutines::ResetCooldown() {
  _cooltime.ResetTime();
  _main.readContainer->At(DomainRead::will).ResetUnread();
}

std::string WillRoutines::CooltimeText() const {
  return _cooltime.Available()
             ? Name(OtherId(OtherKind::Available))
             : Name(OtherId(OtherKind::Remain_time)) + " " + DoubleTimeToDate(_cooltime.RemainTime());
}

// Gives a text only when the cooldown is over and still no routine can be clicked. During the
// cooldown it stays empty, since CooltimeText already tells what is awaited.
std::string WillRoutines::WaitsFor() const {
  const bool canDevote = std::ranges::any_of(_routines, [](const auto* each) { return each->CanClick(); });
  return canDevote || !_cooltime.Available() ? "" : Sentence(Word("waitingFor"), Name(DomainResource::will));
}

// ---- All of them

struct WillRoutines::Overflow : IResourceTruncated {
  explicit Overflow(const Resource& resource) : will(resource) {}

  void TruncatedAction(double amount) override {
    // Takes no more than the room that is left. With a room of 30, a first surplus of 20 is kept
    // whole and leaves 10; of a second 20 just 10 are kept.
    const double added = std::min(amount, room);
    room -= added;
    kept += added;
  }
  bool IsCompleted() const override { return !(room > 0); }
  double HowManyUntilItGetsFull(double value) const override {
    // Counts the free space under the maximum as well as the room. With a maximum of 100, 40 will,
    // a room of 60 and a value of 2 the result is (100 - 40 + 60) / 2 = 60.
    return room > 0 ? (will.Max() - will.GetValue() + room) / value : 0;
  }

  const Resource& will;
  double room = 0, kept = 0;
};

// Needs the routines, the resources, the dark ritual and the read container of Main to exist
// already. Many callbacks capture this, so the object must stay at its address while they can be
// called.
WillRoutines::WillRoutines(Main& main) : _main(main), _cooltime(main.SR.will_remainCooltime) {
  main.routines->Add(
      std::make_unique<Habit_Routine>(main, std::make_shared<const HabitRoutineMasterData>(WillGain())));
  for (const WillRoutineMasterData& data : WillContent()) {
    auto routine = std::make_unique<Will_Routine>(main, std::make_shared<const RoutineMasterData>(data),
                                                  data.unique_restrictions, data.leastWill);
    // The list keeps a plain pointer, taken before ownership moves to main.routines. Its order is
    // also the order in which AutoDevote serves the routines.
    _routines.push_back(routine.get());
    main.routines->Add(std::move(routine));
  }
  main.darkRitual->losses.push_back([this] {
    const bool has = std::ranges::any_of(_routines, [](const auto* each) { return each->Level() > 0; });
    return has ? Name(Word("levelsOfWill")) : "";
  });
  main.darkRitual->losses.push_back([this] {
    const double will = std::round(Will(_main).GetValue());
    // The same sum that AscendedAction will bank, so the warning matches the result. Both numbers
    // are rounded before they are compared. With 40 will and a sum of 1000 levels, 1000 to the
    // power of 0.4 is about 15.8, and the text shows 40 => 16.
    const double after = std::round(CurrentValueMethod(_main.S.will_ability_sum_level + CurrentSumLevel()));
    return after < will ? Name(DomainResource::will) + " " + _main.numbers.tDigit(will) + " => " +
                              _main.numbers.tDigit(after)
                        : "";
  });
  main.readContainer->At(DomainRead::will).ToDismissNotRead = [&main] {
    return !IsOn(main, OptionKind::willNotification) || main.SR.rank < WillRank;
  };
  main.darkRitual->ascendActionList.Add("will", [this] { AscendedAction(); });
  // A reincarnation needs just this here, whereas AscendedAction also banks the levels before it
  // stops the automatic devotion.
  main.beforeReincarnation.Add("will", [this] { StopAutoDevote(); });
  auto overflow = std::make_unique<Overflow>(Will(main));
  _overflow = overflow.get();
  Will(main).OfferOverflow(std::move(overflow));
  main.timing.Called1psList.Add("will", WhenAway::GoesOn, [this](float seconds) {
    ElapseTime(seconds);
    Resource& will = Will(_main);
    if (!_main.PlayerIsHere()) will.Truncate();  // a dark ritual may have given more than fits
    // Comes after Truncate, which would cut the saved will off again, and before AutoDevote, which
    // can then spend it in this step. The exchange sets kept to 0, so the same will is not added
    // twice.
    if (_overflow->kept > 0) will.SetValue(will.GetValue() + std::exchange(_overflow->kept, 0));
    // AutoDevote has to stand on the left: with the operands swapped it would be skipped whenever
    // no time of an absence is left, as in normal play.
    const bool goesOn = AutoDevote() && _main.whileAway.secondsToCome > 0;
    // One devotion has just been made, hence the - 1. A step of 600 seconds spans 10 cooldowns of
    // 60, which leaves 9 and makes room for 9 times the maximum. A step of 60 seconds or less
    // gives 0.
    const double more = std::max(seconds / _cooltime.MaxTime() - 1, 0.f);  // devotions in a step like this
    // Set anew in each step, so room that was not used does not add up.
    _overflow->room = goesOn ? more * will.Max() : 0;
  });
}

void WillRoutines::Devote(Will_Routine& routine) {
  if (!routine.CanClick()) return;
  // The dealing supplies the amount, and each unit becomes one level. Levels and cooldown change
  // inside the callback, together with the spending.
  CurrentResourceDealingAtOnce_Click(ResourceKind::will, [&](Main&, int64_t amount) {
    routine.SetLevel(routine.Level() + amount);
    ResetCooldown();
  }).OnClick(_main);
}

bool WillRoutines::HasAutoDevote() const { return _main.S.activated_autoDevote; }
bool WillRoutines::HasImprovedAutoDevote() const {
  return _main.S.purchasedNum_RubyItem[RubyItemKind::improvedAutoDevote] > 0;
}

void WillRoutines::Switch(Will_Routine& routine, bool isOn) {
  if (!HasAutoDevote()) return;
  // Without the improved version at most one routine may be on. The loop also switches off the
  // chosen one, so SetIsOn(isOn) has to follow it.
  if (isOn && !HasImprovedAutoDevote())
    for (Will_Routine* other : _routines) other->SetIsOn(false);
  routine.SetIsOn(isOn);
}

int64_t WillRoutines::ValidCheckedCount() const {
  return std::ranges::count_if(_routines, [](const auto* each) { return each->IsOn() && each->CanClick(); });
}

bool WillRoutines::AutoDevote() {
  // During the cooldown nothing changes, not even _lacksWill, which keeps its value from the last
  // attempt.
  if (!_cooltime.Available()) return false;
  // Read once before the loop, so that shares are fractions of the starting amount and not of what
  // earlier routines have left.
  const double whole = Will(_main).GetValue();
  bool executed = false;
  for (Will_Routine* routine : _routines) {
    // Updated for routines that are switched off too, and only when their turn comes, so will
    // spent earlier in this loop already counts.
    routine->_lacksWill = !routine->CanClick();
    if (!routine->IsOn() || routine->_lacksWill) continue;
    // Earlier devotions may have left less than a share.
    const double share = std::min(whole / static_cast<double>(ValidCheckedCount()), Will(_main).GetValue());
    const auto amount = Saturate<int64_t>(share);
    routine->SetLevel(routine->Level() + amount);
    Will(_main).SubValue(static_cast<double>(amount));
    executed = true;
  }
  // Must wait until the loop is over: a cooldown started inside it would make IsRested fail for
  // the routines still to come.
  if (executed) ResetCooldown();
  return executed;
}

// At a dark ritual or a reincarnation, if the option says so.
void WillRoutines::StopAutoDevote() {
  if (!IsOn(_main, OptionKind::resetAutoDevote)) return;
  for (Will_Routine* routine : _routines) routine->SetIsOn(false);
}

// ---- The sum of all levels

int64_t WillRoutines::CurrentSumLevel() const {
  int64_t sum = 0;
  for (const Will_Routine* routine : _routines) sum += routine->Level();
  return sum;
}

// Grows ever more slowly with the sum: 1000 levels give about 15.8 will and 100,000 give 100. A
// sum of 0 gives 0.
double WillRoutines::CurrentValueMethod(int64_t level_sum) {
  return std::pow(static_cast<double>(level_sum), 0.4);
}
// For 1000 levels the additional limit is about 31.6, twice the will from CurrentValueMethod.
double WillRoutines::AdditiveMaxValueMethod(int64_t level_sum) {
  return std::sqrt(static_cast<double>(level_sum));
}

// The levels have to be summed and banked before they are set to 0. As banked is a reference into
// the save, the old sum is copied first for the log. With 600 banked and 400 new levels the sum
// becomes 1000, and the will that it gives rises from about 12.9 to 15.8.
void WillRoutines::AscendedAction() {
  int64_t& banked = _main.S.will_ability_sum_level;
  const int64_t before = banked, levels = CurrentSumLevel();
  banked += levels;
  if (levels > 0) {
    const auto text = [this](double value) { return _main.numbers.tDigit(value); };
    _main.log->Add(Sentence(Word("willIsBanked"), text(CurrentValueMethod(before)),
                            text(CurrentValueMethod(banked)), text(AdditiveMaxValueMethod(before)),
                            text(AdditiveMaxValueMethod(banked))));
  }
  // Replaces the will instead of adding to it, so unspent will is gone even if it was more. The
  // second entry in losses warns of this.
  Will(_main).SetValue(CurrentValueMethod(banked));
  for (Will_Routine* routine : _routines) routine->SetLevel(0);
  StopAutoDevote();
}

std::string WillRoutines::BonusText() const {
  // The second sum is what AscendedAction would bank at this moment, so each pair shows the value
  // now and after a dark ritual.
  const int64_t banked = _main.S.will_ability_sum_level, next = banked + CurrentSumLevel();
  const auto text = [this](double value) { return _main.numbers.tDigit(value); };
  return Sentence(DomainSentence::WillPopup, text(CurrentValueMethod(banked)), text(CurrentValueMethod(next)),
                  text(AdditiveMaxValueMethod(banked)), text(AdditiveMaxValueMethod(next)));
}
