/*
 * Rewrites a loaded save in place so that the features can be made from it. PrepareDocuments turns
 * away a newer save, stamps this version on the rest and fills in newer fields. DecideParameter
 * then reopens upgrade steps, makes the repairs, moves older effect fields into the effect tables
 * and grants what a reincarnation carries over. The same save comes through here again with each
 * game made from it, so a step that adds or pays needs a flag tested with Once, or must empty its
 * source.
 */
#include "game/start/SaveMigration.h"

#include <algorithm>

#include "engine/DateTime.h"
#include "game/content/MasterData.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/Version.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

// True at the first call for a save.
bool Once(bool& done) { return !std::exchange(done, true); }

// Adds what `cell` holds beyond its neutral value to `sum`, and empties it.
void Move(double& cell, double neutral, double& sum) {
  // A multiplier stored as 1.25 with the neutral value 1 adds 0.25 to the sum and is left at 1. A
  // second call then adds nothing.
  if (cell != neutral) sum += cell - neutral;
  cell = neutral;
}

// When the shop changed, bought items were refunded in tickets.
void PayTickets(Save& S, PermanentResourceId ticket, RubyItemId item) {
  // The purchase count stays as it is, so a second call would pay again; the caller has to stand
  // behind a Once flag.
  S.value_PermanentResource_act[ticket] += S.purchasedNum_RubyItem[item];
}

void ClearUniqueEquipmentSeeds(Save& S) {
  S.uniqueEquipmentSave.normal_seed.clear();
  S.uniqueEquipmentSave.common_seed.clear();
  S.uniqueEquipmentSave.rare_seed.clear();
}

// In the oldest saves each lasting effect has a field of its own.
void MoveOlderEffects(Save& S) {
  LevelEffectData& to = S.levelEffectData;
  Move(S.autoSummonAmount_add, 0, to.Add[SingleEffectId(SingleEffectKind::autoSummon_amount).Order]);
  Move(S.autoLevelUpAmount_add, 0, to.Add[SingleEffectId(SingleEffectKind::autoLevelUp_amount).Order]);
  Move(S.habit_power_add, 0, to.Add[SingleEffectId(SingleEffectKind::habit_effi).Order]);
  for (const StatusId id : StatusId::All())
    Move(S.add_status[id], 0, to.M_Add[MultipleEffectKind::m_status][id.Order]);
  for (const ResourceId id : ResourceId::All())
    Move(S.max_resource[id], 0, to.M_Add[MultipleEffectKind::m_resource_max][id.Order]);
}

// The position in the old vector is the index in the new table. The vector is cleared afterwards,
// so the next load finds nothing to move.
void MoveOlderEffects(std::vector<double>& older, double neutral, MultipleSaveData& to) {
  for (size_t i = 0; i < older.size(); i++) Move(older[i], neutral, to[static_cast<int>(i)]);
  older.clear();
}

void MoveOlderEffects(LevelEffectData& data) {
  MoveOlderEffects(data.add_value, 0, data.Add);
  MoveOlderEffects(data.mul_value, 1, data.Mul);
  for (size_t i = 0; i < data.add_multiple_value.size(); i++)
    MoveOlderEffects(data.add_multiple_value[i].value, 0, data.M_Add[MultipleEffectId(static_cast<int>(i))]);
  for (size_t i = 0; i < data.mul_multiple_value.size(); i++)
    MoveOlderEffects(data.mul_multiple_value[i].value, 1, data.M_Mul[MultipleEffectId(static_cast<int>(i))]);
  data.add_multiple_value.clear();
  data.mul_multiple_value.clear();
}

