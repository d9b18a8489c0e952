/*
 * Reads the content folder into memory as texts, each with a name for use in reports, and sorts
 * them by purpose without parsing the tables themselves. Config.json comes first, since its
 * settings name the folders. Then the chapters are listed, because the steps for tables,
 * translations and replacements go through them. MasterDataPath.json and TranslationPath.json link
 * the files already read to tables and kinds of text. Problems go to the ContentReport and reading
 * carries on, so that one start can show many of them.
 */
#include "game/content/ContentFiles.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "engine/Text.h"
#include "game/content/ContentReport.h"
#include "kinds/generated/SettingKind.h"
#include "kinds/generated/TextKindKind.h"

namespace {

namespace fs = std::filesystem;
using Names = std::map<std::string, std::string>;

// In bytes: 64 MiB, or 67,108,864.
constexpr size_t LargestFile = 64 << 20;

// Some spreadsheets save in another encoding than UTF-8, which would garble all texts that aren't English.
bool IsUtf8(std::string_view text) {
  for (size_t i = 0; i < text.size();) {
    const auto c = static_cast<unsigned char>(text[i++]);
    if (c < 0x80) continue;
    // The first byte of a letter tells how many bytes follow. "é" is C3 A9 in UTF-8: C3 asks for
    // one more, and A9 has the form 10xxxxxx that the loop below wants. In Latin-1 it is the
    // single byte E9, which asks for two more, so a plain letter after it gives the encoding away.
    // Bytes that can't begin a letter give 0.
    const int more = c >= 0xC2 && c < 0xE0 ? 1 : c >= 0xE0 && c < 0xF0 ? 2 : c >= 0xF0 && c < 0xF5 ? 3 : 0;
    if (more == 0 || i + more > text.size()) return false;
    for (const size_t end = i + more; i < end; ++i) {
      if ((text[i] & 0xC0) != 0x80) return false;
    }
  }
  return true;
}

class Reader {
 public:
  Reader(fs::path folder, ContentReport& report) : _folder(std::move(folder)), _report(report) {}

  ContentFiles ReadAll() {
    ContentFiles files;
    _config = Json<Names>("Config.json");
    // Without settings no folder can be located, and going on would only add an error for each
    // key.
    if (_config.empty()) return files;
    // Must come before the tables, translations and replacements, which would otherwise get the
    // shared files alone.
    FindChapters();
    ReadTables(files);
    ReadTranslations(files);
    if (const fs::path folder = Folder("flow"); !folder.empty()) {
      for (const fs::path& path : ListFiles(folder)) files.diagrams.push_back(Read(path));
    }
    for (const fs::path& path : ListFiles(_folder / "Words")) files.words.push_back(Read(path));
    if (const fs::path map = _folder / "StoryFlow.drawio"; fs::exists(map)) files.storyFlow = Read(map);
    const fs::path uniqueEquipmentNames = _folder / "UniqueEquipmentNames.csv";
    // A missing file is allowed here and leaves an empty text under the usual name, without a
    // report.
    files.uniqueEquipmentNames = fs::exists(uniqueEquipmentNames)
                                     ? Read(uniqueEquipmentNames)
                                     : ContentFile{uniqueEquipmentNames.filename(), {}};
    ReadReplacements(files);
    // Config.json holds texts only, so the switch is the text "true" in quotes, in upper or lower
    // case.
    if (EqualsIgnoringCase(Trim(Setting("debugIsOn")), "true")) files.debugDealings = Find("debugFile");
    return files;
  }

 private:
  void FindChapters() {
    // With an error code, a missing Chapters folder gives an empty loop instead of an exception,
    // so content without chapters is fine.
    std::error_code noChapters;
    for (const auto& entry : fs::directory_iterator(_folder / "Chapters", noChapters)) {
      if (entry.is_directory()) _chapters.push_back(entry.path());
    }
    // The file system lists folders in no fixed order. Sorting gives the chapters' files the same
    // order on every machine.
    std::ranges::sort(_chapters);
  }

