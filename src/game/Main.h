#pragma once

#include <memory>

#include "engine/FrameLoop.h"
#include "engine/Signal.h"
#include "game/clock/WhileAway.h"
#include "game/dealings/DealingHooks.h"
#include "game/notices/NewMarks.h"
#include "game/notices/PopUp.h"
#include "game/notices/Windows.h"
#include "game/numbers/NumberText.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/Timing.h"

class Account;
class AdditionalEffects;
struct Alchemy;
class Allies;
class Areas;
class ClassRoutines;
class ConsumeItemContainer;
class DarkRitual;
class DiffRecorder;
class Doppelganger;
class DungeonProcessor;
class Dungeons;
class EffectDealingSummaryContainer;
class Elements;
class Enemies;
class Envy;
class Equipments;
class FlagContainer;
class Formations;
class GameParameters;
class Gluttony;
class Greed;
class Guardians;
class HabitAllocation;
class Habits;
class HardmodeRestrictions;
class HardModeRoot;
class InstantActions;
class LearnableSkills;
class LevelEffectCalculator;
class LocalSaveBonus;
class Log;
class LoopActions;
class LowCpuMode;
class LuckBonusCtrl;
class Pages;
class Party;
class PartyTemplates;
struct Process;
struct Quests;
class ReadContainer;
class Reincarnation;
class Releasables;
class Resources;
class RewardedAds;
class Routines;
class RubyShop;
class SacredRitual;
class SaveManager;
class Scenarios;
class SelectNextVarnel;
class SeparateRoutines;
class Shortcuts;
class ShortcutTemplates;
class Sloth;
class SlothEditor;
class SlothTemplates;
class Stats;
class TimeManager;
class TutorialContainer;
class UniqueEquipments;
class UpgradeActions;
class WillRoutines;

// The running game, from one load to the next: a new life, a loaded one, a reborn one. All that must last
// is in the two documents; everything else is built from them in the order below and ends in reverse.
//
// A feature's constructor only registers (terms, hooks, ticks) and reads no stat: the numbers are calculated
// after the last feature is made. What deals out, pays or resumes is added to `atStart`.
struct Main : Scene {
  // Takes the documents that wait in `process.next`, or starts a new life.
  explicit Main(Process& process);
  ~Main() override;

  Process& process;
  Save S;                          // lasts through every life
  SaveR SR;                        // this life only
  const NumberFormat numbers{&S};  // writes numbers as this player wants them: numbers.tDigit(1234)

  TimingList atStart;  // runs once, when every feature is made and the numbers are calculated
  Timing timing;
  Signal<> beforeSave;                // raised before every save: put into the documents what isn't there yet
  bool isDirty_upgradeAction = true;  // something has changed that may open the next story step
  double secondsSinceStart = 0;       // game time since this object was made
  bool executedOfflineBonus = true;   // the time away has been made up for

  std::unique_ptr<Log> log;        // the story's running notes
  std::unique_ptr<Log> battleLog;  // and those of the fight
  Windows windows;                 // what the game asks the player
  PopUpCtrl popUp;                 // the tooltip
  NewMarks newMarks;               // what has turned up since the player last looked
  DealingHooks dealingHooks;       // how the rewards of later features are given
  WhileAway whileAway;             // what goes on while the game is closed
  // Whoever has something to finish while this life still lasts adds it here.
  TimingList beforeReincarnation;

