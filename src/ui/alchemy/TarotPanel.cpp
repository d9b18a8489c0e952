/*
 * Runs the tarot table, where a deal flips cards and the player then picks one side of a card. The
 * table owns two part screens, one for the sides and one for the deal buttons, and refreshes them
 * after its own rows. All three read the selection and the deck in main.alchemy, and the parts
 * change it there and not in their rows. The rows of cards and sides are numbered by place among
 * the flipped cards, so a number means something only as long as those cards lie there.
 */
#include "ui/alchemy/TarotPanel.h"

#include "game/alchemy/Alchemy.h"
#include "game/alchemy/TarotCards.h"
#include "game/Main.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/AlchemyWordKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

// These two take a side's number apart: 5 is the opposite side (5 % 2 = 1) of the card at place 2
// (5 / 2).
int CardOfSide(int id) { return id / 2; }
bool IsOppositeSide(int id) { return id % 2 == 1; }

const std::string& PickWord(int id) {
  return Name(AlchemyWordId(IsOppositeSide(id) ? AlchemyWordKind::PickOpposite : AlchemyWordKind::Pick));
}

// The number of a card is what stands before the first full stop of its name.
TarotCardRow CardRow(int id, TarotId card, bool isReversed) {
  const std::string_view name = Name(card);
  // "XIII. Death" splits at 5 into "XIII." and "Death". Without a full stop find gives npos, which
  // wraps to 0 when 1 is added, so the number is empty and the name stays whole.
  const size_t split = name.find('.') + 1;  // 0 without one
  return {id, LabelText(card.Name()), LabelText(name.substr(0, split)), LabelText(Trim(name.substr(split))),
          isReversed};
}

std::string AboutTier(int id) {
  const Tier tier(id);
  return Sentence(DomainAlchemySentence::DealExplanation, FormatNumber(tier.GetMultiplierToCost(), "F2"),
                  tier.GetLevelsToIncrease());
}

}  // namespace

// ---- Picking

void CardSides::Refresh() {
  const TarotSelection& tarot = main.alchemy->tarot;
  std::vector<CardSideRow> rows;
  for (const DealtCard& card : tarot.FlippedCards()) {
    // The order false, true and a row for both sides are needed: the number is the count of rows
    // so far, and CardOfSide and IsOppositeSide rely on even and odd taking turns.
    for (const bool isOpposite : {false, true}) {
      const int id = static_cast<int>(rows.size());
      CardSideRow row{.id = id,
                      .position = LabelText(TarotSelection::GetPosition(card, isOpposite)),
                      .action = LabelText(PickWord(id)),
                      .effect = LabelText(tarot.GetEffectText(card, isOpposite)),
                      .canPick = tarot.CanPick(CardOfSide(id), isOpposite)};
      // Each dust is checked by itself, so the player can see which colour is lacking. Whether the
      // side can be picked is a separate question to the selection.
      for (const Dust& dust : GetCostToPay(card, isOpposite)) {
        row.costs.push_back(QVariantMap{{"colour", LabelText(dust.Type.Name())},
                                        {"amount", LabelText(main.numbers.tDigit(dust.Value))},
                                        {"canPay", main.alchemy->dusts.CanAdd(dust)}});
      }
      rows.push_back(std::move(row));
    }
  }
  _rows.Set(std::move(rows));
}

// A spot can outlast the cards it was made for. With three cards, row 5 belongs to the last one
// and row 6 to none.
bool CardSides::Shows(Spot at) const {
  return CardOfSide(at.row) < std::ssize(main.alchemy->tarot.FlippedCards());
}

void CardSides::Click(Spot at) {
  // Asked again here, because the row may be older than the state of the game. A refused click
  // leaves the pop-up open.
  if (!main.alchemy->tarot.CanPick(CardOfSide(at.row), IsOppositeSide(at.row))) return;
  main.alchemy->tarot.Pick(CardOfSide(at.row), IsOppositeSide(at.row));
  main.popUp.SetActiveFalse();
}

std::shared_ptr<const IPopUpInfo> CardSides::Info(Spot at) {
  // Has to come before the card is fetched, since operator[] doesn't check its index.
  if (!Shows(at)) return nullptr;
  const TarotSelection& tarot = main.alchemy->tarot;
  // The card is copied, so the pop-up keeps its subject when other cards are dealt.
  return MakePopUpInfo(
      [&tarot, at, card = tarot.FlippedCards()[static_cast<size_t>(CardOfSide(at.row))]](PopUp& popUp) {
        popUp.title = TarotSelection::GetNameWithPosition(card, IsOppositeSide(at.row));
        popUp.words = tarot.GetDetail(card, IsOppositeSide(at.row));
      });
}

