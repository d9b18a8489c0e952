#pragma once

#include <array>
#include <vector>

#include "game/conditions/Condition.h"
#include "support/player/Goods.h"

namespace autoplay {

struct Mind;

// Something that the player would like to do, and what stands in the way.
struct Wish {
  enum class Kind {
    Step,
    Memory,    // a step of an earlier life that hasn't turned up yet
    Obstacle,  // in front of a dungeon
    Victory,
    Errand,
    Job,
    Friend,
    Recipe,
    Dish,
    Stock  // of what does him good by being owned
  };

  Kind kind;
  AnyId about;
  double weight = 1;        // he would wait so many times as long for it as for an ordinary step
  Amounts price;            // with the goods that its conditions ask for
  std::vector<Lack> lacks;  // what no work buys
  double seconds = 0;       // until he can have it

  double Order() const { return seconds / weight; }
};

// What the wishes ask of the systems that work beside the hero.
struct Demands {
  PerGood<double> most{}, least{};  // the highest and the lowest price that waits for a good; 0: none does
  PerGood<bool> missing{};          // he is working or waiting for it now
  PerGood<bool> needed{};           // it goes into what the story waits for
  std::vector<ResourceId> room;     // limits that are too low
  std::vector<RoutineId> routines;  // levels that are too low
  std::array<double, AllyId::Length> memberUntil{};  // has to be in the party until this second
  int64_t rank = 0;                                  // the lowest that he lacks; 0: none
  bool strength = false;
  bool darkRitual = false;

  bool NeedsRoom(ResourceId resource) const;
  // How often the price can be paid from what no wish waits for.
  double TimesSpare(const Main& main, const Amounts& price) const;
};

// Reads what is on offer. What he can't have yet passes its weight on to what would bring it nearer: a price
// above the limit to the steps that raise the limit, a lost fight to those that make him stronger.
class Wishes {
 public:
  static constexpr double MainRoad = 4;  // the weight of a step that leads on

  void Find(Main& main, const Mind& mind);

  const std::vector<Wish>& List() const { return _list; }  // the most urgent first
  // What only makes him better, and never ends: for when there is time.
  std::vector<Wish> Luxuries(Main& main, const Mind& mind) const;

  Demands demands;

  double SecondsOnOffer(UpgradeId step, double now) const;
  void NoteTried(AnyId errandOrJob);

 private:
  void AddSteps(Main& main, const Mind& mind);
  void AddDungeons(Main& main, const Mind& mind);
  void AddUntried(Main& main);
  void AddFriends(const Main& main, const Mind& mind);
  void AddRecipes(const Main& main);
  void AddMemories(const Main& main, const Mind& mind);
  void AddRoomMakers(Main& main);
  void PassWeightsOn(Main& main);
  void NoteDemands(const Main& main, const Mind& mind);

  std::vector<Wish> _list;
  std::vector<double> _offeredAt = std::vector<double>(UpgradeId::Length, Never);
  std::vector<UpgradeId> _missed;  // steps of earlier lives that wait for something he can do
  double _missedAt = -Never;
  std::array<bool, InstantId::Length> _triedErrands{};
  std::array<bool, LoopId::Length> _triedJobs{};
};

}  // namespace autoplay
