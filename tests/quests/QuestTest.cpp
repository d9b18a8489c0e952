/*
 * Plays quests on a test game, from sending a squad to paying the reward, and checks the time,
 * stamina, items and multipliers on the way. The fixture writes the quest in slot 0 and three
 * allies straight into the save and then reloads the game. Tests send a squad through the squad
 * editor and move its quest on by GetProgress, by offline time or by playing. A quest that has run
 * its time still waits for Complete, so quest_clear_num shows whether a reward was really claimed.
 * Tests that change the number of slots in the save reload too, before they fetch a squad or read
 * the board.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/allies/Allies.h"
#include "game/clock/OfflineBonus.h"
#include "game/pages/ReadElement.h"
#include "game/party/Party.h"
#include "game/party/PartyTemplates.h"
#include "game/quests/Quests.h"
#include "game/resources/Resources.h"
#include "game/settings/Options.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/QuestCompleteEffectKind.h"
#include "kinds/generated/QuestIntervalKind.h"
#include "kinds/generated/QuestProgressEffectKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "support/Game.h"

using enum AllyKind;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// A board with one quest, and three free allies.
class QuestTest : public testing::Test {
 protected:
  // With the value 0.005 a minute costs 4 stamina, so one ally worth 30 lasts the whole five
  // minutes, which cost 20.
  QuestTest() { Prepare(QuestIntervalKind::m5, QuestCompleteEffectKind::exp_drop_mul, 0.005); }

  // Writes the quest into slot 0 of the save and reloads, so it can also be called in the middle
  // of a test to put a new quest where a finished one was. It marks the allies as obtained again
  // each time.
  void Prepare(QuestIntervalKind interval, QuestCompleteEffectKind reward, double value) {
    Save& S = game->S;
    S.intervals_quest[0] = interval;
    S.progressEffects_quest[0] = QuestProgressEffectKind::weed;
    S.completeEffects_quest[0] = reward;
    S.value_completeEffect_quest[0] = value;
    for (const AllyKind ally : {slime, bird, goblin}) {
      S.obtained_ally[ally] = true;
      S.levels_ally[ally] = 27;  // worth 30 each
    }
    game.Reload();
  }
  // Looks the squad up at each call, so tests hold no reference to it across a Reload.
  Squad& First() { return game->quests->squads.Squads().front(); }
  // Sets the members directly, without the checks of the editor. Start takes only the index of the
  // quest, so the squad has to be selected before it.
  void Send(std::initializer_list<AllyKind> members) {
    First().Members().assign(members.begin(), members.end());
    game->quests->squads.Select(First());
    game->quests->squads.Start(0);
  }
  double Weed() { return game->S.current_resource[ResourceKind::weed]; }
  // Flattens the twelve quests into four numbers each, so that two boards can be compared in one
  // step and quest 0 is the first four entries. The value is scaled before it is cut to an
  // integer: 0.005 becomes 5000 instead of 0.
  std::vector<int> Board() {
    std::vector<int> board;
    for (int i = 0; i < 12; ++i) {
      const Quest& quest = game->quests->board[i];
      board.insert(board.end(), {quest.interval.Order, quest.progressEffect.Order,
                                 quest.completeEffect.kind.Order, int(quest.completeEffect.Value * 1e6)});
    }
    return board;
  }

  Game game;
};

}  // namespace

TEST_F(QuestTest, AQuestGivesItemsAndThenWaitsForItsRewardToBeClaimed) {
  game->S.current_resource[ResourceKind::weed] = 0;
  Send({slime});
  EXPECT_EQ(game->quests->squads.GetSelectedSquad(), nullptr);
  EXPECT_EQ(game->quests->board.ConditionOf(0), QuestEditor::Condition::progressing);
  EXPECT_EQ(First().RemainingStamina(), First().Power());
  // Items and stamina are counted by the minute: 59 seconds give nothing, and the next second
  // completes the minute, brings the first weed and takes 4 stamina.
  First().GetProgress(59);
  EXPECT_EQ(Weed(), 0);
  First().GetProgress(1);
  EXPECT_GT(Weed(), 0);
  EXPECT_DOUBLE_EQ(First().RemainingStamina(), First().Power() - 4);

  First().Complete();  // too early
  EXPECT_EQ(game->S.quest_clear_num, 0);
  // One minute has passed already, so these four make up the five of the quest.
  for (int minute = 1; minute < 5; ++minute) First().GetProgress(60);
  EXPECT_TRUE(First().CanComplete());
  // Progress after the end must not bring more items.
  const double found = Weed();
  First().GetProgress(60);
  EXPECT_EQ(Weed(), found);

  // The second call finds no finished quest. Had it paid again, the count would be 2 and the
  // multiplier about 1.01.
  First().Complete();
  First().Complete();
  EXPECT_EQ(game->S.quest_clear_num, 1);
  EXPECT_NEAR(game->SR.exp_drop_amount_mul_quest, 1.005, 1e-4);
  EXPECT_THAT(game.LogText(), HasSubstr("You got: Experience"));
  EXPECT_EQ(game->quests->board.ConditionOf(0), QuestEditor::Condition::empty);
  EXPECT_FALSE(First().IsProgressing());
}

TEST_F(QuestTest, WithoutStaminaAMinuteTakesTwoUnlessItIsRecovered) {
  // The slime has only 30 stamina, less than the first minute costs. That minute still runs at
  // full speed and uses everything up; the other four take 120 seconds each, which makes 60 + 480
  // = 540.
  Prepare(QuestIntervalKind::m5, QuestCompleteEffectKind::exp_drop_mul, 0.05);  // 40 a minute
  Send({slime});
  int seconds = 0;
  // The limit ends the loop if the quest never finishes. The forecast has to include the slow
  // minutes from the start and fall by one each second.
  for (; !First().CanComplete() && seconds < 10000; ++seconds) {
    // An assertion that stops the test, since one wrong forecast would otherwise be reported again
    // for hundreds of seconds.
    ASSERT_EQ(First().WholeRemainTime(), 60 + 4 * 120 - seconds);
    First().GetProgress(1);
  }
  EXPECT_EQ(seconds, 60 + 4 * 120);
  First().GiveUp();  // too late: the reward is due
  EXPECT_EQ(game->S.quest_clear_num, 0);
  First().Complete();
  EXPECT_EQ(game->S.quest_clear_num, 1);

  // Completing emptied the slot, so the same quest is put there again.
  Prepare(QuestIntervalKind::m5, QuestCompleteEffectKind::exp_drop_mul, 0.05);
  double& lunches = game->S.value_PermanentResource_act[PermanentResourceKind::autoRecoverSquad];
  lunches = 3;
  First().SetAutoRecover(true);
  Send({slime});
  // With recovery switched on the forecast counts five minutes at full speed, and one of the three
  // lunches is enough for all of them.
  EXPECT_EQ(First().WholeRemainTime(), 300);
  for (seconds = 0; !First().CanComplete() && seconds < 10000; ++seconds) First().GetProgress(1);
  EXPECT_EQ(seconds, 300);
  EXPECT_EQ(lunches, 2);
}

TEST_F(QuestTest, QuestsContinueDuringAnAbsence) {
  Send({slime, bird});
  // An absence counts in whole minutes here: 170 seconds make two, so 300 - 120 = 180 seconds are
  // left.
  GrantOfflineBonus(*game, 170);
  EXPECT_FALSE(First().CanComplete());
  EXPECT_EQ(First().WholeRemainTime(), 180);
  GrantOfflineBonus(*game, 3600);
  EXPECT_TRUE(First().CanComplete());
  // Time away can finish a quest but doesn't claim its reward.
  EXPECT_EQ(game->S.quest_clear_num, 0);
  game.Play(11);
  EXPECT_TRUE(game->readContainer->At(ReadKind::quest_complete).ToShowNotRead());
}

TEST_F(QuestTest, SquadMembersAreUnavailableAndTheLastOneCannotLeave) {
  SquadEditor& editor = game->quests->squads;
  const auto ally = [&](AllyKind kind) -> Ally& { return *(*game->allies)[kind]; };
  // The goblin is in the party, so AddAll passes over him even though the option lets it take
  // allies from templates.
  game->party->Add(goblin);
  editor.Open(First());
  SwitchOption(*game, OptionKind::includeAlliesInPartyTemplateAtAddAll, true);
  editor.AddAll();
  EXPECT_THAT(First().Members(), ElementsAre(slime, bird));
  EXPECT_FALSE(game->party->IsFree(slime));
  EXPECT_EQ(game->party->SquadOf(slime), "1st squad");
  First().SetName("Geese");
  EXPECT_EQ(game->party->SquadOf(slime), "Geese");
  // The angle brackets are dropped and the rest is cut to 60 characters: 8 of "size=900" and 52 of
  // the letters.
  First().SetName("<size=900>" + std::string(5000, 'a'));
  EXPECT_EQ(First().Name(), "size=900" + std::string(52, 'a'));
  // An empty name brings back the default one.
  First().SetName("");
  EXPECT_EQ(First().Name(), "1st squad");

  editor.Start(0);
  editor.Open(First());
  EXPECT_FALSE(editor.CanAdd(ally(goblin)));
  // Both members are worth the same, so when the slime leaves the running quest, half of the
  // stamina goes with it.
  const double whole = First().Power();
  editor.Remove(slime);
  EXPECT_DOUBLE_EQ(First().RemainingStamina(), whole / 2);
  // A running quest needs someone, so removing the last member does nothing.
  editor.Remove(bird);
  EXPECT_THAT(First().Members(), ElementsAre(bird));
  // Once the quest is given up the squad can be emptied. Its allies are free again, and without
  // members it can't start.
  First().GiveUp();
  editor.ResetMember();
  EXPECT_TRUE(First().Members().empty());
  EXPECT_TRUE(game->party->IsFree(bird));
  EXPECT_FALSE(editor.CanStart(0));

  // The template is stored while the goblin is still in the party. After he leaves the party, only
  // the template and the switched-off option keep him out of the squad.
  game->partyTemplates->OverrideTemplate(0);
  game->party->RemoveAt(1);
  SwitchOption(*game, OptionKind::includeAlliesInPartyTemplateAtAddAll, false);
  editor.AddAll();
  EXPECT_THAT(First().Members(), ElementsAre(slime, bird));
}

TEST_F(QuestTest, ARefreshKeepsQuestsInProgress) {
  game->S.purchasedNum_RubyItem[RubyItemKind::questSlot] = 3;
  game->SR.discover_resource[ResourceKind::weed] = true;
  Send({slime});
  game.Reload();
  const std::vector<int> before = Board();
  const std::string seed = game->S.questSeed;
  game->quests->board.Refresh();
  const std::vector<int> first = Board();
  // Four numbers per quest: this compares just quest 0, which is in progress and has to survive
  // the refresh.
  EXPECT_TRUE(std::equal(before.begin(), before.begin() + 4, first.begin()));
  EXPECT_EQ(game->S.quest_update_num, 1);
  // The next refresh has to wait 72000 seconds, which is 20 hours.
  EXPECT_FLOAT_EQ(game->S.RemainingTime_QuestRefleshing, 72000);
  for (int i = 1; i < 12; ++i) {
    const Quest& quest = game->quests->board[i];
    EXPECT_FALSE(quest.IsEmpty());
    EXPECT_TRUE(quest.progressEffect == QuestProgressEffectKind::weed || quest.progressEffect.Order > 0);
    EXPECT_NE(quest.completeEffect.kind, QuestCompleteEffectKind::guardian_key1);
    // Slots 1 to 4 come in order of their interval. Slot 0 holds the kept quest and takes no part
    // in that order, so the first comparison is between 2 and 1.
    if (i > 1 && i < 5) {
      EXPECT_GE(quest.Interval(), game->quests->board[i - 1].Interval());
    }
  }

  game->quests->board.Refresh();  // not yet
  EXPECT_EQ(Board(), first);
  // Longer than the wait of 72000 seconds, and also long enough to finish the quest in slot 0.
  // Completing it below frees the slot, so both of the next refreshes start without a quest in
  // progress.
  GrantOfflineBonus(*game, 73000);
  EXPECT_TRUE(game->quests->board.refreshList.Available());
  First().Complete();

  // The same save draws the same quests again.
  game->S.questSeed = seed;
  game->quests->board.Refresh();
  const std::vector<int> again = Board();
  // Both draws have to start from the same seed. The refresh above also began a new wait, which is
  // cleared here because the next call would otherwise change nothing.
  game->S.questSeed = seed;
  game->S.RemainingTime_QuestRefleshing = 0;
  game->quests->board.Refresh();
  EXPECT_EQ(Board(), again);
}

TEST_F(QuestTest, MultipliersGrowMoreSlowlyAboveTheirThreshold) {
  QuestMulEffect& experience = *game->quests->effects[QuestCompleteEffectKind::exp_drop_mul];
  EXPECT_EQ(game->quests->effects.GetSummary(), "");
  // Up to a sum of 1 the bonus counts in full. Above it the multiplier is 1 plus the square root
  // of the sum: going from 1 to 2 adds 1.4142 - 1 = 41.42 %, and a sum of 4 gives 1 + 2 = 3.
  experience.Add(0.5);
  EXPECT_THAT(game->quests->effects.GetSummary(), HasSubstr(" : 50.00%"));
  experience.Add(0.5);
  EXPECT_EQ(experience.DeltaToString(1, 1), "+41.42%");
  experience.Add(3);
  EXPECT_DOUBLE_EQ(experience.Value(), 3);

  // Other effects may be part of these numbers, so they are measured first and only the ratio is
  // checked.
  const double ritual = game->stats->MulValue(SingleEffectKind::dark_ritual);
  const double habits = game->stats->MulValue(SingleEffectKind::habit_effi);
  // The multipliers of both saves are multiplied, 2 * 3 = 6. They reach the stats only when the
  // calculator runs.
  game->SR.dark_ritual_mul_quest = 2;
  game->S.dark_ritual_mul_quest = 3;
  game->S.habit_efficiency_mul_quest = 1.5;
  game->effectCalculator->Calculate();
  EXPECT_DOUBLE_EQ(game->stats->MulValue(SingleEffectKind::dark_ritual), ritual * 6);
  EXPECT_DOUBLE_EQ(game->stats->MulValue(SingleEffectKind::habit_effi), habits * 1.5);
}

TEST_F(QuestTest, EachKindOfRewardIsGiven) {
  // Pays the reward and returns its text for the same factor, so the text can be compared with
  // what was given.
  const auto pay = [&](QuestCompleteEffectKind kind, double value, double factor) {
    const CompleteEffect reward(*game, kind, value);
    reward.GetEffect(*game, factor);
    return reward.Detail(*game, factor);
  };
  auto& things = game->S.value_PermanentResource_act;
  things[PermanentResourceKind::premiumCurrency] = 0;
  EXPECT_EQ(pay(QuestCompleteEffectKind::premiumCurrency, 10, 2), "Rubies : 20");
  EXPECT_EQ(things[PermanentResourceKind::premiumCurrency], 20);
  // Keys are given whole: 3 * 1.5 = 4.5 is cut to 4.
  EXPECT_EQ(pay(QuestCompleteEffectKind::guardian_key2, 3, 1.5), "Key of the Hermit : 4");
  pay(QuestCompleteEffectKind::chest, 90, 9);
  pay(QuestCompleteEffectKind::chest, 91, 9);
  EXPECT_EQ(things[PermanentResourceKind::silverChest], 1);
  EXPECT_EQ(things[PermanentResourceKind::bronzeChest], 3);

  // Rank and multiplier are derived from the value alone: 15 gives rank 5 and 10, while half of it
  // gives rank 3 and 5. An id that no reward has must make the reward invalid.
  const CompleteEffect best(*game, QuestCompleteEffectKind::guardian_key1, 15),
      half(*game, QuestCompleteEffectKind::guardian_key1, 7.5), unknown(*game, QuestCompleteEffectId(99), 5);
  EXPECT_EQ(best.Rank, 5);
  EXPECT_EQ(best.Multiplier, 10);
  EXPECT_EQ(half.Rank, 3);
  EXPECT_EQ(half.Multiplier, 5);
  EXPECT_FALSE(unknown.Valid());
}

TEST_F(QuestTest, ALockedSquadReleasesItsQuest) {
  game->S.purchasedNum_RubyItem[RubyItemKind::squadSlot] = 1;
  game.Reload();
  // Fetched after the reload, which is where the bought slot gives the game its second squad.
  Squad& second = game->quests->squads.Squads()[1];
  second.Members() = {slime};
  game->quests->squads.Select(second);
  game->quests->squads.Start(0);
  game.Play(1.1);
  EXPECT_TRUE(second.IsProgressing());
  // Taking the slot away doesn't stop the quest at once; the squad lets go of it while the game
  // plays on. The quest then lies idle on the board, where another squad could take it.
  game->S.purchasedNum_RubyItem[RubyItemKind::squadSlot] = 0;
  game.Play(2.2);
  EXPECT_FALSE(second.IsProgressing());
  EXPECT_EQ(game->quests->board.ConditionOf(0), QuestEditor::Condition::idle);
}
