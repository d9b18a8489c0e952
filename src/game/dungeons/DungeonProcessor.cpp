#include "game/dungeons/DungeonProcessor.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Cast.h"
#include "game/allies/Allies.h"
#include "game/battle/Enemy.h"
#include "game/clock/GameParameters.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/Floors.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Seconds. Without it, units of unlimited speed would never let the time run out.
constexpr float ShortestStep = 1e-5f;

// Seconds of real fights after which the pace of the party is known: at the next win after enough of them, at
// any win, and in the end without one.
constexpr double MeasuredWithManyWins = 300, MeasuredWithAWin = 900, MeasuredWithoutAWin = 1200;
constexpr int ManyWins = 12;
// When the logarithm of the party's strength has grown by this for each pace that is known, the next one is
// measured anew: often at first, when an absence changes most, and less often the longer it is.
constexpr double Growth = 0.01;

}  // namespace

DungeonProcessor::DungeonProcessor(Main& main) : unitsContainer(main), _main(main) {
  unitsContainer.fighter = [&main](AllyId kind) -> std::optional<AllyFighter> {
    if (Ally* const ally = (*main.allies)[kind]) return ally->Fighter();
    return std::nullopt;
  };
  main.party->changed.ConnectForever([this] { Reset(); });
  main.doppelganger->dungeonProcessor = this;
  main.gameParameters->Add({.length = 1,
                            .appendTo = [this](auto& row) { row.push_back(_restarts); },
                            .get = [this](int) { return _restarts; },
                            .add = [this](int, double diff) { _restarts += diff; }});
}

Dungeon* DungeonProcessor::Current() const { return (*_main.dungeons)[_current]; }

// ---- In and out

void DungeonProcessor::Enter(DungeonId dungeon) {
  Dungeon* const next = (*_main.dungeons)[dungeon];
  if (!next) return;
  if (Dungeon* const previous = Current(); previous && previous != next) previous->OnExit();
  _current = dungeon;
  _main.SR.lastPlayedDungeon = dungeon;
  next->OnEnter();
  if (HasPace()) return Reset();
  const double restarts = _restarts;
  BeginRun();
  if (!_main.PlayerIsHere()) _restarts = restarts;  // the step that they divide is still to come
}

void DungeonProcessor::ResumeAfterOffline() {
  const Dungeon* const last = (*_main.dungeons)[_main.SR.lastPlayedDungeon];
  if (last && last->data.WorkInOffline && last->CanChoose()) Resume(last->kind);
}

void DungeonProcessor::Resume(DungeonId dungeon) {
  if (dungeon == _current) return;
  _current = dungeon;
  if (Current()) return BeginRun();
  unitsContainer.EraseAllUnits();
  ChangeState(State::Outside);
}

void DungeonProcessor::BeginRun() {
  Dungeon& dungeon = *Current();
  _restarts = 0;
  currentFloor = 1;
  unitsContainer.EraseAllUnits();

  static constexpr AllyId you = AllyKind::You;
  std::span<const AllyId> party = _main.party->Fighters();
  if (dungeon.data.IsOnlyForYou || party.empty()) party = {&you, 1};
  unitsContainer.SummonAllAlly(party, dungeon.MagnificationToPlayers());
  unitsContainer.SummonAllEnemy(dungeon.NextEnemy(0), dungeon.Stats());
  unitsContainer.Say([this] { return Announcement(DomainSentence::EnterDungeon); });
  ChangeState(JudgeNextState());
}

void DungeonProcessor::Exit() {
  CloseBattleCanvas();
  if (!Current()) return;
  unitsContainer.Say([this] { return Announcement(DomainSentence::ExitDungeon); });
  if (IsOn(_main, OptionKind::announce_dungeon)) _main.log->Add(Announcement(DomainSentence::ExitDungeon));
  Leave();
}

// Without a word and with the battle screen as it is: the queue enters its next dungeon at once.
void DungeonProcessor::Leave() {
  Current()->OnExit();
  unitsContainer.EraseAllUnits();
  _current = {};
  _restarts = 0;
  _main.SR.lastPlayedDungeon = {};  // or the next start would put the hero back in
  ChangeState(State::Outside);
}

