/*
 * Numbers the options from 0 to 42 by position and gives id constants to all but two. Entries such
 * as unused1 and reserved18 take up a place like the others, and deleting one would lower every
 * later value: without unused1, scientificNotation would drop from 10 to 9. Any setting stored by
 * number would then be read back as its neighbour. The digit in an unused name is not its value,
 * as unused1, unused2 and unused3 are 9, 11 and 26, whereas reserved18 does sit at 18.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class OptionKind : int {
    /* 0 */ nothing, button_highlight, resource_highlight, allylevelUp_maxed_filter, autoSacredRitual, animation, announce_resourceMaxLack, willNotification, equipmentAutoConvert, unused1,
    /* 10 */ scientificNotation, unused2, resetAutoDevote, enableDisablingTooltip, disablePreferredSkill, enableDarkritualConfirmWindow, darkmode, disable_color_popup, reserved18, vsync,
    /* 20 */ enableShortcutToAutoPutIn, killGuardianBeforeRitual, announce_dungeon, showAdditionalEffectNameOnTooltip, hidePurchasedItem, includeAlliesInPartyTemplateAtAddAll, unused3, enable_pin, fix_equipment_order, show_bestiary_art_function,
    /* 30 */ enableUIForSmallScreen, forceGuideToPride, usePowerPlus, useAllUsesEverything, enableEatAllConfirmationWindow, enableExamineAllConfirmationWindow, enableNextActionConfirmationWindow, reverseDungeonHotkey, enableAutoEatGluttony, disableEnableAutoEatGluttonyWhenReset,
    /* 40 */ showCompleteEffectOnQuest, addAllIngredientsWhenReincarnate, enableFateConversion,
};

namespace DomainOption {
// The enumerators nothing and reserved18 have no constant here, so the ids jump from
// disable_color_popup at 17 to vsync at 19. The three unused entries do have one, which means that
// a name in this list is no proof that the option does anything. Take care with
// enableAutoEatGluttony, 38, and disableEnableAutoEatGluttonyWhenReset, 39: they are separate
// options with adjacent values and similar names.
inline constexpr OptionId
    button_highlight{OptionKind::button_highlight}, resource_highlight{OptionKind::resource_highlight},
    allylevelUp_maxed_filter{OptionKind::allylevelUp_maxed_filter},
    autoSacredRitual{OptionKind::autoSacredRitual}, animation{OptionKind::animation},
    announce_resourceMaxLack{OptionKind::announce_resourceMaxLack},
    willNotification{OptionKind::willNotification}, equipmentAutoConvert{OptionKind::equipmentAutoConvert},
    unused1{OptionKind::unused1}, scientificNotation{OptionKind::scientificNotation},
    unused2{OptionKind::unused2}, resetAutoDevote{OptionKind::resetAutoDevote},
    enableDisablingTooltip{OptionKind::enableDisablingTooltip},
    disablePreferredSkill{OptionKind::disablePreferredSkill},
    enableDarkritualConfirmWindow{OptionKind::enableDarkritualConfirmWindow}, darkmode{OptionKind::darkmode},
    disable_color_popup{OptionKind::disable_color_popup}, vsync{OptionKind::vsync},
    enableShortcutToAutoPutIn{OptionKind::enableShortcutToAutoPutIn},
    killGuardianBeforeRitual{OptionKind::killGuardianBeforeRitual},
    announce_dungeon{OptionKind::announce_dungeon},
    showAdditionalEffectNameOnTooltip{OptionKind::showAdditionalEffectNameOnTooltip},
    hidePurchasedItem{OptionKind::hidePurchasedItem},
    includeAlliesInPartyTemplateAtAddAll{OptionKind::includeAlliesInPartyTemplateAtAddAll},
    unused3{OptionKind::unused3}, enable_pin{OptionKind::enable_pin},
    fix_equipment_order{OptionKind::fix_equipment_order},
    show_bestiary_art_function{OptionKind::show_bestiary_art_function},
    enableUIForSmallScreen{OptionKind::enableUIForSmallScreen},
    forceGuideToPride{OptionKind::forceGuideToPride}, usePowerPlus{OptionKind::usePowerPlus},
    useAllUsesEverything{OptionKind::useAllUsesEverything},
    enableEatAllConfirmationWindow{OptionKind::enableEatAllConfirmationWindow},
    enableExamineAllConfirmationWindow{OptionKind::enableExamineAllConfirmationWindow},
    enableNextActionConfirmationWindow{OptionKind::enableNextActionConfirmationWindow},
    reverseDungeonHotkey{OptionKind::reverseDungeonHotkey},
    enableAutoEatGluttony{OptionKind::enableAutoEatGluttony},
    disableEnableAutoEatGluttonyWhenReset{OptionKind::disableEnableAutoEatGluttonyWhenReset},
    showCompleteEffectOnQuest{OptionKind::showCompleteEffectOnQuest},
    addAllIngredientsWhenReincarnate{OptionKind::addAllIngredientsWhenReincarnate},
    enableFateConversion{OptionKind::enableFateConversion};
}  // namespace DomainOption
// clang-format on
