#pragma once

#include "game/equipment/EquipmentFilter.h"
#include "ui/model/ListScreen.h"

// A second coat on the rail.
struct CoatRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QStringList signs MEMBER signs)
  Q_PROPERTY(QString level MEMBER level)
  Q_PROPERTY(QString experience MEMBER experience)
  Q_PROPERTY(double progress MEMBER progress)
  Q_PROPERTY(bool pinned READ IsPinned)
  Q_PROPERTY(bool canDelete MEMBER canDelete)
  Q_PROPERTY(bool striped MEMBER striped)

 public:
  int id = 0;
  QString name;
  QStringList signs;  // what is in it besides
  QString level;
  QString experience;
  double progress = 0;  // to the next level, 0 to 1
  int pin = -1;         // its height among the favourites, if it is one
  bool canDelete = false;
  bool striped = false;

  bool IsPinned() const { return pin >= 0; }
  bool operator==(const CoatRow&) const = default;
};

// Something that a coat does, and what makes it better.
struct CoatSkillRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString gain MEMBER gain)
  Q_PROPERTY(QString cost MEMBER cost)
  Q_PROPERTY(bool can MEMBER can)
  Q_PROPERTY(bool striped MEMBER striped)

 public:
  int id = 0;  // its place in the coat
  QString name, gain, cost;
  bool can = false;
  bool striped = false;

  bool operator==(const CoatSkillRow&) const = default;
};

// The things that the coat does which the player has opened. Powder improves them one by one.
class CoatSkills : public ListScreen<CoatSkillRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)  // the coat's name; empty: none is open

 public:
  using ListScreen::ListScreen;

  void Open(int coat);
  bool IsOpen() const { return _coat != 0; }
  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;

  Q_INVOKABLE void close() { Open(0); }

 signals:
  void changed();

 private:
  int _coat = 0;
  QString _title;
};

// All second coats, and the powder.
class CoatPage : public ListScreen<CoatRow> {
  Q_OBJECT
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)
  Q_PROPERTY(QStringList filters READ Filters CONSTANT)
  Q_PROPERTY(int filter READ ChosenFilter NOTIFY changed)
  Q_PROPERTY(QString count MEMBER _count NOTIFY changed)    // of coats, and of places for them
  Q_PROPERTY(QString grains MEMBER _grains NOTIFY changed)  // on the way to the next one
  Q_PROPERTY(double progress MEMBER _progress NOTIFY changed)
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)  // while there is none
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)
  Q_PROPERTY(CoatSkills* skills MEMBER _skills CONSTANT)

 public:
  explicit CoatPage(Main& shown);

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;  // 0: the powders
  std::vector<Command> Commands(int id) override;
  void Pin(int id) override;                                             // it is dear to him
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;  // Escape: back to all of them

  Q_INVOKABLE void improve(int id);
  Q_INVOKABLE void rename(int id);
  Q_INVOKABLE void takeApart(int id);
  Q_INVOKABLE void showPowders();
  Q_INVOKABLE void chooseFilter(int filter);
  Q_INVOKABLE void search(const QString& letters);

 signals:
  void changed();

 private:
  QVariantMap Words() const;
  QStringList Filters() const;
  int ChosenFilter() const { return _filter.id.Order; }

  Screen* const _options;
  CoatSkills* const _skills;
  EquipmentFilter _filter;
  QString _count, _grains, _hint;
  double _progress = 0;
};
