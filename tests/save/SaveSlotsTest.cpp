/*
 * Plays games, saves them and reads the results back from real files in the folder of a Game. A
 * test usually drives the game by frames or calls its saveManager, then checks the slot files, the
 * log and the open windows. NextDay stands for the next start: it puts new SaveSlots over the same
 * folder and shows a title scene, while the earlier Game lives on and shares its process. Failures
 * are made by real means, such as damaged bytes, a limit on file sizes, a second process or a kill
 * signal.
 */
#include "game/save/SaveSlots.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <random>

#include "engine/DateTime.h"
#include "engine/Files.h"
#include "engine/StoredSettings.h"
#include "game/notices/Log.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/SaveString.h"
#include "game/save/Version.h"
#include "game/shop/LocalSaveBonus.h"
#include "game/start/SaveManager.h"
#include "game/start/SaveMigration.h"
#include "game/start/StartScene.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"
#include "support/Game.h"

namespace {

using State = SlotContent::State;

// The title screen after a restart of the program.
struct NextDay : StartScene {
  // Restarted runs before the base class is built, so the title starts with the new SaveSlots. The
  // five frames give its first tasks half a second.
  explicit NextDay(Game& game) : StartScene(Restarted(game)), process(*game.process) {
    for (int i = 0; i < 5; i++) tasks.Frame(0.1, 0.1);
  }
  // Whatever the old SaveSlots had in memory is gone after this, and references to them dangle.
  // The folder and the settings object stay the same. Tests also call it alone when they need a
  // restart but no title.
  static Process& Restarted(Game& game) {
    game.process->saveSlots = std::make_unique<SaveSlots>(game.folder, *game.process->settings);
    return *game.process;
  }
  State StateOf(SaveSlot slot) const { return Content(slot).state; }
  // What the game is made from, after the progress bar.
  SaveDocuments Loaded() {
    SaveDocuments loaded;
    // Swaps the scene loader for one that only records its documents, so no game is built. If
    // loading doesn't get this far, the result stays empty and its pointers are null.
    const auto before =
        std::exchange(process.LoadScene, [&](SceneKind, const SaveDocuments& from) { loaded = from; });
    // Time for the progress bar: 15 frames of 0.1 s. The loader must be put back afterwards,
    // because the recording one refers to a local variable.
    for (int i = 0; i < 15; i++) tasks.Frame(0.1, 0.1);
    process.LoadScene = before;
    return loaded;
  }

