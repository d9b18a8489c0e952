/*
 * Owns the live items and keeps them in step with their records in the save. Draw and Make both
 * end in Add, which stores the record first and then builds the item on it; Delete goes the
 * opposite way and turns the item into powder. Kills, time away and a check once a second feed it
 * with experience and shards. What an ally wears is found through `party`, which gives an id, and
 * an id without an item gives null.
 */
#include "game/equipment/UniqueEquipments.h"

#include <algorithm>

#include "engine/Text.h"
#include "game/battle/AdditionalEffects.h"
#include "game/battle/Enemy.h"
#include "game/content/MasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/equipment/DrawUniqueEquipment.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/numbers/SerializedRandom.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/save/Option.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/Stats.h"
#include "game/texts/Colors.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/StatsKind.h"

namespace {

constexpr ResourceId Shards(ResourceKind::ePoint3);
constexpr PermanentResourceId PowderPlus(PermanentResourceKind::powderAmountUp);

// Any enemy may drop a shard.
class EPoint3_Drop : public IDrop {
 public:
  // Adds all drops in one step: 25 drops of 2 shards add 50.
  void GetDropInBulk(Main& main, int number) const override {
    if (IsReleased(main)) (*main.resources)[Shards].AddValue(Amount(main) * number);
  }
  // Gives the shards as well as the text for them. The text rounds down to one decimal, so 1.27
  // shards read as 1.2 while the full amount is added.
  std::string GetDrop(Main& main) const override {
    if (!IsReleased(main)) return {};
    GetDropInBulk(main, 1);
    return Name(Shards) + " x " +
           main.numbers.tDigit(Amount(main), {.decimal_point = 1, .removeZero = true, .toRoundDown = true});
  }
  // The base chance is multiplied by the player's bonus for this resource. It is 0 until unique
  // equipment is released.
  float Probability(const Main& main, const BattleUnit*) const override {
    constexpr double percent = 0.1;
    return IsReleased(main)
               ? static_cast<float>(
                     percent * main.stats->MulValue(MultipleEffectKind::m_resource_drop_chance, Shards.Order))
               : 0;
  }
  std::string Detail(const Main&) const override { return {}; }

 private:
  static bool IsReleased(const Main& main) { return main.SR.released_element[ElementKind::uniqueEquipment]; }
  static double Amount(const Main& main) {
    return main.stats->MulValue(MultipleEffectKind::m_resource_drop_amount, Shards.Order);
  }
};

// Additive and multiplicative effects of the same kind have separate stocks, so powder of one
// can't upgrade the other.
Dictionary<EffectKind, double>& PowdersOf(Main& main, StatsId stats) {
  EffectPowderSave& powders = main.S.uniqueEquipmentSave.effectPowderSave;
  return stats == StatsKind::Additive ? powders.add_dic : powders.mul_dic;
}

// Each sort of draw has its own seed, so using one sort doesn't change what the next draw of
// another gives. The result is a reference into the save. FirstSeedOf must tell the same cases
// apart.
std::string& SeedOf(UniqueEquipmentSave& save, UniqueEquipmentDraw draw) {
  switch (draw) {
    case UniqueEquipmentDraw::Common:
      return save.common_seed;
    case UniqueEquipmentDraw::Rare:
      return save.rare_seed;
    default:
      return save.normal_seed;
  }
}

InitialSeeds FirstSeedOf(UniqueEquipmentDraw draw) {
  switch (draw) {
    case UniqueEquipmentDraw::Common:
      return InitialSeeds::CommonUniqueEquipment;
    case UniqueEquipmentDraw::Rare:
      return InitialSeeds::RareUniqueEquipment;
    default:
      return InitialSeeds::UniqueEquipment;
  }
}

}  // namespace

UniqueEquipments::UniqueEquipments(Main& main)
    : party(main, &Save::currentPartyUniqueEquipments), _main(main) {
  for (auto& [id, item] : main.S.uniqueEquipmentSave.dic) {
    // The key decides: the id in the record is what an item looks itself up by in `party`.
    item.id = id;
    // The item keeps a reference to this record, so the record must stay where it is until the
    // item is gone.
    _items[id] = std::make_unique<UniqueEquipment>(main, item);
    if (item.isFavorite) _favorites.push_back(id);
  }
  main.allies->gear.push_back(this);
  for (Enemy& enemy : main.enemies->List()) enemy.dropList.Add(std::make_shared<EPoint3_Drop>());
  // One point of experience for each enemy defeated, to every worn item in full and not shared
  // among them.
  main.dungeonProcessor->unitsContainer.defeated.ConnectForever(
      [this](EnemyId, int count) { AddExpToParty(count); });
  // Time away counts as one defeat in ten seconds: 600 seconds give 60 points.
  main.whileAway.atOnce.Add(TimePlace::uniqueEquipment,
                            [this](float seconds) { AddExpToParty(seconds / 10); });
  main.timing.Called1psList.Add("shards for unique equipment", WhenAway::Waits, [this] { Convert(); });
}

