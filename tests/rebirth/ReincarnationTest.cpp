/*
 * Plays through whole lives of the game to check what a reincarnation pays, keeps, clears and
 * refuses. Most tests share the Lives fixture: Finish ends a scenario and Reincarnate goes through
 * the confirmation window, and both then play 0.2 seconds so that the game can do its follow-up
 * work. Tests often write the saved values directly to get to a situation quickly, and reload
 * where the result has to survive loading. The last test uses a Wanderer instead, which takes the
 * steps of each scenario in random orders to see whether its ending can still be reached.
 */
#include "game/rebirth/Reincarnation.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <random>

#include "Endings.h"
#include "game/dungeons/Dungeons.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/settings/Options.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/start/SaveManager.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/FlagContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AchievementKind.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/TitleKind.h"
#include "support/Game.h"

namespace {

using namespace Endings;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

constexpr VarnelId None = VarnelKind::nothing;

// The destructor sets the language back because one test switches to Japanese, and SetLanguage
// isn't tied to this fixture's game, while many tests compare English texts.
struct Lives : testing::Test {
  Lives() {
    // The content is replaced before the Reload, and the rubies are read after it, so that
    // Rubies() counts from the state in which the test body begins.
    game.process->masterData = Content();
    game.Reload();
    rubiesAtFirst = Rubies();
  }
  ~Lives() override { SetLanguage(LanguageKind::english); }

  void Finish(VarnelId scenario) {
    Reach(*game, scenario);
    // Reaching the ending counts the clear, but the reward is given while the game plays on.
    // Without this line, Rubies() and the bonuses would still show the state before the ending.
    game.Play(0.2);
  }
  // Selects a scenario, and confirms the reincarnation.
  void Reincarnate(VarnelId next = None) {
    // Compared again at the end, so a reincarnation that is refused, or that happens twice, fails
    // here and not in some later expectation.
    const int before = game->S.reincarnation_num;
    // Set by hand, so a test can end a life without having finished a scenario first.
    game->SR.released_element[ElementKind::reincarnation] = true;
    game->selectNextVarnel->Select(next);
    game->reincarnation->DoDeepAscendWithWindow();
    // An ASSERT in a helper leaves the helper but not the calling test. Here it keeps back() from
    // being used on an empty list of windows.
    ASSERT_FALSE(game->windows.Open().empty());
    game->windows.Confirm(game->windows.Open().back().id);
    game.Play(0.2);
    ASSERT_EQ(game->S.reincarnation_num, before + 1);
  }
  double Rubies() {
    return game->S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] - rubiesAtFirst;
  }
  double Factor(SingleEffectKind stat) {
    // Recalculated first, so a bonus gained since the last frame is already part of the result.
    game->effectCalculator->Calculate();
    return game->stats->MulValue(stat);
  }
  // Returns a reference, so tests can set a stock as well as read it.
  double& Stock(ResourceKind kind) { return game->S.current_resource[kind]; }
  HardModeRoot& Modes() { return *game->hardModeRoot; }
  int Pride() { return game->hardmodeRestrictions->PrideLevel(); }

  Game game;
  // Has to start at 0: the constructor calls Rubies(), which subtracts this value, and so gets the
  // whole stock the first time.
  double rubiesAtFirst = 0;
};

