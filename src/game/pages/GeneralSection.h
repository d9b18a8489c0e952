#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// An entry of the help, the statistics or the news.
struct SectionData {
  std::string ThisId;
  std::string ParentId;  // the part above it; unknown ids mean the top level
  std::string Title;
  std::function<std::string()> Explanation = {};  // its text, evaluated each time it is shown
  std::function<bool()> IsMet = {};               // whether it is shown; empty: always
  std::function<bool()> IsNew = {};               // whether it is marked as unread; empty: never
  std::function<void()> OnSelected = {};          // called when it is opened
};

// The model of the help, the statistics and the news: a tree of parts at the left, and the text of the
// selected part at the right. Parts are numbered in the given order.
class GeneralSection {
 public:
  // Ignores a second part with the same id. Parts whose parents form a cycle are placed at the top level.
  explicit GeneralSection(std::vector<SectionData> parts);

  // The visible lines of the tree.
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

  // Selects a part, and closes all others except its parents. Does nothing for an unknown id.
  void Select(std::string_view id);
  void SelectNew();  // selects the first unread part, or else the first of all
  // The first click selects a part, further ones open or close it; a part without text opens or closes at
  // once. With Shift, all parts beside and below it do the same.
  void Click(int part, bool withShift);

  void SetOpenClose(int part, bool isOpen);
  void SetOpenForMany(int part, bool isOpen);

  // For the keyboard: selects another line, and opens or closes the selected part.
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
