/*
 * Dresses the party from a stock of gear, with the same lists for normal and for unique equipment.
 * IGearStock hides which of the two it is: it supplies ids, rows, texts and the PartyUnitSet of
 * what is worn. GearList puts on and takes off; WornList adds the places of the party and their
 * order, WardrobeList the filtered stock. Wardrobe owns the stock that both lists refer to, so the
 * stock has to be initialised before them. Each list reports a piece's new place with placed,
 * which Wardrobe passes on.
 */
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
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/pictures/Signs.h"

namespace {

QString LevelText(const Main& main, int64_t level) {
  return LabelText(Sentence(Word("level"), main.numbers.tDigit(static_cast<double>(level))));
}

// Here an id is the Order of an equipment kind, so there is one piece per kind, and an id of 0 or
// less stands for no piece.
class NormalGearStock : public IGearStock {
 public:
  explicit NormalGearStock(Main& main) : _main(main) {}

  PartyUnitSet& Worn() const override { return _main.equipments->party; }
  // Recipes are left out: a piece belongs to the stock once it is made.
  std::vector<int> All() const override {
    std::vector<int> all;
    for (const EquipmentId kind : EquipmentId::All()) {
      if (const Equipment* const equipment = Get(kind.Order); equipment && equipment->IsMade())
        all.push_back(kind.Order);
    }
    return all;
  }
  // Takes ids from All(), for which the equipment exists; it is used without a test.
  bool Passes(int id, const EquipmentFilter& filter) const override {
    const Equipment* const equipment = Get(id);
    return filter.ToBeActive(Name(equipment->kind), equipment->Keywords(),
                             equipment->WholeAdditionalEffect());
  }
  GearRow Row(int id) const override {
    const Equipment* const equipment = Get(id);
    // WornList asks for the id 0 of an empty place too, which gives a row with just a name.
    if (!equipment) return {.name = LabelOf(EquipmentId(id))};
    return {.name = LabelOf(equipment->kind),
            .signs = SignsOf(equipment->WholeAdditionalEffect()),
            .level = LevelText(_main, equipment->WholeLevel())};
  }
  std::shared_ptr<const IPopUpInfo> Info(int id) const override { return WornInfo(_main, Get(id)); }
  HelpSectionLabelListId Help() const override { return HelpSectionLabelList::equipment; }
  PopupKindId WhileThereIsNone() const override { return PopupKind::equipment_party; }

 private:
  // Empty places reach this as 0 or as the negative ids that WornList gives them, and neither may
  // be used to look up a kind.
  const Equipment* Get(int id) const { return id > 0 ? (*_main.equipments)[EquipmentId(id)] : nullptr; }

  Main& _main;
};

// Here an id is the key of a single item in the inventory, so two items of the same name are still
// told apart.
class UniqueGearStock : public IGearStock {
 public:
  explicit UniqueGearStock(Main& main) : _main(main) {}

  PartyUnitSet& Worn() const override { return _main.uniqueEquipments->party; }
  std::vector<int> All() const override {
    std::vector<int> all;
    for (const auto& [id, item] : _main.uniqueEquipments->List()) all.push_back(id);
    return all;
  }
  // As with normal gear, the id must come from All(), since the item is used without a test.
  bool Passes(int id, const EquipmentFilter& filter) const override {
    const UniqueEquipment* const item = (*_main.uniqueEquipments)[id];
    return filter.ToBeActive(item->data.name, item->Keywords(), item->data.additionalEffects);
  }
  GearRow Row(int id) const override {
    const UniqueEquipment* const item = (*_main.uniqueEquipments)[id];
    if (!item) return {.name = LabelOf(EquipmentId())};  // an empty place
    return {.name = LabelText(item->data.name),
            .signs = SignsOf(item->data.additionalEffects),
            .level = LevelText(_main, item->data.level)};
  }
  std::shared_ptr<const IPopUpInfo> Info(int id) const override {
    return UniqueEquipmentInfo(_main, id, IsShiftHeld);
  }
  HelpSectionLabelListId Help() const override { return HelpSectionLabelList::second_equipment; }
  PopupKindId WhileThereIsNone() const override { return PopupKind::converter2; }

 private:
  Main& _main;
};

}  // namespace

std::unique_ptr<IGearStock> NormalGear(Main& main) { return std::make_unique<NormalGearStock>(main); }
std::unique_ptr<IGearStock> UniqueGear(Main& main) { return std::make_unique<UniqueGearStock>(main); }

QStringList EquipmentFilterNames() {
  QStringList names;
  for (const EquipmentFilterId filter : EquipmentFilterId::All()) names += LabelOf(filter);
  return names;
}

// ---- Both lists

GearRow GearList::MakeRow(int id) const {
  // The stock fills in what describes the piece and leaves the id unset, so it is set here, along
  // with what the party allows at the moment.
  GearRow row = _stock.Row(id);
  row.id = id;
  row.canPutOn = _stock.Worn().CanAdd(id);
  row.canTakeOff = _stock.Worn().CanRemove(id);
  return row;
}

void GearList::putOn(int id) {
  _stock.Worn().Add(id);
  // Add may have refused, for instance for want of a place, so placed is sent just if the piece is
  // really worn now.
  if (_stock.Worn().Contains(id)) emit placed(_stock.Worn().PlaceOf(id));
}

void GearList::takeOff(int id) { _stock.Worn().Remove(id); }

