/*
 * Lists the allies who can be summoned or levelled up and turns clicks, keys and commands into
 * purchases. A spot names an ally by its order number and a part, which is the whole row, one of
 * four purchase steps or one of two automation switches, and the handlers branch on that part.
 * Info stores the step last pointed at in main.allies->currentCostKind, where the S key finds it
 * later. Refresh builds the rows anew each time, but signals the other properties only when one of
 * them differs.
 */
#include "ui/allies/AlliesPage.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

#include "game/allies/Allies.h"
#include "game/allies/AllyPopUp.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/hints/Sources.h"
#include "game/Main.h"
#include "game/pages/Pins.h"
#include "game/resources/Resources.h"
#include "game/start/MobileUI.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/pictures/Signs.h"
#include "ui/settings/OptionList.h"

namespace {

// The order matters: a part minus Summon is an index into this, StepsOf takes the first or the
// last entry, and the lists of a row follow it.
constexpr std::array Steps{AllyCostKind::summon, AllyCostKind::physical, AllyCostKind::magical,
                           AllyCostKind::special};
constexpr std::array<OtherId, Steps.size()> StepNames{DomainOther::Summon, OtherKind::Physical,
                                                      OtherKind::Magical, OtherKind::Special};
constexpr std::array<OtherId, Steps.size()> LevelNames{DomainOther::Summon, OtherKind::PhysicalLevel,
                                                       OtherKind::MagicalLevel, OtherKind::SpecialLevel};

bool IsSwitch(int part) { return part == AlliesPage::AutoSummon || part == AlliesPage::AutoLevelUp; }

bool IsInfinite(const Ally& ally) { return ally.data.levelUpPresenterKind == LevelUpPresenterKind::infinity; }
// Someone without a highest level never counts as maxed, whatever the ally itself reports.
bool IsMaxed(const Ally& ally) { return ally.HasLevelUp() && !IsInfinite(ally) && ally.IsMaxed(); }

// What "Raise all" buys. An ally without a highest level has only special levels, and one who isn't there yet
// can only be summoned.
std::span<const AllyCostKind> StepsOf(const Ally& ally) {
  // Tested first, so an ally without a highest level gets the special step even before being
  // obtained. The result has one step or four and is never empty, which lets callers use front and
  // back.
  if (IsInfinite(ally)) return std::span(Steps).last(1);
  return std::span(Steps).first(ally.Obtained() ? Steps.size() : 1);
}

// One step that can be bought is enough, even if the others are blocked.
bool CanRaise(const Ally& ally) {
  return std::ranges::any_of(StepsOf(ally), [&](AllyCostKind step) { return ally.CanPurchase(step); });
}

// A step that only lacks resources says more than one that is at its highest level.
std::string WhyNotRaise(const Ally& ally) {
  // The last step with room wins. If summon and special are full but physical and magical have
  // room, the reason given is that of magical. If none has room, it is that of the first step.
  AllyCostKind blocked = StepsOf(ally).front();
  for (const AllyCostKind step : StepsOf(ally)) {
    if (ally.RoomFor(step) > 0) blocked = step;
  }
  return ally.WhyNot(blocked);
}

}  // namespace

AlliesPage::AlliesPage(Main& shown)
    : ListScreen(shown),
      _summonAmount(MakePart<AmountSetter>(BuyAmountEnum::allySummon)),
      _levelAmount(MakePart<AmountSetter>(BuyAmountEnum::allyLevelUp)),
      _options(MakePart<OptionList>([&shown] {
        // Goes through all allies and not just the rows shown. Otherwise the option would vanish
        // once it had hidden the maxed ones, and couldn't be switched off again.
        const bool isUseful = std::ranges::any_of(shown.allies->List(), IsMaxed);
        return isUseful ? std::vector<AnyId>{OptionId(OptionKind::allylevelUp_maxed_filter)}
                        : std::vector<AnyId>();
      })) {}

// The id must be the order number of an ally, as the result is dereferenced unchecked.
Ally& AlliesPage::Get(int id) const { return *(*main.allies)[AllyId(id)]; }

// Any part but AutoSummon gives the automation of levels, so ask IsSwitch first.
AllyAutomation& AlliesPage::Automation(int part) const {
  return part == AutoSummon ? main.allies->autoSummon : main.allies->autoLevelUp;
}

