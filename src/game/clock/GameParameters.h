#pragma once

#include <cstddef>
#include <functional>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// All that an absence may multiply, as one long row of numbers: amounts, counts, levels. So the game can tell
// what five minutes of work have brought without knowing the work, and go on with that.
class GameParameters {
 public:
  using Row = std::vector<double>;
  // The cells of a row that are not 0.
  struct Change {
    size_t family;
    int index;  // within the family: the order of a resource, an enemy ...
    double value;
  };
  using Changes = std::vector<Change>;

  explicit GameParameters(Main& main);

  Row CurrentState() const;
  // `onlyFights`: a fight is worth its clears and victories; what it dropped was luck and is drawn anew.
  Changes ChangesOf(const Row& diff, bool onlyFights) const;
  static void Drop(Changes& changes, ResourceId resource);

  // Applies `changes` so many `times` more, after `timesBefore`. Counts and levels move by whole numbers, and
  // no fraction is lost from call to call. New clears, victories and errands bring what real ones would.
  void Reproduce(const Changes& changes, double timesBefore, double times);
  // How many times that is possible until the first thing is full or used up.
  double HowManyCanReproduce(const Changes& changes) const;
  // What Reproduce could not take from an empty purse since this was last asked.
  double TakeUnpaid(ResourceId resource);

 private:
  // One number for each value of a kind.
  struct Family {
    int length;
    std::function<void(Row&)> appendTo;
    std::function<double(int index)> get;
    std::function<void(int index, double diff)> add;
    std::function<double(int index)> upperLimit;         // empty: none
    std::function<void(int index, double diff)> reward;  // after all families were added to; may be empty
    bool isWhole = true;
    bool isFight = false;
  };
  template <class Cells>
  Family& AddCounts(Cells& cells);
  void AddResources();
  void AddActions();
  void AddFights();
  void AddAllies();
  void AddIngredients();

  Main& _main;
  std::vector<Family> _families;  // the row, from left to right
  std::vector<double> _unpaid;    // by resource
};