void RepairOnce(Save& S, SaveR& SR, const NewIdReplacer& names) {
  using enum PermanentResourceKind;
  using Item = RubyItemKind;

  S.fixedEquipmentSeeds = true;
  if (Once(S.fixedRandomSerializedData)) ClearUniqueEquipmentSeeds(S);
  // Once sets its flag as soon as it is asked, so the block is skipped from then on, whatever its
  // inner conditions found.
  if (Once(S.fixedAtV210)) {
    if (SR.released_element[ElementKind::parent_sloth]) {
      SR.clearNum_upgrade[UpgradeKind::enableIndependentLoopAction_ar] = 1;
      S.enableIndependentLoopAction = true;
    }
    PayTickets(S, rubyTicket_legacyQuestCompleteEffect, Item::legacy_questRewardMultiplier);
    PayTickets(S, rubyTicket_shortcutSlot, Item::legacy_shortcutSlot);
    PayTickets(S, rubyTicket_slothTemplateSlot, Item::legacy_slothTemplateSlot);
  }
  S.gotTicketForv210test = true;
  if (Once(S.fixedAtV214)) {
    using enum RoutineKind;
    for (const RoutineId id : {regularRoutine, energyRecovery, concentration, fireConversion, waterConversion,
                               windConversion, earthConversion, lightConversion, darkConversion}) {
      if (S.levels_ability[id] < 0) S.levels_ability[id] = 1;
    }
  }
  if (Once(S.fixedAtV215)) {
    for (double* seconds : {&S.allTime, &S.timeFromLastAscend, &S.timeFromLastReincarnation})
      if (*seconds < 0) *seconds = 11;
    if (DateTime::FromStored(S.lastRealTimeOnServer) < DateTime(2021, 4, 5))
      S.initialized_server_time = false;
  }
  if (Once(S.fixedAtV217)) {
    for (std::string* seed :
         {&S.bronzeChestSeed, &S.silverChestSeed, &S.goldChestSeed, &S.anyChestSeed, &S.questSeed})
      seed->clear();
    ClearUniqueEquipmentSeeds(S);
    for (Lottery_EquipmentSave& lottery : S.lottery_equipment) lottery.seed.clear();
  }
  // A bonus level of 63 becomes 50, and one of 40 stays.
  if (Once(S.fixSave.fixedV222))
    for (int64_t& level : S.bonusLevel_equipment) level = std::min<int64_t>(level, 50);
  if (Once(S.fixSave.fixedAlchemyTemplate)) S.alchemySave.plate.templates[0].orbs = S.alchemySave.plate.orbs;

  const UpgradeId suppressGodMark = names.Find<UpgradeKind>("suppressGodMark").value_or(UpgradeId());
  const UpgradeId spiritMark = names.Find<UpgradeKind>("spiritMark").value_or(UpgradeId());
  const ResourceId sealedMark = names.Find<ResourceKind>("sealedMark").value_or(ResourceId());
  const bool isSuppressed = S.clearNum_upgrade[suppressGodMark] > 0;
  // Once stands first, so the flag is set even if the other conditions fail, and a mark gained
  // later is not taken away here.
  if (Once(S.fixSave.fixedV261) && !isSuppressed && S.current_resource[sealedMark] > 0) {
    S.current_resource[sealedMark] = 0;
    S.discover_resource[sealedMark] = false;
    SR.discover_resource[sealedMark] = false;
    SR.released_resource[sealedMark] = false;
  }
  // The opposite case: the mark is given back where it is missing. It can't undo the step above,
  // which needs isSuppressed to be false.
  if (Once(S.fixSave.fixedV262) && isSuppressed && S.current_resource[sealedMark] == 0 &&
      S.clearNum_upgrade[spiritMark] == 0)
    S.current_resource[sealedMark] = 1;

  if (Once(S.gotPaybackOfChangeOfRubyItemPrice)) {
    PayTickets(S, rubyTicket_autoSummontSlot, Item::autoSummonSlot);
    PayTickets(S, rubyTicket_autoLevelUpSlot, Item::autoLevelUpSlot);
    PayTickets(S, rubyTicket_autoExpSlot, Item::autoEquipSlot);
  }
  // The shop now sells only seven orb templates.
  if (int& templates = S.purchasedNum_RubyItem[Item::orbTemplate]; templates >= 8) {
    // This needs no flag: a count of 8 becomes 7, which fails the test at the next load, so the
    // 6500 isn't paid for it again.
    templates = 7;
    S.value_PermanentResource_act[premiumCurrency] += 6500;
  }
  if (Once(S.gotSteamBenefits)) S.value_PermanentResource_act[thankForSteam] = 1;
  if (Once(S.gotMobileBenefits)) S.value_PermanentResource_act[thankForMobile] = 1;
  S.gotThankYouTicketForTest = true;
  S.gotThankYouTicketForTest2 = true;
}

