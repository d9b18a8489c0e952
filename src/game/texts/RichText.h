#pragma once

#include <initializer_list>
#include <span>
#include <string>
#include <string_view>

#include "game/texts/Texts.h"
#include "game/texts/Word.h"

struct Main;

// How tooltips lay out what they tell, in the marks of their rich text.

// Label and value meet at the middle of the line ...
std::string JoinCenter(std::string_view label, std::string_view value);
// ... with room for a sign in front of the value.
std::string JoinCenterWithSpace(std::string_view label, std::string_view value);

// A bold text with a small one at the right end of its first line.
std::string ConcatOnRightTop(std::string_view leftText, std::string_view rightText, float rightTextSize,
                             float marginRight);

// Empty texts leave no gap.
std::string JoinIfNotEmpty(std::string_view separator, std::span<const std::string> sentences);
// A text under its grey label; nothing when there is no text.
std::string Section(AnyId label, std::string_view text);
std::string Section(Word label, std::string_view text);
// What the player should think twice about, in the colour of trouble.
std::string Caution(const Main& main, const std::string& text);
// Paragraphs with a thin grey line between them.
std::string CombineWithHorizontalLine(std::initializer_list<std::string> sentences);

// "Fire, Water": the names of attributes, allies or anything else.
template <class Ids>
std::string JoinNames(const Ids& ids, std::string_view separator = ", ") {
  std::string names;
  for (const auto& id : ids) names.append(names.empty() ? "" : separator).append(Name(id));
  return names;
}
// The same for enemies; those never met are an `unknown_word`.
std::string GetMainEnemy(const Main& main, std::span<const EnemyId> enemies, std::string_view unknown_word,
                         std::string_view separator);

std::string IconFromAttribute(std::span<const AttributeId> attributes);

// A name as the player has typed it, fit to stand in any text: without marks or line breaks, and not too
// long.
std::string CleanName(std::string_view typed);

// Rarity in stars; above seven, one star and the number.
std::string StarFromRarity(int Rarity);
std::string StarFromRarityInShort(int Rarity);
