#pragma once

#include <filesystem>
#include <memory>

#include "game/content/ContentReport.h"

class TextTables;
struct ContentWords;
struct MasterData;

// The content, read from its files. While the report has errors the game must not start with it: something
// would be missing somewhere, hours into the story.
struct LoadedContent {
  std::shared_ptr<const MasterData> masterData;
  std::shared_ptr<const TextTables> texts;
  ContentReport report;
};

// Reads everything anew, in this order: what things are called, the texts, the tables, the features' patches,
// the diagrams.
LoadedContent LoadContent(const std::filesystem::path& folder, const ContentWords& words);
