#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/content/Diagram.h"
#include "kinds/generated/Ids.h"

class ContentReport;
class NewIdReplacer;
struct Main;

// The story map: a box for each step or choice, lines between them, and frames for the areas. Steps that were
// never done are "???"; the lines of this life are red.
//
// It is read from content/StoryFlow.drawio. The label of a box is the name of its step: "talk_fatherA", or
// "pick_flowers||punish_the_bad_kids" for a choice. A note may stand before it, separated by "@". Frames have
// the names of their areas. "Resource:medicine" is a key item, which is known once this life has the
// resource.
class StoryFlow {
 public:
  StoryFlow() = default;
  StoryFlow(const Diagram& diagram, const NewIdReplacer& ids, ContentReport& report);

  using Point = Diagram::Point;                      // grows to the right and down
  enum class State { Unknown, Uncleared, Cleared };  // never done, only in earlier lives, in this life

  struct Node {
    float X = 0, Y = 0, Width = 0, Height = 0;
    std::vector<UpgradeId> ids;  // empty for a key item
    ResourceId keyItem = {};

    bool IsKeyItem() const { return keyItem != ResourceId(); }
    // Of a choice: the step that was done in this life, else in an earlier one, else the first.
    UpgradeId Shown(const Main& main) const;
    State GetState(const Main& main) const;
    std::string GetName(const Main& main) const;
    std::string GetDescription(const Main& main) const;
    Point Centre() const { return {X + Width / 2, Y + Height / 2}; }
  };
  struct Line {
    std::vector<Point> points;  // from the middle of a node to the middle of another
    size_t source = 0, target = 0;
  };
  struct Container {
    float X = 0, Y = 0, Width = 0, Height = 0;
    AreaId area;
    bool ShouldFill = false;

    std::string GetName(const Main& main) const;
  };

  std::vector<Container> containers;
  std::vector<Node> nodes;
  std::vector<Line> lines;

  bool IsCleared(const Main& main, const Line& line) const;  // both ends were done in this life
  // The place of the current step, which the map shows first.
  Point Today(const Main& main) const;
};
