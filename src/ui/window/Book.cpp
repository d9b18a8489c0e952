/*
 * Decides which ribbon, tab and page lie open, and passes keys, choices and frames on to the
 * screens there. _openUnder remembers for a parent which child was opened last; Refresh drops the
 * locked ones, follows the rest down to build the rows of tabs, and ShowPages makes or finds the
 * page at the end. Screens answer through the signals connected in Listen. One selected thing at a
 * time fills the strip of commands. EachFrame looks after what can change without a click: the
 * monologue, and the leaf, a page shown apart from the tabs.
 */
#include "ui/window/Book.h"

#include <QFile>

#include <algorithm>

#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Elements.h"
#include "game/pages/Pages.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/MobileUI.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/VarnelKind.h"
#include "ui/model/FoldedLog.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/model/Qml.h"
#include "ui/window/Hotkeys.h"
#include "ui/window/Places.h"

namespace {

// Stands for the root above the ribbons, and as an answer of OpenUnder for \"no child is open\".
constexpr ElementId Top = ElementKind::nothing;

// Not every place has one.
QUrl PictureOf(AreaId area) {
  const std::string_view name = area.Name();
  const QString file = "Land_" + QString::fromUtf8(name.data(), qsizetype(name.size())) + ".qml";
  // QFile reads Qt resources by a path that begins with a colon, not by a URL, hence the rebuilt
  // path.
  return QFile::exists(":" + QmlUrl(file).path()) ? QmlUrl(file) : QUrl();
}

// What nobody has written a page for yet has no tab either.
bool IsWritten(const Place& place) {
  // A place without a page counts if anything beneath it, at whatever depth, has one. The
  // recursion needs the places to form a tree.
  return place.make || std::ranges::any_of(Places(), [&](const Place& below) {
           return below.parent == place.element && IsWritten(below);
         });
}

const Place* PlaceOf(ElementId element) {
  const auto place = std::ranges::find(Places(), element, &Place::element);
  return place == Places().end() ? nullptr : &*place;
}

// Without a line break, find returns npos and substr then yields the whole text.
std::string_view FirstLine(std::string_view text) { return text.substr(0, text.find('\n')); }

}  // namespace

Book::Book(Main& main)
    : Stage("Book.qml", main.windows, main.popUp, *main.log, IsMobile(main.process)),
      _main(main),
      _log(*main.log) {
  // The fixtures are listened to before any page is made, so they stand first in _screens and are
  // the first to be offered a key.
  for (const Fixture& each : Fixtures()) {
    auto& screen = _fixtures[each.name] = each.make(main);
    Listen(screen.get());
  }
  _battleOpened = main.dungeonProcessor->canvasOpened.Connect([this] {
    _openUnder[Top] = ElementKind::main;
    RefreshSoon();
  });
}

Book::~Book() = default;

void Book::open(int element) {
  const Place* const place = PlaceOf(ElementId(element));
  if (!place) return;
  _openUnder[place->parent] = place->element;
  // Forgetting the tab remembered beneath makes OpenUnder answer Top for this place, which means
  // its own page.
  if (place->make) _openUnder.erase(place->element);  // its own page, not one of the tabs beside it
  // Holds for ribbons only: a tab has another parent than Top, so moving between tabs leaves the
  // battle open.
  if (place->parent == Top && place->element != ElementKind::main)
    _main.dungeonProcessor->CloseBattleCanvas();
  _main.elements->Watch(place->element);
  _main.popUp.SetActiveFalse();
  unselect();
  Refresh();
}

void Book::point(int element, bool isPointedAt) {
  if (!isPointedAt && element != _pointedTab) return;  // the pointer is on the next one already
  _pointedTab = element;
  if (auto info = isPointedAt ? _main.elements->Info(ElementId(element)) : nullptr) {
    // Held weakly. Once another pop-up has taken its place and nobody keeps this one, it expires,
    // and leaving the tab no longer closes what is shown by then.
    _tabInfo = info;
    _main.popUp.SetActiveTrue(std::move(info));
  } else if (!_tabInfo.expired()) {
    _main.popUp.SetActiveFalse();
  }
}

Screen* Book::fixture(const QString& name) const {
  const auto found = _fixtures.find(name);
  return found == _fixtures.end() ? nullptr : found->second.get();
}

