/*
 * Translates the game's dealings and effects into goods and amounts, in which goals state prices
 * and yields. AddCosts and AddGains read dealing lists and differ in the direction they keep; the
 * collected amounts can then be compared with stocks and limits. The effect helpers tell whether a
 * reward lastingly improves a number.
 */
#include "support/player/Goods.h"

#include <algorithm>

#include "game/Main.h"
#include "game/resources/BulkResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/EffectInformation.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"

namespace autoplay {
namespace {

// `sign` is 1 for what the dealings give, -1 for what they take.
void AddChanges(Amounts& amounts, const Main& main, const DealingList& dealings, double factor, double sign) {
  // Dealings that take have a negative change. The sign turns it around for costs, and
  // Amounts::Add drops the other direction: a change of -5 becomes a cost of 5 and no gain.
  for (const DealingPtr& dealing : dealings.GetContents()) {
    const auto stock = dealing->GetStock(main, dealing->MultiplierWorks ? factor : 1);
    if (!stock) continue;
    if (*stock->id.Type == ResourceId::Type()) amounts.Add(ResourceId(stock->id.Order), sign * stock->change);
    if (*stock->id.Type == AllyId::Type())
      amounts.Add(Good::Research(AllyId(stock->id.Order)), sign * stock->change);
  }
}

// Null marks a dealing without a lasting effect, and the callers use that as their test.
const LevelEffect_Dealing* AsEffect(const DealingPtr& dealing) {
  return dealing->ToCalculateEverytime() ? dynamic_cast<const LevelEffect_Dealing*>(dealing.get()) : nullptr;
}

}  // namespace

double Good::Owned(const Main& main) const {
  if (IsResource()) return main.S.current_resource[AsResource()];
  return IsResearch() ? main.S.research_ally[AsAlly()] : main.SR.clearNum_Dungeon[AsDungeon()];
}

// Research and victories have no limit, so a price in them can't lack room.
double Good::Limit(const Main& main) const {
  return IsResource() ? (*main.resources)[AsResource()].Max() : Never;
}

// Keeps one entry per good and its value above 0, which TimesOwned and TimesWithinLimits need as a
// divisor.
void Amounts::Add(Good good, double value) {
  if (!(value > 0)) return;
  if (const auto same = std::ranges::find(*this, good, &Amount::good); same != end()) {
    same->value += value;
  } else {
    push_back({good, value});
  }
}

double Amounts::Of(Good good) const {
  const auto found = std::ranges::find(*this, good, &Amount::good);
  return found == end() ? 0 : found->value;
}

void Amounts::AddCosts(const Main& main, const DealingList& dealings, double factor) {
  AddChanges(*this, main, dealings, factor, -1);
}

void Amounts::AddGains(const Main& main, const DealingList& dealings, double factor) {
  AddChanges(*this, main, dealings, factor, 1);
}

void Amounts::AddCosts(const Main& main, const std::vector<BulkDealingPtr>& dealings, double factor) {
  for (const BulkDealingPtr& dealing : dealings) {
    const double value = -dealing->GetValue(main) * factor;
    if (const auto* resource = dynamic_cast<const CurrentResource_BulkDealing*>(dealing.get())) {
      Add(resource->ResourceId, value);
    } else if (const auto* research = dynamic_cast<const Research_BulkDealing*>(dealing.get())) {
      Add(Good::Research(research->AllyId), value);
    } else if (dynamic_cast<const YousBulkDealing*>(dealing.get())) {
      Add(main.S.unlockFateSummoning ? ResourceKind::fate : ResourceKind::destiny, value);
    }
  }
}

// The scarcest good decides: stocks of 100 and 30 for prices of 20 and 10 give 3. The result may
// be a fraction, and it is infinite for an empty price.
double Amounts::TimesOwned(const Main& main) const {
  double times = Never;
  for (const auto& [good, value] : *this) times = std::min(times, good.Owned(main) / value);
  return times;
}

// A stock above its limit counts in full.
double Amounts::TimesWithinLimits(const Main& main) const {
  double times = Never;
  for (const auto& [good, value] : *this)
    times = std::min(times, std::max(good.Limit(main), good.Owned(main)) / value);
  return times;
}

bool HasLastingEffect(const DealingList& reward) {
  return std::ranges::any_of(reward.GetContents(), AsEffect);
}

bool Improves(const DealingList& reward, const EffectKind& number) {
  return std::ranges::any_of(reward.GetContents(), [&](const DealingPtr& dealing) {
    const LevelEffect_Dealing* const effect = AsEffect(dealing);
    return effect && effect->value > 0 && Covers(effect->effectKind, number);
  });
}

// A single effect also covers the numbers that Binding lists for it, but not the other way round.
bool Covers(const EffectKind& effect, const EffectKind& number) {
  return effect == number || (effect.IsSingle() && std::ranges::count(Binding(effect), number) > 0);
}

EffectKind LimitOf(ResourceId resource) {
  return EffectKind::Multiple(MultipleEffectKind::m_resource_max, resource.Order);
}

}  // namespace autoplay
