/*
 * Guards the generated kinds and the containers built on them: parsing, the fixed pairs of name
 * and number, translation tables, stored identifiers, the register by id and the list view. Much
 * rests on saves holding numbers while tables hold names, so several checks pin exact values that
 * must not shift.
 */
#include <gtest/gtest.h>

#include <set>
#include <string>

#include "kinds/ContainerId.h"
#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/OrbType.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/TextKindKind.h"
#include "kinds/IdList.h"

TEST(Kinds, NamesAreReadAsTablesWriteThem) {
  struct Case {
    const char* text;
    bool ok;
    int order;
  };
  // Blanks around a name are cut off and case counts. A number is taken with one sign at most and
  // even when no value has it, like 500. A lone sign, a mix such as "1gold" or a number beyond the
  // range of int is refused.
  for (const auto& [text, ok, order] : {Case{"gold", true, 17},
                                        {" gold\t", true, 17},
                                        {"Gold", false, 0},
                                        {"", false, 0},
                                        {"   ", false, 0},
                                        {"17", true, 17},
                                        {"+17", true, 17},
                                        {"500", true, 500},
                                        {"-1", true, -1},
                                        {"+-1", false, 0},
                                        {"-", false, 0},
                                        {"+", false, 0},
                                        {"1gold", false, 0},
                                        {"99999999999", false, 0},
                                        {"zzz", false, 0}}) {
    // Starts from a real value to show what the call leaves behind: after a refused text the
    // number is expected to be 0.
    ResourceId id = ResourceKind::fire;
    EXPECT_EQ(ResourceId::TryParse(text, id), ok) << text;
    EXPECT_EQ(id.ToInt(), order) << text;
  }
}

// Saves keep the numbers and tables the names: a change of either loses what players have.
TEST(Kinds, EveryValueKeepsItsNameAndNumber) {
  int names = 0;
  for (int kind = 0; kind < KindTypeCount; ++kind) {
    const KindType& type = KindTypes[kind];
    names += type.Count;
    for (int order = type.First; order < type.First + type.Count; ++order) {
      // -1 can be a real value, as "nothing" is for AHA_Slot_Id below, so the start value is one
      // lower to show that TryParse has written its result.
      int parsed = -2;
      ASSERT_TRUE(type.TryParse(type.NameOf(order), parsed)) << type.Name << " " << type.NameOf(order);
      ASSERT_EQ(parsed, order) << type.Name << " " << type.NameOf(order);
    }
  }
  EXPECT_GE(KindTypeCount, 81);  // they are only ever added
  EXPECT_GE(names, 7249);

  // The last ones of the kinds that saves are made of: a value put in before them would move them.
  const auto number = [](const KindType& type, std::string_view name) {
    // An unknown name gives -1, which none of the expected numbers below equals, so a renamed
    // value fails as well as a moved one.
    int order = 0;
    return type.TryParse(name, order) ? order : -1;
  };
  EXPECT_EQ(number(UpgradeId::Type(), "A14_AutoEatSlot_AW"), 2696);
  EXPECT_EQ(number(ResourceId::Type(), "slimePancake"), 174);
  EXPECT_EQ(number(EquipmentId::Type(), "silverSpoon"), 61);
  EXPECT_EQ(number(HardmodeId::Type(), "placeholder61"), 61);
  EXPECT_EQ(number(AllyId::Type(), "placeholder142"), 142);
  EXPECT_EQ(number(EnemyId::Type(), "placeholder213"), 213);
  EXPECT_EQ(number(DungeonId::Type(), "placeholder134"), 134);
  EXPECT_EQ(number(RoutineId::Type(), "placeholder195"), 195);
  EXPECT_EQ(number(InstantId::Type(), "placeholder199"), 199);
  EXPECT_EQ(number(LoopId::Type(), "placeholder60"), 60);

  static_assert(ResourceId::Length >= 197 && UpgradeId::Length >= 2943 && AHA_Slot_Id::Length >= 7);
  // These two names differ only in the case of one letter and have different numbers, so names
  // must never be compared without regard to case.
  static_assert(static_cast<int>(OtherKind::effect) == 2 && static_cast<int>(OtherKind::Effect) == 314);
  // Numbers need not follow the order of the names: unused17 stands before unused1. Sorting or
  // renumbering such a kind would break saves.
  static_assert(static_cast<int>(PopupKind::unused1) == 29 && static_cast<int>(PopupKind::unused17) == 18);
  static_assert(DomainResource::gold == ResourceKind::gold && DomainResource::exp < ResourceKind::gold);
  // -1 has a name of its own here, and an id built without a value is the first slot. A number
  // without a name is written as digits, so it isn't lost.
  EXPECT_EQ(AHA_Slot_Id(-1).Name(), "nothing");
  EXPECT_EQ(AHA_Slot_Id().Name(), "slot1");
  EXPECT_EQ(ResourceId(500).Name(), "500");
  EXPECT_EQ(ResourceId(-2).Name(), "-2");
  // The kind is part of the comparison, so equal numbers of two kinds stay apart.
  EXPECT_NE(AnyId(ResourceId(3)), AnyId(AllyId(3)));
}

