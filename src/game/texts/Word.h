#pragma once

#include <string_view>

// A text of the interface that belongs to no piece of content: a button's label, a heading, a line of the
// battle log. It is a row of a table in content/Words, found by its key; a test checks that every key in the
// code has its row, and every row its use.
//
//   Name(Word("restart"))          "Restart"
//   Sentence(Word("level"), 3)     "Lv 3", "レベル3", "3级"
struct Word {
  template <size_t Length>
  constexpr explicit Word(const char (&literal)[Length]) : key(literal, Length - 1) {}

  std::string_view key;
};
