/*
 * Decides what fallen enemies leave behind, grants it and describes it for the player. A DropList
 * asks its drops for their chance in percent, rolls, and lets those that hit add their loot to the
 * game's state. GetDrop() serves a single kill and reports to the battle log; GetDropInBulk()
 * serves many kills at once, drawing only the number of hits and writing no text of its own. Drops
 * hold base values alone: bonuses are read from the current stats whenever a chance or an amount
 * is needed, so the same objects stay right as stats change.
 */
#include "game/battle/Drops.h"

#include <algorithm>
#include <array>

#include "engine/Text.h"
#include "game/battle/AdditionalEffects.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/numbers/MathUtility.h"
#include "game/numbers/SerializedRandom.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/shop/LuckBonus.h"
#include "game/sins/Envy.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

std::string Write(const Main& main, double amount) {
  return main.numbers.tDigit(amount, {.decimal_point = 1, .removeZero = true});
}

std::string LootText(const Main& main, const std::string& name, double amount) {
  return name + " x " +
         main.numbers.tDigit(amount, {.decimal_point = 1, .removeZero = true, .toRoundDown = true});
}

// "Slime research : 1.5 ... 25%"
std::string DetailText(const Main& main, const std::string& name, const std::string& amount, float chance) {
  // The clamp is for display only: a chance of 130 is shown as 100%, while DropList compares its
  // roll with the full 130.
  return name + " : " + amount + " ... " + Write(main, std::clamp(chance, 0.f, 100.f)) + '%';
}

class Drop : public IDrop {
 public:
  Drop(double amount, float probability) : _amount(amount), _probability(probability) {}

 protected:
  // In percent, not a fraction, and without an upper limit: a base of 5 with factors of 3 gives
  // 15. DropList::GetDropInBulk() does the conversion to a fraction.
  float Chance(double factors) const { return static_cast<float>(_probability * factors); }

  const double _amount;
  const float _probability;
};

class ResourceDrop : public Drop {
 public:
  ResourceDrop(ResourceId resource, double amount, float probability)
      : Drop(amount, probability), _resourceId(resource) {}

  void GetDropInBulk(Main& main, int number) const override { Take(main, number); }
  std::string GetDrop(Main& main) const override { return LootText(main, Name(_resourceId), Take(main, 1)); }
  // The unit is null when the chance is only displayed or when kills are settled in bulk, so the
  // factor of the additional effects has to cope with null.
  float Probability(const Main& main, const BattleUnit* lastAttackedUnit) const override {
    const Stats& stats = *main.stats;
    return Chance(stats.MulValue(SingleEffectKind::drop_chance) *
                  stats.MulValue(MultipleEffectKind::m_resource_drop_chance, _resourceId.Order) *
                  stats.MulValue(SingleEffectKind::resource_drop_chance) *
                  main.additionalEffects->FactorToResourceDropChance(lastAttackedUnit));
  }
  std::string Detail(const Main& main) const override {
    // Either record is enough to reveal the name; Take() sets both at the first drop.
    const bool isKnown = main.SR.discover_resource[_resourceId] || main.S.discover_resource[_resourceId];
    return DetailText(main, isKnown ? Name(_resourceId) : "???", Write(main, Amount(main)),
                      Probability(main, nullptr));
  }

  // Flat bonuses are added before the factors apply: a base of 10 with bonuses of 2 and 3 and
  // factors of 1.5 and 2 gives (10 + 2 + 3) * 1.5 * 2 = 45.
  double Amount(const Main& main) const {
    const Stats& stats = *main.stats;
    return (_amount + stats.AddValue(MultipleEffectKind::m_resource_drop_amount, _resourceId.Order) +
            stats.AddValue(SingleEffectKind::resource_drop_amount)) *
           stats.MulValue(MultipleEffectKind::m_resource_drop_amount, _resourceId.Order) *
           stats.MulValue(SingleEffectKind::resource_drop_amount);
  }

 private:
  // Returns what it hands to the resource, so that the log line of GetDrop() shows the same
  // amount. Calling it with 0 times would still mark the resource as discovered.
  double Take(Main& main, int times) const {
    main.SR.discover_resource[_resourceId] = main.S.discover_resource[_resourceId] = true;
    const double amount = Amount(main) * times;
    (*main.resources)[_resourceId].AddValue(amount);
    return amount;
  }

