#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/story/UpgradeActions.h"

class CloudDataContainer;
struct CloudDataSave;

// One supporter of the game. All texts are safe to show.
struct Backer {
  std::string Name;
  int Tier = 0;
  bool Subscribed = false;  // the support is running
  bool IsEternal = false;   // it counts for ever
  UpgradeId upgradeId;
  UpgradeSetting upgradeSetting;  // has effects only while the support is running
  ForeignWord secondaryEquipmentName;

  bool ShouldShowUpgradeAction(UpgradeId step) const;
  ForeignWord GetSecondaryEquipmentName() const;  // empty unless the supporter has earned one
};

// The entries of a supporters table, in its order. Throws when anything in it is wrong, or it has no rows.
std::vector<Backer> ReadBackers(std::string_view text);

// Those who support the game: they are named in the credits, and some have a step of the story or the name of
// unique equipment. The list is the built-in one (content/Backers.csv) unless a newer one is published.
class BackerList {
 public:
  explicit BackerList(std::string defaultText) : _defaultText(std::move(defaultText)) {}

  // What is wrong with the built-in list.
  std::optional<std::string> DefaultTextError() const;

  // Chooses between the two lists. Only the first call of a process counts: running games point into the
  // list.
  void SetUp(const CloudDataContainer& cloudData, const CloudDataSave& save);

  // What the first supporter with a right to the step has made of it; null: it stays closed.
  const UpgradeSetting* TryGetUpgradeSetting(UpgradeId step) const;
  // Running support first, then eternal, then the rest.
  std::vector<std::string> GetBackerNames(int tier) const;
  std::vector<std::string> GetUniqueEquipmentNames() const;  // in the current language

  // The credits as rich text: tiers 3, 2 and 1, with the names in three columns.
  std::string Credits() const;

 private:
  std::string _defaultText;
  std::vector<Backer> _backers;
  bool _initialized = false;
};
