#pragma once

#include <array>
#include <memory>
#include <string>

#include "game/numbers/Cooldown.h"
#include "game/quests/Quest.h"

struct IPopUpInfo;
struct Main;

// It takes a while until there are other quests to be had.
class RefreshQuestList final : public ICooldown {
 public:
  explicit RefreshQuestList(Main& main) : _main(main) {}

  float RemainTime() const override;
  void SetRemainTime(float seconds) override;
  float MaxTime() const override;

 private:
  Main& _main;
};

// The board on which the quests hang. It has twelve places, of which the player sees as many as he has
// earned. Squads know their quest by its place, so one that somebody is working on stays where it is.
class QuestEditor {
 public:
  enum class Condition { empty, idle, progressing };

  explicit QuestEditor(Main& main);

  const Quest& operator[](int index) const { return _quests.at(index); }
  Condition ConditionOf(int index) const;
  int Count() const { return static_cast<int>(_quests.size()); }
  int QuestSlotNum() const;  // that the player sees

  // The player asks for new ones. All are changed but those that somebody is working on.
  void Refresh();
  RefreshQuestList refreshList;

  void CreateEmptyQuest(int index) { ChangeQuest(Quest(), index); }

  std::shared_ptr<const IPopUpInfo> Info(int index) const;
  std::shared_ptr<const IPopUpInfo> RefreshInfo() const;
  std::shared_ptr<const IPopUpInfo> EffectInfo() const;  // all that quests have brought so far

 private:
  Quest Load(int index) const;
  void Save(int index);
  void ChangeQuest(const Quest& quest, int index);
  void RefleshAllQuset();
  void SortQuest();
  void CheckRefreshMark();

  Main& _main;
  std::array<Quest, 12> _quests;
};
