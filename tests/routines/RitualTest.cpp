/*
 * Checks the rules of the sacred ritual, which turns experience into rank and Ink, and of the dark
 * ritual, which resets a part of the progress for a new talent. The Rituals fixture releases both;
 * Live sets the experience and recalculates, since a rank is judged by calculated effects. For the
 * dark ritual a test sets the time since the last one, and may compare the two save documents
 * before and after. Further tests cover questions, notes, marks and hard modes, where the game
 * often has to play a little before a change shows.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "game/battle/AdditionalEffects.h"
#include "game/content/MasterData.h"
#include "game/notices/PopUp.h"
#include "game/pages/ReadElement.h"
#include "game/rebirth/Reincarnation.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/routines/SacredRitual.h"
#include "game/save/SaveFormat.h"
#include "game/settings/Options.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/sins/Envy.h"
#include "game/sloth/Sloth.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/TutorialContainer.h"
#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/HardmodeRestrictionKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"
#include "support/player/AutoPlayer.h"

namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSubsetOf;
using Json = nlohmann::json;

// A game with both rituals, and enough experience for rank 5.
struct Rituals : testing::Test {
  // Marks the steps that release the rituals in both save documents, then lets the game play so
  // that the release takes effect.
  Rituals() {
    for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle})
      game->S.clearNum_upgrade[step] = game->SR.clearNum_upgrade[step] = 1;
    game.Play(0.2);
  }
  // Sets the experience, and with it the rank that the sacred ritual would give.
  void Live(double exp) {
    Stock(ResourceKind::exp) = exp;
    // Without this, the sacred ritual would still judge by the old values.
    game->effectCalculator->Calculate();
  }
  // A reference into the save data: a value written through it changes the stock at once, without
  // a limit or a recalculation.
  double& Stock(ResourceKind kind) { return game->S.current_resource[kind]; }

  Game game;
};

TEST_F(Rituals, TheSacredRitualRaisesTheRankByExperience) {
  SacredRitual& church = *game->sacredRitual;
  // Rank n is due for 1000 * (4^n - 1) / 3.
  EXPECT_EQ(church.GetNextRank(999.99), 0);
  EXPECT_EQ(church.GetNextRank(1000), 1);
  EXPECT_EQ(church.GetNextRank(20'999), 2);
  EXPECT_EQ(church.GetNextRank(21'000), 3);
  // The search for the rank has to end even when no threshold is out of reach.
  EXPECT_LT(church.GetNextRank(std::numeric_limits<double>::infinity()), 1000);
  EXPECT_FALSE(church.CanJudge());

  // That is 25,118.86: more than the 21,000 for rank 3 and less than the 85,000 for rank 4. What
  // exceeds the threshold remains as remainExp.
  Live(10'000);  // counts for 10,000^1.1
  EXPECT_TRUE(church.CanJudge());
  EXPECT_EQ(church.CompareRankToString(), "Rank 0 => 3");
  const double ink = Stock(ResourceKind::inspiration);
  church.JudgeRank();
  EXPECT_EQ(game->SR.rank, 3);
  EXPECT_NEAR(game->SR.remainExp, 25'118.86 - 21'000, 0.01);
  EXPECT_EQ(Stock(ResourceKind::inspiration), ink + 3);
  EXPECT_EQ(game->SR.HabitRemainNum, 3);
  EXPECT_FALSE(church.CanJudge());
  // This would give rank 1 on its own, but a ritual doesn't lower the rank.
  Live(1'000);
  EXPECT_EQ(church.CompareRankToString(), "Rank 3 => 3") << "it doesn't fall";

  // From rank 10 on, ranks give more ink: 10 + 20 + 15 for the first 25.
  game->SR.gainedInspirations = 0;
  game->SR.rank = 0;
  // Undoes the power of 1.1, so that the experience counts for a little more than rank 25 needs
  // and for much less than rank 26.
  Live(std::pow(1000 * std::pow(4, 25.1) / 3, 1 / 1.1));
  church.JudgeRank();
  EXPECT_EQ(game->SR.rank, 25);
  // Ten ranks with 1 Ink, ten with 2 and five with 3.
  EXPECT_EQ(game->SR.gainedInspirations, 45);
  // The 3 ranks from the first ritual and the 25 from this one. Setting the rank back to 0 doesn't
  // reduce the sum.
  EXPECT_EQ(game->S.rankup_sum, 28);
  EXPECT_EQ(game->S.max_rank, 25);
}

TEST_F(Rituals, TheNoteOnARankNamesOnlyTheInkThatFits) {
  Live(10'000);
  const double most = (*game->resources)[ResourceKind::inspiration].Max();
  // Three ranks are due and would give 3 Ink, but there is room for 2, so 1 is wasted. The note in
  // the log must name the 2 that arrived.
  Stock(ResourceKind::inspiration) = most - 2;
  EXPECT_EQ(game->sacredRitual->WastedInspiration(), 1);
  game->sacredRitual->JudgeRank();  // three ranks, each worth one
  EXPECT_EQ(game->sacredRitual->WastedInspiration(), 0) << "nothing is due";
  EXPECT_EQ(Stock(ResourceKind::inspiration), most);
  EXPECT_NE(game.LogText().find("Ink : 2 "), std::string::npos) << game.LogText();
}

TEST_F(Rituals, TheSacredRitualCanBeAutomated) {
  Live(10'000);
  ISlothable& inQueue = *game->sloth->Get({SlothKind::sacredRitual, 0});
  EXPECT_FALSE(inQueue.Available());  // it has to be bought
  game->S.purchasedNum_RubyItem[RubyItemKind::autoSacredRitual] = 1;
  EXPECT_TRUE(inQueue.Available() && inQueue.CanExecute());
  inQueue.ExecuteOnce(0.1f);
  EXPECT_EQ(game->SR.rank, 3);
  // It can't run again right away, as no rank is due any more.
  EXPECT_FALSE(inQueue.CanExecute());

  // The purchase alone doesn't start the automatic ritual: ten seconds pass with rank 5 due, and
  // nothing happens until the option is on.
  Live(110'000);
  game.Play(10.1);
  EXPECT_EQ(game->SR.rank, 3);
  SwitchOption(*game, OptionKind::autoSacredRitual, true);
  game.Play(10.1);
  EXPECT_EQ(game->SR.rank, 5);
  EXPECT_THAT(game.LogText(), HasSubstr("You performed the Sacred Ritual."));
}

// The tab gets a mark for that only once there is a dark ritual.
TEST(SacredRitual, TellsOfADueRankInTheBeginning) {
  Game game;
  game->SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
  game->S.current_resource[ResourceKind::exp] = 10'000;
  game.Play(10.3);
  const std::string notes = game.LogText();
  EXPECT_THAT(notes, HasSubstr("You can rise to rank 3"));
  // The same rank is still due at the next check, but it was already told, so the log doesn't
  // grow.
  game.Play(10.3);
  EXPECT_EQ(game.LogText(), notes);
}

TEST_F(Rituals, AnInvalidExperienceBaseIsIgnored) {
  // The broken effect adds -3 to the base of the thresholds. The usual base of 4 must be used all
  // the same: 1000 * (4^3 - 1) / 3 is 21,000, so rank 3.
  game->stats->Register(SingleEffectKind::sacred_ritual_exp_base,
                        {"a broken effect", StatsType::Additive, [](const Main&) { return -3.0; }});
  game->effectCalculator->Calculate();
  EXPECT_EQ(game->sacredRitual->GetNextRank(21'000), 3);
}

TEST_F(Rituals, TalentDependsOnTimeAndRank) {
  EXPECT_EQ(DarkRitual::GetTimeFactor(1800), 0.5);
  EXPECT_EQ(DarkRitual::GetTimeFactor(3600), 1);
  EXPECT_EQ(DarkRitual::GetTimeFactor(45'000), 5.3125);
  EXPECT_EQ(DarkRitual::GetTimeFactor(86'400), 10);
  EXPECT_EQ(DarkRitual::GetRankFactor(10), 1);
  // 121 is 11 squared, so the factor grows with the square of the ranks, not evenly.
  EXPECT_EQ(DarkRitual::GetRankFactor(20), 121);

  DarkRitual& circle = *game->darkRitual;
  // One second before the hour is over, the ritual isn't available, and performing it further
  // below changes nothing.
  game->S.timeFromLastAscend = 3599;
  EXPECT_FALSE(circle.Available());
  EXPECT_EQ(circle.RemainingTimeToString(), "Ready in 1s.");
  game->S.timeFromLastAscend = 1800;
  game->effectCalculator->Calculate();
  EXPECT_EQ(circle.GetProspect().talentAfter, "0.5");  // the product of the factors beneath it
  game->S.timeFromLastAscend = 3599;
  circle.DoShallowAscend();
  EXPECT_EQ(game->S.darkritual_num, 0);

  game->S.timeFromLastAscend = 45'000;
  circle.DoShallowAscend();
  EXPECT_EQ(game->S.darkritual_num, 1);
  // The rank is 0 here and doesn't lower the talent, which is exactly the factor for the time.
  EXPECT_EQ(game->S.talentFactor, 5.3125);
  EXPECT_EQ(game->S.max_talent, 5.3125);
  // The ritual started the time anew.
  EXPECT_FALSE(circle.Available());
}

// The names of the fields that differ. It goes through the fields of the first document and looks
// them up in the second, which is const, so both must have the same fields.
std::vector<std::string> Changes(const Json& before, const Json& after) {
  std::vector<std::string> names;
  for (const auto& [name, value] : before.items())
    if (after[name] != value) names.push_back(name);
  return names;
}

// The values of the effects in a fixed order, without number 0, so that two lists can be compared
// as a whole.
std::vector<double> AllNumbers(const Main& main) {
  std::vector<double> numbers;
  for (int number = 1; number < EffectKindCount; ++number)
    numbers.push_back(main.stats->Value(EffectKindOf(number)));
  return numbers;
}

// Performs the dark ritual, and compares all values of both save documents: directly after it, and after a
// reload.
void ExpectOnlyTheNamedChanges(Game& game) {
  using enum RoutineKind;
  game.Reload();  // marks all news as seen
  // Gives the parts that write their state before a save the chance to do so now. Otherwise their
  // changes would look like changes made by the ritual.
  game->beforeSave.Emit();
  const Json S = Json::parse(ToJson(game->S)), SR = Json::parse(ToJson(game->SR));
  const int rituals = game->S.darkritual_num;
  game->darkRitual->DoShallowAscend();
  // Without a ritual there is nothing to compare. ASSERT leaves this function, but the calling
  // test goes on.
  ASSERT_EQ(game->S.darkritual_num, rituals + 1);
  const Json newS = Json::parse(ToJson(game->S)), newSR = Json::parse(ToJson(game->SR));

  // The named fields may change but don't have to, as a game may have had nothing in them. A
  // change in a field that isn't named fails the test.
  EXPECT_THAT(Changes(S, newS),
              IsSubsetOf({"current_resource", "darkritual_num", "exp_sum_in_one__reincarnation",
                          "exp_sum_in_this_run", "max_talent", "talentFactor", "timeFromLastAscend",
                          "IsSeen_RitualNotification"}));
  EXPECT_THAT(
      Changes(SR, newSR),
      IsSubsetOf({"HabitRemainNum", "clearedInThisLoop_Dungeon", "darkritual_num", "gainedInspirations",
                  "habitNumManually_ability", "levels_ability", "currentBigValue_ability", "rank",
                  "remainExp", "warrior_ability_sum", "sorcerer_ability_sum", "tamer_ability_sum"}));
  // The resources are one field of the document, so the check above can't tell them apart. Here
  // five of them must be 0, and the others must be exactly as before.
  Json expected = S["current_resource"];
  for (const ResourceId gone : {ResourceKind::exp, ResourceKind::will, ResourceKind::warriorPoint,
                                ResourceKind::sorcererPoint, ResourceKind::tamerPoint})
    expected[gone.Order] = 0;
  EXPECT_EQ(newS["current_resource"], expected);
  for (const char* field : {"levels_ability", "currentBigValue_ability"}) {
    // The levels and progress of the stamina, magic and fire routines outlast the ritual.
    for (const RoutineId stays : {staminaCap, staminaRegen, magicCap, magicRegen, fireCap, fireRegen})
      EXPECT_EQ(newSR[field][stays.Order], SR[field][stays.Order]) << stays.Name();
  }

  // Taken directly after the ritual, without playing on. The numbers must be the same after a
  // reload, so the ritual has to recalculate the effects itself and leave nothing that is in
  // memory but not in the save.
  const std::vector<double> numbers = AllNumbers(*game);
  game.Reload();
  // A start may open the news.
  EXPECT_THAT(Changes(newS, Json::parse(ToJson(game->S))), IsSubsetOf({"watched_announce"}));
  EXPECT_THAT(Changes(newSR, Json::parse(ToJson(game->SR))), IsEmpty());
  EXPECT_EQ(AllNumbers(*game), numbers);
}

TEST_F(Rituals, TheDarkRitualResetsOnlyWhatItNames) {
  using enum RoutineKind;
  Live(110'000);
  game->sacredRitual->JudgeRank();
  ASSERT_EQ(game->SR.rank, 5);
  for (const RoutineKind kind : {staminaCap, staminaRegen, fireCap, basicSacredRitual1, regularRoutine})
    game->SR.levels_ability[kind] = game->S.levels_ability[kind] = 7;
  // Gives the resources different, odd amounts, so that one that is reset, rounded or mixed up
  // with another shows. Experience and habits are left out.
  for (ResourceId kind : ResourceId::All())
    if (kind != ResourceKind::exp && kind != ResourceKind::habit)
      game->S.current_resource[kind] = 0.1 + kind.Order / 7.0;
  game->habits->Plus(*(*game->routines)[staminaCap], 2);
  // A dungeon cleared since the last ritual, which the ritual has to forget.
  game->SR.clearedInThisLoop_Dungeon[DungeonId(3)] = true;
  game.Play(0.2);
  game->S.timeFromLastAscend = 4000;
  ExpectOnlyTheNamedChanges(game);
  EXPECT_EQ(game->SR.rank, 0);
  EXPECT_EQ(game->SR.levels_ability[basicSacredRitual1], 0);
  EXPECT_EQ(game->SR.levels_ability[regularRoutine], 0);
  EXPECT_FALSE(game->SR.clearedInThisLoop_Dungeon[DungeonId(3)]);
  EXPECT_EQ(game->SR.HabitRemainNum, 0);
}

// Compares the time to reach a rank before and after a dark ritual.
TEST(SecondClimb, AfterADarkRitualTheSameRankIsReachedFasterLong) {
  Game game;
  autoplay::AutoPlayer player(game, autoplay::PlayStyle::Beginner());
  std::vector<double> reached;  // [rank], in seconds
  // The player calls these between its own steps, and true means that something was done.
  player.interruptions.push_back([&] {
    if (!game->sacredRitual->CanJudge()) return false;
    game->sacredRitual->JudgeRank();
    // One ritual can give several ranks. From rank 2 to 4 the list grows from three to five
    // entries, and ranks 3 and 4 get the same time.
    reached.resize(static_cast<size_t>(game->SR.rank) + 1, player.Seconds());
    return true;
  });
  // Allocates the habits, first to prayer and then to stamina.
  player.interruptions.push_back([&] {
    // Gives one habit per call, so the rank is looked at again for each. Below rank 3 the stamina
    // routine isn't available yet.
    if (game->SR.HabitRemainNum <= 0) return false;
    game->habits->Plus(
        *(*game->routines)[game->SR.rank < 3 ? RoutineKind::basicSacredRitual1 : RoutineKind::staminaRegen],
        1);
    return true;
  });
  const bool foundTheDrain = player.PlayUntil([&] {
    return game->SR.clearNum_upgrade[UpgradeKind::darkMagicCircle] > 0 && game->darkRitual->Available();
  });
  ASSERT_TRUE(foundTheDrain) << player.Diagnosis();
  game.Play(1.1);  // recalculates the stats
  // The rank of the first climb is the goal of the second. It has to be read before the ritual
  // sets it to 0.
  const auto rank = static_cast<size_t>(game->SR.rank);
  const double first = reached[rank];
  std::printf("%s\n", game->darkRitual->Outlook().c_str());

  ExpectOnlyTheNamedChanges(game);
  // Emptied so that the list fills again from rank 0. The player's clock runs on, so the start of
  // the second climb is subtracted later.
  reached.clear();
  const double begin = player.Seconds();
  // More entries than the number of the rank mean that this rank was reached. The limit ends a
  // climb that takes too long.
  ASSERT_TRUE(player.PlayUntil([&] { return reached.size() > rank; }, 3600)) << player.Diagnosis();
  std::printf("rank %d: after %.0f minutes, and then again after %.0f\n", static_cast<int>(rank), first / 60,
              (reached[rank] - begin) / 60);
  EXPECT_LT(reached[rank] - begin, first / 4);
}

TEST_F(Rituals, AfterADarkRitualARankNeedsLessExperience) {
  // Raises the experience by 1% at a time, and ranks up as soon as possible. The result is at most
  // a few percent too high, which is far finer than the factor of 0.16 checked below.
  const auto experienceForRank5 = [&] {
    double exp = 1000;
    for (; game->SR.rank < 5; exp *= 1.01) {
      Live(exp);
      game->sacredRitual->JudgeRank();
    }
    return exp;
  };
  const double first = experienceForRank5();
  // Multiplies the effect of the ritual, so that the talent of a short life makes a clear
  // difference.
  game->stats->Register(
      SingleEffectKind::dark_ritual,
      {"what the circle's finder gets", StatsType::Multiplicative, [](const Main&) { return 7.5; }});
  game->S.timeFromLastAscend = 5340;
  game->darkRitual->DoShallowAscend();
  EXPECT_LT(experienceForRank5(), 0.16 * first);
}

TEST_F(Rituals, TheDarkRitualAsksAndReportsItsResult) {
  Live(110'000);
  game->sacredRitual->JudgeRank();
  game->SR.levels_ability[RoutineKind::staminaCap] = 7;
  game->SR.levels_ability[RoutineKind::basicSacredRitual1] = 3;
  game->S.timeFromLastAscend = 3600;
  Stock(ResourceKind::will) = 2;
  game->effectCalculator->Calculate();
  game->darkRitual->reminders.push_back([] { return std::string("a key is left"); });

  PopUp popUp;
  game->darkRitual->Info()->ApplyPopUp(popUp);
  // The note over the ritual begins with its state and the Will that would be lost.
  EXPECT_THAT(popUp.words, testing::StartsWith("Ready\n2 Will is left."));
  const std::string text = game->darkRitual->GetConfirmWindowMessage();
  EXPECT_THAT(text, HasSubstr("a key is left"));
  // Lists what was there to lose, in a fixed order, up to the heading of what stays. The stamina
  // level must come after that heading.
  EXPECT_THAT(text, HasSubstr("Resets:</b>\nExperience 110K, Rank 5, Habits from your rank, Say "
                              "thank you Lv 3, Will 2 => 0\n\n<b>Stays:</b>\n"));
  EXPECT_THAT(text, HasSubstr(" Lv 7, Your other resources"));
  // The talent after one hour is 1.0. The two forecasts are for 7,200 and 90,000 seconds, the
  // second a little beyond the 86,400 that give 10.
  EXPECT_THAT(text, HasSubstr("replaces it with 1.0.\nAn hour later: 1.4. A day later: 10.2."));

  // The first time, there is always a question.
  const auto kneel = [&] {
    game->S.timeFromLastAscend = 3600;
    game->darkRitual->DoShallowAscendWithWindow();
    return game->windows.Open().size();
  };
  // ASSERT, because the next lines take the first open window, which has to exist.
  ASSERT_EQ(kneel(), 1);
  EXPECT_EQ(game->S.darkritual_num, 0);
  EXPECT_THAT(game->windows.Open().front().explainText, HasSubstr("Your other resources"));
  game->windows.Confirm(game->windows.Open().front().id);
  EXPECT_EQ(game->S.darkritual_num, 1);

  // Later the question depends on an option, if the talent rises.
  game->S.talentFactor = 0;
  EXPECT_EQ(kneel(), 0);
  EXPECT_EQ(game->S.darkritual_num, 2);
  game->S.talentFactor = 1e9;  // it would fall: always a question
  ASSERT_EQ(kneel(), 1);
  // Closes the question, so that the next count of open windows starts from 0.
  game->windows.Cancel(game->windows.Open().front().id);
  game->S.talentFactor = 0;
  game->S.options_isOn[OptionId(OptionKind::enableDarkritualConfirmWindow).Order] = true;
  EXPECT_EQ(kneel(), 1);
  EXPECT_EQ(game->S.darkritual_num, 2);
}

// With the option off, and not the first time.
TEST(DarkRitual, AsksBeforeItTakesWhatDoesntComeBack) {
  // Makes a situation with the given number of guardian keys. The number is captured by value, as
  // the function is called long after keep has returned.
  const auto keep = [](int64_t keys) {
    return [=](Main& game) {
      game.SR.rank = 5;
      game.S.clearNum_dungeon[DungeonKind::guardianDungeon1] = 1;
      game.S.defeated_enemy[EnemyKind::guardian1] = 1;
      game.SR.clearNum_upgrade[UpgradeKind::lakeIsFrozen] = 1;  // the way to the guardians
      game.S.currentValue_hourlyResource[GuardianKeyKind::key1_destroyer] = keys;
      game.S.remainTime_hourlyResource[GuardianKeyKind::key1_destroyer] = 3600;
    };
  };
  const struct {
    std::string named;  // empty: no question
    std::function<void(Main&)> happens;
  } cases[] = {{"", [](Main& game) { game.S.current_resource[ResourceKind::will] = 9; }},
               {"", keep(1)},
               {"Guardian key 2", keep(3)},
               {"Your talent would fall", [](Main& game) { game.S.talentFactor = 1e9; }},
               {"Due rank: 5", [](Main& game) { game.S.current_resource[ResourceKind::exp] = 110'000; }},
               {"Sin to come", [](Main& game) {
                  game.SR.released_element[ElementKind::reincarnation] = true;
                  game.S.exp_sum_in_one__reincarnation = 1e12;
                  game.S.currentExp_gluttony = 1e9;
                }}};
  // Each case has a game of its own, and one earlier ritual so that the first question doesn't
  // interfere. The situation is set before the game plays, so that the effects are calculated with
  // it.
  for (const auto& [named, happens] : cases) {
    SCOPED_TRACE(named);
    Game game;
    game->SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
    game->S.darkritual_num = 1;
    game->S.timeFromLastAscend = 3600;
    happens(*game);
    game.Play(1.1);
    game->darkRitual->DoShallowAscendWithWindow();
    // The count rises to 2 if the ritual was performed at once, and stays at 1 while a question
    // waits.
    EXPECT_EQ(game->S.darkritual_num, named.empty() ? 2 : 1);
    if (named.empty()) continue;
    ASSERT_EQ(game->windows.Open().size(), 1);
    EXPECT_THAT(game->windows.Open().front().explainText, HasSubstr(named));
  }
}

TEST_F(Rituals, TheQuestionAtTheEndOfALifeNamesADueRank) {
  Live(110'000);
  // Five ranks below rank 10 are worth 1 Ink each. Once they are taken, the line must disappear.
  EXPECT_THAT(game->reincarnation->ConfirmationText(),
              HasSubstr("\nDue rank: 5. Rank up first, or its 5 Ink is lost.\n"));
  game->sacredRitual->JudgeRank();
  EXPECT_THAT(game->reincarnation->ConfirmationText(), testing::Not(HasSubstr("Due rank")));
}

// Both lines are of the same 8.6.
TEST_F(Rituals, TheQuestionRoundsWillInOneWay) {
  Stock(ResourceKind::will) = 8.6;
  // Both texts have to round: 8.6 to 9 and 7.2 to 7. If one of them cut off the decimals, it would
  // say 8 where the other says 9.
  game->S.will_ability_sum_level = 140;  // leaves 7.2
  EXPECT_THAT(game->darkRitual->GetConfirmWindowMessage(),
              testing::AllOf(HasSubstr("\n9 Will is left."), HasSubstr("Will 9 => 7")));
}

TEST_F(Rituals, TheDarkRitualCallsItsListsInOrder) {
  std::string order;
  const auto note = [&](TimingList& list, const char* name) {
    // The name is captured by value, because it is a parameter and gone when the entry runs. The
    // rank is added to show whether the reset has already happened.
    list.Add(name, [&, name] { order += name + std::to_string(game->SR.rank) + ' '; });
  };
  // Added in a different order than they are called in, so that the result can't come from the
  // order of these lines.
  note(game->darkRitual->afterAscendActionList, "after");
  note(game->darkRitual->ascendActionList, "first");
  // An entry that throws must not stop the later entries, the next list or the ritual itself.
  game->darkRitual->ascendActionList.Add("a mistake", [] { throw std::runtime_error("a mistake"); });
  note(game->darkRitual->ascendActionList, "second");
  note(game->darkRitual->beforeAscendActionList, "before");
  game->SR.rank = 4;
  game->S.timeFromLastAscend = 3600;
  game->darkRitual->DoShallowAscend();
  EXPECT_EQ(order, "before4 first0 second0 after0 ");
  EXPECT_EQ(game->S.darkritual_num, 1);
}

TEST_F(Rituals, TheTabIsMarkedOnceWhenTheDarkRitualIsUseful) {
  // Takes back what the fixture released, for a game that doesn't know the dark ritual yet. The
  // time is already long enough, so nothing else is missing for the mark.
  game->SR.released_element[ElementKind::darkRitual] = false;
  game->S.clearNum_upgrade[UpgradeKind::darkMagicCircle] = 0;
  game->SR.clearNum_upgrade[UpgradeKind::darkMagicCircle] = 0;
  game->S.timeFromLastAscend = 3600;
  game.Play(10.1);
  game->darkRitual->HideMark();  // opens the tab
  EXPECT_FALSE(game->readContainer->ToShow(ElementKind::ritual));
  game->SR.released_element[ElementKind::darkRitual] = true;
  game.Play(10.1);
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::ritual));
  game.Reload();  // without having opened the tab
  game.Play(10.1);
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::ritual));
  // The ritual is as useful as before, but its mark was seen, so the next check leaves it off. The
  // rank that becomes due below is a new reason, and brings it back.
  game->darkRitual->HideMark();
  game.Play(10.1);
  EXPECT_FALSE(game->readContainer->ToShow(ElementKind::ritual));
  Live(10'000);
  game.Play(10.1);
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::ritual));
}

TEST(HardmodeRestrictions, ApplyOnlyUnderAHardMode) {
  Game game;
  EXPECT_FALSE(game->hardmodeRestrictions->HabitIsRestricted());
  EXPECT_EQ(game->hardmodeRestrictions->SpeedMultiplier(), 1);
  EXPECT_EQ(game->stats->MulValue(SingleEffectKind::loop_speed), 1);

  // New master data with the same ids, to which one hard mode with three restrictions is added.
  // The reload further down starts the game with it.
  auto content = std::make_shared<MasterData>(game.process->masterData->ids);
  HardmodeMasterData& mode = content->hardmodes.Add(HardmodeKind::habit1A);
  mode.restriction = {HardmodeRestrictionKind::habit1, HardmodeRestrictionKind::slowSpeed,
                      HardmodeRestrictionKind::noDarkRitual};
  mode.initial_level = 1;
  mode.increase_level_per_clear = 2;
  game.process->masterData = content;
  game->S.hardmodeSave_true.currentHardmode = HardmodeKind::habit1A;
  game->S.hardmodeSave_true.clearNum[HardmodeKind::habit1A] = 1;
  // Far more than the hour a ritual needs, so a lack of time can't be why it isn't available.
  game->S.timeFromLastAscend = 1e6;
  game.Reload();

  EXPECT_EQ(game->habits->Cap(), 1);
  EXPECT_FALSE(game->darkRitual->Available());
  EXPECT_EQ(game->darkRitual->GetProspect().talentLater, "");
  EXPECT_FALSE(game->hardmodeRestrictions->GreedIsRestricted());
  // It starts at level 1 and rises by 2 per clear, so one clear makes 3.
  EXPECT_EQ(game->hardmodeRestrictions->PrideLevel(), 3);
  // The value is a float: 0.1f differs from the double 0.1, and an exact comparison with that
  // would fail.
  EXPECT_EQ(game->stats->MulValue(SingleEffectKind::loop_speed), 0.1f);
  EXPECT_NEAR(game->stats->MulValue(SingleEffectKind::habit_effi), 0.00104976, 1e-12);
  EXPECT_NEAR(game->hardmodeRestrictions->RitualMultiplier(), 0.01089, 1e-12);
}

TEST(HardmodeRestrictions, AreNamedWhereTheyApply) {
  using enum HardmodeKind;
  Game game;
  const auto tooltip = [](const Routine& routine) {
    PopUp popUp;
    routine.Info()->ApplyPopUp(popUp);
    return AllTexts(popUp);
  };
  // A mode, the name of its restriction, and a function that fetches the text anew, so that the
  // same text can be read with and without the mode.
  const std::tuple<HardmodeId, std::string, std::function<std::string()>> cases[] = {
      {noGluttonyA, "No gluttony", [&] { return tooltip(*game->gluttony->List().front()); }},
      {noGreedA, "No greed", [&] { return tooltip(*game->greed->List().front()); }},
      {noEnvyA, "No envy", [&] { return tooltip(*game->envy->List().front()); }},
      {noAlchemyA, "No alchemy",
       [&] { return game->effectCalculator->Get(LevelEffectSummaryKind::alchemy).Detail(); }},
      {noAdditionalEffectA, "No extra effects",
       [&] { return game->additionalEffects->GetAllNameOrIcon({AdditionalEffectKind::atk_base}); }},
      {habit1A, "One habit", [&] { return game->habits->Detail(); }},
      {noDarkRitualA, "No Dark Ritual", [&] { return game->darkRitual->RemainingTimeToString(); }}};
  for (const auto& [mode, restriction, text] : cases) {
    for (const HardmodeId running : {mode, HardmodeId()}) {
      game->S.hardmodeSave_true.currentHardmode = running;
      // The mode is written directly to the save data, and the restrictions work from a cache that
      // has to be told.
      game->hardmodeRestrictions->UpdateCache();
      // Checks both directions: the restriction is named while its mode runs, and isn't mentioned
      // when none does.
      EXPECT_EQ(text().find("Hard mode: " + restriction) != std::string::npos, running == mode) << text();
    }
  }
}

}  // namespace
