/*
 * Tests the conditions of the content tables against the game's state, words their tooltip lines
 * and reports what an unmet one requires. IsMet reads counters, flags and computed stats from
 * `main` at each call and stores nothing, so a condition can be shared and can become unmet again.
 * Detail builds its text through a few local helpers, which keeps the wording of related
 * conditions alike. Where a requirement depends on the step's data or on a setting, one small
 * function decides it for IsMet and Detail together, so that the tooltip states what is tested.
 * AddLacks doesn't test anything itself: it describes the requirement as if unmet, so IsMet has to
 * be asked first.
 */
#include "game/conditions/ContentConditions.h"

#include <algorithm>

#include "engine/Collections.h"
#include "engine/Text.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/stats/Stats.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

std::string Cleared(std::string_view name, int64_t times) {
  // Only a count of exactly 1 drops the number. A count of 0 or of 5 is written out.
  return times == 1 ? Sentence(DomainSentence::Clear_A_Res, name)
                    : Sentence(DomainSentence::Clear_A_B_times_Res, name, std::to_string(times));
}

// "Gold : 1.50K"
std::string Amount(const Main& main, std::string_view name, double value) {
  return std::string(name) + " : " + main.numbers.tDigit(value);
}

// Both routine conditions take their text from here; the one for class routines may then wrap it
// in a strike-through.
std::string LevelOf(const Main& main, RoutineId routine, int64_t level) {
  return Sentence(DomainSentence::A_level_B_Res, Name(routine),
                  main.numbers.tDigit(static_cast<double>(level)));
}

// 0 stands for every clear that the step allows.
int CountOf(const Main& main, UpgradeId upgrade, int count) {
  // A count other than 0 is used as it is, without a look at the master data.
  if (count != 0) return count;
  // Both the master data and its entry for the step can be null. The step then counts as one that
  // allows a single clear.
  const auto* data = main.process.masterData ? main.process.masterData->upgrades[upgrade] : nullptr;
  return data ? data->MaxClearNum : 1;
}

// `count` is the total to show, not the clears done so far. The names of a step with several are
// numbered from 0, so a total of 3 shows name 2 and no number.
std::string UpgradeCleared(const Main& main, UpgradeId upgrade, int count) {
  // Each clear has a name of its own: the last required one is named.
  if (IsMultiple(upgrade)) return Sentence(DomainSentence::Clear_A_Res, UpgradeName(upgrade, count - 1));
  // A step with one name for all its clears needs the number: a total of 3 is shown as three
  // clears of that name.
  return Cleared(UpgradeName(main, upgrade), count);
}

}  // namespace

// IsMet, Detail and AddLacks all take the total from here, so none of them ever handles the 0 that
// stands for every clear.
int UpgradeCondition::GetCount(const Main& main) const { return CountOf(main, _actionKind, _clearNum); }
bool UpgradeCondition::IsMet(const Main& main) const {
  // Most steps that are waited for have no clears at all, which saves the call of GetCount.
  const int clearNum = main.SR.clearNum_upgrade[_actionKind];
  // With `_clearNum` 0 and a step that allows 3 clears, 2 clears give 2 >= 3 and the condition
  // stays unmet; the third meets it.
  return clearNum > 0 && clearNum >= GetCount(main);
}
std::string UpgradeCondition::Detail(const Main& main) const {
  return UpgradeCleared(main, _actionKind, GetCount(main));
}

// Here too 0 becomes the number of clears that the step allows, but the clears may be spread over
// lives: for 3, two in one life and one in another are enough.
int UpgradeConditionInThePast::GetCount(const Main& main) const { return CountOf(main, _kind, _count); }
bool UpgradeConditionInThePast::IsMet(const Main& main) const {
  return main.S.clearNum_upgrade[_kind] >= GetCount(main);
}
std::string UpgradeConditionInThePast::Detail(const Main& main) const {
  return UpgradeCleared(main, _kind, GetCount(main));
}

// A flag, not a count: the step needn't have been cleared.
bool UpgradeReleasedCondition::IsMet(const Main& main) const { return main.SR.released_upgrade[_kind]; }
std::string UpgradeReleasedCondition::Detail(const Main& main) const {
  return Sentence(DomainSentence::Unlock_XXX, UpgradeName(main, _kind));
}

