/*
 * Turns a row of skill data into a skill object. MakeSkill builds attacks, talk, mana and resource
 * skills directly from the row's values, while Player_Skill and EnemyDefault_Skill keep only an id
 * and look up the real skill on each use. That delay matters because the LearnableSkills
 * constructor calls MakeSkill while its own table is still being filled.
 */
#include "game/battle/skills/SkillFactory.h"

#include "game/battle/Enemy.h"
#include "game/battle/skills/AttackSkill.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/battle/skills/OtherSkills.h"
#include "game/battle/skills/SkillWrappers.h"
#include "game/content/rows/SkillData.h"
#include "game/Main.h"

namespace {

// Does nothing. Stands in for a skill without a row in the content.
const SkillPtr& NoSkill() {
  static const SkillPtr none = std::make_shared<Talk_Skill>(SkillNameId(), 1.f, DungeonSentenceId());
  return none;
}

// A learnable skill used as a default skill: it costs nothing then.
class Player_Skill final : public Skill_Wrapper {
 public:
  Player_Skill(Main& main, SkillId skill) : _main(main), _skill(skill) {}

  // The skill in the table comes wrapped with its cost; these three overrides keep that cost out.
  std::string CostDetail(const Main&) const override { return {}; }
  bool CanCast(const BattleUnit&) const override { return true; }
  void PayCost(BattleUnit&) override {}

 private:
  ISkill& Inner() const override {
    const PreferredSkill* const learnable = (*_main.skills)[_skill];
    // An absent row and a row without a skill both end in NoSkill, whose static pointer keeps the
    // returned reference valid.
    return learnable && learnable->GetSkill() ? *learnable->GetSkill() : *NoSkill();
  }

  Main& _main;
  SkillId _skill;
};

// The default skill of an enemy kind.
class EnemyDefault_Skill final : public Skill_Wrapper {
 public:
  EnemyDefault_Skill(Main& main, EnemyId enemy) : _main(main), _enemy(enemy) {}

 private:
  ISkill& Inner() const override {
    const Enemy* const enemy = (*_main.enemies)[_enemy];
    return enemy && enemy->defaultSkill ? *enemy->defaultSkill : *NoSkill();
  }

  Main& _main;
  EnemyId _enemy;
};

}  // namespace

SkillPtr MakeSkill(Main& main, const SkillData& data) {
  // skillName wins when it is set; an Order of 0 means it is not.
  const AnyId name = data.skillName.Order != 0 ? AnyId(data.skillName) : AnyId(data.name);
  switch (data.kind) {
    using enum SkillData::Kind;
    case SinglePhysical:
      // No target is passed, so attacks made here use the constructor's default, the first enemy.
      return std::make_shared<Attack_Skill>(name, CastedSkillKind::physical, data.value, data.interval,
                                            data.attributes);
    case SingleMagical:
      return std::make_shared<Attack_Skill>(name, CastedSkillKind::magical, data.value, data.interval,
                                            data.attributes);
    case MpRecover:
      return std::make_shared<MpRecoverEnemy_Skill>(name, static_cast<float>(data.value), data.interval);
    case Talk:
      return std::make_shared<Talk_Skill>(name, data.interval, data.sentence);
    case Player:
      return std::make_shared<Player_Skill>(main, data.skill);
    case EnemyDefault:
      return std::make_shared<EnemyDefault_Skill>(main, data.enemy);
    case Dealing:
      return std::make_shared<Resource_Skill>(name, data.interval, data.dealings, data.attributes);
  }
  // Reached when no case matches; PreferredSkill then keeps a null skill.
  return nullptr;
}
