/*
 * Registers the QML types and opens the main view. The types must be known before setSource,
 * because that call loads the file, and an import of Quellmar could not be resolved otherwise.
 */
#include "ui/Window.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickView>

#include "ui/Pictures.h"

void RegisterWidgets() {
  // The canvas is scaled, and hinting knows only whole sizes.
  QFont font = QGuiApplication::font();
  font.setHintingPreference(QFont::PreferNoHinting);
  QGuiApplication::setFont(font);
  qmlRegisterType<Box>("Quellmar", 1, 0, "Box");
  qmlRegisterType<Gauge>("Quellmar", 1, 0, "Gauge");
  qmlRegisterType<Icon>("Quellmar", 1, 0, "Icon");
  qmlRegisterType<Ink>("Quellmar", 1, 0, "Ink");
  qmlRegisterType<Picture>("Quellmar", 1, 0, "Picture");
  qmlRegisterSingletonType(QUrl("qrc:/ui/Theme.qml"), "Quellmar", 1, 0, "Theme");
}

void ShowWindow(QQuickView& view) {
  RegisterWidgets();
  view.setResizeMode(QQuickView::SizeRootObjectToView);
  view.setSource(QUrl("qrc:/ui/Window.qml"));
  view.resize(1280, 814);
  view.show();
}
