/*
 * Reads Ladder.csv into a list of chapters, each with the conditions for its beginning and its
 * planned numbers by column title, then walks the chapter folders to learn which chapter owns
 * which table row. The constructor does all the reading, and the lookups only search what it
 * stored. The list keeps the order of the ladder's rows, which decides which of several chapters
 * beginning at once counts as the current one.
 */
#include "playthrough/Chapters.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

#include "engine/Csv.h"
#include "engine/Files.h"
#include "engine/Text.h"
#include "game/content/MasterData.h"
#include "game/story/ContentConditions.h"

namespace fs = std::filesystem;

namespace {

// "true", or alternatives of "UpgradeAction:step[:clears]", "Dungeon:dungeon" and "Reincarnation:number".
// Conditions on content that doesn't exist yet are ignored.
ConditionList ReadBeginning(std::string_view cell, const MasterData& content) {
  ConditionList alternatives;
  for (const std::string_view alternative : Split(cell, "||")) {
    const std::vector<std::string_view> words = Split(Trim(alternative), ":");
    const auto number = [&](size_t index) {
      // A missing word or one that isn't a number reads as 0, so "UpgradeAction:step" asks for 0
      // clears.
      return index < words.size() ? std::atoi(std::string(words[index]).c_str()) : 0;
    };
    if (words.size() < 2) {
      alternatives.Add(std::make_shared<TrueCondition>());
    } else if (words[0] == "Reincarnation") {
      alternatives.Add(ReincarnationNumCondition(number(1)));
    } else if (words[0] == "Dungeon") {
      if (const auto dungeon = content.ids.Find<DungeonKind>(words[1]))
        alternatives.Add(DungeonCondition(*dungeon, 1));
    } else if (const auto step = content.ids.Find<UpgradeKind>(words[1])) {
      alternatives.Add(UpgradeCondition(*step, number(2)));
    }
  }
  return alternatives;
}

}  // namespace

double Chapters::Chapter::Planned(const std::string& column) const {
  const auto found = plan.find(column);
  return found == plan.end() ? 0 : found->second;
}

Chapters::Chapters(const fs::path& contentFolder, const MasterData& content) {
  const std::string ladder = ReadFile(contentFolder / "Ladder.csv").value_or("");
  CSVReader reader(ladder);
  // The titles are read before the first check for the end, so a missing or empty table runs into
  // the exception below instead of yielding a chapter.
  for (const std::vector<std::string> titles = reader.ReadLine(); !reader.EndOfStream();) {
    const std::vector<std::string> row = reader.ReadLine();
    Chapter chapter{};
    for (size_t column = 0; column < std::min(titles.size(), row.size()); ++column) {
      const std::string &title = titles[column], &cell = row[column];
      if (title == "Name") chapter.name = cell;
      if (title == "Begins") chapter.begins = ReadBeginning(cell, content);
      // Text cells land in the plan too, as 0, which Planned also returns for a column that isn't
      // there.
      chapter.plan[title] = std::atof(cell.c_str());
    }
    // Rows without a positive chapter number, such as blank ones, are left out.
    chapter.number = static_cast<int>(chapter.Planned("Chapter"));
    if (chapter.number > 0) _list.push_back(std::move(chapter));
  }
  if (_list.empty())
    throw std::runtime_error("There are no chapters in " + (contentFolder / "Ladder.csv").string());

  // With an error code a missing folder gives an empty walk instead of an exception; Of then
  // returns 0 for each row.
  std::error_code noFolder;
  for (const auto& file : fs::recursive_directory_iterator(contentFolder / "Chapters", noFolder)) {
    const fs::path& path = file.path();
    if (path.parent_path().filename() != "MasterData") continue;
    // For example, Chapters/03/MasterData/Upgrade_town.csv gives chapter 3 and the table
    // "Upgrade". Without an underscore the whole file name is the table.
    const int number = std::atoi(path.parent_path().parent_path().filename().c_str());
    const std::string name = path.stem().string(), table = name.substr(0, name.find('_'));
    for (const auto& row : GeneratesCsv(ReadFile(path).value_or(""))) _owners[{table, row[0]}] = number;
  }
}

const Chapters::Chapter& Chapters::operator[](int number) const {
  // An unknown number yields the first chapter, which exists because the constructor throws on an
  // empty list.
  const auto found = std::ranges::find(_list, number, &Chapter::number);
  return found == _list.end() ? _list.front() : *found;
}

int Chapters::Of(const std::string& table, const std::string& row) const {
  const auto found = _owners.find({table, row});
  return found == _owners.end() ? 0 : found->second;
}
