#pragma once

#include <string>
#include <vector>

class QQuickView;

// In place of the game when its content can't be read: every mistake with its place, for whoever wrote it.
void ShowFaults(QQuickView& view, const std::vector<std::string>& faults);
