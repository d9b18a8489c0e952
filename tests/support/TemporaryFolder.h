#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

// A temporary folder, empty or with a copy of another folder. It is deleted with this object.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "quellmar-test-XXXXXX").string();
    path = mkdtemp(name.data());
  }
  explicit TemporaryFolder(const std::filesystem::path& copyOf) : TemporaryFolder() {
    std::filesystem::copy(copyOf, path, std::filesystem::copy_options::recursive);
  }
  ~TemporaryFolder() { std::filesystem::remove_all(path); }
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  std::filesystem::path path;
};