  Process& process;
  // Looks at the window listed last, and gives an empty text when none is open.
  std::string Notice() const { return windows.Open().empty() ? "" : windows.Open().back().explainText; }
};

// How often this sentence is in the log.
int Said(const Game& game, SentenceId sentence) {
  int count = 0;
  // Compares whole lines with the sentence filled with an empty argument, so a line with anything
  // added isn't counted.
  for (const std::string& line : game.main->log->Lines()) count += line == Sentence(sentence, "");
  return count;
}

int CountFiles(const std::filesystem::path& folder, std::string_view part) {
  int count = 0;
  for (const auto& file : ListFiles(folder))
    count += file.filename().string().find(part) != std::string::npos;
  return count;
}

// What the files that were set aside hold, sorted by their names.
std::vector<std::string> SetAside(const std::filesystem::path& folder, std::string_view slot) {
  std::vector<std::string> texts;
  for (const auto& file : ListFiles(folder)) {
    const std::string name = file.filename().string();
    // The search for the underscore starts behind the name of the slot, because a slot name can
    // have one itself: full_ver.dat doesn't count, but userdata.damaged_ with any ending does.
    if (name.starts_with(std::string(slot) + ".") && name.find('_', slot.size()) != std::string::npos)
      texts.push_back(ReadFile(file).value());
  }
  return texts;
}

// A small save of this life, whose clock shows its play time.
std::string LifeAt(int life, int seconds) {
  const std::string ticks = std::to_string(seconds * DateTime::TicksPerSecond);
  // LifeAt(1, 60) gives rank 1 in the first half, and birthDate 1, allTime 60 and the ticks of 60
  // seconds in the second. Lives differ by birthDate, and equal arguments give equal texts, so
  // tests can compare whole files.
  return R"({"rank":1}#{"birthDate":)" + std::to_string(life) + R"(,"allTime":)" + std::to_string(seconds) +
         R"(,"lastLocalTime":)" + ticks + "}";
}

// While it exists, no file can grow beyond this size, as on a full disk.
struct FullDisk {
  // The limits to return to. They hold for the whole process and thus for the settings file too,
  // so each test keeps this object in a small scope.
  rlimit before{};
  explicit FullDisk(rlim_t bytes) {
    // By default this signal ends the process when a write passes the limit. Ignored, it lets the
    // write fail with an error that the game can handle. It stays ignored after the destructor.
    signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit is lowered. A process without privileges couldn't raise the hard limit
    // again, and the destructor would fail to restore it.
    const rlimit small{bytes, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
};

// A cloud account in memory, where text is what it holds. With isBroken it throws before a save is
// made; without isStored it takes the new text but still reports a failure.
struct ScriptedAccount : ISaveLocation {
  std::string text;
  bool isStored = true;
  bool isBroken = false;
  Task<bool> SetUserData(MakeSave make) override {
    // Puts the making of the save off to the next frame, as a slow service would. Callers must run
    // a frame before they look at text.
    co_await Scheduler::NextFrame();
    if (isBroken) throw std::runtime_error("no network");
    const std::string save = co_await make(text);
    // An empty result of make means that nothing is to be replaced, so the stored text stays.
    if (save.empty()) co_return false;
    text = save;
    co_return isStored;
  }
  Task<std::string> GetUserData() override { co_return text; }
};

TEST(Saving, TheGameSavesEveryFiveMinutesAndContinuesFromThere) {
  Game game;
  game->S.PlayerName = "Ada";
  game->SR.rank = 3;
  // Changes S right before a save is made. That the title later finds colorMode 2 shows that the
  // handler ran in time.
  Connection feature = game->beforeSave.Connect([&] { game->S.colorMode = 2; });
  // Passes the whole span as a single frame: 299 s fall just short of the first save, and one more
  // second reaches 300.
  const auto wait = [&](double seconds) { game->tasks.Frame(seconds, seconds); };
  wait(299);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).state, State::empty);
  wait(1);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).state, State::available);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::newBackup).state, State::empty);
  game->SR.rank = 4;
  game->S.allTime = 5000;
  wait(300);
  // Set after the second save, so it must be lost: the title has to load rank 4.
  game->SR.rank = 5;
  // Autosaves that succeed don't announce themselves in the log.
  EXPECT_EQ(Said(game, DomainSentence::AutoSaveSuccess_Save), 0);

  NextDay title(game);
  EXPECT_EQ(title.Notice(), "");
  EXPECT_NE(title.PopUpSentence(SaveSlot::automatic).find("<indent=35%>Ada</indent>"), std::string::npos);
  EXPECT_EQ(title.StateOf(SaveSlot::newBackup), State::available);
  EXPECT_EQ(title.StateOf(SaveSlot::longestBackup), State::available);
  EXPECT_EQ(title.StateOf(SaveSlot::manual), State::empty);
  EXPECT_EQ(title.Content(SaveSlot::automatic).save->colorMode, 2);
  title.LoadWithCompatibilityCheck(title.Content(SaveSlot::automatic));
  const SaveDocuments loaded = title.Loaded();
  ASSERT_TRUE(loaded.save);
  EXPECT_EQ(loaded.saveR->rank, 4);
}

