#pragma once

#include <string>
#include <string_view>

// For texts from outside the game: downloaded, typed, or sent by a server.

// Replaces invalid UTF-8 by U+FFFD.
std::string ValidUtf8(std::string_view text);

// Makes a text safe for use in rich text: tags are shown as they are, control characters become blanks, and
// after `longest` characters it ends in an ellipsis.
enum class LineBreaks { removed, kept };
std::string PlainText(std::string_view text, size_t longest, LineBreaks breaks = LineBreaks::removed);
