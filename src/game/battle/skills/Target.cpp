/*
 * Turns the choice in `who` into a list of units and into words for the player. The sides come
 * from the caster's own Allys and Enemys, so one Target serves both parties. Group choices collect
 * the living in the order of their side, and random ones then draw from that list. The result can
 * be empty, and some single choices can return a defeated unit.
 */
#include "game/battle/skills/Target.h"

#include <algorithm>

#include "engine/Random.h"
#include "game/battle/BattleUnit.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

using Units = std::vector<BattleUnit*>;

// Appends to what `targets` already holds, so a case can join both sides. A null `except` leaves
// nobody out.
void AddAlive(Units& targets, const Units& side, const BattleUnit* except = nullptr) {
  for (BattleUnit* unit : side) {
    if (unit->IsAlive() && unit != except) targets.push_back(unit);
  }
}

BattleUnit* FirstAlive(const Units& side) {
  const auto first = std::ranges::find_if(side, &BattleUnit::IsAlive);
  return first == side.end() ? nullptr : *first;
}

// Keeps `number` random ones, in the order drawn.
void Draw(Random& random, Units& targets, int number) {
  // A negative number draws nobody, and 5 out of 3 draws all 3.
  const int drawn = std::clamp(number, 0, static_cast<int>(targets.size()));
  for (int i = 0; i < drawn; ++i) {
    const int chosen = random.Range(i, static_cast<int>(targets.size()));
    // Moves the chosen unit to place i and shifts those between back by one. With A B C D, i = 0
    // and chosen = 2, the result is C A B D, and the next draw begins at A, so nobody is drawn
    // twice.
    std::rotate(targets.begin() + i, targets.begin() + chosen, targets.begin() + chosen + 1);
  }
  targets.resize(drawn);
}

}  // namespace

std::vector<BattleUnit*> Target::GetTargets(BattleUnit& caster) const {
  const Units &allys = caster.Allys(), &enemys = caster.Enemys();
  Units targets;
  switch (who) {
    case NextAlly:
      return {&caster.NextAlly()};
    case FirstAlly: {
      BattleUnit* const first = FirstAlive(allys);
      // With no living ally the caster stands in, so this list is never empty.
      return {first ? first : &caster};
    }
    case AllAlly:
      AddAlive(targets, allys);
      break;
    case AllAllyExceptForMyself:
      AddAlive(targets, allys, &caster);
      break;
    case MySelf:
      return {&caster};
    case FirstEnemy:
      if (enemys.empty()) break;
      if (BattleUnit* const first = FirstAlive(enemys)) return {first};
      // With all enemies defeated, the front one is still returned. Only a side without units
      // gives an empty list.
      return {enemys.front()};
    case FirstTwoEnemy:
      AddAlive(targets, enemys);
      // Only shortens: resizing a list of one to 2 would append a null pointer.
      if (targets.size() > 2) targets.resize(2);
      break;
    case AllEnemy:
      AddAlive(targets, enemys);
      break;
    case AllEnemyAndAlly:
      AddAlive(targets, enemys);
      AddAlive(targets, allys, &caster);
      break;
    case RandomOneEnemy:
      AddAlive(targets, enemys);
      Draw(caster.main.process.random, targets, 1);
      break;
    case RandomOneEnemyOrAlly:
      AddAlive(targets, enemys);
      AddAlive(targets, allys);
      Draw(caster.main.process.random, targets, 1);
      break;
    case RandomEnemy:
      AddAlive(targets, enemys);
      Draw(caster.main.process.random, targets, number);
      break;
  }
  return targets;
}

// Some choices share their wording, such as FirstEnemy and FirstTwoEnemy. `number` appears only
// for RandomEnemy.
std::string Target::Detail() const {
  switch (who) {
    case NextAlly:
      return Name(OtherId(OtherKind::next_ally));
    case FirstAlly:
      return Name(OtherId(OtherKind::first_ally));
    case AllAlly:
    case AllAllyExceptForMyself:
      return Name(OtherId(OtherKind::all_ally));
    case MySelf:
      return Name(OtherId(OtherKind::this_unit));
    case FirstEnemy:
    case FirstTwoEnemy:
      return Name(OtherId(OtherKind::first_enemy));
    case AllEnemy:
      return Name(OtherId(OtherKind::all_enemy));
    case AllEnemyAndAlly:
      return Name(OtherId(OtherKind::all_unit));
    case RandomOneEnemy:
      return Name(OtherId(OtherKind::random_enemy));
    case RandomOneEnemyOrAlly:
      return Name(OtherId(OtherKind::random_unit));
    case RandomEnemy:
      return Sentence(DomainSentence::RandomXXEnemies, number);
  }
  return {};
}
