/*
 * Fills two lists: the player's coats, and the passive skills of the one that was opened, whose
 * levels are bought with powder. CoatPage::Refresh rebuilds the coats through the filter and then
 * refreshes the skills as well, so both follow the same change. Coats are remembered by id and
 * looked up again at each use, because one can be deleted while a window or pop-up still refers to
 * it.
 */
#include "ui/equipment/CoatPage.h"

#include <QGuiApplication>

#include <algorithm>
#include <tuple>

#include "engine/Text.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/resources/Resources.h"
#include "game/settings/Option.h"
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

// ---- What one of them does

void CoatSkills::Open(int coat) {
  _coat = coat;
  Refresh();
}

void CoatSkills::Refresh() {
  const UniqueEquipment* const coat = (*main.uniqueEquipments)[_coat];
  std::vector<CoatSkillRow> rows;
  // A coat that no longer exists leaves the list and the title empty.
  if (coat) {
    for (const auto& skill : coat->PassiveSkills()) {
      // The id is the place of the skill in PassiveSkills, and CanUpgrade and UpgradeLevel are
      // called with the same number.
      const int id = static_cast<int>(rows.size());
      const std::string level =
          Sentence(Word("level"), main.numbers.tDigit(static_cast<double>(skill.data.level)));
      rows.push_back({.id = id,
                      .name = LabelText(level + "  " + skill.Detail(main, coat->data.level)),
                      .gain = LabelText("+" + skill.Gain()),
                      .cost = LabelText(main.uniqueEquipments->PowderCost(skill.data)),
                      .can = main.uniqueEquipments->CanUpgrade(_coat, id),
                      .striped = id % 2 == 0});
    }
  }
  _rows.Set(std::move(rows));
  const QString title = coat ? LabelText(coat->data.name) : QString();
  // Only the title is reported here, and only when it differs from the old one.
  if (std::exchange(_title, title) != title) emit changed();
}

void CoatSkills::Click(int id) { main.uniqueEquipments->UpgradeLevel(_coat, id); }

std::shared_ptr<const IPopUpInfo> CoatSkills::Info(int id) {
  // The coat is fixed when the pop-up is made, so the pop-up stays with it even if another coat is
  // opened meanwhile.
  return MakePopUpInfo([this, id, coat = _coat](PopUp& popUp) {
    const UniqueEquipment* const shown = (*main.uniqueEquipments)[coat];
    // By the time the pop-up is filled, the coat may be gone or have fewer skills than the id
    // needs.
    if (!shown || id >= std::ssize(shown->PassiveSkills())) return;
    const UniqueEquipment::PassiveSkill& skill = shown->PassiveSkills()[static_cast<size_t>(id)];
    const std::string detail = skill.Detail(main, shown->data.level);
    popUp.textPros[0] = Sentence(Word("level"), main.numbers.tDigit(static_cast<double>(skill.data.level))) +
                        " " + skill.effect.LabelToString();
    popUp.AddSection(Name(DomainOther::costLabel), main.uniqueEquipments->PowderCost(skill.data));
    popUp.AddSection(Name(DomainOther::effectLabel), detail + " (+" + skill.Gain() + ")");
  });
}

std::vector<Command> CoatSkills::Commands(int id) {
  // Unlike the pop-up, these read `_coat` when they run and so act on the coat that is open then.
  return {{Name(OtherId(OtherKind::Upgrade_UniqueEquipment)), [this, id] { Click(id); }, true,
           [this, id] { return main.uniqueEquipments->CanUpgrade(_coat, id); }},
          HelpCommand(main, HelpSectionLabelList::second_equipment)};
}

// ---- All of them

CoatPage::CoatPage(Main& shown)
    : ListScreen(shown),
      _options(new OptionList(shown, ElementKind::uniqueEquipment)),
      _skills(new CoatSkills(shown)) {
  // Both parts are made without a parent. With the page as their parent, Qt deletes them together
  // with it.
  _options->setParent(this);
  _skills->setParent(this);
}

