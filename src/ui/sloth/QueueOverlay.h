#pragma once

#include "ui/sloth/QueuePanel.h"

// The queues beside any other page, so that the player can add actions there, and the button that opens and
// closes them.
class QueueOverlay : public QueuePanel {
  Q_OBJECT
  Q_PROPERTY(Screen* switches MEMBER _switches CONSTANT)
  Q_PROPERTY(bool released MEMBER _released NOTIFY changed)
  Q_PROPERTY(bool open MEMBER _open NOTIFY changed)
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)

 public:
  enum Button { Opener = 1 };
  Q_ENUM(Button)

  explicit QueueOverlay(Main& shown);

  void Refresh() override;
  void Frame() override;
  void Click(Spot at) override;
  bool ActsAtOnce(Spot at) override { return at.part == Opener; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 private:
  Screen* const _switches;
  bool _released = false, _open = false;
  QString _name;
};
