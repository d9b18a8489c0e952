/*
 * Carries out and describes rewards that unlock content, move allies, use up keys, hand out
 * equipment or mark story progress. Calculate writes flags and counts into Main directly, or calls
 * a function in DealingHooks where another feature has to do the work; Detail builds the matching
 * text. Only Research_Dealing and Free_Dealing use the factor, so the others do the same thing
 * once per call, whatever the amount. Calculate doesn't repeat the test of CanPurchase, which has
 * to be asked beforehand.
 */
#include "game/dealings/UnlockDealings.h"

#include <algorithm>
#include <cmath>

#include "engine/Log.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/save/PlayerName.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

std::string Line(const std::string& what, const std::string& which) { return what + " : " + which; }

// The flag in the save that unlocks a piece of content, and the word for such content.
bool& Mark(Main& main, DungeonId id) { return main.SR.unlocked_Dungeon[id]; }
bool& Mark(Main& main, SkillId id) { return main.S.unlocked_skill[id]; }
bool& Mark(Main& main, EquipmentId id) { return main.S.unlocked_equipment[id]; }
bool& Mark(Main& main, RoutineId id) { return main.S.unlocked_ability[id]; }
bool& Mark(Main& main, InstantId id) { return main.SR.unlocked_instant[id]; }
bool& Mark(Main& main, LoopId id) { return main.SR.unlocked_loop[id]; }
bool& Mark(Main& main, UpgradeId id) { return main.SR.unlocked_upgrade[id]; }

// Mark and Sort are chosen by the type of the id alone, which lets one template serve all seven
// kinds. A new kind needs an overload of both, and an instantiation below.
constexpr ElementId Sort(DungeonId) { return ElementKind::dungeon; }
constexpr ElementId Sort(SkillId) { return ElementKind::skill_party; }
constexpr ElementId Sort(EquipmentId) { return ElementKind::first_equipment; }
constexpr ElementId Sort(RoutineId) { return ElementKind::routine; }
constexpr ElementId Sort(InstantId) { return ElementKind::instantAction; }
constexpr ElementId Sort(LoopId) { return ElementKind::loopAction; }
constexpr ElementId Sort(UpgradeId) { return ElementKind::upgradeAction; }

// The exact match wins for upgrades, whose names depend on the running game; the other ids convert
// to AnyId.
const std::string& Title(const Main& main, UpgradeId id) { return UpgradeName(main, id); }
const std::string& Title(const Main&, AnyId id) { return Name(id); }

// Calls a function of DealingHooks, or logs that it is missing.
template <class... Arguments, class... Given>
void Ask(const std::function<void(Arguments...)>& feature, std::string_view name, Given... arguments) {
  // Calling an empty std::function would throw. Here the caller simply goes on, so
  // ClearVarnel_Dealing still counts a clear when no feature has set its functions.
  if (feature)
    feature(arguments...);
  else
    Debug::Log("Dealings", "nobody can do this yet: " + std::string(name));
}

}  // namespace

template <class Kind>
void Unlock_Dealing<Kind>::Calculate(Main& main, IEffectDealingSummary&, double) const {
  Mark(main, _kind) = true;
}
template <class Kind>
std::string Unlock_Dealing<Kind>::Detail(const Main& main, double) const {
  return Line(Name(Sort(_kind)), Title(main, _kind));
}
// The member functions are defined in this file and not in the header, so other files can only
// link to the kinds instantiated here.
template struct Unlock_Dealing<DungeonKind>;
template struct Unlock_Dealing<SkillKind>;
template struct Unlock_Dealing<EquipmentKind>;
template struct Unlock_Dealing<RoutineKind>;
template struct Unlock_Dealing<InstantKind>;
template struct Unlock_Dealing<LoopKind>;
template struct Unlock_Dealing<UpgradeKind>;

ElementUnlock_Dealing::ElementUnlock_Dealing(ElementId kind, bool isShown, bool toAnnounce)
    : _kind(kind), _toAnnounce(toAnnounce) {
  // Set in the body because a member of a base class can't stand in the initializer list.
  toDisplay = isShown;
}
// Exactly one of the two marks is set. With `_toAnnounce`, released_element is left alone, so the
// element still has its release step ahead of it.
void ElementUnlock_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  (_toAnnounce ? main.SR.unlocked_element : main.SR.released_element)[_kind] = true;
}
std::string ElementUnlock_Dealing::Detail(const Main&, double) const {
  return Line(Name(DomainOther::Content), Name(_kind));
}

