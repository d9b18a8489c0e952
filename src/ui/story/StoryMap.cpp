/*
 * Lays out the story as a map of regions, steps and lines, keeps it up to date and paints the part
 * in sight. The StoryMap constructor shifts the boxes of the content once, so that they begin at a
 * margin from zero; Refresh then changes only what depends on the player's progress. MapSheet
 * paints a StoryMap at its own zoom and corner, and again whenever the map signals a change.
 * Steps, regions and lines are matched with the content by their index, so neither side may be
 * reordered alone.
 */
#include "ui/story/StoryMap.h"

#include <QPainter>

#include <algorithm>
#include <cmath>

#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "ui/model/Markup.h"
#include "ui/pictures/Pictures.h"

namespace {

constexpr double Margin = 60;

StoryFlow Read(const Main& main) {
  ContentReport report;  // ignored: its errors were reported at the start
  return StoryFlow(main.process.masterData->storyFlow, main.process.masterData->ids, report);
}

QString PlainText(const std::string& text) { return QString::fromStdString(text); }

}  // namespace

// Reads the flow once and hands it to the other constructor, which moves it into _flow.
StoryMap::StoryMap(Main& shown) : StoryMap(shown, Read(shown)) {}

StoryMap::StoryMap(Main& shown, StoryFlow flow) : Screen(shown), _flow(std::move(flow)) {
  QRectF all;
  const auto area = [](const auto& box) { return QRectF(box.X, box.Y, box.Width, box.Height); };
  for (const auto& box : _flow.containers) all |= area(box);
  for (const auto& box : _flow.nodes) all |= area(box);
  for (const auto& line : _flow.lines) {
    // A point gets a size of 1 by 1, because a union of QRectF ignores a rectangle without width
    // and height.
    for (const auto& point : line.points) all |= QRectF(point.X, point.Y, 1, 1);
  }
  // If the leftmost box begins at -40, the origin is at -100 and the box lands at 60. The size
  // grows by the margin on both sides. It has to be known before the boxes are shifted below.
  _origin = all.topLeft() - QPointF(Margin, Margin);
  _size = all.size() + QSizeF(2 * Margin, 2 * Margin);

  for (const auto& box : _flow.containers)
    _regions.push_back({area(box).translated(-_origin), box.ShouldFill});
  for (const auto& box : _flow.nodes) {
    _nodes.push_back({.area = area(box).translated(-_origin), .isKeyItem = box.IsKeyItem(), .name = {}});
  }
  for (const auto& line : _flow.lines) {
    Line& drawn = _lines.emplace_back();
    for (const auto& point : line.points) {
      drawn.points.push_back(Moved(point));
      // The 1 by 1 size also gives a level or upright line a height or width. Without it,
      // intersects() would be false for its bounds and PaintLines would skip it.
      drawn.bounds |= QRectF(drawn.points.back(), QSizeF(1, 1));
    }
  }
}

void StoryMap::Refresh() {
  const auto isOffered = [this](UpgradeId id) {
    return main.SR.released_upgrade[id] && !main.SR.completed_upgrade[id];
  };
  // A flat copy of the state, compared with that of the last call, so that names and colors are
  // worked out only after a change. Whatever else the map comes to show must be added here too, or
  // a change in it would go unnoticed. The fixed order of the loops makes the two copies
  // comparable.
  std::vector<int> now;  // all that the map depends on
  now.reserve(_seen.size());
  for (const StoryFlow::Node& node : _flow.nodes) {
    now.push_back(main.SR.released_resource[node.keyItem]);
    for (const UpgradeId id : node.ids)
      now.insert(now.end(), {main.SR.clearNum_upgrade[id], main.S.clearNum_upgrade[id] > 0, isOffered(id)});
  }
  for (const StoryFlow::Container& region : _flow.containers)
    now.push_back(main.S.released_area[region.area]);
  // Returns without a signal, so an unchanged map is not painted again.
  if (now == _seen) return;
  _seen = std::move(now);

  for (size_t i = 0; i < _nodes.size(); ++i) {
    const StoryFlow::Node& node = _flow.nodes[i];
    _nodes[i].state = node.GetState(main);
    _nodes[i].isOffered = std::ranges::any_of(node.ids, isOffered);
    _nodes[i].name = PlainText(node.GetName(main));
  }
  for (size_t i = 0; i < _regions.size(); ++i)
    _regions[i].name = PlainText(_flow.containers[i].GetName(main));
  for (size_t i = 0; i < _lines.size(); ++i) _lines[i].isCleared = _flow.IsCleared(main, _flow.lines[i]);
  _today = Moved(_flow.Today(main));
  emit changed();
}

