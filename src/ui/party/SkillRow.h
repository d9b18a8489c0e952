#pragma once

#include <QObject>

class PreferredSkill;
struct ISkill;
struct Main;

// A row of a skill list, drawn by SkillRow.qml.
struct SkillRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString stars MEMBER stars)
  Q_PROPERTY(QStringList signs MEMBER signs)
  Q_PROPERTY(QString kind MEMBER kind)
  Q_PROPERTY(QString words MEMBER words)
  Q_PROPERTY(QString time MEMBER time)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool fresh MEMBER fresh)

 public:
  int id = 0;
  QString name;
  QString stars;
  QStringList signs;  // its elements and its extra effects
  QString kind;       // physical, magical or other
  QString words;      // the effect, or the cost while Shift is held
  QString time;       // the interval
  bool striped = false;
  bool fresh = false;  // new
  bool operator==(const SkillRow&) const = default;
};

SkillRow MakeSkillRow(const Main& main, const ISkill& skill);
SkillRow MakeSkillRow(const Main& main, const PreferredSkill& skill);
// The caption of the rows: effect and interval, or cost while Shift is held.
QString SkillCaption();
