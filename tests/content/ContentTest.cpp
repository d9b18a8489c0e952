// Checks the shipped content, and that errors in content are reported in a sentence that names their place.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>

#include "engine/Files.h"
#include "engine/Text.h"
#include "game/battle/bosses/BossScripts.h"
#include "game/content/CellError.h"
#include "game/content/ContentFiles.h"
#include "game/content/ContentReport.h"
#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/content/Table.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/GameWords.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/Resources.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/texts/TextTables.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SettingKind.h"
#include "kinds/generated/TextKindKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "support/TemporaryFolder.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The static inside the function is loaded at the first call and then shared by the tests that
// check the shipped content, so one run reads it once for them. It's handed out as const, because
// a change made by one test would show up in the others. Tests that alter files use WrongContent,
// which loads its own copy.
const LoadedContent& Shipped() {
  static const LoadedContent content = LoadContent(ShippedContent(), GameWords());
  return content;
}

TEST(ShippedContent, HasNoErrorsAndNoRemarks) {
  // IsEmpty is used instead of comparing a size, because the matcher prints the container when it
  // fails, and with it the sentences that say what is wrong.
  EXPECT_THAT(Shipped().report.errors, IsEmpty());
  EXPECT_THAT(Shipped().report.remarks, IsEmpty());
}

// The help, the news and the other tables that aren't part of the master data.
TEST(ShippedContent, TheTablesOfPagesAreWellFormed) {
  ContentReport report;
  // The iterator doesn't go into subfolders, so this covers the tables that lie directly in the
  // content folder. The rows that ReadTable returns are dropped, since what counts here is what it
  // writes into the report.
  for (const auto& file : std::filesystem::directory_iterator(ShippedContent())) {
    if (file.path().extension() == ".csv")
      ReadTable({file.path().filename().string(), ReadFile(file.path()).value()}, report);
  }
  EXPECT_THAT(report.errors, IsEmpty());
}

// Collects the numbers of the placeholders as a set, so their order and repetition don't matter
// and a translation may move or repeat them. What follows the number is left out too: "{0} of
// {1:N0}, {0}" gives "0" and "1". Braces that don't begin with a digit are ignored.
std::set<std::string> Placeholders(const std::string& text) {
  // Static, since building a regex is costly and this function runs twice for each pair of texts
  // compared below.
  static const std::regex placeholder(R"(\{(\d+)[^}]*\})");
  std::set<std::string> numbers;
  // A default constructed iterator marks the end. The iterators point into the text, which
  // therefore has to outlive the loop; a reference to the caller's string does.
  for (std::sregex_iterator i(text.begin(), text.end(), placeholder), end; i != end; ++i) {
    numbers.insert((*i)[1]);
  }
  return numbers;
}

// A text that exists in one language exists in all, with the same placeholders.
TEST(ShippedContent, EveryTextExistsInAllLanguagesWithTheSamePlaceholders) {
  const TextTables& texts = *Shipped().texts;
  for (const TextKindId textKind : TextKindId::All()) {
    const KindType* const kind = TextTables::TypeOf(textKind);
    // Not each kind of text belongs to a kind of things with ids. For the others TypeOf gives
    // null, and there are no ids to go through.
    if (!kind) continue;
    // The orders of a kind begin at First, which needn't be 0, and the last one is First + Count -
    // 1.
    for (int order = kind->First; order < kind->First + kind->Count; ++order) {
      const AnyId id(*kind, order);
      for (int row = 0; row < texts.GetRowCount(id); ++row) {
        for (const auto column :
             {TextTables::Name, TextTables::Description, TextTables::Answer, TextTables::Later}) {
          // Language 0 is the yardstick that the other languages are compared with, so the loop
          // below begins at 1.
          const std::string* const english = texts.Find(id, row, 0, column);
          for (int language = 1; language < TextTables::Languages; ++language) {
            const std::string* const text = texts.Find(id, row, language, column);
            // A missing text and an empty one count as the same here, so a text may be absent as
            // long as it's absent in each language. The first gap ends the whole test, because
            // this is an assertion and not an expectation.
            ASSERT_EQ(english && !english->empty(), text && !text->empty())
                << kind->Name << "." << id.Name() << ", row " << row << ", language " << language;
            // The check above also passes when one text is null and the other is empty, or when
            // both are null. Without this line the next one would dereference a null pointer.
            if (!english || !text) continue;
            EXPECT_EQ(Placeholders(*english), Placeholders(*text)) << *english << " / " << *text;
            if (textKind == TextKindKind::sentence) {
              // Ten words serve the placeholders {0} to {9}. A sentence that asks for a higher
              // number, or whose placeholder is malformed, should show up here and not in the
              // running game.
              const std::vector<TextArgument> words(10, "word");
              EXPECT_NO_THROW(FormatText(*text, words)) << *text;
            }
          }
        }
      }
    }
  }
}

// Expects a name for each row of the table.
template <class Kind, class Row>
void ExpectNames(const MasterDataTable<Kind, Row>& table) {
  for (const Id<Kind> id : Id<Kind>::All()) {
    // Order 0 is passed over, and so are ids without a row in the table, so a placeholder that no
    // content uses needs no name.
    if (id.Order == 0 || !table[id]) continue;
    // Not all row types have isBacker. The check is made at compile time, and the inner line is
    // discarded for types without the field; an ordinary if would fail to compile for them.
    if constexpr (requires { table[id]->isBacker; }) {
      if (table[id]->isBacker) continue;  // named by its supporter
    }
    // Row 0 in language 0 is enough, because the comparison of languages above takes care of the
    // others.
    const std::string* const name = Shipped().texts->Find(id, 0, 0, TextTables::Name);
    EXPECT_TRUE(name && !name->empty()) << Id<Kind>::Type().Name << "." << id.Name() << " has no name";
  }
}

