// Reading content files: valid data is read, and errors are reported with their place.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <clocale>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <limits>

#include "game/content/CellError.h"
#include "game/content/ContentFiles.h"
#include "game/content/ContentReport.h"
#include "game/content/Diagram.h"
#include "game/content/LogicExpression.h"
#include "game/content/NewIdReplacer.h"
#include "game/content/Table.h"
#include "game/save/JsonText.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SettingKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/TemporaryFolder.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

TEST(ContentTable, ReportsMalformedRows) {
  ContentReport report;
  const Table table = ReadTable({"A.csv",
                                 "Id,Name\n"
                                 "gold,Gold\n"
                                 "\n"
                                 "wood,Wood, and more\n"
                                 "stone,\"Sto\nne\",,\n"
                                 "iron,\"Iron\n"
                                 "lead,Lead\n"},
                                report);
  // Gold and stone remain. Wood is dropped for its extra cell, and the open quote of iron swallows
  // the lead line as well.
  ASSERT_EQ(table.rows.size(), 2u);
  EXPECT_EQ(table.rows[1].cells[1], "Sto\nne");
  // A row is placed by the line it starts on, even if a quoted text carries it over several lines.
  EXPECT_EQ(table.Place(table.rows[1], "Name"), "A.csv, line 5 (stone), Name");
  EXPECT_THAT(report.errors,
              ElementsAre("A.csv, line 4 (wood): 3 cells for 2 columns; a text with a comma should stand "
                          "between quotes.",
                          "A.csv, line 7: a quote opens here and is never closed."));
}

// Writes the parsed tree as text so that a case can compare its whole shape. Each And or Or gets
// its own parentheses, which makes nesting visible: three parts in one pair are one node, not a
// node within a node.
std::string Show(const LogicExpression& e) {
  using Type = LogicExpression::Type;
  if (e.type == Type::Atom) return std::string(e.atom);
  if (e.type == Type::Not) return "!" + Show(e.parts[0]);
  std::string text = "(";
  for (const LogicExpression& part : e.parts) {
    // The text starts as a lone parenthesis, so a longer one means a part was already written and
    // a joining word is due.
    if (text.size() > 1) text += e.type == Type::And ? " and " : " or ";
    text += Show(part);
  }
  return text + ")";
}

