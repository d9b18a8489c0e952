#pragma once

#include <deque>
#include <string>

#include "game/allies/Allies.h"
#include "game/equipment/ePointConvertor.h"
#include "game/equipment/Equipment.h"
#include "game/equipment/PartyUnitSet.h"
#include "kinds/ContainerId.h"

// What a piece of equipment can ask the player for.
enum class EquipmentCostKind { nothing, forge, levelup, lottery };

// Everything that can be forged and worn.
class Equipments final : private IGear {
 public:
  explicit Equipments(Main& main);

  Equipment* operator[](EquipmentId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Equipment>& List() { return _equipments; }

  PartyUnitSet party;  // who wears what
  ePointConvertor convertor;

  // Some can practise while nobody wears them. There are only so many places for that.
  bool IsAuto(EquipmentId kind) const;
  bool CanSwitch(EquipmentId kind) const { return IsAuto(kind) || GetCheckedNum() < GetMaxSlotNum(); }
  void Switch(EquipmentId kind, bool isAuto);
  int GetMaxSlotNum() const;
  int GetCheckedNum() const;
  std::string SlotText() const;  // the free places, and all

  // For the page of the forge: what the pointer was last on.
  EquipmentCostKind currentCostKind = EquipmentCostKind::nothing;

 private:
  const Equipment* WornBy(AllyId wearer) const { return _container[EquipmentId(party.WornBy(wearer))]; }
  void AddExpInBattle();

  void AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const override;
  std::string PassiveSkillDetail(AllyId wearer) const override;
  void Highlight(AllyId wearer, Highlights& highlights) const override;

  Main& _main;
  std::deque<Equipment> _equipments;
  ContainerId<Equipment, EquipmentId> _container;
};
