/*
 * Supplies the words that boss scripts are written with. The skill functions each build a shared
 * skill; Script and InRotation turn a chooser or a plan into a Behaviour, which makes a separate
 * combination for each unit. At a turn, ScriptCombination hands the caster to the chooser as a
 * Boss. Most of Boss only answers questions, but the two mana methods pay at once, so a script
 * should ask them only when it means to cast.
 */
#include "game/battle/bosses/BossWords.h"

#include <algorithm>

#include "engine/Random.h"
#include "game/battle/BattleEffects.h"
#include "game/battle/bosses/BossSkills.h"
#include "game/battle/skills/AttackSkill.h"
#include "game/battle/skills/OtherSkills.h"
#include "game/battle/skills/SkillWrappers.h"
#include "game/Main.h"
#include "game/numbers/MathUtility.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"

namespace {

class ScriptCombination final : public Base_SkillCombination {
 public:
  explicit ScriptCombination(std::function<SkillPtr(const Boss&)> next) : _next(std::move(next)) {}

 private:
  SkillPtr SelectSkill(BattleUnit& caster) override { return _next({caster}); }

  std::function<SkillPtr(const Boss&)> _next;
};

// Exactly enough mana is enough; with less, nothing changes.
bool Spends(BattleUnit& unit, float mana) {
  if (unit.remain_mana < mana) return false;
  unit.remain_mana -= mana;
  return true;
}

}  // namespace

bool Boss::Faces(AllyId ally) const {
  // The opposing side may hold units that aren't allies, which the cast turns into null. A fallen
  // ally doesn't count as faced.
  return std::ranges::any_of(unit.Enemys(), [&](const BattleUnit* opponent) {
    const auto* const found = dynamic_cast<const AllyBattleUnit*>(opponent);
    return found && found->AllyId == ally && found->IsAlive();
  });
}

bool Boss::SpendsHalfItsMana() const { return Spends(unit, unit.max_mana / 2); }

// The unit needs at least its max mana, and anything above that goes too. With a max of 100, 130
// mana is paid down to 0, while 80 is refused and kept.
bool Boss::SpendsAllItsMana() const { return Spends(unit, std::max(unit.max_mana, unit.remain_mana)); }

double Boss::HeroHas(ResourceId resource) const { return (*unit.main.resources)[resource].GetValue(); }
float Boss::Draw() const { return unit.main.process.random.Value(); }

int Boss::Pick(std::initializer_list<float> weights) const {
  return WeightedPick(unit.main.process.random, weights);
}

// `skills` must not be empty. The result refers to an element of the span, so the skills behind it
// have to outlive its use.
const SkillPtr& Boss::AnyOf(std::span<const SkillPtr> skills) const {
  return skills[unit.main.process.random.Range(0, static_cast<int>(skills.size()))];
}

Behaviour Script(std::function<SkillPtr(const Boss&)> next) {
  // Each call copies `next`, and with it the state that the script captured by value. The captured
  // skill pointers are copied too, but still lead to the same skills.
  return [next = std::move(next)](EnemyBattleUnit&) { return std::make_unique<ScriptCombination>(next); };
}

Behaviour InRotation(SkillPlan plan) {
  return [plan = std::make_shared<const SkillPlan>(std::move(plan))](EnemyBattleUnit&) {
    return std::make_unique<OrderedSkillCombination>(plan);
  };
}

// The same wrapper that Enemy's constructor puts around the mana skills of the table.
SkillPtr Paid(SkillPtr skill, float mana) { return std::make_shared<Enemy_Skill>(std::move(skill), mana); }

BossSkill Strike(SkillNameId name, double power, double interval, AttributeList elements, Target target) {
  return std::make_shared<Attack_Skill>(name, CastedSkillKind::physical, power, interval, std::move(elements),
                                        target);
}

BossSkill Spell(SkillNameId name, double power, double interval, AttributeList elements, Target target) {
  return std::make_shared<Attack_Skill>(name, CastedSkillKind::magical, power, interval, std::move(elements),
                                        target);
}

