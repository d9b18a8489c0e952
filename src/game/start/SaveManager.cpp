/*
 * Writes the running game to the save slots, to a file or to an account. The features first bring
 * their state up to date through the beforeSave event, and then ToText makes the text, so this
 * order matters. Manual and account saves are coroutines, because MayReplace may have to wait for
 * the player before another save is overwritten. Try turns an exception in the step it wraps into
 * false, which lets the callers report a failure and go on.
 */
#include "game/start/SaveManager.h"

#include <algorithm>
#include <functional>

#include "engine/DateTime.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/Option.h"
#include "game/save/SaveLocation.h"
#include "game/save/SaveString.h"
#include "game/save/Version.h"
#include "game/texts/NumberText.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Waits in game time, since nothing changes while the game is paused.
Task<> SaveRegularly(SaveManager& manager) {
  // The flag alternates from false: the save after 300 seconds fills only the automatic slot, the
  // one after 600 is backed up too, and so on.
  for (bool toBackUp = false;; toBackUp = !toBackUp) {
    co_await Scheduler::Wait(300);
    manager.AutoSave(toBackUp);
  }
}

Task<> SendToAccount(ISaveLocation& account, ISaveLocation::MakeSave make, Log& log) {
  // Stays false if the call throws, so a refusal and an error end in the same failure message.
  bool isStored = false;
  try {
    isStored = co_await account.SetUserData(std::move(make));
  } catch (const std::exception& error) {
    Debug::Log("SaveManager", error.what());
  }
  log.Add(Sentence(isStored ? DomainSentence::CloudSaveSuccess_Save : DomainSentence::CloudSaveFailure_Save));
}

// On some platforms a save has reached the disk only when Syncfs has answered.
Task<> TellWhenStored(PlatformServices& platform, Log& log) {
  // Shared with the callback, so that the place for the answer exists however late it comes. The
  // optional tells "no answer yet" from an empty string, which means success.
  const auto answer = std::make_shared<std::optional<std::string>>();
  platform.Syncfs([answer](std::string_view error) { *answer = error; });
  while (!*answer) co_await Scheduler::NextFrame();
  log.Add((*answer)->empty() ? Sentence(DomainSentence::ManualSaveSuccess_Save)
                             : Sentence(DomainSentence::ManualSaveFailure_Save, **answer));
}

// Logs an exception and returns false then.
template <class Work>
bool Try(const Work& work) try {
  work();
  return true;
} catch (const std::exception& error) {
  Debug::Log("SaveManager", error.what());
  return false;
}

}  // namespace

SaveManager::SaveManager(Main& main)
    : _main(main), _autoSaveLoop(main.tasks.StartOwned(SaveRegularly(*this))) {}

bool SaveManager::AutoSave(bool toBackUp) {
  BeforeSave();
  std::string text;
  const bool isWritten = Try([&] {
    text = ToText();
    _main.process.saveSlots->Write(SaveSlot::automatic, text);
  });
  if (!isWritten) _main.log->Add(Sentence(DomainSentence::AutoSaveFailure_Save));
  // The text was made outside the slot's write, so a backup is still tried when only that write
  // failed. It is empty if ToText itself threw, and then there is nothing to back up.
  if (toBackUp && !text.empty()) BackUp(text);
  return isWritten;
}

void SaveManager::AutoSaveManually() {
  BeforeSave();
  _main.log->Add(Sentence(Write(SaveSlot::automatic) ? DomainSentence::AutoSaveSuccess_Save
                                                     : DomainSentence::AutoSaveFailure_Save));
}

Task<bool> SaveManager::MayReplace(const Save* there) {
  const Save& now = _main.S;
  // No question is needed if there is no save to lose or if MayGoOnFrom accepts the pair.
  if (!there || MayGoOnFrom(*there, now)) co_return true;
  // Shared, because the window keeps the callback that sets it.
  const auto isConfirmed = std::make_shared<bool>(false);
  const std::string text =
      Sentence(Word("replaceOtherSave"), PlayerName(*there), DoubleTimeToDate(there->allTime),
               PlayerName(now), DoubleTimeToDate(now.allTime));
  const int question =
      _main.windows.CreateDefault([isConfirmed] { *isConfirmed = true; }, text, Name(Word("yes"))).id;
  // Waits for the window to disappear and not for a yes, so closing it in another way counts as a
  // no.
  co_await Scheduler::WaitUntil([&] { return !_main.windows.Find(question); });
  co_return *isConfirmed;
}

void SaveManager::ManualSave() { _main.tasks.Start(SaveManually()); }

