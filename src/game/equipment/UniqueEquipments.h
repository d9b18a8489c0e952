#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/allies/Allies.h"
#include "game/equipment/PartyUnitSet.h"
#include "game/equipment/UniqueEquipment.h"

enum class UniqueEquipmentDraw;
struct IPopUpInfo;

// The rail with the second coats. They turn up in chests and as rewards, and now and then the powder that
// enemies leave behind is enough for one. What isn't needed is taken apart for powder of its own kind.
class UniqueEquipments final : private IGear {
 public:
  explicit UniqueEquipments(Main& main);

  using Coats = std::map<int, std::unique_ptr<UniqueEquipment>>;
  const Coats& List() const { return _coats; }  // by their numbers: the oldest first
  UniqueEquipment* operator[](int id) const;    // null: there is none (any more)
  int Count() const { return static_cast<int>(_coats.size()); }
  int MaxInventory() const;
  bool IsMaxed() const { return Count() >= MaxInventory(); }

  PartyUnitSet party;  // who wears what

  // A favourite can't be dismantled and stands at the top of the list: the last one chosen highest. After a load
  // the newest is the highest.
  void SetFavorite(int id, bool isFavorite);
  int FavoritePlace(int id) const;  // its height; -1: it is none

  // For the things that powder does. Each kind has its own.
  double Powder(const EffectData& of) const;
  static std::string PowderName(const EffectKind& of);
  std::string PowderCost(const EffectData& of) const;
  std::string AllPowder() const;
  bool CanUpgrade(int id, int skill) const;
  void UpgradeLevel(int id, int skill);

  // What is worn, or dear to the player, stays. The others are gone for good, so he is asked.
  bool CanDelete(int id) const;
  void DeleteWithWindow(int id);

  // A thousand grains of powder make a coat, as soon as there is room for it.
  static constexpr double PowderForACoat = 1000;

 private:
  void Draw(UniqueEquipmentDraw draw);
  void Make(UniqueEquipmentNameId name);
  void Add(UniqueEquipmentData coat);
  void Convert();
  bool IsReleased() const;

  using Reward = std::vector<std::pair<EffectData, double>>;
  Reward RewardOf(const UniqueEquipment& coat, bool isDoubled) const;
  std::string RewardDetail(const Reward& reward, std::string_view separator) const;
  bool PowderPlusIsEnabled() const;
  void Delete(int id, bool toDouble);
  double& Stock(const EffectData& of);

  void AddExpToParty(double exp);
  UniqueEquipment* WornBy(AllyId wearer) const { return (*this)[party.WornBy(wearer)]; }
  void AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const override;
  std::string PassiveSkillDetail(AllyId wearer) const override;
  void Highlight(AllyId wearer, Highlights& highlights) const override;

  Main& _main;
  Coats _coats;
  std::vector<int> _favorites;
};

// What a coat tells of itself when it is pointed at; with Shift: also what it was like when it was new. Null:
// nothing is worn there.
std::shared_ptr<const IPopUpInfo> CoatInfo(Main& main, int id, std::function<bool()> isShiftHeld = {});
// The item that doubles the powder from taking a coat apart, and how many are left.
std::shared_ptr<const IPopUpInfo> PowderPlusInfo(const Main& main);
