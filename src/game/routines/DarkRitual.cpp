/*
 * Carries out the dark ritual, which trades the current run's progress for a new talent, and tells
 * the player beforehand what it would bring and cost. The talent is the product of the
 * multiplicative terms under one effect; the constructor registers those for elapsed time and
 * rank, and other systems add theirs. A request goes through DoShallowAscendWithWindow, which may
 * ask first, to DoShallowAscend, which stores the talent before it resets what the talent was made
 * of. Other systems join in through the action lists and through warnings, losses and reminders,
 * whose functions return a line of text, or an empty one when they have nothing to say.
 */
#include "game/routines/DarkRitual.h"

#include <algorithm>
#include <utility>

#include "engine/Text.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/routines/SacredRitual.h"
#include "game/save/Option.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/stats/StatsTexts.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

constexpr EffectKind Talent = EffectKind::Single(SingleEffectKind::dark_ritual);

constexpr double Hour = 3600, Day = 86'400;

// Calls each function anew, so the lines reflect the present state, and removes the empty ones.
// Callers can therefore test the result for emptiness to learn whether there is anything to say.
std::vector<std::string> Texts(const std::vector<std::function<std::string()>>& lines) {
  std::vector<std::string> texts;
  for (const auto& line : lines) texts.push_back(line());
  std::erase(texts, "");
  return texts;
}

class Shortcut_DarkRitual : public IShortcut {
 public:
  explicit Shortcut_DarkRitual(Main& main) : _main(main) {}

  ShortcutId Id() const override { return {ShortcutKind::darkRitual}; }
  std::string Name() const override { return ::Name(DomainOther::Dark_Ritual); }
  std::string Description() const override { return ::Name(DomainOther::Dark_Ritual_Description); }
  std::string Info() const override {
    const auto line = [this](OtherId label, double talent, bool allowSmallExp) {
      const DigitStyle style{.decimal_point = 1, .allowSmallExp = allowSmallExp};
      return ::Name(label) + " : " + _main.numbers.tDigit(talent, style) + "\n";
    };
    return line(OtherKind::Current_Talent, _main.S.talentFactor, false) +
           line(OtherKind::Next_Talent, _main.darkRitual->GetTalent(), true) +
           _main.darkRitual->RemainingTimeToString();
  }
  bool CanClick() const override {
    // Available() checks only restrictions and time, not whether the player has the ritual yet, so
    // the release is tested here as well.
    return _main.SR.released_element[ElementKind::darkRitual] && _main.darkRitual->Available();
  }
  std::string Reason(const Main& main) const override {
    return main.SR.released_element[ElementKind::darkRitual] ? main.darkRitual->RemainingTimeToString()
                                                             : IShortcut::Reason(main);
  }
  // Goes through the window, so that the shortcut asks for confirmation under the same conditions.
  void OnClick() override { _main.darkRitual->DoShallowAscendWithWindow(); }

 private:
  Main& _main;
};

}  // namespace

DarkRitual::DarkRitual(Main& main) : _main(main) {
  constexpr StatsType Multiplies = StatsType::Multiplicative;
  // The term for the time since the last ritual. Its label is a function because it contains that
  // time.
  main.stats->Register(
      Talent, {StatsName([](const Main& game) {
                 return Name(Word("time")) + " " + DoubleTimeToDate(game.S.timeFromLastAscend);
               }),
               Multiplies, [](const Main& game) { return GetTimeFactor(game.S.timeFromLastAscend); }});
  main.stats->Register(
      Talent, {OtherKind::Rank, Multiplies, [](const Main& game) { return GetRankFactor(game.SR.rank); }, 1});
  main.readContainer->Add(ElementKind::ritual, [this] { return _hasMark; });
  main.timing.Called1p10sList.Add("the mark of the dark ritual", WhenAway::Waits, [this] { ApplyMark(); });
  main.shortcuts->Add(std::make_unique<Shortcut_DarkRitual>(main));
  // A warning does two things: it is listed among what will be gone, and it makes the confirm
  // window appear even if the player has turned that off. The return type is spelled out because
  // the two returns differ, a literal and a string.
  warnings.emplace_back([this]() -> std::string {
    if (!TalentFalls()) return "";
    const auto digits = [this](double talent) { return _main.numbers.tDigit(talent, {.decimal_point = 1}); };
    return Name(OtherId(OtherKind::talent)) + " " + digits(_main.S.talentFactor) + " => " +
           digits(GetTalent());
  });
  warnings.emplace_back([&main] { return main.sacredRitual->DueRank(); });
}

