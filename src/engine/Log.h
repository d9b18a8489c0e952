#pragma once

#include <functional>
#include <string_view>

// Notes for the developers; players never see them. What the game tells the player goes to its message log.
namespace Debug {

// `source` names who speaks ("Web", "StoredSettings"). What a source says over and over is written the 1st,
// 10th, 100th... time, with the count.
void Log(std::string_view source, std::string_view message);

// Where the lines go: to the error output in a developer's build, nowhere in the players', until somebody
// decides otherwise. Returns the sink that was there before.
using Sink = std::function<void(std::string_view line)>;
Sink SetSink(Sink sink);

}  // namespace Debug
