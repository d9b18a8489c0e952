#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>

#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct Main;

// What the shop says about one of its goods.
struct RubyItemInfo {
  ::RubyItemId RubyItemId;
  double RequireRubyNum;                      // the price
  std::optional<int> MaxPurchaseNum;          // none: as many as one likes
  DealingList Effect;                         // given at each purchase; all else asks how many were bought
  std::function<bool(const Main&)> ToActive;  // once true, it is on offer for ever; none: always
  std::function<void(Main&)> OnPurchased;
};

// Something that rubies buy, for every life to come.
class RubyItem : private IReleaseComplete {
 public:
  RubyItem(Main& main, RubyItemInfo info);

  const RubyItemInfo info;
  const DealingList cost;

  int PurchasedNum() const;
  bool IsMaxed() const { return info.MaxPurchaseNum && PurchasedNum() >= *info.MaxPurchaseNum; }
  std::string PurchaseNumText() const;  // "2 / 5", nothing without a limit
  // On offer. The player can have hidden what he can't buy any more.
  bool IsShown() const;
  bool Interactable() const;
  // Pays, gives, and saves at once.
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
  // Nothing for what isn't sold.
  RubyItem* Get(RubyItemId id);

 private:
  void ApplyActive();

  std::deque<RubyItem> _items;
};