// WornBy depends on the null for an ally who wears nothing, since `party` then gives 0.
UniqueEquipment* UniqueEquipments::operator[](int id) const {
  const auto found = _items.find(id);
  return found == _items.end() ? nullptr : found->second.get();
}

int UniqueEquipments::MaxInventory() const {
  return 100 + _main.S.purchasedNum_RubyItem[RubyItemKind::uniqueEquipmentInventory];
}

void UniqueEquipments::SetFavorite(int id, bool isFavorite) {
  const auto item = _main.S.uniqueEquipmentSave.dic.find(id);
  if (item == _main.S.uniqueEquipmentSave.dic.end()) return;
  item->second.isFavorite = isFavorite;
  // Taking the id out first prevents duplicates and moves a favourite that is chosen again to the
  // highest place.
  std::erase(_favorites, id);
  if (isFavorite) _favorites.push_back(id);
}

int UniqueEquipments::FavoritePlace(int id) const {
  const auto place = std::ranges::find(_favorites, id);
  return place == _favorites.end() ? -1 : static_cast<int>(place - _favorites.begin());
}

bool UniqueEquipments::IsReleased() const { return _main.SR.released_element[ElementKind::uniqueEquipment]; }

// ---- Obtaining

void UniqueEquipments::Draw(UniqueEquipmentDraw draw) {
  if (!IsReleased()) return;
  // Must stay alive until the item has been drawn, so that the draw runs on the saved seed.
  const SerializedRandom luck(_main.process.random, SeedOf(_main.S.uniqueEquipmentSave, draw),
                              InitialSeed(_main.S.birthDate, FirstSeedOf(draw)));
  UniqueEquipmentData item = DrawUniqueEquipment(_main, draw);
  // Drawn names are kept apart with asterisks: if "Blade" and "Blade*" exist, the next one becomes
  // "Blade**".
  const auto isTaken = [&] {
    return std::ranges::any_of(_items, [&](const auto& each) { return each.second->data.name == item.name; });
  };
  while (isTaken()) item.name += '*';
  Add(std::move(item));
}

// Builds the item from the first recipe with this name and does nothing if there is none. Unlike
// Draw it doesn't ask whether unique equipment is released, and the name is kept as it is.
void UniqueEquipments::Make(UniqueEquipmentNameId name) {
  for (const CustomUniqueEquipmentMasterData& recipe : _main.process.masterData->uniqueEquipments) {
    if (recipe.Id != name) continue;
    UniqueEquipmentData item{.id = _main.S.uniqueEquipmentSave.nextID++,
                             .name = Name(name),
                             .additionalEffects = recipe.AdditionalEffectIds};
    for (const auto& [effect, quality] : recipe.Effects) {
      // The recipe and the save use different types for this; the constructor of UniqueEquipment
      // converts it back.
      const StatsKind stats =
          effect.Stats == StatsType::Additive ? StatsKind::Additive : StatsKind::Multiplicative;
      item.effects.push_back({effect.EffectType, stats, quality, 0});
    }
    return Add(std::move(item));
  }
}

// The last step of obtaining an item. When the inventory is full, the item is dropped with a line
// in the log. An id that is already there keeps its present item.
void UniqueEquipments::Add(UniqueEquipmentData item) {
  const int id = item.id;
  if (IsMaxed()) return _main.log->Add(Sentence(Word("secondaryIsFull"), item.name));
  if (_items.contains(id)) return;
  // The item must refer to the record in the save, not to the parameter, which is gone after the
  // call and has been moved from here.
  UniqueEquipmentData& saved = _main.S.uniqueEquipmentSave.dic[id] = std::move(item);
  _items[id] = std::make_unique<UniqueEquipment>(_main, saved);
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, saved.name));
}

void UniqueEquipments::Convert() {
  Resource& shards = (*_main.resources)[Shards];
  // Room is checked before shards are paid, because Add would drop the item. With 2500 shards and
  // one free place, one item is made and 1500 shards remain.
  while (IsReleased() && !IsMaxed() && shards.GetValue() >= ShardsPerItem) {
    shards.SubValue(ShardsPerItem);
    Draw(UniqueEquipmentDraw::Base);
  }
}

// ---- Powder

double& UniqueEquipments::Stock(const EffectData& of) { return PowdersOf(_main, of.stats)[of.effectKind]; }

// A kind without an entry counts as 0.
double UniqueEquipments::Powder(const EffectData& of) const {
  const double* const amount = PowdersOf(_main, of.stats).Find(of.effectKind);
  return amount ? *amount : 0;
}

