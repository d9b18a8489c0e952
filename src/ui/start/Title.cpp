/*
 * Offers the ways into a game and carries them out through the StartScene. StartMenu::Refresh
 * makes a row for each save that exists and for the entries that need none; the row's id is an
 * Entry, by which Click and Info choose what to do or say. While a game loads, the rows are
 * blocked and the language, layout and theme stay as they are. Title holds the menu and passes the
 * loading progress on, but only when it changes.
 */
#include "ui/start/Title.h"

#include <algorithm>

#include "engine/DateTime.h"
#include "game/notices/PopUp.h"
#include "game/Process.h"
#include "game/rebirth/Scenarios.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/Save.h"
#include "game/save/Version.h"
#include "game/start/Language.h"
#include "game/start/MobileUI.h"
#include "game/start/StartScene.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"
#include "ui/rebirth/ScenariosPage.h"

namespace {

enum Entry { Continue, NewGame, Manual, NewestBackup, LongestBackup, SetAside, File, Cloud };

struct SlotEntry {
  Entry entry;
  SaveSlot slot;
  const char* icon;
  OtherKind name;
};
// Continue isn't listed, though it has a slot too: Refresh gives it a row of its own, and Info
// falls back to the automatic save when an entry isn't found here.
constexpr SlotEntry Slots[] = {
    {Manual, SaveSlot::manual, "pin", OtherKind::Load_from_manual},
    {NewestBackup, SaveSlot::newBackup, "loop", OtherKind::LoadNewBackup},
    {LongestBackup, SaveSlot::longestBackup, "routine", OtherKind::LoadLongestBackup}};

QString Other(OtherKind kind) { return LabelText(Name(OtherId(kind))); }

// "Played 41h 12m, saved 2 hours ago"
QString AgeOf(const Save& save) {
  // Not above 0 if the clock was set back to before the time of saving; then only the time played
  // is shown.
  const double away = DateTime::UtcNow().ToLocal() - DateTime::FromStored(save.lastLocalTime);
  const std::string played = DoubleTimeToDate(save.allTime);
  return LabelText(away > 0 ? Sentence(Word("playedAndSaved"), played, StringifyTimeDiff(away))
                            : Sentence(Word("played"), played));
}

QUrl RandomEnding(Process& process) {
  // An empty URL means no picture: without master data the endings can't be looked up, and a new
  // player may have completed none.
  if (!process.masterData) return {};
  const std::vector<VarnelId> completed =
      CompletedIllustrations(*process.masterData, ExceptionalSave::Load(*process.settings).clearNum_varnel);
  if (completed.empty()) return {};
  return EndingPicture(completed[process.random.Range(0, static_cast<int>(completed.size()))]);
}

}  // namespace

// The picture is drawn once here and stays the same for as long as the screen lives.
Title::Title(Process& process, StartScene& scene)
    : SceneView("Title.qml", scene.windows, scene.popUp, scene.log, true),
      _process(process),
      _scene(scene),
      _ending(RandomEnding(process)),
      _menu(process, scene) {}

// ---- The start menu

StartMenu::StartMenu(Process& process, StartScene& scene)
    : Touchable(process, scene.popUp), _process(process), _scene(scene) {}

void StartMenu::Refresh() {
  const bool loading = _scene.IsLoading();
  std::vector<StartRow> rows;
  const auto& last = _scene.Content(SaveSlot::automatic).save;
  if (last) {
    rows.push_back({Continue, "boat", LabelOf(Word("continueGame")), AgeOf(*last), loading});
  }
  rows.push_back({NewGame, "life", Other(OtherKind::New_Game), {}, loading});
  for (const SlotEntry& slot : Slots) {
    const auto& save = _scene.Content(slot.slot).save;
    if (!save) continue;
    // Slots are also blocked when CanLoad refuses the save; the row remains, so the player sees
    // that it exists.
    rows.push_back({slot.entry, slot.icon, Other(slot.name), AgeOf(*save), loading || !CanLoad(*save)});
  }
  if (const auto& save = _scene.SetAside().save)
    rows.push_back({SetAside, "file", LabelOf(Word("saveSetAside")), AgeOf(*save), loading});
  rows.push_back({File, "file", Other(OtherKind::Load_from_file), {}, loading});
  if (_process.buildSettings.OffersCloudSave())
    rows.push_back({Cloud, "cloud", Other(OtherKind::Load_from_online), {}, loading});
  _rows.Set(std::move(rows));
}

void StartMenu::Click(Spot at) {
  // Tests the rows of the last Refresh, so a click that arrives on a blocked row does nothing.
  const auto isBlocked = [=](const StartRow& row) { return row.id == at.row && row.blocked; };
  if (std::ranges::any_of(_rows.All(), isBlocked)) return;
  switch (at.row) {
    case Continue:
      _scene.ClickToStart();
      break;
    case NewGame:
      // Without an automatic save there is no game to replace, so it starts just as Continue does.
      _scene.Content(SaveSlot::automatic).save ? _scene.NewGame() : _scene.ClickToStart();
      break;
    case SetAside:
      _scene.LoadFile(_scene.SetAside().file);
      break;
    case File:
      // Only asks for a file; openFile of the Title takes the one to load.
      emit fileWanted();
      break;
    case Cloud:
      _scene.LoadFromCloud(_scene.account);
      break;
    default:
      // Entries from the table; an id that isn't in it loads nothing.
      for (const SlotEntry& slot : Slots) {
        if (slot.entry == at.row) _scene.Load(slot.slot);
      }
  }
}

std::shared_ptr<const IPopUpInfo> StartMenu::Info(Spot at) {
  return MakePopUpInfo([this, entry = at.row](PopUp& popUp) {
    const auto slot =
        std::find_if(std::begin(Slots), std::end(Slots), [=](auto& each) { return each.entry == entry; });
    popUp.title = entry == SetAside ? _scene.SetAside().file.string()
                  : entry == File   ? Sentence(DomainSentence::LoadFromFilePopUp_Save)
                  : entry == Cloud  ? _scene.PopUpSentence({})
                  : entry == NewGame
                      ? Name(Word("startNewGame"))
                      : _scene.PopUpSentence(slot == std::end(Slots) ? SaveSlot::automatic : slot->slot);
  });
}

// ---- The rest of the screen

void Title::EachFrame() {
  if (_loading == _scene.IsLoading() && _progress == _scene.LoadingProgress()) return;
  _loading = _scene.IsLoading();
  _progress = _scene.LoadingProgress();
  emit progressChanged();
}

// A URL that isn't a local file becomes an empty path.
void Title::openFile(const QUrl& file) { _scene.LoadFile(file.toLocalFile().toStdString()); }

// While a game loads, keys still reach the buttons.
void Title::chooseLanguage(int language) {
  if (_scene.IsLoading()) return;
  // Choosing the current language again asks nothing.
  if (language != Language()) AskToChangeLanguage(_process, _scene.windows, nullptr, LanguageAt(language));
}

void Title::switchLayout() {
  if (!_scene.IsLoading()) SwitchMode(_process, _scene.windows, nullptr);
}

void Title::switchTheme() {
  if (!_scene.IsLoading()) _scene.SwitchColors();
}

QString Title::Version() const { return QString::fromStdString(CurrentVersion.ToString()); }

bool Title::HasAccounts() const { return _process.buildSettings.OffersCloudSave(); }

void Title::verifyEmail() { _scene.account.OpenDialogToVerify(); }

void Title::resetPassword() { _scene.account.OpenDialogToResetPassword(); }
