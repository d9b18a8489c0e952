/*
 * Compares counters with the goals in the content, and pays a reward once when the player claims
 * it. Each award ties a row of the table to flags in the save under the same id; progress is
 * worked out from the counter at each call and not stored. When the list is built, awards claimed
 * earlier apply their rewards again by a separate path, and each one joins the releases that
 * decide when it turns up. An award must be shown, unclaimed and at its goal to be claimed.
 */
#include "game/rebirth/Achievements.h"

#include <algorithm>
#include <stdexcept>

#include "engine/Text.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/sins/EatingSins.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AchievementKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// What an award counts, and the text of its goal.
struct Count {
  // A plain function pointer: instances of Saved and lambdas without captures both convert to it.
  double (*CurrentValue)(const Main&);
  SentenceKind goal;
  // When set, its name goes into the goal text ahead of the number.
  OtherKind chest = OtherKind::nothing;
};

// Makes one function for each counter, chosen at compile time, and brings the various number types
// to double.
template <auto Save::*counter>
double Saved(const Main& main) {
  return static_cast<double>(main.S.*counter);
}

// An award type needs a case here to be usable; Nothing and unknown values end in the exception,
// which Progress and Detail pass on to their callers.
Count CountOf(AchievementType type) {
  using enum AchievementType;
  using enum SentenceKind;
  switch (type) {
    case MaxRank:
      return {Saved<&Save::max_rank>, Rank_Achi};
    case RankUpNumber:
      return {Saved<&Save::rankup_sum>, RankUp_Achi};
    case DarkRitualNumber:
      return {Saved<&Save::darkritual_num>, DarkRitualNum_Achi};
    case BronzeChestNumber:
      return {Saved<&Save::bronze_chest_opened_num>, ChestOpenNum_Achi, OtherKind::Bronze_chest};
    case SilverChestNumber:
      return {Saved<&Save::silver_chest_opened_num>, ChestOpenNum_Achi, OtherKind::Silver_chest};
    case GoldChestNumber:
      return {Saved<&Save::gold_chest_opened_num>, ChestOpenNum_Achi, OtherKind::Gold_chest};
    case LuckMaxNumber:
      return {Saved<&Save::luck_maxed_num>, LuckNum_Achi};
    case ReincarnationNumber:
      return {Saved<&Save::reincarnation_num>, ReincarnationNum_Achi};
    case HabitPower:
      return {Saved<&Save::max_habit_efficiency>, HabitEfficiency_Achi};
    case Talent:
      return {Saved<&Save::max_talent>, MaxTalent_Achi};
    case Gluttony:
      // Asks the live object, which must exist by the time progress is read.
      return {[](const Main& main) { return main.gluttony->MaxExp(); }, GluttonyCapacity_Achi};
    case Greed:
      return {[](const Main& main) { return main.greed->MaxExp(); }, GreedCapacity_Achi};
    case QuestClearNumber:
      return {Saved<&Save::quest_clear_num>, QuestClearNum_Achi};
    case QuestRefreshNumber:
      return {Saved<&Save::quest_update_num>, QuestUpdateNum_Achi};
    case OrbTransmutationNumber:
      // A pointer to member can't reach into a nested struct, so this counter needs a lambda
      // instead of Saved.
      return {[](const Main& main) { return static_cast<double>(main.S.alchemySave.transmutatedNum); },
              OrbTransmutatedNum_Achi};
    case Nothing:
      break;
  }
  throw std::out_of_range("Unknown AchievementType " + std::to_string(static_cast<int>(type)));
}

IEffectDealingSummary& Destination(const Main& main) {
  return (*main.effectDealings)[EffectDealingSummaryKind::achievement];
}

}  // namespace

// The base class gets references to the released and completed flags in the save. The row is held
// by reference too, so the content must outlive the award.
Achievement::Achievement(Main& main, const AchievementMasterData& data)
    : IReleaseComplete(main.S.released_achievement[data.AchievementId],
                       main.S.completed_achievement[data.AchievementId]),
      _main(main),
      _data(data) {}

