#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

#include "engine/Task.h"
#include "game/save/SaveSlots.h"

struct Main;

// Where a save goes that the player is asked about first: the account on the network.
struct ISaveLocation {
  virtual ~ISaveLocation() = default;
  // Whether it was stored; nothing when nobody can tell.
  virtual Task<std::optional<bool>> SetUserData(std::string text) = 0;
  // Empty when the player has changed their mind.
  virtual Task<std::string> GetUserData() = 0;
};

// Writes the running game down: by itself every few minutes, and when the player asks. It is the last thing
// to be made when a game starts, so a game that couldn't start never writes over one that could.
class SaveManager {
 public:
  explicit SaveManager(Main& main);
  ~SaveManager();

  // Silent unless it fails; false then. `toBackUp` writes the same text into the back-ups too.
  bool AutoSave(bool toBackUp = false);

  // The buttons of the save screen. The notes tell how it went.
  void AutoSaveManually();
  void ManualSave();
  void FileSave(const std::filesystem::path& file);
  void CloudSave(ISaveLocation& account);  // must last as long as the running game
  static std::string CreateFileName();     // Quellmar_ver2_6_5_2025_01_31_18_05_09.txt

  void MakeBackUp();

  // This life is over: at the end of the frame the next running game begins, with the same lasting document
  // and a new life. No slot is written.
  void DeepAscend();

 private:
  void BeforeSave();
  void BackUp(const std::string& text);
  std::string ToText(bool toEncrypt = true) const;
  bool Write(SaveSlot slot);

  Main& _main;
  bool _isReborn = false;
  RunningTask _autoSaveLoop;  // every five minutes; every second time with a back-up
};

// The one way out of a running game: it is saved, then `leave` runs. If it can't be saved, the player decides
// whether to leave all the same. Without a running game there is nothing to save.
void SaveAndLeave(Main* running, std::function<void()> leave);
