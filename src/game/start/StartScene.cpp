/*
 * Turns the player's choice of a save, or of none, into the documents from which the game is made.
 * ReadSlots fills the slots over several frames, and the buttons and tooltips look them up through
 * Content. Slots, files and the cloud save come together in LoadWithCompatibilityCheck; it and
 * StartNewGame start LoadMain, which hands the documents to Process with the next scene. Questions
 * are answered later, so their actions look things up afresh or hold a copy, and _isLoading is
 * tested when they run.
 */
#include "game/start/StartScene.h"

#include "engine/DateTime.h"
#include "engine/Log.h"
#include "engine/StoredSettings.h"
#include "engine/Text.h"
#include "game/Process.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/Save.h"
#include "game/save/SaveLocation.h"
#include "game/save/SaveR.h"
#include "game/save/Version.h"
#include "game/start/MobileUI.h"
#include "game/start/SaveManager.h"
#include "game/start/SaveMigration.h"
#include "game/texts/NumberText.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Seconds of play
constexpr double WorthKeeping = 60;

std::vector<std::pair<SaveSlot, std::string>> SlotNames() {
  return {{SaveSlot::automatic, Name(Word("automaticSave"))},
          {SaveSlot::manual, Name(OtherId(OtherKind::Load_from_manual))},
          {SaveSlot::newBackup, Name(OtherId(OtherKind::LoadNewBackup))},
          {SaveSlot::longestBackup, Name(OtherId(OtherKind::LoadLongestBackup))}};
}

// The theme that was chosen on the start screen also holds in the loaded game. A device that has stored none
// takes the one of the save.
std::shared_ptr<const Save> InThisTheme(const Save& save, const Process& process) {
  // Works on a copy, since the slot goes on sharing the loaded save. The theme stands in two
  // places, colorMode and the option, and both are set so that they agree.
  const auto themed = std::make_shared<Save>(save);
  const auto option = static_cast<size_t>(OptionId(OptionKind::darkmode).Order);
  const auto known = ExceptionalSave::Find(*process.settings);
  if (known && option < save.options_isOn.size())  // a save from before the option takes the theme by itself
    themed->colorMode = themed->options_isOn[option] = known->darkMode;
  return themed;
}

}  // namespace

// The account is given windows and tasks, so both must exist before it: windows is declared ahead
// of it, and tasks is inherited.
StartScene::StartScene(Process& process) : account(process, windows, tasks), _process(process) {
  tasks.Start(ReadSlots());
}

// Reads one slot in each frame, so that the start screen appears at once.
Task<> StartScene::ReadSlots() {
  for (SaveSlot slot :
       {SaveSlot::automatic, SaveSlot::manual, SaveSlot::newBackup, SaveSlot::longestBackup}) {
    _slots[static_cast<size_t>(slot)] = _process.saveSlots->Offer(slot);
    co_await Scheduler::NextFrame();
  }
  if (const auto& longest = Content(SaveSlot::longestBackup).save) {
    _process.saveSlots->SetLongestSaveTime(longest->allTime);
  }
  // Waits for the last slot, because the message also names the slots that can still be read.
  TellOfDamage();
  _setAside = _process.saveSlots->SetAside();
}

// Tells the player which slots can't be read, and which others can, and of damaged settings.
void StartScene::TellOfDamage() {
  std::string text, left;
  for (const auto& [slot, name] : SlotNames()) {
    const SlotContent& saved = Content(slot);
    if (saved.state == SlotContent::State::available)
      left += (left.empty() ? "" : Name(Word("comma"))) + name;
    if (saved.state != SlotContent::State::damaged) continue;
    Debug::Log("StartScene", saved.damage);
    text += name + ": " + Sentence(Word("cannotBeRead")) + "\n\n";
  }
  // Tested before the damage of the settings is added, so that damaged settings alone don't bring
  // up the list of readable slots.
  if (!text.empty() && !left.empty()) text += Sentence(Word("stillReadable"), left) + "\n\n";
  if (_process.settings->TakeNewDamage())
    text += Sentence(Word("settingsDamaged"), _process.settings->File().string());
  if (!text.empty()) windows.ShowFitting(std::string(Trim(text)));
}

void StartScene::Confirm(std::string sentence, Windows::Action action) {
  windows.CreateDefault(std::move(action), std::move(sentence), Name(OtherId(OtherKind::Yes)),
                        Windows::Width::large);
}

void StartScene::ClickToStart() {
  if (Content(SaveSlot::automatic).saveR) {
    Load(SaveSlot::automatic);
  } else {
    Confirm(Sentence(DomainSentence::NewGameConfirmationFirstTime_Save), [this] { StartNewGame(); });
  }
}

void StartScene::NewGame() {
  Confirm(Sentence(DomainSentence::NewGameConfirmationAfterSecond_Save), [this] { StartNewGame(); });
}

void StartScene::StartNewGame() {
  if (_isLoading) return;
  tasks.Start(LoadMain({}));
}

void StartScene::Load(SaveSlot slot) {
  // Captures the slot and not its content, so the content is looked up when the player agrees.
  const auto load = [this, slot] { LoadWithCompatibilityCheck(Content(slot)); };
  // Loading a backup loses the progress since then, so an accidental tap must not do it.
  if (IsMobile(_process) && slot == SaveSlot::automatic) return load();
  Confirm(Sentence(slot == SaveSlot::automatic ? DomainSentence::AutoLoadConfirmation_Save
                                               : DomainSentence::OtherLoadConfirmation_Save),
          load);
}