TEST_F(Lives, AnEndingIsPaidOnceAndMakesTheNextLifeFaster) {
  EXPECT_FALSE(game->reincarnation->Available());
  EXPECT_EQ(game->scenarios->Find(B)->Name(), "???");
  // Selecting a scenario that can't be chosen yet must leave the selection as it was.
  game->selectNextVarnel->Select(B);
  EXPECT_EQ(game->selectNextVarnel->SelectedVarnel(), None);

  Finish(A);
  EXPECT_EQ(Rubies(), 11);
  EXPECT_TRUE(game->reincarnation->Available());
  EXPECT_EQ(game->scenarios->ShownIllustration().value().ClearNumText(), "Clear : 1 / 3");
  EXPECT_TRUE(game->selectNextVarnel->CanSelect(B));
  // The text has to follow the current choice, also when the choice is taken back.
  for (const VarnelId next : {B, None}) {
    game->selectNextVarnel->Select(next);
    EXPECT_THAT(game->reincarnation->ConfirmationText(), HasSubstr("next life : " + Name(next)));
  }

  // Rubies and speed after the second to the fourth clear. Only three count.
  for (const auto& [rubies, speed] : {std::pair(12, 1.2), {113, 2.3}, {113, 2.3}}) {
    // A new life alone must not change the speed; the bonus comes with the ending. The four clears
    // add 11, 1, 101 and 0 rubies, and the speed goes from 1.1 to 1.2 and 2.3, where it stays.
    const double speedBefore = Factor(SingleEffectKind::loop_speed);
    Reincarnate(A);
    EXPECT_EQ(game->S.currentVarnel, A);
    // The choice for the next life is used up by the reincarnation, even though the scenario
    // itself now runs.
    EXPECT_EQ(game->selectNextVarnel->SelectedVarnel(), None);
    EXPECT_EQ(Factor(SingleEffectKind::loop_speed), speedBefore);
    EXPECT_TRUE(game->selectNextVarnel->CanGiveUp());
    Finish(A);
    EXPECT_FALSE(game->selectNextVarnel->CanGiveUp());
    EXPECT_EQ(Rubies(), rubies);
    EXPECT_DOUBLE_EQ(Factor(SingleEffectKind::loop_speed), speed);
  }
  // The count towards the reward stops at its limit of 3, while the total goes on to 4.
  EXPECT_EQ(game->scenarios->Find(A)->ClearNumText(), "3 / 3\tTotal : 4");
  EXPECT_THAT(CompletedIllustrations(*Content(), game->S.clearNum_varnel), ElementsAre(A));
}

TEST_F(Lives, ReloadingAroundAClearChangesNothing) {
  game.Reload();
  Reach(*game, A);
  game.Reload();  // the clear is counted, but its reward isn't given yet
  game.Play(0.2);
  // The first round checks before a further reload and the second after one, so a reward that is
  // paid again on loading would show up as more than 11 rubies.
  for (int reloads = 0; reloads < 2; ++reloads, game.Reload()) {
    EXPECT_EQ(Rubies(), 11);
    EXPECT_DOUBLE_EQ(Factor(SingleEffectKind::loop_speed), 1.1);
  }
}

TEST_F(Lives, EachOfSeveralUnpaidClearsGetsItsOwnBonus) {
  // Three clears are counted without any reward. The result must equal that of three separate
  // endings: 11 + 1 + 101 = 113 rubies and a speed of 2.3.
  game->S.clearNum_varnel[A] = 3;
  game.Reload();
  game.Play(0.5);
  EXPECT_EQ(Rubies(), 113);
  EXPECT_DOUBLE_EQ(Factor(SingleEffectKind::loop_speed), 2.3);
}

TEST(EndingIllustration, IsUncoveredByFifths) {
  // Each row holds the clears, the limit and the expected step. Fifths are rounded down, so 99 of
  // 100 is still step 4 and the full picture needs the last clear. Clears beyond the limit, such
  // as 7 of 5, stay at step 5.
  const int steps[][3] = {{1, 10, 0}, {1, 5, 1},    {2, 5, 2}, {3, 5, 3},
                          {4, 5, 4},  {99, 100, 4}, {5, 5, 5}, {7, 5, 5}};
  for (const auto& [clears, limit, step] : steps)
    EXPECT_EQ((EndingIllustration{A, clears, limit}.Step()), step) << clears << " of " << limit;
}

