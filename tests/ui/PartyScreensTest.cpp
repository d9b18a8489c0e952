/*
 * Photographs the party pages in three languages, each in the desktop and the phone layout, and
 * fails where a text is cut off. The helper prepares a save with allies, levels, seeds and skills,
 * so that the pages have something to show, and leaves the player on the party page. The test then
 * goes on by clicks, each step starting where the last one ended.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/allies/Allies.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/party/LearnableSkills.h"
#include "game/party/Party.h"
#include "game/texts/Texts.h"
#include "kinds/AllyKind.h"
#include "kinds/AttributeKind.h"
#include "kinds/DungeonKind.h"
#include "kinds/ElementKind.h"
#include "kinds/LanguageKind.h"
#include "kinds/OptionKind.h"
#include "kinds/OtherKind.h"
#include "kinds/ResourceKind.h"
#include "kinds/RubyItemKind.h"
#include "kinds/SkillKind.h"
#include "Player.h"

namespace {

using enum AllyKind;
using testing::ElementsAre;

// Builds the object name of a control that belongs to one ally, from a prefix and the ally's order
// number.
QString Of(const char* what, AllyKind who) { return what + QString::number(AllyId(who).Order); }

// Somebody has joined, and some of those who were beaten have come round.
struct Friendly : Player {
  explicit Friendly(bool mobile = false, LanguageKind language = LanguageKind::english) {
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Main& main = game();
    for (const AllyKind each : {npcA, slime, bird, goblin}) main.S.obtained_ally[each] = true;
    // npcA is left out: these three get research and levels, while npcA joins the party below.
    for (const AllyKind each : {slime, bird, goblin}) {
      main.S.releasedLvUp_ally[each] = true;
      main.S.research_ally[each] = 35;
      main.S.levels_ally[each] = 6;
    }
    for (const ResourceKind seeds :
         {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint})
      main.S.current_resource[seeds] = 20;
    main.S.clearNum_dungeon[DungeonKind::training_roomD] = 1;
    main.S.released_Skill[SkillKind::tackle] = main.S.released_Skill[SkillKind::guard] = true;
    main.party->Add(npcA);
    Wait(10.2);
    Click(Ribbon(ElementKind::party));
  }
  // A reference into the running game, not a copy, so it shows later changes to the party.
  const std::vector<AllyId>& Members() { return game().party->Members(); }
  Ally& Get(AllyKind kind) { return *(*game().allies)[kind]; }
};

}  // namespace

TEST(PartyPages, AreReadToTheEndInEveryLanguageAndLayout) {
  for (const auto& [language, mark] : {std::pair(LanguageKind::english, "en"),
                                       {LanguageKind::japanese, "ja"},
                                       {LanguageKind::s_chinese, "zh"}}) {
    for (const bool mobile : {false, true}) {
      // A new player for each of the six combinations, so that no open page or choice is carried
      // over.
      Friendly player(mobile, language);
      player.game().S.purchasedNum_RubyItem[RubyItemKind::autoSummonSlot] = 1;
      player.game().S.purchasedNum_RubyItem[RubyItemKind::autoLevelUpSlot] = 1;
      // English is drawn light and the other two dark, which covers both themes without doubling
      // the runs.
      player.Theme("dark", language != LanguageKind::english);
      player.Wait(1);
      const std::string where = std::string(mark) + (mobile ? "-phone" : "");
      const auto look = [&](const char* what, const QString& in) {
        // The inner brackets matter: what is a plain pointer, and adding a char to it would only
        // move the pointer. A finished name is "party-skills-ja-phone".
        player.Picture(QString::fromStdString(what + ('-' + where)));
        // Joined into one string, so that a failure names all the texts that were cut off.
        EXPECT_EQ(player.CutOff(in).join("|").toStdString(), "") << what << ' ' << where;
      };
      look("party", "party");
      player.Click("mode1");
      look("party-skills", "party");
      player.Click(Of("teach", npcA));
      look("party-teach", "party");
      // Closes what the click on "teach" has opened before going on to the next tab.
      player.Click("closeSkills");
      player.Click(Tab(ElementKind::levelUp_party));
      look("friends", "friends");
      player.Click(Tab(ElementKind::skill_party));
      look("skills", "canvas");
    }
  }
}
