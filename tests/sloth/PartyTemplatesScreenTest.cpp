// Party templates and formations.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>

#include "engine/StoredSettings.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/party/PartyTemplates.h"
#include "game/Process.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/window/Player.h"

namespace {

using testing::ElementsAre;
using enum AllyKind;

// A player with two allies, nine party templates and formations.
struct Leader : Player {
  // The two window sizes stand for the phone layout and the desktop layout, and the same flag goes
  // on to StartLife, so the size and the layout agree.
  explicit Leader(bool mobile = false, LanguageKind language = LanguageKind::english)
      : Player(mobile ? QSize(1280, 661) : QSize(1280, 814)) {
    // The language is stored before StartLife, so it is already in the settings when the life
    // begins.
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    // Having obtained an ally doesn't put it in the party. Tests that need the slime as a member
    // call Add(slime) themselves.
    for (const AllyKind each : {slime, bird}) game().S.obtained_ally[each] = true;
    // One template can be used without a purchase, so eight purchases make nine.
    game().S.purchasedNum_RubyItem[RubyItemKind::partyTemplateSlot] = 8;
    game().S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 3;
    game().S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
    game().SR.unlocked_element[ElementKind::formation] = true;
    game().SR.unlocked_Dungeon[DungeonKind::edge_of_town] = true;
    // The flags above are written straight into the game's data. The wait gives the game and the
    // window time to show what they unlock before a test looks for a tab.
    Wait(1.2);
  }
  const std::vector<AllyId>& Members() { return game().party->Members(); }
  void OpenParty() {
    Click(MainTab(ElementKind::party));
    Click(Tab(ElementKind::main_party));
  }
  // Entering the dungeon and showing its battle page are two separate calls. The wait lets the
  // page appear before a test clicks in it.
  void GoOut() {
    game().dungeonProcessor->Enter(DungeonKind::edge_of_town);
    game().dungeonProcessor->OpenBattleCanvas();
    Wait(0.3);
  }
};

}  // namespace

TEST(PartyTemplates, CanBeLoadedSavedAndRenamed) {
  Leader player;
  player.game().party->Add(slime);
  player.OpenParty();
  player.Picture("party-kept-none");
  // Shift and a click save the current party, here You and the slime. Control and a click ask for
  // a name, and a plain click loads.
  player.Click("template2", Qt::LeftButton, Qt::ShiftModifier);
  player.Click("template2", Qt::LeftButton, Qt::ControlModifier);
  player.Type("Picnic");
  player.Click("confirm");
  // The buttons count from 1 and the party templates from 0, so "template2" is Name(1).
  EXPECT_EQ(player.game().partyTemplates->Name(1), "Picnic");

  // The party is cut down to the hero before a load. Otherwise the check for You and the slime
  // would pass even if nothing had been loaded.
  const auto goAlone = [&] { player.game().party->Override(std::vector<AllyId>{You}); };
  goAlone();
  player.Click("template2");
  EXPECT_THAT(player.Members(), ElementsAre(You, slime));
  player.Hover("template2");
  player.Picture("party-kept");
  EXPECT_TRUE(player.Sees("Picnic"));

  // Both keys act on what the pointer is over, which is still "template2". Shift and 3 put it on
  // the third shortcut, and Q puts it in a queue, where its index is again 1.
  player.Key(Qt::Key_3, Qt::ShiftModifier);
  player.Key(Qt::Key_Q);
  EXPECT_TRUE(player.game().sloth->FindCell({SlothKind::partyTemplate, 1}));
  // The template is loaded in two ways: by 3 alone, the shortcut given above, and by Alt and 2,
  // which name the template by its own number.
  for (const Qt::KeyboardModifier held : {Qt::NoModifier, Qt::AltModifier}) {
    goAlone();
    player.Key(held ? Qt::Key_2 : Qt::Key_3, held);
    EXPECT_THAT(player.Members(), ElementsAre(You, slime));
  }
}

