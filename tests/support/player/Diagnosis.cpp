/*
 * Puts into words what holds the automatic player back. DescribeNextGoal and Diagnose pick goals
 * from the player's state and pass them to Describe, which lists a goal's lacks and then the part
 * of its price that isn't owned yet. For a good whose estimated time is Never, WhyNoWay looks for
 * an action, a work or a dungeon that would yield it and says what stands against using that,
 * following the costs a few levels deep. Diagnose adds the scenario's ending if it isn't released,
 * the terms of the hero's attack and the hidden steps that are close.
 */
#include "support/player/Diagnosis.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <regex>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/allies/Allies.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/stats/Stats.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace autoplay {
namespace {

std::string NameOf(const Main& main, Good good) {
  if (good.IsResource()) return TableName(main, good.AsResource());
  return good.IsResearch() ? "research on " + TableName(main, good.AsAlly())
                           : "victories in " + TableName(main, good.AsDungeon());
}

std::string NameOf(const Main& main, const Way& way) {
  if (way.instantAction) return "action " + TableName(main, way.instantAction->kind);
  return way.loopAction ? "work " + TableName(main, way.loopAction->kind)
                        : "dungeon " + TableName(main, way.dungeon->kind);
}

std::string WhyNoVictory(const Main& main, const PlayerState& state, DungeonId kind) {
  const Dungeon* const dungeon = (*main.dungeons)[kind];
  if (!dungeon || !dungeon->IsActiveSelf()) return "the dungeon is not on offer";
  if (dungeon->Locked()) return "its obstacle is still there";
  if (!dungeon->CanChoose()) return "its restrictions aren't met";
  // The margin is the party's strength relative to that of the enemies, so dividing by it gives
  // theirs: a strength of 300 at a margin of 1.5 means enemies of 200. As 1.5 exceeds 1.3, the
  // text then adds that a victory is expected.
  const double strength = PartyStrength(main), margin = GuessOdds(main, *dungeon, true).margin;
  return fmt::format("lost {} times, party strength {} against enemies of {}{}", state.fights[kind].defeats,
                     Short(strength), Short(strength / margin),
                     margin > 1.3 ? " (a victory is expected now)" : "");
}

// Names the action or dungeon that would yield the good, and why it can't be used.
std::string WhyNoWay(Main& main, const PlayerState& state, Good good, int depth) {
  if (good.IsVictories()) return WhyNoVictory(main, state, good.AsDungeon());
  // Finds the first cost that blocks the purchase. A price above the limit is checked before the
  // supply, since no amount of gathering could cover it. If no cost blocks, a restriction is given
  // as the reason.
  const auto whyNot = [&](const Amounts& costs) -> std::string {
    for (const auto& [cost, value] : costs) {
      if (value > cost.Limit(main))
        return fmt::format("costs {} {} at a limit of {}", Short(value), NameOf(main, cost),
                           Short(cost.Limit(main)));
      // Explains the missing cost in turn. The depth ends the recursion where two goods are each
      // needed to get the other: starting at 0, the calls reach depth 3, which names its cost
      // without explaining it.
      if (!state.ways.IsRenewable(cost))
        return "needs " + NameOf(main, cost) +
               (depth < 3 ? " (" + WhyNoWay(main, state, cost, depth + 1) + ")" : "");
    }
    return "is restricted";
  };
  const auto yields = [&](std::initializer_list<const DealingList*> rewards) {
    Amounts gains;
    for (const DealingList* reward : rewards) gains.AddGains(main, *reward);
    return gains.Of(good) > 0;
  };
  Amounts costs;
  for (const InstantAction& action : main.instantActions->List()) {
    if (!action.IsActive() || !yields({&action.data.effect})) continue;
    costs.AddCosts(main, action.data.cost);
    return "action " + TableName(main, action.kind) + " " + whyNot(costs);
  }
  for (const LoopAction& action : main.loopActions->List()) {
    if (!action.IsActive() || !yields({&action.data.completeEffect, &action.data.progressEffect})) continue;
    costs.AddCosts(main, action.data.initCost);
    costs.AddCosts(main, action.data.progressCost);
    return "work " + TableName(main, action.kind) + " " + whyNot(costs);
  }
  // Here the yield is the estimate kept by Fights. Enemy drops are part of it only after a
  // victory, so an unbeaten dungeon isn't named for its drops.
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (dungeon.IsActiveSelf() && state.fights[dungeon.kind].yield.Of(good) > 0)
      return "dungeon " + TableName(main, dungeon.kind) +
             " yields it: " + WhyNoVictory(main, state, dungeon.kind);
  }
  return "no action, work or won dungeon yields it";
}

