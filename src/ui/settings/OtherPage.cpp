/*
 * Offers saving, the account, things to read and the ways out of the game as four lists of rows,
 * and carries out the row that is clicked. A row's id alone decides what happens: ids from
 * OtherKind are handled in Click, and the negative ones go on to Take. Saving to a file takes two
 * steps, as Click only signals that a file is wanted, and saveToFile does the work once a place
 * has been chosen.
 */
#include "ui/settings/OtherPage.h"

#include "game/Main.h"
#include "game/online/Account.h"
#include "game/online/RewardCodes.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/Pages.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/save/Version.h"
#include "game/settings/LowCpuMode.h"
#include "game/shop/LocalSaveBonus.h"
#include "game/start/QuitGame.h"
#include "game/start/SaveManager.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/BackerTextKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/RewardCodeTextKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"

namespace {

// A second name for the same kind, so Click's switch cannot also have a case for Low_cpu_mode.
constexpr OtherKind CoverThePage = OtherKind::Low_cpu_mode;

// A row's id is that of its name.
WayRow Way(OtherKind name, const char* icon, const std::string& words = "") {
  return {.id = OtherId(name).Order,
          .icon = icon,
          .name = LabelText(Name(OtherId(name))),
          .words = ProseText(words)};
}

// The rows whose names are no OtherKind.
enum OnlineWay { Credits = -1, EnterCode = -2, VerifyEmail = -3, ResetPassword = -4, DeleteAccount = -5 };

std::vector<WayRow> OnlineWays(const Main& main) {
  std::vector<WayRow> rows;
  if (OffersRewardCodes(main)) {
    // A blocked row stays visible and gives the reason in its description, instead of vanishing.
    const bool isBlocked = !CanEnterRewardCode(main);
    rows.push_back({.id = EnterCode,
                    .icon = "shop",
                    .name = LabelOf(DomainRewardCodeText::textOnButton),
                    .words = isBlocked ? ProseText(Name(DomainRewardCodeText::serverProblem)) : QString(),
                    .blocked = isBlocked});
  }
  if (main.process.buildSettings.OffersCloudSave()) {
    rows.push_back({VerifyEmail, "check", LabelOf(Word("sendVerification"))});
    rows.push_back({ResetPassword, "key", LabelOf(Word("resetPassword"))});
    rows.push_back({DeleteAccount, "close", LabelOf(Word("deleteAccount"))});
  }
  return rows;
}

void Take(Main& main, OnlineWay way) {
  switch (way) {
    case Credits:
      return main.pages->Open(PageKind::credits);
    case EnterCode:
      // Asked again here, because the answer may have changed since the rows were filled.
      if (CanEnterRewardCode(main)) OpenRewardCodeInput(main);
      return;
    case VerifyEmail:
      return main.account->OpenDialogToVerify();
    case ResetPassword:
      return main.account->OpenDialogToResetPassword();
    case DeleteAccount:
      return main.account->OpenDialogToDelete();
  }
}

}  // namespace

OtherPage::OtherPage(Main& shown) : Screen(shown) {
  // Composed only once, as the property is constant.
  _version = LabelText(CurrentVersion.ToString() + "  " +
                       VersionDescription(main.process.options.contentFolder, CurrentLanguage()));
}

void OtherPage::Refresh() {
  WayRow file = Way(OtherKind::File_Save, "file", main.localSaveBonus->PopUp());
  // Both marks follow the same unread state, so they appear and vanish together.
  file.fresh = file.due = main.readContainer->At(ReadKind::fileSaveBonus).ToShowNotRead();
  std::vector saves{Way(OtherKind::Auto_Save, "loop", Sentence(DomainSentence::AutoSaveButtonPopup_Save)),
                    Way(OtherKind::Manual_Save, "pin", Sentence(DomainSentence::ManualSavePopup_Save)),
                    std::move(file)};
  if (main.process.buildSettings.OffersCloudSave())
    saves.push_back(Way(OtherKind::Cloud_Save, "cloud", Sentence(DomainSentence::CloudSavePopup_Save)));
  // The description of this row is the present name of the player.
  saves.push_back(Way(OtherKind::Character_Name, "party", PlayerName(main.S)));
  _saves.Set(std::move(saves));
  _online.Set(OnlineWays(main));

  WayRow news = Way(OtherKind::Announce_section, "file");
  news.fresh = main.pages->News().AnyIsNew();
  _readings.Set({Way(OtherKind::Help_section, "help"),
                 Way(OtherKind::Statistics, "search"),
                 std::move(news),
                 Way(OtherKind::Log, "story"),
                 {Credits, "party", LabelOf(DomainBackerTextId::textOnButton)}});

  // The kind's own name serves as the description here, and the next line gives the row a
  // different label.
  WayRow cover = Way(CoverThePage, "dark", Name(OtherId(OtherKind::Low_cpu_mode)));
  cover.name = LabelOf(Word("coverThePage"));
  _exits.Set({std::move(cover), Way(OtherKind::Start_Screen, "life"),
              Way(OtherKind::QuitGame, "boat", QuitGameTooltip(main))});
}

