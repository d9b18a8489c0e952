/*
 * Runs a unit through the battle: stats, HP, charging and casting of skills, and defeat. Stats are
 * products of base stats, two sets of factors and the sums of the battle effects. Those sums are a
 * snapshot, so a change in the effect lists counts only after ApplyBattleEffects. Prepare selects
 * a skill and tells how long it still needs, and AccumulateSkill charges or casts it. Allies and
 * enemies add their own behavior through OnSkillCasted, OnGetProgress, OnSkillBeCasted and
 * OnDefeated.
 */
#include "game/battle/BattleUnit.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <utility>

#include "game/battle/AdditionalEffects.h"
#include "game/battle/BattleEffects.h"
#include "game/battle/BattleStats.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/battle/Enemy.h"
#include "game/content/rows/EnemyMasterData.h"
#include "game/Main.h"
#include "game/stats/Stats.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

// The least charge of a skill. With 0 a cast would take no time, and the fight might never end.
constexpr float ShortestInterval = 0.02f;

const std::vector<AdditionalEffectId> NoEffects;  // enemies have none

// Goes by HP and not by IsAlive, since a unit at 0 HP still counts as alive while its OnDefeated
// runs.
bool AnyStands(const std::vector<BattleUnit*>& side) {
  return std::ranges::any_of(side, [](const BattleUnit* unit) { return unit->CurrentHp() > 0; });
}

}  // namespace

// The starting HP comes from GetStats, so the stat references and the sums must be declared before
// _currentHp: members are initialized in the order of their declaration, not of this list.
BattleUnit::BattleUnit(BattleUnitContainer& a_battle, const std::vector<BattleUnit*>& allys,
                       const std::vector<BattleUnit*>& enemys, const IBaseStats& baseStats,
                       const IMagStats& own, const IMagStats& dungeon,
                       const std::vector<AttributeId>& a_attributes,
                       const std::vector<AdditionalEffectId>& a_additionalEffects)
    : main(a_battle.main),
      battle(a_battle),
      attributes(a_attributes),
      additionalEffects(a_additionalEffects),
      _allys(allys),
      _enemys(enemys),
      _baseStats(baseStats),
      _own(own),
      _dungeon(dungeon),
      _currentHp(MaxHp()),
      _isAlive(_currentHp > 0) {}

BattleUnit::~BattleUnit() = default;

double BattleUnit::GetStats(StatusId status) const {
  // A base of 100 with factors 2, 1 and 1.5 gives 300. Any factor of 0 makes the stat 0.
  return _baseStats.Get(status) * _own.GetFactor(status) * _dungeon.GetFactor(status) * _sums.status[status];
}

double BattleUnit::MaxHp() const { return GetStats(StatusKind::maxHp); }
double BattleUnit::Attack() const { return GetStats(StatusKind::attack); }
double BattleUnit::MagicalAttack() const { return GetStats(StatusKind::m_attack); }
double BattleUnit::Defense() const { return GetStats(StatusKind::defense); }
double BattleUnit::MagicalDefense() const { return GetStats(StatusKind::m_defense); }
float BattleUnit::Speed() const {
  return _speed(main.stats->Recalculations(), _sums.status[StatusKind::interval],
                [this] { return static_cast<float>(GetStats(StatusKind::interval)); });
}
float BattleUnit::DodgeChance() const { return static_cast<float>(GetStats(StatusKind::dodgeChance)); }
float BattleUnit::CriticalChance() const { return static_cast<float>(GetStats(StatusKind::criticalChance)); }
double BattleUnit::CriticalDamageFactor() const { return GetStats(StatusKind::criticalFactor); }

void BattleUnit::SetCurrentHp(double value) {
  if (value > 0 || !_isAlive) {
    _currentHp = std::max(value, 0.1);
    return;
  }
  // HP must be 0 before OnDefeated. An enemy whose fall takes its side along goes through that
  // side and skips units at 0 HP; otherwise it would meet itself there and be defeated again
  // without end.
  _currentHp = 0;
  OnDefeated();  // runs while IsAlive is still true
  _isAlive = false;
}

int BattleUnit::AliveNum() const {
  return static_cast<int>(std::ranges::count_if(_allys, &BattleUnit::IsAlive));
}

void BattleUnit::GetProgress(float seconds) {
  if (!_isAlive) return;
  // Effects may have been added or used up since the last step, so the sums are refreshed before
  // time moves on.
  ApplyBattleEffects();
  OnGetProgress(seconds);
}

BattleUnit::Preparation BattleUnit::Prepare() {
  ApplyBattleEffects();
  // The choice is made once and kept until the cast, so charge already gathered stays with the
  // same skill.
  if (!_nextSkill) _nextSkill = SkillCombination().GetNextSkill(*this);
  const float speed = Speed();
  // Speed is charge per second. An interval of 5 with 1 already charged and a speed of 2 leaves (5
  // - 1) / 2 = 2 seconds. At speed 0 the time is infinite, so the skill is never cast, and nothing
  // is divided by 0.
  return {speed,
          speed > 0 ? (MaxInterval() - _currentInterval) / speed : std::numeric_limits<float>::infinity()};
}

