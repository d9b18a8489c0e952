#pragma once

#include "ui/model/ListScreen.h"

class Equipment;

// A piece at the forge: a recipe, or a forged piece that can be upgraded.
struct ForgeRow {
  ROW(ForgeRow);

  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QStringList, signs);  // its additional effects; a lock for those not unlocked yet
  FIELD(QString, level);
  FIELD(QString, experience);
  FIELD(double, progress);  // to the next level, 0 to 1
  FIELD(bool, made);
  // Raise deposits costs, later it buys bonus levels. Forge makes the piece, later it rerolls its effects.
  FIELD(bool, canRaise);
  FIELD(bool, hasForge);
  FIELD(bool, canForge);
  // Auto-training.
  FIELD(bool, practises);
  FIELD(bool, canSwitch);
  FIELD(bool, fresh);
  FIELD(int, pin, -1);
};

// The forge, and the converter that makes the crystals for it out of gold.
class ForgePage : public ListScreen<ForgeRow> {
  Q_OBJECT
  Q_PROPERTY(QString gold MEMBER _gold NOTIFY changed)  // in the converter
  Q_PROPERTY(
      QString toKeep MEMBER _toKeep NOTIFY changed)  // the gold that a deposit leaves; empty: no such option
  Q_PROPERTY(QString places MEMBER _places NOTIFY changed)  // for auto-training; empty: none yet
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)      // while there is nothing to forge
  Q_PROPERTY(bool several MEMBER _several NOTIFY changed)   // levels can be bought at once
  Q_PROPERTY(Screen* amount MEMBER _amount CONSTANT)
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)

 public:
  // The buttons of a row, and what stands above the list.
  enum Part { Raise = 1, Forge, Practice, Converter, Deposit, Places, ToKeep };
  Q_ENUM(Part)

  explicit ForgePage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::optional<AnyId> Thing(Spot at) const override;

  Q_INVOKABLE void keep(const QString& typed);

 private:
  Equipment& Get(int id) const;
  ForgeRow MakeRow(const Equipment& equipment) const;

  Screen *const _amount, *const _options;
  QString _gold, _toKeep, _places, _hint;
  bool _several = false;
};
