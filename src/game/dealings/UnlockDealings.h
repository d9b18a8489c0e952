#pragma once

#include <cstdint>
#include <functional>

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Rewards that unlock content or cause events: a new dungeon, a new ally, a title.

// A reward that can always be given and always has an effect.
struct Event_Dealing : Normal_Dealing {
  bool CanPurchase(const Main&, double) const override { return true; }
  bool EffectIsCompleted(const Main&) const override { return false; }
};

// ---- Unlocking content

template <class Kind>
struct Unlock_Dealing : Event_Dealing {
  explicit Unlock_Dealing(Id<Kind> kind) : _kind(kind) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  Id<Kind> _kind;
};

using DungeonUnlock_Dealing = Unlock_Dealing<DungeonKind>;
using SkillUnlock_Dealing = Unlock_Dealing<SkillKind>;
using EquipmentUnlock_Dealing = Unlock_Dealing<EquipmentKind>;
using UnlockRoutine_Dealing = Unlock_Dealing<RoutineKind>;
using InstantActionUnlock_Dealing = Unlock_Dealing<InstantKind>;
using LoopActionUnlock_Dealing = Unlock_Dealing<LoopKind>;
using UpgradeActionUnlock_Dealing = Unlock_Dealing<UpgradeKind>;

// Unlocks a part of the screen: at once, or with `toAnnounce` at its next release step, which announces it.
struct ElementUnlock_Dealing : Event_Dealing {
  ElementUnlock_Dealing(ElementId kind, bool isShown, bool toAnnounce);
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  ElementId _kind;
  bool _toAnnounce;
};

struct Title_Dealing : Event_Dealing {
  explicit Title_Dealing(TitleId kind) : _kind(kind) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  TitleId _kind;
};

// ---- Allies and enemies

// An ally joins or leaves. Can't be applied if that has happened already.
struct Accompany_Dealing : Normal_Dealing {
  Accompany_Dealing(bool toActive, AllyId ally) : _toActive(toActive), _allyId(ally) {}
  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return false; }

 private:
  bool _toActive;
  AllyId _allyId;
};

struct Summon_Dealing : Event_Dealing {
  explicit Summon_Dealing(AllyId ally) : _allyId(ally) {}
  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  AllyId _allyId;
};

// Research on an ally, as a cost or a reward.
struct Research_Dealing : Normal_Dealing {
  Research_Dealing(AllyId kind, double value, bool toShowCurrentValue, bool isShown);
  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return false; }
  std::optional<Stock> GetStock(const Main& main, double factor) const override;

 private:
  AllyId _kind;
  double _value;
  bool _toShowCurrentValue;
};

// Uses all keys of a guardian at once.
struct KillATitanAll_Dealing : Normal_Dealing {
  explicit KillATitanAll_Dealing(EnemyId guardianKind) : _guardianKind(guardianKind) {}
  bool CanPurchase(const Main& main, double factor) const override;
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main&) const override { return false; }
  double HowManyCanPurchase(const Main&, double) const override { return 1; }
  double HowManyCanPurchaseIfMax(const Main&, double) const override { return 1; }

 private:
  EnemyId _guardianKind;
};

// Uses a key of a guardian's dungeon.
struct GuardianKey_Dealing : Event_Dealing {
  GuardianKey_Dealing(GuardianKeyId key, DungeonId /*that it opens*/) : _key(key) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  GuardianKeyId _key;
};

// ---- Unique equipment

enum class UniqueEquipmentDraw { Base, Common, Rare };

// Gives unique equipment. Needs a free place for it.
struct UniqueEquipment_Dealing : Normal_Dealing {
  bool CanPurchase(const Main& main, double factor) const override;
  bool EffectIsCompleted(const Main& main) const override { return !CanPurchase(main, 1); }
};

// Equipment that is drawn at random. Each UniqueEquipmentDraw has a random stream of its own.
struct UniqueEquipmentGetDealing : UniqueEquipment_Dealing {
  UniqueEquipmentGetDealing(UniqueEquipmentDraw draw, bool isShown);
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  UniqueEquipmentDraw _draw;
};

// Equipment with fixed effects.
struct UniqueEquipmentCustomGetDealing : UniqueEquipment_Dealing {
  explicit UniqueEquipmentCustomGetDealing(UniqueEquipmentNameId name) : _name(name) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  UniqueEquipmentNameId _name;
};

// ---- Story

struct AnnouncementDealing : Event_Dealing {
  explicit AnnouncementDealing(AnnouncementId id) : _id(id) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main&, double) const override { return {}; }

 private:
  AnnouncementId _id;
};

// A scenario is cleared.
struct ClearVarnel_Dealing : Event_Dealing {
  explicit ClearVarnel_Dealing(VarnelId kind) : _kind(kind) { toDisplay = false; }
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  VarnelId _kind;
};

struct HeroMaxLevel_Dealing : Event_Dealing {
  explicit HeroMaxLevel_Dealing(int64_t plus_level) : _plus_level(plus_level) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  int64_t _plus_level;
};

struct BypassNornTrainingDealing : Event_Dealing {
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
};

// ---- Without effects on the game

// Records how far the player has come, for the developers' statistics.
struct SaveTierDealing : Event_Dealing {
  explicit SaveTierDealing(int tier) : _tier(tier) { toDisplay = false; }
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main&, double) const override { return {}; }

 private:
  int _tier;
};

struct PlatformAchievement_Dealing : Event_Dealing {
  explicit PlatformAchievement_Dealing(PlatformAchievementId kind) : _kind(kind) { toDisplay = false; }
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main&, double) const override { return {}; }

 private:
  PlatformAchievementId _kind;
};

// Recalculates all stats at once.
struct UpdateStats_Dealing : Event_Dealing {
  UpdateStats_Dealing() { toDisplay = false; }
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main&, double) const override { return {}; }
};

// A reward made of functions.
struct Free_Dealing : Event_Dealing {
  using Action = std::function<void(Main&, double factor)>;
  using Words = std::function<std::string(const Main&, double factor)>;

  Free_Dealing(Action CalculateAction, Words Explanation, bool isShown);
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  Action _CalculateAction;
  Words _Explanation;
};