TEST(ShippedContent, EverythingHasAName) {
  const MasterData& data = *Shipped().masterData;
  ExpectNames(data.resources);
  ExpectNames(data.instants);
  ExpectNames(data.loops);
  ExpectNames(data.upgrades);
  ExpectNames(data.dungeons);
  ExpectNames(data.enemies);
  ExpectNames(data.allies);
  ExpectNames(data.titles);
  ExpectNames(data.varnels);
  ExpectNames(data.skills);
  ExpectNames(data.equipments);
}

// The code looks these up by their replaced ids, because the kinds have only placeholder names for them.
TEST(ShippedContent, TheRenamedIdsInTheCodeExist) {
  // The names are looked up in the ids that came out of loading, so renaming one of them in the
  // content without changing the code fails here, with the name as the message.
  const NewIdReplacer& ids = Shipped().masterData->ids;
  for (const char* name : {"fateConversion", "C7_Reward_Equipment", "C7_Reward_You", "C7_Reward_Class",
                           "varnelG", "varnelH", "suppressGodMark", "spiritMark"}) {
    EXPECT_TRUE(ids.Find<UpgradeKind>(name)) << name;
  }
  for (const char* name : {"mhf4", "mhf5"}) EXPECT_TRUE(ids.Find<DungeonKind>(name)) << name;
  for (const char* name :
       {"goddessRightWing", "goddessLeftWing", "goddessPossessedNorn", "WaterMonster", "avatarStrife"}) {
    EXPECT_TRUE(ids.Find<EnemyKind>(name)) << name;
  }
  for (const char* name : {"ReleaseWings_goddess", "BeamOfSearingLight_goddess", "RegrowWings_goddess",
                           "BarrageOfGoldenFeathers_goddess", "GoldenBarrier_goddess", "SearingHalo_goddess",
                           "PiercingTentacles", "CoveredInInk", "ReleaseSteelAura_avatarStrife",
                           "InstantSpike_avatarStrife", "Reave_avatarStrife", "SkySplitter_avatarStrife",
                           "GatherWill_avatarStrife", "Headbutt_avatarStrife", "Silence_demonKing"}) {
    EXPECT_TRUE(ids.Find<SkillNameKind>(name)) << name;
  }
  EXPECT_TRUE(ids.Find<ResourceKind>("sealedMark"));
}

// The shipped content with some files changed.
class WrongContent : public testing::Test {
 protected:
  // Has to stay above the folder, which is a reference to the path inside it: members are
  // initialised in the order of their declaration. GoogleTest makes a new fixture object for each
  // test, so the changes of one test don't reach the next.
  const TemporaryFolder copy{ShippedContent()};
  const std::filesystem::path& folder = copy.path;

  // Replaces a file that has the same name. The folder it goes into must exist already, since a
  // stream doesn't create folders. The temporary stream is closed at the end of the statement, so
  // the text is on the disk before Load reads it.
  void Write(const std::string& name, std::string_view text) { std::ofstream(folder / name) << text; }
  // Reads the whole folder anew at each call, so a test can change a file, load, change it again
  // and compare the results.
  LoadedContent Load() { return LoadContent(folder, GameWords()); }
  // Halves the reading time.
  void LeaveOutTexts() {
    std::filesystem::remove_all(folder / "Translation");
    std::filesystem::create_directory(folder / "Translation");
    for (const auto& chapter : std::filesystem::directory_iterator(folder / "Chapters"))
      std::filesystem::remove_all(chapter.path() / "Translation");
  }

  // Adds an upgrade with this cell; the other cells have usual values. Its id is an old one, since new
  // content takes over the placeholders.
  void WriteUpgrade(const std::string& column, const std::string& cell) {
    // The order of this list is the order of the columns in the file. A column name that isn't in
    // the list changes nothing, so a new column has to be added here before a test can set it.
    constexpr std::pair<const char*, const char*> usual[] = {{"Id", "A13Competition_GA13"},
                                                             {"Name", "New"},
                                                             {"Description", ""},
                                                             {"MaxClearNum", "1"},
                                                             {"Area", "firstTown"},
                                                             {"FolderId", "home"},
                                                             {"NextId", ""},
                                                             {"HistoryId", ""},
                                                             {"CostMethod", ""},
                                                             {"IsOnNext", ""},
                                                             {"ToInheritPreviousLoop", ""},
                                                             {"HasConfirmationWindow", ""},
                                                             {"ToSubmit", ""},
                                                             {"IsBacker", ""},
                                                             {"Requires", "true"},
                                                             {"CompleteCondition", ""},
                                                             {"EventsToLock", ""},
                                                             {"EventsLockThis", ""},
                                                             {"Amplifier", ""},
                                                             {"Cost", ""},
                                                             {"Effect", ""},
                                                             {"Restriction", ""}};
    std::string header, row;
    for (const auto& [name, value] : usual) {
      header.append(header.empty() ? "" : ",").append(name);
      // Each cell is put in quotes, so commas and line breaks in it stay part of the cell. A
      // double quote in the cell would end it early, as it isn't doubled. The quotes also make the
      // row non-empty after an empty first cell, and the next comma is then set correctly.
      row.append(row.empty() ? "" : ",").append("\"").append(name == column ? cell : value).append("\"");
    }
    // The name of the file is fixed, so a second call replaces the upgrade of the first. Loops
    // over cases rely on this and needn't delete the file.
    Write("MasterData/Upgrade_New.csv", header + "\n" + row + "\n");
  }

