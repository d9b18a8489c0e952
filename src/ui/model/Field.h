#pragma once

#include <QObject>

// What QML can read of a row, or of another plain value, each field declared once:
//
//   struct GoodsRow {
//     ROW(GoodsRow);
//     FIELD(QString, name);         // empty at first
//     FIELD(double, progress, -1);  // -1 at first
//   };
//
// Qt's moc is run with this header (see CMakeLists.txt), since it reads no other.
#ifdef Q_MOC_RUN
#define ROW(Row) Q_GADGET
#define FIELD(Type, name, ...) Q_PROPERTY(Type name MEMBER name)
#else
#define ROW(Row) \
  Q_GADGET       \
                 \
 public:         \
  bool operator==(const Row&) const = default
#define FIELD(Type, name, ...) \
  Type name { __VA_ARGS__ }
#endif
