#pragma once

#include <filesystem>

// Claims a folder for this program while the object lives. The system lifts the claim when the program ends
// in whatever way, so one that was killed holds nobody up.
class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);  // makes the folder when it is missing
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  // False also where nothing can be locked: a missing or read-only disk is no reason not to play.
  bool IsHeldByAnother() const { return _isHeldByAnother; }

 private:
  int _descriptor = -1;
  bool _isHeldByAnother = false;
};
