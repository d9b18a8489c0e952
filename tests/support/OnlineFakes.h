#pragma once

#include <chrono>
#include <functional>
#include <optional>
#include <thread>

#include "game/platform/PlatformServices.h"

// An ads service whose behaviour the test sets.
struct ScriptedAds : PlatformServices {
  bool loads = true, throwsOnShow = false;
  int shown = 0;
  std::optional<AdsShowListener> listener;  // of the last video

  void LoadAd(std::string_view, std::function<void()> onLoaded) override {
    if (loads) onLoaded();
  }
  void ShowAd(std::string_view, AdsShowListener of) override {
    if (throwsOnShow) throw std::runtime_error("no screen");
    ++shown;
    listener = std::move(of);
  }
};

// Runs frames until the condition holds, for tests with real connections. Returns false after 60 seconds.
inline bool RunUntil(const std::function<void()>& frame, const std::function<bool()>& isThere) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
  while (!isThere()) {
    if (std::chrono::steady_clock::now() > end) return false;
    frame();
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
  }
  return true;
}