std::string UniqueEquipments::PowderName(const EffectKind& of) {
  return Sentence(DomainSentence::NamingEffectPowder, LabelToString(of));
}

// The line is coloured as a lack when less than one unit is owned, the same limit as in
// CanUpgrade.
std::string UniqueEquipments::PowderCost(const EffectData& of) const {
  const double owned = Powder(of);
  const std::string cost = PowderName(of.effectKind) + " : -1 (" + _main.numbers.tDigit(owned) + ")";
  return owned >= 1 ? cost : std::string(Negative_colorcode_in_popup(_main)) + cost + "</color>";
}

std::string UniqueEquipments::AllPowder() const {
  std::string text;
  for (const StatsKind stats : {StatsKind::Additive, StatsKind::Multiplicative}) {
    for (const auto& [kind, amount] : PowdersOf(_main, stats))
      text = AddAfterEnter(text, PowderName(kind) + " : " + _main.numbers.tDigit(amount));
  }
  return text;
}

// `skill` is an index into PassiveSkills, not into the saved effects, which may be more. A missing
// item or an index out of range gives false.
bool UniqueEquipments::CanUpgrade(int id, int skill) const {
  const UniqueEquipment* const item = (*this)[id];
  return item && skill >= 0 && skill < std::ssize(item->PassiveSkills()) &&
         Powder(item->PassiveSkills()[static_cast<size_t>(skill)].data) >= 1;
}

void UniqueEquipments::UpgradeLevel(int id, int skill) {
  if (!CanUpgrade(id, skill)) return;
  // A reference into the save, so the new level is stored at once. CanUpgrade has made sure that
  // the stock doesn't fall below 0.
  EffectData& data = (*this)[id]->PassiveSkills()[static_cast<size_t>(skill)].data;
  Stock(data) -= 1;
  ++data.level;
}

// ---- Dismantling

bool UniqueEquipments::CanDelete(int id) const {
  const UniqueEquipment* const item = (*this)[id];
  return item && !item->data.isFavorite && !party.Contains(id);
}

// The player must have switched it on and own at least one.
bool UniqueEquipments::PowderPlusIsEnabled() const {
  return IsOn(_main, OptionKind::usePowerPlus) && _main.S.value_PermanentResource_act[PowderPlus] >= 1;
}

// One unit for each effect and one more for every two levels, by integer division: levels 0 and 1
// give 1, level 5 gives 3, or 6 when doubled. It goes through the saved effects, so those without
// a working skill pay too. The reward holds copies and outlives the item.
UniqueEquipments::Reward UniqueEquipments::RewardOf(const UniqueEquipment& item, bool isDoubled) const {
  Reward reward;
  for (const EffectData& effect : item.data.effects)
    reward.emplace_back(effect, static_cast<double>(effect.level / 2 + 1) * (isDoubled ? 2 : 1));
  return reward;
}

std::string UniqueEquipments::RewardDetail(const Reward& reward, std::string_view separator) const {
  std::string text;
  for (const auto& [effect, amount] : reward) {
    text.append(text.empty() ? "" : separator)
        .append(PowderName(effect.effectKind) + " : " + _main.numbers.tDigit(amount));
  }
  return text;
}

// The item must exist. A favourite that is also worn is reported as a favourite.
std::string UniqueEquipments::WhyKept(int id) const {
  const UniqueEquipmentData& item = (*this)[id]->data;
  return Sentence(item.isFavorite ? Word("pinnedIsKept") : Word("wornIsKept"), item.name);
}

// Shows the reward and the warnings, then leaves the rest to Delete if the player agrees. An item
// that can't be deleted is only reported in the log.
void UniqueEquipments::DeleteWithWindow(int id) {
  if (!(*this)[id]) return;
  const UniqueEquipment& item = *(*this)[id];
  if (!CanDelete(id)) return _main.log->Add(WhyKept(id));
  const bool toDouble = PowderPlusIsEnabled();
  std::string question = Sentence(DomainSentence::YoureDeletingXXX, item.data.name) + "\n\n" +
                         RewardDetail(RewardOf(item, toDouble), "\n");
  if (toDouble)
    question += "\n\n" + Caution(_main, Sentence(DomainSentence::XXX_IsEnabled, Name(PowderPlus)));
  // A party template that uses the item brings a warning but doesn't prevent the deletion.
  const auto uses = [id](const PartyTemplateSave& kept) {
    return std::ranges::count(kept.UniqueEquipmentIDs, id) > 0;
  };
  if (std::ranges::any_of(_main.S.partyTemplate, uses))
    question += "\n\n" + Caution(_main, Name(Word("templateUsesIt")));
  question += "\n\n" + Name(DomainOther::Are_you_really_ok);
  // The window keeps the id and not the item, which may be gone by the time of the answer.
  _main.windows.CreateDefault([this, id, toDouble] { Delete(id, toDouble); }, std::move(question),
                              Name(Word("ok")), Windows::Width::medium);
}

