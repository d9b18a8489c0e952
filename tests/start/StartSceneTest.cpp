/*
 * Plays the title screen without a real scene change. Title saves a game, runs a StartScene in a
 * frame loop and replaces LoadScene by a function that records the requested scene and save. A
 * test triggers a button, answers the windows with Agree, and lets time pass with Wait, since a
 * load is requested only after a transition. The later tests check the parts around it: reading
 * save files, the stored layout, the folder lock, and a save with impossible numbers.
 */
#include "game/start/StartScene.h"

#include <gmock/gmock.h>

#include "engine/Files.h"
#include "engine/FolderLock.h"
#include "engine/StoredSettings.h"
#include "game/clock/OfflineBonus.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/Save.h"
#include "game/save/SaveString.h"
#include "game/start/Language.h"
#include "game/start/MobileUI.h"
#include "game/start/SaveManager.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SlotKind.h"
#include "support/Game.h"

namespace {

// The title screen on a machine with saves.
struct Title {
  Title() {
    game->S.PlayerName = "Ilse";
    game->S.allTime = 7200;
    game->saveManager->AutoSave();
    game.process->LoadScene = [this](SceneKind kind, const SaveDocuments& from) {
      asked = kind;
      loaded = from.save;
    };
    // The scene is built when the loop runs this function, so `scene` can be used only after the
    // frames of the Wait below.
    loop.ChangeScene([this] {
      auto made = std::make_unique<StartScene>(*game.process);
      scene = made.get();
      return made;
    });
    Wait(0.2);
  }
  // Advances in frames of 0.02 s instead of one long step, so that transitions run as they would
  // in play.
  void Wait(double seconds) {
    for (; seconds > 0; seconds -= 0.02) loop.Frame(0.02);
  }
  // Answers the newest window. One must be open, because back() of an empty list is undefined.
  void Agree() { scene->windows.Confirm(scene->windows.Open().back().id); }

  // Declared before the loop and so destroyed after it, because the scene holds on to the process
  // of this game.
  Game game;
  FrameLoop loop;
  StartScene* scene = nullptr;
  std::optional<SceneKind> asked;
  std::shared_ptr<const Save> loaded;
};

}  // namespace

TEST(StartScene, ContinueLoadsTheAutomaticSave) {
  Title title;
  title.scene->ClickToStart();
  if (!IsMobile(*title.game.process)) title.Agree();
  title.Wait(1);
  EXPECT_FALSE(title.asked);  // the transition takes a little over a second
  // A load is already under way here. If this new game replaced it, `loaded` would be null below,
  // because a new game is started without a save.
  title.scene->NewGame();
  title.Agree();  // too late
  title.Wait(0.3);
  EXPECT_EQ(title.asked, SceneKind::Generated);
  ASSERT_TRUE(title.loaded);
  EXPECT_EQ(title.loaded->PlayerName, "Ilse");
}

TEST(StartScene, AThemeChangedAtTheTitleAppliesToTheLoadedSave) {
  Title title;
  ASSERT_EQ(title.game->S.colorMode, 0);
  // The scene change is merely recorded, so the same StartScene goes on. The automatic save still
  // has mode 0, hence the 1 in the loaded save has to come from the device's settings.
  title.scene->SwitchColors();
  EXPECT_EQ(title.asked, SceneKind::Start);
  title.scene->ClickToStart();
  if (!IsMobile(*title.game.process)) title.Agree();
  title.Wait(1.3);
  ASSERT_TRUE(title.loaded);
  EXPECT_EQ(title.loaded->colorMode, 1);
}

TEST(StartScene, WithoutItsSettingsTheDeviceTakesTheThemeOfTheSave) {
  Title title;
  title.game->S.colorMode = title.game->S.options_isOn[OptionId(OptionKind::darkmode).Order] = true;
  title.game->saveManager->AutoSave();
  *title.game.process->settings = StoredSettings(title.game.folder / "lost");
  title.scene->LoadFile(title.game.folder / "userdata.dat");
  title.Agree();
  title.Wait(1.3);
  ASSERT_TRUE(title.loaded);
  EXPECT_EQ(title.loaded->colorMode, 1);
}

TEST(StartScene, LoadingABackupAsksFirst) {
  // Two seconds are well beyond the transition, so a load that didn't wait for an answer would
  // have been recorded by then.
  Title title;
  ASSERT_TRUE(IsMobile(*title.game.process));
  title.scene->Load(SaveSlot::newBackup);
  title.Wait(2);
  EXPECT_FALSE(title.asked);
  EXPECT_EQ(title.scene->windows.Open().size(), 1u);
}

