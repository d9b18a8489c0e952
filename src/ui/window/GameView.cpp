#include "ui/window/GameView.h"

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
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/VarnelKind.h"
#include "ui/model/FoldedLog.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/model/Qml.h"
#include "ui/window/Hotkeys.h"
#include "ui/window/PageTable.h"

namespace {

constexpr ElementId Top = ElementKind::nothing;

// Empty if the area has no picture.
QUrl PictureOf(AreaId area) {
  const std::string_view name = area.Name();
  const QString file = "Land_" + QString::fromUtf8(name.data(), qsizetype(name.size())) + ".qml";
  return QFile::exists(":" + QmlUrl(file).path()) ? QmlUrl(file) : QUrl();
}

// Tabs without a page, on themselves or below, aren't shown.
bool HasPage(const TabEntry& tab) {
  return tab.make || std::ranges::any_of(AllTabs(), [&](const TabEntry& below) {
           return below.parent == tab.element && HasPage(below);
         });
}

const TabEntry* FindTab(ElementId element) {
  const auto tab = std::ranges::find(AllTabs(), element, &TabEntry::element);
  return tab == AllTabs().end() ? nullptr : &*tab;
}

std::string_view FirstLine(std::string_view text) { return text.substr(0, text.find('\n')); }

}  // namespace

GameView::GameView(Main& main)
    : SceneView("GameView.qml", main.windows, main.popUp, *main.log, IsMobile(main.process)),
      _main(main),
      _log(*main.log),
      _darkRituals(main.S.darkritual_num) {
  for (const ScreenEntry& each : FixedScreens()) {
    auto& screen = _fixedScreens[each.name] = each.make(main);
    Listen(screen.get());
  }
  _battleOpened = main.dungeonProcessor->canvasOpened.Connect([this] {
    _openUnder[Top] = ElementKind::main;
    RefreshSoon();
  });
}

GameView::~GameView() = default;

void GameView::open(int element) {
  const TabEntry* const tab = FindTab(ElementId(element));
  if (!tab) return;
  _openUnder[tab->parent] = tab->element;
  if (tab->make) _openUnder.erase(tab->element);  // its own page, not one of the tabs beside it
  if (tab->parent == Top && tab->element != ElementKind::main) _main.dungeonProcessor->CloseBattleCanvas();
  _main.elements->Watch(tab->element);
  _main.popUp.SetActiveFalse();
  unselect();
  Refresh();
}

void GameView::point(int element, bool isPointedAt) {
  if (!isPointedAt && element != _pointedTab) return;  // the next tab has reported first
  _pointedTab = element;
  if (auto info = isPointedAt ? _main.elements->Info(ElementId(element)) : nullptr) {
    _tabInfo = info;
    _main.popUp.SetActiveTrue(std::move(info));
  } else if (!_tabInfo.expired()) {
    _main.popUp.SetActiveFalse();
  }
}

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

void GameView::Refresh() {
  if (_selectedOn && !_main.windows.Open().empty()) unselect();
  if (_selectedOn && !_selectedOn->Shows(_selectedOn->Selected())) unselect();
  // A tab that is locked again, as after a dark ritual, closes.
  std::erase_if(_openUnder, [this](const auto& open) { return !_main.elements->CanOpen(open.second); });
  const ElementId mainTab = OpenUnder(Top);
  // After a dark ritual the habits begin anew, with devotion. Whoever is looking at another of their tabs
  // stays there.
  if (std::exchange(_darkRituals, _main.S.darkritual_num) != _main.S.darkritual_num &&
      mainTab != ElementKind::routine) {
    _openUnder[ElementKind::routine] = ElementKind::sacredRitual_routine;
  }
  const ElementId tab = mainTab == Top ? Top : OpenUnder(mainTab);
  _mainTabs.Set(TabsUnder(Top));
  _tabs.Set(mainTab == Top ? std::vector<TabRow>() : TabsUnder(mainTab));
  _innerTabs.Set(tab == Top ? std::vector<TabRow>() : TabsUnder(tab));
  ShowPages();
  ShowLogFoot();
  ShowCommands();
  for (const auto& [name, screen] : _fixedScreens) screen->Refresh();
  if (_overlayPage) _overlayPage->Refresh();
}

bool GameView::Press(Qt::Key key, Qt::KeyboardModifiers with) {
  if (IsCovered() && key == Qt::Key_Escape) return uncover(), true;
  if (IsCovered()) return PressHotkey(_main, key, with);
  if (!_main.windows.Open().empty()) return false;
  if (_overlayPage) return PressOnPointed(*_overlayPage, key, with);
  if (HasNotStarted() || !_monologue.isEmpty()) {
    if (key != Qt::Key_Space && key != Qt::Key_Return && key != Qt::Key_Enter) return false;
    continueStory();
    return true;
  }
  const auto hears = [=, this](Screen* screen) { return PressOnPointed(*screen, key, with); };
  const bool isHeard = std::ranges::any_of(_screens, hears) ||
                       (_current && _current->PressAnywhere(key, with)) || PressHotkey(_main, key, with);
  if (isHeard) RefreshSoon();
  return isHeard;
}