void BattleUnit::AccumulateSkill(float seconds) {
  // With no opponent standing the charge is kept, but it doesn't grow and nothing is cast.
  if (!AnyStands(_enemys)) return;
  const Preparation now = Prepare();
  // With 2 seconds left at speed 2, a step of 0.5 adds 1 to the charge. A step of 2 or more casts
  // once, and the time beyond that is dropped, not carried over to the next skill.
  if (seconds < now.secondsLeft) {
    _currentInterval += now.speed * seconds;
    return;
  }
  const SkillPtr skill = _nextSkill;
  skill->Cast(*this);
  OnSkillCasted();
  _currentInterval = 0;
  SkillCastedCount++;
  GiveRightToNext();
  // Cleared last, as CurrentCastedSkillId answers `nothing` without it, and SkillEffectFactor
  // would then look up the wrong kind.
  _nextSkill = nullptr;
}

float BattleUnit::MaxInterval() const {
  // Without a skill the answer is 1, so it is never 0 in either case.
  return _nextSkill ? std::max(_nextSkill->Interval(), ShortestInterval) : 1;
}

::CastedSkillId BattleUnit::CurrentCastedSkillId() const {
  return _nextSkill ? _nextSkill->CastedSkillId() : ::CastedSkillId(CastedSkillKind::nothing);
}

bool BattleUnit::HasBattleEffects() const {
  return !attack_battleEffects.IsEmpty() || !defense_battleEffects.IsEmpty();
}

void BattleUnit::ApplyBattleEffects() {
  // When the last effect is gone, _hasSums forces one more calculation, which returns the sums to
  // neutral. After that, units without effects skip the work.
  if (_hasSums || HasBattleEffects()) CalculateSums();
}

void BattleUnit::CalculateSums() {
  _hasSums = HasBattleEffects();
  _sums = {};
  attack_battleEffects.Calculate(main, _sums);
  defense_battleEffects.Calculate(main, _sums);
}

double BattleUnit::DamageFactor(const ISkill& attackSkill) const {
  double factor = 1;
  // Multiplies for each element of the skill: an effect of 1.2 on two elements gives a skill with
  // both 1.44.
  for (const AttributeId attribute : attackSkill.Attributes()) factor *= _sums.damage[attribute];
  return factor;
}

double BattleUnit::DamageTakenFactor(const ISkill& attackSkill) const {
  // A barrier's 0 in damageTakenSingle makes the result 0, whatever follows.
  double factor = _sums.damageTakenSingle * _sums.damageTakenByKind[attackSkill.CastedSkillId()];
  for (const AttributeId attribute : attackSkill.Attributes()) factor *= _sums.damageTaken[attribute];
  return factor;
}

double BattleUnit::MaxDamage() const {
  // Without a limit the largest double is returned, so callers can apply std::min without a
  // special case. At 1000 max HP, a limit of 0.25 gives 250.
  return _sums.damageTakenLimit >= 1 ? std::numeric_limits<double>::max() : MaxHp() * _sums.damageTakenLimit;
}

bool BattleUnit::WasHitBy(AttributeId element) const {
  return std::ranges::find(attackedAttribute, element) != attackedAttribute.end();
}

BattleUnit& BattleUnit::NextAlly() {
  // Searches behind the unit first, then from the front up to it. In a row A, B, C with B
  // defeated, A gets C and C gets A. If no other is alive, the second search stops at the unit's
  // own place, which gives the unit itself. A unit that isn't in the row gets the first living
  // one, or itself.
  const auto self = std::ranges::find(_allys, this);
  const auto after = self == _allys.end() ? self : self + 1;
  auto next = std::find_if(after, _allys.end(), std::mem_fn(&BattleUnit::IsAlive));
  if (next == _allys.end()) next = std::find_if(_allys.begin(), self, std::mem_fn(&BattleUnit::IsAlive));
  return next == self ? *this : **next;
}

void BattleUnit::GiveRightToFirst() {
  const auto first = std::ranges::find_if(_allys, &BattleUnit::IsAlive);
  // With nobody alive, the unit passes the right to itself.
  PassRight(first == _allys.end() ? *this : **first);
}

void BattleUnit::PassRight(BattleUnit& to) {
  // Cleared before it is handed on, so that a unit passing to itself doesn't lose what it has just
  // received. A unit without the right passes nothing.
  if (std::exchange(_hasRight, false)) to.GiveRight();
}

