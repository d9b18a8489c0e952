/*
 * Drives the equipment pages the way a user would: items are clicked, hovered, typed into and
 * dragged by name, and the outcome is read both from what the page shows and from the save behind
 * it. Smith prepares a life in which the forge is open, while two wardrobe tests load a stored
 * life instead. Tests often write levels, purchases or resources straight into the save to skip
 * long play, then wait a moment so that the page can take up the change before the next click. The
 * layout tests repeat their steps for three languages on desktop and phone.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/content/rows/EquipmentMasterData.h"
#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/Equipments.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Party.h"
#include "game/party/PartyScreenInfo.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"

namespace {

using enum EquipmentKind;
using testing::ElementsAre;

// Item names end in the order number of the piece: for a piece of order 7, the prefix "forge1-"
// gives "forge1-7".
QString Of(const char* what, EquipmentKind piece) { return what + QString::number(EquipmentId(piece).Order); }

// A player with access to the forge.
struct Smith : Player {
  explicit Smith(bool mobile = false, LanguageKind language = LanguageKind::english) {
    // The language is stored before StartLife, so that the life already begins in it.
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Save& S = game().S;
    S.obtained_ally[AllyKind::npcA] = true;
    game().party->Add(AllyKind::npcA);
    S.clearNum_upgrade[UpgradeKind::unlockEquipments] = 1;
    game().SR.clearNum_upgrade[UpgradeKind::unlockEquipments] = 1;
    S.unlocked_equipment[adventurersArmor] = true;
    // Tests count on these amounts: the 15 gold is what the deposit test moves, and a reroll takes
    // the 50 of ePoint2 down to 48.
    S.current_resource[ResourceKind::ePoint1] = 5000;
    S.current_resource[ResourceKind::ePoint2] = 50;
    S.current_resource[ResourceKind::gold] = 15;
    // Gives the running game time to act on the values written above before the party page is
    // opened.
    Wait(1.2);
    Click(MainTab(ElementKind::party));
  }
  void OpenForge() { Click(Tab(ElementKind::party_equipment)); }
  // Marks pieces as forged without paying for them, then waits so that a page already open can
  // follow.
  void Forge(std::initializer_list<EquipmentKind> pieces) {
    for (const EquipmentKind piece : pieces) game().S.made_equipment[piece] = true;
    Wait(0.2);
  }
  // Returns a copy, so a list taken earlier does not change with the save.
  std::vector<int> Places() { return game().S.currentPartyEquipments; }
  static int Order(EquipmentKind kind) { return EquipmentId(kind).Order; }
};

}  // namespace

TEST(ForgePage, AnItemCanBeForgedAndUpgraded) {
  Smith player;
  Save& S = player.game().S;
  player.OpenForge();
  const Equipment& sword = *(*player.game().equipments)[woodenSword];
  // Hands over exactly the resources of the recipe but not its research, so the first click fills
  // the cost to 200 / 200 and the second button still stays hidden.
  for (const auto& cost : sword.data.initResourceCost) S.current_resource[cost.resource] = cost.RequiredValue;
  EXPECT_FALSE(player.Sees(Of("forge2-", woodenSword)));
  player.Hover(Of("forge1-", woodenSword));
  EXPECT_TRUE(player.Sees("0 / 200"));
  player.Click(Of("forge1-", woodenSword));
  EXPECT_TRUE(player.Sees("200 / 200"));
  EXPECT_FALSE(player.Sees(Of("forge2-", woodenSword)));
  // With the research paid as well, the recipe is complete and the button that forges appears.
  for (const auto& cost : sword.data.initResearchCost) S.research_ally[cost.ally] = cost.RequiredValue;
  player.Click(Of("forge1-", woodenSword));
  player.Picture("forge-ready");
  player.Click(Of("forge2-", woodenSword));
  EXPECT_TRUE(S.made_equipment[woodenSword]);

  // Once the piece is made, the same button raises its bonus level instead of paying in
  // ingredients.
  player.Click(Of("forge1-", woodenSword));
  EXPECT_EQ(sword.BonusLevel(), 1);
  EXPECT_TRUE(player.Sees("( 0+1 )"));
  player.Picture("forge-improve");
  // One below 40, the level at which both random effects are open, so the next click starts the
  // lottery.
  S.bonusLevel_equipment[woodenSword] = 39;
  player.Wait(0.2);
  player.Click(Of("forge1-", woodenSword));
  EXPECT_TRUE(sword.Lottery.Animating());
  // Waits out the animation, because a reroll is refused while it still turns. The reroll then
  // costs 2: 50 - 2 = 48.
  player.Wait(3.2);
  player.Click(Of("forge2-", woodenSword));  // again
  EXPECT_EQ(S.current_resource[ResourceKind::ePoint2], 48);
  player.Picture("forge-lottery");

  EXPECT_FALSE(player.Sees(Of("practice", woodenSword)));
  // Buys a single training place. The sword takes it, so the later click for the shield must leave
  // the shield off.
  S.purchasedNum_RubyItem[RubyItemKind::autoEquipSlot] = 1;
  player.Wait(1.2);
  player.Click(Of("practice", woodenSword));
  EXPECT_TRUE(S.isAuto_equipment[woodenSword]);
  player.Click(Of("practice", leatherShield));
  EXPECT_FALSE(S.isAuto_equipment[leatherShield]);
}

// A command without its price in the tooltip would be bought unseen.
TEST(ForgePage, OnThePhoneEachButtonOffersItselfWithItsPrice) {
  Smith player(true);
  // At level 40 both random effects are open, so the second button has a reroll to offer.
  player.game().S.bonusLevel_equipment[leatherShield] = 40;
  player.Forge({leatherShield});
  player.OpenForge();
  const auto texts = [&](const char* name) { return player.Find(name)->property("text").toString(); };
  const QString levelUp = Text(OtherKind::LevelUp), lottery = Text(OtherKind::Reroll);
  // On the phone a tap on a button opens the tooltip, whose first command is the button's own
  // action. The cost of the other button must not show, or the player would read the wrong price.
  for (const bool isLottery : {false, true}) {
    player.Click(Of(isLottery ? "forge2-" : "forge1-", leatherShield));
    EXPECT_EQ(texts("command0"), isLottery ? lottery : levelUp);
    EXPECT_EQ(texts("command1"), Text(OtherKind::Tips));
    EXPECT_EQ(player.Sees("Bonus level cost"), !isLottery);
    EXPECT_EQ(player.Sees("Replaces"), isLottery);
    player.Click("tooltip");  // closes it
  }
  // The piece itself has no action to sell, so Tips moves up to the first place.
  player.Click(Of("piece", leatherShield));
  EXPECT_EQ(texts("command0"), Text(OtherKind::Tips));
}

TEST(ForgePage, GoldCanBeDepositedManuallyAndAutomatically) {
  Smith player;
  Save& S = player.game().S;
  player.OpenForge();
  const double gold = S.current_resource[ResourceKind::gold];
  player.Click("putIn");
  EXPECT_EQ(S.goldBank_equipment.value, gold);
  // The field for the amount to keep stays hidden until improvedPutIn is bought.
  EXPECT_FALSE(player.Sees("toKeep"));
  player.Click("option" + QString::number(OptionId(OptionKind::equipmentAutoConvert).Order));
  EXPECT_TRUE(S.options_isOn[OptionId(OptionKind::equipmentAutoConvert).Order]);
  S.options_isOn[OptionId(OptionKind::enableShortcutToAutoPutIn).Order] = true;
  // The click above switched the automatic deposit on, so the shortcut switches it off again. The
  // balances below then come from clicks alone.
  player.Key(Qt::Key_P);
  EXPECT_FALSE(S.options_isOn[OptionId(OptionKind::equipmentAutoConvert).Order]);
  S.purchasedNum_RubyItem[RubyItemKind::improvedPutIn] = 1;
  S.unlockEquipmentLevelTo200 = true;
  player.Wait(0.2);
  player.Click("toKeep");
  player.Type("12");
  player.Key(Qt::Key_Return);
  EXPECT_EQ(S.improved_putin_amount, 12);  // in place of 0
  // Exactly the amount to keep: nothing lies above it, so the click moves no gold and leaves a
  // message in the log.
  S.current_resource[ResourceKind::gold] = 12;
  player.Click("putIn");
  EXPECT_EQ(S.current_resource[ResourceKind::gold], 12);
  EXPECT_EQ(player.game().log->Lines().back(), Name(Word("noGoldAboveKept")));
  player.Hover("putIn");
  player.Picture("forge-converter");
  player.Click("toKeep");
  player.Key(Qt::Key_Delete);
  player.Click("putIn");
  EXPECT_EQ(S.current_resource[ResourceKind::gold], 0) << "an empty field keeps nothing";
}

TEST(Wardrobe, EquipmentCanBePutOnMovedAndTakenOff) {
  Smith player;
  // The key steps through the modes of the party page: two presses reach the equipment, three the
  // unique equipment.
  player.Key(Qt::Key_S);
  player.Key(Qt::Key_S);
  EXPECT_TRUE(player.Sees("wardrobe"));
  player.Picture("wardrobe-empty");
  player.Forge({leatherShield, woodenSword, magicWand});
  const int shield = player.Order(leatherShield), sword = player.Order(woodenSword),
            wand = player.Order(magicWand);
  player.Click(Of("putOn", woodenSword));
  player.Click(Of("putOn", leatherShield));
  player.Click(Of("putOn", magicWand));
  player.Click(Of("putOn", magicWand));  // it is on already
  // Pieces fill the first free place in the order in which they were put on; 0 marks an empty
  // place.
  EXPECT_THAT(player.Places(), ElementsAre(sword, shield, wand, 0, 0));
  player.Picture("wardrobe");
  // Moving the first piece down swaps it with the second, giving shield, sword, wand. Taking off
  // place 1 then removes the sword and leaves a gap, as later pieces do not move up.
  player.Click("gearDown0");
  player.Click("gearOff1");
  EXPECT_THAT(player.Places(), ElementsAre(shield, 0, wand, 0, 0));

  // Gives a point just inside the named item in scene coordinates, which the mouse events below
  // need.
  const auto middle = [&](const QString& name) { return player.Find(name)->mapToScene({8, 8}).toPoint(); };
  const QPoint to = middle("worn4");
  QTest::mousePress(&player.view, Qt::LeftButton, {}, middle("gearGrip0"));
  QTest::mouseMove(&player.view, to);
  // Holds the button down for eight pauses of 50 ms with a Look after each, so that the page can
  // follow the drag before the release.
  for (int i = 0; i < 8; ++i) {
    QTest::qWait(50);
    player.Look();
  }
  QTest::mouseRelease(&player.view, Qt::LeftButton, {}, to);
  // A drag shifts the places in between instead of swapping its two ends: shield, 0, wand, 0, 0
  // becomes 0, wand, 0, 0, shield. A swap would have left the wand at place 2.
  EXPECT_THAT(player.Places(), ElementsAre(0, wand, 0, 0, shield));

  player.Click("gearSearch");
  // Capitals show that the search ignores case.
  player.Type("WAND");
  EXPECT_TRUE(player.Sees(Of("gear", magicWand)) && !player.Sees(Of("gear", leatherShield)));
  player.Click("takeAllOff");
  EXPECT_THAT(player.Places(), testing::Contains(wand));  // it asks
  player.Click("confirm");
  EXPECT_THAT(player.Places(), testing::Each(0));
}

// One field searches both lists, and is empty when the page is built anew.
TEST(Wardrobe, OnlyTheSearchInSightHidesPieces) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  // Takes the first unique piece of the stored life, which must therefore own at least one.
  const QString unique = "gear" + QString::number(player.game().uniqueEquipments->List().begin()->first);
  const auto open = [&](PartyScreenInfo mode) { player.Click("mode" + QString::number(int(mode))); };
  player.Click(MainTab(ElementKind::party));
  open(PartyScreenInfo::uniqueEquipment);
  EXPECT_TRUE(player.Sees(unique));
  player.Click("gearSearch");
  player.Type("zzz");
  EXPECT_FALSE(player.Sees(unique));
  open(PartyScreenInfo::equipment);
  // The text typed on the other list still applies here, since both share the field.
  EXPECT_FALSE(player.Sees(Of("gear", leatherShield)));
  open(PartyScreenInfo::normal);
  using enum ElementKind;
  // Visits seven other tabs so that the party page is given up and has to be built anew, which
  // empties the field.
  for (const ElementKind part : {ritual, routine, story_parent, shop_parent, achievement, option, other})
    player.Click(MainTab(part));
  player.Click(MainTab(ElementKind::party));
  open(PartyScreenInfo::uniqueEquipment);
  EXPECT_TRUE(player.Sees(unique));
}

TEST(Wardrobe, APieceThatIsPutOnIsScrolledTo) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/ninth-life.txt");
  player.Click(MainTab(ElementKind::party));
  player.Click("mode2");
  PartyUnitSet& worn = player.game().equipments->party;
  const int last = worn.GetCap() - 1;
  // Frees the last place only. The stored life must have the earlier places filled, as a piece put
  // on goes to the first free one.
  worn.Remove(worn[last]);
  player.Wait(0.2);
  // Climbs to the nearest ancestor that clips, which is the scrolling list, and asks whether a
  // point at half the row's height lies within it. The row must have such an ancestor, or the
  // climb has no end.
  const auto isInSight = [&] {
    const QQuickItem* const row = player.Find("worn" + QString::number(last));
    const QQuickItem* list = row;
    while (!list->clip()) list = list->parentItem();
    return list->contains(list->mapFromItem(row, QPointF(9, row->height() / 2)));
  };
  EXPECT_FALSE(isInSight());
  player.Click(Of("putOn", leatherShield));
  EXPECT_EQ(worn[last], EquipmentId(leatherShield).Order);
  EXPECT_TRUE(isInSight());
}

TEST(ForgePage, FitsInEveryLanguageAndLayoutLong) {
  for (const bool isPhone : {false, true}) {
    for (const LanguageKind language :
         {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
      const QString name = QString("%1-%2").arg(int(language)).arg(isPhone ? "phone" : "pc");
      SCOPED_TRACE(name.toStdString());
      Smith player(isPhone, language);
      Save& S = player.game().S;
      // High levels and amounts make the texts as long as they get here. The flag is unlocked but
      // left out of Forge below, so the page also shows an unforged piece.
      for (const EquipmentKind piece : {leatherShield, woodenSword, steelSword, commandersFlag}) {
        S.unlocked_equipment[piece] = true;
        S.bonusLevel_equipment[piece] = 50;
        S.passiveSkillLevel_equipment[piece] = 1234;
        S.exp_equipment[piece] = 99'999;
      }
      S.purchasedNum_RubyItem[RubyItemKind::autoEquipSlot] = 2;
      S.purchasedNum_RubyItem[RubyItemKind::improvedPutIn] = 1;
      S.unlockEquipmentLevelTo200 = true;
      S.improved_putin_amount = 1e6;
      S.goldBank_equipment.value = 1e9;
      player.Forge({leatherShield, woodenSword, steelSword});
      player.Wait(1.2);
      player.OpenForge();
      player.Look();
      player.Picture("forge-" + name);
      EXPECT_THAT(player.CutOff("forge"), testing::IsEmpty());
      if (!isPhone) {
        player.Hover("helpMark");
        player.Picture("forge-help-" + name);
        const auto* tip = player.Find("tooltip");
        // The lower edge of the help, in scene coordinates, must not pass the bottom of the
        // window.
        EXPECT_LE(tip->mapToScene({0, tip->height()}).y(), player.view.height());
      }
      player.Click(Of("piece", leatherShield));
      // On the desktop the tooltip follows the pointer; on the phone the click above has opened
      // it.
      if (!isPhone) player.Hover(Of("forge1-", leatherShield));
      player.Picture("forge-tip-" + name);
      if (isPhone) player.Click("tooltip");  // closes it
      player.Click(Tab(ElementKind::main_party));
      player.game().equipments->party.Add(player.Order(leatherShield));
      player.Click("mode2");
      player.Picture("wardrobe-" + name);
      EXPECT_THAT(player.CutOff("wardrobe"), testing::IsEmpty());
    }
  }
}

TEST(UniqueEquipmentPage, ItemsAreUpgradedRenamedAndDismantled) {
  for (const bool isPhone : {false, true}) {
    for (const LanguageKind language :
         {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
      const QString name = QString("%1-%2").arg(int(language)).arg(isPhone ? "phone" : "pc");
      SCOPED_TRACE(name.toStdString());
      Smith player(isPhone, language);
      Main& main = player.game();
      main.SR.unlocked_element[ElementKind::uniqueEquipment] = true;
      player.Wait(0.2);
      player.OpenForge();
      player.Click(Tab(ElementKind::uniqueEquipment));
      player.Picture("items-none-" + name);
      EXPECT_THAT(player.CutOff("uniqueEquipment"), testing::IsEmpty());
      // The draws get the ids 1 to 4, which the item names below rely on.
      for (int i = 0; i < 4; ++i) main.uniqueEquipments->Draw(UniqueEquipmentDraw::Rare);
      main.S.current_resource[ResourceKind::ePoint3] = 640;
      player.Wait(0.2);
      player.Look();
      player.Picture("items-" + name);
      EXPECT_THAT(player.CutOff("uniqueEquipment"), testing::IsEmpty());
      player.Click("improve2");
      player.Picture("items-skills-" + name);
      EXPECT_THAT(player.CutOff("uniqueEquipment"), testing::IsEmpty());
      // The rest checks rules rather than layout and looks for English messages, so one run on the
      // desktop is enough.
      if (isPhone || language != LanguageKind::english) continue;

      // A reference into the save, so the level can be read again after each click. It belongs to
      // item 2, which is not dismantled.
      const EffectData& effect = main.S.uniqueEquipmentSave.dic[2].effects[1];
      player.Click("better1");
      EXPECT_EQ(effect.level, 0);
      // Without an entry for the effect's kind the first click left the level at 0; a single one
      // is enough for level 1.
      main.S.uniqueEquipmentSave.effectPowderSave.mul_dic[effect.effectKind] = 1;
      player.Wait(0.2);
      player.Click("better1");
      EXPECT_EQ(effect.level, 1);
      player.Key(Qt::Key_Escape);
      player.Click("item3", Qt::RightButton);  // a favourite
      // A favourite is sorted above the others, and a smaller y is higher on the page.
      EXPECT_LT(player.Find("item3")->y(), player.Find("item1")->y());
      // A pinned item is refused with a message. Item 1 is not pinned, so it goes after a
      // confirmation, leaving 4 - 1 = 3.
      player.Click("dismantle3");
      EXPECT_TRUE(player.Sees("is pinned."));
      player.Click("dismantle1");
      player.Picture("items-dismantle");
      player.Click("confirm");
      EXPECT_EQ(main.S.uniqueEquipmentSave.dic.size(), 3u);
      EXPECT_TRUE(main.S.uniqueEquipmentSave.dic.contains(3));
      player.Click("powders");
      EXPECT_TRUE(player.Sees("Powder ("));
      player.Click("confirm");

      player.Click(Tab(ElementKind::main_party));
      for (int i = 0; i < 3; ++i) player.Key(Qt::Key_S);
      // The number is the id of the item, not a place: item 4 lands in place 0.
      player.Click("putOn4");
      EXPECT_THAT(main.S.currentPartyUniqueEquipments, ElementsAre(4, 0, 0, 0, 0));
      player.Hover("worn0");
      player.Picture("items-worn");
      // A worn item must not be deleted, even when the call does not come from the page.
      main.uniqueEquipments->DeleteWithWindow(4);
      player.Wait(0.2);
      EXPECT_TRUE(player.Sees("is worn."));
    }
  }
}
