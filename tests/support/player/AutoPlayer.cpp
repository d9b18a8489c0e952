#include "support/player/AutoPlayer.h"

#include <algorithm>

#include "game/pages/Pages.h"
#include "game/story/TutorialContainer.h"
#include "game/story/UpgradeActions.h"
#include "support/Game.h"
#include "support/player/Complaints.h"
#include "support/player/Forge.h"
#include "support/player/Friends.h"
#include "support/player/HabitSpreader.h"
#include "support/player/Improvements.h"
#include "support/player/Labour.h"
#include "support/player/Lineup.h"
#include "support/player/Lives.h"
#include "support/player/Meals.h"
#include "support/player/Novice.h"
#include "support/player/Orbs.h"
#include "support/player/Purchases.h"
#include "support/player/Quests.h"
#include "support/player/Queues.h"
#include "support/player/Rituals.h"

namespace autoplay {
namespace {

constexpr double Frame = 0.25;
constexpr double SecondsToRead = 5;  // a new step
constexpr double LongestPause = 8;   // a fallen party lies for ten seconds: he must see it
constexpr int SittingTopic = -1, AbsenceTopic = -2;

// He reads whatever is laid over the page, and agrees to what he has asked for.
void CloseWindows(Main& main) {
  if (!main.tutorials->HasStarted() && main.tutorials->CanStart()) main.tutorials->Start();
  if (main.tutorials->monologues.CanContinue()) main.tutorials->monologues.Continue();
  main.pages->Close();
  if (!main.windows.Open().empty()) main.windows.Confirm(main.windows.Open().back().id);
}

// He has done it before, and needn't read it.
bool IsKnown(const Main& main, const Wish& wish) {
  const int order = wish.about.Order;
  switch (wish.kind) {
    case Wish::Kind::Step:
      return main.S.clearNum_upgrade[UpgradeId(order)] > 1;
    case Wish::Kind::Obstacle:
      return main.S.clearNum_dungeon[DungeonId(order)] > 0;
    case Wish::Kind::Errand:
      return main.S.clearNum_instant[InstantId(order)] > 1;
    default:
      return false;
  }
}

}  // namespace

AutoPlayer::AutoPlayer(Game& game, Manner a_manner) : manner(std::move(a_manner)), _game(game) {
  BeginLife();
}

void AutoPlayer::BeginLife() {
  const double now = _mind ? _mind->now : 0, leavesAt = _mind ? _mind->leavesAt : Never;
  _mind = std::make_unique<Mind>(manner, now, now, now, leavesAt);
  _witness.Reset(*_game);
  _chores = {{System::SacredRitual, 0, TakeRank},
             {System::DarkRitual, 20, PerformDarkRitual},
             {System::Queues, 2, TendQueue},
             {System::Dungeons, 0, Lineup()},
             {System::Dungeons, 15, RaiseFriends},
             {System::Habits, 45, HabitSpreader()},
             {System::Habits, 30, TendOtherRoutines},
             {System::Dungeons, 15, BuyImprovements},
             {System::Dungeons, 5 * Minute, VisitGuardians},
             {System::Meals, 20, Eat},
             {System::Forge, 30, TendEquipment},
             {System::Alchemy, Minute, PractiseAlchemy},
             {System::Quests, 3 * Minute, SendSquads},
             {System::Shop, 3 * Minute, ClaimHonours},
             {System::Shop, 2 * Minute, UseTheBag}};
}

bool AutoPlayer::PlayUntil(const std::function<bool()>& isOver, double patience) {
  const double begin = Seconds();
  while (!isOver()) {
    if (Seconds() - std::max(begin, _mind->lastProgress) > patience) return false;
    if (Seconds() >= _mind->leavesAt) EndSitting();
    Wait(_pause);
    _pause = TakeTurn();
    NoteDeeds();
  }
  return true;
}

std::string AutoPlayer::Complaint() {
  Look();
  return Complain(*_game, *_mind);
}

// ---- A turn

void AutoPlayer::Wait(double seconds) {
  _game.Play(seconds, Frame);
  _mind->now += seconds;
}

void AutoPlayer::Look() {
  CloseWindows(*_game);
  _mind->fights.Watch(*_game, _mind->now);
  _mind->ways.Find(*_game, *_mind);
  _mind->wishes.Find(*_game, *_mind);
}

// Returns the seconds until the next one.
double AutoPlayer::TakeTurn() {
  if (std::ranges::any_of(interruptions, [](const auto& interrupts) { return interrupts(); }))
    return SecondsPerTurn;
  if (manner.isNovice) {
    if (!DoAChore()) Novice(*_game, manner).Click();
    return SecondsPerTurn;
  }
  Look();
  if (DoAChore()) return manner.isSlow ? SecondsPerTurn : SecondsPerTurn / 2;
  if (const Wish* const wish = FulfilAWish(*_game, *_mind)) {
    const bool isKnown = IsKnown(*_game, *wish);
    return manner.isSlow ? SecondsPerTurn : isKnown ? SecondsPerTurn / 2 : SecondsToRead;
  }
  if (manner.Uses(System::Rebirth) && Reincarnate(*_game, *_mind)) {
    Wait(Frame);
    BeginLife();
    deeds.push_back({Deed::Kind::Rebirth, _game->S.currentVarnel, "", Seconds()});
    return SecondsPerTurn;
  }
  Labour labour(*_game, *_mind);
  labour.Do();
  if (labour.HasClicked() || manner.isSlow) return SecondsPerTurn;
  double soonest = LongestPause;
  for (const Wish& wish : _mind->wishes.List()) {
    if (wish.seconds > 0) soonest = std::min(soonest, wish.seconds);
  }
  return std::clamp(std::ceil(soonest), SecondsPerTurn, _pause + SecondsPerTurn);
}

bool AutoPlayer::DoAChore() {
  for (Chore& chore : _chores) {
    if (chore.due > _mind->now || !manner.Uses(chore.system)) continue;
    chore.due = _mind->now + chore.interval;
    if (chore.visit(*_game, *_mind)) return true;
  }
  return false;
}

void AutoPlayer::NoteDeeds() {
  const size_t known = deeds.size();
  _witness.Look(*_game, _mind->fights, _mind->now, deeds);
  for (size_t i = known; i < deeds.size(); ++i) {
    if (deeds[i].isProgress) _mind->lastProgress = _mind->now;
    if (deeds[i].isNews) _mind->lastNews = _mind->now;
  }
}

// ---- Sittings

void AutoPlayer::KeepHours() {
  _mind->leavesAt = Seconds() + (1 + manner.Whim(SittingTopic, _sittings)) * Hour;
}

// Twice a day: some hours between the two, and a long night.
void AutoPlayer::EndSitting() {
  const double hours = (_sittings % 2 == 0 ? 4 : 14) + 3 * manner.Whim(AbsenceTopic, _sittings);
  ++_sittings;
  Leave(hours * Hour);
  KeepHours();
}

void AutoPlayer::Leave(double seconds) {
  const double leavesAt = std::exchange(_mind->leavesAt, _mind->now);
  Look();
  for (Chore& chore : _chores) {
    if (manner.Uses(chore.system)) chore.visit(*_game, *_mind);
  }
  Look();
  Labour(*_game, *_mind).DoForTheAbsence();
  NoteDeeds();

  _game.CloseAndOpen(seconds);
  _game.Play(1, Frame);
  _secondsAway += seconds;
  _mind->leavesAt = leavesAt;
  deeds.push_back(
      {Deed::Kind::Absence, ElementId(), std::to_string(std::lround(seconds / Hour)) + " h", Seconds()});
  NoteDeeds();
  Look();
}

}  // namespace autoplay
