/*
 * An ally joins a row of the content table with its levels in the save, which it reads anew at
 * each use. Purchase spends resources on summons, which raise the level and then the luck level,
 * or on three kinds of training, which are capped by the level. The levels feed the stat factors
 * and the passive effects, and Fighter packs the factors, the skill and the additional effects for
 * battle. The additional effects are a cached list, so ApplyAdditionalEffects must run after a
 * change of skill, equipment or party.
 */
#include "game/allies/Ally.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "game/allies/Allies.h"
#include "game/battle/AdditionalEffects.h"
#include "game/battle/BattleUnit.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/battle/skills/SkillCombination.h"
#include "game/battle/skills/SkillFactory.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/numbers/BuyAmount.h"
#include "game/numbers/CalculateMethod.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/Release.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

// Every level costs the same.
const LinearMethod flatPrice(0, 1, 0);

// The multiplier from the content for one of five stats. 1 is neutral: it stands for a row without
// such data and for the other stats.
double MagFactor(const std::optional<MagStatsData>& stats, StatusId status) {
  if (!stats) return 1;
  switch (status) {
    case StatusKind::maxHp:
      return stats->maxHp;
    case StatusKind::attack:
      return stats->attack;
    case StatusKind::defense:
      return stats->defense;
    case StatusKind::m_attack:
      return stats->magicalAttack;
    case StatusKind::m_defense:
      return stats->magicalDefense;
    default:
      return 1;
  }
}

// The level that raises a stat; none for most.
AllyCostKind TrainingOf(StatusId status) {
  switch (status) {
    case StatusKind::maxHp:
    case StatusKind::attack:
    case StatusKind::defense:
      return AllyCostKind::physical;
    case StatusKind::m_attack:
    case StatusKind::m_defense:
      return AllyCostKind::magical;
    default:
      return AllyCostKind::nothing;
  }
}

// Returns a pointer to a member of the save, so that the same code can read and raise any of these
// levels. Summon and nothing both lead to the ordinary level.
PerKind<AllyKind, int64_t> Save::*LevelsOf(AllyCostKind training) {
  switch (training) {
    case AllyCostKind::physical:
      return &Save::physicalLevels_ally;
    case AllyCostKind::magical:
      return &Save::magicalLevels_ally;
    case AllyCostKind::special:
      return &Save::specialLevels_ally;
    default:
      return &Save::levels_ally;
  }
}

double ValueOr(const std::shared_ptr<const ICalculateMethod>& method, double perLevel, int64_t level) {
  return method ? method->Value(level, 1) : LinearMethod(0, 0, perLevel).Value(level, 1);
}

}  // namespace

Ally::Ally(Main& main, const AllyMasterData& a_data)
    : kind(a_data.kind),
      data(a_data),
      defaultSkill(MakeSkill(main, *data.defaultSkill)),  // there is no content without one
      _main(main),
      _luckEffect({{EffectKind::Single(SingleEffectKind::luck), StatsType::Additive},
                   std::make_shared<LinearMethod>(0, 1, 0)}) {
  // Stat effects come first, then gifts of resources. They share one list, so binding, calculating
  // and searching treat them alike.
  for (const EffectGrowth& effect : data.passiveSkill) _passiveSkill.emplace_back(effect);
  for (const AddResourceEffectData& gift : data.resourcePassiveSkill)
    _passiveSkill.push_back(LevelEffect::AddResourceEffectFake(gift.ResourceId, gift.LevelEffects));
  // A stored 0 means that the ally is new to this save; other levels are kept. The reference
  // writes the initial level straight into the save.
  if (int64_t& level = main.S.levels_ally[kind]; level == 0) level = data.InitLevel;
  main.effectCalculator->AddClient(*this, LevelEffectSummaryKind::ally);
}

Ally::~Ally() = default;

std::string Ally::Name() const { return AllyName(_main.S, kind); }
bool Ally::Obtained() const { return _main.S.obtained_ally[kind]; }
int64_t Ally::Level() const { return _main.S.levels_ally[kind]; }
// The hero's limit grows in the save. Others take theirs from the content, and a row without one
// gives 0, which leaves no room for levels.
int64_t Ally::MaxLevel() const {
  return kind == AllyKind::You ? _main.S.heroMaxLevel : data.MaxLevel.value_or(0);
}
int64_t Ally::LuckLevel() const { return _main.S.luckLevels_ally[kind]; }
// Full luck raises the rank by one: an ally of rank 2 then counts as rank 3, which also opens
// skills in CanLearn.
int Ally::Rank() const { return data.rank + (LuckLevel() >= data.MaxLuckLevel ? 1 : 0); }
double Ally::GetLuck(int64_t luckLevel) const { return ValueOr(data.luckMethod, 1, luckLevel); }
const std::vector<AttributeId>& Ally::attributes() const { return data.attributes; }

