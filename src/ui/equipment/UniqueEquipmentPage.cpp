/*
 * Shows the inventory of unique equipment and, for one opened item, the passive effects that
 * powder upgrades. UniqueEquipmentPage owns the filter and the list of items; improve hands an id
 * to its part UniqueEquipmentSkills, which keeps that id and looks the item up anew each time it
 * needs it. Opening, closing, filtering and searching just store a value, and the rows follow at
 * the next Refresh, where the page also refreshes the skills. Changes to the items themselves go
 * through main.uniqueEquipments.
 */
#include "ui/equipment/UniqueEquipmentPage.h"

#include <QGuiApplication>

#include <algorithm>
#include <tuple>

#include "engine/Text.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/resources/Resources.h"
#include "game/save/Option.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/equipment/Wardrobe.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/pictures/Signs.h"
#include "ui/settings/OptionList.h"

// ---- One item

void UniqueEquipmentSkills::Open(int item) { _item = item; }

// If the id finds no item, both the rows and the title become empty, which is how the view learns
// that none is open.
void UniqueEquipmentSkills::Refresh() {
  const UniqueEquipment* const item = (*main.uniqueEquipments)[_item];
  std::vector<UniqueEquipmentSkillRow> rows;
  if (item) {
    for (const auto& skill : item->PassiveSkills()) {
      // The id is the index into PassiveSkills, which Click, CanUpgrade and Info rely on. Leaving
      // out a skill in this loop would shift the ids of those behind it.
      const int id = static_cast<int>(rows.size());
      const std::string level =
          Sentence(Word("tooltipLevel"), main.numbers.tDigit(static_cast<double>(skill.data.level)));
      rows.push_back({.id = id,
                      .name = LabelText(level + " " + skill.Detail(main, item->data.level)),
                      .gain = LabelText("+" + skill.Gain()),
                      .cost = LabelText(main.uniqueEquipments->PowderCost(skill.data)),
                      .can = main.uniqueEquipments->CanUpgrade(_item, id)});
    }
  }
  _rows.Set(std::move(rows));
  const QString title = item ? LabelText(item->data.name) : QString();
  // Stores the new title and compares the old one with it, so changed goes out just when the title
  // differs.
  if (std::exchange(_title, title) != title) emit changed();
}

void UniqueEquipmentSkills::Click(Spot at) { main.uniqueEquipments->UpgradeLevel(_item, at.row); }

std::shared_ptr<const IPopUpInfo> UniqueEquipmentSkills::Info(Spot at) {
  // Copies the id of the item, so that the tooltip stays with it even if another is opened
  // meanwhile. The item is looked up when the tooltip is filled, as it may be gone by then or have
  // fewer skills than the row asks for; then nothing is filled in.
  return MakePopUpInfo([this, at, item = _item](PopUp& popUp) {
    const UniqueEquipment* const shown = (*main.uniqueEquipments)[item];
    if (!shown || at.row >= std::ssize(shown->PassiveSkills())) return;
    const UniqueEquipment::PassiveSkill& skill = shown->PassiveSkills()[static_cast<size_t>(at.row)];
    const std::string detail = skill.Detail(main, shown->data.level);
    popUp.title = Sentence(Word("tooltipLevel"), main.numbers.tDigit(static_cast<double>(skill.data.level))) +
                  " " + skill.effect.LabelToString();
    popUp.AddSection(Name(DomainOther::costLabel), main.uniqueEquipments->PowderCost(skill.data));
    popUp.AddSection(Name(DomainOther::effectLabel), detail + " (+" + skill.Gain() + ")");
  });
}

std::vector<Command> UniqueEquipmentSkills::Commands(Spot at) {
  return {{Name(OtherId(OtherKind::Upgrade_UniqueEquipment)), [this, at] { Click(at); }, true,
           [this, at] { return main.uniqueEquipments->CanUpgrade(_item, at.row); },
           [] { return Name(Word("getPowder")); }},
          HelpCommand(main, HelpSectionLabelList::second_equipment)};
}

// ---- The inventory

UniqueEquipmentPage::UniqueEquipmentPage(Main& shown)
    : ListScreen(shown),
      _options(MakePart<OptionList>(ElementKind::uniqueEquipment)),
      _skills(MakePart<UniqueEquipmentSkills>()) {}

