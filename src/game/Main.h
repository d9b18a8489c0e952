#pragma once

#include <memory>

#include "engine/FrameLoop.h"
#include "engine/Signal.h"
#include "game/clock/WhileAway.h"
#include "game/notices/NewMarks.h"
#include "game/notices/PopUp.h"
#include "game/notices/Windows.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/texts/NumberText.h"
#include "game/Timing.h"

class Account;
class Achievements;
class AdditionalEffects;
struct Alchemy;
class Allies;
class Areas;
class ClassRoutines;
class ConsumeItemContainer;
class DarkRitual;
class Doppelganger_Click;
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
struct SaveDocuments;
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
class Titles;
class TutorialContainer;
class UniqueEquipments;
class UpgradeActions;
class WillRoutines;

// The running game. A load, a new game and a reincarnation each make a new one. All its lasting state is in
// the two save documents; the features are made from them in the order below and destroyed in reverse.
//
// A feature's constructor only registers (terms, hooks, ticks) and reads no stat, since the stats are
// calculated after the last feature is made. What grants, pays or resumes something is added to `atStart`.
struct Main : Scene {
  Main(Process& process, const SaveDocuments& from);
  ~Main() override;

  Process& process;
  Save S;                          // lasts through every life
  SaveR SR;                        // this life only
  const NumberFormat numbers{&S};  // formats numbers with the player's options: numbers.tDigit(1234)

  TimingList atStart;  // called once, after all features are made and the stats are calculated
  Timing timing;
  Signal<> beforeSave;                // emitted before each save, to update the documents
  bool isDirty_upgradeAction = true;  // something has changed that may release a story step
  double secondsSinceStart = 0;       // game time since this object was made
  bool executedOfflineBonus = true;   // false at the start and later, while an absence isn't made up for

  std::unique_ptr<Log> log;        // the message log
  std::unique_ptr<Log> battleLog;  // the same for battles
  Windows windows;                 // dialogs
  PopUpCtrl popUp;                 // the tooltip
  NewMarks newMarks;               // content that the player hasn't pointed at yet
  WhileAway whileAway;             // what happens in other ways while the game is closed
  TimingList beforeReincarnation;  // called at the end of a life

  std::unique_ptr<TimeManager> timeManager;        // the game's clock
  std::unique_ptr<GameParameters> gameParameters;  // the values that offline progress can change
  std::unique_ptr<LowCpuMode> lowCpuMode;
  std::unique_ptr<Releasables> releasables;      // announced and not completed yet
  std::unique_ptr<ReadContainer> readContainer;  // the dots for unread news
  std::unique_ptr<Pages> pages;                  // overlays: help, statistics, announcements, log
  std::unique_ptr<Elements> elements;            // the tabs and other parts of the screen that are unlocked
  std::unique_ptr<Areas> areas;                  // the areas of the story
  std::unique_ptr<Stats> stats;                  // all numbers that content can change
  std::unique_ptr<HardmodeRestrictions> hardmodeRestrictions;  // what the current hard mode forbids
  std::unique_ptr<Shortcuts> shortcuts;
  std::unique_ptr<ShortcutTemplates> shortcutTemplates;
  std::unique_ptr<EffectDealingSummaryContainer> effectDealings;  // the lasting effects of rewards
  std::unique_ptr<HardModeRoot> hardModeRoot;                     // the running and the reserved hard mode
  std::unique_ptr<LevelEffectCalculator> effectCalculator;        // effects that depend on levels
  std::unique_ptr<Resources> resources;
  std::unique_ptr<DarkRitual> darkRitual;            // before the features that it resets
  std::unique_ptr<Doppelganger_Click> doppelganger;  // whether work and dungeon exclude each other
  std::unique_ptr<LoopActions> loopActions;          // work
  std::unique_ptr<InstantActions> instantActions;    // actions
  std::unique_ptr<TutorialContainer> tutorials;
  std::unique_ptr<UpgradeActions> upgradeActions;  // story steps
  std::unique_ptr<Enemies> enemies;
  std::unique_ptr<AdditionalEffects> additionalEffects;  // extra effects of equipment and skills
  std::unique_ptr<Formations> formations;
  std::unique_ptr<LearnableSkills> skills;
  std::unique_ptr<Party> party;
  std::unique_ptr<Allies> allies;
  std::unique_ptr<Dungeons> dungeons;
  std::unique_ptr<DungeonProcessor> dungeonProcessor;  // the current dungeon run and its battles
  std::unique_ptr<Equipments> equipments;              // equipment that is forged
  std::unique_ptr<UniqueEquipments> uniqueEquipments;
  std::unique_ptr<FlagContainer> flags;  // which event locks which; after the features whose events it locks
  std::unique_ptr<ConsumeItemContainer> consumeItems;  // chests, tickets, boosts
  std::unique_ptr<Routines> routines;
  std::unique_ptr<SeparateRoutines> separateRoutines;  // the routines of the familiar, a cat
  std::unique_ptr<WillRoutines> willRoutines;
  std::unique_ptr<ClassRoutines> classRoutines;
  std::unique_ptr<Envy> envy;
  std::unique_ptr<Habits> habits;                    // assigned to routines
  std::unique_ptr<HabitAllocation> habitAllocation;  // habit plans
  std::unique_ptr<RubyShop> rubyShop;
  std::unique_ptr<LuckBonusCtrl> luckBonus;        // bonuses for allies with the highest luck level
  std::unique_ptr<RewardedAds> rewardedAds;        // videos that give a boost or a chest
  std::unique_ptr<Account> account;                // the cloud save and its windows
  std::unique_ptr<LocalSaveBonus> localSaveBonus;  // a chest for saving to a file
  std::unique_ptr<Sloth> sloth;                    // the queues
  std::unique_ptr<SlothEditor> slothEditor;        // the player's changes to them
  std::unique_ptr<SlothTemplates> slothTemplates;
  std::unique_ptr<PartyTemplates> partyTemplates;
  std::unique_ptr<Guardians> guardians;        // the bosses whose dungeons need a key
  std::unique_ptr<SacredRitual> sacredRitual;  // raises the rank
  std::unique_ptr<Gluttony> gluttony;
  std::unique_ptr<Greed> greed;
  std::unique_ptr<Quests> quests;
  std::unique_ptr<Alchemy> alchemy;

  std::unique_ptr<Titles> titles;                      // what the hero is called
  std::unique_ptr<Achievements> achievements;          // the awards
  std::unique_ptr<Scenarios> scenarios;                // the endings and their bonuses
  std::unique_ptr<SelectNextVarnel> selectNextVarnel;  // the scenario of this life and of the next
  std::unique_ptr<Reincarnation> reincarnation;

  std::unique_ptr<SaveManager> saveManager;  // made last, see its class

  // In play. During an absence nobody sees what happens, and steps are long.
  bool PlayerIsHere() const { return executedOfflineBonus; }

  void Step() override;
  void Frame(float seconds) override;

 private:
  void MakeFeatures();
  void CalculateNumbers();
  void StartFeatures();
};
