#pragma once

#include <QVariantMap>

#include "ui/model/ListScreen.h"
#include "ui/model/TabRow.h"

class Mode;

// The hard modes on offer, a tab for each label and one mode at a time; the running and the reserved one; and
// what any pride level does. Its rows are the tabs.
class HardModePage : public ListScreen<TabRow> {
  Q_OBJECT
  // The mode that is shown. The title is empty while none is on offer.
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)
  Q_PROPERTY(QString place MEMBER _place NOTIFY changed)  // among those of its tab: 2 / 6
  Q_PROPERTY(QString explanation MEMBER _explanation NOTIFY changed)
  Q_PROPERTY(QString reserveText MEMBER _reserveText NOTIFY changed)
  Q_PROPERTY(bool canReserve MEMBER _canReserve NOTIFY changed)
  Q_PROPERTY(bool hasPrevious MEMBER _hasPrevious NOTIFY changed)
  Q_PROPERTY(bool hasNext MEMBER _hasNext NOTIFY changed)
  // Names, or empty. A running mode is also that of the next life.
  Q_PROPERTY(QString running MEMBER _running NOTIFY changed)
  Q_PROPERTY(QString next MEMBER _next NOTIFY changed)
  Q_PROPERTY(bool knowsReincarnation MEMBER _knowsReincarnation NOTIFY changed)
  // The calculator.
  Q_PROPERTY(int level MEMBER display_level NOTIFY changed)
  Q_PROPERTY(int highestLevel READ HighestLevel CONSTANT)
  Q_PROPERTY(QString levelEffects MEMBER _levelEffects NOTIFY changed)

 public:
  enum Part { PrideLevel = 1, RewardSummary, Reserve };
  Q_ENUM(Part)

  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

  Q_INVOKABLE void openTab(int label);
  Q_INVOKABLE void previousPage();
  Q_INVOKABLE void nextPage();
  Q_INVOKABLE void cancelReserve();
  Q_INVOKABLE void cancelSelect();
  Q_INVOKABLE void openReincarnation();
  Q_INVOKABLE void changeLevel(int level);

 private:
  static int HighestLevel() { return 100; }
  void ShowTabs();
  void ShowMode();

  HardmodeLabelId _label;
  static inline int currentIndex = 0;  // one page number for all tabs, kept while the program runs
  const Mode* _mode = nullptr;
  int display_level = 1;
  QString _title, _place, _explanation, _reserveText, _running, _next, _levelEffects;
  bool _canReserve = false, _hasPrevious = false, _hasNext = false, _knowsReincarnation = false;
};
