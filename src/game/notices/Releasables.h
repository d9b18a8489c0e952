#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>

#include "kinds/generated/Ids.h"

struct Main;

// The content that has been announced in the log and not completed yet. It lasts through all lives, so that
// nothing is announced again in the next one.
class Releasables {
 public:
  // Reads the list of the save, and writes it back before each save.
  explicit Releasables(Main& main);

  // Returns true if it has to be announced.
  bool Add(AnyId id);
  void Remove(AnyId id);

  std::string Serialize() const;
  void Deserialize(std::string_view ids);

 private:
  std::set<std::string, std::less<>> _ids;  // "UpgradeKind.talk_fatherA"
};