std::shared_ptr<const IPopUpInfo> StoryMap::Info(Spot at) {
  if (at.row < 0 || at.row >= std::ssize(_flow.nodes)) return nullptr;
  // Looks the words up when the pop-up is filled, so they fit the state at that time. The function
  // keeps this map's pointer and must not outlive it.
  return MakePopUpInfo([this, at](PopUp& popUp) {
    popUp.title = _flow.nodes[at.row].GetName(main);
    popUp.words = _flow.nodes[at.row].GetDescription(main);
  });
}

// Takes a point in map units and returns the index of a step, or -1 beside them all. Where boxes
// overlap, the first in the content wins.
int StoryMap::at(double x, double y) const {
  const auto found = std::ranges::find_if(_nodes, [&](const Node& node) { return node.area.contains(x, y); });
  return found == _nodes.end() ? -1 : int(found - _nodes.begin());
}

QRectF StoryMap::place(int node) const {
  return node >= 0 && node < std::ssize(_nodes) ? _nodes[node].area : QRectF();
}

// Returns the top and bottom of what lies between two x positions, as x and y of a point. Boxes
// from 100 to 200 and from 350 to 400 give (100, 400). The start values are the wrong way round on
// purpose: if nothing is found, top is not below bottom and the whole height is returned.
QPointF StoryMap::reach(double left, double right) const {
  double top = _size.height(), bottom = 0;
  const auto add = [&](const QRectF& area) {
    if (area.right() < left || area.left() > right) return;
    top = std::min(top, area.top());
    bottom = std::max(bottom, area.bottom());
  };
  for (const Region& region : _regions) add(region.area);
  for (const Node& node : _nodes) add(node.area);
  return top < bottom ? QPointF(top, bottom) : QPointF(0, _size.height());
}

// An index out of range, such as the -1 of at(), gives the title of the whole map.
QString StoryMap::name(int node) const {
  return node >= 0 && node < std::ssize(_nodes) ? _nodes[node].name
                                                : LabelText(Name(ElementId(ElementKind::flow_story)));
}

// Finds the step to go to in a direction, given as 1, 0 or -1 for right and down. Returns the step
// itself if none lies that way, and -1 for a bad index.
int StoryMap::beside(int node, int right, int down) const {
  if (node < 0 || node >= std::ssize(_nodes)) return -1;
  const QPointF from = _nodes[node].area.center();
  double nearest = INFINITY;
  int best = node;
  for (int i = 0; i < std::ssize(_nodes); ++i) {
    const QPointF way = _nodes[i].area.center() - from;
    const double ahead = way.x() * right + way.y() * down;
    const double aside = std::abs(way.x() * down) + std::abs(way.y() * right);
    // Distance to the side counts double, so a step straight ahead is preferred. Going right, one
    // at (100, 0) costs 100, while one at (40, 50) costs 40 + 2 * 50 = 140 and loses. The step
    // itself is 0 ahead and drops out.
    if (ahead > 1 && ahead + 2 * aside < nearest) {
      nearest = ahead + 2 * aside;
      best = i;
    }
  }
  return best;
}

