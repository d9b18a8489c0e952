/*
 * Follows the player's runs through the dungeons and estimates what each would bring. Watch is
 * meant for every turn: it measures the party, lets WatchRun detect victories and defeats by
 * comparison with the last call, and then renews estimates that have grown old. A defeat stores
 * the party's strength, which Dares later compares with the present one, and the odds set how long
 * a run may last before it is given up.
 */
#include "support/player/Fights.h"

#include <algorithm>
#include <cmath>

#include "game/battle/Enemy.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/EnemyMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/stats/Stats.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace autoplay {
namespace {

// A longer run is given up: the enemies heal too fast or can't be hurt.
double LongestRun(const Odds& odds) { return std::clamp(8 * odds.seconds, 4 * Minute, 15 * Minute); }

// The average drops, as the bestiary shows them.
void AddDrops(Amounts& yield, const Main& main, EnemyId kind, double count) {
  using enum SingleEffectKind;
  const Enemy* const enemy = (*main.enemies)[kind];
  if (!enemy) return;
  const Stats& stats = *main.stats;
  // The chance is capped at 1 before it is multiplied by the count: 2 enemies at 80 percent and a
  // multiplier of 1.5 give 2 drops, not 2.4.
  const auto times = [&](double percent) {
    return count * std::min(percent * stats.MulValue(drop_chance) / 100, 1.0);
  };
  const auto addResource = [&](ResourceId resource, double amount, double percent) {
    const MultipleEffectId ofIt = MultipleEffectKind::m_resource_drop_amount;
    yield.Add(resource, times(percent) * (amount + stats.AddValue(ofIt, resource.Order)) *
                            stats.MulValue(ofIt, resource.Order) * stats.MulValue(resource_drop_amount));
  };
  for (const DropData& drop : enemy->data.DropList) {
    if (drop.kind == DropData::Kind::Resource) {
      addResource(drop.resource, drop.amount, drop.probability * stats.MulValue(resource_drop_chance));
    } else if (drop.kind == DropData::Kind::Research) {
      yield.Add(Good::Research(drop.ally), times(drop.probability * stats.MulValue(research_drop_chance)) *
                                               drop.amount * stats.MulValue(research_drop_amount));
    } else if (drop.kind == DropData::Kind::EnvySin) {
      yield.Add(ResourceKind::sin,
                count * drop.amount * enemy->dropList.EnvySin()->Probability(main, nullptr) / 100);
    }
  }
  const EnemyParameter& worth = enemy->data.EnemyParameter;
  addResource(ResourceKind::exp, worth.Exp, 100);
  for (const ResourceId seed :
       {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint}) {
    addResource(seed, worth.Pms_num * stats.MulValue(seeds_drop_amount) / 3,
                worth.Pms_probability * stats.MulValue(seeds_drop_chance));
  }
}

// The drops are only known after a victory.
Amounts YieldOf(const Main& main, const Dungeon& dungeon) {
  Amounts yield;
  yield.Add(Good::Victories(dungeon.kind), 1);
  yield.AddGains(main, dungeon.data.reward, main.stats->MulValue(SingleEffectKind::dungeon_reward));
  if (main.S.clearNum_dungeon[dungeon.kind] == 0) return yield;
  for (const FloorData& floor : dungeon.data.enemyList) {
    const std::vector<EnemyId> crowd = TypicalEnemies(main, floor);
    // Spreads the expected crowd evenly over the enemies that can appear: a crowd of 4 out of 10
    // entries counts each as 0.4.
    const double share = static_cast<double>(crowd.size()) / static_cast<double>(floor.enemies.size());
    for (const EnemyId enemy : floor.enemies) AddDrops(yield, main, enemy, share);
  }
  const double luck = main.stats->MulValue(SingleEffectKind::rare_enemy_spawn_chance);
  for (const RareEnemyData& rare : dungeon.data.rare_enemies)
    AddDrops(yield, main, rare.Enemy, dungeon.MaxFloor() * std::min(luck * rare.Possibility100 / 100, 0.5));
  return yield;
}

}  // namespace