  // Adds a row to a table: a copy of its first row with these cells changed.
  using Cells = std::map<std::string, std::string>;
  void WriteRow(SettingId kind, const std::string& prefix, const Cells& cells,
                const std::string& ending = "_New.csv") {
    ContentReport report;
    // Read once for all calls, and from the shipped folder instead of the changed copy. The row
    // that serves as the model therefore stays the same, whatever the test has written before.
    static const ContentFiles files = ReadContentFiles(ShippedContent(), report);
    Table table;
    // Goes on to the next file while the table is without rows, so a file with nothing but a
    // header does no harm. It relies on the kind having at least one shipped row, for the loop has
    // no other end.
    for (auto file = files.tables[kind.Order].begin(); table.rows.empty(); ++file)
      table = ReadTable(**file, report);
    std::vector<std::string> row = table.rows.at(0).cells;
    // The other cells keep their shipped values, among them the id. A test normally sets Id, or
    // the new row would repeat a row that exists.
    for (const auto& [column, cell] : cells) row.at(table.ColumnIndex(column)) = cell;
    // Quoted after the changes, so that lists with line breaks or commas stay in one cell.
    for (std::string& cell : row) cell = '"' + cell + '"';
    Write("MasterData/" + prefix + ending, Join(table.columns, ",") + "\n" + Join(row, ",") + "\n");
  }
};

TEST_F(WrongContent, IsReportedWithFileLineColumnAndTheExpectedValue) {
  const struct {
    const char* column;
    const char* cell;
    const char* expected;
  } cases[] = {
      {"Id", "sesame", "Upgrade_New.csv, line 2 (sesame), Id: \"sesame\" is no upgrade."},
      {"FolderId", "", "FolderId is empty and should name a folder upgrade."},
      {"MaxClearNum", "many", "MaxClearNum: \"many\" should be a whole number."},
      {"IsOnNext", "yes", "IsOnNext: \"yes\" should be TRUE or FALSE."},
      {"Cost", "golt:-20",
       "Cost: \"golt:-20\" begins with \"golt\", which is neither a resource nor an effect"},
      {"Cost", "gold:1.2.3", "has \"1.2.3\" in place of a number."},
      {"Cost", "gold", "should be a resource and an amount"},
      {"Effect", "Research:slime", "\"Research:slime\" should be like \"Research:ally:number\"."},
      {"Effect", "Research:sesame:5", "names \"sesame\", and there is no such ally."},
      {"Effect", "m_resource_max:golt:5", "should have the name of a resource after \"m_resource_max\"."},
      {"Effect", "habit_effi", "in place of a number like 5 or 5%"},
      {"Effect", "SecondaryEquipment:epic", "should end in base, common or rare."},
      {"Requires", "Rank:3 & Rank:4", "\"Rank:3 & Rank:4\" isn't a condition"},
      {"Requires", "Rank:3 && Rank:4 || Rank:5", "&& and || are mixed and need parentheses"},
      {"Requires", "Ranks:3", "begins with \"Ranks\", which is no word for conditions."},
      {"Requires", "MainFlag:nobodyKnowsIt", "is a flag that the flag table doesn't have."},
      {"Requires", "Rank:-3", "has \"-3\" in place of a whole number."},
      {"CostMethod", "Linear:1|2", "should be a curve like"},
      {"CostMethod", "Exponential:0|1|1", "and the third not 1."},
      {"EventsToLock", "Loop:rest", "should be like \"UpgradeAction:name\""},
      {"Amplifier", "louder", "Amplifier: \"louder\" is no effect dealing summary."},
  };
  LeaveOutTexts();
  for (const auto& c : cases) {
    WriteUpgrade(c.column, c.cell);
    // ElementsAre with one matcher asks for exactly one error. A wrong cell mustn't set off
    // further errors about the same row, and the message has to contain both the place and the
    // expected value.
    EXPECT_THAT(Load().report.errors,
                ElementsAre(AllOf(HasSubstr("Upgrade_New.csv, line 2"), HasSubstr(c.expected))))
        << c.column << ": " << c.cell;
  }
}

TEST_F(WrongContent, ValuesOutOfRangeAreReported) {
  const struct {
    SettingKind kind;
    const char* prefix;
    Cells cells;
    const char* expected;
  } cases[] = {
      {SettingKind::greed,
       "Greed",
       {{"Id", "staminaCap"}},
       "Greed_New.csv, line 2 (staminaCap), Id is taken"},
      {SettingKind::greed, "Greed", {{"Id", "willCap"}}, "Greed_New.csv, line 2 (willCap), Id is taken"},
      {SettingKind::greed, "Greed", {{"Id", "eatBread"}}, "(eatBread), Id is taken"},
      {SettingKind::uniqueEquipmentName,
       "UniqueEquipmentName",
       {{"Id", "placeholder10"}, {"Effect", "chest_drop_chance:50%"}},
       "\"chest_drop_chance:50%\" is no effect that unique equipment can have"},
  };
  LeaveOutTexts();
  for (const auto& c : cases) {
    WriteRow(c.kind, c.prefix, c.cells);
    EXPECT_THAT(Load().report.errors, ElementsAre(HasSubstr(c.expected)));
    // The cases write files with different prefixes, so the next one wouldn't overwrite this file,
    // and its error would turn up in the list of the next case.
    std::filesystem::remove(folder / "MasterData" / (std::string(c.prefix) + "_New.csv"));
  }
}

