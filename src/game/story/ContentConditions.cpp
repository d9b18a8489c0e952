/*
 * Builds the conditions that content waits for. Most factories combine a test, a text for the
 * player, a list of what is lacking and a rule for hiding through Make. The functions inside copy
 * their ids and amounts and read the save only when they are called, so a condition can be created
 * early and asked again as the game goes on. Counts in main.SR belong to the current life, while
 * those in main.S include other lives, and several factories differ only in which of the two they
 * read.
 */
#include "game/story/ContentConditions.h"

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

using Test = DelegateCondition::Test;
using Words = DelegateCondition::Words;
using Lacks = DelegateCondition::Lacks;

// The text is a function because names of upgrades and the format of numbers depend on Main. A
// condition without `lacks` doesn't say what would help to meet it.
ConditionPtr Make(Test isMet, Words words, Lacks lacks = {}, ToHide toHide = ToHide::Never) {
  return std::make_shared<DelegateCondition>(std::move(isMet), std::move(words), std::move(lacks), toHide);
}

// For goals that are the same at any progress. The amount is the whole goal and not the rest: with
// 40 of 100 in stock, ResourceCondition still reports 100.
Lacks Needs(Lack::Kind kind, int order, double amount = 1) {
  return [=](const Main&) { return std::vector<Lack>{{kind, order, amount}}; };
}

std::string Cleared(std::string_view name, int times) {
  return times == 1 ? Sentence(DomainSentence::Clear_A_Res, name)
                    : Sentence(DomainSentence::Clear_A_B_times_Res, name, std::to_string(times));
}
Words Cleared(AnyId id, int times) {
  return [=](const Main&) { return Cleared(Name(id), times); };
}

// UpgradeName counts clears from 0, so for 3 required clears the name with index 2 is used.
std::string Cleared(const Main& main, UpgradeId upgrade, int times) {
  // Each clear has a name of its own: the last required one is named.
  if (IsMultiple(upgrade)) return Sentence(DomainSentence::Clear_A_Res, UpgradeName(upgrade, times - 1));
  return Cleared(UpgradeName(main, upgrade), times);
}
Words Cleared(UpgradeId upgrade, int times) {
  return [=](const Main& main) { return Cleared(main, upgrade, times); };
}

// "Gold : 1.50K"
Words Amount(AnyId id, double value) {
  return [=](const Main& main) { return Name(id) + " : " + main.numbers.tDigit(value); };
}

std::string LevelOf(const Main& main, RoutineId routine, int64_t level) {
  return Sentence(DomainSentence::A_level_B_Res, Name(routine),
                  main.numbers.tDigit(static_cast<double>(level)));
}

// ---- Steps of the story

ConditionPtr AllClears(UpgradeId kind, int clearNum, Test isMet) {
  // Text and lack are the same for the current life and for all lives, so only the test is passed
  // in. A clearNum of 0 is kept as it is and resolved at each call, when the master data is looked
  // up.
  return Make(
      std::move(isMet),
      [=](const Main& main) { return Cleared(main, kind, RequiredClears(main, kind, clearNum)); },
      [=](const Main& main) {
        // The variable is a double because an int that isn't constant can't be narrowed to double
        // inside the braces below.
        const double clears = RequiredClears(main, kind, clearNum);
        return std::vector<Lack>{{Lack::Kind::Step, kind.Order, clears}};
      });
}

}  // namespace

// Resolves the special value 0, which asks for all clears of a step. With a MaxClearNum of 5,
// clearNum 0 gives 5 and clearNum 2 gives 2.
int RequiredClears(const Main& main, UpgradeId kind, int clearNum) {
  if (clearNum != 0) return clearNum;
  // Either the master data or the entry for this upgrade can be missing. One clear is then enough.
  const auto* data = main.process.masterData ? main.process.masterData->upgrades[kind] : nullptr;
  return data ? data->MaxClearNum : 1;
}

ConditionPtr UpgradeCondition(UpgradeId kind, int clearNum) {
  return AllClears(kind, clearNum, [=](const Main& main) {
    // Most steps that are waited for have no clears at all, which saves the call of RequiredClears.
    const int clears = main.SR.clearNum_upgrade[kind];
    // The first comparison also keeps a step without clears from counting as done, whatever number
    // is required.
    return clears > 0 && clears >= RequiredClears(main, kind, clearNum);
  });
}