void AfterReincarnation(Save& S, SaveR& SR) {
  // The request is a flag in the save that is cleared at the end, so a later load doesn't repeat
  // the grants.
  if (!S.toInitialize_reincarnation) return;
  if (S.enabled_inheritance_of_classRoutine) {
    const std::pair<UpgradeKind, ElementKind> classes[] = {
        {UpgradeKind::warrior_school, ElementKind::warrior_routine},
        {UpgradeKind::sorcerer_school, ElementKind::sorcerer_routine},
        {UpgradeKind::tamer_school, ElementKind::tamer_routine}};
    // The clears are counted in Save, which outlives a reincarnation, while the routines are
    // released in SaveR, which starts anew and needs them set again.
    for (const auto& [school, routine] : classes)
      if (S.clearNum_upgrade[school] >= 1) SR.released_element[routine] = true;
    SR.released_resource[ResourceKind::habit] = true;
  }
  S.freshRunC4A10CompleteAction_upgrade = true;
  S.toInitialize_reincarnation = false;
}

}  // namespace

void PrepareDocuments(Save& S) {
  // This comes before the first change, so a refused save keeps its own version and contents.
  if (!CanLoad(S)) throw NewerSave();
  S.versionSave = CurrentVersion.ToSave();
  S.version_int = static_cast<int>(CurrentVersion.Generation());
  S.lastVersionKind = CurrentVersion.Kind();

  // Old saves have only the total number of clears.
  for (const UpgradeId id : UpgradeId::All())
    if (auto& clears = S.clearNumOrdinal_upgrade[id].list; clears.empty()) clears = {S.clearNum_upgrade[id]};
  for (const PermanentResourceId id : PermanentResourceId::All()) {
    double& older = S.value_PermanentResource[id];
    // The old amount is set to zero as it is added: 30 old and 5 new give 35, and the next load
    // adds nothing.
    if (older > 0) S.value_PermanentResource_act[id] += std::exchange(older, 0);
  }
}

void DecideParameter(Save& S, SaveR& SR, const MasterData& content) {
  // A save that hasn't been here before starts with one action, and the second flag makes it skip
  // the reopening of the A10 steps below.
  if (Once(S.initializedDecideParameter)) {
    S.current_resource[ResourceKind::action] = 1;
    S.freshRunC4A10CompleteAction_upgrade = true;
  }

  S.obtained_ally[AllyKind::You] = true;
  S.releasedLvUp_ally[AllyKind::You] = true;
  // Steps that older versions completed too early. One that has been done as often as it can be stays
  // completed, since completing it again would be paid again.
  const auto reopen = [&](UpgradeId id, int clears) {
    // With a maximum of 5, a step done 3 times is reopened and one done 5 times is left alone. A
    // step that the content doesn't have gives a null pointer and is passed over.
    const UpgradeActionMasterData* const step = content.upgrades[id];
    if (step && clears < step->MaxClearNum) SR.completed_upgrade[id] = false;
  };
  using enum UpgradeKind;
  if (!S.freshRunC4A10CompleteAction_upgrade)
    for (const UpgradeId id :
         {A10EventR_Normal1, A10EventR_DefeatBoss1, A10EventR_ElementMasterDies1, A10EventR_SavingBoss1})
      reopen(id, SR.clearNum_upgrade[id]);
  for (const UpgradeId id : {autoSummonAmount_ar, autoSummonAmount2_ar}) reopen(id, S.clearNum_upgrade[id]);
  if (!SR.released_element[ElementKind::reincarnation]) S.cleared_varnel_in_this_run = false;

  RepairOnce(S, SR, content.ids);
  // This and the move within S.levelEffectData below both add to the same cells, so neither
  // overwrites what the other has put there.
  MoveOlderEffects(S);
  MoveOlderEffects(SR.levelEffectData);
  MoveOlderEffects(S.levelEffectData);
  AfterReincarnation(S, SR);

  // This has to follow RepairOnce, which may just have set thankForSteam to 1; such a save gets no
  // extra slot here. The flag is set in either case.
  if (Once(S.fixedEffectData2) && S.value_PermanentResource_act[PermanentResourceKind::thankForSteam] < 1)
    S.levelEffectDataNew.M_Add[MultipleEffectKind::m_slot_num][SlotId(SlotKind::shortcutSlot).Order] += 1;
}
