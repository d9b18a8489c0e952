/*
 * Drives the game in turns until a condition holds or progress stops for too long. A turn looks at
 * the screen, then tries a due task, a goal, a rebirth and at last plain work, and returns the
 * pause before the next turn. PlayerState carries the clock, the fights, the ways and the goals
 * between these steps and is replaced with each life. In sessions, the clock also decides when to
 * leave the game for some hours.
 */
#include "support/player/AutoPlayer.h"

#include <algorithm>

#include "game/pages/Pages.h"
#include "game/story/TutorialContainer.h"
#include "game/story/UpgradeActions.h"
#include "support/Game.h"
#include "support/player/AlchemyPractice.h"
#include "support/player/AllyTraining.h"
#include "support/player/Diagnosis.h"
#include "support/player/Forge.h"
#include "support/player/HabitAllocator.h"
#include "support/player/Improvements.h"
#include "support/player/Meals.h"
#include "support/player/NextLife.h"
#include "support/player/Novice.h"
#include "support/player/PartyChooser.h"
#include "support/player/Purchases.h"
#include "support/player/Quests.h"
#include "support/player/Queues.h"
#include "support/player/Rituals.h"
#include "support/player/WorkPlanner.h"

namespace autoplay {
namespace {

constexpr double Frame = 0.25;
constexpr double SecondsToRead = 5;  // for a new step
constexpr double LongestPause = 8;   // shorter than the ten seconds after a defeat, which must be noticed
// Negative, so that they don't clash with the step orders that Choices.cpp uses as topics for the
// same random numbers.
constexpr int SessionTopic = -1, AbsenceTopic = -2;

// Closes pages and messages, and confirms questions.
void CloseWindows(Main& main) {
  if (!main.tutorials->HasStarted() && main.tutorials->CanStart()) main.tutorials->Start();
  if (main.tutorials->monologues.CanContinue()) main.tutorials->monologues.Continue();
  main.pages->Close();
  // Confirms one window per call, the last in the list; others wait for the next look.
  if (!main.windows.Open().empty()) main.windows.Confirm(main.windows.Open().back().id);
}

// Whether it was done before, so that no time is needed to read it.
bool IsKnown(const Main& main, const Goal& goal) {
  const int order = goal.about.Order;
  switch (goal.kind) {
    case Goal::Kind::Step:
      // TakeTurn asks after the goal was pursued, so the count may include this very time: 1 is
      // still new, 2 is known.
      return main.S.clearNum_upgrade[UpgradeId(order)] > 1;
    case Goal::Kind::Obstacle:
      return main.S.clearNum_dungeon[DungeonId(order)] > 0;
    case Goal::Kind::InstantAction:
      return main.S.clearNum_instant[InstantId(order)] > 1;
    default:
      return false;
  }
}

}  // namespace

AutoPlayer::AutoPlayer(Game& game, PlayStyle a_style) : style(std::move(a_style)), _game(game) {
  BeginLife();
}

void AutoPlayer::BeginLife() {
  // The clock and the end of the session go on through a rebirth. Only the first life starts at 0,
  // without an end.
  const double now = _state ? _state->now : 0, sessionEnd = _state ? _state->sessionEnd : Never;
  _state = std::make_unique<PlayerState>(style, now, now, now, sessionEnd);
  _recorder.Reset(*_game);
  // The order is the priority, because DoDueTask stops at the first task that used the turn. An
  // interval of 0 means a try whenever the list is gone through. Building the list anew also makes
  // all tasks due and gives a new life fresh PartyChooser and HabitAllocator objects.
  _tasks = {{System::SacredRitual, 0, TakeRank},
            {System::DarkRitual, 20, PerformDarkRitual},
            {System::Queues, 2, TendQueue},
            {System::Dungeons, 0, PartyChooser()},
            {System::Dungeons, 15, TrainAllies},
            {System::Habits, 45, HabitAllocator()},
            {System::Habits, 30, TendOtherRoutines},
            {System::Dungeons, 15, BuyImprovements},
            {System::Dungeons, 5 * Minute, VisitGuardians},
            {System::Meals, 20, Eat},
            {System::Forge, 30, TendEquipment},
            {System::Alchemy, Minute, PractiseAlchemy},
            {System::Quests, 3 * Minute, SendSquads},
            {System::Shop, 3 * Minute, ClaimAwards},
            {System::Shop, 2 * Minute, UseItems}};
}

bool AutoPlayer::PlayUntil(const std::function<bool()>& isOver, double patience) {
  const double begin = Seconds();
  while (!isOver()) {
    if (Seconds() - std::max(begin, _state->lastProgress) > patience) return false;
    // Until PlayInSessions sets an end, sessionEnd is infinite and this never happens.
    if (Seconds() >= _state->sessionEnd) EndSession();
    Wait(_pause);
    _pause = TakeTurn();
    RecordEvents();
  }
  return true;
}

std::string AutoPlayer::Diagnosis() {
  // Brings the goals up to date first, which also closes windows in the game.
  Look();
  return Diagnose(*_game, *_state);
}

// ---- A turn

void AutoPlayer::Wait(double seconds) {
  _game.Play(seconds, Frame);
  _state->now += seconds;
}

// The order matters: windows are closed before anything is read, and the goals are found last,
// from a state that already has the new fights and ways.
void AutoPlayer::Look() {
  CloseWindows(*_game);
  _state->fights.Watch(*_game, _state->now);
  _state->ways.Find(*_game, *_state);
  _state->goals.Find(*_game, *_state);
}

// Returns the seconds until the next turn.
double AutoPlayer::TakeTurn() {
  if (std::ranges::any_of(interruptions, [](const auto& interrupts) { return interrupts(); }))
    return SecondsPerTurn;
  // A novice doesn't look for goals; if no task takes the turn, Novice chooses the click.
  if (style.isNovice) {
    if (!DoDueTask()) Novice(*_game, style).Click();
    return SecondsPerTurn;
  }
  Look();
  if (DoDueTask()) return style.isSlow ? SecondsPerTurn : SecondsPerTurn / 2;
  if (const Goal* const goal = PursueGoal(*_game, *_state)) {
    const bool isKnown = IsKnown(*_game, *goal);
    return style.isSlow ? SecondsPerTurn : isKnown ? SecondsPerTurn / 2 : SecondsToRead;
  }
  // Reached only when no goal could be pursued in this turn.
  if (style.Uses(System::Rebirth) && Reincarnate(*_game, *_state)) {
    Wait(Frame);
    BeginLife();
    events.push_back({Event::Kind::Rebirth, _game->S.currentVarnel, "", Seconds()});
    return SecondsPerTurn;
  }
  WorkPlanner planner(*_game, *_state);
  planner.Do();
  if (planner.HasClicked() || style.isSlow) return SecondsPerTurn;
  double soonest = LongestPause;
  for (const Goal& goal : _state->goals.List()) {
    if (goal.seconds > 0) soonest = std::min(soonest, goal.seconds);
  }
  // Sleeps until the nearest goal, but the pause grows by at most SecondsPerTurn from one turn to
  // the next. A goal 5.2 seconds away gives 6, if the last pause allows it; goals further away
  // than LongestPause don't lengthen it.
  return std::clamp(std::ceil(soonest), SecondsPerTurn, _pause + SecondsPerTurn);
}

bool AutoPlayer::DoDueTask() {
  for (RegularTask& task : _tasks) {
    if (task.due > _state->now || !style.Uses(task.system)) continue;
    // Set before the visit, so a task that finds nothing to do waits for its interval as well.
    task.due = _state->now + task.interval;
    if (task.visit(*_game, *_state)) return true;
  }
  return false;
}

void AutoPlayer::RecordEvents() {
  // Only events added by the recorder count below. Those pushed directly, such as Rebirth, don't
  // renew the patience.
  const size_t known = events.size();
  _recorder.Look(*_game, _state->fights, _state->now, events);
  for (size_t i = known; i < events.size(); ++i) {
    if (events[i].isProgress) _state->lastProgress = _state->now;
    if (events[i].isNews) _state->lastNews = _state->now;
  }
}

// ---- Sessions

void AutoPlayer::PlayInSessions() {
  _state->sessionEnd = Seconds() + (1 + style.FixedRandom(SessionTopic, _sessions)) * Hour;
}

// There are two sessions a day, with 4 to 7 and 14 to 17 hours between them.
void AutoPlayer::EndSession() {
  const double hours = (_sessions % 2 == 0 ? 4 : 14) + 3 * style.FixedRandom(AbsenceTopic, _sessions);
  // Raised between the two draws, so that the next session gets a new random length.
  ++_sessions;
  Leave(hours * Hour);
  PlayInSessions();
}

void AutoPlayer::Leave(double seconds) {
  // While he prepares to leave, the session counts as over. Tasks see this and spend what they
  // would otherwise keep.
  const double sessionEnd = std::exchange(_state->sessionEnd, _state->now);
  Look();
  for (RegularTask& task : _tasks) {
    // Neither the due time nor the result matters here: every task in use gets a last visit.
    if (style.Uses(task.system)) task.visit(*_game, *_state);
  }
  Look();
  WorkPlanner(*_game, *_state).PrepareAbsence();
  // Before the game closes, so that these events come before the Absence in the list.
  RecordEvents();

  _game.CloseAndOpen(seconds);
  // This second isn't added to the clock, which doesn't count the absence either.
  _game.Play(1, Frame);
  _secondsAway += seconds;
  _state->sessionEnd = sessionEnd;
  events.push_back(
      {Event::Kind::Absence, ElementId(), std::to_string(std::lround(seconds / Hour)) + " h", Seconds()});
  RecordEvents();
  Look();
}

}  // namespace autoplay
