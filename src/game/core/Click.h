#pragma once

#include <functional>
#include <vector>

// What a click on a piece of content does.
using Click = std::function<void()>;

inline void DoAllClick(const std::vector<Click>& clicks) {
  for (const Click& click : clicks) {
    if (click) click();
  }
}
