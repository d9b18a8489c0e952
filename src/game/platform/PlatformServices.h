#pragma once

#include <functional>
#include <string_view>

// The services of the store or portal that the game runs on: achievements, statistics, analytics, ads. This
// base class does nothing, for platforms without them.
struct PlatformServices {
  virtual ~PlatformServices() = default;

  // The player has earned an achievement. Called again every few seconds while its condition is met.
  virtual void ClearAchievement(std::string_view /*key*/) {}

  // A new highest value of the player: "Max Luck", "Max Rank", "Rank", "Max Talent" ...
  virtual void Submit(std::string_view /*statsName*/, double /*number*/) {}

  // Analytics events. A custom one has a name and one datum: "Clear action" with the "Name" talk_fatherA.
  virtual void TutorialStart(std::string_view /*tutorialId*/) {}
  virtual void TutorialComplete(std::string_view /*tutorialId*/) {}
  virtual void LevelUp(int /*index*/) {}
  virtual void SubmitCustomEvent(std::string_view /*name*/, std::string_view /*key*/,
                                 std::string_view /*value*/) {}
  virtual void SubmitCustomNumber(std::string_view /*name*/, std::string_view /*key*/, double /*value*/) {}

  // Rewarded videos. The callbacks run on the main thread, possibly long after the call, or never.
  struct AdsShowListener {
    std::function<void()> onStart;
    std::function<void(bool isWatchedToEnd)> onComplete;
    std::function<void(std::string_view message)> onFailure;
  };
  virtual void InitializeAds(std::string_view /*gameId*/, bool /*testMode*/) {}
  virtual void LoadAd(std::string_view /*placement*/, std::function<void()> /*onLoaded*/) {}
  virtual void ShowAd(std::string_view /*placement*/, AdsShowListener /*listener*/) {}

  // Calls `done` when saved files have reached the disk, with an error text if they couldn't be written. In a
  // browser this takes a while.
  virtual void Syncfs(const std::function<void(std::string_view error)>& done) { done({}); }
};
