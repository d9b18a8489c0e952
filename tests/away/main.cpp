// quellmar_away: random situations of the game, each played and missed side by side. What differs is printed.
#include <fmt/format.h>

#include <cmath>
#include <cstdio>
#include <random>

#include "engine/Frame.h"
#include "engine/Text.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/alchemy/Alchemy.h"
#include "game/clock/OfflineBonus.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/equipment/Equipments.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitAllocation.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/routines/WillRoutines.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothTemplates.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

// In seconds, the unit of all lengths here.
constexpr double Minute = 60, Hour = 3600;

// What the hero does in a situation, decided by its seed. Both games get the same.
class Plan {
 public:
  // The same seed gives the same situation only if both games are in the same state, because many
  // draws choose from lists that depend on it.
  Plan(Main& main, uint32_t seed) : _main(main), _luck(seed) {}

  // Returns what it is.
  std::string Begin() {
    const auto multiply = [this](SingleEffectId factor, double by) {
      // The factor is captured by value, because the registered function is called long after this
      // one has returned.
      _main.stats->Register(factor, {"a trial", StatsType::Multiplicative, [by](const Main&) { return by; }});
    };
    // Nearly the whole absence counts, so that habits, which get all of it, have the same time as the work.
    multiply(SingleEffectKind::offline_factor_m, 1e9);
    _main.stats->Register(SingleEffectKind::offline_factor_a,
                          {"a trial", StatsType::Additive, [](const Main&) { return 1e4; }});
    // An absence has no boosts and no rare enemies, which take the place of others.
    multiply(SingleEffectKind::rare_enemy_spawn_chance, 0);
    _main.S.used_PemanentResource = {};
    FillStores();
    // Templates fill the queues themselves, so they replace the ordinary work and fights instead
    // of joining them.
    if (Chance(0.08)) {
      BeginTemplates();
    } else {
      BeginWork();
      BeginFights();
      if (Chance(0.3)) Enqueue(DomainQueue::OtherQueue, 3);
    }
    // Comes last in both cases, so that automation runs beside whatever the queues and the hero
    // do.
    BeginAutomation();
    // Moves the text out, so a plan can begin only once.
    return std::move(_text);
  }

 private:
  // Each call takes numbers from the shared generator. Adding, removing or reordering calls
  // therefore changes what every later draw decides, and a known seed then means another
  // situation.
  bool Chance(double probability) { return std::bernoulli_distribution(probability)(_luck); }
  // Needs a count of at least 1. For 0 the subtraction would wrap around to the largest size_t.
  size_t Below(size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(_luck); }

  void FillStores() {
    // Half of the situations keep the stores of the save.
    if (Chance(0.5)) return;
    for (Resource* resource : _main.resources->List()) {
      if (!resource->IsReleased() || !resource->HasLimit()) continue;
      // 0 empties the store, 1 fills half of it, 2 fills it up, and 3 leaves it as it is. For a
      // limit of 200 that means 0, 100, 200 or no change.
      const size_t to = Below(4);
      if (to < 3) resource->SetValue(resource->Max() * static_cast<double>(to) / 2);
    }
    _text += "stores changed; ";
  }

  void BeginWork() {
    // One case in five has no work, two use the queue with up to four lines, and two start a
    // single action by hand.
    const size_t way = Below(5);
    if (way == 0) return;
    if (way < 3) return Enqueue(DomainQueue::LoopActionQueue, 4);
    std::vector<LoopAction*> possible;
    for (LoopAction& action : _main.loopActions->List()) {
      if (action.CanClick()) possible.push_back(&action);
    }
    if (possible.empty()) return;
    LoopAction* const action = possible[Below(possible.size())];
    action->ExecuteClick();
    _text += "by hand " + Name(action->kind) + "; ";
  }

  void BeginFights() {
    // Two cases in five have no fight, one uses the queue, and two send the hero directly into a
    // dungeon.
    const size_t way = Below(5);
    if (way < 2) return;
    if (way == 2) return Enqueue(DomainQueue::DungeonQueue, 3);
    std::vector<Dungeon*> possible;
    for (Dungeon& dungeon : _main.dungeons->List()) {
      // A dungeon that doesn't work offline would differ by design, so it isn't a candidate.
      if (dungeon.CanChoose() && dungeon.data.WorkInOffline) possible.push_back(&dungeon);
    }
    if (possible.empty()) return;
    Dungeon* const dungeon = possible[Below(possible.size())];
    dungeon->Sneak();
    _text += "in " + Name(dungeon->kind) + "; ";
  }

