#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "playthrough/Chapters.h"
#include "support/player/AutoPlayer.h"

// What happened in a playthrough, chapter by chapter. All times are seconds at the screen.
class Chronicle {
 public:
  // How he stands, once a minute.
  struct Sample {
    double second;
    double rank, talent;
    double exp, gold;       // a minute: the experience that he got, the gold that his best way would bring
    double strength, foes;  // of the party, and of the hardest dungeon that is open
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
    std::vector<double> newsGaps;  // between things that he has never seen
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
  // By chapter and table: rows that he never took, used, won in, met or owned.
  std::map<int, std::map<std::string, std::vector<std::string>>> neverMet;
  std::vector<std::string> mainRoadNotTaken;  // steps that lead on, were on offer, and were left
  std::set<std::string> brokenNumbers;

  // Each life has to be through the old chapters faster than the one before, the second in a third of the
  // first one's time, and has to show something new at once. Tells what isn't so.
  std::vector<std::string> WhatIsSlow() const;

 private:
  std::vector<int> NoteChapters(const Main& main, double now);
  void NoteDeed(const Main& main, const autoplay::Deed& deed);
  void NoteSample(const Main& main, const autoplay::Mind& mind);
  void NoteNeeds(Main& main, const autoplay::Mind& mind);
  void NoteWait(double now, std::string endedBy);
  void FindNeverMet(const Main& main);

  std::set<int> _begun, _everBegun;
  int _lastOfFirstLife = 0;
  std::set<LoopId> _jobsOffered;  // in any life
  size_t _deeds = 0;
  double _lastProgress = 0, _lastNews = 0, _lastSample = 0, _secondsAway = 0;
  double _exp = 0, _expGained = 0;
  // Noted once the wait has become long: what the story needed, and what each wish did.
  std::string _waitsFor;
  std::map<std::string, std::string> _needs;
};
