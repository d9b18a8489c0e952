#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "playthrough/Chapters.h"
#include "support/player/AutoPlayer.h"

// The data for the report of a playthrough, chapter by chapter. All times are seconds of play, without
// absences.
class Chronicle {
 public:
  // The state of the game, recorded once a minute.
  struct Sample {
    double second;
    double rank, talent;
    double exp, gold;  // per minute: the experience gained, and the gold that the best way would yield
    double strength, enemies;  // of the party, and of the hardest dungeon that is open
    double goldLimit, pluckLimit;
    double heroLevel, heroAttack;
  };
  struct Wait {
    double seconds;
    std::string endedBy, waitedFor;
  };
  // The time from the beginning of a chapter to that of the next, in one life.
  struct Stretch {
    int life, chapter;
    double begin, end;
    double away = 0;
    int steps = 0, news = 0, defeats = 0, darkRituals = 0;
    std::vector<Sample> samples;
    std::vector<Wait> waits;       // for any progress, the longest first
    std::vector<double> newsGaps;  // seconds between events with isNews
  };
  struct Life {
    int number;
    std::string scenario, ending;
    std::vector<std::string> choices;
    std::map<int, double> secondsForChapter;  // each wait counts for the chapter whose row ended it
    double begin = 0;
    double oldChapters = 0;         // seconds until the last chapter of the first life began; 0: a hard mode
    std::vector<std::string> news;  // of its first quarter of an hour
  };

  explicit Chronicle(const Chapters& a_chapters) : chapters(a_chapters) {}

  // After each turn. Returns the chapters that have begun for the first time.
  std::vector<int> Note(Main& main, const autoplay::AutoPlayer& player);
  void Finish(Main& main, const autoplay::AutoPlayer& player);

  const Chapters& chapters;
  std::vector<Stretch> stretches;
  std::vector<Life> lives;
  // By chapter and table: rows that were never taken, used, won, met or owned.
  std::map<int, std::map<std::string, std::vector<std::string>>> neverMet;
  std::vector<std::string> mainRoadNotTaken;  // steps of the main road that were released but not taken
  std::set<std::string> brokenNumbers;
  std::set<std::string> standstills;  // areas that for minutes didn't say where the story goes on

  // Each life has to get through the old chapters faster than the one before, the second in a third of the
  // first one's time, and has to show something new in its first minutes. Returns the violations.
  std::vector<std::string> WhatIsSlow() const;

 private:
  std::vector<int> NoteChapters(const Main& main, double now);
  void NoteEvent(const Main& main, const autoplay::Event& event);
  void NoteSample(const Main& main, const autoplay::PlayerState& state);
  void NoteHints(Main& main, double now);
  void NoteNeeds(Main& main, const autoplay::PlayerState& state);
  void NoteWait(double now, std::string endedBy);
  void FindNeverMet(const Main& main);

  std::set<int> _begun, _everBegun;
  int _lastOfFirstLife = 0;
  std::map<AreaId, double> _ledOnAt;  // when a tab's area last said where the story goes on
  double _hintsSeen = 0;
  std::set<LoopId> _loopActionsOffered;  // in any life
  size_t _events = 0;
  double _lastProgress = 0, _lastNews = 0, _lastSample = 0, _secondsAway = 0;
  double _exp = 0, _expGained = 0;
  // Recorded when a wait has become long: what the main goal needs, and what each goal needs.
  std::string _waitsFor;
  std::map<std::string, std::string> _needs;
};
