#pragma once

#include <QList>

#include <memory>
#include <vector>

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"
#include "ui/party/SkillRow.h"

class Ally;
class PreferredSkill;

struct TagRow {
  ROW(TagRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(bool, isOn);
};

// A filter of the skill list: by element, kind or additional effect. Either all skills pass, or those with a
// tag that is on.
class SkillTags : public QObject {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(bool all READ AllPass NOTIFY changed)
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  explicit SkillTags(AnyId title);

  virtual void Reset() = 0;  // all pass, all tags off
  virtual void Offer(const std::vector<const PreferredSkill*>& listed) = 0;
  virtual bool ToFilter(const PreferredSkill& skill) const = 0;

  Q_INVOKABLE virtual void allowAll(bool all) = 0;
  Q_INVOKABLE virtual void toggle(int tag) = 0;

 signals:
  void changed();

 protected:
  virtual bool AllPass() const = 0;
  RowList* GetRows() { return &_rows; }

  Rows<TagRow> _rows;

 private:
  const QString _title;
};

// The choice of an ally's skill: the default one, the assigned one, and those it could learn. Covers the
// party page until it is closed.
class SkillChoice : public ListScreen<SkillRow> {
  Q_OBJECT
  Q_PROPERTY(bool open READ IsOpen NOTIFY changed)
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)
  Q_PROPERTY(QString notice MEMBER _notice NOTIFY changed)  // that an option switches assigned skills off
  // His own, the chosen one, forget it, close, all, nothing fits.
  Q_PROPERTY(RowList* known READ Known CONSTANT)
  Q_PROPERTY(QList<QObject*> tags READ Tags CONSTANT)
  Q_PROPERTY(QString caption MEMBER _caption NOTIFY changed)
  Q_PROPERTY(bool isTaught MEMBER _isTaught NOTIFY changed)  // the ally has an assigned skill

 public:
  enum Part { Own = 1, Chosen };
  Q_ENUM(Part)

  explicit SkillChoice(Main& shown);

  void OpenFor(Ally& ally);
  bool IsOpen() const { return _ally; }

  void Refresh() override;
  void Click(Spot at) override;  // assigns the skill and closes
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void forget();
  Q_INVOKABLE void close();

 private:
  void Teach(SkillId skill);
  RowList* Known() { return &_known; }
  QList<QObject*> Tags() const { return {_tags.begin(), _tags.end()}; }

  Ally* _ally = nullptr;  // null: closed
  QString _title, _notice, _caption;
  bool _isTaught = false;
  const std::vector<SkillTags*> _tags;
  Rows<SkillRow> _known;
};
