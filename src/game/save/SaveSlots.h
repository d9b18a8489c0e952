#pragma once

#include <algorithm>
#include <array>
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
  size_t hash = 0;     // of the text
};

// Reads a save from the text of a slot, a file or the account.
SlotContent ReadSave(const std::string& text);
// The same from a file that the player has chosen. A missing file counts as damaged, not as empty.
SlotContent ReadSaveFile(const std::filesystem::path& file);

// Whether `after` may be the game of `before`, played on: for no longer than has passed between them.
bool MayGoOnFrom(const Save& before, const Save& after);
// The seconds of play that are lost when `successor` takes the place of `game`; nullptr: a new game.
double SecondsLost(const Save& game, const Save* successor);

class SaveSlots {
 public:
  // Each slot is a file in `folder`. A manual save that is still among the settings is moved there.
  SaveSlots(std::filesystem::path folder, StoredSettings& settings);

  SlotContent Read(SaveSlot slot) const;
  // The same for the title, which offers it to the player: if it can be loaded, it may be overwritten from
  // then on.
  SlotContent Offer(SaveSlot slot);

  // After a crash the slot holds either the new text or the old one. Throws std::system_error if it can't be
  // written. What was neither written by this process nor offered is not overwritten but set aside: kept as a
  // file with another name.
  void Write(SaveSlot slot, std::string_view text);
  // The slot's next `Write` sets aside what it holds, since that is of another game.
  void Keep(SaveSlot slot);

  struct Kept {
    std::filesystem::path file;
    std::shared_ptr<const Save> save;
  };
  // Of the saves that were set aside, the one with the most play time; empty if there is none. Damaged ones
  // don't count.
  Kept SetAside() const;

  // The play time of the longest backup in seconds; 0 until it is known. A save with less never replaces it.
  double LongestSaveTime() const { return _longestSaveTime; }
  void SetLongestSaveTime(double seconds) { _longestSaveTime = std::max(_longestSaveTime, seconds); }

 private:
  std::optional<std::string> ReadText(SaveSlot slot) const;
  void SetAsideWhatIsUnknown(SaveSlot slot);

  std::filesystem::path _folder;
  StoredSettings& _settings;
  double _longestSaveTime = 0;
  // By slot
  std::array<size_t, 4> _known = {};  // the hash of the text that may be overwritten
  std::array<Kept, 4> _kept;          // what was set aside last
};
