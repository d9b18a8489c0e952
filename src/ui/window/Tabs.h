#pragma once

#include <functional>
#include <map>
#include <vector>

#include "kinds/generated/Ids.h"
#include "ui/model/Rows.h"
#include "ui/model/Screen.h"
#include "ui/model/TabRow.h"

// The tabs that lead to the pages: the main tabs, those below the open main tab, and those below the open one
// of them. PageTable.cpp lists them all.
class Tabs : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* top READ Top CONSTANT)
  Q_PROPERTY(RowList* middle READ Middle CONSTANT)
  Q_PROPERTY(RowList* inner READ Inner CONSTANT)

 public:
  enum Part { Help = 1 };  // the button that opens the help about the current page
  Q_ENUM(Part)

  explicit Tabs(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }
  bool ActsAtOnce(Spot at) override;  // unless it is locked

  ElementId Current() const;  // the one whose page is shown
  void OpenMainPage();

  void open(int element);

 signals:
  void opened();
  void helpWanted();

 private:
  ElementId OpenUnder(ElementId parent) const;
  bool IsAnyBelow(ElementId tab, const std::function<bool(ElementId)>& is) const;
  std::vector<TabRow> Under(ElementId parent) const;

  RowList* Top() { return &_top; }
  RowList* Middle() { return &_middle; }
  RowList* Inner() { return &_inner; }

  std::map<ElementId, ElementId> _openUnder;  // for each tab, the one last open below it
  int _darkRituals;                           // their number at the last refresh
  Rows<TabRow> _top, _middle, _inner;
};
