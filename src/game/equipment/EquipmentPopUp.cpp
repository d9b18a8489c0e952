/*
 * Builds the tooltips for a piece of equipment at the forge and in the party. ForgeInfo and
 * WornInfo each pack two callbacks, one that fills in the text and one that marks what the piece
 * concerns, so both follow the state at the time of the call. ApplyForge assembles the forge text,
 * with level, experience and effects first, and leaves the costs at the end to AddCosts. The
 * callbacks hold the piece by reference or pointer, so it has to outlive the returned object.
 */
#include "game/equipment/EquipmentPopUp.h"

#include <cmath>

#include "engine/Text.h"
#include "game/battle/AdditionalEffects.h"
#include "game/content/rows/EquipmentMasterData.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/OtherKind.h"

namespace {

std::string Whole(const Main& main, double number) { return main.numbers.tDigit(number); }
std::string LevelText(const Main& main, int64_t level) {
  return Sentence(Word("tooltipLevel"), Whole(main, static_cast<double>(level)));
}

std::string NameOf(OtherKind word) { return Name(OtherId(word)); }

void AddCosts(const Main& main, const Equipment& equipment, EquipmentCostKind cost, PopUp& popUp) {
  using enum EquipmentCostKind;
  // Comes before the check for forging, so with `nothing` an unforged piece shows no cost either.
  if (cost == nothing) return;
  if (!equipment.IsMade())
    return popUp.AddSection(NameOf(OtherKind::forge_cost_label), equipment.InitCosts.Detail());
  // A maxed piece gets no cost section, since there is no level left to buy.
  if (cost == levelup && !equipment.BonusLevelIsMaxed()) {
    const auto amount = static_cast<double>(equipment.BonusLevelUpAmount());
    std::string costs;
    for (const BulkDealingPtr& each : equipment.AdditionalLevelCosts()) {
      // Costs that aren't for display are left out here, though CanAdditionalLevelUp still checks
      // them.
      if (each->toDisplay) costs = AddAfterEnter(costs, each->Detail(main, amount));
    }
    popUp.AddSection("<< " + NameOf(OtherKind::bonus_level_up_cost) + " (+" + Whole(main, amount) + ") >>",
                     std::move(costs));
  }
  // Shown from the moment rerolling is unlocked, even if the player can't pay for it yet.
  if (cost == lottery && equipment.RelotteryIsActive()) {
    popUp.AddSection(NameOf(OtherKind::Reroll), equipment.data.ReLotteryCost.ProgressDetail(main, 1, "\n") +
                                                    '\n' + Name(Word("replacesRandomEffects")));
  }
}

void ApplyForge(const Main& main, const Equipment& equipment, EquipmentCostKind cost, PopUp& popUp) {
  const int64_t level = equipment.WholeLevel();
  const double multiplier = equipment.PassiveSkillMultiplier();
  popUp.title = Name(equipment.kind);
  popUp.words = AddAfterEnter(Description(equipment.kind), LevelText(main, level));
  popUp.AddSection(
      "<< " + NameOf(OtherKind::next_exp) + ' ' + LevelText(main, equipment.PassiveSkillLevel()) + " >>",
      Whole(main, equipment.CurrentExp()) + " / " + Whole(main, equipment.RequiredExp()));

  // The passive skill is previewed only where a level can follow: at whole level 30 with 10 to
  // buy, NextDetail gets 30 and 40. Whether the player can pay doesn't matter.
  const bool toForesee =
      cost == EquipmentCostKind::levelup && equipment.IsMade() && !equipment.BonusLevelIsMaxed();
  // The multiplier is summed as a float, so it is compared with 1 by a tolerance. At 1.5 the
  // heading shows only the 0.5 above 1, as a percentage.
  const std::string more =
      std::abs(multiplier - 1) < 1e-6 ? "" : " (+" + FormatNumber(multiplier - 1, "P0") + ")";
  popUp.AddSection("[ " + NameOf(OtherKind::passive_skill) + more + ' ' + LevelText(main, level) + " ]",
                   toForesee ? NextDetail(equipment.PassiveSkill(), main, level,
                                          level + equipment.BonusLevelUpAmount(), multiplier)
                             : equipment.PassiveSkillDetail());
  popUp.AddSection(NameOf(OtherKind::Additional_Effect),
                   main.additionalEffects->GetAllNameOrIcon(equipment.AdditionalEffects()));
  popUp.AddSection("[ " + NameOf(OtherKind::bonus_level) + ' ' +
                       Sentence(Word("tooltipLevel"),
                                Whole(main, static_cast<double>(equipment.BonusLevel())) + '/' +
                                    Whole(main, static_cast<double>(MaxBonusAdditionalLevel(main)))) +
                       " ]",
                   equipment.UnlockDetail());
  // The heading lists the candidates, the body what this piece has drawn from them.
  popUp.AddSection("[ " + NameOf(OtherKind::random_addtional_effects) + " ( " +
                       main.additionalEffects->NamesOrIcons(equipment.data.AdditionalEffectCandidates) +
                       " ) ]",
                   main.additionalEffects->GetAllNameOrIcon(equipment.Lottery.CurrentEffects()));
  AddCosts(main, equipment, cost, popUp);
}

}  // namespace

std::shared_ptr<const IPopUpInfo> ForgeInfo(Main& main, const Equipment& equipment, EquipmentCostKind cost) {
  return MakePopUpInfo([&main, &equipment, cost](PopUp& popUp) { ApplyForge(main, equipment, cost, popUp); },
                       [&main, &equipment](Highlights& highlights) {
                         equipment.Highlight(highlights);
                         // An unforged piece marks its forging costs and stops there; `cost` plays
                         // no part in the marking.
                         if (!equipment.IsMade()) return equipment.InitCosts.Highlight(highlights);
                         if (equipment.BonusLevelIsMaxed()) return;
                         for (const BulkDealingPtr& each : equipment.AdditionalLevelCosts())
                           each->Highlight(main, highlights, false);
                       });
}

std::shared_ptr<const IPopUpInfo> WornInfo(Main& main, const Equipment* equipment) {
  return MakePopUpInfo(
      [&main, equipment](PopUp& popUp) {
        // An empty place borrows the name and description of the `nothing` kind.
        const EquipmentId kind = equipment ? equipment->kind : EquipmentId(EquipmentKind::nothing);
        popUp.title = Name(kind);
        popUp.words = Description(kind);
        // Below this the pointer is used unchecked.
        if (!equipment) return;
        popUp.words = AddAfterEnter(popUp.words, LevelText(main, equipment->WholeLevel()));
        popUp.AddSection(NameOf(OtherKind::passive_skill_label), equipment->PassiveSkillDetail());
        // Unlike at the forge, fixed and random effects share one section.
        popUp.AddSection(NameOf(OtherKind::Additional_Effect),
                         main.additionalEffects->GetAllNameOrIcon(equipment->WholeAdditionalEffect()));
      },
      [equipment](Highlights& highlights) {
        if (equipment) equipment->Highlight(highlights);
      });
}
