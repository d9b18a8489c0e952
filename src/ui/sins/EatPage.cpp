#include "ui/sins/EatPage.h"

#include <algorithm>
#include <cmath>

#include "engine/Text.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/pages/Pins.h"
#include "game/routines/Routines.h"
#include "game/settings/Shortcut.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/stats/EffectKind.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/settings/OptionList.h"
#include "ui/widgets/AmountSetter.h"

namespace {

// The button that makes more of a dish is pointed at by itself.
constexpr int FirstCook = RoutineId::Length;
bool IsCook(int id) { return id >= FirstCook; }

}  // namespace

EatPage::EatPage(Main& shown, EatingSin& sin, HelpSectionLabelListId section)
    : ListScreen(shown),
      _sin(sin),
      _title(LabelText(Name(sin.words.name))),
      _section(QString::fromStdString(std::string(section.Name()))),
      _atOnce(LabelText(Name(Word("atOnce")))),
      _summary(LabelText(Name(OtherId(OtherKind::Effect_Summary_Label)))),
      _byItself(LabelText(Name(sin.words.slot))),
      _automatic(LabelOf(OtherId(OtherKind::Automation))),
      _powerLabel(LabelText(Name(sin.words.power))),
      _percentLabel(LabelOf(sin.words.name == ElementKind::greed_routine ? Word("examined") : Word("eaten"))),
      _amount(new AmountSetter(shown, sin.words.amount)),
      _options(new OptionList(shown, sin.words.name)) {
  _amount->setParent(this);
  _options->setParent(this);
}

Eat_Routine& EatPage::Dish(int id) const {
  return dynamic_cast<Eat_Routine&>(*(*main.routines)[RoutineId(IsCook(id) ? id - FirstCook : id)]);
}

EatRow EatPage::RowOf(const Eat_Routine& dish, bool all) const {
  const auto whole = [this](double number) { return main.numbers.tDigit(number); };
  const double exp = dish.CurrentExp(), next = dish.NextExp();
  const IShortcut* const cook = dish.CookShortcut();
  return {.id = dish.kind.Order,
          .cookId = FirstCook + dish.kind.Order,
          .name = LabelText(Name(dish.kind)),
          .raises = LabelText(dish.Raises()),
          .level = LabelText(dish.LevelText()),
          .count = LabelText(whole(exp) + " / " + whole(next)),
          .progress = std::clamp(exp / next, 0.0, 1.0),
          .pinned = PinPlace(main, dish.kind) >= 0,
          .blocked = !(all ? dish.HowMuchCanEat() > 0 : dish.CanEat()),
          .isOn = dish.IsOn(),
          .canSwitch = dish.CanSwitchAutoEat(),
          .keeps = QString::number(dish.AmountRestriction()),
          .cook = cook ? LabelText(dish.CookLabel()) : QString(),
          .canCook = cook && cook->Available() && cook->CanClick()};
}

void EatPage::Refresh() {
  const bool all = IsShiftHeld();
  std::vector<EatRow> rows;
  for (const Eat_Routine* dish : _sin.List())
    if (dish->IsShown()) rows.push_back(RowOf(*dish, all));
  std::ranges::stable_sort(rows, std::greater(),
                           [this](const EatRow& row) { return PinPlace(main, RoutineId(row.id)); });
  for (size_t i = 0; i < rows.size(); ++i) rows[i].striped = i % 2 == 0;
  _hasCooks = std::ranges::any_of(rows, [](const EatRow& row) { return !row.cook.isEmpty(); });
  _rows.Set(std::move(rows));

  const double share = _sin.CurrentExp() / _sin.MaxExp();
  _fullness = std::clamp(share, 0.0, 1.0);
  _percent = QString::fromStdString(FormatNumber(share, "P1"));
  _power = LabelText(main.numbers.tDigit(_sin.Power(), {.decimal_point = 1}));
  _button = LabelText(all ? Name(Word("eatAll")) : Name(_sin.words.verb));
  _hasSwitches = _sin.AutoEatSlotNum() > 0;
  _hasFields = _hasSwitches && _sin.AutoSlotIsImproved();
  _options->Refresh();
  emit changed();
}

