/*
 * Holds an exclusive flock on the folder's descriptor from the constructor until the destructor
 * closes it.
 */
#include "engine/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

FolderLock::FolderLock(const std::filesystem::path& folder) {
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  _descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // LOCK_NB makes flock fail at once instead of waiting.
  _isHeldByAnother = _descriptor >= 0 && flock(_descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
  if (_descriptor >= 0) close(_descriptor);
}
