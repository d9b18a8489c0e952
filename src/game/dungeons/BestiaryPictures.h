#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

class Bestiary;

// The player's own pictures of creatures: PNG files in a folder beside the game. A picture belongs to the
// page whose number or short name its file name begins with, like "A12_Wolf.png".
class BestiaryPictures {
 public:
  explicit BestiaryPictures(std::filesystem::path folder) : _folder(std::move(folder)) { Reload(); }

  void Reload();
  bool IsEmpty() const { return _files.empty(); }
  // Empty: none. Of several the first by name.
  std::filesystem::path Find(const Bestiary& bestiary, int page) const;

  // Files of the same name give way.
  void Import(const std::vector<std::filesystem::path>& files);
  // All pictures, and for each page that has none the `placeholder`, ready to be painted over. What is there
  // already stays as it is; the names of those files are returned.
  std::vector<std::string> Export(const Bestiary& bestiary, const std::filesystem::path& to,
                                  std::string_view placeholder);
  // The pictures only, whatever else lies there.
  void Delete();

 private:
  void Rename(const Bestiary& bestiary);

  const std::filesystem::path _folder;
  std::vector<std::filesystem::path> _files;
};