// Looks at the effect that the step's next clear would have, since the effect depends on the clear
// number. Only what is active counts, whether or not it can be paid.
std::string WhatRaises(Main& main, ResourceId resource) {
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (step->IsActive() && Improves(step->GetEffect(step->NextClearNum()), LimitOf(resource)))
      return "step " + TableName(main, step->Kind()) + " would raise it";
  }
  for (const InstantAction& action : main.instantActions->List()) {
    if (action.IsActive() && Improves(action.data.effect, LimitOf(resource)))
      return "action " + TableName(main, action.kind) + " would raise it";
  }
  return "no step or action on offer raises it";
}

std::string Describe(Main& main, const Lack& lack) {
  const std::string amount = Short(lack.amount);
  // The order is a bare number whose meaning depends on the kind of lack. The argument is used
  // only for its type: name(DungeonId()) with an order of 3 gives the name of dungeon 3.
  const auto name = [&]<class Id>(Id) { return TableName(main, Id(lack.order)); };
  switch (lack.kind) {
    using enum Lack::Kind;
    case Step:
      return "step " + name(UpgradeId()) + (lack.amount > 1 ? " x" + amount : "");
    case Victories:
      return fmt::format("{} victories in {} (has {})", amount, name(DungeonId()),
                         main.SR.clearNum_Dungeon[DungeonId(lack.order)]);
    case Obstacle:
      return "the obstacle of " + name(DungeonId()) + " cleared";
    case Stock:
      return amount + " " + name(ResourceId());
    case Room:
      return fmt::format("room for {} {} (the limit is {}, {})", amount, name(ResourceId()),
                         Short(Good(ResourceId(lack.order)).Limit(main)),
                         WhatRaises(main, ResourceId(lack.order)));
    case Rank:
      return fmt::format("rank {} (has {}, at best {})", amount, main.SR.rank, main.S.max_rank);
    case Status:
      return fmt::format("{} {} (has {})", amount, name(StatusId()),
                         Short(main.stats->Value(MultipleEffectKind::m_status, lack.order)));
    case RoutineLevel:
      return "level " + amount + " of " + name(RoutineId());
    case Equipment:
      return name(EquipmentId()) + " forged";
    case Member:
      return name(AllyId()) + " in the party" +
             (main.S.obtained_ally[AllyId(lack.order)] ? "" : " (not summoned yet)");
    case Research:
      return amount + " research on " + name(AllyId());
    case DarkRituals:
      return fmt::format("{} dark rituals (has {})", amount, main.S.darkritual_num);
    case Other:
      break;
  }
  static const std::regex markup("<[^>]*>|\n");
  const std::string words = std::regex_replace(lack.condition->Detail(main), markup, "");
  return words.empty() ? "a condition without words" : '"' + words + '"';
}

