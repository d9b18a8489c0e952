#pragma once

#include <map>

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

class Resource;

// A resource with its numbers, or the folder over some of them.
struct ResourceLine {
  ROW(ResourceLine);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(double, nameScale, 1);  // of its type, against the usual size
  FIELD(bool, folder);
  FIELD(bool, open, true);
  FIELD(QString, value);
  FIELD(QString, maximum);
  FIELD(double, fill, -1);  // 0 to 1; below 0 there is no gauge
  FIELD(bool, full);        // at its cap
  FIELD(int, touch);        // what the row pointed at would do: 1 gives, -1 takes
  FIELD(int, change);       // by the last click, for a moment: 1 gave, -1 took
  FIELD(bool, fresh);       // something new in a closed folder
  FIELD(bool, pinned);
};

// The column of resources beside the page. It marks the resources that the pointed row would give or take.
class ResourceColumn : public ListScreen<ResourceLine> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void fold(int id, bool toOpen) override;
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;
  std::optional<AnyId> Thing(Spot at) const override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // only looked at

  // Before a click or a key, and with the next refresh: marks the resources that it changed.
  void Remember() { _before = Amounts(); }
  bool Compare();  // whether there are any

 private:
  ResourceLine Line(const Resource& resource, bool pinned) const;
  std::map<ResourceId, double> Amounts() const;

  static constexpr int Moment = 5;  // refreshes
  std::map<ResourceId, double> _before;
  std::map<ResourceId, int> _changes;
  int _sinceChange = Moment;
};
