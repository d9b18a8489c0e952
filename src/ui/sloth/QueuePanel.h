#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

struct SerializableCellSetting;
struct SerializableSlothId;
class Queue;

// A line of a queue.
struct QueueLineRow {
  ROW(QueueLineRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QString, count);        // how often it is executed, as typed
  FIELD(QString, done);         // how often it was executed: "( 1/3 )"
  FIELD(double, progress, -1);  // of all executions, 0 to 1; -1: it isn't running
  FIELD(bool, running);
  FIELD(bool, waiting);  // its turn, but it can't be done now
  FIELD(bool, blocked);  // it can't be executed now
  FIELD(bool, locked);   // it can't be automated, or no longer
};

// The lines of the selected queue.
class QueueLines : public ListScreen<QueueLineRow> {
  Q_OBJECT
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)
  Q_PROPERTY(QString places MEMBER _places NOTIFY changed)  // "(5/20)": all queues share them

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Frame() override;  // the gauge
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot /*at*/) override { return {}; }  // its buttons are in the row

  Q_INVOKABLE void move(int line, int step);
  Q_INVOKABLE void type(int line, const QString& count);
  Q_INVOKABLE void takeOff(int line);

 private:
  const SerializableCellSetting* Find(int line) const;

  QString _title, _places;
};

// The tooltip of a line of this queue: what it does, or why it can't be in a queue, or what the queue lacks.
std::shared_ptr<const IPopUpInfo> LineInfo(const Main& main, const SerializableSlothId& id,
                                           const Queue& queue);

struct QueueRow {
  ROW(QueueRow);
  FIELD(int, id);
  FIELD(QString, name);
  FIELD(bool, current);  // its lines are shown
  FIELD(bool, running);
};

// The three queues: selects the one to show, and starts and stops them.
class QueueTabs : public ListScreen<QueueRow> {
  Q_OBJECT

 public:
  enum Part { Starter = 1 };  // the button beside it
  Q_ENUM(Part)

  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;  // shows the queue's lines, or starts or stops it
  bool ActsAtOnce(Spot /*at*/) override { return true; }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
};

// The base of the queues' own page and of the QueueOverlay beside other pages.
class QueuePanel : public Screen {
  Q_OBJECT
  Q_PROPERTY(Screen* queues MEMBER _queues CONSTANT)
  Q_PROPERTY(Screen* lines MEMBER _lines CONSTANT)
  Q_PROPERTY(bool anyRuns READ AnyRuns NOTIFY changed)

 public:
  explicit QueuePanel(Main& shown);

  void Refresh() override;
  void Frame() override;
  void Click(Spot at) override;  // starts or stops all
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

 protected:
  // A tooltip that lists all three queues.
  std::shared_ptr<const IPopUpInfo> InfoOnAll(AnyId name, AnyId words) const;

  QueueTabs* const _queues;

 private:
  bool AnyRuns() const;

  QueueLines* const _lines;
};