std::string Ally::ConditionDetail() const {
  if (_main.party->Contains(kind)) {
    // Party members beyond the fighters are in reserve. Squads are only looked up for allies
    // outside the party.
    return std::ranges::count(_main.party->Fighters(), kind)
               ? Sentence(DomainSentence::InParty_AllyCondition)
               : Sentence(Word("inReserve"), std::to_string(Party::NumberOfFighters));
  }
  const std::optional<std::string> squad = _main.party->SquadOf(kind);
  return squad ? Sentence(DomainSentence::InSquad_AllyCondition, *squad)
               : Sentence(DomainSentence::Free_AllyCondition);
}

// ---- Summoning and levels

int64_t Ally::LevelOf(AllyCostKind training) const { return (_main.S.*LevelsOf(training))[kind]; }

// Returns a reference, so the empty list for the kind without a cost has to be static.
const std::vector<BulkDealingPtr>& Ally::CostOf(AllyCostKind cost) const {
  static const std::vector<BulkDealingPtr> none;
  switch (cost) {
    case AllyCostKind::summon:
      return data.summonCost;
    case AllyCostKind::physical:
      return data.physicalLvCost;
    case AllyCostKind::magical:
      return data.magicalLvCost;
    case AllyCostKind::special:
      return data.specialLvCost;
    case AllyCostKind::nothing:
      break;
  }
  return none;
}

// How many more steps make sense. Summons fill both the level and the luck level: with limits 50
// and 10, level 48 and luck 0, there is room for 12. Training may only catch up with the level: at
// level 30 and physical level 12 there is room for 18.
int64_t Ally::RoomFor(AllyCostKind cost) const {
  return cost == AllyCostKind::summon ? MaxLevel() + data.MaxLuckLevel - Level() - LuckLevel()
                                      : Level() - LevelOf(cost);
}

int64_t Ally::GetCanPurchase(AllyCostKind cost) const {
  return GetCanPurchase(cost, BuyAmount(_main, cost == AllyCostKind::summon ? BuyAmountEnum::allySummon
                                                                            : BuyAmountEnum::allyLevelUp));
}

// The smallest of the wish, the room and what the resources allow. The early return also keeps the
// bounds of the clamp in order when there is no room.
int64_t Ally::GetCanPurchase(AllyCostKind cost, int64_t most) const {
  most = std::min(most, RoomFor(cost));
  if (most <= 0) return 0;
  return std::clamp<int64_t>(GetMaxLevel(_main, CostOf(cost), flatPrice, LevelOf(cost), 1), 0, most);
}

// Explains why nothing can be bought, and expects that GetCanPurchase gave 0. If there is room,
// either no cost is defined or the resources are lacking. Without room, the ally is at its limit
// or the training has to wait for the level.
std::string Ally::WhyNot(AllyCostKind cost) const {
  if (RoomFor(cost) > 0) {
    return CostOf(cost).empty() ? ::Name(Word("risesWithStory"))
                                : Sentence(DomainSentence::Resource_Lack_Announce);
  }
  return cost == AllyCostKind::summon || Level() >= MaxLevel()
             ? ::Name(Word("atHighestLevel"))
             : Sentence(Word("levelComesFirst"), _main.numbers.tDigit(static_cast<double>(Level())));
}

bool Ally::Purchase(AllyCostKind cost, int64_t most) {
  // Asks again what is affordable, so a request for too much is cut down, and one that can't be
  // met at all changes nothing.
  const int64_t steps = GetCanPurchase(cost, most);
  if (steps <= 0) return false;
  // Every step has the same price, so the whole cost is the single one times the steps: three
  // steps at 20 take 60. This must stay in line with flatPrice, by which the affordable number was
  // found.
  for (const BulkDealingPtr& each : CostOf(cost))
    each->CalculateExceptForValue(_main, each->GetValue(_main) * static_cast<double>(steps));
  if (cost != AllyCostKind::summon) {
    (_main.S.*LevelsOf(cost))[kind] += steps;
    return true;
  }
  // No summon is wasted here, because the steps were limited to the room in level and luck.
  ExecuteSummon(steps);
  _main.allies->summonResult =
      Sentence(Word("summoned"), _main.numbers.tDigit(static_cast<double>(steps)), Name());
  if (kind == AllyKind::slime) _main.allies->ClearFirstSummon();
  return true;
}

