#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// A part of a page that explains: the help has one on quests, the statistics have one on loot.
struct SectionData {
  std::string ThisId;
  std::string ParentId;  // under which it stands; what names no part is at the top
  std::string Title;
  std::function<std::string()> Explanation = {};  // asked each time it is shown
  std::function<bool()> IsMet = {};               // the player may know of it; always, if left out
  std::function<bool()> IsNew = {};               // he hasn't read it; nobody asks, if left out
  std::function<void()> OnSelected = {};          // now he has
};

// A page that explains. At its left stands what it is about, as a tree that folds; at the right what the
// chosen part says. Parts are numbered in the order in which they were given.
class GeneralSection {
 public:
  // Of two parts with one id the second is left out; parts that stand under each other begin at the top.
  explicit GeneralSection(std::vector<SectionData> parts);

  // The lines of the tree as it stands open now.
  struct Label {
    int part;
    int depth;
    bool hasChildren;
    bool isOpen;
  };
  std::vector<Label> Labels() const;

  const SectionData& operator[](int part) const { return _parts[part].data; }
  bool IsValidID(std::string_view id) const { return Find(id) >= 0; }
  const SectionData* Get(std::string_view id) const { return IsValidID(id) ? &(*this)[Find(id)] : nullptr; }
  int Selected() const { return _selected; }  // -1: none yet
  bool IsNew(int part) const { return (*this)[part].IsNew && (*this)[part].IsNew(); }
  bool AnyIsNew() const;

  // Turns to a part from somewhere else: only the way to it stands open. An id that names none does nothing.
  void Select(std::string_view id);
  void SelectNew();  // the first that is, or the first of all
  // The first click turns to a part, the next ones fold it; a part without words folds at once. With Shift
  // all that stands beside and below it follows.
  void Click(int part, bool withShift);

  void SetOpenClose(int part, bool isOpen);
  void SetOpenForMany(int part, bool isOpen);

  // By keyboard: to the next line, or the one before; into a part, and out of it.
  void Step(int lines);
  void GoIn();
  void GoOut();

 private:
  struct Part {
    SectionData data;
    int parent = -1;
    std::vector<int> children = {};
    bool isOpen = false;
  };

  int Find(std::string_view id) const;
  void Turn(int part);
  void Link();
  bool IsShown(int part) const;
  bool HasChildren(int part) const;
  const std::vector<int>& Below(int parent) const;
  void AddLabels(const std::vector<int>& parts, int depth, std::vector<Label>& labels) const;
  void SetOpenBelow(int part, bool isOpen);

  std::vector<Part> _parts;
  std::vector<int> _top;
  int _selected = -1;
};
