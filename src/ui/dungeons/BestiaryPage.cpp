/*
 * Shows one page of the bestiary next to the list of all pages, and moves picture files in and out
 * of the player's folder. turnTo notes a page number, and Refresh reads that page and fills the
 * labels from it. The buttons for import and export only ask for files or a folder by signal, and
 * the answer comes back through putIn or takeOut. Import, export and deletion run inside
 * WithFiles, which turns file system errors into a line in the log.
 */
#include "ui/dungeons/BestiaryPage.h"

#include <QBuffer>
#include <QImage>

#include "engine/Log.h"
#include "engine/Text.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"

namespace {

PopupKindId KindOf(BestiaryPage::Button button) {
  return button == BestiaryPage::PutIn     ? PopupKind::import_bestiary
         : button == BestiaryPage::TakeOut ? PopupKind::export_bestiary
                                           : PopupKind::delete_bestiary;
}

// A URL that does not point to a local file gives an empty path.
std::filesystem::path PathOf(const QUrl& file) { return file.toLocalFile().toStdString(); }

// Makes the heading lines bold.
QString WithHeadings(std::string text, std::initializer_list<OtherId> headings) {
  for (const OtherId heading : headings) {
    const std::string& name = Name(heading);
    // A heading counts only with a line break right after it, so the same word within a sentence
    // stays plain. Only the first such place is made bold, and a heading that is not found changes
    // nothing.
    if (const size_t at = text.find(name + '\n'); at != std::string::npos)
      text.replace(at, name.size(), "<b>" + name + "</b>");
  }
  return ProseText(text);
}

// The placeholder that is exported for pages without a picture.
std::string EmptyPicture() {
  QImage image(350, 200, QImage::Format_ARGB32);
  // A new QImage holds undefined pixels, so it has to be filled before it is saved.
  image.fill(Qt::transparent);
  QBuffer buffer;
  // The picture is written to memory, and the buffer then holds the bytes of a complete PNG file.
  image.save(&buffer, "PNG");
  return buffer.data().toStdString();
}

}  // namespace

BestiaryPage::BestiaryPage(Main& shown)
    : ListScreen(shown),
      _bestiary(shown),
      _pictures(shown.process.options.dataFolder / "UserFile" / "Bestiary"),
      _options(MakePart<OptionList>(ElementKind::bestiary_party)) {}

bool BestiaryPage::TakesPictures() const {
  return main.process.buildSettings.platformKind == PlatformKind::steam;
}

void BestiaryPage::Refresh() {
  std::vector<ItemRow> rows;
  // Pages count from 1, and the id of a row is the number that turnTo takes.
  for (int page = 1; page <= Count(); ++page) {
    const std::string name = _bestiary.Name(page);
    rows.push_back({.id = page,
                    .name = LabelText(std::to_string(page) + ". " + name),
                    .blocked = !_bestiary.IsMet(page)});
  }
  _rows.Set(std::move(rows));
  _options->Refresh();
  // `_page` is 1 even when there are no pages, so reading has to stop here.
  if (Count() == 0) return;

  const Bestiary::Page now = _bestiary.Read(_page);
  const Dungeon* const home = (*main.dungeons)[now.Home];
  _name = LabelText(now.Name);
  // Without this, each refresh would add another four lines to the old ones.
  _numbers.clear();
  for (const std::string& line : {now.Habitat, now.TotalDefeats, now.ResearchDrops, now.Research})
    _numbers += LabelText(line);
  _drops = WithHeadings(now.DropList, {DomainOther::drop_label});
  _description =
      WithHeadings(now.Description, {DomainOther::Description_label, DomainOther::Description2_label});
  _place = home ? LabelText(home->data.FolderId.Name()) : QString();
  // When either condition fails, no file is looked for and the picture stays empty.
  const bool isPainted = TakesPictures() && IsOn(main, OptionKind::show_bestiary_art_function);
  const std::filesystem::path picture =
      isPainted ? _pictures.Find(_bestiary, _page) : std::filesystem::path();
  _picture = picture.empty() ? QUrl() : QUrl::fromLocalFile(QString::fromStdString(picture.string()));
  emit changed();
}

// With 3 pages, 1 to 3 are accepted and other numbers are ignored. The labels follow with the next
// Refresh.
void BestiaryPage::turnTo(int page) {
  if (page < 1 || page > Count()) return;
  _page = page;
}

// ---- Pictures

std::shared_ptr<const IPopUpInfo> BestiaryPage::Info(Spot at) {
  // Only the import has a second section, so the other buttons share the plain explanation.
  if (at.part != PutIn) return Explain(KindOf(Button(at.part)));
  return MakePopUpInfo([](PopUp& popUp) {
    const PopupKindId label = PopupKind::import_bestiary, size = PopupKind::tips_bestiary;
    popUp.title = Name(label);
    popUp.words = Description(label);
    popUp.AddSection(Name(size), Description(size));
  });
}

template <class Work>
void BestiaryPage::WithFiles(Work&& work) {
  // Work ends at the step that throws: the details go to the debug log and the player gets a
  // general sentence. Other kinds of exceptions pass through.
  try {
    work();
  } catch (const std::filesystem::filesystem_error& error) {
    Debug::Log("BestiaryPage", error.what());
    main.log->Add(Sentence(DomainSentence::FileSaveFailure_Save));
  }
}

void BestiaryPage::putIn(const QList<QUrl>& files) {
  std::vector<std::filesystem::path> paths;
  for (const QUrl& file : files) paths.push_back(PathOf(file));
  WithFiles([&] { _pictures.Import(paths); });
  // An import can replace a file under the same path. Refresh would then set the same URL again,
  // which looks like no change, so an empty one goes in between.
  _picture.clear();
  emit changed();  // a new picture of the same name is loaded too
}

void BestiaryPage::takeOut(const QUrl& folder) {
  WithFiles([&] {
    const std::vector<std::string> kept = _pictures.Export(_bestiary, PathOf(folder), EmptyPicture());
    // The list that Export returns becomes one sentence for the player, and an empty list adds no
    // line.
    if (!kept.empty()) main.log->Add(Sentence(Word("picturesKept"), Join(kept, Name(Word("comma")))));
  });
}

void BestiaryPage::Click(Spot at) {
  if (at.part == PutIn) emit filesWanted();
  if (at.part == TakeOut) emit folderWanted();
  if (at.part != TakeDown) return;
  // Nothing is deleted by the click itself. The work is handed to the window, which asks first.
  main.windows.CreateDefault([this] { WithFiles([this] { _pictures.Delete(); }); },
                             Description(PopupKindId(PopupKind::delete_bestiary)) + "\n" +
                                 Name(OtherId(OtherKind::Are_you_really_ok)),
                             Name(OtherId(OtherKind::Yes)));
}
