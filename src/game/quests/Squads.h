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

// Friends who do quests while the hero is busy elsewhere. Each minute they find something and get a little
// more tired; tired ones take twice as long. When they are back they wait for the player to take the reward.
class Squad final : public ICooldown {
 public:
  Squad(Main& main, int a_index) : index(a_index), _main(main) {}

  const int index;

  std::string Name() const;  // "1st squad", until the player finds a better one
  void SetName(const std::string& name);
  std::vector<AllyId>& Members() const;
  double Power() const;  // of all members together: it is also how much stamina they begin with

  const Quest* GetQuest() const;  // null: none
  bool IsProgressing() const { return GetQuest() != nullptr; }
  double RemainingStamina() const;
  void Recover();
  float WholeRemainTime() const;  // of the quest, as long as they don't get tired
  double Progress() const;        // 0 to 1

  bool CanComplete() const;
  void Complete();
  double CompleteEffectFactor() const;  // strong squads bring home more
  void GiveUp();

  // The player lets them rest by themselves. It takes one packed lunch for a whole quest.
  bool IsOnAutoRecover() const;
  void SetAutoRecover(bool isOn);

  void GetProgress(float seconds);  // a second of play, or a minute of absence
  void DoOfflineBonus(float seconds);

  // Until the next find.
  float RemainTime() const override;
  void SetRemainTime(float seconds) override;
  float MaxTime() const override;

  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  friend class SquadEditor;

  void AssignQuest(int quest);  // -1: none
  void Detach();
  void CutStamina();  // somebody has left
  bool CanAutoRecover() const;
  void AutoRecover();

  Main& _main;
};

// All squads, and the one that the player has chosen: to send it on a quest, or to change who is in it.
class SquadEditor {
 public:
  explicit SquadEditor(Main& main);

  int SquadSlotNum() const;  // squads that the player has; the others wait for their first day
  std::deque<Squad>& Squads() { return _squads; }

  Squad* GetSelectedSquad();  // null: none
  bool CanSelect(const Squad& squad) const { return !squad.Members().empty() && !squad.IsProgressing(); }
  void Select(const Squad& squad);
  void Open(const Squad& squad) { _selectedIndex = squad.index; }  // for changes, whatever it does now
  void Cancel() { _selectedIndex = -1; }

  bool CanStart(int quest);
  void Start(int quest);

  // Who is in the chosen squad. Nobody joins it while it is out, and one of them must finish the quest.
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
