/*
 * Keeps the deposits for forging one piece in the save, and moves resources and research between
 * them and the player. The constructor first fits the saved banks to the present costs, which
 * gives each cost a bank; the other methods rely on that and use what Find returns unchecked.
 * AddAll fills the banks, Available compares them with the costs, and SubAll empties them when the
 * piece is forged. The same templates serve resources and research, with small overloads choosing
 * the storage.
 */
#include "game/equipment/ForgeCost.h"

#include <algorithm>
#include <limits>

#include "engine/Text.h"
#include "game/content/rows/EquipmentMasterData.h"
#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr double Infinity = std::numeric_limits<double>::infinity();

// Resources and research are deposited in the same way, and differ only in where they are stored.
ResourceId IdOf(const ResourceBank& bank) { return bank.resourceKind; }
ResourceId IdOf(const EquipmentMasterData::ResourceCost& cost) { return cost.resource; }
AllyId IdOf(const ResearchBank& bank) { return bank.allyKind; }
AllyId IdOf(const EquipmentMasterData::ResearchCost& cost) { return cost.ally; }

double Owned(const Main& main, ResourceId id) { return (*main.resources)[id].GetValue(); }
double Owned(const Main& main, AllyId id) { return main.S.research_ally[id]; }
void Take(Main& main, ResourceId id, double amount) { (*main.resources)[id].SubValue(amount); }
void Take(Main& main, AllyId id, double amount) { main.S.research_ally[id] -= amount; }
void GiveBack(Main& main, ResourceId id, double amount) {
  (*main.resources)[id].SetValue(Owned(main, id) + amount);  // also beyond the limit
}
void GiveBack(Main& main, AllyId id, double amount) { main.S.research_ally[id] += amount; }

std::string Label(ResourceId id) { return Name(id); }
std::string Label(AllyId id) { return Sentence(DomainSentence::XXX_research, Name(id)); }

template <class Bank>
void Put(Main& main, Bank& bank, double amount, double cap) {
  const double room = cap - bank.value;
  // With 30 in a bank for 100 and 50 owned, 50 goes in and the bank holds 80; with 500 owned, the
  // room of 70 is the limit.
  amount = std::min({amount, room, Owned(main, IdOf(bank))});
  // Written this way it also turns away a NaN, along with full banks and empty stocks.
  if (!(amount > 0)) return;
  bank.value = amount == room ? cap : bank.value + amount;  // exactly full: a sum could miss it by rounding
  Take(main, IdOf(bank), amount);
}

template <class Banks, class Id>
auto Find(Banks& banks, Id id) {
  return std::ranges::find_if(banks, [id](const auto& bank) { return IdOf(bank) == id; });
}

template <class Bank, class Cost>
void Fit(Main& main, std::vector<Bank>& banks, const std::vector<Cost>& costs) {
  for (const Cost& cost : costs) {
    if (Find(banks, IdOf(cost)) == banks.end()) banks.push_back({0, IdOf(cost)});
  }
  // The predicate also pays back: if a cost fell from 80 to 50, a bank with 80 returns 30, and a
  // bank without a cost returns everything before it is erased.
  std::erase_if(banks, [&](Bank& bank) {
    double needed = 0;
    bool isNeeded = false;
    for (const Cost& cost : costs) {
      if (IdOf(cost) != IdOf(bank)) continue;
      // If an id occurs twice, the higher cost counts, since both share one bank.
      needed = std::max(needed, cost.RequiredValue);
      isNeeded = true;
    }
    if (bank.value > needed) {
      GiveBack(main, IdOf(bank), bank.value - needed);
      bank.value = needed;
    }
    return !isNeeded;
  });
}

template <class Bank, class Cost>
bool AreFull(const std::vector<Bank>& banks, const std::vector<Cost>& costs) {
  // Without costs this is true, so they can't hold up the forging.
  return std::ranges::all_of(
      costs, [&](const Cost& cost) { return cost.RequiredValue <= Find(banks, IdOf(cost))->value; });
}

template <class Bank, class Cost>
std::string Lines(const Main& main, const std::vector<Bank>& banks, const std::vector<Cost>& costs) {
  // Rounded down, so that 99.96 of 100 reads 99.9 and doesn't look full.
  const DigitStyle style{.decimal_point = 1, .removeZero = true, .toRoundDown = true};
  std::string lines;
  for (const Cost& cost : costs) {
    lines = AddAfterEnter(lines, Label(IdOf(cost)) + " : " +
                                     main.numbers.tDigit(Find(banks, IdOf(cost))->value, style) + " / " +
                                     main.numbers.tDigit(cost.RequiredValue, style));
  }
  return lines;
}

}  // namespace

// No cost limits this bank, so it takes whatever `amount` and the player's stock allow.
void PutIn(Main& main, ResourceBank& bank, double amount) { Put(main, bank, amount, Infinity); }

ForgeCost::ForgeCost(Main& main, const EquipmentMasterData& data)
    : _main(main), _data(data), _banks(main.S.initCost_equipment[data.kind]) {
  // A refund goes through main.resources, so the resources have to exist before the pieces are
  // made.
  Fit(main, _banks.list, data.initResourceCost);
  Fit(main, _banks.researchList, data.initResearchCost);
}

void ForgeCost::AddAll() {
  for (const auto& cost : _data.initResourceCost)
    Put(_main, *Find(_banks.list, cost.resource), Infinity, cost.RequiredValue);
  for (const auto& cost : _data.initResearchCost)
    Put(_main, *Find(_banks.researchList, cost.ally), Infinity, cost.RequiredValue);
}

// Only the banks are emptied: the player's stock was already charged when Put filled them.
void ForgeCost::SubAll() {
  for (ResourceBank& bank : _banks.list) bank.value = 0;
  for (ResearchBank& bank : _banks.researchList) bank.value = 0;
}

bool ForgeCost::Available() const {
  return AreFull(_banks.list, _data.initResourceCost) && AreFull(_banks.researchList, _data.initResearchCost);
}

std::string ForgeCost::Detail() const {
  return AddAfterEnter(Lines(_main, _banks.list, _data.initResourceCost),
                       Lines(_main, _banks.researchList, _data.initResearchCost));
}

void ForgeCost::Highlight(Highlights& highlights) const {
  // Only resources are marked; research costs aren't.
  for (const auto& cost : _data.initResourceCost) highlights.ApplyResource(cost.resource, false);
}
