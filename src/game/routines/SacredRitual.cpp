/*
 * Turns the levels of the basic sacred rituals into a rank. Their effects multiply into one
 * experience value, which is never spent: the rank it is worth is worked out anew from 0 each
 * time. CanJudge tells whether that rank is above the present one, and JudgeRank takes it over,
 * running the rank-up functions, among them the payment of inspiration. The player gets there
 * through Perform, the option through AutoExecute and the sloth through its own action. Until the
 * rank is judged, ApplyMark points it out once.
 */
#include "game/routines/SacredRitual.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/save/Option.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/stats/StatsTexts.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

// Used for the experience itself and for the list of its terms, so the two can't drift apart.
constexpr EffectKind Count = EffectKind::Single(SingleEffectKind::sacred_ritual);

// The inspiration for all ranks up to `rank`: 1 for each rank below 10, 2 for each below 20, and so on.
double InspirationUpTo(int64_t rank) {
  // Each full ten is worth one more per rank than the ten before, which gives the triangular sum.
  // Rank 23 has 2 tens and 3 ones: 10 * 2 * 3 / 2 = 30, plus 3 * 3 = 9, makes 39.
  const auto tens = static_cast<double>(rank / 10), ones = static_cast<double>(rank % 10);
  return 10 * tens * (tens + 1) / 2 + ones * (tens + 1);
}

class SacredRitual_Slothable : public OneTime_Slothable {
 public:
  explicit SacredRitual_Slothable(Main& main)
      : OneTime_Slothable({SlothKind::sacredRitual, 0}), _main(main) {}

  bool Available() const override {
    return _main.S.purchasedNum_RubyItem[RubyItemKind::autoSacredRitual] > 0;
  }
  bool CanExecute() const override { return _main.sacredRitual->CanJudge(); }
  bool CanBeExtrapolated() const override { return false; }

  std::string Name() const override { return ::Name(DomainOther::Sacred_Ritual); }
  std::string Description() const override { return ::Name(DomainOther::Sacred_Ritual_Description); }
  std::string Info() const override { return _main.sacredRitual->CompareRankToString(); }
  std::string ErrorWhenItFailedToAdd() const override {
    return Sentence(DomainSentence::AddSlothFailureMessageSacredRitual_Sloth, Name());
  }

 protected:
  // Calls JudgeRank directly, so unlike the shortcut it shows no comparison of before and after.
  // CanExecute holds the check that Perform would make.
  bool ExecuteUniqueAction() override {
    _main.sacredRitual->JudgeRank();
    return true;
  }

 private:
  Main& _main;
};

class Shortcut_SacredRitual : public IShortcut {
 public:
  explicit Shortcut_SacredRitual(Main& main) : _main(main) {}

  ShortcutId Id() const override { return {ShortcutKind::sacredRitual}; }
  std::string Name() const override { return ::Name(DomainOther::Sacred_Ritual); }
  std::string Description() const override { return ::Name(DomainOther::Sacred_Ritual_Description); }
  std::string Info() const override { return _main.sacredRitual->CompareRankToString(); }
  bool CanClick() const override { return _main.sacredRitual->CanJudge(); }
  // Tells why and not whether: it names an obstacle in either case, while CanClick decides if
  // there is one.
  Obstacle WhyNot() const override {
    return {_main.SR.released_element[ElementKind::ritual] ? Obstacle::Lack : Obstacle::Other};
  }
  void OnClick() override { _main.sacredRitual->Perform(); }

 private:
  Main& _main;
};

}  // namespace

// The dealing is worth 1 inspiration; PayInspiration scales it by the amount due.
SacredRitual::SacredRitual(Main& main)
    : _main(main), _insEffect({std::make_shared<CurrentResource_Dealing>(ResourceKind::inspiration, 1)}) {
  // Entered by the constructor, so the payment comes before the functions that other features add
  // later.
  rankUpFuncs.push_back([this](int64_t current, int64_t next) { PayInspiration(current, next); });
  main.timing.Called1p10sList.Add("the sacred ritual by itself", WhenAway::GoesOn, [this] { AutoExecute(); });
  main.timing.Called1p10sList.Add("the mark of the sacred ritual", WhenAway::Waits, [this] { ApplyMark(); });
  main.sloth->Add(std::make_unique<SacredRitual_Slothable>(main));
  main.shortcuts->Add(std::make_unique<Shortcut_SacredRitual>(main));
}

