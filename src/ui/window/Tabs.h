#pragma once

#include <QObject>

#include <map>
#include <memory>
#include <vector>

#include "kinds/generated/Ids.h"
#include "ui/model/Rows.h"
#include "ui/model/TabRow.h"

struct IPopUpInfo;
struct Main;

// The tabs that lead to the pages: the main tabs, those below the open main tab, and those below the open one
// of them. PageTable.cpp lists them all.
class Tabs : public QObject {
  Q_OBJECT
  Q_PROPERTY(RowList* top READ Top CONSTANT)
  Q_PROPERTY(RowList* middle READ Middle CONSTANT)
  Q_PROPERTY(RowList* inner READ Inner CONSTANT)

 public:
  explicit Tabs(Main& shown);

  void Refresh();
  ElementId Current() const;  // the one whose page is shown
  void OpenMainPage();

  Q_INVOKABLE void open(int element);
  Q_INVOKABLE void point(int element, bool isPointedAt);

 signals:
  void opened();

 private:
  ElementId OpenUnder(ElementId parent) const;
  bool HasNews(ElementId tab) const;
  std::vector<TabRow> Under(ElementId parent) const;

  RowList* Top() { return &_top; }
  RowList* Middle() { return &_middle; }
  RowList* Inner() { return &_inner; }

  Main& _main;
  std::map<ElementId, ElementId> _openUnder;  // for each tab, the one last open below it
  int _darkRituals;                           // their number at the last refresh
  std::weak_ptr<const IPopUpInfo> _info;      // the tooltip of the pointed tab, while it is shown
  int _pointed = 0;
  Rows<TabRow> _top, _middle, _inner;
};
