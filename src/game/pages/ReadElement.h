#pragma once

#include <functional>
#include <map>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// A dot that says "look here": a squad waits for its reward, the pot is done, there is a present for today.
// Whoever has news marks it unread on every check; the dot shows once and is gone as soon as the player has
// looked, until the matter has been dealt with and comes up anew.
class ReadElement {
 public:
  ReadElement(Main& main, ReadId kind) : _main(main), _kind(kind) {}

  bool ToShowNotRead() const;

  void Read();         // the player has looked
  void Unread();       // there is news: counts once until ResetUnread
  void ForceUnread();  // there is news, whatever he has seen
  void ResetUnread();  // it has been dealt with

  // No dot while this is true, read or not.
  std::function<bool()> ToDismissNotRead;

 private:
  Main& _main;
  ReadId _kind;
};

// All dots, and the tabs on which they show. They last through every life.
//
//   main.readContainer->At(ReadKind::will).Unread();
class ReadContainer {
 public:
  explicit ReadContainer(Main& main);

  ReadElement& At(ReadId kind) { return _reads[kind.Order]; }

  // Whether the tab of this part of the book bears a dot, because of what is behind it.
  bool ToShow(ElementId tab) const;
  // Other things than these few that want to be seen: deeds that can be claimed, unread news.
  void Add(ElementId tab, std::function<bool()> toShow) { _reasons.emplace(tab, std::move(toShow)); }

 private:
  std::vector<ReadElement> _reads;
  std::multimap<ElementId, std::function<bool()>> _reasons;
};
