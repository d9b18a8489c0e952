#pragma once

#include <string_view>

// The key of an interface text that belongs to no piece of content: a button's label, a heading, a line of
// the battle log. The tables in content/Words hold the texts. A test checks that each key in the code has a
// row, and that each row is used.
//
//   Name(Word("restart"))          "Restart"
//   Sentence(Word("level"), 3)     "Lv 3", "レベル3", "3级"
struct Word {
  template <size_t Length>
  constexpr explicit Word(const char (&literal)[Length]) : key(literal, Length - 1) {}

  std::string_view key;
};
