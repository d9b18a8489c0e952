#pragma once

#include <functional>
#include <list>
#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// Pages of the story itself: each fades in over whatever is open, waits for the player, and leads on to what
// comes after it.
class Monologues {
 public:
  struct Monologue {
    std::string description;
    std::function<void()> reward = {};  // when it has been read; may show the next one
    std::string scene = {};             // the name of the picture above it, if there is one
  };

  void Show(Monologue monologue);
  // The one on top, or null.
  const Monologue* Shown() const { return _open.empty() ? nullptr : &_open.back().monologue; }
  float Opacity() const;     // from 0 to 1
  bool CanContinue() const;  // a click in passing shall not skip what nobody has seen
  void Continue();           // the player has read it
  void SkipFadeIn();         // he is in a hurry: the Shift key

  void AddSeconds(float seconds);

 private:
  struct Page {
    Monologue monologue;
    double seconds = 0;  // since it was laid down
  };
  std::list<Page> _open;
};

// What a new player is told, and when: how it all began, and a few words at the first clicks. Who has done
// something in another life already isn't told again.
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

  // The book lies closed until the time away has been made up for, and a moment longer. Then the player opens
  // it; in the first seconds of a first life it begins with the introduction.
  bool CanStart() const;
  bool HasStarted() const { return _hasStarted; }
  void Start();

  void Show(Step step);
  Monologues monologues;

  void Update(float seconds);  // a frame goes by

 private:
  void ShowMonologues(std::list<TutorialId> texts, std::function<void()> afterwards);
  void ShowResults(std::list<TutorialId> texts);

  Main& _main;
  const bool _isBeginner;
  bool _hasStarted = false;
};