TEST(Saving, TheManualAndTheCloudSaveAskBeforeTheyReplaceAnotherOrALongerGame) {
  constexpr double none = -1, short_ = 8, long_ = 43'200;  // seconds played
  // The question depends on whether the extra play time fits between the two saves. From 8 s to
  // 43'200 s is just under 12 hours of play: that fits into 13 hours, so nothing is asked, but not
  // into 1 hour. A shorter game or another life asks as well.
  const struct {
    // Play time of the stored save and of the running game, then how many hours earlier the stored
    // one was made. A value of -1 in the first leaves the slot empty.
    double there, now, hoursBetween;
    bool isOther, asks;
  } cases[] = {{none, short_, 0, false, false},   {short_, short_, 0, false, false},
               {short_, long_, 13, false, false}, {short_, long_, 1, false, true},  // played on two devices
               {long_, short_, 1, false, true},   {short_, long_, 13, true, true},
               {long_, short_, 1, true, true}};
  for (const bool isCloud : {false, true}) {
    for (const auto& [there, now, hoursBetween, isOther, asks] : cases) {
      SCOPED_TRACE((isCloud ? "cloud " : "manual ") + std::to_string(&there - &cases[0].there));
      Game game;
      ScriptedAccount account;
      SaveSlots& slots = *game.process->saveSlots;
      const auto kept = [&, isCloud = isCloud] {
        return isCloud ? ReadSave(account.text).save->allTime : slots.Read(SaveSlot::manual).save->allTime;
      };
      const auto save = [&, isCloud = isCloud] {
        isCloud ? game->saveManager->CloudSave(account) : game->saveManager->ManualSave();
        // Runs the tasks without letting time pass. The account needs this frame before it asks
        // for the save.
        game->tasks.Frame(0, 0);
      };
      // The stored save is a copy of the running game with another play time and an earlier clock.
      // Slot and account get the same text, so the manual and the cloud round start alike.
      if (there != none) {
        Save before = game->S;
        before.allTime = there;
        before.lastLocalTime -= static_cast<int64_t>(hoursBetween * 3600) * DateTime::TicksPerSecond;
        account.text = ToSaveString(game->SR, before);
        slots.Write(SaveSlot::manual, account.text);
      }
      // Adds 1 for another life and 0 for the same one. It must come after the copy above, or both
      // would have the same birthDate.
      game->S.birthDate += isOther;
      game->S.allTime = now;
      save();
      ASSERT_EQ(game->windows.Open().size(), asks ? 1 : 0);
      if (asks) {
        EXPECT_EQ(kept(), there);
        // A refusal keeps the old save and isn't remembered: the next attempt asks again.
        game->windows.Cancel(game->windows.Open().back().id);
        game->tasks.Frame(0, 0);
        EXPECT_EQ(kept(), there);
        save();
        // In every case that asks, one of the two games is 43'200 s long, so 12h must be in the
        // text whichever of them is being replaced.
        EXPECT_NE(game->windows.Open().back().explainText.find("12h"), std::string::npos);
        game->windows.Confirm(game->windows.Open().back().id);
        game->tasks.Frame(0, 0);
      }
      EXPECT_EQ(kept(), now);
    }
  }
}

TEST(Saving, AnUnreadableSaveIsKeptAndReported) {
  Game game;
  game->SR.rank = 9;
  game->saveManager->ManualSave();
  const auto slot = game.folder / "userdata.dat";
  // Cuts the text off and writes it past the SaveSlots, like a file whose end was lost.
  const std::string broken = ToSaveString(game->SR, game->S).substr(0, 5000);
  WriteFile(slot, broken);

  NextDay title(game);
  EXPECT_NE(title.Notice().find("Autosave"), std::string::npos);  // what happened
  EXPECT_NE(title.Notice().find(Name(OtherId(OtherKind::Load_from_manual))),
            std::string::npos);  // what is left
  // Passing damaged content starts no loading, and the title can still load the manual save
  // afterwards.
  title.LoadWithCompatibilityCheck(title.Content(SaveSlot::automatic));
  EXPECT_FALSE(title.IsLoading());
  title.LoadWithCompatibilityCheck(title.Content(SaveSlot::manual));
  EXPECT_EQ(title.Loaded().saveR->rank, 9);
  // Neither the start nor the loading of another slot has touched the damaged file.
  EXPECT_EQ(ReadFile(slot), broken);

  // The first autosave sets the damaged file aside. The second finds the game's own save and must
  // not make another copy, so the count below stays 1.
  game->saveManager->AutoSave();
  game->saveManager->AutoSave();
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).state, State::available);
  ASSERT_EQ(CountFiles(game.folder, "userdata.damaged_"), 1);
  for (const auto& file : ListFiles(game.folder)) {
    if (file.string().find("damaged") != std::string::npos) {
      EXPECT_EQ(ReadFile(file), broken);
    }
  }
}

TEST(Saving, ASaveOfANewerBuildIsNeitherLoadedNorOverwritten) {
  Game game;
  Save newer;
  // Generation 93 is one that this build refuses to load.
  newer.versionSave = Version(3, 0, 0, 0, VersionKind::product, 93).ToSave();
  const std::string text = ToSaveString({}, newer);
  WriteFile(game.folder / "userdata.dat", text);
  NextDay title(game);
  title.LoadWithCompatibilityCheck(title.Content(SaveSlot::automatic));
  title.LoadFile(game.folder / "userdata.dat");
  EXPECT_EQ(title.windows.Open().size(), 2u);
  EXPECT_FALSE(title.IsLoading());

  // If it is started all the same, the save isn't overwritten.
  EXPECT_THROW(Main(*game.process, {std::make_shared<Save>(newer), nullptr}), NewerSave);
  EXPECT_EQ(ReadFile(game.folder / "userdata.dat"), text);
  game->saveManager->AutoSave();
  EXPECT_EQ(CountFiles(game.folder, "userdata.otherVersion_"), 1);
  // A title that starts later still finds the file that was set aside, with its text unchanged.
  const NextDay updated(game);
  EXPECT_EQ(ReadFile(updated.SetAside().file), text);
}

