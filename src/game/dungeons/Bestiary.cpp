/*
 * Builds the texts of the bestiary pages from the master data and the counters in the save. The
 * constructor collects pointers to the rows, and a page number picks one of them. For each
 * question a short-lived Creature joins that row with Main and decides how much the player may
 * see; Read puts its answers together into a Page. No text is kept, so a page follows the save
 * without being told of changes.
 */
#include "game/dungeons/Bestiary.h"

#include "game/battle/Drops.h"
#include "game/battle/Enemy.h"
#include "game/content/MasterData.h"
#include "game/content/rows/BestiaryMasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// The first hides something until the creature is met; the second marks a line that doesn't apply
// to it.
constexpr const char *Unknown = "????????", *Nothing = "---";

}  // namespace

// The subject of a page: an enemy, an ally, or one that is both.
struct Bestiary::Creature {
  const Main& main;
  const BestiaryMasterData& data;

  // A default id in the row means that the creature has no such side.
  bool IsEnemy() const { return data.EnemyId != EnemyId(); }
  bool IsFriend() const { return data.AllyId != AllyId(); }
  bool IsDefeated() const { return IsEnemy() && main.S.defeated_enemy[data.EnemyId] > 0; }
  bool IsObtained() const { return IsFriend() && main.S.obtained_ally[data.AllyId]; }
  // For a creature that is both, the defeat decides: obtained as an ally but not yet defeated, it
  // still has a hidden name.
  bool IsMet() const { return IsEnemy() ? IsDefeated() : IsObtained(); }

  std::string Name() const {
    if (!IsMet()) return Unknown;
    return IsEnemy() ? ::Name(data.EnemyId) : ::Name(data.AllyId);
  }

  std::string Defeats() const {
    if (!IsEnemy()) return Nothing;
    std::string text = main.numbers.tDigit(main.S.defeated_enemy[data.EnemyId]);
    // The factor includes the base of 1, so 1.25 becomes a bonus of 25 %. The bonus is left out
    // while it is 0.
    const float bonus = IsFriend() && IsDefeated() ? ResearchChanceFactor(main, data.AllyId) - 1 : 0;
    return bonus > 0 ? text + " (+" + main.numbers.tDigit(bonus * 100) + "%)" : text;
  }

  std::string OfResearch(double amount) const {
    return IsFriend() ? main.numbers.tDigit(amount, {.toRoundDown = true}) : Nothing;
  }

  std::string Habitat() const {
    if (data.DungeonId == DungeonId()) return Nothing;
    return IsMet() ? ::Name(data.DungeonId) : Unknown;
  }

  std::string DropList() const {
    if (!IsEnemy()) return Nothing;
    const Enemy* const enemy = (*main.enemies)[data.EnemyId];
    // Unlike IsMet(), this asks for the ally if the creature is both: defeating it alone doesn't
    // reveal the drops.
    const bool isKnown = IsFriend() ? IsObtained() : IsDefeated();
    return isKnown && enemy ? enemy->dropList.Detail(main) : Unknown;
  }

  std::string Description() const {
    // Asks for both, since a creature with both sides can be obtained without being met; its texts
    // are shown then, though its name isn't.
    if (!IsMet() && !IsObtained()) return "???";
    if (!IsEnemy()) return ::Description(data.AllyId);
    const std::string& asEnemy = ::Description(data.EnemyId);
    if (!IsObtained()) return asEnemy;
    return asEnemy + '\n' + ::Name(DomainOther::Description2_label) + '\n' + ::Description(data.AllyId);
  }
};

Bestiary::Bestiary(const Main& main) : _main(main) {
  if (!main.process.masterData) return;
  // The pages point into the master data, so its rows must stay in place as long as this object is
  // used.
  for (const BestiaryMasterData& page : main.process.masterData->bestiary) _pages.push_back(&page);
}

Bestiary::Creature Bestiary::Get(int page) const {
  // at() throws for a page outside 1 to Count(); page 0 becomes a huge index and is caught too.
  return {_main, *_pages.at(static_cast<size_t>(page - 1))};
}

std::string Bestiary::Name(int page) const { return Get(page).Name(); }
bool Bestiary::IsMet(int page) const { return Get(page).IsMet(); }

const std::string& Bestiary::SubId(int page) const { return Get(page).data.SubId; }
std::string Bestiary::FileName(int page) const { return SubId(page) + "_" + CreatureName(page); }
std::string Bestiary::LegacyFileName(int page) const {
  return std::to_string(page) + "_" + CreatureName(page);
}
std::string Bestiary::CreatureName(int page) const {
  const Creature creature = Get(page);
  // A creature that is both is named after the ally. Changing this choice would change the file
  // names that pictures are found by.
  const AnyId id = creature.IsFriend() ? AnyId(creature.data.AllyId) : AnyId(creature.data.EnemyId);
  return std::string(_main.process.masterData->ids.ReplaceToNew(*id.Type, id.Name()));
}

Bestiary::Page Bestiary::Read(int page) const {
  const Creature creature = Get(page);
  // The default id for a creature that is only an enemy. The save is read with it all the same,
  // and OfResearch() drops the numbers.
  const AllyId ally = creature.data.AllyId;
  const Save& S = _main.S;
  return {creature.Name(),
          Sentence(DomainSentence::TotalDefeatsBestiary, creature.Defeats()),
          Sentence(DomainSentence::ResearchDropNumBestiary,
                   creature.OfResearch(static_cast<double>(S.research_drop_count[ally]))),
          Sentence(DomainSentence::CurrentResearchBestiary, creature.OfResearch(S.research_ally[ally]),
                   creature.OfResearch(S.total_research_drop_amount[ally])),
          ::Name(DomainOther::Habitat_label) + creature.Habitat(),
          ::Name(DomainOther::drop_label) + '\n' + creature.DropList(),
          ::Name(DomainOther::Description_label) + '\n' + creature.Description(),
          creature.IsMet() ? creature.data.DungeonId : DungeonId()};
}
