#pragma once

#include <filesystem>

// The checkout that the tests were built from, and the content that ships with it.
std::filesystem::path SourceFolder();
std::filesystem::path ShippedContent();
