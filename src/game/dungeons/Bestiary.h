#pragma once

#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct BestiaryMasterData;
struct Main;

// The bestiary: one page for each creature. A page fills up as the creature is defeated as an enemy and
// obtained as an ally.
class Bestiary {
 public:
  explicit Bestiary(const Main& main);

  int Count() const { return static_cast<int>(_pages.size()); }

  // Pages count from 1.
  std::string Name(int page) const;
  bool IsMet(int page) const;  // else its name is "????????"
  struct Page {
    std::string Name;
    std::string TotalDefeats, ResearchDrops, Research;  // a sentence each
    std::string Habitat, DropList, Description;         // each after its label
    DungeonId Home;                                     // `nothing`: not known
  };
  Page Read(int page) const;

  // The names of a player's picture for this page, without ".png": now, and in older versions.
  const std::string& SubId(int page) const;
  std::string FileName(int page) const;
  std::string LegacyFileName(int page) const;

 private:
  struct Creature;
  Creature Get(int page) const;
  std::string CreatureName(int page) const;

  const Main& _main;
  std::vector<const BestiaryMasterData*> _pages;
};