// Whether destiny without room becomes fate after so many clears of the step for it.
bool MakesFate(Game& game, int clears) {
  // The step is found by its new name, since the kinds in the code have just a placeholder for it.
  game->S.clearNum_upgrade[*game.process->masterData->ids.Find<UpgradeKind>("fateConversion")] = clears;
  // Fate needs room as well, or it would stay at 0 for lack of space and look as if nothing had
  // been converted. The 1e9 destiny added below is more than 33,000 times the 30,000 that is dealt
  // here.
  for (const ResourceKind kind : {ResourceKind::destiny, ResourceKind::fate})
    MaxResource_Dealing(kind, 30000)
        ->Calculate(*game, (*game->effectDealings)[EffectDealingSummaryKind::saved], 1);
  game.Play(1.1);
  (*game->resources)[ResourceKind::destiny].AddValue(1e9);
  // Fate that an earlier call had made would still be there. The case below asks for 1 clear first
  // and goes on to 2 only if that gave none, so the second answer comes from the second call.
  return (*game->resources)[ResourceKind::fate].GetValue() > 0;
}

// Blanks, further lines and empty lists: the cells are valid and mean what `isSo` asks, or have an error.
TEST_F(WrongContent, UnusualCellsAreReadOrReported) {
  const struct {
    SettingKind kind;
    const char* prefix;
    Cells cells;
    // Null marks a case that has to give the error below. Otherwise the content must load without
    // errors, and this is asked with the loaded tables and a game that runs on them. The lambdas
    // can't capture anything, as they are stored as plain function pointers.
    bool (*isSo)(const MasterData& data, Game& game);
    const char* error = "";
    const char* ending = "_New.csv";
  } cases[] = {
      {SettingKind::resource,
       "Resource",
       {{"Id", "\u00a0placeholder196\u3000"}},
       [](const MasterData& data, Game&) { return data.resources.begin()->ResourceId.Order == 196; }},
      {SettingKind::upgrade,
       "Upgrade",
       {{"Id", "A13Competition_GA13"}, {"CostMethod", "  "}},
       [](const MasterData& data, Game&) { return !data.upgrades.begin()->costMethod; }},
      {SettingKind::greed,
       "Greed",
       {{"Id", "placeholder215"}, {"EffectMethod", " \nLinear:0|0|1\n  "}},
       [](const MasterData& data, Game&) { return data.greed.begin()->newLevelEffects.size() == 1; }},
      {SettingKind::flag,
       "Flag",
       {{"Id", "MainFlag:first\nMainFlag:second"},
        {"DirectCondition", "UpgradeAction:talk_fatherA\nUpgradeAction:talk_fatherB"}},
       [](const MasterData& data, Game&) {
         // The lines of the cells belong together: the first line of Id goes with the first line
         // of DirectCondition. Reading both cells as single values would fail the check of the
         // name as well as that of the condition.
         return data.flags[0].name == "MainFlag:first" &&
                data.flags[0].DirectCondition == UpgradeId(UpgradeKind::talk_fatherA);
       }},
      {SettingKind::dungeon,
       "Dungeon",
       {{"Id", "placeholder150"}, {"MainEnemy", "slime\n limescale "}},
       [](const MasterData& data, Game&) {
         // The enemies are separated by line breaks, and the blanks around "limescale" must not
         // become part of its name. It's looked up in the ids because the code has no enumerator
         // of that name, unlike slime.
         return data.dungeons.begin()->main_enemies ==
                std::vector<EnemyId>{EnemyKind::slime, *data.ids.Find<EnemyKind>("limescale")};
       }},
      {SettingKind::dungeon,
       "Dungeon",
       {{"Id", "placeholder150"}, {"MainEnemy", "slime:3"}},
       nullptr,
       "\"slime:3\" is no enemy"},
      {SettingKind::dungeon,
       "Dungeon",
       {{"Id", "placeholder150"}, {"Require", "true"}, {"Enemy", "Custom:\nCustom: "}},
       [](const MasterData&, Game& game) {  // two floors without enemies are won at once
         game.Play(1.1);
         game->dungeonProcessor->Enter(DungeonKind::placeholder150);
         game.Play(2);
         // Exactly 1: the two empty floors together are one win, not one for each floor.
         return game->SR.clearNum_Dungeon[DungeonId(DungeonKind::placeholder150)] == 1;
       }},
      {SettingKind::enemy,
       "Enemy",
       {{"Id", "placeholder260"},
        {"ManaSkill", "SinglePhysical"},
        {"ManaSkillName", "Bite"},
        {"ManaSkillInterval", "2"},
        {"ManaSkillValue", "9"},
        {"ManaSkillCost", "5\n6"}},
       [](const MasterData& data, Game&) { return data.enemies.begin()->manaSkills.size() == 1; }},
      {SettingKind::enemy,
       "Enemy",
       {{"Id", "placeholder260"},
        {"ManaSkill", "SinglePhysical\nSinglePhysical"},
        {"ManaSkillName", "Bite\nBlow"},
        {"ManaSkillInterval", "2\n2"},
        {"ManaSkillValue", "9\n9"},
        {"ManaSkillAttribute", "\n"},
        {"ManaSkillCost", "5"}},
       nullptr,
       "ManaSkill should have as many lines"},
      {SettingKind::upgrade,
       "Upgrade",
       {{"Id", "fateConversion"}, {"MaxClearNum", "2"}},
       [](const MasterData&, Game& game) { return !MakesFate(game, 1) && MakesFate(game, 2); }},
      {SettingKind::area,
       "Area",
       {{"Id", "atlantis"}},
       [](const MasterData&, Game&) { return true; },
       "",
       "_New.csv.meta"},
      {SettingKind::equipment,
       "Equipment",
       {{"Id", "placeHolder56"}, {"RandomAdditionalEffectLevel", "2.5"}},
       nullptr,
       "\"2.5\" should be a whole number"},
      {SettingKind::equipment,
       "Equipment",
       {{"Id", "placeHolder56"}, {"AdditionalEffectLevel", "2.5"}, {"AdditionalEffect", "def_p"}},
       nullptr,
       "\"2.5\" should be a whole number"},
      {SettingKind::pride,
       "Pride",
       {{"Id", "placeholder80"}, {"SpecificRewardNum", "1\n2.5\n3"}},
       nullptr,
       "\"2.5\" should be a whole number"},
  };
  LeaveOutTexts();
  for (const auto& c : cases) {
    // Adds the cells to the message of a failure in this round, as the messages below don't tell
    // which case they belong to.
    SCOPED_TRACE(testing::PrintToString(c.cells));
    WriteRow(c.kind, c.prefix, c.cells, c.ending);
    const LoadedContent content = Load();
    // Removed right after loading and before the checks, so that the next case begins without this
    // row however this one turns out.
    std::filesystem::remove(folder / "MasterData" / (std::string(c.prefix) + c.ending));
    const std::vector<std::string>& errors = content.report.errors;
    if (!c.isSo) {
      EXPECT_THAT(errors, ElementsAre(HasSubstr(c.error)));
    } else if (!errors.empty()) {
      ADD_FAILURE() << errors[0];
    } else {
      Game game;
      // The tables have to be in place before Reload, so that the game runs on the loaded rows
      // instead of those it started with. Each case gets a new game, and clears or resources don't
      // carry over.
      game.process->masterData = content.masterData;
      game.Reload();
      EXPECT_TRUE(c.isSo(*content.masterData, game));
    }
  }
}

