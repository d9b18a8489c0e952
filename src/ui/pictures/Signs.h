#pragma once

#include <QQuickImageProvider>

#include <span>

#include "kinds/generated/Ids.h"

// The icon names of elements and additional effects, for Signs.qml.
QStringList SignsOf(std::span<const AttributeId> attributes);
QStringList SignsOf(std::span<const AdditionalEffectId> effects);

// Provides the same icons for images in texts, in a grey that fits both themes.
class Signs : public QQuickImageProvider {
 public:
  Signs() : QQuickImageProvider(Image) {}

  // "attributes/2": the sheet, and the number on it.
  QImage requestImage(const QString& id, QSize* size, const QSize& requested) override;
};
