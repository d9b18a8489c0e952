#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/dealings/Dealing.h"
#include "game/texts/Texts.h"

class CloudDataContainer;
struct CloudDataSave;

// The content of a story step that a supporter of the game has defined.
struct UpgradeSetting {
  ForeignWord Name, Description;
  DealingList Effects;
  UpgradeId NextId;
};

// A supporter of the game. All texts are safe to show.
struct Backer {
  std::string Name;
  int Tier = 0;
  bool Subscribed = false;  // supports the game now
  bool IsEternal = false;   // keeps the rights of a supporter for ever
  UpgradeId upgradeId;
  UpgradeSetting upgradeSetting;  // without effects unless Subscribed
  ForeignWord secondaryEquipmentName;

  bool ShouldShowUpgradeAction(UpgradeId step) const;
  ForeignWord GetSecondaryEquipmentName() const;  // empty unless the supporter has earned one
};

// The entries of a supporters table, in its order. Throws when anything in it is wrong, or it has no rows.
std::vector<Backer> ReadBackers(std::string_view text);

// The supporters of the game: they are named in the credits, and some have defined a story step or the name
// of unique equipment. The list is the built-in one (content/Backers.csv) unless a newer one has been
// published.
class BackerList {
 public:
  explicit BackerList(std::string defaultText) : _defaultText(std::move(defaultText)) {}

  // The first error in the built-in list; nullopt if there is none.
  std::optional<std::string> DefaultTextError() const;

  // Chooses between the two lists. Only the first call has an effect, since running games keep pointers to
  // the entries.
  void SetUp(const CloudDataContainer& cloudData, const CloudDataSave& save);

  // The step as the first supporter with a right to it has defined it; nullptr if there is none.
  const UpgradeSetting* TryGetUpgradeSetting(UpgradeId step) const;
  // Current supporters first, then those with eternal rights, then the others.
  std::vector<std::string> GetBackerNames(int tier) const;
  std::vector<std::string> GetUniqueEquipmentNames() const;  // in the current language

  // The credits as rich text: tiers 3, 2 and 1, with the names in three columns.
  std::string Credits() const;

 private:
  std::string _defaultText;
  std::vector<Backer> _backers;
  bool _initialized = false;
};
