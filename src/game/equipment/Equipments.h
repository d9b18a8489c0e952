/*
 * Owns the pieces and gives access to them by kind or by wearer, where both ways end in the same
 * container of pointers.
 */
#pragma once

#include <deque>

#include "game/allies/Allies.h"
#include "game/equipment/ePointConvertor.h"
#include "game/equipment/Equipment.h"
#include "game/equipment/PartyUnitSet.h"
#include "game/stats/AutomationSlots.h"
#include "kinds/ContainerId.h"

// All normal equipment.
class Equipments final : private IGear {
 public:
  explicit Equipments(Main& main);

  Equipment* operator[](EquipmentId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Equipment>& List() { return _equipments; }

  PartyUnitSet party;  // what is worn
  ePointConvertor convertor;

  AutomationSlots<EquipmentKind> training;  // these pieces gain experience without being worn

 private:
  const Equipment* WornBy(AllyId wearer) const { return _container[EquipmentId(party.WornBy(wearer))]; }
  void AddExpInBattle(int victories);

  void AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const override;
  std::string PassiveSkillDetail(AllyId wearer) const override;
  void Highlight(AllyId wearer, Highlights& highlights) const override;

  Main& _main;
  // A deque, because adding at its end never moves the elements: `_container` already holds the
  // addresses of earlier pieces while the constructor adds more.
  std::deque<Equipment> _equipments;
  ContainerId<Equipment, EquipmentId> _container;
  Releases _releases;
};
