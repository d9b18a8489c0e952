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

// Loading the content takes longer than most tests, so all `Process` objects of a test program share it.
// Throws std::runtime_error if the content has errors.
void ReadContentOnce(Process& process);

// A whole game without a window, with the shipped content and its own data folder:
//
//   Game game;                     // a new life
//   game.Play(90);                 // 90 seconds
//   EXPECT_EQ(game->SR.rank, 0);
//   game.Reload();                 // closed and opened again at once
class Game {
 public:
  Game();
  explicit Game(std::filesystem::path contentFolder);
  ~Game();

  Main* operator->() { return main; }
  Main& operator*() { return *main; }

  // Runs the game for this time, frame by frame.
  void Play(double seconds, double frame = 1.0 / 60);
  // Starts a new running game (Main) with the same save documents.
  void Reload();
  // The same after an absence of this length.
  void Leave(double seconds);
  // The same, with a real save file.
  void CloseAndOpen(double seconds);
  // Ends all work, fights and queues.
  void StopAll();
  // Loads a save file and sets the time to when it was saved.
  void Load(const std::filesystem::path& file);
  // All lines of the log.
  std::string LogText() const;

  const TemporaryFolder temporary;
  const std::filesystem::path& folder = temporary.path;  // with the saves and settings
  std::unique_ptr<Process> process;
  FrameLoop loop;
  Main* main = nullptr;  // valid until the next reload

  // The real time, which advances with Play. The device's clock and the time server show the same, unless the
  // test changes the members below.
  DateTime Now() const { return DateTime(2026, 3, 1).ToUtc().AddSeconds(worldSeconds); }
  double worldSeconds = 0;
  double deviceError = 0;  // how many seconds the device's clock is ahead
  bool isOnline = true;    // false: no time server answers

 private:
  void RequestMain(const SaveDocuments& from);  // for the end of the frame
  void StartMain(const SaveDocuments& from);
  void StartFrom(const SlotContent& saved);
};

// Of a tooltip, a line each.
std::string AllTexts(const PopUp& popUp);
