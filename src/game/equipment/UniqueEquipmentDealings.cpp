/*
 * Builds rewards that put a piece of unique equipment into the inventory, either drawn at random
 * or made from a named recipe. Both use one dealing type that closes when the inventory is full,
 * because a piece that finds no room is lost. The action and the text are lambdas that copy the
 * draw or the name, so they can run long after the call.
 */
#include "game/equipment/UniqueEquipmentDealings.h"

#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

struct UniqueEquipment_Dealing : Free_Dealing {
  using Free_Dealing::Free_Dealing;
  bool CanPurchase(const Main& main, double) const override { return !main.uniqueEquipments->IsMaxed(); }
  bool EffectIsCompleted(const Main& main) const override { return main.uniqueEquipments->IsMaxed(); }
};

}  // namespace

std::shared_ptr<Normal_Dealing> UniqueEquipmentGetDealing(UniqueEquipmentDraw draw, bool isShown) {
  // The amount is ignored: each call gives one piece.
  return std::make_shared<UniqueEquipment_Dealing>(
      [=](Main& main, double) { main.uniqueEquipments->Draw(draw); },
      [=](const Main&, double) {
        if (draw == UniqueEquipmentDraw::Common)
          return Sentence(DomainSentence::LessRareUniqueEquipmentRarityDetail, "B");
        if (draw == UniqueEquipmentDraw::Rare)
          return Sentence(DomainSentence::RareUniqueEquipmentRarityDetail, "B");
        return Sentence(DomainSentence::Random_XXX, Name(DomainElement::uniqueEquipment));
      },
      isShown);
}

std::shared_ptr<Normal_Dealing> UniqueEquipmentCustomGetDealing(UniqueEquipmentNameId name) {
  return std::make_shared<UniqueEquipment_Dealing>(
      [=](Main& main, double) { main.uniqueEquipments->Make(name); },
      [=](const Main&, double) {
        return Sentence(DomainSentence::A_brakets_B, Name(name), Name(DomainElement::uniqueEquipment));
      },
      true);
}
