#pragma once

#include "ui/model/ListScreen.h"

struct HeroStatRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString value MEMBER value)

 public:
  int id = 0;  // the StatusKind
  QString name, value;
  bool operator==(const HeroStatRow&) const = default;
};

// The five base stats of the hero and his allies, each with its breakdown as a tooltip.
class HeroPanel : public ListScreen<HeroStatRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int) override { return {}; }

 private:
  QString Title() const;
};
