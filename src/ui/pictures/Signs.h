#pragma once

#include <QQuickImageProvider>

#include <span>

#include "kinds/generated/Ids.h"

// The icons of elements, and of what a skill does besides: Signs.qml shows them.
QStringList SignsOf(std::span<const AttributeId> attributes);
QStringList SignsOf(std::span<const AdditionalEffectId> effects);

// The same inside the texts of tooltips, in a grey that can be read by day and by night.
class Signs : public QQuickImageProvider {
 public:
  Signs() : QQuickImageProvider(Image) {}

  // "attributes/2": the sheet, and the number on it.
  QImage requestImage(const QString& id, QSize* size, const QSize& requested) override;
};