TEST_F(Lives, TheQuestionNamesTheTimeAwayThatIsLostWithThisLife) {
  const auto question = [&](double secondsAway) {
    game.Leave(secondsAway);
    game.Play(5);
    return game->reincarnation->ConfirmationText();
  };
  game.Play(20);  // a save with less play time has no absences
  EXPECT_THAT(question(3600), Not(HasSubstr("Offline progress"))) << "it is paid";
  // From here on an absence is owed instead of paid, and that is what the question has to warn
  // about.
  game.isOnline = false;
  EXPECT_THAT(question(0), Not(HasSubstr("Offline progress")));
  // 86400 seconds are a day, so this is an absence of 282 days. The next question adds no time
  // away and must still name the same 282 days.
  EXPECT_THAT(question(282 * 86400.), HasSubstr("\nOffline progress for 282d "));
  EXPECT_THAT(question(0), HasSubstr("for 282d ")) << "it is still owed";
  // The debt belongs to the life that ends, so the new life's question has nothing to mention.
  Reincarnate();
  EXPECT_THAT(game->reincarnation->ConfirmationText(), Not(HasSubstr("Offline progress")));
}

TEST_F(Lives, SinDependsOnTheExperienceOfAllLives) {
  // Handed over less 1, because a multiplicative effect is given as what it adds to 1: 1.5 for a
  // factor of 2.5.
  const double factor = 2.5;
  (*game->effectDealings)[EffectDealingSummaryKind::upgradeAction].ApplyEffect(
      EffectKind::Single(SingleEffectKind::reincarnation), StatsType::Multiplicative, false, factor - 1);
  // The experience of earlier lives and the present stock count together: 30e6 + 50e6 = 80e6,
  // which gives log2(8) = 3 before the factor. The product of 7.5 is rounded down to 7.
  game->S.exp_sum_in_one__reincarnation = 30e6;
  Stock(ResourceKind::exp) = 50e6;
  game->reincarnation->DoDeepAscend();  // before the next recalculation
  game.Play(0.1);
  EXPECT_EQ(Stock(ResourceKind::sin), 7);  // log2(8) * 2.5
  EXPECT_EQ(game->S.exp_sum_in_one__reincarnation, 80e6);
  // The total is still 80e6, but the factor set by hand is gone after the recalculation, so this
  // life adds 3 to the 7.
  Reincarnate();
  EXPECT_EQ(Stock(ResourceKind::sin), 10);

  const double limit =
      game->stats->Value(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::sin).Order);
  // Leaves room for 1 of the 3 Sin that the next reincarnation gives, so 2 are in excess. They are
  // lost or converted depending on envy_ability, and the text has to say which before the player
  // confirms.
  Stock(ResourceKind::sin) = limit - 1;
  EXPECT_THAT(game->reincarnation->ConfirmationText(),
              AllOf(HasSubstr("You will get 1 Sin."), HasSubstr("2 more do not fit.")));
  game->SR.released_element[ElementKind::envy_ability] = true;
  EXPECT_THAT(game->reincarnation->ConfirmationText(), HasSubstr("2 more do not fit and become Green eyes."));
  Reincarnate();
  EXPECT_EQ(Stock(ResourceKind::sin), limit);
  EXPECT_EQ(Stock(ResourceKind::envyUpgradePoint), 2);
}

