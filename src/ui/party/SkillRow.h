#pragma once

#include "ui/model/Field.h"

class PreferredSkill;
struct ISkill;
struct Main;

// A row of a skill list, drawn by SkillRow.qml.
struct SkillRow {
  ROW(SkillRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, stars);
  FIELD(QStringList, signs);  // its elements and its extra effects
  FIELD(QString, kind);       // physical, magical or other
  FIELD(QString, words);      // the effect, or the cost while Shift is held
  FIELD(QString, time);       // the interval
  FIELD(bool, fresh);         // new
};

SkillRow MakeSkillRow(const Main& main, const ISkill& skill);
SkillRow MakeSkillRow(const Main& main, const PreferredSkill& skill);
// The caption of the rows: effect and interval, or cost while Shift is held.
QString SkillCaption();
