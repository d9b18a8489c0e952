#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/routines/HabitRoutine.h"
#include "game/story/ClickActions.h"

enum class Strategy;
struct EnvyRoutineMasterData;
class Envy;

// Something that others have and the hero hasn't: longer arms, a better seat in church. Habits practise it.
// Besides, it has an envy level that outlasts every life and makes the practice faster.
class Envy_Routine : public Habit_Routine {
 public:
  Envy_Routine(Main& main, std::shared_ptr<const EnvyRoutineMasterData> data, const Envy& envy);

  BigNumber Power(int64_t habits) const override;

  const Strategy strategy;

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
};

// The other lives had better arms. In each life the hero wishes for one of three things: what belongs to it
// does him twice as much good, and the rest he learns faster the longer he waits with the next dark ritual.
// What he wishes for next he can choose at any time; it takes the place of the present wish with a ritual.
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
  std::string MultiplierText(Strategy strategy) const;              // the one that makes a difference
  std::shared_ptr<const IPopUpInfo> Info(Strategy strategy) const;  // what belongs to it
  std::string GetStringNextStrategy() const;  // for whoever asks before a ritual or a rebirth

  // What all levels of this life together multiply, once it has been bought.
  double GlobalMultiplier() const;
  std::string GlobalMultiplierText() const;  // empty before anything has been bought
  std::shared_ptr<const IPopUpInfo> GlobalMultiplierInfo() const;

  // How much more often monsters drop sin: the longer since the last rebirth, and the more learned, the more.
  // Monsters ask for it all the time, so it is reckoned once a second.
  double SinDropMultiplier() const { return _sinDropByTime * _sinDropByExp; }
  std::shared_ptr<const IPopUpInfo> SinDropInfo() const;
  static double TimeFactorToDropMultiplier(double seconds);
  static double ExpFactorToDropMultiplier(double exp);

 private:
  void BeginNextStrategy();
  double SecondsSinceReincarnation() const;
  void Reckon();

  Main& _main;
  std::vector<Envy_Routine*> _list;
  double _sinDropByTime = 1, _sinDropByExp = 1;
};
