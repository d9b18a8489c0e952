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

// The start screen, and the running game.
enum class SceneKind { Start, Generated };

// The two documents of a save. Without them a game begins anew.
struct SaveDocuments {
  std::shared_ptr<const Save> save;
  std::shared_ptr<const SaveR> saveR;
};

// What exists from the start of the program to its end: the content, the settings of this device, the random
// number generator. Tests make several side by side.
struct Process {
  struct Options {
    std::filesystem::path contentFolder;
    std::filesystem::path dataFolder;  // where saves and settings are kept
    std::string systemLanguage;        // "ja_JP": used until the player has chosen a language
  };
  explicit Process(Options options);
  ~Process();

  // Reads the content: call it once, before the first game. If the report has errors, show them and start no
  // game.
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
  std::function<DateTime()> GetDateTimeNow =
      DateTime::UtcNow;               // the device's clock; the rules go by it, but for seeds and file names
  std::unique_ptr<IGetTime> getTime;  // time servers
  std::shared_ptr<const MasterData> masterData;  // shared, so that a test reads the content only once

  std::unique_ptr<CloudDataContainer> cloudData;  // the published tables
  std::unique_ptr<BackerList> backers;            // the game's supporters

  // Changes to this scene at the end of the frame; the running game is made from these documents. Set by what
  // runs the frame loop: the window or a test.
  std::function<void(SceneKind, SaveDocuments)> LoadScene = [](SceneKind, const SaveDocuments&) {};
  // Ends the program. Set by the window.
  std::function<void()> CloseGame = [] {};
};
