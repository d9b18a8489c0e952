/*
 * Hands the joined fault texts to a QML page before its source loads, since initial properties
 * count only at creation.
 */
#include "ui/Faults.h"

#include <QQuickView>

#include "engine/Text.h"
#include "ui/Window.h"

void ShowFaults(QQuickView& view, const std::vector<std::string>& faults) {
  RegisterWidgets();
  view.setTitle("Quellmar");
  view.setResizeMode(QQuickView::SizeRootObjectToView);
  view.setInitialProperties({{"faults", QString::fromStdString(Join(faults, "\n\n"))}});
  view.setSource(QUrl("qrc:/ui/Faults.qml"));
}
