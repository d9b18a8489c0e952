/*
 * Turns the arrows of a drawing into conditions, restrictions and locks on rows of the master data
 * that were read before. A first pass over the edges makes the vertices and hangs plain arrows on
 * the gates they enter; a second pass writes to the targets, building a gate's condition when an
 * arrow first asks for it. Last, boxes joined by double lines are grouped and made to lock each
 * other. A problem is thrown as CellError and turned into a report entry for the arrow or pair at
 * hand, so that the rest of the drawing still takes effect.
 */
#include "game/content/FlowSetter.h"

#include <fmt/format.h>

#include <algorithm>
#include <string>
#include <unordered_map>
#include <unordered_set>

#include "engine/Text.h"
#include "game/content/CellError.h"
#include "game/content/CellParser.h"
#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"

namespace {

// What a box stands for, worked out from its label. The type decides which of the other fields are
// filled. An empty label marks a box whose making failed; VertexOf relies on that.
struct Vertex {
  // IsGate compares with And, so the gates have to stay together at the end, with And as the first
  // of them.
  enum class Type { Upgrade, Instant, Flag, Condition, And, Or, Not, Nand, Nor };

  Type type = Type::Condition;
  std::string label;
  UpgradeActionMasterData* upgrade = nullptr;
  InstantActionMasterData* instant = nullptr;
  FlagId flag;
  ConditionPtr condition;                    // of a gate: made by the first call of ConditionOf
  std::vector<const Diagram::Edge*> arrows;  // into a gate

  bool IsGate() const { return type >= Type::And; }
};

// Keeps references and pointers into the diagram, which therefore has to stay unchanged and in
// place until Apply is done.
class FlowSetter {
 public:
  FlowSetter(const Diagram& diagram, const CellParser& cells, MasterData& data, ContentReport& report)
      : _diagram(diagram), _cells(cells), _data(data), _report(report) {
    for (const Diagram::Node& node : diagram.Nodes) _labels[node.Id] = &node.Label;
    // ParentId is the id of the arrow that carries the text. If an arrow has two texts, the later
    // one in the diagram replaces the earlier.
    for (const Diagram::EdgeLabel& label : diagram.EdgeLabels) _edgeLabels[label.ParentId] = &label.Value;
  }

  void Apply() {
    // The arrows into gates are collected first, so that the order in the file doesn't matter.
    for (const Diagram::Edge& edge : _diagram.Edges) {
      // Both ends are looked up for double lines and broad arrows too, so that an edge with an
      // unusable box is marked as faulty here and left out of the later steps.
      Try(edge, [&] {
        VertexOf(edge.SourceId);
        Vertex& target = VertexOf(edge.TargetId);
        if (IsRelease(edge) && target.IsGate()) target.arrows.push_back(&edge);
      });
    }
    // Has to wait until the first pass is complete, because a gate keeps the condition it is first
    // given. With the edges A to AND, AND to X, B to AND, a single pass would release X without B.
    for (const Diagram::Edge& edge : _diagram.Edges) {
      if (_faulty.contains(&edge)) continue;
      Try(edge, [&] { Apply(edge, VertexOf(edge.SourceId), VertexOf(edge.TargetId)); });
    }
    LockOptions();
  }

 private:
  static bool IsRelease(const Diagram::Edge& edge) {
    return edge.EndArrow != Diagram::ArrowShape::Cross && edge.EdgeShape == Diagram::EdgeShape::Default;
  }

  // The cross is tested first, so a broad arrow with a cross restricts and doesn't lock. Double
  // lines match no case here, and neither do plain arrows into gates, which the first pass has
  // already collected.
  void Apply(const Diagram::Edge& edge, Vertex& source, Vertex& target) {
    if (edge.EndArrow == Diagram::ArrowShape::Cross) {
      Restrict(target, ConditionOf(source));
    } else if (edge.EdgeShape == Diagram::EdgeShape::FlexArrow) {
      // Without a readable number the lock gets 0, the same number that double lines use.
      Lock(source, target, ParseInt(LabelOf(edge)).value_or(0));
    } else if (edge.EdgeShape == Diagram::EdgeShape::Default && !target.IsGate()) {
      const ConditionPtr condition = ConditionOf(edge);
      if (target.upgrade) {
        target.upgrade->requireCondition.Add(condition);
      } else if (target.instant) {
        target.instant->requireConditions.Add(condition);
      } else {
        // Flags and conditions end up here: they can be the source of a plain arrow but not its
        // target.
        throw CellError("ends in something that nothing can release");
      }
    }
  }