  void BeginTemplates() {
    _main.S.purchasedNum_RubyItem[RubyItemKind::slothTemplateSlot] = 1;
    for (const int number : {1, 2}) {
      _text += fmt::format("template {}: ", number);
      // Each template ends with a line that starts the other one: 3 - 1 = 2 and 3 - 2 = 1. The two
      // therefore alternate for as long as the time lasts.
      Enqueue(DomainQueue::LoopActionQueue, 3, SlothId{SlothKind::slothTemplate, 3 - number});
      if (Chance(0.5)) Enqueue(DomainQueue::DungeonQueue, 2);
      // Gets nothing but the number, so the queues have to be filled before it.
      _main.slothTemplates->Register(number);
    }
  }

  // What goes on by itself, when the hero can or soon will.
  void BeginAutomation() {
    // Draws first and adds to the text only on success, so the printed line names just what was
    // switched on.
    const auto begins = [this](const char* what) {
      if (!Chance(0.3)) return false;
      _text += fmt::format("{}; ", what);
      return true;
    };
    const auto switchOn = [this](OptionKind option) { _main.S.options_isOn[OptionId(option).Order] = true; };
    if (begins("devotion")) {
      _main.S.activated_autoDevote = true;
      const std::vector<Will_Routine*>& wills = _main.willRoutines->List();
      // Exactly one will routine is switched on, chosen at random.
      _main.willRoutines->Switch(*wills[Below(wills.size())], true);
    }
    if (begins("rituals")) switchOn(OptionKind::autoSacredRitual);
    if (begins("a plan")) {
      const std::span<const RoutineId> kinds = Routines::ForAutomaticHabits();
      // A reference into the saved state: the lines are replaced in place, and the change of slot
      // below has to come after that.
      std::vector<AHA_Cell>& plan = _main.S.aha_slots[0].cells;
      plan.clear();
      for (int line = 0; line < 4; ++line)
        plan.push_back({kinds[Below(kinds.size())], 1 + static_cast<int>(Below(20))});
      _main.habitAllocation->ChangeSlot(AHA_Slot_Id(0));
    }
    if (begins("deposits")) {
      switchOn(OptionKind::equipmentAutoConvert);
      _main.equipments->convertor.Deposit();  // or habits spend the gold until the first one
    }
    if (begins("meals and examining")) {
      switchOn(OptionKind::enableAutoEatGluttony);
      // The casts give both pointers their common base type, without which the list has no single
      // element type. The game keeps the ownership.
      for (EatingSin* sin :
           {static_cast<EatingSin*>(_main.gluttony.get()), static_cast<EatingSin*>(_main.greed.get())}) {
        const auto& list = sin->List();
        // The same place can be drawn more than once, so between one and three end up switched on.
        for (int place = 0; place < 3 && !list.empty(); ++place) list[Below(list.size())]->SetIsOn(true);
        // Three more slots, so that everything switched on above finds room.
        _main.stats->Register(MultipleEffectKind::m_slot_num, sin->words.slot.Order,
                              {"a trial", StatsType::Additive, [](const Main&) { return 3.0; }});
      }
    }
  }

  // Fills a queue with random lines from what is possible now, and switches it on. `last` is a
  // line added after the drawn ones, which the templates use to pass on to each other. If nothing
  // is possible, the queue stays as it was.
  void Enqueue(QueueId kind, size_t most, std::optional<SlothId> last = {}) {
    std::vector<SlothId> possible;
    const auto offer = [&](SlothKindId slothKind, int count) {
      for (int index = 0; index < count; ++index) {
        const SlothId id{slothKind, index};
        const ISlothable* const action = _main.sloth->Get(id);
        // Null for everything but instant actions, which have a second condition of their own
        // below.
        const InstantAction* const errand =
            slothKind == SlothKind::instantAction ? (*_main.instantActions)[InstantId(index)] : nullptr;
        // What can't go on during an absence is left out, or the comparison would report a
        // difference that is intended.
        if (action && action->Available() && action->CanWorkInOffline() &&
            (!errand || errand->data.canWorkInOffline))
          possible.push_back(id);
      }
    };
    if (kind == DomainQueue::DungeonQueue) {
      offer(SlothKind::dungeon, DungeonId::Length);
    } else {
      offer(SlothKind::instantAction, InstantId::Length);
      if (kind == DomainQueue::LoopActionQueue) {
        // Keeps at most the first twelve, and never enlarges the list thanks to the minimum.
        // Without the cut, errands could crowd out the loop actions offered next.
        possible.resize(std::min<size_t>(possible.size(), 12));  // some errands among the work
        offer(SlothKind::loopAction, LoopId::Length);
      }
    }
    if (possible.empty()) return;
    std::vector<CellSetting> cells;
    // Between 1 and `most` lines. The same action may be drawn for several of them.
    for (size_t lines = 1 + Below(most); lines > 0; --lines) {
      // The 1 stands twice, so it is drawn in two cases of five.
      constexpr uint32_t Counts[] = {1, 1, 3, 20, 500};
      cells.push_back(NewCell(possible[Below(possible.size())]));
      cells.back().Count.Count = Counts[Below(std::size(Counts))];
    }
    if (last) cells.push_back(NewCell(*last));
    Queue& queue = (*_main.sloth)[kind];
    // With a last line both settings are certain and nothing is drawn. A template that ran just
    // once or waited at a blocked line would never reach the other.
    queue.SetEnableLoop(last || Chance(0.8));
    queue.SetEnableSkip(last || Chance(0.8));
    queue.OverrideAll(cells);
    queue.SetEnabled(true);
    // Read back from the queue, so the text shows the settings that are in force.
    _text += queue.EnableLoop() ? "loop" : "once";
    if (queue.EnableSkip()) _text += ", skip";
    for (const CellSetting& cell : cells)
      _text += fmt::format(", {} {}", cell.Count.Count, _main.sloth->Get(cell.SlothId)->Name());
    _text += "; ";
  }

