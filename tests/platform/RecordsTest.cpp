// What the game reports to the platform, and the record of best values.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/dungeons/Dungeons.h"
#include "game/platform/Analytics.h"
#include "game/platform/ProgressTargets.h"
#include "game/platform/StandardData.h"
#include "game/Rewards.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/PlatformAchievementKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatsFactorKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

using Lines = std::vector<std::string>;

// Takes the place of the platform and writes down what the game sends: achievements and scores in
// store, analytics in events, both in the order of the calls. It never clears the lists, so a test
// that wants only new lines has to do that.
struct RecordingServices : PlatformServices {
  void ClearAchievement(std::string_view key) override { store.emplace_back(key); }
  void Submit(std::string_view name, double number) override {
    store.push_back(fmt::format("{} {}", name, number));
  }
  void TutorialStart(std::string_view id) override { events.emplace_back(id); }
  void LevelUp(int index) override { events.push_back(fmt::format("level {}", index)); }
  void SubmitCustomEvent(std::string_view name, std::string_view key, std::string_view value) override {
    events.push_back(fmt::format("{} {}={}", name, key, value));
  }
  void SubmitCustomNumber(std::string_view name, std::string_view key, double value) override {
    SubmitCustomEvent(name, key, fmt::format("{}", value));
  }

  Lines store, events;
};

class Records : public testing::Test {
 protected:
  // The process takes over ownership, while the fixture keeps a plain pointer to read the lists.
  // Both members exist before this body runs.
  Records() { game.process->platform.reset(services); }

  // The achievements that are reported to the platform in one check.
  Lines Judged(PlatformKind platform) {
    game.process->buildSettings.platformKind = platform;
    // Drops earlier reports, then runs the ten-second callbacks directly, without any game time.
    // The new lines stay in the store after the return, which EveryAchievementCanBeEarned relies
    // on.
    services->store.clear();
    game->timing.Called1p10sList.DoAll();
    return services->store;
  }
  // Empties the list while returning it, so each call shows only what came since the last one.
  Lines TakeEvents() { return std::exchange(services->events, {}); }
  void Pass(double seconds) { game.Play(seconds, 0.25); }
  // Effects granted here are recorded under StatsFactorKind::upgradeAction, where the tests below
  // look for them.
  IEffectDealingSummary& Rewards() {
    return (*game->effectDealings)[EffectDealingSummaryKind::upgradeAction];
  }
  // Lasts until the next reload.
  void Grant(const EffectKind& kind, StatsType type, double value) {
    Rewards().ApplyEffect(kind, type, false, value);
    // Brings the totals up to date with the new effect.
    game->effectCalculator->Calculate();
  }

  Game game;
  RecordingServices* const services = new RecordingServices;
};

// The multiple kind names a group of effects, and the order of the status picks attack within it.
const EffectKind Attack =
    EffectKind::Multiple(MultipleEffectKind::m_status, StatusId(StatusKind::attack).Order);

TEST_F(Records, AchievementsAreReportedInTheFormatOfEachPlatform) {
  EXPECT_THAT(Judged(PlatformKind::steam), IsEmpty());
  // Just below the limits: rank 49 doesn't reach rank50, and 49.9 doesn't reach stench50.
  game->S.max_rank = 49;
  (*game->resources)[ResourceKind::stench].SetValue(49.9);
  EXPECT_THAT(Judged(PlatformKind::steam), ElementsAre("rank10", "rank20", "rank30"));

  game->S.max_rank = 50;
  (*game->resources)[ResourceKind::stench].SetValue(50);
  game->S.clearNum_dungeon[DungeonKind::training_roomA] = 1;
  EXPECT_THAT(Judged(PlatformKind::steam),
              ElementsAre("rank10", "rank20", "rank30", "rank50", "stench50", "defeat_father"));
  // The steps differ too: Steam has rank50 but no rank 40, Kongregate has Rank 40 but no Rank 50.
  EXPECT_THAT(Judged(PlatformKind::kongregate),
              ElementsAre("Rank 10", "Rank 20", "Rank 30", "Rank 40", "Mystery 20", "defeat_father 1"));
  EXPECT_THAT(Judged(PlatformKind::android), IsEmpty());
  EXPECT_THAT(Judged(PlatformKind::itch_io), IsEmpty());
}

TEST_F(Records, SomeAchievementsNeedAllTheirStepsAndOneNeedsAny) {
  auto& clears = game->S.clearNum_upgrade;
  // Enough for save_girl, while knight_event still waits for knightEventF4.
  clears[UpgradeKind::knightEventD4] = clears[UpgradeKind::ill_get_you_for_this] = 1;
  EXPECT_THAT(Judged(PlatformKind::steam), ElementsAre("save_girl"));
  clears[UpgradeKind::knightEventF4] = 1;
  game.Reload();
  services->store.clear();
  Pass(25);  // two checks
  // What is earned gets reported at each check, not just once, so two checks give the pair twice.
  EXPECT_THAT(services->store, ElementsAre("knight_event", "save_girl", "knight_event", "save_girl"));
}

