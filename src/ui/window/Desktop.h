#pragma once

#include <QObject>
#include <QUrl>

class QQuickWindow;
class QWindow;
class StoredSettings;

// How the program fits the machine and the desktop that it runs on.

// Asks for the desktop's own file window where Qt wouldn't by itself. Call it before the application is made.
void PreferDesktopDialogs();

// Without a graphics card, OpenGL is emulated and paints the whole window for every change; Qt's software
// renderer paints only what has changed. QT_QUICK_BACKEND and QSG_RHI_BACKEND overrule the choice. Call it
// before the first window is made.
void ChooseRenderer();

// Opens the window at the size it last had, as far as the screen has room.
void ShowAsRemembered(QWindow& window, const StoredSettings& settings);
void RememberSize(const QWindow& window, StoredSettings& settings);

// Where the desktop has no file window Qt draws one, whose selected row would be white on a pale ground.
void SetDialogColors(QQuickWindow& window);

// Where the file window opens: the folder of the last choice, else the player's documents.
class LastFolder : public QObject {
  Q_OBJECT

 public:
  LastFolder(StoredSettings& settings, QObject* parent) : QObject(parent), _settings(settings) {}

  Q_INVOKABLE QUrl url() const;
  Q_INVOKABLE QUrl file(const QString& name) const;
  Q_INVOKABLE void remember(const QUrl& fileOrFolder);

 private:
  QString Path() const;

  StoredSettings& _settings;
};
