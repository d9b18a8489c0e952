#pragma once

#include <filesystem>
#include <functional>
#include <memory>

#include "engine/DateTime.h"
#include "engine/Random.h"
#include "game/content/ContentReport.h"
#include "game/platform/BuildSettings.h"
#include "game/platform/PlatformServices.h"
#include "kinds/generated/Ids.h"

class BackerList;
class CloudDataContainer;
class SaveSlots;
class Scheduler;
class StoredSettings;
class IGetTime;
class IHttpSender;
struct MasterData;
struct Save;
struct SaveR;

// The title, and the running game.
enum class SceneKind { Start, Generated };

// Two save documents on their way into the next running game.
struct HandOver {
  std::unique_ptr<Save> save;
  std::unique_ptr<SaveR> saveR;
};

// What lasts from the start of the program to its end: the content, the settings of this machine, the one
// random generator. Several can live side by side, as the tests do.
struct Process {
  struct Options {
    std::filesystem::path contentFolder;
    std::filesystem::path dataFolder;  // where saves and settings are kept
    std::string systemLanguage;        // "ja_JP": for players who haven't chosen theirs
  };
  explicit Process(Options options);
  ~Process();

  // Reads the content: call it once, before the first game. While the report has errors no game may begin;
  // they are there to be shown.
  ContentReport ReadContent();
  // Starts the downloads of the published tables and the ads service: call it once. `tasks` must outlive the
  // scenes and end before the process does.
  void StartServices(Scheduler& tasks);

  Options options;
  BuildSettings buildSettings;
  std::unique_ptr<StoredSettings> settings;
  std::unique_ptr<SaveSlots> saveSlots;
  Random random;
  std::unique_ptr<PlatformServices> platform = std::make_unique<PlatformServices>();
  std::unique_ptr<IHttpSender> web;
  std::function<DateTime()> GetDateTimeNow = DateTime::UtcNow;  // the device's clock; the rules see no other
  std::unique_ptr<IGetTime> getTime;                            // who knows the time better than the device
  std::shared_ptr<const MasterData> masterData;  // shared, so that a test reads the content only once
  HandOver next;                                 // what the next `Main` starts from; empty: a new life

  std::unique_ptr<CloudDataContainer> cloudData;  // the published tables
  std::unique_ptr<BackerList> backers;            // the game's supporters

  // Ends the scene that is up, at the end of the frame, and begins this one. Set by whoever drives the frame
  // loop: the window, a test.
  std::function<void(SceneKind)> LoadScene = [](SceneKind) {};
  // Ends the program. Set by the window.
  std::function<void()> CloseGame = [] {};
};