std::string DungeonProcessor::Announcement(SentenceId sentence) const {
  return "<i><b>" + Sentence(sentence, Name(_current)) + "</i></b>";
}

// ---- The run

IDungeonProcessor::Result DungeonProcessor::ExecuteOnce(float seconds) { return Execute(seconds, false); }
IDungeonProcessor::Result DungeonProcessor::ExecuteOnceAutoRestart(float seconds) {
  return Execute(seconds, true);
}

IDungeonProcessor::Result DungeonProcessor::Execute(float seconds, bool again) {
  if (_main.PlayerIsHere() && !_paces.empty()) {  // the player is back
    _paces.clear();
    _measurements = 0;
    Reset();
  }
  const double restarts = _restarts;
  if (restarts > 0 && Current() && _state != State::GetReward && !HasPace()) {  // a win is paid before that
    _main.effectCalculator->Calculate();  // with the new party, gear and skills
    BeginRun();
  }
  float remaining = seconds;
  const Ending ending = _main.PlayerIsHere() ? Fight(remaining) : FightWhileAway(remaining, restarts, again);
  _main.formations->GetProgress(seconds - remaining);
  if (ending == Ending::CompletedAndExit) Exit();
  if (ending == Ending::CompletedAndResume) again ? Enter(_current) : Leave();
  return {ending != Ending::None, remaining};
}

// Fights until the time is used up or the run is over. Leaves in `seconds` what wasn't used.
DungeonProcessor::Ending DungeonProcessor::Fight(float& seconds) {
  do {
    switch (_state) {
      case State::Outside:
        return Ending::None;
      case State::Interrupted:
        Exit();
        return Ending::None;
      case State::AccumulateSkill: {
        const float step =
            std::min(std::max(unitsContainer.GetSecondsToTheNextSkill(), ShortestStep), seconds);
        unitsContainer.GetProgress(step);
        seconds -= step;
        break;
      }
      case State::Summon:
        if (!Wait(seconds)) return Ending::None;
        unitsContainer.SummonAllEnemy(Current()->NextEnemy(currentFloor++), Current()->Stats());
        break;
      case State::Fail:
        if (!Wait(seconds)) return Ending::None;
        BeginRun();
        continue;
      case State::GetReward:
        Current()->WonAction();
        if (!Current()->CanLoop()) return Ending::CompletedAndExit;
        ChangeState(State::DungeonLoopInterval);
        continue;
      case State::DungeonLoopInterval:
        return Wait(seconds) ? Ending::CompletedAndResume : Ending::None;
    }
    ChangeState(JudgeNextState());
  } while (seconds > 0);
  return Ending::None;
}

DungeonProcessor::State DungeonProcessor::JudgeNextState() const {
  const Dungeon* const dungeon = Current();
  if (!dungeon) return State::Outside;
  if (!dungeon->CanChoose()) return State::Interrupted;
  const bool anyAlly = unitsContainer.AnyAllyIsAlive(), anyEnemy = unitsContainer.AnyEnemyIsAlive();
  if (anyEnemy) return anyAlly ? State::AccumulateSkill : State::Fail;
  if (currentFloor >= dungeon->MaxFloor()) return State::GetReward;
  return anyAlly ? State::Summon : State::Fail;
}

void DungeonProcessor::ChangeState(State state) {
  if (state == _state && state == State::AccumulateSkill) return;
  _state = state;
  _interval = _remainingSeconds = Interval(state);
}

float DungeonProcessor::Interval(State state) const {
  const auto dividedBy = [this](float seconds, SingleEffectId haste) {
    return static_cast<float>(seconds / _main.stats->MulValue(haste));
  };
  switch (state) {
    case State::Summon:
      return dividedBy(1, SingleEffectKind::dungeon_floor_interval);
    case State::DungeonLoopInterval:
      return dividedBy(_main.doppelganger->dungeonQueueIsMoving() ? 1.f : 3.f,
                       SingleEffectKind::dungeon_interval);
    case State::Fail:
      return 10;
    default:
      return 0;
  }
}

