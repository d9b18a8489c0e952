#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>

#include "game/conditions/ReleaseComplete.h"
#include "kinds/generated/Ids.h"

struct AchievementMasterData;
struct IPopUpInfo;
struct Main;

// An award: counts something over all lives, and has a reward that can be claimed at a certain number.
class Achievement final : public IReleaseComplete {
 public:
  Achievement(Main& main, const AchievementMasterData& data);

  AchievementId kind() const;
  bool IsShown() const { return IsReleased() && !IsCompleted(); }
  bool Cleared() const;    // its reward has been claimed
  float Progress() const;  // 1: the goal is reached; may be higher

  bool CanClaim() const;
  void Claim();

  std::string Detail() const;  // "Reach rank 10 (so far: 3)"
  std::string ClaimButtonText() const;
  std::string RewardDetail(std::string_view separator) const;
  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  friend class Achievements;

  void Resume() const;  // after a load: applies the lasting effects of a claimed reward
  bool Requires() const override;
  void ReleasedAction() override {}

  Main& _main;
  const AchievementMasterData& _data;
};

// All awards.
class Achievements {
 public:
  explicit Achievements(Main& main);

  Achievement& operator[](AchievementId kind);       // one that is in the content
  std::deque<Achievement>& List() { return _list; }  // in the order of the table
  // Call it while the player looks at the awards: only then new ones turn up. The mark on their tab tells
  // that one of those can be claimed.
  void Release() { _releases.Apply(_main); }

 private:
  Main& _main;
  std::deque<Achievement> _list;
  Releases _releases;
};
