#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>

#include "kinds/generated/Ids.h"

struct Main;

// What has been announced as new and isn't done yet. It outlasts a life, so that a reborn hero isn't told
// again of the road he has already heard of.
class Releasables {
 public:
  // Reads the save's list and writes it back before every save.
  explicit Releasables(Main& main);

  // True when it is news: only then tell the player.
  bool Add(AnyId id);
  void Remove(AnyId id);

  std::string Serialize() const;
  void Deserialize(std::string_view ids);

 private:
  std::set<std::string, std::less<>> _ids;  // "UpgradeKind.talk_fatherA"
};