  // The files of the folder that `key` names in Config.json, and of the same folder in each chapter.
  std::vector<ContentFile> ReadFolders(const std::string& key) {
    std::vector<ContentFile> files;
    const fs::path shared = Folder(key);
    if (shared.empty()) return files;
    for (const fs::path& path : ListFiles(shared)) files.push_back(Read(path));
    for (const fs::path& chapter : _chapters) {
      // The setting is a path relative to the chapter as well: if "masterData" is "Tables", a
      // chapter's tables are in its own folder Tables. The chapter is passed on so that its name
      // becomes part of the file's name in reports.
      for (const fs::path& path : ListFiles(chapter / Setting(key))) files.push_back(Read(path, chapter));
    }
    return files;
  }

  void ReadReplacements(ContentFiles& files) {
    // Added even if nothing was found, so the first element is the shared file, perhaps with an
    // empty text.
    files.replacements.push_back(Find("replacement"));
    for (const fs::path& chapter : _chapters) {
      for (const fs::path& path : ListFiles(chapter)) {
        if (path.stem() == Setting("replacement")) files.replacements.push_back(Read(path, chapter));
      }
    }
  }

  void ReadTables(ContentFiles& files) {
    for (ContentFile& file : ReadFolders("masterData")) files.masterData.push_back(std::move(file));
    // ReadFolders has already reported a folder that doesn't exist, and the checks below would add
    // an error for each table. The test for an empty setting is needed too, because joining an
    // empty name gives the content folder itself, which does exist.
    if (!fs::is_directory(_folder / Setting("masterData")) || Setting("masterData").empty()) return;

    std::vector<const ContentFile*> unused;
    // The pointers are taken only now that masterData is complete. They stay valid when the deque
    // is moved along with the result, but in a copy of ContentFiles they would still point into
    // the original.
    for (const ContentFile& file : files.masterData) unused.push_back(&file);
    for (const auto& [name, prefix] : Json<Names>("MasterDataPath.json")) {
      SettingId kind;
      if (!SettingId::TryParse(name, kind)) {
        _report.Error(fmt::format("MasterDataPath.json: there is no table called \"{}\".", name));
        continue;
      }
      auto& table = files.tables[kind.Order];
      for (const ContentFile& file : files.masterData) {
        // Only the last part of the name counts, so "cave/Enemy2.csv" fits the prefix "Enemy" like
        // a shared file. The search doesn't stop at the first fit: a file joins each table whose
        // prefix its name begins with.
        if (!fs::path(file.name).filename().string().starts_with(prefix)) continue;
        table.push_back(&file);
        std::erase(unused, &file);
      }
      if (table.empty()) {
        _report.Error(fmt::format("No file in {} begins with \"{}\", so the table {} is missing.",
                                  Setting("masterData"), prefix, name));
      }
    }
    for (const ContentFile* file : unused) {
      _report.Remark(
          fmt::format("{}: no table of MasterDataPath.json begins like this file's name, so it "
                      "isn't read.",
                      file->name));
    }
  }

  void ReadTranslations(ContentFiles& files) {
    for (ContentFile& file : ReadFolders("translation")) files.translations.push_back({std::move(file), {}});
    if (files.translations.empty()) return;

    constexpr std::pair<const char*, TextTables::Form> sections[] = {
        {"name", TextTables::Form::One},
        {"nameDescription", TextTables::Form::One},
        {"nameMobile", TextTables::Form::Mobile},
        {"nameDescriptionWithIndex", TextTables::Form::Many}};
    const auto path = Json<std::map<std::string, Names>>("TranslationPath.json");
    // Shared by all sections, so a kind that is listed in two of them is noticed as well.
    std::array<bool, TextKindId::Length> isKnown{};
    for (const auto& [section, form] : sections) {
      const auto names = path.find(section);
      if (names == path.end()) {
        _report.Error(fmt::format("TranslationPath.json: the section \"{}\" is missing.", section));
        continue;
      }
      for (const auto& [kindName, fileName] : names->second) {
        TextKindId kind;
        if (!TextKindId::TryParse(kindName, kind) || !TextTables::TypeOf(kind)) {
          _report.Error(fmt::format("TranslationPath.json: there are no texts called \"{}\".", kindName));
          continue;
        }
        // Marks the kind and tells whether it was marked before, in one step.
        if (std::exchange(isKnown[kind.Order], true)) {
          _report.Error(fmt::format("TranslationPath.json: \"{}\" is there twice.", kindName));
          continue;
        }
        bool hasFile = false;
        for (ContentFiles::Translation& translation : files.translations) {
          // TranslationPath.json gives names without extension. All files with that name get the
          // table, so a chapter can add texts to a kind by using the shared file's name.
          if (fs::path(translation.file.name).stem() != fileName) continue;
          translation.tables.push_back({kind, form});
          hasFile = true;
        }
        if (!hasFile) {
          _report.Error(fmt::format("TranslationPath.json: {} should be in a file {} that isn't in {}.",
                                    kindName, fileName, Setting("translation")));
        }
      }
    }
    // Only a remark, since the game can start without these texts. Kinds for which TypeOf finds
    // nothing can't have a file and are passed over.
    for (const TextKindId kind : TextKindId::All()) {
      if (isKnown[kind.Order] || !TextTables::TypeOf(kind)) continue;
      _report.Remark(fmt::format("TranslationPath.json: no file holds the texts of \"{}\".", kind.Name()));
    }
  }

