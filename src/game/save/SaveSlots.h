#pragma once

#include <algorithm>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class StoredSettings;
struct SaveDocuments;
struct Save;
struct SaveR;

// The save slots on this device: autosave, manual save, and two backups.
enum class SaveSlot { automatic, manual, newBackup, longestBackup };

// The content of a slot.
struct SlotContent {
  enum class State { empty, available, otherVersion, damaged };

  State state = State::empty;
  std::shared_ptr<const Save> save;  // set if available or of another version
  std::shared_ptr<const SaveR> saveR;
  std::string damage;  // why it can't be read
};

// Reads a save from the text of a slot, a file or the account.
SlotContent ReadSave(std::string_view text);
// The same from a file that the player has chosen. A missing file counts as damaged, not as empty.
SlotContent ReadSaveFile(const std::filesystem::path& file);

class SaveSlots {
 public:
  // Each slot is a file in `folder`. A manual save that is still among the settings is moved there.
  SaveSlots(std::filesystem::path folder, StoredSettings& settings);

  SlotContent Read(SaveSlot slot) const;

  // After a crash the slot holds either the new text or the old one. Throws std::system_error if it can't be
  // written. A save that this version can't load is not overwritten but kept as a file with another name.
  void Write(SaveSlot slot, std::string_view text);

  // The last save that was kept so because it is of another version; empty if there is none.
  std::filesystem::path SetAside() const;

  // The play time of the longest backup in seconds; 0 until it is known. A save with less never replaces it.
  double LongestSaveTime() const { return _longestSaveTime; }
  void SetLongestSaveTime(double seconds) { _longestSaveTime = std::max(_longestSaveTime, seconds); }

 private:
  std::optional<std::string> ReadText(SaveSlot slot) const;
  void KeepWhatCannotBeLoaded(SaveSlot slot);

  std::filesystem::path _folder;
  StoredSettings& _settings;
  double _longestSaveTime = 0;
  bool _isOurs[4] = {};  // by slot: its content can be loaded, or was written by this process
};