// Such as by a synced folder, while the game runs.
TEST(Saving, ASaveFromElsewhereIsSetAsideAlsoAfterAnHour) {
  Save newer, other;
  newer.versionSave = Version(3, 0, 0, 0, VersionKind::product, 93).ToSave();
  other.PlayerName = "Wren";
  // Three kinds of foreign file: a save this build can't load, a readable save of another game,
  // and one cut off after 500 bytes.
  for (const std::string& foreign :
       {ToSaveString({}, newer), ToSaveString({}, other), ToSaveString({}, other).substr(0, 500)}) {
    Game game;
    const auto playForAnHour = [&] {
      // Twelve frames of 300 s make an hour with an autosave in each.
      for (int saves = 0; saves < 12; saves++) game->tasks.Frame(300, 300);
      game->saveManager->ManualSave();
      // Where no window is open, the manual save went through without a question and there is
      // nothing to confirm.
      if (game->windows.Open().empty()) return;
      game->windows.Confirm(game->windows.Open().back().id);  // it is another game
      game->tasks.Frame(0, 0);
    };
    // This first hour lets the SaveSlots write to the slots themselves, so that the files below
    // replace saves they already know.
    playForAnHour();
    for (const char* slot : {"userdata", "full_ver", "NewDataBackUp", "LongestBackUp"})
      WriteFile(game.folder / (std::string(slot) + ".dat"), foreign);
    // Tells the saves of the second hour from those of the first in the last check.
    game->S.allTime = 5000;
    playForAnHour();
    // Exactly one copy in each slot: the foreign file was kept once, and the saves that followed
    // were recognised as the game's own.
    for (const char* slot : {"userdata", "full_ver", "NewDataBackUp", "LongestBackUp"})
      EXPECT_EQ(SetAside(game.folder, slot), std::vector{foreign}) << slot;
    EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).save->allTime, 5000);
  }
}

TEST(Saving, WhatTheGameWroteItselfIsNeverSetAside) {
  Game game;
  // Each round has new SaveSlots, so the files of the round before must be recognised without
  // anything left in memory.
  for (int session = 0; session < 3; session++) {
    const NextDay title(game);
    for (int saves = 0; saves < 12; saves++) {
      // The play time grows before each save, so the backup of the longest game has to be replaced
      // again and again too.
      game->S.allTime += 300;
      game->tasks.Frame(300, 300);
    }
    game->saveManager->ManualSave();
  }
  EXPECT_EQ(ListFiles(game.folder).size(), 5) << "four slots and the settings";
}

// Two devices with a common folder, where files can't be locked for long.
TEST(Saving, OfTwoRunningGamesEachKeepsItsLastSave) {
  Game game;
  const auto play = [&](int life) {
    // Each process makes its own SaveSlots, so neither knows what the other has written except
    // through the files.
    SaveSlots slots(game.folder, *game.process->settings);
    for (int minutes = 1; minutes <= 40; minutes++) {
      slots.Write(SaveSlot::automatic, LifeAt(life, 60 * minutes));
      usleep(500);  // so that they take turns
    }
  };
  // From here on two processes run this code with the same folder.
  const pid_t other = fork();
  if (other == 0) {
    play(2);
    // Leaves without destructors and without the rest of the test, since the folder and the checks
    // belong to the parent.
    _exit(0);
  }
  play(1);
  // The files may only be counted after the other process has written its last save.
  waitpid(other, nullptr, 0);
  std::vector<std::string> texts = SetAside(game.folder, "userdata");
  EXPECT_LE(texts.size(), 2) << "one for each life, not one for each save";
  // The slot holds the save of whoever wrote last, and the other life must be among the files set
  // aside. The last save of both is at 40 minutes, thus 2400 s.
  texts.push_back(ReadFile(game.folder / "userdata.dat").value());
  for (const int life : {1, 2}) EXPECT_EQ(std::ranges::count(texts, LifeAt(life, 2400)), 1) << life;
}

