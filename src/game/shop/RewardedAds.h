#pragma once

#include <deque>
#include <memory>
#include <string>

#include "engine/Task.h"
#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

struct Main;

// One kind of rewarded video: an hour of a boost, or a bronze chest. It pays once in 20 hours.
class RewardedVideo final : public ICooldown {
 public:
  RewardedVideo(Main& main, RewardedVideoId video, PermanentResourceId reward);

  const RewardedVideoId kind;

  float MaxTime() const override { return 72'000; }

  void Pay();  // and begins the cooldown
  std::string CooldownText() const;

 private:
  Main& _main;
  PermanentResourceId _reward;
};

// On phones the player can watch a video of the platform's ads service for a reward. The cooldowns run on
// every platform, also while the game is closed.
class RewardedAds {
 public:
  explicit RewardedAds(Main& main);

  const std::deque<RewardedVideo>& Videos() const { return _videos; }
  RewardedVideo* Get(RewardedVideoId kind);  // null for `nothing`

  // False during the cooldown, and while a video is being fetched.
  bool CanWatch(RewardedVideoId kind);
  void Watch(RewardedVideoId kind);

 private:
  struct Showing;

  Task<> Show(RewardedVideo& video);
  Task<bool> LoadAndStart(std::shared_ptr<Showing> showing);  // false: timed out

  Main& _main;
  std::deque<RewardedVideo> _videos;
  bool _isProcessing = false;
  // Shared with the ads service's callback, which may outlive the running game.
  const std::shared_ptr<bool> _isLoaded = std::make_shared<bool>(false);
};
