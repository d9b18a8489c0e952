/*
 * Decides what each button of the start screen shows and does, and hands the chosen save to the
 * next game. The constructor reads the slots once, and later answers about them come from these
 * stored contents, not from the disk. A click yields an Answer for the screen to carry out; if
 * that is a question, the screen comes back through Confirm. Each successful way ends by filling
 * `_process.next` and setting `_isLoading`, after which further clicks and loads answer with
 * nothing.
 */
#include "game/save/SaveSelect.h"

#include "engine/DateTime.h"
#include "game/core/Log.h"
#include "game/core/NumberText.h"
#include "game/core/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/texts/Texts.h"
#include "kinds/OtherKind.h"
#include "kinds/SentenceKind.h"

using enum SaveSelect::Button;
using State = SlotContent::State;
using Answer = SaveSelect::Answer;

namespace {

// {0}: what is wrong.
constexpr SentenceId CannotBeRead(SentenceKind::reserved183);
// {0}: the names of the buttons that lead on.
constexpr SentenceId StillReadable(SentenceKind::reserved184);

// Ties a button to its slot. The new game, file and cloud buttons have no row in the table below,
// so InfoOf gives nullptr and ContentOf an empty content for them.
struct ButtonInfo {
  SaveSelect::Button button;
  SaveSlot slot;
  OtherId name;
  SentenceId available;
};
// The order of the rows is also the order of the names in the log.
constexpr ButtonInfo SlotButtons[] = {
    {clickToStart, SaveSlot::automatic, OtherKind::Auto_Save, DomainSentence::LastLoginAuto_SaveAvailable},
    {manual, SaveSlot::manual, OtherKind::Load_from_manual, DomainSentence::LastLoginOther_SaveAvailable},
    {newBackup, SaveSlot::newBackup, OtherKind::LoadNewBackup,
     DomainSentence::LastLoginBackup_SaveInavailable},
    {longestBackup, SaveSlot::longestBackup, OtherKind::LoadLongestBackup, DomainSentence::LongestBackup}};

const ButtonInfo* InfoOf(SaveSelect::Button button) {
  for (const ButtonInfo& info : SlotButtons)
    if (info.button == button) return &info;
  return nullptr;
}

std::string Indent(const std::string& text) { return "<indent=35%>" + text + "</indent>"; }

// Who it is, how long they have played, and when they were last here.
std::string Describe(SentenceId sentence, const Save& save) {
  const DateTime last = DateTime::FromStored(save.lastLocalTime);
  std::string lastTime = last.ToString("MM/dd/yyyy");
  // Left out if the stored time isn't in the past, as when the clock has been set back since.
  if (const double ago = DateTime::UtcNow().ToLocal() - last; ago > 0)
    lastTime += " (" + StringifyTimeDiff(ago) + ")";
  return Sentence(sentence, Indent(save.PlayerName), Indent(DoubleTimeToDate(save.allTime, 0)),
                  Indent(lastTime));
}

}  // namespace

SaveSelect::SaveSelect(Process& process, ILog& log) : _process(process), _log(log) {
  for (const ButtonInfo& info : SlotButtons)
    _slots[static_cast<size_t>(info.slot)] = process.saveSlots->Read(info.slot);
  // A save of another version counts too, since its document is also set. A damaged one has none
  // and leaves the known time as it is.
  if (const auto& longest = ContentOf(longestBackup).save)
    process.saveSlots->SetLongestSaveTime(longest->allTime);
  TellOfDamage(log);
}

const SlotContent& SaveSelect::ContentOf(Button button) const {
  // Static, because a reference to it is returned.
  static const SlotContent none;
  const ButtonInfo* const info = InfoOf(button);
  return info ? _slots[static_cast<size_t>(info->slot)] : none;
}

void SaveSelect::TellOfDamage(ILog& log) const {
  std::string left;
  bool isDamaged = false;
  for (const ButtonInfo& info : SlotButtons) {
    const SlotContent& content = ContentOf(info.button);
    // Two readable slots give "A, B". A slot of another version is neither listed here nor
    // reported: it isn't damaged, but can't be loaded.
    if (content.state == State::available) left += (left.empty() ? "" : ", ") + Name(info.name);
    if (content.state != State::damaged) continue;
    isDamaged = true;
    log.Add(Name(info.name) + ": " + Sentence(CannotBeRead, content.damage));
  }
  if (isDamaged && !left.empty()) log.Add(Sentence(StillReadable, left));
}

