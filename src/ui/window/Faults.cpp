/*
 * Fills a given view with Faults.qml, a heading and the joined faults. RegisterWidgets and the
 * initial properties come first, because setSource builds the page from them.
 */
#include "ui/window/Faults.h"

#include <QQuickView>

#include "engine/Text.h"
#include "ui/model/Qml.h"
#include "ui/window/Window.h"

void ShowFaults(QQuickView& view, const std::vector<std::string>& faults, const std::string& heading) {
  RegisterWidgets(*view.engine());
  view.setTitle("Quellmar");
  view.setResizeMode(QQuickView::SizeRootObjectToView);
  view.setInitialProperties({{"heading", QString::fromStdString(heading)},
                             {"faults", QString::fromStdString(Join(faults, "\n\n"))}});
  view.setSource(QmlUrl("Faults.qml"));
}
