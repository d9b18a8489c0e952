/*
 * Turns the two save documents, Save and SaveR, into JSON text and back. The RECORD lists tie the
 * keys in the file to the members behind them. WriteFields and ReadFields walk such a list,
 * calling the write or read function of one field after another. ToJson collects the text in a
 * JsonWriter; FromJson fills the caller's document in place and answers with an empty string, or
 * with the reason why the text was refused. Keys are found by name, so their order in the text
 * matters only for speed, and unknown ones are skipped but counted.
 */
#include "game/save/SaveFormat.h"

#include "game/save/Fields.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"

RECORD(EffectKind, FIELD(s_kind), FIELD(m_kind), FIELD(m_index))
static void Check(EffectKind& kind) {
  // Two forms are set back to the default kind: one whose NumberOf is 0, and a single kind that
  // carries an index. A single kind with m_index 3, for example, becomes the default kind; it does
  // not stay the same kind with its index cleared.
  if (NumberOf(kind) == 0 || (kind.IsSingle() && kind.m_index != 0)) kind = {};
}

// StatsType goes into the file by name. It borrows the name from the StatsId of the same number;
// as the argument is then a StatsId, the inner call goes to the overload for that type and not
// back to this one.
static void WriteNamed(StatsType type, JsonWriter& json) {
  WriteNamed(StatsId(static_cast<int>(type)), json);
}
// The way back from WriteNamed: the name is read into a StatsId, whose number then becomes the
// StatsType.
static void ReadNamed(StatsType& type, JsonReader& json) {
  StatsId id;
  ReadNamed(id, json);
  // This holds only while StatsType and StatsId are numbered alike, entry for entry. A stat put
  // into the middle of one needs the same place in the other, or the names in existing saves lead
  // to different stats.
  type = static_cast<StatsType>(id.Order);
}
// The member Stats stands in the file under the key StatsKind, and goes through the two functions
// above instead of being written as a number.
RECORD(EffectId, FIELD(EffectType), FIELD_WITH("StatsKind", Stats, WriteNamed, ReadNamed))
RECORD_AS(BigNumber, 2, FIELD(head), FIELD(digit))
static void Check(BigNumber& number) {
  // An int64_t ends just below 2^63, so a limit of 2^62 leaves about as much room again on either
  // side for what normalizing adds to the digit or takes from it.
  constexpr int64_t far = int64_t{1} << 62;  // so that normalizing the head can't overflow
  // Only the digit is limited; the head is handed on as it was read. A digit of 2^63 - 1 comes
  // down to 2^62, one of -2^63 goes up to -2^62, and one between the limits stays as it is.
  number = {number.head, std::clamp(number.digit, -far, far)};
}
// In the lists from here on, a type stands ahead of those that hold it: IngredientSave, then
// PotSave, then AlchemySave. FIELD takes the member's own name as the key, so renaming a member
// also renames its key, and the value under the old key in existing saves is then skipped as
// unknown. To rename a member without that, give the old key with FIELD_AS, as the party templates
// do. MAP_FIELD also names the keys under which a map's keys and values stand.
RECORD(MultipleSaveData, FIELD(value))
RECORD(LevelEffectData::OlderValues, FIELD(value))
RECORD(LevelEffectData, FIELD(add_value), FIELD(mul_value), FIELD(add_multiple_value),
       FIELD(mul_multiple_value), FIELD(Add), FIELD(Mul), FIELD(M_Add), FIELD(M_Mul))
RECORD(IngredientSave, FIELD(AddedQuantity), FIELD(IsAuto), FIELD(QuantityNotToAdd))
RECORD(PotSave, FIELD(remainingTime), FIELD(ingredients))
RECORD(OrbEffectSave, FIELD(effectId), FIELD(rank))
RECORD(OrbSave, NAMED_FIELD(type), FIELD(_orbEffectSaves))
RECORD(TemplateSave, FIELD(name), FIELD(orbs))
RECORD(PlateSave, FIELD(orbs), FIELD(templates), FIELD(selectedTemplateIndex), FIELD(underTransmutation),
       FIELD(newOrb))
