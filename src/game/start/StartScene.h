#pragma once

#include <array>
#include <filesystem>
#include <optional>
#include <string>

#include "engine/FrameLoop.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Windows.h"
#include "game/online/Account.h"
#include "game/save/SaveSlots.h"

struct Process;

// The start screen's rules: it reads the save slots, and the player continues, starts a new game, or loads
// another slot, a file or the cloud save.
struct StartScene : Scene {
  explicit StartScene(Process& process);

  Windows windows;
  PopUpCtrl popUp;
  Log log;
  Account account;

  // Empty until the slot has been read, a few frames after the scene begins.
  const SlotContent& Content(SaveSlot slot) const { return _slots[static_cast<size_t>(slot)]; }

  // What the game has set aside as a file instead of overwriting it; empty if there is nothing.
  const SaveSlots::Kept& SetAside() const { return _setAside; }

  void ClickToStart();  // loads the autosave, or starts a new game
  void NewGame();
  void Load(SaveSlot slot);
  void LoadFile(const std::filesystem::path& file);
  void LoadFromCloud(ISaveLocation& cloud);  // which must exist as long as the scene
  void LoadWithCompatibilityCheck(const SlotContent& saved);

  void SwitchColors();  // light or dark theme, for this screen and for the game

  // Called when the game could not be made from the save that the player has chosen.
  void TellOfFailure(const std::exception& reason);

  // The tooltip of a slot, or of the account: the player's name, the play time, the date.
  std::string PopUpSentence(std::optional<SaveSlot> slot) const;

  // While a game is loaded nothing can be chosen. The progress goes from 0 to 1.
  bool IsLoading() const { return _isLoading; }
  double LoadingProgress() const { return _progress; }

  void Step() override { popUp.UpdatePopUp(); }

 private:
  Task<> ReadSlots();
  void TellOfDamage();
  Task<> ReadAccount(ISaveLocation& cloud);
  Task<> LoadMain(SaveDocuments from);
  void Confirm(std::string sentence, Windows::Action action);
  void AskToReplace(const SlotContent& saved);
  void StartNewGame();

  Process& _process;
  std::array<SlotContent, 4> _slots;
  SlotContent _cloud;  // what was read last
  SaveSlots::Kept _setAside;
  bool _isLoading = false;
  double _progress = 0;
};
