/*
 * Builds a running game out of its save documents and then passes time on to it. The constructor
 * works in stages: it copies and completes the documents, makes the features, calculates the
 * numbers, runs what the features have left in `atStart`, and makes the SaveManager at the end.
 * Features receive the half-built Main, so the order in MakeFeatures decides which others they can
 * already use. Afterwards Step and Frame drive the game, and both withhold `timing` while
 * executedOfflineBonus is false.
 */
#include "game/Main.h"

#include "game/actions/Doppelganger.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/alchemy/Alchemy.h"
#include "game/allies/Allies.h"
#include "game/battle/AdditionalEffects.h"
#include "game/battle/Enemy.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/clock/GameParameters.h"
#include "game/clock/TimeManager.h"
#include "game/content/MasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/DungeonSlothables.h"
#include "game/dungeons/Guardians.h"
#include "game/equipment/Chests.h"
#include "game/equipment/Equipments.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/online/Account.h"
#include "game/online/BackerList.h"
#include "game/online/CloudData.h"
#include "game/pages/Elements.h"
#include "game/pages/Pages.h"
#include "game/pages/ReadElement.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/party/PartyTemplates.h"
#include "game/platform/Analytics.h"
#include "game/platform/PlatformAchievements.h"
#include "game/platform/ProgressUpdater.h"
#include "game/Process.h"
#include "game/quests/Quests.h"
#include "game/rebirth/Achievements.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Reincarnation.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/rebirth/Titles.h"
#include "game/resources/Resources.h"
#include "game/routines/ClassRoutines.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitAllocation.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/routines/SacredRitual.h"
#include "game/routines/SeparateRoutines.h"
#include "game/routines/WillRoutines.h"
#include "game/save/ExceptionalSave.h"
#include "game/settings/ActionShortcuts.h"
#include "game/settings/DebugMode.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/LocalSaveBonus.h"
#include "game/shop/LuckBonus.h"
#include "game/shop/RewardedAds.h"
#include "game/shop/RubyShop.h"
#include "game/sins/EatingSins.h"
#include "game/sins/Envy.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/sloth/SlothTemplates.h"
#include "game/start/SaveManager.h"
#include "game/start/SaveMigration.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/stats/StatsFactorRegister.h"
#include "game/story/Areas.h"
#include "game/story/FlagContainer.h"
#include "game/story/TutorialContainer.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// The first start of all: the day from which this player's luck and memories are counted.
void BeginFirstLife(Main& main) {
  // Leaves the flag unset on purpose: BeginNotes tests it again at the end of the same
  // construction and sets it there. If it were set here, a new game's log would keep all the
  // releases of its start.
  if (main.S.isContinuePlay) return;
  Analytics::StartGame(main);
  // Both dates get the same moment, so no time lies between them when the first life begins.
  main.S.birthDate = main.S.lastTime = main.timeManager->CurrentDateTimeWithTimeZoneLocal().ToStored();
}

// A new game releases dozens of things at its start. They aren't announced: the log begins after them.
void BeginNotes(Main& main) {
  if (main.S.isContinuePlay) return;
  // The flag is in S, which lasts through every life, so a reincarnation doesn't count as a first
  // start again.
  main.S.isContinuePlay = true;
  // Has to come before the greeting, which would otherwise be erased with the rest.
  main.log->ResetText();
  main.log->Add(Sentence(DomainSentence::Start_Announce));
}

}  // namespace

// Both logs are made before the body runs, so every feature can write to them from its constructor
// on.
Main::Main(Process& a_process, const SaveDocuments& from)
    : process(a_process), log(std::make_unique<Log>()), battleLog(std::make_unique<Log>()) {
  // Either document may be missing, and its member then keeps its default values. With `save` but
  // no `saveR`, the lasting progress goes on in a fresh life; with neither, the game is new.
  if (from.save) S = *from.save;
  if (from.saveR) SR = *from.saveR;
  PrepareDocuments(S);
  // The master data may be null, and then this step is skipped.
  if (process.masterData) DecideParameter(S, SR, *process.masterData);
  // The dark mode is read from the settings of the process, not from the save documents.
  AddNewOptions(S, ExceptionalSave::Load(*process.settings).darkMode);
  // The cloud data and the backers belong to the process and not to this game, so each new Main
  // has to hand them its own cloudDataSave.
  process.cloudData->Save(S.cloudDataSave);
  process.backers->SetUp(*process.cloudData, S.cloudDataSave);

  MakeFeatures();
  CalculateNumbers();
  StartFeatures();
  // Must stay the last line: from now on the game may overwrite its saves.
  saveManager = std::make_unique<SaveManager>(*this);
}