bool UpgradeActionClearNumberCondition::IsMet(const Main& main) const {
  // Equality, so one clear more makes the condition unmet again. `_count` is compared as it is: 0
  // means no clear yet in this life, not every clear that the step allows.
  return main.SR.clearNum_upgrade[_kind] == _count;
}
std::string UpgradeActionClearNumberCondition::Detail(const Main& main) const {
  return UpgradeCleared(main, _kind, _count);
}

bool UpgradeActionClearNumberInThePastCondition::IsMet(const Main& main) const {
  // The total of all lives doesn't start again with a new life. Once it has passed `_count`, the
  // condition stays unmet.
  return main.S.clearNum_upgrade[_kind] == _count;
}
std::string UpgradeActionClearNumberInThePastCondition::Detail(const Main& main) const {
  return UpgradeCleared(main, _kind, _count);
}

bool SinRestriction::IsMet(const Main& main) const {
  return main.SR.clearNum_upgrade[UpgradeKind::awakenSloth_sin] > 0 &&
         main.SR.clearNum_upgrade[UpgradeKind::awakenGreed_sin] > 0;
}
// Both lines are given even if one of the sins has already woken; Detail doesn't look at the
// clears.
std::string SinRestriction::Detail(const Main& main) const {
  return Cleared(UpgradeName(main, UpgradeKind::awakenSloth_sin), 1) + '\n' +
         Cleared(UpgradeName(main, UpgradeKind::awakenGreed_sin), 1);
}

bool DungeonCondition::IsMet(const Main& main) const {
  return main.SR.clearNum_Dungeon[_dungeonKind] >= _clearNum;
}
std::string DungeonCondition::Detail(const Main&) const { return Cleared(Name(_dungeonKind), _clearNum); }

bool DungeonConditionInThePast::IsMet(const Main& main) const {
  // The totals of all lives are in `S.clearNum_dungeon`, those of this life in
  // `SR.clearNum_Dungeon`. The names differ only in the case of one letter, so check which one a
  // change needs.
  return main.S.clearNum_dungeon[_kind] >= _number;
}
std::string DungeonConditionInThePast::Detail(const Main&) const { return Cleared(Name(_kind), _number); }

bool DungeonClearNumberCondition::IsMet(const Main& main) const {
  // Exactly this many: a further victory makes it unmet again.
  return main.SR.clearNum_Dungeon[_kind] == _count;
}
std::string DungeonClearNumberCondition::Detail(const Main&) const { return Cleared(Name(_kind), _count); }

bool DungeonRemovedObstacleCondition::IsMet(const Main& main) const {
  return main.SR.removedObstacle_Dungeon[_dungeonId];
}

bool ResourceCondition::IsMet(const Main& main) const {
  // Compares what is owned now, so spending the resource can make the condition unmet again.
  return (*main.resources)[_kind].GetValue() >= _value;
}
std::string ResourceCondition::Detail(const Main& main) const { return Amount(main, Name(_kind), _value); }

bool MaxResource_Restriction::IsMet(const Main& main) const {
  // Compares the limit, not the stock: with 20 owned and room for 500, a `_value` of 500 is met.
  return (*main.resources)[_kind].Max() >= _value;
}
std::string MaxResource_Restriction::Detail(const Main& main) const {
  return Amount(main, Sentence(DomainSentence::XXX_Max, Name(_kind)), _value);
}

bool Rank_Restriction::IsMet(const Main& main) const { return main.SR.rank >= _rank; }
std::string Rank_Restriction::Detail(const Main& main) const {
  return Amount(main, Name(DomainOther::Rank), static_cast<double>(_rank));
}

bool Status_Restriction::IsMet(const Main& main) const {
  switch (_statusKind) {
    case StatusKind::maxHp:
    case StatusKind::attack:
    case StatusKind::defense:
    case StatusKind::m_attack:
    case StatusKind::m_defense:
      // The status's Order serves as the index within `m_status`, so the two numberings have to
      // stay in step.
      return main.stats->Value(MultipleEffectKind::m_status, _statusKind.Order) >= _minValue;
    default:
      // Detail and AddLacks make no such distinction and name the status all the same.
      return false;
  }
}
std::string Status_Restriction::Detail(const Main& main) const {
  return Sentence(DomainSentence::Status_Res, Name(_statusKind), main.numbers.tDigit(_minValue));
}

bool RoutineLevel_Restriction::IsMet(const Main& main) const {
  return main.SR.levels_ability[_kind] >= _level;
}
std::string RoutineLevel_Restriction::Detail(const Main& main) const { return LevelOf(main, _kind, _level); }

