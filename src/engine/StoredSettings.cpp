#include "engine/StoredSettings.h"

#include <charconv>

#include "engine/Files.h"
#include "engine/Log.h"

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

}  // namespace

StoredSettings::StoredSettings(std::filesystem::path file, std::string keySuffix)
    : _file(std::move(file)), _keySuffix(std::move(keySuffix)) {
  const std::string content = ReadFile(_file).value_or("");
  std::string parts[2];
  int part = 0;
  for (size_t i = 0; i < content.size(); i++) {
    const char c = content[i];
    if (c == '\\' && i + 1 < content.size()) {
      const char escaped = content[++i];
      parts[part] += escaped == 'n' ? '\n' : escaped;
    } else if (c == '=' && part == 0) {
      part = 1;
    } else if (c == '\n') {
      if (part == 1)
        _values[parts[0]] = parts[1];
      else
        Debug::Log("StoredSettings", "not a setting: " + parts[0]);
      parts[0].clear();
      parts[1].clear();
      part = 0;
    } else {
      parts[part] += c;
    }
  }
}

const std::string& StoredSettings::GetString(std::string_view key) const {
  static const std::string absent;
  const auto found = _keySuffix.empty() ? _values.find(key) : _values.find(std::string(key) + _keySuffix);
  return found == _values.end() ? absent : found->second;
}

void StoredSettings::SetString(std::string_view key, std::string_view value) {
  const std::string fullKey = std::string(key) + _keySuffix;
  if (const auto found = _values.find(fullKey); found != _values.end() && found->second == value) return;
  auto values = _values;
  values[fullKey] = value;
  std::string content;
  for (const auto& [eachKey, eachValue] : values) {
    AppendEscaped(content, eachKey);
    content += '=';
    AppendEscaped(content, eachValue);
    content += '\n';
  }
  WriteFile(_file, content);
  _values = std::move(values);  // only after WriteFile, which can throw
}

int StoredSettings::GetInt(std::string_view key, int absent) const {
  const std::string& text = GetString(key);
  int value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return !text.empty() && error == std::errc() && end == text.data() + text.size() ? value : absent;
}

void StoredSettings::SetPreference(std::string_view key, std::string_view value) {
  try {
    SetString(key, value);
  } catch (const std::exception& error) {
    Debug::Log("StoredSettings", error.what());
    _values[std::string(key) + _keySuffix] = value;
  }
}

void StoredSettings::SetInt(std::string_view key, int value) { SetPreference(key, std::to_string(value)); }
