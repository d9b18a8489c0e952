#pragma once

#include <bitset>
#include <functional>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// The areas of the story. One is selected at a time, and the main page shows its content. An area has a tab
// while it has content on offer.
class Areas {
 public:
  using Set = std::bitset<AreaId::Length>;

  explicit Areas(Main& main);

  // Called when content is released: its areas are known from now on in all lives, and their tabs are marked
  // as new.
  void Release(const std::vector<AreaId>& areas);
  // Whether content of these areas is shown now. Content without areas is shown in all but some special
  // areas.
  bool IsHere(const std::vector<AreaId>& areas) const;

  // The areas with a tab, in their order.
  std::vector<AreaId> Tabs() const;
  // `content` adds the areas in which a feature has content on offer now.
  void AddContent(std::function<void(Set& onOffer)> content) { _contents.push_back(std::move(content)); }
  static void Add(Set& set, const std::vector<AreaId>& areas);

  AreaId Current() const;
  void Choose(AreaId area);
  bool IsNew(AreaId area) const;    // not selected since something was released there
  bool IsKnown(AreaId area) const;  // in this life or another

 private:
  Main& _main;
  std::vector<AreaId> _order;
  std::vector<std::function<void(Set&)>> _contents;
};
