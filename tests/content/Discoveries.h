#pragma once

#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "kinds/generated/Ids.h"

struct Main;

// What explorers have reached in all their lives and games, and what is missing.
class Discoveries {
 public:
  bool Has(AnyId id) const { return _reached.contains(KeyOf(id)); }
  void Add(AnyId id) { _reached.insert(KeyOf(id)); }
  // For something that was released but couldn't be reached.
  void SetObstacle(AnyId id, std::string obstacle) { _obstacles[KeyOf(id)] = std::move(obstacle); }

  // How often a step that excludes others was chosen in a scenario.
  int& TimesChosen(VarnelId scenario, UpgradeId step) { return _choices[{scenario, step}]; }

  // A line for each row of the tables, and each tab, routine, option, shop item and platform achievement,
  // that was never reached: "Upgrade ranch: gold 900, limit 500".
  std::vector<std::string> Gaps(Main& main) const;

 private:
  using Key = std::pair<const KindType*, int>;
  static Key KeyOf(AnyId id) { return {id.Type, id.Order}; }

  std::set<Key> _reached;
  std::map<Key, std::string> _obstacles;
  std::map<std::pair<VarnelId, UpgradeId>, int> _choices;
};

// The id that the tables use, after replacement.
std::string WritersName(const Main& main, AnyId id);
