#pragma once

#include <array>
#include <filesystem>
#include <string>

#include "engine/FrameLoop.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Windows.h"
#include "game/online/Account.h"
#include "game/save/SaveSlots.h"

struct Process;

// The title: the way into a life. It looks what is written on this machine, and the player goes on, begins
// anew or takes up one of the copies.
struct StartScene : Scene {
  explicit StartScene(Process& process);

  Windows windows;
  PopUpCtrl popUp;
  Log log;
  Account account;

  // Nothing until it has been read, a frame or two after the scene begins.
  const SlotContent& Content(SaveSlot slot) const { return _slots[static_cast<size_t>(slot)]; }

  void ClickToStart();  // goes on where the game was left, or begins the first life
  void NewGame();
  void Load(SaveSlot slot);
  void LoadFile(const std::filesystem::path& file);
  void LoadFromCloud(ISaveLocation& cloud);  // which must last as long as the scene
  // A life from anywhere.
  void LoadWithCompatibilityCheck(const SlotContent& life);

  void SwitchColors();  // day or night, for the title and for the life that goes on

  // The player chose a life and is back here at once, because the running game could not be made.
  void TellOfFailure(const std::exception& reason);

  // What a slot holds: whose life, how long, since when.
  std::string PopUpSentence(SaveSlot slot) const;

  // While the running game is made ready: 0 to 1. Nothing can be chosen any more.
  bool IsLoading() const { return _isLoading; }
  double LoadingProgress() const { return _progress; }

  void Step() override { popUp.UpdatePopUp(); }

 private:
  Task<> ReadSlots();
  void TellOfDamage();
  Task<> ReadAccount(ISaveLocation& cloud);
  Task<> LoadMain();
  void Confirm(std::string sentence, Windows::Action action);
  void AskToReplace(const SlotContent& life);
  void StartNewGame();

  Process& _process;
  std::array<SlotContent, 4> _slots;
  bool _isLoading = false;
  double _progress = 0;
};
