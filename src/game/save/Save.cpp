/*
 * Builds first values for the save: numbered party templates, and for each effect family a list of
 * the family's own length with the same number in all its cells.
 */
#include "game/save/Save.h"

#include "game/save/SaveR.h"
#include "kinds/EffectKind.h"

std::array<PartyTemplateSave, 9> Save::NewPartyTemplates() {
  std::array<PartyTemplateSave, 9> templates;
  for (size_t i = 0; i < templates.size(); i++) templates[i]._Name = "Template " + std::to_string(i + 1);
  return templates;
}

PerKind<MultipleEffectKind, MultipleSaveData> LevelEffectData::OnePerFamily(double fresh) {
  PerKind<MultipleEffectKind, MultipleSaveData> families;
  for (MultipleEffectId family : MultipleEffectId::All()) {
    families[family].value = Cells<double>(EffectFamilyLengths[family.Order], fresh);
  }
  return families;
}
