#include "engine/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <utility>

namespace fs = std::filesystem;

namespace {

[[noreturn]] void Fail(const char* what, const fs::path& file) {
  throw fs::filesystem_error(what, file, std::error_code(errno, std::generic_category()));
}

class OpenFile {
 public:
  OpenFile(const fs::path& file, int flags) : _fd(open(file.c_str(), flags | O_CLOEXEC, 0644)) {}
  ~OpenFile() {
    if (_fd >= 0) close(_fd);
  }
  OpenFile(OpenFile&& other) noexcept : _fd(std::exchange(other._fd, -1)) {}
  explicit operator bool() const { return _fd >= 0; }
  operator int() const { return _fd; }

 private:
  int _fd;
};

// Whether the open file is still the one with this name.
bool IsAt(int fd, const fs::path& file) {
  struct stat open, named;
  return fstat(fd, &open) == 0 && stat(file.c_str(), &named) == 0 && open.st_ino == named.st_ino &&
         open.st_dev == named.st_dev;
}

// What a link points at, so that a file that the player has moved elsewhere is replaced there.
fs::path Target(fs::path file) {
  for (int links = 0; links < 40 && fs::is_symlink(file); links++)
    file = file.parent_path() / fs::read_symlink(file);
  return file;
}

// Two running games may write the same file: the second waits for the first.
OpenFile OpenAlone(const fs::path& file) {
  for (;;) {
    OpenFile out(file, O_WRONLY | O_CREAT);
    if (!out) Fail("cannot create", file);
    flock(out, LOCK_EX);              // fails on a disk without locks, which is all right
    if (IsAt(out, file)) return out;  // else the first game has renamed the file that was opened
  }
}

}  // namespace

std::optional<std::string> ReadFile(const fs::path& file) {
  const OpenFile in(file, O_RDONLY);
  if (!in && errno == ENOENT) return std::nullopt;
  if (!in) Fail("cannot open", file);
  std::string content;
  char buffer[64 * 1024];
  for (;;) {
    const ssize_t count = read(in, buffer, sizeof buffer);
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail("cannot read", file);
    if (count == 0) return content;
    content.append(buffer, static_cast<size_t>(count));
  }
}

void WriteFile(const fs::path& name, std::string_view content, const std::function<void()>& beforeReplacing) {
  const fs::path file = Target(name);
  const fs::path folder = file.has_parent_path() ? file.parent_path() : fs::path(".");
  fs::create_directories(folder);
  fs::path unfinished = file;
  unfinished += ".new";
  const OpenFile out = OpenAlone(unfinished);
  try {
    if (ftruncate(out, 0) != 0) Fail("cannot write", unfinished);
    while (!content.empty()) {
      const ssize_t count = write(out, content.data(), content.size());
      if (count < 0 && errno == EINTR) continue;
      if (count < 0) Fail("cannot write", unfinished);
      content.remove_prefix(static_cast<size_t>(count));
    }
    if (fsync(out) != 0) Fail("cannot write", unfinished);
    if (beforeReplacing) beforeReplacing();
    fs::rename(unfinished, file);
  } catch (...) {
    unlink(unfinished.c_str());  // frees the space if the disk is full
    throw;
  }
  if (const OpenFile in(folder, O_RDONLY | O_DIRECTORY); in) fsync(in);  // writes the new name to the disk
}

std::vector<fs::path> ListFiles(const fs::path& folder) {
  std::vector<fs::path> files;
  if (!fs::exists(folder)) return files;
  for (const auto& entry : fs::directory_iterator(folder))
    if (entry.is_regular_file() && !entry.path().filename().native().starts_with('.') &&
        entry.path().extension() != ".meta")
      files.push_back(entry.path());
  std::sort(files.begin(), files.end());
  return files;
}

fs::path DataFolder(std::string_view program) {
  const char* data = std::getenv("XDG_DATA_HOME");
  if (data && *data == '/') return fs::path(data) / program;
  const char* home = std::getenv("HOME");
  return fs::path(home ? home : ".") / ".local/share" / program;
}
