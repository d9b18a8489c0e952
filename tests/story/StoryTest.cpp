/*
 * Tests the steps of the story from their data to what the player sees: how they are offered,
 * paid, confirmed and closed, what is left of them after loading and rebirth, and how tooltips,
 * history, map and monologues tell of them. Most tests drive a Story, and many give it a change
 * that adds steps to the content before the game is loaded again. Progress lies in two saves: S
 * goes on through all lives, while SR is replaced at a rebirth. Changes made directly in a save
 * are noticed as time passes, so Play() often stands between a change and its check.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/Log.h"
#include "game/actions/InstantActions.h"
#include "game/content/ContentReport.h"
#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/GameWords.h"
#include "game/notices/Highlights.h"
#include "game/numbers/CalculateMethod.h"
#include "game/online/BackerList.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/Areas.h"
#include "game/story/ClickActions.h"
#include "game/story/ContentConditions.h"
#include "game/story/FlagContainer.h"
#include "game/story/History.h"
#include "game/story/StoryFlow.h"
#include "game/story/TutorialContainer.h"
#include "game/story/UpgradeActions.h"
#include "game/story/UpgradeChain.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AnnouncementKind.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HistoryKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/TutorialKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/BackersTable.h"
#include "support/Game.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using enum UpgradeKind;

namespace {

// Ids that no content uses, for the steps of these tests.
constexpr UpgradeId A = placeholder2938, B = placeholder2939, C = placeholder2940, D = placeholder2941;

// A game with helpers that name steps and resources by id. Nothing here holds on to a step, so the
// helpers go on working after Reload() and BeReborn().
struct Story : Game {
  using Change = std::function<void(MasterData&)>;

  Story() = default;
  // Uses the shipped content with changes.
  explicit Story(const Change& change) {
    // The base class has already set up a game, so the new content only counts after the Reload()
    // below. The patch refers to change, which is fine because it runs within this constructor.
    ContentWords words = GameWords();
    words.patches.emplace_back([&](MasterData& data, ContentReport&) { change(data); });
    process->masterData = LoadContent(process->options.contentFolder, words).masterData;
    Reload();
  }

  // The step must exist in this game. Get() gives null for one that doesn't, such as a supporter's
  // step without a table.
  UpgradeAction& Step(UpgradeId id) { return *main->upgradeActions->Get(id); }
  bool IsOffered(UpgradeId id) { return Step(id).IsActive(); }
  double& Have(ResourceId id) { return main->S.current_resource[id]; }
  // Sets the amounts instead of adding to them, experience included. A test that needs a small
  // amount of something must set it again afterwards.
  void HaveEnough() {
    for (const ResourceId id : ResourceId::All()) Have(id) = 1e30;
  }
  // Takes a step, and provides what it costs.
  void Take(UpgradeId id) {
    HaveEnough();
    // A click may open a question instead of taking the step, and a reward may open windows of its
    // own, so all are confirmed from the uppermost down. A step that is closed or restricted
    // simply stays as it is; callers see that from ClearNum(). The time played at the end lets
    // releases and locks take effect.
    Step(id).Click();
    while (!main->windows.Open().empty()) main->windows.Confirm(main->windows.Open().back().id);
    Play(0.1);
  }
  // Takes all steps until none is left, and the first one of each choice. Returns their number.
  int TakeAll() {
    int taken = 0;
    // std::exchange reads the flag and clears it, so there is another round only if this one took
    // something. One round isn't enough, since a step can release another that stands earlier in
    // the list, and each round takes at most one clear of a step.
    for (bool goesOn = true; std::exchange(goesOn, false);) {
      for (UpgradeAction* upgrade : main->upgradeActions->List()) {
        const int before = upgrade->ClearNum();
        if (upgrade->IsActive()) Take(upgrade->Kind());
        // An active step can still refuse, for example because of a restriction. Counting it would
        // keep the loop going forever.
        if (upgrade->ClearNum() == before) continue;
        ++taken;
        goesOn = true;
      }
    }
    return taken;
  }
  // Only empties SR and loads again. Other things that come with a new life, such as the number of
  // reincarnations, must be set by the test if it needs them.
  void BeReborn() {
    main->SR = SaveR();
    Reload();
  }
  // The values of all stats.
  std::vector<double> Numbers() {
    main->effectCalculator->Calculate();
    std::vector<double> numbers;
    for (const SingleEffectId kind : SingleEffectId::All()) numbers.push_back(main->stats->Value(kind));
    // A family has one value for each of its members, as m_resource_max has one for each resource.
    for (const MultipleEffectId family : MultipleEffectId::All()) {
      for (int i = 0; i < EffectFamilyLengths[static_cast<size_t>(family.Order)]; ++i)
        numbers.push_back(main->stats->Value(family, i));
    }
    return numbers;
  }
  // Calculates first, so the result is up to date even if no time was played since the last
  // change.
  double RoomFor(ResourceId id) {
    main->effectCalculator->Calculate();
    return main->stats->Value(MultipleEffectKind::m_resource_max, id.Order);
  }
};

// Adds a step that is free, has no effect and, with the default condition, is offered from the
// start. The row is returned so that the caller can add costs, effects and locks while the content
// is still being put together.
UpgradeActionMasterData& NewStep(MasterData& data, UpgradeId id, int maxClearNum = 1,
                                 ConditionPtr requires_ = std::make_shared<TrueCondition>()) {
  UpgradeActionMasterData& row = data.upgrades.Add(id);
  row.kind = id;
  row.MaxClearNum = maxClearNum;
  row.requireCondition.Add(std::move(requires_));
  return row;
}

// A negative amount makes a price, a positive one a reward.
DealingPtr Gold(double amount) {
  return std::make_shared<CurrentResource_Dealing>(ResourceKind::gold, amount);
}
// Raises the limit for gold. If permanent, the clears of earlier lives count too; if not, only
// those of this life, unless the step is inherited.
DealingPtr Room(double amount, bool isPermanent) {
  return std::make_shared<LevelEffect_Dealing>(MultipleEffectKind::m_resource_max, DomainResource::gold.Order,
                                               StatsType::Additive, amount, isPermanent);
}

}  // namespace

TEST(Story, AStepAnswersInTheLogAndIsToldAnewInTheNextLife) {
  Story game;
  game.Have(ResourceKind::exp) = 4;
  game.Play(1.1);
  // Clears are counted from 0 here, so this is the answer to the third one. Both texts are kept:
  // the answer must be missing from the log after two clears, and the description must differ in
  // the next life.
  const std::string told = game.Step(talk_fatherA).Description(), answer = UpgradeAnswer(talk_fatherA, 2);
  ASSERT_FALSE(answer.empty());
  game.Take(talk_fatherA);
  game.Take(talk_fatherA);
  EXPECT_THAT(game.LogText(), Not(HasSubstr(answer)));
  game.Take(talk_fatherA);
  EXPECT_THAT(game.LogText(), HasSubstr(answer));

  // The answer comes before what the reward tells.
  const auto& ids = game.process->masterData->ids;
  const UpgradeId dig = *ids.Find<UpgradeKind>("dig_doorstep");
  // Unlocks the step directly, without playing the story that leads to it.
  game->SR.unlocked_upgrade[dig] = true;
  game.Play(1.1);
  game.Take(dig);
  const std::string hint = Name(*ids.Find<AnnouncementKind>("chestIsInTheShop"));
  // Any number of whole lines may stand between the two texts, but the answer must come first.
  EXPECT_THAT(game.LogText(), testing::ContainsRegex(UpgradeAnswer(dig, 0) + "\n(.*\n)*" + hint));

  // BeReborn() doesn't count the lives, so this is done by hand.
  game->S.reincarnation_num = 1;
  game.BeReborn();
  EXPECT_NE(game.Step(talk_fatherA).Description(), told);
}

TEST(Story, StepsReleaseOthersAndAChoiceClosesTheAlternatives) {
  Story game;
  // Time is played before the first check as well, so that the step is missing for want of
  // experience and not because nothing was looked at yet.
  game.Play(1.1);
  EXPECT_FALSE(game.IsOffered(talk_fatherA));
  game.Have(ResourceKind::exp) = 4;
  game.Play(1.1);
  ASSERT_TRUE(game.IsOffered(talk_fatherA));
  EXPECT_THAT(game.LogText(), HasSubstr(game.Step(talk_fatherA).Name()));
  EXPECT_FALSE(game.IsOffered(talk_fatherB));

  // This step has three clears with different texts.
  const std::string first = game.Step(talk_fatherA).Name();
  game.Take(talk_fatherA);
  EXPECT_NE(game.Step(talk_fatherA).Name(), first);
  game.Take(talk_fatherA);
  EXPECT_TRUE(game.IsOffered(talk_fatherA));
  EXPECT_FALSE(game.IsOffered(talk_fatherB));
  game.Take(talk_fatherA);
  EXPECT_FALSE(game.IsOffered(talk_fatherA));

  // One entry for each clear, so steps with several clears are repeated. Each must be offered when
  // its turn comes, which checks the whole path to the choice.
  for (const UpgradeId step : {talk_fatherB, talk_fatherB, talk_fatherC, talk_fatherC, talk_fatherC,
                               talk_fatherD, talk_fatherD, talk_fatherD, go_to_the_town, girl_is_crying}) {
    ASSERT_TRUE(game.IsOffered(step)) << step.Name();
    game.Take(step);
  }
  ASSERT_TRUE(game.IsOffered(pick_flowers));
  ASSERT_TRUE(game.IsOffered(punish_the_bad_kids));
  PopUp popUp;
  game.Step(pick_flowers).ApplyPopUp(popUp);
  // The third section lists by name the alternatives that would be closed.
  EXPECT_THAT(popUp.sections[2].text, HasSubstr(" - " + game.Step(punish_the_bad_kids).Name()));
  game.Take(pick_flowers);
  EXPECT_FALSE(game.IsOffered(punish_the_bad_kids));
  EXPECT_TRUE(game.IsOffered(thank_you));

  // A closed step stays closed, and what it would have released isn't announced.
  game.Reload();
  game.Play(1.1);
  // Clicks the closed step on purpose, with enough of everything. If the click counted, the step
  // after it would be released.
  game.Take(punish_the_bad_kids);
  EXPECT_EQ(game.Step(punish_the_bad_kids).ClearNum(), 0);
  EXPECT_FALSE(game.IsOffered(ill_get_you_for_this));
}

TEST(Story, LongChapterGivesTheSameBonusesAfterEveryLoadAndInEveryLife) {
  Story game;
  for (int life = 1; life <= 3; ++life) {
    game.HaveEnough();
    game.Play(1.1);
    // A large number of steps shows that the chapter was really played. Equal bonuses would mean
    // little after only a few.
    EXPECT_GT(game.TakeAll(), 60) << "life " << life;
    const auto numbers = game.Numbers();
    game.Reload();
    // Compared without tolerance: what loading rebuilds must be the very same numbers as those
    // gathered while playing.
    EXPECT_EQ(game.Numbers(), numbers) << "life " << life;
    game.BeReborn();
  }
}

TEST(Story, BonusesAreRestoredFromTheClearsOfAllLives) {
  Story game([](MasterData& data) {
    // Each clear gives ten times as much as the one before.
    UpgradeActionMasterData& upgrade = NewStep(data, A, 3);
    for (int clear = 1; clear <= 3; ++clear) {
      // The three clears give 10, 100 and 1000.
      upgrade.OverrideEffect(clear, DealingList({Room(std::pow(10, clear), true)}));
    }
    // Inherited in all later lives, with its full effect.
    UpgradeActionMasterData& inherited = NewStep(data, B);
    inherited.ToInheritPreviousLoop = true;
    inherited.completeEffect.Add(Room(10'000, false));
    // Effects that are stored in the save aren't applied twice.
    UpgradeActionMasterData& saved = NewStep(data, C);
    saved.effectDestination = EffectDealingSummaryKind::saved;
    saved.completeEffect.Add(Room(100'000, true));
    // Growing along a curve, for this life only.
    UpgradeActionMasterData& grown = NewStep(data, D, 3);
    // The method gives the factors 1, 2 and 3, so the first two clears give 1,000,000 and
    // 2,000,000.
    grown.effectMethod = std::make_shared<LinearMethod>(1, 1, 1);
    grown.completeEffect.Add(Room(1'000'000, false));
  });
  const double before = game.RoomFor(ResourceKind::gold);
  game.Play(0.1);
  // The third clears of A and D are left out, so their amounts must not appear in the sum.
  for (const UpgradeId step : {A, A, B, C, D, D}) game.Take(step);
  // Each step has its own decimal places, so a wrong sum tells which effect is missing or doubled.
  // A gives 110, B 10,000, C 100,000 and D 3,000,000, together 3,110,110.
  constexpr double once = 10 + 100 + 10'000 + 100'000 + 1'000'000 + 2'000'000;
  EXPECT_EQ(game.RoomFor(ResourceKind::gold) - before, once);
  game.Reload();
  EXPECT_EQ(game.RoomFor(ResourceKind::gold) - before, once);

  game.BeReborn();
  // Only D is gone, being neither permanent nor inherited. A is permanent, B is inherited, and the
  // effect of C lies in the save.
  EXPECT_EQ(game.RoomFor(ResourceKind::gold) - before, 10 + 100 + 10'000 + 100'000);
  game.Play(0.1);
  // An inherited step counts as done in this life too.
  EXPECT_FALSE(game.IsOffered(B));
  game.Take(A);
  // The first clear of the new life gives 10 again and not the 1000 of a third clear, so A now
  // adds up to 120.
  EXPECT_EQ(game.RoomFor(ResourceKind::gold) - before, 2 * 10 + 100 + 10'000 + 100'000);
  // The first clear was reached in two lives, the second in one. The total of 3 alone couldn't
  // tell 10 + 10 + 100 from 10 + 100 + 1000, so loading needs this list.
  EXPECT_THAT(game->S.clearNumOrdinal_upgrade[A].list, ElementsAre(2, 1));
  game.Reload();
  EXPECT_EQ(game.RoomFor(ResourceKind::gold) - before, 2 * 10 + 100 + 10'000 + 100'000);
}

TEST(Story, EachClearIsPaidOnce) {
  Story game([](MasterData& data) {
    UpgradeActionMasterData& upgrade = NewStep(data, A, 3);
    upgrade.initCost.Add(Gold(-10));
    upgrade.costMethod = std::make_shared<LinearMethod>(1, 1, 1);  // 10, 20, 30
    // The third clear costs 5 instead of the 30 from the method.
    upgrade.OverrideCost(3, DealingList({Gold(-5)}));
    upgrade.HasConfirmationWindow = true;
  });
  game.Play(0.1);
  game.Have(ResourceKind::gold) = 9;
  EXPECT_FALSE(game.Step(A).Interactable());
  // OnClick() skips the question but not the price: 9 gold is less than 10, so nothing is taken,
  // not even a part.
  game.Step(A).OnClick();
  EXPECT_EQ(game.Step(A).ClearNum(), 0);
  EXPECT_EQ(game.Have(ResourceKind::gold), 9);

  // Two open confirmation windows for the same step take it only once.
  auto& options = game->S.options_isOn;
  // All other options are switched off, so that only this one decides about the question.
  options.assign(OptionId::Length, false);
  options[static_cast<size_t>(OptionKind::enableNextActionConfirmationWindow)] = true;
  game.Have(ResourceKind::gold) = 1000;
  game.Step(A).Click();
  // The first click has only opened a window, so the step is still open for a second one.
  game.Step(A).Click();
  EXPECT_EQ(game.Step(A).ClearNum(), 0);
  ASSERT_EQ(game->windows.Open().size(), 2);
  EXPECT_THAT(game->windows.Open().back().explainText, testing::HasSubstr(game.Step(A).Name()));
  while (!game->windows.Open().empty()) game->windows.Confirm(game->windows.Open().back().id);
  EXPECT_EQ(game.Step(A).ClearNum(), 1);
  // Only one price of 10 was paid, although both windows were confirmed.
  EXPECT_EQ(game.Have(ResourceKind::gold), 990);

  // A shortcut takes the next one without asking.
  game->shortcuts->Get({ShortcutKind::upgrade, A.Order})->OnClick();
  EXPECT_TRUE(game->windows.Open().empty());
  EXPECT_EQ(game.Step(A).ClearNum(), 2);

  // With many clicks, each clear is paid once at its own price, and there is none after the last.
  for (int i = 0; i < 1000; ++i) game.Step(A).OnClick();
  EXPECT_EQ(game.Step(A).ClearNum(), 3);
  // The second clear cost 20 and the third 5, which leaves 965. The other clicks of the thousand
  // changed nothing.
  EXPECT_EQ(game.Have(ResourceKind::gold), 990 - 20 - 5);
  EXPECT_EQ(game->S.clearNum_upgrade[A], 3);
  game.Play(2);
  game.Step(A).Click();
  // A finished step doesn't even ask.
  EXPECT_TRUE(game->windows.Open().empty());
  // This is one point in all, not one for each clear or click.
  EXPECT_EQ(game->S.titanPoint, 1);
}

// Every step has its texts, can be paid and gives its reward. It asks first if it locks others, and only
// then.
TEST(Story, EveryStepCanBeTaken) {
  std::vector<std::string> faults;
  // Whatever the game logs while this sink is set counts as a fault. The earlier sink is kept so
  // that it can be put back.
  const auto sink = Debug::SetSink([&](std::string_view line) { faults.emplace_back(line); });
  Story game;
  // Progress that restrictions may ask for is simply written into the saves, and all steps are
  // released at once, so each can be tried without the story before it.
  game->S.enabled_easy_fly_away = true;
  game->SR.num_npcA_attackedToWolf = 10;
  game->S.darkritual_num = 3;
  game->SR.rank = 100;
  std::ranges::fill(game->SR.clearNum_Dungeon, 100);
  std::ranges::fill(game->S.clearNum_dungeon, 100);
  std::ranges::fill(game->SR.released_upgrade, true);
  // Tries one clear and compares whether the step asked with whether it locked anything. Either
  // one without the other is a fault.
  const auto take = [&](UpgradeAction& step) {
    const int before = step.ClearNum();
    auto& locked = game->SR.completed_upgrade;
    // Empties the marks first. This reopens steps that earlier ones have closed, and whatever is
    // marked afterwards comes from this step.
    std::ranges::fill(locked, false);
    step.Click();
    // Only a window that holds back the clear is a question. One that opens along with the clear
    // belongs to the reward.
    const bool asks = step.ClearNum() == before && !game->windows.Open().empty();
    while (!game->windows.Open().empty()) game->windows.Confirm(game->windows.Open().back().id);
    // A step may also mark itself when it is finished, which isn't a lock on others.
    locked[step.Kind()] = false;
    if (asks != (std::ranges::count(locked, true) > 0))
      faults.push_back(std::string(step.Kind().Name()) +
                       (asks ? " asks, but locks nothing" : " locks unasked"));
  };
  for (UpgradeAction* step : game->upgradeActions->List()) {
    for (int clear = 1; clear <= step->data.MaxClearNum; ++clear) {
      // The text isn't looked at. Making it must only leave no fault in the log.
      step->Summary();
      game.HaveEnough();
      take(*step);
      if (step->ClearNum() < clear) {  // at the limit, a reward can't be given
        for (const ResourceId id : ResourceId::All()) game.Have(id) = 0;
        game.Have(ResourceKind::sin) = 100;  // the one price of steps that give nothing but goods
        take(*step);
      }
      ASSERT_EQ(step->ClearNum(), clear) << step->Kind().Name();
    }
  }
  // Loads while the sink is still set, so complaints about a save with every step taken are caught
  // too.
  game.Reload();
  Debug::SetSink(sink);
  EXPECT_THAT(faults, IsEmpty());
}

TEST(Story, TheQuestionBeforeAStepSaysWhatItCloses) {
  Story game;
  // Returns the text of the question, or an empty string if the click opened no window. The
  // question is cancelled, so the step stays undone and can be asked about again.
  const auto question = [&](UpgradeId step) {
    game->SR.released_upgrade[step] = true;
    game.HaveEnough();
    game.Step(step).Click();
    if (game->windows.Open().empty()) return std::string();
    const std::string text = game->windows.Open().back().explainText;
    game->windows.Cancel(game->windows.Open().back().id);
    return text;
  };
  const std::string locks = Name(Word("locksOtherSteps")), ends = Name(Word("isAnEnding"));
  // The other endings are closed by this one, but the question calls it an ending and leaves out
  // the general words about locks.
  EXPECT_THAT(question(varnelB), AllOf(HasSubstr(ends), Not(HasSubstr(locks))));
  EXPECT_THAT(question(pick_flowers), AllOf(HasSubstr(locks), Not(HasSubstr(ends))));
  // Only a released step can be lost, so the question comes up because of this one. The last
  // checks take it back, and then nothing is asked.
  game->SR.released_upgrade[privateRoomB] = true;
  EXPECT_THAT(question(talkDemonKing6),
              AllOf(HasSubstr(game.Step(privateRoomB).Name()), Not(HasSubstr(locks))));

  // What is inherited closes them in all lives.
  const std::string forGood = Name(Word("closesForGood")), thisLife = Sentence(DomainSentence::LockingAction);
  EXPECT_THAT(question(talkDemonKing6), AllOf(HasSubstr(thisLife), Not(HasSubstr(forGood))));
  // The two steps below close others in all lives, while talkDemonKing6 above does so for this
  // life only. Each case has its own words.
  EXPECT_THAT(question(A14EvilWitch1A), HasSubstr(Name(Word("locksOtherStepsForGood"))));
  EXPECT_THAT(question(A14EvilWitch1B), AllOf(HasSubstr(forGood), Not(HasSubstr(thisLife))));

  // Steps of scenarios that aren't selected can't be lost.
  game->SR.released_upgrade[privateRoomB] = false;
  EXPECT_EQ(question(talkDemonKing6), "");
  EXPECT_EQ(question(A7EventD5), "");
}

TEST(Story, AQueuedStepSaysWhatClosesIt) {
  Story game;
  const auto& ids = game.process->masterData->ids;
  const UpgradeId step = *ids.Find<UpgradeKind>("sit_hill");
  const std::string leaving = Name(UpgradeId(leaveTheTownB)),
                    victory = Name(*ids.Find<DungeonKind>("insideTheWall"));
  const std::string closes = "Closes after: ";
  // The "<" begins the markup after the list, so a further name behind the last one would fail the
  // test.
  EXPECT_THAT(game.Step(step).Summary(), HasSubstr(closes + leaving + " or " + victory + "<"));
  EXPECT_THAT(game.Step(A7EventM3).Summary(), HasSubstr(closes + "Unlock Reincarnation<"));
  EXPECT_THAT(game.Step(talk_fatherA).Summary(), Not(HasSubstr(closes)));
  // What is completed can't close anything any more, so only the victory is left in the list.
  game->SR.completed_upgrade[leaveTheTownB] = true;
  EXPECT_THAT(game.Step(step).Summary(), HasSubstr(closes + victory + "<"));
  // Once the step itself is completed, there is nothing left to close.
  game->SR.completed_upgrade[step] = true;
  EXPECT_THAT(game.Step(step).Summary(), Not(HasSubstr(closes)));
}

TEST(Story, TheEarlyWayOutClosesWhenReincarnationIsOpen) {
  Story game;
  // Writes the progress that the step asks for into the saves, instead of playing up to it.
  game->SR.clearNum_upgrade[lakeIsFrozen] = 1;
  game->S.currentVarnel = VarnelKind::varnelA;
  game->S.clearNum_varnel[VarnelKind::varnelA] = 1;
  game.Play(1.1);
  EXPECT_TRUE(game.IsOffered(A7EventM3));
  game->SR.released_element[ElementKind::reincarnation] = true;  // by an ending
  game.Play(1.1);
  EXPECT_FALSE(game.IsOffered(A7EventM3));
}

// Else the first minutes of a later life would be flooded with experience.
TEST(Story, TheEpilogueInALaterLifeWaitsUntilTheHeroIsUpAndPaysNoExperience) {
  Story game;
  const auto find = [&](const char* name) { return *game.process->masterData->ids.Find<UpgradeKind>(name); };
  // Set in S only, as an ending from an earlier life would be. SR knows nothing of it.
  game->S.clearNum_upgrade[find("varnelH")] = 1;
  game.Play(1.1);
  const UpgradeId breakfast = find("come_down_to_breakfast");
  // Without experience the epilogue waits. With 2, it is offered.
  EXPECT_FALSE(game.IsOffered(breakfast));
  game.Have(ResourceKind::exp) = 2;
  game.Play(1.1);
  for (const UpgradeId step : {breakfast, find("pass_the_salt"), find("the_story_is_told")}) {
    ASSERT_TRUE(game.IsOffered(step));
    game.HaveEnough();
    // HaveEnough() has filled up the experience too. It is set back to 2, so that any reward would
    // show in the check, which comes before more time is played.
    game.Have(ResourceKind::exp) = 2;
    game.Step(step).OnClick();
    EXPECT_EQ(game.Step(step).ClearNum(), 1);
    EXPECT_EQ(game.Have(ResourceKind::exp), 2);
    game.Play(0.1);
  }
}

TEST(Story, AnExceptionInOneStepIsLoggedOnceAndTheOthersWork) {
  Story game([](MasterData& data) {
    const auto breaks = [](const Main&) -> bool { throw std::runtime_error("the bridge is out"); };
    // The failures come in three places: A's in the condition for its release, B's in a
    // restriction, and C's in the reward, after the price was paid.
    NewStep(data, A, 1, std::make_shared<DelegateCondition>(breaks));
    NewStep(data, B).restrictions.Add(std::make_shared<DelegateCondition>(breaks));
    const auto fails = [](Main&, double) { throw std::runtime_error("nobody is home"); };
    UpgradeActionMasterData& paid = NewStep(data, C);
    paid.initCost.Add(Gold(-1));
    paid.completeEffect.Add(std::make_shared<Free_Dealing>(fails, Free_Dealing::Words(), false));
    // D needs the clear of C, and so shows that other steps go on from it although its reward
    // failed.
    NewStep(data, D, 1, UpgradeCondition(C, 1));
  });
  std::vector<std::string> notes;
  const auto sink = Debug::SetSink([&](std::string_view line) { notes.emplace_back(line); });
  // Long enough for A's condition to be asked again and again, although it may be logged only
  // once.
  game.Play(5);
  // A restriction that throws counts as not met, so B isn't taken.
  game.Take(B);
  game.Take(C);
  Debug::SetSink(sink);
  EXPECT_FALSE(game.IsOffered(A));
  EXPECT_EQ(game.Step(B).ClearNum(), 0);
  EXPECT_EQ(game.Step(C).ClearNum(), 1);  // the clear counts, because it was paid
  EXPECT_TRUE(game.IsOffered(D));
  const auto about = [](UpgradeId id, const std::string& cause) {
    return "UpgradeAction: " + std::string(id.Name()) + ": " + cause;
  };
  // Compares the whole list in order, so a repeated line would fail, as would one about D.
  EXPECT_THAT(notes, ElementsAre(about(A, "the bridge is out"), about(B, "the bridge is out"),
                                 about(C, "nobody is home")));
}

TEST(Story, TheTooltipShowsCostRewardAndConditions) {
  Story game([](MasterData& data) {
    UpgradeActionMasterData& upgrade = NewStep(data, A, 3);
    upgrade.initCost.Add(Gold(-10));
    upgrade.completeEffect.Add(std::make_shared<CurrentResource_Dealing>(ResourceKind::wheat, 7));
    upgrade.restrictions.Add(Rank_Restriction(5));
    upgrade.Areas = {AreaKind::forest};
  });
  game.Play(0.1);
  game.Have(ResourceKind::gold) = 100;
  PopUp popUp;
  game.Step(A).ApplyPopUp(popUp);
  EXPECT_THAT(popUp.title, HasSubstr("Max:0/3"));
  // The sections are the conditions with rank 5, the cost of 10 and the reward of 7, in this
  // order.
  ASSERT_EQ(popUp.sections.size(), 3);
  EXPECT_THAT(popUp.sections[0].text, HasSubstr("5"));
  EXPECT_THAT(popUp.sections[1].text, HasSubstr("10"));
  EXPECT_THAT(popUp.sections[2].text, HasSubstr("7"));
  EXPECT_THAT(game.Step(A).Summary(), HasSubstr(popUp.sections[1].text));
  // There is enough gold for the price of 10, so only the rank stands in the way.
  EXPECT_FALSE(game.Step(A).Interactable());
  game->SR.rank = 5;
  EXPECT_TRUE(game.Step(A).Interactable());

  Highlights highlights;
  game.Step(A).Highlight(highlights);
  EXPECT_THAT(highlights.gains, ElementsAre(ResourceKind::wheat));
  EXPECT_THAT(highlights.costs, ElementsAre(ResourceKind::gold));

  // A queue can only take steps that the player has taken before.
  EXPECT_FALSE(game.Step(A).CanAutomate());
  // This is one of three clears, so the step remains for the checks of its area.
  game.Step(A).OnClick();
  EXPECT_TRUE(game.Step(A).CanAutomate());

  // It is active, but in another area.
  EXPECT_FALSE(game.Step(A).OriginalIsActive());
  EXPECT_THAT(game->areas->Tabs(), ElementsAre(AreaKind::forest));
  // An area is new until the player has chosen it.
  EXPECT_TRUE(game->areas->IsNew(AreaKind::forest));
  game->areas->Choose(AreaKind::forest);
  EXPECT_TRUE(game.Step(A).OriginalIsActive());
  EXPECT_FALSE(game->areas->IsNew(AreaKind::forest));
  // What names no area belongs to the forest as well, but not to akashicRecord, as the last check
  // shows.
  EXPECT_TRUE(game->areas->IsHere({}));
  game->areas->Choose(AreaKind::akashicRecord);
  EXPECT_FALSE(game->areas->IsHere({}));
}

TEST(Story, ClosingAFlagClosesTheStepThatItNames) {
  Story game([](MasterData& data) {
    // A flag's number is its place in the list, so it must be read before the flag is added.
    const FlagId flag{FlagId::Kind::Flag, static_cast<int>(data.flags.size())};
    data.flags.push_back({flag, "CustomFlag:other", B, {}, {FlagAction::Type::Upgrade, B.Order, {}}});
    NewStep(data, A, 1).Event.EventsToLock = {{flag, 0}};
    NewStep(data, B);
  });
  game.Play(0.1);
  ASSERT_TRUE(game.IsOffered(B));
  // The flag itself isn't named to the player, only the step behind it.
  EXPECT_THAT(game->flags->GetNameOfEventsLockedBy(A), HasSubstr(" - " + game.Step(B).Name()));
  game.Take(A);
  EXPECT_FALSE(game.IsOffered(B));
}

TEST(Story, AStepClosesOthersAtTheGivenClear) {
  Story game([](MasterData& data) {
    // The number is the clear at which the lock falls, so B closes at the second clear of A. A 0
    // stands for the last clear, which is why C below stays open until the third.
    NewStep(data, A, 3).Event.EventsToLock = {{B, 2}};
    NewStep(data, B);
    // The same kind of lock, but written down at the step that is closed.
    NewStep(data, C, 1).Event.EventsLockThis = {{A, 0}};
    // Locked by a flag, whatever sets the flag.
    const int flag = static_cast<int>(data.flags.size());
    // The flag is set when both steps are done. A alone must leave D open, and only the other step
    // then closes it.
    const auto done = [](UpgradeId id) { return FlagAction{FlagAction::Type::Upgrade, id.Order, {}}; };
    data.flags.push_back({{FlagId::Kind::Flag, flag},
                          "MainFlag:both",
                          A,
                          {},
                          {FlagAction::Type::And, 0, {done(A), done(placeholder2942)}}});
    NewStep(data, placeholder2942);
    NewStep(data, D, 1).Event.EventsLockThis = {{{FlagId::Kind::Flag, flag}, 0}};
  });
  game.Play(0.1);
  // Names only what the next clear would close: nothing at first, B after one clear, and B no more
  // once it is closed.
  EXPECT_EQ(game->flags->GetNameOfEventsLockedBy(A), "");
  game.Take(A);
  EXPECT_THAT(game->flags->GetNameOfEventsLockedBy(A), HasSubstr(" - " + game.Step(B).Name()));
  EXPECT_TRUE(game.IsOffered(B));
  game.Take(A);
  EXPECT_FALSE(game.IsOffered(B));
  EXPECT_THAT(game->flags->GetNameOfEventsLockedBy(A), Not(HasSubstr(game.Step(B).Name())));
  EXPECT_TRUE(game.IsOffered(C));
  game.Take(A);
  EXPECT_FALSE(game.IsOffered(C));
  EXPECT_TRUE(game.IsOffered(D));
  game.Take(placeholder2942);
  EXPECT_FALSE(game.IsOffered(D));

  // The lock also applies to a save from before the lock existed.
  game->SR.completed_upgrade[B] = false;
  game.Reload();
  EXPECT_FALSE(game.IsOffered(B));
}

TEST(Story, AScenarioLocksStepsThatWouldCloseItsEnding) {
  Story game([](MasterData& data) {
    // The scenario's ending needs B and D. A and B exclude each other, and C closes D.
    NewStep(data, A).Event.EventsToLock = {{B, 0}};
    NewStep(data, B).Event.EventsToLock = {{A, 0}};
    NewStep(data, C).Event.EventsToLock = {{D, 0}};
    NewStep(data, D);
    const int flag = static_cast<int>(data.flags.size());
    // The flag is set by D and also needs B, so the ending depends on both steps.
    data.flags.push_back({{FlagId::Kind::Flag, flag}, "MainFlag:end", D, {B}, {}});
    data.varnels[VarnelKind::varnelA]->RequiredFlags = {{FlagId::Kind::Flag, flag}};
  });
  game.Play(0.1);
  EXPECT_TRUE(game.Step(A).Interactable());
  EXPECT_TRUE(game.Step(C).Interactable());
  // Counts at once, without any time played. The steps stay visible but can't be taken.
  game->S.currentVarnel = VarnelKind::varnelA;
  EXPECT_FALSE(game.Step(A).Interactable());
  EXPECT_FALSE(game.Step(C).Interactable());
  PopUp popUp;
  game.Step(C).ApplyPopUp(popUp);
  // The tooltip says which step would be lost, among the conditions.
  EXPECT_THAT(popUp.sections[0].text, HasSubstr(game.Step(D).Name()));
  // With D done, C can't spoil the ending any more. A would still close B, which isn't done yet,
  // so A stays locked.
  game.Take(D);
  EXPECT_TRUE(game.Step(C).Interactable());
  EXPECT_FALSE(game.Step(A).Interactable());
}

TEST(Story, SomeStepsHaveEffectsInTheCode) {
  Story game;
  // The unlocking is written into SR, so it must be done again after a rebirth.
  const auto offer = [&](std::initializer_list<UpgradeId> steps) {
    for (const UpgradeId step : steps) game->SR.unlocked_upgrade[step] = true;
    game.Play(1.1);
  };
  offer({autoDevote_ar, A1EventH3, learnTactics, C1EventA3, UpgradeKind::varnelA, UpgradeKind::varnelB});
  game.Take(autoDevote_ar);
  EXPECT_TRUE(game->S.activated_autoDevote);
  game.Take(learnTactics);
  EXPECT_TRUE(game->SR.released_element[ElementKind::formation]);
  EXPECT_THAT(game.LogText(), HasSubstr(Sentence(DomainSentence::LearnTactics_Announce2)));

  // The same steps in another scenario.
  game->S.currentVarnel = VarnelKind::varnelF;
  game.Take(C1EventA3);
  EXPECT_THAT(game.LogText(), HasSubstr(Name(AnnouncementId(AnnouncementKind::C1EventA3_You_AnnounceF))));

  game->SR.num_npcA_attackedToWolf = 9;
  // Nine is one too few. The restriction is asked anew on each call, so no time needs to pass
  // between the two checks.
  EXPECT_FALSE(game.Step(A1EventH3).Interactable());
  game->SR.num_npcA_attackedToWolf = 10;
  EXPECT_TRUE(game.Step(A1EventH3).Interactable());

  // There is one ending in each life. In a scenario, the guide would lock the other endings.
  game->S.currentVarnel = VarnelKind::nothing;
  ASSERT_TRUE(game.IsOffered(UpgradeKind::varnelB));
  game.Take(UpgradeKind::varnelA);
  EXPECT_FALSE(game.IsOffered(UpgradeKind::varnelB));
  game.BeReborn();
  offer({UpgradeKind::varnelB});
  EXPECT_TRUE(game.IsOffered(UpgradeKind::varnelB));
  // SR was emptied, so the formation must have been opened again because of learnTactics in the
  // earlier life. The log must not announce it a second time.
  EXPECT_TRUE(game->SR.released_element[ElementKind::formation]);
  EXPECT_THAT(game.LogText(), Not(HasSubstr("Formation (Page)"))) << "it isn't new";
}

TEST(Story, SupportersStepsExistOnlyWithASupportersTable) {
  Story game([](MasterData& data) { NewStep(data, A).isBacker = true; });
  // Without a table, the step isn't even created, although its row is in the content.
  EXPECT_EQ(game->upgradeActions->Get(A), nullptr);

  // The list belongs to the process and takes effect with the next Reload(). Its row gives A a
  // name and makes B the step that follows it.
  game.process->backers =
      std::make_unique<BackerList>(BackersTable(1, {{.step = std::string(UpgradeId(A).Name()),
                                                     .nextStep = std::string(UpgradeId(B).Name()),
                                                     .stepName = "Pia's bench"}}));
  game.Reload();
  game.Play(0.1);
  ASSERT_TRUE(game.IsOffered(A));
  EXPECT_EQ(game.Step(A).Name(), "Pia's bench");
  EXPECT_EQ(game.Step(A).data.nextResearvedIdOnSloth, B);
}

TEST(Story, MonologuesAreShownAtTheirTime) {
  Story game;
  // Refers into the running game. After the Reload() at the end, the monologues are fetched anew.
  Monologues& pages = game->tutorials->monologues;
  game.Play(0.5);
  // Start() may be called too early. It does nothing after 0.5 seconds, and begins the
  // introduction after 1.1.
  game->tutorials->Start();
  EXPECT_FALSE(pages.Shown()) << "the book isn't open yet";
  game.Play(0.6);
  game->tutorials->Start();
  EXPECT_TRUE(game.LogText().starts_with(Sentence(DomainSentence::Start_Announce)));
  for (const TutorialId text : {TutorialKind::introduction_story1, TutorialKind::introduction_story2,
                                TutorialKind::introduction_story3}) {
    ASSERT_TRUE(pages.Shown());
    EXPECT_EQ(pages.Shown()->description, Name(text));
    // A click during the fade-in does nothing.
    EXPECT_LT(pages.Opacity(), 1);
    pages.Continue();
    EXPECT_EQ(pages.Shown()->description, Name(text));
    // Long enough for the page to fade in fully. Only then does Continue() turn it.
    game.Play(1.2);
    EXPECT_EQ(pages.Opacity(), 1);
    pages.Continue();
  }
  EXPECT_EQ(pages.Shown(), nullptr);
  // The last text of the introduction comes in a window instead of on a page.
  ASSERT_EQ(game->windows.Open().size(), 1);
  EXPECT_EQ(game->windows.Open().front().explainText, Name(TutorialId(TutorialKind::introduction_instant)));
  game->windows.Confirm(game->windows.Open().front().id);

  // Monologues for the first, the second and the fourth "Get up" in all lives together.
  const auto read = [&] {
    std::vector<std::string> texts;
    while (!game->windows.Open().empty()) {
      texts.push_back(game->windows.Open().back().explainText);  // the uppermost
      game->windows.Confirm(game->windows.Open().back().id);
    }
    return texts;
  };
  const auto text = [](TutorialId id) { return Name(id); };
  const std::vector<std::string> lessons[] = {{text(TutorialKind::introduction_loop)},
                                              {text(TutorialKind::introduction_instant2)},
                                              {},
                                              {text(TutorialKind::introduction_upgrade)},
                                              {}};
  for (const auto& lesson : lessons) {
    game.Have(ResourceKind::action) = 1;
    (*game->instantActions)[InstantKind::get_motivated]->ExecuteClick();
    EXPECT_EQ(read(), lesson);
  }

  // "Use all" also shows those that it jumps over.
  const auto useAll = [&](int64_t earlierUses) {
    game->S.clearNum_instant[InstantKind::get_motivated] = earlierUses;
    game.Have(ResourceKind::action) = 5;
    (*game->instantActions)[InstantKind::get_motivated]->UseAll();
    return read();
  };
  EXPECT_THAT(useAll(0),
              ElementsAre(text(TutorialKind::introduction_loop), text(TutorialKind::introduction_instant2),
                          text(TutorialKind::introduction_upgrade)));
  EXPECT_THAT(useAll(2), ElementsAre(text(TutorialKind::introduction_upgrade)));
  EXPECT_THAT(useAll(4), IsEmpty());

  // Two pages after the first step, only once.
  game.Have(ResourceKind::exp) = 4;
  game.Play(1.1);
  game.HaveEnough();
  // Clicks directly, since Take() would confirm the windows and their texts would be lost.
  game.Step(talk_fatherA).Click();
  EXPECT_THAT(read(),
              ElementsAre(text(TutorialKind::introduction_next), text(TutorialKind::introduction_end)));
  game.Step(talk_fatherA).Click();
  EXPECT_THAT(read(), IsEmpty());

  // A save with some play time isn't a first start, so no introduction follows.
  game->S.allTime = 10;
  game.Reload();
  game.Play(1.1);
  game->tutorials->Start();
  EXPECT_EQ(game->tutorials->monologues.Shown(), nullptr);
}

TEST(Story, HistoryShowsTheStepsOfThisLife) {
  Story game([](MasterData& data) {
    UpgradeActionMasterData& inherited = NewStep(data, A);
    inherited.ToInheritPreviousLoop = true;
    inherited.historyKind = HistoryKind::norn;
  });
  const auto section = [&](HistoryId kind) {
    for (const HistorySection& one : GetHistory(*game)) {
      if (one.kind == kind) return one;
    }
    return HistorySection();
  };
  EXPECT_EQ(section(HistoryKind::father).name, "???");
  game.HaveEnough();
  game.Play(1.1);
  game.Take(talk_fatherA);
  EXPECT_EQ(section(HistoryKind::father).name, Name(HistoryId(HistoryKind::father)));
  // The section points to the steps of the running game, so addresses are compared here.
  EXPECT_THAT(section(HistoryKind::father).actions, ElementsAre(&game.Step(talk_fatherA)));
  // A is offered but not taken yet, and that isn't enough to appear.
  EXPECT_THAT(section(HistoryKind::norn).actions, IsEmpty());
  EXPECT_EQ(section(HistoryKind::norn).name, "???");

  // Inherited steps are shown from the start of a life.
  game.Take(A);
  game.BeReborn();
  // talk_fatherA isn't inherited, so its section has no name again in the new life.
  EXPECT_EQ(section(HistoryKind::father).name, "???");
  EXPECT_EQ(section(HistoryKind::norn).name, Name(HistoryId(HistoryKind::norn)));
  EXPECT_THAT(section(HistoryKind::norn).actions, ElementsAre(&game.Step(A)));
}

TEST(Story, TheMapShowsKnownSteps) {
  Story game;
  ContentReport report;
  const MasterData& data = *game.process->masterData;
  // The map is made from the content alone and holds no progress. Each question is given the game,
  // so one map serves for both lives below.
  const StoryFlow map(data.storyFlow, data.ids, report);
  EXPECT_THAT(report.remarks, IsEmpty());
  // A node can stand for several steps, such as those of a choice, so its whole list of ids is
  // searched. The return type must be a reference: lines are found below by comparing addresses,
  // and a copy would never match.
  const auto node = [&](UpgradeId id) -> const StoryFlow::Node& {
    return *std::ranges::find_if(map.nodes, [=](const StoryFlow::Node& one) {
      return std::ranges::find(one.ids, id) != one.ids.end();
    });
  };
  const auto line = std::ranges::find_if(map.lines, [&](const StoryFlow::Line& one) {
    // Lines name their ends by position in the list of nodes.
    return &map.nodes[one.source] == &node(talk_fatherA) && &map.nodes[one.target] == &node(talk_fatherB);
  });
  ASSERT_NE(line, map.lines.end());
  const StoryFlow::Line& first = *line;
  EXPECT_EQ(first.points.front().X, node(talk_fatherA).Centre().X);
  EXPECT_EQ(node(talk_fatherA).GetName(*game), "???");
  EXPECT_EQ(map.containers.front().GetName(*game), "???");
  // With nothing done, the player stands at the first node. Later the place moves on to the step
  // that comes next.
  EXPECT_EQ(map.Today(*game).X, map.nodes.front().Centre().X);

  game.HaveEnough();
  game.Play(1.1);
  EXPECT_EQ(map.containers.front().GetName(*game), Name(AreaId(AreaKind::firstTown)));
  for (int i = 0; i < 3; ++i) game.Take(talk_fatherA);
  EXPECT_EQ(node(talk_fatherA).GetName(*game), game.Step(talk_fatherA).Name());
  EXPECT_EQ(map.Today(*game).X, node(talk_fatherB).Centre().X);
  // Finishing the first step isn't enough. The line only counts as cleared once the step at its
  // other end is done too.
  EXPECT_FALSE(map.IsCleared(*game, first));
  game.Take(talk_fatherB);
  EXPECT_TRUE(map.IsCleared(*game, first));

  // Of a choice, the step that was done. It stays known in the next life, until another one is done there.
  const auto isShown = [&](UpgradeId id) {
    return node(pick_flowers).GetName(*game) == Name(id) &&
           node(pick_flowers).GetDescription(*game) == UpgradeDescription(*game, id);
  };
  // Written into both saves, as a real clear would be. SR decides about the state in this life,
  // and S remembers which step of the choice was done.
  game->SR.clearNum_upgrade[punish_the_bad_kids] = game->S.clearNum_upgrade[punish_the_bad_kids] = 1;
  EXPECT_EQ(node(pick_flowers).GetState(*game), StoryFlow::State::Cleared);
  EXPECT_TRUE(isShown(punish_the_bad_kids));
  game.BeReborn();
  EXPECT_EQ(node(pick_flowers).GetState(*game), StoryFlow::State::Uncleared);
  EXPECT_TRUE(isShown(punish_the_bad_kids));
  game->SR.clearNum_upgrade[pick_flowers] = game->S.clearNum_upgrade[pick_flowers] = 1;
  EXPECT_TRUE(isShown(pick_flowers));
}

TEST(Story, TheMapShowsTheKeyItemsOfThisLife) {
  Story game;
  ContentWords words = GameWords();
  // Put in front of the game's own patches, so that the two nodes are already there when those
  // run.
  words.patches.insert(words.patches.begin(), [](MasterData& data, ContentReport&) {
    data.storyFlow = {};
    // The second label is misspelt on purpose, to bring about the remark that is checked below.
    for (const char* label : {"for coughs@Resource:medicine", "Resource:medicin"})
      data.storyFlow.Nodes.emplace_back().Label = label;
  });
  // The running game keeps the content it has. Only the map is built from this one.
  const LoadedContent content = LoadContent(game.process->options.contentFolder, words);
  EXPECT_THAT(content.report.remarks, testing::Contains(HasSubstr("\"Resource:medicin\" is no resource")));

  ContentReport report;
  const StoryFlow map(content.masterData->storyFlow, content.masterData->ids, report);
  const StoryFlow::Node& medicine = map.nodes.front();
  EXPECT_EQ(medicine.GetName(*game), "Key item");
  EXPECT_EQ(medicine.GetDescription(*game), "???");
  // A node whose resource is unknown stays a riddle and does no other harm.
  EXPECT_EQ(map.nodes.back().GetName(*game), "???");
  game.Have(ResourceKind::medicine) = 1;
  game.Play(1.1);
  EXPECT_EQ(medicine.GetState(*game), StoryFlow::State::Cleared);
  EXPECT_EQ(medicine.GetName(*game), Name(ResourceId(ResourceKind::medicine)));
  EXPECT_EQ(medicine.GetDescription(*game), Description(ResourceId(ResourceKind::medicine)));
  // The medicine was found in the last life only, so its name is hidden again.
  game.BeReborn();
  EXPECT_EQ(medicine.GetName(*game), "Key item");
}

TEST(Story, UpgradeChainOptionsExcludeEachOther) {
  TestConditionSpecification test;
  // A single option is no choice. The chain throws before it has written anything, so the
  // specification is still empty afterwards.
  EXPECT_THROW(UpgradeChain(test).ReleaseOptions(A, {B}), std::invalid_argument);
  EXPECT_EQ(test.ToString(), "");
  UpgradeChain(test).ReleaseOptions(A, {B, C, D});
  const auto line = [](UpgradeId id) {
    const std::string name(id.Name());
    return "[" + name + ", " + name + " ... oxx]";
  };
  // One line for each option, all of the same form, so none of them is preferred.
  EXPECT_EQ(test.ToString(), line(B) + "\n" + line(C) + "\n" + line(D));

  Story game([](MasterData& data) {
    NewStep(data, A);
    // By themselves these steps could never be offered, so only the chain can have released them.
    for (const UpgradeId id : {B, C, D}) NewStep(data, id, 1, std::make_shared<FalseCondition>());
    MasterDataConditionSpecification content(data);
    UpgradeChain(content).ReleaseOptions(A, {B, C, D});
  });
  game.Play(0.1);
  game.Take(A);
  ASSERT_TRUE(game.IsOffered(B) && game.IsOffered(C) && game.IsOffered(D));
  game.Take(C);
  // C is gone because it is done, and the other two because it has closed them.
  EXPECT_FALSE(game.IsOffered(B) || game.IsOffered(C) || game.IsOffered(D));
}

TEST(Clicks, BuySeveralLevelsAtOnceAndSpendWholeUnits) {
  struct Training : ILevel {
    int64_t level = 4;
    int64_t Level() const override { return level; }
    void SetLevel(int64_t to) override { level = to; }
  } training;
  Story game;
  game.Have(ResourceKind::gold) = 29;
  // Each level costs 3 gold, so ten of them cost 30.
  Upgrade_Click_Bulk bulk(training, DealingList({Gold(-3)}), nullptr);
  game->S.buy_amount_envy = 10;
  // 29 gold would pay for nine levels, but the bulk is bought as a whole or not at all.
  bulk.OnClick(*game);
  EXPECT_EQ(training.level, 4);
  game.Have(ResourceKind::gold) = 31;
  bulk.OnClick(*game);
  EXPECT_EQ(training.level, 14);
  EXPECT_EQ(game.Have(ResourceKind::gold), 1);
  game->S.buy_amount_envy = -1000;  // a strange save is no source of gold
  // Multiplied out, this would pay 3000 gold to the player and take a thousand levels away. It
  // must do nothing instead.
  bulk.OnClick(*game);
  EXPECT_EQ(training.level, 14);
  EXPECT_EQ(game.Have(ResourceKind::gold), 1);

  int64_t spent = 0;
  // Spends all whole units at once and hands their number to the function. Of 7.75 gold, 7 are
  // spent and 0.75 stay.
  CurrentResourceDealingAtOnce_Click all(ResourceKind::gold, [&](Main&, int64_t amount) { spent = amount; });
  game.Have(ResourceKind::gold) = 7.75;
  all.OnClick(*game);
  EXPECT_EQ(spent, 7);
  EXPECT_EQ(game.Have(ResourceKind::gold), 0.75);
  // Less than one whole unit is left, so a second click takes nothing.
  all.OnClick(*game);
  EXPECT_EQ(game.Have(ResourceKind::gold), 0.75);
}
