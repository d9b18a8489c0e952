/*
 * Decides which page, overlay and commands are in sight and who hears a key or a tap. Refresh
 * brings the screens up to date and passes rows and headings on to QML, while EachFrame watches
 * for overlay pages. Before an action BeginAction notes the row as it is; the next Refresh ends in
 * LightUp, which compares the row and lights it. The player's choice lives in _selectedOn and
 * _commands, which Select changes together. A new screen must go through Listen, or its signals
 * and keys go unheard.
 */
#include "ui/window/GameView.h"

#include <QFile>

#include <algorithm>

#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/ResourceMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/notices/FoldedLog.h"
#include "game/notices/Log.h"
#include "game/pages/Elements.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/save/Option.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/start/MobileUI.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Qml.h"
#include "ui/resources/ResourceColumn.h"
#include "ui/window/Hotkeys.h"
#include "ui/window/PageTable.h"

namespace {

// Empty if the area has no picture.
QUrl PictureOf(AreaId area) {
  const std::string_view name = area.Name();
  const QString file = "Land_" + QString::fromUtf8(name.data(), qsizetype(name.size())) + ".qml";
  // A qrc URL's path becomes a name that QFile understands when a colon is put before it:
  // qrc:/x.qml is :/x.qml.
  return QFile::exists(":" + QmlUrl(file).path()) ? QmlUrl(file) : QUrl();
}

// For a moment: see Tip::picture.
QString SceneOf(const Main& main, AnyId thing) {
  if (thing == AnyId(OtherId(OtherKind::Dark_Ritual))) return "circle";
  if (*thing.Type != DungeonId::Type()) return {};
  return LabelText((*main.dungeons)[DungeonId(thing.Order)]->data.FolderId.Name());
}

std::string_view FirstLine(std::string_view text) { return text.substr(0, text.find('\n')); }

}  // namespace

GameView::GameView(Main& main)
    : SceneView("GameView.qml", main.windows, main.popUp, *main.log, IsMobile(main.process)),
      _main(main),
      _tabs(main) {
  for (const ScreenEntry& each : FixedScreens()) {
    auto& screen = _fixedScreens[each.name] = each.make(main);
    // _fixedScreens still owns it. Members are destroyed before the QObject base deletes its
    // children, so the screen isn't deleted twice.
    screen->setParent(this);  // or QML would own what fixedScreen returns
    Listen(screen.get());
  }
  // The cast isn't checked, so the entry named "resources" must make a ResourceColumn. Refresh,
  // OnKey and BeginAction rely on the pointer.
  _resources = static_cast<ResourceColumn*>(fixedScreen("resources"));
  Listen(&_tabs);
  _battleOpened = main.dungeonProcessor->canvasOpened.Connect([this] {
    _tabs.OpenMainPage();
    RefreshSoon();
  });
  connect(&_tabs, &Tabs::helpWanted, this, &GameView::OpenHelp);
  connect(&_tabs, &Tabs::opened, this, &GameView::unselect);
}

GameView::~GameView() = default;

Screen* GameView::fixedScreen(const QString& name) const {
  const auto found = _fixedScreens.find(name);
  return found == _fixedScreens.end() ? nullptr : found->second.get();
}

QUrl GameView::fixedScreenFile(const QString& name) const {
  for (const ScreenEntry& each : FixedScreens()) {
    if (name == each.name) return QmlUrl(each.page);
  }
  return {};
}

// The order matters: a choice that no longer holds is dropped before the commands are listed, and
// LightUp comes last, because it compares the row as it is after the action.
void GameView::Refresh() {
  const bool hasPaid = _resources->Compare();
  if (_selectedOn && !_main.windows.Open().empty()) unselect();
  // While _selectedOn is set, its Selected() must have a value; Select sets both, and command
  // relies on it too.
  if (_selectedOn && !_selectedOn->Shows(*_selectedOn->Selected())) unselect();
  Show(_tabs);
  ShowPages();
  ShowCommands();
  for (const auto& [name, screen] : _fixedScreens) Show(*screen);
  if (_overlayPage) Show(*_overlayPage);
  LightUp(hasPaid);
}