TEST(Saving, ASaveBehindALinkIsSetAsideToo) {
  Game game;
  const auto synced = game.folder / "synced/life.dat";
  SaveSlots& slots = *game.process->saveSlots;
  WriteFile(synced, LifeAt(1, 60));
  // The target is relative, so it is resolved from the folder of the link. Writing to the slot
  // must change the file behind the link and not replace the link by a file.
  std::filesystem::create_symlink("synced/life.dat", game.folder / "userdata.dat");
  slots.Write(SaveSlot::automatic, LifeAt(2, 60));
  EXPECT_EQ(SetAside(game.folder, "userdata"), std::vector{LifeAt(1, 60)});
  EXPECT_EQ(ReadFile(synced), LifeAt(2, 60));

  std::filesystem::remove(synced);
  // Now a folder with a file in it takes the place of the target. It can't be read as a save, yet
  // its contents must survive the next write.
  WriteFile(synced / "what can't be read", "precious");
  slots.Write(SaveSlot::automatic, LifeAt(2, 120));
  EXPECT_EQ(ReadFile(synced), LifeAt(2, 120));
  int kept = 0;
  // Where the folder was moved to doesn't matter here, only that its file exists exactly once.
  for (const auto& entry : std::filesystem::recursive_directory_iterator(game.folder))
    kept += entry.is_regular_file() && ReadFile(entry.path()) == "precious";
  EXPECT_EQ(kept, 1);
}

TEST(Saving, WhatCannotBeSetAsideStaysInItsSlot) {
  Game game;
  const std::string foreign = ToSaveString(game->SR, game->S);
  WriteFile(game.folder / "userdata.dat", foreign);
  {
    const FullDisk full(2000);  // has room for the new save, not for the copy of the old one
    EXPECT_THROW(game.process->saveSlots->Write(SaveSlot::automatic, LifeAt(2, 60)), std::system_error);
  }
  EXPECT_EQ(ReadFile(game.folder / "userdata.dat"), foreign);
  // The foreign save is the only file: neither a partial copy nor the beginning of the new save is
  // left behind.
  EXPECT_EQ(ListFiles(game.folder).size(), 1);
}

TEST(Saving, ASlotIsReadInTheFormsOfAFile) {
  Game game;
  const std::string text = LifeAt(1, 60);
  // The mark of UTF-16 with the low byte first. The text is plain ASCII, so a zero byte after each
  // letter is enough to convert it.
  std::string wide = "\xFF\xFE";
  for (const char letter : text) (wide += letter) += '\0';
  // In turn: with the UTF-8 mark, with a line break at the end, and in UTF-16. Each must give the
  // same save.
  for (const std::string& form : {"\xEF\xBB\xBF" + text, text + "\r\n", wide}) {
    WriteFile(game.folder / "userdata.dat", form);
    const SlotContent saved = game.process->saveSlots->Read(SaveSlot::automatic);
    ASSERT_TRUE(saved.save) << saved.damage;
    EXPECT_EQ(saved.save->allTime, 60);
  }
}

TEST(Saving, OnAFullDiskASaveThatCannotBeLoadedStaysInItsSlot) {
  Game game;
  const auto slot = game.folder / "userdata.dat";
  std::string blanks;
  // An ideographic space takes three bytes in UTF-8, so this becomes 300'000 bytes without a
  // visible letter.
  for (int i = 0; i < 100'000; i++) blanks += "\u3000";
  for (const std::string& broken : {std::string("short"), std::string(5000, 'a'), blanks}) {
    // A restart in each round, so the slots don't take the new file for a change to the save of
    // the round before.
    NextDay::Restarted(game);
    WriteFile(slot, broken);
    {
      // The two long texts can't be copied under this limit. The copy of "short" would fit, but
      // the new save wouldn't, so the slot must keep its text even then.
      const FullDisk full(2000);
      EXPECT_FALSE(game->saveManager->AutoSave());
    }
    EXPECT_EQ(ReadFile(slot), broken);
    EXPECT_TRUE(game->saveManager->AutoSave());
    EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).state, State::available);
  }
  // One copy for each broken text: the failed attempts before the successful ones left no extra
  // files.
  EXPECT_EQ(CountFiles(game.folder, "userdata.damaged_"), 3);
}

