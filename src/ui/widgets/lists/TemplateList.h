#pragma once

#include <functional>
#include <string>

#include "ui/model/ListScreen.h"

struct TemplateRow {
  ROW(TemplateRow);
  FIELD(int, id);  // from 1
  FIELD(bool, empty);
};

// Saves into a template; asks first if that replaces something.
void KeepInTemplate(Main& main, const std::string& name, bool isEmpty, std::function<void()> keep);

// The templates that the player has saved, of parties or of queues, each with a number and a name. A click
// loads one, a click with Shift overwrites it, a click with Control renames it. TemplateList.qml shows them.
class TemplateList : public ListScreen<TemplateRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)

 public:
  using ListScreen::ListScreen;

  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

 protected:
  virtual void Use(int id) = 0;
  virtual bool CanUse(int /*id*/) const { return true; }
  virtual bool IsEmpty(int id) const = 0;
  virtual void Keep(int id) = 0;
  virtual void Rename(int id, const std::string& name) = 0;
  virtual std::string NameOf(int id) const = 0;
  virtual QString Title() const = 0;

 private:
  void AskToKeep(int id);
  void AskForName(int id);
};

// Party templates: the members with their skills and equipment, and the hero's title.
class PartyTemplateList : public TemplateList {
  Q_OBJECT

 public:
  using TemplateList::TemplateList;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::optional<ShortcutId> Shortcut(Spot at) const override;
  std::optional<SerializableSlothId> Queueable(Spot at) const override;

 private:
  void Use(int id) override;
  bool CanUse(int id) const override;
  bool IsEmpty(int id) const override;
  void Keep(int id) override;
  void Rename(int id, const std::string& name) override;
  std::string NameOf(int id) const override;
  QString Title() const override;
};
