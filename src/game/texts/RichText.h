#pragma once

#include <initializer_list>
#include <span>
#include <string>
#include <string_view>

#include "game/texts/Texts.h"
#include "game/texts/Word.h"

struct Main;

// Functions that lay out the texts of tooltips with rich-text tags.

// Label and value meet at the middle of the line ...
std::string JoinCenter(std::string_view label, std::string_view value);
// ... with room for a sign in front of the value.
std::string JoinCenterWithSpace(std::string_view label, std::string_view value);

// A bold text with a small one at the right end of its first line.
std::string ConcatOnRightTop(std::string_view leftText, std::string_view rightText, float rightTextSize,
                             float marginRight);

// A text under a grey label; empty if the text is.
std::string Section(AnyId label, std::string_view text);
std::string Section(Word label, std::string_view text);
// A warning, in the colour for negative texts.
std::string Caution(const Main& main, const std::string& text);
// Paragraphs with a thin grey line between them.
std::string CombineWithHorizontalLine(std::initializer_list<std::string> sentences);

// "Fire, Water": the names of attributes, allies or anything else.
template <class Ids>
std::string JoinNames(const Ids& ids) {
  std::string names;
  for (const auto& id : ids) names.append(names.empty() ? "" : Name(Word("comma"))).append(Name(id));
  return names;
}
// The same for enemies, with `unknown_word` for those that the player hasn't met.
std::string GetMainEnemy(const Main& main, std::span<const EnemyId> enemies, std::string_view unknown_word);

std::string IconFromAttribute(std::span<const AttributeId> attributes);

// A name that the player has typed, without tags and line breaks, cut to 60 bytes.
std::string CleanName(std::string_view typed);

// Rarity in stars; above seven, one star and the number.
std::string StarFromRarity(int Rarity);
std::string StarFromRarityInShort(int Rarity);