ConditionPtr UpgradeConditionInThePast(UpgradeId kind, int clearNum) {
  // Reads the count of all lives, so clears from an earlier life count as well.
  return AllClears(kind, clearNum, [=](const Main& main) {
    return main.S.clearNum_upgrade[kind] >= RequiredClears(main, kind, clearNum);
  });
}

ConditionPtr UpgradeReleasedCondition(UpgradeId kind) {
  return Make(
      [=](const Main& main) { return main.SR.released_upgrade[kind]; },
      [=](const Main& main) { return Sentence(DomainSentence::Unlock_XXX, UpgradeName(main, kind)); });
}

ConditionPtr UpgradeActionClearNumberCondition(UpgradeId kind, int count) {
  // Asks for the exact number: with a count of 2 this is met after the second clear and no longer
  // after the third.
  return Make([=](const Main& main) { return main.SR.clearNum_upgrade[kind] == count; },
              Cleared(kind, count));
}

ConditionPtr UpgradeActionClearNumberInThePastCondition(UpgradeId kind, int count) {
  // As above, but the exact number is compared with the clears of all lives.
  return Make([=](const Main& main) { return main.S.clearNum_upgrade[kind] == count; }, Cleared(kind, count));
}

ConditionPtr SinRestriction() {
  static constexpr UpgradeId sloth = UpgradeKind::awakenSloth_sin, greed = UpgradeKind::awakenGreed_sin;
  // Both steps need at least one clear in this life. The text names both on lines of their own,
  // even if one is done.
  return Make(
      [](const Main& main) {
        return main.SR.clearNum_upgrade[sloth] > 0 && main.SR.clearNum_upgrade[greed] > 0;
      },
      [](const Main& main) {
        return Cleared(UpgradeName(main, sloth), 1) + '\n' + Cleared(UpgradeName(main, greed), 1);
      },
      {}, ToHide::IfAvailable);
}

// ---- Dungeons

ConditionPtr DungeonCondition(DungeonId kind, int clearNum) {
  return Make([=](const Main& main) { return main.SR.clearNum_Dungeon[kind] >= clearNum; },
              Cleared(kind, clearNum), Needs(Lack::Kind::Victories, kind.Order, clearNum));
}

ConditionPtr DungeonConditionInThePast(DungeonId kind, int clearNum) {
  return Make([=](const Main& main) { return main.S.clearNum_dungeon[kind] >= clearNum; },
              Cleared(kind, clearNum),
              [=](const Main& main) {
                // Victories are reported as the number needed in this life, so those of other
                // lives are taken off. If 10 are required and 3 of 7 victories are from this life,
                // the other lives gave 4, and this life has to reach 6.
                const int inOtherLives = main.S.clearNum_dungeon[kind] - main.SR.clearNum_Dungeon[kind];
                // Adding 0.0 makes the amount a double, since an int would be a narrowing
                // conversion inside the braces.
                return std::vector<Lack>{{Lack::Kind::Victories, kind.Order, clearNum - inOtherLives + 0.0}};
              });
}

ConditionPtr DungeonClearNumberCondition(DungeonId kind, int count) {
  return Make([=](const Main& main) { return main.SR.clearNum_Dungeon[kind] == count; },
              Cleared(kind, count));
}

ConditionPtr DungeonRemovedObstacleCondition(DungeonId kind) {
  // There is no text, which is why the condition is always hidden.
  return Make([=](const Main& main) { return main.SR.removedObstacle_Dungeon[kind]; }, {},
              Needs(Lack::Kind::Obstacle, kind.Order), ToHide::Always);
}

// ---- What the hero has and is

ConditionPtr ResourceCondition(ResourceId kind, double value, ToHide toHide) {
  return Make([=](const Main& main) { return (*main.resources)[kind].GetValue() >= value; },
              Amount(kind, value), Needs(Lack::Kind::Stock, kind.Order, value), toHide);
}

ConditionPtr MaxResource_Restriction(ResourceId kind, double value) {
  // Compares the capacity and not the stock, so the lack is Room where ResourceCondition has
  // Stock. An empty store that is large enough passes.
  return Make([=](const Main& main) { return (*main.resources)[kind].Max() >= value; },
              [=](const Main& main) {
                return Sentence(DomainSentence::XXX_Max, Name(kind)) + " : " + main.numbers.tDigit(value);
              },
              Needs(Lack::Kind::Room, kind.Order, value));
}

