#pragma once

#include <QQuickItem>
#include <QTransform>

class QPainter;

// Whatever is drawn rather than written: icons, frames, gauges, landscapes. The canvas is scaled to the
// window, so a line rarely falls on whole pixels by itself; a Drawing is painted at the screen's own
// resolution and laid on its pixels, and so stays sharp at every size of the window.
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

  // Takes a property's new value and shows it.
  template <class T>
  void Change(T& property, const T& now) {
    if (property == now) return;
    property = now;
    Redraw();
    emit changed();
  }
  void Redraw();
  double Scale() const { return shown.m11(); }  // as last painted

  QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  friend class PixelWatch;

  QTransform OnScreen() const;

  bool painted = false;
  QTransform shown;  // where the picture was painted for
};

// A frame or a plate, with round corners if wanted.
class Box : public Drawing {
  Q_OBJECT
  Q_PROPERTY(QColor color MEMBER color WRITE SetColor NOTIFY changed)
  Q_PROPERTY(QColor border MEMBER border WRITE SetBorder NOTIFY changed)
  Q_PROPERTY(double line MEMBER line WRITE SetLine NOTIFY changed)
  Q_PROPERTY(double radius MEMBER radius WRITE SetRadius NOTIFY changed)

 public:
  void SetColor(const QColor& now) { Change(color, now); }
  void SetBorder(const QColor& now) { Change(border, now); }
  void SetLine(double now) { Change(line, now); }
  void SetRadius(double now) { Change(radius, now); }

 private:
  void Paint(QPainter& painter, QSize size, double scale) const override;

  QColor color = Qt::transparent;
  QColor border = Qt::transparent;
  double line = 0.9;
  double radius = 0;
};

// How far something has come, 0 to 1: a round bar on its track.
class Gauge : public Drawing {
  Q_OBJECT
  Q_PROPERTY(double value MEMBER value WRITE SetValue NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color WRITE SetColor NOTIFY changed)
  Q_PROPERTY(QColor track MEMBER track WRITE SetTrack NOTIFY changed)

 public:
  void SetValue(double now);
  void SetColor(const QColor& now) { Change(color, now); }
  void SetTrack(const QColor& now) { Change(track, now); }

 private:
  void Paint(QPainter& painter, QSize size, double scale) const override;

  double value = 0;
  int drawnPixels = -1;
  QColor color;
  QColor track;
};
