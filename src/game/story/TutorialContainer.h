#pragma once

#include <functional>
#include <list>
#include <string>

#include "game/story/Moments.h"
#include "kinds/generated/Ids.h"

struct Main;

// Full-screen pages with a text of the story. Each fades in over everything else and stays until the player
// continues.
class Monologues {
 public:
  struct Monologue {
    std::string description;
    std::function<void()> reward = {};  // called when the player continues; may show the next page
  };

  void Show(Monologue monologue);
  // The page on top; nullptr if there is none.
  const Monologue* Shown() const { return _open.empty() ? nullptr : &_open.back().monologue; }
  float Opacity() const;     // from 0 to 1
  bool CanContinue() const;  // only after the fade-in, so that an accidental click doesn't skip a page
  void Continue();
  void SkipFadeIn();  // for the Shift key

  void AddSeconds(float seconds);

 private:
  struct Page {
    Monologue monologue;
    double seconds = 0;  // since it was opened
  };
  std::list<Page> _open;
};

// The introduction and the hints at the first clicks of a new player. They are shown only in the first life.
class TutorialContainer {
 public:
  enum class Step {
    Introduction,
    AfterInstantAction,
    AfterInstantAction2,
    BeforeUpgradeAction,
    AfterUpgradeAction,
    Movement
  };

  explicit TutorialContainer(Main& main);

  // The main window shows a start page until the offline progress has been granted and a second has passed.
  // The player's click there calls Start, which shows the introduction in a new game.
  bool CanStart() const;
  bool HasStarted() const { return _hasStarted; }
  void Start();

  void Show(Step step);
  Monologues monologues;
  Moments moments;

  void Update(float seconds);  // each frame

 private:
  void ShowMonologues(std::list<TutorialId> texts, std::function<void()> afterwards);
  void ShowResults(std::list<TutorialId> texts);

  Main& _main;
  const bool _isBeginner;
  bool _hasStarted = false;
};
