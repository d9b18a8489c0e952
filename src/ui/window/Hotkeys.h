#pragma once

#include <Qt>

#include <optional>

struct Main;
struct SerializableSlothId;

// The keys that work on every page: digits for the shortcut slots, L to stop working, D to leave the dungeon
// ... The keys of a page or of its rows are handled by the screens (Screen::Press). Returns false if the key
// does nothing.
bool PressHotkey(Main& main, Qt::Key key, Qt::KeyboardModifiers with);

// Q over a row that can be queued: adds it to the queue, with Control its use-all form; with Shift removes
// it.
void PressQ(Main& main, const SerializableSlothId& thing, Qt::KeyboardModifiers with);

// + (true) opens a folder, - (false) closes it; with Shift, all folders. Shift changes what the keys write:
// on an American keyboard + is = without it, on a Japanese one - is = with it. The Japanese + is on the
// semicolon key, where Command or Control takes the place of Shift.
std::optional<bool> FoldKey(Qt::Key key, Qt::KeyboardModifiers with);

// 0 to 9, on the keypad too; -1 for other keys.
int DigitOf(Qt::Key key);