void MapSheet::SetMap(StoryMap* map) {
  // Without this the old map would go on redrawing the sheet. It also keeps a map that is set
  // twice from being connected twice. Null is allowed; Paint then draws nothing.
  if (_map) _map->disconnect(this);
  if (map) connect(map, &StoryMap::changed, this, [this] { Redraw(); });
  _map = map;
  Redraw();
  emit changed();
}

// `grow` is how many pixels a unit of the map takes, `scale` how many a unit of the canvas.
void MapSheet::Paint(QPainter& painter, QSize size, double scale) const {
  if (!_map) return;
  const double grow = scale * _zoom;
  const QPointF corner = _corner * scale;
  painter.setClipRect(QRectF(QPointF(), size));
  // Moves by whole pixels, since a fraction would undo the alignment of OnPixels. The clip is set
  // before, while the coordinates are still those of the target.
  painter.translate(-std::round(corner.x()), -std::round(corner.y()));
  // The visible part in map units, by which the painters below leave out the rest. With a scale of
  // 2 and a zoom of 0.5, grow is 1, and a corner at 300 puts the left edge at 600.
  const QRectF sight(corner / grow, QSizeF(size) / grow);
  // The order is that of the layers: the steps cover the ends of the lines, and the names lie on
  // top.
  PaintRegions(painter, sight, grow, scale);
  PaintLines(painter, sight, grow, scale);
  PaintNodes(painter, sight, grow, scale);
  PaintNames(painter, sight, grow, scale);
}

namespace {

// The half puts the middle of a thin pen on the middle of a pixel, so that it is not smeared over
// two. At a grow of 1.25, an x of 10 becomes 12.5, is rounded to 13 and ends at 13.5.
QRectF OnPixels(const QRectF& area, double grow) {
  return QRectF(std::round(area.x() * grow) + 0.5, std::round(area.y() * grow) + 0.5,
                std::round(area.width() * grow), std::round(area.height() * grow));
}

}  // namespace

void MapSheet::PaintRegions(QPainter& painter, const QRectF& sight, double grow, double scale) const {
  for (const StoryMap::Region& region : _map->Regions()) {
    if (!region.area.intersects(sight)) continue;
    const QRectF area = OnPixels(region.area, grow);
    painter.setPen(QPen(InkOf("line"), std::max(1.0, std::round(scale))));
    painter.setBrush(region.isFilled ? InkOf("region") : QColor(Qt::transparent));
    painter.drawRoundedRect(area, 6 * scale, 6 * scale);
  }
}

