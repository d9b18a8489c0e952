#pragma once

#include <functional>
#include <string_view>

#ifdef NDEBUG
inline constexpr bool IsDeveloperBuild = false;
#else
inline constexpr bool IsDeveloperBuild = true;
#endif

// Diagnostic messages for developers. Messages to the player go to the game's own log (game/notices/Log.h).
namespace Debug {

// `source` is the class that reports ("Web", "StoredSettings"). A repeated message is written the 1st, 10th,
// 100th ... time, with the count.
void Log(std::string_view source, std::string_view message);

// Lines go to standard error, in every build, unless a test sets a sink. Returns the previous one.
using Sink = std::function<void(std::string_view line)>;
Sink SetSink(Sink sink);

}  // namespace Debug