  const ResourceId _resourceId;
};

class PermanentResourceDrop : public Drop {
 public:
  PermanentResourceDrop(PermanentResourceId resource, double amount, float probability)
      : Drop(amount, probability), _kind(resource) {}

  // The amount is fixed: stats raise the chance of this drop but not its size.
  void GetDropInBulk(Main& main, int number) const override {
    main.S.value_PermanentResource_act[_kind] += _amount * number;
  }
  std::string GetDrop(Main& main) const override {
    GetDropInBulk(main, 1);
    return LootText(main, Name(_kind), _amount);
  }
  float Probability(const Main& main, const BattleUnit*) const override {
    return Chance(main.stats->MulValue(SingleEffectKind::drop_chance));
  }
  std::string Detail(const Main& main) const override {
    return DetailText(main, Name(_kind), Write(main, _amount), Probability(main, nullptr));
  }

 private:
  const PermanentResourceId _kind;
};

// Seeds of a random one of the three colours.
class PMS_Point_Drop : public Drop {
 public:
  using Drop::Drop;

  void GetDropInBulk(Main& main, int number) const override {
    // Even shares; the remainder goes to one or two random colours.
    const int first = main.process.random.Range(0, 3);
    // With 8 hits and `first` 1, the shares are 3, 3 and 2 for colours 1, 2 and 0. With 2 hits the
    // last share is 0 and is skipped, because granting it would mark that colour as discovered.
    for (int i = 0; i < 3; ++i) {
      const int share = number / 3 + (i < number % 3 ? 1 : 0);
      if (share > 0) OfColour(main, Seeds[static_cast<size_t>((first + i) % 3)]).GetDropInBulk(main, share);
    }
  }
  std::string GetDrop(Main& main) const override {
    constexpr float alike[] = {1, 1, 1};
    const ResourceId seed = Seeds[static_cast<size_t>(WeightedPick(main.process.random, alike))];
    return OfColour(main, seed).GetDrop(main);
  }
  float Probability(const Main& main, const BattleUnit*) const override {
    return Chance(main.stats->MulValue(SingleEffectKind::drop_chance) *
                  main.stats->MulValue(SingleEffectKind::seeds_drop_chance));
  }
  std::string Detail(const Main& main) const override {
    return DetailText(main, Name(DomainOther::Any_seeds), Write(main, OfColour(main, Seeds[0]).Amount(main)),
                      Probability(main, nullptr));
  }

 private:
  static constexpr std::array<ResourceId, 3> Seeds = {ResourceKind::physicalpoint, ResourceKind::magicalpoint,
                                                      ResourceKind::specialpoint};

  // This is only the first stage: the result becomes the base amount of a ResourceDrop, which puts
  // the resource bonuses on top.
  double Amount(const Main& main) const {
    return (_amount + main.stats->AddValue(SingleEffectKind::seeds_drop_amount)) *
           main.stats->MulValue(SingleEffectKind::seeds_drop_amount);
  }
  // A temporary drop that grants or measures the amount. Its own chance isn't asked, so the chance
  // bonuses of resources don't apply to seeds.
  ResourceDrop OfColour(const Main& main, ResourceId seed) const {
    return {seed, Amount(main), _probability};
  }
};

// The sin of envy; nothing until envy is released.
class EnvySinDrop : public Drop {
 public:
  using Drop::Drop;

  void GetDropInBulk(Main& main, int number) const override {
    if (IsSeen(main)) (*main.resources)[ResourceKind::sin].AddValue(_amount * number);
  }
  // An empty text tells DropList::GetDrop() to leave this drop out of the loot line. The check is
  // needed besides the zero chance, because a roll of exactly 0 would pass.
  std::string GetDrop(Main& main) const override {
    GetDropInBulk(main, 1);
    return IsSeen(main) ? LootText(main, Name(DomainResource::sin), _amount) : std::string();
  }
  float Probability(const Main& main, const BattleUnit*) const override {
    return IsSeen(main) ? Chance(main.envy->SinDropMultiplier()) : 0;
  }
  std::string Detail(const Main& main) const override {
    if (!IsSeen(main)) return {};
    return DetailText(main, Name(DomainResource::sin), Write(main, _amount), Probability(main, nullptr));
  }