void MapSheet::PaintNames(QPainter& painter, const QRectF& sight, double grow, double scale) const {
  QFont font = _headingFont;
  // PaintNodes uses the same limit to leave out the names of the steps; the two should change
  // together.
  const bool isOverview = _zoom < 0.5;
  font.setPixelSize(int(std::lround(font.pixelSize() * scale * (isOverview ? 0.75 : 1))));
  painter.setFont(font);
  const QFontMetricsF metrics(font);
  const auto coversStep = [&](const QRectF& plate) {
    return std::ranges::any_of(_map->Nodes(), [&](const StoryMap::Node& step) {
      return plate.intersects(OnPixels(step.area, grow));
    });
  };
  std::vector<QRectF> plates;
  for (const StoryMap::Region& region : _map->Regions()) {
    // In the overview a name may stand outside its region, so one whose region is out of sight can
    // still be visible.
    if (!isOverview && !region.area.intersects(sight)) continue;
    const QRectF area = OnPixels(region.area, grow);
    const double gap = 8 * scale;
    const QSizeF size(metrics.horizontalAdvance(region.name) + 2 * gap, metrics.height() + gap / 2);
    // The name stays in sight with the region.
    const double x = std::clamp(sight.x() * grow, area.x(), std::max(area.x(), area.right() - size.width()));
    // A region from 100 to 400 with a plate 20 high has its name at 250 if the sight begins there,
    // and at 380 if it begins at 395. The inner maximum serves regions smaller than their plate:
    // std::clamp needs an upper limit that is not below the lower one.
    const double y =
        std::clamp(sight.y() * grow, area.y(), std::max(area.y(), area.bottom() - size.height()));
    QRectF plate(QPointF(x, y), size);
    if (isOverview) {
      // There the steps fill their region, so the name stands where there is room beside it.
      const QPointF places[] = {
          {x, area.y() - size.height()},       {x, area.bottom()},       {area.x(), area.y() - size.height()},
          {area.x() - size.width(), area.y()}, {area.right(), area.y()}, {x, y}};
      const QRectF map(0, 0, _map->Size().width() * grow, _map->Size().height() * grow);
      // A place is free if it lies on the map and touches no step, no name placed before and no
      // other region. Earlier regions thus choose first.
      const auto isFree = [&](QPointF place) {
        const QRectF here(place, size);
        const auto isHere = [&](const QRectF& other) { return other.intersects(here); };
        const auto isOther = [&](const StoryMap::Region& other) {
          return &other != &region && isHere(OnPixels(other.area, grow));
        };
        return map.contains(here) && !coversStep(here) && std::ranges::none_of(plates, isHere) &&
               std::ranges::none_of(_map->Regions(), isOther);
      };
      const auto* const free = std::ranges::find_if(places, isFree);
      // The places are tried in order, the inside of the region last. If none is free, the region
      // stays without a name.
      if (free == std::end(places)) continue;
      plate.moveTopLeft(*free);
      plates.push_back(plate);
    } else if (plate.y() > area.y() && coversStep(plate)) {
      continue;
    }
    // The plate takes the color of what lies behind its center, so it hides lines without looking
    // like a box.
    QColor page = InkOf(region.isFilled && area.contains(plate.center()) ? "region" : "page");
    page.setAlphaF(0.9F);
    painter.fillRect(plate.adjusted(1, 1, 0, 0), page);
    painter.setPen(InkOf("text"));
    painter.drawText(plate, Qt::AlignCenter, region.name);
  }
}

void MapSheet::PaintLines(QPainter& painter, const QRectF& sight, double grow, double scale) const {
  std::vector<QPointF> points;
  for (const bool isCleared : {false, true}) {  // the steps of this life are drawn on top
    painter.setPen(QPen(InkOf(isCleared ? "way" : "line"), (isCleared ? 2.4 : 1.3) * scale, Qt::SolidLine,
                        Qt::RoundCap, Qt::RoundJoin));
    for (const StoryMap::Line& line : _map->Lines()) {
      if (line.isCleared != isCleared || !line.bounds.intersects(sight)) continue;
      points.clear();
      for (const QPointF& point : line.points) points.push_back(point * grow);
      painter.drawPolyline(points.data(), int(points.size()));
    }
  }
}

