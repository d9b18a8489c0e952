/*
 * Stores the record as JSON text under one settings key and reads it back, with a single field
 * list driving both directions.
 */
#include "game/save/ExceptionalSave.h"

#include "engine/StoredSettings.h"
#include "game/save/Fields.h"

namespace {
constexpr std::string_view Key = "exceptional";
}

RECORD(ExceptionalSave, FIELD(darkMode), FIELD(clearNum_varnel))

std::optional<ExceptionalSave> ExceptionalSave::Find(const StoredSettings& settings) try {
  // Starts from the defaults, which remain for fields that the text lacks.
  ExceptionalSave read;
  JsonReader json(settings.GetString(Key));
  ReadJson(read, json);
  return read;
} catch (const JsonReader::Refusal&) {
  return std::nullopt;  // the next save writes it again
}

void ExceptionalSave::Save(StoredSettings& settings) const {
  JsonWriter json;
  WriteJson(*this, json);
  settings.SetPreference(Key, json.Text());
}
