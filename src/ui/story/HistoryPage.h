#pragma once

#include "game/story/History.h"
#include "ui/model/ItemRow.h"
#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// A step that was taken in this life, with its text.
struct MemoryRow {
  ROW(MemoryRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, words);
};

// The steps of this life, grouped by the people involved.
class HistoryPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* people READ People CONSTANT)
  Q_PROPERTY(RowList* memories READ Memories CONSTANT)
  Q_PROPERTY(int person MEMBER _person NOTIFY changed)
  Q_PROPERTY(QString personName MEMBER _personName NOTIFY changed)

 public:
  using Screen::Screen;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // only looked at

  Q_INVOKABLE void remember(int person);

 private:
  RowList* People() { return &_people; }
  RowList* Memories() { return &_memories; }

  Rows<ItemRow> _people;
  Rows<MemoryRow> _memories;
  int _person = -1;
  QString _personName;
};