TEST_F(WrongContent, AMissingTableOrNameOfUniqueEquipmentIsReported) {
  std::ifstream file(ShippedContent() / "MasterDataPath.json");
  const std::string tables{std::istreambuf_iterator<char>(file), {}};
  // Cuts out the entry together with its comma, which keeps the JSON valid. The pattern needs that
  // comma and a value made of word characters; if the entry no longer looks like this, nothing is
  // removed and the expected error stays away.
  Write("MasterDataPath.json", std::regex_replace(tables, std::regex(R"("bestiary": *"\w*",)"), ""));
  Write("UniqueEquipmentNames.csv", "US,JP,CN\nScarf,,Scarf\n");
  EXPECT_THAT(Load().report.errors, ElementsAre(HasSubstr("UniqueEquipmentNames.csv: the column JP"),
                                                HasSubstr("the table \"bestiary\" is missing")));
}

TEST_F(WrongContent, AFloorWithAnImpossibleWeightIsReported) {
  LeaveOutTexts();
  const auto errorsWith = [&](int sumWeight) {
    WriteRow(SettingKind::enemy, "Enemy", {{"Id", "placeholder259"}, {"Weight", "2"}});
    // WriteRow gives both enemies the same file name, so the first file has to be moved before the
    // second is written, or just the heavier enemy would be left. In the second call the rename
    // replaces the file from the first.
    std::filesystem::rename(folder / "MasterData/Enemy_New.csv", folder / "MasterData/Enemy_Light.csv");
    WriteRow(SettingKind::enemy, "Enemy", {{"Id", "placeholder260"}, {"Weight", "3"}});
    WriteRow(SettingKind::dungeon, "Dungeon",
             {{"Id", "placeholder150"},
              {"Enemy", "Random:" + std::to_string(sumWeight) + ":2:1:placeholder259,placeholder260"}});
    return Load().report.errors;
  };
  // The weights are 2 and 3, and 7 can be made as 2 + 2 + 3.
  EXPECT_THAT(errorsWith(7), IsEmpty());
  EXPECT_THAT(errorsWith(16), ElementsAre(HasSubstr("can't add up to 16")));
}

TEST(DungeonEnemies, EnemiesAndTheirSummonsWithoutARowAreReported) {
  ContentReport report;
  MasterData data(NewIdReplacer({}, report));
  // Two enemies stand in the dungeon and only the dragon gets a row below. The orc is therefore an
  // error of its own. The fireVeil is named nowhere in this data: it has to be reported because
  // the dragon summons it.
  data.dungeons.Add(DungeonKind::demonsCastleA).enemyList = {
      {.enemies = {EnemyKind::scarletDragon, EnemyKind::orc}}};
  data.enemies.Add(EnemyKind::scarletDragon);
  CheckEnemiesOfDungeons(data, report);
  EXPECT_THAT(report.errors, ElementsAre(HasSubstr("summons fireVeil"), HasSubstr("orc stands in")));
}