Task<> SaveManager::SaveManually() {
  // Must live until the question is answered, since MayReplace gets only a pointer to the save
  // inside it.
  const SlotContent kept = _main.process.saveSlots->Read(SaveSlot::manual);
  if (!co_await MayReplace(kept.save.get())) co_return;
  // Comes after the question, so that the save has the state at the time of the answer and not of
  // the request.
  BeforeSave();
  _main.log->Add(Sentence(DomainSentence::TryManualSave_Save));
  if (Write(SaveSlot::manual))
    co_await TellWhenStored(*_main.process.platform, *_main.log);
  else
    _main.log->Add(Sentence(DomainSentence::ManualSaveFailure_Save, ""));
}

void SaveManager::FileSave(const std::filesystem::path& file) {
  BeforeSave();
  const bool isWritten = Try([&] { WriteFile(file, ToText()); });
  _main.log->Add(
      Sentence(isWritten ? DomainSentence::FileSaveSuccess_Save : DomainSentence::FileSaveFailure_Save));
}

void SaveManager::CloudSave(ISaveLocation& account) {
  const auto make = [this](std::string there) { return MakeCloudSave(std::move(there)); };
  _main.tasks.Start(SendToAccount(account, make, *_main.log));
}

Task<std::string> SaveManager::MakeCloudSave(std::string there) {
  // As in SaveManually, this local owns the other save while the coroutine waits.
  const SlotContent kept = ReadSave(there);
  if (!co_await MayReplace(kept.save.get())) co_return "";
  BeforeSave();
  co_return ToText(false);
}

std::string SaveManager::CreateFileName() {
  std::string version = CurrentVersion.ToString();
  // Leaves the dot before the extension as the only one: version 1.2.3 becomes 1_2_3.
  std::replace(version.begin(), version.end(), '.', '_');
  return "Quellmar_" + version + DateTime::UtcNow().ToLocal().ToString("_yyyy_MM_dd_HH_mm_ss") + ".txt";
}

void SaveManager::MakeBackUp() {
  // Only the event is emitted here; the device settings that BeforeSave also stores are left
  // alone.
  Try([&] { _main.beforeSave.Emit(); });
  BackUp(ToText());
}

void SaveManager::BackUp(const std::string& text) {
  SaveSlots& slots = *_main.process.saveSlots;
  // Wrapped separately, so that a failure of the newest backup doesn't prevent the longest one.
  Try([&] { slots.Write(SaveSlot::newBackup, text); });
  Try([&] {
    // An equal time doesn't replace the backup: with 500 on record, 500 is skipped and 501 is
    // written.
    if (_main.S.allTime <= slots.LongestSaveTime()) return;
    slots.Write(SaveSlot::longestBackup, text);
    // Recorded only after the write. If that throws, the old record stays and the next backup
    // tries again.
    slots.SetLongestSaveTime(_main.S.allTime);
  });
}

void SaveManager::DeepAscend() {
  Try([&] { _main.beforeSave.Emit(); });
  // From now on ToText writes an empty SaveR in place of the current one, so a save made before
  // the scene changes already belongs to the new start.
  _isReborn = true;
  // The next scene gets its own copy of S, which later changes here don't reach.
  _main.process.LoadScene(SceneKind::Generated, {std::make_shared<Save>(_main.S), nullptr});
}

void SaveManager::BeforeSave() {
  // An exception in a feature must not prevent the save.
  Try([&] { _main.beforeSave.Emit(); });
  // A Try of its own, so that an exception from the event above doesn't keep these values from
  // being stored.
  Try([&] {
    ExceptionalSave{IsOn(_main, OptionKind::darkmode), _main.S.clearNum_varnel}.Save(*_main.process.settings);
  });
}

std::string SaveManager::ToText(bool toEncrypt) const {
  return ToSaveString(_isReborn ? SaveR() : _main.SR, _main.S, {.toEncrypt = toEncrypt});
}

bool SaveManager::Write(SaveSlot slot) {
  return Try([&] { _main.process.saveSlots->Write(slot, ToText()); });
}

void SaveAndLeave(Main* running, std::function<void()> leave) {
  // Without a running game, or after a successful save, it leaves at once. Otherwise the callback
  // moves into the window and runs only if the player confirms. Callers therefore can't assume
  // that it has run on return, and whatever it refers to must outlive the window.
  if (!running || running->saveManager->AutoSave()) return leave();
  running->windows.CreateDefault(std::move(leave), Sentence(Word("couldNotSave")), Name(Word("leaveAnyway")));
}
