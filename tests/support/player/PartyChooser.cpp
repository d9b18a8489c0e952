/*
 * Decides who is in the party, in which order, with which skills and in which formation. Each call
 * first looks for reasons to leave things alone: a run in progress, or a recent choice made under
 * the same circumstances. Allies who are new come along once; otherwise the strongest are gathered
 * around the hero and the required allies, and tuned against the dungeon that is hardest to get
 * past but closest to being won. Trials are made with the real party in the game, so the final
 * arrangement must always follow them. The odds are guessed anew at the end, because they depend
 * on the party.
 */
#include "support/player/PartyChooser.h"

#include <algorithm>
#include <cmath>

#include "game/allies/Allies.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/SkillMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FormationKind.h"
#include "support/player/Quests.h"

namespace autoplay {
namespace {

using Members = std::vector<AllyId>;

// Changes the party as the party page allows it. Members that can't be removed stay.
void Arrange(Main& main, const Members& wanted) {
  Party& party = *main.party;
  if (party.Members() == wanted) return;
  // Backwards, so that a removal doesn't shift the places still to be visited.
  for (auto index = static_cast<int>(party.Members().size()); index-- > 0;) {
    if (std::ranges::count(wanted, party.Members()[static_cast<size_t>(index)]) == 0) party.RemoveAt(index);
  }
  int place = 0;
  for (const AllyId ally : wanted) {
    if (!party.Contains(ally)) {
      CallHome(main, ally);
      party.Add(ally);
    }
    // The party may not accept the ally. He then takes no place, and the next one moves up
    // instead.
    if (!party.Contains(ally)) continue;
    // Moves him forward one place at a time: if A, B, C are wanted and the party is A, C, B, then
    // B takes one step from index 2 to 1. Members who couldn't be removed end up behind the wanted
    // ones.
    for (auto index = static_cast<int>(std::ranges::find(party.Members(), ally) - party.Members().begin());
         index > place; --index)
      party.Move(index, -1);
    ++place;
  }
}

// The hero, the required allies, and then the strongest, up to the party's size.
Members BestParty(const Main& main, const PlayerState& state, const Members& required) {
  const auto worth = [&](const Ally* ally) {
    const bool makesRoom = std::ranges::any_of(ally->passiveSkill(), [&](const LevelEffect& gift) {
      return std::ranges::count(state.goals.demands.room, gift.Effect().EffectType, LimitOf) > 0;
    });
    // The share of special levels raises an ally's worth: 20 at level 40 gives 0.5, and so a
    // factor of 1.25. A level of 0 counts as 1 to avoid dividing by zero.
    const double gift = static_cast<double>(ally->LevelOf(AllyCostKind::special)) /
                        static_cast<double>(std::max<int64_t>(ally->Level(), 1));
    // While progress stalls, the huge factor puts allies who raise a demanded limit before
    // practically all others, however weak they are.
    return StrengthOf(*ally) * (1 + gift / 2) * (makesRoom && state.StallLevel() > 0 ? 1e6 : 1);
  };
  std::vector<const Ally*> others;
  for (const Ally& ally : main.allies->List()) {
    if (ally.ToShowCandidate(true) && ally.kind != AllyKind::You &&
        std::ranges::count(required, ally.kind) == 0 && state.style.Uses(System::Allies))
      others.push_back(&ally);
  }
  // Stable, so equally worthy allies keep the order of the list and the party doesn't change
  // without need.
  std::ranges::stable_sort(others, std::ranges::greater(), worth);
  Members party{AllyKind::You};
  std::ranges::copy_if(required, std::back_inserter(party),
                       [](AllyId ally) { return ally != AllyKind::You; });
  for (const Ally* ally : others) party.push_back(ally->kind);
  // The cut is made from the end: the strongest others go first, but required allies are dropped
  // too if there are more of them than places.
  party.resize(std::min(party.size(), static_cast<size_t>(main.party->MaxAllyNum())));
  return party;
}

// Tries parties of different sizes and orders: fighters take turns, so weak ones slow down strong ones, but
// the first fighter takes the blows.
void TryPartiesAgainst(Main& main, const PlayerState& state, const Dungeon& dungeon, const Members& full,
                       size_t fewest) {
  std::vector<std::pair<double, Members>> trials;
  const auto tryOut = [&](const Members& members, double liking) {
    // The odds are read from the party in the game, so each trial really rearranges it.
    Arrange(main, members);
    trials.emplace_back(liking * GuessOdds(main, dungeon, true).margin, members);
  };
  // The full party gets a bonus of a tenth, so another one must be clearly better to replace it.
  tryOut(full, 1.1);
  // `fewest` must be at least 1, since the size is unsigned and counts down. At the full number of
  // fighters the members behind them stay in the party; smaller trials leave them out.
  for (size_t size = std::min<size_t>(full.size(), Party::NumberOfFighters); size >= fewest; --size) {
    Members members(full.begin(), size == Party::NumberOfFighters
                                      ? full.end()
                                      : full.begin() + static_cast<ptrdiff_t>(size));
    tryOut(members, 1);
    // The same fighters with the first one moved to the back: H, A, B becomes A, B, H, and A takes
    // the blows instead.
    std::rotate(members.begin(), members.begin() + 1, members.begin() + static_cast<ptrdiff_t>(size));
    tryOut(members, 1);
  }
  std::ranges::stable_sort(trials, std::ranges::greater(), [](const auto& trial) { return trial.first; });
  // After many defeats against the estimate, try other parties too: the estimate must be wrong.
  const int defeats = state.fights[dungeon.kind].defeatsInARow;
  // Each trial gets two defeats before the next one has its turn: 4 and 5 defeats select the third
  // best, 6 and 7 the fourth. The remainder leads back to the best after the last.
  const bool isPuzzled = defeats >= 4 && trials.front().first > 1.5;
  Arrange(main, trials[isPuzzled ? static_cast<size_t>(defeats / 2) % trials.size() : 0].second);
}

// Chooses each fighter's skill. A skill with a price is for hard fights, unless its cost regenerates fast
// enough.
void TeachSkills(Main& main, const PlayerState& state, const Dungeon& dungeon, bool isHard) {
  bool hasChanged = false;
  for (const AllyId member : main.party->Fighters()) {
    Ally& ally = *(*main.allies)[member];
    SkillId best;
    // The default skill sets the mark to beat. If nothing does, `best` stays empty and the ally is
    // left without a preferred skill.
    double most = DamagePerSecond(main, ally, nullptr, dungeon);
    for (const PreferredSkill& skill : main.skills->List()) {
      if (!skill.IsActive() || !skill.data.skill || !ally.CanLearn(skill)) continue;
      Amounts price;
      price.AddCosts(main, skill.data.cost);
      const auto lasts = [&](const Amount& cost) {
        const double refill = state.ways.SecondsByWaiting(cost.good, cost.value);
        // For a skill with an interval of 4 seconds, the cost must grow back in less than 2. In a
        // hard fight it's enough that it grows back at all and that the limit exceeds five times
        // the cost, such as 51 for a cost of 10.
        return refill < skill.data.skill->interval / 2 ||
               (isHard && refill < Never && cost.good.Limit(main) > 5 * cost.value);
      };
      double damage = DamagePerSecond(main, ally, &*skill.data.skill, dungeon);
      // If no damage got through, prefer skills with many elements.
      if (state.fights[dungeon.kind].hasStalled)
        damage *= std::pow(2, std::max<ptrdiff_t>(std::ssize(skill.data.skill->attributes) - 1, 0));
      // The mark rises only for skills he can keep up, so one that is too expensive doesn't hide a
      // weaker but lasting one. A skill without a price passes, as there is no cost to check.
      if (damage > most && std::ranges::all_of(price, lasts)) best = skill.kind, most = damage;
    }
    if (best == ally.PreferredSkill()) continue;
    ally.SetPreferredSkill(best);
    hasChanged = true;
  }
  // Applied once after all the changes, and not at all if each fighter keeps his skill.
  if (hasChanged) main.party->Apply();
}

void ChooseFormation(Main& main) {
  // The order decides if both routines are released: the magical formation comes first.
  const FormationId formation =
      main.SR.released_element[ElementKind::sorcerer_routine] ? FormationKind::magical
      : main.SR.released_element[ElementKind::tamer_routine]  ? FormationKind::friendly
                                                              : FormationKind::physical;
  main.formations->SetIsAuto(formation, true);
}

// Of the dungeons with defeats and no victory in this life, the one with the best chance; null if there is
// none.
const Dungeon* FindChallenge(const Main& main, const PlayerState& state) {
  const Dungeon* challenge = nullptr;
  for (const Dungeon& dungeon : main.dungeons->List()) {
    const Fights::Record& record = state.fights[dungeon.kind];
    if (record.defeatsInARow == 0 || main.SR.clearNum_Dungeon[dungeon.kind] > 0 || !dungeon.CanChoose())
      continue;
    // A strict comparison, so the earlier dungeon wins a tie.
    if (!challenge || record.odds.margin > state.fights[challenge->kind].odds.margin) challenge = &dungeon;
  }
  return challenge;
}

}  // namespace

bool PartyChooser::operator()(Main& main, PlayerState& state) {
  Members required;
  for (const AllyId ally : AllyId::All()) {
    // A demand for an ally runs until a set time and counts only if he has been obtained.
    if (state.goals.demands.memberUntil[static_cast<size_t>(ally.Order)] > state.now &&
        main.S.obtained_ally[ally])
      required.push_back(ally);
  }
  const bool isAskedFor =
      !std::ranges::all_of(required, [&](AllyId ally) { return main.party->Contains(ally); });
  const bool isOverdue = state.now - _chosenAt > 20 * Minute;
  // A running fight isn't disturbed, unless the choice is more than twenty minutes old or was
  // marked as provisional with -Never.
  if (state.fights.IsInTheMiddleOfARun() && !isOverdue && _chosenAt > -Never) return false;

  // New allies have to wait while a required one is still missing from the party.
  if (Members newcomers = NewAllies(main, state); !newcomers.empty() && !isAskedFor) {
    Arrange(main, BestParty(main, state, newcomers));
    // Marks this party as provisional. The next call then passes both checks of age and either
    // brings the next newcomers or makes a regular choice.
    _chosenAt = -Never;
    return true;
  }
  const Dungeon* const challenge = FindChallenge(main, state);
  const DungeonId challenged = challenge ? challenge->kind : DungeonId();
  const Fights::Record& record = state.fights[challenged];
  // Turns defeats into steps that call for a new choice. Normally every second one counts, as 4
  // and 5 both give 2 and 6 gives 3; in a fight that has stalled, each does.
  const int defeats = !challenge ? 0 : record.hasStalled ? record.defeats : record.defeats / 2;
  if (required == _required && challenged == _challenge && defeats == _defeats &&
      state.now - _chosenAt < 10 * Minute)
    return false;
  _required = required;
  _challenge = challenged;
  _defeats = defeats;
  _chosenAt = state.now;

  const Members best = BestParty(main, state, required);
  Arrange(main, best);
  // Other sizes and orders are tried only if the margin is above 0.2, meaning that the party would
  // win with less than five times its numbers. The hero and the required allies set the smallest
  // size.
  if (challenge && !challenge->data.IsOnlyForYou && state.fights[challenged].odds.margin > 0.2)
    TryPartiesAgainst(main, state, *challenge, best, std::min(required.size() + 1, best.size()));

  // Skills are always measured against some dungeon: the challenge, else the last one played, else
  // the first that can be chosen.
  const Dungeon* opponent = challenge ? challenge : (*main.dungeons)[main.SR.lastPlayedDungeon];
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!opponent && dungeon.CanChoose()) opponent = &dungeon;
  }
  // The pointer serves as `isHard`: only a dungeon with defeats and no victory justifies expensive
  // skills. The party must be final here, since only its fighters are taught.
  if (opponent && main.elements->IsShown(ElementKind::skill_party))
    TeachSkills(main, state, *opponent, challenge);
  if (main.elements->IsShown(ElementKind::formation)) ChooseFormation(main);
  state.fights.GuessAnew();
  return true;
}

// The next few allies who haven't been in the party yet. Without progress it starts again with all allies.
Members PartyChooser::NewAllies(const Main& main, const PlayerState& state) {
  // Forgets who came along only when the stall level rises, not while it stays high; otherwise the
  // same allies would return on every call.
  if (state.StallLevel() > _stallLevel) _hasComeAlong = {};
  _stallLevel = state.StallLevel();
  Members newcomers;
  // After the first reincarnation, newcomers are tried only while progress stalls.
  if (main.S.reincarnation_num > 0 && _stallLevel == 0) return newcomers;
  for (const Ally& ally : main.allies->List()) {
    bool& hasComeAlong = _hasComeAlong[static_cast<size_t>(ally.kind.Order)];
    // One place is kept for the hero, so a party of 4 takes at most 3 newcomers. Those who don't
    // fit aren't marked and get their turn in a later call.
    if (hasComeAlong || !ally.ToShowCandidate(true) || std::ssize(newcomers) + 1 >= main.party->MaxAllyNum())
      continue;
    // An ally who is already in the party is marked as well, but isn't a newcomer.
    hasComeAlong = true;
    if (!main.party->Contains(ally.kind)) newcomers.push_back(ally.kind);
  }
  return newcomers;
}

}  // namespace autoplay
