#pragma once

#include <algorithm>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class StoredSettings;
struct HandOver;
struct Save;
struct SaveR;

// The places on this machine that keep a life: the one the game writes by itself, the player's own copy, and
// two backups.
enum class SaveSlot { automatic, manual, newBackup, longestBackup };

// What was found in a slot.
struct SlotContent {
  enum class State { empty, available, otherVersion, damaged };

  State state = State::empty;
  std::shared_ptr<const Save> save;  // when available or of another version
  std::shared_ptr<const SaveR> saveR;
  std::string damage;  // why it can't be read
};

// Reads a life from text; for slots, chosen files and the account alike.
SlotContent ReadLife(std::string_view text);
// The same from a file. One that isn't there is damaged, not empty: the player has chosen it.
SlotContent ReadLifeFrom(const std::filesystem::path& file);

class SaveSlots {
 public:
  // The player's own copy is a stored setting, the others are files in `folder`.
  SaveSlots(std::filesystem::path folder, StoredSettings& settings);

  SlotContent Read(SaveSlot slot) const;

  // The slot holds all of the new text or all of the old one, whatever happens meanwhile. Throws
  // std::system_error when it couldn't be written. What this game can't load is never written over: it is
  // moved out of the way first, to a file with a name of its own.
  void Write(SaveSlot slot, std::string_view text);

  // Seconds of play in the longest backup, as far as known. A game with less never replaces it.
  double LongestSaveTime() const { return _longestSaveTime; }
  void SetLongestSaveTime(double seconds) { _longestSaveTime = std::max(_longestSaveTime, seconds); }

 private:
  std::optional<std::string> ReadText(SaveSlot slot) const;
  void KeepWhatCannotBeLoaded(SaveSlot slot);

  std::filesystem::path _folder;
  StoredSettings& _settings;
  double _longestSaveTime = 0;
  bool _isOurs[4] = {};  // by slot: holds what this game can load
};
