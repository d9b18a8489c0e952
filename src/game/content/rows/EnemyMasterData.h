#pragma once

#include <optional>
#include <vector>

#include "game/content/rows/Drop.h"
#include "game/content/rows/SkillData.h"
#include "kinds/generated/Ids.h"

// An enemy's status as a multiple of its dungeon's base status, and its rewards.
struct EnemyParameter {
  double maxHp = 0, attack = 0, defense = 0, mentalAttack = 0, mentalDefense = 0;
  double Exp = 0;
  double Pms_num = 0;  // seeds
  float Pms_probability = 0;
  int Rank = 0;
  double level = 0;
  int Weight = 0;
  std::vector<AttributeId> Attributes;
};

struct EnemyMasterData {
  struct ManaSkill {
    std::optional<SkillData> skill;
    float cost = 0;
  };

  EnemyId kind;
  ::EnemyParameter EnemyParameter;
  std::vector<DropData> DropList;
  std::optional<SkillData> defaultSkill;
  std::vector<ManaSkill> manaSkills;  // cast in this order as the mana allows
  float mana = 0, mana_regen = 0;
  std::optional<float> mana_init;  // nullopt: full
  float skillCost = 0;             // of the first mana skill
  bool KillAllAllyWhenKilled = false;
};