// The hidden steps whose conditions need no other hidden step, those of the main road first.
std::string HiddenSteps(Main& main) {
  constexpr size_t Most = 12;
  std::vector<std::pair<bool, std::string>> lines;
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (step->IsReleased() || step->IsCompleted()) continue;
    // A step may be released in several ways. The first one whose lacks are all within reach
    // stands for the step, and the break below keeps the step from being listed twice.
    for (const ConditionPtr& way : step->data.requireCondition.GetContents()) {
      std::vector<Lack> lacks;
      way->AddLacks(main, lacks);
      // A lack is far if the player can't work on it yet: a step that isn't active, victories in a
      // dungeon that isn't released, or a condition that has no text to show.
      const auto isFar = [&](const Lack& lack) {
        if (lack.kind == Lack::Kind::Step) {
          const UpgradeAction* const before = main.upgradeActions->Get(UpgradeId(lack.order));
          return !before || !before->IsActive();
        }
        if (lack.kind == Lack::Kind::Victories) return !main.SR.released_Dungeon[DungeonId(lack.order)];
        return lack.kind == Lack::Kind::Other && lack.condition->Detail(main).empty();
      };
      if (std::ranges::any_of(lacks, isFar)) continue;
      std::string line = fmt::format("  {}{} waits for", TableName(main, step->Kind()),
                                     step->data.isOnNext ? " (main road)" : "");
      for (const Lack& lack : lacks) line += (&lack == &lacks.front() ? " " : " and ") + Describe(main, lack);
      // The flag is inverted because false sorts before true: steps of the main road get false and
      // so come first. The stable sort below keeps the game's order within both groups.
      lines.emplace_back(!step->data.isOnNext, line + '\n');
      break;
    }
  }
  std::ranges::stable_sort(lines, {}, [](const auto& line) { return line.first; });
  std::string text;
  for (size_t i = 0; i < std::min(lines.size(), Most); ++i) text += lines[i].second;
  return text;
}

// The terms of the hero's attack, and the fighters' levels.
std::string Strength(const Main& main) {
  std::vector<std::string> terms, fighters;
  const EffectKind attack =
      EffectKind::Multiple(MultipleEffectKind::m_status, StatusId(StatusKind::attack).Order);
  for (const StatsType type : {StatsType::Additive, StatsType::Multiplicative}) {
    for (const Stats::Term& term : main.stats->Terms(attack, type))
      terms.push_back(
          fmt::format("{} {}{}", term.name, type == StatsType::Additive ? '+' : 'x', Short(term.value)));
  }
  for (const AllyId member : main.party->Fighters()) {
    const Ally& ally = *(*main.allies)[member];
    fighters.push_back(fmt::format("{} {} (level {} of {}, trained to {})", TableName(main, member),
                                   Short(StrengthOf(ally)), ally.Level(), ally.MaxLevel(),
                                   ally.LevelOf(AllyCostKind::physical)));
  }
  return fmt::format("Attack: {}\nParty: {}\n", fmt::join(terms, ", "), fmt::join(fighters, ", "));
}

// Picks the goals worth reporting. Other kinds, such as a dungeon or a recipe, count only when
// their weight shows that the main road needs them.
bool IsStory(const Goal& goal) {
  return goal.kind == Goal::Kind::Step || goal.kind == Goal::Kind::Obstacle || goal.weight >= Goals::MainRoad;
}

}  // namespace

std::string TableName(const Main& main, AnyId id) {
  return std::string(main.process.masterData->ids.ReplaceToNew(*id.Type, id.Name()));
}

// Infinite and huge numbers become a dash. From 1e5 on, log10 cut to an integer gives the
// exponent: for 2500000 it is 6.4, so 6, and the text is "2.50e6".
std::string Short(double number) {
  if (!std::isfinite(number) || number >= 1e299) return "-";
  if (number < 1e5) return number < 100 ? fmt::format("{:.3g}", number) : fmt::format("{:.0f}", number);
  const int exponent = static_cast<int>(std::log10(number));
  return fmt::format("{:.2f}e{}", number / std::pow(10, exponent), exponent);
}

std::string Duration(double seconds) {
  if (seconds < 2 * Minute) return fmt::format("{:.0f} s", seconds);
  return seconds < 2 * Hour ? fmt::format("{:.0f} min", seconds / Minute)
                            : fmt::format("{:.1f} h", seconds / Hour);
}

