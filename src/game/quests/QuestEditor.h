#pragma once

#include <array>
#include <memory>
#include <string>

#include "game/numbers/Cooldown.h"
#include "game/quests/Quest.h"

struct IPopUpInfo;
struct Main;

// The cooldown of the board's refresh.
class RefreshQuestList final : public ICooldown {
 public:
  explicit RefreshQuestList(Main& main);
  float MaxTime() const override;

 private:
  Main& _main;
};

// The board of quests: twelve slots, of which the player sees as many as he has unlocked. Squads refer to
// their quest by its slot, so a quest in progress is never moved.
class QuestEditor {
 public:
  enum class Condition { empty, idle, progressing };

  explicit QuestEditor(Main& main);

  const Quest& operator[](int index) const { return _quests.at(index); }
  Condition ConditionOf(int index) const;
  int Count() const { return static_cast<int>(_quests.size()); }
  int QuestSlotNum() const;  // that the player sees

  // Draws new quests for all slots but those in progress, when the cooldown has passed.
  void Refresh();
  RefreshQuestList refreshList;

  void CreateEmptyQuest(int index) { ChangeQuest(Quest(), index); }

  std::shared_ptr<const IPopUpInfo> Info(int index) const;
  std::shared_ptr<const IPopUpInfo> RefreshInfo() const;
  std::shared_ptr<const IPopUpInfo> EffectInfo() const;  // all multipliers from quests

 private:
  void LoadAll();
  Quest Load(int index) const;
  void Save(int index);
  void ChangeQuest(const Quest& quest, int index);
  void RefleshAllQuset();
  void SortQuest();
  void CheckRefreshMark();

  Main& _main;
  std::array<Quest, 12> _quests;
};
