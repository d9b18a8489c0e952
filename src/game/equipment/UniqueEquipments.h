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

// The inventory of unique equipment. Items come from chests and rewards, and from the shards that enemies
// drop. Dismantling one gives powder for each kind of passive effect that it had.
class UniqueEquipments final : private IGear {
 public:
  explicit UniqueEquipments(Main& main);

  using Items = std::map<int, std::unique_ptr<UniqueEquipment>>;
  const Items& List() const { return _items; }  // by id: the oldest first
  UniqueEquipment* operator[](int id) const;    // null: there is none with this id

  // Without a place for it the piece is lost, and the log tells so.
  void Draw(UniqueEquipmentDraw draw);
  void Make(UniqueEquipmentNameId name);
  int Count() const { return static_cast<int>(_items.size()); }
  int MaxInventory() const;
  bool IsMaxed() const { return Count() >= MaxInventory(); }

  PartyUnitSet party;  // what is worn

  // A favourite can't be dismantled and stands at the top of the list: the last one chosen highest. After a
  // load the newest is the highest.
  void SetFavorite(int id, bool isFavorite);
  int FavoritePlace(int id) const;  // its height; -1: it is none

  // Each kind of effect has its own powder; one unit raises one passive effect by a level.
  double Powder(const EffectData& of) const;
  static std::string PowderName(const EffectKind& of);
  std::string PowderCost(const EffectData& of) const;
  std::string AllPowder() const;
  bool CanUpgrade(int id, int skill) const;
  void UpgradeLevel(int id, int skill);

  // Only what is neither worn nor a favourite. The player is asked first.
  bool CanDelete(int id) const;
  std::string WhyKept(int id) const;  // of one that can't be deleted
  void DeleteWithWindow(int id);

  // So many shards become an item as soon as there is room for it.
  static constexpr double ShardsPerItem = 1000;

 private:
  void Add(UniqueEquipmentData item);
  void Convert();
  bool IsReleased() const;

  using Reward = std::vector<std::pair<EffectData, double>>;
  Reward RewardOf(const UniqueEquipment& item, bool isDoubled) const;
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
  Items _items;
  std::vector<int> _favorites;
};

// An item's tooltip; with Shift it adds each effect's value at level 0. Id 0: the place is empty.
std::shared_ptr<const IPopUpInfo> UniqueEquipmentInfo(Main& main, int id,
                                                      std::function<bool()> isShiftHeld = {});
// The consumable that doubles the powder from dismantling, and how many are left.
std::shared_ptr<const IPopUpInfo> PowderPlusInfo(const Main& main);