void Title_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  main.S.unlocked_title[_kind] = true;
}
std::string Title_Dealing::Detail(const Main& main, double) const {
  std::vector<LevelEffect> effects;
  // Without master data, or without an entry for this title, the text is just the name.
  const auto* data = main.process.masterData ? main.process.masterData->titles[_kind] : nullptr;
  if (data) {
    for (const EffectGrowth& effect : data->effects) effects.emplace_back(effect);
  }
  // The `::` is needed, since the member Detail hides the free function. The separator only stands
  // between effects, so the first one gets its dash in the line below.
  const std::string details = ::Detail(effects, main, 0, 1, "\n - ");
  return Line(Name(DomainOther::Title), Name(_kind)) + (details.empty() ? "" : "\n - " + details);
}

bool Accompany_Dealing::CanPurchase(const Main& main, double) const {
  // Joining needs an ally who isn't there yet, and leaving needs one who is. If the flag already
  // has the wanted value, there is nothing to do.
  return _toActive != main.S.obtained_ally[_allyId];
}
void Accompany_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  main.S.obtained_ally[_allyId] = _toActive;
  // Comes after the flag is cleared, so that the function finds the ally already gone when it
  // tidies the party.
  if (!_toActive) Ask(main.dealingHooks.removeInvalidUnits, "leaving the party");
  main.log->Add(
      Sentence(_toActive ? DomainSentence::AllyHasJoined : DomainSentence::AllyHasLeft, Name(_allyId)));
}
std::string Accompany_Dealing::Detail(const Main&, double) const {
  return Sentence(_toActive ? DomainSentence::AllyWillJoin : DomainSentence::AllyWillLeave, Name(_allyId));
}

bool Summon_Dealing::CanPurchase(const Main& main, double) const {
  return main.dealingHooks.summon != nullptr;
}
void Summon_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  // Set only if the summoning can happen, so a missing function leaves the game unchanged, and set
  // first, so that the function already sees it.
  if (main.dealingHooks.summon) main.S.releasedLvUp_ally[_allyId] = true;
  Ask(main.dealingHooks.summon, "summoning", _allyId);
}
std::string Summon_Dealing::Detail(const Main&, double) const {
  return Sentence(DomainSentence::SummonAllySentence, Name(_allyId));
}

Research_Dealing::Research_Dealing(AllyId kind, double value, bool toShowCurrentValue, bool isShown)
    : _kind(kind), _value(value), _toShowCurrentValue(toShowCurrentValue) {
  toDisplay = isShown;
}
bool Research_Dealing::CanPurchase(const Main& main, double factor) const {
  return main.S.research_ally[_kind] + _value * factor >= 0;
}
void Research_Dealing::Calculate(Main& main, IEffectDealingSummary&, double factor) const {
  const double amount = _value * factor;
  // std::max returns its first argument when that is NaN, so without this line one bad amount
  // would spoil the stored research for good.
  if (std::isnan(amount)) return;
  double& research = main.S.research_ally[_kind];
  research = std::max(research + amount, 0.0);
  // Costs and small gains don't count as drops. A gain of 0.5 only raises the research; a gain of
  // 12 also adds one drop and 12 to the total.
  if (amount >= 1) {
    ++main.S.research_drop_count[_kind];
    main.S.total_research_drop_amount[_kind] += amount;
  }
}
std::string Research_Dealing::Detail(const Main& main, double factor) const {
  std::string text = Name(_kind) + ' ' + Name(DomainOther::Research) + " : " +
                     main.numbers.tDigit(_value * factor, {.decimal_point = 1});
  if (_toShowCurrentValue)
    text += " (" + main.numbers.tDigit(main.S.research_ally[_kind], {.decimal_point = 1}) + ')';
  return text;
}
std::optional<Normal_Dealing::Stock> Research_Dealing::GetStock(const Main& main, double factor) const {
  // This class doesn't override HowManyCanPurchase, so the limit comes from the list, which
  // divides this stock: 10 research at 4 each gives 2.5. The infinite max means that research is
  // never full.
  return Stock{_kind, main.S.research_ally[_kind], std::numeric_limits<double>::infinity(), _value * factor};
}

bool KillATitanAll_Dealing::CanPurchase(const Main& main, double) const {
  const auto& canKillAll = main.dealingHooks.guardians.canKillAll;
  // A missing function counts as a no, so the reward isn't offered before the feature is set up.
  return canKillAll && canKillAll(_guardianKind);
}
void KillATitanAll_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  Ask(main.dealingHooks.guardians.killAll, "killing a guardian", _guardianKind);
}
std::string KillATitanAll_Dealing::Detail(const Main& main, double) const {
  const auto& explanation = main.dealingHooks.guardians.killAllExplanation;
  // Lists leave out empty lines, so no gap appears in the text.
  return explanation ? explanation(_guardianKind) : std::string();
}

