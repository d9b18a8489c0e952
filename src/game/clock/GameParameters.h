#pragma once

#include <cstddef>
#include <functional>
#include <utility>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// The values of the save that work, errands and fights change, as one row of numbers: amounts of resources
// and counts. The difference of two rows is what has happened between them, and can be repeated.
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

  explicit GameParameters(Main& main);

  // Features add their values when the game is made.
  void Add(Family family) { _families.push_back(std::move(family)); }

  Row CurrentState() const;
  // `onlyFights`: only clears and victories, without the loot, which is drawn anew for each of them.
  Changes ChangesOf(const Row& diff, bool onlyFights) const;

  // Applies `changes` `times` more. Counts change by whole numbers. New clears, victories and actions bring
  // the same rewards as real ones.
  void Reproduce(const Changes& changes, double times);
  // How many times that is possible until the first resource is full or used up. Stamina doesn't count, since
  // it comes back with rest.
  double HowManyCanReproduce(const Changes& changes) const;

 private:
  template <class Cells>
  Family& AddCounts(Cells& cells);
  void AddResources();
  void AddActions();
  void AddFights();

  Main& _main;
  std::vector<Family> _families;  // the row, from left to right
};
