/*
 * Draws quests, rates them, describes them and pays them out. Constant tables, indexed by the
 * order of a kind, hold the limits of the rewards, the items found on the way and the lengths. A
 * draw picks a length, an item and a reward whose size depends on that length; difficulty and
 * stars are then derived from the size, and the stamina from the difficulty. Kinds out of range,
 * which a save could hold, end up as an empty quest instead of reading past a table.
 */
#include "game/quests/Quest.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "engine/Random.h"
#include "game/allies/Allies.h"
#include "game/dungeons/Guardians.h"
#include "game/Main.h"
#include "game/numbers/MathUtility.h"
#include "game/Process.h"
#include "game/quests/Quests.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/save/Option.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/QuestCompleteEffectKind.h"
#include "kinds/generated/QuestCompleteEffectTitleKind.h"
#include "kinds/generated/QuestIntervalKind.h"
#include "kinds/generated/QuestProgressEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Keeps the draw loops finite. Both have a fallback for the case that no draw fits.
constexpr int MostDraws = 100;  // for a kind that is available to this player

// ---- Rewards

struct Reward {
  // The limits of an accepted draw. Max is also the scale for the mean, the deviation, the
  // difficulty and the rank, so changing it shifts all four.
  double Min, Max;
  double modifier = 1, sigma = 1;  // factors on the mean and the deviation of the draw
};

// In the order of the kind.
constexpr Reward Rewards[] = {
    {0, 0},                     // nothing
    {1, 50, 0.7},               // premiumCurrency
    {1, 30, 0.8},               // inspiration
    {1, 100},                   // chest
    {0.001, 0.05},              // seed_drop_mul
    {0.001, 0.05},              // research_drop_mul
    {0.01, 0.1},                // equipment_gold_mul
    {0.001, 0.05},              // exp_drop_mul
    {0.1, 2, 0.7},              // sacred_ritual
    {0.1, 1, 0.75},             // dark_ritual
    {0.001, 0.1, 0.75, 1.05},   // sacred_ritual_permanent
    {0.001, 0.05, 0.75, 1.1},   // dark_ritual_permanent
    {0.001, 0.03, 0.75, 1.05},  // status_permanent
    {0.001, 0.02, 0.75},        // habit_permanent
    {0.002, 0.02},              // dungeon_reward_mul
    {0.002, 0.02},              // instant_effect_mul
    {0.002, 0.02},              // loop_effct_mul
    {0.005, 0.05},              // formation_interval_mul
    {0.005, 0.05},              // formation_cooltime_mul
    {0.0002, 0.01},             // seed_drop_mul_permanent
    {0.0002, 0.01},             // research_drop_mul_permanent
    {0.001, 0.03},              // equipment_gold_mul_permanent
    {0.0002, 0.01},             // exp_drop_mul_permanent
    {0.0001, 0.005},            // dungeon_reward_mul_permanent
    {0.0001, 0.005},            // instant_effect_mul_permanent
    {0.0001, 0.005},            // loop_effct_mul_permanent
    {0.001, 0.01},              // formation_interval_mul_permanent
    {0.001, 0.01},              // formation_cooltime_mul_permanent
    {0.0001, 0.005},            // floor_interval_mul_permanent
    {0.0001, 0.005},            // dungeon_interval_mul_permanent
    {0.0001, 0.005},            // quest_mul_permanent
    {1, 15},                    // epoint1
    {1, 15},                    // guardian_key1
    {1, 15},                    // guardian_key2
};
// Checks the number of rows, not their order. A row in the wrong place would silently give its
// limits to another kind.
static_assert(std::size(Rewards) == QuestCompleteEffectId::Length);

// Leaves out entry 0, whose Max of 0 would make SetInfo divide by zero.
bool IsReward(QuestCompleteEffectId kind) { return kind.Order > 0 && kind.Order < kind.Length; }

// The kind must be within the table, as there is no check here. Because the stat raises the
// maximum of inspiration, the same saved value can get a lower difficulty and rank when it is
// loaded after the stat has grown.
double MaxOf(const Main& main, QuestCompleteEffectId kind) {
  const double most = Rewards[kind.Order].Max;
  // Multiplied by the stat inspiration.
  return kind == QuestCompleteEffectKind::inspiration
             ? most * main.stats->MulValue(SingleEffectKind::inspiration)
             : most;
}

