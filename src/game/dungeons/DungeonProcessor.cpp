#include "game/dungeons/DungeonProcessor.h"

#include <algorithm>
#include <utility>

#include "game/allies/Allies.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/settings/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Seconds. Without it, units of unlimited speed would never let the time run out.
constexpr float ShortestStep = 1e-5f;

}  // namespace

DungeonProcessor::DungeonProcessor(Main& main) : unitsContainer(main), _main(main) {
  unitsContainer.fighter = [&main](AllyId kind) -> std::optional<AllyFighter> {
    if (Ally* const ally = (*main.allies)[kind]) return ally->Fighter();
    return std::nullopt;
  };
  main.party->changed.ConnectForever([this] { Reset(); });
  main.doppelganger->dungeonProcessor = this;
}

Dungeon* DungeonProcessor::Current() const { return (*_main.dungeons)[_current]; }

// ---- In and out

void DungeonProcessor::Enter(DungeonId dungeon) {
  Dungeon* const next = (*_main.dungeons)[dungeon];
  if (!next) return;
  if (Dungeon* const previous = Current(); previous && previous != next) previous->OnExit();
  _current = dungeon;
  _hasFallen = false;
  _main.SR.lastPlayedDungeon = dungeon;
  next->OnEnter();
  BeginRun();
}

void DungeonProcessor::ResumeAfterOffline() {
  const Dungeon* const last = (*_main.dungeons)[_main.SR.lastPlayedDungeon];
  if (!last || !last->data.WorkInOffline || !last->CanChoose()) return;
  _current = last->kind;
  BeginRun();
}

void DungeonProcessor::BeginRun() {
  Dungeon& dungeon = *Current();
  _toBeginAnew = false;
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
  if (!Current()) return;
  unitsContainer.Say([this] { return Announcement(DomainSentence::ExitDungeon); });
  if (IsOn(_main, OptionKind::announce_dungeon)) _main.log->Add(Announcement(DomainSentence::ExitDungeon));
  CloseBattleCanvas();
  Leave();
}

// Without a word and with the battle screen as it is: the queue enters its next dungeon at once.
void DungeonProcessor::Leave() {
  Current()->OnExit();
  unitsContainer.EraseAllUnits();
  _current = {};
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
  if (_toBeginAnew && Current() && _state != State::GetReward) {  // a win is paid before the restart
    _main.effectCalculator->Calculate();                          // with the new party, gear and skills
    BeginRun();
  }
  float remaining = seconds;
  const Ending ending = Fight(remaining);
  _main.formations->GetProgress(seconds - remaining);
  if (ending == Ending::CompletedAndExit) {
    if (IsOn(_main, OptionKind::announce_dungeon))
      _main.log->Add(Sentence(Word("dungeonWon"), Name(_current)));
    Exit();
  }
  if (ending == Ending::CompletedAndResume) again ? Enter(_current) : Leave();
  return {ending != Ending::None, remaining};
}

// A dungeon that can't loop repeats only as long as the party loses.
bool DungeonProcessor::RepeatsWhileAway() const {
  const Dungeon* const dungeon = Current();
  return dungeon && dungeon->data.WorkInOffline && (dungeon->CanLoop() || _hasFallen);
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
        _hasFallen = true;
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

// ---- For the screens

void DungeonProcessor::OpenBattleCanvas() {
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
