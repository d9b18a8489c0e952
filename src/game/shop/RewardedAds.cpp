/*
 * Runs the rewarded videos: keeps a cooldown for each row of the table, plays a video through the
 * platform's ads service, and pays the reward. Watch starts the coroutine Show, which has
 * LoadAndStart fetch and begin the video, then waits for as long as the video takes. The service's
 * callbacks and the coroutine meet in a shared Showing: callbacks report to it, and Show polls it
 * each frame. A showing ends in one final state, and only `watched` pays.
 */
#include "game/shop/RewardedAds.h"

#include "engine/Log.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Elements.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/shop/ConsumeItems.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/RewardedVideoKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr std::string_view Placement = "Rewarded_Android";
constexpr double SecondsForTheAdsService = 10;  // of real time: to load a video, and again to start it
constexpr float SecondsOfABoost = 3600;

// The resource also decides how a video pays: Pay counts a bronze chest and uses anything else at
// once. A video without a row here isn't found by Get, so it can't be watched.
constexpr std::pair<RewardedVideoKind, PermanentResourceKind> VideoRewards[] = {
    {RewardedVideoKind::habitPowerUp, PermanentResourceKind::habitPowerUp},
    {RewardedVideoKind::boostAmountUp, PermanentResourceKind::boostAmountUp},
    {RewardedVideoKind::expAmountUp, PermanentResourceKind::expAmountUp},
    {RewardedVideoKind::researchAmountUp, PermanentResourceKind::researchAmountUp},
    {RewardedVideoKind::dropProbabilityUp, PermanentResourceKind::dropProbabilityUp},
    {RewardedVideoKind::bronzeChest, PermanentResourceKind::bronzeChest}};

}  // namespace

RewardedVideo::RewardedVideo(Main& main, RewardedVideoId video, PermanentResourceId reward)
    : ICooldown(main.S.advertisementSave.ad_remainingTime[video]),
      kind(video),
      _main(main),
      _reward(reward) {}

// Doesn't ask whether the cooldown is over: the caller has to, as Show does. A chest raises the
// saved count by one, while a boost starts at once for 3600 seconds and leaves that count alone.
void RewardedVideo::Pay() {
  if (_reward == PermanentResourceKind::bronzeChest) {
    _main.log->Add(Sentence(DomainSentence::YouGotXXX, Name(_reward)));
    _main.S.value_PermanentResource_act[_reward] += 1;
  } else {
    _main.log->Add(Sentence(DomainSentence::Ads_GotConsumableItem, Name(_reward)));
    (*_main.consumeItems)[_reward].UseWithoutCost(SecondsOfABoost);
  }
  ResetTime();
}

std::string RewardedVideo::CooldownText() const {
  return Available() ? Sentence(DomainSentence::CooldownAvailable)
                     : Sentence(DomainSentence::CooldownInavailable, DoubleTimeToDate(RemainTime(), 0));
}

// What the ads service has reported about one video.
struct RewardedAds::Showing {
  // The first two states are open, the other three are final.
  enum class State { requested, playing, watched, skipped, failed };
  State state = State::requested;

  bool IsOver() const { return state != State::requested && state != State::playing; }
  // The first final state stays. After `watched`, the `skipped` or `failed` that may follow when
  // the callbacks are dropped changes nothing.
  void Report(State next) {
    if (!IsOver()) state = next;
  }
};

RewardedAds::RewardedAds(Main& main) : _main(main) {
  // The deque isn't changed after this, so the references that Show holds over many frames stay
  // valid.
  for (const auto& [kind, reward] : VideoRewards) _videos.emplace_back(main, kind, reward);
  // Added before the return below, since the cooldowns run on other platforms too.
  main.timing.Called1psList.Add("RewardedAds", WhenAway::GoesOn, [this](float seconds) {
    for (RewardedVideo& video : _videos) video.ElapseTime(seconds);
  });
  // There are videos only on phones. A save that comes from one may have the tab and its mark.
  if (!main.process.buildSettings.IsMobile()) {
    main.elements->SetIsActive(ElementKind::ads_shop, [] { return false; });
    main.readContainer->At(ReadKind::rewardedAds).ToDismissNotRead = [] { return true; };
    return;
  }
  main.timing.Called1p10sList.Add("RewardedAds", WhenAway::Waits, [this] {
    if (std::ranges::any_of(_videos, &RewardedVideo::Available))
      _main.readContainer->At(ReadKind::rewardedAds).Unread();
  });
}

