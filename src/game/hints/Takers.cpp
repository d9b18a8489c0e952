/*
 * Lists what uses up a resource by itself at the moment. Takers asks one system after another, and
 * each part first checks that a thing is switched on. TakerList then lets the thing report its
 * costs through Highlight and adds a line only if the resource is among them. The order of the
 * calls is the order of the lines, and Text cuts off the end, so moving a call changes what the
 * player gets to see.
 */
#include "game/hints/Takers.h"

#include <algorithm>
#include <initializer_list>
#include <span>
#include <utility>
#include <vector>

#include "engine/Text.h"
#include "game/actions/Doppelganger.h"
#include "game/actions/LoopActions.h"
#include "game/alchemy/Alchemy.h"
#include "game/allies/Allies.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Routines.h"
#include "game/routines/WillRoutines.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Holds a reference to Main and the lines for one resource, in the order in which they were added.
class TakerList {
 public:
  TakerList(const Main& main, ResourceId resource) : _main(main), _resource(resource) {}

  void AddWhole(Word taker, double toKeep) {
    _lines.push_back(Sentence(taker, toKeep > 0
                                         ? Sentence(Word("takesAllAbove"), _main.numbers.tDigit(toKeep))
                                         : Name(Word("takesAll"))));
  }

  // The arguments are a thing, and what its Highlight needs to know besides.
  template <class Thing, class... Which>
  void AddIfCosts(const std::string& name, const std::string& place, const Thing& thing, Which... which) {
    // Starts empty for each thing, so that the costs found are those of this thing alone.
    Highlights touched;
    thing.Highlight(which..., touched);
    if (std::ranges::find(touched.costs, _resource) == touched.costs.end()) return;
    std::string line = Sentence(DomainSentence::A_brakets_B, name, place);
    // The same thing can lie in several cells of one queue, which would give identical lines. One
    // is enough.
    if (std::ranges::find(_lines, line) == _lines.end()) _lines.push_back(std::move(line));
  }

  std::string Text() const {
    constexpr size_t Most = 4;
    // `first` must not ask for more than there is, hence the minimum. Six lines give the first
    // four and the dots.
    return Join(std::span(_lines).first(std::min(_lines.size(), Most)), "\n") +
           (_lines.size() > Most ? "\n..." : "");
  }

 private:
  const Main& _main;
  const ResourceId _resource;
  std::vector<std::string> _lines;
};

void AddQueues(TakerList& list, Sloth& sloth) {
  for (const Queue& queue : sloth.Queues()) {
    if (!queue.Moving()) continue;
    // All cells of a moving queue count, not just the one whose turn it is. A cell may have
    // nothing behind it, hence the null check.
    for (const CellSetting& cell : queue.Cells()) {
      const ISlothable* const line = sloth.Get(cell.SlothId);
      if (line && line->Available()) list.AddIfCosts(line->Name(), Sloth::FullName(queue.kind), *line);
    }
  }
}

void AddRoutines(TakerList& list, const Main& main) {
  for (const Habit_Routine* const habit : main.routines->HabitRoutines()) {
    // Habits without a price are skipped before they are asked for their costs.
    if (habit->IsPractised() && habit->Price() > 0)
      list.AddIfCosts(Name(habit->kind), Name(ElementId(ElementKind::routine)), *habit);
  }
  for (const Will_Routine* const bonus : main.willRoutines->List()) {
    if (bonus->IsOn() && bonus->Lock().empty())
      list.AddIfCosts(Name(bonus->kind), Name(ElementId(ElementKind::will_routine)), *bonus);
  }
}

void AddParty(TakerList& list, const Main& main) {
  for (const Ally& ally : main.allies->List()) {
    // Both pairs have to be of one type for this list, so an automation of another class would
    // need a call of its own. The ally's kind is passed on because one automation serves all
    // allies.
    for (const auto& [automation, name] : {std::pair(&main.allies->autoSummon, OtherKind::Auto_Summon),
                                           std::pair(&main.allies->autoLevelUp, OtherKind::Auto_Level_Up)}) {
      if (automation->IsOn(ally.kind))
        list.AddIfCosts(ally.Name(), Name(OtherId(name)), *automation, ally.kind);
    }
  }
  for (const Equipment& recipe : main.equipments->List()) {
    // Only the initial costs are looked at, and they no longer matter once the piece is made.
    if (main.equipments->training.IsOn(recipe.kind) && !recipe.IsMade())
      list.AddIfCosts(Name(recipe.kind), Name(ElementId(ElementKind::party_equipment)), recipe.InitCosts);
  }
}

}  // namespace

std::string Takers(const Main& main, ResourceId resource) {
  TakerList list(main, resource);
  if (const Pot& pot = main.alchemy->pot; pot.Takes(resource))
    list.AddWhole(Word("potTakes"), pot.GetQuantityNotToAdd(resource));
  if (const ePointConvertor& converter = main.equipments->convertor;
      resource == ResourceKind::gold && converter.IsAutomatic())
    list.AddWhole(Word("converterTakes"), converter.ToKeep());
  for (const EatingSin* const sin :
       std::initializer_list<const EatingSin*>{main.gluttony.get(), main.greed.get()}) {
    for (const Eat_Routine* const food : sin->AutoEaten())
      list.AddIfCosts(Name(food->kind), Name(sin->words.name), *food);
  }
  AddQueues(list, *main.sloth);
  // May be null. The check for duplicates wouldn't catch work that a queue has selected, since
  // that line names the queue as its place.
  const LoopAction* const work = main.loopActions->processor.Selected();
  if (work && !main.doppelganger->workQueueIsMoving())  // else the queue has selected it
    list.AddIfCosts(Name(work->kind), Name(ElementId(ElementKind::loopAction)), *work);
  AddRoutines(list, main);
  AddParty(list, main);
  return list.Text();
}
