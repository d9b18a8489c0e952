#pragma once

#include "game/equipment/EquipmentFilter.h"
#include "ui/model/ListScreen.h"

// An item in the inventory.
struct UniqueEquipmentRow {
  ROW(UniqueEquipmentRow);

  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QStringList, signs);  // its additional effects
  FIELD(QString, level);
  FIELD(QString, experience);
  FIELD(double, progress);  // to the next level, 0 to 1
  FIELD(int, pin, -1);      // its height among the favourites, if it is one
  FIELD(bool, canDelete);
};

// A passive effect of an item, and what the next level costs.
struct UniqueEquipmentSkillRow {
  ROW(UniqueEquipmentSkillRow);
  FIELD(int, id);  // its index in the item
  FIELD(QString, name);
  FIELD(QString, gain);
  FIELD(QString, cost);
  FIELD(bool, can);
};

// The passive effects of the opened item, each of which powder upgrades.
class UniqueEquipmentSkills : public ListScreen<UniqueEquipmentSkillRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)  // the item's name; empty: none is open

 public:
  using ListScreen::ListScreen;

  void Open(int item);
  bool IsOpen() const { return _item != 0; }
  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void close() { Open(0); }

 private:
  int _item = 0;  // 0: none is open
  QString _title;
};

// The inventory of unique equipment, the shards on the way to the next item, and the powders.
class UniqueEquipmentPage : public ListScreen<UniqueEquipmentRow> {
  Q_OBJECT
  Q_PROPERTY(QStringList filters READ Filters CONSTANT)
  Q_PROPERTY(int filter READ ChosenFilter NOTIFY changed)
  Q_PROPERTY(QString count MEMBER _count NOTIFY changed)    // of items, and the most there can be
  Q_PROPERTY(QString shards MEMBER _shards NOTIFY changed)  // on the way to the next one
  Q_PROPERTY(double progress MEMBER _progress NOTIFY changed)
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)  // while there is none
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)
  Q_PROPERTY(UniqueEquipmentSkills* skills MEMBER _skills CONSTANT)

 public:
  explicit UniqueEquipmentPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;                              // without a row: shows the powders
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // without a row: of the powders
  std::vector<Command> Commands(Spot at) override;
  void pin(int id) override;                                             // makes it a favourite
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;  // Escape: closes the item

  Q_INVOKABLE void improve(int id);
  Q_INVOKABLE void rename(int id);
  Q_INVOKABLE void dismantle(int id);
  Q_INVOKABLE void chooseFilter(int filter);
  Q_INVOKABLE void search(const QString& letters);

 private:
  QStringList Filters() const;
  std::string Powders() const;
  int ChosenFilter() const { return _filter.id.Order; }

  Screen* const _options;
  UniqueEquipmentSkills* const _skills;
  EquipmentFilter _filter;
  QString _count, _shards, _hint;
  double _progress = 0;
};
