#pragma once

#include <Qt>

#include <optional>

struct Main;
struct SerializableSlothId;

// The keys that mean something wherever the pointer is: digits for the shortcut slots, L to stop working, D
// to come home, F to see the fight ... Those of a page or of the things on it are with their screens
// (Screen::Press). False: it means nothing.
bool PressHotkey(Main& main, Qt::Key key, Qt::KeyboardModifiers with);

// Over a thing that can stand in a queue: puts it there; with Control its use-all form; with Shift it is
// taken off.
void PressQ(Main& main, const SerializableSlothId& thing, Qt::KeyboardModifiers with);

// + opens what can be folded, - closes it; with Shift, all at once. The Shift key changes what they write: in
// America + is = without it, in Japan - is = with it. Japan's + is on the semicolon; there Command does it.
std::optional<bool> FoldKey(Qt::Key key, Qt::KeyboardModifiers with);

// 0 to 9, on the keypad too; -1 for other keys.
int DigitOf(Qt::Key key);
