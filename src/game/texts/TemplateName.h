#pragma once

#include <string>
#include <string_view>

// Kept sets, of shortcuts, of queues, of a party, are numbered until the player names them: "Template 3".
std::string TemplateName(int index);
// "3rd"; whoever doesn't read English reads the number.
std::string PlaceNumber(int index);
// Still called so, in whatever language it was first seen?
bool IsTemplateName(std::string_view name, int index);
