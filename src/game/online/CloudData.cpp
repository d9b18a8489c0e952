/*
 * Fetches the published tables in the background, keeps them in memory and merges them with the
 * copies in the save by version number. Load starts one download per table that has an address;
 * TryGet and Save may run before it ends and then use what is there. Test and product copies have
 * separate places in the save, so neither replaces the other.
 */
#include "game/online/CloudData.h"

#include "engine/Log.h"
#include "engine/Text.h"
#include "engine/Web.h"
#include "game/Process.h"
#include "game/save/OnlineSave.h"
#include "game/texts/PlainText.h"

namespace {
constexpr size_t LongestTable = 1u << 20;  // bytes; every save carries a copy
constexpr double SecondsForATable = 60;
}  // namespace

std::optional<int> TableVersion(std::string_view text) {
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);  // byte-order mark
  // Without a comma the whole text is tried as the version.
  return ParseInt(text.substr(0, text.find(',')));
}

bool CloudDataContainer::IsTest() const { return IsDeveloperBuild && _process.buildSettings.cloudTest; }

std::string_view CloudDataContainer::Url(CloudId kind) const {
  return _process.buildSettings.Address(std::string(kind.Name()) + (IsTest() ? "Test" : ""));
}

void CloudDataContainer::Load(Scheduler& tasks) {
  for (const CloudId kind : CloudId::All()) {
    if (!Url(kind).empty()) tasks.Start(Download(kind));
  }
}

Task<> CloudDataContainer::Download(CloudId kind) {
  const HttpRequest request{
      .url = std::string(Url(kind)), .secondsToWait = SecondsForATable, .longestAnswer = LongestTable};
  try {
    const std::string text = co_await _process.web->Send(request);
    const std::optional<int> version = TableVersion(text);
    if (!version) Debug::Log("CloudData", "Couldn't parse the version data of " + request.url);
    // A table without a readable version is stored empty with version 0, so it counts as
    // downloaded but loses to a saved copy with a positive version. A failed request stores
    // nothing.
    _downloaded[kind] = version ? CloudData{ValidUtf8(text), *version} : CloudData{};
  } catch (const HttpFailure& failure) {
    Debug::Log("CloudData", request.url + ": " + PlainText(failure.what(), 200));
  }
}

std::optional<CloudData> CloudDataContainer::TryGet(CloudId kind, const CloudDataSave& save) const {
  const SerializableCloudData& saved = (IsTest() ? save.test : save.product)[kind];
  const bool isSaved = saved.version != 0;
  const auto downloaded = _downloaded.find(kind);
  // On equal versions the download wins: 5 against a saved 5 is taken, against 7 it is not.
  if (downloaded != _downloaded.end() && (!isSaved || downloaded->second.Version >= saved.version))
    return downloaded->second;
  if (isSaved) return CloudData{saved.text, saved.version};
  return std::nullopt;
}

void CloudDataContainer::Save(CloudDataSave& save) const {
  for (const auto& [kind, data] : _downloaded) {
    SerializableCloudData& saved = (IsTest() ? save.test : save.product)[kind];
    if (data.Version >= saved.version) saved = {data.Version, data.Text};
  }
}
