#pragma once

#include <array>
#include <vector>

#include "game/conditions/Condition.h"
#include "support/player/Goods.h"

namespace autoplay {

struct PlayerState;

// Something to achieve, and what is missing for it.
struct Goal {
  enum class Kind {
    Step,
    KnownStep,  // a step of an earlier life that hasn't been released yet
    Obstacle,   // in front of a dungeon
    Victory,
    InstantAction,
    LoopAction,
    NewAlly,
    Recipe,
    Dish,
    Stock  // of a resource that has effects while it is owned
  };

  Kind kind;
  AnyId about;
  double weight = 1;        // how much longer than for an ordinary step it is worth waiting
  Amounts price;            // includes the goods that its conditions require
  std::vector<Lack> lacks;  // the unmet conditions that goods can't meet
  double seconds = 0;       // until it can be achieved

  double Order() const { return seconds / weight; }
};

// What the goals need from the other parts of the game.
struct Demands {
  PerGood<double> most{},
      least{};                   // the highest and the lowest price of a goal in this good; 0: there is none
  PerGood<bool> missing{};       // a goal is waiting for it
  PerGood<bool> needed{};        // it is used up for a current goal
  std::vector<ResourceId> room;  // limits that are too low
  std::vector<RoutineId> routines;                   // levels that are too low
  std::array<double, AllyId::Length> memberUntil{};  // required in the party until then
  int64_t rank = 0;                                  // the lowest rank that a goal requires; 0: none
  bool strength = false;
  bool darkRitual = false;

  bool NeedsRoom(ResourceId resource) const;
  // How often the price can be paid with what no goal needs.
  double TimesSpare(const Main& main, const Amounts& price) const;
};

// Collects all goals. A goal that can't be reached yet passes its weight on to those that help with it: a
// price above a resource's limit to the steps that raise the limit, a lost fight to those that raise attack
// or health.
class Goals {
 public:
  static constexpr double MainRoad = 4;  // the weight of a step of the main road

  void Find(Main& main, const PlayerState& state);

  const std::vector<Goal>& List() const { return _list; }  // the most urgent first
  // Improvements without an end, for when there is time.
  std::vector<Goal> OptionalGoals(Main& main, const PlayerState& state) const;

  Demands demands;

  double SecondsOnOffer(UpgradeId step, double now) const;
  void NoteTried(AnyId action);

 private:
  void AddSteps(Main& main, const PlayerState& state);
  void AddDungeons(Main& main, const PlayerState& state);
  void AddUntried(Main& main);
  void AddAllies(const Main& main, const PlayerState& state);
  void AddRecipes(const Main& main);
  void AddKnownSteps(const Main& main, const PlayerState& state);
  void AddRoomMakers(Main& main);
  void PassWeightsOn(Main& main);
  void NoteDemands(const Main& main, const PlayerState& state);

  std::vector<Goal> _list;
  std::vector<double> _offeredAt = std::vector<double>(UpgradeId::Length, Never);
  std::vector<UpgradeId> _missed;  // steps of earlier lives whose conditions can be met now
  double _missedAt = -Never;
  std::array<bool, InstantId::Length> _triedInstantActions{};
  std::array<bool, LoopId::Length> _triedLoopActions{};
};

}  // namespace autoplay