TEST(Kinds, EveryTranslationTableButTwoBelongsToOneKind) {
  std::set<TextKindKind> tables;
  for (int kind = 0; kind < KindTypeCount; ++kind) {
    if (KindTypes[kind].Text == KindType::NoText) continue;
    // insert reports false in second if the table is already there, which would mean that two
    // kinds share it.
    EXPECT_TRUE(tables.insert(KindTypes[kind].Text).second) << KindTypes[kind].Name;
  }
  EXPECT_EQ(tables.size(), 63u);
  EXPECT_FALSE(tables.contains(TextKindKind::achievement) || tables.contains(TextKindKind::flag));
  EXPECT_EQ(AllyId::Type().Text, TextKindKind::ally);
}

TEST(Kinds, TheNameOfAStoredIdentifierWins) {
  // The stored text goes first and the number is used when the text can't be read. "Blue" is no
  // name, so 1 gives red. "1" is readable as a number and wins over the stored 2, giving red
  // again.
  EXPECT_EQ(OrbTypeId::FromStored("blue", 1), OrbType::blue);
  EXPECT_EQ(OrbTypeId::FromStored("Blue", 1), OrbType::red);  // no such name
  EXPECT_EQ(OrbTypeId::FromStored("", 1), OrbType::red);
  EXPECT_EQ(OrbTypeId::FromStored("1", 2), OrbType::red);
  EXPECT_EQ(OrbTypeId::FromStored("", 300).Name(), "300");
}

TEST(Kinds, ARegisterHoldsOneObjectAValue) {
  int a = 1, b = 2;
  ContainerId<int, DungeonId> dungeons;
  dungeons.Add(DungeonKind::A1Dungeon1, &a);
  // A second Add for the same id replaces the first object instead of failing or keeping both.
  dungeons.Add(DungeonKind::A1Dungeon1, &b);
  EXPECT_EQ(dungeons[DungeonKind::A1Dungeon1], &b);
  EXPECT_EQ(dungeons[1], &b);
  // An id within range but without an object gives nullptr, while one outside the range throws,
  // both on reading and on adding.
  EXPECT_EQ(dungeons[DungeonKind::A1Dungeon2], nullptr);
  EXPECT_THROW(dungeons[-1], std::out_of_range);
  EXPECT_THROW(dungeons.Add(DungeonId(dungeons.Count), &a), std::out_of_range);

  // Everything is filled first, so that exactly the five ids emptied next can be reported as
  // missing.
  for (const DungeonId id : DungeonId::All()) dungeons.Add(id, &a);
  for (const auto missing : {DungeonKind::nothing, DungeonKind::A1Dungeon2, DungeonKind::A1Dungeon1,
                             DungeonKind::mhfTest, DungeonKind::placeholder134}) {
    dungeons.Add(missing, nullptr);
  }
  // Two of the five are named, in the order of their numbers and not of removal. "nothing" is
  // excused by the argument, the test and placeholder entries without being listed.
  EXPECT_EQ(dungeons.Validate("DungeonContainer", {DungeonKind::nothing}),
            "/*** DungeonContainerの設定されていない項目 ***/\nA1Dungeon1\nA1Dungeon2\n");
  // Excused ids may lie outside the range, like 999, and if nothing is left to report the text is
  // empty, without even the heading.
  EXPECT_EQ(dungeons.Validate("", {DungeonId(0), DungeonId(1), DungeonId(2), DungeonId(999)}), "");
}

TEST(Kinds, AViewChangesTheListOfTheSave) {
  using enum AllyKind;
  std::vector<AllyId> saved{You, slime, mimic, slime};
  // The view is const but still changes the vector it refers to, so const protects only the view
  // itself.
  const IdList<AllyId> party(saved);
  EXPECT_EQ(party.IndexOf(slime), 1);
  EXPECT_EQ(party.IndexOf(npcA), -1);

  EXPECT_TRUE(party.Remove(slime));  // the first only
  EXPECT_FALSE(party.Remove(npcA));
  party.Insert(2, npcB);
  // The steps so far: removing slime gives You, mimic, slime, inserting npcB at 2 gives You,
  // mimic, npcB, slime, and this line turns You into mimic.
  party[0] = party[1];
  EXPECT_EQ(saved, (std::vector<AllyId>{mimic, mimic, npcB, slime}));

  // With four entries 4 would still be a valid place to insert, at the end, but 5 is not. Removing
  // and reading already stop at 3.
  EXPECT_THROW(party.Insert(5, You), std::out_of_range);
  EXPECT_THROW(party.RemoveAt(4), std::out_of_range);
  EXPECT_THROW(party.RemoveAt(-1), std::out_of_range);
  EXPECT_THROW(party[4], std::out_of_range);

  party.RemoveAll([](AllyId id) { return id == mimic; });
  party.AddRange(std::vector<AllyId>{You});
  EXPECT_EQ(saved, (std::vector<AllyId>{npcB, slime, You}));

  EXPECT_THROW(party.AddRange(party), std::logic_error);  // would never end
  // The list had three entries, so one was added before the throw: the failed call does not undo
  // its work.
  EXPECT_EQ(party.Count(), 4);
}