double DarkRitual::GetTimeFactor(double time_sec) {
  // Half an hour gives 0.5, one hour 1, thirteen hours 5.5 and a full day 10. From then on each
  // further day adds 5, so two days give 15.
  if (time_sec < Hour) return time_sec / Hour;
  return time_sec < Day ? 1 + 9 * (time_sec - Hour) / Day : 5 + 5 * time_sec / Day;
}

double DarkRitual::GetRankFactor(int64_t rank) {
  // Ranks up to 10 give 1, then the square takes over without a jump: rank 11 gives 4 and rank 12
  // gives 9.
  const auto beyond = static_cast<double>(rank - 9);
  return rank <= 10 ? 1 : beyond * beyond;
}

bool DarkRitual::Available() const {
  return !_main.hardmodeRestrictions->DarkRitualIsRestricted() &&
         _main.S.timeFromLastAscend >= TIME_CONDITION;
}

double DarkRitual::GetTalent() const { return _main.stats->MulValue(Talent); }

double DarkRitual::TalentSoonest(double later) const {
  const double now = _main.S.timeFromLastAscend;
  // Without elapsed time the time factor is 0, and the division below would have no usable result.
  if (!(now > 0)) return 0;
  // Takes the present time factor out of the talent and puts in that of a later moment, counted
  // from when the ritual is or becomes available; the other terms are assumed to stay as they are.
  // If it is available after one hour with a talent of 100, waiting twelve more hours gives 550.
  return GetTalent() / GetTimeFactor(now) * GetTimeFactor(std::max(now, TIME_CONDITION) + later);
}

// Once the ritual is available its earliest moment is now, so this compares the talent it would
// give at once with the one the player has.
bool DarkRitual::TalentFalls() const { return Available() && TalentSoonest() < _main.S.talentFactor; }

void DarkRitual::DoShallowAscend() {
  // The confirm window calls this when its button is pressed, which may be long after it was
  // opened, so the condition is checked here too.
  if (!Available()) return;
  Save& S = _main.S;
  SaveR& SR = _main.SR;

  beforeAscendActionList.DoAll();
  _main.log->Add(::Name(Word("darkRitualIsDone")));
  // From here on stats are read with their present values, and not as of the last recalculation.
  _main.effectCalculator->Calculate();
  _main.stats->Release();
  // Has to precede the resets: with the time at 0 the time factor would make the talent 0, and the
  // actions below clear the class points that are part of it. `talent` keeps the old value for the
  // message at the end.
  const double talent = std::exchange(S.talentFactor, GetTalent());
  S.timeFromLastAscend = 0;

  Resource& exp = (*_main.resources)[ResourceKind::exp];
  // Experience is added to both sums before it is cleared, or it would be missing from them.
  S.exp_sum_in_one__reincarnation += exp.GetValue();
  S.exp_sum_in_this_run += exp.GetValue();
  exp.SetValue(0);
  _main.sacredRitual->JudgeRank();

  // Here, among others, the class talents turn their points into the lasting sum.
  ascendActionList.DoAll();
  std::ranges::fill(SR.habitNum_ability, 0);
  std::ranges::fill(SR.habitNumManually_ability, 0);
  _main.habits->ApplyRemain();
  std::ranges::fill(SR.clearedInThisLoop_Dungeon, false);

  ++S.darkritual_num;
  ++SR.darkritual_num;
  SR.gainedInspirations = 0;
  // Only a new record is stored and submitted.
  if (S.max_talent < S.talentFactor) {
    S.max_talent = S.talentFactor;
    _main.process.platform->Submit("Max Talent", S.max_talent);
  }
  // Lets ApplyMark show the mark again when the next ritual becomes available.
  S.IsSeen_RitualNotification = false;
  afterAscendActionList.DoAll();
  // Calculates again because the resets and actions above have changed what the effects depend on.
  _main.effectCalculator->Calculate();
  _main.tutorials->moments.Show({OtherId(OtherKind::Dark_Ritual),
                                 {{OtherId(OtherKind::talent), talent, S.talentFactor}},
                                 ::Name(Word("itIsDone"))});
}

