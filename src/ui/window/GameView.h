#pragma once

#include <map>
#include <memory>

#include "engine/Signal.h"
#include "kinds/generated/Ids.h"
#include "ui/model/Screen.h"
#include "ui/model/TabRow.h"
#include "ui/window/SceneView.h"

class Log;
struct ScreenEntry;
struct Main;
struct TabEntry;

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

// The view of the running game: main tabs at the right, the current page with its title, the last lines of
// the log below, and the screens that are always in sight (resources, activity, shortcuts, queues).
class GameView : public SceneView {
  Q_OBJECT
  Q_PROPERTY(QString pageTitle MEMBER _pageTitle NOTIFY changed)
  Q_PROPERTY(QString pageDescription MEMBER _pageDescription NOTIFY changed)
  Q_PROPERTY(QUrl picture MEMBER _picture NOTIFY changed)  // of the current area; empty if it has none
  // Before each life there is a cover page, then the monologues that are due.
  Q_PROPERTY(bool notStarted READ HasNotStarted NOTIFY introChanged)
  Q_PROPERTY(bool canStart READ CanStart NOTIFY introChanged)
  Q_PROPERTY(QString lifeName READ LifeName CONSTANT)  // empty in the first life
  Q_PROPERTY(QString monologue MEMBER _monologue NOTIFY introChanged)
  Q_PROPERTY(QUrl scene MEMBER _scene NOTIFY introChanged)  // the monologue's picture
  Q_PROPERTY(double monologueOpacity MEMBER _monologueOpacity NOTIFY introChanged)
  Q_PROPERTY(QStringList lastLogLines MEMBER _lastLogLines NOTIFY changed)
  Q_PROPERTY(bool helpIsNew READ HelpIsNew NOTIFY changed)  // never opened
  Q_PROPERTY(RowList* mainTabs READ MainTabs CONSTANT)
  Q_PROPERTY(RowList* tabs READ Tabs CONSTANT)
  Q_PROPERTY(RowList* innerTabs READ InnerTabs CONSTANT)
  Q_PROPERTY(RowList* pages READ Pages CONSTANT)
  Q_PROPERTY(RowList* commands READ Commands CONSTANT)  // phone layout: for the selected row
  Q_PROPERTY(Screen* overlayPage READ OverlayPage NOTIFY overlayPageChanged)  // null while none is open
  Q_PROPERTY(QUrl overlayPageFile MEMBER _overlayPageFile NOTIFY overlayPageChanged)

 public:
  explicit GameView(Main& main);
  ~GameView() override;

  bool Press(Qt::Key key, Qt::KeyboardModifiers with) override;
  void SetIsInBackground(bool isInBackground) override;
  int FrameRate() const override;
  bool IsCovered() const override;
  void uncover() override;

  Q_INVOKABLE void open(int element);
  Q_INVOKABLE void continueStory();  // leaves the cover page or the monologue that is shown
  Q_INVOKABLE void point(int element, bool isPointedAt);
  Q_INVOKABLE void command(int id);
  Q_INVOKABLE void unselect() { Select(nullptr, -1); }
  Q_INVOKABLE void openHelp();  // at the section about the current page
  Q_INVOKABLE void openLog();
  Q_INVOKABLE void closeOverlayPage();

  // A screen of FixedScreens() by its name; null if there is none.
  Q_INVOKABLE Screen* fixedScreen(const QString& name) const;
  Q_INVOKABLE QUrl fixedScreenFile(const QString& name) const;

 signals:
  void changed();
  void overlayPageChanged();
  void introChanged();

 private:
  void Refresh() override;
  void EachFrame() override;
  bool HidesToasts() const override { return HasNotStarted() || !_monologue.isEmpty() || _overlayPage; }

  ElementId OpenUnder(ElementId parent) const;
  bool HasNews(ElementId tab) const;
  std::vector<TabRow> TabsUnder(ElementId parent) const;
  void ShowPages();
  void ShowLogFoot();
  void ShowIntro();
  void ShowCommands();
  bool PressOnPointed(Screen& screen, Qt::Key key, Qt::KeyboardModifiers with);
  std::vector<Command> CommandsFor(Screen& screen, int id) const;
  void Listen(Screen* screen);
  void Select(Screen* screen, int id);
  void ShowOverlayPage();

  RowList* MainTabs() { return &_mainTabs; }
  RowList* Tabs() { return &_tabs; }
  RowList* InnerTabs() { return &_innerTabs; }
  RowList* Pages() { return &_pages; }
  RowList* Commands() { return &_commandRows; }
  bool HasNotStarted() const;
  bool CanStart() const;
  bool HelpIsNew() const;
  Screen* OverlayPage() const { return _overlayPage.get(); }
  QString LifeName() const;

  struct OpenPage {
    const TabEntry* tab;
    std::unique_ptr<Screen> screen;
  };

  Main& _main;
  const Log& _log;
  std::map<ElementId, ElementId> _openUnder;  // for each tab, the one last open below it
  int _darkRituals;                           // their number at the last refresh

  std::vector<OpenPage> _openPages;  // all that were ever opened, the current one last
  std::map<QString, std::unique_ptr<Screen>> _fixedScreens;
  std::vector<Screen*> _screens;  // all that were ever opened, with their parts
  Screen* _current = nullptr;
  ElementId _currentTab;
  std::unique_ptr<Screen> _overlayPage;
  const ScreenEntry* _overlayPageEntry = nullptr;
  QUrl _overlayPageFile;
  Screen* _selectedOn = nullptr;  // phone layout: the screen with the selected row
  std::vector<Command> _commands;

  Connection _battleOpened;                  // switches to the main page
  std::weak_ptr<const IPopUpInfo> _tabInfo;  // the tooltip of the pointed tab, while it is shown
  int _pointedTab = 0;
  QString _pageTitle, _pageDescription;
  QUrl _picture;
  bool _hadNotStarted = true, _couldStart = false;
  QString _monologue;
  QUrl _scene;
  double _monologueOpacity = 0;
  QStringList _lastLogLines;
  int64_t _logLinesSeen = -1;
  Rows<TabRow> _mainTabs, _tabs, _innerTabs;
  Rows<PageRow> _pages;
  Rows<CommandRow> _commandRows;
};