  // The empty entry is put into the map before the box is understood. If MakeVertex throws, that
  // entry stays, so the first arrow at a bad box reports the exact reason and later ones get the
  // general message below.
  Vertex& VertexOf(const std::string& id) {
    const auto [entry, isNew] = _vertices.try_emplace(id);
    if (isNew) {
      const auto label = _labels.find(id);
      if (label == _labels.end()) throw CellError("isn't fastened to a box with a name at both ends");
      entry->second = MakeVertex(*label->second);
    }
    if (entry->second.label.empty()) throw CellError("touches a box that can't be understood");
    return entry->second;
  }

  // Reads the text of a box or the text written on an arrow. The order of the tests matters: a
  // flag such as "MainFlag:hasFather" also contains a colon and would otherwise be taken for a
  // plain condition.
  Vertex MakeVertex(const std::string& label) {
    using Type = Vertex::Type;
    Vertex vertex;
    vertex.label = label;
    if (const auto upgrade = _data.ids.Find<UpgradeKind>(label)) {
      vertex.type = Type::Upgrade;
      vertex.upgrade = _data.upgrades[*upgrade];
      if (!vertex.upgrade)
        throw CellError(fmt::format("touches \"{}\", which has no row in the upgrade table", label));
      return vertex;
    }
    // The name begins after these eight characters: "Instant.weeding" gives "weeding". The size
    // test makes sure that at least one character is left to look up.
    constexpr std::string_view instantWord = "Instant.";
    if (label.starts_with("Instant") && label.size() > instantWord.size()) {
      const auto instant = _data.ids.Find<InstantKind>(std::string_view(label).substr(instantWord.size()));
      vertex.type = Type::Instant;
      vertex.instant = instant ? _data.instants[*instant] : nullptr;
      if (vertex.instant) return vertex;
    }
    // Both forms are kept: the id is needed when the flag is restricted or locks something, the
    // condition when it releases something.
    if (label.find("Flag:") != label.npos) {
      vertex.type = Type::Flag;
      vertex.flag = _cells.Flag(label);
      vertex.condition = _cells.Condition(label);
      return vertex;
    }
    // Conditions without a colon have to be listed by name here. The type stays Condition, which
    // is the default of a new vertex.
    if (label == "TRUE" || label == "FALSE" || label == "Sin" || label.find(':') != label.npos) {
      vertex.condition = _cells.Condition(label);
      return vertex;
    }
    constexpr std::pair<std::string_view, Type> gates[] = {
        {"AND", Type::And}, {"OR", Type::Or}, {"NOT", Type::Not}, {"NAND", Type::Nand}, {"NOR", Type::Nor}};
    for (const auto& [name, type] : gates) {
      if (label != name) continue;
      vertex.type = type;
      return vertex;
    }
    throw CellError(
        fmt::format("touches \"{}\", which is no upgrade, instant action, flag, condition or gate", label));
  }

  std::string LabelOf(const Diagram::Edge& edge) const {
    const auto label = _edgeLabels.find(edge.Id);
    return label == _edgeLabels.end() ? std::string() : *label->second;
  }

  // The condition of a plain arrow: its source, and the condition written on it.
  ConditionPtr ConditionOf(const Diagram::Edge& edge) {
    ConditionPtr condition = ConditionOf(VertexOf(edge.SourceId));
    const std::string label = LabelOf(edge);
    if (label.empty()) return condition;
    // This vertex is temporary and has no arrows, so a gate written here would have no inputs. The
    // name of an upgrade is allowed and means that it has been cleared.
    Vertex written = MakeVertex(label);
    if (written.IsGate())
      throw CellError(fmt::format("has \"{}\" written on it and should have a condition", label));
    ConditionPtr second = ConditionOf(written);
    return std::make_shared<AndCondition>(std::vector{std::move(condition), std::move(second)});
  }