// Rewards for features that the player hasn't reached aren't drawn.
bool LotteryCondition(const Main& main, QuestCompleteEffectId kind) {
  switch (kind) {
    using enum QuestCompleteEffectKind;
    case epoint1:
    case equipment_gold_mul:
    case equipment_gold_mul_permanent:
      return main.SR.released_element[ElementKind::party_equipment];
    case guardian_key1:
      return main.S.defeated_enemy[EnemyKind::guardian1] > 0;
    case guardian_key2:
      return main.S.defeated_enemy[EnemyKind::guardian2] > 0;
    default:
      return true;
  }
}

// The value is a place in this table, not a number of chests: 45 gives one bronze chest, 80 gives
// two, and 90 a silver one.
DealingList Chests(double value) {
  using enum PermanentResourceKind;
  // The list holds the same dealing `count` times, each time for one chest.
  const auto chests = [](PermanentResourceKind kind, int count) {
    return DealingList(
        std::vector<DealingPtr>(count, std::make_shared<PermanentRsc_Dealing>(kind, 1, false)));
  };
  if (value < 70) return chests(bronzeChest, 1);
  if (value < 90) return chests(bronzeChest, 2);
  if (value < 90.5) return chests(silverChest, 1);
  return chests(bronzeChest, value < 93 ? 3 : 2);
}

// ---- Items found during a quest

struct Find {
  ResourceKind resource;
  int Value;
};

// In the order of the kind.
constexpr Find Finds[] = {
    {ResourceKind::nothing, 0},    {ResourceKind::woodenStatue, 1}, {ResourceKind::weed, 10},
    {ResourceKind::herb, 3},       {ResourceKind::flower, 5},       {ResourceKind::medicine, 1},
    {ResourceKind::wood, 5},       {ResourceKind::firewood, 10},    {ResourceKind::stone, 2},
    {ResourceKind::pelt, 2},       {ResourceKind::leather, 2},      {ResourceKind::muddy_mucus, 5},
    {ResourceKind::dung, 2},       {ResourceKind::wheat, 5},        {ResourceKind::bread, 2},
    {ResourceKind::mushroom, 2},   {ResourceKind::apple, 2},        {ResourceKind::slimeJelly, 2},
    {ResourceKind::wine, 2},       {ResourceKind::fish, 5},         {ResourceKind::salt, 2},
    {ResourceKind::egg, 2},        {ResourceKind::pork, 2},         {ResourceKind::mysteriousMeat, 2},
    {ResourceKind::chicken, 2},    {ResourceKind::magicFiber, 2},   {ResourceKind::scrapMetal, 2},
    {ResourceKind::stoneStatue, 1}};
static_assert(std::size(Finds) == QuestProgressEffectId::Length);

// Unknown kinds share entry 0 with nothing. It has to be returned by reference, since IsEmpty
// recognises it by its address.
const Find& FindOf(QuestProgressEffectId kind) {
  return Finds[kind.Order > 0 && kind.Order < kind.Length ? kind.Order : 0];
}

QuestProgressEffectId DrawProgressEffect(Main& main) {
  for (int i = 0; i < MostDraws; ++i) {
    const QuestProgressEffectId kind(main.process.random.Range(1, QuestProgressEffectId::Length));
    // Items that the player hasn't discovered are drawn again. The exception for weed lets the
    // loop succeed even for a player without discoveries.
    if (kind == QuestProgressEffectKind::weed || main.SR.discover_resource[FindOf(kind).resource])
      return kind;
  }
  return QuestProgressEffectKind::weed;  // always available
}

// ---- Lengths

struct Length {
  // Entry 0 has 60 seconds, not 0, so that StaminaPerOneJudgement can divide by the length even
  // for an empty quest.
  float seconds;
  // Grows more slowly than the time: from H1 to H12 the time is 12 times as long, but the factor
  // rises from 4 to 20, 5 times. With equal rewards, a long quest thus takes less stamina per
  // minute.
  double Multiplier;
  const char* Detail;
};

// In the order of the kind. The kinds h12 and h24 take 8 and 12 hours; saves hold their old names.
constexpr Length Lengths[] = {{60, 1, "N/A"},   {300, 1, "M5"},    {900, 2, "M15"},   {3600, 4, "H1"},
                              {14400, 8, "H4"}, {28800, 16, "H8"}, {43200, 20, "H12"}};
static_assert(std::size(Lengths) == QuestIntervalId::Length);

const Length& LengthOf(QuestIntervalId kind) {
  return Lengths[kind.Order > 0 && kind.Order < kind.Length ? kind.Order : 0];
}

constexpr double StaminaPerDifficulty = 20;

}  // namespace

