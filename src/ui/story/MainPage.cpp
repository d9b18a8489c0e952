/*
 * Fills the main page with lists made from the game's upgrades, loop actions and instant actions,
 * a list of dungeons, and the battle that takes their place while it is shown. The three lists
 * defined here add their folders in the constructor and then answer their base class about rows,
 * clicks, obstacles and explanations by the id of a row, which is the Order of the game object's
 * kind. MainPage::Refresh drives them: it notices when the page has turned to another area or come
 * back from a battle, and lets the lists rearrange before they refresh.
 */
#include "ui/story/MainPage.h"

#include "game/actions/Doppelganger.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/hints/NextPlace.h"
#include "game/hints/Sources.h"
#include "game/Main.h"
#include "game/story/Areas.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderInstantKind.h"
#include "kinds/generated/FolderUpgradeKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/battle/BattlePage.h"
#include "ui/dungeons/DungeonList.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/story/Activity.h"

namespace {

// The upgrades (story steps). Those of the main road are in a group at the top.
class StepList : public ActionList {
 public:
  explicit StepList(Main& shown)
      : ActionList(shown, ElementKind::upgradeAction, HelpSectionLabelList::upgrade, UpgradeId::Type()) {
    // Folders keep the order in which they first occur, so this call before the loop puts the main
    // road at the top, whatever the content begins with.
    AddFolder(MainRoad);
    for (const UpgradeAction* step : main.upgradeActions->List()) AddFolder(FolderOf(*step));
  }

 private:
  // The folder for the main road. No step has it in the content.
  static constexpr FolderUpgradeId MainRoad = FolderUpgradeKind::nothing;

  // The constructor and Items both ask here, so each row's folder is one that was added.
  static FolderUpgradeId FolderOf(const UpgradeAction& step) {
    return step.data.isOnNext ? MainRoad : step.data.folderId;
  }

  std::vector<Item> Items() const override {
    std::vector<Item> items;
    for (const UpgradeAction* step : main.upgradeActions->List()) {
      if (!step->OriginalIsActive()) continue;
      // A step cleared 2 times out of 5 shows 0.4, and the cast keeps that fraction from being
      // lost. One that is not begun, or whose maximum is not shown, gets -1 for no bar.
      const bool isBegun = step->ShouldShowMaxNumber() && step->ClearNum() > 0;
      items.push_back({FolderOf(*step),
                       {.id = step->Kind().Order,
                        .name = LabelText(step->Name()),
                        .blocked = !step->Interactable(),
                        .progress = isBegun ? double(step->ClearNum()) / step->data.MaxClearNum : -1}});
    }
    return items;
  }

  // Dereferences without a check, so the id has to come from a row that Items made.
  UpgradeAction& Get(int id) const { return *main.upgradeActions->Get(UpgradeId(id)); }
  bool CanClick(int id) const override { return Get(id).Interactable(); }
  void Do(int id) override {
    Get(id).Click();
    main.upgradeActions->Update(0);  // the steps that it opens take its place at once
  }
  Obstacle WhyNot(int id) const override { return Get(id).WhyNot(); }

  std::shared_ptr<const IPopUpInfo> Explain(int id) const override {
    const UpgradeAction& step = Get(id);
    return WithSources(MakePopUpInfo([&step](PopUp& popUp) { step.ApplyPopUp(popUp); },
                                     [&step](Highlights& highlights) { step.Highlight(highlights); }),
                       [this, &step] {
                         // Worked out when the text is asked for, not when the pop-up is made, so
                         // the cost is that of the clear that is next by then. The functions keep
                         // a reference to the step, which must outlive them.
                         const int next = step.NextClearNum();
                         return WhereToGetMore(main, step.GetCost(next), step.GetCostFactor(next));
                       });
  }
};

// The loop actions (work). The one that the hero executes at the moment is shown as running.
class WorkList : public ActionList {
 public:
  explicit WorkList(Main& shown)
      : ActionList(shown, ElementKind::loopAction, HelpSectionLabelList::loop, LoopId::Type()) {
    for (const LoopAction& work : main.loopActions->List())
      AddFolder(work.data.folderId, work.data.shouldUseCommonFolder);
  }

  std::vector<Command> Commands(Spot at) override {
    std::vector<Command> commands = ActionList::Commands(at);
    commands.front().toSelectAgain = false;
    // Goes in before the last command of the base class, which therefore stays last. This and the
    // line above need that list to have at least one command. The condition compares addresses, so
    // Get must return the very object that the processor selected.
    commands.insert(commands.end() - 1,
                    {Name(SelectionWordId(SelectionWordKind::s_stopLoopAction)),
                     [this] { main.doppelganger->StopLoopAction(); }, false,
                     [this, at] { return main.loopActions->processor.Selected() == &Get(at.row); }});
    return commands;
  }

