#pragma once

#include "ui/model/ListScreen.h"

struct OrbRow {
  ROW(OrbRow);
  FIELD(int, id);          // its place, or PlatePanel::NewOrb
  FIELD(QString, colour);  // a name of OrbType
  FIELD(QString, rank);
  FIELD(QString, name);
  FIELD(QString, effects);  // a line each
  FIELD(bool, chosen);
};

// The orbs of the current plate. While a new orb waits it is the last row, and a click chooses what is to be
// smashed.
class PlatePanel : public ListScreen<OrbRow> {
  Q_OBJECT
  Q_PROPERTY(QString templateName MEMBER _templateName NOTIFY changed)
  Q_PROPERTY(QString colourBonus MEMBER _colourBonus NOTIFY changed)
  Q_PROPERTY(bool choosing MEMBER _isChoosing NOTIFY changed)
  Q_PROPERTY(QString explanation MEMBER _explanation NOTIFY changed)
  Q_PROPERTY(bool canConfirm MEMBER _canConfirm NOTIFY changed)

 public:
  enum Row { NewOrb = 5 };  // after the places
  Q_ENUM(Row)
  enum Part { Summary = 1 };
  Q_ENUM(Part)

  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void choose(int id);
  Q_INVOKABLE void confirm();
  Q_INVOKABLE void nextTemplate();
  Q_INVOKABLE void previousTemplate();

 private:
  QString _templateName, _colourBonus, _explanation;
  bool _isChoosing = false, _canConfirm = false;
};

struct OrbTemplateRow {
  ROW(OrbTemplateRow);
  FIELD(int, id);
  FIELD(bool, current);
};

// A button for each plate that the player owns. A click changes to it, with Control it is renamed.
class OrbTemplateButtons : public ListScreen<OrbTemplateRow> {
 public:
  using ListScreen::ListScreen;

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;
  std::optional<SerializableSlothId> Queueable(Spot at) const override;

 private:
  void AskForName(int id);
};
