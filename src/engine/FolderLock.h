#pragma once

#include <filesystem>

// Locks a folder for this program while the object exists, so that two running games don't use the same
// saves. The system releases the lock when the program ends, also when it was killed.
class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);  // creates the folder if it is missing
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  // Also false if the folder can't be locked at all, as on a missing or read-only disk: the game runs anyway.
  bool IsHeldByAnother() const { return _isHeldByAnother; }

 private:
  int _descriptor = -1;
  bool _isHeldByAnother = false;
};
