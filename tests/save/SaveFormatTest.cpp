/*
 * Checks how the two save records are written as JSON and read back. FromJson fills a record and
 * returns the reason for a refusal, or an empty string if it took the text; the helpers and tests
 * build on that. The tests go from defaults and exact numbers through nested records to text that
 * is odd but acceptable, and end with text that must be refused or is damaged at random. The
 * reader is lenient about values, which it replaces or limits, but strict about syntax and about
 * the type of a field.
 */
#include "game/save/SaveFormat.h"

#include <gtest/gtest.h>

#include <limits>
#include <random>

#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OrbType.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Fails the calling test if the reader refuses what the writer produced, but still returns the
// record.
Save Reread(const Save& save) {
  Save read;
  EXPECT_EQ(FromJson(ToJson(save), read), "");
  return read;
}

std::string Refusal(std::string_view text) {
  Save save;
  return FromJson(text, save);
}

TEST(SaveFormat, ANewSaveHasItsDefaultValues) {
  Save save;
  SaveR saveR;
  // The first pass looks at newly built records, the second at the same ones after they have been
  // read from text.
  for (int again = 0; again < 2; again++) {
    EXPECT_EQ(save.PlayerName, "You");
    EXPECT_EQ(save.currentPartyAllyKinds, std::vector{AllyId(AllyKind::You)});
    EXPECT_EQ(save.currentTitle, TitleKind::villager);
    EXPECT_EQ(save.partyTemplate[8]._Name, "Template 9");
    EXPECT_EQ(save.baseCap_greed, 100);
    EXPECT_EQ(save.aha_current_index.Order, -1);
    EXPECT_EQ(save.generation_version_int, 1);
    EXPECT_TRUE(save.isRead_read[ReadId(5)]);
    // The last element shows that the default fills the whole array and not just its beginning.
    EXPECT_EQ(save.sin_upgrade_mul[SingleEffectId::Length - 1], 1);
    EXPECT_EQ(save.levelEffectDataNew.M_Mul[MultipleEffectId(4)][ResourceId::Length - 1], 1);
    EXPECT_EQ(save.alchemySave.plate.templates.Count(), 11);
    EXPECT_EQ(save.alchemySave.plate.templates[10].orbs.Count(), 5);
    EXPECT_TRUE(saveR.firstPlay);
    EXPECT_EQ(saveR.currentArea, AreaKind::firstTown);
    EXPECT_EQ(saveR.sacred_ritual_mul_quest, 1);

    // The same after reading an object with hardly a field, and one with only null values.
    save = {};
    saveR = {};
    // A null leaves the default in place, and a field that the record doesn't know, such as "new",
    // is skipped.
    EXPECT_EQ(FromJson(again ? R"({"SEVolume":0})"
                             : R"({"PlayerName":null,"isRead_read":null,"slothSave":null,"new":1})",
                       save),
              "");
    EXPECT_EQ(FromJson(R"({"rank":0})", saveR), "");
  }
}

TEST(SaveFormat, NumbersAreStoredExactly) {
  Save save;
  const std::vector<double> numbers = {
      0.1, 1e300, 5e-324, -0.0, 1.0 / 3, 123456789012345678.0, 1.7976931348623157e308};
  for (size_t i = 0; i < numbers.size(); i++)
    save.current_resource[ResourceId(static_cast<int>(i))] = numbers[i];
  // Near the end of the range, where an unchecked change of sign or a detour through double would
  // show.
  save.birthDate = std::numeric_limits<int64_t>::min() + 1;  // local dates are negative
  // 2^53 + 1 has no exact double, so it survives only if whole numbers are read as whole numbers.
  save.heroMaxLevel = (int64_t{1} << 53) + 1;
  save.remainTime_localSaveBonus = 0.1f;

  const Save read = Reread(save);
  for (size_t i = 0; i < numbers.size(); i++) {
    const double value = read.current_resource[ResourceId(static_cast<int>(i))];
    // Compares bits because -0.0 == 0.0 is true, and a lost sign would go unnoticed.
    EXPECT_EQ(std::bit_cast<uint64_t>(value), std::bit_cast<uint64_t>(numbers[i])) << numbers[i];
  }
  EXPECT_EQ(read.birthDate, save.birthDate);
  EXPECT_EQ(read.heroMaxLevel, save.heroMaxLevel);
  EXPECT_EQ(read.remainTime_localSaveBonus, 0.1f);
}

TEST(SaveFormat, InfinityAndNanBecomeOrdinaryNumbers) {
  Save save;
  save.current_resource[ResourceKind::gold] = std::numeric_limits<double>::infinity();
  save.talentFactor = std::numeric_limits<double>::quiet_NaN();
  save.remainTime_autoSummon = -std::numeric_limits<float>::infinity();
  const Save read = Reread(save);
  // JSON has no notation for these values, so infinity becomes the largest finite number of the
  // field's own type, with its sign kept, and NaN becomes 0.
  EXPECT_EQ(read.current_resource[ResourceKind::gold], std::numeric_limits<double>::max());
  EXPECT_EQ(read.talentFactor, 0);
  EXPECT_EQ(read.remainTime_autoSummon, std::numeric_limits<float>::lowest());

  Save foreign;
  // Text from elsewhere may spell these values out. 1e999 is too big for a double and ends at the
  // maximum, while 1e3 is plain 1000.
  EXPECT_EQ(
      FromJson(R"({"talentFactor":NaN,"allTime":-Infinity,"max_talent":1e999,"max_rank":1e3})", foreign), "");
  EXPECT_EQ(foreign.max_talent, std::numeric_limits<double>::max());
  EXPECT_EQ(foreign.max_rank, 1000);
}

