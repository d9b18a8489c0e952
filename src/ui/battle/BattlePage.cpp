/*
 * Turns the running battle into rows and labels for the page. The signals `damaged` and `attacked`
 * of the battle leave numbers in `_flying`, keyed by place and side. Frame drops the numbers of
 * units that have gone and then rebuilds both sides with the remaining ones merged in. Refresh
 * does the slower part, which is the dungeon's texts, the room for units and the log lines, and
 * ends with a Frame of its own. Spots hold a place and not a unit, so whatever needs the unit
 * looks it up at that moment.
 */
#include "ui/battle/BattlePage.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "game/actions/Doppelganger.h"
#include "game/allies/Allies.h"
#include "game/allies/AllyPopUp.h"
#include "game/battle/AdditionalEffects.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/EnemyPopUp.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Formations.h"
#include "game/save/Option.h"
#include "game/texts/Colors.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"

namespace {

// Only the newest lines of the log go to the page: of 200 kept lines, the last 60.
constexpr size_t LinesShown = 60;

QStringList Icons(const std::vector<AttributeId>& elements) {
  QStringList icons;
  for (const AttributeId element : elements) icons += LabelText(element.Name());
  return icons;
}

// Null when the place is outside the row or when the unit there is not a `Unit`, so callers have a
// single case to check. The place may be out of date, since units leave while the page is shown.
template <class Unit>
const Unit* At(const std::vector<BattleUnit*>& side, int place) {
  return place >= 0 && place < std::ssize(side) ? dynamic_cast<const Unit*>(side[size_t(place)]) : nullptr;
}

// The most enemies on one floor, summoned ones not counted.
size_t MostEnemies(const Dungeon& dungeon) {
  // Begins at 1, so a dungeon that lists no enemies still gets room for one.
  size_t most = 1;
  // A random floor counts as the highest possible number, whatever its list holds. Without one,
  // floors of 3 and 5 enemies give 5.
  for (const FloorData& floor : dungeon.data.enemyList)
    most = std::max(most, floor.isRandom ? size_t(BattleUnitContainer::MAX_ENEMY_NUM) : floor.enemies.size());
  return most;
}

// Whether a member could be trained with the seeds at hand.
bool CouldGrow(const Main& main, const std::vector<BattleUnit*>& party) {
  using enum AllyCostKind;
  // One member with one affordable training is enough. Units that are no allies, and ids for which
  // there is no ally, count as unable.
  return std::ranges::any_of(party, [&](const BattleUnit* unit) {
    const auto* const fighter = dynamic_cast<const AllyBattleUnit*>(unit);
    const Ally* const ally = fighter ? (*main.allies)[fighter->AllyId] : nullptr;
    return ally && std::ranges::any_of(std::array{physical, magical, special},
                                       [&](AllyCostKind training) { return ally->CanPurchase(training); });
  });
}

}  // namespace

// The handlers only note numbers, and the next Frame shows them. Damage of 0 and a factor of 1 are
// sorted out before FlyingOff is called, so they make no entry in the map.
BattlePage::BattlePage(Main& shown) : Screen(shown), _formation(MakePart<FormationPanel>()) {
  BattleUnitContainer& battle = main.dungeonProcessor->unitsContainer;
  _connections = {battle.damaged.Connect([this](const BattleUnit& unit, double damage) {
                    Flying* const flying = damage != 0 ? FlyingOff(unit) : nullptr;
                    if (!flying) return;
                    flying->damage = damage;
                    // Hits of 5 and then 8 between two frames leave a damage of 8 and a counter
                    // that is 2 higher. Two equal hits give the same text, and then only the
                    // counter tells them apart.
                    ++flying->hits;
                  }),
                  battle.attacked.Connect([this](const BattleUnit& unit, double magnification) {
                    Flying* const flying = magnification != 1 ? FlyingOff(unit) : nullptr;
                    if (!flying) return;
                    flying->magnification = magnification;
                    ++flying->blows;
                  })};
}

// Finds the place of the unit by its address and returns the entry for that place, made on the
// first number. It gives null while the battle page is not active or animations are off, so no
// numbers pile up unseen. The pointer holds until the entry is erased, because a map does not move
// its entries.
BattlePage::Flying* BattlePage::FlyingOff(const BattleUnit& unit) {
  if (!main.dungeonProcessor->DungeonCanvasIsActive() || !IsOn(main, OptionKind::animation)) return nullptr;
  const BattleUnitContainer& battle = main.dungeonProcessor->unitsContainer;
  for (const auto& [side, part] : {std::pair(&battle.Allies(), Ally), {&battle.Enemies(), Enemy}}) {
    const auto found = std::ranges::find(*side, &unit);
    if (found == side->end()) continue;
    Flying& flying = _flying[{int(found - side->begin()), part}];
    // Notes whose numbers these are, which is what ForgetTheGone compares later.
    flying.unit = &unit;
    return &flying;
  }
  return nullptr;
}

