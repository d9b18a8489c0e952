#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ProseRow.h"
#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

class GeneralSection;

// A line of the tree at the left.
struct SectionRow {
  ROW(SectionRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(int, depth);
  FIELD(bool, folds);
  FIELD(bool, open);
  FIELD(bool, fresh);
};

// The help, the numbers and the news: at the left what there is to read, at the right what it says.
class SectionPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString name MEMBER _name CONSTANT)
  Q_PROPERTY(RowList* labels READ Labels CONSTANT)
  Q_PROPERTY(int line MEMBER _line NOTIFY turned)  // of the labels, the one that is open
  Q_PROPERTY(QString title MEMBER _title NOTIFY turned)
  Q_PROPERTY(RowList* words READ Words CONSTANT)  // by paragraphs

 public:
  SectionPage(Main& main, GeneralSection& section, OtherId name);

  enum Part { Arrow = 1 };  // of a line: it opens and closes what is below
  Q_ENUM(Part)

  void Refresh() override;
  void Click(Spot at) override;
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;

  Q_INVOKABLE void step(int lines);
  Q_INVOKABLE void goIn();
  Q_INVOKABLE void goOut();

 signals:
  void turned();

 private:
  void SetOpen(int part, bool isOpen, bool withShift);
  RowList* Labels() { return &_labels; }
  RowList* Words() { return &_words; }

  GeneralSection& _section;
  const QString _name;
  Rows<SectionRow> _labels;
  int _shown = -1;
  int _line = -1;
  QString _title;
  Rows<ProseRow> _words;
};
