/*
 * Reads the four save slots, tells the player of any that are damaged, and turns the choice of a
 * slot, a file, a cloud copy or a new game into the documents in _process.next. A new game goes
 * through StartNewGame, which empties them; the other choices meet in LoadWithCompatibilityCheck,
 * which refuses what this build can't load and copies the rest. Both then start LoadMain, which
 * fills the bar and changes to the Generated scene. _isLoading is set there and never cleared in
 * this scene, so the first choice that gets through is the only one.
 */
#include "game/save/StartScene.h"

#include "engine/DateTime.h"
#include "engine/Log.h"
#include "game/numbers/NumberText.h"
#include "game/Process.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/PlayerName.h"
#include "game/save/Save.h"
#include "game/save/SaveManager.h"
#include "game/save/SaveR.h"
#include "game/save/Upkeep.h"
#include "game/save/Version.h"
#include "game/settings/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

std::vector<std::pair<SaveSlot, std::string>> SlotNames() {
  return {{SaveSlot::automatic, Name(Word("automaticSave"))},
          {SaveSlot::manual, Name(OtherId(OtherKind::Load_from_manual))},
          {SaveSlot::newBackup, Name(OtherId(OtherKind::LoadNewBackup))},
          {SaveSlot::longestBackup, Name(OtherId(OtherKind::LoadLongestBackup))}};
}

// Who has made it night at the title goes on at night.
void TakeColorsAlong(const Process& process) {
  if (!process.next.save) return;
  Save& save = *process.next.save;
  const auto option = static_cast<size_t>(OptionId(OptionKind::darkmode).Order);
  if (option >= save.options_isOn.size()) return;  // an older life takes them along by itself
  // The title's choice wins over the one in the save; the option and colorMode are set together so
  // that they agree.
  save.colorMode = save.options_isOn[option] = ExceptionalSave::Load(*process.settings).darkMode;
}

}  // namespace

StartScene::StartScene(Process& process) : account(process, windows, tasks), _process(process) {
  tasks.Start(ReadSlots());
}

// One in each frame, so that the title is there at once.
Task<> StartScene::ReadSlots() {
  for (SaveSlot slot :
       {SaveSlot::automatic, SaveSlot::manual, SaveSlot::newBackup, SaveSlot::longestBackup}) {
    _slots[static_cast<size_t>(slot)] = _process.saveSlots->Read(slot);
    co_await Scheduler::NextFrame();
  }
  if (const auto& longest = Content(SaveSlot::longestBackup).save) {
    _process.saveSlots->SetLongestSaveTime(longest->allTime);
  }
  // Comes after the loop because the notice sets the damaged slots against those that are left.
  TellOfDamage();
}

// What can't be read, what becomes of it, and what is left. The player hears of it before choosing.
void StartScene::TellOfDamage() {
  std::string text, left;
  for (const auto& [slot, name] : SlotNames()) {
    const SlotContent& life = Content(slot);
    // The comma goes before every name but the first: with manual and newBackup available, `left`
    // is the one name, the comma, the other.
    if (life.state == SlotContent::State::available) left += (left.empty() ? "" : Name(Word("comma"))) + name;
    if (life.state != SlotContent::State::damaged) continue;
    Debug::Log("StartScene", life.damage);  // only those who repair it need to know
    text += name + ": " + Sentence(Word("cannotBeRead")) + "\n\n";
  }
  if (text.empty()) return;
  if (!left.empty()) text += Sentence(Word("stillReadable"), left);
  windows.ShowFitting(std::move(text));
}

void StartScene::Confirm(std::string sentence, Windows::Action action) {
  windows.CreateLarge(std::move(action), std::move(sentence), Name(OtherId(OtherKind::Yes)));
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
  // An empty `next` stands for a new life; this also drops documents left there by an earlier
  // choice.
  _process.next = {};
  tasks.Start(LoadMain());
}

void StartScene::Load(SaveSlot slot) {
  // Looks the slot up when it runs, so after the player's yes, not when the window opens.
  const auto load = [this, slot] { LoadWithCompatibilityCheck(Content(slot)); };
  // A spare copy costs the life that was led since: no tap that went astray may load it.
  if (IsMobile(_process) && slot == SaveSlot::automatic) return load();
  Confirm(Sentence(slot == SaveSlot::automatic ? DomainSentence::AutoLoadConfirmation_Save
                                               : DomainSentence::OtherLoadConfirmation_Save),
          load);
}

void StartScene::LoadFile(const std::filesystem::path& file) {
  const SlotContent life = ReadLifeFrom(file);
  // An unreadable file is only logged here; AskToReplace passes it on, and
  // LoadWithCompatibilityCheck returns at once for want of documents.
  if (!life.saveR) log.Add(Sentence(DomainSentence::LoadFailureAnnounce_Save));
  AskToReplace(life);
}

