/*
 * Gives each popup a fixed integer and offers id constants for three of them. The unused entries
 * hold their places in the count: dropping one would lower every later value. Their suffixes are
 * not their values throughout, since unused16 is 16 but unused17 is 18 and unused1 is 29.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class PopupKind : int {
    /* 0 */ nothing, start_screen, unused2, unused3, unused4, unused5, unused6, unused7, unused8, unused9,
    /* 10 */ unused10, unused11, unused12, unused13, unused14, unused15, unused16, crystal_convertor, unused17, equipment_party,
    /* 20 */ unused18, unused19, auto_exp_slot, auto_equipping, auto_recoverer, skip_if_stuck, skip_if_unclickable, reset_routine, assign_manually, unused1,
    /* 30 */ help_section_shortcut, item_request, back_action_screen, discord_click, assign_automatically, improved_putin, lowCpuMode, manual_filter, wiki_click, core_stats,
    /* 40 */ import_bestiary, export_bestiary, delete_bestiary, tips_bestiary, converter2, clear_all_equipment, partyScreenInfo_ui, quit_dungeon, assign_to_other_queue_always, equipment_level_up_amount,
    /* 50 */ play_shortcut_sloth,
};

namespace DomainPopUpKind {
// The namespace spells PopUp with a capital U, unlike the enum PopupKind.
inline constexpr PopupKindId
    crystal_convertor{PopupKind::crystal_convertor}, auto_recoverer{PopupKind::auto_recoverer},
    equipment_level_up_amount{PopupKind::equipment_level_up_amount};
}  // namespace DomainPopUpKind
// clang-format on
