#pragma once

#include <functional>
#include <string_view>

#ifdef NDEBUG
inline constexpr bool IsDeveloperBuild = false;
#else
inline constexpr bool IsDeveloperBuild = true;
#endif

// Notes for the developers; players never see them. What the game tells the player goes to its message log.
namespace Debug {

// `source` names who speaks ("Web", "StoredSettings"). What a source says over and over is written the 1st,
// 10th, 100th... time, with the count.
void Log(std::string_view source, std::string_view message);

// Where the lines go: to standard error, in every build, unless a test listens. Returns the previous sink.
using Sink = std::function<void(std::string_view line)>;
Sink SetSink(Sink sink);

}  // namespace Debug
