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

// A deed: somebody keeps count of what the hero has done in all his lives, and at a certain number there is a
// reward to take. Like a title it keeps nothing itself: make one where you need it.
class Achievement final : public IReleaseComplete {
 public:
  Achievement(Main& main, const AchievementMasterData& data);
  Achievement(Main& main, AchievementId kind);  // one that is in the content

  AchievementId kind() const;
  bool IsShown() const { return IsReleased() && !IsCompleted(); }  // it stays so
  bool Cleared() const;                                            // its reward has been taken
  float Progress() const;                                          // beyond 1 when there is more than needed

  bool CanClaim() const;
  void Claim();

  std::string Detail() const;  // "Reach rank 10 (now: 3)"
  std::string ClaimButtonText() const;
  std::string RewardDetail(std::string_view separator) const;
  std::shared_ptr<const IPopUpInfo> Info() const;

  void Resume() const;  // at a start: what it gave for good works again

 private:
  bool Requires() const override;
  void ReleasedAction() override {}

  Main* _main;
  const AchievementMasterData* _data;
};

std::vector<Achievement> Achievements(Main& main);  // all, in the order of the table
bool AnyCanBeClaimed(Main& main);

// They turn up as the hero gets on, and the lasting effects of what he claimed in the past work again.
void StartAchievements(Main& main);