  // Calls itself through the overload for arrows, back along the drawing until it reaches boxes
  // that aren't gates. A finished gate returns its stored condition, so several arrows that leave
  // it share one object.
  ConditionPtr ConditionOf(Vertex& vertex) {
    using Type = Vertex::Type;
    if (vertex.type == Type::Upgrade) return _cells.Cleared(vertex.upgrade->kind);
    if (vertex.type == Type::Instant)
      throw CellError("begins at an instant action, which can't release or lock anything");
    if (!vertex.IsGate() || vertex.condition) return vertex.condition;

    // A gate has no stored condition while its inputs are being made, so the test above can't stop
    // a circle. With gates A to B and B to A, asking for A asks for B, which asks for A again and
    // finds it in the list.
    if (std::ranges::find(_asking, &vertex) != _asking.end()) {
      throw CellError(
          fmt::format("leads round in a circle: a gate \"{}\" would wait for itself", vertex.label));
    }
    // Limits the depth of the recursion, and with it the use of the stack, to 100 gates inside one
    // another.
    if (_asking.size() == LongestChain) throw CellError("follows too long a chain of gates");
    _asking.push_back(&vertex);
    std::vector<ConditionPtr> inputs;
    for (const Diagram::Edge* arrow : vertex.arrows) inputs.push_back(ConditionOf(*arrow));
    _asking.pop_back();
    if (vertex.type == Type::Not) {
      if (inputs.empty()) throw CellError("begins at a NOT without an arrow into it");
      vertex.condition = std::make_shared<NotCondition>(inputs.back());
    } else if (vertex.type == Type::And) {
      vertex.condition = std::make_shared<AndCondition>(std::move(inputs));
    } else if (vertex.type == Type::Nand) {
      vertex.condition = std::make_shared<NandCondition>(std::move(inputs));
    } else {
      vertex.condition = std::make_shared<OrCondition>(std::move(inputs));
      // NOR is the OR made just before, wrapped in a NOT: if one input is met, the OR is met and
      // the NOR isn't.
      if (vertex.type == Type::Nor) vertex.condition = std::make_shared<NotCondition>(vertex.condition);
    }
    return vertex.condition;
  }

  void Restrict(Vertex& target, const ConditionPtr& condition) {
    if (target.upgrade) {
      target.upgrade->restrictions.Add(condition);
    } else if (target.instant) {
      target.instant->restrictions.Add(condition);
    } else if (target.type == Vertex::Type::Flag && target.flag.kind == FlagId::Kind::Flag) {
      Restrict(_data.flags[target.flag.order].FlagAction, condition);
    } else {
      throw CellError("ends in something that can't be restricted");
    }
  }

  // A flag is restricted by restricting everything that could set it.
  void Restrict(const FlagAction& flag, const ConditionPtr& condition) {
    if (flag.type == FlagAction::Type::Upgrade) {
      if (auto* upgrade = _data.upgrades[UpgradeId(flag.order)]) upgrade->restrictions.Add(condition);
    } else if (flag.type == FlagAction::Type::Dungeon) {
      if (auto* dungeon = _data.dungeons[DungeonId(flag.order)]) dungeon->restrictions.Add(condition);
    }
    // Parts can have parts themselves. For a flag made of an upgrade and a dungeon, the same
    // condition is added to both rows.
    for (const FlagAction& part : flag.parts) Restrict(part, condition);
  }

  void Lock(const Vertex& source, Vertex& target, int clearNumber) {
    if (!target.upgrade) throw CellError("ends in something that can't be locked: only upgrades can");
    if (source.type != Vertex::Type::Flag && !source.upgrade) {
      throw CellError("begins at something that can't lock: only upgrades and flags can");
    }
    // Locks are stored as flags, so an upgrade that locks is turned into the flag id of its kind.
    const FlagId lock = source.upgrade ? FlagId(source.upgrade->kind) : source.flag;
    target.upgrade->Event.EventsLockThis.push_back({lock, clearNumber});
  }