void MapSheet::PaintNodes(QPainter& painter, const QRectF& sight, double grow, double scale) const {
  using State = StoryFlow::State;
  // When zoomed out, texts shrink less than the boxes, so that they stay readable.
  QFont font = _font;
  // At a zoom of 0.5 a font of 16 pixels becomes 12, not 8. This needs a font whose size was set
  // in pixels, because pixelSize() is -1 otherwise.
  font.setPixelSize(int(std::lround(font.pixelSize() * (0.5 + 0.5 * _zoom) * scale)));
  painter.setFont(font);
  const QFontMetricsF metrics(font);
  const double inset = 5 * scale;

  for (int i = 0; i < std::ssize(_map->Nodes()); ++i) {
    const StoryMap::Node& node = _map->Nodes()[i];
    // The wider area keeps a step whose box is just out of sight, because the box can be drawn
    // higher than its area.
    if (!node.area.adjusted(-10, -20, 10, 20).intersects(sight)) continue;
    QRectF area = OnPixels(node.area, grow);
    const bool isNamed = _zoom >= 0.5;  // in the overview there is no room
    const double missing = 2 * metrics.height() * 0.94 - area.height();
    if (isNamed && missing > 0)
      area.adjust(0, -std::min(missing, 7 * scale) / 2, 0, std::min(missing, 7 * scale) / 2);

    const bool isHere = node.area.contains(_map->Today());
    const bool isKnown = node.state != State::Unknown;
    // Being offered goes before being cleared, so a step that can be taken again stands out. The
    // step under the pointer overrides both below.
    const QColor frame = node.isOffered                 ? InkOf("ember")
                         : node.state == State::Cleared ? InkOf("frame")
                                                        : InkOf("line");
    painter.setPen(
        QPen(i == _pointed ? InkOf("text") : frame, (isHere || i == _pointed ? 2.2 : 1.1) * scale));
    painter.setBrush(InkOf(node.state == State::Cleared ? "cleared" : isKnown ? "other" : "mist"));
    // Half the height gives a key item round ends. It is taken after the box has grown.
    const double corner = node.isKeyItem ? area.height() / 2 : 3 * scale;
    painter.drawRoundedRect(area, corner, corner);

    painter.setPen(InkOf(node.state == State::Cleared ? "clearedText" : isKnown ? "text" : "faded"));
    const QRectF room = area.adjusted(inset, 0, -inset, 0);
    const double width = metrics.horizontalAdvance(node.name);
    if (!isNamed) {
      // Nothing to write.
    } else if (width <= room.width()) {
      painter.drawText(room, Qt::AlignCenter, node.name);
    } else {
      // Wrap into two lines.
      int end = 0;
      // Looks for the longest beginning that fits and ends at a break. "Gather wild herbs" with
      // room for 11 letters can break at 6, 11 and 17, so end is 11 and "herbs" goes to the second
      // line. The size is compared first, so that no letter past the end is read. If not even the
      // first piece fits, end stays 0 and the name is cut short on one line.
      for (int at = 1; at <= node.name.size(); ++at) {
        const bool canBreak =
            at == node.name.size() || node.name[at] == ' ' || node.name[at].unicode() > 0x2E80;
        if (!canBreak) continue;
        if (metrics.horizontalAdvance(node.name.left(at)) > room.width()) break;
        end = at;
      }
      const QString first =
          end ? node.name.left(end) : metrics.elidedText(node.name, Qt::ElideRight, room.width());
      const QString second =
          end ? metrics.elidedText(node.name.mid(end).trimmed(), Qt::ElideRight, room.width()) : QString();
      // Letters stand low in their line.
      const double line = metrics.height() * 0.85,
                   top = area.center().y() - (second.isEmpty() ? line / 2 : line * 1.08);
      // The lines are lower than the font, so clipping would cut off letters.
      constexpr int place = int(Qt::AlignCenter) | int(Qt::TextDontClip);
      painter.drawText(QRectF(room.x(), top, room.width(), line), place, first);
      painter.drawText(QRectF(room.x(), top + line, room.width(), line), place, second);
    }
    // At a scale of 1 the boat is 20 pixels wide from a zoom of 0.75 on, 16 at 0.6, and 20 again
    // in the overview.
    if (isHere) {
      // In the gap before the step; in the overview above it.
      const double boat = 20 * scale * (isNamed ? std::min(1.0, _zoom / 0.75) : 1);
      const QPointF place = isNamed ? QPointF(area.left() - boat, area.center().y() - boat / 2)
                                    : QPointF(area.center().x() - boat / 2, area.top() - boat * 0.86);
      // Without save and restore, the steps that follow would be shifted by the place of the boat.
      painter.save();
      painter.translate(place);
      Icon::PaintIcon(painter, "boat", boat, InkOf("text"), InkOf("stream"), 2);
      painter.restore();
    }
  }
}