void CoatPage::Refresh() {
  const UniqueEquipments& all = *main.uniqueEquipments;
  const auto whole = [this](double number) { return main.numbers.tDigit(number); };
  std::vector<CoatRow> rows;
  for (const auto& [id, coat] : all.List()) {
    if (!_filter.ToBeActive(coat->data.name, coat->Keywords(), coat->data.additionalEffects)) continue;
    // Experience of 50 out of 200 gives a progress of 0.25, and more than is required stays at 1.
    rows.push_back({.id = id,
                    .name = LabelText(coat->data.name),
                    .signs = SignsOf(coat->data.additionalEffects),
                    .level = LabelText(Sentence(Word("level"), whole(static_cast<double>(coat->data.level)))),
                    .experience = LabelText(whole(coat->data.exp) + " / " + whole(coat->RequiredExp())),
                    .progress = std::clamp(coat->data.exp / coat->RequiredExp(), 0.0, 1.0),
                    .pin = all.FavoritePlace(id),
                    .canDelete = all.CanDelete(id)});
  }
  // Coats with a higher pin come first. Those without one have a negative pin and go last, in
  // their old order because the sort is stable: -1, 0, -1, 1 becomes 1, 0, -1, -1.
  std::ranges::stable_sort(rows, std::greater(), &CoatRow::pin);
  // Comes after the sort, because the stripes go by the final place: the first row, the third and
  // so on.
  for (size_t i = 0; i < rows.size(); i += 2) rows[i].striped = true;
  _rows.Set(std::move(rows));
  _options->Refresh();
  _skills->Refresh();

  const double grains = (*main.resources)[ResourceKind::ePoint3].GetValue();
  // The order has to match the members tied below. The hint depends on the number of coats owned
  // and not on the rows, so a filter that hides them all does not bring it up.
  auto now =
      std::tuple(QString("%1 / %2").arg(all.Count()).arg(all.MaxInventory()),
                 LabelText(whole(grains) + " / " + FormatNumber(UniqueEquipments::PowderForACoat, "F0")),
                 all.Count() == 0 ? LabelOf(PopupKindId(PopupKind::converter2)) : QString(),
                 std::clamp(grains / UniqueEquipments::PowderForACoat, 0.0, 1.0));
  // A tuple of references to the members: one comparison covers all four, and one assignment
  // writes them all.
  auto shown = std::tie(_count, _grains, _hint, _progress);
  if (shown == now) return;
  shown = std::move(now);
  emit changed();
}

std::shared_ptr<const IPopUpInfo> CoatPage::Info(int id) {
  // The id 0 stands for the stock of powder, so this page treats every other id as a coat.
  if (id != 0) return CoatInfo(main, id, IsShiftHeld);
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.textPros[0] = Name(OtherId(OtherKind::PowderInventory));
    popUp.textPros[1] = main.uniqueEquipments->AllPowder();
  });
}

std::vector<Command> CoatPage::Commands(int id) {
  if (id == 0) return {};
  return {{Name(OtherId(OtherKind::Upgrade_UniqueEquipment)), [this, id] { improve(id); }},
          {Name(OtherId(OtherKind::Edit_Name)), [this, id] { rename(id); }},
          {Name(OtherId(OtherKind::Delete_UniqueEquipment)), [this, id] { takeApart(id); }, false,
           [this, id] { return main.uniqueEquipments->CanDelete(id); }},
          HelpCommand(main, HelpSectionLabelList::second_equipment)};
}

bool CoatPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  // Escape is used only while the skills are open. Otherwise false leaves the key to others.
  if (key != Qt::Key_Escape || !_skills->IsOpen()) return false;
  _skills->close();
  return true;
}

void CoatPage::improve(int id) {
  _skills->Open(id);
  emit acted();
}

void CoatPage::rename(int id) {
  const UniqueEquipment* const present = (*main.uniqueEquipments)[id];
  if (!present) return;
  // The window answers later, so the function holds the id and `main` but neither the page nor the
  // coat. If the coat has been deleted by then, the name is dropped.
  main.windows.CreateInputField(
      [&main = main, id](const std::string& name) {
        if (UniqueEquipment* const coat = (*main.uniqueEquipments)[id]) coat->ChangeName(name);
      },
      Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")), present->data.name);
}

void CoatPage::takeApart(int id) { main.uniqueEquipments->DeleteWithWindow(id); }

void CoatPage::Pin(int id) {
  if (!IsOn(main, OptionKind::enable_pin)) return;
  // Switches the pin over: a negative place means not pinned, so the coat gets pinned, and any
  // other place releases it.
  main.uniqueEquipments->SetFavorite(id, main.uniqueEquipments->FavoritePlace(id) < 0);
}

void CoatPage::showPowders() { main.windows.ShowScrollable(main.uniqueEquipments->AllPowder()); }

void CoatPage::chooseFilter(int filter) {
  _filter.id = EquipmentFilterId(filter);
  // Needed here, because Refresh reports only the counts, the hint and the progress, and a new
  // filter may leave all of these as they were.
  emit changed();
  Refresh();
}

void CoatPage::search(const QString& letters) {
  // The text is only stored here. The Refresh that follows tests each coat against it, together
  // with the chosen filter.
  _filter.text.currentText = letters.toStdString();
  Refresh();
}

QStringList CoatPage::Filters() const { return EquipmentFilterNames(); }

QVariantMap CoatPage::Words() const {
  return {{"coats", LabelOf(OtherId(OtherKind::SecondaryEquipmentList))},
          {"powders", LabelOf(OtherId(OtherKind::PowderInventory))},
          {"crystals", LabelOf(ResourceId(ResourceKind::ePoint3))},
          {"upgrade", LabelOf(OtherId(OtherKind::Upgrade_UniqueEquipment))},
          {"rename", LabelOf(OtherId(OtherKind::Edit_Name))},
          {"discard", LabelOf(OtherId(OtherKind::Delete_UniqueEquipment))},
          {"search", LabelOf(OtherId(OtherKind::InputNameOrEffects))},
          {"close", LabelOf(OtherId(OtherKind::Close))}};
}
