/*
 * Lists the pieces at the forge and turns presses on their buttons into calls on the equipment,
 * the gold converter and the auto-training. Refresh copies the game's state into rows and labels;
 * Click, Info and Commands then work from a Spot, whose row is the Order of an equipment kind and
 * whose part is the button. Raise and Forge change their meaning once a piece is made, so MakeRow,
 * Click and Commands must branch on IsMade alike. What stands above the list has no row and is
 * dealt with before Get is called.
 */
#include "ui/equipment/ForgePage.h"

#include <algorithm>
#include <tuple>

#include "game/equipment/EquipmentPopUp.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Pins.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/pictures/Signs.h"
#include "ui/settings/OptionList.h"
#include "ui/widgets/AmountSetter.h"

namespace {

constexpr PopupKindId ConverterWords(PopupKind::crystal_convertor), KeepWords(PopupKind::improved_putin),
    PlacesWords(PopupKind::auto_exp_slot);

}  // namespace

ForgePage::ForgePage(Main& shown)
    : ListScreen(shown),
      _amount(MakePart<AmountSetter>(BuyAmountEnum::equipment, PopupKind::equipment_level_up_amount)),
      _options(MakePart<OptionList>(ElementKind::first_equipment)) {}

// Dereferences without a test, so the id must be that of a row: Refresh makes rows just for kinds
// whose equipment exists.
Equipment& ForgePage::Get(int id) const { return *(*main.equipments)[EquipmentId(id)]; }

std::optional<AnyId> ForgePage::Thing(Spot at) const {
  return at.row < 0 ? std::nullopt : std::optional<AnyId>(EquipmentId(at.row));
}

// For a recipe, hasForge and canForge are one and the same: the button appears when the piece can
// be made. For a made piece they differ, as rerolling can be active and still not possible at the
// moment.
ForgeRow ForgePage::MakeRow(const Equipment& equipment) const {
  const auto whole = [this](double number) { return main.numbers.tDigit(number); };
  ForgeRow row{.id = equipment.kind.Order,
               .name = LabelOf(equipment.kind),
               .made = equipment.IsMade(),
               .canRaise = equipment.IsMade() ? equipment.CanAdditionalLevelUp() : true,
               .hasForge = equipment.IsMade() ? equipment.RelotteryIsActive() : equipment.CanMake(),
               .practises = main.equipments->training.IsOn(equipment.kind),
               .canSwitch = main.equipments->training.CanSwitch(equipment.kind),
               .fresh = main.newMarks.Has(equipment.kind),
               .pin = PinPlace(main, equipment.kind)};
  row.canForge = equipment.IsMade() ? equipment.CanReLottery() : row.hasForge;
  if (!row.made) return row;

  std::vector<AdditionalEffectId> effects = equipment.AdditionalEffects().GetValidList(main);
  // Pads the list with default ids up to the number of effects the piece has, for instance one
  // more if two of three are valid. The drawn effects must be added after this, or they would fill
  // the padded places or be cut off.
  effects.resize(equipment.AdditionalEffects().Count());
  for (const AdditionalEffectId drawn : equipment.Lottery.AnimatedEffects()) effects.push_back(drawn);
  row.signs = SignsOf(effects);
  row.level = LabelText(Sentence(Word("level"), whole(double(equipment.WholeLevel()))));
  // The name gets both levels behind it, as in "( 12+3 )" for a passive skill level of 12 and a
  // bonus level of 3.
  if (equipment.BonusLevel() > 0) {
    row.name += LabelText(" ( " + whole(double(equipment.PassiveSkillLevel())) + "+" +
                          std::to_string(equipment.BonusLevel()) + " )");
  }
  row.experience = LabelText(whole(equipment.CurrentExp()) + " / " + whole(equipment.RequiredExp()));
  // Experience can exceed what the level requires: 150 of 100 gives 1.5, which the bar shows as a
  // full 1.0.
  row.progress = std::clamp(equipment.CurrentExp() / equipment.RequiredExp(), 0.0, 1.0);
  return row;
}

void ForgePage::Refresh() {
  const Equipments& all = *main.equipments;
  std::vector<ForgeRow> rows;
  for (const EquipmentId kind : EquipmentId::All()) {
    if (const Equipment* const equipment = all[kind]; equipment && equipment->IsShown())
      rows.push_back(MakeRow(*equipment));
  }
  // The highest pin comes first. Rows without one have -1 and sink to the end, where the stable
  // sort keeps them in the order of the kinds: -1, 0, 2, -1 becomes 2, 0, -1, -1.
  std::ranges::stable_sort(rows, std::greater(), &ForgeRow::pin);
  // Asks rows.empty() before the rows are moved away in the next line.
  const QString hint = rows.empty() ? LabelText(Description(PopupKindId(PopupKind::equipment_party))) : "";
  _rows.Set(std::move(rows));
  _options->Refresh();

  const bool canPractise = all.training.GetMaxSlotNum() > 0 || all.training.GetCheckedNum() > 0;
  // These values stand in the order of the members tied below; a new one has to be added at the
  // same place in both. Comparing them as a whole lets changed go out once, and not at all if
  // nothing differs.
  auto now = std::tuple(
      LabelText(main.numbers.tDigit(all.convertor.Gold())),
      all.convertor.ImprovedPutIn() ? QString::fromStdString(all.convertor.AmountToKeep()) : QString(),
      canPractise ? LabelText(all.training.SlotText()) : QString(), hint, main.S.unlockEquipmentLevelTo200);
  auto shown = std::tie(_gold, _toKeep, _places, _hint, _several);
  if (shown == now) return;
  shown = std::move(now);
  emit changed();
}