  ContentFile Read(const fs::path& path, const fs::path& chapter = {}) {
    ContentFile file{(chapter.filename() / path.filename()).generic_string(), {}};
    try {
      // Checked before reading, so that a huge file never gets into memory. If the size can't be
      // found, file_size throws an error that the catch below reports.
      if (fs::file_size(path) > LargestFile) {
        _report.Error(file.name + ": a file of this size can't be content.");
        return file;
      }
      file.text = ReadFile(path).value_or("");
    } catch (const std::system_error& error) {
      _report.Error(fmt::format("{}: the file can't be read ({}).", file.name, error.code().message()));
    }
    if (!IsUtf8(file.text)) {
      _report.Error(file.name + ": the file should be saved as UTF-8; some of its letters can't be read.");
      // Parsers get an empty text rather than garbled letters.
      file.text.clear();
    }
    return file;
  }

  template <class Value>
  Value Json(const char* name) {
    const fs::path path = _folder / name;
    if (!fs::exists(path)) {
      _report.Error(fmt::format("{} is missing in {}.", name, _folder.string()));
      return {};
    }
    try {
      // A value that isn't a text, such as true without quotes, throws here just like broken
      // syntax. The whole file then counts as empty, not only that entry.
      return nlohmann::json::parse(Read(path).text).get<Value>();
    } catch (const nlohmann::json::exception& error) {
      _report.Error(
          fmt::format("{}: the file should hold texts between quotes, as in {{\"flow\": \"Flow\"}} "
                      "({}).",
                      name, error.what()));
      return {};
    }
  }

  const std::string& Setting(const std::string& key) {
    // A missing key is stored with an empty value, so it is reported once and later calls find it
    // empty. References handed out earlier stay valid, because a map doesn't move its entries when
    // it grows.
    const auto [entry, isMissing] = _config.try_emplace(key);
    if (isMissing) _report.Error(fmt::format("Config.json: \"{}\" is missing.", key));
    return entry->second;
  }

  fs::path Folder(const std::string& key) {
    const std::string& name = Setting(key);
    if (name.empty()) return {};
    if (fs::is_directory(_folder / name)) return _folder / name;
    _report.Error(fmt::format("Config.json: the folder \"{}\" ({}) doesn't exist.", name, key));
    return {};
  }

  // A file that Config.json names without its extension.
  ContentFile Find(const std::string& key) {
    const std::string& name = Setting(key);
    if (name.empty()) return {};
    // The setting may contain folders: for "Debug/start" the folder Debug is searched for a file
    // called "start" with any extension, and the first one is taken.
    const fs::path wanted = _folder / name;
    for (const fs::path& path : ListFiles(wanted.parent_path())) {
      if (path.stem() == wanted.filename()) return Read(path);
    }
    _report.Error(fmt::format("Config.json: the file \"{}\" ({}) doesn't exist.", name, key));
    return {};
  }

  fs::path _folder;
  ContentReport& _report;
  Names _config;
  std::vector<fs::path> _chapters;
};

}  // namespace

ContentFiles ReadContentFiles(const fs::path& folder, ContentReport& report) {
  return Reader(folder, report).ReadAll();
}
