#pragma once

#include <deque>
#include <optional>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct Main;

// One sort of thing in the bag that is used up piece by piece: a chest to open, a ticket to cash in, a
// draught that makes an hour of the hero's life worth two.
class ConsumeItem {
 public:
  struct Boost {
    double factor;
    float time_second = 3600;  // of play, for each that is used
  };

  ConsumeItem(Main& main, PermanentResourceId kind, bool toHideIfNotHaving, DealingList effects = {},
              std::optional<Boost> boost = std::nullopt);

  const PermanentResourceId kind;
  const DealingList effects;  // what one pays out

  double RemainItemNum() const;
  bool ToHide() const { return _toHideIfNotHaving && !(RemainItemNum() > 0); }
  bool CanUse() const;
  void Use();
  // A squad eats its lunch when it needs it: used by hand it would be gone for nothing.
  bool IsUsedByHand() const { return _boost || !effects.Empty(); }

  // Of a boost: the seconds left, and what it multiplies by now; 1 while it isn't running.
  float RemainTime() const;
  double GetFactor() const;
  // A gift of time, for a film watched to its end.
  void UseWithoutCost(float seconds);
  void ElapseSecond();

 private:
  Main& _main;
  bool _toHideIfNotHaving;
  std::optional<Boost> _boost;
};

class ConsumeItemContainer {
 public:
  explicit ConsumeItemContainer(Main& main);

  std::deque<ConsumeItem>& List() { return _items; }  // as the player sees them
  // Throws std::out_of_range for what nobody can use.
  ConsumeItem& operator[](PermanentResourceId kind);

 private:
  std::deque<ConsumeItem> _items;
};