// Gives summons to the ally without taking a cost. Levels are filled first and luck gets the rest:
// with limit 50 and level 48, five summons add 2 levels and up to 3 luck levels. Returns how many
// had an effect; those beyond both limits are lost.
int64_t Ally::ExecuteSummon(int64_t summonNum) {
  if (summonNum < 1) return 0;
  _main.S.obtained_ally[kind] = true;
  int64_t &level = _main.S.levels_ally[kind], &luckLevel = _main.S.luckLevels_ally[kind];
  // The lower bound 0 matters if the saved level is above the limit: the difference is then
  // negative and must not lower the level.
  const int64_t levels = std::clamp<int64_t>(MaxLevel() - level, 0, summonNum);
  const int64_t luckLevels = std::clamp<int64_t>(data.MaxLuckLevel - luckLevel, 0, summonNum - levels);
  level += levels;
  luckLevel += luckLevels;
  return levels + luckLevels;
}

// Nothing is left to buy: level and luck are at their limits, and the three trainings have caught
// up with the level.
bool Ally::IsMaxed() const {
  return Level() >= MaxLevel() && LuckLevel() >= data.MaxLuckLevel &&
         std::ranges::all_of(std::array{AllyCostKind::physical, AllyCostKind::magical, AllyCostKind::special},
                             [this](AllyCostKind training) { return LevelOf(training) >= Level(); });
}

bool Ally::HasLevelUp() const {
  return data.levelUpPresenterKind != LevelUpPresenterKind::none && _main.S.releasedLvUp_ally[kind] &&
         !_main.S.completedLvUp_ally[kind];
}

bool Ally::ToShowLevelUp() const {
  const Save& S = _main.S;
  if (!HasLevelUp()) return false;
  // An option hides allies with nothing left to buy, unless they are switched to automatic.
  return data.levelUpPresenterKind == LevelUpPresenterKind::infinity || S.isAutoSummon_ally[kind] ||
         S.isAutoLevelUp_ally[kind] || !IsOn(_main, OptionKind::allylevelUp_maxed_filter) || !IsMaxed();
}

// Called repeatedly until the ally is released. The saved flag makes the announcement happen once,
// also after loading.
void Ally::ApplyRelease() {
  bool& isReleased = _main.S.releasedLvUp_ally[kind];
  if (isReleased) return;
  if (!(_main.S.research_ally[kind] > 0)) return;
  isReleased = true;
  _main.isDirty_upgradeAction = true;
  ReleaseAction(_main, kind, Name(), {}, DomainOther::Summon);
  for (const ElementKind page : {ElementKind::party, ElementKind::levelUp_party})
    _main.SR.watched_element[page] = false;  // marks the page as new
}

bool Ally::ToShowCandidate(bool toShowHidden) const {
  return data.candidatePresenterKind == CandidatePresenterKind::normal && Obtained() &&
         (toShowHidden || !_main.S.enabledManualFilterCandidate_ally[kind]);
}

void Ally::SetCandidateHidden(bool isHidden) { _main.S.enabledManualFilterCandidate_ally[kind] = isHidden; }

std::vector<std::string> Ally::Keywords() const {
  std::vector<std::string> keywords;
  for (const LevelEffect& effect : _passiveSkill) keywords.push_back(effect.Keyword());
  return keywords;
}

std::vector<std::string> Ally::SearchTexts() const {
  std::vector<std::string> texts;
  for (const LevelEffect& effect : _passiveSkill) texts.push_back(effect.Detail(_main, 0, 1) + Name());
  // The name is appended so that a search finds the ally by its name as well as by the effect.
  return texts;
}

// ---- Battle

const IBaseStats& Ally::BaseStats() const {
  if (data.ShouldUseAverageStats) return _main.allies->averageStatus;
  return _main.allies->heroStatus;
}

// For a stat without training the level passed on is the ordinary one, but the other overload
// ignores it then.
double Ally::GetFactor(StatusId status) const { return GetFactor(status, LevelOf(TrainingOf(status))); }

// The product of all the ally's own multipliers for a stat; the base stats come in separately.
// With a content factor of 1.2, additional effects of 1 and training level 50 at the default 0.01,
// it is 1.2 * 1 * 1.5 = 1.8.
double Ally::GetFactor(StatusId status, int64_t level) const {
  double factor =
      MagFactor(data.magStats, status) * _main.additionalEffects->StatusFactor(status, _additionalEffects);
  if (TrainingOf(status) != AllyCostKind::nothing) factor *= 1 + ValueOr(data.levelFactor, 0.01, level);
  if (status == StatusKind::interval) {
    // An ally with several attributes gets the interval multiplier of each of them.
    for (const AttributeId attribute : data.attributes)
      factor *= _main.stats->MulValue(MultipleEffectKind::m_attribute_interval, attribute.Order);
  }
  return factor;
}

