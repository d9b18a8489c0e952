/*
 * Shows the alchemy pot and hands the player's choices back to it. One screen sets which resources
 * flow in and how much of each is kept out, the other shows what has gathered, what rank of orb it
 * promises and when it can be transmuted. Both read main.alchemy anew at each Refresh and keep
 * only what is drawn. A row carries the order number of its resource, and handlers turn that
 * number back into a ResourceId, so sorting the rows can't misdirect a click.
 */
#include "ui/alchemy/PotPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "game/alchemy/Alchemy.h"
#include "game/Main.h"
#include "game/pages/Pins.h"
#include "game/pages/ReadElement.h"
#include "game/start/MobileUI.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/AlchemyWordKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ReadKind.h"
#include "ui/model/Markup.h"

namespace {

using AlchemyConfig::MinimumMixScore;
using PotState = OrbTransmutation::CanFirstTransmuteState;

// Not the resource's own pin: that one belongs to the resource column.
std::string IngredientPin(int id) { return "alchemy." + std::to_string(id); }

// Half full at the score of the first orb, full at that of the highest rank.
double FillLevel(double score) {
  // The root lifts small scores so that they can be seen: a quarter of MinimumMixScore fills
  // sqrt(0.25) / 2 = 0.25, the whole of it 0.5. Beyond that the average of the expected rank
  // decides.
  if (score <= MinimumMixScore) return std::sqrt(score / MinimumMixScore) / 2;
  return 0.5 + 0.5 * ExpectedRank(score).Average() / AlchemyConfig::MAX_ORB_RANK;
}

// An orb that still waits outranks the state of the pot, so it is asked about first.
const std::string& StatusText(const OrbTransmutation& transmutation) {
  if (transmutation.HasNewOrb()) return Name(Word("newOrbWaits"));
  switch (transmutation.State()) {
    case PotState::NotEnoughTime:
      return Name(DomainAlchemySentence::transmutationUnavailableNoTime);
    case PotState::NotEnoughIngredients:
      return Name(DomainAlchemySentence::transmutationUnavailableNoIngredient);
    default:
      return Name(DomainAlchemySentence::transmutationAvailable);
  }
}

}  // namespace

// ---- Ingredients

void IngredientList::Refresh() {
  const Pot& pot = main.alchemy->pot;
  std::vector<IngredientRow> rows;
  for (const auto& [resource, weight] : pot.Ingredients()) {
    // An undiscovered resource gets no row, so its name isn't given away.
    if (!pot.IsDiscovered(resource)) continue;
    rows.push_back({.id = resource.Order,
                    .name = LabelOf(resource),
                    .weight = LabelText(main.numbers.tDigit(weight)),
                    .kept = LabelText(main.numbers.InField(pot.GetQuantityNotToAdd(resource))),
                    .added = pot.GetAutoAdd(resource),
                    .pin = PinPlace(main, IngredientPin(resource.Order))});
  }
  // Stable, so that rows with equal pins keep the order of the pot: pins -1, 2, -1, 0 become 2, 0,
  // -1, -1.
  std::ranges::stable_sort(rows, std::greater(), &IngredientRow::pin);
  _rows.Set(std::move(rows));
  _canKeep = pot.CanSetQuantityNotToAdd();
  emit changed();
}

// Flips what the pot says now and not what the row shows, so two clicks before the next Refresh
// cancel out.
void IngredientList::Click(Spot at) {
  Pot& pot = main.alchemy->pot;
  pot.SetAutoAdd(ResourceId(at.row), !pot.GetAutoAdd(ResourceId(at.row)));
}

// The key has to be the one that Refresh looks up, or the row wouldn't move.
void IngredientList::pin(int id) { TogglePin(main, IngredientPin(id)); }

std::shared_ptr<const IPopUpInfo> IngredientList::Info(Spot at) {
  const ResourceId resource(at.row);
  return MakePopUpInfo(
      [resource](PopUp& popUp) {
        popUp.title = Name(resource);
        popUp.words = Description(Word("addToPot"));
      },
      [resource](Highlights& highlights) { highlights.ApplyResource(resource, false); });
}

