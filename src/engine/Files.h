#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The player's files. A file is either there whole or as it was before: a crash or a full disk loses nothing.
// What goes wrong is thrown as std::system_error (std::filesystem::filesystem_error is one).

// None when there is no such file. One that is there but can't be read throws: it is not the same as empty.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// Makes the folder too when it is missing.
void WriteFile(const std::filesystem::path& file, std::string_view content);

// The files in a folder sorted by name, hidden ones left out; empty when there is no such folder.
std::vector<std::filesystem::path> ListFiles(const std::filesystem::path& folder);

// Where the desktop keeps what a program stores for its player: `program` is the folder's name there.
std::filesystem::path DataFolder(std::string_view program);