QUrl Book::fixturePage(const QString& name) const {
  for (const Fixture& each : Fixtures()) {
    if (name == each.name) return QmlUrl(each.page);
  }
  return {};
}

void Book::Refresh() {
  if (_selectedOn && !_main.windows.Open().empty()) unselect();  // something else has to be read first
  // The selected thing may have gone from its list since the last refresh, and its commands would
  // act on nothing.
  if (_selectedOn && !_selectedOn->Shows(_selectedOn->Selected())) unselect();
  // A tab that is locked again, as after a dark ritual, closes.
  std::erase_if(_openUnder, [this](const auto& open) { return !_main.elements->CanOpen(open.second); });
  // OpenUnder doesn't ask whether a remembered child can still be opened, so the locked ones must
  // be erased before this. Where a level answers Top, the rows below it stay empty.
  const ElementId ribbon = OpenUnder(Top);
  const ElementId tab = ribbon == Top ? Top : OpenUnder(ribbon);
  _ribbons.Set(TabsUnder(Top));
  _tabs.Set(ribbon == Top ? std::vector<TabRow>() : TabsUnder(ribbon));
  _innerTabs.Set(tab == Top ? std::vector<TabRow>() : TabsUnder(tab));
  ShowPages();
  ShowNotes();
  ShowCommands();
  for (const auto& [name, screen] : _fixtures) screen->Refresh();
  if (_leaf) _leaf->Refresh();
}

// The first of these states that applies decides alone: covered, a window open, a leaf open, the
// beginning. Only when none does are the pointed things asked, then the current page, then the
// general hotkeys, and each just if nobody before took the key.
bool Book::Press(Qt::Key key, Qt::KeyboardModifiers with) {
  if (IsCovered() && key == Qt::Key_Escape) return uncover(), true;
  if (IsCovered()) return PressHotkey(_main, key, with);
  if (!_main.windows.Open().empty()) return false;
  if (_leaf) return PressOnPointed(*_leaf, key, with);
  if (IsClosed() || !_monologue.isEmpty()) {
    if (key != Qt::Key_Space && key != Qt::Key_Return && key != Qt::Key_Enter) return false;
    readOn();
    return true;
  }
  const auto hears = [=, this](Screen* screen) { return PressOnPointed(*screen, key, with); };
  const bool isHeard = std::ranges::any_of(_screens, hears) ||
                       (_current && _current->PressAnywhere(key, with)) || PressHotkey(_main, key, with);
  if (isHeard) RefreshSoon();
  return isHeard;
}

bool Book::PressOnPointed(Screen& screen, Qt::Key key, Qt::KeyboardModifiers with) {
  const std::optional<int> id = screen.Pointed();
  if (!id) return false;
  // Shift with 3 puts the pointed thing on shortcut 3. On the keypad, or if the thing has no
  // shortcut, the key goes on to the screen's own Press.
  const bool toAssign = with & Qt::ShiftModifier && !(with & Qt::KeypadModifier) && DigitOf(key) > 0;
  const auto shortcut = toAssign ? screen.Shortcut(*id) : std::nullopt;
  const bool toQueue = key == Qt::Key_Q && _main.sloth->IsReleased();
  const auto queueable = toQueue ? screen.Queueable(*id) : std::nullopt;
  if (shortcut) {
    _main.shortcuts->Set(DigitOf(key), *shortcut);
  } else if (queueable) {
    PressQ(_main, *queueable, with);
  } else if (!screen.Press(*id, key, with)) {
    return false;
  }
  screen.Refresh();
  return true;
}

void Book::SetIsInBackground(bool isInBackground) { _main.lowCpuMode->SetIsInBackground(isInBackground); }
int Book::FrameRate() const { return _main.lowCpuMode->FrameRate(); }
bool Book::IsCovered() const { return _main.lowCpuMode->IsOn(); }
void Book::uncover() { _main.lowCpuMode->ExitMode(); }

