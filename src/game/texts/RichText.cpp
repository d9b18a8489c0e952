/*
 * Builds tooltip strings by wrapping texts in rich-text tags. Words and names are looked up
 * through Name while the string is built, so a finished string keeps the language of that moment.
 * Whether an enemy is named depends on what the save says the player has met. CleanName works the
 * other way: it takes tags out of typed text, so that a name can't change the layout around it.
 */
#include "game/texts/RichText.h"

#include <fmt/format.h>

#include "engine/Text.h"
#include "game/Main.h"
#include "game/texts/Colors.h"

// The label is right-aligned against a margin of half the width. The tiny line height makes the
// break after it advance almost nothing, so the value, placed at 50%, lands on the same visible
// line. The closing 1em restores normal spacing for what follows.
std::string JoinCenter(std::string_view label, std::string_view value) {
  return fmt::format(
      "<align=right><margin-right=50%>{}<line-height=0.001></align>\n"
      "<align=left><margin-right=0><pos=50%> : {}</pos><line-height=1em></align>",
      label, value);
}

std::string JoinCenterWithSpace(std::string_view label, std::string_view value) {
  return JoinCenter(label, std::string("<mspace=1.0em> </mspace>").append(value));
}

// The small right text is written first and the bold left text is drawn over the same line, so the
// arguments go to the format in another order than the parameters.
std::string ConcatOnRightTop(std::string_view leftText, std::string_view rightText, float rightTextSize,
                             float marginRight) {
  return fmt::format(
      "<line-height=0.001><align=right><size={}><i>{}</i></size></align>\n"
      "<line-height=1em><margin-right={}%><b>{}</b><margin-right=0>",
      rightTextSize, rightText, marginRight, leftText);
}

// An empty text drops the label too, so no heading stands alone.
static std::string Captioned(std::string_view label, std::string_view text) {
  return text.empty() ? "" : fmt::format("<color=#828282><i>{}</i></color>\n{}", label, text);
}

std::string Section(AnyId label, std::string_view text) { return Captioned(Name(label), text); }
std::string Section(Word label, std::string_view text) { return Captioned(Name(label), text); }

// The string put in front has to open the colour that is closed at the end.
std::string Caution(const Main& main, const std::string& text) {
  return text.empty() ? text : std::string(Negative_colorcode_in_popup(main)) + "<i>" + text + "</i></color>";
}

std::string CombineWithHorizontalLine(std::initializer_list<std::string> sentences) {
  constexpr std::string_view horizontal_line_separator =
      "<line-height=10%>\n<color=#828282><align=center>_____________________________</line-height></align></"
      "color>\n";
  return Join(sentences, horizontal_line_separator);
}

// Each unmet enemy adds its own unknown_word, so two of them show it twice.
std::string GetMainEnemy(const Main& main, std::span<const EnemyId> enemies, std::string_view unknown_word) {
  std::string names;
  for (EnemyId enemy : enemies) {
    names.append(names.empty() ? "" : Name(Word("comma")));
    names.append(main.S.watched_enemy[enemy] ? std::string_view(Name(enemy)) : unknown_word);
  }
  return names;
}

std::string IconFromAttribute(std::span<const AttributeId> attributes) {
  std::string icons;
  for (AttributeId attribute : attributes) {
    icons += fmt::format("<sprite=\"Attributes\" index={}>", attribute.Order);
  }
  return icons;
}

// 3 gives three stars and 8 gives one star followed by 8; zero or less gives an empty string.
std::string StarFromRarity(int Rarity) {
  if (Rarity > 7) return StarFromRarityInShort(Rarity);
  std::string stars;
  for (int i = 0; i < Rarity; ++i) stars += "<sprite=0>";
  return stars;
}

std::string StarFromRarityInShort(int Rarity) { return "<sprite=0>" + std::to_string(Rarity); }

std::string CleanName(std::string_view typed) {
  constexpr size_t Longest = 60;  // bytes
  std::string name(typed);
  // Removed before the cut, so these characters don't use up any of the 60 bytes.
  std::erase_if(name, [](char c) { return c == '<' || c == '>' || c == '\n' || c == '\r'; });
  // In UTF-8 the bytes after the first of a character look like 10xxxxxx. If the cut falls on one,
  // it moves back to the first byte, and the whole character goes. With one ASCII letter and then
  // three-byte characters, byte 60 belongs to the character that starts at 58, so 58 bytes remain.
  size_t end = std::min(name.size(), Longest);
  while (end < name.size() && end > 0 && (name[end] & 0xC0) == 0x80) --end;  // not inside a character
  name.resize(end);
  return name;
}