RECORD(DustSave, FIELD(value))
RECORD(DustContianerSave, FIELD(dusts))
RECORD(DealtCardSave, NAMED_FIELD(id), FIELD(isPositive), FIELD(costs))
RECORD(TarotSelectionSave, FIELD(tier), FIELD(dealtCards))
RECORD(TarotDeckSave, MAP_FIELD(levels, keyData, valueData), FIELD(currentCount))
RECORD(TarotSave, FIELD(deck), FIELD(tarotSelection), FIELD(flippedCounts))
RECORD(AlchemySave, FIELD(pot), FIELD(plate), FIELD(dustContainer), FIELD(tarotsave), FIELD(seedsForOrb),
       FIELD(seedsForTarot), FIELD(transmutatedNum))
RECORD(SerializableSlothId, FIELD(Kind), FIELD(Index))
RECORD(SerializableCellCount, FIELD(Count), FIELD(UseAll))
RECORD(SerializableCellSetting, FIELD(SlothId), FIELD(CellId), FIELD(Count))
RECORD(QueueSave, FIELD(cells), FIELD(moving), FIELD(enableSkip), FIELD(enableLoop))
RECORD(SerializableSlothTemplate, FIELD(loopActionCells), FIELD(dungeonCells), FIELD(otherCells), FIELD(name),
       FIELD(index), FIELD(loopEnableSkip), FIELD(loopEnableLoop), FIELD(dungeonEnableSkip),
       FIELD(dungeonEnableLoop), FIELD(otherEnableSkip), FIELD(otherEnableLoop))
RECORD(FormerActivity, FIELD(until), FIELD(queue), FIELD(lines), FIELD(place), FIELD(finished), FIELD(work),
       FIELD(dungeon), FIELD(goesOn))
RECORD(SlothSave, FIELD(dungeonQueue), FIELD(loopActionQueue), FIELD(otherQueue),
       FIELD(toAssignOtherQueueAlways), FIELD(enablePlayShortcut), FIELD(selectedQueue),
       FIELD(slothTemplates), FIELD(formerActivities))
RECORD(AHA_Cell, FIELD(kind), FIELD(number))
RECORD(AHA_Slot, FIELD(cells), FIELD(name))
RECORD(ResourceBank, FIELD(value), FIELD(resourceKind))
RECORD(ResearchBank, FIELD(value), FIELD(allyKind))
RECORD(EquipmentInitCost, FIELD(list), FIELD(researchList))
RECORD(Lottery_EquipmentSave, FIELD(seed), FIELD(_additionalEffects))
RECORD(EffectData, FIELD(effectKind), FIELD(stats), FIELD(quality), FIELD(level))
RECORD(UniqueEquipmentData, FIELD(id), FIELD(name), FIELD(exp), FIELD(level), FIELD(isFavorite),
       FIELD(additionalEffects), FIELD(effects))
RECORD(EffectPowderSave, MAP_FIELD(add_dic, keys, vals), MAP_FIELD(mul_dic, keys, vals))
RECORD(UniqueEquipmentSave, FIELD(nextID), FIELD(normal_seed), FIELD(common_seed), FIELD(rare_seed),
       MAP_FIELD(dic, keys, vals), FIELD(effectPowderSave), FIELD(obtainedNames))
RECORD(Advertisement_Save, FIELD(ad_remainingTime))
RECORD(RewardCodeSave, FIELD(claimedCodes))
RECORD(SerializableCloudData, FIELD(version), FIELD(text))
RECORD(CloudDataSave, FIELD(test), FIELD(product))
RECORD(Progress, FIELD(pro_tier), FIELD(pro_totalHabitEffi), FIELD(pro_totalSacredRitual),
       FIELD(pro_totalDarkRitual), FIELD(pro_totalInstantAction), FIELD(pro_totalLoopAction),
       FIELD(pro_resourceRegenMuls), FIELD(pro_resourceRegenAdds), FIELD(pro_loopActionSpeed),
       FIELD(pro_loopActionEffects), FIELD(pro_loopActionSpeeds), FIELD(pro_instantActionEffects),
       FIELD(pro_dungeonReward), FIELD(pro_dungeonResetSpeed), FIELD(pro_dungeonFloorInterval),
       FIELD(pro_weaponSkillInterval), FIELD(pro_globalDropChance), FIELD(pro_resourceDropChance),
       FIELD(pro_researchDropChance), FIELD(pro_researchDropAmountAdd), FIELD(pro_researchDropAmountMul),
       FIELD(pro_seedDropChance), FIELD(pro_seedDropAmountAdd), FIELD(pro_seedDropAmountMul),
       FIELD(pro_resourceDropChances), FIELD(pro_resourceDropAmountMuls), FIELD(pro_totalHp),
       FIELD(pro_totalAtk), FIELD(pro_totalMAtk), FIELD(pro_totalDef), FIELD(pro_totalMDef),
       FIELD(pro_hpAddFactor), FIELD(pro_atkAddFactor), FIELD(pro_mAtkAddFactor), FIELD(pro_defAddFactor),
       FIELD(pro_mDefAddFactor), FIELD(pro_hpMulFactor), FIELD(pro_atkMulFactor), FIELD(pro_mAtkMulFactor),
       FIELD(pro_defMulFactor), FIELD(pro_mDefMulFactor))
