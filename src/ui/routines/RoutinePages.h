#pragma once

#include "ui/routines/ChoiceList.h"
#include "ui/routines/HabitPage.h"

class ClassRoutine;

// The page of the cat and the separate routines that get its levels.
struct CompanyPage : HabitPage {
  explicit CompanyPage(Main& shown);
};

// The page of will: the routines that produce it, and those to which it can be devoted.
struct WillPage : HabitPage {
  explicit WillPage(Main& shown);
};

// The page of a class: its routines, and the talent that they give.
struct ClassPage : HabitPage {
  ClassPage(Main& shown, ClassRoutineId kind);
};

class TalentPanel : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString words MEMBER _words CONSTANT)
  Q_PROPERTY(QString talent MEMBER _talent NOTIFY changed)
  Q_PROPERTY(QString points MEMBER _points NOTIFY changed)
  Q_PROPERTY(QStringList terms MEMBER _terms NOTIFY changed)  // what it is made of
  Q_PROPERTY(QStringList gains MEMBER _gains NOTIFY changed)  // what it raises, and by how much

 public:
  TalentPanel(Main& shown, ClassRoutineId kind);
  void Refresh() override;

 private:
  const ClassRoutine& _class;
  const QString _words;
  QString _talent, _points;
  QStringList _terms, _gains;
};