  std::unique_ptr<TimeManager> timeManager;        // the game's own clock
  std::unique_ptr<GameParameters> gameParameters;  // all that time away can change, in one row,
  std::unique_ptr<DiffRecorder> diffRecorder;      // and what each activity changes in it
  std::unique_ptr<LowCpuMode> lowCpuMode;
  std::unique_ptr<Releasables> releasables;      // announced as new and not done yet
  std::unique_ptr<ReadContainer> readContainer;  // the dots that say "look here"
  std::unique_ptr<Pages> pages;                  // laid over the book: help, numbers, news, notes
  std::unique_ptr<Elements> elements;            // the parts of the book: its ribbons and tabs
  std::unique_ptr<Areas> areas;                  // where the story takes place
  std::unique_ptr<Stats> stats;                  // every number that content can change, and why it is so
  std::unique_ptr<HardmodeRestrictions> hardmodeRestrictions;  // what this life forbids out of pride
  std::unique_ptr<Shortcuts> shortcuts;
  std::unique_ptr<ShortcutTemplates> shortcutTemplates;
  std::unique_ptr<EffectDealingSummaryContainer> effectDealings;  // the lasting effects of rewards
  std::unique_ptr<HardModeRoot> hardModeRoot;                     // the running and the reserved hard mode
  std::unique_ptr<LevelEffectCalculator> effectCalculator;        // those that grow with a level
  std::unique_ptr<Resources> resources;
  std::unique_ptr<DarkRitual> darkRitual;          // before all whom it takes something from
  std::unique_ptr<Doppelganger> doppelganger;      // to work and to fight at the same time
  std::unique_ptr<LoopActions> loopActions;        // work that begins anew when it is done
  std::unique_ptr<InstantActions> instantActions;  // errands, done with one click
  std::unique_ptr<TutorialContainer> tutorials;
  std::unique_ptr<UpgradeActions> upgradeActions;  // the steps of the story
  std::unique_ptr<Enemies> enemies;
  std::unique_ptr<AdditionalEffects> additionalEffects;  // small gifts that friends have in battle
  std::unique_ptr<Formations> formations;
  std::unique_ptr<LearnableSkills> skills;
  std::unique_ptr<Allies> allies;
  std::unique_ptr<Party> party;
  std::unique_ptr<Dungeons> dungeons;
  std::unique_ptr<DungeonProcessor> dungeonProcessor;  // the fight
  std::unique_ptr<Equipments> equipments;              // what is forged and worn
  std::unique_ptr<UniqueEquipments> uniqueEquipments;  // and what is worn over it
  std::unique_ptr<FlagContainer> flags;  // which step closes which; after all whose roads it closes
  std::unique_ptr<ConsumeItemContainer> consumeItems;  // chests, tickets, draughts
  std::unique_ptr<Routines> routines;
  std::unique_ptr<SeparateRoutines> separateRoutines;  // what the cat brings
  std::unique_ptr<WillRoutines> willRoutines;
  std::unique_ptr<ClassRoutines> classRoutines;      // what the schools teach
  std::unique_ptr<Envy> envy;                        // wants what others have
  std::unique_ptr<Habits> habits;                    // what keeps the routines going
  std::unique_ptr<HabitAllocation> habitAllocation;  // for those that choose for themselves
  std::unique_ptr<RubyShop> rubyShop;
  std::unique_ptr<LuckBonusCtrl> luckBonus;        // for friends as lucky as they can be
  std::unique_ptr<RewardedAds> rewardedAds;        // videos that pay a boost or a chest
  std::unique_ptr<Account> account;                // the cloud save and its windows
  std::unique_ptr<LocalSaveBonus> localSaveBonus;  // a chest for who saves to a file
  std::unique_ptr<Sloth> sloth;                    // the queues that go on by themselves
  std::unique_ptr<SlothEditor> slothEditor;        // what the player writes on them
  std::unique_ptr<SlothTemplates> slothTemplates;  // and has kept of them
  std::unique_ptr<PartyTemplates> partyTemplates;  // whole parties that are kept
  std::unique_ptr<Guardians> guardians;            // the five whom one needs a key to visit
  std::unique_ptr<SacredRitual> sacredRitual;      // the hero's rank
  std::unique_ptr<Gluttony> gluttony;              // tastes everything once
  std::unique_ptr<Greed> greed;                    // examines everything twice
  std::unique_ptr<Quests> quests;                  // what squads go out for
  std::unique_ptr<Alchemy> alchemy;

  std::unique_ptr<Scenarios> scenarios;                // the endings and their bonuses
  std::unique_ptr<SelectNextVarnel> selectNextVarnel;  // the scenario of this life and of the next
  std::unique_ptr<Reincarnation> reincarnation;

  std::unique_ptr<SaveManager> saveManager;  // the last: there is none in a game that couldn't start

  void Step() override;
  void Frame(float seconds) override;

 private:
  void MakeFeatures();
  void CalculateNumbers();
  void StartFeatures();
};
