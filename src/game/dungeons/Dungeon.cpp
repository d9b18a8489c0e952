/*
 * Decides whether a dungeon can be seen, entered or unlocked, writes its texts, and supplies a run
 * with enemies and rewards. Its progress lives in the save: `S` counts over all lives, `SR` in the
 * current one. DungeonProcessor drives a run: it calls OnEnter, asks for the enemies floor by
 * floor, and after the last floor calls WonAction and then CanLoop. Lasting effects of the first
 * reward are derived from the clear counts, by the constructor at the start and by WonAction at a
 * win, so both must follow the same rule.
 */
#include "game/dungeons/Dungeon.h"

#include <algorithm>
#include <utility>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/actions/Doppelganger.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Floors.h"
#include "game/dungeons/SpecificFactorToPlayerInDungeon.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Releasables.h"
#include "game/pages/Folders.h"
#include "game/platform/Analytics.h"
#include "game/resources/Resources.h"
#include "game/save/Option.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/story/Areas.h"
#include "game/story/FlagContainer.h"
#include "game/story/Release.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonSentenceKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

std::vector<EnemyId> Kinds(const std::vector<RareEnemyData>& rareEnemies) {
  std::vector<EnemyId> kinds;
  for (const RareEnemyData& rare : rareEnemies) kinds.push_back(rare.Enemy);
  return kinds;
}

// Resources may exceed their limits, since this reward comes only once.
void GiveInFull(Main& main, const DealingList& reward, IEffectDealingSummary& effects) {
  DealingList others;
  for (const DealingPtr& each : reward.GetContents()) {
    // For a resource the new value is set directly: with 90 owned and a change of 30 it becomes
    // 120. Other dealings are collected and carried out together at the end.
    const auto stock = each->GetStock(main, 1);
    if (stock && stock->id.Type == &ResourceId::Type())
      (*main.resources)[ResourceId(stock->id.Order)].SetValue(stock->owned + stock->change);
    else
      others.Add(each);
  }
  others.CalculateOnlyMemoryThings(main, effects, 1);
}

}  // namespace

Dungeon::Dungeon(Main& main, const DungeonMasterData& a_data)
    : IReleaseComplete(main.SR.released_Dungeon[a_data.kind], main.SR.completed_Dungeon[a_data.kind]),
      kind(a_data.kind),
      data(a_data),
      _main(main),
      _stats(a_data) {
  if (data.MagnificationToPlayers) _magnificationToPlayers = data.MagnificationToPlayers(main);

  const int clearsInThePast = main.S.clearNum_dungeon[kind];
  // Without a clear in any life there are no effects to restore and nothing to carry over.
  if (clearsInThePast == 0) return;
  const bool isClearedInThisLife = main.SR.clearNum_Dungeon[kind] > 0;
  IEffectDealingSummary& effects = (*main.effectDealings)[EffectDealingSummaryKind::dungeonFirstClear];
  data.firstReward.CalculateInThePast(main, effects, 1, DealingList::Replay::ThePast);
  // With a clear in this life, the resets below must not run: clearing the first reward's flag at
  // each start would pay the reward again.
  if (isClearedInThisLife) {
    data.firstReward.CalculateInThePast(main, effects, 1, DealingList::Replay::ThisRun);
    return;
  }
  if (!data.ToResetAfterReincarnation)
    SetReleased();  // released from the start once it was cleared in an earlier life
  // The next win then pays the first reward once more, though the dungeon was cleared in an
  // earlier life.
  if (data.ToResetFirstClearBonus) main.S.got_firstReward_Dungeon[kind] = false;
}

// ---- Its row

bool Dungeon::IsActiveSelf() const {
  return IsReleased() && !IsCompleted() && data.setActives.AllAreTrue(_main, true);
}

bool Dungeon::IsShown() const { return IsActiveSelf() && _main.areas->IsHere(data.Areas); }

bool Dungeon::Interactable() const {
  // These are the two lists that Restrictions() joins for the texts; a new source of conditions
  // has to be added in both places.
  return data.restrictions.AllAreTrue(_main, true) && _main.flags->Restrictions(kind).AllAreTrue(_main, true);
}

Obstacle Dungeon::WhyNot() const {
  if (Locked()) {
    // Locked() has just found an obstacle, so the pointer isn't null. The other methods that
    // dereference it rely on the same check.
    const DungeonUnlockInfo& obstacle = *GetUnlockInfo();
    // A cost that can't be paid is reported before any condition of the obstacle that doesn't
    // hold.
    return obstacle.cost.CanPurchase(_main, 1) ? ::WhyNot(_main, obstacle.restrictions)
                                               : Obstacle{Obstacle::Lack};
  }
  return ::WhyNot(_main, Restrictions());
}

