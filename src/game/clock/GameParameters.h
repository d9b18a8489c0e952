#pragma once

#include <cstddef>
#include <functional>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// The values of the save that an absence extrapolates, as one row of numbers: amounts of resources, counts,
// levels. The difference of two rows is what an activity has changed, whatever activity it is.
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
  // `onlyFights`: only clears and victories, without the loot, which is drawn anew for each of them.
  Changes ChangesOf(const Row& diff, bool onlyFights) const;
  static void Drop(Changes& changes, ResourceId resource);

  // Applies `changes` `times` more, after they were applied `timesBefore`. Counts and levels change by whole
  // numbers, and fractions add up over the calls. New clears, victories and actions bring the same rewards as
  // real ones.
  void Reproduce(const Changes& changes, double timesBefore, double times);
  // How many times that is possible until the first value has reached its limit or 0.
  double HowManyCanReproduce(const Changes& changes) const;
  // The amount that Reproduce could not subtract because too little was left. Resets it to 0.
  double TakeUnpaid(ResourceId resource);

 private:
  // A part of the row: one number for each value of a kind, such as each resource.
  struct Family {
    int length;
    std::function<void(Row&)> appendTo;
    std::function<double(int index)> get;
    std::function<void(int index, double diff)> add;
    std::function<double(int index)> upperLimit;         // empty: none
    std::function<void(int index, double diff)> reward;  // called after all values have changed; may be empty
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