// Removes the numbers of units that have left their row, because a later unit can have the same address.
void BattlePage::ForgetTheGone() {
  const BattleUnitContainer& battle = main.dungeonProcessor->unitsContainer;
  std::erase_if(_flying, [&](const auto& entry) {
    const auto& [at, flying] = entry;
    const std::vector<BattleUnit*>& side = at.part == Enemy ? battle.Enemies() : battle.Allies();
    const auto place = size_t(at.row);
    // The size has to be checked first, because the row may have become shorter than the noted
    // place.
    return place >= side.size() || side[place] != flying.unit;
  });
}

// ---- The units

UnitRow BattlePage::Describe(const BattleUnit& unit) const {
  const auto amount = [this](double value) { return main.numbers.tDigit(value, {.decimal_point = 1}); };
  const double maxHp = unit.MaxHp();
  // A fallen unit counts as 0, whatever its current value says.
  const double hp = unit.IsAlive() ? unit.CurrentHp() : 0;
  // The bar gets a share: 30 of 120 gives 0.25. A maximum of 0 gives 0 and avoids the division.
  UnitRow row{.name = LabelText(unit.nameStr()),
              .hpText = LabelText((hp > 0 ? amount(hp) : "0") + " / " + amount(maxHp)),
              .hp = maxHp > 0 ? std::clamp(hp / maxHp, 0.0, 1.0) : 0,
              .fallen = !unit.IsAlive()};
  if (dynamic_cast<const EnemyBattleUnit*>(&unit)) {
    row.elements = Icons(unit.attributes);
    // Without a maximum above 0 the field keeps its default of -1, which means that there is no
    // mana to show.
    if (unit.max_mana > 0) row.mana = std::clamp(double(unit.remain_mana / unit.max_mana), 0.0, 1.0);
  } else {
    row.gifts = LabelText(main.additionalEffects->GetValidIcon(unit.additionalEffects));
  }
  // A fallen unit gets no stars, no skill and no colour, and its charge stays at 0.
  if (row.fallen) return row;
  // Effects on attack and on defense are added up: 2 and 1 give three stars.
  row.name += QString(unit.attack_battleEffects.Count() + unit.defense_battleEffects.Count(), '*');
  // Without a next skill the text stays empty and the charge 0. With one, an interval at 25 of 100
  // gives a charge of 0.5, the root of 0.25.
  if (const SkillPtr& skill = unit.NextSkill()) {
    row.skill = LabelText(skill->Name());
    row.skillElements = Icons(skill->Attributes());
    // The square root makes the beginning of a charge visible at once.
    row.charge = std::clamp(std::sqrt(double(unit.CurrentInterval() / unit.MaxInterval())), 0.0, 1.0);
  }
  const std::string_view color = GetCastedSkillColor(main, unit.CurrentCastedSkillId());
  // The length is passed along because a string_view need not end with a zero.
  row.skillColor = QString::fromUtf8(color.data(), qsizetype(color.size()));
  return row;
}

// The id of a row is its place in the side. FlyingOff uses the same place as its key, and that is
// how a number finds its row.
std::vector<UnitRow> BattlePage::Side(const std::vector<BattleUnit*>& units, Part part) const {
  std::vector<UnitRow> rows;
  for (const BattleUnit* const unit : units) {
    UnitRow row = Describe(*unit);
    row.id = int(rows.size());
    if (const auto found = _flying.find({row.id, part}); found != _flying.end()) {
      const Flying& flying = found->second;
      // Healing arrives as negative damage. The sign is written separately and the number without
      // one, so -12 is shown as a plus and 12.
      const bool isHealed = flying.damage < 0;
      row.hits = flying.hits;
      row.hit = (isHealed ? "+" : "-") +
                LabelText(main.numbers.tDigit(std::abs(flying.damage), {.decimal_point = 1}));
      row.blows = flying.blows;
      row.blow = "x" + LabelText(FormatNumber(flying.magnification, "N2"));
    }
    rows.push_back(std::move(row));
  }
  return rows;
}