TEST(StartScene, ANewGameAsksFirst) {
  Title title;
  // The new game, too, waits for an answer. The transition begins with Agree, and no save is
  // passed on.
  title.scene->NewGame();
  title.Wait(2);
  EXPECT_FALSE(title.scene->IsLoading());
  title.Agree();
  title.Wait(1.3);
  EXPECT_EQ(title.asked, SceneKind::Generated);
  EXPECT_FALSE(title.loaded);
}

// Two quick clicks mustn't cost a game that is played for months.
TEST(StartScene, AGameThatLosesItsSlotIsSetAside) {
  enum { NewGame, OlderSave, OtherDevice, PlayedOn };
  // The saved game has 7200 s of play. A new game, a save with 60 s less, and one with an hour
  // more but the same clock time can't be its continuation, so it must be kept. In the last case
  // an hour was played while the clock advanced by two, which is the same game played on, so
  // nothing is set aside.
  for (const int way : {NewGame, OlderSave, OtherDevice, PlayedOn}) {
    Title title;
    Save& S = title.game->S;
    Save other = S;
    other.allTime += way == OlderSave ? -60 : 3600;
    // The stored time counts ticks, not seconds.
    if (way == PlayedOn) other.lastLocalTime += 7200 * DateTime::TicksPerSecond;
    if (way == NewGame)
      title.scene->NewGame();
    else
      title.scene->LoadWithCompatibilityCheck(
          {SlotContent::State::available, std::make_shared<Save>(other), std::make_shared<SaveR>()});
    if (way == NewGame) title.Agree();
    title.Wait(1.3);
    SaveSlots& slots = *title.game.process->saveSlots;
    // Stands for the first automatic save of the game just loaded, which takes over the slot.
    slots.Write(SaveSlot::automatic, ToSaveString({}, other));
    const auto kept = slots.SetAside().save;
    EXPECT_EQ(kept ? kept->allTime : 0, way == PlayedOn ? 0 : S.allTime) << way;
  }
}

TEST(StartScene, AFileThatIsNoSaveIsReported) {
  Title title;
  title.scene->LoadFile(title.game.folder / "settings");
  EXPECT_EQ(title.scene->log.Count(), 1);
  EXPECT_FALSE(title.scene->IsLoading());
}

TEST(MobileUI, TheLayoutIsStoredForTheDevice) {
  Title title;
  Process& process = *title.game.process;
  EXPECT_TRUE(IsMobile(process));
  SwitchMode(process, title.scene->windows, nullptr);
  title.Agree();
  EXPECT_FALSE(IsMobile(process));
  EXPECT_EQ(title.asked, SceneKind::Start);

  // An explicit switch counts as an answer to the offer, so no window may open.
  OfferMobileOnce(process, title.scene->windows, nullptr);
  EXPECT_TRUE(title.scene->windows.Open().empty()) << "he has just chosen";
  process.settings->SetInt("isMobile_confirmed", 0);
  OfferMobileOnce(process, title.scene->windows, nullptr);
  EXPECT_EQ(title.scene->windows.Open().size(), 1u);
  // Declining is an answer as well: the offer doesn't come back.
  title.scene->windows.Cancel(title.scene->windows.Open().back().id);
  OfferMobileOnce(process, title.scene->windows, nullptr);
  EXPECT_TRUE(title.scene->windows.Open().empty());
}

TEST(StartScene, LoadingAFileAsksBeforeItReplacesTheSave) {
  Title title;
  title.game->S.PlayerName = "Ada";
  // Writes to the given path and leaves the automatic slot alone. The slot still belongs to Ilse,
  // so the question can name both players, the loaded one first. Both have the same 7200 s, shown
  // as 2h.
  title.game->saveManager->FileSave(title.game.folder / "export.txt");
  title.scene->LoadFile(title.game.folder / "export.txt");
  EXPECT_FALSE(title.scene->IsLoading());
  ASSERT_EQ(title.scene->windows.Open().size(), 1u);
  EXPECT_THAT(title.scene->windows.Open().back().explainText, testing::ContainsRegex("Ada.*2h.*Ilse.*2h"));
  title.Agree();
  title.Wait(1.3);
  ASSERT_TRUE(title.loaded);
  EXPECT_EQ(title.loaded->PlayerName, "Ada");
}

