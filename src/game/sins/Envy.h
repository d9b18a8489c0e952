#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/routines/HabitRoutine.h"
#include "game/story/ClickActions.h"

enum class Strategy;
struct EnvyRoutineMasterData;
class Envy;

// A habit routine of the sin of envy. It also has an envy level, which is bought, lasts through all lives and
// makes it faster.
class Envy_Routine : public Habit_Routine {
 public:
  Envy_Routine(Main& main, std::shared_ptr<const EnvyRoutineMasterData> data, const Envy& envy);

  const Strategy strategy;

  BigNumber Power(int64_t habits) const override;
  int64_t EnvyLevel() const { return _envyLevel.Level(); }
  bool CanUpgrade() const { return _envyUpgrade.IsMet(_main); }
  void Upgrade() { _envyUpgrade.OnClick(_main); }
  std::string UpgradePrice() const { return _envyUpgrade.Detail(_main); }
  std::shared_ptr<const IPopUpInfo> UpgradeInfo() const;

 private:
  struct StoredLevel : ILevel {
    explicit StoredLevel(int64_t& a_stored) : stored(a_stored) {}
    int64_t Level() const override { return stored; }
    void SetLevel(int64_t level) override { stored = level; }
    int64_t& stored;
  };

  const Envy& _envy;
  StoredLevel _envyLevel;
  Upgrade_Click_Bulk _envyUpgrade;
  mutable Remembered<BigNumber, int64_t> _multiplier;  // of its speed, by the envy level
};

// The envy routines belong to three strategies ("wishes" in the game's texts). Those of the current strategy
// have twice the effect; the others get faster with the time since the last dark ritual. The next strategy
// can be chosen at any time and becomes the current one at a dark ritual or a reincarnation.
class Envy {
 public:
  explicit Envy(Main& main);
  Envy(const Envy&) = delete;

  static constexpr int StrategyCount = 3;
  static std::string NameOf(Strategy strategy);
  const std::vector<Envy_Routine*>& List() const { return _list; }

  Strategy CurrentStrategy() const;
  Strategy NextStrategy() const;
  void SetNextStrategy(Strategy strategy);
  double EffectMultiplier(Strategy strategy) const;
  double SpeedMultiplier(Strategy strategy) const;
  static double TimeFactor(double secondsSinceRitual);
  std::string MultiplierText(Strategy strategy) const;              // of effect or speed, whichever it raises
  std::shared_ptr<const IPopUpInfo> Info(Strategy strategy) const;  // its routines
  std::string GetStringNextStrategy() const;  // for the questions before a ritual and a reincarnation

  // Grows with the sum of all envy routines' levels. Shop items make it count for other stats.
  double GlobalMultiplier() const;
  std::string GlobalMultiplierText() const;  // empty without such an item
  std::shared_ptr<const IPopUpInfo> GlobalMultiplierInfo() const;

  // For the chance that enemies drop sin. Grows with the time since the reincarnation and the experience of
  // this life. Calculated once a second, because each enemy asks for it.
  double SinDropMultiplier() const { return _sinDropByTime * _sinDropByExp; }
  std::shared_ptr<const IPopUpInfo> SinDropInfo() const;
  static double TimeFactorToDropMultiplier(double seconds);
  static double ExpFactorToDropMultiplier(double exp);

 private:
  void BeginNextStrategy();
  double SecondsSinceReincarnation() const;
  void Recalculate();

  Main& _main;
  std::vector<Envy_Routine*> _list;
  double _sinDropByTime = 1, _sinDropByExp = 1;
};
