#pragma once

#include "ui/model/Screen.h"

class OptionList;

// The panel of the sacred ritual: the progress to the next rank, and the button that claims it.
class SacredRitualPanel : public Screen {
  Q_OBJECT
  Q_PROPERTY(Screen* options READ Options CONSTANT)
  Q_PROPERTY(bool known MEMBER _known NOTIFY changed)
  Q_PROPERTY(QString rank MEMBER _rank NOTIFY changed)         // now, and after the ritual
  Q_PROPERTY(QString count MEMBER _count NOTIFY changed)       // towards the next rank
  Q_PROPERTY(double progress MEMBER _progress NOTIFY changed)  // the same, 0 to 1
  Q_PROPERTY(QStringList terms MEMBER _terms NOTIFY changed)   // what the count is made of
  Q_PROPERTY(bool ready MEMBER _ready NOTIFY changed)

 public:
  explicit SacredRitualPanel(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;
  std::optional<SerializableSlothId> Queueable(Spot at) const override;

 private:
  Screen* Options() const;

  OptionList* const _options;
  bool _known = false, _ready = false;
  QString _rank, _count;
  QStringList _terms;
  double _progress = 0;
};
