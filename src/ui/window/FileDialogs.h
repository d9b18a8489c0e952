#pragma once

#include <QObject>
#include <QPointer>
#include <QUrl>

class QWindow;
class StoredSettings;

// Dialogs for files and folders: the desktop's own, or where it has none, one that Qt draws in the window.
class FileDialogs : public QObject {
  Q_OBJECT

 public:
  FileDialogs(QWindow& window, StoredSettings& settings, QObject* parent);

  // Opens a FileDialog or FolderDialog in the folder of the last choice, else in the player's documents.
  Q_INVOKABLE void open(QObject* dialog, const QString& proposedName = {});

  // These two are for the dialog that was just accepted. The file to write, also for a name or a path that
  // was typed; it always ends in .txt, since only such files are offered for loading.
  Q_INVOKABLE QUrl fileToSave(const QObject* dialog) const;
  // Whether the desktop has asked before that file is replaced.
  Q_INVOKABLE bool hasAsked(const QObject* dialog) const;

  Q_INVOKABLE void remember(const QUrl& fileOrFolder);

 signals:
  void hasChosen();  // the player: a file or a folder

 private slots:
  void noteTypedName();
  void pressAccept();

 private:
  QString LastFolder() const;

  QWindow& _window;
  StoredSettings& _settings;
  QString _proposedName, _typedName, _acceptLabel;
  QPointer<QObject> _drawn;  // what Qt draws for the last dialog; nullptr if it is the desktop's
};