TEST_F(Records, EveryAchievementCanBeEarned) {
  game->S.max_rank = game->S.reincarnation_num = 100;
  std::ranges::fill(game->S.clearNum_upgrade, 1);
  std::ranges::fill(game->S.clearNum_dungeon, 1);
  for (const ResourceId id :
       {ResourceKind::engagementRing, ResourceKind::anchovySandwich, ResourceKind::stench})
    (*game->resources)[id].SetValue(1000);
  // The counters alone don't earn summon_first. It is sent when its dealing is calculated, as
  // below, and the dealing for nothing must send no line.
  EXPECT_THAT(Judged(PlatformKind::steam), Not(Contains("summon_first")));
  for (const auto kind : {PlatformAchievementKind::summon_first, PlatformAchievementKind::nothing})
    PlatformAchievement_Dealing(kind)->Calculate(*game, Rewards(), 1);

  Lines all;
  for (const PlatformAchievementId id : PlatformAchievementId::All()) {
    if (id != PlatformAchievementKind::nothing) all.emplace_back(id.Name());
  }
  // The store holds the lines of the check and the one from the dealing. The match is exact apart
  // from the order, so a missing, doubled or extra achievement fails.
  EXPECT_THAT(services->store, testing::UnorderedElementsAreArray(all));
}

TEST_F(Records, GameStartIsSentOnceForANewGame) {
  game.process->LoadScene(SceneKind::Generated, {});  // without documents
  // One frame of zero length is enough, so the event doesn't wait for any game time.
  game.loop.Frame(0);
  EXPECT_THAT(TakeEvents(), ElementsAre("Game Start"));
  game.Reload();
  EXPECT_THAT(TakeEvents(), IsEmpty());
}

TEST_F(Records, ADungeonIsReportedOnceByItsGroupOfTen) {
  const DungeonId first = DungeonKind::edge_of_town;
  for (int visit = 0; visit < 2; ++visit) {
    (*game->dungeons)[first]->OnEnter();
    (*game->dungeons)[first]->WonAction();
    // The second visit takes place after a reload, which shows that the memory of reported
    // dungeons outlasts it.
    game.Reload();
  }
  EXPECT_THAT(TakeEvents(), ElementsAre(testing::EndsWith("_Dungeon_Enter Name=edge_of_town"),
                                        testing::EndsWith("_Dungeon_Complete Name=edge_of_town")));

  // Groups begin at 1, 11 and so on: 10 still belongs to 1_10 and 11 opens 11_20. Number 0 sends
  // nothing, hence two lines for three calls.
  for (const int number : {0, 10, 11}) Analytics::DungeonEnter(*game, DungeonId(number));
  EXPECT_THAT(TakeEvents(), ElementsAre(testing::StartsWith("1_10_Dungeon_Enter "),
                                        testing::StartsWith("11_20_Dungeon_Enter ")));
}

TEST_F(Records, StatisticsAreSentAfterTenMinutesAndThenHourly) {
  // Runs only the tasks, because an hour of the whole game would take seconds.
  const auto wait = [this](double seconds) { game->tasks.Frame(seconds, seconds); };
  wait(590);
  game.Reload();  // restarts the ten minutes
  // More than the int of LevelUp can hold. The value is capped at 2147483647, whereas cutting off
  // the upper bits would report level 5.
  game->S.max_rank = (int64_t{1} << 32) + 5;
  game->S.max_habit_efficiency = 2.5;
  // Counted from the reload, nothing is sent by 599 seconds, something by 601, nothing more by
  // 4199 and the next by 4202. That fits 600 and 600 + 3600.
  wait(599);
  EXPECT_THAT(TakeEvents(), IsEmpty());
  wait(2);
  EXPECT_THAT(TakeEvents(), ElementsAre("level 2147483647", "MaxHabitPower MaxHabitPower=2.5"));
  wait(3598);
  EXPECT_THAT(TakeEvents(), IsEmpty());
  wait(3);
  EXPECT_EQ(TakeEvents().size(), 2u);
}

