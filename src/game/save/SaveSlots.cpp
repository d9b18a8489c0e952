#include "game/save/SaveSlots.h"

#include "engine/DateTime.h"
#include "engine/Encoding.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/StoredSettings.h"
#include "engine/Text.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveString.h"
#include "game/save/Version.h"

namespace fs = std::filesystem;

namespace {

// Older versions kept the manual save among the settings, under this key.
constexpr const char* OldManualKey = "full_ver";
// Finds it even among damaged settings, where its key may have a wrong byte. A save is two texts in base64
// with a # between, and longer than any other setting, such as the name of a folder.
std::string OldManualIn(const StoredSettings& settings) {
  if (const std::string& old = settings.GetString(OldManualKey); !old.empty()) return old;
  constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  constexpr size_t leastLength = 5000;
  for (const auto& [key, value] : settings.All()) {
    if (value.size() < leastLength) continue;
    std::string text = value;
    std::erase(text, '\\');  // the escape character of the settings; none is in a save
    const size_t middle = text.find('#');
    if (middle == std::string::npos) continue;
    const size_t last = text.find_last_not_of('=', middle - 1);
    const size_t before = text.find_last_not_of(letters, last);
    const size_t end = text.find_first_not_of('=', text.find_first_not_of(letters, middle + 1));
    text = text.substr(before + 1, end - before - 1);
    if (text.size() >= leastLength) return text;
  }
  return "";
}

constexpr const char* OtherVersion = "otherVersion";  // in the name of a save that was set aside

fs::path FileOf(const fs::path& folder, SaveSlot slot) {
  switch (slot) {
    case SaveSlot::automatic:
      return folder / "userdata.dat";
    case SaveSlot::manual:
      return folder / "full_ver.dat";
    case SaveSlot::newBackup:
      return folder / "NewDataBackUp.dat";
    case SaveSlot::longestBackup:
      return folder / "LongestBackUp.dat";
  }
  return {};
}

// An unused name such as userdata.damaged_2025_01_31_18_05_09.dat.
fs::path UnusedName(const fs::path& file, const char* why) {
  const std::string name =
      file.stem().string() + "." + why + DateTime::UtcNow().ToLocal().ToString("_yyyy_MM_dd_HH_mm_ss");
  fs::path unused = file.parent_path() / (name + ".dat");
  for (int i = 2; fs::exists(unused); i++)
    unused = file.parent_path() / (name + "_" + std::to_string(i) + ".dat");
  return unused;
}

SlotContent Damaged(std::string why) {
  return {.state = SlotContent::State::damaged, .damage = std::move(why)};
}

}  // namespace

SlotContent ReadSave(std::string_view text) {
  SaveDocuments read;
  if (std::string damage = FromSaveString(text, read); !damage.empty()) return Damaged(std::move(damage));
  const bool canLoad = CanLoad(*read.save);
  return {canLoad ? SlotContent::State::available : SlotContent::State::otherVersion, std::move(read.save),
          std::move(read.saveR), ""};
}

SlotContent ReadSaveFile(const fs::path& file) try {
  if (fs::file_size(file) > size_t{100} << 20) return Damaged("too long for a save");
  return ReadSave(Trim(ToUtf8(ReadFile(file).value_or(""))));
} catch (const std::exception& error) {
  return Damaged(error.what());
}

SaveSlots::SaveSlots(fs::path folder, StoredSettings& settings)
    : _folder(std::move(folder)), _settings(settings) {
  try {
    const fs::path file = FileOf(_folder, SaveSlot::manual);
    const std::string old = fs::exists(file) ? _settings.GetString(OldManualKey) : OldManualIn(_settings);
    if (old.empty()) return;
    if (!fs::exists(file))
      WriteFile(file, old);
    else if (ReadFile(file) != old)  // an older version has run again since, and has saved there
      WriteFile(UnusedName(file, OtherVersion), old);
    _settings.SetString(OldManualKey, "");
  } catch (const std::exception& error) {
    Debug::Log("SaveSlots", error.what());  // ReadText finds it where it is
  }
}

std::optional<std::string> SaveSlots::ReadText(SaveSlot slot) const {
  if (auto text = ReadFile(FileOf(_folder, slot))) return text;
  std::string old = slot == SaveSlot::manual ? OldManualIn(_settings) : "";
  return old.empty() ? std::nullopt : std::optional(std::move(old));
}

SlotContent SaveSlots::Read(SaveSlot slot) const try {
  const std::optional<std::string> text = ReadText(slot);
  return text ? ReadSave(*text) : SlotContent();
} catch (const std::exception& error) {
  return Damaged(error.what());
}

fs::path SaveSlots::SetAside() const {
  fs::path last;  // by name: an autosave, if there is one
  for (fs::path& file : ListFiles(_folder))
    if (file.filename().string().find(std::string(".") + OtherVersion) != std::string::npos)
      last = std::move(file);
  return last;
}

void SaveSlots::Write(SaveSlot slot, std::string_view text) {
  KeepWhatCannotBeLoaded(slot);
  WriteFile(FileOf(_folder, slot), text);
}

void SaveSlots::KeepWhatCannotBeLoaded(SaveSlot slot) {
  bool& isOurs = _isOurs[static_cast<int>(slot)];
  if (isOurs) return;
  using State = SlotContent::State;
  const State state = Read(slot).state;
  if (state == State::damaged || state == State::otherVersion) {
    const fs::path file = FileOf(_folder, slot);
    const fs::path kept = UnusedName(file, state == State::otherVersion ? OtherVersion : "damaged");
    std::optional<std::string> text;
    try {
      text = ReadText(slot);
    } catch (const std::exception&) {  // a bad sector, or no permission
    }
    // A copy, since the slot must not be empty if the new save can't be written.
    if (text)
      WriteFile(kept, *text);
    else
      fs::rename(file, kept);
    Debug::Log("SaveSlots", "kept as " + kept.string());
  }
  isOurs = true;
}
