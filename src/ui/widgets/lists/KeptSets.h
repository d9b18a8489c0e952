#pragma once

#include <string>

#include "ui/model/ListScreen.h"

struct KeptSetRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(bool empty MEMBER empty)

 public:
  int id = 0;  // its number, from 1
  bool empty = false;
  bool operator==(const KeptSetRow&) const = default;
};

// What the player has kept for later, under a number and a name: the lists of his queues, his parties. A
// click uses it; with Shift it keeps there what is now, with Control it gives it a name. KeptSets.qml shows
// it.
class KeptSets : public ListScreen<KeptSetRow> {
  Q_OBJECT
  Q_PROPERTY(QString title READ Title CONSTANT)

 public:
  using ListScreen::ListScreen;

  void Click(int id) override;
  std::vector<Command> Commands(int id) override;

 protected:
  virtual void Use(int id) = 0;
  virtual void Keep(int id) = 0;
  virtual void Rename(int id, const std::string& name) = 0;
  virtual std::string NameOf(int id) const = 0;
  virtual QString Title() const = 0;

 private:
  void AskForName(int id);
};

// Whole parties: who goes along, what each knows and wears, and the hero's title.
class KeptParties : public KeptSets {
  Q_OBJECT

 public:
  using KeptSets::KeptSets;

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::optional<ShortcutId> Shortcut(int id) const override;
  std::optional<SerializableSlothId> Queueable(int id) const override;

 private:
  void Use(int id) override;
  void Keep(int id) override;
  void Rename(int id, const std::string& name) override;
  std::string NameOf(int id) const override;
  QString Title() const override;
};