TEST_F(Lives, AReincarnationKeepsAndClearsTheRightValues) {
  game->S.purchasedNum_RubyItem[RubyItemKind::slothQueueSlot] = 1;
  game->SR.released_loop[LoopKind::farmwork] = true;
  game.Play(12);
  const SlothId queued{SlothKind::loopAction, LoopId(LoopKind::farmwork).Order};
  game->slothEditor->Add(queued);
  // An ASSERT, because the check at the end of the test would say nothing about reincarnation if
  // the habit had not been queued at all.
  ASSERT_TRUE(game->sloth->FindCell(queued));

  // One saved value: set writes it before the reincarnation, get reads it afterwards, and what
  // names it when the check fails.
  struct Row {
    const char* what;
    std::function<void(double)> set;
    std::function<double()> get;
    double after;  // from 1
  };
// Builds a Row from the path of a field, whose text also becomes its name. The unary plus turns a
// bool, or the proxy of a bool vector, into an int, so that one macro fits flags, counters and
// doubles.
#define ROW(field, after)                                                                                \
  Row {                                                                                                  \
#field, [&](double value) { game->field = static_cast<std::decay_t<decltype(+game->field)>>(value); }, \
      [&] { return static_cast<double>(game->field); }, after \
  }
  // As each value is set to 1, an expected 1 means kept and 0 means cleared. Two rows differ: sin
  // is kept and gets 1 more for the life that ends, and baseCap_greed goes back to 100. Pairs such
  // as SR.rank and S.max_rank make sure that the two are not treated alike.
  const Row rows[] = {
      ROW(S.current_resource[ResourceKind::gold], 0),
      ROW(S.current_resource[ResourceKind::exp], 0),
      ROW(S.current_resource[ResourceKind::sin], 2),
      ROW(S.obtained_ally[AllyKind::npcA], 0),
      ROW(S.obtained_ally[AllyKind::slime], 1),
      ROW(SR.rank, 0),
      ROW(S.max_rank, 1),
      ROW(SR.clearNum_upgrade[UpgradeKind::study_in_church], 0),
      ROW(S.clearNum_upgrade[UpgradeKind::study_in_church], 1),
      ROW(S.exp_sum_in_this_run, 0),
      ROW(S.currentExp_gluttony, 0),
      ROW(S.additieCap_gluttony, 0),
      ROW(S.currentExp_greed, 0),
      ROW(S.baseCap_greed, 100),
      ROW(S.will_ability_sum_level, 0),
      ROW(S.titanPoint, 0),
      ROW(S.cleared_varnel_in_this_run, 0),
      ROW(S.unlocked_title[TitleKind::villager], 1),
      ROW(S.cleared_achievement[AchievementKind::reincarnationNum3], 1),
      ROW(S.released_element[ElementKind::darkRitual], 1),
      ROW(SR.released_element[ElementKind::darkRitual], 0),
  };
#undef ROW
  // All values are set before a single reincarnation, so the rows are checked together and must
  // not disturb each other.
  for (const Row& row : rows) row.set(1);
  game->S.talentFactor = 500;
  game->S.timeFromLastAscend = 5000;
  game->S.aha_slots[0].name = "mornings";
  Reincarnate();

  for (const Row& row : rows) EXPECT_EQ(row.get(), row.after) << row.what;
  EXPECT_EQ(game->S.talentFactor, 1);
  // Not exactly 0, since Reincarnate plays another 0.2 seconds in the new life.
  EXPECT_LT(game->S.timeFromLastAscend, 1);
  EXPECT_NEAR(game.Now() - DateTime::FromStored(game->S.lastReincarnatedDate), 0, 1);
  EXPECT_TRUE(game->sloth->FindCell(queued));
  EXPECT_EQ(game->S.aha_slots[0].name, "mornings");  // a plan for the habits
}

TEST_F(Lives, AnAbsenceIsNeverGrantedToTheNextLife) {
  constexpr double Hour = 3600;
  game.Play(12);
  game.isOnline = false;
  // These eight hours are still owed when the life ends, and must be dropped with it.
  game.Leave(8 * Hour);
  game.Play(4);
  Reincarnate();
  game.Play(4);
  game.Leave(Hour);  // an absence of the new life
  game.Play(4);
  // Now the owed time can be granted. The new life should get its own hour and nothing of the
  // eight before it.
  game.isOnline = true;
  game.Play(30, 0.1);
  // The hour away plus about 0.2 + 4 + 4 + 30 seconds of play since the reincarnation. If the old
  // absence were granted too, the result would be 28800 seconds higher.
  EXPECT_NEAR(game->S.timeFromLastAscend, Hour + 38, 5);
}