std::string Describe(Main& main, const PlayerState& state, const Goal& goal) {
  // Indexed by Goal::Kind, so the words must stay in the order of that enum.
  constexpr const char* Kinds[] = {"step", "hidden step", "obstacle of", "dungeon", "action",
                                   "work", "ally",        "recipe",      "dish",    "stock of"};
  std::vector<std::string> needs;
  for (const Lack& lack : goal.lacks) needs.push_back(Describe(main, lack));
  for (const auto& [good, amount] : goal.price) {
    const double missing = amount - good.Owned(main);
    // Skips what is already owned, and also an amount beyond the limit: an estimate of time would
    // mean nothing there, as the good can't be held in that quantity.
    if (!(missing > 0) || amount > good.Limit(main)) continue;
    const Way* const way = state.ways.Best(good, missing);
    const double seconds = state.ways.SecondsFor(good, missing);
    // If there is no way at all, the reason is given. A way that beats waiting is named with its
    // time, otherwise the time of waiting is shown. With 60 s by an action and 300 s by waiting,
    // the action is named.
    std::string how = seconds == Never ? WhyNoWay(main, state, good, 0)
                      : way && seconds < state.ways.SecondsByWaiting(good, missing)
                          ? Duration(seconds) + " by " + NameOf(main, *way)
                          : Duration(seconds) + " by waiting";
    // The estimate can be finite although the last run was lost. Then the defeats explain more
    // than a duration does.
    if (good.IsVictories() && seconds < Never && state.fights[good.AsDungeon()].defeatsInARow > 0)
      how = WhyNoVictory(main, state, good.AsDungeon());
    // For a dungeon that has no victory yet and lacks nothing else, the reason alone is the
    // message, so the usual list of needs is dropped.
    if (goal.kind == Goal::Kind::Victory && goal.lacks.empty() && good.Owned(main) == 0)
      return fmt::format("dungeon {}: {}", TableName(main, goal.about), how);
    needs.push_back(
        fmt::format("{} {} (has {}; {})", Short(amount), NameOf(main, good), Short(good.Owned(main)), how));
  }
  const std::string what =
      fmt::format("{} {}", Kinds[static_cast<int>(goal.kind)], TableName(main, goal.about));
  if (needs.empty()) return what + " can be paid; if it isn't taken, its reward is full or can't be given";
  return fmt::format("{} needs {}", what, fmt::join(needs, " and "));
}

std::string DescribeNextGoal(Main& main, const PlayerState& state) {
  const Goal* weightiest = nullptr;
  // The cap makes all goals of the main road and above equal. As only a higher rank replaces the
  // choice, the first of them in the list wins, not the one with the largest weight.
  const auto rank = [](const Goal& goal) { return std::min(goal.weight, Goals::MainRoad); };
  for (const Goal& goal : state.goals.List()) {
    if (IsStory(goal) && (!weightiest || rank(goal) > rank(*weightiest))) weightiest = &goal;
  }
  return weightiest ? Describe(main, state, *weightiest) : "nothing was on offer";
}

std::string Diagnose(Main& main, const PlayerState& state) {
  constexpr size_t Most = 15;
  std::vector<const Goal*> goals;
  for (const Goal& goal : state.goals.List()) {
    if (IsStory(goal)) goals.push_back(&goal);
  }
  std::ranges::stable_sort(goals, std::ranges::greater(), &Goal::weight);
  std::string text = goals.empty() ? "No step and no unbeaten dungeon is on offer.\n"
                                   : "On offer (* the main road, or what it needs):\n";
  for (size_t i = 0; i < std::min(goals.size(), Most); ++i)
    text += (goals[i]->weight >= Goals::MainRoad ? "* " : "  ") + Describe(main, state, *goals[i]) + '\n';
  if (goals.size() > Most) text += fmt::format("  and {} more\n", goals.size() - Most);
  if (const VarnelInfo* const scenario = main.process.masterData->varnels[main.S.currentVarnel];
      scenario && !main.SR.released_upgrade[scenario->UpgradeIdToClear])
    text += fmt::format("The scenario's ending, step {}, hasn't been released.\n",
                        TableName(main, scenario->UpgradeIdToClear));
  if (state.goals.demands.strength) text += Strength(main);
  if (const std::string hidden = HiddenSteps(main); !hidden.empty()) text += "Hidden steps:\n" + hidden;
  return text;
}

}  // namespace autoplay