ConditionList Dungeon::Restrictions() const {
  // A copy, so that adding the conditions from the flags leaves the master data unchanged.
  ConditionList all = data.restrictions;
  all.AddRange(_main.flags->Restrictions(kind));
  return all;
}

const std::string& Dungeon::Title() const {
  return Locked() ? Name(GetUnlockInfo()->UnlockKind) : Name(kind);
}

float Dungeon::CurrentProgress() const {
  const DungeonProcessor& run = *_main.dungeonProcessor;
  // BeginRun() sets the floor to 1, so a run of 10 floors starts at 0.1 and reaches 1 on its last
  // floor. The value is 0 if the run is in another dungeon.
  return run.CurrentDungeon() == kind ? static_cast<float>(run.currentFloor) / static_cast<float>(MaxFloor())
                                      : 0;
}

void Dungeon::Sneak() {
  if (CanChoose() && !Locked()) _main.doppelganger->SelectDungeon(kind);
}

void Dungeon::EnterButtonOnClick(bool shift) {
  // Comes before the battle page is opened, because OpenBattleCanvas() only logs a message when
  // there is no current dungeon.
  Sneak();
  if (_main.doppelganger->dungeonQueueIsMoving())
    _main.log->Add(Name(DomainOther::cantOpenDungeonDueToDungeonQueue));
  else if (shift == IsOn(_main, OptionKind::reverseDungeonHotkey))
    _main.dungeonProcessor->OpenBattleCanvas();
}

// ---- Texts

std::shared_ptr<const IPopUpInfo> Dungeon::Info() const {
  // Both lambdas hold `this`, so the dungeon must outlive the info. They read the state when they
  // are called, not when the info is made.
  return MakePopUpInfo([this](PopUp& popUp) { ApplyPopUp(popUp); },
                       [this](Highlights& highlights) { Highlight(highlights); });
}

void Dungeon::ApplyPopUp(PopUp& popUp) const {
  popUp.title = Title();
  if (Locked()) {
    const DungeonUnlockInfo& obstacle = *GetUnlockInfo();
    if (ContainsDescription(obstacle.UnlockKind)) popUp.words = ::Description(obstacle.UnlockKind);
    popUp.AddSection(Name(DomainOther::require), obstacle.restrictions.Detail(_main, "\n"));
    popUp.AddSection(Name(DomainOther::costLabel), obstacle.cost.CostDetail(_main, 1, "\n"));
    return;
  }
  popUp.words = ::Description(kind);
  popUp.AddSection(Name(Word("floors")), std::to_string(MaxFloor()));
  popUp.AddSection(Name(DomainOther::require), Restrictions().Detail(_main, "\n"));
  popUp.AddSection(Name(DomainOther::reward_label), data.reward.ProgressDetail(_main, RewardFactor(), "\n"));
  // The factor is 1 here, as in WonAction(): the bonus on dungeon rewards applies to the regular
  // reward but not to this one.
  popUp.AddSection(Sentence(_main.S.got_firstReward_Dungeon[kind] ? DomainSentence::FirstClearBonusCleared
                                                                  : DomainSentence::FirstClearBonus),
                   data.firstReward.ProgressDetail(_main, 1, "\n"));
  popUp.AddSection(Name(DomainOther::main_enemies_colon), GetMainEnemy(_main, data.main_enemies, "???"));
  popUp.AddSection(Name(DomainOther::rare_enemies_colon),
                   GetMainEnemy(_main, Kinds(data.rare_enemies), "???"));
  if (_magnificationToPlayers)
    popUp.AddSection(_magnificationToPlayers->GetLabel(), _magnificationToPlayers->GetContent());
  // Names the events that a win would lock, since WonAction() ends with LockEventsBy().
  popUp.AddSection("", Caution(_main, _main.flags->GetNameOfEventsLockedBy(kind)));
  if (data.IsOnlyForYou) popUp.AddSection("", Sentence(DomainSentence::YouOnlyDungeon));
  if (!data.CanLoop) popUp.AddSection("", Sentence(Word("neverRepeats")));
  if (!data.WorkInOffline) popUp.AddSection("", Sentence(Word("notWhileAway")));
}

