#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

// An item on sale, an owned item or a reward; or the heading of a group.
struct GoodsRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString words MEMBER words)
  Q_PROPERTY(QString count MEMBER count)
  Q_PROPERTY(QString price MEMBER price)
  Q_PROPERTY(bool head MEMBER head)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool fresh MEMBER fresh)
  Q_PROPERTY(bool blocked MEMBER blocked)
  Q_PROPERTY(bool running MEMBER running)
  Q_PROPERTY(bool cleared MEMBER cleared)
  Q_PROPERTY(bool repeats MEMBER repeats)

 public:
  int id = 0;
  QString name, words;
  QString count;      // how many there are, or were bought
  QString price;      // on the button; without it there is none
  bool head = false;  // of a group
  bool striped = false;
  bool fresh = false;
  bool blocked = false;  // can't be bought or used now
  bool running = false;  // takes effect at this moment
  bool cleared = false;  // has been paid out
  bool repeats = false;  // while its button is held
  bool operator==(const GoodsRow&) const = default;
};

// The base of the shop's pages: a list of items with a button to buy or use them.
class GoodsPage : public ListScreen<GoodsRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)
  Q_PROPERTY(QString countName READ CountName CONSTANT)  // over the columns
  Q_PROPERTY(QString priceName READ PriceName CONSTANT)
  Q_PROPERTY(QString note MEMBER _note NOTIFY noteChanged)  // beside the title

 public:
  using ListScreen::ListScreen;

 signals:
  void noteChanged();

 protected:
  virtual QString Title() const = 0;
  virtual QString CountName() const { return {}; }
  virtual QString PriceName() const { return {}; }
  void Show(std::vector<GoodsRow> rows);
  void Note(const QString& note);

 private:
  QString _note;
};

// The items that cost rubies and last through all lives.
class RubyPage : public GoodsPage {
 public:
  using GoodsPage::GoodsPage;

  void Refresh() override;
  void Click(int id) override;
  std::vector<Command> Commands(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;

 private:
  QString Title() const override;
  QString CountName() const override;
  QString PriceName() const override { return Title(); }  // it is counted in rubies
};

// The owned items that can be used, and the rewards for luck and for monthly play.
class SuppliesPage : public GoodsPage {
 public:
  using GoodsPage::GoodsPage;

  void Refresh() override;
  void Click(int id) override;
  std::vector<Command> Commands(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;

 private:
  QString Title() const override;
  QString CountName() const override;
  void AddRewards(std::vector<GoodsRow>& rows) const;
};
