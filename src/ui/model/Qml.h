#pragma once

#include <QUrl>

// Where a file of the QML module is found: QmlUrl("Book.qml").
inline QUrl QmlUrl(const QString& file) { return QUrl("qrc:/Quellmar/" + file); }