TEST_F(Records, BestValuesOnlyRiseAndCurrentOnesFollow) {
  const EffectKind goldRegen =
      EffectKind::Multiple(MultipleEffectKind::m_resource_regen, ResourceId(ResourceKind::gold).Order);
  // Attack is 10 without effects, so these two grants make it (10 + 30) * (1 + 1) = 80.
  Grant(Attack, StatsType::Additive, 30);
  Grant(Attack, StatsType::Multiplicative, 1);
  Grant(EffectKind::Single(SingleEffectKind::loop_speed), StatsType::Multiplicative, 0.5);
  Grant(goldRegen, StatsType::Additive, 7);
  SaveTierDealing(9)->Calculate(*game, Rewards(), 1);
  Pass(2.5);
  // The first record isn't taken at once. It comes between 2.5 and 3.5 seconds after the start.
  EXPECT_EQ(game->S.progress.pro_totalAtk, 0);
  Pass(1);
  EXPECT_EQ(game->S.progress.pro_resourceRegenAdds[ResourceKind::gold], 7);

  game.Reload();  // removes the granted effects
  // Lower than the 9 from before, so it must not replace it.
  SaveTierDealing(7)->Calculate(*game, Rewards(), 1);
  Pass(4);
  // A reference, so the expectations further down see later updates as well.
  const Progress& record = game->S.progress;
  EXPECT_EQ(record.pro_tier, 9);
  // The best speed, 1 + 0.5, remains although the effect is gone. The gold regeneration below
  // isn't a best value and falls back to 0.
  EXPECT_EQ(record.pro_loopActionSpeed, 1.5);
  EXPECT_EQ(record.pro_dungeonReward, 1);
  EXPECT_EQ(record.pro_totalAtk, 80);
  // The factors belong to the moment of the best attack, so they stay for as long as 80 does.
  EXPECT_EQ(record.pro_atkAddFactor[StatsFactorKind::upgradeAction], 30);
  EXPECT_EQ(record.pro_atkMulFactor[StatsFactorKind::upgradeAction], 2);
  EXPECT_EQ(record.pro_resourceRegenAdds[ResourceKind::gold], 0);

  Grant(Attack, StatsType::Additive, 90);
  // Four seconds have passed since the reload, so this reaches 294 and the next frame 305. The
  // second record falls in between.
  game->tasks.Frame(290, 290);
  EXPECT_EQ(record.pro_totalAtk, 80);
  game->tasks.Frame(11, 11);
  EXPECT_EQ(record.pro_totalAtk, 100);
  // The new best of 10 + 90 = 100 brings its own factors along, even where one is lower than
  // before: the multiplier goes from 2 to 1.
  EXPECT_EQ(record.pro_atkMulFactor[StatsFactorKind::upgradeAction], 1);
}

TEST_F(Records, TheProgressTableFindsEveryTargetInARealSave) {
  Grant(Attack, StatsType::Additive, 30.5);
  Pass(4);
  game->SR.rank = 12;
  // Differs from the rank in SR, so a table that took the wrong one would show 40 instead of 12.
  game->S.max_rank = 40;
  game->S.clearNum_varnel[VarnelId(2)] = 3;
  // A name that looks like a variable in the JSON text. The search must not take it for one.
  game->S.PlayerName = "\"allTime\":1,";

  const std::string table = AnalysisTargets::ToTable(game->S, game->SR);
  // Searched with a line break on both sides, so that only whole lines match. The break put before
  // the table lets its first line match too. The attack of 40.5 is 10 + 30.5.
  for (const char* line : {"rank(SR)\t12", "ヴァーネルBクリア回数\t3", "pro_totalAtk\t40.5",
                           "ATK(Add) UpgradeAction\t30.5", "ATK(Add)の合計値\t30.5", "gold_dropChance\t1"})
    EXPECT_THAT("\n" + table, HasSubstr(fmt::format("\n{}\n", line)));
  EXPECT_EQ(table.find("\t-1\n"), table.npos);  // the default of what isn't found
  EXPECT_EQ(std::ranges::count(table, '\n'), 67 + 1156);
}

TEST(ProgressTarget, AMissingVariableIsEmptyAndAnAmbiguousOneFails) {
  using enum ProgressTarget::Form;
  // The index counts from zero, so 2 asks for the third element, which [1,2] doesn't have.
  const ProgressTarget single{Single, "", "rank"}, third{Indexed, "", "rank", 0, 2};
  // max_rank merely ends in the wanted name and must not count as a match.
  EXPECT_EQ(single.Extract(R"({"max_rank":5,"b":1})"), "");
  // The name occurs at two depths, and an error is better than picking one of them.
  EXPECT_THROW(single.Extract(R"({"rank":5,"b":{"rank":6}})"), std::runtime_error);
  EXPECT_THROW(third.Extract(R"({"rank":[1,2]})"), std::out_of_range);
  EXPECT_THROW(third.Extract(R"({"rank":[1,2,3)"), std::runtime_error);
  // The sum of no elements is 0, unlike a missing variable, which gives an empty text.
  EXPECT_EQ((ProgressTarget{TotalIndexed, "", "rank"}.Extract(R"({"rank":[]})")), "0");
}

TEST(StandardData, LinesOfTheSameEffectAreSummed) {
  const auto csv = [](const char* text) { return StandardDataContainer::CreateFromRawSummary(text).ToCsv(); };
  // Both bullet signs are accepted, spaces are optional and text after a second colon is ignored.
  // The two additive luck lines give 2 + 1.5 = 3.5, while the multiplicative one keeps its own
  // row.
  EXPECT_EQ(csv("・StatsKind.Additive.luck : 2\n- StatsKind.Multiplicative.luck: 0.1: more\n"
                "-StatsKind.Additive.luck:1.5"),
            "加算,luck,3.5\n乗算,luck,0.1\n");
  // A line without the kind of stat or without a number throws, so it can't drop out of the sums
  // unnoticed.
  EXPECT_THROW(csv("- luck: 2"), std::invalid_argument);
  EXPECT_THROW(csv("- StatsKind.Additive.luck: much"), std::invalid_argument);
}

}  // namespace
