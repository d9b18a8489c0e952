/*
 * Numbers the sentences of the alchemy part from 0 to 21 and offers them as typed constants, so
 * that code can name a sentence without holding its text. The position in the enum is the number,
 * which means that related sentences may lie apart: orbTemplateName is 15, while
 * orbTemplateDescription and orbTemplateConfirmation are 20 and 21.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AlchemySentenceKind : int {
    /* 0 */ nothing, OrbName, DustName, transmutationAvailable, transmutationUnavailableNoTime, transmutationUnavailableNoIngredient, noIngredientsOnPot, BeforeOrbSelection, BeforeReplaceOrb, BeforePutOrb,
    /* 10 */ AfterOrbSmash, ExtraTransmutation, AfterPickingTarot, DealExplanation, rankExpectation, orbTemplateName, onTemplateIndexChanged, onTemplateModified, physicalOrbsName, physicalOrbsDescription,
    /* 20 */ orbTemplateDescription, orbTemplateConfirmation,
};

namespace DomainAlchemySentence {
// All values but nothing have a constant, so the empty sentence is written as
// AlchemySentenceKind::nothing or as a default AlchemySentenceId. The mixed capitals belong to the
// names: a lookup by name takes only the exact spelling, and "orbName" would not find OrbName.
inline constexpr AlchemySentenceId
    OrbName{AlchemySentenceKind::OrbName}, DustName{AlchemySentenceKind::DustName},
    transmutationAvailable{AlchemySentenceKind::transmutationAvailable},
    transmutationUnavailableNoTime{AlchemySentenceKind::transmutationUnavailableNoTime},
    transmutationUnavailableNoIngredient{AlchemySentenceKind::transmutationUnavailableNoIngredient},
    noIngredientsOnPot{AlchemySentenceKind::noIngredientsOnPot},
    BeforeOrbSelection{AlchemySentenceKind::BeforeOrbSelection},
    BeforeReplaceOrb{AlchemySentenceKind::BeforeReplaceOrb}, BeforePutOrb{AlchemySentenceKind::BeforePutOrb},
    AfterOrbSmash{AlchemySentenceKind::AfterOrbSmash},
    ExtraTransmutation{AlchemySentenceKind::ExtraTransmutation},
    AfterPickingTarot{AlchemySentenceKind::AfterPickingTarot},
    DealExplanation{AlchemySentenceKind::DealExplanation},
    rankExpectation{AlchemySentenceKind::rankExpectation},
    orbTemplateName{AlchemySentenceKind::orbTemplateName},
    onTemplateIndexChanged{AlchemySentenceKind::onTemplateIndexChanged},
    onTemplateModified{AlchemySentenceKind::onTemplateModified},
    physicalOrbsName{AlchemySentenceKind::physicalOrbsName},
    physicalOrbsDescription{AlchemySentenceKind::physicalOrbsDescription},
    orbTemplateDescription{AlchemySentenceKind::orbTemplateDescription},
    orbTemplateConfirmation{AlchemySentenceKind::orbTemplateConfirmation};
}  // namespace DomainAlchemySentence
// clang-format on