// IsMet, Detail and ToShowDetail share this test, so that the line is struck through exactly when
// the level is waived.
bool ClassRoutine_Restriction::ShouldBypass(const Main& main) { return main.S.unlockClassRoutineFaster; }
bool ClassRoutine_Restriction::IsMet(const Main& main) const {
  return ShouldBypass(main) || main.SR.levels_ability[_kind] >= _level;
}
std::string ClassRoutine_Restriction::Detail(const Main& main) const {
  const std::string text = LevelOf(main, _kind, _level);
  return ShouldBypass(main) ? "<s>" + text + "</s>" : text;
}
bool ClassRoutine_Restriction::ToShowDetail(const Main& main) const {
  // The waiver makes IsMet true, and the base class can hide a line whose condition is met.
  // Testing the waiver first keeps the struck-through line visible.
  return ShouldBypass(main) || HidableCondition::ToShowDetail(main);
}

bool EquipmentForgedCondition::IsMet(const Main& main) const { return main.S.made_equipment[_equipmentId]; }
std::string EquipmentForgedCondition::Detail(const Main&) const {
  return Sentence(DomainSentence::EquipmentForgedCondition, Name(_equipmentId));
}

bool SlotCondition::IsMet(const Main& main) const {
  return main.stats->AddValue(MultipleEffectKind::m_slot_num, _slotId.Order) >= _number;
}

bool Element_Restriction::IsMet(const Main& main) const { return main.SR.released_element[_elementId]; }
std::string Element_Restriction::Detail(const Main&) const {
  return Sentence(DomainSentence::Unlock_XXX, Name(_elementId));
}

bool AllyMember_Restriction::IsMet(const Main& main) const {
  return Contain(main.S.currentPartyAllyKinds, _allyIds);
}
std::string AllyMember_Restriction::Detail(const Main&) const {
  // Calling front() on an empty vector is undefined, hence the test.
  return _allyIds.empty() ? std::string() : Sentence(DomainSentence::AllyMember_Res, Name(_allyIds.front()));
}

// Strictly more: with an `_amount` of 50, research of exactly 50 isn't enough. With 0, any
// progress above 0 meets it.
bool ResearchCondition::IsMet(const Main& main) const { return main.S.research_ally[_allyId] > _amount; }
std::string ResearchCondition::Detail(const Main&) const {
  return Sentence(DomainSentence::XXX_research, Name(_allyId)) + " : " + FormatNumber(_amount);
}

bool ReincarnationNumCondition::IsMet(const Main& main) const { return main.S.reincarnation_num >= _number; }
std::string ReincarnationNumCondition::Detail(const Main& main) const {
  return Amount(main, Name(DomainElement::reincarnation), static_cast<double>(_number));
}

bool DarkRitualNumCondition::IsMet(const Main& main) const { return main.S.darkritual_num >= _number; }
std::string DarkRitualNumCondition::Detail(const Main& main) const {
  return Amount(main, Name(DomainElement::darkRitual), static_cast<double>(_number));
}

bool VarnelClearNumberRestriction::IsMet(const Main& main) const {
  return main.S.clearNum_varnel[_varnelId] >= _clearNum;
}
std::string VarnelClearNumberRestriction::Detail(const Main&) const {
  return Cleared(Name(_varnelId), _clearNum);
}

bool SelectedVarnelCondition::IsMet(const Main& main) const { return main.S.currentVarnel == _varnelId; }
std::string SelectedVarnelCondition::Detail(const Main&) const {
  return Sentence(Word("scenarioIsSelected"), Name(_varnelId));
}

bool VarnelLimited::IsUnderVarnel(const Main& main) const { return main.S.currentVarnel == _varnelKind; }
bool VarnelLimited::IsMet(const Main& main) const {
  // Outside its scenario the restriction isn't evaluated at all and counts as met.
  return !IsUnderVarnel(main) || _restriction->IsMet(main);
}
std::string VarnelLimited::Detail(const Main& main) const {
  return IsUnderVarnel(main) ? _restriction->Detail(main) : std::string();
}
bool VarnelLimited::ToShowDetail(const Main& main) const {
  return IsUnderVarnel(main) && _restriction->ToShowDetail(main);
}

bool VarnelGuideAlways_Restriction::IsMet(const Main& main) const {
  return main.S.currentVarnel != _varnelIdToRestrict;
}
std::string VarnelGuideAlways_Restriction::Detail(const Main&) const {
  return Sentence(DomainSentence::YouCantSelectThisInCurrentVarnel);
}

