#pragma once

#include <array>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"
#include "ui/model/ItemRow.h"
#include "ui/model/ListScreen.h"

// One list of the main page: upgrades, loop actions, instant actions or dungeons. Its rows are in folders
// that the player opens and closes; pinned rows come first, and new ones have a dot.
class ActionList : public ListScreen<ItemRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title CONSTANT)
  Q_PROPERTY(QString icon MEMBER _icon CONSTANT)
  Q_PROPERTY(QString hint READ Hint CONSTANT)  // beside the title, for who has a keyboard
  Q_PROPERTY(double progress READ Progress NOTIFY progressChanged)  // of the running row, frame by frame
  // The folders of a long list that stand in another column, below the steps or below the work
  Q_PROPERTY(RowList* belowSteps READ BelowSteps CONSTANT)
  Q_PROPERTY(RowList* belowWork READ BelowWork CONSTANT)

 public:
  void Refresh() final;
  // The player has turned to this page, or to another area. Only then may a folder close by itself or change
  // its column, because nobody is reading or clicking there.
  virtual void Arrange() {}
  void Click(Spot at) final;
  void fold(int id, bool toOpen) final;
  bool Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) final;
  std::optional<AnyId> Thing(Spot at) const final;
  std::vector<Command> Commands(Spot at) override;
  bool Shows(Spot at) const final;

 signals:
  void progressChanged();

 protected:
  struct Item {
    AnyId folder;
    ItemRow row;
    bool isCommon = false;  // everyday actions have a folder of their own, which opens with its namesake
  };

  // Its icon has the same name as its section of the help.
  ActionList(Main& shown, ElementId title, HelpSectionLabelListId help, const KindType& things);

  // The rows to show in the current area, in the order of the content.
  virtual std::vector<Item> Items() const = 0;
  virtual bool CanClick(int id) const = 0;
  virtual void Do(int id) = 0;
  virtual Obstacle WhyNot(int id) const = 0;
  virtual std::shared_ptr<const IPopUpInfo> Explain(int id) const = 0;
  virtual double Progress() const { return -1; }
  virtual QString Hint() const { return {}; }
  void Refuse(const Obstacle& obstacle) const;  // a click or key that does nothing says why
  // Folders are ordered by their first occurrence in the content.
  void AddFolder(AnyId folder, bool isCommon = false);
  enum class Column { Own, BelowSteps, BelowWork };
  virtual Column ColumnOf(AnyId /*folder*/) const { return Column::Own; }

 private:
  RowList* BelowSteps() { return &_belowSteps; }
  RowList* BelowWork() { return &_belowWork; }
  QString NameOf(const Obstacle& obstacle) const;

  const QString _title, _icon;
  const HelpSectionLabelListId _help;
  const KindType& _things;
  std::vector<std::pair<AnyId, bool>> _folders;  // and whether it is the common one
  Rows<ItemRow> _belowSteps, _belowWork;
  // By Column
  const std::array<Rows<ItemRow>*, 3> _columns{&_rows, &_belowSteps, &_belowWork};
};
