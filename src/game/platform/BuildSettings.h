#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

// The store, portal or phone that the game is built for.
enum class PlatformKind {
  nothing,
  kongregate,
  itch_io,
  armor_games,
  steam,
  ios,
  android,
  crazy_games,
  host,
  epic_games
};

enum class SettingsKind {
  resources,       // for players
  streamingAssets  // for editing the content: Config.json may switch debug dealings on
};

// The settings of a build: content/BuildSettings.json.
struct BuildSettings {
  PlatformKind platformKind = PlatformKind::armor_games;  // never `nothing`
  SettingsKind settingsKind = SettingsKind::resources;
  std::string settingsPath;      // the folder of the content files inside the content folder
  bool cloudTest = false;        // read the test copies of the published tables
  bool cloudSaveEnabled = true;  // offer to keep saves in the player's account
  std::map<std::string, std::string, std::less<>> addresses;
  std::string adsGameId;  // the id of this build at the ads service

  bool IsMobile() const { return platformKind == PlatformKind::ios || platformKind == PlatformKind::android; }

  // The network addresses that the game uses, by name. Empty: this build doesn't use it.
  std::string_view Address(std::string_view name) const;

  // Without an account service the cloud save and the account's controls are hidden.
  bool OffersCloudSave() const { return cloudSaveEnabled && !Address("account").empty(); }

  // One store's build keeps its saves and settings apart from those of the others.
  std::string_view SaveFolder() const { return platformKind == PlatformKind::epic_games ? "EpicGames" : ""; }
  std::string_view StoredKeySuffix() const { return platformKind == PlatformKind::epic_games ? "_EG" : ""; }
};

// Throws std::runtime_error if the file is missing or wrong.
BuildSettings ReadBuildSettings(const std::filesystem::path& contentFolder);
