#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

// What the game remembers about this device outside its saves: the language, the layout, the manual save
// slot. Kept in memory; every change is on disk when the call returns.
class StoredSettings {
 public:
  // Every key ends in `keySuffix`, so that two builds of a game can share a file without seeing each other's
  // settings.
  explicit StoredSettings(std::filesystem::path file, std::string keySuffix = "");

  const std::string& GetString(std::string_view key) const;      // "" when absent
  void SetString(std::string_view key, std::string_view value);  // throws std::system_error if it can't be
  // Never throws: what the disk doesn't take holds until the program ends.
  void SetPreference(std::string_view key, std::string_view value);
  int GetInt(std::string_view key, int absent = 0) const;
  // A full disk keeps nobody from choosing his language: the number counts at least until the program ends.
  void SetInt(std::string_view key, int value);

 private:
  std::filesystem::path _file;
  std::string _keySuffix;
  std::map<std::string, std::string, std::less<>> _values;
};