bool SaveSelect::IsShown(Button button) const {
  switch (button) {
    case clickToStart:
    case file:
      return true;
    case newGame:
      // With an empty autosave clickToStart itself begins the new game.
      return ContentOf(clickToStart).state != State::empty;
    case cloud:
      return _process.buildSettings.cloudSaveEnabled;
    default:
      return ContentOf(button).state != State::empty;
  }
}

bool SaveSelect::Interactable(Button button) const {
  if (_isLoading || !IsShown(button)) return false;
  // Of the buttons with a slot, clickToStart works in every state, since Click then asks or
  // explains; the others need a save that can be loaded.
  return !InfoOf(button) || button == clickToStart || ContentOf(button).state == State::available;
}

std::string SaveSelect::PopUp(Button button) const {
  if (button == newGame) return {};
  if (button == file) return Sentence(DomainSentence::LoadFromFilePopUp_Save);
  if (button == cloud) return Sentence(DomainSentence::CloudLoadGuide_Save);
  const SlotContent& content = ContentOf(button);
  switch (content.state) {
    case State::available:
      // InfoOf can't be nullptr here: a button without a slot has the state empty.
      return Describe(InfoOf(button)->available, *content.save);
    case State::otherVersion:
      return Sentence(DomainSentence::DifferentVersion_Save);
    case State::damaged:
      return Sentence(CannotBeRead, content.damage);
    case State::empty:
      break;
  }
  return button == clickToStart ? "Start new game" : Sentence(DomainSentence::NoSaveData_Save);
}

Answer SaveSelect::Click(Button button, bool isMobile) {
  if (!Interactable(button)) return {};
  using enum Answer::Kind;
  if (button == file) return {chooseFile};
  if (button == cloud) return {askAccount};
  const State state = ContentOf(button).state;
  // Must come before the test for an empty state: newGame has no slot and so counts as empty, and
  // would get the text for the first start.
  if (button == newGame) return {confirm, Sentence(DomainSentence::NewGameConfirmationAfterSecond_Save)};
  // It is there, but can't be gone on with: a new life must be asked for by its own button.
  if (state == State::otherVersion) return {notice, Sentence(DomainSentence::NoCompatibility_Save)};
  if (state == State::damaged) return {notice, PopUp(button)};
  if (state == State::empty) return {confirm, Sentence(DomainSentence::NewGameConfirmationFirstTime_Save)};
  if (isMobile) return Confirm(button);
  return {confirm, Sentence(button == clickToStart ? DomainSentence::AutoLoadConfirmation_Save
                                                   : DomainSentence::OtherLoadConfirmation_Save)};
}

Answer SaveSelect::Confirm(Button button) {
  if (!Interactable(button)) return {};
  const SlotContent& content = ContentOf(button);
  // newGame arrives here with an empty content, as clickToStart does on an empty slot, and both
  // begin a new life. For another version Load answers with a notice.
  return content.state == State::empty ? StartNewGame() : Load(content);
}

Answer SaveSelect::LoadFile(const std::filesystem::path& path) {
  // Interactable isn't asked on this way, so the flag is tested here: a second choice would
  // replace the documents in `_process.next`.
  if (_isLoading) return {};
  const SlotContent content = ReadLifeFrom(path);
  if (content.state == State::damaged) _log.Add(Sentence(DomainSentence::LoadFailureAnnounce_Save));
  return Load(content);
}

Answer SaveSelect::LoadFromCloud(const std::string& text) {
  if (_isLoading) return {};
  const SlotContent content = ReadLife(text);
  if (content.state == State::damaged) _log.Add(Sentence(DomainSentence::CloudLoadFailure_Save));
  return Load(content);
}

Answer SaveSelect::StartNewGame() {
  _process.next = {std::make_unique<Save>(), std::make_unique<SaveR>()};
  _isLoading = true;
  return {Answer::Kind::start};
}

Answer SaveSelect::Load(const SlotContent& content) {
  if (content.state == State::otherVersion)
    return {Answer::Kind::notice, Sentence(DomainSentence::NoCompatibility_Save)};
  if (content.state != State::available) return {};
  // Copies, since the slot shares its documents as const, while the next game gets its own.
  _process.next = {std::make_unique<Save>(*content.save), std::make_unique<SaveR>(*content.saveR)};
  _isLoading = true;
  return {Answer::Kind::start};
}
