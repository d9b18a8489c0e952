/*
 * Builds the news page from a CSV table, one part per row. The callbacks of a part read and write
 * its mark in the saved list by the row's position, and hold a reference to that list, so the save
 * must outlive the section.
 */
#include "game/pages/AnnounceSection.h"

#include "engine/Csv.h"
#include "engine/Files.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/texts/Texts.h"

GeneralSection MakeAnnounceSection(Main& main) {
  std::vector<bool>& read = main.S.watched_announce;
  // Order 1 gives columns 1 and 2; Order 3 gives 5 and 6, the last of the seven.
  const int title = 2 * CurrentLanguage().Order - 1;  // each language has a title and a text
  std::vector<SectionData> parts;
  const auto file = main.process.options.contentFolder / "Announcements.csv";
  for (auto& row : GeneratesCsv(ReadFile(file).value_or(""))) {
    // Pads short rows with empty cells, so that both columns exist.
    row.resize(7);
    const size_t place = parts.size();
    parts.push_back({.ThisId = std::to_string(place),
                     .Title = row[title],
                     .Explanation = [text = row[title + 1]] { return text; },
                     .IsNew = [&read, place] { return place >= read.size() || !read[place]; },
                     .OnSelected =
                         [&read, place] {
                           // Opening row 4 with two marks saved makes five; rows 2 and 3 stay
                           // unread.
                           if (place >= read.size()) read.resize(place + 1);
                           read[place] = true;
                         }});
  }
  // Forget the marks of removed news, or the next ones would count as read.
  if (read.size() > parts.size()) read.resize(parts.size());
  return GeneralSection(std::move(parts));
}
