#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ItemRow.h"
#include "ui/model/ListScreen.h"

// One list of the page: steps of the story, work, errands. Its rows stand in folders that the player opens
// and closes; what he has pinned stands above them all, and what is new to him carries a dot.
class ActionList : public ListScreen<ItemRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)
  Q_PROPERTY(QString icon READ Icon CONSTANT)
  Q_PROPERTY(QString hint READ Hint CONSTANT)  // beside the title, for who has a keyboard
  Q_PROPERTY(double progress READ Progress NOTIFY progressChanged)  // of the running row, frame by frame

 public:
  void Refresh() final;
  void Click(int id) final;
  void Fold(int id, bool toOpen) final;
  bool Press(int id, Qt::Key key, Qt::KeyboardModifiers with) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) final;
  std::optional<AnyId> Thing(int id) const final;
  std::vector<Command> Commands(int id) override;
  bool Shows(int id) const final;

 signals:
  void progressChanged();

 protected:
  struct Item {
    AnyId folder;
    ItemRow row;
    bool isCommon = false;  // everyday actions have a folder of their own, which opens with its namesake
  };

  // Its icon is called like its section of the help.
  ActionList(Main& shown, ElementId title, HelpSectionLabelListId help, const KindType& things);

  // What is to be had here and now, in the order of the content.
  virtual std::vector<Item> Items() const = 0;
  virtual bool CanClick(int id) const = 0;
  virtual void Do(int id) = 0;
  // What keeps the player from it, when its tooltip has to be read for more.
  enum class Obstacle { Lack, Full, Other };
  virtual Obstacle WhyNot(int id) const = 0;
  virtual std::shared_ptr<const IPopUpInfo> Explain(int id) const = 0;
  virtual double Progress() const { return -1; }
  virtual QString Hint() const { return {}; }
  // Folders stand in the order in which the content first names them, whatever is in them now.
  void AddFolder(AnyId folder, bool isCommon = false);

 private:
  QString Title() const;
  QString Icon() const;

  const ElementId _title;
  const HelpSectionLabelListId _help;
  const KindType& _things;
  std::vector<std::pair<AnyId, bool>> _folders;  // and whether it is the common one
};
