#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "kinds/generated/Ids.h"

struct AchievementMasterData;
struct IPopUpInfo;
struct Main;

// An award: counts something over all lives, and has a reward that can be claimed at a certain number.
// Objects of this class are only views on the content and the save, and can be made where they are needed.
class Achievement final : public IReleaseComplete {
 public:
  Achievement(Main& main, const AchievementMasterData& data);
  Achievement(Main& main, AchievementId kind);  // one that is in the content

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

  void Resume() const;  // after a load: applies the lasting effects of a claimed reward

 private:
  bool Requires() const override;
  void ReleasedAction() override {}

  Main* _main;
  const AchievementMasterData* _data;
};

std::vector<Achievement> Achievements(Main& main);  // in the order of the table
bool AnyCanBeClaimed(Main& main);

// Called after a load: applies the effects of claimed rewards, and releases awards from now on.
void StartAchievements(Main& main);
