#pragma once

#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct BestiaryMasterData;
struct Main;

// The book of creatures. A page tells more the better the hero knows whom it is about: an enemy has to be
// beaten first, a friend to be made.
class Bestiary {
 public:
  explicit Bestiary(const Main& main);

  int Count() const { return static_cast<int>(_pages.size()); }

  // Of a page, counted from 1.
  std::string Name(int page) const;
  bool IsMet(int page) const;  // else the name is no name
  struct Page {
    std::string Name;
    std::string TotalDefeats, ResearchDrops, Research;  // a sentence each
    std::string Habitat, DropList, Description;         // each after its label
    DungeonId Home;                                     // `nothing`: not known
  };
  Page Read(int page) const;

  // What a player's picture of it is called, and was called before pages had names of their own.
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
