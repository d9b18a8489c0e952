#pragma once

#include <string>
#include <vector>

class QQuickView;

// Shown instead of the game when it can't start: the errors in the content, or another reason.
void ShowErrors(QQuickView& view, const std::vector<std::string>& errors,
                const std::string& heading = "The content has mistakes");
