#pragma once

#include <filesystem>
#include <span>
#include <string>

#include "support/Folders.h"
#include "support/player/PlayStyle.h"

// The command line of quellmar_playthrough.
struct Options {
  // Throws std::invalid_argument for what it doesn't understand.
  static Options Read(std::span<char*> arguments);
  static const char* const Usage;

  autoplay::PlayStyle style{.seed = 1};
  static constexpr int StoryLives = 9;
  int lives = 19;        // and ten hard modes
  int untilChapter = 0;  // 0: none
  std::string untilStep;
  double hours = 1000, patience = 5;
  std::filesystem::path content = ShippedContent(), from, saves, report, plot;
  int trace = 0;  // 1: events; 2: also the current work and goal
  bool tellsNeverMet = false, wantsHelp = false;
};