// What can be done with most things, whatever list they are on. On the phone a shortcut slot is chosen first,
// and then what to put there.
std::vector<Command> Book::CommandsFor(Screen& screen, int id) const {
  std::vector<Command> commands = screen.Commands(id);
  if (const auto thing = _main.sloth->IsReleased() ? screen.Queueable(id) : std::nullopt) {
    commands.push_back(
        {Name(DomainSelectionWord::s_registerToSloth), [this, id = *thing] { _main.slothEditor->Add(id); }});
    if (_main.sloth->FindCell(*thing)) {
      commands.push_back({Name(DomainSelectionWord::s_removeFromSloth),
                          [this, id = *thing] { _main.slothEditor->Remove(id); }});
    }
  }
  const auto shortcut = _main.shortcuts->IsSelecting() ? screen.Shortcut(id) : std::nullopt;
  if (shortcut) {  // the strip is short, and this is what the player came for
    // Adding the bool gives 0 or 1: the new command comes second, behind the one that a repeated
    // choice runs, or first if there is no other.
    commands.insert(commands.begin() + !commands.empty(),
                    {Name(DomainSelectionWord::assign_shortcut),
                     [this, id = *shortcut] { _main.shortcuts->Assign(id); }});
  }
  return commands;
}

void Book::Listen(Screen* screen) {
  _screens.push_back(screen);
  // Takes direct children only, because the recursion reaches the deeper ones; searching the whole
  // tree at each level would connect those several times.
  for (Screen* part : screen->findChildren<Screen*>(QString(), Qt::FindDirectChildrenOnly)) Listen(part);
  connect(screen, &Screen::acted, this, [this] { RefreshSoon(); });
  connect(screen, &Screen::placeWanted, this, [this](int element) {
    // The parent goes first. Opening it sets the ribbon, but if it has a page of its own it also
    // forgets its tab, which would undo the second call if the order were reversed.
    if (const ElementId parent = PlaceOf(ElementId(element))->parent; parent != Top) open(parent.Order);
    open(element);
  });
  connect(screen, &Screen::unselected, this, &Book::unselect);
  connect(screen, &Screen::chosen, this, [this, screen](int id) {
    // Choosing the selected thing once more runs its first command, so two clicks on it are enough
    // for the usual action.
    if (screen == _selectedOn && id == screen->Selected()) {
      command(0);
    } else {
      Select(screen, id);
    }
  });
}

// Without a screen this only clears: the old mark, its pop-up and the commands go, and nothing
// replaces them.
void Book::Select(Screen* screen, int id) {
  if (_selectedOn) {
    _selectedOn->SetSelected(-1);
    _main.popUp.SetActiveFalse();
  }
  _selectedOn = screen;
  _commands.clear();
  if (screen) {
    screen->SetSelected(id);
    _commands = CommandsFor(*screen, id);
    if (auto info = screen->Info(id)) _main.popUp.SetActiveTrue(std::move(info));
  }
  ShowCommands();
  RefreshSoon();
}

void Book::command(int id) {
  if (id < 0 || id >= int(_commands.size())) return;
  // A copy, since the action may select something else or nothing, which empties _commands while
  // it still runs.
  const Command command = _commands[id];
  // Asked again because the row's blocked state dates from the last ShowCommands, and the game may
  // have moved on.
  if (command.interactable && !command.interactable()) return;
  if (command.action) command.action();
  if (!_selectedOn) return;  // the action may have put it away
  if (!command.toSelectAgain) return unselect();
  // The action may have changed what can be done, for example by putting the thing into the queue,
  // so the list is made anew and not just shown again.
  _commands = CommandsFor(*_selectedOn, _selectedOn->Selected());
  ShowCommands();
}

void Book::ShowCommands() {
  std::vector<CommandRow> rows;
  for (const Command& command : _commands) {
    // The id is the place in _commands, which command() uses as its index; the two lists must
    // therefore change together.
    rows.push_back({.id = int(rows.size()),
                    .name = LabelText(command.name),
                    .blocked = command.interactable && !command.interactable(),
                    .repeats = command.repeats});
  }
  _commandRows.Set(std::move(rows));
}

bool Book::IsClosed() const { return !_main.tutorials->HasStarted(); }
bool Book::CanBeOpened() const { return _main.tutorials->CanStart(); }

void Book::readOn() {
  IsClosed() ? _main.tutorials->Start() : _main.tutorials->monologues.Continue();
  ShowBeginning();
}

