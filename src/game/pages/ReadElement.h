#pragma once

#include <functional>
#include <map>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// The dot of a notice: a squad can claim its reward, the pot is done. The feature calls Unread on every check
// while the notice applies; the dot shows until the player has looked, and again only after ResetUnread.
class ReadElement {
 public:
  ReadElement(Main& main, ReadId kind) : _main(main), _kind(kind) {}

  bool ToShowNotRead() const;

  void Read();         // the player has looked
  void Unread();       // shows the dot, once until ResetUnread
  void ForceUnread();  // shows the dot in any case
  void ResetUnread();  // the notice was dealt with: no dot, and Unread counts again

  // No dot while this returns true.
  std::function<bool()> ToDismissNotRead;

 private:
  Main& _main;
  ReadId _kind;
};

// All dots, and the tabs on which they show. They last through all lives.
//
//   main.readContainer->At(ReadKind::will).Unread();
class ReadContainer {
 public:
  explicit ReadContainer(Main& main);

  ReadElement& At(ReadId kind) { return _reads[kind.Order]; }

  bool ToShow(ElementId tab) const;  // whether the tab has a dot
  bool IsDue(ElementId tab) const;   // whether there is something to claim or to do, and not only to read

  // A further reason for a dot: awards that can be claimed, unread news.
  enum class Reason { Due, News };
  void Add(ElementId tab, std::function<bool()> toShow, Reason reason = Reason::Due) {
    _reasons.emplace(tab, std::pair(std::move(toShow), reason));
  }

 private:
  std::vector<ReadElement> _reads;
  std::multimap<ElementId, std::pair<std::function<bool()>, Reason>> _reasons;
};