 private:
  static bool IsSeen(const Main& main) { return main.SR.released_element[ElementKind::envy_ability]; }
};

// A random chest. Its random stream is saved, so reloading doesn't change the result.
class AnyChest_Drop : public Drop {
 public:
  explicit AnyChest_Drop(float probability) : Drop(1, probability) {}

  void GetDropInBulk(Main&, int) const override {}  // chests drop only at the screen
  std::string GetDrop(Main& main) const override {
    struct Chest {
      PermanentResourceId resource;
      OtherId name;
    };
    static constexpr std::array chests = {Chest{PermanentResourceKind::goldChest, OtherKind::Gold_chest},
                                          Chest{PermanentResourceKind::silverChest, OtherKind::Silver_chest},
                                          Chest{PermanentResourceKind::bronzeChest, OtherKind::Bronze_chest}};
    // The weights add up to 100, so they read as percent: gold 1, silver 19, bronze 80. Their
    // order must match `chests`, as the picked index is used there.
    constexpr float weights[] = {1, 19, 80};
    Random& random = main.process.random;
    // Must come before the pick below, which draws from the same `random`.
    const SerializedRandom luck(random, main.S.anyChestSeed,
                                InitialSeed(main.S.birthDate, InitialSeeds::AnyChest));
    const auto [resource, name] = chests[static_cast<size_t>(WeightedPick(random, weights))];
    main.S.value_PermanentResource_act[resource] += 1;
    const std::string story = Sentence(DomainSentence::GotChestFromMimic, Name(name));
    main.battleLog->Add(story);
    main.log->Add(story);
    return Name(name) + " : 1";
  }
  float Probability(const Main& main, const BattleUnit*) const override {
    // The general drop chance is left out here, unlike for resources, seeds and research.
    return Chance(main.stats->MulValue(SingleEffectKind::chest_drop_chance));
  }
  std::string Detail(const Main& main) const override {
    return DetailText(main, Name(DomainOther::Chest), "1", Probability(main, nullptr));
  }
};

// Research of an ally, which pays for summoning it.
class ResearchDrop : public Drop {
 public:
  ResearchDrop(AllyId ally, double amount, float probability) : Drop(amount, probability), _allyId(ally) {}

  void GetDropInBulk(Main& main, int number) const override { Take(main, number); }
  std::string GetDrop(Main& main) const override {
    return NameOf(main) + " x " + main.numbers.tDigit(Take(main, 1), {.decimal_point = 1});
  }
  float Probability(const Main& main, const BattleUnit* lastAttackedUnit) const override {
    return Chance(main.stats->MulValue(SingleEffectKind::drop_chance) *
                  main.stats->MulValue(SingleEffectKind::research_drop_chance) *
                  main.additionalEffects->FactorToResearchDropChance(lastAttackedUnit) *
                  ResearchChanceFactor(main, _allyId));
  }
  std::string Detail(const Main& main) const override {
    // Luck is shown apart from the amount: 10 with a luck factor of 1.5 reads "10 => 15", and with
    // a factor of 1 just "10".
    const double amount = Amount(main), luck = main.luckBonus->LuckMulFactor();
    return DetailText(main, NameOf(main),
                      Write(main, amount) + (luck == 1 ? "" : " => " + Write(main, amount * luck)),
                      Probability(main, nullptr));
  }

 private:
  double Amount(const Main& main) const {
    return (_amount + main.stats->AddValue(SingleEffectKind::research_drop_amount)) *
           main.stats->MulValue(SingleEffectKind::research_drop_amount);
  }
  // Unlike Amount(), this includes luck. Raising `research_drop_count` also ends the bonus that
  // ResearchChanceFactor() gives until the first drop.
  double Take(Main& main, int times) const {
    const double gained = Amount(main) * main.luckBonus->LuckMulFactor() * times;
    main.S.research_ally[_allyId] += gained;
    main.S.total_research_drop_amount[_allyId] += gained;
    main.S.research_drop_count[_allyId] += times;
    return gained;
  }
  std::string NameOf(const Main& main) const {
    return (main.S.obtained_ally[_allyId] ? Name(_allyId) : "???") + ' ' + Name(DomainOther::Research);
  }

