#pragma once

#include <filesystem>
#include <memory>

#include "game/content/ContentReport.h"

class TextTables;
struct ContentWords;
struct MasterData;

// The content, read from its files. If the report has errors, the game must not be started with it.
struct LoadedContent {
  std::shared_ptr<const MasterData> masterData;
  std::shared_ptr<const TextTables> texts;
  ContentReport report;
};

// Reads all files in this order: the names of content, the texts, the tables, the features' patches, the
// diagrams.
LoadedContent LoadContent(const std::filesystem::path& folder, const ContentWords& words);
