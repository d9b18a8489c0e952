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

// Goes through a game as somebody to whom time is nothing: he wins every fight, has the highest rank, and
// whatever an open job, errand, dungeon or routine yields again and again he has up to its limit. All else
// holds for him as for a player, because the game itself decides it: conditions, prices, limits, choices that
// close each other, the guides of the scenarios, what a reincarnation takes away.
//
// He prefers the choices that have been made least, so that several explorers together see all branches.
class Explorer {
 public:
  Explorer(Game& game, Discoveries& discoveries, unsigned seed = 0);

  // Does everything that this life allows, its ending last.
  void Live();
  // A life without a scenario, one under each, and a last one with the count of lives at its highest. Returns
  // the scenarios that couldn't be chosen in their turn, or led to a dead end.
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

  // One round through what is on offer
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
