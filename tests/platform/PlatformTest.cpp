/*
 * Checks how the build settings are read from JSON: the shipped file, the defaults, the values
 * that depend on the platform, and input that must be refused.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "game/platform/BuildSettings.h"
#include "support/Folders.h"
#include "support/TemporaryFolder.h"

namespace {

BuildSettings Read(std::string_view json) {
  const TemporaryFolder folder;
  // The unnamed stream closes at the end of this statement, so the text is written before it is
  // read back.
  std::ofstream(folder.path / "BuildSettings.json") << json;
  return ReadBuildSettings(folder.path);
}

}  // namespace

TEST(Platform, TheShippedSettingsAreValid) {
  const BuildSettings settings = ReadBuildSettings(ShippedContent());
  EXPECT_EQ(settings.platformKind, PlatformKind::itch_io);
  EXPECT_FALSE(settings.IsMobile());
  // An unknown address is an empty string, not an error.
  EXPECT_EQ(settings.Address("nowhere"), "");
}

TEST(Platform, ReadsThePlatformKind) {
  // A missing kind and the kind nothing both end up as armor_games.
  EXPECT_EQ(Read("{}").platformKind, PlatformKind::armor_games);
  EXPECT_EQ(Read(R"({"platformKind":"nothing"})").platformKind, PlatformKind::armor_games);
  EXPECT_TRUE(Read(R"({"platformKind":"ios"})").IsMobile());
  EXPECT_TRUE(Read(R"({"platformKind":"android"})").IsMobile());

  const BuildSettings epic =
      Read(R"({"platformKind":"epic_games","addresses":{"time":"http://localhost/now"}})");
  EXPECT_EQ(epic.StoredKeySuffix(), "_EG");
  EXPECT_EQ(epic.SaveFolder(), "EpicGames");
  EXPECT_EQ(epic.Address("time"), "http://localhost/now");

  // An unknown kind, a cloudTest value that can't be used and broken JSON throw instead of falling
  // back to defaults.
  EXPECT_THROW(Read(R"({"platformKind":"toaster"})"), std::runtime_error);
  EXPECT_THROW(Read(R"({"cloudTest":"perhaps"})"), std::runtime_error);
  EXPECT_THROW(Read("{"), std::runtime_error);
}