void Fights::Watch(const Main& main, double now) {
  // Comes before WatchRun, because Lose stores this strength with a defeat.
  _strength = PartyStrength(main);
  WatchRun(main, now);
  if (std::abs(_strength - _strengthAtGuess) > 0.1 * _strength) GuessAnew();
  for (const Dungeon& dungeon : main.dungeons->List()) {
    Record& record = _records[static_cast<size_t>(dungeon.kind.Order)];
    // GuessAnew sets the time to -Never, which makes an estimate overdue at once.
    if (now - record.guessedAt < 2 * Minute || !dungeon.IsActiveSelf()) continue;
    record.guessedAt = now;
    record.odds = GuessOdds(main, dungeon);
    record.yield = YieldOf(main, dungeon);
    if (_strength > 1.2 * record.strengthAtDefeat) record.winRate = 1;
  }
}

void Fights::GuessAnew() {
  _strengthAtGuess = _strength;
  for (Record& record : _records) record.guessedAt = -Never;
}

void Fights::WatchRun(const Main& main, double now) {
  const DungeonProcessor& run = *main.dungeonProcessor;
  const DungeonId place = run.CurrentDungeon();
  const bool isOut = place != DungeonId();
  const bool isDown = isOut && run.unitsContainer.AnyEnemyIsAlive() && !run.unitsContainer.AnyAllyIsAlive();
  Record& record = _records[static_cast<size_t>(place.Order)];
  bool hasEnded = false;

  if (place != _place) {
    _runBegan = now;
    _isDown = false;
  }
  // The victory goes to the dungeon of the last call, since the player may have left it by now.
  // The rate moves a quarter of the way to 1, such as from 0.6 to 0.7.
  if (_place != DungeonId() && main.SR.clearNum_Dungeon[_place] > _victories) {
    Record& won = _records[static_cast<size_t>(_place.Order)];
    won.winRate += (1 - won.winRate) / 4;
    won.defeatsInARow = 0;
    if (_victories == 0) won.guessedAt = -Never;
    hasEnded = true;
  }
  // A defeat counts once, when the party goes down, not on each turn that it stays down. A run
  // that has just ended in victory can't also be given up for its length.
  if ((isDown && !_isDown) || (isOut && !hasEnded && now - _runBegan > LongestRun(record.odds))) {
    Lose(record, now);
    record.hasStalled = !isDown;
    _lastLost = place;
    hasEnded = true;
  }
  if (hasEnded) _runBegan = now;
  _isInTheMiddle = isOut && !hasEnded && !run.BeginsAnew();
  // Stored last, as the comparisons above need the values of the previous call.
  _place = place;
  _victories = main.SR.clearNum_Dungeon[place];
  _isDown = isDown;
}

void Fights::Lose(Record& record, double now) {
  ++_defeats;
  ++record.defeats;
  ++record.defeatsInARow;
  // Two defeats in a row take a rate of 1 to 0.7 and then to 0.49. The floor of 0.05 keeps it
  // above zero.
  record.winRate = std::max(0.7 * record.winRate, 0.05);
  record.strengthAtDefeat = _strength;
  record.lastDefeat = now;
}

bool Fights::Dares(DungeonId dungeon, double now) const {
  const Record& record = (*this)[dungeon];
  const double margin = record.odds.margin;
  // A close fight depends on luck, so it is tried twice.
  if (record.defeatsInARow < (margin > 0.8 ? 2 : 1)) return true;
  if (margin > 0.5 && _strength > 1.07 * record.strengthAtDefeat) return true;
  // Time also brings a new try. With a margin of 0.6 and a defeat at strength 100, the player
  // dares again above 107 or after 20 minutes.
  const double pause = margin > 0.8 ? 5 * Minute : margin > 0.4 ? 20 * Minute : Hour;
  return now - record.lastDefeat > pause;
}

}  // namespace autoplay
