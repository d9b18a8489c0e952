/*
 * Fills two of the shop's pages: the items that cost rubies, and the bag with the rewards below
 * it. Refresh gathers the rows and hands them to Show, which ends the fresh state that began with
 * OnOpened; from then on Stays holds on to rows that are already listed. A row's id is the Order
 * of its item, by which Click, Commands and Info find the item again. In the bag, negative ids
 * stand for headings and rewards, which can't be clicked.
 */
#include "ui/shop/GoodsPage.h"

#include <QLocale>

#include "game/Main.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/LuckBonus.h"
#include "game/shop/RubyShop.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

// The bag tells rewards from items by the sign of the id alone, so these ids must stay below zero.
constexpr int FirstReward = -1;  // rewards and heads count down from here

QString WholeNumber(const Main& main, double value) { return LabelText(main.numbers.tDigit(value)); }

// Prices are shown with all digits: 2,500.
QString Exactly(double rubies) { return QLocale(QLocale::English).toString(rubies, 'f', 0); }

}  // namespace

GoodsPage::GoodsPage(Main& shown, ElementId title, QString countName, QString priceName)
    : ListScreen(shown),
      _title(LabelOf(title)),
      _countName(std::move(countName)),
      _priceName(std::move(priceName)) {}

// The flag may only be cleared once the rows are complete, because the loops in Refresh ask Stays
// while they gather them. In the first pass after opening it answers false and hidden items drop
// out; in later passes it answers true for each id that has a row.
void GoodsPage::Show(std::vector<GoodsRow> rows) {
  _rows.Set(std::move(rows));
  _isFresh = false;
}

// ---- Rubies

// The price is counted in rubies.
RubyPage::RubyPage(Main& shown)
    : GoodsPage(shown, ElementKind::ruby_shop, LabelOf(Word("bought")), LabelOf(DomainElement::ruby_shop)) {}

void RubyPage::Refresh() {
  std::vector<GoodsRow> rows;
  for (const RubyItem& item : main.rubyShop->List()) {
    const RubyItemId kind = item.info.RubyItemId;
    // If the item with Order 5 stops being shown while the page is open, row 5 is still listed and
    // stays. After the page is opened again it is left out.
    if (!item.IsShown() && !Stays(kind.Order)) continue;
    rows.push_back({.id = kind.Order,
                    .name = LabelText(Name(kind)),
                    .words = LabelText(Description(kind)),
                    .count = LabelText(item.PurchaseNumText()),
                    .price = item.IsMaxed() ? LabelOf(Word("soldOut")) : Exactly(item.info.RequireRubyNum),
                    .fresh = main.newMarks.Has(kind),
                    .blocked = !item.Interactable()});
  }
  Show(std::move(rows));
  const PermanentResourceId rubies = PermanentResourceKind::premiumCurrency;
  _note =
      LabelText(Sentence(Word("youHave"), Exactly(main.S.value_PermanentResource_act[rubies]).toStdString()));
  // The note is a plain member behind a property, so QML learns of its new text only through this
  // signal, which therefore comes after the assignment.
  emit changed();
}

// A double click buys only one.
void RubyPage::Click(Spot at) {
  constexpr double DoubleClick = 0.4;  // seconds
  RubyItem* const item = main.rubyShop->Get(RubyItemId(at.row));
  if (!item) return;
  const double now = main.secondsSinceStart;
  // A dropped click doesn't move _boughtAt. Clicks on one spot at 10.0, 10.3 and 10.5 seconds
  // therefore buy at 10.0 and at 10.5, as the last is half a second after the first. A click on
  // another row is not held up.
  if (at == _bought && now - _boughtAt < DoubleClick) return;
  _bought = at;
  _boughtAt = now;
  item->Purchase();
}

std::vector<Command> RubyPage::Commands(Spot at) {
  const RubyItem* item = main.rubyShop->Get(RubyItemId(at.row));
  if (!item) return {};
  // After buying an expensive item its row stays selected.
  constexpr double Expensive = 2000;
  // Buying goes through Click, so the guard against double clicks holds for the command too. A
  // price of exactly 2000 already counts as expensive.
  return {{Name(OtherId(OtherKind::Buy)), [this, at] { Click(at); }, item->info.RequireRubyNum >= Expensive,
           [item] { return item->Interactable(); },
           [item] {
             // Only two reasons are told apart: an item that isn't sold out but can't be bought is
             // reported as a lack of resources.
             return item->IsMaxed() ? Name(Word("soldOut"))
                                    : Sentence(DomainSentence::Resource_Lack_Announce);
           }}};
}

std::shared_ptr<const IPopUpInfo> RubyPage::Info(Spot at) {
  const RubyItem* item = main.rubyShop->Get(RubyItemId(at.row));
  if (!item) return nullptr;
  // Asking for the info counts as having seen the item. The row loses its `fresh` mark at the next
  // Refresh.
  main.newMarks.Remove(item->info.RubyItemId);
  return MakePopUpInfo([this, item](PopUp& popUp) {
    popUp.title = Name(item->info.RubyItemId);
    popUp.words = Description(item->info.RubyItemId);
    popUp.AddSection(Name(OtherId(OtherKind::effectLabel)), item->info.Effect.ProgressDetail(main, 1, "\n"));
  });
}

