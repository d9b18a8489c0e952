/*
 * Builds the habit pages for the company, for will and for a class, each with a group of routines
 * and a panel beside it. The two lists turn the shown routines into rows and use the routine's id
 * as the row's id, so that a click or switch finds the routine again without a table of its own.
 * The talent panel instead cuts one explanatory text of the class into the parts that it displays.
 * All three read the game afresh in Refresh, while clicks and switches change the game and leave
 * the rows to the next Refresh.
 */
#include "ui/routines/RoutinePages.h"

#include "game/dealings/Dealing.h"
#include "game/Main.h"
#include "game/routines/ClassRoutines.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Routines.h"
#include "game/routines/SeparateRoutines.h"
#include "game/routines/WillRoutines.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RoutineKind.h"
#include "ui/model/Markup.h"
#include "ui/settings/OptionList.h"

namespace {

// The cast gives null when the kind is no Habit_Routine. The lists below dereference the result
// unchecked, so pass only kinds that are habit routines.
Habit_Routine* HabitRoutineOf(const Main& main, RoutineId kind) {
  return dynamic_cast<Habit_Routine*>((*main.routines)[kind]);
}

class CompanyList : public ChoiceList {
 public:
  explicit CompanyList(Main& shown) : ChoiceList(shown, Name(Word("whereLevelsGo")), "party") {
    _words = ProseText(Description(Word("whereLevelsGo")));
  }

  void Refresh() override {
    const Habit_Routine& cat = *HabitRoutineOf(main, RoutineKind::main_separate);
    std::vector<ChoiceRow> rows;
    for (const Separate_Routine* routine : main.separateRoutines->List()) {
      if (!routine->IsShown()) continue;
      ChoiceRow& row = rows.emplace_back(RowOf(*routine));
      row.locked = !routine->CanClick();
      // Being able to level up is not enough: the levels come from the main_separate routine, so
      // the row runs only while that is practised too.
      row.running = routine->CanLevelUp() && cat.IsPractised();
      if (row.locked) row.words = LabelText(routine->Needs());
    }
    SetRows(std::move(rows));
  }
  void Click(Spot at) override { toggle(at.row); }
  std::vector<Command> Commands(Spot at) override { return {Toggle(at.row)}; }
  void toggle(int id) override {
    Routine& routine = *(*main.routines)[RoutineId(id)];
    routine.SetIsOn(!routine.IsOn());
    // This follows the flip so that it works with the new state of the switch.
    main.separateRoutines->SetLevel();
  }
};

class WillList : public ChoiceList {
 public:
  explicit WillList(Main& shown)
      : ChoiceList(shown, Name(DomainOther::devote), "ritual", LabelText(Name(DomainOther::devote))) {
    // This part is refreshed by hand at the start of Refresh below.
    _options = MakePart<OptionList>(ElementKind::will_routine);
  }

  void Refresh() override {
    const WillRoutines& wills = *main.willRoutines;
    _options->Refresh();
    const std::string missing = wills.WaitsFor();
    // Something still missing takes precedence over the cooltime, which is shown only when
    // WaitsFor returns nothing.
    _note = LabelText(missing.empty() ? wills.CooltimeText() : missing);
    _switchName = wills.HasAutoDevote() ? LabelOf(OtherId(OtherKind::Auto_Devote)) : QString();
    _words = ProseText(wills.BonusText());
    const Habit_Routine& gain = *HabitRoutineOf(main, RoutineKind::willGain);
    std::vector<ChoiceRow> rows;
    for (const Will_Routine* routine : wills.List()) {
      if (!routine->IsShown()) continue;
      ChoiceRow& row = rows.emplace_back(RowOf(*routine));
      row.hasSwitch = wills.HasAutoDevote();
      row.ready = routine->CanClick();
      const std::string lock = routine->Lock();
      row.locked = !lock.empty();
      // The states build on each other: a served row is either waiting for will or possibly
      // running, but not both. With the switch on, no lock and too little will, the row waits,
      // even if will is being gained. Once the will suffices, it runs if it can be clicked or if
      // willGain is practised.
      const bool isServed = row.hasSwitch && row.isOn && !row.locked;
      row.waiting = isServed && routine->LacksWill();
      row.running = isServed && !row.waiting && (row.ready || gain.IsPractised());
      // At most one of these two replaces the row's own words, since a locked row is not served
      // and so cannot be waiting.
      if (row.locked) row.words = LabelText(lock);
      if (row.waiting) row.words = LabelText(Sentence(Word("waitingFor"), Name(DomainResource::will)));
    }
    SetRows(std::move(rows));
  }
  std::vector<Command> Commands(Spot at) override {
    std::vector<Command> commands{{Name(DomainOther::devote), [this, at] { Click(at); }, true,
                                   [this, at] { return Get(at.row).CanClick(); },
                                   [this, at] { return ReasonOf(main, Get(at.row).WhyNot()); }}};
    // The switch is offered only with auto devote, the same condition that gives the row its
    // switch in Refresh.
    if (main.willRoutines->HasAutoDevote()) commands.push_back(Toggle(at.row));
    return commands;
  }
  void Click(Spot at) override { main.willRoutines->Devote(Get(at.row)); }
  void toggle(int id) override { main.willRoutines->Switch(Get(id), !Get(id).IsOn()); }

 private:
  // The cast to a reference throws std::bad_cast for an id that belongs to another sort of
  // routine, so only ids from this list's rows may come here.
  Will_Routine& Get(int id) const { return dynamic_cast<Will_Routine&>(*(*main.routines)[RoutineId(id)]); }
};

}  // namespace

CompanyPage::CompanyPage(Main& shown) : HabitPage(shown, "company") {
  Add(Name(ElementId(ElementKind::familiar_routine)), "routine",
      {HabitRoutineOf(shown, RoutineKind::main_separate)});
  AddBeside(MakePart<CompanyList>(), "ChoiceList.qml");
}

WillPage::WillPage(Main& shown) : HabitPage(shown, "will") {
  Add(Name(ElementId(ElementKind::will_routine)), "routine", {HabitRoutineOf(shown, RoutineKind::willGain)});
  AddBeside(MakePart<WillList>(), "ChoiceList.qml");
}

ClassPage::ClassPage(Main& shown, ClassRoutineId kind) : HabitPage(shown, "class_routine") {
  Add(Name((*shown.classRoutines)[kind].Page()), "routine", shown.classRoutines->Of(kind));
  AddBeside(MakePart<TalentPanel>(kind), "TalentPanel.qml");
}

TalentPanel::TalentPanel(Main& shown, ClassRoutineId kind)
    : Screen(shown),
      _class((*shown.classRoutines)[kind]),
      _words(ProseText(Description(Word("talentPoints")))) {}

void TalentPanel::Refresh() {
  _talent = LabelText(_class.TalentText());
  _points = LabelText(Sentence(Word("talentPoints"), main.numbers.tDigit(_class.GetPoint())));
  // Its first line is the talent, which is already shown above in large type.
  const std::string text = _class.Explanation();
  // The text must have a first line, then the terms, then a blank line and the gains. In "T
  // 5\nA\nB\n\nC" the terms start at 4 and the gap is at 7, so the terms are the 3 characters
  // "A\nB", and the gains start at 9, after both line breaks.
  const size_t terms = text.find('\n') + 1, gap = text.find("\n\n");
  _terms = ProseLines(text.substr(terms, gap - terms));
  _terms.replaceInStrings(" % )", "&nbsp;%&nbsp;)");  // stays with its number
  _gains = ProseLines(text.substr(gap + 2));
  emit changed();
}