AllyRow AlliesPage::MakeRow(const Ally& ally) const {
  const auto whole = [&](double number) { return main.numbers.tDigit(number); };
  const auto star = [](bool isAtItsEnd) { return isAtItsEnd ? "*" : ""; };
  const bool isObtained = ally.Obtained(), isInfinite = IsInfinite(ally);
  AllyRow row{.id = ally.kind.Order,
              .name = LabelText(ally.Name()),
              .stars = LabelText(isInfinite ? Name(Word("levelMax")) : StarFromRarity(ally.Rank())),
              .signs = SignsOf(ally.attributes()),
              .maxed = isObtained && IsMaxed(ally),
              .fresh = main.newMarks.Has(ally.kind),
              .pin = PinPlace(main, ally.kind)};
  // Luck appears only for an obtained ally who has luck levels. The star marks the highest one.
  if (isObtained && ally.data.MaxLuckLevel > 0) {
    row.luck = LabelText(Name(SingleEffectId(SingleEffectKind::luck)) + ':' + whole(ally.GetLuck()) + "/" +
                         whole(ally.GetLuck(ally.data.MaxLuckLevel)) +
                         star(ally.LuckLevel() >= ally.data.MaxLuckLevel));
  }
  // Each pass adds one entry to levels and one to ready, so that both lists keep the places of
  // Steps. A step that isn't possible adds an empty text and false instead of being skipped.
  for (const AllyCostKind step : Steps) {
    const double level = static_cast<double>(ally.LevelOf(step));
    std::string text;
    if (isInfinite) {
      text = step == AllyCostKind::special ? Sentence(Word("levelAlone"), whole(level)) : "";
    } else if (step == AllyCostKind::summon) {
      // A blank and not an empty text, because empty means not possible and would make ready false
      // below, though this ally can be summoned.
      text = !isObtained ? " "
                         : Sentence(Word("levelOfMost"), whole(level), whole(double(ally.MaxLevel()))) +
                               star(ally.Level() >= ally.MaxLevel());
    } else if (isObtained) {
      // The ally's own level is the limit shown for the other three: at level 30 with 12 physical
      // levels it reads 12 of 30.
      text = Sentence(Word("levelOfMost"), whole(level), whole(double(ally.Level())));
    }
    row.levels += LabelText(text);
    row.ready += !text.empty() && ally.CanPurchase(step);
  }
  // Summoning comes first in both lists, as it does in places.
  for (const int part : {AutoSummon, AutoLevelUp}) {
    row.automatic += Automation(part).IsOn(ally.kind);
    row.canSwitch += Automation(part).CanSwitch(ally.kind);
  }
  return row;
}

void AlliesPage::Refresh() {
  std::vector<AllyRow> rows;
  for (const Ally& ally : main.allies->List()) {
    if (ally.ToShowLevelUp()) rows.push_back(MakeRow(ally));
  }
  std::ranges::stable_sort(rows, std::greater(), &AllyRow::pin);
  // With at most one row, this tells why: if several allies have levels, the others are hidden as
  // maxed, otherwise nobody has been summoned yet.
  const bool areOthers = std::ranges::count_if(main.allies->List(), &Ally::HasLevelUp) > 1;
  const QString hint =
      rows.size() > 1 ? QString() : LabelOf(areOthers ? Word("othersAreMaxed") : Word("nobodySummonedYet"));
  // The hint needs the number of rows, so it is made before they are moved away.
  _rows.Set(std::move(rows));
  _options->Refresh();

  QStringList places;
  for (const int part : {AutoSummon, AutoLevelUp}) {
    const AllyAutomation& automation = Automation(part);
    // A checked ally keeps the slots visible even when there are none. An unknown automation still
    // adds an empty text, so that the second entry stays that of the levels.
    const bool isKnown = automation.GetMaxSlotNum() > 0 || automation.GetCheckedNum() > 0;
    places += isKnown ? LabelText(automation.SlotText()) : QString();
  }
  QStringList seeds;
  QList<bool> fullSeeds;
  for (const ResourceId kind :
       {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint}) {
    const Resource& seed = (*main.resources)[kind];
    // Rounded down first, so that a stock of 9.7 can't read as 10 and promise a level it doesn't
    // pay for.
    seeds += LabelText(main.numbers.tDigit(std::floor(seed.GetValue())));
    fullSeeds += seed.IsCapped();
  }
  const QString result = LabelText(main.allies->summonResult);
  // The five properties share one signal, which makes the view read all of them again. A new
  // property has to be added to this comparison as well as to the assignments, or its change could
  // go unnoticed.
  if (result == _result && places == _places && hint == _hint && seeds == _seeds && fullSeeds == _fullSeeds)
    return;
  _result = result;
  _places = places;
  _hint = hint;
  _seeds = seeds;
  _fullSeeds = fullSeeds;
  emit changed();
}

void AlliesPage::PurchaseAll(Ally& ally) {
  // The steps are fixed before the first purchase. An ally who is summoned here therefore gets no
  // levels in the same go. For one already there, summon comes first, and his level is the limit
  // of the others.
  for (const AllyCostKind step : StepsOf(ally)) ally.Purchase(step);
}

