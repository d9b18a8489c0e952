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
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QString countName MEMBER _countName CONSTANT)  // over the columns
  Q_PROPERTY(QString priceName MEMBER _priceName CONSTANT)
  Q_PROPERTY(QString note MEMBER _note NOTIFY changed)  // beside the title

 public:
  void OnOpened() final { _isFresh = true; }

 protected:
  GoodsPage(Main& shown, ElementId title, QString countName = {}, QString priceName = {});
  void Show(std::vector<GoodsRow> rows);
  // What sells out or is used up stays until the page is opened again. Otherwise the next click on its place
  // would buy or use something else.
  bool Stays(int id) const { return !_isFresh && Row(id).isValid(); }

  QString _note;

 private:
  const QString _title, _countName, _priceName;
  bool _isFresh = true;
};

// The items that cost rubies and last through all lives.
class RubyPage : public GoodsPage {
 public:
  explicit RubyPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 private:
  Spot _bought;
  double _boughtAt = 0;  // in seconds since the start
};

// The owned items that can be used, and the rewards for luck and for monthly play.
class SuppliesPage : public GoodsPage {
 public:
  explicit SuppliesPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 private:
  void AddRewards(std::vector<GoodsRow>& rows) const;
};
