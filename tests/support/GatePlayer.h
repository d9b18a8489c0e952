#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"
#include "support/SlowPlayer.h"

class Ally;
class Dungeon;

// Somebody who has been allowed past the gate: at home he plays on slowly, and now and then he goes out. He
// tries every new place, comes home when he has lost twice, and tries again when he has become stronger.
// Whatever he brings back goes into his friends.
//
//   GatePlayer player(game);
//   player.GrowUp();                                      // chapter one, without the waiting
//   player.home.PlayUntil([&] { return ...; });
//   player.news                                           // what he had never seen before, and when
class GatePlayer {
 public:
  explicit GatePlayer(Game& game);
  GatePlayer(const GatePlayer&) = delete;

  // In a hurry his purse is always full, and he wins wherever he may go in. False: he has found nothing to do
  // for so many seconds.
  bool Hurry(const std::function<bool()>& isOver, double patience = 60);
  // That way up to the permission to go out.
  void GrowUp();
  // He closes the game, and comes back after so long. Whatever he did goes on meanwhile.
  void Leave(double seconds);

  SlowPlayer home;

  struct News {
    double second;
    std::string what;
  };
  std::vector<News> news;
  int defeats = 0;
  double firstTrip = 0;          // when he first went out
  std::string Strength() const;  // for the curious

 private:
  void HaveEverything();
  bool TakePartInRituals();
  bool RaiseFriends();
  bool Exercise();
  bool ChooseParty();
  bool GoOutOrHome();
  bool Raise(Ally& ally);
  Dungeon* WhereTo() const;
  std::vector<ResourceId> Missing() const;
  double WorthOf(const Dungeon& dungeon, const std::vector<ResourceId>& missing) const;
  double Power() const;
  void Notice();
  void Tell(std::string what);

  Game& _game;
  double _since = 0;      // when he last went out or came home
  bool _hasLost = false;  // and lies there
  int _lostInARow = 0;
  std::array<double, DungeonId::Length> _powerAtDefeat{};
  std::vector<std::string> _known;
};
