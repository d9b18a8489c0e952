/*
 * Paints items into images measured in screen pixels and places them so that each image pixel
 * covers one screen pixel. A changed property or size goes through Redraw to updatePaintNode,
 * which has the subclass Paint a new image and keeps the transform it was made for in _shown.
 * PixelWatch compares that transform with the current one after each frame and asks for an update
 * where they differ. Box and Gauge only paint, in whole pixels where they can.
 */
#include "ui/pictures/Drawing.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>

#include <algorithm>
#include <cmath>
#include <unordered_set>

// An item isn't notified when one of its parents moves or is scaled. So after each frame this checks all
// visible drawings of the window, and aligns those that no longer lie on whole pixels.
class PixelWatch : public QObject {
 public:
  static PixelWatch& Of(QQuickWindow& window) {
    // The class has no Q_OBJECT, so it is found by its object name and cast. No other direct child
    // of the window may have this name.
    if (auto* watch = window.findChild<QObject*>("pixelWatch", Qt::FindDirectChildrenOnly))
      return static_cast<PixelWatch&>(*watch);
    return *new PixelWatch(window);
  }

  void Add(Drawing* drawing) { drawings.insert(drawing); }
  void Remove(Drawing* drawing) { drawings.erase(drawing); }

 private:
  explicit PixelWatch(QQuickWindow& window) : QObject(&window) {
    setObjectName("pixelWatch");
    // The signal can come from the render thread. Queued, Look runs on the thread of the watch,
    // where items may be read.
    connect(&window, &QQuickWindow::frameSwapped, this, &PixelWatch::Look, Qt::QueuedConnection);
  }

  void Look() {
    for (Drawing* drawing : drawings) {
      // This calls update and not Redraw, so a drawing that has only moved keeps its texture.
      if (drawing->OnScreen() != drawing->_shown) drawing->update();
    }
  }

  std::unordered_set<Drawing*> drawings;
};

Drawing::Drawing() { setFlag(ItemHasContents); }

Drawing::~Drawing() {
  if (_watch) _watch->Remove(this);
}

void Drawing::Redraw() {
  _painted = false;
  update();
}

void Drawing::geometryChange(const QRectF& now, const QRectF& before) {
  QQuickItem::geometryChange(now, before);
  if (now.size() != before.size()) Redraw();
}

void Drawing::itemChange(ItemChange change, const ItemChangeData& data) {
  if (change == ItemSceneChange || change == ItemVisibleHasChanged) {
    // The data is a union: it holds the window only for a scene change, and a bool for a change of
    // visibility.
    QQuickWindow* const in = change == ItemSceneChange ? data.window : window();
    if (_watch) _watch->Remove(this);
    _watch = in && isVisible() ? &PixelWatch::Of(*in) : nullptr;
    if (_watch) _watch->Add(this);
  }
  if (change == ItemSceneChange) _painted = false;
  QQuickItem::itemChange(change, data);
}

QTransform Drawing::OnScreen() const {
  const double ratio = window()->effectiveDevicePixelRatio();
  return itemTransform(nullptr, nullptr) * QTransform::fromScale(ratio, ratio);
}

namespace {
constexpr int Edge = 1;  // anti-aliased edges extend beyond the item
}

