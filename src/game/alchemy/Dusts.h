#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "game/alchemy/Orb.h"

// An amount of dust of one colour. A cost is negative.
struct Dust {
  OrbTypeId Type;
  double Value = 0;

  bool operator==(const Dust&) const = default;
};

// The player's dust. Smashing an orb gives dust of its colour, which pays for tarot cards.
class DustContainer {
 public:
  explicit DustContainer(Main& main) : _main(main) {}

  std::vector<Dust> GetAll() const;  // red, blue, green, yellow
  bool CanAdd(const Dust& dust) const;
  void Add(const Dust& dust);  // throws for a cost that can't be paid

  // 10 for each rank plus 20, multiplied by the stat dust_get_amount.
  Dust GetDustExpectedFrom(const Orb& orb) const;
  void Smash(const Orb& orb);

  static std::string GetName(OrbTypeId type);           // "Red dust"
  std::string GetNameAndValue(const Dust& dust) const;  // "Red dust : 70"
  std::string GetNameAndValues(std::span<const Dust> dusts, std::string_view separator) const;
  // Costs that can't be paid are in the colour for negative texts.
  std::string GetNameAndValuesWithColor(std::span<const Dust> dusts, std::string_view separator) const;
  std::string GetSummary() const { return GetNameAndValues(GetAll(), "\n"); }

 private:
  double& Amount(OrbTypeId type) const;

  Main& _main;
};