  const AllyId _allyId;
};

}  // namespace

// The amount of a chest entry is ignored, since a chest is always one. A kind outside the switch
// gives null, which must not get into a DropList: its loops dereference every entry. Seeds have no
// kind here and come from MakeSeedsDrop().
DropPtr MakeDrop(const DropData& data) {
  switch (data.kind) {
    case DropData::Kind::Research:
      return std::make_shared<ResearchDrop>(data.ally, data.amount, data.probability);
    case DropData::Kind::Resource:
      return std::make_shared<ResourceDrop>(data.resource, data.amount, data.probability);
    case DropData::Kind::PermanentResource:
      return std::make_shared<PermanentResourceDrop>(data.permanentResource, data.amount, data.probability);
    case DropData::Kind::AnyChest:
      return std::make_shared<AnyChest_Drop>(data.probability);
    case DropData::Kind::EnvySin:
      return std::make_shared<EnvySinDrop>(data.amount, data.probability);
  }
  return nullptr;
}

DropPtr MakeResourceDrop(ResourceId resource, double amount, float probability) {
  return std::make_shared<ResourceDrop>(resource, amount, probability);
}

DropPtr MakeSeedsDrop(double amount, float probability) {
  return std::make_shared<PMS_Point_Drop>(amount, probability);
}

// Until the first research drop, each defeat of the ally's enemy adds 5% of the base chance: after
// 40 defeats the factor is 40 * 0.05 + 1 = 3. It is 1 without loaded content, for an ally without
// the bonus, and once research has dropped.
float ResearchChanceFactor(const Main& main, AllyId ally) {
  const MasterData* const content = main.process.masterData.get();
  const AllyMasterData* const row = content ? content->allies[ally] : nullptr;
  if (!row || !row->ShouldHaveBonusToDropChance || main.S.research_drop_count[ally] > 0) return 1;
  return static_cast<float>(main.S.defeated_enemy[row->EnemyId]) * 0.05f + 1;
}

void DropList::GetDrop(Main& main, const BattleUnit* lastAttackedUnit) const {
  std::string text;
  for (const DropPtr& drop : _drops) {
    const float roll = main.process.random.Range(0.f, 100.f);
    // Each drop has its own roll, so one kill can give several or none. A chance of 25 lets rolls
    // up to 25 pass, and one of 100 or more can't fail.
    if (roll > drop->Probability(main, lastAttackedUnit)) continue;
    const std::string loot = drop->GetDrop(main);
    if (!loot.empty()) text.append(text.empty() ? "" : Name(Word("comma"))).append(loot);
  }
  // The loot has been granted by now; only the message is withheld.
  if (!main.PlayerIsHere()) return;  // nothing is logged for time away
  main.battleLog->Add("<i><b>" +
                      Sentence(Word("loot"), Name(_enemyId), text.empty() ? Name(DomainOther::None) : text) +
                      "</b></i>");
}

void DropList::GetDropInBulk(Main& main, int fallen) const {
  for (const DropPtr& drop : _drops) {
    // The chance is taken once for the whole batch, so a first research drop among these kills
    // doesn't lower it for the others. No attacker is known here, hence null.
    const float p = drop->Probability(main, nullptr) * 0.01f;
    // One draw stands for a roll per kill: at 25% and 8 fallen, 2 hits are the average.
    const int hits = SimulateBinomialDistributionSum(main.process.random, p, fallen);
    if (hits >= 1) drop->GetDropInBulk(main, hits);
  }
}

std::string DropList::Detail(const Main& main) const {
  std::string text;
  for (const DropPtr& drop : _drops) text = AddAfterEnter(text, drop->Detail(main));
  return text;
}

// The type is visible only in this source, so callers can't look for it themselves. The list keeps
// ownership of the result; null means that it has no such drop.
const IDrop* DropList::EnvySin() const {
  const auto found = std::ranges::find_if(
      _drops, [](const DropPtr& drop) { return dynamic_cast<const EnvySinDrop*>(drop.get()) != nullptr; });
  return found == _drops.end() ? nullptr : found->get();
}
