#pragma once

#include <QString>

#include <string_view>

#include "game/texts/Texts.h"

// The game's texts carry tags of their own: colours, bold and struck words, signs of attributes, columns.
// These turn them into what the window shows. Anything else that looks like a tag is shown as it was typed.

// The colours of the tags are made for the night of a tooltip. On the page, whose paper may be white, words
// have the colour of their label.
enum class Ground { page, night };

// For a Label: one run of text. Columns become spaces.
QString LabelText(std::string_view text, Ground on = Ground::page);

// The name of something, for a Label.
inline QString LabelOf(AnyId id) { return LabelText(Name(id)); }
inline QString LabelOf(Word word) { return LabelText(Name(word)); }

// For a Prose: paragraphs and columns, as in tooltips, reports and the help pages.
QString ProseText(std::string_view text, Ground on = Ground::page);

// The first sentence of a description: the phone has no room for more.
std::string_view FirstSentence(std::string_view text);
