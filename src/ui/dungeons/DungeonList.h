/*
 * Fits the dungeons into ActionList, whose questions about a row are answered by the dungeon with
 * that id.
 */
#pragma once

#include "ui/story/ActionList.h"

class Dungeon;

// The list of dungeons.
class DungeonList : public ActionList {
  Q_OBJECT

 public:
  explicit DungeonList(Main& shown);

  void Arrange() override;
  void Frame() override;
  std::vector<Command> Commands(Spot at) override;

 private:
  Dungeon& Get(int id) const;
  std::vector<Item> Items() const override;
  bool CanClick(int id) const override;
  void Do(int id) override;
  Obstacle WhyNot(int id) const override;
  std::shared_ptr<const IPopUpInfo> Explain(int id) const override;
  double Progress() const override { return _progress; }

  // Last value seen by Frame, kept to notice a change; -1 while there is no current dungeon.
  double _progress = -1;
};
