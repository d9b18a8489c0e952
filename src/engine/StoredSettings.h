#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>

// Settings of this device that belong to no save: the language, the layout, the size of the window. They are
// kept in memory, and every change is written to the file at once. What can't be read in a damaged file is
// kept there as one more setting.
class StoredSettings {
 public:
  // `keySuffix` is appended to every key, so that two builds of the game can share a file and keep their
  // settings apart.
  explicit StoredSettings(std::filesystem::path file, std::string keySuffix = "");

  const std::string& GetString(std::string_view key) const;      // "" when absent
  void SetString(std::string_view key, std::string_view value);  // throws std::system_error if not written
  int GetInt(std::string_view key, int absent = 0) const;
  // These two never throw. If the file can't be written, the value holds until the program ends, and is
  // stored with the next one that can.
  void SetPreference(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);

  const std::filesystem::path& File() const { return _file; }
  // With the suffixes, the settings of other builds, and what could not be read.
  const std::map<std::string, std::string, std::less<>>& All() const { return _values; }
  // Whether something could not be read at this start; true only once.
  bool TakeNewDamage() { return std::exchange(_hasNewDamage, false); }

 private:
  std::filesystem::path _file;
  std::string _keySuffix;
  std::map<std::string, std::string, std::less<>> _values;
  bool _isStored = true;  // the file holds all values
  bool _hasNewDamage = false;
};
