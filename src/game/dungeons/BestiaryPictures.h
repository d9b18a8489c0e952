#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

class Bestiary;

// The player's own pictures for the bestiary: PNG files in one folder. A file belongs to the page whose
// number or short name it begins with, like "A12_Wolf.png".
class BestiaryPictures {
 public:
  explicit BestiaryPictures(std::filesystem::path folder) : _folder(std::move(folder)) { Reload(); }

  void Reload();
  bool IsEmpty() const { return _files.empty(); }
  // The first match by file name; empty if there is none.
  std::filesystem::path Find(const Bestiary& bestiary, int page) const;

  // Copies them in; files of the same name are replaced.
  void Import(const std::vector<std::filesystem::path>& files);
  // Copies all pictures to `to`, and writes `placeholder` for each page without one. Existing files are never
  // overwritten; their names are returned.
  std::vector<std::string> Export(const Bestiary& bestiary, const std::filesystem::path& to,
                                  std::string_view placeholder);
  // Removes the pictures, and the folder if it is empty then.
  void Delete();

 private:
  void Rename(const Bestiary& bestiary);

  const std::filesystem::path _folder;
  std::vector<std::filesystem::path> _files;
};
