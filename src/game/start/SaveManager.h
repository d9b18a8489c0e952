#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/Task.h"
#include "game/save/SaveSlots.h"

struct ISaveLocation;
struct Main;
struct Save;

// Saves the running game every five minutes and when the player asks for it. It is made last when a game
// starts, so that a game that fails to start can't overwrite a good save.
class SaveManager {
 public:
  explicit SaveManager(Main& main);

  // Returns false and tells the player if it fails. `toBackUp` also writes the backups.
  bool AutoSave(bool toBackUp = false);

  // The save buttons. The result is written to the game's log. The manual and the cloud save ask first if
  // they would replace a save that this game can't have gone on from.
  void AutoSaveManually();
  void ManualSave();
  void FileSave(const std::filesystem::path& file);
  void CloudSave(ISaveLocation& account);  // which must exist as long as the running game
  static std::string CreateFileName();     // Quellmar_ver2_6_5_2025_01_31_18_05_09.txt

  void MakeBackUp();

  // A reincarnation: at the end of the frame a new Main is made from the same `Save` and a new `SaveR`. No
  // slot is written.
  void DeepAscend();

 private:
  Task<bool> MayReplace(const Save* there);  // nullptr: there is none
  Task<> SaveManually();
  Task<std::string> MakeCloudSave(std::string there);
  void BeforeSave();
  void BackUp(const std::string& text);
  std::string ToText(bool toEncrypt = true) const;
  bool Write(SaveSlot slot);

  Main& _main;
  bool _isReborn = false;
  RunningTask _autoSaveLoop;  // every five minutes; every second time with a back-up
};

// Saves the running game and calls `leave`. If it can't be saved, the player is asked whether to leave
// anyway. `running` may be nullptr.
void SaveAndLeave(Main* running, std::function<void()> leave);
