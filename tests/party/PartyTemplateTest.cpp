/*
 * Checks how party templates store the current party and bring it back, with its skills, gear and
 * title, and how queues, tooltips and names deal with them. The tests shape the live game through
 * the save data and the party, store it with OverrideTemplate, change the live state and then call
 * Switch or let a sloth queue do so. Results are read from the party, the save and the log.
 * Template indices count from zero, while log texts and default names count from one. Storing has
 * to come before switching, because a template that was never filled leaves the party as it is.
 */
#include "game/party/PartyTemplates.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/allies/Allies.h"
#include "game/party/Party.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SkillKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/TitleKind.h"
#include "support/Game.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using enum AllyKind;

namespace {

// A game with some allies and two party templates, one of which is released from the start.
class PartyTemplateTest : public testing::Test {
 protected:
  PartyTemplateTest() {
    for (const AllyKind each : {slime, bird, goblin}) game->S.obtained_ally[each] = true;
    // Set before time passes, so that the play below releases the second template and the tests
    // can use indices 0 and 1.
    game->S.purchasedNum_RubyItem[RubyItemKind::partyTemplateSlot] = 1;
    game.Play(1.2);
  }

  PartyTemplates& Kept() { return *game->partyTemplates; }
  const std::vector<AllyId>& Members() { return game->party->Members(); }
  void Send(std::initializer_list<AllyId> members) { game->party->Override(std::vector<AllyId>(members)); }

  Game game;
};

}  // namespace

TEST_F(PartyTemplateTest, BoughtTemplatesStayReleased) {
  EXPECT_THAT(game.LogText(), HasSubstr("[ Unlock ] 2nd party template."));
  EXPECT_THAT(game.LogText(), Not(HasSubstr("1st"))) << "it was there from the beginning";
  // Index 2 is the third template, and one bought slot only adds the second.
  EXPECT_FALSE(Kept().IsActive(2));
  // Taking the purchase back must not lock the template again.
  game->S.purchasedNum_RubyItem[RubyItemKind::partyTemplateSlot] = 0;
  game.Play(1.2);
  EXPECT_TRUE(Kept().IsActive(1));
}

TEST_F(PartyTemplateTest, RestoresMembersSkillsEquipmentAndTitle) {
  Send({slime, You, bird});
  (*game->allies)[slime]->SetPreferredSkill(SkillKind::tackle);
  game->S.currentTitle = TitleKind::warrior;
  game->S.currentPartyEquipments = {1, 2, 3, 5};  // nobody wears the last
  game->S.currentPartyUniqueEquipments = {7, 8, 9};
  // Only number 7 gets an entry among the saved unique items. 8 and 9 have none, so Switch puts 0
  // in their places.
  game->S.uniqueEquipmentSave.dic[7].name = "Granny's ladle";
  Kept().OverrideTemplate(0);

  Send({You});
  (*game->allies)[slime]->SetPreferredSkill(SkillKind::nothing);
  game->S.currentTitle = TitleKind::villager;
  // The 4 lies beyond the three stored members. Switch has to clear it and must not bring back the
  // stored 5 either, hence the last 0 in {1, 2, 3, 0}.
  game->S.currentPartyEquipments = {0, 0, 0, 4};
  Kept().Switch(0);
  EXPECT_THAT(Members(), ElementsAre(slime, You, bird));
  EXPECT_EQ((*game->allies)[slime]->PreferredSkill(), SkillKind::tackle);
  EXPECT_EQ(game->S.currentTitle, TitleKind::warrior);
  EXPECT_THAT(game->S.currentPartyEquipments, ElementsAre(1, 2, 3, 0));
  EXPECT_THAT(game->S.currentPartyUniqueEquipments, ElementsAre(7, 0, 0));  // the others are lost
  EXPECT_THAT(game.LogText(), HasSubstr("Switched to the party Template 1."));
  EXPECT_THAT(game.LogText(), Not(HasSubstr("Missing")));

  // Overwriting with a smaller party removes all members of the larger one.
  Send({You});
  Kept().OverrideTemplate(0);
  EXPECT_TRUE(Kept().Includes(You));
  EXPECT_FALSE(Kept().Includes(bird));
}

TEST_F(PartyTemplateTest, AMissingMemberDoesntChangeTheOthersEquipment) {
  Send({You, slime, bird});
  (*game->allies)[slime]->SetPreferredSkill(SkillKind::tackle);
  game->S.currentPartyEquipments = {1, 2, 3};
  Kept().OverrideTemplate(1);
  (*game->allies)[slime]->SetPreferredSkill(SkillKind::nothing);
  // Slime joins another squad after the template was stored, so he can't be had when it is loaded.
  game->party->squadOf = [](AllyId ally) {
    return ally == slime ? std::optional<std::string>("a squad") : std::nullopt;
  };
  Kept().Switch(1);
  EXPECT_THAT(Members(), ElementsAre(You, bird));
  EXPECT_THAT(game.LogText(), HasSubstr("Missing: Slime (a squad)."));
  // Gear follows its wearer: bird's 3 moves from place 2 to place 1, where bird now stands, and
  // the absent slime's 2 goes behind the present members instead of being dropped.
  EXPECT_THAT(game->S.currentPartyEquipments, ElementsAre(1, 3, 2)) << "his still counts";
  EXPECT_EQ((*game->allies)[slime]->PreferredSkill(), SkillKind::tackle);  // for when he comes back
}