void GameView::Show(Screen& screen) {
  Guard(screen, [&] { screen.Refresh(); });
}

// Asks from the topmost layer down. Behind the cover Shift+L alone gets through, an open dialog
// box leaves the key unhandled, and an overlay page or the story keeps keys from the game below.
// Otherwise the screens under the pointer come first, then the open page, then the general
// hotkeys.
bool GameView::OnKey(Qt::Key key, Qt::KeyboardModifiers with, bool knowsPointed) {
  if (IsCovered()) return key == Qt::Key_L && with & Qt::ShiftModifier && PressHotkey(_main, key, with);
  if (!_main.windows.Open().empty()) return false;
  if (_selectedOn && key == Qt::Key_Escape) return unselect(), true;
  const auto hears = [=, this](Screen* screen) { return knowsPointed && PressOnPointed(*screen, key, with); };
  if (_overlayPage) return hears(_overlayPage.get()) || _overlayPage->PressAnywhere(key, with);
  if (IsTelling()) return fixedScreen("intro")->PressAnywhere(key, with);
  if (std::ranges::any_of(_screens, hears)) return true;
  _resources->Remember();
  return (_current && _current->PressAnywhere(key, with)) || PressHotkey(_main, key, with);
}

// The row must be noted before it changes, so BeginAction runs before it is known whether the key
// does anything. If the screen offers nothing to assign or to queue, the key goes on to its Press.
bool GameView::PressOnPointed(Screen& screen, Qt::Key key, Qt::KeyboardModifiers with) {
  const std::optional<Spot> at = screen.Pointed();
  if (!at) return false;
  BeginAction(&screen, *at);
  const bool toAssign = with & Qt::ShiftModifier && !(with & Qt::KeypadModifier) && DigitOf(key) > 0;
  const auto shortcut = toAssign ? screen.Shortcut(*at) : std::nullopt;
  const bool toQueue = key == Qt::Key_Q && _main.sloth->IsReleased();
  const auto queueable = toQueue ? screen.Queueable(*at) : std::nullopt;
  if (shortcut) {
    _main.shortcuts->Set(DigitOf(key), *shortcut);
  } else if (queueable) {
    PressQ(_main, *queueable, with);
  } else if (!screen.Press(*at, key, with)) {
    // Nothing was done, so LightUp must not put a later change of the row down to this key.
    _actsOn = nullptr;
    return false;
  }
  return true;
}

void GameView::SetIsInBackground(bool isInBackground) { _main.lowCpuMode->SetIsInBackground(isInBackground); }
int GameView::FrameRate() const { return _main.lowCpuMode->FrameRate(); }
bool GameView::IsCovered() const { return _main.lowCpuMode->IsOn(); }
bool GameView::IsStill() const { return IsCovered() || !IsOn(_main, OptionKind::animation); }
void GameView::uncover() { _main.lowCpuMode->ExitMode(); }

// The screen's own commands, then those that any list offers: queueing, and assigning to the shortcut slot
// that the player has selected before.
std::vector<Command> GameView::CommandsFor(Screen& screen, Spot at) const {
  std::vector<Command> commands = screen.Commands(at);
  if (const auto thing = _main.sloth->IsReleased() ? screen.Queueable(at) : std::nullopt) {
    commands.push_back(
        {Name(DomainSelectionWord::s_registerToSloth), [this, id = *thing] { _main.slothEditor->Add(id); }});
    // A thing may be queued in its use-all form, so removal is offered if either form has a cell.
    const auto useAll = UseAllForm(*thing);
    if (_main.sloth->FindCell(*thing) || (useAll && _main.sloth->FindCell(*useAll))) {
      commands.push_back({Name(DomainSelectionWord::s_removeFromSloth),
                          [this, id = *thing] { _main.slothEditor->Remove(id); }});
    }
  }
  const auto shortcut = _main.shortcuts->IsSelecting() ? screen.Shortcut(at) : std::nullopt;
  if (shortcut) {  // first, so that a second tap on the row assigns it instead of doing it
    commands.insert(commands.begin(), {Name(DomainSelectionWord::assign_shortcut),
                                       [this, id = *shortcut] { _main.shortcuts->Assign(id); }});
  }
  return commands;
}

