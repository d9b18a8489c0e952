/*
 * Declares a screen that lists skills under a caption; Refresh sets both, and the only command it
 * offers is help.
 */
#pragma once

#include "ui/model/ListScreen.h"
#include "ui/party/SkillRow.h"

// The list of all released skills.
class SkillPage : public ListScreen<SkillRow> {
  Q_OBJECT
  Q_PROPERTY(QString caption MEMBER _caption NOTIFY changed)

 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

 private:
  QString _caption;
};
