#pragma once

#include <memory>

#include "engine/FrameLoop.h"
#include "engine/Signal.h"
#include "game/clock/WhileAway.h"
#include "game/core/NewMarks.h"
#include "game/core/NumberText.h"
#include "game/core/PopUp.h"
#include "game/core/Timing.h"
#include "game/core/Windows.h"
#include "game/dealings/DealingHooks.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"

class Areas;
class FlagContainer;
class Elements;
struct ILog;
struct Process;
class ConsumeItemContainer;
class DarkRitual;
class DiffRecorder;
class Doppelganger;
class EffectDealingSummaryContainer;
class GameParameters;
class Habits;
class HardmodeRestrictions;
class InstantActions;
class LevelEffectCalculator;
class LuckBonusCtrl;
class LocalSaveBonus;
class LoopActions;
class LowCpuMode;
class Pages;
class ReadContainer;
class Releasables;
class Resources;
class Routines;
class RubyShop;
class SacredRitual;
class SaveManager;
class Shortcuts;
class ShortcutTemplates;
class Sloth;
class Stats;
class TimeManager;
class TutorialContainer;
class UpgradeActions;

// The running game, from one load to the next: a new life, a loaded one, a reborn one. All that must last
// is in the two documents; everything else is built from them in the order below and ends in reverse.
struct Main : Scene {
  // Takes the documents that wait in `process.next`, or starts a new life.
  explicit Main(Process& process);
  ~Main() override;

  Process& process;
  Save S;                          // lasts through every life
  SaveR SR;                        // this life only
  const NumberFormat numbers{&S};  // writes numbers as this player wants them: numbers.tDigit(1234)

  Timing timing;
  Signal<> beforeSave;                // raised before every save: put into the documents what isn't there yet
  bool isDirty_upgradeAction = true;  // something has changed that may open the next story step
  double secondsSinceStart = 0;       // game time since this object was made
  bool executedOfflineBonus = true;   // the time away has been made up for

  std::unique_ptr<ILog> log;
  Windows windows;  // what the game asks the player
  PopUpCtrl popUp;
  std::unique_ptr<LowCpuMode> lowCpuMode;
  NewMarks newMarks;
  DealingHooks dealingHooks;  // how the rewards of later features are given
  WhileAway whileAway;        // what goes on while the game is closed
  std::unique_ptr<TimeManager> timeManager;
  std::unique_ptr<GameParameters> gameParameters;
  std::unique_ptr<DiffRecorder> diffRecorder;
  std::unique_ptr<Releasables> releasables;
  std::unique_ptr<ReadContainer> readContainer;  // the dots that say "look here"
  std::unique_ptr<Pages> pages;                  // laid over the book: help, numbers, news, notes
  std::unique_ptr<Elements> elements;
  std::unique_ptr<Areas> areas;
  std::unique_ptr<Stats> stats;
  std::unique_ptr<HardmodeRestrictions> hardmodeRestrictions;
  std::unique_ptr<Shortcuts> shortcuts;
  std::unique_ptr<ShortcutTemplates> shortcutTemplates;
  std::unique_ptr<EffectDealingSummaryContainer> effectDealings;
  std::unique_ptr<LevelEffectCalculator> effectCalculator;
  std::unique_ptr<Resources> resources;
  std::unique_ptr<DarkRitual> darkRitual;  // before all whom it takes something from
  std::unique_ptr<Doppelganger> doppelganger;
  std::unique_ptr<LoopActions> loopActions;
  std::unique_ptr<InstantActions> instantActions;
  std::unique_ptr<TutorialContainer> tutorials;
  std::unique_ptr<UpgradeActions> upgradeActions;
  std::unique_ptr<FlagContainer> flags;  // after all whose roads it closes
  std::unique_ptr<ConsumeItemContainer> consumeItems;
  std::unique_ptr<Routines> routines;
  std::unique_ptr<Habits> habits;
  std::unique_ptr<RubyShop> rubyShop;
  std::unique_ptr<LuckBonusCtrl> luckBonus;
  std::unique_ptr<LocalSaveBonus> localSaveBonus;
  std::unique_ptr<Sloth> sloth;
  std::unique_ptr<SacredRitual> sacredRitual;

  std::unique_ptr<SaveManager> saveManager;  // the last: there is none in a game that couldn't start

  void Step() override;
  void Frame(float seconds) override;
};
