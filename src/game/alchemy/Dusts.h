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

// An orb that isn't kept is smashed to dust of its colour. Dust pays for tarot cards.
class DustContainer {
 public:
  explicit DustContainer(Main& main) : _main(main) {}

  std::vector<Dust> GetAll() const;  // red, blue, green, yellow
  bool CanAdd(const Dust& dust) const;
  void Add(const Dust& dust);  // throws for a cost that can't be paid

  // 10 a rank and 20 more, multiplied by the stat dust_get_amount.
  Dust GetDustExpectedFrom(const Orb& orb) const;
  void Smash(const Orb& orb);

  static std::string GetName(OrbTypeId type);           // "Red dust"
  std::string GetNameAndValue(const Dust& dust) const;  // "Red dust : 70"
  std::string GetNameAndValues(std::span<const Dust> dusts, std::string_view separator) const;
  // The costs that can't be paid stand out.
  std::string GetNameAndValuesWithColor(std::span<const Dust> dusts, std::string_view separator) const;
  std::string GetSummary() const { return GetNameAndValues(GetAll(), "\n"); }

 private:
  double& Amount(OrbTypeId type) const;

  Main& _main;
};
