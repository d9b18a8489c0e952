/*
 * Loads the QML error page into a given view. The messages, joined by blank lines, go in as
 * initial properties, so these must be set before setSource creates the page.
 */
#include "ui/window/ErrorPage.h"

#include <QQuickView>

#include "engine/Text.h"
#include "ui/model/Qml.h"
#include "ui/window/Window.h"

void ShowErrors(QQuickView& view, const std::vector<std::string>& errors, const std::string& heading) {
  RegisterWidgets(*view.engine());
  view.setTitle("Quellmar");
  view.setResizeMode(QQuickView::SizeRootObjectToView);
  view.setInitialProperties({{"heading", QString::fromStdString(heading)},
                             {"errors", QString::fromStdString(Join(errors, "\n\n"))}});
  view.setSource(QmlUrl("ErrorPage.qml"));
}
