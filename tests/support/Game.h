#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "engine/DateTime.h"
#include "engine/FrameLoop.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "support/TemporaryFolder.h"

struct SlotContent;

// Reading the content takes longer than most tests, so all processes of a test program share it. Throws
// std::runtime_error when it has errors.
void ReadContentOnce(Process& process);

// A whole game without a window, on the shipped content, with a data folder of its own. Tests play it:
//
//   Game game;                     // a new life
//   game.Play(90);                 // ninety seconds go by
//   EXPECT_EQ(game->SR.rank, 0);
//   game.Reload();                 // as after leaving and coming back at once
class Game {
 public:
  Game();
  explicit Game(std::filesystem::path contentFolder);
  ~Game();

  Main* operator->() { return main; }
  Main& operator*() { return *main; }

  // Time goes by, a frame at a time, with the window's usual 1/60 s if not told otherwise.
  void Play(double seconds, double frame = 1.0 / 60);
  // The same documents, a new running game.
  void Reload();
  // The game is closed for so long, and opened again.
  void Leave(double seconds);
  // The same by way of the disk: the life is saved, and read again.
  void CloseAndOpen(double seconds);
  // Goes on with the life in this file, at the moment when it was saved.
  void Load(const std::filesystem::path& file);
  // What the story's notes say, line by line.
  std::string Notes() const;

  const TemporaryFolder temporary;
  const std::filesystem::path& folder = temporary.path;  // where it keeps its saves
  std::unique_ptr<Process> process;
  FrameLoop loop;
  Main* main = nullptr;  // valid until the next reload

  // What time it is in the world: it moves on with Play. The device's clock and the time server show the same
  // unless a test wants it otherwise.
  DateTime Now() const { return DateTime(2026, 3, 1).ToUtc().AddSeconds(worldSeconds); }
  double worldSeconds = 0;
  double deviceError = 0;  // seconds that the device's clock is ahead
  bool isOnline = true;    // else no time server answers

 private:
  void Ask();  // for a new running game at the end of the frame
  void Begin();
  void BeginWith(const SlotContent& life);
};