void GuardianKey_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  int64_t& keys = main.S.currentValue_hourlyResource[_key];
  // CanPurchase is always true here, so the count is kept from falling below 0. The template
  // argument is spelled out because the literal 0 is an int.
  keys = std::max<int64_t>(keys - 1, 0);
}
std::string GuardianKey_Dealing::Detail(const Main&, double) const { return Line(Name(_key), "-1"); }

bool UniqueEquipment_Dealing::CanPurchase(const Main& main, double) const {
  const auto& isMaxed = main.dealingHooks.uniqueEquipments.isMaxed;
  // EffectIsCompleted is the opposite of this, so a missing function makes the reward look
  // completed, just as a lack of space does.
  return isMaxed && !isMaxed();
}

UniqueEquipmentGetDealing::UniqueEquipmentGetDealing(UniqueEquipmentDraw draw, bool isShown) : _draw(draw) {
  toDisplay = isShown;
}
void UniqueEquipmentGetDealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  Ask(main.dealingHooks.uniqueEquipments.draw, "drawing a unique equipment", _draw);
}
std::string UniqueEquipmentGetDealing::Detail(const Main&, double) const {
  switch (_draw) {
    case UniqueEquipmentDraw::Common:
      return Sentence(DomainSentence::LessRareUniqueEquipmentRarityDetail, "B");
    case UniqueEquipmentDraw::Rare:
      return Sentence(DomainSentence::RareUniqueEquipmentRarityDetail, "B");
    // Covers UniqueEquipmentDraw::Base.
    default:
      return Sentence(DomainSentence::Random_XXX, Name(DomainElement::uniqueEquipment));
  }
}

void UniqueEquipmentCustomGetDealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  Ask(main.dealingHooks.uniqueEquipments.make, "making a unique equipment", _name);
}
std::string UniqueEquipmentCustomGetDealing::Detail(const Main&, double) const {
  return Sentence(DomainSentence::A_brakets_B, Name(_name), Name(DomainElement::uniqueEquipment));
}

void AnnouncementDealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  main.log->Add(Name(_id));
}

void ClearVarnel_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  // Compares the count from before the increment: the first clear takes it from 0 to 1 and adds a
  // new kind, while a second one only makes it 2.
  if (main.S.clearNum_varnel[_kind]++ == 0) ++main.S.cleared_varnel_kind_num;
  main.S.cleared_varnel_in_this_run = true;
  // Both functions run after the counts are updated, so they see this clear included.
  Ask(main.dealingHooks.clearHardmode, "clearing a hard mode", _kind);
  Ask(main.dealingHooks.showEndingIllustration, "showing an ending", _kind);
}
std::string ClearVarnel_Dealing::Detail(const Main&, double) const {
  return Sentence(DomainSentence::Clear_XXX, Name(_kind));
}

void HeroMaxLevel_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  // Unlike the unlock flags, this adds up: applying it twice raises the level limit twice.
  main.S.heroMaxLevel += _plus_level;
}
std::string HeroMaxLevel_Dealing::Detail(const Main& main, double) const {
  return Sentence(DomainSentence::XXX_max_level, PlayerName(main.S)) + " : +" +
         main.numbers.tDigit(static_cast<double>(_plus_level));
}

void BypassNornTrainingDealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  // Sets the count instead of adding to it, so applying it again changes nothing.
  main.SR.num_npcA_attackedToWolf = 10;
}
std::string BypassNornTrainingDealing::Detail(const Main&, double) const {
  return Name(Word("nornDefeatsWolves"));
}

void SaveTierDealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  Ask(main.dealingHooks.updateTier, "recording a tier", _tier);
}

void PlatformAchievement_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  Ask(main.dealingHooks.clearAchievement, "clearing an achievement", _kind);
}

void UpdateStats_Dealing::Calculate(Main& main, IEffectDealingSummary&, double) const {
  // Needs effectCalculator to be set. A list applies its dealings in order, so only changes made
  // by those before this one are included.
  main.effectCalculator->Calculate();
}

Free_Dealing::Free_Dealing(Action CalculateAction, Words Explanation, bool isShown)
    : _CalculateAction(std::move(CalculateAction)), _Explanation(std::move(Explanation)) {
  toDisplay = isShown;
}
void Free_Dealing::Calculate(Main& main, IEffectDealingSummary&, double factor) const {
  // The action must not be empty, as it is called without a test; only the explanation may be left
  // out.
  _CalculateAction(main, factor);
}
std::string Free_Dealing::Detail(const Main& main, double factor) const {
  return _Explanation ? _Explanation(main, factor) : std::string();
}
