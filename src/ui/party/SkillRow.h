#pragma once

#include <QObject>

class PreferredSkill;
struct ISkill;
struct Main;

// A skill as lists show it. SkillRow.qml draws it.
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
  QString kind;       // a blow, magic, or something else
  QString words;      // what it does; while Shift is held, what it costs
  QString time;       // it takes
  bool striped = false;
  bool fresh = false;  // nobody has looked at it yet
  bool operator==(const SkillRow&) const = default;
};

SkillRow MakeSkillRow(const Main& main, const ISkill& skill);
SkillRow MakeSkillRow(const Main& main, const PreferredSkill& skill);
// What the rows tell, as a caption over them: effect and interval, or the cost while Shift is held.
QString SkillCaption();