// False: the wait isn't over, and the time is used up.
bool DungeonProcessor::Wait(float& seconds) {
  if (seconds < _remainingSeconds) {
    _remainingSeconds -= std::exchange(seconds, 0.f);
    return false;
  }
  seconds -= std::exchange(_remainingSeconds, 0.f);
  return true;
}

// ---- While the player is away

// The logarithm of the fighters' average stat.
double DungeonProcessor::Strength() {
  return _strength(_main.stats->Recalculations(), [this] {
    double sum = 0;
    int count = 0;
    for (const AllyId fighter : _main.party->Fighters()) {
      const Ally* const ally = (*_main.allies)[fighter];
      if (!ally) continue;
      using enum StatusKind;
      for (const StatusKind status : {maxHp, attack, m_attack, defense, m_defense}) {
        sum += std::log(std::max(ally->GetStats(status), 1.0));
        ++count;
      }
    }
    return sum / std::max(count, 1);
  });
}

DungeonProcessor::Pace DungeonProcessor::NewPace() {
  const Save& S = _main.S;
  return {_current, _main.party->Members(), S.currentPartyEquipments, S.currentPartyUniqueEquipments,
          Strength()};
}

DungeonProcessor::Pace& DungeonProcessor::CurrentPace() {
  const Save& S = _main.S;
  const auto isCurrent = [&](const Pace& pace) {
    return pace.dungeon == _current && pace.party == _main.party->Members() &&
           pace.gear == S.currentPartyEquipments && pace.uniqueGear == S.currentPartyUniqueEquipments;
  };
  const auto found = std::ranges::find_if(_paces, isCurrent);
  return found != _paces.end() ? *found : _paces.emplace_back(NewPace());
}

bool DungeonProcessor::HasPace() { return !_main.PlayerIsHere() && CurrentPace().isKnown; }

// `restarts` divide a long step into as many parts, which are alike: only one is really fought.
DungeonProcessor::Ending DungeonProcessor::FightWhileAway(float& seconds, double restarts, bool again) {
  const Dungeon* const dungeon = Current();
  if (!dungeon || !dungeon->data.WorkInOffline) return Ending::None;
  Pace& pace = CurrentPace();
  if (pace.isKnown && std::abs(Strength() - pace.strength) > Growth * _measurements) {
    pace = NewPace();
    BeginRun();
  }
  if (pace.isKnown) return FightAtPace(pace, seconds, restarts, again);

  const double parts = std::max(restarts, 1.0);
  const float part = static_cast<float>(seconds / parts);
  float left = part;
  const auto before = _main.S.defeated_enemy;
  const int wolvesBefore = _main.SR.num_npcA_attackedToWolf;
  const Ending ending = Fight(left);
  const bool isWon = ending != Ending::None;
  const double times = isWon ? 1 : parts;
  seconds = isWon ? seconds - (part - left) : 0;
  pace.seconds += (part - left) * times;
  pace.restarts += restarts;
  for (const EnemyId enemy : EnemyId::All()) {
    const int victories = _main.S.defeated_enemy[enemy] - before[enemy];
    if (victories <= 0) continue;
    Defeat(enemy, victories * (times - 1));
    const auto found = std::ranges::find(pace.victories, enemy, &std::pair<EnemyId, double>::first);
    if (found == pace.victories.end())
      pace.victories.emplace_back(enemy, victories * times);
    else
      found->second += victories * times;
  }
  const int wolves = _main.SR.num_npcA_attackedToWolf - wolvesBefore;
  CountForNorn(wolves * (times - 1));
  pace.wolvesOfNorn += wolves * times;
  if (isWon) {
    // They don't appear on the floors of an absence.
    for (const RareEnemyData& rare : dungeon->data.rare_enemies)
      Defeat(rare.Enemy, ToSpawnRareEnemyInBulk(_main, rare, dungeon->MaxFloor()));
    if (++pace.wins == 0) {
      pace.seconds = 0;
      pace.victories.clear();
      pace.wolvesOfNorn = 0;
    }
  }
  pace.isKnown = pace.seconds >= (!isWon                  ? MeasuredWithoutAWin
                                  : pace.wins >= ManyWins ? MeasuredWithManyWins
                                                          : MeasuredWithAWin);
  if (pace.isKnown) ++_measurements;
  return ending;
}

