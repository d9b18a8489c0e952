#pragma once

#include <optional>
#include <vector>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// What a table says about a skill of an enemy, a friend or the hero. The battle makes the skill itself.
struct SkillData {
  enum class Kind {
    SinglePhysical,  // strikes the first foe with `value`
    SingleMagical,
    MpRecover,     // gives `value` mana back
    Talk,          // says `sentence`
    Player,        // is the skill `skill`
    EnemyDefault,  // is what `enemy` does by default
    Dealing        // pays out `dealings`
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
