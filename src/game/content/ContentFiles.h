#pragma once

#include <array>
#include <deque>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "game/texts/TextTables.h"
#include "kinds/generated/Ids.h"

class ContentReport;

struct ContentFile {
  std::string name;  // with extension, and with the chapter's folder if it is in one
  std::string text;
};

// All files of the game's content, sorted by purpose. Config.json names the folders, MasterDataPath.json how
// the file names of each table begin, TranslationPath.json which files hold the texts of which identifiers.
// Each folder in Chapters adds tables, texts and replacements, laid out like the shared ones.
struct ContentFiles {
  struct TextTable {
    TextKindId kind;
    TextTables::Form form;
  };
  struct Translation {
    ContentFile file;
    std::vector<TextTable> tables;  // one file may hold the texts of several kinds
  };

  std::deque<ContentFile> masterData;
  std::array<std::vector<const ContentFile*>, SettingId::Length> tables;  // [SettingKind]
  std::vector<Translation> translations;
  std::vector<ContentFile> words;    // texts of the interface, see Word.h
  ContentFile uniqueEquipmentNames;  // empty if there is none
  std::vector<ContentFile> diagrams;
  ContentFile storyFlow;                     // the map of the story
  std::vector<ContentFile> replacements;     // the shared one first, then those of the chapters
  std::optional<ContentFile> debugDealings;  // only while debugging is on, see MasterData::debugDealings
};

ContentFiles ReadContentFiles(const std::filesystem::path& folder, ContentReport& report);
