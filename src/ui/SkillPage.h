/*
 * Hands QML a title and a list of SkillRow lines.
 */
#pragma once

#include "ui/Rows.h"
#include "ui/Screen.h"
#include "ui/SkillRow.h"

// Every skill that somebody could be taught.
class SkillPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  using Screen::Screen;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;

 private:
  QString Title() const;
  // The pointer stays the same, so the property can be CONSTANT even though the rows change.
  RowList* GetRows() { return &_rows; }

  Rows<SkillRow> _rows;
};
