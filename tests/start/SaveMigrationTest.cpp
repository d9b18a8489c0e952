/*
 * Checks what the start of a game does to the two save documents: first gifts for a new save,
 * repairs and compensation for old ones, and conversion of outdated fields. A test fills S (kept
 * across lives) and SR (the current life) by hand, calls Start, and reads the fields afterwards.
 * Start may be called again on the same documents, which is how the tests show that a migration
 * isn't applied twice.
 */
#include "game/start/SaveMigration.h"

#include <gtest/gtest.h>

#include "engine/DateTime.h"
#include "game/content/MasterData.h"
#include "game/save/SaveFormat.h"
#include "game/save/Version.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

class SaveMigration : public testing::Test {
 protected:
  // One game serves the whole suite, as the tests need nothing from it but its master data. S and
  // SR are fresh in each test, because GoogleTest builds a new fixture object for each.
  static void SetUpTestSuite() { game = new Game; }
  static void TearDownTestSuite() { delete game; }
  static const NewIdReplacer& Names() { return game->process->masterData->ids; }

  // Migrates the documents, as at the start of a game.
  void Start() {
    PrepareDocuments(S);
    DecideParameter(S, SR, *game->process->masterData);
  }
  double& Permanent(PermanentResourceId id) { return S.value_PermanentResource_act[id]; }

  static inline Game* game = nullptr;
  Save S;
  SaveR SR;
};

TEST_F(SaveMigration, ANewSaveGetsItsFirstResourcesAndAllies) {
  Start();
  EXPECT_EQ(S.current_resource[ResourceKind::action], 1);
  EXPECT_TRUE(S.obtained_ally[AllyKind::You]);
  EXPECT_EQ(Permanent(PermanentResourceKind::thankForSteam), 1);
  EXPECT_EQ(Permanent(PermanentResourceKind::thankForMobile), 1);
  EXPECT_EQ(S.clearNumOrdinal_upgrade[UpgradeId(7)].list, std::vector{0});
  EXPECT_EQ(Version::LoadFrom(S).ToString(), "ver2.6.5");

  // A second migration changes nothing.
  const std::string once = ToJson(S) + ToJson(SR);
  S.current_resource[ResourceKind::action] = 0;
  Start();
  S.current_resource[ResourceKind::action] = 1;
  // Comparing both documents as text catches a gift or conversion that a second run would repeat,
  // without naming the fields one by one.
  EXPECT_EQ(ToJson(S) + ToJson(SR), once);
}

TEST_F(SaveMigration, OldSavesAreRepairedAndCompensated) {
  // Marks the save as one that has been started before. It therefore gets no first resources, and
  // its action count is still 0 at the end.
  S.initializedDecideParameter = true;
  S.clearNum_upgrade[UpgradeId(5)] = 12;
  S.allTime = -5;
  S.timeFromLastAscend = 0;
  S.initialized_server_time = true;
  S.lastRealTimeOnServer = DateTime(2021, 4, 4).ToStored();
  S.levels_ability[RoutineKind::energyRecovery] = -3;
  S.bonusLevel_equipment[EquipmentId(1)] = 49;
  S.bonusLevel_equipment[EquipmentId(2)] = 73;
  S.questSeed = "old";
  S.purchasedNum_RubyItem[RubyItemKind::orbTemplate] = 12;
  S.purchasedNum_RubyItem[RubyItemKind::autoSummonSlot] = 2;
  S.value_PermanentResource[PermanentResourceKind::premiumCurrency] = 10;
  SR.released_element[ElementKind::parent_sloth] = true;
  SR.completed_upgrade[UpgradeKind::A10EventR_Normal1] = true;
  S.alchemySave.plate.orbs[0]._orbEffectSaves.resize(2);
  Start();
  EXPECT_EQ(S.clearNumOrdinal_upgrade[UpgradeId(5)].list, std::vector{12});
  EXPECT_EQ(S.allTime, 11);
  EXPECT_EQ(S.timeFromLastAscend, 0);
  EXPECT_FALSE(S.initialized_server_time);
  EXPECT_EQ(S.levels_ability[RoutineKind::energyRecovery], 1);
  // The bonus level is capped at 50: 49 stays and 73 is cut.
  EXPECT_EQ(S.bonusLevel_equipment[EquipmentId(1)], 49);
  EXPECT_EQ(S.bonusLevel_equipment[EquipmentId(2)], 50);
  EXPECT_EQ(S.questSeed, "");
  // Five of the twelve templates are taken back. The currency starts from the 10 in the old field
  // and ends at 6510 in the field that Permanent reads, which is 6500 more.
  EXPECT_EQ(S.purchasedNum_RubyItem[RubyItemKind::orbTemplate], 7);
  EXPECT_EQ(Permanent(PermanentResourceKind::premiumCurrency), 6510);
  EXPECT_EQ(Permanent(PermanentResourceKind::rubyTicket_autoSummontSlot), 2);
  EXPECT_TRUE(S.enableIndependentLoopAction);
  EXPECT_FALSE(SR.completed_upgrade[UpgradeKind::A10EventR_Normal1]);
  EXPECT_EQ(S.current_resource[ResourceKind::action], 0);

  // The first template got the orbs of the old plate, and is independent of it from now on.
  S.alchemySave.plate.orbs[0]._orbEffectSaves.clear();
  EXPECT_EQ(S.alchemySave.plate.templates[0].orbs[0]._orbEffectSaves.size(), 2u);
}