void DungeonProcessor::Defeat(EnemyId enemy, double count) {
  const int victories = Saturate<int>(count);
  if (victories <= 0) return;
  CountDefeats(_main, enemy, victories);
  _main.whileAway.enemiesDefeated(enemy, victories);
}

void DungeonProcessor::CountForNorn(double wolves) {
  AddSaturating(_main.SR.num_npcA_attackedToWolf, Saturate<int>(wolves));
}

// Without a win in the real fights, a run is as long as all of them were.
DungeonProcessor::Ending DungeonProcessor::FightAtPace(Pace& pace, float& seconds, double restarts,
                                                       bool again) {
  _restarts = 0;
  if (!Current()->CanChoose()) {
    Exit();
    return Ending::None;
  }
  const bool canWin = pace.wins > 0;
  const double length = pace.seconds / std::max(pace.wins, 1);
  // If the measured fights were interrupted as often, their pace includes that.
  if (canWin && restarts > 0 && pace.restarts < pace.wins) {
    pace.elapsed = 0;
    // Of each part of a long step, only the whole runs count. The pace may be 5 % too slow.
    const double runsOfPart = seconds / restarts / length;
    if (restarts > 1) seconds *= static_cast<float>(std::floor(runsOfPart * 1.05) / runsOfPart);
  }
  pace.elapsed += std::exchange(seconds, 0.f);
  double runs = std::floor(pace.elapsed / length);
  if (runs < 1) return Ending::None;
  if (canWin) {
    if (!again || !Current()->CanLoop()) runs = 1;
    seconds = static_cast<float>(std::exchange(pace.elapsed, 0.0) - runs * length);
  } else {
    pace.elapsed -= runs * length;
  }

  const auto inTheseRuns = [&](double measured) {
    const double each = measured / std::max(pace.wins, 1);
    return std::floor(each * (pace.paid + runs)) - std::floor(each * pace.paid);
  };
  for (const auto& [enemy, measured] : pace.victories) Defeat(enemy, inTheseRuns(measured));
  CountForNorn(inTheseRuns(pace.wolvesOfNorn));
  pace.paid += runs;
  if (!canWin) return Ending::None;

  const int wins = Saturate<int>(runs);
  AddSaturating(_main.S.clearNum_dungeon[_current], wins);
  AddSaturating(_main.SR.clearNum_Dungeon[_current], wins);
  _main.whileAway.dungeonsCleared(_current, wins);
  Current()->ApplyReleaseComplete();
  return Current()->CanLoop() ? Ending::CompletedAndResume : Ending::CompletedAndExit;
}

// ---- For the screens

void DungeonProcessor::OpenBattleCanvas() {
  if (!Current())  // the queue is running, but in none
    return _main.log->Add(Name(DomainOther::cantOpenDungeonDueToDungeonQueue));
  _canvasIsActive = true;
  canvasOpened.Emit();
}

std::string DungeonProcessor::GetFloorString() const {
  const Dungeon* const dungeon = Current();
  return dungeon ? std::to_string(currentFloor) + " / " + std::to_string(dungeon->MaxFloor()) : "";
}

bool DungeonProcessor::BeginsAnew() const {
  return (_state == State::DungeonLoopInterval || _state == State::Fail) && _interval > 0;
}

float DungeonProcessor::GetProgress() const {
  if (BeginsAnew()) return (_interval - _remainingSeconds) / _interval;
  const Dungeon* const dungeon = Current();
  return dungeon ? dungeon->CurrentProgress() : 0;
}
