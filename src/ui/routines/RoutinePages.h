#pragma once

#include "ui/routines/ChoiceList.h"
#include "ui/routines/HabitPage.h"

class ClassRoutine;

// The cat, and where its levels go.
struct CompanyPage : HabitPage {
  explicit CompanyPage(Main& shown);
};

// What gathers will, and what it can be devoted to.
struct WillPage : HabitPage {
  explicit WillPage(Main& shown);
};

// A school's lessons, and the talent that comes of them.
struct SchoolPage : HabitPage {
  SchoolPage(Main& shown, ClassRoutineId school);
};

class TalentPanel : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QString words MEMBER _words CONSTANT)
  Q_PROPERTY(QString talent MEMBER _talent NOTIFY changed)
  Q_PROPERTY(QString points MEMBER _points NOTIFY changed)
  Q_PROPERTY(QString terms MEMBER _terms NOTIFY changed)  // what it is made of
  Q_PROPERTY(QString gainsName MEMBER _gainsName CONSTANT)
  Q_PROPERTY(QString gains MEMBER _gains NOTIFY changed)  // what it raises, and by how much

 public:
  TalentPanel(Main& shown, ClassRoutineId school);
  void Refresh() override;

 signals:
  void changed();

 private:
  const ClassRoutine& _school;
  const QString _title, _words, _gainsName;
  QString _talent, _points, _terms, _gains;
};
