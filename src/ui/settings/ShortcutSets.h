#pragma once

#include "ui/model/ListScreen.h"

struct ShortcutSetRow {
  ROW(ShortcutSetRow);
  FIELD(int, id);  // its number, from 1
  FIELD(QString, name);
  FIELD(QString, contents);
  FIELD(bool, isEmpty);
};

// The overlay page with the templates of the shortcut slots, which can be loaded, overwritten and renamed.
class ShortcutSets : public ListScreen<ShortcutSetRow> {
  Q_OBJECT
  // Phone layout: whether a slot is selected, to which a template can be assigned.
  Q_PROPERTY(bool selecting READ IsSelecting NOTIFY changed)

 public:
  enum Part { Assign = 1, Use, Keep, Rename };  // the buttons in the row
  Q_ENUM(Part)

  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  bool ActsAtOnce(Spot at) override { return at.part != Whole; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }
  std::optional<ShortcutId> Shortcut(Spot at) const override;

 private:
  bool IsSelecting() const;
};