void DarkRitual::DoShallowAscendWithWindow() {
  if (!Available()) return;
  const bool asksEachTime = IsOn(_main, OptionKind::enableDarkritualConfirmWindow);
  // The window is skipped only if the option is off, a ritual has been done before and no warning
  // applies. The first ritual therefore asks in any case.
  if (!asksEachTime && _main.S.darkritual_num > 0 && Texts(warnings).empty()) return DoShallowAscend();
  _main.windows.CreateDefault([this] { DoShallowAscend(); }, GetConfirmWindowMessage(), ::Name(Word("ok")));
}

void DarkRitual::ShowMark() {
  if (_main.SR.released_element[ElementKind::darkRitual]) _hasMark = true;
}

// Once the player has seen that the ritual is available, the mark stays off until after the next one.
void DarkRitual::HideMark() {
  _hasMark = false;
  if (_main.SR.released_element[ElementKind::darkRitual] && Available())
    _main.S.IsSeen_RitualNotification = true;
}

void DarkRitual::ApplyMark() {
  // Runs repeatedly, which is harmless as it only sets a flag. After HideMark has noted that the
  // player saw an available ritual, it does nothing until DoShallowAscend clears that note.
  if (!_main.S.IsSeen_RitualNotification && Available()) ShowMark();
}

// ---- Texts

DarkRitual::Prospect DarkRitual::GetProspect() const {
  const auto amount = [this](std::string_view name, double value) {
    return std::string(name) + " " + _main.numbers.tDigit(value);
  };
  // Warnings come first, so they head the list of what will be gone.
  std::vector<std::string> gone = Texts(warnings);
  gone.insert(gone.end(), {amount(Name(DomainResource::exp), _main.S.current_resource[DomainResource::exp]),
                           amount(Name(DomainOther::Rank), static_cast<double>(_main.SR.rank)),
                           Name(Word("habitsOfRank"))});
  std::vector<std::string> stays, lostHabits, keptHabits;
  for (const Habit_Routine* routine : _main.routines->HabitRoutines()) {
    // Habits without a level have nothing to lose or keep, and those that don't show their level
    // are left out as well.
    if (routine->Level() == 0 || !routine->ToShowLevel()) continue;
    (routine->OutlastsDarkRitual() ? keptHabits : lostHabits)
        .push_back(Name(routine->kind) + " " +
                   Sentence(Word("level"), _main.numbers.tDigit(static_cast<double>(routine->Level()))));
  }
  const auto add = [](std::vector<std::string>& list, const std::vector<std::string>& habits) {
    constexpr size_t MostNames = 3;
    // Up to three habits are named one by one; four or more become a single line with their
    // number, which keeps the window short.
    if (habits.size() > MostNames) {
      list.push_back(Sentence(Word("levelsOfHabits"), std::to_string(habits.size())));
    } else {
      list.insert(list.end(), habits.begin(), habits.end());
    }
  };
  add(gone, lostHabits);
  add(stays, keptHabits);
  std::ranges::move(Texts(losses), std::back_inserter(gone));
  for (const Word other : {Word("otherResources"), Word("storyProgress"), Word("alliesAndEquipment")})
    stays.push_back(Name(other));

  const auto talent = [this](double value) { return _main.numbers.tDigit(value, {.decimal_point = 1}); };
  const std::string soonest = talent(TalentSoonest()), hourLater = talent(TalentSoonest(Hour)),
                    dayLater = talent(TalentSoonest(Day));
  // Stays empty under a restriction, because waiting would not make the ritual available. Before
  // the ritual is ready the text also gives the talent at the first possible moment; afterwards
  // that is the present talent, which is shown anyway.
  std::string later;
  if (Available()) {
    later = Sentence(Word("talentByWaiting"), hourLater, dayLater);
  } else if (!_main.hardmodeRestrictions->DarkRitualIsRestricted()) {
    later = Sentence(Word("talentWhenReady"), soonest, hourLater, dayLater);
  }
  // TalentFalls() implies Available(), so there is a text about waiting to put this in front of.
  if (TalentFalls()) later = Name(Word("talentFalls")) + "\n" + later;
  return {talent(_main.S.talentFactor),
          _main.numbers.tDigit(GetTalent(), {.decimal_point = 1, .allowSmallExp = true}), later, gone, stays};
}