// The slot contains the old life until the next save, and then only the new one.
TEST_F(Lives, ASaveNeverMixesTheOldAndTheNewLife) {
  // Reads reincarnations, sin, gold and rank back from the slot. The rank comes from the second
  // document, so a slot whose two documents belong to different lives would show here.
  const auto saved = [&] {
    const SlotContent documents = game.process->saveSlots->Read(SaveSlot::automatic);
    return std::vector<double>{static_cast<double>(documents.save->reincarnation_num),
                               documents.save->current_resource[ResourceKind::sin],
                               documents.save->current_resource[ResourceKind::gold],
                               static_cast<double>(documents.saveR->rank)};
  };
  game->SR.rank = 7;
  Stock(ResourceKind::gold) = 5;
  game->saveManager->AutoSave();
  // The new life exists in memory after this call, but the slot must still hold the old one as a
  // whole.
  game->reincarnation->DoDeepAscend();
  EXPECT_THAT(saved(), ElementsAre(0, 0, 5, 7));
  game->saveManager->AutoSave();  // as if the window were closed in this frame
  EXPECT_THAT(saved(), ElementsAre(1, 1, 0, 0));
  game.Play(0.1);
  game->saveManager->AutoSave();
  EXPECT_THAT(saved(), ElementsAre(1, 1, 0, 0));
}

TEST_F(Lives, AKilledProcessDuringAReincarnationLeavesAWholeSaveLong) {
  game->SR.rank = 7;
  Stock(ResourceKind::gold) = 5;
  // Each kill comes a little later, until the new life has been saved.
  bool isReborn = false;
  // The delay grows by a quarter each round: 200, 250, 312 microseconds and so on. Short steps at
  // first hit many different moments of the reincarnation, and the growth still gets to a finished
  // save in a reasonable number of rounds.
  for (useconds_t delay = 200; !isReborn; delay += delay / 4) {
    ASSERT_LT(delay, 60'000'000u) << "the new life is never saved";
    // Puts the old life back into the slot for this round. The child reincarnates in its own copy
    // of the memory, so the game in this process still has rank 7 and 5 gold.
    game->saveManager->AutoSave();
    const pid_t player = fork();
    if (player == 0) {
      game->reincarnation->DoDeepAscend();
      // The child must not leave this loop, or it would run the rest of the test a second time. It
      // ends by the SIGKILL below.
      for (;; game.Play(0.02)) game->saveManager->AutoSave();
    }
    usleep(delay);
    kill(player, SIGKILL);
    // Waits until the child is really gone, so nothing is writing to the slot while it is read,
    // and no zombie is left for each round.
    waitpid(player, nullptr, 0);
    const SlotContent life = game.process->saveSlots->Read(SaveSlot::automatic);
    ASSERT_EQ(life.state, SlotContent::State::available) << life.damage;
    // Either life is fine, depending on when the kill came, but all values that follow must belong
    // to the same one.
    isReborn = life.save->reincarnation_num == 1;
    EXPECT_EQ(life.saveR->rank, isReborn ? 0 : 7);
    EXPECT_EQ(life.save->current_resource[ResourceKind::gold], isReborn ? 0 : 5);
    EXPECT_EQ(life.save->current_resource[ResourceKind::sin], isReborn ? 1 : 0);
  }
}

