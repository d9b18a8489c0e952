/*
 * Makes foreign text displayable by repairing its encoding first and then filtering it byte by
 * byte while counting characters.
 */
#include "game/texts/PlainText.h"

#include <nlohmann/json.hpp>

std::string ValidUtf8(std::string_view text) {
  using Json = nlohmann::json;
  // dump replaces the invalid bytes, and parse undoes the quotes and escapes that dump added.
  return Json::parse(Json(text).dump(-1, ' ', false, Json::error_handler_t::replace));
}

std::string PlainText(std::string_view text, size_t longest, LineBreaks breaks) {
  constexpr size_t MostBytesOfACharacter = 4;
  std::string plain;
  size_t count = 0;
  // Cuts early to limit the work on long input. The bytes kept still hold more than `longest`
  // characters if the text had them, so the ellipsis isn't lost. A character split by the cut is
  // repaired by ValidUtf8.
  for (const char c : ValidUtf8(text.substr(0, (longest + 1) * MostBytesOfACharacter))) {
    const auto byte = static_cast<unsigned char>(c);
    const bool beginsCharacter = (byte & 0xC0) != 0x80;
    if (beginsCharacter && ++count > longest) return plain + "…";
    plain += byte >= ' ' || (c == '\n' && breaks == LineBreaks::kept) ? c : ' ';
    if (c == '<') plain += "\u2060";  // WORD JOINER: has no width, and no tag's name begins with it
  }
  return plain;
}
