/*
 * Shows the routines that one sin can eat and carries out eating, cooking, automatic eating and
 * the typing of the amount to keep. The pages of gluttony and greed share all of it and differ
 * only in the sin and the help section they pass to the constructor. Refresh reads the Shift key
 * once, for the rows as well as the button text, and Click reads it again to choose between eating
 * some and eating all. A spot's row is the routine's id, which Get resolves, and its part says
 * which button or area is meant.
 */
#include "ui/sins/EatPage.h"

#include <algorithm>
#include <cmath>

#include "engine/Text.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/pages/Pins.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/settings/Shortcut.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/EffectKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/settings/OptionList.h"
#include "ui/widgets/AmountSetter.h"

// The sin is held by reference and has to outlive the page. The labels that never change are taken
// from its words here; what changes during play is set in Refresh.
EatPage::EatPage(Main& shown, EatingSin& sin, HelpSectionLabelListId section)
    : ListScreen(shown),
      _sin(sin),
      _title(LabelText(Name(sin.words.name))),
      _section(QString::fromStdString(std::string(section.Name()))),
      _byItself(LabelText(Name(sin.words.slot))),
      _powerLabel(LabelText(Name(sin.words.power))),
      _amount(MakePart<AmountSetter>(sin.words.amount)),
      _options(MakePart<OptionList>(sin.words.name)) {}

// The cast to a reference throws std::bad_cast if the id belongs to another kind of routine.
// Callers therefore pass only ids from this page's rows, and sort out spots without a row
// beforehand.
Eat_Routine& EatPage::Get(int id) const {
  return dynamic_cast<Eat_Routine&>(*(*main.routines)[RoutineId(id)]);
}

// `all` affects nothing but `blocked`: with Shift the amount that can be eaten must be above zero,
// without it CanEat decides. With 30 of 120 bites `progress` is 0.25, and it stops at 1 if the
// count exceeds the goal. A routine without a cook shortcut gets an empty `cook`, which Refresh
// also uses to see whether the page has such buttons.
EatRow EatPage::RowOf(const Eat_Routine& routine, bool all) const {
  const auto whole = [this](double number) { return main.numbers.tDigit(number); };
  const double exp = routine.CurrentExp(), next = routine.NextExp();
  const IShortcut* const cook = routine.CookShortcut();
  return {.id = routine.kind.Order,
          .name = LabelText(Name(routine.kind)),
          .raises = LabelText(routine.Raises()),
          .level = LabelText(routine.LevelText()),
          .count = LabelText(whole(exp) + " / " + whole(next)),
          .progress = std::clamp(exp / next, 0.0, 1.0),
          .pin = PinPlace(main, routine.kind),
          .blocked = !(all ? routine.HowMuchCanEat() > 0 : routine.CanEat()),
          .isOn = routine.IsOn(),
          .canSwitch = routine.CanSwitchAutoEat(),
          .keeps = LabelText(main.numbers.InField(double(routine.AmountRestriction()))),
          .cook = cook ? LabelText(routine.CookLabel()) : QString(),
          .canCook = cook && cook->Available() && cook->CanClick()};
}

void EatPage::Refresh() {
  const bool all = IsShiftHeld();
  std::vector<EatRow> rows;
  for (const Eat_Routine* routine : _sin.List())
    if (routine->IsShown()) rows.push_back(RowOf(*routine, all));
  // Higher pin places come first, and equal ones keep the order of the sin's list, which is why
  // the sort must be stable. Places of -1, 2, -1 and 5 become 5, 2, -1 and -1.
  std::ranges::stable_sort(rows, std::greater(), &EatRow::pin);
  // This has to look at the rows before they are moved away in the next step.
  _hasCooks = std::ranges::any_of(rows, [](const EatRow& row) { return !row.cook.isEmpty(); });
  _rows.Set(std::move(rows));

  const double share = _sin.CurrentExp() / _sin.MaxExp();
  // Only the fullness is clamped. At 45 of 60 it is 0.75 and the text says 75 percent; at 66 of 60
  // it stays at 1 while the text says 110.
  _fullness = std::clamp(share, 0.0, 1.0);
  _percent = QString::fromStdString(FormatNumber(100 * share, "F1") + '%');
  _power = LabelText(main.numbers.tDigit(_sin.Power(), {.decimal_point = 1}));
  _button = LabelText(all ? Name(Word("eatAll")) : Name(_sin.words.verb));
  _hasSwitches = _sin.AutoEatSlotNum() > 0;
  _hasFields = _sin.AutoSlotIsImproved();
  // The options are a screen of their own, which gets its new state through this call.
  _options->Refresh();
  emit changed();
}

void EatPage::Click(Spot at) {
  if (at.row < 0) return;
  Eat_Routine& routine = Get(at.row);
  // Cook and Switch are picked out first; a click on any other part of the row eats. Shift matters
  // only there, not for the two buttons.
  if (at.part == Cook) {
    if (IShortcut* cook = routine.CookShortcut(); cook && cook->CanClick()) cook->OnClick();
  } else if (at.part == Switch) {
    routine.SwitchAutoEat();
  } else if (IsShiftHeld()) {
    routine.EatAll();
  } else {
    routine.ClickViaShortcut();
  }
}