// The experience needed for each rank: `base` times that of the rank before. Invalid bases count as 4.
const ICalculateMethod& SacredRitual::NeedExp() const {
  // Made at the first call and then kept, so a later change of the base has no effect as long as
  // this one is held.
  if (!_needExp) {
    const double base = _main.stats->Value(SingleEffectKind::sacred_ritual_exp_base);
    // A base of 1 or less would let the ranks cost the same or ever less. The comparison also
    // fails for a base that isn't a number, which then counts as 4 too.
    _needExp.emplace(0, 250, base > 1 ? base : 4);
  }
  return *_needExp;
}

double SacredRitual::ExpSum() const { return _main.stats->MulValue(Count); }

int64_t SacredRitual::GetNextRank(double wholeValue) const {
  // Counts from rank 0 with the whole experience, not on top of the present rank. The cap turns an
  // infinite value into a finite one before the level is worked out.
  return NeedExp().HowMuchIncreaseLevel(0, std::min(wholeValue, 1e300), 1);
}

// What is left after the cost of all ranks up to the present one is taken off the whole.
double SacredRitual::GetRemainExp(double wholeValue, int64_t currentRank) const {
  return wholeValue - NeedExp().Value_Range(0, currentRank + 1, 1);
}

double SacredRitual::NextExp() const { return NeedExp().Value(_main.SR.rank + 1, 1); }

bool SacredRitual::CanJudge() const {
  return _main.SR.released_element[ElementKind::ritual] && _main.SR.rank < GetNextRank(ExpSum());
}

// Callers ask CanJudge first, as the rank found is taken over below whether or not it is higher.
void SacredRitual::JudgeRank() {
  // Taken once, so that the rank and the remaining experience come from the same value even if a
  // rank-up function changes the stats.
  const double count = ExpSum();
  const int64_t rank = GetNextRank(count);
  if (_main.SR.rank < rank) {
    // These run while the save still holds the old rank, and get both ranks. Several ranks at once
    // make one call: from 5 to 8 they get 5 and 8, and rankup_sum grows by 3.
    for (const auto& rankUp : rankUpFuncs) rankUp(_main.SR.rank, rank);
    _main.S.rankup_sum += rank - _main.SR.rank;
    // Statistics are submitted for a new record, not for ranks regained in a later life.
    if (_main.S.max_rank < rank) {
      _main.S.max_rank = rank;
      for (const char* statistic : {"Max Rank", "Rank"})
        _main.process.platform->Submit(statistic, static_cast<double>(rank));
    }
  }
  _main.SR.rank = rank;
  _main.SR.remainExp = GetRemainExp(count, rank);
  // The size of the pool depends on the rank, so this has to follow the assignment above.
  _main.habits->ApplyRemain();
  // Allows the next rank that falls due to be marked again.
  _appliedMark = false;
}

void SacredRitual::Perform() {
  if (!CanJudge()) return;
  const Resource& inspiration = (*_main.resources)[ResourceKind::inspiration];
  // Read once before and once after JudgeRank, which changes all three. The inspiration is held by
  // reference, so the second reading sees the payment.
  const auto figures = [&] {
    return std::array{static_cast<double>(_main.SR.rank), static_cast<double>(_main.habits->Cap()),
                      inspiration.GetValue()};
  };
  const auto before = figures();
  JudgeRank();
  const auto now = figures();
  _main.tutorials->moments.Show({OtherId(OtherKind::Sacred_Ritual),
                                 {{OtherId(OtherKind::Rank), before[0], now[0]},
                                  {ResourceId(ResourceKind::habit), before[1], now[1]},
                                  {inspiration.kind, before[2], now[2]}}});
}

