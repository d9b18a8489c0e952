#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/content/Diagram.h"
#include "kinds/generated/Ids.h"

class ContentReport;
class NewIdReplacer;
struct Main;

// The map of the story: a box for each step, or for several of which one is taken, lines for what leads on,
// and frames for the areas. What was never done in any life is "???" on it, and the way of this life is red.
//
// It is drawn in content/StoryFlow.drawio. A box there is called like its step: "talk_fatherA", or
// "pick_flowers||punish_the_bad_kids" for a choice; a text for those who draw may stand before it, with an
// "@" between. Frames are called like their areas, in the same way. A box called "Resource:medicine" is a key
// item: something that this life has or hasn't come by.
class StoryFlow {
 public:
  StoryFlow() = default;
  StoryFlow(const Diagram& diagram, const NewIdReplacer& ids, ContentReport& report);

  using Point = Diagram::Point;                      // grows to the right and down
  enum class State { Unknown, Uncleared, Cleared };  // never done, not in this life, done

  struct Node {
    float X = 0, Y = 0, Width = 0, Height = 0;
    std::vector<UpgradeId> ids;  // none for a key item
    ResourceId keyItem = {};

    bool IsKeyItem() const { return keyItem != ResourceId(); }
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

  bool IsCleared(const Main& main, const Line& line) const;  // this life went along it
  // Where this life stands now: the map opens there.
  Point Today(const Main& main) const;
};
