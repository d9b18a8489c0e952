#pragma once

#include <string>
#include <string_view>

// Texts that are not the game's own: downloaded, typed, or sent by a server.

// Bytes that are no UTF-8 become U+FFFD.
std::string ValidUtf8(std::string_view text);

// Safe to put into rich text: tags are shown instead of obeyed, control characters become blanks, and beyond
// `longest` characters it ends in an ellipsis.
enum class LineBreaks { removed, kept };
std::string PlainText(std::string_view text, size_t longest, LineBreaks breaks = LineBreaks::removed);
