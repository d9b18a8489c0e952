/*
 * Holds what skills share: an empty element list, chain building, and optional names and
 * sentences, where an Order of 0 means none.
 */
#include "game/battle/skills/Skill.h"

#include "game/battle/BattleUnitContainer.h"
#include "game/texts/Texts.h"

const std::vector<AttributeId>& ISkill::Attributes() const {
  static const std::vector<AttributeId> none;
  return none;
}

SkillPtr AddNextSkill(SkillPtr first, SkillPtr next) {
  // Adding c to the chain a, b gives a, b, c. A chain that loops would never end here.
  SkillPtr last = first;
  while (SkillPtr after = last->NextSkill()) last = std::move(after);
  last->SetNextSkill(std::move(next));
  return first;
}

std::string Base_Skill::Name() const { return _name.Order == 0 ? std::string() : ::Name(_name); }

void Base_Skill::SaySentence(BattleUnit& caster) const {
  if (Sentence.Order == 0) return;
  caster.battle.Say([&] { return ::Sentence(Sentence, caster.nameStr()); });
}
