#pragma once

#include <functional>
#include <string_view>

// What the store or portal around the game offers: achievements to show, statistics to rank players by. This
// is a place without any of it, as most are: everything can be asked for everywhere, nothing ever fails.
struct PlatformServices {
  virtual ~PlatformServices() = default;

  // The player has earned the achievement of this name. Told again every few seconds while it holds.
  virtual void ClearAchievement(std::string_view /*key*/) {}

  // A new best value of the player: "Max Luck", "Max Rank", "Rank", "Max Talent" ...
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

  // Saved files have reached the disk when `done` is called; an error text tells that they haven't. A browser
  // takes its time over this, elsewhere they are there already.
  virtual void Syncfs(const std::function<void(std::string_view error)>& done) { done({}); }
};
