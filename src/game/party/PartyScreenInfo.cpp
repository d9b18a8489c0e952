/*
 * Decides which modes the party page offers, what they are called and which summed effects they
 * show. The modes depend on what is unlocked or released, so they are determined anew with each
 * call.
 */
#include "game/party/PartyScreenInfo.h"

#include <algorithm>

#include "game/Main.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"

std::vector<PartyScreenInfo> AvailableModes(const Main& main) {
  const auto isThere = [&](ElementKind element) {
    return main.SR.unlocked_element[element] || main.SR.released_element[element];
  };
  // These two are there from the start. The order must be that of the enum, because NextMode
  // searches the list as a sorted one.
  std::vector modes{PartyScreenInfo::normal, PartyScreenInfo::skill};
  if (isThere(ElementKind::party_equipment)) modes.push_back(PartyScreenInfo::equipment);
  if (isThere(ElementKind::uniqueEquipment)) modes.push_back(PartyScreenInfo::uniqueEquipment);
  return modes;
}

PartyScreenInfo NextMode(const Main& main, PartyScreenInfo current) {
  const std::vector<PartyScreenInfo> modes = AvailableModes(main);
  // Finds the first mode after current, even if current itself isn't available. With normal, skill
  // and uniqueEquipment, skill leads to uniqueEquipment, and from there it goes back to normal.
  const auto next = std::ranges::upper_bound(modes, current);
  return next == modes.end() ? PartyScreenInfo::normal : *next;
}

std::string GetName(PartyScreenInfo mode) {
  switch (mode) {
    case PartyScreenInfo::skill:
      return Name(ElementId(ElementKind::skill_party));
    case PartyScreenInfo::equipment:
      return Name(ElementId(ElementKind::party_equipment));
    case PartyScreenInfo::uniqueEquipment:
      return Name(Word("secondEquipment"));
    case PartyScreenInfo::normal:
      // Leaves the switch for the general name below.
      break;
  }
  return Name(Word("general"));
}

std::string EffectSummary(const Main& main, PartyScreenInfo mode) {
  const auto text = [&](AnyId title, LevelEffectSummaryKind group) {
    const std::string effects = main.effectCalculator->Get(group).Detail();
    return "<" + Name(title) + ">\n" + (effects.empty() ? Name(Word("nothingYet")) : effects);
  };
  switch (mode) {
    case PartyScreenInfo::equipment:
      return text(ElementId(ElementKind::party_equipment), LevelEffectSummaryKind::equipment);
    case PartyScreenInfo::uniqueEquipment:
      return text(ElementId(ElementKind::uniqueEquipment), LevelEffectSummaryKind::uniqueEquipment);
    // normal and skill share the effects of the allies.
    default:
      return text(OtherId(OtherKind::Effect_Summary), LevelEffectSummaryKind::ally);
  }
}