std::vector<Command> CardSides::Commands(Spot at) {
  // The conditions are functions, so they follow the game while the command is on show. A full
  // deck is named first as the reason, and anything else counts as a lack of resources.
  return {{PickWord(at.row), [this, at] { Click(at); }, false,
           [this, at] { return main.alchemy->tarot.CanPick(CardOfSide(at.row), IsOppositeSide(at.row)); },
           [this] {
             return main.alchemy->deck.IsFull() ? Name(Word("noTarotPicksLeft"))
                                                : Sentence(DomainSentence::Resource_Lack_Announce);
           }}};
}

// ---- Dealing

void DealButtons::Refresh() {
  const TarotSelection& tarot = main.alchemy->tarot;
  std::vector<DealRow> rows;
  for (int tier = AlchemyConfig::MIN_TAROT_TIER; tier <= AlchemyConfig::MAX_TAROT_TIER; ++tier) {
    if (!tarot.Available(Tier(tier))) continue;
    std::string name = Name(DomainAlchemyWord::deal);
    // The first tier goes by the plain word, the others add their number.
    if (tier > 1) name += " " + Name(DomainAlchemyWord::tier) + std::to_string(tier);
    // CanDeal doesn't depend on the tier, so the buttons are enabled and disabled together.
    rows.push_back({tier, LabelText(name), tarot.CanDeal()});
  }
  _rows.Set(std::move(rows));
}

void DealButtons::Click(Spot at) {
  if (!main.alchemy->tarot.CanDeal()) return;
  // Holds main and the spot but not this screen, because the window may call it after Click has
  // returned.
  const auto deal = [&main = main, at] {
    main.alchemy->tarot.Flip(Tier(at.row));
    main.popUp.SetActiveFalse();
  };
  // The first tier is dealt at once. The others change cost and levels, so their terms are shown
  // and confirmed first.
  if (at.row == 1) return deal();
  main.windows.CreateDefault(deal, AboutTier(at.row) + "\n\n" + Name(DomainOther::Are_you_really_ok),
                             Name(Word("ok")));
}

std::shared_ptr<const IPopUpInfo> DealButtons::Info(Spot at) {
  // The first tier has no special terms to explain.
  if (at.row == 1) return nullptr;
  return MakePopUpInfo([at](PopUp& popUp) { popUp.title = AboutTier(at.row); });
}

std::vector<Command> DealButtons::Commands(Spot at) {
  return {{Name(DomainAlchemyWord::deal), [this, at] { Click(at); }, false,
           [this] { return main.alchemy->tarot.CanDeal(); }, [] { return Name(Word("noTarotPicksLeft")); }}};
}

// ---- The table

TarotPanel::TarotPanel(Main& shown)
    : ListScreen(shown), _sides(MakePart<CardSides>()), _deals(MakePart<DealButtons>()) {
  // Filled once, as the pack is the same in any state of the game and its property is CONSTANT.
  // These rows are numbered by the card's own order, unlike the dealt ones.
  std::vector<TarotCardRow> pack;
  for (const TarotCard& card : TarotCards()) pack.push_back(CardRow(card.Id.Order, card.Id, false));
  _pack.Set(std::move(pack));
}

void TarotPanel::Refresh() {
  std::vector<TarotCardRow> rows;
  // The number is the place among the dealt cards, which is what the sides count from too.
  for (const DealtCard& card : main.alchemy->tarot.FlippedCards())
    rows.push_back(CardRow(static_cast<int>(rows.size()), card.id, !card.isPositive));
  _rows.Set(std::move(rows));
  _sides->Refresh();
  _deals->Refresh();

  const PickedCardEffects& deck = main.alchemy->deck;
  _picks = QString("%1/%2").arg(deck.CurrentCount()).arg(deck.MaxDeckSize());
  _isFull = deck.IsFull();
  emit changed();
}

// The spot doesn't matter: the summary is of all picked cards together.
std::shared_ptr<const IPopUpInfo> TarotPanel::Info(Spot) {
  return MakePopUpInfo([&deck = main.alchemy->deck](PopUp& popUp) {
    popUp.title = Name(DomainAlchemyWord::tarot) + " " + Name(DomainOther::Effect_Summary);
    popUp.words = deck.GetSummary();
  });
}

std::vector<Command> TarotPanel::Commands(Spot) {
  return {HelpCommand(main, HelpSectionLabelList::alchemy_tarot)};
}
