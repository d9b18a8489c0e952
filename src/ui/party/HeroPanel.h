#pragma once

#include "ui/model/ListScreen.h"

struct HeroStatRow {
  ROW(HeroStatRow);
  FIELD(int, id);  // the StatusKind
  FIELD(QString, name);
  FIELD(QString, value);
};

// The five base stats of the hero and his allies, each with its breakdown as a tooltip.
class HeroPanel : public ListScreen<HeroStatRow> {
  Q_OBJECT

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot) override { return {}; }

 private:
};