// A pointer is null until its line is reached, so a new feature belongs below everything that its
// constructor uses. The plain function calls in between follow the same rule.
void Main::MakeFeatures() {
  timeManager = std::make_unique<TimeManager>(*this);
  // Needs the clock from the line above, and comes before the other features so that they find the
  // birth date set.
  BeginFirstLife(*this);
  gameParameters = std::make_unique<GameParameters>(*this);
  lowCpuMode = std::make_unique<LowCpuMode>(*this);
  releasables = std::make_unique<Releasables>(*this);
  readContainer = std::make_unique<ReadContainer>(*this);
  pages = std::make_unique<Pages>(*this);
  elements = std::make_unique<Elements>(*this);
  areas = std::make_unique<Areas>(*this);
  stats = std::make_unique<Stats>(*this);
  // Most features are still null at this point, for example `resources` and `allies`. A factor
  // that depends on one can only look it up later, when it is calculated.
  RegisterStatsFactors(*this);
  hardmodeRestrictions = std::make_unique<HardmodeRestrictions>(*this);
  shortcuts = std::make_unique<Shortcuts>(*this);
  shortcutTemplates = std::make_unique<ShortcutTemplates>(*this);
  effectDealings = std::make_unique<EffectDealingSummaryContainer>(*this);
  hardModeRoot = std::make_unique<HardModeRoot>(*this);
  effectCalculator = std::make_unique<LevelEffectCalculator>(*this);
  resources = std::make_unique<Resources>(*this);
  darkRitual = std::make_unique<DarkRitual>(*this);
  doppelganger = std::make_unique<Doppelganger_Click>(*this);
  loopActions = std::make_unique<LoopActions>(*this);
  instantActions = std::make_unique<InstantActions>(*this);
  tutorials = std::make_unique<TutorialContainer>(*this);
  upgradeActions = std::make_unique<UpgradeActions>(*this);
  enemies = std::make_unique<Enemies>(*this);
  additionalEffects = std::make_unique<AdditionalEffects>(*this);
  formations = std::make_unique<Formations>(*this);
  skills = std::make_unique<LearnableSkills>(*this);
  party = std::make_unique<Party>(*this);
  allies = std::make_unique<Allies>(*this);
  dungeons = std::make_unique<Dungeons>(*this);
  dungeonProcessor = std::make_unique<DungeonProcessor>(*this);
  equipments = std::make_unique<Equipments>(*this);
  uniqueEquipments = std::make_unique<UniqueEquipments>(*this);
  flags = std::make_unique<FlagContainer>(*this);
  AddActionShortcuts(*this);
  consumeItems = std::make_unique<ConsumeItemContainer>(*this, Chest_Dealing);
  routines = std::make_unique<Routines>(*this);
  separateRoutines = std::make_unique<SeparateRoutines>(*this);
  willRoutines = std::make_unique<WillRoutines>(*this);
  classRoutines = std::make_unique<ClassRoutines>(*this);
  envy = std::make_unique<Envy>(*this);
  habits = std::make_unique<Habits>(*this);
  habitAllocation = std::make_unique<HabitAllocation>(*this);
  rubyShop = std::make_unique<RubyShop>(*this);
  luckBonus = std::make_unique<LuckBonusCtrl>(*this);
  rewardedAds = std::make_unique<RewardedAds>(*this);
  // Account isn't given the game itself, so it can't reach the documents or the stats through it.
  account = std::make_unique<Account>(process, windows, tasks);
  localSaveBonus = std::make_unique<LocalSaveBonus>(*this);
  sloth = std::make_unique<Sloth>(*this);
  // Stands below `shortcuts`, `dungeons` and `sloth`, so all three exist when it runs.
  AddDungeonSlothablesAndShortcuts(*this);
  slothEditor = std::make_unique<SlothEditor>(*this);
  slothTemplates = std::make_unique<SlothTemplates>(*this);
  partyTemplates = std::make_unique<PartyTemplates>(*this);
  guardians = std::make_unique<Guardians>(*this);
  sacredRitual = std::make_unique<SacredRitual>(*this);
  gluttony = std::make_unique<Gluttony>(*this);
  greed = std::make_unique<Greed>(*this);
  titles = std::make_unique<Titles>(*this);
  achievements = std::make_unique<Achievements>(*this);
  // This call and the next two leave no object in Main. They run before CalculateNumbers, so they
  // can't count on finished stats.
  StartPlatformAchievements(*this);
  StartProgressUpdater(*this);
  Analytics::StartStatisticsSubmitter(*this);
  scenarios = std::make_unique<Scenarios>(*this);
  selectNextVarnel = std::make_unique<SelectNextVarnel>(*this);
  reincarnation = std::make_unique<Reincarnation>(*this);
  quests = std::make_unique<Quests>(*this);
  alchemy = std::make_unique<Alchemy>(*this);
}

void Main::CalculateNumbers() {
  // Applied first, because a calculation made before this would run without these effects.
  allies->ApplyAdditionalEffects();
  effectCalculator->Calculate();
}

void Main::StartFeatures() {
  GiveDebugDealings(*this);
  atStart.DoAll();
  // After all others, since it depends on what they have granted.
  dungeonProcessor->ResumeAfterOffline();
  // By now the dungeon run has been resumed, and work meets that state. The two can exclude each
  // other, see `doppelganger`.
  loopActions->ResumeLastLoopAction();
  // Comes after everything that grants or resumes, since on a first start it drops whatever has
  // been logged up to here.
  BeginNotes(*this);
  // Cleared last, so that all steps above can still tell the first start of a life from a later
  // load. Unlike isContinuePlay, this flag belongs to one life only.
  SR.firstPlay = false;
}

// Defined here because the header only declares the feature classes, and a unique_ptr needs the
// complete class to delete its object.
Main::~Main() = default;

// The tooltip is updated even during an absence, while the hooks of `timing` rest.
void Main::Step() {
  if (executedOfflineBonus) timing.Called50psList.DoAll();
  popUp.UpdatePopUp();
}

// Only `timing` is held back during an absence. A frame of 0.5 seconds then still adds 0.5 to
// secondsSinceStart and reaches the low CPU mode, the story steps and the tutorials.
void Main::Frame(float seconds) {
  // The sum is a double because a float moves in steps of 0.0625 from 524288 seconds on, about six
  // days, and would then lose frames of 0.02 seconds entirely.
  secondsSinceStart += seconds;
  lowCpuMode->AddSeconds(seconds);
  if (executedOfflineBonus) timing.AddSeconds(seconds);  // what passes before it belongs to the absence
  upgradeActions->Update(seconds);
  tutorials->Update(seconds);
}