TEST_F(SaveMigration, TheSealedMarkNeedsItsStoryStep) {
  const UpgradeId suppress = *Names().Find<UpgradeKind>("suppressGodMark");
  const ResourceId mark = *Names().Find<ResourceKind>("sealedMark");
  // The ids are looked up by name, so the test first makes sure that both stand for a real entry.
  ASSERT_NE(suppress.Order, 0);
  ASSERT_NE(mark.Order, 0);
  S.current_resource[mark] = 1;
  S.discover_resource[mark] = SR.released_resource[mark] = true;
  Start();
  EXPECT_EQ(S.current_resource[mark], 0);
  EXPECT_FALSE(S.discover_resource[mark] || SR.released_resource[mark]);

  // The reverse case: S is new and holds no mark, but the story step is cleared. That alone has to
  // bring the mark back.
  S = {};
  S.clearNum_upgrade[suppress] = 1;
  Start();
  EXPECT_EQ(S.current_resource[mark], 1);
}

TEST_F(SaveMigration, EffectsOfOldSavesAreConverted) {
  const int luck = SingleEffectId(SingleEffectKind::luck).Order;
  S.habit_power_add = 3;
  S.max_resource[ResourceKind::gold] = 50;
  SR.levelEffectData.mul_value = std::vector<double>(60, 1.5);
  // The old tables are addressed by position: the 4 stands in the second row and second column,
  // and so ends up at index 1 of m_status.
  S.levelEffectData.add_multiple_value = {{}, {{0, 4}}};
  Start();
  // The second run must find the old fields emptied. An amount converted twice would show up here,
  // for example as 6 instead of 3.
  Start();
  EXPECT_EQ(S.levelEffectData.Add[SingleEffectId(SingleEffectKind::habit_effi).Order], 3);
  EXPECT_EQ(S.levelEffectData.M_Add[MultipleEffectKind::m_resource_max][ResourceId(ResourceKind::gold).Order],
            50);
  EXPECT_EQ(SR.levelEffectData.Mul[luck], 1.5);
  EXPECT_EQ(S.levelEffectData.M_Add[MultipleEffectKind::m_status][1], 4);
  EXPECT_EQ(S.max_resource[ResourceKind::gold], 0);
  EXPECT_TRUE(SR.levelEffectData.mul_value.empty());
}

TEST_F(SaveMigration, ClassesAreInheritedAfterAReincarnation) {
  // Makes S an ordinary save that has been started, so that the next Start has just the
  // reincarnation to handle.
  Start();
  SR = {};
  S.toInitialize_reincarnation = true;
  S.enabled_inheritance_of_classRoutine = true;
  // Emptying SR has removed what was released in the last life. The class has to be recognised
  // from this clear in S, and a class without one stays locked.
  S.clearNum_upgrade[UpgradeKind::warrior_school] = 1;
  Start();
  EXPECT_TRUE(SR.released_element[ElementKind::warrior_routine]);
  EXPECT_FALSE(SR.released_element[ElementKind::tamer_routine]);
  EXPECT_TRUE(SR.released_resource[ResourceKind::habit]);
  EXPECT_FALSE(S.toInitialize_reincarnation);
}

}  // namespace
