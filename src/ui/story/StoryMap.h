#pragma once

#include <QFont>
#include <QPointF>
#include <QRectF>
#include <QVariantMap>

#include <string>
#include <vector>

#include "game/story/StoryFlow.h"
#include "ui/model/Screen.h"
#include "ui/pictures/Drawing.h"

// The map of the story: the steps of this life, of earlier lives, and unknown ones.
class StoryMap : public Screen {
  Q_OBJECT
  Q_PROPERTY(QSizeF size MEMBER _size CONSTANT)           // at full size, in canvas units
  Q_PROPERTY(QPointF today MEMBER _today NOTIFY changed)  // the latest steps of this life

 public:
  explicit StoryMap(Main& main);
  StoryMap(Main& main, StoryFlow flow);

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // only looked at

  Q_INVOKABLE int at(double x, double y) const;  // -1: nothing there
  Q_INVOKABLE QRectF place(int node) const;
  // How far up (x) and down (y) the map is filled between these two places.
  Q_INVOKABLE QPointF reach(double left, double right) const;
  Q_INVOKABLE QString name(int node) const;  // of the whole map, if it is none
  // The nearest step in a direction, or the one itself.
  Q_INVOKABLE int beside(int node, int right, int down) const;

  // As drawn. All is moved so that the map begins at its upper left corner.
  struct Node {
    QRectF area;
    StoryFlow::State state = StoryFlow::State::Unknown;
    bool isOffered = false;  // can be taken now
    bool isKeyItem = false;  // a resource instead of a step, drawn with round ends
    QString name;
  };
  struct Line {
    std::vector<QPointF> points;
    QRectF bounds;
    bool isCleared = false;
  };
  struct Region {
    QRectF area;
    bool isFilled = false;
    QString name;
  };
  QSizeF Size() const { return _size; }
  QPointF Today() const { return _today; }
  const std::vector<Node>& Nodes() const { return _nodes; }
  const std::vector<Line>& Lines() const { return _lines; }
  const std::vector<Region>& Regions() const { return _regions; }

 private:
  QPointF Moved(StoryFlow::Point point) const { return QPointF(point.X, point.Y) - _origin; }

  StoryFlow _flow;
  QPointF _origin;
  QSizeF _size;
  QPointF _today;
  std::vector<int> _seen;  // at the last refresh
  std::vector<Node> _nodes;
  std::vector<Line> _lines;
  std::vector<Region> _regions;
};

// Paints the visible part of the map, again at each movement.
class MapSheet : public Drawing {
  Q_OBJECT
  Q_PROPERTY(StoryMap* map READ Map WRITE SetMap NOTIFY changed)
  Q_PROPERTY(QPointF corner MEMBER _corner WRITE SetCorner NOTIFY changed)  // of the map, at this zoom
  Q_PROPERTY(double zoom MEMBER _zoom WRITE SetZoom NOTIFY changed)
  Q_PROPERTY(int pointed MEMBER _pointed WRITE SetPointed NOTIFY changed)
  Q_PROPERTY(QVariantMap inks MEMBER _inks WRITE SetInks NOTIFY changed)
  Q_PROPERTY(QFont font MEMBER _font WRITE SetFont NOTIFY changed)
  Q_PROPERTY(QFont headingFont MEMBER _headingFont WRITE SetHeadingFont NOTIFY changed)

 public:
  StoryMap* Map() const { return _map; }
  void SetMap(StoryMap* map);
  void SetCorner(QPointF now) { Change(_corner, now); }
  void SetZoom(double now) { Change(_zoom, now); }
  void SetPointed(int now) { Change(_pointed, now); }
  void SetInks(const QVariantMap& now) { Change(_inks, now); }
  void SetFont(const QFont& now) { Change(_font, now); }
  void SetHeadingFont(const QFont& now) { Change(_headingFont, now); }

  void Paint(QPainter& painter, QSize size, double scale) const override;

 private:
  QColor InkOf(const char* name) const { return _inks[name].value<QColor>(); }
  void PaintRegions(QPainter& painter, const QRectF& sight, double grow, double scale) const;
  void PaintLines(QPainter& painter, const QRectF& sight, double grow, double scale) const;
  void PaintNodes(QPainter& painter, const QRectF& sight, double grow, double scale) const;
  void PaintNames(QPainter& painter, const QRectF& sight, double grow, double scale) const;

  QPointer<StoryMap> _map;
  QPointF _corner;
  double _zoom = 1;
  int _pointed = -1;
  QVariantMap _inks;
  QFont _font, _headingFont;
};