TEST(SaveFormat, EveryKindOfRecordIsReadBack) {
  const EffectKind luck = EffectKind::Single(SingleEffectKind::luck);
  Save save;
  // Quotes, a backslash, a line break, a control character and a letter outside ASCII each need
  // their own care in a JSON string.
  save.PlayerName = "Ada \"#1\"\n\\ \x01 木";
  save.watched_announce = {true, false, true};
  save.alchemySave.tarotsave.deck.levels[{luck, StatsType::Multiplicative}] = 7;
  save.alchemySave.plate.templates[2].orbs[1] = {OrbType::red, {{{luck, StatsType::Additive}, 3}}};
  save.uniqueEquipmentSave.dic[12] = {.id = 12, .name = "Blade", .effects = {{luck, StatsKind(1), 0.5f, 9}}};
  save.uniqueEquipmentSave.effectPowderSave.add_dic[luck] = 2.5;
  save.slothSave.dungeonQueue.cells = {{{SlothKind(1), 5}, "guid", {3, false}}};
  save.members_squad[5] = {AllyKind::You};
  save.partyTemplate[3].UniqueEquipmentIDs[19] = 12;

  const std::string text = ToJson(save);
  // These three checks pin the layout, which a round trip alone can't do: the reader and the
  // writer could change together and still agree.
  EXPECT_NE(text.find(R"("type":{"name":"red","index":1})"), text.npos);
  // The names in the text count from 1, so index 5 is stored as members_squad6.
  EXPECT_NE(text.find(R"("members_squad6":[1])"), text.npos);
  // A map is stored as two parallel lists, where the first key belongs to the first value.
  EXPECT_NE(
      text.find(
          R"("keyData":[{"EffectType":{"s_kind":14,"m_kind":0,"m_index":0},"StatsKind":{"name":"Multiplicative","index":1}}],"valueData":[7])"),
      text.npos);
  const Save read = Reread(save);
  EXPECT_EQ(read.PlayerName, save.PlayerName);
  EXPECT_EQ(read.uniqueEquipmentSave.dic.at(12).effects[0].quality, 0.5f);
  // Writing the copy again compares all stored fields at once, including those not checked one by
  // one.
  EXPECT_EQ(ToJson(read), text);
}

TEST(SaveFormat, ListsOfOtherLengthsAndUnknownIdsAreAccepted) {
  Save save;
  // Lists that are too short or too long, unknown ids, and a name that doesn't match its number.
  std::string many = "1";
  // Makes 301 entries, more than the list holds.
  for (int i = 0; i < 300; i++) many += ",2";
  EXPECT_EQ(FromJson(R"({"isOpen_loopFolder":[false],"clearNum_loop":[)" + many + R"(],"currentTitle":9999,
                        "currentPartyAllyKinds":[1,-5,2],"preferredSkills_ally":[3,77777],
                        "alchemySave":{"plate":{"selectedTemplateIndex":3,"orbs":[{"type":{"name":"red","index":4}},
                                                {"type":{"name":"gone","index":2}},{"type":{"name":"gone","index":99}}]}},
                        "uniqueEquipmentSave":{"dic":{"keys":[1,2,3],"vals":[{"id":1},
                           {"effects":[{"effectKind":{"s_kind":0,"m_kind":4,"m_index":5000}}]}]}},
                        "heroMaxLevel":99999999999999999999,"colorMode":-3000000000})",
                     save),
            "");
  EXPECT_FALSE(save.isOpen_loopFolder[FolderLoopId(0)]);
  // A list that is too short changes only the elements it has; the others keep their defaults.
  EXPECT_TRUE(save.isOpen_loopFolder[FolderLoopId(1)]);
  // The surplus entries are dropped, and the last place still gets its own value.
  EXPECT_EQ(save.clearNum_loop[LoopId(LoopId::Length - 1)], 2);
  EXPECT_EQ(save.currentTitle, TitleKind::villager);
  // An unknown id in a list becomes id 0 and keeps its place, so the entries after it don't move.
  EXPECT_EQ(save.currentPartyAllyKinds, (std::vector{AllyId(1), AllyId(0), AllyId(2)}));
  EXPECT_EQ(save.preferredSkills_ally[AllyId(1)].Order, 0);
  // A known name wins over the index, so red with index 4 is still red. With an unknown name the
  // index decides, and if that is out of range too, the type is empty.
  EXPECT_EQ(save.alchemySave.plate.orbs[0].type, OrbType::red);
  EXPECT_EQ(save.alchemySave.plate.orbs[1].type.Order, 2);
  EXPECT_EQ(save.alchemySave.plate.orbs[2].type, OrbType::empty);
  // Three keys but two values: the key without a partner is left out.
  EXPECT_EQ(save.uniqueEquipmentSave.dic.size(), 2u);
  EXPECT_EQ(save.uniqueEquipmentSave.dic[2].effects[0].effectKind, EffectKind());
  // Whole numbers beyond the range stop at its end instead of wrapping around.
  EXPECT_EQ(save.heroMaxLevel, std::numeric_limits<int64_t>::max());
  EXPECT_EQ(save.colorMode, std::numeric_limits<int>::min());
}