TEST(PartyTemplates, HaveCommandsOnThePhone) {
  Leader player(true);
  player.game().party->Add(slime);
  player.OpenParty();
  // A tap selects the template and shows its commands instead of loading it, as there are no
  // modifier keys on the phone.
  player.Click("template1");
  player.Picture("party-kept-phone");
  EXPECT_TRUE(player.Find("command0")->property("blocked").toBool());  // nothing has been saved in it
  player.Click(Text(SelectionWordKind::overrideTemplate_slot));
  player.game().party->Override(std::vector<AllyId>{You});
  player.Click("template1");
  player.Click(Text(OtherKind::Use));
  EXPECT_THAT(player.Members(), ElementsAre(You, slime));
}

TEST(FormationPanel, OpensAndClosesWithAChoice) {
  Leader player;
  player.GoOut();
  // The choices are hidden until the formation button is clicked.
  EXPECT_FALSE(player.Sees("formation1"));
  player.Click("formation");
  player.Hover("formation1");
  player.Picture("formations");
  player.Key(Qt::Key_1, Qt::ShiftModifier);
  // Key 1 fills the first place, which has index 0. The 1 in the ShortcutId is the number of
  // "formation1".
  EXPECT_EQ(player.game().S.shortcutSave.currentShortcutIds[0], ShortcutId(ShortcutKind::formation, 1));
  EXPECT_TRUE(player.Sees(Text(DomainOther::Dulation_colon)));
  player.Click("itself1");
  player.Click("itself2");  // only one can be automatic
  EXPECT_FALSE(player.game().S.isOn_autoToggle_formation[FormationKind::physical]);
  EXPECT_TRUE(player.game().S.isOn_autoToggle_formation[FormationKind::magical]);
  player.Click("itself2");

  // Choosing another formation applies it and closes the list. Choosing the current one, as below,
  // leaves the list open.
  player.Click("formation3");
  player.Wait(0.2);
  EXPECT_EQ(player.game().formations->Current(), FormationKind::friendly);
  EXPECT_FALSE(player.Sees("formation1"));
  EXPECT_TRUE(player.Sees(Text(FormationKind::friendly)));
  player.Click("formation");
  player.Click("formation3");  // the current one
  EXPECT_TRUE(player.Sees("formation1"));
  player.Picture("formations-current");
  // Escape closes the list but not the page behind it, so "voyage" must still be there.
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.Sees("formation1"));
  EXPECT_TRUE(player.Sees("voyage"));
}

TEST(FormationPanel, IsHiddenUntilItIsReleased) {
  Leader player;
  // The constructor has unlocked formations, and a release can be noted in S as well as in SR, so
  // all three flags are cleared.
  player.game().SR.unlocked_element[ElementKind::formation] = false;
  player.game().SR.released_element[ElementKind::formation] = false;
  player.game().S.released_element[ElementKind::formation] = false;
  player.GoOut();
  // This shows that the battle page is open. Without it, the next check would also pass on a wrong
  // page.
  EXPECT_TRUE(player.Sees("voyage"));
  EXPECT_FALSE(player.Sees("formation"));
}

TEST(PartyTemplates, AndFormationsFitInEveryLanguageLong) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool mobile : {false, true}) {
      Leader player(mobile, language);
      const std::string where = std::string(LanguageId(language).Name()) + (mobile ? "-phone" : "");
      SCOPED_TRACE(where);
      player.OpenParty();
      player.Picture(QString::fromStdString("party-kept-" + where));
      // CutOff lists the texts that don't fit, so an empty list means that the page has room for
      // them all.
      EXPECT_EQ(player.CutOff("party"), QStringList());
      player.game().formations->ChangeTo(FormationKind::magical);
      player.GoOut();
      player.Click("formation");
      player.Theme("dark", true);
      player.Picture(QString::fromStdString("formations-" + where));
      EXPECT_EQ(player.CutOff("battle"), QStringList());
    }
  }
}