AllyFighter Ally::Fighter() {
  // Null if the option turns taught skills off or none is set. The default skill then takes its
  // place in the plan.
  const ::PreferredSkill* const taught =
      IsOn(_main, OptionKind::disablePreferredSkill) ? nullptr : (*_main.skills)[PreferredSkill()];
  // Owned by the ally, so it outlives this call. The next call replaces it and destroys the former
  // one, so a fighter made earlier should not be used any more.
  _skillCombination = std::make_unique<OrderedSkillCombination>(
      SkillPlan{.defaultSkill = defaultSkill,
                .skills = {taught && taught->GetSkill() ? taught->GetSkill() : defaultSkill}});
  return {kind, BaseStats(), *this, data.attributes, _additionalEffects, *_skillCombination};
}

// Ten times the logarithm to base 3: level 1 gives 0, level 3 gives 10, level 9 gives 20. Tripling
// the level thus adds 10. The level must be at least 1.
double Ally::GetStatsInQuest() const { return 10 * std::log(static_cast<double>(Level())) / std::log(3.0); }

SkillId Ally::PreferredSkill() const { return _main.S.preferredSkills_ally[kind]; }
void Ally::SetPreferredSkill(SkillId skill) {
  _main.S.preferredSkills_ally[kind] = skill;
  // The list still holds the effects of the former skill, so it is rebuilt at once instead of at
  // the next refresh.
  ApplyAdditionalEffects();
}

bool Ally::CanLearn(const ::PreferredSkill& skill) const {
  if (!skill.GetSkill()) return false;
  // Such an ally skips the tests of rank and attributes, but the entry must still have a skill.
  if (data.CanEquipAllSkill) return true;
  const auto isHis = [this](AttributeId attribute) {
    return std::ranges::find(data.attributes, attribute) != data.attributes.end();
  };
  // The ally needs every attribute of the skill, not just one. A skill without attributes depends
  // on the rank alone.
  return Rank() >= skill.data.Rank && std::ranges::all_of(skill.GetSkill()->Attributes(), isHis);
}

void Ally::ApplyAdditionalEffects() {
  _additionalEffects.clear();
  // This assignment replaces the whole list, so it has to come before the equipment, which appends
  // to it. The skill's effects also count for allies outside the party.
  if (const ::PreferredSkill* const skill = (*_main.skills)[PreferredSkill()])
    _additionalEffects = skill->data.additionalEffects;
  if (!_main.party->Contains(kind)) return;  // only members wear equipment
  for (const IGear* gear : _main.allies->gear) gear->AddAdditionalEffects(kind, _additionalEffects);
}

// ---- Passive effects

void Ally::AddEffectsToContainer(LevelEffectSummary& summary) {
  // Whatever is bound here must be unbound in RemoveEffectsFromContainer: the passive effects and
  // the luck effect, which isn't part of their list.
  BindEffect(_passiveSkill, summary);
  _luckEffect.BindEffect(summary);
}
void Ally::RemoveEffectsFromContainer(LevelEffectSummary& summary) {
  UnbindEffect(_passiveSkill, summary);
  _luckEffect.UnbindEffect(summary);
}
// CalculateEffects writes nothing for an ally that is neither in the party nor has a share outside
// it, so only this reset takes away the effects of one that has left.
void Ally::ResetEffects() {
  Reset(_passiveSkill);
  _luckEffect.Reset();
}
void Ally::CalculateEffects() {
  // Passive effects grow with the special training, not with the ordinary level.
  const int64_t level = LevelOf(AllyCostKind::special);
  if (_main.party->Contains(kind)) {
    Calculate(_passiveSkill, _main, level, 1);
    // The luck effect has the constant value 1, and the luck serves as its multiplier: a luck of 7
    // adds 7.
    _luckEffect.Calculate(_main, 1, GetLuck());
  } else if (data.PassiveSkillPercentage_UnlessJoining > 0 && Obtained()) {
    // Outside the party an obtained ally gives only a share of its passive effects, for example
    // half at 0.5, and no luck.
    Calculate(_passiveSkill, _main, level, data.PassiveSkillPercentage_UnlessJoining);
  }
}

std::string Ally::GetUnlessJoiningSentence() const {
  const float share = data.PassiveSkillPercentage_UnlessJoining;
  // Without a share there is nothing to tell, and the text stays empty. A share of 0.25 is shown
  // as 25%.
  if (!(share > 0)) return {};
  return Sentence(DomainSentence::PassiveSkillWithoutJoining, FormatNumber(100 * share, "F0") + '%');
}

void Ally::Highlight(Highlights& highlights) const {
  // Marks what the ally's passive effects touch, and then lets the equipment add its own marks for
  // this wearer.
  for (const LevelEffect& effect : _passiveSkill) effect.Highlight(highlights, true);
  for (const IGear* gear : _main.allies->gear) gear->Highlight(kind, highlights);
}