std::vector<Command> EatPage::Commands(Spot at) {
  if (at.row < 0) return {};
  if (at.part == Field) return {Typing(at)};
  // The commands below hold the routine itself and not its place in the list, so sorting the rows
  // anew doesn't redirect them. Unlike Click they ignore Shift, because eating some and eating all
  // are separate entries.
  Eat_Routine& routine = Get(at.row);
  const Command autoEat = {Name(DomainSelectionWord::toggle_default), [&routine] { routine.SwitchAutoEat(); },
                           true, [&routine] { return routine.CanSwitchAutoEat(); },
                           [] { return Name(Word("noPlaceFree")); }};
  if (at.part == Switch) return {autoEat};
  const auto notEnough = [] { return Sentence(DomainSentence::Resource_Lack_Announce); };
  std::vector<Command> commands = {{Name(_sin.words.verb), [&routine] { routine.ClickViaShortcut(); }, true,
                                    [&routine] { return routine.CanEat(); }, notEnough},
                                   {Name(OtherId(OtherKind::UseAll)), [&routine] { routine.EatAll(); }, true,
                                    [&routine] { return routine.HowMuchCanEat() > 0; }, notEnough}};
  if (_sin.AutoEatSlotNum() > 0) commands.push_back(autoEat);
  if (IShortcut* cook = routine.CookShortcut())
    commands.push_back({routine.CookLabel(), [cook] { cook->OnClick(); }, true,
                        [cook] { return cook->CanClick(); },
                        [this, cook] { return ReasonOf(main, cook->WhyNot()); }});
  commands.push_back({Name(OtherId(OtherKind::Tips)), [this] { help(_section); }});
  return commands;
}

std::shared_ptr<const IPopUpInfo> EatPage::Info(Spot at) {
  // The parts up to Field are answered before Get is called. Fullness and Summary belong to the
  // page and need no routine, so their spots must not reach the lookup.
  if (at.part == Fullness) return _sin.Info();
  if (at.part == Summary) return main.routines->SummaryInfo(_sin.words.group);
  if (at.part == Switch)
    return MakePopUpInfo([this](PopUp& popUp) {
      popUp.title = Name(_sin.words.slot);
      const bool isAllowed = IsOn(main, OptionKind::enableAutoEatGluttony);
      // The last line counts the free slots: with 3 slots of which 1 is assigned, it shows 2.
      popUp.words = Name(isAllowed ? Word("usesAllEachSecond") : Word("autoIsOff")) + "\n" +
                    Name(OtherId(OtherKind::Automation_slot)) + ": " +
                    std::to_string(_sin.AutoEatSlotNum() - _sin.AssignedSlotNum());
    });
  if (at.part == Field) return MakePopUpInfo([](PopUp& popUp) { popUp.title = Name(Word("amountKept")); });
  const Eat_Routine& routine = Get(at.row);
  const IShortcut* const cook = routine.CookShortcut();
  if (at.part != Cook) {
    return MakePopUpInfo(
        [this, &routine, cook](PopUp& popUp) {
          // Shift is read when the pop-up is filled, not when Info is called.
          routine.Explain(popUp, IsShiftHeld());
          if (!IsMobile(main.process)) return;
          // There the row also offers these.
          if (const double all = routine.HowMuchCanEat(); all > 0)
            popUp.AddSection(Name(OtherId(OtherKind::UseAll)), routine.CostText(all));
          if (cook) popUp.AddSection(routine.CookLabel(), cook->Info());
        },
        [&routine](Highlights& highlights) { routine.Highlight(highlights); });
  }
  if (!cook) return nullptr;
  return MakePopUpInfo(
      [cook](PopUp& popUp) {
        popUp.title = cook->Name();
        popUp.words = cook->Description();
        popUp.AddSection("", cook->Info());
      },
      [cook](Highlights& highlights) { cook->Highlight(highlights); });
}

std::optional<AnyId> EatPage::Thing(Spot at) const {
  // The comparison relies on the order of Part: Eat comes first, so the other buttons and the
  // areas of the page lie above it and yield nothing.
  return at.row < 0 || at.part > Eat ? std::nullopt : std::optional<AnyId>(RoutineId(at.row));
}

std::optional<ShortcutId> EatPage::Shortcut(Spot at) const {
  if (at.part != Cook) return Screen::Shortcut(at);
  const IShortcut* const cook = Get(at.row).CookShortcut();
  return cook ? std::optional(cook->Id()) : std::nullopt;
}

bool EatPage::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers) {
  if (key != Qt::Key_A || at.part != Cook) return false;
  // The key counts as handled even if the shortcut is missing or can't be clicked at the moment.
  if (IShortcut* cook = Get(at.row).CookShortcut(); cook && cook->CanClick()) cook->UseAll();
  return true;
}

// With Shift also what the player wants to keep.
bool EatPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) {
  if (key != Qt::Key_E) return false;
  // E alone passes true, Shift with E passes false.
  _sin.EatAllWithWindow(!(with & Qt::ShiftModifier));
  return true;
}

void EatPage::keep(int id, const QString& typed) { Get(id).TypeAmountRestriction(typed.toStdString()); }

// The sin is dereferenced here, so main must have created it before the page is made.
GluttonyPage::GluttonyPage(Main& shown) : EatPage(shown, *shown.gluttony, HelpSectionLabelList::gluttony) {}
GreedPage::GreedPage(Main& shown) : EatPage(shown, *shown.greed, HelpSectionLabelList::greed) {}
