/*
 * Turns the two documents of a save into one text and back. Writing puts the half of this life
 * first, then the separator and the lasting half, each packed by itself. Reading needs no form: it
 * finds out how each half was packed, and parses it into a new document.
 */
#include "game/save/SaveString.h"

#include <optional>

#include "engine/Codec.h"
#include "game/Process.h"
#include "game/save/JsonText.h"
#include "game/save/Save.h"
#include "game/save/SaveFormat.h"
#include "game/save/SaveR.h"

namespace {

constexpr char Separator = '#';

// The same for all players and saves. Changing it makes existing saves unreadable.
struct Cipher {
  std::string key, iv;
  Cipher() {
    // Of the 32 bytes the first 16 become the key and the other 16 the iv.
    const std::string derived = DeriveKey("qorvumb", "plimbowarquedz", 1000, 32);
    key = derived.substr(0, 16);
    iv = derived.substr(16);
  }
};
const Cipher& TheCipher() {
  static const Cipher cipher;
  return cipher;
}

std::string ToPart(std::string json, SaveStringForm form) {
  // Compression comes first, as encrypted data hardly shrinks. Base64 has no # in its alphabet, so
  // only plain JSON needs the escape below.
  if (form.toCompress) json = ToBase64(Gzip(json));
  if (form.toEncrypt) json = ToBase64(Encipher(json, TheCipher().key, TheCipher().iv));
  if (form.toCompress || form.toEncrypt) return json;
  // Plain JSON can contain the separator only inside quotes, where it is escaped.
  for (size_t at = 0; (at = json.find(Separator, at)) != json.npos;) json.replace(at, 1, "\\u0023");
  return json;
}

bool IsJson(std::string_view text) {
  // The first character that isn't blank is enough to tell the forms apart, since base64 has no
  // brace.
  const size_t first = text.find_first_not_of(" \r\n\t");
  return first != text.npos && text[first] == '{';
}

std::optional<std::string> Unpack(std::string_view text) {
  const auto packed = FromBase64(text);
  return packed ? Gunzip(*packed, JsonReader::MaxLength) : std::nullopt;
}

// nullopt if the part is in none of the four forms.
std::optional<std::string> ToJsonText(std::string_view part) {
  if (IsJson(part)) return std::string(part);
  if (const auto bytes = FromBase64(part)) {
    auto text = Decipher(*bytes, TheCipher().key, TheCipher().iv);
    if (text && IsJson(*text)) return text;
    // Data that is only compressed may happen to be decipherable, so the result must also be a document.
    if (text) {
      if (auto json = Unpack(*text)) return json;
    }
    return Gunzip(*bytes, JsonReader::MaxLength);
  }
  return std::nullopt;
}

template <class Document>
std::string ReadPart(std::string_view part, std::shared_ptr<const Document>& to, int& known) {
  const std::optional<std::string> json = ToJsonText(part);
  if (!json) return part.empty() ? "it is empty" : "it is cut off or was changed";
  const auto read = std::make_shared<Document>();
  to = read;
  return FromJson(*json, *read, &known);
}

}  // namespace

std::string ToSaveString(const SaveR& saveR, const Save& save, SaveStringForm form) {
  return ToPart(ToJson(saveR), form) + Separator + ToPart(ToJson(save), form);
}

std::string FromSaveString(std::string_view text, SaveDocuments& to) {
  if (text.size() > 2 * JsonReader::MaxLength) return "too long for a save";
  const size_t middle = text.find(Separator);
  if (middle == text.npos) return "one half is missing";
  if (text.find(Separator, middle + 1) != text.npos) return "it has more than two halves";

  SaveDocuments read;
  int knownR = 0, known = 0;
  if (const std::string reason = ReadPart(text.substr(0, middle), read.saveR, knownR); !reason.empty())
    return "the first half: " + reason;
  if (const std::string reason = ReadPart(text.substr(middle + 1), read.save, known); !reason.empty())
    return "the second half: " + reason;
  // A half with 2 known and 5 unknown fields counts -3, and one without fields 0. One half above
  // zero is enough to go on.
  if (knownR <= 0 && known <= 0) return "both halves are empty, or in the wrong order";
  // `to` is changed only here, so a failed read leaves the caller's documents as they were.
  to = std::move(read);
  return {};
}