// A kind out of range leaves the defaults in place, so that the quest counts as empty.
CompleteEffect::CompleteEffect(const Main& main, QuestCompleteEffectId a_kind, double value) {
  if (!IsReward(a_kind)) return;
  kind = a_kind;
  Value = value;
  SetInfo(main);
}

CompleteEffect CompleteEffect::CreateRandomly(Main& main, float interval) {
  // Kept if all draws are refused; LotteryCondition sets no condition for it.
  QuestCompleteEffectId kind = QuestCompleteEffectKind::inspiration;
  for (int i = 0; i < MostDraws; ++i) {
    const QuestCompleteEffectId drawn(main.process.random.Range(1, QuestCompleteEffectId::Length));
    if (!LotteryCondition(main, drawn)) continue;
    kind = drawn;
    break;
  }
  // Rated with a value of 0 at first; Randamize sets the value and rates it again.
  CompleteEffect effect(main, kind, 0);
  effect.Randamize(main, interval);
  return effect;
}

void CompleteEffect::Randamize(Main& main, float interval) {
  const Reward& reward = Rewards[kind.Order];
  const double most = MaxOf(main, kind);
  // The mean follows the square root of the length. Before the modifier it is 60 / 300, a fifth of
  // the maximum, for 3600 seconds, and about 0.69 of it for 43200. For epoint1 with its maximum of
  // 15, an hour gives a mean of 3 and a deviation of 1.5.
  const double mean = most / 300 * reward.modifier * std::sqrt(interval), sigma = most * 0.1 * reward.sigma;
  Value = mean;
  // Draws outside the limits are repeated, up to eleven draws in all; after that the mean stays,
  // even if it is below the minimum. For epoint1 and 300 seconds the mean is 0.87, which rounding
  // down would turn into 0 if the minimum weren't applied afterwards.
  for (int tries = 11; tries > 0; --tries) {
    const double drawn = BoxMullerWithEngineRandom(main.process.random, mean, sigma);
    if (drawn < reward.Min || drawn > most) continue;
    Value = drawn;
    break;
  }
  // Countable rewards are whole, and at least the minimum.
  if (!main.quests->effects[kind]) Value = std::max(std::floor(Value), reward.Min);
  // Has to follow the rounding, since the rating is derived from the final value.
  SetInfo(main);
}

// Has to be called after each change of Value. An epoint1 reward of 6 with the maximum 15 gives a
// multiplier of 6 / 1.5 = 4 and a rank of 6 / 3 + 1 = 3. At the full maximum the rank would be 6
// and is limited to 5.
void CompleteEffect::SetInfo(const Main& main) {
  const double most = MaxOf(main, kind);
  Multiplier = DomainValue(Value / (most / 10), 10, 1);
  Rank = static_cast<int>(DomainValue(Value / (most / 5) + 1, 5, 1));
}

// IsEmpty asks this, so a reward that fails here takes its whole quest off the board.
bool CompleteEffect::Valid() const {
  switch (kind) {
    using enum QuestCompleteEffectKind;
    case nothing:
      return false;
    case seed_drop_mul:
    case research_drop_mul:
    case equipment_gold_mul:
    case exp_drop_mul:
    case seed_drop_mul_permanent:
    case research_drop_mul_permanent:
    case equipment_gold_mul_permanent:
    case exp_drop_mul_permanent:
      // New draws pass: an accepted one is at most Max, and the mean that replaces refused ones is
      // below it.
      return Value <= Rewards[kind.Order].Max;  // older saves may hold more
    default:
      return true;
  }
}

// Relies on the titles having the same order as the kinds.
std::string CompleteEffect::Title() const { return Name(QuestCompleteEffectTitleId(kind.Order)); }

std::string CompleteEffect::Detail(const Main& main, double multiplier) const {
  if (!IsReward(kind)) return "N/A";
  // The multiplier is left out, as in GetEffect: it would move the value to another row of the
  // table instead of adding chests.
  if (kind == QuestCompleteEffectKind::chest) return Chests(Value).ProgressDetail(main, 1, "\n");
  // Null for rewards that aren't kept as a multiplier. Randamize uses the same test to decide what
  // is rounded.
  const QuestMulEffect* const raised = main.quests->effects[kind];
  const bool isKey =
      kind == QuestCompleteEffectKind::guardian_key1 || kind == QuestCompleteEffectKind::guardian_key2;
  return Name(kind) + " : " +
         (raised  ? raised->DeltaToString(Value, multiplier)
          : isKey ? std::to_string(Saturate<int64_t>(Value * multiplier))
                  : main.numbers.tDigit(Value * multiplier));
}

