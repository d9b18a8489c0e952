#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

class Ally;
struct IPopUpInfo;
struct Main;
struct Quest;

// A group of allies that works on quests. Each minute of a quest gives an item and costs stamina; without
// stamina a minute takes two. A finished quest waits for the player to claim its reward.
class Squad final : public ICooldown {
 public:
  Squad(Main& main, int a_index);

  const int index;

  std::string Name() const;  // "1st squad" unless the player has named it
  void SetName(const std::string& name);
  std::vector<AllyId>& Members() const;
  double Power() const;  // of all members together; also the full stamina

  const Quest* GetQuest() const;  // null: none
  bool IsProgressing() const { return GetQuest() != nullptr; }
  double RemainingStamina() const;
  void Recover();
  float WholeRemainTime() const;  // of the quest, with what stamina there is
  double Progress() const;        // 0 to 1

  bool CanComplete() const;
  void Complete();
  double CompleteEffectFactor() const;  // on the reward: grows with the power
  void GiveUp();                        // no effect on a finished quest

  // Restores the stamina whenever it is used up, for one consumable a quest.
  bool IsOnAutoRecover() const;
  void SetAutoRecover(bool isOn);

  void GetProgress(float seconds);  // a second of play, or a minute offline
  void DoOfflineBonus(float seconds);

  float MaxTime() const override;  // until the next item

  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  friend class SquadEditor;

  void AssignQuest(int quest);  // -1: none
  void Detach();
  void CutStamina();  // after a member has left
  bool CanAutoRecover(double stamina) const;
  void AutoRecover();

  Main& _main;
};

// All squads, and the selected one, which can be sent on a quest or have its members changed.
class SquadEditor {
 public:
  explicit SquadEditor(Main& main);

  int SquadSlotNum() const;  // unlocked squads
  std::deque<Squad>& Squads() { return _squads; }

  Squad* GetSelectedSquad();  // null: none
  bool CanSelect(const Squad& squad) const { return !squad.Members().empty() && !squad.IsProgressing(); }
  void Select(const Squad& squad);
  void Open(const Squad& squad) { _selectedIndex = squad.index; }  // for its members, also during a quest
  void Cancel() { _selectedIndex = -1; }

  bool CanStart(int quest);
  void Start(int quest);

  // The selected squad's members. During a quest nobody can be added, and the last one can't be removed.
  std::vector<const Ally*> Candidates() const;
  bool IsMember(AllyId ally);
  bool CanAdd(const Ally& ally);
  void Add(const Ally& ally);
  bool CanRemove(AllyId ally);
  void Remove(AllyId ally);
  void AddAll();
  void ResetMember();

  void UpdateCanClaimReadMark();

 private:
  void DetachLocked();

  Main& _main;
  std::deque<Squad> _squads;
  int _selectedIndex = -1;
};
