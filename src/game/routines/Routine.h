#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
struct Obstacle;
struct PopUp;
struct RoutineMasterData;
class Highlights;

// An activity with levels. Its level in this life affects stats; a reincarnation sets it back to 0. The sum
// of the levels of all lives is kept as well.
class Routine : public IReleaseComplete, private ILevelEffectClient {
 public:
  // Levels stop here, so that the sum of two of them still fits their type.
  static constexpr int64_t HighestLevel = 4'000'000'000'000'000'000;

  Routine(Main& main, std::shared_ptr<const RoutineMasterData> data);
  ~Routine() override;
  Routine(const Routine&) = delete;

  const RoutineId kind;

  int64_t Level() const { return _level; }
  int64_t PermanentLevel() const;  // the sum over all lives

  bool IsShown() const { return IsReleased() && !IsCompleted(); }
  Obstacle WhyNot() const;
  bool CanClick() const;      // all restrictions hold: it progresses and takes habits
  std::string Needs() const;  // the restrictions, on one line
  virtual std::string LevelText() const;
  virtual std::shared_ptr<const IPopUpInfo> Info() const = 0;
  virtual void Highlight(Highlights& highlights) const;

  // The habits assigned to it, by hand and by the automatic allocation. Habits moves them.
  int64_t AgentNum() const { return AgentNumManually() + AgentNumAutomatically(); }
  int64_t AgentNumManually() const { return _agentNumManually; }
  int64_t AgentNumAutomatically() const { return _agentNumAutomatically; }
  bool CanAllocateAgent() const;  // the automatic allocation may use it

  // The switch of separate, will and eat routines. It lasts through all lives.
  bool IsOn() const;
  void SetIsOn(bool isOn);

 protected:
  void AddLevels(int64_t count);  // to PermanentLevel as well
  void SetLevel(int64_t level);   // leaves PermanentLevel as it is
  double LevelEffectFactor() const;

  // How every tooltip begins: name, description, restrictions.
  void ApplyPopUp(PopUp& popUp) const;
  // How the effects change from the present level to this one, or the hard mode that forbids them.
  std::string NextEffect(int64_t level) const;

  Main& _main;
  std::vector<LevelEffect> _levelEffects;

 private:
  friend class Habits;
  friend class Routines;

  bool Requires() const override;
  void ReleasedAction() override;

  void AddEffectsToContainer(LevelEffectSummary& summary) override;
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override;
  void ResetEffects() override;
  void CalculateEffects() override;

  std::shared_ptr<const RoutineMasterData> _data;
  int64_t &_level, &_permanentLevel, &_agentNumManually;  // in the save
  int64_t _agentNumAutomatically = 0;                     // not saved: allocated anew at each start
};