// A difference of two sums, so skipped ranks are paid as well: from 8 to 12 it is 14 - 8 = 6,
// times the multiplier.
double SacredRitual::InspirationFor(int64_t currentRank, int64_t nextRank) const {
  return (InspirationUpTo(nextRank) - InspirationUpTo(currentRank)) *
         _main.stats->MulValue(SingleEffectKind::inspiration);
}

double SacredRitual::WastedInspiration() const {
  const Resource& inspiration = (*_main.resources)[ResourceKind::inspiration];
  // A stock above its limit counts as no room rather than a negative one. With 6 due and room for
  // 4, 2 are wasted.
  const double room = std::max(inspiration.Max() - inspiration.GetValue(), 0.0);
  return std::max(InspirationFor(_main.SR.rank, GetNextRank(ExpSum())) - room, 0.0);
}

void SacredRitual::PayInspiration(int64_t currentRank, int64_t nextRank) {
  const double amount = InspirationFor(currentRank, nextRank);
  const Resource& inspiration = (*_main.resources)[ResourceKind::inspiration];
  const double before = inspiration.GetValue();
  _insEffect.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved], amount);
  // Measured from the stock, as the limit may cut the payment. The log names this figure, while
  // gainedInspirations below counts the full amount.
  const double gained = inspiration.GetValue() - before;  // up to the limit
  _main.log->Add(Sentence(DomainSentence::RankUpAnnounce, _insEffect.ProgressDetail(_main, gained, "\n")));
  _main.SR.gainedInspirations += amount;
}

void SacredRitual::AutoExecute() {
  if (!IsOn(_main, OptionKind::autoSacredRitual) || !CanJudge()) return;
  // Logged before the judgement, so it stands ahead of the line that PayInspiration writes.
  _main.log->Add(Sentence(DomainSentence::SacredRitualAnnounce, PlayerName(_main.S)));
  JudgeRank();
}

void SacredRitual::ApplyMark() {
  // The flag keeps the mark and the log line from coming back at every call while the same rank
  // waits.
  if (_appliedMark || !CanJudge()) return;
  _main.darkRitual->ShowMark();
  // The tab has no mark before there is a dark ritual.
  if (!_main.SR.released_element[ElementKind::darkRitual])
    _main.log->Add(Sentence(Word("rankIsDue"), GetNextRank(ExpSum())));
  _appliedMark = true;
}

SacredRitual::DisplayInformation SacredRitual::GetDisplayInformation() const {
  const double count = ExpSum();
  const int64_t rank = _main.SR.rank;
  // The remaining experience is worked out from the present sum, whereas SR.remainExp holds that
  // of the last judgement.
  return {count, GetRemainExp(count, rank), NextExp(),
          rank,  GetNextRank(count),        JoinTerms(_main, Count, StatsType::Multiplicative, 65, "\n")};
}

// The larger of the two is shown, so the arrow never points down: rank 7 with experience for 5
// reads 7 => 7.
std::string SacredRitual::CompareRankToString() const {
  return Name(DomainOther::Rank) + " " + std::to_string(_main.SR.rank) + " => " +
         std::to_string(std::max(_main.SR.rank, GetNextRank(ExpSum())));
}

std::string SacredRitual::DueRank() const {
  return CanJudge() ? Sentence(Word("dueRank"), GetNextRank(ExpSum())) : "";
}

std::string SacredRitual::DueInspiration() const {
  const int64_t next = GetNextRank(ExpSum());
  // What the player would really receive: 6 due with 2 wasted leaves 4. Below 1 the text falls
  // back to the rank alone, and DueRank is empty when none is due.
  const double amount = InspirationFor(_main.SR.rank, next) - WastedInspiration();
  return CanJudge() && amount >= 1 ? Sentence(Word("dueInspiration"), next, _main.numbers.tDigit(amount),
                                              Name(ResourceId(ResourceKind::inspiration)))
                                   : DueRank();
}
