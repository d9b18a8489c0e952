#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct Main;

// An item that is used up: a chest, a ticket that is exchanged for a reward, or a boost that multiplies a
// stat for an hour.
class ConsumeItem {
 public:
  struct Boost {
    double factor;
    float time_second = 3600;  // seconds of play for each item
  };

  ConsumeItem(Main& main, PermanentResourceId kind, bool toHideIfNotHaving, DealingList effects = {},
              std::optional<Boost> boost = std::nullopt);

  const PermanentResourceId kind;
  const DealingList effects;  // the reward for one item

  double RemainItemNum() const;
  bool ToHide() const { return _toHideIfNotHaving && !(RemainItemNum() > 0); }
  bool CanUse() const;
  void Use();
  // False for items that are used automatically, such as the squads' lunch.
  bool IsUsedByHand() const { return _boost || !effects.Empty(); }

  // For boosts: the seconds left, and the current factor, which is 1 while it isn't running.
  float RemainTime() const;
  double GetFactor() const;
  // Adds time to the boost as the reward for a video.
  void UseWithoutCost(float seconds);
  void ElapseSecond();

 private:
  Main& _main;
  bool _toHideIfNotHaving;
  std::optional<Boost> _boost;
};

// Logs on which page chests are opened.
void TellWhereChestsOpen(Main& main);

class ConsumeItemContainer {
 public:
  // What a chest gives when it is opened.
  using ChestReward = std::function<DealingPtr(PermanentResourceId chest)>;

  ConsumeItemContainer(Main& main, const ChestReward& openChest);

  std::deque<ConsumeItem>& List() { return _items; }  // in the order of the player's list
  // Throws std::out_of_range if there is no such item.
  ConsumeItem& operator[](PermanentResourceId kind);

 private:
  std::deque<ConsumeItem> _items;
};
