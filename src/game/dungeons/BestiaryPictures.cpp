/*
 * Manages a folder of PNG files and matches them to bestiary pages by the beginning of their
 * names. The list of files is a snapshot: searching reads just this list, while the methods that
 * change the folder load it again at their end. Exporting first brings old names up to date, then
 * copies the pictures and fills the gaps with a placeholder.
 */
#include "game/dungeons/BestiaryPictures.h"

#include <algorithm>
#include <cctype>
#include <set>

#include "engine/Files.h"
#include "game/dungeons/Bestiary.h"

namespace fs = std::filesystem;

namespace {

bool IsPicture(const fs::path& file) {
  const std::string extension = file.extension().string();
  // The extension may be in capitals, like ".PNG". The parameter is an unsigned char because
  // std::tolower is undefined for negative values.
  return std::ranges::equal(extension, std::string_view(".png"), {},
                            [](unsigned char c) { return std::tolower(c); });
}

// "A12_Wolf" and "A12" begin with "A12", "A123" doesn't.
bool BeginsWith(std::string_view name, std::string_view word) {
  // The size is compared first, so that the index stays inside the name.
  return name.starts_with(word) && (name.size() == word.size() || name[word.size()] == '_');
}

}  // namespace

void BestiaryPictures::Reload() {
  _files = ListFiles(_folder);
  std::erase_if(_files, [](const fs::path& file) { return !IsPicture(file); });
}

fs::path BestiaryPictures::Find(const Bestiary& bestiary, int page) const {
  const auto found = std::ranges::find_if(_files, [&](const fs::path& file) {
    const std::string name = file.stem().string();
    return BeginsWith(name, std::to_string(page)) || BeginsWith(name, bestiary.SubId(page));
  });
  return found == _files.end() ? fs::path() : *found;
}

void BestiaryPictures::Import(const std::vector<fs::path>& files) {
  fs::create_directories(_folder);
  for (const fs::path& file : files) {
    const fs::path to = _folder / file.filename();
    // A picture chosen from the folder itself is skipped, since copy_file fails when source and
    // target are the same file.
    if (!IsPicture(file) || !fs::exists(file) || (fs::exists(to) && fs::equivalent(file, to))) continue;
    fs::copy_file(file, to, fs::copy_options::overwrite_existing);
  }
  Reload();
}

// Older files are named by page number, which can change when the content grows: renames them to the short
// name.
void BestiaryPictures::Rename(const Bestiary& bestiary) {
  Reload();
  for (int page = 1; page <= bestiary.Count(); ++page) {
    const auto old = std::ranges::find(_files, bestiary.LegacyFileName(page),
                                       [](const fs::path& file) { return file.stem().string(); });
    const fs::path now = _folder / (bestiary.FileName(page) + ".png");
    // On some platforms rename would replace an existing file, so a picture that already has the
    // new name is kept, and the old one stays as it is.
    if (old != _files.end() && !fs::exists(now)) fs::rename(*old, now);
  }
  Reload();
}

std::vector<std::string> BestiaryPictures::Export(const Bestiary& bestiary, const fs::path& to,
                                                  std::string_view placeholder) {
  Rename(bestiary);
  std::vector<std::string> skipped;
  std::set<std::string> written;
  for (const fs::path& file : _files) {
    written.insert(file.stem().string());
    // With skip_existing, copy_file returns false instead of failing if the target is there.
    if (!fs::copy_file(file, to / file.filename(), fs::copy_options::skip_existing))
      skipped.push_back(file.filename().string());
  }
  for (int page = 1; page <= bestiary.Count(); ++page) {
    const std::string name = bestiary.FileName(page);
    // The insertion fails for a name that was copied above or had its turn at an earlier page, so
    // it gets no placeholder.
    if (!written.insert(name).second) continue;
    const fs::path file = to / (name + ".png");
    if (fs::exists(file))
      skipped.push_back(file.filename().string());
    else
      WriteFile(file, placeholder);
  }
  return skipped;
}

void BestiaryPictures::Delete() {
  Reload();
  for (const fs::path& file : _files) fs::remove(file);
  // Files that aren't PNG were not in the list; if there are some, the folder stays.
  if (fs::exists(_folder) && fs::is_empty(_folder)) fs::remove(_folder);
  Reload();
}
