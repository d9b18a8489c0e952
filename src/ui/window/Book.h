#pragma once

#include <map>
#include <memory>

#include "engine/Signal.h"
#include "kinds/generated/Ids.h"
#include "ui/model/Screen.h"
#include "ui/model/TabRow.h"
#include "ui/window/Stage.h"

class Log;
struct Fixture;
struct Main;
struct Place;

// A page that the player has opened. It stays as it was left while others are read.
struct PageRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QUrl file MEMBER file)
  Q_PROPERTY(Screen* screen MEMBER screen)
  Q_PROPERTY(bool current MEMBER current)

 public:
  int id = 0;
  QUrl file;
  Screen* screen = nullptr;
  bool current = false;
  bool operator==(const PageRow&) const = default;
};

// A button of the phone's strip.
struct CommandRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(bool blocked MEMBER blocked)
  Q_PROPERTY(bool repeats MEMBER repeats)

 public:
  int id = 0;
  QString name;
  bool blocked = false;
  bool repeats = false;
  bool operator==(const CommandRow&) const = default;
};

// The running game as the player holds it: a book with a ribbon at each of its parts, the place's name over
// the page and the story's notes at its foot.
class Book : public Stage {
  Q_OBJECT
  Q_PROPERTY(QString placeName MEMBER _placeName NOTIFY changed)
  Q_PROPERTY(QString placeWords MEMBER _placeWords NOTIFY changed)
  Q_PROPERTY(QUrl picture MEMBER _picture NOTIFY changed)  // of the place; empty if there is none
  // The book lies closed at first, and a first life begins with pages that tell the story.
  Q_PROPERTY(bool closed READ IsClosed NOTIFY beginningChanged)
  Q_PROPERTY(bool canBeOpened READ CanBeOpened NOTIFY beginningChanged)
  Q_PROPERTY(QString lifeName READ LifeName CONSTANT)  // from the second life on
  Q_PROPERTY(QString monologue MEMBER _monologue NOTIFY beginningChanged)
  Q_PROPERTY(QUrl scene MEMBER _scene NOTIFY beginningChanged)  // above it
  Q_PROPERTY(double monologueOpacity MEMBER _monologueOpacity NOTIFY beginningChanged)
  Q_PROPERTY(QStringList lastNotes MEMBER _lastNotes NOTIFY changed)
  Q_PROPERTY(QString notesName READ NotesName CONSTANT)
  Q_PROPERTY(QString helpName READ HelpName CONSTANT)
  Q_PROPERTY(bool helpIsNew READ HelpIsNew NOTIFY changed)  // nobody has ever looked
  Q_PROPERTY(QString cancelName READ CancelName CONSTANT)
  Q_PROPERTY(RowList* ribbons READ Ribbons CONSTANT)
  Q_PROPERTY(RowList* tabs READ Tabs CONSTANT)
  Q_PROPERTY(RowList* innerTabs READ InnerTabs CONSTANT)
  Q_PROPERTY(RowList* pages READ Pages CONSTANT)
  Q_PROPERTY(RowList* commands READ Commands CONSTANT)   // for what was chosen on the phone
  Q_PROPERTY(Screen* leaf READ Leaf NOTIFY leafChanged)  // what is laid over it, or null
  Q_PROPERTY(QUrl leafPage MEMBER _leafPage NOTIFY leafChanged)

 public:
  explicit Book(Main& main);
  ~Book() override;

  bool Press(Qt::Key key, Qt::KeyboardModifiers with) override;
  void SetIsInBackground(bool isInBackground) override;
  int FrameRate() const override;
  bool IsCovered() const override;
  void uncover() override;

  Q_INVOKABLE void open(int element);
  Q_INVOKABLE void readOn();  // the player opens the book, or has read what the story tells
  Q_INVOKABLE void point(int element, bool isPointedAt);
  Q_INVOKABLE void command(int id);
  Q_INVOKABLE void unselect() { Select(nullptr, -1); }
  Q_INVOKABLE void openHelp();  // at what it says about the open page
  Q_INVOKABLE void openNotes();
  Q_INVOKABLE void closeLeaf();

  // What is always in sight has a screen too: "resources", "activity", "shortcuts". Null if there is none.
  Q_INVOKABLE Screen* fixture(const QString& name) const;
  Q_INVOKABLE QUrl fixturePage(const QString& name) const;

 signals:
  void changed();
  void leafChanged();
  void beginningChanged();

 private:
  void Refresh() override;
  void EachFrame() override;
  bool HidesNotes() const override { return IsClosed() || !_monologue.isEmpty(); }

  ElementId OpenUnder(ElementId parent) const;
  bool HasNews(ElementId place) const;
  std::vector<TabRow> TabsUnder(ElementId parent) const;
  void ShowPages();
  void ShowNotes();
  void ShowBeginning();
  void ShowCommands();
  bool PressOnPointed(Screen& screen, Qt::Key key, Qt::KeyboardModifiers with);
  std::vector<Command> CommandsFor(Screen& screen, int id) const;
  void Listen(Screen* screen);
  void Select(Screen* screen, int id);
  void ShowLeaf();

  RowList* Ribbons() { return &_ribbons; }
  RowList* Tabs() { return &_tabs; }
  RowList* InnerTabs() { return &_innerTabs; }
  RowList* Pages() { return &_pages; }
  RowList* Commands() { return &_commandRows; }
  bool IsClosed() const;
  bool CanBeOpened() const;
  QString NotesName() const;
  QString HelpName() const;
  bool HelpIsNew() const;
  Screen* Leaf() const { return _leaf.get(); }
  QString CancelName() const;
  QString LifeName() const;

  struct OpenPage {
    const Place* place;
    std::unique_ptr<Screen> screen;
  };

  Main& _main;
  const Log& _log;
  std::map<ElementId, ElementId> _openUnder;  // the tab that was last open under each

  std::vector<OpenPage> _openPages;
  std::map<QString, std::unique_ptr<Screen>> _fixtures;
  std::vector<Screen*> _screens;  // all that were ever opened, with those that they are made of
  Screen* _current = nullptr;
  ElementId _currentPlace;
  std::unique_ptr<Screen> _leaf;
  const Fixture* _leafKind = nullptr;
  QUrl _leafPage;
  Screen* _selectedOn = nullptr;  // the phone's choice is on this screen
  std::vector<Command> _commands;

  Connection _battleOpened;                  // whoever wants to see the fight is led to its page
  std::weak_ptr<const IPopUpInfo> _tabInfo;  // as long as it is shown
  int _pointedTab = 0;
  QString _placeName, _placeWords;
  QUrl _picture;
  bool _wasClosed = true, _couldBeOpened = false;
  QString _monologue;
  QUrl _scene;
  double _monologueOpacity = 0;
  QStringList _lastNotes;
  int64_t _notesSeen = -1;
  Rows<TabRow> _ribbons, _tabs, _innerTabs;
  Rows<PageRow> _pages;
  Rows<CommandRow> _commandRows;
};
