#pragma once

#include <QFileDialog>
#include <QJSValue>

#include "game/texts/Word.h"

class QQuickView;
class StoredSettings;

// Dialogs for files and folders: the desktop's own, or Qt's where it has none. They open in the folder of the
// last choice, else in the player's documents. `take` is called with a list of what the player has chosen.
class FileDialogs : public QObject {
  Q_OBJECT

 public:
  FileDialogs(QQuickView& window, StoredSettings& settings, QObject* parent);

  Q_INVOKABLE void save(const QString& proposedName, const QJSValue& take);
  Q_INVOKABLE void load(const QJSValue& take);
  Q_INVOKABLE void selectPictures(const QJSValue& take);
  Q_INVOKABLE void selectFolder(const QJSValue& take);

 signals:
  void hasChosen();  // the player: a file or a folder

 private:
  QString LastFolder() const;
  void Open(Word title, Word button, QFileDialog::FileMode mode, const QStringList& filters,
            const QString& proposedName, const QJSValue& take);

  QQuickView& _window;
  StoredSettings& _settings;
};