// Where older versions kept it, it was lost with a damaged settings file.
TEST(Saving, TheManualSaveMovesOutOfTheSettings) {
  Game game;
  StoredSettings& settings = *game.process->settings;
  const auto rank = [&] {
    const SlotContent saved = game.process->saveSlots->Read(SaveSlot::manual);
    // -1 stands for a slot from which no save could be read.
    return saved.saveR ? saved.saveR->rank : -1;
  };
  game->SR.rank = 9;
  settings.SetString("full_ver", ToSaveString(game->SR, game->S));
  {
    // The save is longer than 2000 bytes, so it can't be moved during this restart. It must then
    // still be readable from the settings.
    const FullDisk full(2000);
    NextDay::Restarted(game);
  }
  EXPECT_EQ(rank(), 9);
  NextDay::Restarted(game);
  // The entry is emptied once its save has its own file.
  EXPECT_EQ(settings.GetString("full_ver"), "");
  EXPECT_EQ(rank(), 9);

  game->SR.rank = 10;
  game->saveManager->ManualSave();
  // The settings are damaged and then written anew by another object. The manual save no longer
  // depends on them.
  WriteFile(game.folder / "settings", "damaged");
  StoredSettings(game.folder / "settings").SetInt("language", 1);
  NextDay::Restarted(game);
  EXPECT_EQ(rank(), 10);

  // An older version that runs once more saves in the settings again.
  game->SR.rank = 11;
  settings.SetString("full_ver", ToSaveString(game->SR, game->S));
  const NextDay title(game);
  // The file of the slot wins over the entry in the settings. The save from the entry isn't
  // dropped but set aside, where the title can name it.
  EXPECT_EQ(rank(), 10);
  const SlotContent older = ReadSaveFile(title.SetAside().file);
  ASSERT_TRUE(older.saveR) << older.damage;
  EXPECT_EQ(older.saveR->rank, 11);
}

TEST(Saving, TheManualSaveIsFoundInDamagedSettings) {
  struct Case {
    const char* at;  // the first byte of this is wrong
    char wrong;
    bool isTold;  // a wrong letter in a key can't be recognised
  };
  for (const Case& each : {Case{"\nfull_ver", '?', true}, Case{"_ver", '?', false}, Case{"_ver", '\n', true},
                           Case{"\nisMobile", '?', true}}) {
    SCOPED_TRACE(std::string(each.at) + each.wrong);
    Game game;
    game->SR.rank = 9;
    const auto file = game.folder / "settings";
    StoredSettings& settings = *game.process->settings;
    settings.SetString("full_ver", ToSaveString(game->SR, game->S));
    // Further entries beside the save, so that the file has line breaks between entries for the
    // cases to damage.
    settings.SetString("exceptional", "{}");
    settings.SetInt("isMobile", 2);
    std::string text = ReadFile(file).value();
    // Overwrites one byte at the first match. Each text of the cases must occur in the file, or
    // the index would be out of range.
    text[text.find(each.at)] = each.wrong;
    WriteFile(file, text);
    // Assigns to the same object, so everything that refers to the settings of the process sees
    // the damaged file.
    settings = StoredSettings(file);
    {
      // The save can't be moved out now, so it must be found in the damaged settings themselves.
      const FullDisk full(2000);
      NextDay::Restarted(game);
      EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::manual).state, State::available);
    }
    const NextDay title(game);
    const SlotContent saved = game.process->saveSlots->Read(SaveSlot::manual);
    ASSERT_TRUE(saved.saveR);
    EXPECT_EQ(saved.saveR->rank, 9);
    // The notice names the settings file, except in the case where the damage looks like an
    // ordinary key.
    EXPECT_EQ(title.Notice().find(file.string()) != std::string::npos, each.isTold);
  }
}

// The builds of two stores share the settings file.
TEST(Saving, TheManualSaveOfAnotherStoreIsLeftAlone) {
  const std::string text = ToSaveString({}, {});
  ASSERT_GT(text.size(), 5000);
  // The second argument of StoredSettings keeps the entries of the stores apart. Both directions
  // are tried: neither build may show the other's save as its own, nor move it out of the
  // settings.
  for (const auto& [own, other] : {std::pair{"", "_EG"}, std::pair{"_EG", ""}}) {
    const TemporaryFolder folder;
    StoredSettings(folder.path / "settings", other).SetString("full_ver", text);
    StoredSettings settings(folder.path / "settings", own);
    SaveSlots slots(folder.path / "saves", settings);
    EXPECT_EQ(slots.Read(SaveSlot::manual).state, State::empty) << own;
    EXPECT_EQ(StoredSettings(folder.path / "settings", other).GetString("full_ver"), text);
  }
}

TEST(Saving, InABrowserASaveIsDoneWhenThePageHasStoredIt) {
  // Keeps the callback instead of calling it, so the test decides when the page has finished
  // storing.
  struct Browser : PlatformServices {
    std::function<void(std::string_view)> done;
    void Syncfs(const std::function<void(std::string_view)>& whenDone) override { done = whenDone; }
  };
  Game game;
  auto& page = static_cast<Browser&>(*(game.process->platform = std::make_unique<Browser>()));
  game->saveManager->ManualSave();
  game.Play(0.1);
  // The game has run on, but the page hasn't answered yet, so success must not be reported.
  EXPECT_EQ(Said(game, DomainSentence::ManualSaveSuccess_Save), 0);
  page.done("");
  game.Play(0.1);
  EXPECT_EQ(Said(game, DomainSentence::ManualSaveSuccess_Save), 1);
}

