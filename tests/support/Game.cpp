/*
 * Runs a whole game on a simulated clock: worldSeconds is the only source of time, for the
 * device's clock as well as the time server. A change of scene is only requested from the frame
 * loop and happens within a frame, which is why StartMain adds a frame of no length before anyone
 * uses the new main. Reload, Leave, CloseAndOpen and Load all end there and differ in where the
 * save documents come from and how far the clock moves.
 */
#include "support/Game.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <map>
#include <stdexcept>

#include "game/actions/LoopActions.h"
#include "game/clock/TimeSources.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/save/SaveSlots.h"
#include "game/sloth/Sloth.h"
#include "game/start/SaveManager.h"
#include "game/texts/TextTables.h"
#include "support/Folders.h"

namespace {

// A time server that answers at once with the game's own time.
class FakeTimeServer : public IGetTime {
 public:
  explicit FakeTimeServer(const Game& game) : _game(game) {}
  // Uses Now() directly, so an error of the device's clock doesn't reach the server's answer.
  Task<std::optional<GetTimeResult>> GetTimeTask() override {
    if (!_game.isOnline) co_return std::nullopt;
    co_return GetTimeResult{_game.Now(), "World"};
  }

 private:
  const Game& _game;
};

}  // namespace

// Contents are kept by folder for the life of the program. Content with errors throws before it is
// stored, so the next call reads it again. The texts are installed on every call because they are
// shared by the whole program, and a game with another folder may have replaced them.
void ReadContentOnce(Process& process) {
  struct Content {
    std::shared_ptr<const MasterData> masterData;
    std::shared_ptr<const TextTables> texts;
  };
  static std::map<std::filesystem::path, Content> contents;
  auto entry = contents.find(process.options.contentFolder);
  if (entry == contents.end()) {
    const ContentReport report = process.ReadContent();
    if (!report.errors.empty()) throw std::runtime_error(fmt::format("{}", fmt::join(report.errors, "\n")));
    entry =
        contents.emplace(process.options.contentFolder, Content{process.masterData, TextTables::Installed()})
            .first;
  }
  process.masterData = entry->second.masterData;
  TextTables::Install(entry->second.texts);
}

Game::Game() : Game(ShippedContent()) {}

Game::Game(std::filesystem::path contentFolder)
    : process(std::make_unique<Process>(Process::Options{std::move(contentFolder), folder, {}})) {
  // A fixed seed gives each test the same sequence of random numbers.
  process->random.Seed(0);
  process->LoadScene = [this](SceneKind scene, const SaveDocuments& from) {
    if (scene == SceneKind::Generated) {
      RequestMain(from);
    } else {
      // main is cleared when the scene is replaced, not when this is requested, so the rest of the
      // frame can still use it.
      loop.ChangeScene([this] { return main = nullptr, std::make_unique<Scene>(); });
    }
  };
  process->GetDateTimeNow = [this] { return Now().AddSeconds(deviceError); };
  process->getTime = std::make_unique<FakeTimeServer>(*this);
  ReadContentOnce(*process);
  StartMain({});
}

// An empty scene replaces Main while the loop, the process and the clock that it uses still exist.
Game::~Game() {
  loop.ChangeScene([] { return std::make_unique<Scene>(); });
  loop.Frame(0);
}

void Game::RequestMain(const SaveDocuments& from) {
  // The documents are captured by value because this runs later, when the caller's may be gone.
  loop.ChangeScene([this, from] {
    auto made = std::make_unique<Main>(*process, from);
    main = made.get();
    return made;
  });
}

void Game::StartMain(const SaveDocuments& from) {
  RequestMain(from);
  loop.Frame(0);
}

// The last frame is shortened to fit: Play(1, 0.4) runs frames of 0.4, 0.4 and 0.2 seconds. The
// clock moves first, so a frame already sees its new time.
void Game::Play(double seconds, double frame) {
  for (; seconds > 0; seconds -= frame) {
    const double passed = std::min(seconds, frame);
    worldSeconds += passed;
    loop.Frame(passed);
  }
}

void Game::Reload() { Leave(0); }

void Game::Leave(double seconds) {
  // Comes before the copies below, so that they include what the listeners write to the save. The
  // copies are needed because the old Main is destroyed during the restart.
  main->beforeSave.Emit();
  worldSeconds += seconds;
  StartMain({std::make_shared<Save>(main->S), std::make_shared<SaveR>(main->SR)});
}

void Game::CloseAndOpen(double seconds) {
  if (!main->saveManager->AutoSave()) throw std::runtime_error("The game could not be saved.");
  // The old Main is gone before the time moves on, so the absence reaches the new game only
  // through the save file.
  process->LoadScene(SceneKind::Start, {});
  loop.Frame(0);
  worldSeconds += seconds;
  StartFrom(process->saveSlots->Read(SaveSlot::automatic));
}

void Game::StopAll() {
  for (Queue& queue : main->sloth->Queues()) {
    queue.SetEnabled(false);
    queue.OverrideAll({});
  }
  main->S.enableIndependentLoopAction = true;
  main->dungeonProcessor->Exit();
  main->loopActions->processor.Unselect();
  main->SR.lastPlayedLoopAction = {};
}

void Game::Load(const std::filesystem::path& file) {
  const SlotContent saved = ReadSaveFile(file);
  if (saved.save) {
    // The top bit of the stored number is masked off, and the ticks are taken as UTC without a
    // conversion. Adding the difference to Now() then makes Now() equal to the time of saving,
    // even if that lies before the start date.
    const DateTime savedAt(
        DateTime::FromStored(saved.save->lastLocalTime & std::numeric_limits<int64_t>::max()).Ticks(),
        DateTime::Kind::utc);
    worldSeconds += savedAt - Now();
  }
  StartFrom(saved);
}

void Game::StartFrom(const SlotContent& saved) {
  if (!saved.save) throw std::runtime_error("The save can't be loaded: " + saved.damage);
  StartMain({saved.save, saved.saveR});
}

std::string Game::LogText() const {
  std::string text;
  for (const std::string& line : main->log->Lines()) text += line + '\n';
  return text;
}

std::string AllTexts(const PopUp& popUp) {
  std::string text = popUp.title + '\n' + popUp.words + '\n';
  for (const PopUp::Section& section : popUp.sections) text += section.label + '\n' + section.text + '\n';
  return text;
}
