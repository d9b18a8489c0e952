#pragma once

#include "ui/model/Screen.h"

class SacredRitualPanel;

// The page of the sacred and the dark ritual. For the dark ritual it shows what would be lost, kept and
// gained.
class RitualPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(Screen* sacredRitual READ SacredRitual CONSTANT)
  Q_PROPERTY(bool known MEMBER _known NOTIFY changed)
  Q_PROPERTY(bool ready MEMBER _ready NOTIFY changed)
  Q_PROPERTY(QString wait MEMBER _wait NOTIFY changed)   // until it is
  Q_PROPERTY(double water MEMBER _water NOTIFY changed)  // the same as the water in the circle, 0 to 1
  Q_PROPERTY(QStringList gone MEMBER _gone NOTIFY changed)
  Q_PROPERTY(QStringList stays MEMBER _stays NOTIFY changed)
  Q_PROPERTY(QString talentNow MEMBER _talentNow NOTIFY changed)
  Q_PROPERTY(QString talentAfter MEMBER _talentAfter NOTIFY changed)
  Q_PROPERTY(QString talentLater MEMBER _talentLater NOTIFY changed)
  Q_PROPERTY(bool talentFalls MEMBER _talentFalls NOTIFY changed)  // the hero has more than he would get
  Q_PROPERTY(QStringList factors MEMBER _factors NOTIFY changed)   // of the talent after the ritual

 public:
  explicit RitualPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;

 private:
  Screen* SacredRitual() const;

  SacredRitualPanel* const _sacredRitual;
  bool _known = false, _ready = false, _talentFalls = false;
  double _water = 0;
  QString _wait, _talentNow, _talentAfter, _talentLater;
  QStringList _factors, _gone, _stays;
};