TEST(SaveFormat, BigNumbersAreReadBack) {
  SaveR saveR;
  saveR.currentBigValue_ability[RoutineId(1)] = BigNumber(4.25, 5000);
  SaveR read;
  EXPECT_EQ(FromJson(ToJson(saveR), read), "");
  EXPECT_EQ(read.currentBigValue_ability[RoutineId(1)], BigNumber(4.25, 5000));
  // A head of 50 has to be brought below 10, which raises the digit by one. At the largest int64_t
  // that step would overflow, and the value must stay huge instead of turning tiny. The second
  // entry is the ordinary case: 50 with digit 1 is 500.
  EXPECT_EQ(
      FromJson(
          R"({"currentBigValue_ability":[{"head":50,"digit":9223372036854775807},{"head":50,"digit":1}]})",
          read),
      "");
  EXPECT_GT(read.currentBigValue_ability[RoutineId(0)], BigNumber(1, 1000));
  EXPECT_EQ(read.currentBigValue_ability[RoutineId(1)], BigNumber(500));
}

TEST(SaveFormat, InvalidTextIsRefusedWithAReason) {
  // Covers text that is empty, cut off or followed by more, values of the wrong type, and bad
  // syntax inside an unknown field, which is checked although its value isn't used. The million
  // open brackets would exhaust the stack of a reader that descends without a limit.
  for (const std::string& text :
       {std::string(), std::string("null"), std::string("[]"), std::string("{"), std::string("{} x"),
        std::string(R"({"rank":1)"), std::string(R"({"allTime":"x"})"), std::string(R"({"PlayerName":5})"),
        std::string(R"({"PlayerName":"\u12"})"), std::string(R"({"slothSave":[]})"),
        std::string(R"({"clearNum_loop":{}})"), std::string(R"({"isContinuePlay":1})"),
        std::string(R"({"unknown":nul})"), R"({"unknown":)" + std::string(1'000'000, '[')}) {
    EXPECT_NE(Refusal(text), "") << text.substr(0, 40);
  }
  // Valid JSON, but with 1,000,001 entries; the reader must give up because of the number alone.
  std::string crowd = "{\"watched_announce\":[true";
  for (int i = 0; i < 1'000'000; i++) crowd += ",true";
  EXPECT_EQ(Refusal(crowd + "]}").substr(0, 16), "too many entries");
}

// Takes a real save and changes, removes and repeats bytes. If the reader accepts the text, the result must
// be a save that can be written and read again.
TEST(SaveFormat, DamagedTextNeverCrashesTheReader) {
  Save save;
  // Fills some lists so that the damage can also hit nested records.
  save.alchemySave.tarotsave.tarotSelection.dealtCards.resize(2);
  save.uniqueEquipmentSave.dic[3].effects.resize(2);
  save.shortcutSave.shortcutTemplates.resize(2);
  const std::string good = ToJson(save);
  std::mt19937 random(1);
  // Returns 0 to limit - 1, so the limit must not be 0. The text can't become empty here, since a
  // round removes at most 4 times 29 bytes from a long save.
  const auto below = [&](size_t limit) {
    return std::uniform_int_distribution<size_t>(0, limit - 1)(random);
  };
  // Mostly characters that mean something in JSON, and a lone 0x80, which isn't valid UTF-8.
  const std::string alphabet = "{}[]\",:0123456789.-+eEtfn\\u \x80";
  int taken = 0;
  for (int round = 0; round < 60; round++) {
    std::string text = good;
    for (size_t change = below(4) + 1; change > 0; change--) {
      const size_t at = below(text.size());
      switch (below(3)) {
        case 0:
          text[at] = alphabet[below(alphabet.size())];
          break;
        case 1:
          text.erase(at, below(30));
          break;
        default:
          // Copies up to 99 bytes from anywhere in the text, which gives repeated fields and
          // unbalanced brackets.
          text.insert(at, text.substr(below(text.size()), below(100)));
      }
    }
    Save read;
    // A refusal is a good result as well; only accepted text has to pass the second trip.
    if (FromJson(text, read).empty()) {
      taken++;
      Save again;
      EXPECT_EQ(FromJson(ToJson(read), again), "");
    }
  }
  // If all 60 texts were refused, the check inside would never have run.
  EXPECT_GT(taken, 0);
}

}  // namespace
