#pragma once

#include <QStringList>

#include <array>
#include <map>

#include "engine/Signal.h"
#include "ui/model/ProseRow.h"
#include "ui/model/Rows.h"
#include "ui/model/Screen.h"
#include "ui/party/FormationPanel.h"

class BattleUnit;

// A unit on the battle page.
struct UnitRow {
  ROW(UnitRow);
  FIELD(int, id);
  FIELD(QString, name);          // with a "*" for each battle effect
  FIELD(QStringList, elements);  // icon names; enemies only
  FIELD(QString, gifts);         // icons of the valid additional effects; allies only
  FIELD(QString, hpText);
  FIELD(double, hp);  // 0 to 1, like the next ones
  FIELD(bool, fallen);
  FIELD(QString, skill);  // being charged; empty: waiting for its turn
  FIELD(QStringList, skillElements);
  FIELD(QString, skillColor);
  FIELD(double, charge);
  FIELD(double, mana, -1);  // 0 to 1; negative: none
  FIELD(QString, hit);      // text of the last damage or healing,
  FIELD(int, hits);         // and a counter that restarts its animation
  FIELD(QString, blow);     // the factor on its last attack, with a counter too
  FIELD(int, blows);
};

// The battle page. The battle itself runs in DungeonProcessor, also while the page is closed.
class BattlePage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)
  Q_PROPERTY(QString place MEMBER _place NOTIFY changed)  // its folder, which names the picture
  Q_PROPERTY(QString floorText MEMBER _floorText NOTIFY changed)
  Q_PROPERTY(int floor MEMBER _floor NOTIFY changed)
  Q_PROPERTY(int floors MEMBER _floors NOTIFY changed)
  Q_PROPERTY(int room MEMBER _room NOTIFY changed)      // units to leave room for on each side
  Q_PROPERTY(QString rest MEMBER _rest NOTIFY changed)  // what the party waits for; empty: it fights
  Q_PROPERTY(double rested MEMBER _rested NOTIFY restedChanged)
  Q_PROPERTY(bool lively MEMBER _isLively NOTIFY changed)  // the option `animation`
  Q_PROPERTY(RowList* allies READ Allies CONSTANT)
  Q_PROPERTY(RowList* enemies READ Enemies CONSTANT)
  Q_PROPERTY(RowList* lines READ Lines CONSTANT)
  Q_PROPERTY(Screen* formation MEMBER _formation CONSTANT)

 public:
  enum Part { Ally = 1, Enemy, Back, Leave };  // a unit is a row of its side
  Q_ENUM(Part)

  explicit BattlePage(Main& shown);

  void Refresh() override;
  void Frame() override;
  void Click(Spot at) override;
  bool ActsAtOnce(Spot at) override { return at.part == Back || at.part == Leave; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;

 signals:
  void restedChanged();

 private:
  // Damage and attack numbers over a unit. Only the last of each frame is shown.
  struct Flying {
    double damage = 0, magnification = 0;
    int hits = 0, blows = 0;
    const BattleUnit* unit = nullptr;  // only compared: another may have taken the row
  };

  FormationPanel* const _formation;

  RowList* Allies() { return &_allies; }
  RowList* Enemies() { return &_enemies; }
  RowList* Lines() { return &_lines; }
  std::vector<UnitRow> Side(const std::vector<BattleUnit*>& units, Part part) const;
  UnitRow Describe(const BattleUnit& unit) const;
  Flying* FlyingOff(const BattleUnit& unit);  // null: not shown
  void ForgetTheGone();
  std::shared_ptr<const IPopUpInfo> InfoNow(Spot at) const;
  void ShowLines();

  QString _name, _place, _floorText, _rest;
  int _floor = 0, _floors = 0, _room = 1;
  double _rested = 0;
  bool _isLively = true;
  Rows<UnitRow> _allies, _enemies;
  Rows<ProseRow> _lines;
  int64_t _linesSeen = -1;
  std::map<Spot, Flying> _flying;
  std::array<Connection, 2> _connections;
};