QSGNode* Drawing::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
  const QTransform now = OnScreen();
  const double scale = now.m11();
  const QSize size(std::lround(width() * scale), std::lround(height() * scale));
  if (size.isEmpty()) {
    delete old;
    _painted = false;
    return nullptr;
  }
  auto* node = static_cast<QSGImageNode*>(old);
  // With the same scale only the node's rectangle is set anew. Width and height share m11 as their
  // scale.
  if (!node || !_painted || scale != _shown.m11()) {
    QImage image(size + QSize(2 * Edge, 2 * Edge), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.translate(Edge, Edge);
    Paint(painter, size, scale);
    painter.end();
    if (!node) {
      node = window()->createImageNode();
      node->setOwnsTexture(true);
      node->setFiltering(QSGTexture::Nearest);
    }
    // A copy, because an image that was painted on keeps its paint engine, which can be larger than itself.
    node->setTexture(window()->createTextureFromImage(image.copy(), QQuickWindow::TextureCanUseAtlas));
    node->setSourceRect(QRectF(QPointF(), image.size()));
    _painted = true;
  }
  // With dx = 10.3 the corner is -0.3. At scale 1.5 the node then starts at (-0.3 - 1) / 1.5
  // units, which lands on pixel 9: the edge pixel, with the item itself from pixel 10.
  const QPointF corner(std::round(now.dx()) - now.dx(), std::round(now.dy()) - now.dy());
  node->setRect(
      QRectF((corner - QPointF(Edge, Edge)) / scale, QSizeF(size + QSize(2 * Edge, 2 * Edge)) / scale));
  _shown = now;
  return node;
}

void Box::Paint(QPainter& painter, QSize size, double scale) const {
  for (int beneath = _leaves; beneath >= 0; --beneath) {
    // With two leaves at scale 1.5, the sheets are 0, 3 and 6 pixels smaller than the item. They
    // share the upper left corner and the plate comes last, so the leaves show at the right and
    // below.
    const double less = std::round((_leaves - beneath) * 2 * scale);
    painter.setBrush(beneath > 0 ? _leaf : _color);
    PaintPlate(painter, size - QSizeF(less, less), scale);
  }
}

void Box::PaintPlate(QPainter& painter, QSizeF size, double scale) const {
  const double thickness = _border.alpha() ? std::max(1.0, std::round(_line * scale)) : 0;
  const double inset = thickness / 2;
  painter.setPen(thickness > 0 ? QPen(_border, thickness) : QPen(Qt::NoPen));
  const QRectF area = QRectF(QPointF(), size).adjusted(inset, inset, -inset, -inset);
  // The pen is centred on its path, so the radius shrinks by the inset as the area does. Without a
  // radius this is zero or less, and a plain rectangle is drawn.
  const double corner = std::min({_radius * scale - inset, area.width() / 2, area.height() / 2});
  if (corner > 0) {
    painter.drawRoundedRect(area, corner, corner);
  } else {
    painter.drawRect(area);
  }
}

void Gauge::SetValue(double now) {
  _value = std::isfinite(now) ? std::clamp(now, 0.0, 1.0) : 0;
  // On 200 pixels, 0.501 and 0.502 both end at pixel 100, so going from one to the other paints
  // nothing.
  if (int(std::lround(width() * Scale() * _value)) != _drawnPixels) Redraw();
}

void Gauge::Paint(QPainter& painter, QSize size, double scale) const {
  _drawnPixels = int(std::lround(size.width() * _value));
  if (_filling.alpha()) return PaintOutlined(painter, size, scale);
  const double height = size.height();
  painter.setPen(Qt::NoPen);
  painter.setBrush(_track);
  painter.drawRoundedRect(QRectF(QPointF(), size), height / 2, height / 2);
  if (_value <= 0) return;
  painter.setBrush(_color);
  // The bar is at least as wide as it is high, so a tiny value shows as a full circle.
  painter.drawRoundedRect(QRectF(0, 0, std::max(height, std::round(size.width() * _value)), height),
                          height / 2, height / 2);
}

void Gauge::PaintOutlined(QPainter& painter, QSize size, double scale) const {
  const double height = size.height(), line = std::max(1.0, std::round(1.8 * scale));
  painter.fillRect(QRectF(0, std::floor((height - line) / 2), size.width(), line), _track);
  const double rim = 1.2 * scale;
  painter.setPen(QPen(_color, rim));
  painter.setBrush(_filling);
  painter.drawRoundedRect(QRectF(0, 0, std::max(height, std::round(size.width() * _value)), height)
                              .adjusted(rim / 2, rim / 2, -rim / 2, -rim / 2),
                          height / 2, height / 2);
}