AchievementId Achievement::kind() const { return _data.AchievementId; }
bool Achievement::Cleared() const { return _main.S.cleared_achievement[kind()]; }

// The share of the goal, not capped: 3 of 10 gives 0.3, and 15 of 10 gives 1.5.
float Achievement::Progress() const {
  return static_cast<float>(CountOf(_data.AchievementType).CurrentValue(_main) / _data.Number);
}

bool Achievement::CanClaim() const { return !Cleared() && IsShown() && Progress() >= 1; }

// Checks for itself, so a second call pays nothing once the cleared flag is set.
void Achievement::Claim() {
  if (!CanClaim()) return;
  _data.Rewards.Calculate(_main, Destination(_main), 1);
  _main.S.cleared_achievement[kind()] = true;
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, RewardDetail(Name(Word("comma")))));
}

// The current count is added only until the reward is claimed.
std::string Achievement::Detail() const {
  const Count count = CountOf(_data.AchievementType);
  const std::string number = _main.numbers.tDigit(_data.Number);
  const std::string goal = count.chest == OtherKind::nothing
                               ? Sentence(SentenceId(count.goal), number)
                               : Sentence(SentenceId(count.goal), Name(OtherId(count.chest)), number);
  if (Cleared()) return goal;
  const std::string now = _main.numbers.tDigit(count.CurrentValue(_main));
  return goal + " (" + Sentence(SentenceId(SentenceKind::CurrentColon), now) + ")";
}

std::string Achievement::ClaimButtonText() const {
  if (Cleared()) return Name(OtherId(OtherKind::Cleared));
  const float progress = Progress();
  return progress >= 1 ? Name(OtherId(OtherKind::Claim)) : FormatNumber(progress, "P1");
}

std::string Achievement::RewardDetail(std::string_view separator) const {
  return _data.Rewards.ProgressDetail(_main, 1, separator);
}

std::shared_ptr<const IPopUpInfo> Achievement::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(OtherId(OtherKind::reward_label));
    popUp.words = RewardDetail("\n");
  });
}

// Goes through CalculateInThePast instead of Calculate, and writes neither a flag nor a log entry,
// since the claim itself already happened.
void Achievement::Resume() const {
  if (Cleared()) _data.Rewards.CalculateInThePast(_main, Destination(_main), 1);
}

bool Achievement::Requires() const {
  // An award unlocked in the save skips both tests below.
  if (_main.S.unlocked_achievement[kind()]) return true;
  const AchievementId previous = _data.PreviousAchievementId;
  // The previous award must have been claimed; reaching its goal isn't enough. A default id means
  // that there is none before it.
  if (previous != AchievementId() && !_main.S.cleared_achievement[previous]) return false;
  return _data.Condition.AllAreTrue(_main, true);
}

Achievements::Achievements(Main& main) : _main(main) {
  // Without content the list stays empty and no mark is registered.
  if (!main.process.masterData) return;
  for (const AchievementMasterData& data : main.process.masterData->achievements) {
    // Awards without a type are errors that were reported when the content was read.
    if (data.AchievementType == AchievementType::Nothing) continue;
    // The releases are handed this very element, which a deque doesn't move when more are added.
    Achievement& award = _list.emplace_back(main, data);
    award.Resume();
    _releases.Add(award);
  }
  // The function is kept and searches the list when called, so it sees claims and progress made
  // since.
  main.readContainer->Add(ElementKind::achievement,
                          [this] { return std::ranges::any_of(_list, &Achievement::CanClaim); });
}

// Searches from the front and doesn't check the result, so the kind must be in the list; rows that
// the constructor skipped are not.
Achievement& Achievements::operator[](AchievementId kind) {
  return *std::ranges::find(_list, kind, &Achievement::kind);
}