TEST(StartScene, AFileCanBeginWithAByteOrderMark) {
  const TemporaryFolder folder;
  Save save;
  save.PlayerName = "Ada";
  // The line end imitates a file that went through a text editor. It must not count as damage.
  const std::string text = ToSaveString({}, save) + "\r\n";
  std::string littleEndian = "\xFF\xFE", bigEndian = "\xFE\xFF";
  for (const char letter : text) {
    // Widens a letter to two bytes by adding a zero, which is correct UTF-16 as long as the text
    // is ASCII. The braces append two characters; a string literal would end at the zero.
    littleEndian += {letter, '\0'};
    bigEndian += {'\0', letter};
  }
  for (const std::string& bytes : {"\xEF\xBB\xBF" + text, littleEndian, bigEndian}) {
    WriteFile(folder.path / "export.txt", bytes);
    const SlotContent saved = ReadSaveFile(folder.path / "export.txt");
    ASSERT_TRUE(saved.save) << saved.damage;
    EXPECT_EQ(saved.save->PlayerName, "Ada");
  }
}

TEST(StartScene, WithAnUnwritableFolderTheGameAsksBeforeLeavingWithoutSaving) {
  Title title;
  Main& main = *title.game;
  std::filesystem::remove_all(title.game.folder);
  // A file with the folder's name makes it impossible to write a save inside it.
  WriteFile(title.game.folder, "in the way");
  // ASSERT leaves just this lambda, not the test, and needs it to return nothing.
  const auto answer = [&main](bool yes) {
    ASSERT_EQ(main.windows.Open().size(), 1u);
    const int id = main.windows.Open().back().id;
    yes ? main.windows.Confirm(id) : main.windows.Cancel(id);
  };

  SwitchMode(main.process, main.windows, &main);
  answer(true);
  answer(false);  // declines to leave without saving
  // The new layout may be stored only after the player agrees to leave, so declining leaves the
  // old one in force.
  EXPECT_TRUE(IsMobile(main.process));
  ChangeLanguage(main.process, &main, LanguageKind::english);
  EXPECT_FALSE(title.asked);
  answer(true);
  EXPECT_EQ(title.asked, SceneKind::Start);

  title.scene->SwitchColors();
  // The theme can still be read back from the settings in memory, although their folder is gone.
  EXPECT_TRUE(ExceptionalSave::Load(*main.process.settings).darkMode);
}

TEST(FolderLock, IsHeldByOneProcessAtATime) {
  const TemporaryFolder folder;
  std::optional<FolderLock> first(folder.path / "data");
  EXPECT_FALSE(first->IsHeldByAnother());
  // A second lock object in the same process counts as another holder. It ends with this statement
  // and must not release the first one's lock as it goes.
  EXPECT_TRUE(FolderLock(folder.path / "data").IsHeldByAnother());
  first.reset();
  EXPECT_FALSE(FolderLock(folder.path / "data").IsHeldByAnother());
}

TEST(EditedSave, TheGameRunsAndSavesWithImpossibleNumbers) {
  Game game;
  // The numbers are far outside what play can produce: equipment that doesn't exist, the same ally
  // twice, hundreds of thousands of slots and a hugely negative level. Loading has to bring them
  // into range before loops or lookups use them.
  game->S.currentPartyEquipments = {500, 0, 0, 0, 0};
  game->S.currentPartyAllyKinds = {AllyKind::You, AllyKind::You};
  game->S.levelEffectDataNew.M_Add[MultipleEffectKind::m_slot_num][SlotId(SlotKind::partySlot).Order] =
      600'000;
  game->S.uniqueEquipmentSave.dic[1] = {.exp = 1e12, .level = -1'000'000'000'000};
  game->S.currentPartyUniqueEquipments = {1, 0, 0, 0, 0};
  game.Reload();
  GrantOfflineBonus(*game, 20);
  // A little over a second, so that the work done once a second runs too.
  game.Play(1.1);
  EXPECT_EQ(game->S.currentPartyEquipments[0], 0);
  EXPECT_EQ(game->S.currentPartyAllyKinds.size(), 1u);
  EXPECT_GT(game->S.uniqueEquipmentSave.dic[1].level, 0);
  ASSERT_TRUE(game->saveManager->AutoSave());
  EXPECT_EQ(game.process->saveSlots->Read(SaveSlot::automatic).damage, "");
}
