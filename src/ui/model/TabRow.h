#pragma once

#include <QObject>
#include <QString>

// A main tab, or a tab below it.
struct TabRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString icon MEMBER icon)
  Q_PROPERTY(bool current MEMBER current)
  Q_PROPERTY(bool fresh MEMBER fresh)
  Q_PROPERTY(bool locked MEMBER locked)

 public:
  int id = 0;
  QString name, icon;
  bool current = false;
  bool fresh = false;
  bool locked = false;
  bool operator==(const TabRow&) const = default;
};