std::string Dungeon::Description() const {
  const auto line = [](const std::string& label, const std::string& text) {
    // An empty text drops its label too, so no label stands alone.
    return text.empty() ? text : "<color=#828282><i>" + label + "</i></color>" + text;
  };
  const std::string lines[] = {
      line(Name(DomainOther::require_colon), Restrictions().Detail(_main, "\n")),
      _magnificationToPlayers
          ? line(_magnificationToPlayers->GetLabel(), _magnificationToPlayers->GetContent())
          : std::string(),
      line(Name(DomainOther::main_enemies_colon), GetMainEnemy(_main, data.main_enemies, "???")),
      line(Name(DomainOther::rare_enemies_colon), GetMainEnemy(_main, Kinds(data.rare_enemies), "???")),
      Section(DomainOther::reward_label, data.reward.ProgressDetail(_main, RewardFactor(), "\n"))};
  return Join(lines, "\n");
}

void Dungeon::Highlight(Highlights& highlights) const {
  if (Locked()) return GetUnlockInfo()->cost.Highlight(_main, highlights, false);
  data.reward.Highlight(_main, highlights, true);
  // The first reward is highlighted only as long as it can still be earned.
  if (!_main.S.got_firstReward_Dungeon[kind]) data.firstReward.Highlight(_main, highlights, true);
}

// ---- The obstacle

const DungeonUnlockInfo* Dungeon::GetUnlockInfo() const {
  const auto& obstacles = data.unlockInfoList;
  for (size_t i = 0; i < obstacles.Count(); ++i) {
    // The first valid entry wins, so the order of the list matters, and the result can change as
    // the validity of the entries does.
    if (obstacles.Valid(i, _main)) return &obstacles[i];
  }
  return nullptr;
}

// The flag belongs to the whole dungeon, not to one obstacle: after one unlocking, further entries
// in the list no longer lock it.
bool Dungeon::Locked() const { return !_main.SR.removedObstacle_Dungeon[kind] && GetUnlockInfo(); }

bool Dungeon::CanUnlock() const {
  if (!Locked()) return false;
  const DungeonUnlockInfo& obstacle = *GetUnlockInfo();
  return obstacle.restrictions.AllAreTrue(_main, true) && obstacle.cost.CanPurchase(_main, 1);
}

void Dungeon::Unlock() {
  if (!CanUnlock()) return;
  // Fetched before the flag is set and the cost is paid, as paying could change which entry is
  // valid.
  const DungeonUnlockInfo& obstacle = *GetUnlockInfo();
  _main.SR.removedObstacle_Dungeon[kind] = true;
  obstacle.cost.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved], 1);
  if (obstacle.UnlockedAnnounce != DungeonSentenceKind::nothing)
    _main.log->Add(Sentence(obstacle.UnlockedAnnounce));
  _main.log->Add(Sentence(Word("obstacleIsGone"), Name(kind)));
}

// ---- A run

double Dungeon::BaseStats::Get(StatusId status) const {
  // The master data supplies health, attacks and defenses. Interval and critical factor are the
  // same for all dungeons, and a status without a case here counts as 0.
  const DungeonStatsData& stats = data.DungeonParameter;
  switch (status) {
    case StatusKind::maxHp:
      return stats.maxHp;
    case StatusKind::attack:
      return stats.attack;
    case StatusKind::m_attack:
      return stats.magicalAttack;
    case StatusKind::defense:
      return stats.defense;
    case StatusKind::m_defense:
      return stats.magicalDefense;
    case StatusKind::interval:
      return 1;
    case StatusKind::criticalFactor:
      return 2;
    default:
      return 0;
  }
}

const IMagStats& Dungeon::MagnificationToPlayers() const {
  if (_magnificationToPlayers) return *_magnificationToPlayers;
  // A shared neutral object stands in for missing factors, so callers needn't check for null.
  return Neutral_MagStats::GetInstance();
}

int Dungeon::MaxFloor() const { return static_cast<int>(data.enemyList.size()); }

std::vector<EnemyId> Dungeon::NextEnemy(int floor) {
  // Rare enemies appear only at the screen. For time away they are counted in bulk.
  if (_main.PlayerIsHere()) {
    // The mimic is tried first, then the rare enemies. Either of them takes the place of the
    // floor's regular enemies.
    if (data.EnableMimic && ToSpawnMimic(_main)) return {DomainEnemy::mimic};
    if (auto rare = ToSpawnRareEnemy(_main, data.rare_enemies); !rare.empty()) return rare;
  }
  // The index isn't checked and must be below MaxFloor(). With 10 floors the processor asks for 0
  // at the start and then for 1 to 9, since it goes on to the reward once its floor reaches 10.
  return ::NextEnemy(_main, data.enemyList[static_cast<size_t>(floor)]);
}

