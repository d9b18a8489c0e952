/*
 * Creates the allies from the content table and keeps their derived state up to date. Timed
 * callbacks release allies for the level-up page and refresh the effects of skills and equipment;
 * a change of the party refreshes them at once. Whatever changes these effects here also marks the
 * average stats as outdated.
 */
#include "game/allies/Allies.h"

#include "game/content/MasterData.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/platform/PlatformAchievements.h"
#include "game/Process.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/PlatformAchievementKind.h"

Allies::Allies(Main& main)
    : heroStatus(main),
      averageStatus(main),
      autoSummon(main, *this, AllyAutomation::Summon),
      autoLevelUp(main, *this, AllyAutomation::LevelUp),
      _main(main) {
  // Without content there are no allies, and no callbacks are registered either.
  if (!main.process.masterData) return;
  for (const AllyMasterData& data : main.process.masterData->allies) {
    // The container and the callbacks keep pointers to the allies. A deque doesn't move its
    // elements when it grows at the end.
    Ally& ally = _allies.emplace_back(main, data);
    _container.Add(data.kind, &ally);
    if (data.levelUpPresenterKind == LevelUpPresenterKind::normal) _unknown.push_back(&ally);
  }

  main.timing.Called10psList.Add("the release of allies", WhenAway::Waits, [this] {
    for (Ally* ally : _unknown) ally->ApplyRelease();
    // A released ally leaves the list, so the check soon costs little.
    std::erase_if(_unknown, [this](const Ally* ally) { return _main.S.releasedLvUp_ally[ally->kind]; });
  });
  main.party->changed.ConnectForever([this] { ApplyAdditionalEffects(); });
  // Those of equipment come with its level. Only the party wears any.
  main.timing.Called1psList.Add("the additional effects of allies", WhenAway::Waits, [this] {
    for (const AllyId member : _main.party->Members())
      if (Ally* const ally = _container[member]) ally->ApplyAdditionalEffects();
    averageStatus.SetDirty();
  });
  main.timing.Called1p10sList.Add("the first slime", WhenAway::Waits, [this] {
    const Ally* const slime = _container[AllyKind::slime];
    // Reaching the highest level counts too, besides the summon in Ally::Purchase.
    if (slime && slime->Level() == slime->MaxLevel()) ClearFirstSummon();
  });
}

Allies::~Allies() = default;

void Allies::ApplyAdditionalEffects() {
  // Includes allies outside the party, since one that has just left must lose the effects of its
  // equipment.
  for (Ally& ally : _allies) ally.ApplyAdditionalEffects();
  averageStatus.SetDirty();
}

void Allies::ClearFirstSummon() { ClearPlatformAchievement(_main, PlatformAchievementKind::summon_first); }