ConditionPtr Rank_Restriction(int rank) {
  // The rank isn't one of several kinds, so the order in the lack is just 0.
  return Make([=](const Main& main) { return main.SR.rank >= rank; }, Amount(DomainOther::Rank, rank),
              Needs(Lack::Kind::Rank, 0, rank));
}

ConditionPtr Status_Restriction(StatusId kind, int minValue) {
  using enum StatusKind;
  // Only these five can be met. For any other status the test fails whatever its value is. This is
  // settled once, when the condition is created.
  const bool isKnown =
      kind == maxHp || kind == attack || kind == defense || kind == m_attack || kind == m_defense;
  return Make(
      [=](const Main& main) {
        return isKnown && main.stats->Value(MultipleEffectKind::m_status, kind.Order) >= minValue;
      },
      [=](const Main& main) {
        return Sentence(DomainSentence::Status_Res, Name(kind), main.numbers.tDigit(minValue));
      },
      Needs(Lack::Kind::Status, kind.Order, minValue));
}

ConditionPtr RoutineLevel_Restriction(RoutineId kind, int64_t level) {
  // The level is compared as an integer. It becomes a double only for the lack, whose amount has
  // that type.
  return Make([=](const Main& main) { return main.SR.levels_ability[kind] >= level; },
              [=](const Main& main) { return LevelOf(main, kind, level); },
              Needs(Lack::Kind::RoutineLevel, kind.Order, static_cast<double>(level)));
}

ConditionPtr ClassRoutine_Restriction(RoutineId kind, int64_t level) {
  // The setting unlockClassRoutineFaster lifts this restriction. The condition then counts as met,
  // which could hide its text, so ToShowDetail is overridden to keep the text in view while the
  // setting is on.
  struct Bypassed : DelegateCondition {
    using DelegateCondition::DelegateCondition;
    bool ToShowDetail(const Main& main) const override {
      return main.S.unlockClassRoutineFaster || DelegateCondition::ToShowDetail(main);
    }
  };
  return std::make_shared<Bypassed>(
      [=](const Main& main) {
        return main.S.unlockClassRoutineFaster || main.SR.levels_ability[kind] >= level;
      },
      [=](const Main& main) {
        const std::string text = LevelOf(main, kind, level);
        // The level is struck through to show that it is no longer required.
        return main.S.unlockClassRoutineFaster ? "<s>" + text + "</s>" : text;
      },
      Lacks(), ToHide::IfAvailable);
}

ConditionPtr EquipmentForgedCondition(EquipmentId kind) {
  return Make([=](const Main& main) { return main.S.made_equipment[kind]; },
              [=](const Main&) { return Sentence(DomainSentence::EquipmentForgedCondition, Name(kind)); },
              Needs(Lack::Kind::Equipment, kind.Order));
}

ConditionPtr SlotCondition(SlotId kind, int number) {
  return Make(
      [=](const Main& main) {
        // Takes the sum of the additive terms. The slots bought in the shop are registered as such
        // terms, so a purchase there can meet this condition.
        return main.stats->AddValue(MultipleEffectKind::m_slot_num, kind.Order) >= number;
      },
      {}, {}, ToHide::Always);
}

ConditionPtr Element_Restriction(ElementId elementId) {
  return Make([=](const Main& main) { return main.SR.released_element[elementId]; },
              [=](const Main&) { return Sentence(DomainSentence::Unlock_XXX, Name(elementId)); }, {},
              ToHide::IfAvailable);
}

// ---- Allies

ConditionPtr AllyMember_Restriction(std::vector<AllyId> allyIds) {
  // The text names just the first ally of the list. An empty list gives a default id, because
  // calling front on it would be undefined.
  const AllyId first = allyIds.empty() ? AllyId() : allyIds.front();
  return Make([=](const Main& main) { return Contain(main.S.currentPartyAllyKinds, allyIds); },
              [=](const Main&) { return Sentence(DomainSentence::AllyMember_Res, Name(first)); },
              [=](const Main& main) {
                // An ally that the player has already, if there is one.
                const auto ally = std::ranges::max_element(
                    allyIds, {}, [&](AllyId each) { return main.S.obtained_ally[each]; });
                // max_element returns the first of the greatest values: for the flags false, true,
                // true it is the second ally, and if none is obtained it is the first. It returns
                // the end only for an empty list, and the order is then 0.
                return std::vector<Lack>{{Lack::Kind::Member, ally == allyIds.end() ? 0 : ally->Order}};
              });
}