void BattlePage::Frame() {
  const DungeonProcessor& fight = *main.dungeonProcessor;
  // Has to come before the rows are built, or a unit that has moved into a place would show the
  // numbers of the one before it.
  ForgetTheGone();
  _allies.Set(Side(fight.unitsContainer.Allies(), Ally));
  _enemies.Set(Side(fight.unitsContainer.Enemies(), Enemy));
  // -1 stands for a party that is not waiting to begin anew, as 0 is a real progress.
  const double rested = fight.BeginsAnew() ? fight.GetProgress() : -1;
  // The exchange stores the new value and returns the old one, so the signal goes out only when
  // they differ.
  if (std::exchange(_rested, rested) != rested) emit restedChanged();
}

// ---- Where, and how far

void BattlePage::Refresh() {
  const DungeonProcessor& fight = *main.dungeonProcessor;
  const BattleUnitContainer& battle = fight.unitsContainer;
  // Without a current dungeon the texts and numbers keep their last values.
  if (const Dungeon* const dungeon = (*main.dungeons)[fight.CurrentDungeon()]) {
    _name = LabelText(Name(dungeon->kind));
    _place = LabelText(dungeon->data.FolderId.Name());
    _floorText = LabelText(Name(OtherId(OtherKind::Dungeon_floor)) + " " + fight.GetFloorString());
    _floor = fight.currentFloor;
    _floors = dungeon->MaxFloor();
    // Units present count as well, because summoned ones can exceed the list: 4 allies, 6 enemies
    // and at most 5 listed give 6.
    _room = int(std::max({battle.Allies().size(), battle.Enemies().size(), MostEnemies(*dungeon)}));
    // The order matters: the seeds are only looked at when the party waits and nobody in it is
    // alive.
    _rest = !fight.BeginsAnew()                ? QString()
            : battle.AnyAllyIsAlive()          ? LabelText(Name(Word("goesInAgain")))
            : CouldGrow(main, battle.Allies()) ? LabelText(Name(Word("seedsAreLeft")))
                                               : LabelText(Name(Word("getsUp")));
  }
  _isLively = IsOn(main, OptionKind::animation);
  emit changed();
  _formation->Refresh();
  ShowLines();
  Frame();
}

void BattlePage::ShowLines() {
  const Log& log = *main.battleLog;
  // `_linesSeen` begins at -1, so the first call fills the list even when the log is empty. Later
  // calls do nothing until the count changes.
  if (std::exchange(_linesSeen, log.Count()) == log.Count()) return;
  const auto& all = log.Lines();
  const size_t shown = std::min(all.size(), LinesShown);
  std::vector<ProseRow> rows;
  // The id comes from the running count and not from the index. With a count of 500 and 100 lines
  // kept, the indexes 40 to 99 get the ids 440 to 499.
  for (size_t i = all.size() - shown; i < all.size(); ++i)
    rows.push_back({log.Count() - int64_t(all.size() - i), LabelText(all[i])});
  _lines.Set(std::move(rows));
}

// ---- What the player does

std::shared_ptr<const IPopUpInfo> BattlePage::InfoNow(Spot at) const {
  const DungeonProcessor& fight = *main.dungeonProcessor;
  if (at.part == Whole) {
    const Dungeon* const dungeon = (*main.dungeons)[fight.CurrentDungeon()];
    return dungeon ? dungeon->Info() : nullptr;
  }
  if (at.part == Enemy) {
    const auto* const enemy = At<EnemyBattleUnit>(fight.unitsContainer.Enemies(), at.row);
    return enemy ? BattleInfo(main, *enemy) : nullptr;
  }
  // Every other part is taken as an ally, and a place without one gives null.
  const auto* const ally = At<AllyBattleUnit>(fight.unitsContainer.Allies(), at.row);
  return ally ? BattleInfo(main, *ally) : nullptr;
}

// Looks the unit up each time: another one may have taken its place.
std::shared_ptr<const IPopUpInfo> BattlePage::Info(Spot at) {
  if (at.part == Back) return Explain(PopupKind::back_action_screen);
  if (at.part == Leave) return Explain(PopupKind::quit_dungeon);
  // The pop-up holds the spot only. When nothing is found there, it is left unfilled.
  return MakePopUpInfo([this, at](PopUp& popUp) {
    if (const auto now = InfoNow(at)) now->ApplyPopUp(popUp);
  });
}

// Uses Escape only while the formations are open, and gives the panel a click on the empty spot.
// Otherwise false says that the key was not used.
bool BattlePage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  if (key != Qt::Key_Escape || !main.formations->isOpen) return false;
  _formation->Click({});
  return true;
}

// Leaving ends the stay in the dungeon, while going back only closes the page. Clicks on units do
// nothing.
void BattlePage::Click(Spot at) {
  if (at.part == Leave) main.doppelganger->LeaveDungeon();
  if (at.part == Back) main.dungeonProcessor->CloseBattleCanvas();
}
