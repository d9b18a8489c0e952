/*
 * Gathers the strings that the chosen filter covers and lets the text filter decide on them. With
 * `all`, the three tests pass together, so the name, the passive keywords and the names of the
 * additional effects are searched in one list.
 */
#include "game/equipment/EquipmentFilter.h"

#include "game/texts/Texts.h"
#include "kinds/generated/EquipmentFilterKind.h"

bool EquipmentFilter::ToBeActive(const std::string& name, const std::vector<std::string>& passiveSkill,
                                 const std::vector<AdditionalEffectId>& additionalEffects) const {
  const auto isWanted = [this](EquipmentFilterKind what) {
    return id == EquipmentFilterKind::all || id == what;
  };
  std::vector<std::string> keywords;
  if (isWanted(EquipmentFilterKind::name)) keywords.push_back(name);
  if (isWanted(EquipmentFilterKind::passiveSkill))
    keywords.insert(keywords.end(), passiveSkill.begin(), passiveSkill.end());
  if (isWanted(EquipmentFilterKind::additinalEffect)) {
    for (const AdditionalEffectId effect : additionalEffects) keywords.push_back(Name(effect));
  }
  return text.ToFilter(keywords);
}