bool VarnelGuideUntil_Restriction::IsMet(const Main& main) const {
  // `_locksOut` is called only in the scenario concerned. It must hold a function, since calling
  // an empty std::function throws.
  return main.S.currentVarnel != _varnelIdToRestrict || !_locksOut(main);
}
std::string VarnelGuideUntil_Restriction::Detail(const Main& main) const {
  // The text can be empty although a step is still missing, since it names only steps that the
  // player knows. The general sentence then avoids a line that ends in nothing.
  const std::string steps = _missingSteps(main);
  return steps.empty() ? Sentence(DomainSentence::YouCantSelectThisInCurrentVarnelYet)
                       : Sentence(DomainSentence::YouCantSelectThisInCurrentVarnelUntil, steps);
}

bool TimeFromLastLoaded_Restriction::IsMet(const Main& main) const {
  return main.secondsSinceStart >= SECONDS_UNTIL_ENABLED;
}
std::string TimeFromLastLoaded_Restriction::Detail(const Main& main) const {
  // Shows the time left: 37 seconds after loading, 63 remain. From second 100 on the difference is
  // no longer positive, so the text suits only the unmet condition.
  return Sentence(DomainSentence::TimeFromLastSceneLoaded_Restriction,
                  DoubleTimeToDate(SECONDS_UNTIL_ENABLED - main.secondsSinceStart));
}

// ---- Lacks

void UpgradeCondition::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  // The total is passed on resolved, so a reader of the lack never sees the 0 that stands for
  // every clear.
  lacks.push_back({Lack::Kind::Step, _actionKind.Order, static_cast<double>(GetCount(main))});
}

void UpgradeConditionInThePast::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::Step, _kind.Order, static_cast<double>(GetCount(main))});
}

void DungeonCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::Victories, _dungeonKind.Order, static_cast<double>(_clearNum)});
}

void DungeonRemovedObstacleCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  // The amount keeps its default of 1, since the obstacle is either there or removed.
  lacks.push_back({Lack::Kind::Obstacle, _dungeonId.Order});
}

void ResourceCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::Stock, _kind.Order, _value});
}

void MaxResource_Restriction::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::Room, _kind.Order, _value});
}

void Rank_Restriction::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  // There is only one rank, so the order has nothing to tell apart and stays 0.
  lacks.push_back({Lack::Kind::Rank, 0, static_cast<double>(_rank)});
}

void Status_Restriction::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::Status, _statusKind.Order, _minValue});
}

void RoutineLevel_Restriction::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::RoutineLevel, _kind.Order, static_cast<double>(_level)});
}

void EquipmentForgedCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::Equipment, _equipmentId.Order});
}

void ResearchCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  // This amount is a bound to be exceeded, as IsMet compares with >.
  lacks.push_back({Lack::Kind::Research, _allyId.Order, _amount});
}

void DarkRitualNumCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  lacks.push_back({Lack::Kind::DarkRituals, 0, static_cast<double>(_number)});
}

void DungeonConditionInThePast::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  // Converts the total of all lives into one for this life, the same measure that DungeonCondition
  // reports. If 10 are required, with 7 won in all and 3 of them in this life, 4 belong to other
  // lives and the lack is 6: three more than now. While the condition is unmet, the result is
  // always above this life's count.
  const int inOtherLives = main.S.clearNum_dungeon[_kind] - main.SR.clearNum_Dungeon[_kind];
  lacks.push_back({Lack::Kind::Victories, _kind.Order, static_cast<double>(_number - inOtherLives)});
}

// Names an ally that the player has already, if there is one.
void AllyMember_Restriction::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  // max_element returns the first of equal maxima, so if none of the allies has been obtained, the
  // first in the list is named, as in Detail.
  const auto ally =
      std::ranges::max_element(_allyIds, {}, [&](AllyId each) { return main.S.obtained_ally[each]; });
  // For an empty list the iterator is the end and must not be dereferenced; the order is then 0.
  lacks.push_back({Lack::Kind::Member, ally == _allyIds.end() ? 0 : ally->Order});
}

void VarnelLimited::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  // The scenario needn't be tested here: the whole is unmet only if the scenario is selected and
  // the restriction itself is unmet, which is also what the inner AddLacks relies on.
  _restriction->AddLacks(main, lacks);
}
