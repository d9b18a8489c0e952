#pragma once

#include <optional>
#include <string>
#include <vector>

#include "kinds/Id.h"

class DealingList;
struct Main;

// Something great that has just happened: a new rank, an opened chest, the first win of a dungeon.
struct Moment {
  struct Figure {
    AnyId what;
    double before, now;
  };

  AnyId about;  // its name is the heading
  std::vector<Figure> figures = {};
  std::string words = {};

  // Adds what a reward gives. Call it before the reward is given.
  void Add(const Main& main, const DealingList& reward);
};

// The screen shows the latest moment for two seconds, and its figures count to their new value. Nothing waits
// for it, and the player's next click ends it.
class Moments {
 public:
  explicit Moments(const Main& main) : _main(main) {}

  // Those of an absence are over before the player is back. What happens again meanwhile is added up.
  void Show(Moment moment);
  void GoOn();  // the player has done something

  const Moment* Shown() const { return _left > 0 ? &*_moment : nullptr; }
  int Times() const { return _times; }
  double Value(const Moment::Figure& figure) const;  // between `before` and `now`

  void AddSeconds(double seconds);

 private:
  static constexpr double Length = 2, Count = 0.7;  // seconds

  const Main& _main;
  std::optional<Moment> _moment;
  int _times = 0;
  double _left = 0, _counted = 0;  // seconds
};