// ---- The bag

SuppliesPage::SuppliesPage(Main& shown)
    : GoodsPage(shown, ElementKind::consumeItem_shop, LabelOf(Word("inTheBag"))) {}

void SuppliesPage::Refresh() {
  std::vector<GoodsRow> rows;
  for (const ConsumeItem& item : main.consumeItems->List()) {
    if (item.ToHide() && !Stays(item.kind.Order)) continue;
    const float time = item.RemainTime();
    // While an item is running, the time left takes the place of its description. An empty price
    // means no button: on the phone, and for items that aren't used by hand. The latter are never
    // marked as blocked either, since there is nothing to press.
    rows.push_back({.id = item.kind.Order,
                    .name = LabelText(Name(item.kind)),
                    // There is no room for both. The tooltip has the description.
                    .words = LabelText(time > 0 ? Sentence(Word("timeLeft"), DoubleTimeToDate(time, 0))
                                                : Description(item.kind)),
                    .count = WholeNumber(main, item.RemainItemNum()),
                    .price = IsMobile(main.process) || !item.IsUsedByHand()
                                 ? QString()
                                 : LabelText(Name(OtherId(OtherKind::Use))),
                    .blocked = item.IsUsedByHand() && !item.CanUse(),
                    .running = time > 0,
                    .repeats = !item.effects.Empty()});  // there can be hundreds of chests
  }
  // This has to come before Show, which takes the rows away.
  AddRewards(rows);
  Show(std::move(rows));
}

// Rewards are shown once there is some progress towards them.
void SuppliesPage::AddRewards(std::vector<GoodsRow>& rows) const {
  // Both groups count down with the same variable, so their ids can't collide. If the first group
  // has two rewards, its heading gets -1, the rewards -2 and -3, and the next heading -4. If the
  // first group is skipped, the second one starts at -1.
  int id = FirstReward;
  const auto add = [&](const std::string& goal, double reached,
                       const std::vector<LuckBonusCtrl::Reward>& rewards, const auto& paid) {
    // Written this way, the test also turns away a NaN, which `reached <= 0` would let through.
    if (!(reached > 0)) return;
    rows.push_back({.id = id--,
                    .name = LabelText(Sentence(Word("rewardsFor"), goal)),
                    .count = WholeNumber(main, reached),
                    .head = true});
    // The flags in `paid` are matched to the rewards by position, so both must keep the same
    // order.
    for (size_t i = 0; i < rewards.size(); ++i) {
      rows.push_back({.id = id--,
                      .name = WholeNumber(main, rewards[i].need),
                      .words = LabelText(rewards[i].rewards.ProgressDetail(main, 1, Name(Word("comma")))),
                      .cleared = paid[static_cast<int>(i)]});
    }
  };
  add(Name(OtherId(OtherKind::maxedAlliesBonus)), main.S.luck_maxed_num, main.luckBonus->luckBonuses,
      main.S.paidReward_luckBonus);
  const PermanentResourceId points = PermanentResourceKind::monthlyPoint;
  add(Name(points), main.S.value_PermanentResource_act[points], main.luckBonus->monthlyRewards,
      main.S.paidMonthlyReward);
}

void SuppliesPage::Click(Spot at) {
  // Headings and rewards have no item behind them, so their ids must not reach the lookup.
  if (at.row < 0) return;
  if (ConsumeItem& item = (*main.consumeItems)[PermanentResourceId(at.row)]; item.IsUsedByHand()) item.Use();
}

std::vector<Command> SuppliesPage::Commands(Spot at) {
  if (at.row < 0) return {};
  const ConsumeItem& item = (*main.consumeItems)[PermanentResourceId(at.row)];
  if (!item.IsUsedByHand()) return {};
  // The command holds a reference to the item, which must outlive it. The last value is the same
  // test as `repeats` in Refresh; the two belong together.
  return {{Name(OtherId(OtherKind::Use)), [this, at] { Click(at); }, true, [&item] { return item.CanUse(); },
           [&item] { return Name(item.RemainItemNum() < 1 ? Word("noneLeft") : Word("notAvailable")); },
           !item.effects.Empty()}};
}

std::shared_ptr<const IPopUpInfo> SuppliesPage::Info(Spot at) {
  if (at.row < 0) return nullptr;
  return MakePopUpInfo([this, &item = (*main.consumeItems)[PermanentResourceId(at.row)]](PopUp& popUp) {
    popUp.title = Name(item.kind);
    popUp.words = Description(item.kind);
    popUp.AddSection(Name(OtherId(OtherKind::effectLabel)), item.effects.ProgressDetail(main, 1, "\n"));
  });
}
