/*
 * Keeps a tree of parts in one flat vector, where parents, children and the selection are indices.
 * The constructor drops duplicates and links the tree once; later only the open flags and the
 * selection change. Labels walks the open branches to give the visible lines, and keyboard steps
 * move along these same lines. Each way of selecting ends in Turn, which calls the part's
 * OnSelected.
 */
#include "game/pages/GeneralSection.h"

#include <algorithm>
#include <utility>

#include "engine/Log.h"

GeneralSection::GeneralSection(std::vector<SectionData> parts) {
  for (SectionData& part : parts) {
    // Looks among the parts accepted so far, so the first one with an id wins.
    if (IsValidID(part.ThisId)) {
      Debug::Log("Pages", "There are two sections called \"" + part.ThisId + "\".");
    } else {
      _parts.push_back({std::move(part)});
    }
  }
  Link();
}

// Runs after all parts are stored, since a parent may come later than its child. Children are
// filled in last, when no cycle is left.
void GeneralSection::Link() {
  for (Part& part : _parts) part.parent = Find(part.data.ParentId);
  for (int i = 0; i < std::ssize(_parts); ++i) {
    int& parent = _parts[i].parent;
    int above = parent;
    // The step limit ends the walk for a part that hangs below a cycle without belonging to it. If
    // A and B name each other, A comes back to itself and moves to the top; B then stays under A.
    for (size_t steps = 0; above >= 0 && above != i && steps < _parts.size(); ++steps) {
      above = _parts[above].parent;
    }
    if (above == i) {
      Debug::Log("Pages", "The section \"" + (*this)[i].ThisId + "\" stands under itself.");
      parent = -1;
    }
  }
  for (int i = 0; i < std::ssize(_parts); ++i) {
    const int parent = _parts[i].parent;
    (parent < 0 ? _top : _parts[parent].children).push_back(i);
  }
}

int GeneralSection::Find(std::string_view id) const {
  const auto found = std::ranges::find_if(_parts, [&](const Part& part) { return part.data.ThisId == id; });
  return id.empty() || found == _parts.end() ? -1 : int(found - _parts.begin());
}

// Tests only the part's own condition, not those of its parents.
bool GeneralSection::IsShown(int part) const { return !(*this)[part].IsMet || (*this)[part].IsMet(); }

const std::vector<int>& GeneralSection::Below(int parent) const {
  return parent < 0 ? _top : _parts[parent].children;
}

// Hidden children don't count, so a part with nothing to show gets no sign for opening.
bool GeneralSection::HasChildren(int part) const {
  return std::ranges::any_of(Below(part), [this](int child) { return IsShown(child); });
}

std::vector<GeneralSection::Label> GeneralSection::Labels() const {
  std::vector<Label> labels;
  AddLabels(_top, 0, labels);
  return labels;
}

void GeneralSection::AddLabels(const std::vector<int>& parts, int depth, std::vector<Label>& labels) const {
  for (const int part : parts) {
    // Skips everything below a hidden part too.
    if (!IsShown(part)) continue;
    const bool isOpen = _parts[part].isOpen;
    labels.push_back({part, depth, HasChildren(part), isOpen});
    if (isOpen) AddLabels(Below(part), depth + 1, labels);
  }
}

bool GeneralSection::AnyIsNew() const {
  for (int i = 0; i < std::ssize(_parts); ++i) {
    if (IsShown(i) && IsNew(i)) return true;
  }
  return false;
}

void GeneralSection::SelectNew() {
  for (int i = 0; i < std::ssize(_parts); ++i) {
    if (IsShown(i) && IsNew(i)) return Select((*this)[i].ThisId);
  }
  if (!_parts.empty()) Select((*this)[0].ThisId);
}

void GeneralSection::Turn(int part) {
  // Set before the callback, which can thus already see the new selection.
  _selected = part;
  if ((*this)[part].OnSelected) (*this)[part].OnSelected();
}

void GeneralSection::Select(std::string_view id) {
  const int part = Find(id);
  if (part < 0) return;
  // The selected part itself stays closed; only the parts above it are opened again.
  for (Part& each : _parts) each.isOpen = false;
  for (int above = _parts[part].parent; above >= 0; above = _parts[above].parent) {
    SetOpenClose(above, true);
  }
  Turn(part);
}

void GeneralSection::Click(int part, bool withShift) {
  // Read before anything changes: with Shift, the clicked part decides for all parts beside it,
  // whatever their own state.
  const bool isOpen = _parts[part].isOpen;
  if (withShift) {
    SetOpenForMany(part, !isOpen);
  } else if (part == _selected || !(*this)[part].Explanation) {
    SetOpenClose(part, !isOpen);
  }
  Turn(part);
}

void GeneralSection::SetOpenClose(int part, bool isOpen) { _parts[part].isOpen = isOpen; }

void GeneralSection::SetOpenForMany(int part, bool isOpen) {
  for (const int beside : Below(_parts[part].parent)) SetOpenBelow(beside, isOpen);
}

// Changes only parts that are visible, or become visible by it.
void GeneralSection::SetOpenBelow(int part, bool isOpen) {
  if (!IsShown(part)) return;
  const bool wasOpen = std::exchange(_parts[part].isOpen, isOpen);
  // Below a part that was already closed nothing is visible, so the flags there are kept.
  if (!isOpen && !wasOpen) return;
  for (const int child : Below(part)) SetOpenBelow(child, isOpen);
}

void GeneralSection::Step(int lines) {
  const std::vector<Label> labels = Labels();
  if (labels.empty()) return;
  const auto now = std::ranges::find(labels, _selected, &Label::part);
  // Without a visible selection this is -1, so one step down reaches the first line. Steps beyond
  // either end stop there.
  const int at = now == labels.end() ? -1 : int(now - labels.begin());
  Turn(labels[std::clamp(at + lines, 0, int(labels.size()) - 1)].part);
}

void GeneralSection::GoIn() {
  if (_selected < 0 || !HasChildren(_selected)) return;
  // The first call opens the part; the next one moves to its first visible child, which is the
  // following line.
  if (std::exchange(_parts[_selected].isOpen, true)) Step(1);
}

void GeneralSection::GoOut() {
  if (_selected < 0) return;
  Part& part = _parts[_selected];
  // Closes an open part first, and only the next call goes up to its parent.
  if (part.isOpen && HasChildren(_selected)) {
    part.isOpen = false;
  } else if (part.parent >= 0) {
    Turn(part.parent);
  }
}