// Entering the same dungeon again after a win calls this anew without OnExit() in between, so the
// actions can run several times for one exit. Resuming after an absence doesn't call it.
void Dungeon::OnEnter() {
  Analytics::DungeonEnter(_main, kind);
  for (const auto& click : data.onEnter) click(_main);
}

void Dungeon::OnExit() {
  for (const auto& click : data.onExit) click(_main);
}

void Dungeon::WonAction() {
  // References into the save. They are raised only further down, because the checks for the first
  // win need the counts from before it.
  int& clears = _main.SR.clearNum_Dungeon[kind];
  int& clearsInThePast = _main.S.clearNum_dungeon[kind];
  bool& gotFirstReward = _main.S.got_firstReward_Dungeon[kind];

  // Lasting stat effects aren't saved: each start derives them from the clear counts. Apply them here when
  // that rule would.
  using Replay = DealingList::Replay;
  IEffectDealingSummary& effects = (*_main.effectDealings)[EffectDealingSummaryKind::dungeonFirstClear];
  // At the very first win both parts of the lasting effects are applied. With 5 clears in earlier
  // lives and none in this one, only the second part is, since the constructor has already applied
  // the first.
  if (clearsInThePast == 0) data.firstReward.CalculateInThePast(_main, effects, 1, Replay::ThePast);
  if (clears == 0) data.firstReward.CalculateInThePast(_main, effects, 1, Replay::ThisRun);
  // Separate from the counts: in a later life the reward is paid again only if the constructor has
  // reset this flag.
  if (!gotFirstReward) {
    Moment win{kind, {}, Name(Word("dungeonClear"))};
    win.Add(_main, data.firstReward);
    _main.tutorials->moments.Show(std::move(win));
    GiveInFull(_main, data.firstReward, effects);
    gotFirstReward = true;
    _main.log->Add(Sentence(Word("dungeonClear")));
  }
  Analytics::DungeonComplete(_main, kind);
  // The regular reward is paid at each win that comes through here, the first one included.
  GetReward(1);
  // Saturating, so that a full counter stays at its maximum instead of overflowing. FightAtPace()
  // raises the same two counters itself.
  AddSaturating(clears, 1);
  AddSaturating(clearsInThePast, 1);
  _main.SR.clearedInThisLoop_Dungeon[kind] = true;
  _main.isDirty_upgradeAction = true;
  // Must follow the counters, so that conditions that depend on clears already see this win.
  ApplyReleaseComplete();
  _main.flags->LockEventsBy(kind);
}

bool Dungeon::CanLoop() const {
  // The processor asks after WonAction() has counted the win. The first win makes the count 1 and
  // ends the run; from the second on, the run can repeat.
  return data.CanLoop && (_main.S.clearNum_dungeon[kind] > 1 || _main.SR.clearNum_Dungeon[kind] > 1) &&
         CanChoose();
}

double Dungeon::RewardFactor() const { return _main.stats->MulValue(SingleEffectKind::dungeon_reward); }

void Dungeon::GetReward(double factor) {
  data.reward.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved],
                        std::max(RewardFactor() * factor, 0.01));
}

// ---- Release

void Dungeon::ApplyReleaseComplete() { ::ApplyReleaseComplete(_main, *this); }

bool Dungeon::Requires() const {
  // Once the dungeon is marked as unlocked, its conditions no longer matter; otherwise one that
  // holds is enough.
  return _main.SR.unlocked_Dungeon[kind] || data.requireConditions.AnyAreTrue(_main, false);
}
void Dungeon::ReleasedAction() {
  // A dungeon whose row wouldn't be active isn't announced, and its folder stays as it is.
  if (IsCompleted() || !data.setActives.AllAreTrue(_main, true)) return;
  ReleaseAction(_main, kind, Title(), data.Areas, DomainElement::dungeon);
  // In a folder that has closed by itself nobody would see it.
  if (std::exchange(_main.S.isCleared_dungeonFolder[data.FolderId], false))
    SetFolderOpen(_main, data.FolderId, true);
}
bool Dungeon::CompleteCondition() const { return data.completeConditions.AnyAreTrue(_main, false); }
// A completed dungeon has no active row any more, so it is taken off the releasables as well.
void Dungeon::CompletedAction() { _main.releasables->Remove(kind); }
