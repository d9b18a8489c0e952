/*
 * Creates the pieces from the content and connects them to the timers, to the time away and to
 * defeated enemies. Fights only add experience to what the party wears; the timed slot or the
 * bonus for absence turns it into levels later. The queries by wearer pass on to the piece that
 * `party` names for that ally, and give nothing if there is none.
 */
#include "game/equipment/Equipments.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SlotKind.h"

Equipments::Equipments(Main& main)
    : party(main, &Save::currentPartyEquipments),
      convertor(main),
      training(main, main.S.isAuto_equipment, SlotKind::autoEquipExpSlot, OtherKind::Automation_slot),
      _main(main) {
  for (int& worn : main.S.currentPartyEquipments) {
    if (worn < 0 || worn >= EquipmentId::Length) worn = 0;  // plain numbers: the reader can't check them
  }
  // Without content there are no pieces, and nothing below gets registered.
  if (!main.process.masterData) return;
  for (const EquipmentMasterData& data : main.process.masterData->equipments) {
    Equipment& equipment = _equipments.emplace_back(main, data);
    _container.Add(data.kind, &equipment);
    _releases.Add(equipment, data.completeConditions);
  }
  main.allies->gear.push_back(this);

  main.timing.Called10psList.Add("the forge", WhenAway::Waits, [this] {
    _releases.Apply(_main);
    for (Equipment& equipment : _equipments) equipment.Lottery.Tick();
  });
  // Time away doesn't come through here: the entry below hands over all its seconds at once.
  main.timing.Called1p10sList.Add("auto-training of equipment", WhenAway::Elsewhere, [this] {
    for (Equipment& equipment : _equipments) equipment.PerformEquipAutomationSlot(1);
  });
  main.whileAway.atOnce.Add(TimePlace::equipment, [this](float seconds) {
    for (Equipment& equipment : _equipments) equipment.GetOfflineBonus(seconds);
  });
  main.dungeonProcessor->unitsContainer.defeated.ConnectForever(
      [this](EnemyId, int count) { AddExpInBattle(count); });
}

void Equipments::AddExpInBattle(int victories) {
  for (const AllyId member : _main.party->Members()) {
    // Each member's piece gets the full count: 3 victories give 3 to each, not a share.
    if (Equipment* const worn = _container[EquipmentId(party.WornBy(member))]) worn->AddExp(victories);
  }
}

// ---- Worn by the party

void Equipments::AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const {
  if (const Equipment* const worn = WornBy(wearer)) worn->AddAdditionalEffects(list);
}

std::string Equipments::PassiveSkillDetail(AllyId wearer) const {
  const Equipment* const worn = WornBy(wearer);
  return worn ? worn->PassiveSkillDetail() : std::string();
}

void Equipments::Highlight(AllyId wearer, Highlights& highlights) const {
  if (const Equipment* const worn = WornBy(wearer)) worn->Highlight(highlights);
}