  Main& _main;
  std::mt19937 _luck;
  std::string _text;
};

struct Measure {
  // More than a label: Compare chooses its rules by how the name begins.
  std::string name;
  double value;
};

// Gold counts with what is deposited, since the last deposit may be up to ten seconds old. Less than 1e-8 of
// its limit counts as none: habits and examining leave that little, now more, now less.
double Stock(const Main& main, ResourceId kind) {
  // With a limit of 1e6, gold below 0.01 counts as none before the deposits are added.
  const double stock = main.S.current_resource[kind];
  if (kind != ResourceKind::gold) return stock;
  return (stock < 1e-8 * (*main.resources)[kind].Max() ? 0 : stock) + main.S.goldBank_equipment.value;
}

// Compare pairs the lists by position, so two calls have to give the same measures in the same
// order, whatever the state of the game.
std::vector<Measure> Measured(const Main& main) {
  std::vector<Measure> all;
  for (const LoopId kind : LoopId::All())
    all.push_back({"runs of " + Name(kind), static_cast<double>(main.S.clearNum_loop[kind])});
  for (const InstantId kind : InstantId::All())
    all.push_back({"uses of " + Name(kind), static_cast<double>(main.S.clearNum_instant[kind])});
  for (const DungeonId kind : DungeonId::All())
    all.push_back({"wins in " + Name(kind), static_cast<double>(main.S.clearNum_dungeon[kind])});
  for (const Habit_Routine* routine : main.routines->HabitRoutines()) {
    if (routine->Data().effect.empty())  // else what it has brought counts
      all.push_back({"level of " + Name(routine->kind), static_cast<double>(routine->Level())});
  }
  for (const ResourceId kind : ResourceId::All()) {
    // Stamina goes up and down all the time, will counts below, and each level of a class gives practice.
    constexpr ResourceKind Left[] = {ResourceKind::stamina, ResourceKind::will, ResourceKind::warriorPoint,
                                     ResourceKind::sorcererPoint, ResourceKind::tamerPoint};
    if (std::ranges::any_of(Left, [kind](ResourceId left) { return left == kind; })) continue;
    // Each kind gives exactly one measure on either path, which keeps the positions equal even
    // where a pot is involved.
    const Pot& pot = main.alchemy->pot;  // empties the stores of what it takes each second
    if (pot.Takes(kind))
      all.push_back({"stock in the pot of " + Name(kind), pot.GetIngredient(kind)});
    else
      all.push_back({"stock of " + Name(kind), Stock(main, kind)});
  }
  // The last devotion may be up to a minute old.
  all.push_back({"levels of will", static_cast<double>(main.willRoutines->CurrentSumLevel()) +
                                       main.S.current_resource[ResourceKind::will]});
  all.push_back({"ranks", static_cast<double>(main.SR.rank)});
  all.push_back({"gluttony", main.S.currentExp_gluttony});
  all.push_back({"greed", main.S.currentExp_greed});
  double victories = 0;
  // Summed over all kinds, because luck decides which enemies appear, and single kinds would
  // differ too easily.
  for (const EnemyId kind : EnemyId::All()) victories += main.S.defeated_enemy[kind];
  all.push_back({"victories", victories});
  return all;
}