void OtherPage::Click(Spot at) {
  // This must come before the switch, as negative ids are no values of OtherKind.
  if (at.row < 0) return Take(main, OnlineWay(at.row));
  switch (OtherKind(at.row)) {
    case OtherKind::Auto_Save:
      return main.saveManager->AutoSaveManually();
    case OtherKind::Manual_Save:
      return main.saveManager->ManualSave();
    case OtherKind::File_Save:
      // The bonus is told of the click before the view is asked for a file, so this happens even
      // if the player then picks none.
      main.localSaveBonus->OnClick();
      emit fileWanted(QString::fromStdString(SaveManager::CreateFileName()));
      return;
    case OtherKind::Cloud_Save:
      return main.saveManager->CloudSave(*main.account);
    case OtherKind::Character_Name:
      // The name is set only when the input field hands back what was typed; until then nothing
      // changes.
      main.windows.CreateInputField([this](const std::string& typed) { SetPlayerName(main.S, typed); },
                                    Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")),
                                    PlayerName(main.S));
      return;
    case OtherKind::Help_section:
      return main.pages->OpenHelp("main");
    case OtherKind::Statistics:
      return main.pages->Open(PageKind::statistics);
    case OtherKind::Announce_section:
      return main.pages->Open(PageKind::news);
    case OtherKind::Log:
      return main.pages->Open(PageKind::log);
    case CoverThePage:
      return main.lowCpuMode->StartMode();
    case OtherKind::Start_Screen:
      // The scene is changed in a callback handed to SaveAndLeave, and the callback holds the
      // process rather than this page.
      return SaveAndLeave(&main, [&process = main.process] { process.LoadScene(SceneKind::Start, {}); });
    case OtherKind::QuitGame:
      return QuitGame(main.process, &main);
    default:
      return;
  }
}

std::shared_ptr<const IPopUpInfo> OtherPage::Info(Spot at) {
  // This only tells the bonus that the pointer is there. The row has no tip of its own, so the
  // function goes on and returns null.
  if (at.row == OtherId(OtherKind::File_Save).Order) main.localSaveBonus->OnPointerEnter();
  if (at.row == OtherId(OtherKind::Start_Screen).Order) return Explain(PopupKind::start_screen);
  if (at.row == OtherId(OtherKind::Statistics).Order) return Explain(PopupKind::core_stats);
  return nullptr;
}

// The player is asked about replacing a file only if the name was changed here. "a.txt" is saved
// at once, because the dialog has asked about that very name. "a" becomes "a.txt", which the
// dialog did not see, so the player is asked if such a file exists. An empty path counts as asked
// and is handed on as it is.
void OtherPage::saveToFile(const QUrl& chosen) {
  std::filesystem::path file = chosen.toLocalFile().toStdString();
  const bool hasAsked = file.empty() || file.string().ends_with(".txt");  // empty: not on this device
  // This operator adds to the file name itself, whereas /= would begin a new path component.
  if (!hasAsked) file += ".txt";
  // The path is copied, since the question may be answered after this function has returned. The
  // copy must be made after the ending is added, or the file would be saved under the unfinished
  // name.
  const auto save = [&main = main, file] { main.saveManager->FileSave(file); };
  // With the error code, a failed check does not throw; it counts as no such file, and the save
  // goes ahead.
  if (std::error_code error; hasAsked || !std::filesystem::exists(file, error)) return save();
  main.windows.CreateDefault(save, Sentence(Word("replaceFile"), file.filename().string()),
                             Name(Word("yes")));
}
