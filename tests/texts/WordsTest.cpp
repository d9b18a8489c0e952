/*
 * Compares the keys that the sources pass to two lookup calls with the rows of the shipped word
 * tables, in both directions: a key without a row fails, and so does a row without a key or with a
 * translation missing.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/Files.h"
#include "game/content/ContentFiles.h"
#include "game/content/ContentReport.h"
#include "game/content/Table.h"
#include "support/Folders.h"

namespace {

std::set<std::string> KeysInTheCode() {
  std::set<std::string> keys;
  // In C++ Word("key"), in QML Say.word("key")
  for (const auto& file : std::filesystem::recursive_directory_iterator(SourceFolder() / "src")) {
    if (!file.is_regular_file()) continue;
    const std::string code = ReadFile(file.path()).value_or("");
    for (const std::string_view call : {"Word(\"", "Say.word(\""}) {
      for (size_t at = code.find(call); at != code.npos; at = code.find(call, at + 1)) {
        // With ForeignWord(" for example, the "n" in front shows that something else is called.
        if (std::isalnum(code[at - 1])) continue;  // the end of a longer name
        const size_t key = at + call.size();
        keys.insert(code.substr(key, code.find('"', key) - key));
      }
    }
  }
  return keys;
}

TEST(Words, EveryKeyInTheCodeHasItsTextInThreeLanguagesAndEveryTextIsUsed) {
  std::set<std::string> missing = KeysInTheCode();
  ContentReport report;
  for (const ContentFile& file : ReadContentFiles(ShippedContent(), report).words) {
    const Table table = ReadTable(file, report);
    for (const Table::Row& row : table.rows) {
      // erase also gives 0 for a key that an earlier row has taken out, so a key with two rows
      // fails as well.
      EXPECT_TRUE(missing.erase(row.cells[0])) << table.Place(row) << " isn't used";
      for (const char* column : {"US name", "JP name", "CN name"})
        EXPECT_NE(row.cells.at(table.ColumnIndex(column)), "") << table.Place(row) << " lacks its " << column;
    }
  }
  EXPECT_THAT(missing, testing::IsEmpty());
}

}  // namespace
