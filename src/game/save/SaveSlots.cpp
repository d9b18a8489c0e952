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
// One store's build appends this to its keys, in the same file.
constexpr const char* StoreSuffix = "_EG";
// Finds it even among damaged settings, where its key may have a wrong byte. A save is two texts in base64
// with a # between, and longer than any other setting, such as the name of a folder.
std::string OldManualIn(const StoredSettings& settings) {
  if (const std::string& old = settings.GetString(OldManualKey); !old.empty()) return old;
  constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  constexpr size_t leastLength = 5000;
  for (const auto& [key, value] : settings.All()) {
    if (value.size() < leastLength) continue;
    if (key == OldManualKey || key == std::string(OldManualKey) + StoreSuffix) continue;  // another build's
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

// In the names of files that were set aside: a save of another version of the game, or another version of
// what the slot held; and what can't be read.
constexpr const char* OtherVersion = "otherVersion";
constexpr const char* Damage = "damaged";

size_t Index(SaveSlot slot) { return static_cast<size_t>(slot); }
size_t HashOf(std::string_view text) { return std::hash<std::string_view>()(text); }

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

// The seconds between two saves of a game in which it wasn't played. Below 0 if it was played for longer than
// has passed: then each is of another device.
double Pause(const Save& before, const Save& after) {
  const double clock =
      DateTime::UtcFromStored(after.lastLocalTime) - DateTime::UtcFromStored(before.lastLocalTime);
  return clock - (after.allTime - before.allTime);
}

// Whether the game that wrote `before` has gone on without a pause. On another device it saves every few
// minutes, and a file for each of them would fill a synced folder.
bool IsContinued(const Save& before, const Save& after) {
  return MayGoOnFrom(before, after) && std::abs(Pause(before, after)) < 10;
}

SlotContent Damaged(std::string why) {
  return {.state = SlotContent::State::damaged, .damage = std::move(why)};
}

}  // namespace

bool MayGoOnFrom(const Save& before, const Save& after) {
  constexpr double error = 60;  // between the clocks of two devices
  return after.birthDate == before.birthDate && after.allTime >= before.allTime &&
         Pause(before, after) > -error;
}

double SecondsLost(const Save& game, const Save* successor) {
  if (!successor) return game.allTime;
  if (MayGoOnFrom(game, *successor)) return 0;
  return MayGoOnFrom(*successor, game) ? game.allTime - successor->allTime : game.allTime;
}

SlotContent ReadSave(const std::string& text) try {
  SaveDocuments read;
  if (std::string damage = FromSaveString(Trim(ToUtf8(text)), read); !damage.empty())
    return Damaged(std::move(damage));
  const bool canLoad = CanLoad(*read.save);
  return {canLoad ? SlotContent::State::available : SlotContent::State::otherVersion, std::move(read.save),
          std::move(read.saveR), "", HashOf(text)};
} catch (const std::exception& error) {
  return Damaged(error.what());
}

SlotContent ReadSaveFile(const fs::path& file) try {
  if (fs::file_size(file) > size_t{100} << 20) return Damaged("too long for a save");
  return ReadSave(ReadFile(file).value_or(""));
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

SlotContent SaveSlots::Offer(SaveSlot slot) {
  SlotContent saved = Read(slot);
  if (saved.state == SlotContent::State::available) _known[Index(slot)] = saved.hash;
  return saved;
}

SaveSlots::Kept SaveSlots::SetAside() const {
  Kept longest;
  for (const fs::path& file : ListFiles(_folder)) {
    if (file.filename().string().find(std::string(".") + OtherVersion) == std::string::npos) continue;
    const auto save = ReadSaveFile(file).save;
    if (save && !(longest.save && save->allTime < longest.save->allTime)) longest = {file, save};
  }
  return longest;
}

void SaveSlots::Write(SaveSlot slot, std::string_view text) {
  WriteFile(FileOf(_folder, slot), text, [&] { SetAsideWhatIsUnknown(slot); });
  _known[Index(slot)] = HashOf(text);
}

void SaveSlots::Keep(SaveSlot slot) { _known[Index(slot)] = 0; }

void SaveSlots::SetAsideWhatIsUnknown(SaveSlot slot) {
  const fs::path file = FileOf(_folder, slot);
  std::optional<std::string> text;
  try {
    text = ReadText(slot);
  } catch (const std::exception&) {  // a bad sector, or no permission
    const fs::path there = fs::canonical(file);
    return fs::rename(there, UnusedName(there, Damage));
  }
  if (!text || HashOf(*text) == _known[Index(slot)]) return;

  const SlotContent saved = ReadSave(*text);
  Kept& kept = _kept[Index(slot)];
  if (!saved.save || !kept.save || !IsContinued(*kept.save, *saved.save))
    kept.file = UnusedName(file, saved.save ? OtherVersion : Damage);
  kept.save = saved.save;
  // A copy, since the slot must not be empty if the program ends now.
  WriteFile(kept.file, *text);
  Debug::Log("SaveSlots", "kept as " + kept.file.string());
}