std::vector<Command> IngredientList::Commands(Spot at) {
  // The command is named after the state it leads to, so an ingredient that is on offers to be
  // switched off.
  const bool isOn = main.alchemy->pot.GetAutoAdd(ResourceId(at.row));
  return {{Name(isOn ? Word("switchedOff") : Word("switchedOn")), [this, at] { Click(at); }},
          HelpCommand(main, HelpSectionLabelList::alchemy_ingredients)};
}

void IngredientList::toggle(int id) { Click({id}); }

void IngredientList::keep(int id, const QString& typed) {
  // Text that can't be read as a number leaves the old quantity in place.
  if (const auto quantity = ReadNumber(typed.toStdString()))
    main.alchemy->pot.SetQuantityNotToAdd(ResourceId(id), Saturate<int>(*quantity));
}

void IngredientList::turnAllOn() {
  // The callback holds the pot and not this screen, because it runs after this method has
  // returned.
  main.windows.CreateDefault([&pot = main.alchemy->pot] { pot.SetAllAutoAdd(true); },
                             Name(Word("allIngredientsGoIn")) + "\n\n" + Name(DomainOther::Are_you_really_ok),
                             Name(Word("ok")));
}

void IngredientList::turnAllOff() { main.alchemy->pot.SetAllAutoAdd(false); }

// ---- The pot

void PotPanel::RefreshContents() {
  const Pot& pot = main.alchemy->pot;
  std::vector<PotContentRow> rows;
  for (const Pot::Ingredient& each : pot.Ingredients()) {
    const double quantity = pot.GetIngredient(each.resource), score = pot.DecayedScore(each);
    // Less than one whole unit isn't listed. This also keeps zero out of the division below.
    if (quantity < 1) continue;
    // The share of the full score that is left after damping: 200 units of weight 3 would give
    // 600, so a score of 522 is 0.87 and shows as 87 %. Above 0.99 nothing is shown.
    const double ratio = score / (quantity * each.weight);
    rows.push_back({.id = each.resource.Order,
                    .name = LabelOf(each.resource),
                    .quantity = LabelText("x " + main.numbers.tDigit(quantity)),
                    .score = LabelText("= " + main.numbers.tDigit(score)),
                    .damping = ratio <= 0.99 ? LabelText('(' + FormatNumber(ratio, "P0") + ')') : QString()});
  }
  _rows.Set(std::move(rows));
}

void PotPanel::Refresh() {
  RefreshContents();
  if (IsMobile(main.process)) MarkAsRead();  // on the phone nothing can be pointed at
  const Pot& pot = main.alchemy->pot;
  const OrbTransmutation& transmutation = main.alchemy->transmutation;

  // 3725.4 seconds become 3725 and read 01:02:05. From 100 hours on the first field just grows
  // wider.
  const int seconds = Saturate<int>(std::nearbyint(pot.RemainTime()));
  _remainingTime =
      LabelText(fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60));
  _isCooling = !pot.Available();
  // With 90 of 120 seconds left this is 0.25. It divides only while the pot cools.
  _cooled = _isCooling ? 1 - pot.RemainTime() / pot.MaxTime() : 0;
  _isReady = transmutation.CanFirstTransmute();
  _status = LabelText(StatusText(transmutation));

  const double score = pot.CreateMixScore();
  // Rounded up, so that even a tiny score shows as 0.01 and not as an empty pot.
  _level = std::ceil(FillLevel(score) * 100) / 100;  // in steps, because each change repaints the picture
  // Only a lack of ingredients hides the expected ranks. While time is what's missing they are
  // shown already.
  if (transmutation.State() == PotState::NotEnoughIngredients) {
    _prediction = LabelText(Name(DomainAlchemyWord::mixScore) + " : " + main.numbers.tDigit(score));
  } else {
    const ExpectedRank rank(score);
    _prediction = LabelText(Sentence(DomainAlchemySentence::rankExpectation, main.numbers.tDigit(score),
                                     ToRoman(rank.Min()), ToRoman(rank.Max())));
  }
  emit changed();
}

void PotPanel::MarkAsRead() { main.readContainer->At(ReadKind::alchemy).Read(); }

void PotPanel::Click(Spot) { main.alchemy->transmutation.FirstTransmute(); }

std::shared_ptr<const IPopUpInfo> PotPanel::Info(Spot) {
  MarkAsRead();
  return nullptr;
}