TEST(Saving, AFullDiskLosesOnlyTheNewSave) {
  Game game;
  game->SR.rank = 1;
  game->saveManager->AutoSave();
  game->saveManager->ManualSave();
  game->SR.rank = 2;
  {
    // Every way of saving is tried with rank 2 while the files saved before have rank 1.
    const FullDisk full(2000);
    game->saveManager->AutoSave();
    game->saveManager->ManualSave();
    game->saveManager->FileSave(game.folder / "export.txt");
    game->saveManager->MakeBackUp();
  }
  // Neither half-written new files nor the export may remain after a failure.
  EXPECT_EQ(CountFiles(game.folder, ".new"), 0);
  EXPECT_EQ(CountFiles(game.folder, "export"), 0);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).saveR->rank, 1);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::manual).saveR->rank, 1);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::newBackup).state, State::empty);
  EXPECT_EQ(Said(game, DomainSentence::AutoSaveFailure_Save), 1);
  EXPECT_EQ(Said(game, DomainSentence::ManualSaveFailure_Save), 1);
  EXPECT_EQ(Said(game, DomainSentence::FileSaveFailure_Save), 1);

  // With the limit gone, the next save works without a restart.
  game->saveManager->ManualSave();
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::manual).saveR->rank, 2);
}

// Kills a process that saves all the time. At any moment, the slot must contain a whole save that isn't older
// than the one before.
TEST(Saving, AKilledProcessLeavesAWholeSaveLong) {
  Game game;
  SaveSlots& slots = *game.process->saveSlots;
  // The part from the # on, which stays the same in all saves. It makes each file long, while the
  // plain first half changes only its rank.
  const std::string lasting = ToSaveString({}, game->S).substr(ToSaveString({}, game->S).find('#'));
  const auto write = [&](int64_t rank) {
    slots.Write(SaveSlot::automatic, R"({"rank":)" + std::to_string(rank) + "}" + lasting);
  };
  // The slot needs a whole save from the start, because the first process may be killed before it
  // has written anything.
  write(1);
  // A fixed seed gives the same sequence of waiting times in every run.
  std::mt19937 random(7);
  int64_t last = 1;
  for (int kill = 0; kill < 60; kill++) {
    const pid_t saver = fork();
    if (saver == 0) {
      // Has no end: only the signal stops it. It starts above the last rank seen, so a lower rank
      // afterwards means that an older save came back.
      for (int64_t rank = last + 1;; rank++) write(rank);
    }
    usleep(std::uniform_int_distribution<useconds_t>(0, 40'000)(random));
    ::kill(saver, SIGKILL);
    waitpid(saver, nullptr, 0);
    const SlotContent content = slots.Read(SaveSlot::automatic);
    ASSERT_EQ(content.state, State::available) << content.damage;
    // Equal is allowed, for a process that was killed before its first write was complete.
    EXPECT_GE(content.saveR->rank, last);
    last = content.saveR->rank;
  }
  // At least one process must have got a save through, or the loop would have tested nothing.
  EXPECT_GT(last, 1);
}

TEST(Saving, TheBackupOfTheLongestPlayedSaveIsKept) {
  Game game;
  const auto timeInLongest = [&] {
    const auto save = game.process->saveSlots->Read(SaveSlot::longestBackup).save;
    return save ? save->allTime : -1;
  };
  game->S.allTime = 100;
  game->saveManager->MakeBackUp();
  game->S.allTime = 50;
  game->saveManager->MakeBackUp();
  // The shorter game replaced the newest backup but not the longest one.
  EXPECT_EQ(timeInLongest(), 100);
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::newBackup).save->allTime, 50);

  // After a restart, the title reads its length from the file.
  const NextDay title(game);
  game->saveManager->MakeBackUp();
  EXPECT_EQ(timeInLongest(), 100);
  game->S.allTime = 101;
  game->saveManager->MakeBackUp();
  EXPECT_EQ(timeInLongest(), 101);
}

