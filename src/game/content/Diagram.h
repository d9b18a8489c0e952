#pragma once

#include <string>
#include <vector>

class ContentReport;
struct ContentFile;

// The shapes of a drawing: boxes with labels, and arrows between them. FlowSetter.h applies those that
// describe the conditions of the story; the story map shows another one.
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
    std::string Id, ParentId, Value;  // ParentId is that of the edge
    float X = 0, Y = 0, GeometryX = 0, GeometryY = 0;
  };

  std::string file;
  std::vector<Node> Nodes;  // including the labels of edges
  std::vector<Edge> Edges;
  std::vector<EdgeLabel> EdgeLabels;
  std::vector<Container> Containers;
};

Diagram ReadDiagram(const ContentFile& file, ContentReport& report);