BossSkill Wither(SkillNameId name, double share, double interval, CastedSkillId kind, Target target,
                 AttributeList elements) {
  // The constructor takes the interval before the share, the other way round than Wither. Both are
  // numbers, so a mix-up would still compile.
  return std::make_shared<PercentDamage_Skill>(name, interval, share, kind, target, std::move(elements));
}

BossSkill Heal(SkillNameId name, double hp, double interval, AttributeList elements, Target target) {
  return std::make_shared<Recover_Skill>(name, interval, hp, target, std::move(elements));
}

BossSkill Kill(Target target) { return std::make_shared<Kill_Skill>(SkillNameId(), 0, target); }

BossSkill Die(SkillNameId name, double interval, DungeonSentenceId lastWords, AttributeList elements) {
  // Kill_Skill says its sentence after it has set the HP to 0, so the last words follow the death.
  return Saying(lastWords, std::make_shared<Kill_Skill>(name, interval, Target::MySelf, std::move(elements)));
}

BossSkill ApplyEffect(SkillNameId name, double interval, Target target, BattleEffectPtr effect,
                      AttributeList elements) {
  return std::make_shared<Effect_Skill>(name, std::move(effect), target, interval, std::move(elements));
}

BossSkill ShakeOff(SkillNameId name, double interval, AttributeList elements) {
  return std::make_shared<RemoveEffect_Skill>(name, interval, Target::MySelf, std::move(elements));
}

BossSkill GatherMana(SkillNameId name, double mana, double interval) {
  return std::make_shared<MpRecoverEnemy_Skill>(name, mana, interval);
}

BossSkill Give(SkillNameId name, ResourceId resource, double amount, double interval) {
  return std::make_shared<Resource_Skill>(
      name, interval, DealingList({std::make_shared<CurrentResource_Dealing>(resource, amount)}));
}

BossSkill Call(EnemyId enemy, int placesBehind) {
  // Corpses stay where they are, unlike with CallAfresh, and still take up room.
  return std::make_shared<SummonEnemies_Skill>(SkillNameId(), 0, std::vector{enemy}, placesBehind, false);
}

BossSkill CallAfresh(SkillNameId name, double interval, std::vector<EnemyId> enemies) {
  return std::make_shared<SummonEnemies_Skill>(name, interval, std::move(enemies), 0, true);
}

BossSkill ClearField(SkillNameId name, double interval) {
  return std::make_shared<EraseAllysCorpse_Skill>(name, interval);
}

BossSkill Say(SkillNameId name, double interval, DungeonSentenceId words) {
  return std::make_shared<Talk_Skill>(name, interval, words);
}

BossSkill SayAside(SkillNameId name, double interval, DungeonSentenceId words) {
  const auto talk = std::make_shared<Talk_Skill>(name, interval, words);
  talk->ToConsumeEffect = false;
  return talk;
}

BossSkill Saying(DungeonSentenceId words, BossSkill skill) {
  // This changes the given skill itself, not a copy, so the words are heard wherever else that
  // skill is used.
  skill->Sentence = words;
  return skill;
}

BossSkill Together(SkillNameId name, double interval, std::vector<SkillPtr> skills, CastedSkillId kind,
                   AttributeList elements) {
  return std::make_shared<Composite_Skill>(name, kind, interval, std::move(skills), std::move(elements));
}

SkillPtr OneByOne(std::initializer_list<SkillPtr> skills) {
  // Links each skill to the one after it: for {a, b, c}, a leads to b and b to c, and a is
  // returned. A single skill gets no link, and the list must not be empty. The links are kept in
  // the skills, so one that is shared carries its successor along.
  for (auto skill = skills.begin(); skill + 1 < skills.end(); ++skill) (*skill)->SetNextSkill(skill[1]);
  return *skills.begin();
}

BattleEffectPtr Times(double factor, StatusId status, Lasting lasting) {
  return Put<StatusMul_BattleEffect>(lasting, status, factor);
}
BattleEffectPtr Shield(double damageTaken, int hits) {
  // Shield(0.5, 3) passes 0.5 as the factor on damage taken, for three hits.
  return Put<DamageTakenMul_SingleBattleEffect>(Hits(hits), damageTaken);
}
