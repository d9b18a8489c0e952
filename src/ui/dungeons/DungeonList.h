#pragma once

#include <map>

#include "ui/story/ActionList.h"

class Dungeon;

// The list of dungeons.
class DungeonList : public ActionList {
  Q_OBJECT

 public:
  explicit DungeonList(Main& shown);

  // A group whose dungeons are all cleared takes one line, until the player opens it again.
  void Arrange() override;
  void Frame() override;
  std::vector<Command> Commands(Spot at) override;

 private:
  Dungeon& Get(int id) const;
  bool IsCleared(const Dungeon& dungeon) const;
  std::vector<Item> Items() const override;
  bool CanClick(int id) const override;
  void Do(int id) override;
  Obstacle WhyNot(int id) const override;
  std::shared_ptr<const IPopUpInfo> Explain(int id) const override;
  double Progress() const override { return _progress; }

  bool IsOpen(AnyId folder) const override;
  void SetOpen(AnyId folder, bool toOpen) override;

  double _progress = -1;
  // The folders whose dungeons are all cleared. False: the player has opened it again.
  std::map<int, bool> _cleared;
};
