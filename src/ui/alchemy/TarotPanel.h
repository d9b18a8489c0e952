#pragma once

#include <QVariantList>

#include "ui/model/ListScreen.h"

struct TarotCardRow {
  ROW(TarotCardRow);
  FIELD(int, id);
  FIELD(QString, card);  // a name of TarotKind
  FIELD(QString, number);
  FIELD(QString, name);
  FIELD(bool, reversed);
};

struct CardSideRow {
  ROW(CardSideRow);
  FIELD(int, id);            // twice the place of its card, and 1 more for the opposite side
  FIELD(QString, position);  // upright or reversed
  FIELD(QString, action);
  FIELD(QString, effect);
  FIELD(QVariantList, costs);  // each with colour, amount and canPay
  FIELD(bool, canPick);
};

// The two sides of each dealt card. A click picks one.
class CardSides : public ListScreen<CardSideRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  bool Shows(Spot at) const override;
};

struct DealRow {
  ROW(DealRow);
  FIELD(int, id);  // the tier
  FIELD(QString, name);
  FIELD(bool, canDeal);
};

// A button for each open tier.
class DealButtons : public ListScreen<DealRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
};

// The table: the three dealt cards, or between deals the whole pack.
class TarotPanel : public ListScreen<TarotCardRow> {
  Q_OBJECT
  Q_PROPERTY(Screen* sides MEMBER _sides CONSTANT)
  Q_PROPERTY(Screen* deals MEMBER _deals CONSTANT)
  Q_PROPERTY(RowList* pack READ Pack CONSTANT)
  Q_PROPERTY(QString picks MEMBER _picks NOTIFY changed)  // "2/5"
  Q_PROPERTY(bool full MEMBER _isFull NOTIFY changed)

 public:
  explicit TarotPanel(Main& shown);

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // all that the cards give
  std::vector<Command> Commands(Spot at) override;

 private:
  RowList* Pack() { return &_pack; }

  Screen *const _sides, *const _deals;
  Rows<TarotCardRow> _pack;
  QString _picks;
  bool _isFull = false;
};
