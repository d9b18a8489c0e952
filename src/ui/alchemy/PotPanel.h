#pragma once

#include "ui/model/ListScreen.h"

struct IngredientRow {
  ROW(IngredientRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, weight);
  FIELD(QString, kept);  // stays out of the pot
  FIELD(bool, added);    // flows in by itself
  FIELD(int, pin, -1);
};

// The discovered resources that can go into the pot, the pinned ones first. A click switches one.
class IngredientList : public ListScreen<IngredientRow> {
  Q_OBJECT
  Q_PROPERTY(bool canKeep MEMBER _canKeep NOTIFY changed)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  void pin(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void toggle(int id);
  Q_INVOKABLE void keep(int id, const QString& typed);
  Q_INVOKABLE void turnAllOn();  // asks
  Q_INVOKABLE void turnAllOff();

 private:
  bool _canKeep = false;
};

struct PotContentRow {
  ROW(PotContentRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, quantity);
  FIELD(QString, score);
  FIELD(QString, damping);  // "(87 %)", or empty
};

// The pot: what is in it, what that promises, and the button that transmutes it.
class PotPanel : public ListScreen<PotContentRow> {
  Q_OBJECT
  Q_PROPERTY(double level MEMBER _level NOTIFY changed)    // how full it is drawn, 0 to 1
  Q_PROPERTY(double cooled MEMBER _cooled NOTIFY changed)  // 0 to 1; 0 also when it is ready
  Q_PROPERTY(bool cooling MEMBER _isCooling NOTIFY changed)
  Q_PROPERTY(bool ready MEMBER _isReady NOTIFY changed)
  Q_PROPERTY(QString remainingTime MEMBER _remainingTime NOTIFY changed)
  Q_PROPERTY(QString prediction MEMBER _prediction NOTIFY changed)
  Q_PROPERTY(QString status MEMBER _status NOTIFY changed)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;                              // transmutes
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // none, but then the tab needs no dot

 private:
  void MarkAsRead();
  void RefreshContents();

  double _level = 0, _cooled = 0;
  bool _isCooling = false, _isReady = false;
  QString _remainingTime, _prediction, _status;
};
