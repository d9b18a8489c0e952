/*
 * Shows a set of options as rows, some of them switches and some numbers to type, and writes the
 * player's changes back to the game. Both sorts share one range of row ids, which the helpers
 * below split again for clicks, typing, tips and commands.
 */
#include "ui/settings/OptionList.h"

#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/save/Option.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/model/Markup.h"

namespace {

// A number option with order 3 gets the row FirstNumber + 3, and NumberOf takes the offset off
// again. Without it, a switch and a number of the same order would share an id.
constexpr int FirstNumber = OptionId::Length;  // rows of numbers come after those of switches
bool IsNumber(int row) { return row >= FirstNumber; }
ValueOptionId NumberOf(int row) { return ValueOptionId(row - FirstNumber); }

}  // namespace

// The options are asked for again at each Refresh, so the list follows changes in what the page
// offers.
OptionList::OptionList(Main& shown, ElementId page, OptionGroup group)
    : OptionList(shown, [&shown, page, group] { return OptionsOn(shown, page, group); }) {}

void OptionList::Refresh() {
  std::vector<OptionRow> rows;
  for (const AnyId& option : _source()) {
    OptionRow row{.id = option.Order, .name = LabelText(Name(option))};
    // Orders repeat between the two sorts, so the whole id is compared: it equals an OptionId of
    // its own order only if it is a switch.
    if (option == OptionId(option.Order)) {
      row.isOn = IsOn(main, OptionId(option.Order));
    } else {
      const ValueOptionId number(option.Order);
      row.id = FirstNumber + option.Order;
      row.isNumber = true;
      row.value = QString::fromStdString(OptionText(main, number));
    }
    rows.push_back(std::move(row));
  }
  _rows.Set(std::move(rows));
}

void OptionList::Click(Spot at) {
  if (!IsNumber(at.row)) SwitchOption(main, OptionId(at.row), !IsOn(main, OptionId(at.row)));
}

void OptionList::type(int id, const QString& text) { TypeOption(main, NumberOf(id), text.toStdString()); }

std::shared_ptr<const IPopUpInfo> OptionList::Info(Spot at) {
  // This option's tip is made by the game instead of being a fixed description.
  if (at.row == OptionId(OptionKind::usePowerPlus).Order) return PowderPlusInfo(main);
  const std::string& words = IsNumber(at.row) ? Description(NumberOf(at.row)) : Description(OptionId(at.row));
  if (words.empty()) return nullptr;
  return MakePopUpInfo([&words](PopUp& popUp) { popUp.title = words; });
}

std::vector<Command> OptionList::Commands(Spot at) {
  if (IsNumber(at.row)) return {};  // it is edited in its field
  return {{Name(DomainSelectionWord::toggle_default), [this, at] { Click(at); }, true}};
}
