#pragma once

#include <QObject>
#include <QString>

#include <cstdint>

// A paragraph of a long text, which is shown as a list so that only what is in sight costs anything.
struct ProseRow {
  Q_GADGET
  Q_PROPERTY(QString text MEMBER text)

 public:
  int64_t id = 0;
  QString text;
  bool operator==(const ProseRow&) const = default;
};
