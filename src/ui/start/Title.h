#pragma once

#include "ui/settings/Languages.h"
#include "ui/window/SceneView.h"

struct Process;
struct StartScene;

// An entry of the start menu: a save slot, a new game, a file or the cloud save.
struct StartRow {
  ROW(StartRow);
  FIELD(int, id);
  FIELD(QString, icon);
  FIELD(QString, name);
  FIELD(QString, words);
  FIELD(bool, blocked);
};

// The start screen: the start menu in front of a landscape, the language, the theme and the layout.
class Title : public SceneView {
  Q_OBJECT
  Q_PROPERTY(RowList* entries READ Entries CONSTANT)
  Q_PROPERTY(QStringList languages READ Languages CONSTANT)
  Q_PROPERTY(int language READ Language CONSTANT)  // its place among them
  Q_PROPERTY(QString version READ Version CONSTANT)
  Q_PROPERTY(
      QUrl ending MEMBER _ending CONSTANT)  // the picture of a completed ending as the background, or empty
  Q_PROPERTY(bool hasAccounts READ HasAccounts CONSTANT)
  Q_PROPERTY(bool loading MEMBER _loading NOTIFY progressChanged)
  Q_PROPERTY(double progress MEMBER _progress NOTIFY progressChanged)

 public:
  Title(Process& process, StartScene& scene);

  Q_INVOKABLE void choose(int entry);
  Q_INVOKABLE void point(int entry, bool isPointedAt);
  Q_INVOKABLE void openFile(const QUrl& file);
  Q_INVOKABLE void chooseLanguage(int language);
  Q_INVOKABLE void switchLayout();
  Q_INVOKABLE void switchTheme();
  Q_INVOKABLE void verifyEmail();
  Q_INVOKABLE void resetPassword();

 signals:
  void progressChanged();
  void fileWanted();

 private:
  void Refresh() override;
  void EachFrame() override;

  RowList* Entries() { return &_entries; }
  QStringList Languages() const { return LanguageNames(); }
  int Language() const { return LanguagePlace(); }
  QString Version() const;
  bool HasAccounts() const;

  Process& _process;
  StartScene& _scene;
  QUrl _ending;
  Rows<StartRow> _entries;
  bool _loading = false;
  double _progress = 0;
};