void StartScene::LoadFromCloud(ISaveLocation& cloud) { tasks.Start(ReadAccount(cloud)); }

Task<> StartScene::ReadAccount(ISaveLocation& cloud) {
  // Stands outside the try so that a failed download leaves it empty and ends in the same message
  // as a text that is no save.
  SlotContent life;
  try {
    life = ReadLife(co_await cloud.GetUserData());
  } catch (const std::exception& error) {
    Debug::Log("StartScene", error.what());
  }
  if (!life.saveR) log.Add(Sentence(DomainSentence::CloudLoadFailure_Save));
  AskToReplace(life);
}

// A life from elsewhere takes the automatic slot with its first save.
void StartScene::AskToReplace(const SlotContent& life) {
  const auto& current = Content(SaveSlot::automatic).save;
  // Only an available life has a save to dereference below, and without a current life there is
  // none to compare it with, so either case skips the question.
  if (!current || life.state != SlotContent::State::available) return LoadWithCompatibilityCheck(life);
  // The lambda keeps its own copy of `life`: the callers' locals are gone when the player answers.
  Confirm(Sentence(Word("replaceLife"), PlayerName(*life.save), DoubleTimeToDate(life.save->allTime),
                   PlayerName(*current), DoubleTimeToDate(current->allTime)),
          [this, life] { LoadWithCompatibilityCheck(life); });
}

void StartScene::TellOfFailure(const std::exception& reason) {
  Debug::Log("StartScene", reason.what());
  const bool isNewer = dynamic_cast<const NewerSave*>(&reason);
  windows.ShowFitting(
      Sentence(isNewer ? DomainSentence::NoCompatibility_Save : DomainSentence::Inavailable_Save));
}

void StartScene::LoadWithCompatibilityCheck(const SlotContent& life) {
  // Keeps a second click, or a window answered late, from starting LoadMain twice.
  if (_isLoading || !life.save || !life.saveR) return;
  if (!CanLoad(*life.save)) {
    windows.CreateDefault({}, Sentence(DomainSentence::NoCompatibility_Save), Name(Word("ok")));
    return;
  }
  // Copies, since `life` is const and may be a slot that PopUpSentence still reads.
  _process.next = {std::make_unique<Save>(*life.save), std::make_unique<SaveR>(*life.saveR)};
  tasks.Start(LoadMain());
}

// The way there is short, but it is a way: the bar fills in eleven steps.
Task<> StartScene::LoadMain() {
  constexpr int steps = 11;
  _isLoading = true;
  for (int i = 0; i < steps; ++i) {
    // Runs from 0 to 10/11, about 0.91, during 1.1 seconds of waits; then the scene changes.
    _progress = double(i) / steps;
    co_await Scheduler::Wait(0.1);
  }
  TakeColorsAlong(_process);
  _process.LoadScene(SceneKind::Generated);
}

// Loads the stored settings whole and flips one value, so that saving them keeps the others; the
// title is then loaded afresh in the new colors.
void StartScene::SwitchColors() {
  ExceptionalSave known = ExceptionalSave::Load(*_process.settings);
  known.darkMode = !known.darkMode;
  known.Save(*_process.settings);
  _process.LoadScene(SceneKind::Start);
}

// The order matters: damage is told before emptiness, and only a save that exists and can be
// loaded has its fields read below.
std::string StartScene::PopUpSentence(SaveSlot slot) const {
  const SlotContent& life = Content(slot);
  if (life.state == SlotContent::State::damaged) return Sentence(Word("cannotBeRead"));
  if (!life.save) return Sentence(DomainSentence::NoSaveData_Save);
  if (!CanLoad(*life.save)) return Sentence(DomainSentence::DifferentVersion_Save);

  const auto column = [](const std::string& text) { return "<indent=35%>" + text + "</indent>"; };
  const DateTime last = DateTime::FromStored(life.save->lastLocalTime);
  // Negative if the clock was set back or the time zone changed since; the bracket is then left
  // out.
  const double away = DateTime::UtcNow().ToLocal() - last;
  const std::string since =
      last.ToString("MM/dd/yyyy") + (away > 0 ? " (" + StringifyTimeDiff(away) + ")" : "");
  const SentenceId sentence = slot == SaveSlot::newBackup ? DomainSentence::LastLoginBackup_SaveInavailable
                              : slot == SaveSlot::longestBackup ? DomainSentence::LongestBackup
                              : slot == SaveSlot::automatic     ? DomainSentence::LastLoginAuto_SaveAvailable
                                                            : DomainSentence::LastLoginOther_SaveAvailable;
  return Sentence(sentence, column(PlayerName(*life.save)), column(DoubleTimeToDate(life.save->allTime)),
                  column(since));
}