void Book::ShowBeginning() {
  Monologues& monologues = _main.tutorials->monologues;
  const Monologues::Monologue* shown = monologues.Shown();
  if (shown && IsShiftHeld()) monologues.SkipFadeIn();
  const QString text = shown ? LabelText(shown->description) : QString();
  const double opacity = monologues.Opacity();
  // Runs at each frame, so QML hears of it only when something differs; during a fade the opacity
  // alone is enough.
  if (text == _monologue && opacity == _monologueOpacity && IsClosed() == _wasClosed &&
      CanBeOpened() == _couldBeOpened) {
    return;
  }
  _monologue = text;
  _scene = shown && !shown->scene.empty() ? QmlUrl("Scene_" + QString::fromStdString(shown->scene) + ".qml")
                                          : QUrl();
  _monologueOpacity = opacity;
  _wasClosed = IsClosed();
  _couldBeOpened = CanBeOpened();
  emit beginningChanged();
}

void Book::EachFrame() {
  ShowLeaf();
  ShowBeginning();
  if (_current) _current->Frame();
  for (const auto& [name, screen] : _fixtures) screen->Frame();
}

// The remembered child wins while it is shown. Otherwise a place with its own page shows that, and
// one without falls to its first written, shown and unlocked child. Top is left if there is none.
ElementId Book::OpenUnder(ElementId parent) const {
  const auto last = _openUnder.find(parent);
  if (last != _openUnder.end() && _main.elements->IsShown(last->second)) return last->second;
  if (const Place* const own = PlaceOf(parent); own && own->make) return Top;
  for (const Place& place : Places()) {
    if (place.parent == parent && IsWritten(place) && _main.elements->IsShown(place.element) &&
        _main.elements->CanOpen(place.element)) {
      return place.element;
    }
  }
  return Top;
}

// Nobody has opened it yet, or one of the tabs beneath it.
bool Book::HasNews(ElementId place) const {
  if (_main.elements->IsNew(place) || _main.readContainer->ToShow(place)) return true;
  return std::ranges::any_of(Places(), [=, this](const Place& beneath) {
    // A place that is its own parent would otherwise ask itself without end. Locked tabs don't
    // count, as the player couldn't go and look.
    return beneath.parent == place && beneath.element != place && IsWritten(beneath) &&
           _main.elements->IsShown(beneath.element) && _main.elements->CanOpen(beneath.element) &&
           HasNews(beneath.element);
  });
}

std::vector<TabRow> Book::TabsUnder(ElementId parent) const {
  std::vector<TabRow> now;
  const ElementId open = OpenUnder(parent);
  for (const Place& place : Places()) {
    if (place.parent != parent || !IsWritten(place) || !_main.elements->IsShown(place.element)) continue;
    // An open tab is marked for its own unread text only, since news further down is marked on the
    // tabs beneath it. A closed one has to speak for everything below.
    now.push_back(
        {.id = place.element.Order,
         .name = LabelText(_main.elements->Label(place.element)),
         .icon = place.icon,
         .current = place.element == open,
         .fresh = place.element == open ? _main.readContainer->ToShow(place.element) : HasNews(place.element),
         .locked = !_main.elements->CanOpen(place.element)});
  }
  // A place with a page of its own is the first of its tabs, once there are others.
  if (const Place* const own = PlaceOf(parent); own && own->make && !now.empty()) {
    // A place with its own page and two tabs gets a row of three; with no tabs the row stays
    // empty.
    now.insert(
        now.begin(),
        {.id = parent.Order, .name = LabelText(_main.elements->Label(parent)), .current = open == Top});
  }
  return now;
}

