#pragma once

#include <QObject>
#include <QString>

#include <cstdint>

// A paragraph of a long text. The text is shown as a list, so that only the visible part is laid out.
struct ProseRow {
  Q_GADGET
  Q_PROPERTY(QString text MEMBER text)

 public:
  int64_t id = 0;
  QString text;
  bool operator==(const ProseRow&) const = default;
};
