#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Reads and writes the player's files. After a crash or on a full disk a file has either its old or its new
// content, never a part. Failures are thrown as std::system_error (std::filesystem::filesystem_error is one).

// nullopt if there is no such file. Throws if it is there but can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// Creates missing folders. If `file` is a link, what it points at is written. `beforeReplacing` is called
// once the new content is on the disk, while no other running game can write the file; if it throws, the old
// content stays.
void WriteFile(const std::filesystem::path& file, std::string_view content,
               const std::function<void()>& beforeReplacing = {});

// The files in a folder sorted by name, without hidden ones and "*.meta"; empty when there is no such folder.
std::vector<std::filesystem::path> ListFiles(const std::filesystem::path& folder);

// The user's data folder of a program: $XDG_DATA_HOME/program, or ~/.local/share/program.
std::filesystem::path DataFolder(std::string_view program);
