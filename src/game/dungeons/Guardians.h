#pragma once

#include <cstdint>
#include <deque>
#include <span>
#include <string>

#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

struct Main;

// What the game knows of a guardian before anybody has met him.
struct GuardianData {
  DungeonId dungeon;
  GuardianKeyId key;
  EnemyId enemy;
  InstantId killAll;  // the errand that visits him with all keys at once
  int tier;           // of progress, for who has beaten him
};

// Somebody who holds a dungeon of his own, behind a door that takes a key each time.
class Guardian {
 public:
  // Keys come back by themselves, one an hour, up to a number that grows with the hero's rank. They last
  // through every life.
  class Key : public ICooldown {
   public:
    Key(Main& main, const GuardianData& guardian) : _main(main), _guardian(guardian) {}

    int64_t Value() const;
    int64_t Max() const;
    void Add(int64_t value);  // below 0: spends them
    void Truncate() { Add(0); }
    std::string Detail() const;  // what it takes to get in, and what there is

    float RemainTime() const override;
    void SetRemainTime(float seconds) override;
    float MaxTime() const override { return 3600; }

   private:
    Main& _main;
    const GuardianData& _guardian;
  };

  Guardian(Main& main, const GuardianData& a_data) : data(a_data), key(main, a_data), _main(main) {}

  const GuardianData& data;
  Key key;

  // With all keys at once, without a fight.
  void KillAll();
  void KillAllForAscend();  // if the errand is open to the hero, and he has won here before
  std::string KillAllExplanation() const;
  std::string GuardianKeySentence() const;  // what would be wasted; or nothing
  // So many clears were reckoned for the time away. Those for which there was no key are taken back; the rest
  // drop what they drop, and leave one key for the reward to take.
  int Reckon(int clears);

 private:
  Main& _main;
};

class Guardians {
 public:
  explicit Guardians(Main& main);

  // Null: it's none of theirs.
  Guardian* operator[](EnemyId enemy);
  Guardian* operator[](DungeonId dungeon);
  Guardian* operator[](GuardianKeyId key);
  static std::span<const GuardianData> All();

  // Before a ritual takes the rank, and the keys with it; if the player has bought that and wishes it.
  void KillAllGuardiansForAscend();
  std::string AllKeySentences() const;

 private:
  Main& _main;
  std::deque<Guardian> _guardians;
};
