/*
 * Lets QML ask the player for files or a folder. The four invokable methods differ in what they
 * hand to Open, which shows a dialog without waiting for it. The answer arrives later in the
 * accepted handler, which stores the folder, emits hasChosen and then calls the script function
 * with the chosen URLs. After a cancel nothing is called.
 */
#include "ui/window/FileDialogs.h"

#include <QDir>
#include <QQmlEngine>
#include <QQuickView>
#include <QStandardPaths>
#include <QWindow>

#include "engine/StoredSettings.h"
#include "ui/model/Markup.h"

FileDialogs::FileDialogs(QQuickView& window, StoredSettings& settings, QObject* parent)
    : QObject(parent), _window(window), _settings(settings) {}

void FileDialogs::save(const QString& proposedName, const QJSValue& take) {
  Open(Word("save"), Word("save"), QFileDialog::AnyFile, {"*.txt (*.txt)"}, proposedName, take);
}

void FileDialogs::load(const QJSValue& take) {
  Open(Word("load"), Word("load"), QFileDialog::ExistingFile, {"*.txt (*.txt)", "* (*)"}, {}, take);
}

void FileDialogs::selectPictures(const QJSValue& take) {
  Open(Word("selectPictures"), Word("load"), QFileDialog::ExistingFiles, {"*.png (*.png *.PNG)"}, {}, take);
}

void FileDialogs::selectFolder(const QJSValue& take) {
  Open(Word("selectPictureFolder"), Word("save"), QFileDialog::Directory, {}, {}, take);
}

void FileDialogs::Open(Word title, Word button, QFileDialog::FileMode mode, const QStringList& filters,
                       const QString& proposedName, const QJSValue& take) {
  auto* const dialog = new QFileDialog(nullptr, LabelOf(title), LastFolder());
  dialog->setAttribute(Qt::WA_DeleteOnClose);
  // Of the four modes in use, AnyFile alone means saving, as it may name a file that doesn't exist
  // yet.
  dialog->setAcceptMode(mode == QFileDialog::AnyFile ? QFileDialog::AcceptSave : QFileDialog::AcceptOpen);
  dialog->setFileMode(mode);
  dialog->setOption(QFileDialog::HideNameFilterDetails);
  dialog->setNameFilters(filters);
  dialog->setLabelText(QFileDialog::Accept, LabelOf(button));
  if (!proposedName.isEmpty()) dialog->selectFile(proposedName);
  // Without this, windowHandle() could still be null in the next line.
  dialog->winId();  // creates its window
  dialog->windowHandle()->setTransientParent(&_window);
  // The dialog is also the context of this connection, so one that has closed and deleted itself
  // isn't deleted again.
  connect(this, &QObject::destroyed, dialog, [dialog] { delete dialog; });  // when the game ends
  connect(dialog, &QDialog::accepted, this, [this, dialog, take] {
    const QList<QUrl> chosen = dialog->selectedUrls();
    const QFileInfo first(chosen.first().toLocalFile());
    // A chosen folder is remembered itself, a file by the folder it lies in: /a/b.txt gives /a.
    _settings.SetPreference("lastFolder", (first.isDir() ? first.filePath() : first.path()).toStdString());
    emit hasChosen();
    const QJSValue done = take.call({_window.engine()->toScriptValue(chosen)});
    if (done.isError()) qWarning("%s", qPrintable(done.toString()));
  });
  dialog->open();
}

QString FileDialogs::LastFolder() const {
  // The remembered folder may be gone by now, so the first of the two that exists is taken.
  for (const QString& path : {QString::fromStdString(_settings.GetString("lastFolder")),
                              QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation)}) {
    if (QFileInfo(path).isDir()) return path;
  }
  return QDir::homePath();
}