void CompleteEffect::GetEffect(Main& main, double multiplier) const {
  const double amount = Value * multiplier;
  IEffectDealingSummary& saved = (*main.effectDealings)[EffectDealingSummaryKind::saved];
  // Without a guardian for the key, nothing is added. The conversion is the one that Detail uses,
  // so the player gets the number that was shown.
  const auto addKeys = [&](GuardianKeyKind key) {
    if (Guardian* const guardian = (*main.guardians)[GuardianKeyId(key)])
      guardian->key.Add(Saturate<int64_t>(amount));
  };
  switch (kind) {
    using enum QuestCompleteEffectKind;
    case nothing:
      return;
    case premiumCurrency:
      return PermanentRsc_Dealing(PermanentResourceKind::premiumCurrency, amount, false)
          .Calculate(main, saved, 1);
    case inspiration:
      return (*main.resources)[ResourceKind::inspiration].AddValue(amount);
    case epoint1:
      return (*main.resources)[ResourceKind::ePoint1].AddValue(amount);
    case chest:
      return Chests(Value).Calculate(main, saved, 1);
    case guardian_key1:
      return addKeys(GuardianKeyKind::key1_destroyer);
    case guardian_key2:
      return addKeys(GuardianKeyKind::key2_hermit);
    default:
      // The pointer isn't checked, so each kind without a case above must have an entry in
      // `effects`. A new reward that is simply counted needs a case of its own.
      main.quests->effects[kind]->Add(amount);
  }
}

// The length has to be set before the reward, whose size is drawn from Interval(). Reordering the
// draws would also change which quests a given seed yields.
Quest Quest::CreateRandomly(Main& main) {
  Quest quest;
  quest.interval = QuestIntervalId(main.process.random.Range(1, QuestIntervalId::Length));
  quest.progressEffect = DrawProgressEffect(main);
  quest.completeEffect = CompleteEffect::CreateRandomly(main, quest.Interval());
  return quest;
}

bool Quest::IsEmpty() const {
  // Comparing addresses with the first entry catches both kind 0 and kinds out of range.
  return &LengthOf(interval) == Lengths || &FindOf(progressEffect) == Finds || !completeEffect.Valid();
}

float Quest::Interval() const { return LengthOf(interval).seconds; }
std::string Quest::IntervalStr() const { return LengthOf(interval).Detail; }
// For a quest that isn't empty, from 1 * 1 to 10 * 20 = 200.
double Quest::Difficulty() const { return completeEffect.Multiplier * LengthOf(interval).Multiplier; }

// Spreads the stamina of the whole quest over its minutes. A reward multiplier of 4 on an H1 quest
// makes a difficulty of 16, so 320 stamina, or 5.33 in each of the 60 minutes.
double Quest::StaminaPerOneJudgement() const {
  return Difficulty() * StaminaPerDifficulty / (Interval() / 60);
}

void Quest::GetProgressEffect(Main& main) const {
  const Find& find = FindOf(progressEffect);
  if (find.Value > 0) (*main.resources)[find.resource].AddValue(find.Value);
}

std::string Quest::Name(const Main& main) const {
  // The option decides whether the reward or the found item names the quest. `::Name` is needed
  // because this method hides the free function.
  return StarFromRarityInShort(completeEffect.Rank) + '.' +
         (IsOn(main, OptionKind::showCompleteEffectOnQuest) ? completeEffect.Title()
                                                            : ::Name(progressEffect));
}

// The total for the quest, with the share per minute in brackets.
std::string Quest::StaminaDetail(const Main& main) const {
  return main.numbers.tDigit(Difficulty() * StaminaPerDifficulty) + '(' +
         main.numbers.tDigit(StaminaPerOneJudgement(), {.decimal_point = 2, .removeZero = true}) +
         ::Name(Word("perMinute")) + ')';
}

std::string Quest::ProgressDetail() const {
  const Find& find = FindOf(progressEffect);
  return find.Value > 0 ? ::Name(ResourceId(find.resource)) + " : " + std::to_string(find.Value) : "N/A";
}

std::string Quest::QuestSummary(const Main& main) const {
  return Name(main) + '\n' + ::Name(Word("progress")) + StaminaDetail(main) + '\n' +
         ::Name(Word("progress")) + ProgressDetail() + '\n' + ::Name(Word("complete")) +
         completeEffect.Detail(main, 1) + '\n' + ::Name(Word("interval")) + IntervalStr();
}