bool GameView::PressOnPointed(Screen& screen, Qt::Key key, Qt::KeyboardModifiers with) {
  const std::optional<int> id = screen.Pointed();
  if (!id) return false;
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

void GameView::SetIsInBackground(bool isInBackground) { _main.lowCpuMode->SetIsInBackground(isInBackground); }
int GameView::FrameRate() const { return _main.lowCpuMode->FrameRate(); }
bool GameView::IsCovered() const { return _main.lowCpuMode->IsOn(); }
void GameView::uncover() { _main.lowCpuMode->ExitMode(); }

// The screen's own commands, then those that any list offers: queueing, and assigning to the shortcut slot
// that the player has selected before.
std::vector<Command> GameView::CommandsFor(Screen& screen, int id) const {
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
  if (shortcut) {  // near the front, because the strip may not show all commands
    commands.insert(commands.begin() + !commands.empty(),
                    {Name(DomainSelectionWord::assign_shortcut),
                     [this, id = *shortcut] { _main.shortcuts->Assign(id); }});
  }
  return commands;
}

void GameView::Listen(Screen* screen) {
  _screens.push_back(screen);
  for (Screen* part : screen->findChildren<Screen*>(QString(), Qt::FindDirectChildrenOnly)) Listen(part);
  connect(screen, &Screen::acted, this, [this] { RefreshSoon(); });
  connect(screen, &Screen::pageWanted, this, [this](int element) {
    if (const ElementId parent = FindTab(ElementId(element))->parent; parent != Top) open(parent.Order);
    open(element);
  });
  connect(screen, &Screen::unselected, this, &GameView::unselect);
  connect(screen, &Screen::chosen, this, [this, screen](int id) {
    if (screen == _selectedOn && id == screen->Selected()) {
      command(0);
    } else {
      Select(screen, id);
    }
  });
}

void GameView::Select(Screen* screen, int id) {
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

void GameView::command(int id) {
  if (id < 0 || id >= int(_commands.size())) return;
  const Command command = _commands[id];
  if (command.interactable && !command.interactable()) return;
  if (command.action) command.action();
  if (!_selectedOn) return;  // the action may have cleared the selection
  if (!command.toSelectAgain) return unselect();
  _commands = CommandsFor(*_selectedOn, _selectedOn->Selected());
  ShowCommands();
}

void GameView::ShowCommands() {
  std::vector<CommandRow> rows;
  for (const Command& command : _commands) {
    rows.push_back({.id = int(rows.size()),
                    .name = LabelText(command.name),
                    .blocked = command.interactable && !command.interactable(),
                    .repeats = command.repeats});
  }
  _commandRows.Set(std::move(rows));
}

bool GameView::HasNotStarted() const { return !_main.tutorials->HasStarted(); }
bool GameView::CanStart() const { return _main.tutorials->CanStart(); }

void GameView::continueStory() {
  HasNotStarted() ? _main.tutorials->Start() : _main.tutorials->monologues.Continue();
  ShowIntro();
}

void GameView::ShowIntro() {
  Monologues& monologues = _main.tutorials->monologues;
  const Monologues::Monologue* shown = monologues.Shown();
  if (shown && IsShiftHeld()) monologues.SkipFadeIn();
  const QString text = shown ? LabelText(shown->description) : QString();
  const double opacity = monologues.Opacity();
  if (text == _monologue && opacity == _monologueOpacity && HasNotStarted() == _hadNotStarted &&
      CanStart() == _couldStart) {
    return;
  }
  _monologue = text;
  _scene = shown && !shown->scene.empty() ? QmlUrl("Scene_" + QString::fromStdString(shown->scene) + ".qml")
                                          : QUrl();
  _monologueOpacity = opacity;
  _hadNotStarted = HasNotStarted();
  _couldStart = CanStart();
  emit introChanged();
}

void GameView::EachFrame() {
  ShowOverlayPage();
  ShowIntro();
  if (_current) _current->Frame();
  for (const auto& [name, screen] : _fixedScreens) screen->Frame();
}

ElementId GameView::OpenUnder(ElementId parent) const {
  const auto last = _openUnder.find(parent);
  if (last != _openUnder.end() && _main.elements->IsShown(last->second)) return last->second;
  if (const TabEntry* const own = FindTab(parent); own && own->make) return Top;
  for (const TabEntry& tab : AllTabs()) {
    if (tab.parent == parent && HasPage(tab) && _main.elements->IsShown(tab.element) &&
        _main.elements->CanOpen(tab.element)) {
      return tab.element;
    }
  }
  return Top;
}

// Whether the tab, or one below it, hasn't been opened yet or has a dot of its own.
bool GameView::HasNews(ElementId tab) const {
  if (_main.elements->IsNew(tab) || _main.readContainer->ToShow(tab)) return true;
  return std::ranges::any_of(AllTabs(), [=, this](const TabEntry& beneath) {
    return beneath.parent == tab && beneath.element != tab && HasPage(beneath) &&
           _main.elements->IsShown(beneath.element) && _main.elements->CanOpen(beneath.element) &&
           HasNews(beneath.element);
  });
}

std::vector<TabRow> GameView::TabsUnder(ElementId parent) const {
  std::vector<TabRow> now;
  const ElementId open = OpenUnder(parent);
  for (const TabEntry& tab : AllTabs()) {
    if (tab.parent != parent || !HasPage(tab) || !_main.elements->IsShown(tab.element)) continue;
    now.push_back(
        {.id = tab.element.Order,
         .name = LabelText(_main.elements->Label(tab.element)),
         .icon = tab.icon,
         .current = tab.element == open,
         .fresh = tab.element == open ? _main.readContainer->ToShow(tab.element) : HasNews(tab.element),
         .locked = !_main.elements->CanOpen(tab.element)});
  }
  // A tab that has a page and tabs below it is also the first of those.
  if (const TabEntry* const own = FindTab(parent); own && own->make && !now.empty()) {
    now.insert(
        now.begin(),
        {.id = parent.Order, .name = LabelText(_main.elements->Label(parent)), .current = open == Top});
  }
  return now;
}

void GameView::ShowPages() {
  // Follow the open tabs down to the current page.
  ElementId open = OpenUnder(Top);
  for (ElementId under = open; under != Top; under = OpenUnder(under)) {
    open = under;
    _main.elements->Watch(open);
  }

  _currentTab = open;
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
    _current->Refresh();
    std::rotate(page, page + 1, _openPages.end());  // they are in the order in which they were last shown
  }

  // What is drawn of a page takes 2 to 12 MB, so only the last few stay loaded.
  constexpr size_t MostLoaded = 6;
  std::vector<PageRow> rows;
  for (size_t i = std::max(_openPages.size(), MostLoaded) - MostLoaded; i < _openPages.size(); ++i) {
    const OpenPage& each = _openPages[i];
    rows.push_back(
        {each.tab->element.Order, QmlUrl(each.tab->page), each.screen.get(), each.screen.get() == _current});
  }
  _pages.Set(std::move(rows));

  const bool showsArea = open == ElementKind::main;
  const AnyId heading = showsArea ? AnyId(_main.SR.currentArea) : AnyId(open);
  const std::string_view line = FirstLine(Description(heading));
  const QString name = LabelText(Name(heading));
  QString words = LabelText(IsMobile(_main.process) ? FirstSentence(line) : line);
  if (IsMobile(_main.process) && FindTab(open)->hasCommands) words += LabelOf(Word("tapForButtons"));
  const QUrl picture = showsArea ? PictureOf(_main.SR.currentArea) : QUrl();
  if (name == _pageTitle && words == _pageDescription && picture == _picture) return;
  _pageTitle = name;
  _pageDescription = words;
  _picture = picture;
  emit changed();
}

void GameView::ShowLogFoot() {
  if (_log.Count() == _logLinesSeen) return;
  _logLinesSeen = _log.Count();
  constexpr size_t LinesShown = 3;
  _lastLogLines.clear();
  for (const FoldedLine& line : FoldedLines(_log, LinesShown))
    _lastLogLines += LabelText(WithCount(FirstParagraph(line.text), line.times)).replace("<br>", " ");
  emit changed();
}

void GameView::ShowOverlayPage() {
  // Not before the cover page and the monologues have been left.
  const PageKind* shown = HasNotStarted() || !_monologue.isEmpty() ? nullptr : _main.pages->Shown();
  const ScreenEntry* kind = shown ? &OverlayPages().at(*shown) : nullptr;
  if (kind && !_main.windows.Open().empty()) return;  // a dialog box above it is in use
  if (kind != _overlayPageEntry) {
    _overlayPageEntry = kind;
    // The QML page must be gone before its screen is deleted.
    if (Screen* old = _overlayPage.release()) old->deleteLater();
    emit overlayPageChanged();
    if (kind) {
      unselect();
      _main.popUp.SetActiveFalse();
      _overlayPage = kind->make(_main);
      _overlayPageFile = QmlUrl(kind->page);
      _overlayPage->Refresh();
      emit overlayPageChanged();
    }
  }
}

void GameView::openHelp() {
  _main.pages->MarkHelpSeen();
  _main.pages->OpenHelp(_currentTab);
  ShowOverlayPage();
  emit changed();
}

void GameView::openLog() {
  _main.pages->Open(PageKind::log);
  ShowOverlayPage();
}

void GameView::closeOverlayPage() {
  _main.pages->Close();
  ShowOverlayPage();
}

bool GameView::HelpIsNew() const { return !_main.pages->HasSeenHelp(); }

QString GameView::LifeName() const {
  if (_main.S.reincarnation_num == 0) return {};
  const int number = _main.S.reincarnation_num + 1;
  const VarnelId scenario = _main.selectNextVarnel->CurrentVarnel();
  return LabelText(scenario == VarnelKind::nothing
                       ? Sentence(Word("lifeNumber"), number)
                       : Sentence(Word("lifeOfScenario"), number, Name(scenario)));
}