// The only step of an ally who isn't there yet stands for his whole row.
Spot AlliesPage::StepAt(Spot at) const {
  // The last step is summon only when it is the single one. For an obtained ally or one without a
  // highest level it is special, and the spot stays as it is.
  const bool isSummons = at.part == Whole && StepsOf(Get(at.row)).back() == AllyCostKind::summon;
  return isSummons ? Spot{at.row, Summon} : at;
}

void AlliesPage::Click(Spot at) {
  if (at.row < 0) return;
  Ally& ally = Get(at.row);
  if (IsSwitch(at.part)) {
    // The new state is worked out from the automation itself and not from the row, which may be
    // older.
    Automation(at.part).Switch(ally.kind, !Automation(at.part).IsOn(ally.kind));
  } else if (at.part != Whole) {
    // Parts count from Summon = 1, so Magical = 3 becomes index 2. A click on the whole row buys
    // nothing.
    ally.Purchase(Steps.at(at.part - Summon));
  }
}

std::shared_ptr<const IPopUpInfo> AlliesPage::Info(Spot at) {
  // A switch returns early, so pointing at it neither clears the ally's new mark nor changes what
  // S will buy.
  if (IsSwitch(at.part)) return Automation(at.part).Info();
  at = StepAt(at);
  Ally& ally = Get(at.row);
  main.newMarks.Remove(ally.kind);
  // S and the sources below read this later. Pointing at a whole row leaves the previous step in
  // place, unless StepAt has made it a summons.
  if (at.part != Whole) main.allies->currentCostKind = Steps.at(at.part - Summon);
  const bool ofAll = at.part == Whole && IsMobile(main.process);  // there it offers all
  return WithSources(LevelUpInfo(main, ally, ofAll), [this, &ally, ofAll] {
    constexpr AllyCostKind summon = AllyCostKind::summon;
    // The place to research is given only if summoning is the step in question, has room and still
    // can't be bought. The step is read when the text is made, not when Info is called.
    const bool lacksResearch = !ofAll && main.allies->currentCostKind == summon && ally.RoomFor(summon) > 0 &&
                               !ally.CanPurchase(summon);
    return lacksResearch ? WhereToResearch(main, ally.kind) : std::string();
  });
}

bool AlliesPage::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers) {
  // False leaves the key to others. For A and S on an ally the answer is true, even if nothing
  // could be bought.
  if (at.row < 0 || (key != Qt::Key_A && key != Qt::Key_S)) return false;
  Ally& ally = Get(at.row);
  if (key == Qt::Key_A) {
    PurchaseAll(ally);
  } else {
    const auto steps = StepsOf(ally);
    // The remembered step may come from another ally. After pointing at someone's physical level,
    // S on an ally not yet summoned must still summon, so a single step takes precedence.
    ally.Purchase(steps.size() == 1 ? steps.front() : main.allies->currentCostKind);
  }
  return true;
}

std::vector<Command> AlliesPage::Commands(Spot at) {
  if (at.row < 0) return {};
  // Has to be read before StepAt, which may turn the whole row into Summon.
  const bool isWholeRow = at.part == Whole;  // once an ally is there, it offers levels, at other prices
  at = StepAt(at);
  if (IsSwitch(at.part)) {
    // The callbacks look the ally up by number each time they run, so they judge the state of that
    // moment.
    return {{Name(DomainSelectionWord::toggle_default), [this, at] { Click(at); }, true,
             [this, at] { return Automation(at.part).CanSwitch(Get(at.row).kind); },
             [] { return Name(Word("noPlaceFree")); }},
            HelpCommand(main, HelpSectionLabelList::automation_levelup)};
  }
  const Command help = HelpCommand(main, HelpSectionLabelList::levelup_party);
  if (at.part == Whole) {
    return {{.name = Name(Word("raiseAll")),
             .action = [this, at] { PurchaseAll(Get(at.row)); },
             .toSelectAgain = true,
             .interactable = [this, at] { return CanRaise(Get(at.row)); },
             .whyNot = [this, at] { return WhyNotRaise(Get(at.row)); },
             .byButtonOnly = true},
            help};
  }
  const AllyCostKind step = Steps.at(at.part - Summon);
  // Subtracting 1 relies on AllyCostKind counting from 1 in the order of LevelNames. A command
  // reached through the whole row isn't selected again, since after the summons that row offers
  // something else.
  return {{Name(LevelNames.at(int(step) - 1)), [this, at] { Click(at); }, !isWholeRow,
           [this, at, step] { return Get(at.row).CanPurchase(step); },
           [this, at, step] { return Get(at.row).WhyNot(step); }},
          help};
}