ConditionPtr ResearchCondition(AllyId kind, double amount) {
  // The research has to exceed the amount. With an amount of 0 any progress is enough, but an ally
  // without research doesn't pass.
  return Make([=](const Main& main) { return main.S.research_ally[kind] > amount; },
              [=](const Main&) {
                return Sentence(DomainSentence::XXX_research, Name(kind)) + " : " + FormatNumber(amount);
              },
              Needs(Lack::Kind::Research, kind.Order, amount));
}

// ---- Lives and scenarios

ConditionPtr ReincarnationNumCondition(int number) {
  return Make([=](const Main& main) { return main.S.reincarnation_num >= number; },
              Amount(DomainElement::reincarnation, number));
}

ConditionPtr DarkRitualNumCondition(int number) {
  return Make([=](const Main& main) { return main.S.darkritual_num >= number; },
              Amount(DomainElement::darkRitual, number), Needs(Lack::Kind::DarkRituals, 0, number));
}

ConditionPtr VarnelClearNumberRestriction(VarnelId kind, int clearNum) {
  return Make([=](const Main& main) { return main.S.clearNum_varnel[kind] >= clearNum; },
              Cleared(kind, clearNum));
}

ConditionPtr SelectedVarnelCondition(VarnelId kind) {
  // Met only while this scenario is the selected one, so it can change back whenever another is
  // chosen.
  return Make([=](const Main& main) { return main.S.currentVarnel == kind; },
              [=](const Main&) { return Sentence(Word("scenarioIsSelected"), Name(kind)); }, {},
              ToHide::Always);
}

// Ties a restriction to one scenario: the first function tells LimitedCondition whether that
// scenario is selected now. Both guide restrictions below are built on it.
ConditionPtr VarnelLimited(VarnelId kind, ConditionPtr restriction) {
  return std::make_shared<LimitedCondition>([=](const Main& main) { return main.S.currentVarnel == kind; },
                                            std::move(restriction));
}

// The inner condition can't be met, so the content stays locked for as long as this scenario is
// selected.
ConditionPtr VarnelGuideAlways_Restriction(VarnelId varnelIdToRestrict) {
  return VarnelLimited(
      varnelIdToRestrict,
      Make([](const Main&) { return false; },
           [](const Main&) { return Sentence(DomainSentence::YouCantSelectThisInCurrentVarnel); }));
}

// `locksOut` has the opposite sense of a condition's test: while it returns true the content is
// locked, so its result is negated.
ConditionPtr VarnelGuideUntil_Restriction(VarnelId varnelIdToRestrict, Test locksOut, Words missingSteps) {
  return VarnelLimited(
      varnelIdToRestrict,
      Make([=](const Main& main) { return !locksOut(main); },
           [=](const Main& main) {
             // The missing steps are asked for once and used twice. If there are none to name, a
             // general sentence is shown that the choice isn't possible yet.
             const std::string steps = missingSteps(main);
             return steps.empty() ? Sentence(DomainSentence::YouCantSelectThisInCurrentVarnelYet)
                                  : Sentence(DomainSentence::YouCantSelectThisInCurrentVarnelUntil, steps);
           },
           {}, ToHide::IfAvailable));
}

ConditionPtr TimeFromLastLoaded_Restriction() {
  static constexpr double SECONDS_UNTIL_ENABLED = 100;
  // Met from 100 seconds after the start. Until then the text counts down: after 40 seconds it
  // shows the time for the remaining 60.
  return Make([](const Main& main) { return main.secondsSinceStart >= SECONDS_UNTIL_ENABLED; },
              [](const Main& main) {
                return Sentence(DomainSentence::TimeFromLastSceneLoaded_Restriction,
                                DoubleTimeToDate(SECONDS_UNTIL_ENABLED - main.secondsSinceStart));
              },
              {}, ToHide::IfAvailable);
}
