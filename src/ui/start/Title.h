#pragma once

#include "ui/model/Guarded.h"
#include "ui/model/Touchable.h"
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

class StartMenu : public Touchable {
  Q_OBJECT
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  StartMenu(Process& process, StartScene& scene);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  bool ActsAtOnce(Spot /*at*/) override { return true; }

 signals:
  void fileWanted();

 private:
  RowList* GetRows() { return &_rows; }

  Process& _process;
  StartScene& _scene;
  Rows<StartRow> _rows;
};

// The start screen: the start menu in front of a landscape, the language, the theme and the layout.
class Title : public SceneView {
  Q_OBJECT
  Q_PROPERTY(StartMenu* menu READ Menu CONSTANT)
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

  Q_INVOKABLE void openFile(const QUrl& file);
  Q_INVOKABLE void chooseLanguage(int language);
  Q_INVOKABLE void switchLayout();
  Q_INVOKABLE void switchTheme();
  Q_INVOKABLE void verifyEmail();
  Q_INVOKABLE void resetPassword();

 signals:
  void progressChanged();

 private:
  void Refresh() override { _menu.Refresh(); }
  void EachFrame() override;

  StartMenu* Menu() { return &_menu; }
  QStringList Languages() const { return LanguageNames(); }
  int Language() const { return LanguagePlace(); }
  QString Version() const;
  bool HasAccounts() const;

  Process& _process;
  StartScene& _scene;
  QUrl _ending;
  Guarded<StartMenu> _menu;
  bool _loading = false;
  double _progress = 0;
};
