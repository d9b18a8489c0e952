#pragma once

#include <optional>
#include <vector>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// The description of a skill in the tables, for enemies, allies and the hero. The battle makes the skill from
// it.
struct SkillData {
  enum class Kind {
    SinglePhysical,  // hits the first enemy with `value`
    SingleMagical,
    MpRecover,     // restores `value` mana
    Talk,          // says `sentence`
    Player,        // is the skill `skill`
    EnemyDefault,  // is what `enemy` does by default
    Dealing        // applies `dealings`
  };

  Kind kind = Kind::SinglePhysical;
  SkillNameId name;  // one of the two, or neither
  SkillId skillName;
  float interval = 0;  // seconds
  double value = 0;
  std::vector<AttributeId> attributes;
  DungeonSentenceId sentence;
  SkillId skill;
  EnemyId enemy;
  DealingList dealings;
};
