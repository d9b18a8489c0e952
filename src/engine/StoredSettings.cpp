/*
 * Loads the settings file once and then answers reads from a map in memory. A change builds the
 * whole new content, writes it, and only then replaces the map, so the two differ only where
 * damage was found or a write failed; _isStored remembers that. SetString passes a failed write on
 * to its caller, while SetPreference catches it and keeps the value in memory, where the next
 * write picks it up.
 */
#include "engine/StoredSettings.h"

#include <charconv>

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Text.h"

namespace {

// A setting takes a line: key=value. Line breaks, backslashes and equals signs are escaped by a backslash.
void AppendEscaped(std::string& to, std::string_view text) {
  for (const char c : text) {
    if (c == '\n')
      to += "\\n";
    else if (c == '\\' || c == '=')
      (to += '\\') += c;
    else
      to += c;
  }
}

// What can't be read in a damaged file is kept under this key.
constexpr const char* DamagedKey = "damaged";

// Reads such a line without its end. False if it was damaged.
bool ReadLine(std::string_view line, std::string& key, std::string& value) {
  std::string* part = &key;
  for (size_t i = 0; i < line.size(); i++) {
    if (line[i] == '\\' && i + 1 < line.size()) {
      *part += line[++i] == 'n' ? '\n' : line[i];
    } else if (line[i] != '=') {
      *part += line[i];
    } else if (part == &key) {
      // The first bare equals sign ends the key: a\=b=c gives the key a=b and the value c.
      part = &value;
    } else {
      // AppendEscaped puts exactly one bare equals sign between key and value, so a second one
      // means damage, as does a line without any.
      return false;
    }
  }
  return part == &value;
}

}  // namespace

StoredSettings::StoredSettings(std::filesystem::path file, std::string keySuffix)
    : _file(std::move(file)), _keySuffix(std::move(keySuffix)) {
  const std::string content = ReadFile(_file).value_or("");
  std::string damaged;
  for (const std::string_view line : Split(content, "\n")) {
    if (std::string key, value; ReadLine(line, key, value))
      _values[key] = value;
    else if (!line.empty())
      (damaged += line) += '\n';
  }
  if (damaged.empty()) return;
  Debug::Log("StoredSettings",
             std::to_string(damaged.size()) + " bytes of " + _file.string() + " are no settings");
  _values[DamagedKey] += damaged;
  // Makes the next SetString write even if its value is unchanged, so that the damaged text
  // reaches the file under its key.
  _isStored = false;
  _hasNewDamage = true;
}

const std::string& StoredSettings::GetString(std::string_view key) const {
  static const std::string absent;
  const auto found = _keySuffix.empty() ? _values.find(key) : _values.find(std::string(key) + _keySuffix);
  return found == _values.end() ? absent : found->second;
}

void StoredSettings::SetString(std::string_view key, std::string_view value) {
  if (_isStored && GetString(key) == value) return;
  auto values = _values;
  values[std::string(key) + _keySuffix] = value;
  std::string content;
  for (const auto& [eachKey, eachValue] : values) {
    // GetString gives the same for an empty value as for an absent one, so setting "" removes the
    // line from the file.
    if (eachValue.empty()) continue;
    AppendEscaped(content, eachKey);
    content += '=';
    AppendEscaped(content, eachValue);
    content += '\n';
  }
  WriteFile(_file, content);
  _values = std::move(values);  // only after WriteFile, which can throw
  _isStored = true;
}

int StoredSettings::GetInt(std::string_view key, int absent) const {
  const std::string& text = GetString(key);
  int value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The whole text must be a number that fits an int: "12px" gives `absent`, not 12.
  return !text.empty() && error == std::errc() && end == text.data() + text.size() ? value : absent;
}

void StoredSettings::SetPreference(std::string_view key, std::string_view value) {
  try {
    SetString(key, value);
  } catch (const std::exception& error) {
    Debug::Log("StoredSettings", error.what());
    _values[std::string(key) + _keySuffix] = value;
    _isStored = false;
  }
}

void StoredSettings::SetInt(std::string_view key, int value) { SetPreference(key, std::to_string(value)); }
