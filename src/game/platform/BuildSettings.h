#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

// The store, portal or phone that a copy of the game is made for. It is told, never guessed.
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
  resources,       // the players' copy
  streamingAssets  // the content lies open to be changed: debug dealings may be switched on in Config.json
};

// What is decided when a copy of the game is made: content/BuildSettings.json.
struct BuildSettings {
  PlatformKind platformKind = PlatformKind::armor_games;  // never `nothing`
  SettingsKind settingsKind = SettingsKind::resources;
  std::string settingsPath;      // the folder of the content files inside the content folder
  bool cloudTest = false;        // read the test copies of the published tables
  bool cloudSaveEnabled = true;  // offer to keep saves in the player's account
  std::map<std::string, std::string, std::less<>> addresses;
  std::string adsGameId;  // under which this platform's copy is registered with the ads service

  bool IsMobile() const { return platformKind == PlatformKind::ios || platformKind == PlatformKind::android; }

  // The pages that the game asks on the network, by name. Empty: the copy does without.
  std::string_view Address(std::string_view name) const;

  // Without an account service the cloud save and the account's controls are hidden.
  bool OffersCloudSave() const { return cloudSaveEnabled && !Address("account").empty(); }

  // One store's copy keeps its saves and its remembered settings apart from those of the others.
  std::string_view SaveFolder() const { return platformKind == PlatformKind::epic_games ? "EpicGames" : ""; }
  std::string_view StoredKeySuffix() const { return platformKind == PlatformKind::epic_games ? "_EG" : ""; }
};

// Throws std::runtime_error when the file is missing or wrong: a copy without it is broken.
BuildSettings ReadBuildSettings(const std::filesystem::path& contentFolder);
