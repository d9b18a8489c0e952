#pragma once

#include <QObject>
#include <QUrl>

// A scenario in a list.
struct ScenarioRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString clears MEMBER clears)
  Q_PROPERTY(bool cleared MEMBER cleared)
  Q_PROPERTY(bool blocked MEMBER blocked)
  Q_PROPERTY(bool chosen MEMBER chosen)
  Q_PROPERTY(QUrl picture MEMBER picture)
  Q_PROPERTY(int step MEMBER step)

 public:
  int id = 0;  // VarnelId
  QString name, clears;
  bool cleared = false;
  bool blocked = false;  // can't be chosen yet
  bool chosen = false;   // for the next life
  QUrl picture;          // empty until there is something to see
  int step = 0;          // how far the picture is uncovered
  bool operator==(const ScenarioRow&) const = default;
};