RECORD(VersionSave, FIELD(_first), FIELD(_second), FIELD(_third), FIELD(_fourth), FIELD(_generation),
       FIELD(_versionKind), FIELD(_initialized))
RECORD(FixSave, FIELD(fixedV222), FIELD(fixedAlchemyTemplate), FIELD(fixedV261), FIELD(fixedV262))
RECORD(ClearNumInThePast, FIELD(list))
RECORD(ShortcutId, FIELD(Kind), FIELD(Index))
RECORD(SerializableShortcutTemplate, FIELD(Ids), FIELD(Name), FIELD(Index))
RECORD(ShortcutSave, FIELD(currentShortcutIds), FIELD(shortcutTemplates))
RECORD(PinSave, FIELD(PinnedIds))
RECORD(MimicHarvestFestivalSave, FIELD(LastClearedDate), FIELD(LastEnteredDate), FIELD(TotalClearCount))
RECORD(EventSave, FIELD(mhfTest), FIELD(mhf3), FIELD(mhf4), FIELD(mhf5))
RECORD(HardmodeSave, FIELD(currentHardmode), FIELD(reservedHardmode), FIELD(clearNum),
       FIELD(reward_add_levelEffect), FIELD(reward_mul_levelEffect))
// In the file each party template is spread over several keys: partyTemplate1AllyKinds ...
#define PARTY_TEMPLATE(n)                                                                         \
  FIELD_AS("partyTemplate" #n "AllyKinds", partyTemplate[n - 1].AllyKinds),                       \
      FIELD_AS("partyTemplate" #n "SkillKinds", partyTemplate[n - 1].SkillKinds),                 \
      FIELD_AS("partyTemplate" #n "EquipmentKind", partyTemplate[n - 1].EquipmentKind),           \
      FIELD_AS("partyTemplate" #n "UniqueEquipmentIDs", partyTemplate[n - 1].UniqueEquipmentIDs), \
      FIELD_AS("partyTemplate" #n "_Title", partyTemplate[n - 1]._Title),                         \
      FIELD_AS("partyTemplate" #n "_Name", partyTemplate[n - 1]._Name)
constexpr int ExtraKeys = 9 * 6 - 1 + 6 - 1;  // of the party templates and the squads

// The second argument is the number of keys. Nine templates of 6 keys make 54 for the one member
// partyTemplate, so 53 extra; the squads make 6 for members_squad, so 5 extra: 58 on top of the
// member count. A new member with one key needs one FIELD here; one spread over n keys also adds n
// - 1 to ExtraKeys. The numbers in the keys count from 1 and the arrays from 0: members_squad1 is
// members_squad[0]. The order here is that of the text, and need not be that of the struct:
// isCleared_dungeonFolder comes last.
RECORD_AS(
    Save, MemberCount<Save>() + ExtraKeys, FIELD(lastTime), FIELD(birthDate), FIELD(isContinuePlay),
    FIELD(allTime), FIELD(lastRealTimeOnServer), FIELD(lastLocalTime), FIELD(dateTimeWhenLastSync),
    FIELD(initialized_server_time), FIELD(noteOfTimeServer), FIELD(intLastDate),
    FIELD(toSkipOfflineBonusAfterReincarnation), FIELD(toSkipDiffOfflineBonusAfterReincarnation),
    FIELD(PlayerName), FIELD(languageKind), FIELD(SEVolume), FIELD(BGMVolume),
    FIELD(initializedDecideParameter), FIELD(versionSave), FIELD(version_int), FIELD(lastVersionKind),
    FIELD(generation_version_int), FIELD(fixedEquipmentSeeds), FIELD(fixedRandomSerializedData),
    FIELD(fixedAtV210), FIELD(fixedAtV214), FIELD(fixedAtV215), FIELD(fixedAtV217),
    FIELD(gotTicketForv210test), FIELD(gotThankYouTicketForTest), FIELD(gotThankYouTicketForTest2),
    FIELD(gotPaybackOfChangeOfRubyItemPrice), FIELD(gotSteamBenefits), FIELD(gotMobileBenefits),
    FIELD(fixedEffectData2), FIELD(fixedEffectData), FIELD(fixSave), FIELD(remainTime_localSaveBonus),
    FIELD(current_resource), FIELD(discover_resource), FIELD(levelEffectData), FIELD(levelEffectDataNew),
    FIELD(max_resource), FIELD(add_status), FIELD(autoSummonAmount_add), FIELD(autoLevelUpAmount_add),
    FIELD(habit_power_add), FIELD(value_PermanentResource_act), FIELD(value_PermanentResource),
    FIELD(remainTime_PemanentResource), FIELD(used_PemanentResource), FIELD(purchasedNum_RubyItem),
    FIELD(released_RubyItem), FIELD(completed_RubyItem), FIELD(paidReward_luckBonus),
    FIELD(paidMonthlyReward), FIELD(lastMonth), FIELD(lastYear), FIELD(bronzeChestSeed),
    FIELD(silverChestSeed), FIELD(goldChestSeed), FIELD(sin_upgrade_mul), FIELD(dark_ritual_mul_sin),
    FIELD(gain_inspiration_mul_sin), FIELD(enableIndependentLoopAction), FIELD(clearNum_upgrade),
    FIELD(clearNumOrdinal_upgrade), FIELD(number_receivedCappedEffect_upgrade),
    FIELD(sent_completeAnalytics_upgrade), FIELD(effectMul_upgrade),
    FIELD(freshRunC4A10CompleteAction_upgrade), FIELD(enabled_easy_fly_away),
    FIELD(unlockEquipmentLevelTo200), FIELD(unlockClassRoutineFaster), FIELD(unlockFateSummoning),
    FIELD(released_area), FIELD(releasables), FIELD(clearNum_instant), FIELD(clearNum_loop),
    FIELD(titanPoint), FIELD(unlocked_ability), FIELD(levels_ability), FIELD(subLevels_ability),
    FIELD(isOn_ability), FIELD(will_ability_sum_level), FIELD(currentExp_gluttony),
    FIELD(additieCap_gluttony), FIELD(currentExp_greed), FIELD(baseCap_greed), FIELD(activated_autoDevote),
    FIELD(enabled_inheritance_of_classRoutine), FIELD(current_strategy_index_envy),
    FIELD(next_strategy_index_envy), FIELD(sum_level_in_this_run_envy), FIELD(done_gold_use_routine),
    FIELD(released_element), FIELD(isRead_read), FIELD(executedUnread_read), FIELD(watched_helpSectionIcon),
    FIELD(watched_helpSectionMobile), FIELD(watched_announce), FIELD(isOpen_instantFolder),
    FIELD(isOpen_loopFolder), FIELD(isOpen_upgradeFolder), FIELD(isOpen_dungeonFolder),
    FIELD(isOpen_resourceFolder), FIELD(pinSave), FIELD(shortcutSave), FIELD(colorMode), FIELD(options_isOn),
    FIELD(valueOptions_value), FIELD(isOn_ResourceHighLight), FIELD(doAnnounce_resourceMaxOrLack),
    FIELD(isOn_Animation), FIELD(isOn_CacheSave), FIELD(isOn_AllyLevelUpMaxedFilter),
    FIELD(isOn_AutoSacredRitual), FIELD(isOn_will_notification), FIELD(isOn_ResetAutoDevote),
    FIELD(isOn_ScientificNotation), FIELD(isOn_EnableDisablingTooltip), FIELD(isOn_DisablePreferredSkill),
    FIELD(isOn_EnableDarkRitualConfirmWindow), FIELD(isOn_ButtonHighLight),
    FIELD(isOn_PercentNotationInStats), FIELD(applyFilterToLevelUpUnit), FIELD(summon_amount),
    FIELD(levelUpAlly_amount), FIELD(level_up_amount_equipment), FIELD(habit_amount_inRoutine),
    FIELD(buy_amount_gluttony), FIELD(buy_amount_greed), FIELD(buy_amount_envy), FIELD(clearNum_dungeon),
    FIELD(sent_enterAnalytics_Dungeon), FIELD(sent_completeAnalytics_Dungeon), FIELD(got_firstReward_Dungeon),
    FIELD(watched_enemy), FIELD(defeated_enemy), FIELD(currentValue_hourlyResource),
    FIELD(remainTime_hourlyResource), FIELD(research_ally), FIELD(total_research_drop_amount),
    FIELD(research_drop_count), FIELD(anyChestSeed), FIELD(eventSave), FIELD(cleared_mhf1),
    FIELD(cleared_mhf2), FIELD(currentPartyAllyKinds), FIELD(preferredSkills_ally), PARTY_TEMPLATE(1),
    PARTY_TEMPLATE(2), PARTY_TEMPLATE(3), PARTY_TEMPLATE(4), PARTY_TEMPLATE(5), PARTY_TEMPLATE(6),
    PARTY_TEMPLATE(7), PARTY_TEMPLATE(8), PARTY_TEMPLATE(9), FIELD(unlocked_partyTemplate),
    FIELD(released_partyTemplate), FIELD(completed_partyTemplate), FIELD(unlocked_skill),
    FIELD(released_Skill), FIELD(completed_Skill), FIELD(currentFormation),
    FIELD(remainingInterval_formation), FIELD(remainingCooltime_formation), FIELD(isOn_autoToggle_formation),
    FIELD(heroMaxLevel), FIELD(levels_ally), FIELD(luckLevels_ally), FIELD(physicalLevels_ally),
    FIELD(magicalLevels_ally), FIELD(specialLevels_ally), FIELD(isAutoSummon_ally), FIELD(isAutoLevelUp_ally),
    FIELD(remainTime_autoSummon), FIELD(remainTime_autoLevelUp), FIELD(releasedLvUp_ally),
    FIELD(completedLvUp_ally), FIELD(obtained_ally), FIELD(watched_summon_ally),
    FIELD(enabledManualFilterCandidate_ally), FIELD(progressEffects_quest), FIELD(completeEffects_quest),
    FIELD(intervals_quest), FIELD(value_completeEffect_quest), FIELD(quest_index_squad),
    FIELD(remain_stamina_squad), FIELD(remain_time_squad), FIELD(sum_time_squad), FIELD(auto_recover_squad),
    FIELD(used_auto_recover_squad), FIELD(names_squad), FIELD_AS("members_squad1", members_squad[0]),
    FIELD_AS("members_squad2", members_squad[1]), FIELD_AS("members_squad3", members_squad[2]),
    FIELD_AS("members_squad4", members_squad[3]), FIELD_AS("members_squad5", members_squad[4]),
    FIELD_AS("members_squad6", members_squad[5]), FIELD(RemainingTime_QuestRefleshing), FIELD(questSeed),
    FIELD(sacred_ritual_mul_quest), FIELD(dark_ritual_mul_quest), FIELD(habit_efficiency_mul_quest),
    FIELD(status_mul_quest), FIELD(research_drop_amount_mul_quest), FIELD(resource_drop_amount_mul_quest),
    FIELD(exp_drop_amount_mul_quest), FIELD(seed_drop_amount_mul_quest), FIELD(equipment_gold_mul_quest),
    FIELD(dungeon_reward_mul_quest), FIELD(instant_action_effect_mul_quest),
    FIELD(loop_action_effect_mul_quest), FIELD(formation_interval_mul_quest),
    FIELD(formation_cooldown_mul_quest), FIELD(floor_interval_mul_quest), FIELD(dungeon_interval_mul_quest),
    FIELD(quest_complete_effect_mul_quest), FIELD(initCost_equipment), FIELD(made_equipment),
    FIELD(bonusLevel_equipment), FIELD(unlocked_equipment), FIELD(released_equipment),
    FIELD(completed_equipment), FIELD(exp_equipment), FIELD(passiveSkillLevel_equipment),
    FIELD(isAuto_equipment), FIELD(lottery_equipment), FIELD(goldBank_equipment),
    FIELD(isOn_autoConvert_equipment), FIELD(uniqueEquipmentSave), FIELD(currentPartyEquipments),
    FIELD(currentPartyUniqueEquipments), FIELD(improved_putin_amount), FIELD(alchemySave), FIELD(slothSave),
    FIELD(aha_slots), FIELD(aha_current_index), FIELD(timeFromLastAscend), FIELD(timeFromLastReincarnation),
    FIELD(lastReincarnatedDate), FIELD(talentFactor), FIELD(IsSeen_RitualNotification),
    FIELD(exp_sum_in_one__reincarnation), FIELD(exp_sum_in_this_run), FIELD(toInitialize_reincarnation),
    FIELD(currentVarnel), FIELD(clearNum_varnel), FIELD(gotRewardNum_varnel), FIELD(metCondition_varnel),
    FIELD(cleared_varnel_in_this_run), FIELD(cleared_varnel_kind_num), FIELD(hardmodeSave_true),
    FIELD(currentTitle), FIELD(unlocked_title), FIELD(released_title), FIELD(completed_title),
    FIELD(watched_title), FIELD(unlocked_achievement), FIELD(released_achievement),
    FIELD(completed_achievement), FIELD(cleared_achievement), FIELD(rankup_sum), FIELD(max_rank),
    FIELD(darkritual_num), FIELD(reincarnation_num), FIELD(max_talent), FIELD(max_habit_efficiency),
    FIELD(luck_maxed_num), FIELD(bronze_chest_opened_num), FIELD(silver_chest_opened_num),
    FIELD(gold_chest_opened_num), FIELD(quest_clear_num), FIELD(quest_update_num), FIELD(advertisementSave),
    FIELD(rewardCodeSave), FIELD(cloudDataSave), FIELD(progress), FIELD(isCleared_dungeonFolder))
RECORD(SaveR, FIELD(firstPlay), FIELD(rank), FIELD(remainExp), FIELD(HabitRemainNum), FIELD(darkritual_num),
       FIELD(gainedInspirations), FIELD(released_resource), FIELD(completed_resource),
       FIELD(discover_resource), FIELD(released_instant), FIELD(completed_instant), FIELD(unlocked_instant),
       FIELD(released_loop), FIELD(completed_loop), FIELD(unlocked_loop), FIELD(currentValue_loop),
       FIELD(paid_loop), FIELD(lastPlayedLoopAction), FIELD(released_upgrade), FIELD(completed_upgrade),
       FIELD(unlocked_upgrade), FIELD(clearNum_upgrade), FIELD(watched_area), FIELD(currentArea),
       FIELD(toShowName_history), FIELD(num_npcA_attackedToWolf), FIELD(isOnOfflineBonus_loop),
       FIELD(currentValue_upgrade), FIELD(effectMul_upgrade), FIELD(paid_upgrade), FIELD(released_ability),
       FIELD(completed_ability), FIELD(paid_ability), FIELD(currentValue_ability),
       FIELD(currentBigValue_ability), FIELD(levels_ability), FIELD(subLevels_ability),
       FIELD(habitNum_ability), FIELD(habitNumManually_ability), FIELD(will_remainCooltime),
       FIELD(warrior_ability_sum), FIELD(sorcerer_ability_sum), FIELD(tamer_ability_sum),
       FIELD(maxLevels_ability), FIELD(ability_quest_index), FIELD(abiltiy_quest_difficulty),
       FIELD(unlocked_Dungeon), FIELD(released_Dungeon), FIELD(completed_Dungeon), FIELD(clearNum_Dungeon),
       FIELD(removedObstacle_Dungeon), FIELD(clearedInThisLoop_Dungeon), FIELD(lastPlayedDungeon),
       FIELD(defeated_enemy), FIELD(remainCoolTime_Dungeon), FIELD(isOnOfflineBonus_Dungeon),
       FIELD(unlocked_element), FIELD(released_element), FIELD(completed_element), FIELD(watched_element),
       FIELD(sacred_ritual_mul_quest), FIELD(dark_ritual_mul_quest), FIELD(research_drop_amount_mul_quest),
       FIELD(resource_drop_amount_mul_quest), FIELD(exp_drop_amount_mul_quest),
       FIELD(seed_drop_amount_mul_quest), FIELD(equipment_gold_mul_quest), FIELD(dungeon_reward_mul_quest),
       FIELD(instant_action_effect_mul_quest), FIELD(loop_action_effect_mul_quest),
       FIELD(formation_interval_mul_quest), FIELD(formation_cooldown_mul_quest), FIELD(levelEffectData),
       FIELD(levelEffectDataNew))

void WriteFields(std::span<const Field> fields, const void* record, JsonWriter& json) {
  // All fields of the list are written, also those that still have their first value, and in the
  // order of the list. ReadFields gains its speed from that order.
  json.Open('{');
  for (const Field& field : fields) {
    json.Key(field.name);
    // The function gets the whole record as a bare pointer and finds its member by itself. Nothing
    // here can tell whether list and record belong together, so the caller has to pass the list of
    // the record's own type.
    field.write(record, json);
    // This is called after the last field too; keeping a comma from standing before the closing
    // brace is left to the writer.
    json.Comma();
  }
  json.Close('}');
}

// Reads one object into the record and returns the number of known keys less the number of unknown
// ones: 300 known and 2 unknown give 298. Members whose keys are missing in the text keep the
// value they had before. A key that comes twice is read twice, the later value over the earlier
// one, and counts twice. byName holds the places of the fields sorted by name, and has to be made
// from the same list as fields.
int ReadFields(std::span<const Field> fields, std::span<const short> byName, void* record, JsonReader& json) {
  // This can fall below zero, when more keys are unknown than known.
  int known = 0;
  size_t next = 0;  // fast path: saves of this version have their fields in this order
  json.ReadObject([&](std::string_view name) {
    // The size is compared first, as after the last field next points past the end. With the
    // fields a, b, c, d and a text that has only a, c, d, the key c meets b here and is searched
    // for; next then stands on c, and d fits again without a search. So a gap costs one search,
    // not one for each key after it.
    if (next == fields.size() || fields[next].name != name) {
      const auto place =
          std::lower_bound(byName.begin(), byName.end(), name, [&](short field, std::string_view wanted) {
            // The search halves byName, so this has to be the same order by name in which byName
            // was sorted.
            return fields[static_cast<size_t>(field)].name < wanted;
          });
      // The search ends at the first name that isn't smaller, which may be a different one. Among
      // cells, enableLoop, enableSkip and moving, the key index ends at moving, so the name has to
      // be compared once more.
      if (place == byName.end() || fields[static_cast<size_t>(*place)].name != name) {
        --known;
        // The value still has to be passed over, so that the reader stands at the next key. As
        // next stays where it was, the field expected before the unknown key is still the one
        // expected after it.
        return json.Skip();
      }
      next = static_cast<size_t>(*place);
    }
    ++known;
    // next moves on before the value is read. A record inside this one that is read by another
    // call of ReadFields has a next of its own, so it can't disturb this one.
    fields[next++].read(record, json);
  });
  return known;
}

namespace {

// One body serves both documents; the type of the argument decides which field list is used.
template <class Document>
std::string Write(const Document& document) {
  JsonWriter json(size_t{1} << 19);
  WriteJson(document, json);
  return json.Text();
}

// The try covers the whole body, so a refusal from deep inside a nested value also ends up in the
// catch below and becomes the answer. Other exceptions go on to the caller. After a refusal the
// document may be partly filled and known is left unset, so both count only when the answer is
// empty.
template <class Document>
std::string Read(std::string_view text, Document& document, int* known) try {
  JsonReader json(text);
  // A bare null is valid JSON but holds no save, so it gets a reason of its own and isn't taken
  // for a save without fields.
  if (json.TakeNull()) json.Refuse("no save");
  // The sorted places are worked out at compile time, once for each document type, so loading
  // doesn't have to sort.
  static constexpr auto byName = FieldsByName<Document>();
  // ReadFields is called directly for the outermost object, because its balance is needed here.
  // The balance covers the keys of that object alone; unknown keys inside nested records don't
  // lower it. List, sorted places and document all come from the same type, as ReadFields needs.
  const int balance = ReadFields(Fields<Document>::List, byName, &document, json);
  // The text has to end after the object. This comes before known is set, so a text with something
  // left over is refused without a balance.
  json.End();
  // Callers that don't need the balance can pass null.
  if (known) *known = balance;
  return {};
} catch (const JsonReader::Refusal& refusal) {
  // The reason is copied into the returned string, so it outlasts the exception.
  return refusal.what();
}

}  // namespace

std::string ToJson(const Save& save) { return Write(save); }
std::string ToJson(const SaveR& saveR) { return Write(saveR); }
// Hand in a fresh Save unless older values are meant to show through: keys missing in the text
// leave their members untouched. An empty answer means that the whole text was read, even if some
// of its keys were unknown; known tells more about that.
std::string FromJson(std::string_view text, Save& save, int* known) { return Read(text, save, known); }
std::string FromJson(std::string_view text, SaveR& saveR, int* known) { return Read(text, saveR, known); }