std::vector<Command> GearList::Commands(Spot at) {
  // The conditions and reasons ask the party when they are called, not when the commands are
  // built. Putting on is refused either because the piece is worn already or because no place is
  // free, and the reason tells which.
  return {{Name(OtherId(OtherKind::Equip)), [this, at] { putOn(at.row); }, true,
           [this, at] { return _stock.Worn().CanAdd(at.row); },
           [this, at] { return Name(_stock.Worn().Contains(at.row) ? Word("inUse") : Word("noPlaceFree")); }},
          {Name(OtherId(OtherKind::Unequip)), [this, at] { takeOff(at.row); }, true,
           [this, at] { return _stock.Worn().CanRemove(at.row); }, [] { return Name(Word("notWorn")); }},
          HelpCommand(main, _stock.Help())};
}

// ---- The party

void WornList::Refresh() {
  // Makes a row for each place up to the cap, empty ones included, so that a row's index is its
  // place. PlaceOf depends on this.
  const PartyUnitSet& worn = _stock.Worn();
  const std::vector<AllyId>& members = main.party->Members();
  std::vector<GearRow> rows;
  for (int place = 0; place < worn.GetCap(); ++place) {
    GearRow row = MakeRow(worn[place]);
    row.empty = worn[place] == 0;
    // Empty places all hold 0, so each gets an id of its own, by which PlaceOf can find it: place
    // 0 becomes -2 and place 3 becomes -5.
    if (row.empty) row.id = -2 - place;  // -1 would be no row
    // Places go with the party's members by index. There can be more places than members, and
    // those beyond the last member are labelled as empty even if gear lies there.
    const Ally* const wearer =
        place < std::ssize(members) ? (*main.allies)[members[static_cast<size_t>(place)]] : nullptr;
    row.wearer = wearer ? LabelText(wearer->Name()) : LabelOf(OtherId(OtherKind::Empty));
    row.canUp = worn.CanMove(place, -1);
    row.canDown = worn.CanMove(place, +1);
    rows.push_back(std::move(row));
  }
  _rows.Set(std::move(rows));
}

// Searches the rows of the last Refresh. An id that isn't among them gives the number of rows, one
// past the last place, so ids must come from the present rows.
int WornList::PlaceOf(int id) const {
  const auto& rows = _rows.All();
  return static_cast<int>(std::ranges::find(rows, id, &GearRow::id) - rows.begin());
}

void WornList::move(int id, int step) {
  // The place has to be read before the move, because the id of an empty place depends on where it
  // is: at place 2 it is -4, one step up it is -3.
  const int place = PlaceOf(id);
  _stock.Worn().Move(place, step);
  // Renews the rows before placed is sent, so that whoever follows the signal finds the piece at
  // its new place.
  Refresh();
  emit placed(place + step);
}

std::vector<Command> WornList::Commands(Spot at) {
  // Up is towards the lower places, hence -1. The place is looked up when the command is asked or
  // run, as the piece may have moved since.
  const auto step = [this, at](Word name, int way) {
    return Command{Name(name), [this, at, way] { move(at.row, way); }, true,
                   [this, at, way] { return _stock.Worn().CanMove(PlaceOf(at.row), way); }};
  };
  std::vector<Command> commands = GearList::Commands(at);
  // Relies on the order in GearList::Commands, where putting on comes first. What remains is
  // taking off and help, and the two moves go between them: take off, up, down, help.
  commands.erase(commands.begin());  // it is on
  commands.insert(commands.begin() + 1, {step(Word("moveUp"), -1), step(Word("moveDown"), +1)});
  return commands;
}

// ---- The stock

void WardrobeList::Refresh() {
  std::vector<GearRow> rows;
  const std::vector<int> all = _stock.All();
  for (const int id : all) {
    if (!_stock.Passes(id, _filter)) continue;
    rows.push_back(MakeRow(id));
  }
  _rows.Set(std::move(rows));
  // Goes by the whole stock, so a filter or search without a match doesn't claim that there is no
  // gear.
  _hint = all.empty() ? LabelOf(_stock.WhileThereIsNone()) : QString();
  // The hint changes just when the stock becomes empty or stops being so, which changes the total
  // as well, so one comparison covers both. The hint must be set before the signal.
  if (std::exchange(_total, std::ssize(all)) != std::ssize(all)) emit changed();
}

// Tells the view about the chosen filter; the list itself follows at the next Refresh.
void WardrobeList::chooseFilter(int filter) {
  _filter.id = EquipmentFilterId(filter);
  emit changed();
}

void WardrobeList::search(const QString& letters) { _filter.text.currentText = letters.toStdString(); }

// ---- The whole

Wardrobe::Wardrobe(Main& shown, std::unique_ptr<IGearStock> stock)
    : Screen(shown),
      _stock(std::move(stock)),
      _help(QString::fromUtf8(_stock->Help().Name().data(), qsizetype(_stock->Help().Name().size()))),
      _worn(MakePart<WornList>(*_stock)),
      _pieces(MakePart<WardrobeList>(*_stock)) {
  // Joins the signals of both lists into one, so that a listener needn't know which of them placed
  // the piece.
  for (GearList* list : {_worn, _pieces}) connect(list, &GearList::placed, this, &Wardrobe::placed);
}

void Wardrobe::Refresh() {
  for (Screen* list : {_worn, _pieces}) list->Refresh();
}

void Wardrobe::Click(Spot) {
  const PopupKindId name = PopupKind::clear_all_equipment;
  // Nothing is taken off here: clearing is handed to a window along with its explanation. The
  // callback refers to the party's set, which belongs to the game and not to this screen.
  main.windows.CreateDefault([&worn = _stock->Worn()] { worn.Clear(); }, Description(name), Name(name));
}

std::shared_ptr<const IPopUpInfo> Wardrobe::Info(Spot) { return Explain(PopupKind::clear_all_equipment); }