TEST_F(PartyTemplateTest, AnEmptyTemplateDoesNothing) {
  Send({You, slime});
  // Template 0 is released but was never filled, so switching to it must not empty the party.
  Kept().Switch(0);
  Kept().OverrideTemplate(5);  // not earned
  Kept().Switch(5);
  EXPECT_THAT(Members(), ElementsAre(You, slime));
  EXPECT_THAT(game.LogText(), Not(HasSubstr("Switched to the party")));
  EXPECT_FALSE(game->shortcuts->Get({ShortcutKind::partyTemplate, 0})->CanClick());
}

TEST_F(PartyTemplateTest, AQueueLoadsATemplateAndGoesPastAnEmptyOne) {
  Send({You, slime});
  Kept().OverrideTemplate(1);
  Send({You});
  Queue& queue = (*game->sloth)[DomainQueue::OtherQueue];
  // The empty template comes first. Even with skipping turned off, the queue has to get past it
  // and load index 1 within a single ExecuteAll.
  for (const int index : {0, 1}) queue.Add(NewCell({SlothKind::partyTemplate, index}));
  queue.SetEnableSkip(false);
  queue.SetEnabled(true);
  queue.ExecuteAll(0.2f);
  EXPECT_THAT(Members(), ElementsAre(You, slime));
}

TEST_F(PartyTemplateTest, AQueueDoesntRestartTheFightWithTheCurrentParty) {
  Send({You, slime, bird});
  game->S.currentPartyEquipments = {1, 2, 3};
  Kept().OverrideTemplate(0);
  // With slime away, the party can't become equal to the stored list. The queue still has to treat
  // the template as loaded, or it would switch again and again.
  game->party->squadOf = [](AllyId ally) {
    return ally == slime ? std::optional<std::string>("a squad") : std::nullopt;
  };
  Queue& queue = (*game->sloth)[DomainQueue::OtherQueue];
  queue.Add(NewCell({SlothKind::partyTemplate, 0}));
  queue.SetEnabled(true);
  game.Play(0.5);
  EXPECT_THAT(Members(), ElementsAre(You, bird));

  int changes = 0;
  // Connected after the first switch, so that only repeated ones are counted.
  game->party->changed.ConnectForever([&] { ++changes; });
  game.Play(2);
  EXPECT_EQ(changes, 0);
  // The switch left the gear as {1, 3, 2}. Clearing place 1 makes it differ from what the template
  // gives, so the queue loads it once more and the 3 returns.
  game->S.currentPartyEquipments[1] = 0;
  game.Play(0.5);
  EXPECT_GT(changes, 0);
  EXPECT_EQ(game->S.currentPartyEquipments[1], 3);
}

TEST_F(PartyTemplateTest, TheTooltipHidesUnreleasedFeatures) {
  EXPECT_EQ(Kept().Description(0), "");
  Send({You, slime});
  (*game->allies)[slime]->SetPreferredSkill(SkillKind::tackle);
  game->S.currentPartyEquipments = {0, 1};
  game->S.currentPartyUniqueEquipments = {0, 7};
  game->S.uniqueEquipmentSave.dic[7].name = "Granny's ladle";
  Kept().OverrideTemplate(0);
  // Slime is the last member, so his part ends the whole description and EndsWith can check it.
  const auto expected = [&](const std::string& gear) {
    return Name(AllyId(slime)) + "\n - " + Name(SkillId(SkillKind::tackle)) + gear;
  };
  const std::string sword = " / " + Name(EquipmentId(1));
  EXPECT_THAT(Kept().MemberDescription(0), testing::EndsWith(expected("")));
  game->SR.released_element[ElementKind::party_equipment] = true;
  EXPECT_THAT(Kept().MemberDescription(0), testing::EndsWith(expected(sword)));
  game->SR.released_element[ElementKind::hardmode] = true;
  EXPECT_THAT(Kept().MemberDescription(0), testing::EndsWith(expected(sword + " / Granny's ladle")));
  EXPECT_THAT(Kept().Description(0), HasSubstr(Name(TitleId(TitleKind::villager))));
}

TEST_F(PartyTemplateTest, ANameStaysAsItWasTypedAlsoInAnotherLanguage) {
  Kept().ChangeName(0, "Picnic <3");
  Kept().ChangeName(1, "");
  SetLanguage(LanguageKind::japanese);
  game.Reload();
  EXPECT_EQ(Kept().Name(0), "Picnic <3");
  EXPECT_EQ(Kept().Name(1), "");
  // Never renamed, yet still English after the change of language, because the default name came
  // along with the save. Only a fresh Save gets the Japanese one.
  EXPECT_EQ(Kept().Name(3), "Template 4");
  game->S = Save();
  game.Reload();
  EXPECT_EQ(Kept().Name(3), "テンプレート4") << "a new game";
  // The language isn't part of the game object, so it is put back for the tests that run later.
  SetLanguage(LanguageKind::english);
}