void EatPage::Click(int id) {
  if (id < 0) return;
  Eat_Routine& dish = Dish(id);
  if (IsCook(id)) {
    if (IShortcut* cook = dish.CookShortcut(); cook && cook->CanClick()) cook->OnClick();
  } else if (IsShiftHeld()) {
    dish.EatAll();
  } else {
    dish.ClickViaShortcut();
  }
}

std::vector<Command> EatPage::Commands(int id) {
  if (id < 0) return {};
  Eat_Routine& dish = Dish(id);
  std::vector<Command> commands = {
      {Name(_sin.words.verb), [&dish] { dish.ClickViaShortcut(); }, true, [&dish] { return dish.CanEat(); }},
      {Name(OtherId(OtherKind::UseAll)), [&dish] { dish.EatAll(); }, true,
       [&dish] { return dish.HowMuchCanEat() > 0; }}};
  if (_sin.AutoEatSlotNum() > 0)
    commands.push_back({Name(DomainSelectionWord::toggle_default), [this, id] { toggle(id); }, true,
                        [&dish] { return dish.CanSwitchAutoEat(); }});
  if (IShortcut* cook = dish.CookShortcut())
    commands.push_back(
        {dish.CookLabel(), [cook] { cook->OnClick(); }, true, [cook] { return cook->CanClick(); }});
  commands.push_back({Name(OtherId(OtherKind::Tips)), [this] { help(_section); }});
  return commands;
}

std::shared_ptr<const IPopUpInfo> EatPage::Info(int id) {
  if (id == Fullness) return _sin.Info();
  if (id == Summary) return main.routines->SummaryInfo(_sin.words.group);
  if (id == Switch) return MakePopUpInfo([this](PopUp& popUp) { popUp.textPros[0] = Name(_sin.words.slot); });
  if (id == Field) return MakePopUpInfo([](PopUp& popUp) { popUp.textPros[0] = Name(Word("amountKept")); });
  const Eat_Routine& dish = Dish(id);
  if (!IsCook(id)) {
    return MakePopUpInfo([&dish](PopUp& popUp) { dish.Explain(popUp, IsShiftHeld()); },
                         [&dish](Highlights& highlights) { dish.Highlight(highlights); });
  }
  const IShortcut* const cook = dish.CookShortcut();
  if (!cook) return nullptr;
  return MakePopUpInfo(
      [cook](PopUp& popUp) {
        popUp.textPros[0] = cook->Name();
        popUp.textPros[1] = cook->Description();
        popUp.textPros[3] = cook->Info();
      },
      [cook](Highlights& highlights) { cook->Highlight(highlights); });
}

std::optional<AnyId> EatPage::Thing(int id) const {
  return id < 0 || IsCook(id) ? std::nullopt : std::optional<AnyId>(RoutineId(id));
}

std::optional<ShortcutId> EatPage::Shortcut(int id) const {
  if (!IsCook(id)) return Screen::Shortcut(id);
  const IShortcut* const cook = Dish(id).CookShortcut();
  return cook ? std::optional(cook->Id()) : std::nullopt;
}

bool EatPage::Press(int id, Qt::Key key, Qt::KeyboardModifiers) {
  if (key != Qt::Key_A || !IsCook(id)) return false;
  if (IShortcut* cook = Dish(id).CookShortcut(); cook && cook->CanClick()) cook->UseAll();
  return true;
}

// With Shift also what the player wants to keep.
bool EatPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) {
  if (key != Qt::Key_E) return false;
  _sin.EatAllWithWindow(!(with & Qt::ShiftModifier));
  Refresh();
  return true;
}

void EatPage::toggle(int id) {
  Dish(id).SwitchAutoEat();
  Refresh();
}

void EatPage::keep(int id, const QString& typed) {
  Dish(id).TypeAmountRestriction(typed.toStdString());
  Refresh();
}

GluttonyPage::GluttonyPage(Main& shown) : EatPage(shown, *shown.gluttony, HelpSectionLabelList::gluttony) {}
GreedPage::GreedPage(Main& shown) : EatPage(shown, *shown.greed, HelpSectionLabelList::greed) {}