// The item may have been put on, or the Powder Plus used up, while the question was open.
void UniqueEquipments::Delete(int id, bool toDouble) {
  if (!CanDelete(id)) {
    _main.log->Add(Sentence(DomainSentence::YouveCanceledXXX, Name(Word("deletingSecondary"))));
    return;
  }
  // Doubles only if the question said so and it is still possible. Switching it on meanwhile has
  // no effect.
  toDouble = toDouble && PowderPlusIsEnabled();
  // Name and reward are needed after the item is gone, so they are taken first.
  const std::string name = (*this)[id]->data.name;
  const Reward reward = RewardOf(*(*this)[id], toDouble);
  // The item goes before its record, because it refers to the record and unregisters its effects
  // on destruction.
  _items.erase(id);
  _main.S.uniqueEquipmentSave.dic.erase(id);
  for (const auto& [effect, amount] : reward) Stock(effect) += amount;
  if (toDouble) _main.S.value_PermanentResource_act[PowderPlus] -= 1;
  _main.log->Add(Sentence(DomainSentence::YouDeletedXXX, name));
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, RewardDetail(reward, Name(Word("comma")))));
}

// ---- Worn by the party

void UniqueEquipments::AddExpToParty(double exp) {
  // Goes by the members, so an item at a place without a member gains nothing.
  for (const AllyId member : _main.party->Members()) {
    if (UniqueEquipment* const worn = WornBy(member)) worn->AddExp(exp);
  }
}

// Appends to the list and leaves what other gear has put there.
void UniqueEquipments::AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const {
  const UniqueEquipment* const worn = WornBy(wearer);
  if (worn) list.insert(list.end(), worn->data.additionalEffects.begin(), worn->data.additionalEffects.end());
}

std::string UniqueEquipments::PassiveSkillDetail(AllyId wearer) const {
  const UniqueEquipment* const worn = WornBy(wearer);
  return worn ? worn->PassiveSkillDetail() : std::string();
}

void UniqueEquipments::Highlight(AllyId wearer, Highlights& highlights) const {
  if (const UniqueEquipment* const worn = WornBy(wearer)) worn->Highlight(highlights);
}

// ---- Tooltips

std::shared_ptr<const IPopUpInfo> UniqueEquipmentInfo(Main& main, int id, std::function<bool()> isShiftHeld) {
  return MakePopUpInfo(
      [&main, id, isShiftHeld = std::move(isShiftHeld)](PopUp& popUp) {
        // Looked up each time the tooltip is filled, so an item deleted meanwhile shows as an
        // empty place.
        const UniqueEquipment* const item = (*main.uniqueEquipments)[id];
        if (!item) {
          popUp.title = Name(EquipmentId(EquipmentKind::nothing));
          popUp.words = Description(EquipmentId(EquipmentKind::nothing));
          return;
        }
        const std::string level =
            Sentence(Word("tooltipLevel"), main.numbers.tDigit(static_cast<double>(item->data.level)));
        popUp.title = ConcatOnRightTop(item->data.name, level, 16, 15);
        std::string effects = item->PassiveSkillDetail();
        // The function may be empty, so it is tested before the call. With Shift the text is
        // rebuilt from all skills, including those that PassiveSkillDetail sums up in its last
        // line.
        if (isShiftHeld && isShiftHeld()) {
          effects.clear();
          for (const auto& skill : item->PassiveSkills()) {
            effects =
                AddAfterEnter(effects, skill.Detail(main, item->data.level) + " (" + Name(Word("levelZero")) +
                                           ": " + skill.ValueAtDefault(main) + ")");
          }
        }
        popUp.AddSection(Name(OtherId(OtherKind::passive_skill_label)), std::move(effects));
        popUp.AddSection(Name(OtherId(OtherKind::Additional_Effect)),
                         main.additionalEffects->GetAllNameOrIcon(item->data.additionalEffects));
      },
      [&main, id](Highlights& highlights) {
        if (const UniqueEquipment* const item = (*main.uniqueEquipments)[id]) item->Highlight(highlights);
      });
}

// The number left is read when the tooltip is filled, not when this is called, so `main` must
// outlive the result.
std::shared_ptr<const IPopUpInfo> PowderPlusInfo(const Main& main) {
  return MakePopUpInfo([&main](PopUp& popUp) {
    popUp.title = Name(PowderPlus);
    popUp.words = Name(OtherId(OtherKind::Remaining_colon)) +
                  main.numbers.tDigit(main.S.value_PermanentResource_act[PowderPlus]) + "\n\n" +
                  Description(PowderPlus);
  });
}
