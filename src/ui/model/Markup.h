#pragma once

#include <QStringList>

#include <string>
#include <string_view>

#include "game/texts/Texts.h"

// Converts the game's texts, which have their own tags (colours, bold, strike-through, icons of attributes,
// columns), into HTML for QML. Anything else that looks like a tag is shown literally.

// The colours in the tags are made for the dark tooltip (`night`). On a page, which may be white, they are
// ignored.
enum class Ground { page, night };

// For a Label: a single run of text, with spaces instead of columns.
QString LabelText(std::string_view text, Ground on = Ground::page);

// The name of a game object, for a Label.
inline QString LabelOf(AnyId id) { return LabelText(Name(id)); }
inline QString LabelOf(Word word) { return LabelText(Name(word)); }

// For a Prose: text with paragraphs and columns, as in tooltips, reports and the help pages.
QString ProseText(std::string_view text, Ground on = Ground::page);

// For a ProseLines: the same, each line by itself.
QStringList ProseLines(std::string_view text, Ground on = Ground::page);
// Lines of a name and its value, in two columns and without gaps.
QStringList TableLines(std::string lines);

// The first sentence of a description, for the phone layout.
std::string_view FirstSentence(std::string_view text);
