/*
 * Turns a row of the enemy table into an Enemy: its drops, its default skill and a plan of mana
 * skills, from which each unit gets its own skill choice. The boss script comes last, since it
 * reads the default skill and may put its own choice in place of the plan's. Enemies does this
 * once for each row and indexes the results by kind.
 */
#include "game/battle/Enemy.h"

#include "engine/Cast.h"
#include "game/battle/BattleUnit.h"
#include "game/battle/bosses/BossScripts.h"
#include "game/battle/skills/SkillCombination.h"
#include "game/battle/skills/SkillFactory.h"
#include "game/battle/skills/SkillWrappers.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/StatusKind.h"

Enemy::Enemy(Main& main, const EnemyMasterData& a_data)
    : kind(a_data.kind), data(a_data), dropList(a_data.kind) {
  const EnemyParameter& parameter = data.EnemyParameter;
  for (const DropData& drop : data.DropList) dropList.Add(MakeDrop(drop));
  // Experience is an ordinary drop with a chance of 100 percent.
  if (parameter.Exp > 0) dropList.Add(MakeResourceDrop(ResourceKind::exp, parameter.Exp, 100));
  if (parameter.Pms_num > 0 && parameter.Pms_probability > 0) {
    dropList.Add(MakeSeedsDrop(parameter.Pms_num, parameter.Pms_probability));
  }

  if (data.defaultSkill) defaultSkill = MakeSkill(main, *data.defaultSkill);
  const auto plan = std::make_shared<SkillPlan>(SkillPlan{.defaultSkill = defaultSkill});
  for (const EnemyMasterData::ManaSkill& mana : data.manaSkills) {
    if (!mana.skill) continue;
    plan->skills.push_back(std::make_shared<Enemy_Skill>(MakeSkill(main, *mana.skill), mana.cost));
  }
  skillCombinationFactory = [plan = std::shared_ptr<const SkillPlan>(plan)](EnemyBattleUnit&) {
    return std::make_unique<OrderedSkillCombination>(plan);
  };
  SetUpBossScript(*this, main.process.masterData->ids);
}

// A table value of 2 at level 3 gives the factor 6. Statuses not named here give 1, which leaves a
// base stat as it is.
double Enemy::GetFactor(StatusId status) const {
  const EnemyParameter& parameter = data.EnemyParameter;
  switch (status) {
    case StatusKind::nothing:
      return 0;
    case StatusKind::maxHp:
      return parameter.maxHp * parameter.level;
    case StatusKind::attack:
      return parameter.attack * parameter.level;
    case StatusKind::m_attack:
      return parameter.mentalAttack * parameter.level;
    case StatusKind::defense:
      return parameter.defense * parameter.level;
    case StatusKind::m_defense:
      return parameter.mentalDefense * parameter.level;
    default:
      return 1;
  }
}

void CountDefeats(Main& main, EnemyId kind, int count) {
  AddSaturating(main.S.defeated_enemy[kind], count);
  AddSaturating(main.SR.defeated_enemy[kind], count);
}

Enemies::Enemies(Main& main) {
  if (!main.process.masterData) return;
  for (const EnemyMasterData& data : main.process.masterData->enemies) {
    // A deque leaves its elements in place when it grows at the end, so the pointers in _container
    // stay valid.
    Enemy& enemy = _enemies.emplace_back(main, data);
    _container.Add(enemy.kind, &enemy);
  }
}
