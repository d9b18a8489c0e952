/*
 * Times whole battles between five allies and five enemies, once as if the player were away and
 * once at the screen. The setup builds a game, one attack shared by all allies and a callback that
 * makes a fighter for each ally. Each iteration clears the field, summons both sides and lets the
 * battle run until one side has nobody alive. The casts of all battles are added up, both for the
 * throughput and as proof that blows were struck.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <array>
#include <deque>

#include "game/allies/Allies.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/battle/skills/AttackSkill.h"
#include "game/battle/skills/SkillCombination.h"
#include "game/Main.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/SkillNameKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Game.h"

namespace {

// Five friends against five enemies, until one side has fallen, with enough life on both sides for some
// hundred blows. Items are casts.
void FiveAgainstFive(benchmark::State& state, bool isAway) {
  // Both sides draw on these numbers: 200 life, 4 attack and 1 for whatever else is asked.
  struct Place : IBaseStats {
    double Get(StatusId status) const override {
      return status == StatusKind::maxHp ? 200 : status == StatusKind::attack ? 4 : 1;
    }
  };
  const Place place;
  Game game;
  Main& main = *game;
  main.executedOfflineBonus = !isAway;

  BattleUnitContainer battle(main);
  // A deque leaves its elements in place when it grows at the end, so references to earlier minds
  // outlast each emplace_back.
  std::deque<OrderedSkillCombination> minds;
  const auto blow =
      std::make_shared<Attack_Skill>(SkillNameId(SkillNameKind::Tackle), CastedSkillKind::physical, 10, 2.f);
  battle.fighter = [&](AllyId kind) -> std::optional<AllyFighter> {
    Ally& ally = *(*main.allies)[kind];
    return AllyFighter{kind,
                       place,
                       ally,
                       ally.attributes(),
                       ally.additionalEffects(),
                       minds.emplace_back(SkillPlan{.defaultSkill = blow})};
  };
  std::vector<AllyId> party;
  for (const Ally& ally : main.allies->List()) party.push_back(ally.kind);
  // Keeps the first five allies of the list.
  party.resize(5);
  const std::array<EnemyId, 5> enemies{EnemyKind::wolf, EnemyKind::slime, EnemyKind::orc, EnemyKind::bird,
                                       EnemyKind::goblin};

  int64_t casts = 0;
  for (auto _ : state) {
    minds.clear();
    battle.EraseAllUnits();
    battle.SummonAllAlly(party, Neutral_MagStats::GetInstance());
    battle.SummonAllEnemy(enemies, place);
    // Time jumps from one skill to the next instead of passing in fixed steps.
    while (battle.AnyAllyIsAlive() && battle.AnyEnemyIsAlive())
      battle.GetProgress(battle.GetSecondsToTheNextSkill());
    // Counted now, because the next iteration erases the units.
    for (const auto* side : {&battle.Allies(), &battle.Enemies()})
      for (const BattleUnit* unit : *side) casts += unit->SkillCastedCount;
  }
  if (casts == 0) state.SkipWithError("nobody has struck a blow");
  state.SetItemsProcessed(casts);
  // Casts per battle: 3000 casts in 10 iterations give 300.
  state.counters["casts"] = static_cast<double>(casts) / static_cast<double>(state.iterations());
}
BENCHMARK_CAPTURE(FiveAgainstFive, away, true)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FiveAgainstFive, at_the_screen, false)->Unit(benchmark::kMicrosecond);

}  // namespace
