#include "ui/equipment/Wardrobe.h"

#include <algorithm>
#include <utility>

#include "game/allies/Allies.h"
#include "game/equipment/EquipmentPopUp.h"
#include "game/equipment/Equipments.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EquipmentFilterKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/pictures/Signs.h"

namespace {

QString LevelText(const Main& main, int64_t level) {
  return LabelText(Sentence(Word("level"), main.numbers.tDigit(static_cast<double>(level))));
}

class Forged : public IClothes {
 public:
  explicit Forged(Main& main) : _main(main) {}

  PartyUnitSet& Worn() const override { return _main.equipments->party; }
  std::vector<int> All() const override {
    std::vector<int> all;
    for (const EquipmentId kind : EquipmentId::All()) {
      if (const Equipment* const equipment = Get(kind.Order); equipment && equipment->IsMade())
        all.push_back(kind.Order);
    }
    return all;
  }
  bool Passes(int id, const EquipmentFilter& filter) const override {
    const Equipment* const equipment = Get(id);
    return filter.ToBeActive(Name(equipment->kind), equipment->Keywords(),
                             equipment->WholeAdditionalEffect());
  }
  GearRow Row(int id) const override {
    const Equipment* const equipment = Get(id);
    if (!equipment) return {.name = LabelOf(EquipmentId(id))};
    return {.name = LabelOf(equipment->kind),
            .signs = SignsOf(equipment->WholeAdditionalEffect()),
            .level = LevelText(_main, equipment->WholeLevel())};
  }
  std::shared_ptr<const IPopUpInfo> Info(int id) const override { return WornInfo(_main, Get(id)); }
  HelpSectionLabelListId Help() const override { return HelpSectionLabelList::equipment; }
  PopupKindId WhileThereIsNone() const override { return PopupKind::equipment_party; }

 private:
  const Equipment* Get(int id) const { return id > 0 ? (*_main.equipments)[EquipmentId(id)] : nullptr; }

  Main& _main;
};

class Coats : public IClothes {
 public:
  explicit Coats(Main& main) : _main(main) {}

  PartyUnitSet& Worn() const override { return _main.uniqueEquipments->party; }
  std::vector<int> All() const override {
    std::vector<int> all;
    for (const auto& [id, coat] : _main.uniqueEquipments->List()) all.push_back(id);
    return all;
  }
  bool Passes(int id, const EquipmentFilter& filter) const override {
    const UniqueEquipment* const coat = (*_main.uniqueEquipments)[id];
    return filter.ToBeActive(coat->data.name, coat->Keywords(), coat->data.additionalEffects);
  }
  GearRow Row(int id) const override {
    const UniqueEquipment* const coat = (*_main.uniqueEquipments)[id];
    if (!coat) return {.name = LabelOf(EquipmentId())};  // it was taken apart
    return {.name = LabelText(coat->data.name),
            .signs = SignsOf(coat->data.additionalEffects),
            .level = LevelText(_main, coat->data.level)};
  }
  std::shared_ptr<const IPopUpInfo> Info(int id) const override { return CoatInfo(_main, id, IsShiftHeld); }
  HelpSectionLabelListId Help() const override { return HelpSectionLabelList::second_equipment; }
  PopupKindId WhileThereIsNone() const override { return PopupKind::converter2; }

 private:
  Main& _main;
};

}  // namespace

std::unique_ptr<IClothes> ForgedClothes(Main& main) { return std::make_unique<Forged>(main); }
std::unique_ptr<IClothes> SecondCoats(Main& main) { return std::make_unique<Coats>(main); }

QStringList EquipmentFilterNames() {
  QStringList names;
  for (const EquipmentFilterId filter : EquipmentFilterId::All()) names += LabelOf(filter);
  return names;
}

// ---- Both lists

GearRow GearList::MakeRow(int id) const {
  GearRow row = _clothes.Row(id);
  row.id = id;
  row.canPutOn = _clothes.Worn().CanAdd(id);
  row.canTakeOff = _clothes.Worn().CanRemove(id);
  return row;
}

void GearList::putOn(int id) {
  _clothes.Worn().Add(id);
  Refresh();
  emit acted();
}

void GearList::takeOff(int id) {
  _clothes.Worn().Remove(id);
  Refresh();
  emit acted();
}

