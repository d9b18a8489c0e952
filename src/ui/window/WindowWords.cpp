/*
 * Puts the game's own labels into Qt's file dialog. A translator matches the dialog's English
 * source strings, and installing it on the application makes Qt ask it.
 */
#include "ui/window/WindowWords.h"

#include <QCoreApplication>
#include <QTranslator>

#include <string_view>

#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/Markup.h"

namespace {

class DialogWords : public QTranslator {
 public:
  using QTranslator::QTranslator;
  // No translation file is loaded, so the base class would report empty and installTranslator
  // would return false without announcing a language change.
  bool isEmpty() const override { return false; }
  QString translate(const char* /*context*/, const char* text, const char*, int) const override {
    const std::string_view word = text;
    if (word == "File name") return LabelOf(Word("fileName"));
    if (word == "Filter") return LabelOf(Word("fileType"));
    if (word == "Open") return LabelOf(OtherId(OtherKind::Load_from_file));
    if (word == "Save") return LabelOf(OtherId(OtherKind::File_Save));
    if (word == "Cancel") return LabelOf(OtherId(OtherKind::Cancel));
    // A null string leaves the text to the next translator or to the source.
    return {};
  }
};

}  // namespace

void TranslateDialogs() {
  // The static initializer runs once, so further calls add no second translator. The application
  // must exist already, as it becomes the parent.
  [[maybe_unused]] static const bool isDone =
      QCoreApplication::installTranslator(new DialogWords(QCoreApplication::instance()));
}
