#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

class Resource;

// A resource with its numbers, or the folder over some of them.
struct ResourceLine {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(double nameScale MEMBER nameScale)
  Q_PROPERTY(bool folder MEMBER folder)
  Q_PROPERTY(bool open MEMBER open)
  Q_PROPERTY(QString value MEMBER value)
  Q_PROPERTY(QString maximum MEMBER maximum)
  Q_PROPERTY(double fill MEMBER fill)
  Q_PROPERTY(bool full MEMBER full)
  Q_PROPERTY(int touch MEMBER touch)
  Q_PROPERTY(bool fresh MEMBER fresh)
  Q_PROPERTY(bool pinned MEMBER pinned)

 public:
  int id = 0;
  QString name;
  double nameScale = 1;  // of its type, against the usual size
  bool folder = false;
  bool open = true;
  QString value, maximum;
  double fill = -1;
  bool full = false;
  int touch = 0;
  bool fresh = false;  // something new in a closed folder
  bool pinned = false;
  bool operator==(const ResourceLine&) const = default;
};

// The column of resources beside the page. It marks the resources that the pointed row would give or take.
class ResourceColumn : public ListScreen<ResourceLine> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Fold(int id, bool toOpen) override;
  bool Press(int id, Qt::Key key, Qt::KeyboardModifiers with) override;
  std::optional<AnyId> Thing(int id) const override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int /*id*/) override { return {}; }  // only looked at

 private:
  ResourceLine Line(const Resource& resource, bool pinned) const;
};
