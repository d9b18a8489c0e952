/*
 * Reads a drawing saved as XML into the boxes, containers, arrows and arrow labels of a Diagram.
 * ReadDiagram parses the text and turns away files that aren't drawings or that have a document
 * type. Only then does it send a CellReader through the tree, which sorts each mxCell by its
 * attributes and style into the lists, in the order of the file. After an error the caller still
 * gets a Diagram, with the file's name and whatever was read until then.
 */
#include "game/content/Diagram.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <pugixml.hpp>

#include "engine/Text.h"
#include "game/content/ContentFiles.h"
#include "game/content/ContentReport.h"

namespace {

bool Contains(const char* text, const char* part) { return std::strstr(text, part) != nullptr; }

// The editor writes formatted labels as HTML: the name is between the first two tags.
std::string PlainLabel(std::string_view value) {
  // "<b>Start</b>" is cut after the first ">" to "Start</b>" and then before the next "<" to
  // "Start". A label without tags is kept whole.
  if (value.find('<') == value.npos) return std::string(value);
  const size_t start = value.find('>');
  if (start == value.npos) return {};
  const std::string_view rest = value.substr(start + 1);
  return std::string(rest.substr(0, rest.find('<')));
}

// Text that isn't a number counts as 0. That covers missing attributes and missing elements too,
// since pugixml gives an empty text for both, so callers needn't check that a cell has a geometry.
float Number(const pugi::xml_node& node, const char* attribute) {
  return static_cast<float>(ParseDouble(node.attribute(attribute).value()).value_or(0));
}

Diagram::Node MakeBox(const pugi::xml_node& cell, std::string label) {
  const pugi::xml_node geometry = cell.child("mxGeometry");
  return {cell.attribute("id").value(), std::move(label),          Number(geometry, "x"),
          Number(geometry, "y"),        Number(geometry, "width"), Number(geometry, "height")};
}

// Visits all elements without recursion, since a file may be nested very deeply.
class CellReader : public pugi::xml_tree_walker {
 public:
  CellReader(Diagram& diagram, ContentReport& report) : _diagram(diagram), _report(report) {}

  bool for_each(pugi::xml_node& node) override {
    // A compressed drawing has one long text inside the diagram element where the mxGraphModel
    // element would be. No cells would be found in it, and without this error the drawing would
    // just seem empty.
    if (!std::strcmp(node.name(), "diagram") && !node.first_element_by_path("mxGraphModel") &&
        !std::string_view(node.text().get()).empty()) {
      _report.Error(_diagram.file + ": the drawing is saved compressed; save it uncompressed.");
    }
    // Returning true goes on with the next element; false would end the whole traversal.
    if (std::strcmp(node.name(), "mxCell") != 0) return true;
    if (!std::strcmp(node.attribute("vertex").value(), "1")) ReadVertex(node);
    if (!std::strcmp(node.attribute("edge").value(), "1")) ReadEdge(node);
    return true;
  }

 private:
  void ReadVertex(const pugi::xml_node& cell) {
    // Boxes without a label are left out. An arrow that leads to one is still kept, so the ids of
    // an edge may have no match among the nodes.
    if (!*cell.attribute("id").value() || !*cell.attribute("value").value()) return;
    const std::string label = PlainLabel(cell.attribute("value").value());
    const pugi::xml_node geometry = cell.child("mxGeometry");
    // A point directly in the geometry is the offset of a label that sits on an arrow, whose id is
    // the parent. There is no return here: the label goes on to be listed as a box too.
    if (const pugi::xml_node offset = geometry.child("mxPoint")) {
      _diagram.EdgeLabels.push_back({cell.attribute("id").value(), cell.attribute("parent").value(), label,
                                     Number(offset, "x"), Number(offset, "y"), Number(geometry, "x"),
                                     Number(geometry, "y")});
    }
    const char* const style = cell.attribute("style").value();
    if (Contains(style, "swimlane")) {
      _diagram.Containers.push_back({MakeBox(cell, label), Contains(style, "fillStyle")});
    } else {
      _diagram.Nodes.push_back(MakeBox(cell, label));
    }
  }

  void ReadEdge(const pugi::xml_node& cell) {
    Diagram::Edge edge;
    edge.Id = cell.attribute("id").value();
    edge.SourceId = cell.attribute("source").value();
    edge.TargetId = cell.attribute("target").value();
    const char* const style = cell.attribute("style").value();
    // The style is one text of settings: "shape=flexArrow;endArrow=cross" gives a FlexArrow that
    // ends in a Cross. Without a known shape or ending the defaults stay.
    edge.EdgeShape = Contains(style, "shape=link")        ? Diagram::EdgeShape::Link
                     : Contains(style, "shape=flexArrow") ? Diagram::EdgeShape::FlexArrow
                     : Contains(style, "shape=arrow")     ? Diagram::EdgeShape::Arrow
                                                          : Diagram::EdgeShape::Default;
    if (Contains(style, "endArrow=cross")) edge.EndArrow = Diagram::ArrowShape::Cross;
    // Only the points in this array are bends. Points directly in the geometry, such as a loose
    // end of the arrow, are not among them.
    const pugi::xml_node bends = cell.child("mxGeometry").find_child_by_attribute("Array", "as", "points");
    for (const pugi::xml_node& point : bends.children("mxPoint")) {
      edge.Points.push_back({Number(point, "x"), Number(point, "y")});
    }
    if (edge.SourceId.empty() || edge.TargetId.empty()) {
      _report.Remark(
          fmt::format("{}: the arrow {} isn't fastened to a box at both ends and counts for "
                      "nothing.",
                      _diagram.file, edge.Id));
    } else {
      _diagram.Edges.push_back(std::move(edge));
    }
  }

  Diagram& _diagram;
  ContentReport& _report;
};

}  // namespace

Diagram ReadDiagram(const ContentFile& file, ContentReport& report) {
  Diagram diagram;
  diagram.file = file.name;
  pugi::xml_document document;
  // The parser drops document types by default, so without parse_doctype the check below would
  // never find one.
  const pugi::xml_parse_result result =
      document.load_buffer(file.text.data(), file.text.size(), pugi::parse_default | pugi::parse_doctype);
  if (!result) {
    const auto line = std::count(file.text.begin(), file.text.begin() + result.offset, '\n') + 1;
    report.Error(
        fmt::format("{}, line {}: the file isn't a drawing ({}).", file.name, line, result.description()));
    return diagram;
  }
  // Drawings have no document type. It could declare entities that read other files or expand endlessly.
  for (const pugi::xml_node& node : document.children()) {
    if (node.type() != pugi::node_doctype) continue;
    report.Error(file.name + ": the file declares names of its own (DOCTYPE), which drawings don't do.");
    return diagram;
  }
  // Has to come after the check of the document type, so that nothing is taken from a file that is
  // turned away.
  CellReader reader(diagram, report);
  document.traverse(reader);
  if (!document.first_child()) report.Error(file.name + ": the file is empty.");
  return diagram;
}
