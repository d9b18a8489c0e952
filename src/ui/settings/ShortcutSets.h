#pragma once

#include "ui/model/ListScreen.h"

struct ShortcutSetRow {
  ROW(ShortcutSetRow);
  FIELD(int, id);  // its number, from 1
  FIELD(QString, name);
  FIELD(QString, contents);
};

// The overlay page with the templates of the shortcut slots, which can be loaded, overwritten and renamed.
class ShortcutSets : public ListScreen<ShortcutSetRow> {
  Q_OBJECT
  // Phone layout: whether a slot is selected, to which a template can be assigned.
  Q_PROPERTY(bool selecting READ IsSelecting NOTIFY changed)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // its buttons are in the row
  std::optional<ShortcutId> Shortcut(Spot at) const override;

  Q_INVOKABLE void use(int id);
  Q_INVOKABLE void keep(int id);
  Q_INVOKABLE void rename(int id);
  Q_INVOKABLE void assign(int id);

 private:
  bool IsSelecting() const;
};
