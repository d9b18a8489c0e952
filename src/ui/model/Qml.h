#pragma once

#include <QUrl>

// The URL of a file of the QML module: QmlUrl("GameView.qml").
inline QUrl QmlUrl(const QString& file) { return QUrl("qrc:/Quellmar/" + file); }