void StartScene::LoadFile(const std::filesystem::path& file) {
  const SlotContent saved = ReadSaveFile(file);
  if (!saved.saveR) log.Add(Sentence(DomainSentence::LoadFailureAnnounce_Save));
  // A failed read goes this way too: without both documents LoadWithCompatibilityCheck returns and
  // nothing is loaded.
  AskToReplace(saved);
}

void StartScene::LoadFromCloud(ISaveLocation& cloud) { tasks.Start(ReadAccount(cloud)); }

Task<> StartScene::ReadAccount(ISaveLocation& cloud) {
  SlotContent saved;
  try {
    saved = ReadSave(co_await cloud.GetUserData());
  } catch (const std::exception& error) {
    Debug::Log("StartScene", error.what());
  }
  // A failed attempt doesn't replace _cloud, so the tooltip goes on showing what was last read.
  if (saved.saveR)
    _cloud = saved;
  else
    log.Add(Sentence(DomainSentence::CloudLoadFailure_Save));
  AskToReplace(saved);
}

// A save from elsewhere overwrites the automatic slot at its first autosave, so the player is asked.
void StartScene::AskToReplace(const SlotContent& saved) {
  const auto& current = Content(SaveSlot::automatic).save;
  if (!current || saved.state != SlotContent::State::available) return LoadWithCompatibilityCheck(saved);
  // The action holds its own copy of `saved`, because the caller's object is gone by the time the
  // player answers.
  Confirm(Sentence(Word("replaceSave"), PlayerName(*saved.save), DoubleTimeToDate(saved.save->allTime),
                   PlayerName(*current), DoubleTimeToDate(current->allTime)),
          [this, saved] { LoadWithCompatibilityCheck(saved); });
}

void StartScene::TellOfFailure(const std::exception& reason) {
  Debug::Log("StartScene", reason.what());
  const bool isNewer = dynamic_cast<const NewerSave*>(&reason);
  windows.ShowFitting(
      Sentence(isNewer ? DomainSentence::NoCompatibility_Save : DomainSentence::Inavailable_Save));
}

void StartScene::LoadWithCompatibilityCheck(const SlotContent& saved) {
  if (_isLoading || !saved.save || !saved.saveR) return;
  // PrepareDocuments makes the same test and throws, but that is when the game is being made; here
  // the player is told before the progress bar starts.
  if (!CanLoad(*saved.save)) {
    windows.CreateDefault({}, Sentence(DomainSentence::NoCompatibility_Save), Name(Word("ok")));
    return;
  }
  tasks.Start(LoadMain({saved.save, saved.saveR}));
}

// Shows a progress bar for 1.1 seconds before the game is loaded.
Task<> StartScene::LoadMain(SaveDocuments from) {
  constexpr int steps = 11;
  // Nothing in this scene sets it back, so no second load can be started while the bar runs.
  _isLoading = true;
  const auto& replaced = Content(SaveSlot::automatic).save;
  // This must come before the new game is made, since its autosaves write over this slot. A loss
  // of 59 seconds is let go, and one of 60 is kept. For a new game from.save is null.
  if (replaced && SecondsLost(*replaced, from.save.get()) >= WorthKeeping)
    _process.saveSlots->Keep(SaveSlot::automatic);
  for (int i = 0; i < steps; ++i) {
    // There are eleven waits of 0.1 seconds, with the progress going from 0 to 10/11. Integer
    // division would give 0 throughout, hence the double.
    _progress = double(i) / steps;
    co_await Scheduler::Wait(0.1);
  }
  if (from.save) from.save = InThisTheme(*from.save, _process);
  _process.LoadScene(SceneKind::Generated, std::move(from));
}

void StartScene::SwitchColors() {
  // The whole record is read and written back, so its other fields are kept. The start scene is
  // then loaded anew, which reads the slots again.
  ExceptionalSave known = ExceptionalSave::Load(*_process.settings);
  known.darkMode = !known.darkMode;
  known.Save(*_process.settings);
  _process.LoadScene(SceneKind::Start, {});
}

std::string StartScene::PopUpSentence(std::optional<SaveSlot> slot) const {
  // No slot stands for the cloud save. Damage is tested before a missing save, so that a damaged
  // slot isn't reported as an empty one.
  const SlotContent& saved = slot ? Content(*slot) : _cloud;
  if (saved.state == SlotContent::State::damaged) return Sentence(Word("cannotBeRead"));
  if (!saved.save)
    return Sentence(slot ? DomainSentence::NoSaveData_Save : DomainSentence::CloudLoadGuide_Save);
  if (!CanLoad(*saved.save)) return Sentence(DomainSentence::DifferentVersion_Save);

  const auto column = [](const std::string& text) { return "<indent=35%>" + text + "</indent>"; };
  const DateTime last = DateTime::FromStored(saved.save->lastLocalTime);
  // Both times are local. If the clock was set back and the difference isn't positive, the date
  // stands alone.
  const double away = _process.GetDateTimeNow().ToLocal() - last;
  const std::string since =
      last.ToString("MM/dd/yyyy") + (away > 0 ? " (" + StringifyTimeDiff(away) + ")" : "");
  // An empty `slot` equals none of these, so the cloud save shares the last sentence with the
  // manual slot.
  const SentenceId sentence = slot == SaveSlot::newBackup ? DomainSentence::LastLoginBackup_SaveInavailable
                              : slot == SaveSlot::longestBackup ? DomainSentence::LongestBackup
                              : slot == SaveSlot::automatic     ? DomainSentence::LastLoginAuto_SaveAvailable
                                                            : DomainSentence::LastLoginOther_SaveAvailable;
  return Sentence(sentence, column(PlayerName(*saved.save)), column(DoubleTimeToDate(saved.save->allTime)),
                  column(since));
}
