#pragma once

#include "ui/OptionList.h"
#include "ui/QueuePanel.h"

// How the queue that the player looks at goes on, and two habits of all of them. OptionList.qml shows it.
class QueueSwitches : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  using Screen::Screen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;

 private:
  RowList* GetRows() { return &_rows; }

  Rows<OptionRow> _rows;
};

struct KeptQueuesRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(bool empty MEMBER empty)

 public:
  int id = 0;  // its number, from 1
  bool empty = false;
  bool operator==(const KeptQueuesRow&) const = default;
};

// The sets that the player has kept of his queues. A click uses one; with Shift it keeps the present queues
// there, with Control it gives it a name.
class KeptQueues : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)
  Q_PROPERTY(QString last MEMBER _last NOTIFY changed)
  Q_PROPERTY(RowList* rows READ GetRows CONSTANT)

 public:
  using Screen::Screen;

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;
  std::optional<ShortcutId> Shortcut(int id) const override;
  std::optional<SerializableSlothId> Queueable(int id) const override;

 signals:
  void changed();

 private:
  void Rename(int id);
  QString Title() const;
  RowList* GetRows() { return &_rows; }

  QString _last;
  Rows<KeptQueuesRow> _rows;
};

// What the hands do by themselves: one queue at a time, its switches, and the sets that are kept.
class QueuePage : public QueuePanel {
  Q_OBJECT
  Q_PROPERTY(Screen* switches MEMBER _switches CONSTANT)
  Q_PROPERTY(Screen* kept MEMBER _kept CONSTANT)
  Q_PROPERTY(bool runs READ Runs NOTIFY changed)  // the one that is shown
  Q_PROPERTY(QString startText READ StartText NOTIFY changed)

 public:
  explicit QueuePage(Main& shown);

  void Refresh() override;

  Q_INVOKABLE void startOrStop();

 private:
  bool Runs() const;
  QString StartText() const;

  QueueSwitches* const _switches;
  KeptQueues* const _kept;
};
