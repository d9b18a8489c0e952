/*
 * Lets a test set up a battle with chosen allies and enemies and play it without a dungeon run.
 * Summon fills the battle from the fixture's members, so changes to hero, dungeon, attributes or
 * gifts have to come before it. Fight then advances the time, and Ally, Enemy and LastWords show
 * the outcome.
 */
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <list>
#include <string>
#include <vector>

#include "game/battle/BattleStats.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/battle/Enemy.h"
#include "game/battle/skills/AttackSkill.h"
#include "game/battle/skills/SkillCombination.h"
#include "game/content/rows/EnemyMasterData.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/SkillNameKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Game.h"

// Stats held as a plain array, indexed by the order of the status. Whatever isn't given is 0,
// except for the interval and the critical factor, which are set first so that given values can
// replace them.
struct Numbers : IBaseStats {
  Numbers(std::initializer_list<std::pair<StatusKind, double>> given) {
    of[StatusId(StatusKind::interval).Order] = 1;
    of[StatusId(StatusKind::criticalFactor).Order] = 2;
    for (const auto& [status, value] : given) of[StatusId(status).Order] = value;
  }
  double Get(StatusId status) const override { return of[status.Order]; }
  double& operator[](StatusKind status) { return of[StatusId(status).Order]; }

  std::array<double, StatusId::Length> of{};
};

inline SkillPtr Blow(double attack = 0, float interval = 1, Target target = Target::FirstEnemy,
                     std::vector<AttributeId> attributes = {},
                     CastedSkillId kind = CastedSkillKind::physical) {
  return std::make_shared<Attack_Skill>(SkillNameId(SkillNameKind::Tackle), kind, attack, interval,
                                        std::move(attributes), target);
}

// A battle whose allies and enemies the test chooses. The enemies come from the game's content, so a test
// should only compare them with each other.
class Battlefield : public testing::Test {
 protected:
  // All allies have the same numbers.
  void Summon(int allies, std::vector<EnemyKind> enemies, SkillPtr skill = Blow()) {
    std::vector<AllyId> party;
    for (int i = 0; i < allies; ++i) {
      party.push_back(AllyId(i + 1));
      minds.emplace_back(SkillPlan{.defaultSkill = skill});
    }
    auto mind = minds.begin();
    // The battle keeps this callback after Summon has returned, so it refers only to members of
    // the fixture and to its own copy of the iterator. Each call takes the next mind, which allows
    // one call for each ally.
    battle.fighter = [&, mind](AllyId kind) mutable {
      return AllyFighter{kind, hero, Neutral_MagStats::GetInstance(), attributes, gifts, *mind++};
    };
    battle.EraseAllUnits();
    battle.SummonAllAlly(party, Neutral_MagStats::GetInstance());
    battle.SummonAllEnemy(std::vector<EnemyId>(enemies.begin(), enemies.end()), dungeon);
  }

  BattleUnit& Ally(int index) { return *battle.Allies().at(index); }
  BattleUnit& Enemy(int index) { return *battle.Enemies().at(index); }

  // Plays the battle as a dungeon run does, from cast to cast. Returns its duration in seconds.
  double Fight(double seconds, float step = 10) {
    // Time passes in steps, and each step is cut at the next cast: with a step of 10 and a cast
    // due in 3 seconds, it advances by 3 and has 7 left. A step that has begun is finished while
    // both sides live, so Fight(25) can return 30.
    double fought = 0;
    while (fought < seconds && battle.AnyAllyIsAlive() && battle.AnyEnemyIsAlive()) {
      for (float rest = step; rest > 0 && battle.AnyAllyIsAlive() && battle.AnyEnemyIsAlive();) {
        const float next = std::min(rest, battle.GetSecondsToTheNextSkill());
        battle.GetProgress(next);
        rest -= next;
        fought += next;
      }
    }
    return fought;
  }

  static OrderedSkillCombination Knows(SkillPtr skill) {
    return OrderedSkillCombination({.defaultSkill = std::move(skill)});
  }
  // The word struct is needed because the method Enemy hides the type of that name here.
  struct Enemy& EnemyOf(EnemyId kind) {
    return *(*game->enemies)[kind];
  }
  // Finds the first enemy that has this element and no other, or nothing if there is none.
  EnemyKind OfElement(AttributeId element) {
    for (const auto& enemy : game->enemies->List()) {
      if (enemy.data.EnemyParameter.Attributes == std::vector{element}) return enemy.kind;
    }
    return EnemyKind::nothing;
  }

  std::string LastWords() { return game->battleLog->Lines().empty() ? "" : game->battleLog->Lines().back(); }

  // Must stay above the battle, which is built from it and has to be destroyed before it.
  Game game;
  BattleUnitContainer battle{*game};
  Numbers hero{{StatusKind::maxHp, 1000}, {StatusKind::attack, 100}, {StatusKind::m_attack, 100}};
  Numbers dungeon{{StatusKind::maxHp, 1000}, {StatusKind::attack, 100}};
  std::list<OrderedSkillCombination> minds;
  std::vector<AttributeId> attributes;
  std::vector<AdditionalEffectId> gifts;
};