std::vector<Command> GearList::Commands(int id) {
  return {{Name(OtherId(OtherKind::Equip)), [this, id] { putOn(id); }, true,
           [this, id] { return _clothes.Worn().CanAdd(id); }},
          {Name(OtherId(OtherKind::Unequip)), [this, id] { takeOff(id); }, true,
           [this, id] { return _clothes.Worn().CanRemove(id); }},
          HelpCommand(main, _clothes.Help())};
}

// ---- Who wears what

void WornList::Refresh() {
  const PartyUnitSet& worn = _clothes.Worn();
  const std::vector<AllyId>& members = main.party->Members();
  std::vector<GearRow> rows;
  for (int place = 0; place < worn.GetCap(); ++place) {
    GearRow row = MakeRow(worn[place]);
    row.empty = worn[place] == 0;
    if (row.empty) row.id = -1 - place;
    const Ally* const wearer =
        place < std::ssize(members) ? (*main.allies)[members[static_cast<size_t>(place)]] : nullptr;
    row.wearer = wearer ? LabelText(wearer->Name()) : LabelOf(OtherId(OtherKind::Empty));
    row.canUp = worn.CanMove(place, -1);
    row.canDown = worn.CanMove(place, +1);
    row.striped = place % 2 == 0;
    rows.push_back(std::move(row));
  }
  _rows.Set(std::move(rows));
}

int WornList::PlaceOf(int id) const {
  const auto& rows = _rows.All();
  return static_cast<int>(std::ranges::find(rows, id, &GearRow::id) - rows.begin());
}

void WornList::move(int id, int step) {
  _clothes.Worn().Move(PlaceOf(id), step);
  Refresh();
  emit acted();
}

void WornList::takeAllOff() {
  _clothes.Worn().Clear();
  Refresh();
  emit acted();
}

std::vector<Command> WornList::Commands(int id) {
  const auto step = [this, id](Word name, int way) {
    return Command{Name(name), [this, id, way] { move(id, way); }, true,
                   [this, id, way] { return _clothes.Worn().CanMove(PlaceOf(id), way); }};
  };
  std::vector<Command> commands = GearList::Commands(id);
  commands.erase(commands.begin());  // it is on
  commands.insert(commands.begin() + 1, {step(Word("moveUp"), -1), step(Word("moveDown"), +1)});
  return commands;
}

// ---- What there is to wear

void WardrobeList::Refresh() {
  std::vector<GearRow> rows;
  const std::vector<int> all = _clothes.All();
  for (const int id : all) {
    if (!_clothes.Passes(id, _filter)) continue;
    rows.push_back(MakeRow(id));
    rows.back().striped = rows.size() % 2 == 1;
  }
  _rows.Set(std::move(rows));
  const QString hint = all.empty() ? LabelOf(_clothes.WhileThereIsNone()) : QString();
  if (std::exchange(_hint, hint) != hint) emit changed();
}

void WardrobeList::chooseFilter(int filter) {
  _filter.id = EquipmentFilterId(filter);
  emit changed();
  Refresh();
}

void WardrobeList::search(const QString& letters) {
  _filter.text.currentText = letters.toStdString();
  Refresh();
}

// ---- The whole

Wardrobe::Wardrobe(Main& shown, std::unique_ptr<IClothes> clothes)
    : Screen(shown),
      _clothes(std::move(clothes)),
      _help(QString::fromUtf8(_clothes->Help().Name().data(), qsizetype(_clothes->Help().Name().size()))),
      _worn(new WornList(shown, *_clothes)),
      _pieces(new WardrobeList(shown, *_clothes)) {
  for (Screen* list : {_worn, _pieces}) {
    list->setParent(this);
    connect(list, &Screen::acted, this, &Wardrobe::Refresh);  // the other one shows it too
  }
}

void Wardrobe::Refresh() {
  for (Screen* list : {_worn, _pieces}) list->Refresh();
}

QVariantMap Wardrobe::Words() const {
  return {{"party", LabelOf(OtherId(OtherKind::Party))},
          {"clearAll", LabelOf(PopupKindId(PopupKind::clear_all_equipment))},
          {"equipment", LabelOf(OtherId(OtherKind::Equipment_List))},
          {"equip", LabelOf(OtherId(OtherKind::Equip))},
          {"unequip", LabelOf(OtherId(OtherKind::Unequip))},
          {"moveUp", LabelOf(Word("moveUp"))},
          {"moveDown", LabelOf(Word("moveDown"))},
          {"search", LabelOf(OtherId(OtherKind::InputNameOrEffects))}};
}