TEST_F(WrongContent, RenamedFlagsEmptyDescriptionsAndHighLevelsAreValid) {
  Write("Chapters/01_Eaves/IdReplacement.txt", "MainFlagId,MainFlagIdReplaced\nmetTheCat,placeholder1\n");
  Write("MasterData/Flag_New.csv",
        "Id,DirectCondition,NecessaryActions,FlagAction\n"
        "MainFlag:metTheCat,UpgradeAction:talk_fatherA,,UpgradeAction:talk_fatherA\n");
  WriteUpgrade("Requires", "MainFlag:metTheCat");
  // Ten thousand million is more than a 32-bit integer can hold, whose limit is 2,147,483,647, so
  // the level must be read and stored in something wider.
  WriteRow(SettingKind::ally, "Ally", {{"Id", "placeholder180"}, {"MaxLevel", "10000000000"}});
  const LoadedContent content = Load();
  ASSERT_THAT(content.report.errors, IsEmpty());
  // Pointee fails on a null pointer, so the empty description has to be there as an empty text,
  // which isn't the same as no text.
  EXPECT_THAT(content.texts->Find(UpgradeId(UpgradeKind::A13Competition_GA13), 0, 0, TextTables::Description),
              testing::Pointee(IsEmpty()));
  EXPECT_EQ(content.masterData->allies[AllyId(AllyKind::placeholder180)]->MaxLevel, 10'000'000'000);
}

TEST_F(WrongContent, ANameInATableRowIsForBothLayouts) {
  WriteRow(SettingKind::resource, "Resource", {{"Id", "placeholder189"}, {"Name", "Moss"}});
  const LoadedContent content = Load();
  for (const auto column : {TextTables::Name, TextTables::MobileName}) {
    EXPECT_THAT(content.texts->Find(ResourceId(ResourceKind::placeholder189), 0, 0, column),
                testing::Pointee(testing::StrEq("Moss")));
  }
}

TEST_F(WrongContent, AllErrorsAreReportedTogether) {
  // The wrong lines come first and the valid one last. Reading goes on after an error, within the
  // cell as well as in the next file, and the valid line adds no message.
  WriteUpgrade("Cost", "golt:-20\nwoot:-3\ngold:-1");
  Write("MasterData/Area_Far.csv", "Id\natlantis\n");
  EXPECT_THAT(Load().report.errors, ElementsAre(HasSubstr("\"golt:-20\""), HasSubstr("\"woot:-3\""),
                                                HasSubstr("\"atlantis\" is no area")));
}

TEST_F(WrongContent, AReferenceToAMissingRowIsARemark) {
  // The id itself is valid, as the kinds have it, but no table gives it a row. That is why it's a
  // remark, while a name that doesn't exist at all, such as "sesame" above, is an error.
  WriteUpgrade("Effect", "Dungeon:placeholder150");
  const LoadedContent content = Load();
  EXPECT_THAT(content.report.errors, IsEmpty());
  EXPECT_THAT(
      content.report.remarks,
      ElementsAre(
          "Upgrade_New.csv, line 2 (A13Competition_GA13) names the dungeon \"placeholder150\", which has "
          "no row in the dungeon table."));
}

TEST(ShippedContent, TheReadmeExplainsEveryDealingAndCondition) {
  std::ifstream file(ShippedContent() / "README.md");
  const std::string guide{std::istreambuf_iterator<char>(file), {}};
  const ContentWords words = GameWords();
  for (const auto& usages :
       {words.dealings.Usages(), words.conditions.Usages(), words.bulkDealings.Usages()}) {
    // The usages come from the same words that Load reads content with, so a word added to the
    // game without a line in the readme fails here. The usage has to stand in the guide letter for
    // letter, between backquotes.
    for (const std::string& usage : usages) EXPECT_THAT(guide, HasSubstr("`" + usage + "`"));
  }
}

TEST_F(WrongContent, DuplicatesInTwoChaptersAreReported) {
  std::filesystem::create_directories(folder / "Chapters/Zoo/Translation");
  // Here the column of the placeholder comes first, while the replacement file in the test of
  // flags above has it second: columns go by their header and not by their position.
  Write("Chapters/Zoo/IdReplacement.csv", "DungeonIdReplaced,DungeonId\nplaceholder134,cage\n");
  Write("Chapters/Zoo/Translation/Enemy.csv", "id,US name\nslime,Jelly\n");
  EXPECT_THAT(Load().report.errors,
              ElementsAre("Zoo/IdReplacement.csv, line 2, DungeonId: \"placeholder134\" is there twice.",
                          "Zoo/Enemy.csv, line 2 (slime) is there twice."));
}

TEST_F(WrongContent, AMissingColumnIsReported) {
  Write("MasterData/Area_Far.csv", "Name\nfar\n");
  // A plain string in Contains has to equal the whole message. Other errors may stand beside it,
  // which ElementsAre wouldn't allow.
  EXPECT_THAT(Load().report.errors, Contains("Area_Far.csv: the column Id is missing."));
}

// Label and id go into the XML as they are, so they must be free of quotes, ampersands and angle
// brackets.
std::string Box(const std::string& id, const std::string& label) {
  return "<mxCell id=\"" + id + "\" value=\"" + label + "\" style=\"\" vertex=\"1\"/>";
}
// The id of the arrow is made of its two ends, so two arrows between the same boxes in the same
// direction would share one. The style decides what the arrow means; without one it's an ordinary
// arrow for a condition.
std::string Arrow(const std::string& from, const std::string& to, const std::string& style = "") {
  return "<mxCell id=\"" + from + to + "\" style=\"" + style + "\" edge=\"1\" source=\"" + from +
         "\" target=\"" + to + "\"/>";
}

TEST_F(WrongContent, InvalidArrowsInDrawingsAreReported) {
  const std::string boxes = Box("a", "talk_fatherA") + Box("b", "talk_fatherB") + Box("t", "TRUE") +
                            Box("x", "sesame") + Box("and", "AND") + Box("or", "OR") + Box("not", "NOT") +
                            Box("i", "Instant.weeding");
  LeaveOutTexts();
  const std::pair<std::string, const char*> cases[] = {
      {Arrow("a", "t"),
       "the arrow from \"talk_fatherA\" to \"TRUE\" ends in something that nothing can release."},
      {Arrow("a", "x"), "touches \"sesame\", which is no upgrade, instant action, flag, condition or gate."},
      {Arrow("a", "nowhere"), "isn't fastened to a box with a name at both ends."},
      {Arrow("i", "a"), "begins at an instant action"},
      {Arrow("not", "a"), "begins at a NOT without an arrow into it."},
      {Arrow("and", "or") + Arrow("or", "and") + Arrow("and", "a"), "leads round in a circle"},
      {Arrow("t", "a", "shape=flexArrow"), "begins at something that can't lock"},
      {Arrow("a", "t", "shape=link"), "should join upgrades"},
  };
  for (const auto& [arrows, expected] : cases) {
    Write("Flow/Wrong.drawio", "<mxfile>" + boxes + arrows + "</mxfile>");
    // Contains is enough, since the same boxes are drawn in each case and the one message about
    // the arrow is what matters.
    EXPECT_THAT(Load().report.errors, Contains(AllOf(HasSubstr("Wrong.drawio"), HasSubstr(expected))))
        << arrows;
  }
}

TEST_F(WrongContent, HugeDrawingsDontHangOrCrashTheReader) {
  std::string chain, links;
  // The chain has 2,999 AND gates in a row that lead to an upgrade. The links are 3,001 boxes of
  // one upgrade joined by 3,000 double lines, the last box being added after the loop. A reader
  // that follows arrows by recursion, or compares each box with each other one, would feel this.
  for (int i = 0; i < 3000; ++i) {
    const std::string id = "g" + std::to_string(i), next = "g" + std::to_string(i + 1);
    chain += Box(id, i == 2999 ? "talk_fatherA" : "AND") + Arrow(id, next);
    links += Box(id, "talk_fatherA") + Arrow(id, next, "shape=link");
  }
  links += Box("g3000", "talk_fatherA");
  for (const std::string& drawing : {chain, links}) {
    Write("Flow/Wrong.drawio", "<mxfile>" + drawing + "</mxfile>");
    // Which errors come is left open. What counts is that loading returns.
    EXPECT_THAT(Load().report.errors, testing::Not(IsEmpty()));
  }
  // An empty drawing takes the place of the huge one, or its errors would mix with the single
  // error expected for the parentheses.
  Write("Flow/Wrong.drawio", "<mxfile/>");
  WriteUpgrade("Requires", std::string(100000, '('));
  EXPECT_THAT(Load().report.errors, ElementsAre(HasSubstr("nested too deeply")));
}

// The effect of drawings on the conditions of upgrades.
TEST_F(WrongContent, DrawingsAddConditionsToUpgrades) {
  // Without the shipped drawings, the conditions counted first come from elsewhere, and the
  // difference to the second count is the work of the one drawing below. The folder is made again
  // because Write needs it.
  std::filesystem::remove_all(folder / "Flow");
  std::filesystem::create_directory(folder / "Flow");
  const LoadedContent before = Load();
  const auto count = [](const LoadedContent& content, UpgradeKind upgrade) {
    return content.masterData->upgrades[UpgradeId(upgrade)]->requireCondition.Count();
  };
  // Either A or B opens D through the gate. Double lines join C with D and A with C. The crossed
  // arrow goes from B to A. The thick arrow from A to B has its number 2 in a cell of its own,
  // which names the arrow as its parent.
  Write("Flow/Story.drawio",
        "<mxfile>" + Box("a", "talk_fatherA") + Box("b", "talk_fatherB") + Box("c", "talk_fatherC") +
            Box("d", "talk_fatherD") + Box("or", "OR") + Arrow("or", "d") + Arrow("a", "or") +
            Arrow("b", "or") + Arrow("c", "d", "shape=link") + Arrow("a", "c", "shape=link") +
            Arrow("b", "a", "endArrow=cross") +
            "<mxCell id=\"l\" style=\"shape=flexArrow\" edge=\"1\" source=\"a\" target=\"b\"/>"
            "<mxCell id=\"n\" value=\"2\" style=\"\" vertex=\"1\" "
            "parent=\"l\"><mxGeometry><mxPoint/></mxGeometry></mxCell>"
            "</mxfile>");
  const LoadedContent after = Load();
  EXPECT_THAT(after.report.errors, IsEmpty());
  using enum UpgradeKind;
  EXPECT_EQ(count(after, talk_fatherD), count(before, talk_fatherD) + 1) << "one gate, one way to open it";
  const auto& upgrades = after.masterData->upgrades;
  const auto locks = [&](UpgradeKind upgrade) { return upgrades[UpgradeId(upgrade)]->Event.EventsLockThis; };
  // The 2 in the lock is the label of the thick arrow.
  EXPECT_THAT(locks(talk_fatherB), ElementsAre(LockCondition{UpgradeId(talk_fatherA), 2}));
  // A touches just C, but C touches D, so the choice spreads along the lines and A is locked by
  // both C and D. The thick arrow adds nothing here, as it locks B and not A.
  EXPECT_EQ(locks(talk_fatherA).size(), 2u) << "three boxes on one double line are one choice";
  EXPECT_EQ(locks(talk_fatherD).size(), 2u);
  // The one restriction more is the crossed arrow from B.
  EXPECT_EQ(upgrades[UpgradeId(talk_fatherA)]->restrictions.Count(),
            before.masterData->upgrades[UpgradeId(talk_fatherA)]->restrictions.Count() + 1);
}

TEST_F(WrongContent, SeveralRowsWithOneIdAreOneUpgrade) {
  // The maximum is left empty, so that it has to follow from the number of rows.
  WriteUpgrade("MaxClearNum", "");
  // Opened for appending, as the default would wipe the header and first row that were just
  // written. The cells go by position: Cost is the 20th column, Effect the 21st and Restriction
  // the 22nd, so a change to the usual cells above means new commas here.
  std::ofstream(folder / "MasterData/Upgrade_New.csv", std::ios::app)
      << "A13Competition_GA13,Second,,,,,,,,,,,,,,,,,,gold:-2,,Rank:2\n"
         "A13Competition_GA13,Third,,,,,,,,,,,,,,,,,,,habit_effi:*5%,\n";
  const LoadedContent content = Load();
  ASSERT_THAT(content.report.errors, IsEmpty());
  const UpgradeId id(UpgradeKind::A13Competition_GA13);
  const UpgradeActionMasterData& upgrade = *content.masterData->upgrades[id];
  // Three rows with the same id make three clears.
  EXPECT_EQ(upgrade.MaxClearNum, 3);
  EXPECT_TRUE(upgrade.initCost.Empty());
  // The costs are looked up by the number of the clear, counted from 1, so 2 is the row named
  // "Second".
  EXPECT_EQ(upgrade.specificCost.at(2).GetContents().size(), 1u);
  EXPECT_TRUE(upgrade.specificCost.at(3).Empty()) << "the third time is free, whatever the others cost";
  EXPECT_EQ(upgrade.specificEffect.at(3).GetContents().at(0)->ReplayedFor(), DealingList::Replay::ThePast)
      << "a * makes it last, wherever it stands";
  // The restriction stands in the second row alone and still counts for the upgrade as a whole.
  EXPECT_EQ(upgrade.restrictions.Count(), 1u);
  // Rows of texts count from 0, unlike the clears above, so 1 is the second row.
  EXPECT_EQ(*content.texts->Find(id, 1, 2, TextTables::Name), "Second")
      << "the table's name for all languages";
}

TEST_F(WrongContent, AnAllysNumbersGrowFromTheFirstToTheLastLevel) {
  const AllyMasterData* const ally = [&] {
    std::ifstream stream(folder / "Chapters/01_Eaves/MasterData/Ally_Eaves.csv");
    std::string header;
    // Takes the header from a real table, so the names of the columns are right. The cells below
    // are matched by position, though, and have to be shifted if that table gains, loses or moves
    // a column.
    std::getline(stream, header);
    Write("MasterData/Ally_New.csv",
          header +
              "\nplaceholder180,,,slime,,1,10,5,normal,normal,,,,,,,,0.1,,,,,\"m_"
              "status:maxHp:1=>21\nhabit_effi:5%\"," +
              "gold,m_resource_max:gold(+),Linear:0|0|1,SinglePhysical,Blow,2,10,weapon,,,,,,,,,,\n");
    // Static, because the returned pointer leads into these tables and they must outlive the
    // lambda. The assignment is a statement of its own, since an initialiser would run just once,
    // and a repeated test would keep the old content.
    static LoadedContent content;
    content = Load();
    EXPECT_THAT(content.report.errors, IsEmpty());
    return content.masterData->allies[AllyId(AllyKind::placeholder180)];
  }();
  ASSERT_TRUE(ally);
  ASSERT_EQ(ally->passiveSkill.size(), 2u);
  // The effect "1=>21" has to give 1 at level 0 and 21 at level 10.
  EXPECT_EQ(ally->passiveSkill[0].method->Value(0, 1), 1);
  EXPECT_EQ(ally->passiveSkill[0].method->Value(10, 1), 21);
  // The percent sign in "5%" is what makes this a multiplier.
  EXPECT_EQ(ally->passiveSkill[1].effect.Stats, StatsType::Multiplicative);
  // The row writes slime a single time, and both fields have to come out equal.
  EXPECT_EQ(ally->ToSummonEnemyKind, ally->EnemyId);
}

}  // namespace