// What differs, line by line. `compareLevels`: habits had the same time, too.
std::string Compare(const std::vector<Measure>& before, const std::vector<Measure>& played,
                    const std::vector<Measure>& missed, double seconds, bool compareLevels) {
  std::string differences;
  for (size_t i = 0; i < before.size(); ++i) {
    const std::string& name = before[i].name;
    // Only the change since the common start counts, not the total, which could hide a difference
    // behind a large old stock.
    const double withPlay = played[i].value - before[i].value, without = missed[i].value - before[i].value;
    // The larger change sets the scale, so the result is the same whichever side brought more.
    // Levels are skipped below if play gains over 5 a second, which is 1800 in 360 seconds.
    const double larger = std::max(std::abs(withPlay), std::abs(without));
    // An absence brings at most 20 levels a second.
    if (name.starts_with("level") && (!compareLevels || withPlay > 5 * seconds)) continue;
    // Loot is a matter of luck, and comes by the dozen. Full stores go up and down a little.
    const double slack = name.starts_with("stock") ? 10 * std::sqrt(larger) + 0.01 * played[i].value + 10 : 3;
    // For 100 runs in play the tolerance is 15 + 3 = 18, so 80 away is reported and 83 isn't. A
    // stock that grew from 0 to 1000 may be off by about 150 + 336 = 486.
    if (std::abs(withPlay - without) > 0.15 * larger + slack)
      differences += fmt::format("    {}: {:.6g} in play, {:.6g} away\n", name, withPlay, without);
  }
  return differences;
}

// Returns whether both ways have brought the same. `days`: the length; 0: one of up to eight hours.
bool Try(uint32_t seed, double days) {
  std::mt19937 luck(seed);
  // Gives 2 to 18. Chapters up to 17 have a save of their own, with two digits as in chapter-02,
  // and 18 stands for the ninth life.
  const size_t chapter = 2 + luck() % 17;
  const std::string save = chapter > 17 ? "ninth-life" : fmt::format("chapter-{:02}", chapter);
  constexpr double Lengths[] = {6 * Minute, 20 * Minute, Hour, 3 * Hour, 8 * Hour};
  const double length = Lengths[luck() % std::size(Lengths)];
  // A given number of days replaces the drawn length: 2 days are 172800 seconds.
  const auto away = static_cast<float>(days > 0 ? days * 24 * Hour : length);

  Game played, missed;
  std::string text;
  // Both games go through exactly the same steps, so up to the measurement below they should be
  // equal. The text is the same both times, too.
  for (Game* game : {&played, &missed}) {
    game->Load(SourceFolder() / ("tests/saves/" + save + ".txt"));
    // What the save had running has to stop first, or it would mix with the plan.
    game->StopAll();
    text = Plan(**game, seed).Begin();
    // A moment for queues and automation to start, so that the measurement doesn't include the
    // beginning.
    game->Play(1.1);
  }
  // Measured in one game only, since both have had the same start. It serves as the base for both.
  const std::vector<Measure> before = Measured(*played);
  // An absence is credited with fewer seconds than it lasts. The other game plays just these, so
  // both get the same time for work.
  const float counts = NerfedSeconds(away, missed->stats->AddValue(SingleEffectKind::offline_factor_a),
                                     missed->stats->MulValue(SingleEffectKind::offline_factor_m));
  played.Play(counts, PhysicsStep);
  missed.worldSeconds += away;  // the computer sleeps
  // The missing game settles its absence while it plays on, so the other one gets the same two
  // seconds.
  played.Play(2);
  missed.Play(2);
  // Habits get the whole absence and not the shortened one, so their levels are compared only if
  // more than nine tenths of it count: for 3600 seconds, more than 3240.
  const std::string differences =
      Compare(before, Measured(*played), Measured(*missed), counts, counts > 0.9 * away);
  fmt::print("{} {}: {}, {:.0f} s, {}\n{}", differences.empty() ? "same" : "DIFFERS", seed, save, counts,
             text, differences);
  // A run of many situations takes long, and each result should be visible as soon as it is known,
  // even when the output goes to a file.
  std::fflush(stdout);
  return differences.empty();
}

}  // namespace

int main(int count, char** arguments) {
  const std::vector<double> numbers = [&] {
    // The defaults: seed 1, twenty situations, and lengths drawn from the list. Arguments replace
    // them from the left.
    std::vector<double> read = {1, 20, 0};
    for (int i = 1; i < count; ++i) {
      const std::optional<double> number = ParseDouble(arguments[i]);
      // Checked before the number is stored, so a fourth argument can't write past the end of the
      // three values.
      if (!number || i > 3) {
        fmt::print("quellmar_away [FIRST SEED] [HOW MANY] [DAYS AWAY]\n");
        std::exit(1);
      }
      read[static_cast<size_t>(i) - 1] = *number;
    }
    return read;
  }();
  int differing = 0;
  // Seeds follow one another, so a single differing situation can be repeated by giving its
  // printed seed and a count of 1. The length has to be given again if it was set.
  for (double i = 0; i < numbers[1]; ++i)
    differing += !Try(static_cast<uint32_t>(numbers[0] + i), numbers[2]);
  // The result is only printed. The exit status stays 0 even if situations differ.
  fmt::print("{} of {} situations brought something else.\n", differing, numbers[1]);
}
