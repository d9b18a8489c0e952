/*
 * Gifts decides whether debugging is on and supplies its dealings; both functions ask it first and
 * do nothing when it returns null.
 */
#include "game/settings/DebugMode.h"

#include "game/clock/OfflineBonus.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/stats/EffectDealingSummary.h"
#include "kinds/generated/EffectDealingSummaryKind.h"

namespace {

// Null: debugging is off.
const DealingList* Gifts(const Process& process) {
  const auto& content = process.masterData;
  const bool isOpen = process.buildSettings.settingsKind == SettingsKind::streamingAssets;
  // Three conditions must hold: the build settings are of the streamingAssets kind, the master
  // data is there, and it has debug dealings.
  return isOpen && content && content->debugDealings ? &*content->debugDealings : nullptr;
}

}  // namespace

void GiveDebugDealings(Main& main) {
  const DealingList* const gifts = Gifts(main.process);
  if (gifts) gifts->Calculate(main, (*main.effectDealings)[EffectDealingSummaryKind::rubyItem], 1);
}

bool PassDebugDay(Main& main) {
  if (!Gifts(main.process)) return false;
  constexpr float Day = 86'400;
  GrantOfflineBonus(main, Day);
  return true;
}