void ForgePage::Click(Spot at) {
  // The deposit button stands above the list, so it is answered before the test for a row, which
  // would swallow it.
  if (at.part == Deposit) {
    if (!main.equipments->convertor.Deposit()) main.log->Add(Name(Word("noGoldAboveKept")));
    return;
  }
  if (at.row < 0) return;
  Equipment& equipment = Get(at.row);
  switch (at.part) {
    case Raise:
      return equipment.IsMade() ? equipment.AdditionalLevelUp() : equipment.AddIngredients();
    case Forge:
      return equipment.IsMade() ? equipment.ReLottery() : equipment.Make();
    case Practice:
      return main.equipments->training.Switch(equipment.kind,
                                              !main.equipments->training.IsOn(equipment.kind));
    default:
      return;
  }
}

// The text goes to the converter as typed. The field shows what the converter made of it after the
// next Refresh.
void ForgePage::keep(const QString& typed) {
  main.equipments->convertor.TypeAmountToKeep(typed.toStdString());
}

std::shared_ptr<const IPopUpInfo> ForgePage::Info(Spot at) {
  switch (at.part) {
    case Converter:
    case Deposit:
      return main.equipments->convertor.Info();
    case Places:
      return Explain(PlacesWords);
    case ToKeep:
      return Explain(KeepWords);
    default:
      break;
  }
  const Equipment& equipment = Get(at.row);
  // Looking at a piece is what ends its being new, from whichever button of the row, so this comes
  // before the return for Practice. The row loses its mark at the next Refresh.
  main.newMarks.Remove(equipment.kind);
  if (at.part == Practice) return Explain(PlacesWords);
  // The pointed button decides which cost is explained; elsewhere on the row none is.
  return ForgeInfo(main, equipment,
                   at.part == Forge   ? EquipmentCostKind::lottery
                   : at.part == Raise ? EquipmentCostKind::levelup
                                      : EquipmentCostKind::nothing);
}

std::vector<Command> ForgePage::Commands(Spot at) {
  if (at.part == Deposit) return Screen::Commands(at);
  if (at.part == ToKeep) return {Typing(at)};
  if (at.row < 0) return {};
  const Equipment& equipment = Get(at.row);
  if (at.part == Practice) {
    return {{Name(DomainSelectionWord::toggle_default), [this, at] { Click(at); }, true,
             [this, &equipment] { return main.equipments->training.CanSwitch(equipment.kind); },
             [] { return Name(Word("noPlaceFree")); }},
            HelpCommand(main, HelpSectionLabelList::equipment)};
  }
  // Builds the command for a button of this row. The spot is copied, since the command runs after
  // this method has returned, while the equipment is held by reference and must outlive the
  // command.
  const auto press = [this, at, &equipment](OtherKind name, Part part, std::function<bool()> interactable) {
    return Command{Name(OtherId(name)), [this, to = Spot{at.row, part}] { Click(to); }, true,
                   std::move(interactable),
                   [&equipment, part] {
                     // Raise can be refused for two reasons, and the highest bonus level is named
                     // first; otherwise it is the resources that are lacking.
                     return part == Raise && equipment.BonusLevelIsMaxed()
                                ? Name(Word("atHighestLevel"))
                                : Sentence(DomainSentence::Resource_Lack_Announce);
                   }};
  };
  std::vector<Command> commands;  // of the pointed button, whose price the tooltip shows
  if (at.part == Raise) {
    // Putting in ingredients gets no condition, which matches canRaise being true for a recipe in
    // MakeRow.
    commands.push_back(equipment.IsMade() ? press(OtherKind::LevelUp, Raise,
                                                  [&equipment] { return equipment.CanAdditionalLevelUp(); })
                                          : press(OtherKind::Put_in, Raise, {}));
  } else if (at.part == Forge) {
    commands.push_back(
        equipment.IsMade()
            ? press(OtherKind::Reroll, Forge, [&equipment] { return equipment.CanReLottery(); })
            : press(OtherKind::Forge, Forge, [&equipment] { return equipment.CanMake(); }));
  }
  commands.push_back(HelpCommand(main, HelpSectionLabelList::equipment));
  return commands;
}
