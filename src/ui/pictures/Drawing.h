#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QTransform>

class PixelWatch;
class QPainter;

// The base of everything that is painted: icons, frames, gauges, landscapes. The canvas is scaled to the
// window, so lines rarely fall on whole pixels by themselves. A Drawing is painted at the screen's resolution
// and aligned to its pixels, so it stays sharp at every window size.
class Drawing : public QQuickItem {
  Q_OBJECT

 public:
  Drawing();
  ~Drawing() override;

 signals:
  void changed();

 protected:
  // Paints on `size` pixels; `scale` is what a canvas unit measures in them.
  virtual void Paint(QPainter& painter, QSize size, double scale) const = 0;

  // Sets a property, and repaints if it has changed.
  template <class T>
  void Change(T& property, const T& now) {
    if (property == now) return;
    property = now;
    Redraw();
    emit changed();
  }
  void Redraw();
  double Scale() const { return _shown.m11(); }  // as last painted

  QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  friend class PixelWatch;

  QTransform OnScreen() const;

  QPointer<PixelWatch> _watch;
  bool _painted = false;
  QTransform _shown;  // where the picture was painted for
};

// A rectangle with optional frame and round corners. With `leaves`, the edges of more sheets are shown at the
// right and below it.
class Box : public Drawing {
  Q_OBJECT
  Q_PROPERTY(QColor color MEMBER _color WRITE SetColor NOTIFY changed)
  Q_PROPERTY(QColor border MEMBER _border WRITE SetBorder NOTIFY changed)
  Q_PROPERTY(double line MEMBER _line WRITE SetLine NOTIFY changed)
  Q_PROPERTY(double radius MEMBER _radius WRITE SetRadius NOTIFY changed)
  Q_PROPERTY(int leaves MEMBER _leaves WRITE SetLeaves NOTIFY changed)
  Q_PROPERTY(QColor leaf MEMBER _leaf WRITE SetLeaf NOTIFY changed)

 public:
  void SetColor(const QColor& now) { Change(_color, now); }
  void SetBorder(const QColor& now) { Change(_border, now); }
  void SetLine(double now) { Change(_line, now); }
  void SetRadius(double now) { Change(_radius, now); }
  void SetLeaves(int now) { Change(_leaves, now); }
  void SetLeaf(const QColor& now) { Change(_leaf, now); }

 private:
  void Paint(QPainter& painter, QSize size, double scale) const override;
  void PaintPlate(QPainter& painter, QSizeF size, double scale) const;

  QColor _color = Qt::transparent;
  QColor _border = Qt::transparent;
  double _line = 0.9;
  double _radius = 0;
  int _leaves = 0;  // beneath it; each makes the item two units larger than the plate
  QColor _leaf;     // their colour
};

// A progress bar with round ends, for a value from 0 to 1. With a filling it also has an outline, so the
// filling can have any colour.
class Gauge : public Drawing {
  Q_OBJECT
  Q_PROPERTY(double value MEMBER _value WRITE SetValue NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER _color WRITE SetColor NOTIFY changed)
  Q_PROPERTY(QColor track MEMBER _track WRITE SetTrack NOTIFY changed)
  Q_PROPERTY(QColor filling MEMBER _filling WRITE SetFilling NOTIFY changed)

 public:
  void SetValue(double now);
  void SetColor(const QColor& now) { Change(_color, now); }
  void SetTrack(const QColor& now) { Change(_track, now); }
  void SetFilling(const QColor& now) { Change(_filling, now); }

 private:
  void Paint(QPainter& painter, QSize size, double scale) const override;
  void PaintOutlined(QPainter& painter, QSize size, double scale) const;

  double _value = 0;
  mutable int _drawnPixels = -1;  // of the value, as last painted
  QColor _color;
  QColor _track;
  QColor _filling = Qt::transparent;
};