// Takes in the screen and, by recursion, its parts. A screen stands before its parts in _screens,
// so OnKey asks it first. Call this once for a screen: connected twice, one tap would count as
// two.
void GameView::Listen(Screen* screen) {
  _screens.push_back(screen);
  for (Screen* part : screen->findChildren<Screen*>(QString(), Qt::FindDirectChildrenOnly)) Listen(part);
  connect(screen, &Screen::acting, this, [this, screen](Spot at) { BeginAction(screen, at); });
  connect(screen, &Screen::pointMoved, this, [this] { RefreshSoon(); });
  connect(screen, &Screen::pageWanted, this, [this](int element) {
    if (const ElementId parent = FindTab(ElementId(element))->parent; parent != ElementKind::nothing)
      _tabs.open(parent.Order);
    _tabs.open(element);
  });
  connect(screen, &Screen::unselected, this, &GameView::unselect);
  // A first tap selects. A second one at the same spot runs command 0, or ends the choice if there
  // is no command or the first is for its button only.
  connect(screen, &Screen::chosen, this, [this, screen](Spot at) {
    stay();
    if (screen != _selectedOn || at != screen->Selected()) return Select(screen, at);
    if (_commands.empty() || _commands.front().byButtonOnly) return unselect();
    command(0);
  });
}

// The page is refreshed first, so that the row differs only by the action.
void GameView::BeginAction(Screen* on, Spot at) {
  // The climb ends at the outermost screen, which is refreshed as a whole; the row is still read
  // from `on`.
  Screen* page = on;  // some parts get their rows from there
  while (auto* const parent = qobject_cast<Screen*>(page->parent())) page = parent;
  Show(*page);
  _actsOn = on;
  _actsAt = at.row;
  _rowBefore = on->Row(at.row);
  _resources->Remember();
}

// Taking _actsOn out makes an action count for one refresh. The pointer is null if the screen has
// been deleted since, and then nothing new is lit.
void GameView::LightUp(bool hasPaid) {
  const QPointer<Screen> screen = std::exchange(_actsOn, nullptr);
  const bool hasChanged = screen && !IsStill() && (hasPaid || screen->Row(_actsAt) != _rowBefore);
  // _litFor starts at 4 and loses one per refresh: 3, 2, 1, 0, and at -1, on the fifth, the light
  // goes out. A newly changed row puts the old one out at once.
  if (_lit && (hasChanged || --_litFor < 0)) {
    _lit->SetLit(-1);
    _lit = nullptr;
  }
  if (!hasChanged) return;
  _lit = screen;
  _lit->SetLit(_actsAt);
  _litFor = 4;
}

// A null screen ends the choice. The old mark is cleared before the new one is set, since both may
// be on the same screen.
void GameView::Select(Screen* screen, Spot at) {
  if (_selectedOn) {
    _selectedOn->SetSelected({});
    _main.popUp.SetActiveFalse();
  }
  _selectedOn = screen;
  _commands.clear();
  if (screen) {
    screen->SetSelected(at);
    _commands = CommandsFor(*screen, at);
    if (auto info = screen->Info(at)) _main.popUp.SetActiveTrue(std::move(info));
  }
  ShowCommands();
}

void GameView::OnPress() {
  SceneView::OnPress();
  _stays = false;
}

void GameView::OnTap() {
  // OnPress clears _stays, so the choice outlasts a tap only if something has set it since that
  // press.
  if (_selectedOn && !_stays) unselect();
}

