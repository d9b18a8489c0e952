#pragma once

#include <QPointer>

#include <map>
#include <memory>

#include "engine/Signal.h"
#include "kinds/generated/Ids.h"
#include "ui/model/Guarded.h"
#include "ui/model/Screen.h"
#include "ui/window/SceneView.h"
#include "ui/window/Tabs.h"

struct ScreenEntry;
struct Main;
struct TabEntry;
class ResourceColumn;

// A page that is loaded: the current one, or one that was shown not long ago.
struct PageRow {
  ROW(PageRow);
  FIELD(int, id);
  FIELD(QUrl, file);
  FIELD(Screen*, screen);
  FIELD(bool, current);
};

// A button of the command strip in the phone layout.
struct CommandRow {
  ROW(CommandRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(bool, blocked);
  FIELD(bool, repeats);  // while the button is held
};

// The view of the running game: the tabs, the current page with its title, and the screens that are always in
// sight (see PageTable.cpp). In the phone layout it also keeps the selected row and its commands.
class GameView : public SceneView {
  Q_OBJECT
  Q_PROPERTY(QString pageTitle MEMBER _pageTitle NOTIFY changed)
  Q_PROPERTY(QString pageDescription MEMBER _pageDescription NOTIFY changed)
  Q_PROPERTY(QUrl picture MEMBER _picture NOTIFY changed)   // of the current area; empty if it has none
  Q_PROPERTY(bool helpIsNew READ HelpIsNew NOTIFY changed)  // never opened
  Q_PROPERTY(Tabs* tabs READ GetTabs CONSTANT)
  Q_PROPERTY(RowList* pages READ Pages CONSTANT)
  Q_PROPERTY(RowList* commands READ Commands CONSTANT)  // phone layout: for the selected row
  Q_PROPERTY(Screen* overlayPage READ OverlayPage NOTIFY overlayPageChanged)  // null while none is open
  Q_PROPERTY(QUrl overlayPageFile MEMBER _overlayPageFile NOTIFY overlayPageChanged)

 public:
  explicit GameView(Main& main);
  ~GameView() override;

  void SetIsInBackground(bool isInBackground) override;
  int FrameRate() const override;
  bool IsCovered() const override;
  bool IsStill() const override;
  void OnPress() override;
  void OnTap() override;  // a tap elsewhere ends the selection
  void GoOn() override;
  void hideTip() override;
  void uncover() override;

  Tabs* GetTabs() { return &_tabs; }
  Q_INVOKABLE void command(int id);
  Q_INVOKABLE void unselect() { Select(nullptr, {}); }
  Q_INVOKABLE void stay() { _stays = true; }  // this tap doesn't end the selection
  Q_INVOKABLE void closeOverlayPage();

  // A screen of FixedScreens() by its name; null if there is none.
  Q_INVOKABLE Screen* fixedScreen(const QString& name) const;
  Q_INVOKABLE QUrl fixedScreenFile(const QString& name) const;

 signals:
  void changed();
  void overlayPageChanged();

 private:
  void Refresh() override;
  bool OnKey(Qt::Key key, Qt::KeyboardModifiers with, bool knowsPointed) override;
  void EachFrame() override;
  bool HidesToasts() const override { return IsTelling() || _overlayPage; }
  std::optional<Tip> MomentTip() const override;

  bool IsTelling() const;
  static void Show(Screen& screen);  // as it is now
  void ShowPages();
  void ShowCommands();
  bool PressOnPointed(Screen& screen, Qt::Key key, Qt::KeyboardModifiers with);
  std::vector<Command> CommandsFor(Screen& screen, Spot at) const;
  void Listen(Screen* screen);
  // Before a click, a command or a key, and when its screen shows the result: what it has changed lights up
  // for a moment.
  void BeginAction(Screen* on, Spot at);
  void LightUp(bool hasPaid);
  void Select(Screen* screen, Spot at);
  void ShowOverlayPage();
  void OpenHelp();  // at the section about the current page

  RowList* Pages() { return &_pages; }
  RowList* Commands() { return &_commandRows; }
  bool HelpIsNew() const;
  Screen* OverlayPage() const { return _overlayPage.get(); }

  struct OpenPage {
    const TabEntry* tab;
    std::unique_ptr<Screen> screen;
  };

  Main& _main;
  Guarded<Tabs> _tabs;

  std::vector<OpenPage> _openPages;  // all that were ever opened, the current one last
  std::map<QString, std::unique_ptr<Screen>> _fixedScreens;
  ResourceColumn* _resources = nullptr;
  QPointer<Screen> _actsOn, _lit;
  int _actsAt = -1;  // the row
  QVariant _rowBefore;
  int _litFor = 0;                // refreshes
  std::vector<Screen*> _screens;  // all that were ever opened, with their parts
  Screen* _current = nullptr;
  std::unique_ptr<Screen> _overlayPage;
  const ScreenEntry* _overlayPageEntry = nullptr;
  QUrl _overlayPageFile;
  Screen* _selectedOn = nullptr;  // phone layout: the screen with the selected row
  std::vector<Command> _commands;
  bool _stays = false;

  Connection _battleOpened;  // switches to the main page
  QString _pageTitle, _pageDescription;
  QUrl _picture;
  Rows<PageRow> _pages;
  Rows<CommandRow> _commandRows;
};
