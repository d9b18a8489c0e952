/*
 * Fetches interface words from the game's own texts, as a map from icon names and as a translator
 * that answers for five English words.
 */
#include "ui/WindowWords.h"

#include <QCoreApplication>
#include <QTranslator>

#include <string_view>

#include "game/texts/SmallWords.h"
#include "game/texts/Texts.h"
#include "kinds/OptionKind.h"
#include "kinds/OtherKind.h"
#include "ui/Markup.h"

namespace {

QString Word(AnyId id) { return LabelText(Name(id)); }

class DialogWords : public QTranslator {
 public:
  using QTranslator::QTranslator;
  // The base class would call itself empty, as no translation file is loaded.
  bool isEmpty() const override { return false; }
  QString translate(const char* /*context*/, const char* text, const char*, int) const override {
    const std::string_view word = text;
    if (word == "File name") return Word(SmallWords::FileName);
    if (word == "Filter") return Word(SmallWords::FileType);
    if (word == "Open") return Word(OtherId(OtherKind::Load_from_file));
    if (word == "Save") return Word(OtherId(OtherKind::File_Save));
    if (word == "Cancel") return Word(OtherId(OtherKind::Cancel));
    // A null string means no translation, so Qt asks further and falls back to the source text.
    return {};
  }
};

}  // namespace

QVariantMap IconNames() {
  const QString colors = Word(OptionId(OptionKind::darkmode));
  return {{"close", Word(OtherId(OtherKind::Close))},
          {"help", Word(OtherId(OtherKind::Help_section))},
          {"left", Word(OtherId(OtherKind::Back))},
          {"right", Word(SmallWords::Further)},
          {"dark", colors},
          {"light", colors}};
}

void TranslateDialogs() {
  // The static makes later calls do nothing. The application must exist by now, as it becomes the
  // translator's parent and owner.
  [[maybe_unused]] static const bool isDone =
      QCoreApplication::installTranslator(new DialogWords(QCoreApplication::instance()));
}