  void Frame() override {
    if (std::exchange(_progress, RunningProgress()) != _progress) emit progressChanged();
  }

 private:
  // Follows what executes, which can be another work than the selected one.
  double RunningProgress() const {
    const LoopAction* work = main.loopActions->processor.Executing();
    return work ? VisibleProgress(*work) : -1;
  }

  std::vector<Item> Items() const override {
    // At most one of the two pointers is set, so no row is both waiting and running. Neither of
    // these rows is marked as blocked, even if CanClick() would refuse it.
    const LoopAction* waiting = WorkWaits(main) ? main.loopActions->processor.Selected() : nullptr;
    const LoopAction* running = waiting ? nullptr : main.loopActions->processor.Executing();
    std::vector<Item> items;
    for (const LoopAction& work : main.loopActions->List()) {
      if (!work.IsShown()) continue;
      const bool isRunning = &work == running;
      // Work that was left at 0.3 shows a bar of 0.3. The running row gets -1 here, because its
      // gauge comes through Progress() and moves between refreshes. Untouched work, at 0, has no
      // bar either.
      const double progress = isRunning || !work.HasGauge() ? 0 : work.CurrentProgress();
      items.push_back({work.data.folderId,
                       {.id = work.kind.Order,
                        .name = LabelText(Name(work.kind)),
                        .blocked = !isRunning && &work != waiting && !work.CanClick(),
                        .running = isRunning,
                        .waiting = &work == waiting,
                        .progress = progress > 0 ? progress : -1},
                       work.data.shouldUseCommonFolder});
    }
    return items;
  }

  LoopAction& Get(int id) const { return *(*main.loopActions)[LoopId(id)]; }
  bool CanClick(int id) const override { return Get(id).CanClick(); }
  void Do(int id) override { Get(id).ExecuteClick(); }
  Obstacle WhyNot(int id) const override { return Get(id).WhyNot(); }
  std::shared_ptr<const IPopUpInfo> Explain(int id) const override {
    const LoopAction& work = Get(id);
    return WithSources(work.Info(), [this, &work]() -> std::string {
      // While it runs, the hero rests in between by himself.
      if (main.loopActions->processor.Selected() == &work && !WorkWaits(main)) return {};
      // What it takes to begin comes first; the cost of going on is explained only if there is
      // nothing to say about that.
      const std::string toBegin = WhereToGetMore(main, work.data.initCost, 1);
      return toBegin.empty() ? WhereToGetMore(main, work.data.progressCost, 1) : toBegin;
    });
  }
  double Progress() const override { return _progress; }

  double _progress = -1;
};

// A click executes an instant action once, the key A as often as its cost can be paid. Late in the game there
// are more than a hundred of them, so some of their folders stand in the other two columns.
class InstantActionList : public ActionList {
 public:
  explicit InstantActionList(Main& shown)
      : ActionList(shown, ElementKind::instantAction, HelpSectionLabelList::instant, InstantId::Type()) {
    for (const InstantAction& action : main.instantActions->List())
      AddFolder(action.data.folderId, action.data.shouldUseCommonFolder);
  }

  void Arrange() override {
    constexpr int MostInOneColumn = 16;  // with their folders, about what the page shows at once
    // With 16 active actions the list is still short, with 17 it is long. The flag is set nowhere
    // else, so the folders keep their columns until the next call, however many actions appear
    // meanwhile.
    _isLong = std::ranges::count_if(main.instantActions->List(), &InstantAction::IsActive) > MostInOneColumn;
  }

  std::vector<Command> Commands(Spot at) override {
    std::vector<Command> commands = ActionList::Commands(at);
    // The condition and the reason both ask WhyNotAll, as the key A does, so the three cannot
    // disagree. Each looks the action up again by its id when it is called.
    commands.insert(commands.end() - 1,
                    {Name(OtherId(OtherKind::UseAll)), [this, at] { Get(at.row).UseAll(); }, true,
                     [this, at] { return !Get(at.row).WhyNotAll(); },
                     [this, at] { return ReasonOf(main, Get(at.row).WhyNotAll()); }});
    return commands;
  }

  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override {
    // A negative row means that no row is selected. The modifiers are not looked at for A, so it
    // also works while one is held.
    if (at.row < 0 || key != Qt::Key_A) return ActionList::Press(at, key, with);
    if (const Obstacle obstacle = Get(at.row).WhyNotAll()) {
      Refuse(obstacle);
    } else {
      Get(at.row).UseAll();
    }
    // True even after a refusal: the key was meant for this row and has been answered.
    return true;
  }