std::string DarkRitual::Outlook() const {
  const Prospect prospect = GetProspect();
  const auto list = [](std::string_view label, const std::vector<std::string>& things) {
    return "\n\n<b>" + std::string(label) + "</b>\n" + Join(things, ::Name(Word("comma")));
  };
  return Sentence(Word("talentRises"), prospect.talentNow, prospect.talentAfter) + "\n" +
         prospect.talentLater + list(Name(Word("willBeGone")), prospect.gone) +
         list(Name(Word("willStay")), prospect.stays);
}

std::string DarkRitual::RemainingTimeToString() const {
  if (Available()) return Name(DomainOther::Available);
  // A restriction is named before any remaining time, since Available() stays false under it
  // however much time has passed.
  const std::string notice = _main.hardmodeRestrictions->Notice(DomainHardmodeRestriction::noDarkRitual);
  if (!notice.empty()) return notice;
  return Name(DomainOther::to_be_available) + DoubleTimeToDate(TIME_CONDITION - _main.S.timeFromLastAscend) +
         ::Name(Word("fullStop"));
}

std::string DarkRitual::FactorsText() const {
  // The line for inspirations below writes the same 62 in its indent tag; both have to change
  // together to stay aligned.
  constexpr int Column = 62;
  std::string text = TotalLine(_main, GetTalent(), Column, 1) + "\n" +
                     JoinTerms(_main, Talent, StatsType::Multiplicative, Column, "\n");
  if (_main.SR.gainedInspirations > 0)
    text += "\n" + Name(DomainOther::InspirationSentenceInDarkRitual) +
            " <indent=62%> : " + _main.numbers.tDigit(_main.SR.gainedInspirations) + "</indent>";
  return text;
}

std::string DarkRitual::Reminders() const {
  std::string text;
  const double will = _main.S.current_resource[DomainResource::will];
  // Each reminder begins with a line break, so the result can be appended directly to a heading
  // and adds nothing when there are none. Less than one whole `will` is not mentioned.
  if (will >= 1) text += "\n" + _main.numbers.tDigit(will) + Name(DomainOther::will_remains);
  for (const std::string& line : Texts(reminders)) text += "\n" + line;
  return text;
}

std::string DarkRitual::GetConfirmWindowMessage() const {
  return Name(DomainOther::Perform_Dark_Ritual) + Reminders() + "\n\n" + Outlook();
}

std::shared_ptr<const IPopUpInfo> DarkRitual::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(DomainOther::Dark_Ritual);
    popUp.words = RemainingTimeToString() + Reminders();
  });
}
