#pragma once

#include <cstdint>
#include <deque>
#include <span>
#include <string>

#include "game/dealings/Dealing.h"
#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

struct Main;

// The fixed data of a guardian.
struct GuardianData {
  DungeonId dungeon;
  GuardianKeyId key;
  EnemyId enemy;
  InstantId killAll;  // the instant action that uses all keys at once
  int tier;           // the progress tier that a clear records
};

// A boss with a dungeon of its own. Each clear of it uses one key.
class Guardian {
 public:
  // One key is gained per hour of play. The limit is 1 until the first clear, then the ritual rank + 1. Keys
  // outlast reincarnation.
  class Key final : public ICooldown {
   public:
    Key(Main& main, const GuardianData& guardian);

    int64_t Value() const { return _value; }
    int64_t Max() const;
    void Add(int64_t value);  // negative: spends keys
    void GoOn(float seconds);
    std::string Detail() const;  // "Key : 1 (2/3 ...40m)"

    float MaxTime() const override { return 3600; }

   private:
    const Main& _main;
    const GuardianData& _guardian;
    int64_t& _value;  // in the save
  };

  Guardian(Main& main, const GuardianData& a_data) : data(a_data), key(main, a_data), _main(main) {}

  const GuardianData& data;
  Key key;

  // Uses all keys: the drops and defeats of that many fights, without fighting.
  void KillAll();
  // Also if this life hasn't come to the instant action yet.
  bool CanKillAll() const;
  std::string KillAllExplanation() const;
  std::string GuardianKeySentence() const;  // the keys that can be used; empty if there are none
  // Settles `clears` that were extrapolated for time away. Clears without a key are taken back, the others
  // pay their drops. One key is left for the clear reward to take. Returns the clears that stand.
  int SettleClears(int clears);

 private:
  Main& _main;
};

class Guardians {
 public:
  explicit Guardians(Main& main);

  // Null: no guardian's.
  Guardian* operator[](EnemyId enemy);
  Guardian* operator[](DungeonId dungeon);
  Guardian* operator[](GuardianKeyId key);
  static std::span<const GuardianData> All();

  // Before a ritual or reincarnation: uses up all keys if the player has bought this and the option is on.
  void KillAllGuardiansForAscend();
  std::string AllKeySentences() const;  // without the keys that will be used up by that

 private:
  bool KillsBeforeRitual(const Guardian& guardian) const;

  Main& _main;
  std::deque<Guardian> _guardians;
};

// The use of one key, as a part of the reward for the dungeon that it opens.
std::shared_ptr<Normal_Dealing> GuardianKey_Dealing(GuardianKeyId key, DungeonId dungeon);
