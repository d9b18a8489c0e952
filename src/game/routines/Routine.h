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
struct PopUp;
struct RoutineMasterData;
class Highlights;

// Something the hero does every day and gets better at: saying thank you, holding his breath, lighting a
// candle without matches. Its level lasts as long as this life at most, and each level changes what he can
// do. All levels of all lives are counted too.
class Routine : public IReleaseComplete, private ILevelEffectClient {
 public:
  // Levels stop here, so that the sum of two of them still fits their type.
  static constexpr int64_t HighestLevel = 4'000'000'000'000'000'000;

  Routine(Main& main, std::shared_ptr<const RoutineMasterData> data);
  ~Routine() override;
  Routine(const Routine&) = delete;

  const RoutineId kind;

  int64_t Level() const;
  int64_t PermanentLevel() const;  // of all lives

  bool IsShown() const;       // its row is there
  bool CanClick() const;      // and nothing restricts it
  std::string Needs() const;  // before anybody can practise it
  virtual std::string LevelText() const;
  virtual std::shared_ptr<const IPopUpInfo> Info() const = 0;
  virtual void Highlight(Highlights& highlights) const;

  // Its habits: those that the player has sent, and those that came by themselves. They are moved by Habits.
  int64_t AgentNum() const { return AgentNumManually() + AgentNumAutomatically(); }
  int64_t AgentNumManually() const;
  int64_t AgentNumAutomatically() const { return _agentNumAutomatically; }
  bool CanAllocateAgent() const;  // habits may come by themselves

  // Some can be switched on and off. That outlasts every life.
  bool IsOn() const;
  void SetIsOn(bool isOn);

  // Its release, ten times a second.
  void ApplyReleaseComplete();

 protected:
  void AddLevels(int64_t count);  // learned for good: all lives count them too
  void SetLevel(int64_t level);   // lent, or lost
  double LevelEffectFactor() const;

  // What all say of themselves: the name, a few words, and what must come first.
  void ApplyPopUp(PopUp& popUp) const;
  // What it will do at another level.
  std::string NextEffect(int64_t level) const;

  Main& _main;
  std::vector<LevelEffect> _levelEffects;

 private:
  friend class Habits;
  friend class Routines;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  void AddEffectsToContainer(LevelEffectSummary& summary) override;
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override;
  void ResetEffects() override;
  void CalculateEffects() override;

  std::shared_ptr<const RoutineMasterData> _data;
  int64_t _agentNumAutomatically = 0;  // never stored: they choose anew at each start
};
