#pragma once

#include <string>
#include <vector>

class ContentReport;
struct ContentFile;

// A drawing of how the story unlocks itself: boxes with names in them and arrows between the boxes. Read as
// drawn; what an arrow means for the game is told in FlowSetter.h. The story map draws itself from the same
// shapes.
struct Diagram {
  enum class EdgeShape { Default, Link, Arrow, FlexArrow };
  enum class ArrowShape { Classic, Cross };
  struct Point {
    float X = 0, Y = 0;
  };
  struct Node {
    std::string Id, Label;
    float X = 0, Y = 0, Width = 0, Height = 0;
  };
  struct Container : Node {  // a frame around other boxes
    bool ShouldFill = false;
  };
  struct Edge {
    std::string Id, SourceId, TargetId;
    std::vector<Point> Points;  // where it bends
    Diagram::EdgeShape EdgeShape = Diagram::EdgeShape::Default;
    ArrowShape EndArrow = ArrowShape::Classic;
  };
  struct EdgeLabel {
    std::string Id, ParentId, Value;  // the parent is the edge
    float X = 0, Y = 0, GeometryX = 0, GeometryY = 0;
  };

  std::string file;
  std::vector<Node> Nodes;  // labels of edges are among them
  std::vector<Edge> Edges;
  std::vector<EdgeLabel> EdgeLabels;
  std::vector<Container> Containers;
};

Diagram ReadDiagram(const ContentFile& file, ContentReport& report);