TEST(Saving, AReincarnationResetsOnlyTheDocumentOfTheLife) {
  Game game;
  game->S.reincarnation_num = 2;
  game->SR.rank = 5;
  // Writes no save by itself, so there is no file for the automatic slot yet.
  game->saveManager->DeepAscend();
  EXPECT_EQ(CountFiles(game.folder, "userdata"), 0);
  // The life has already been reset in what is saved, though the loop hasn't run a frame since.
  game->saveManager->AutoSave();  // as if the window were closed now
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).saveR->rank, 0);
  game.loop.Frame(0);
  EXPECT_EQ(game->S.reincarnation_num, 2);
  EXPECT_EQ(game->SR.rank, 0);
}

TEST(Saving, ACloudSaveReportsItsResult) {
  Game game;
  ScriptedAccount account;
  game->SR.rank = 6;
  game->saveManager->CloudSave(account);
  // The account asks for the save one frame later, so it gets this rank and not the 6 from the
  // time of the call.
  game->SR.rank = 7;  // while the player types
  game.Play(0.1);
  NextDay title(game);
  ScriptedAccount nobody;
  // The account holds no text, so nothing is loaded and a single line in the log says so.
  title.LoadFromCloud(nobody);
  EXPECT_EQ(title.log.Count(), 1);
  title.LoadFromCloud(account);
  EXPECT_TRUE(title.IsLoading());
  EXPECT_EQ(title.Loaded().saveR->rank, 7);

  EXPECT_EQ(Said(game, DomainSentence::CloudSaveSuccess_Save), 1);
  account.isStored = false;
  game->saveManager->CloudSave(account);
  game.Play(0.1);
  EXPECT_EQ(Said(game, DomainSentence::CloudSaveSuccess_Save), 1);
  EXPECT_EQ(Said(game, DomainSentence::CloudSaveFailure_Save), 1);
  // The exception must end as a message in the log, like a refused save, and not leave the task.
  account.isBroken = true;
  game->saveManager->CloudSave(account);
  game.Play(0.1);
  EXPECT_EQ(Said(game, DomainSentence::CloudSaveFailure_Save), 2);
}

TEST(Saving, TheTitleKnowsThemeAndEndingsWithoutLoadingTheSave) {
  Game game;
  StoredSettings& settings = *game.process->settings;
  EXPECT_FALSE(ExceptionalSave::Load(settings).darkMode);
  game->S.clearNum_varnel[VarnelId(11)] = 4;
  // A backup doesn't update the entry that the title reads; the autosave does.
  game->saveManager->MakeBackUp();
  EXPECT_EQ(settings.GetString("exceptional"), "");
  game->saveManager->AutoSave();
  // The list reaches up to the highest index in use: id 11 gives eleven zeros and then the 4.
  EXPECT_EQ(settings.GetString("exceptional"),
            R"({"darkMode":false,"clearNum_varnel":[0,0,0,0,0,0,0,0,0,0,0,4]})");
  EXPECT_EQ(ExceptionalSave::Load(settings).clearNum_varnel[VarnelId(11)], 4);
  // The text breaks off after a valid darkMode. None of it may be used, so the default applies.
  settings.SetString("exceptional", "{\"darkMode\":true,\"clear");
  EXPECT_FALSE(ExceptionalSave::Load(settings).darkMode);
}

TEST(LocalSaveBonus, GivesAChestEveryTwentyHours) {
  Game game;
  LocalSaveBonus& bonus = *game->localSaveBonus;
  // References into S, so the checks below see the current values without asking again.
  const double& chests = game->S.value_PermanentResource_act[PermanentResourceKind::bronzeChest];
  const bool& isRead = game->S.isRead_read[ReadKind::fileSaveBonus];
  // Time alone doesn't mark it as read; the pointer has to enter first.
  game.Play(10.5, 0.1);
  EXPECT_FALSE(isRead);
  bonus.OnPointerEnter();
  game.Play(10, 0.1);
  EXPECT_TRUE(isRead);
  bonus.OnClick();
  // The second click comes before the waiting time is over and must give nothing.
  bonus.OnClick();
  EXPECT_EQ(chests, 1);
  EXPECT_THAT(game.LogText(),
              testing::HasSubstr("You got: Bronze chest.\nThe chest can be opened on the page"));
  game.Play(5.05, 0.1);
  // Twenty hours are 72'000 s, less the 5 s played since the click.
  EXPECT_EQ(bonus.RemainTime(), 71995);
  // Skips the wait. When it has run out, the bonus counts as unread again and the next click gives
  // a chest.
  bonus.SetRemainTime(1);
  game.Play(15, 0.1);
  EXPECT_FALSE(isRead);
  bonus.OnClick();
  EXPECT_EQ(chests, 2);
}

}  // namespace
