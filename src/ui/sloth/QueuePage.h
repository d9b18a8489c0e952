#pragma once

#include "ui/settings/OptionList.h"
#include "ui/sloth/QueuePanel.h"
#include "ui/widgets/lists/TemplateList.h"

// The switches of the selected queue, and two options for all queues. OptionList.qml shows them.
class QueueSwitches : public ListScreen<OptionRow> {
 public:
  // The overlay shows only one switch: where new lines are added.
  enum class Which { all, onlyWhereLinesGo };
  explicit QueueSwitches(Main& shown, Which which = Which::all) : ListScreen(shown), _which(which) {}

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

 private:
  const Which _which;
};

// The templates of the queues.
class QueueTemplateList : public TemplateList {
  Q_OBJECT
  Q_PROPERTY(QString last MEMBER _last NOTIFY changed)

 public:
  using TemplateList::TemplateList;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;
  std::optional<SerializableSlothId> Queueable(Spot at) const override;

 private:
  void Use(int id) override;
  bool IsEmpty(int id) const override;
  void Keep(int id) override;
  void Rename(int id, const std::string& name) override;
  std::string NameOf(int id) const override;
  QString Title() const override;

  QString _last;
};

// The page of the queues: one queue at a time, its switches, and the templates.
class QueuePage : public QueuePanel {
  Q_OBJECT
  Q_PROPERTY(Screen* switches MEMBER _switches CONSTANT)
  Q_PROPERTY(Screen* templates MEMBER _templates CONSTANT)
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
  QueueTemplateList* const _templates;
};