void UniqueEquipmentPage::Refresh() {
  const UniqueEquipments& all = *main.uniqueEquipments;
  const auto whole = [this](double number) { return main.numbers.tDigit(number); };
  std::vector<UniqueEquipmentRow> rows;
  for (const auto& [id, item] : all.List()) {
    // The filter looks at the name, the keywords and the additional effects. Items it rejects get
    // no row but still count in the totals below.
    if (!_filter.ToBeActive(item->data.name, item->Keywords(), item->data.additionalEffects)) continue;
    rows.push_back({.id = id,
                    .name = LabelText(item->data.name),
                    .signs = SignsOf(item->data.additionalEffects),
                    .level = LabelText(Sentence(Word("level"), whole(static_cast<double>(item->data.level)))),
                    .experience = LabelText(whole(item->data.exp) + " / " + whole(item->RequiredExp())),
                    .progress = std::clamp(item->data.exp / item->RequiredExp(), 0.0, 1.0),
                    .pin = all.FavoritePlace(id),
                    .canDelete = all.CanDelete(id)});
  }
  // Favourites come first, the highest place on top. The others have a negative place and keep the
  // order of the list among themselves.
  std::ranges::stable_sort(rows, std::greater(), &UniqueEquipmentRow::pin);
  _rows.Set(std::move(rows));
  _options->Refresh();
  // The opened item is shown from the same data, so its levels, costs and title are renewed
  // together with the inventory.
  _skills->Refresh();

  const double shards = (*main.resources)[ResourceKind::ePoint3].GetValue();
  // The order must match the members tied below. The hint depends on the whole inventory and not
  // on the rows, so a filter that hides everything doesn't bring it up. Progress stops at 1: with
  // 250 shards and 100 needed per item, 2.5 becomes 1.0.
  auto now =
      std::tuple(QString("%1 / %2").arg(all.Count()).arg(all.MaxInventory()),
                 LabelText(whole(shards) + " / " + FormatNumber(UniqueEquipments::ShardsPerItem, "F0")),
                 all.Count() == 0 ? LabelOf(PopupKindId(PopupKind::converter2)) : QString(),
                 std::clamp(shards / UniqueEquipments::ShardsPerItem, 0.0, 1.0));
  auto shown = std::tie(_count, _shards, _hint, _progress);
  if (shown == now) return;
  shown = std::move(now);
  emit changed();
}

std::shared_ptr<const IPopUpInfo> UniqueEquipmentPage::Info(Spot at) {
  if (at.row >= 0) return UniqueEquipmentInfo(main, at.row, IsShiftHeld);
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(OtherId(OtherKind::PowderInventory));
    popUp.words = Powders();
  });
}

std::vector<Command> UniqueEquipmentPage::Commands(Spot at) {
  if (at.row < 0) return Screen::Commands(at);
  // The first command spends nothing yet: improve opens the item, and the upgrade itself is a
  // command of the opened item's skills.
  return {{Name(OtherId(OtherKind::Upgrade_UniqueEquipment)), [this, at] { improve(at.row); }},
          {Name(OtherId(OtherKind::Edit_Name)), [this, at] { rename(at.row); }},
          {.name = Name(OtherId(OtherKind::Delete_UniqueEquipment)),
           .action = [this, at] { dismantle(at.row); },
           .interactable = [this, at] { return main.uniqueEquipments->CanDelete(at.row); },
           .whyNot = [this, at] { return main.uniqueEquipments->WhyKept(at.row); }},
          HelpCommand(main, HelpSectionLabelList::second_equipment)};
}

// Returns true just when Escape closed an opened item; other keys, and Escape with none open, are
// left unhandled. The skill rows and the title stay until the next Refresh.
bool UniqueEquipmentPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  if (key != Qt::Key_Escape || !_skills->IsOpen()) return false;
  _skills->close();
  return true;
}

void UniqueEquipmentPage::improve(int id) { _skills->Open(id); }

void UniqueEquipmentPage::rename(int id) {
  // Needed for the present name, which the input field starts with.
  const UniqueEquipment* const present = (*main.uniqueEquipments)[id];
  if (!present) return;
  // The name arrives later, when the item may already be gone. So the callback keeps the id and
  // looks the item up again instead of holding the pointer from above.
  main.windows.CreateInputField(
      [&main = main, id](const std::string& name) {
        if (UniqueEquipment* const item = (*main.uniqueEquipments)[id]) item->ChangeName(name);
      },
      Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")), present->data.name);
}

void UniqueEquipmentPage::dismantle(int id) { main.uniqueEquipments->DeleteWithWindow(id); }

// Toggles: a place below 0 means that the item is no favourite yet, so it becomes one, and
// otherwise it ceases to be one. Does nothing while the option for pins is off.
void UniqueEquipmentPage::pin(int id) {
  if (!IsOn(main, OptionKind::enable_pin)) return;
  main.uniqueEquipments->SetFavorite(id, main.uniqueEquipments->FavoritePlace(id) < 0);
}

// A press on a row has no effect here, as items are opened through improve. Without a row it opens
// a window with the same title and words as the tooltip in Info.
void UniqueEquipmentPage::Click(Spot at) {
  if (at.row >= 0) return;
  main.windows.ShowScrollable(Name(OtherId(OtherKind::PowderInventory)) + "\n" + Powders());
}

// Who has none reads how to get some.
std::string UniqueEquipmentPage::Powders() const {
  const std::string owned = main.uniqueEquipments->AllPowder();
  return owned.empty() ? Name(Word("getPowder")) : owned;
}

// Signals the changed filter property; the rows are filtered anew at the next Refresh.
void UniqueEquipmentPage::chooseFilter(int filter) {
  _filter.id = EquipmentFilterId(filter);
  emit changed();
}

// Emits nothing, since no property shows the search text. The next Refresh applies it.
void UniqueEquipmentPage::search(const QString& letters) { _filter.text.currentText = letters.toStdString(); }

QStringList UniqueEquipmentPage::Filters() const { return EquipmentFilterNames(); }
