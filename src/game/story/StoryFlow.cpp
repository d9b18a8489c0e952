/*
 * Turns a drawn diagram into the story map and answers what the player may see of it. The
 * constructor matches labels to ids and remarks on those it can't match, so later calls work with
 * ids alone. Boxes are read before arrows, as a line stores the positions of its two boxes in
 * `nodes`. States and names are worked out from the progress in `main` at each call; the map
 * itself holds none.
 */
#include "game/story/StoryFlow.h"

#include <fmt/format.h>

#include <algorithm>
#include <unordered_map>

#include "engine/Text.h"
#include "game/content/ContentReport.h"
#include "game/content/NewIdReplacer.h"
#include "game/Main.h"
#include "game/story/UpgradeActions.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

constexpr const char* UnknownName = "???";
constexpr std::string_view KeyItemMark = "Resource:";

// Labels may be "a note@the name".
std::string_view WithoutNote(std::string_view label) {
  // "a@b" gives "b", while a label with no @ or with several stays whole.
  const auto parts = Split(label, "@");
  return parts.size() == 2 ? parts[1] : label;
}

}  // namespace

StoryFlow::StoryFlow(const Diagram& diagram, const NewIdReplacer& ids, ContentReport& report) {
  const auto remark = [&](const auto& box, const char* what) {
    report.Remark(fmt::format("{}: \"{}\" is no {}.", diagram.file, box.Label, what));
  };
  for (const Diagram::Container& box : diagram.Containers) {
    const auto area = ids.Find<AreaKind>(WithoutNote(box.Label));
    if (!area) remark(box, "area");
    // A box without a known area is kept with an empty id.
    containers.push_back({box.X, box.Y, box.Width, box.Height, area.value_or(AreaId()), box.ShouldFill});
  }

  // Holds positions rather than pointers, as `nodes` may move its elements while it grows.
  std::unordered_map<std::string_view, size_t> places;
  for (const Diagram::Node& box : diagram.Nodes) {
    Node node{box.X, box.Y, box.Width, box.Height, {}};
    const std::string_view label = WithoutNote(box.Label);
    if (label.starts_with(KeyItemMark)) {
      const auto item = ids.Find<ResourceKind>(label.substr(KeyItemMark.size()));
      if (!item) remark(box, "resource");
      node.keyItem = item.value_or(ResourceId());
      // An unknown item leaves a box with one empty step id, because Shown takes the front of the
      // list.
      if (!node.IsKeyItem()) node.ids = {UpgradeId()};
    } else {
      for (const std::string_view name : Split(label, "||")) {
        const auto id = ids.Find<UpgradeKind>(name);
        if (!id) {
          remark(box, "upgrade");
          // One unknown name voids the whole box, including the ids already read from it.
          node.ids = {UpgradeId()};
          break;
        }
        node.ids.push_back(*id);
      }
    }
    places[box.Id] = nodes.size();
    nodes.push_back(std::move(node));
  }

  for (const Diagram::Edge& edge : diagram.Edges) {
    const auto source = places.find(edge.SourceId), target = places.find(edge.TargetId);
    // Drops arrows with a loose end, so that IsCleared can use the stored positions directly.
    if (source == places.end() || target == places.end()) {
      report.Remark(diagram.file + ": an arrow isn't fastened to a box at both ends.");
      continue;
    }
    Line line{{nodes[source->second].Centre()}, source->second, target->second};
    line.points.insert(line.points.end(), edge.Points.begin(), edge.Points.end());
    line.points.push_back(nodes[target->second].Centre());
    lines.push_back(std::move(line));
  }
}

UpgradeId StoryFlow::Node::Shown(const Main& main) const {
  // This life comes first: if a was done in an earlier life and b in this one, the box "a||b"
  // shows b. Within the same counts, the order of the ids decides.
  for (const auto* clears : {&main.SR.clearNum_upgrade, &main.S.clearNum_upgrade}) {
    for (const UpgradeId id : ids)
      if ((*clears)[id] >= 1) return id;
  }
  return ids.front();
}

StoryFlow::State StoryFlow::Node::GetState(const Main& main) const {
  if (IsKeyItem()) return main.SR.released_resource[keyItem] ? State::Cleared : State::Unknown;
  const UpgradeId shown = Shown(main);
  if (main.SR.clearNum_upgrade[shown] >= 1) return State::Cleared;
  // Uncleared means done before, but not in this life; such a step keeps its name on the map.
  return main.S.clearNum_upgrade[shown] >= 1 ? State::Uncleared : State::Unknown;
}

std::string StoryFlow::Node::GetName(const Main& main) const {
  const bool isKnown = GetState(main) != State::Unknown;
  if (IsKeyItem()) return isKnown ? Name(keyItem) : Name(Word("keyItem"));
  return isKnown ? UpgradeName(main, Shown(main)) : UnknownName;
}

std::string StoryFlow::Node::GetDescription(const Main& main) const {
  if (GetState(main) == State::Unknown) return UnknownName;
  return IsKeyItem() ? Description(keyItem) : UpgradeDescription(main, Shown(main));
}

std::string StoryFlow::Container::GetName(const Main& main) const {
  return main.S.released_area[area] ? Name(area) : UnknownName;
}

bool StoryFlow::IsCleared(const Main& main, const Line& line) const {
  return nodes[line.source].GetState(main) == State::Cleared &&
         nodes[line.target].GetState(main) == State::Cleared;
}

StoryFlow::Point StoryFlow::Today(const Main& main) const {
  const Node* today = nullptr;
  const auto findRightmost = [&](const auto& fits) {
    for (const Node& node : nodes) {
      // Among boxes at the same X the last one wins. A search without a match leaves `today` null,
      // so the next search starts afresh.
      if (fits(node) && (!today || node.X >= today->X)) today = &node;
    }
    return today != nullptr;
  };
  const auto isOffered = [&](UpgradeId id) {
    return main.SR.released_upgrade[id] && !main.SR.completed_upgrade[id];
  };
  const auto isNext = [&](UpgradeId id) {
    const UpgradeAction* const step = main.upgradeActions->Get(id);
    return isOffered(id) && step && step->data.isOnNext;
  };
  // Steps of the main road come before side steps, and these before what was done.
  findRightmost([&](const Node& node) { return std::ranges::any_of(node.ids, isNext); }) ||
      findRightmost([&](const Node& node) { return std::ranges::any_of(node.ids, isOffered); }) ||
      findRightmost(
          [&](const Node& node) { return !node.IsKeyItem() && node.GetState(main) == State::Cleared; });
  // With no match at all the first box is used, and an empty map gives a default point.
  return today ? today->Centre() : nodes.empty() ? Point() : nodes.front().Centre();
}
