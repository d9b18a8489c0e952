/*
 * Rebuilds a JSON text of three notes: the latest is always the new answer, the others change only
 * if its time goes beyond theirs.
 */
#include "game/clock/ServerTimeNotes.h"

#include <nlohmann/json.hpp>

#include "game/clock/TimeSources.h"

std::string UpdateServerTimeNotes(const std::string& notes, const GetTimeResult& answer) {
  using Json = nlohmann::ordered_json;
  const Json latest{{"DateTime", answer.Time.ToStored()}, {"Platform", answer.Note}};
  // Unreadable text gives a discarded value instead of an exception; it is no object, so `keep`
  // falls back to `latest`.
  const Json old = Json::parse(notes, nullptr, false);

  // Returns the note with this name, or `latest` if it takes its place or the old one can't be read.
  const auto keep = [&](const char* name, bool isNewest) {
    const auto note = old.is_object() ? old.find(name) : old.end();
    if (note == old.end() || !note->is_object()) return latest;
    const auto time = note->find("DateTime");
    if (time == note->end() || !time->is_number_integer() || *time == 0) return latest;
    const DateTime known = DateTime::FromStored(time->get<int64_t>());
    return (isNewest ? answer.Time > known : answer.Time < known) ? latest : *note;
  };
  // The error handler replaces invalid UTF-8, which a note could contain; by default dump would
  // throw.
  return Json{{"LatestNote", latest},
              {"NewestNote", keep("NewestNote", true)},
              {"OldestNote", keep("OldestNote", false)}}
      .dump(-1, ' ', false, Json::error_handler_t::replace);
}