RewardedVideo* RewardedAds::Get(RewardedVideoId kind) {
  const auto video = std::ranges::find(_videos, kind, &RewardedVideo::kind);
  return video == _videos.end() ? nullptr : &*video;
}

bool RewardedAds::CanWatch(RewardedVideoId kind) {
  const RewardedVideo* video = Get(kind);
  return video && video->Available() && !_isProcessing;
}

void RewardedAds::Watch(RewardedVideoId kind) {
  // CanWatch has already made sure that Get finds the video.
  if (CanWatch(kind)) _main.tasks.Start(Show(*Get(kind)));
}

Task<> RewardedAds::Show(RewardedVideo& video) {
  const auto showing = std::make_shared<Showing>();
  const int processing = _main.windows.ShowProcessing(Name(OtherId(OtherKind::Ads_processing)));
  _isProcessing = true;
  // Stays true if LoadAndStart throws, so that the player sees the general error and not the one
  // for a time-out.
  bool isInTime = true;
  try {
    isInTime = co_await LoadAndStart(showing);
  } catch (const std::exception& error) {
    Debug::Log("RewardedAds", error.what());
    // Without a final state the loop below would never end.
    showing->Report(Showing::State::failed);
  }
  // The flag covers only the fetching. From here on CanWatch depends on the cooldown alone, even
  // while the video plays.
  _isProcessing = false;
  _main.windows.Finish(processing);
  if (!isInTime) _main.windows.ShowFixedWidth(Name(OtherId(OtherKind::Ads_error_timeout)));

  // A video that starts after the time-out still pays.
  while (!showing->IsOver()) co_await Scheduler::NextFrame();
  // Available is asked again because two showings of one video can overlap: the first to pay
  // starts the cooldown, and the second then pays nothing.
  if (showing->state == Showing::State::watched && video.Available()) {
    video.Pay();
    // Asks for the next video early. The empty callback doesn't raise _isLoaded, so the next
    // showing still waits for a callback of its own.
    _main.process.platform->LoadAd(Placement, [] {});
  } else if (showing->state == Showing::State::failed && isInTime) {
    // After a time-out the player has already been told, hence the test of isInTime.
    _main.windows.ShowFixedWidth(Name(OtherId(OtherKind::Ads_error)));
  }
}

Task<bool> RewardedAds::LoadAndStart(std::shared_ptr<Showing> showing) {
  using State = Showing::State;
  // The service holds it: once the last callback is dropped, nothing more will be reported.
  const std::shared_ptr<Showing> listener(showing.get(), [showing](Showing*) {
    // This deleter frees nothing, as the captured `showing` owns the object. It runs when this
    // function and the callbacks have let go of `listener`: a video that was playing counts as
    // skipped, one that never began as failed.
    showing->Report(showing->state == State::playing ? State::skipped : State::failed);
  });
  PlatformServices& service = *_main.process.platform;
  // A load that ends after the time-out still raises the flag, and the next attempt then goes on
  // without waiting.
  if (!*_isLoaded) service.LoadAd(Placement, [isLoaded = _isLoaded] { *isLoaded = true; });
  co_await Scheduler::WaitUntil([&] { return *_isLoaded; }, SecondsForTheAdsService);
  // Takes the flag back, since one load is good for one showing. On this return `listener` goes
  // too and reports `failed`, which ends the loop in Show.
  if (!std::exchange(*_isLoaded, false)) co_return false;

  service.ShowAd(Placement, {.onStart = [listener] { listener->Report(State::playing); },
                             .onComplete =
                                 [listener](bool isWatchedToEnd) {
                                   listener->Report(isWatchedToEnd ? State::watched : State::skipped);
                                 },
                             .onFailure =
                                 [listener](std::string_view message) {
                                   Debug::Log("RewardedAds", message);
                                   listener->Report(State::failed);
                                 }});
  // A failure also ends the wait and returns true, so that Show reports an error. False means that
  // nothing was heard for ten seconds; the callbacks still hold `listener`, and Show goes on
  // waiting for them.
  co_await Scheduler::WaitUntil([&] { return showing->state != State::requested; }, SecondsForTheAdsService);
  co_return showing->state != State::requested;
}