  // Boxes that are connected by double lines, also over other boxes, are one choice.
  void LockOptions() {
    std::vector<const std::string*> boxes;  // in the order of the drawing
    std::vector<size_t> leaders;            // boxes with the same leader are one choice
    std::unordered_map<std::string_view, size_t> indices;
    const auto leaderOf = [&](const std::string& id) {
      // A new box gets the next free index and starts as its own leader. The index is the size of
      // the list before the box is added, which keeps boxes and leaders in step.
      const auto [entry, isNew] = indices.try_emplace(id, boxes.size());
      if (isNew) {
        boxes.push_back(&id);
        leaders.push_back(entry->second);
      }
      // Follows the leaders up to the one that leads itself and shortens the path on the way.
      // After the lines A-B, C-D and B-C the leaders are 0, 0, 0, 2; looking up D (3) sets its
      // leader to 0 and returns 0.
      size_t index = entry->second;
      while (leaders[index] != index) index = leaders[index] = leaders[leaders[index]];
      return index;
    };
    for (const Diagram::Edge& edge : _diagram.Edges) {
      // Since faulty lines are skipped, the boxes below are known to have a label and a vertex,
      // which the lookups in the other LockOptions depend on.
      if (edge.EdgeShape != Diagram::EdgeShape::Link || _faulty.contains(&edge)) continue;
      const size_t source = leaderOf(edge.SourceId);
      leaders[leaderOf(edge.TargetId)] = source;
    }
    // Indexed by leader, so the entries of boxes that follow another one stay empty and lock
    // nothing.
    std::vector<std::vector<const std::string*>> choices(boxes.size());
    for (const std::string* box : boxes) choices[leaderOf(*box)].push_back(box);
    for (const auto& choice : choices) LockOptions(choice);
  }

  void LockOptions(const std::vector<const std::string*>& choice) {
    constexpr size_t most = 200;
    // The number of locks grows with the square of the boxes: 3 boxes need 6 locks, 200 already
    // need 39800.
    if (choice.size() > most) {
      _report.Error(fmt::format("{}: double lines join {} boxes from \"{}\" on, too many for one choice.",
                                _diagram.file, choice.size(), *_labels[*choice[0]]));
      return;
    }
    for (const std::string* one : choice) {
      for (const std::string* other : choice) {
        // Comparing addresses is enough, because the list holds one pointer for each id.
        if (one == other) continue;
        try {
          // Goes through the pairs in both directions. A flag may lock an upgrade but can't be
          // locked itself, so a double line between the two is still reported.
          Lock(VertexOf(*one), VertexOf(*other), 0);
        } catch (const CellError&) {
          _report.Error(fmt::format("{}: the double lines between \"{}\" and \"{}\" should join upgrades.",
                                    _diagram.file, *_labels[*one], *_labels[*other]));
        }
      }
    }
  }

  // Runs one step for one arrow and turns a CellError into a report entry. An arrow that fails in
  // the first pass is remembered and skipped by the later ones.
  template <class Action>
  void Try(const Diagram::Edge& edge, Action action) {
    try {
      action();
    } catch (const CellError& error) {
      _faulty.insert(&edge);
      // The exception has skipped the pop_back calls in ConditionOf. Gates left in the list would
      // look like a circle to the next arrow.
      _asking.clear();
      // Tests with contains first, since operator[] would add a null pointer for an unknown id and
      // then follow it.
      const auto name = [&](const std::string& id) { return _labels.contains(id) ? *_labels[id] : "?"; };
      _report.Error(fmt::format("{}: the arrow from \"{}\" to \"{}\" {}.", _diagram.file, name(edge.SourceId),
                                name(edge.TargetId), error.what()));
    }
  }

  static constexpr size_t LongestChain = 100;

  const Diagram& _diagram;
  const CellParser& _cells;
  MasterData& _data;
  ContentReport& _report;
  std::unordered_map<std::string, const std::string*> _labels, _edgeLabels;
  // References to the elements of this map stay valid when it grows, which Apply needs for holding
  // two vertices at once and _asking for its pointers.
  std::unordered_map<std::string, Vertex> _vertices;
  std::unordered_set<const Diagram::Edge*> _faulty;
  std::vector<const Vertex*> _asking;  // the gates whose conditions are being made, to find circles
};

}  // namespace

// Adds to the conditions that the rows already have, so applying the same drawing twice would add
// everything twice.
void ApplyDiagram(const Diagram& diagram, const CellParser& cells, MasterData& data, ContentReport& report) {
  FlowSetter(diagram, cells, data, report).Apply();
}