 private:
  QString Hint() const override { return LabelText(Name(Word("pressToUseAll"))); }

  // A folder is in the same column in all areas. What is done all day stays in the list's own.
  Column ColumnOf(AnyId folder) const override {
    using enum FolderInstantKind;
    const auto isOneOf = [=](std::initializer_list<FolderInstantId> folders) {
      return std::ranges::count(folders, folder) > 0;
    };
    // Comes first, so a short list keeps all its folders together. In a long one, a folder that is
    // not named below stays in the list's own column, so new content moves only once it is entered
    // here.
    if (!_isLong) return Column::Own;
    if (isOneOf({food_max_plus, cuisine_max_plus})) return Column::BelowWork;
    return isOneOf({cook, plant_max_plus, medicine_max_plus, spiritual_max_plus, wood_max_plus,
                    mineral_max_plus, material_max_plus})
               ? Column::BelowSteps
               : Column::Own;
  }

  InstantAction& Get(int id) const { return *(*main.instantActions)[InstantId(id)]; }

  std::vector<Item> Items() const override {
    std::vector<Item> items;
    for (const InstantAction& action : main.instantActions->List()) {
      if (!action.IsShown()) continue;
      items.push_back(
          {action.data.folderId,
           {.id = action.kind.Order, .name = LabelText(Name(action.kind)), .blocked = !action.CanClick()},
           action.data.shouldUseCommonFolder});
    }
    return items;
  }

  bool CanClick(int id) const override { return Get(id).CanClick(); }
  void Do(int id) override { Get(id).ExecuteClick(); }
  Obstacle WhyNot(int id) const override { return Get(id).WhyNot(); }
  std::shared_ptr<const IPopUpInfo> Explain(int id) const override {
    const InstantAction& action = Get(id);
    return WithSources(action.Info(), [this, &action] { return WhereToGetMore(main, action.data.cost, 1); });
  }

  bool _isLong = false;
};

}  // namespace

MainPage::MainPage(Main& shown)
    : Screen(shown),
      _steps(MakePart<StepList>()),
      _work(MakePart<WorkList>()),
      _instantActions(MakePart<InstantActionList>()),
      _dungeons(MakePart<DungeonList>()),
      _battle(MakePart<BattlePage>()) {}

void MainPage::Refresh() {
  // Stores the new state and returns the old one, so that the first refresh after a battle can be
  // told from the others.
  const bool wasFighting = std::exchange(_fighting, main.dungeonProcessor->DungeonCanvasIsActive());
  if (_fighting) {
    _battle->Refresh();
    emit changed();
    return;
  }
  const AreaId area = main.areas->Current();
  // During a battle this line is not reached and _area keeps its value. Coming back therefore
  // counts as turning the page even if the area is the same, and the lists may rearrange.
  const bool isTurned = std::exchange(_area, area) != area || wasFighting;
  std::vector<TabRow> tabs;
  for (const AreaId each : main.areas->Tabs()) {
    const bool isCurrent = each == area;
    tabs.push_back({.id = each.Order,
                    .name = LabelText(Name(each)),
                    .current = isCurrent,
                    .fresh = !isCurrent && main.areas->IsNew(each)});
  }
  _areas.Set(std::move(tabs));
  // Arrange has to come before Refresh, because it sets what ColumnOf answers by; the other way
  // round, the columns would lag behind by one refresh.
  for (ActionList* list : {_steps, _work, _instantActions, _dungeons}) {
    if (isTurned) list->Arrange();
    list->Refresh();
  }
  _elsewhere = LabelText(WhereTheStoryGoesOn(main));
  emit changed();
}

void MainPage::Frame() {
  // While the battle is shown, the lists get no frames. StepList and InstantActionList have no
  // Frame of their own and are left out below.
  if (_fighting) return _battle->Frame();
  _work->Frame();
  _dungeons->Frame();
}

bool MainPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) {
  // The battle gets keys only while it is shown; otherwise false tells the caller that the key was
  // not used.
  return _fighting && _battle->PressAnywhere(key, with);
}

// Chooses twice, first the area that is being left and then the new one; in the other order the
// new area would be the current one by the time the first is marked. The lists change at the next
// Refresh, which sees that Current() differs from _area.
void MainPage::chooseArea(int area) {
  main.areas->Choose(main.areas->Current());  // marks the area's new rows as seen
  main.areas->Choose(AreaId(area));
  emit unselected();
}
