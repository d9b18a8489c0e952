/*
 * Reads a build's settings from a JSON file and looks up its network addresses by name. The reader
 * starts from the struct's defaults and replaces those whose keys are present. Enum values are
 * written as names, which are turned into values by their position in a table.
 */
#include "game/platform/BuildSettings.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace {

// A name's position is its PlatformKind value, so both lists must keep the same order: "steam" is
// at 4, as in the enum.
constexpr std::string_view platforms[] = {"nothing", "kongregate",  "itch_io", "armor_games", "steam", "ios",
                                          "android", "crazy_games", "host",    "epic_games"};
constexpr std::string_view settingsKinds[] = {"resources", "streamingAssets"};

template <class Enum, std::size_t count>
Enum Named(const std::string_view (&names)[count], const std::string& name) {
  for (std::size_t i = 0; i < count; ++i) {
    if (names[i] == name) return static_cast<Enum>(i);
  }
  throw std::runtime_error("\"" + name + "\" is unknown");
}

}  // namespace

// The result points into the map's own string, so it must not outlive these settings.
std::string_view BuildSettings::Address(std::string_view name) const {
  const auto found = addresses.find(name);
  return found == addresses.end() ? std::string_view() : found->second;
}

BuildSettings ReadBuildSettings(const std::filesystem::path& contentFolder) {
  const auto file = contentFolder / "BuildSettings.json";
  try {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("can't be opened");
    const auto json = nlohmann::json::parse(stream);

    BuildSettings settings;
    settings.platformKind = Named<PlatformKind>(platforms, json.value("platformKind", "nothing"));
    // A missing key also reads as "nothing", so both cases end as armor_games.
    if (settings.platformKind == PlatformKind::nothing) settings.platformKind = PlatformKind::armor_games;
    settings.settingsKind = Named<SettingsKind>(settingsKinds, json.value("settingsKind", "resources"));
    settings.settingsPath = json.value("settingsPath", settings.settingsPath);
    settings.cloudTest = json.value("cloudTest", settings.cloudTest);
    settings.cloudSaveEnabled = json.value("cloudSaveEnabled", settings.cloudSaveEnabled);
    settings.addresses = json.value("addresses", settings.addresses);
    settings.adsGameId = json.value("adsGameId", settings.adsGameId);
    return settings;
  } catch (const std::exception& error) {
    // Parse errors, wrong types and unknown names all arrive here and get the file's path in
    // front.
    throw std::runtime_error(file.string() + ": " + error.what());
  }
}
