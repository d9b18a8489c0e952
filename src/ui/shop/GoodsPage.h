#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

// An item on sale, an owned item or a reward; or the heading of a group.
struct GoodsRow {
  ROW(GoodsRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, words);
  FIELD(QString, count);  // how many there are, or were bought
  FIELD(QString, price);  // on the button; without it there is none
  FIELD(bool, head);      // of a group
  FIELD(bool, fresh);
  FIELD(bool, blocked);  // can't be bought or used now
  FIELD(bool, running);  // takes effect at this moment
  FIELD(bool, cleared);  // has been paid out
  FIELD(bool, repeats);  // while its button is held
};

// The base of the shop's pages: a list of items with a button to buy or use them.
class GoodsPage : public ListScreen<GoodsRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)
  Q_PROPERTY(QString countName READ CountName CONSTANT)  // over the columns
  Q_PROPERTY(QString priceName READ PriceName CONSTANT)
  Q_PROPERTY(QString note MEMBER _note NOTIFY changed)  // beside the title

 public:
  using ListScreen::ListScreen;

  void OnOpened() final { _isFresh = true; }

 protected:
  virtual QString Title() const = 0;
  virtual QString CountName() const { return {}; }
  virtual QString PriceName() const { return {}; }
  void Note(const QString& note);
  void Show(std::vector<GoodsRow> rows);
  // What sells out or is used up stays until the page is opened again. Otherwise the next click on its place
  // would buy or use something else.
  bool Stays(int id) const { return !_isFresh && Row(id).isValid(); }

 private:
  QString _note;
  bool _isFresh = true;
};

// The items that cost rubies and last through all lives.
class RubyPage : public GoodsPage {
 public:
  using GoodsPage::GoodsPage;

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 private:
  QString Title() const override;
  QString CountName() const override;
  QString PriceName() const override { return Title(); }  // it is counted in rubies

  Spot _bought;
  double _boughtAt = 0;  // in seconds since the start
};

// The owned items that can be used, and the rewards for luck and for monthly play.
class SuppliesPage : public GoodsPage {
 public:
  using GoodsPage::GoodsPage;

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 private:
  QString Title() const override;
  QString CountName() const override;
  void AddRewards(std::vector<GoodsRow>& rows) const;
};