void GameView::GoOn() {
  SceneView::GoOn();
  _main.tutorials->moments.GoOn();
}

std::optional<Tip> GameView::MomentTip() const {
  const Moments& moments = _main.tutorials->moments;
  const Moment* const shown = moments.Shown();
  if (!shown) return std::nullopt;
  // A resource has the same digits as in its column.
  const auto write = [this](AnyId what, double value) {
    const bool isStock = what.Type == &ResourceId::Type();
    const int decimals = isStock ? (*_main.resources)[ResourceId(what.Order)].data.DecimalPoint.Current : 1;
    return _main.numbers.tDigit(value,
                                {.decimal_point = decimals, .removeZero = true, .toRoundDown = isStock});
  };
  QVariantList figures;
  for (const Moment::Figure& figure : shown->figures) {
    std::string name = Name(figure.what);
    if (figure.what.Type == &AllyId::Type()) name += ' ' + Name(DomainOther::Research);
    const std::string now = write(figure.what, IsStill() ? figure.now : moments.Value(figure));
    // A figure that goes from 3 to 5 reads "3 → 5"; if it was 0 before, just "5".
    figures += QVariantMap{
        {"name", LabelText(name, Ground::night)},
        {"value", LabelText(figure.before > 0 ? write(figure.what, figure.before) + " → " + now : now)}};
  }
  const std::string title = WithCount(Name(shown->about), static_cast<size_t>(moments.Times()));
  return Tip{.shown = true,
             .title = LabelText(title, Ground::night),
             .words = ProseText(shown->words, Ground::night),
             .passing = true,
             .picture = SceneOf(_main, shown->about),
             .figures = figures};
}

void GameView::hideTip() {
  if (!_commands.empty()) stay();
  SceneView::hideTip();
}

void GameView::command(int id) {
  stay();
  if (id < 0 || id >= int(_commands.size())) return;
  // A copy, because the action may lead to Select, which clears _commands while this command is
  // still running.
  const Command command = _commands[id];
  // Without an `interactable` the command can be used at any time. A blocked one leaves the choice
  // as it is.
  if (command.interactable && !command.interactable()) {
    if (IsOn(_main, OptionKind::announce_resourceMaxLack))
      _main.log->Add(command.whyNot ? command.whyNot() : Name(Word("notAvailable")));
    return;
  }
  if (_selectedOn) BeginAction(_selectedOn, *_selectedOn->Selected());
  if (command.action) command.action();
  if (!_selectedOn) return;  // the action may have cleared the selection
  if (!command.toSelectAgain) return unselect();
  // The action may have changed what can be done, so the commands are collected anew.
  _commands = CommandsFor(*_selectedOn, *_selectedOn->Selected());
  ShowCommands();
}

void GameView::ShowCommands() {
  std::vector<CommandRow> rows;
  for (const Command& command : _commands) {
    // The id is the index in _commands that command() expects back: rows.size() is 0 for the first
    // row, 1 for the second.
    rows.push_back({.id = int(rows.size()),
                    .name = LabelText(command.name),
                    .blocked = command.interactable && !command.interactable(),
                    .repeats = command.repeats});
  }
  _commandRows.Set(std::move(rows));
}

// The cover page or a monologue hides the game.
bool GameView::IsTelling() const {
  return !_main.tutorials->HasStarted() || _main.tutorials->monologues.Shown();
}

void GameView::EachFrame() {
  ShowOverlayPage();
  if (_current) _current->Frame();
  for (const auto& [name, screen] : _fixedScreens) screen->Frame();
}

