#pragma once

#include <string>
#include <string_view>

class DateTime;
struct Main;

// The statistics of a save over all lives: highest rank, number of rituals, time played, start date. Each
// line has a name, `space`, the value and `separator`. `now` is the time of the game's clock.
std::string StatisticsSummary(const Main& main, const DateTime& now, std::string_view space,
                              std::string_view separator);
