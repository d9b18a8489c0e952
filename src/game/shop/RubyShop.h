#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>

#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct Main;

// The description of an item in the ruby shop.
struct RubyItemInfo {
  ::RubyItemId RubyItemId;
  double RequireRubyNum;                      // the price
  std::optional<int> MaxPurchaseNum;          // nullopt: unlimited
  DealingList Effect;                         // given at each purchase; other effects depend on PurchasedNum
  std::function<bool(const Main&)> ToActive;  // once true, it is offered for ever; empty: always
  std::function<void(Main&)> OnPurchased;
};

// An item that is bought with rubies and lasts through all lives.
class RubyItem : private IReleaseComplete {
 public:
  RubyItem(Main& main, RubyItemInfo info);

  const RubyItemInfo info;
  const DealingList cost;

  int PurchasedNum() const;
  bool IsMaxed() const { return info.MaxPurchaseNum && PurchasedNum() >= *info.MaxPurchaseNum; }
  std::string PurchaseNumText() const;  // "2 / 5"; empty without a limit
  // Offered now. An option hides items that are sold out.
  bool IsShown() const;
  bool Interactable() const;
  // Also saves the game.
  void Purchase();

  void ApplyActive();

 private:
  bool Requires() const override;
  void ReleasedAction() override;

  Main& _main;
};

class RubyShop {
 public:
  explicit RubyShop(Main& main);

  std::deque<RubyItem>& List() { return _items; }
  // nullptr if it isn't sold.
  RubyItem* Get(RubyItemId id);

 private:
  void ApplyActive();

  std::deque<RubyItem> _items;
};
