#pragma once

#include <random>
#include <set>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

class DealingList;
class Discoveries;
class Game;
class UpgradeAction;
struct Main;

// Explores a game without spending time: it wins every fight, has the highest rank, and has the full limit of
// whatever an available action, dungeon or routine can produce repeatedly. Everything else is decided by the
// game's own code: conditions, prices, limits, steps that exclude each other, scenario guides,
// reincarnations.
//
// It prefers choices that were made least often, so that several explorers together see all branches.
class Explorer {
 public:
  Explorer(Game& game, Discoveries& discoveries, unsigned seed = 0);

  // Does everything that is possible in this life, the ending last.
  void Live();
  // A life without a scenario, one in each scenario, and a last one with the highest number of lives. Returns
  // the scenarios that couldn't be chosen, or whose ending couldn't be reached.
  std::vector<std::string> LiveAllLives();

 private:
  bool Reincarnate(VarnelId scenario);
  void Recalculate();

  // Supplies
  bool IsPlentiful(AnyId stock) const;
  bool IsSustainable(const DealingList& cost) const;
  void Supply(AnyId stock);  // from now on, in this life
  void Supply(const DealingList& gains);
  void Refill(AnyId stock);
  void Prepare(const DealingList& cost, const DealingList& gains);
  void SupplyWhatTheRulesGive();

  // One round through everything that is available
  void Work();
  void RunErrands();
  void Fight();
  void Meet(EnemyId enemy, bool isRepeatable);
  void Practise();
  void Befriend();
  void Forge();
  void TakeSteps();
  bool Take(UpgradeAction& step);
  void Choose();
  void CollectRewards();

  void NoteWhatIsOpen();
  void NoteObstacles();
  std::string Shortage(const DealingList& cost, double factor) const;
  bool Reach(AnyId id);  // true the first time in this life

  Game& _game;
  Main* _main;
  Discoveries& _discoveries;
  std::mt19937 _dice;
  bool _isMoving = false;                           // this round has changed something
  std::set<std::pair<const KindType*, int>> _done;  // in this life
  std::vector<bool> _plentifulResources, _plentifulResearch;
  std::set<HardmodeId> _clearedModes;
};
