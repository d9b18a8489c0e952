#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/Task.h"
#include "kinds/generated/Ids.h"

struct CloudDataSave;
struct Process;

// A published table: comma-separated text whose first cell is its version.
struct CloudData {
  std::string Text;
  int Version = 0;  // 0: the text has none
  bool operator==(const CloudData&) const = default;
};

std::optional<int> TableVersion(std::string_view text);

// The tables that can change without a new version of the game: the supporters and the reward codes. Each is
// downloaded once per process, and the newest copy is kept in the save for starts without a network.
class CloudDataContainer {
 public:
  explicit CloudDataContainer(const Process& process) : _process(process) {}

  // The address of the table; empty if this build has none.
  std::string_view Url(CloudId kind) const;

  // Starts the downloads. One that fails is not tried again, and the player isn't told.
  void Load(Scheduler& tasks);
  bool HasDownloaded(CloudId kind) const { return _downloaded.contains(kind); }

  // The newer of the downloaded and the saved copy.
  std::optional<CloudData> TryGet(CloudId kind, const CloudDataSave& save) const;
  // Copies the downloads into the save, except over a newer copy.
  void Save(CloudDataSave& save) const;

 private:
  bool IsTest() const;
  Task<> Download(CloudId kind);

  const Process& _process;
  std::map<CloudId, CloudData> _downloaded;
};
