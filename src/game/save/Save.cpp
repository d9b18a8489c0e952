#include "game/save/Save.h"

#include "game/save/SaveR.h"
#include "kinds/MultipleEffectKind.h"

std::array<PartyTemplateSave, 9> Save::NewPartyTemplates() {
  std::array<PartyTemplateSave, 9> templates;
  for (size_t i = 0; i < templates.size(); i++) templates[i]._Name = "Template " + std::to_string(i + 1);
  return templates;
}

int MultipleLevelEffectLength(MultipleEffectId family) {
  using enum MultipleEffectKind;
  switch (family) {
    case nothing:
      return 0;
    case m_status:
      return StatusId::Length;
    case m_resource_drop_amount:
    case m_resource_drop_chance:
    case m_resource_max:
    case m_resource_regen:
      return ResourceId::Length;
    case m_instant_effect:
      return InstantId::Length;
    case m_loop_effect:
    case m_loop_speed:
      return LoopId::Length;
    case m_ability_speed:
    case m_ability_effect:
      return RoutineId::Length;
    case m_attribute_interval:
      return AttributeId::Length;
    case m_casted_skill_effect:
      return CastedSkillId::Length;
    case m_class_ability_speed:
      return ClassRoutineId::Length;
    case m_formation_duration:
      return FormationId::Length;
    case m_slot_num:
      return SlotId::Length;
  }
  return 0;
}

PerKind<MultipleEffectKind, MultipleSaveData> LevelEffectData::OnePerFamily(double fresh) {
  PerKind<MultipleEffectKind, MultipleSaveData> families;
  for (MultipleEffectId family : MultipleEffectId::All()) {
    families[family].value = Cells<double>(MultipleLevelEffectLength(family), fresh);
  }
  return families;
}
