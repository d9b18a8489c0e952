#pragma once

#include <QVariantList>

#include "ui/model/ListScreen.h"

struct TarotCardRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString card MEMBER card)
  Q_PROPERTY(QString number MEMBER number)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(bool reversed MEMBER reversed)

 public:
  int id = 0;
  QString card;  // a name of TarotKind
  QString number;
  QString name;
  bool reversed = false;
  bool operator==(const TarotCardRow&) const = default;
};

struct CardSideRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString position MEMBER position)
  Q_PROPERTY(QString action MEMBER action)
  Q_PROPERTY(QString effect MEMBER effect)
  Q_PROPERTY(QVariantList costs MEMBER costs)
  Q_PROPERTY(bool canPick MEMBER canPick)

 public:
  int id = 0;        // twice the place of its card, and 1 more for the opposite side
  QString position;  // upright or reversed
  QString action;
  QString effect;
  QVariantList costs;  // each with colour, amount and canPay
  bool canPick = false;
  bool operator==(const CardSideRow&) const = default;
};

// The two sides of each dealt card. A click picks one.
class CardSides : public ListScreen<CardSideRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;
  bool Shows(int id) const override;
};

struct DealRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(bool canDeal MEMBER canDeal)

 public:
  int id = 0;  // the tier
  QString name;
  bool canDeal = false;
  bool operator==(const DealRow&) const = default;
};

// A button for each open tier.
class DealButtons : public ListScreen<DealRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;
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
  std::shared_ptr<const IPopUpInfo> Info(int id) override;  // all that the cards give
  std::vector<Command> Commands(int id) override;

 signals:
  void changed();

 private:
  RowList* Pack() { return &_pack; }

  Screen *const _sides, *const _deals;
  Rows<TarotCardRow> _pack;
  QString _picks;
  bool _isFull = false;
};