TEST_F(Lives, AClearedHardModeCanBeRepeatedWithMorePride) {
  // All three normal rewards count as paid already, so the rubies below come from the hard mode
  // alone.
  game->S.clearNum_varnel[A] = game->S.gotRewardNum_varnel[A] = 3;
  Modes().Reserve(NoGreed);
  Modes().Reserve(OneHabit);
  // A reserved mode has no effect yet; the restrictions begin with the next life.
  EXPECT_EQ(Pride(), 0);
  EXPECT_THAT(game->reincarnation->ConfirmationText(), HasSubstr(" #0/2"));
  Reincarnate(A);
  EXPECT_FALSE(Modes().ReservedMode());
  EXPECT_FALSE(Modes().CanReserve(NoGreed));

  SetLanguage(LanguageKind::japanese);
  // The running mode has to survive a reload in another language, with its Pride of 2 for the
  // first run.
  game.Reload();
  EXPECT_EQ(Pride(), 2);
  EXPECT_TRUE(game->hardmodeRestrictions->HabitIsRestricted());
  Finish(A);
  SetLanguage(LanguageKind::english);
  // The ending closes the mode, so its restrictions end in the same life.
  EXPECT_EQ(Pride(), 0);
  EXPECT_EQ(Rubies(), 1000);
  EXPECT_THAT(Modes().GetMode(OneHabit)->Restriction(), Contains(Name(DomainOther::PrideLevel) + " 5"));
  EXPECT_THAT(Modes().GetMode(OneHabit)->Rewards(), Contains(HasSubstr("2nd")));

  Modes().Reserve(OneHabit);
  Reincarnate(A);
  EXPECT_EQ(Pride(), 5);
  EXPECT_DOUBLE_EQ(Factor(SingleEffectKind::seeds_drop_amount), 1.2);
  EXPECT_THAT(game->reincarnation->ConfirmationText(),
              HasSubstr("The hard mode goes on: " + Name(OneHabit) + " : " + Name(A) + " #1/2"));
  // A reincarnation before the ending carries the mode into the next life. It neither counts as a
  // clear nor raises the Pride again.
  Reincarnate(A);
  EXPECT_EQ(Pride(), 5);
  Finish(A);
  for (int reloads = 0; reloads < 2; ++reloads, game.Reload()) {
    // The first run gave 1000 and the second 11'000. The second round repeats the check after a
    // reload, so nothing may be paid twice.
    EXPECT_EQ(Rubies(), 12'000);
    EXPECT_DOUBLE_EQ(Factor(SingleEffectKind::seeds_drop_amount), 2.4);
  }
  Modes().Reserve(OneHabit);  // at its limit
  EXPECT_FALSE(Modes().ReservedMode());
}

TEST_F(Lives, AnUnfinishedHardModeGivesNoReward) {
  game->S.clearNum_varnel[A] = game->S.gotRewardNum_varnel[A] = 3;
  const std::function<void()> waysOut[] = {[&] { Modes().CancelSelect(); },
                                           [&] { game->selectNextVarnel->GiveUp(); }};
  // Once the mode has been left, finishing its scenario must not pay. That no clear was counted
  // also allows the mode to be reserved again in the next round.
  for (const auto& leave : waysOut) {
    Modes().Reserve(OneHabit);
    Reincarnate(A);
    leave();
    EXPECT_EQ(Pride(), 0);
    Finish(A);
  }
  Modes().Reserve(OneHabit);
  Reincarnate(A);
  // The ending of another scenario doesn't finish the mode, so the Pride of 2 stays and no reward
  // is announced.
  Finish(B);
  EXPECT_EQ(Pride(), 2);
  EXPECT_THAT(game.LogText(), Not(HasSubstr(Name(OneHabit))));
  EXPECT_EQ(Rubies(), 0);
  EXPECT_EQ(Modes().GetMode(OneHabit)->CurrentClearNum(), 0);
}

TEST_F(Lives, AReservedHardModeNeedsItsScenarioUnlessTheGuideIsOff) {
  Finish(A);
  Modes().Reserve(OneHabit);
  // Each row holds the guide option, the chosen scenario and whether the reincarnation is
  // possible. Without the guide a life with no scenario is allowed too, but another scenario than
  // the reserved one is still refused.
  const std::tuple<bool, VarnelId, bool> cases[] = {{true, None, false}, {true, B, false},
                                                    {true, A, true},     {false, A, true},
                                                    {false, B, false},   {false, None, true}};
  for (const auto& [guide, chosen, isAvailable] : cases) {
    SwitchOption(*game, OptionKind::forceGuideToPride, guide);
    game->selectNextVarnel->Select(chosen);
    EXPECT_EQ(game->reincarnation->Available(), isAvailable) << guide << chosen.Name();
    EXPECT_EQ(game->reincarnation->RestrictionText().empty(), isAvailable);
  }
  // Relies on the last row, which left the guide switched off. The hard mode then runs without a
  // scenario.
  Reincarnate();
  EXPECT_EQ(Pride(), 2);
  EXPECT_EQ(game->S.currentVarnel, None);
}

TEST_F(Lives, ThePrideConditionRestrictsStepsUnderAnotherScenariosHardMode) {
  // Makes the condition from the text of a table cell, in the same notation as the game's content.
  const auto pride = [](const char* cell) {
    return GameWords().conditions.Make(CellItem(cell, Content()->ids));
  };
  const ConditionPtr ofA = pride("Pride:varnelA"), ofB = pride("Pride:varnelB");
  // Without a running hard mode there is nothing to restrict, so the condition is met for a
  // scenario that isn't being played.
  EXPECT_TRUE(ofB->IsMet(*game));
  Modes().Reserve(OneHabit);
  Reincarnate(A);
  EXPECT_TRUE(ofA->IsMet(*game));
  EXPECT_FALSE(ofA->ToShowDetail(*game));
  EXPECT_FALSE(ofB->IsMet(*game));
  EXPECT_TRUE(ofB->ToShowDetail(*game));
  EXPECT_THAT(ofB->Detail(*game), HasSubstr(Name(OneHabit) + " : " + Name(A) + " #0/2"));
}

TEST_F(Lives, AHardModeIsShownAndAnnouncedWhenItIsReleased) {
  EXPECT_TRUE(Modes().GetModesBy(HardmodeLabelKind::ed2).empty());
  EXPECT_FALSE(Modes().CanReserve(Weak));
  game.Play(1.1);
  Finish(A);
  game.Play(1.1);
  EXPECT_EQ(Modes().GetModesBy(HardmodeLabelKind::ed2).size(), 1);
  EXPECT_THAT(game.LogText(), HasSubstr(Modes().GetMode(Weak)->Name()));
  // A mode that was released before the reload is not news, so it must not be announced again.
  game.Reload();
  game.Play(1.1);
  EXPECT_THAT(game.LogText(), Not(HasSubstr(Modes().GetMode(Weak)->Name())));
}

// Takes all steps that the scenario's guide allows in a random order, except other endings. Resources and
// strength are unlimited, so only the conditions and locks of the story matter.
class Wanderer {
 public:
  // Keeps references to the game and its content, so it has to be made after a Reload and used up
  // before the next one.
  Wanderer(Main& main, unsigned seed) : _main(main), _content(*main.process.masterData), _random(seed) {}

  bool Reaches(UpgradeId ending) {
    std::vector<FlagId> open;
    for (const UpgradeAction* step : _main.upgradeActions->List())
      if (step->Kind() == ending || !IsEnding(step->Kind())) open.push_back(step->Kind());
    for (const DungeonId dungeon : DungeonId::All())
      if (_content.dungeons[dungeon]) open.push_back(dungeon);

    // Goes through the open events in rounds until the ending is cleared or a whole round achieves
    // nothing. Each event that is done leaves the list, so every further round has a shorter one
    // and the loop must end.
    for (bool goesOn = true; std::exchange(goesOn, false) && !_main.flags->IsCleared(ending);) {
      std::ranges::shuffle(open, _random);
      std::erase_if(open, [&](FlagId event) {
        // Already completed events are dropped without counting as progress.
        if (_main.flags->IsCompleted(event)) return true;
        const bool isDone =
            event.kind == FlagId::Kind::Upgrade ? Take(UpgradeId(event.order)) : Win(DungeonId(event.order));
        goesOn |= isDone;
        return isDone;
      });
    }
    return _main.flags->IsCleared(ending);
  }

 private:
  bool IsEnding(UpgradeId step) const {
    return std::ranges::any_of(_content.varnels,
                               [&](const VarnelInfo& each) { return each.UpgradeIdToClear == step; });
  }
  // Tells whether a condition is met or lacks just things that the Wanderer has without limit. A
  // met condition leaves the list of lacks empty, and none_of is then true.
  bool CanBeMet(const ConditionPtr& condition) const {
    std::vector<Lack> lacks;
    if (!condition->IsMet(_main)) condition->AddLacks(_main, lacks);
    // These lacks can't be waved through: steps and victories have to be earned in the walk, the
    // scenario is fixed, and more resources don't help against a negated or false condition. The
    // selection is recognised by its English text.
    return std::ranges::none_of(lacks, [this](const Lack& lack) {
      return lack.kind == Lack::Kind::Step || lack.kind == Lack::Kind::Victories ||
             (lack.condition && lack.condition->Detail(_main).ends_with(" is selected.")) ||
             dynamic_cast<const NotCondition*>(lack.condition) ||
             dynamic_cast<const NandCondition*>(lack.condition) ||
             dynamic_cast<const FalseCondition*>(lack.condition);
    });
  }
  bool IsOpen(FlagId event, bool isUnlocked, const ConditionList& required,
              const ConditionList& restrictions) const {
    const auto canBeMet = [this](const ConditionPtr& each) { return CanBeMet(each); };
    // One of the required conditions is enough, but all restrictions must hold. With no required
    // conditions any_of is false, so such an event opens by being unlocked; an empty list of
    // restrictions blocks nothing.
    return (isUnlocked || std::ranges::any_of(required.GetContents(), canBeMet)) &&
           std::ranges::all_of(restrictions.GetContents(), canBeMet) &&
           _main.flags->Restrictions(event).AllAreTrue(_main, true);
  }
  bool Take(UpgradeId id) {
    const UpgradeAction& step = *_main.upgradeActions->Get(id);
    if (!IsOpen(id, _main.SR.unlocked_upgrade[id], step.data.requireCondition, step.data.restrictions))
      return false;
    Give(step.GetEffect(1));
    _main.SR.released_upgrade[id] = _main.SR.completed_upgrade[id] = true;
    // Cleared as often as possible at once, so later conditions that ask for several clears of
    // this step are met.
    _main.S.clearNum_upgrade[id] = _main.SR.clearNum_upgrade[id] = step.data.MaxClearNum;
    // Locks the events that this step excludes. This is how an early choice can block the way to
    // the ending, which the random orders are meant to find.
    _main.flags->LockEventsBy(id);
    return true;
  }
  bool Win(DungeonId id) {
    const DungeonMasterData& dungeon = *_content.dungeons[id];
    if (!IsOpen(id, _main.SR.unlocked_Dungeon[id], dungeon.requireConditions, dungeon.restrictions))
      return false;
    _main.SR.released_Dungeon[id] = true;
    // Far more victories than a single win, so that conditions on the number of victories are met
    // without fighting again.
    _main.S.clearNum_dungeon[id] = _main.SR.clearNum_Dungeon[id] = 1'000'000;
    _main.flags->LockEventsBy(id);
    return true;
  }
  void Give(const DealingList& reward) {
    reward.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::upgradeAction], 1);
  }

  Main& _main;
  const MasterData& _content;
  std::mt19937 _random;
};

TEST(Scenarios, EveryGuideLeavesItsEndingReachable) {
  Game game;
  for (const VarnelInfo& scenario : game.process->masterData->varnels) {
    for (unsigned seed = 0; seed < 4; ++seed) {
      // Each walk starts from a fresh save. The Reload comes after the values are set, so that the
      // game is built from them.
      game->S = Save();
      game->SR = SaveR();
      game->S.reincarnation_num = 8;
      game->S.currentVarnel = scenario.VarnelId;
      game.Reload();
      // The message names the seed, so a failing order can be repeated.
      EXPECT_TRUE(Wanderer(*game, seed).Reaches(scenario.UpgradeIdToClear))
          << scenario.VarnelId.Name() << ", order " << seed;
    }
  }
}

}  // namespace
