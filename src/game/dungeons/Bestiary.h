#pragma once

#include <string>
#include <vector>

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
  struct Page {
    std::string Name;
    std::string TotalDefeats, ResearchDrops, Research;  // a sentence each
    std::string Habitat, DropList, Description;         // each after its label
  };
  Page Read(int page) const;

 private:
  struct Creature;
  Creature Get(int page) const;

  const Main& _main;
  std::vector<const BestiaryMasterData*> _pages;
};
