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

// One who fights, as he stands on the page.
struct UnitRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QStringList elements MEMBER elements)
  Q_PROPERTY(QString gifts MEMBER gifts)
  Q_PROPERTY(QString hpText MEMBER hpText)
  Q_PROPERTY(double hp MEMBER hp)
  Q_PROPERTY(bool fallen MEMBER fallen)
  Q_PROPERTY(QString skill MEMBER skill)
  Q_PROPERTY(QStringList skillElements MEMBER skillElements)
  Q_PROPERTY(QString skillColor MEMBER skillColor)
  Q_PROPERTY(double charge MEMBER charge)
  Q_PROPERTY(double mana MEMBER mana)
  Q_PROPERTY(QString hit MEMBER hit)
  Q_PROPERTY(int hits MEMBER hits)
  Q_PROPERTY(QString blow MEMBER blow)
  Q_PROPERTY(int blows MEMBER blows)

 public:
  int id = 0;
  QString name;          // with a star for each effect that lies on him
  QStringList elements;  // an enemy's own: icons
  QString gifts;         // a friend's, as far as they work now
  QString hpText;
  double hp = 0;  // 0 to 1, like the next ones
  bool fallen = false;
  QString skill;  // that he gathers his strength for
  QStringList skillElements;
  QString skillColor;
  double charge = 0;
  double mana = -1;  // below 0: has none
  QString hit;       // what the last hit has done to him,
  int hits = 0;      // and the how many-eth it was
  QString blow;      // how much stronger than usual his own last blow was
  int blows = 0;
  bool operator==(const UnitRow&) const = default;
};

// The fight: how far the party has come, who stands against whom, and what happened just now. It goes on
// whether anybody looks or not.
class BattlePage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)
  Q_PROPERTY(QString place MEMBER _place NOTIFY changed)  // its folder, which has a picture
  Q_PROPERTY(QString floorText MEMBER _floorText NOTIFY changed)
  Q_PROPERTY(int floor MEMBER _floor NOTIFY changed)
  Q_PROPERTY(int floors MEMBER _floors NOTIFY changed)
  Q_PROPERTY(int room MEMBER _room NOTIFY changed)      // for how many there must be on each side
  Q_PROPERTY(QString rest MEMBER _rest NOTIFY changed)  // why nobody fights
  Q_PROPERTY(double rested MEMBER _rested NOTIFY restedChanged)
  Q_PROPERTY(bool lively MEMBER _isLively NOTIFY changed)  // the player likes numbers to fly
  Q_PROPERTY(RowList* allies READ Allies CONSTANT)
  Q_PROPERTY(RowList* enemies READ Enemies CONSTANT)
  Q_PROPERTY(RowList* lines READ Lines CONSTANT)
  Q_PROPERTY(Screen* formation MEMBER _formation CONSTANT)
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)

 public:
  explicit BattlePage(Main& shown);

  void Refresh() override;
  void Frame() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int /*id*/) override { return {}; }
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;

  Q_INVOKABLE void back();
  Q_INVOKABLE void flee();

 signals:
  void changed();
  void restedChanged();

 private:
  // Numbers that fly off somebody. Only the last of each frame can be seen.
  struct Flying {
    double damage = 0, magnification = 0;
    int hits = 0, blows = 0;
  };

  FormationPanel* const _formation;

  RowList* Allies() { return &_allies; }
  RowList* Enemies() { return &_enemies; }
  RowList* Lines() { return &_lines; }
  QVariantMap Words() const;
  std::vector<UnitRow> Side(const std::vector<BattleUnit*>& units, int firstId) const;
  UnitRow Describe(const BattleUnit& unit) const;
  Flying* FlyingOff(const BattleUnit& unit);  // null: nobody looks
  std::shared_ptr<const IPopUpInfo> InfoNow(int id) const;
  void ShowLines();

  QString _name, _place, _floorText, _rest;
  int _floor = 0, _floors = 0, _room = 1;
  double _rested = 0;
  bool _isLively = true;
  Rows<UnitRow> _allies, _enemies;
  Rows<ProseRow> _lines;
  int64_t _linesSeen = -1;
  std::map<int, Flying> _flying;  // by row
  std::array<Connection, 2> _connections;
};
