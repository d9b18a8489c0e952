#include "ui/window/FileDialogs.h"

#include <QCoreApplication>
#include <QDir>
#include <QStandardPaths>
#include <QTranslator>
#include <QWindow>

#include <string_view>

#include "engine/StoredSettings.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/Markup.h"

namespace {

// Of the dialog that Qt draws. The button that accepts it is named by each dialog.
class DialogWords : public QTranslator {
 public:
  using QTranslator::QTranslator;
  bool isEmpty() const override { return false; }
  QString translate(const char* /*context*/, const char* text, const char*, int) const override {
    const std::string_view word = text;
    if (word == "File name") return LabelOf(Word("fileName"));
    if (word == "Filter") return LabelOf(Word("fileType"));
    if (word == "Cancel") return LabelOf(OtherId(OtherKind::Cancel));
    return {};
  }
};

QObject* NameField(const QObject* drawn) { return drawn->findChild<QObject*>("fileNameTextField"); }

}  // namespace

FileDialogs::FileDialogs(QWindow& window, StoredSettings& settings, QObject* parent)
    : QObject(parent), _window(window), _settings(settings) {
  [[maybe_unused]] static const bool isTranslated =
      QCoreApplication::installTranslator(new DialogWords(QCoreApplication::instance()));
}

void FileDialogs::open(QObject* dialog, const QString& proposedName) {
  const QDir folder = LastFolder();
  _proposedName = proposedName;
  _typedName.clear();
  _acceptLabel = dialog->property("acceptLabel").toString();
  dialog->setProperty("parentWindow", QVariant::fromValue(&_window));
  dialog->setProperty("currentFolder", QUrl::fromLocalFile(folder.path()));
  if (!proposedName.isEmpty())
    dialog->setProperty("selectedFile", QUrl::fromLocalFile(folder.filePath(proposedName)));
  QMetaObject::invokeMethod(dialog, "open");
  _drawn = nullptr;
  for (QObject* part : _window.findChildren<QObject*>())
    if (part->inherits("QQuickDialog") && part->property("visible").toBool()) _drawn = part;
  // Otherwise the click beside it that closes it would also press what lies there.
  if (_drawn) _drawn->setProperty("modal", true);
  QObject* const name = _drawn ? NameField(_drawn) : nullptr;
  if (!name || !name->property("visible").toBool()) return;
  connect(name, SIGNAL(textEdited()), SLOT(noteTypedName()), Qt::UniqueConnection);
  // Queued, since the dialog reads the name only after this signal.
  connect(name, SIGNAL(accepted()), SLOT(pressAccept()),
          static_cast<Qt::ConnectionType>(Qt::QueuedConnection | Qt::UniqueConnection));
  QMetaObject::invokeMethod(name, "forceActiveFocus");
  QMetaObject::invokeMethod(name, "selectAll");
}

void FileDialogs::pressAccept() {
  if (!_drawn) return;
  for (const QObject* box : _drawn->findChildren<QObject*>()) {
    if (!box->inherits("QQuickDialogButtonBox")) continue;
    for (QObject* button : box->findChildren<QObject*>())
      if (button->inherits("QQuickAbstractButton") && button->property("text") == _acceptLabel &&
          button->property("enabled").toBool())
        QMetaObject::invokeMethod(button, "clicked");
  }
}

void FileDialogs::noteTypedName() { _typedName = sender()->property("text").toString(); }

QUrl FileDialogs::fileToSave(const QObject* dialog) const {
  QString path = dialog->property("selectedFile").toUrl().toLocalFile();
  if (path.isEmpty() && _drawn) {  // it took what was typed for part of a URL, and shows only the end of that
    QString name = _typedName;
    if (name.startsWith("~/")) name.replace(0, 1, QDir::homePath());
    path = QDir(_drawn->property("currentFolder").toUrl().toLocalFile()).absoluteFilePath(name);
    if (QFileInfo(path).isDir()) path = QDir(path).filePath(_proposedName);
  }
  if (path.isEmpty()) return {};  // not on this device
  if (!path.endsWith(".txt")) path += ".txt";
  return QUrl::fromLocalFile(path);
}

bool FileDialogs::hasAsked(const QObject* dialog) const {
  return !_drawn && fileToSave(dialog) == dialog->property("selectedFile").toUrl();
}

QString FileDialogs::LastFolder() const {
  for (const QString& path : {QString::fromStdString(_settings.GetString("lastFolder")),
                              QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation)}) {
    if (QFileInfo(path).isDir()) return path;
  }
  return QDir::homePath();
}

void FileDialogs::remember(const QUrl& fileOrFolder) {
  const QFileInfo chosen(fileOrFolder.toLocalFile());
  _settings.SetPreference("lastFolder", (chosen.isDir() ? chosen.filePath() : chosen.path()).toStdString());
  emit hasChosen();
}
