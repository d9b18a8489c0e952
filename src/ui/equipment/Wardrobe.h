#pragma once

#include <memory>

#include "game/equipment/EquipmentFilter.h"
#include "ui/model/ListScreen.h"

class PartyUnitSet;

// A piece of equipment in the party or in stock.
struct GearRow {
  ROW(GearRow);
  FIELD(int, id);  // the piece; below 0: an empty place
  FIELD(QString, wearer);
  FIELD(QString, name);
  FIELD(QStringList, signs);  // its additional effects
  FIELD(QString, level);
  FIELD(bool, empty);
  FIELD(bool, canUp);
  FIELD(bool, canDown);
  FIELD(bool, canPutOn);
  FIELD(bool, canTakeOff);
};

// One sort of equipment that the party wears: normal or unique.
struct IGearStock {
  virtual ~IGearStock() = default;
  virtual PartyUnitSet& Worn() const = 0;
  virtual std::vector<int> All() const = 0;
  virtual bool Passes(int id, const EquipmentFilter& filter) const = 0;
  virtual GearRow Row(int id) const = 0;                             // its name, its signs and its level
  virtual std::shared_ptr<const IPopUpInfo> Info(int id) const = 0;  // also for an empty place
  virtual HelpSectionLabelListId Help() const = 0;
  virtual PopupKindId WhileThereIsNone() const = 0;
};
std::unique_ptr<IGearStock> NormalGear(Main& main);
std::unique_ptr<IGearStock> UniqueGear(Main& main);

// What an EquipmentFilter can search.
QStringList EquipmentFilterNames();

// One of the two lists.
class GearList : public ListScreen<GearRow> {
  Q_OBJECT

 public:
  GearList(Main& shown, const IGearStock& stock) : ListScreen(shown), _stock(stock) {}

  std::shared_ptr<const IPopUpInfo> Info(Spot at) override { return _stock.Info(at.row); }
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void putOn(int id);
  Q_INVOKABLE void takeOff(int id);

 signals:
  void placed(int place);  // a piece has come there

 protected:
  GearRow MakeRow(int id) const;

  const IGearStock& _stock;
};

// The places of the party, and what is worn at each.
class WornList : public GearList {
  Q_OBJECT

 public:
  using GearList::GearList;

  void Refresh() override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void move(int id, int step);

 private:
  int PlaceOf(int id) const;
};

// Everything that can be worn, with a search.
class WardrobeList : public GearList {
  Q_OBJECT
  Q_PROPERTY(QStringList filters READ Filters CONSTANT)  // what can be searched
  Q_PROPERTY(int filter READ ChosenFilter NOTIFY changed)
  Q_PROPERTY(int total MEMBER _total NOTIFY changed)    // without the filter
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)  // while there is nothing

 public:
  using GearList::GearList;

  void Refresh() override;

  Q_INVOKABLE void chooseFilter(int filter);
  Q_INVOKABLE void search(const QString& letters);

 private:
  QStringList Filters() const { return EquipmentFilterNames(); }
  int ChosenFilter() const { return _filter.id.Order; }

  EquipmentFilter _filter;
  int _total = -1;
  QString _hint;
};

// The party page's views "Equipment" and "Unique".
class Wardrobe : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString helpSection MEMBER _help CONSTANT)
  Q_PROPERTY(Screen* worn MEMBER _worn CONSTANT)
  Q_PROPERTY(Screen* pieces MEMBER _pieces CONSTANT)

 public:
  Wardrobe(Main& shown, std::unique_ptr<IGearStock> stock);

  void Refresh() override;
  void Click(Spot at) override;  // takes everything off
  bool ActsAtOnce(Spot /*at*/) override { return true; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 signals:
  void placed(int place);

 private:
  const std::unique_ptr<IGearStock> _stock;
  const QString _help;
  GearList *const _worn, *const _pieces;
};
