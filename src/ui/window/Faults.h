#pragma once

#include <string>
#include <vector>

class QQuickView;

// In place of the game when it can't begin: every mistake of the content with its place, or another reason.
void ShowFaults(QQuickView& view, const std::vector<std::string>& faults,
                const std::string& heading = "The content has mistakes");
