#pragma once

#include <bitset>
#include <functional>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// Where the story takes place: a village, a forest, the margin of a page. The player is in one area at a
// time, and the book shows what can be done there. An area appears among the tabs as soon as it has anything
// to do.
class Areas {
 public:
  using Set = std::bitset<AreaId::Length>;

  explicit Areas(Main& main);

  // Something can be done there that couldn't before: the areas are known from now on, in every life, and
  // their tabs are marked as new. Called by whatever releases content.
  void Release(const std::vector<AreaId>& areas);
  // Content of these areas belongs on the page now. What has no area is shown wherever the player is, only
  // not in the areas that keep to themselves.
  bool IsHere(const std::vector<AreaId>& areas) const;

  // The tabs, in their order.
  std::vector<AreaId> Tabs() const;
  // Who owns content with areas tells here which of them have something on offer now.
  void AddContent(std::function<void(Set& onOffer)> content) { _contents.push_back(std::move(content)); }
  static void Add(Set& set, const std::vector<AreaId>& areas);

  AreaId Current() const;
  void Choose(AreaId area);
  bool IsNew(AreaId area) const;    // nobody has looked since something was released there
  bool IsKnown(AreaId area) const;  // in this life or another

 private:
  Main& _main;
  std::vector<AreaId> _order;
  std::vector<std::function<void(Set&)>> _contents;
};