void GameView::ShowPages() {
  const Screen* const last = _current;
  const ElementId open = _tabs.Current();
  // A page is built when it is first opened, and its screen then stays in _openPages. For a tab
  // without `make`, _current becomes null.
  auto page = std::find_if(_openPages.begin(), _openPages.end(),
                           [=](const OpenPage& each) { return each.tab->element == open; });
  if (page == _openPages.end()) {
    for (const TabEntry& tab : AllTabs()) {
      if (tab.element == open && tab.make) {
        page = _openPages.insert(_openPages.end(), {&tab, tab.make(_main)});
        Listen(page->screen.get());
        break;
      }
    }
  }
  _current = page == _openPages.end() ? nullptr : page->screen.get();
  if (_current) {
    if (_current != last) _current->OnOpened();
    Show(*_current);
    // Opening A among A, B, C leaves B, C, A. After this `page` no longer points at the open page,
    // so use _current.
    std::rotate(page, page + 1, _openPages.end());  // they are in the order in which they were last shown
  }

  // What is drawn of a page takes 2 to 12 MB, so only the last few stay loaded.
  constexpr size_t MostLoaded = 6;
  std::vector<PageRow> rows;
  // Taking the maximum first keeps the unsigned difference from wrapping: 8 pages start at index
  // 2, 4 pages at 0. The open page is last and so among them.
  for (size_t i = std::max(_openPages.size(), MostLoaded) - MostLoaded; i < _openPages.size(); ++i) {
    const OpenPage& each = _openPages[i];
    rows.push_back(
        {each.tab->element.Order, QmlUrl(each.tab->page), each.screen.get(), each.screen.get() == _current});
  }
  _pages.Set(std::move(rows));
  if (_current != last) RefreshSoon();  // a page that is built anew clears its filters

  const bool showsArea = open == ElementKind::main;
  const AnyId heading = showsArea ? AnyId(_main.SR.currentArea) : AnyId(open);
  _pageTitle = LabelText(Name(heading));
  _pageDescription = LabelText(FirstLine(Description(heading)));
  if (IsMobile(_main.process) && FindTab(open)->hasCommands)
    _pageDescription += LabelOf(Word("tapForButtons"));
  _picture = showsArea ? PictureOf(_main.SR.currentArea) : QUrl();
  emit changed();
}

void GameView::ShowOverlayPage() {
  // Not before the cover page and the monologues have been left.
  const PageKind* shown = IsTelling() ? nullptr : _main.pages->Shown();
  const ScreenEntry* kind = shown ? &OverlayPages().at(*shown) : nullptr;
  // _overlayPageEntry is left alone, so a later frame makes the change once the box has closed.
  // Closing an overlay doesn't wait, as `kind` is null then.
  if (kind && !_main.windows.Open().empty()) return;  // a dialog box above it is in use
  if (kind != _overlayPageEntry) {
    _overlayPageEntry = kind;
    unselect();
    // The QML page must be gone before its screen is deleted.
    if (Screen* old = _overlayPage.release()) {
      // _screens holds plain pointers, which OnKey would still ask after the deletion, so the old
      // screen and its parts at any depth are taken out.
      std::erase_if(_screens, [=](const Screen* each) {
        return each == old || old->findChildren<const Screen*>().contains(each);
      });
      // The deletion waits for the event loop, so the signal below reaches QML while the old
      // screen still exists and _overlayPage is already null.
      old->deleteLater();
    }
    emit overlayPageChanged();
    if (kind) {
      _main.popUp.SetActiveFalse();
      _overlayPage = kind->make(_main);
      Listen(_overlayPage.get());
      _overlayPageFile = QmlUrl(kind->page);
      Show(*_overlayPage);
      emit overlayPageChanged();
    }
  }
}

void GameView::OpenHelp() {
  _main.pages->MarkHelpSeen();
  _main.pages->OpenHelp(_tabs.Current());
  // Without this call the help would wait for the next EachFrame.
  ShowOverlayPage();
  emit changed();
}

void GameView::closeOverlayPage() {
  _main.pages->Close();
  ShowOverlayPage();
}

bool GameView::HelpIsNew() const { return !_main.pages->HasSeenHelp(); }