void BattleUnit::OnDefeated() {
  GiveRightToNext();
  // There may be no last attacker. The aura is read from the attacker's sums, not from its lists.
  if (lastAttackedUnit && lastAttackedUnit->Effects().hasSteelAura) {
    SteelAuraBattleEffect::GrantBarrier(*lastAttackedUnit);
  }
}

AllyBattleUnit::AllyBattleUnit(BattleUnitContainer& a_battle, const AllyFighter& ally,
                               const IMagStats& dungeon)
    : BattleUnit(a_battle, a_battle.Allies(), a_battle.Enemies(), ally.baseStats, ally.magStats, dungeon,
                 ally.attributes, ally.additionalEffects),
      AllyId(ally.kind),
      _skillCombination(ally.skillCombination) {}

std::string AllyBattleUnit::nameStr() const { return AllyName(main.S, AllyId); }
std::string AllyBattleUnit::NameInSentence() const {
  const std::string name = nameStr();
  // Only the hero under the default name gets the special wording. A name that differs from it is
  // used as it is.
  return AllyId == AllyKind::You && name == Name(AllyId) ? Name(Word("youInSentence")) : name;
}
std::string AllyBattleUnit::Description() const { return ::Description(AllyId); }

double AllyBattleUnit::SkillEffectFactor() const {
  return main.stats->MulValue(MultipleEffectKind::m_casted_skill_effect, CurrentCastedSkillId().Order);
}

void AllyBattleUnit::OnSkillCasted() { main.additionalEffects->AfterAttackAction(*this); }

EnemyBattleUnit::EnemyBattleUnit(BattleUnitContainer& a_battle, Enemy& a_enemy, const IBaseStats& dungeon)
    : BattleUnit(a_battle, a_battle.Enemies(), a_battle.Allies(), dungeon, a_enemy,
                 Neutral_MagStats::GetInstance(), a_enemy.data.EnemyParameter.Attributes, NoEffects),
      enemy(a_enemy) {
  // Keeps the maximum above 0, as std::clamp in OnGetProgress needs an upper bound that isn't
  // below the lower one.
  max_mana = enemy.data.mana > 0 ? enemy.data.mana : 1;
  remain_mana = enemy.data.mana_init.value_or(max_mana);
  // The factory receives this unit, so it comes after the mana is set.
  _skillCombination = enemy.skillCombinationFactory(*this);
  main.S.watched_enemy[enemy.kind] = true;
}

// "Enemy Slime" while a Slime fights in the party.
std::string EnemyBattleUnit::nameStr() const {
  const std::string& name = Name(enemy.kind);
  // Seen from an enemy, Enemys() is the player's party. The comparison uses the displayed names,
  // so an ally renamed to the enemy's name counts as well.
  const bool isShared =
      std::ranges::any_of(Enemys(), [&](const BattleUnit* ally) { return ally->nameStr() == name; });
  return isShared ? Sentence(Word("enemyNamed"), name) : name;
}
std::string EnemyBattleUnit::Description() const { return ::Description(enemy.kind); }

void EnemyBattleUnit::OnGetProgress(float seconds) {
  // Stays between 0 and the maximum: 8 of 10 with 2 per second for 3 seconds ends at 10, not 14.
  remain_mana = std::clamp(remain_mana + enemy.data.mana_regen * seconds, 0.f, max_mana);
}

void EnemyBattleUnit::OnSkillBeCasted(BattleUnit& caster, const ISkill& skill) {
  if (enemy.IsParalyzeBody && skill.CastedSkillId() == CastedSkillKind::physical) {
    // Goes to the attacker's attack list, where its own casts use it up. All of these share the
    // empty skill name, so another hit before it ends adds 2 to the count.
    SetToBattleUnit(std::make_shared<Paralyzed_BattleEffect>(2, IBattleEffect::List::Attack), {}, caster);
  }
  OnAdditionalSkillBeCasted(caster);
}

void EnemyBattleUnit::OnAdditionalSkillBeCasted(BattleUnit& caster) {
  // The cast gives null when the caster isn't an ally, so a handler must expect that.
  if (enemy.skillCasted) enemy.skillCasted(*this, dynamic_cast<AllyBattleUnit*>(&caster));
}

void EnemyBattleUnit::OnDefeated() {
  BattleUnit::OnDefeated();
  enemy.dropList.GetDrop(main, lastAttackedUnit);
  if (enemy.data.KillAllAllyWhenKilled) {
    // Loops over a copy, so that a change to the side's list during a defeat can't invalidate the
    // iteration.
    const std::vector<BattleUnit*> side = Allys();
    for (BattleUnit* const unit : side) {
      if (unit->CurrentHp() > 0) unit->SetCurrentHp(0);
    }
  }
  // Followers that fell in the loop have been reported by their own OnDefeated by now, so the
  // leader comes after them.
  battle.defeated.Emit(enemy.kind, 1);
  CountDefeats(main, enemy.kind, 1);
}