void Book::ShowPages() {
  // Down the tabs to the page that lies open.
  ElementId open = OpenUnder(Top);
  // Stops at the last place before Top: from a ribbon with an open tab that has nothing beneath
  // it, `open` ends as that tab. If no ribbon is open, it stays Top.
  for (ElementId under = open; under != Top; under = OpenUnder(under)) {
    open = under;
    _main.elements->Watch(open);
  }

  _currentPlace = open;
  auto page = std::find_if(_openPages.begin(), _openPages.end(),
                           [=](const OpenPage& each) { return each.place->element == open; });
  // A page is made at the first visit and then kept, so its screen is listened to once and holds
  // its state while other tabs are open. A place without a page leaves _current null.
  if (page == _openPages.end()) {
    for (const Place& place : Places()) {
      if (place.element == open && place.make) {
        page = _openPages.insert(_openPages.end(), {&place, place.make(_main)});
        Listen(page->screen.get());
        break;
      }
    }
  }
  _current = page == _openPages.end() ? nullptr : page->screen.get();
  if (_current) _current->Refresh();

  std::vector<PageRow> rows;
  for (const OpenPage& each : _openPages) {
    // Pages that aren't current stay in the rows too, so that the view needn't build them again.
    rows.push_back({each.place->element.Order, QmlUrl(each.place->page), each.screen.get(),
                    each.screen.get() == _current});
  }
  _pages.Set(std::move(rows));

  const bool inTheLand = open == ElementKind::main;
  // In the main place the heading is the area where the player is, not the tab, so it can change
  // without a tab being opened.
  const AnyId heading = inTheLand ? AnyId(_main.SR.currentArea) : AnyId(open);
  const std::string_view line = FirstLine(Description(heading));
  const QString name = LabelText(Name(heading));
  QString words = LabelText(IsMobile(_main.process) ? FirstSentence(line) : line);
  if (IsMobile(_main.process) && PlaceOf(open)->hasCommands) words += LabelOf(Word("tapForButtons"));
  const QUrl picture = inTheLand ? PictureOf(_main.SR.currentArea) : QUrl();
  // Every refresh comes through here; without this comparison each would emit changed().
  if (name == _placeName && words == _placeWords && picture == _picture) return;
  _placeName = name;
  _placeWords = words;
  _picture = picture;
  emit changed();
}

void Book::ShowNotes() {
  if (_log.Count() == _notesSeen) return;
  _notesSeen = _log.Count();
  constexpr size_t LinesAtTheFoot = 3;
  // Built anew as a whole, because a repeated note can raise the count on a line that is already
  // there.
  _lastNotes.clear();
  for (const FoldedLine& line : FoldedLines(_log, LinesAtTheFoot))
    _lastNotes += LabelText(WithCount(FirstParagraph(line.text), line.times)).replace("<br>", " ");
  emit changed();
}

void Book::ShowLeaf() {
  // First the book is opened, and the story has its say.
  const PageKind* shown = IsClosed() || !_monologue.isEmpty() ? nullptr : _main.pages->Shown();
  const Fixture* kind = shown ? &Leaves().at(*shown) : nullptr;
  // Only the opening of a leaf waits; the next frames try again until the windows are closed. With
  // no page to show, the old leaf goes even under a window.
  if (kind && !_main.windows.Open().empty()) return;  // the player is reading or typing above it
  // Kinds are compared by address, which works as long as the entries of Leaves() stay where they
  // are.
  if (kind != _leafKind) {
    _leafKind = kind;
    // The old page goes before its screen does.
    if (Screen* old = _leaf.release()) old->deleteLater();
    // Emitted while _leaf is empty, so that QML lets go of the old page; deleteLater keeps its
    // screen alive until control is back in the event loop. The second signal below brings the new
    // page.
    emit leafChanged();
    if (kind) {
      unselect();
      _main.popUp.SetActiveFalse();
      _leaf = kind->make(_main);
      _leafPage = QmlUrl(kind->page);
      _leaf->Refresh();
      emit leafChanged();
    }
  }
}

void Book::openHelp() {
  _main.pages->MarkHelpSeen();
  _main.pages->OpenHelp(_currentPlace);
  // EachFrame would find the page as well; calling it here shows it at once.
  ShowLeaf();
  emit changed();
}

void Book::openNotes() {
  _main.pages->Open(PageKind::notes);
  ShowLeaf();
}

void Book::closeLeaf() {
  _main.pages->Close();
  ShowLeaf();
}

bool Book::HelpIsNew() const { return !_main.pages->HasSeenHelp(); }

QString Book::NotesName() const { return LabelText(Name(OtherId(OtherKind::Log))); }
QString Book::HelpName() const { return LabelText(Name(OtherId(OtherKind::Help_section))); }
QString Book::LifeName() const {
  // The first life has no number. After one reincarnation the count is 1 and the name says 2.
  if (_main.S.reincarnation_num == 0) return {};
  const int number = _main.S.reincarnation_num + 1;
  const VarnelId scenario = _main.selectNextVarnel->CurrentVarnel();
  return LabelText(scenario == VarnelKind::nothing
                       ? Sentence(Word("lifeNumber"), number)
                       : Sentence(Word("lifeOfScenario"), number, Name(scenario)));
}
QString Book::CancelName() const { return LabelText(Name(OtherId(OtherKind::Cancel))); }
