/*
 * Turns one saved record into live passive effects and keeps its level and experience. The
 * constructor builds a skill for each effect it can find a range for, then registers the item with
 * the effect calculator, which works through the four private overrides. An effect's size depends
 * on two levels: the item's, raised by experience, and the skill's own, raised by powder. Both are
 * read from the record whenever effects are calculated, so a change in level needs no rebuilding.
 */
#include "game/equipment/UniqueEquipment.h"

#include <algorithm>
#include <memory>

#include "engine/Text.h"
#include "game/equipment/EffectRanges.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/StatsKind.h"

namespace {

// Bounds the levels that are counted one by one when an edited save holds a huge number.
constexpr double MostExp = 1e12;

}  // namespace

UniqueEquipment::UniqueEquipment(Main& main, UniqueEquipmentData& a_data)
    : data(a_data), _main(main), _data(a_data) {
  for (EffectData& effect : _data.effects) {
    const EffectRange* const range = FindRange(effect.effectKind);
    // Skills can therefore be fewer than the saved effects, and an index into one list may not fit
    // the other.
    if (!range) continue;  // from another version of the game: kept in the save, without effect
    const StatsType stats =
        effect.stats == StatsKind::Multiplicative ? StatsType::Multiplicative : StatsType::Additive;
    const double whole = range->GetValueByQuality(effect.quality);
    // The skill refers to the saved effect itself, so the record's effects must stay in place as
    // long as the item exists.
    _passiveSkills.emplace_back(
        effect, EffectGrowth{{effect.effectKind, stats},
                             std::make_shared<FreeMethod>([whole](int64_t level, double factor) {
                               return whole * SizeAtLevel(level) * factor;
                             })});
  }
  // Adds nothing, but brings a loaded level and experience into their valid range.
  AddExp(0);
  main.effectCalculator->AddClient(*this, LevelEffectSummaryKind::uniqueEquipment);
}

UniqueEquipment::~UniqueEquipment() {
  _main.effectCalculator->RemoveClient(*this, LevelEffectSummaryKind::uniqueEquipment);
}

void UniqueEquipment::ChangeName(std::string_view name) {
  if (std::string clean = CleanName(name); !clean.empty()) _data.name = std::move(clean);
}

// Levels 0 and 1 both need 500, level 2 needs 1000.
double UniqueEquipment::RequiredExp() const {
  return 500 * static_cast<double>(std::max<int64_t>(data.level, 1));
}

// Takes the cost of each level off in turn. From level 0, 1200 experience pays 500 twice and
// leaves 200 at level 2. A negative level would cost just 500 a step, so it is raised to 0 first.
void UniqueEquipment::AddExp(double exp) {
  _data.level = std::max<int64_t>(_data.level, 0);  // bounds the loop below
  _data.exp = std::min(_data.exp + exp, MostExp);
  while (_data.exp >= RequiredExp()) {
    _data.exp -= RequiredExp();
    ++_data.level;
  }
}

// ---- Passive effects

std::string UniqueEquipment::PassiveSkill::Detail(const Main& main, int64_t level) const {
  return effect.Detail(main, level, InnerLevelMultiplier(data.level));
}

// The gain is relative to level 0: a ratio of 1.125 gives "12.5%".
std::string UniqueEquipment::PassiveSkill::Gain() const {
  const double gain = InnerLevelMultiplier(data.level) / InnerLevelMultiplier(0) - 1;
  return FormatNumber(gain * 100, "0.###") + "%";
}

std::string UniqueEquipment::PassiveSkill::ValueAtDefault(const Main& main) const {
  return effect.GetValue(main, 0, InnerLevelMultiplier(0));
}

// Effects that aren't to be shown yet are replaced by a single line at the end, however many they
// are.
std::string UniqueEquipment::PassiveSkillDetail() const {
  std::string text;
  bool someAreHidden = false;
  for (const PassiveSkill& skill : _passiveSkills) {
    if (skill.effect.ToShowInList(_main))
      text = AddAfterEnter(text, skill.Detail(_main, data.level));
    else
      someAreHidden = true;
  }
  return someAreHidden
             ? AddAfterEnter(text, Name(SentenceId(SentenceKind::ThisHasEffectsAboutLockedContents)))
             : text;
}

std::vector<std::string> UniqueEquipment::Keywords() const {
  std::vector<std::string> keywords;
  for (const PassiveSkill& skill : _passiveSkills) keywords.push_back(skill.effect.Keyword());
  return keywords;
}

void UniqueEquipment::Highlight(Highlights& highlights) const {
  for (const PassiveSkill& skill : _passiveSkills) skill.effect.Highlight(highlights, true);
}

void UniqueEquipment::AddEffectsToContainer(LevelEffectSummary& summary) {
  for (PassiveSkill& skill : _passiveSkills) skill.effect.BindEffect(summary);
}
void UniqueEquipment::RemoveEffectsFromContainer(LevelEffectSummary& summary) {
  for (PassiveSkill& skill : _passiveSkills) skill.effect.UnbindEffect(summary);
}
void UniqueEquipment::ResetEffects() {
  for (PassiveSkill& skill : _passiveSkills) skill.effect.Reset();
}
void UniqueEquipment::CalculateEffects() {
  // The inventory creates its items in its own constructor, when `main.uniqueEquipments` may still
  // be null. An item that isn't worn adds nothing.
  if (!_main.uniqueEquipments || !_main.uniqueEquipments->party.Contains(data.id)) return;
  for (PassiveSkill& skill : _passiveSkills)
    skill.effect.Calculate(_main, data.level, InnerLevelMultiplier(skill.data.level));
}
