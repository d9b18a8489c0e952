#include "ui/settings/OtherPage.h"

#include <QDir>
#include <QStandardPaths>

#include "game/clock/QuitGame.h"
#include "game/Main.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/Pages.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/save/LocalSaveBonus.h"
#include "game/save/PlayerName.h"
#include "game/save/SaveManager.h"
#include "game/save/Version.h"
#include "game/settings/LowCpuMode.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

constexpr OtherKind CoverThePage = OtherKind::Low_cpu_mode;

// A row's id is that of its name.
WayRow Way(OtherKind name, const char* icon, const std::string& words = "") {
  return {.id = OtherId(name).Order,
          .icon = icon,
          .name = LabelText(Name(OtherId(name))),
          .words = ProseText(words)};
}

}  // namespace

OtherPage::OtherPage(Main& shown) : Screen(shown) {
  _headings = {{"saving", LabelOf(Word("saving"))},
               {"reading", LabelOf(Word("reading"))},
               {"leaving", LabelOf(Word("leaving"))}};
  _version =
      LabelText(CurrentVersion.ToString() + "  " + VersionDescription(main.process.options.contentFolder));
}

void OtherPage::Refresh() {
  WayRow file = Way(OtherKind::File_Save, "file", main.localSaveBonus->PopUp());
  file.fresh = main.readContainer->At(ReadKind::fileSaveBonus).ToShowNotRead();
  WayRow cloud = Way(OtherKind::Cloud_Save, "cloud", Sentence(Word("cloudIsNotConnected")));
  cloud.blocked = true;
  _saves.Set({Way(OtherKind::Auto_Save, "loop", Sentence(DomainSentence::AutoSaveButtonPopup_Save)),
              Way(OtherKind::Manual_Save, "pin", Sentence(DomainSentence::ManualSavePopup_Save)),
              std::move(file), std::move(cloud),
              Way(OtherKind::Character_Name, "party", PlayerName(main.S))});

  WayRow news = Way(OtherKind::Announce_section, "file");
  news.fresh = main.pages->News().AnyIsNew();
  _readings.Set({Way(OtherKind::Help_section, "help"), Way(OtherKind::Statistics, "search"), std::move(news),
                 Way(OtherKind::Log, "story")});

  WayRow cover = Way(CoverThePage, "dark", Name(OtherId(OtherKind::Low_cpu_mode)));
  cover.name = LabelOf(Word("coverThePage"));
  _exits.Set({std::move(cover), Way(OtherKind::Start_Screen, "life"),
              Way(OtherKind::QuitGame, "boat", QuitGameTooltip(main))});
}

void OtherPage::Click(int id) {
  switch (OtherKind(id)) {
    case OtherKind::Auto_Save:
      return main.saveManager->AutoSaveManually();
    case OtherKind::Manual_Save:
      return main.saveManager->ManualSave();
    case OtherKind::File_Save: {
      main.localSaveBonus->OnClick();
      QDir folder(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation));
      if (!folder.exists()) folder = QDir::home();
      const QString name = QString::fromStdString(SaveManager::CreateFileName());
      emit fileWanted(QUrl::fromLocalFile(folder.filePath(name)),
                      LabelText(Name(OtherId(OtherKind::File_Save))));
      return;
    }
    case OtherKind::Character_Name:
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
      return main.pages->Open(PageKind::notes);
    case CoverThePage:
      return main.lowCpuMode->StartMode();
    case OtherKind::Start_Screen:
      return SaveAndLeave(&main, [&process = main.process] { process.LoadScene(SceneKind::Start); });
    case OtherKind::QuitGame:
      return QuitGame(main.process, &main);
    default:
      return;
  }
}

void OtherPage::click(int id) {
  Click(id);
  Refresh();
}

void OtherPage::look(int id) {
  if (id == OtherId(OtherKind::File_Save).Order) main.localSaveBonus->OnPointerEnter();
}

void OtherPage::saveToFile(const QUrl& file) { main.saveManager->FileSave(file.toLocalFile().toStdString()); }
