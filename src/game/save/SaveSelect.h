#pragma once

#include <array>
#include <filesystem>
#include <string>

#include "game/save/SaveSlots.h"

struct ILog;
struct Process;

// The way into the game: go on where you were, begin anew, take your own copy, a spare one, a file or the one
// that is kept far away. All slots are read when this is made, so no click comes too early.
class SaveSelect {
 public:
  enum class Button { clickToStart, newGame, file, manual, cloud, newBackup, longestBackup };

  // `log` is told what can't be read, what becomes of it, and what is left.
  SaveSelect(Process& process, ILog& log);

  bool IsShown(Button button) const;
  bool Interactable(Button button) const;
  std::string PopUp(Button button) const;

  // What the screen does next.
  struct Answer {
    enum class Kind {
      nothing,
      confirm,     // show `text` with the button `Yes`, and call Confirm when it is pressed
      chooseFile,  // let the player choose a file for LoadFile
      askAccount,  // get the text of LoadFromCloud from the account
      notice,      // show `text`
      start        // make the running game: `process.next` holds its documents
    };
    Kind kind = Kind::nothing;
    std::string text = {};
  };
  Answer Click(Button button, bool isMobile = false);
  Answer Confirm(Button button);
  Answer LoadFile(const std::filesystem::path& file);
  Answer LoadFromCloud(const std::string& text);

  bool IsLoading() const { return _isLoading; }  // the game is being made; nothing can be clicked any more

 private:
  const SlotContent& ContentOf(Button button) const;
  void TellOfDamage(ILog& log) const;
  Answer StartNewGame();
  Answer Load(const SlotContent& content);

  Process& _process;
  ILog& _log;
  std::array<SlotContent, 4> _slots;  // by SaveSlot
  bool _isLoading = false;
};