TEST(ContentLogic, ReadsJoinedConditions) {
  // Chains of one operator become a single node, parentheses around a lone condition vanish, and
  // two negations cancel out. A negation binds only to what directly follows it, so the second
  // part of "!a || b" stays positive. The plus sign in 1.5e+3 belongs to the condition and doesn't
  // end it.
  const std::pair<const char*, const char*> cases[] = {
      {"a", "a"},
      {" ( a )\t", "a"},
      {"a && b && c", "(a and b and c)"},
      {"a||b", "(a or b)"},
      {"a && (b || c)", "(a and (b or c))"},
      {"!a || b", "(!a or b)"},
      {"!(a || b)", "!(a or b)"},
      {"!!a", "a"},
      {"Dungeon*:mhf4:3 && Resource:gold:1.5e+3", "(Dungeon*:mhf4:3 and Resource:gold:1.5e+3)"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(Show(LogicExpression::Parse(text)), expected) << text;
}

TEST(ContentLogic, RejectsInvalidExpressions) {
  // Nesting this deep must end in a CellError; a parser that recursed without a limit could
  // exhaust the stack and take the whole test run down.
  const std::string deep = std::string(100000, '(') + "a" + std::string(100000, ')');
  // The number of negations is even, so they cancel in pairs and leave the plain condition.
  const std::string negated = std::string(100000, '!') + "a";
  // Mixing both operators without parentheses is an error rather than a matter of precedence. A
  // minus is refused in "a-b", although a plus is accepted within a number.
  for (const std::string& text : {std::string(), std::string("a &&"), std::string("&& a"), std::string("a b"),
                                  std::string("a & b"), std::string("(a"), std::string("a)"),
                                  std::string("a && b || c"), std::string("a-b"), std::string("()"), deep}) {
    // Only the first 20 characters are printed, as the deep expression is over 200000 long.
    EXPECT_THROW(LogicExpression::Parse(text), CellError) << text.substr(0, 20);
  }
  EXPECT_EQ(Show(LogicExpression::Parse(negated)), "a");
}

TEST(ContentDiagram, ReadsBoxesArrowsAndLabels) {
  ContentReport report;
  // The drawing has two pages, and the label on the second belongs to the arrow on the first, so
  // parents must be found across pages. The swimlane becomes a container, not a box, and the cell
  // without a text is left out.
  const Diagram diagram = ReadDiagram({"Home.drawio", R"(<mxfile><diagram><mxGraphModel><root>
<mxCell id="0"/><mxCell id="1" parent="0"/>
<mxCell id="a" value="talk_fatherA" style="rounded=0;" vertex="1" parent="1"><mxGeometry x="1" y="2" width="120" height="40"/></mxCell>
<mxCell id="b" value="&lt;b&gt;talk_fatherB&lt;/b&gt;" style="" vertex="1"><mxGeometry x="none"/></mxCell>
<mxCell id="f" value="Home" style="swimlane;fillStyle=auto" vertex="1"/>
<mxCell id="empty" value="" style="" vertex="1"/>
<mxCell id="e" style="shape=flexArrow;endArrow=cross;" edge="1" source="a" target="b"><mxGeometry><Array as="points"><mxPoint x="5" y="6"/></Array></mxGeometry></mxCell>
<mxCell id="loose" edge="1" source="a"/>
</root></mxGraphModel></diagram><diagram><mxGraphModel><root>
<mxCell id="l" value="3" style="edgeLabel;" vertex="1" parent="e"><mxGeometry x="0.5"><mxPoint y="7"/></mxGeometry></mxCell>
</root></mxGraphModel></diagram></mxfile>)"},
                                      report);
  // These are a, b and the label l. The check must stop the test on failure, because the lines
  // below index into the list.
  ASSERT_EQ(diagram.Nodes.size(), 3u) << "a label is a box too";
  EXPECT_EQ(diagram.Nodes[0].Width, 120);
  // The value holds escaped HTML, and its tags are removed to leave the plain name.
  EXPECT_EQ(diagram.Nodes[1].Label, "talk_fatherB");
  // A coordinate that isn't a number becomes 0 and is not reported, as the empty error list at the
  // end confirms.
  EXPECT_EQ(diagram.Nodes[1].X, 0);
  ASSERT_EQ(diagram.Containers.size(), 1u);
  EXPECT_TRUE(diagram.Containers[0].ShouldFill);
  ASSERT_EQ(diagram.Edges.size(), 1u);
  EXPECT_EQ(diagram.Edges[0].EdgeShape, Diagram::EdgeShape::FlexArrow);
  EXPECT_EQ(diagram.Edges[0].EndArrow, Diagram::ArrowShape::Cross);
  EXPECT_EQ(diagram.Edges[0].Points.at(0).Y, 6);
  ASSERT_EQ(diagram.EdgeLabels.size(), 1u);
  EXPECT_EQ(diagram.EdgeLabels[0].ParentId, "e");
  EXPECT_EQ(diagram.EdgeLabels[0].Y, 7);
  EXPECT_THAT(report.errors, IsEmpty());
  // An arrow without a target is left out of the edges and only earns a remark, so an unfinished
  // drawing can still be read.
  EXPECT_THAT(report.remarks, ElementsAre(HasSubstr("loose")));
}

// A German desktop writes 12.5 as 12,5, and the C library then reads it so.
TEST(ContentDiagram, NumbersAreReadTheSameInEveryCountry) {
  const TemporaryFolder locales;
  // The locale is built into a temporary folder, so the test doesn't depend on which locales the
  // machine has installed.
  const std::string make = "localedef -i de_DE -f UTF-8 " + (locales.path / "de_DE.UTF-8").string();
  ASSERT_EQ(std::system(make.c_str()), 0) << "It is in the package locales.";
  // The C library looks for locales in this folder, so the variable has to be set before setlocale
  // is called.
  setenv("LOCPATH", locales.path.c_str(), 1);
  ASSERT_TRUE(std::setlocale(LC_NUMERIC, "de_DE.UTF-8"));
  ContentReport report;
  // Under this locale a plain strtod would stop at the point and give 12 instead of 12.5.
  const Diagram diagram = ReadDiagram(
      {"Home.drawio", R"(<mxCell id="a" value="A" vertex="1"><mxGeometry x="12.5"/></mxCell>)"}, report);
  // Read while the German locale is still active. The number is too large for a double and becomes
  // the largest finite one instead of infinity.
  const double outOfRange = JsonReader("1.5e999").ReadDouble();  // in a save
  // The locale holds for the whole process, so it is put back before the results are compared and
  // before other tests run.
  std::setlocale(LC_NUMERIC, "C");
  unsetenv("LOCPATH");
  EXPECT_EQ(diagram.Nodes.at(0).X, 12.5);
  EXPECT_EQ(outOfRange, std::numeric_limits<double>::max());
}

TEST(ContentDiagram, ReportsInvalidFiles) {
  // Opens 100000 elements and closes none, so that reading has to cope with extreme depth and
  // report it as an ordinary error.
  std::string deep;
  for (int i = 0; i < 100000; ++i) deep += "<a>";
  const std::pair<std::string, const char*> cases[] = {
      {"<mxfile><diagram>7VpZc+I4EP41PG4KW9g4jwE</diagram></mxfile>", "compressed"},
      {"<!DOCTYPE x [<!ENTITY a \"aaaaaaaaaa\"><!ENTITY b \"&a;&a;&a;&a;\">]><mxfile>&b;</mxfile>",
       "DOCTYPE"},
      {"<mxfile>\n\n<diagram>", "line 3"},
      {"", "isn't a drawing"},
      {"Id,Name\n", "isn't a drawing"},
      {deep, "isn't a drawing"},
  };
  for (const auto& [text, expected] : cases) {
    ContentReport report;
    const Diagram diagram = ReadDiagram({"Bad.drawio", text}, report);
    EXPECT_TRUE(diagram.Nodes.empty());
    // Exactly one error per file is expected, so a broken drawing must not set off a series of
    // follow-up messages.
    EXPECT_THAT(report.errors, ElementsAre(HasSubstr(expected))) << text.substr(0, 60);
  }
}

// The names of all replaced kinds, with pairs for a few.
std::string ReplacementTable(std::string_view pairs) {
  // The columns that the tests fill come first, so a row can end after its last pair. The Luck row
  // below fills these six and the Room row only four, and the missing cells are not reported.
  std::string header =
      "Effect,EffectReplaced,ResourceId,ResourceIdReplaced,UpgradeActionId,UpgradeActionIdReplaced";
  for (const char* name : {"InstantActionId",
                           "LoopActionId",
                           "DungeonId",
                           "AllyId",
                           "EnemyId",
                           "TitleId",
                           "AreaId",
                           "RoutineId",
                           "SkillId",
                           "ElementId",
                           "VarnelId",
                           "EquipmentId",
                           "SecondaryEquipmentId",
                           "AdditionalEffectId",
                           "SlotId",
                           "InstantActionFolderId",
                           "LoopActionFolderId",
                           "UpgradeActionFolderId",
                           "DungeonFolderId",
                           "StatsId",
                           "AttributesId",
                           "ClassRoutineId",
                           "FormationId",
                           "MainFlagId",
                           "CustomFlagId",
                           "AnnouncementId",
                           "PermanentResourceId",
                           "GuardianKeyId",
                           "SkillNameId",
                           "DungeonSentenceId",
                           "HistoryId",
                           "DungeonUnlockId",
                           "PrideId",
                           "AchievementId"}) {
    // Each name adds two columns, for example AllyId and AllyIdReplaced.
    header += std::string(",") + name + "," + name + "Replaced";
  }
  return header + "\n" + std::string(pairs);
}

TEST(ContentNames, ReplacesRenamedIds) {
  ContentReport report;
  // In each pair the left name is the one used in content and the right one is the kind it stands
  // for. Here coins leads to gold, while gold itself leads to wood.
  const NewIdReplacer ids(
      {ContentFile{"Names.csv",
                   ReplacementTable("Luck,SingleEffect:luck,coins,gold,suppressGodMark,placeholder2697\n"
                                    "Room,MultipleEffect:m_resource_max:resource,gold,wood\n")}},
      report);
  EXPECT_THAT(report.errors, IsEmpty());
  EXPECT_EQ(ids.Find<ResourceKind>("coins"), ResourceId(ResourceKind::gold));
  EXPECT_EQ(ids.Find<ResourceKind>("gold"), ResourceId(ResourceKind::wood)) << "one step only";
  // A kind without a pair is still found under its own name, while an unknown name gives no
  // result.
  EXPECT_EQ(ids.Find<ResourceKind>("stone"), ResourceId(ResourceKind::stone));
  EXPECT_EQ(ids.Find<ResourceKind>("gravel"), std::nullopt);
  // The second text puts a no-break space before the number, which must not let it through either.
  for (const char* number : {"17", "\u00a017"})
    EXPECT_EQ(ids.Find<ResourceKind>(number), std::nullopt) << "numbers belong into saves";
  EXPECT_EQ(ids.Find<UpgradeKind>("suppressGodMark")->Name(), "placeholder2697");
  // This goes the other way, from the kind's own name back to the one in the left column.
  EXPECT_EQ(ids.ReplaceToNew(UpgradeId::Type(), "placeholder2697"), "suppressGodMark");
  // The results are dereferenced in the lines that follow, so a missing effect has to end the test
  // here.
  ASSERT_TRUE(ids.FindEffect("Luck"));
  EXPECT_EQ(ids.FindEffect("Luck")->single, SingleEffectKind::luck);
  ASSERT_TRUE(ids.FindEffect("Room"));
  // The target is compared by address, so the effect must point to the very object that
  // ResourceId::Type() refers to.
  EXPECT_EQ(ids.FindEffect("Room")->target, &ResourceId::Type());
}

TEST(ContentNames, ReportsInvalidPairs) {
  ContentReport report;
  const NewIdReplacer ids({ContentFile{"Names.csv", ReplacementTable("Luck,SingleEffect:luk,a,gold\n"
                                                                     ",,a,wood\n"
                                                                     ",,b,gold\n"
                                                                     ",,c,nowhere\n")}},
                          report);
  EXPECT_THAT(
      report.errors,
      ElementsAre(HasSubstr("line 2, Effect: \"SingleEffect:luk\""), HasSubstr("line 3, ResourceId: \"a\""),
                  HasSubstr("line 4, ResourceId: \"gold\" is there twice"), HasSubstr("\"nowhere\"")));
}

// Sets up a small but complete content folder on disk that reads without errors. A test can then
// spoil a single file and know that the resulting error comes from it.
class ContentFolder : public testing::Test {
 protected:
  const TemporaryFolder temporary;
  // Refers into temporary, which therefore has to be declared first and is destroyed last.
  const std::filesystem::path& folder = temporary.path;
  ContentReport report;

  // Besides running before each test, this is called again within one to restore files that a case
  // has overwritten.
  void SetUp() override {
    Write(
        "Config.json",
        R"({"masterData":"Tables","flow":"Flow","replacement":"Names","translation":"Texts","debugIsOn":"false"})");
    // Each table is given the beginning of its file names, so Resource_1.csv and Resource_2.csv
    // are both parts of the table resource.
    Write("MasterDataPath.json", R"({"flag":"Flag_","resource":"Resource_"})");
    // Two kinds of text, resource and area, share the file Words on purpose.
    Write(
        "TranslationPath.json",
        R"({"name":{"resource":"Words","area":"Words"},"nameDescription":{},"nameMobile":{},"nameDescriptionWithIndex":{"upgrade":"Upgrade"}})");
    Write("Tables/Flag_1.csv", "Id\n");
    Write("Tables/Resource_1.csv", "Id\n");
    Write("Tables/Resource_2.csv", "Id\n");
    Write("Texts/Words.csv", "id\n");
    Write("Texts/Upgrade.csv", "id\n");
    Write("Flow/Home.drawio", "<mxfile/>");
    Write("Names.csv", "Effect\n");
  }
  void Write(const std::string& name, std::string_view text) {
    // A file stream doesn't create folders, so they have to exist before it opens the file.
    std::filesystem::create_directories((folder / name).parent_path());
    // Opening replaces the old content, and the temporary stream closes at the end of the
    // statement, so the text is written before anything reads it.
    std::ofstream(folder / name) << text;
  }
};

TEST_F(ContentFolder, SortsItsFiles) {
  const ContentFiles files = ReadContentFiles(folder, report);
  EXPECT_THAT(report.errors, IsEmpty());
  // The tables are indexed by the order of their setting. The size is asserted because the next
  // line takes the second element.
  ASSERT_EQ(files.tables[DomainSetting::resource.Order].size(), 2u);
  EXPECT_EQ(files.tables[DomainSetting::resource.Order][1]->name, "Resource_2.csv");
  EXPECT_EQ(files.diagrams.size(), 1u);
  EXPECT_EQ(files.replacements.at(0).text, "Effect\n");
  ASSERT_EQ(files.translations.size(), 2u);
  // Words comes second although the path file names it first, and it carries both kinds of text
  // that point to it.
  EXPECT_EQ(files.translations[1].tables.size(), 2u) << "one file for two kinds of text";
}

TEST_F(ContentFolder, ReportsMissingAndInvalidFiles) {
  // Each case replaces one file of the valid folder. One kind of text listed in two sections is an
  // error, unlike two kinds sharing a file.
  const struct {
    const char* file;
    const char* text;
    const char* expected;
  } cases[] = {
      {"Config.json", "{", "Config.json: the file should hold texts"},
      {"Config.json", R"({"debugIsOn":"yes"})", "Config.json: \"masterData\" is missing."},
      {"MasterDataPath.json", R"({"flag":"Flag_","resurce":"R"})", "no table called \"resurce\""},
      {"MasterDataPath.json", R"({"flag":"Flags_"})", "the table flag is missing"},
      {"MasterDataPath.json", "[1,2]", "MasterDataPath.json: the file should hold texts"},
      {"TranslationPath.json", "{}", "the section \"name\" is missing"},
      {"TranslationPath.json",
       R"({"name":{"upgrade":"Upgrade"},"nameDescriptionWithIndex":{"upgrade":"Upgrade"}})",
       "\"upgrade\" is there twice"},
      {"Tables/Resource_1.csv", "Id\n\x8b\xe0\n", "Resource_1.csv: the file should be saved as UTF-8"},
  };
  for (const auto& c : cases) {
    // Undoes the damage of the previous case, so that just one file is wrong at a time.
    SetUp();
    Write(c.file, c.text);
    // Errors left from an earlier case could otherwise satisfy the check of this one.
    report = {};
    ReadContentFiles(folder, report);
    // Other errors may appear beside the expected one, since one bad file can leave several things
    // missing.
    EXPECT_THAT(report.errors, testing::Contains(HasSubstr(c.expected))) << c.file << ": " << c.text;
  }
  std::filesystem::remove_all(folder);
  report = {};
  ReadContentFiles(folder, report);
  // Without Config.json the other paths are unknown, so reading ends with this one error and no
  // list of further missing files.
  EXPECT_THAT(report.errors, ElementsAre(HasSubstr("Config.json is missing in")));
}

}  // namespace
