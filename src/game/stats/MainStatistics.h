#pragma once

#include <string>
#include <string_view>

class DateTime;
struct Main;

// The figures of a whole history of lives: the best rank, the rituals, the hours, since when. A line for
// each: its name, `space`, the figure, `separator`. `now` is the time of the game's clock.
std::string StatisticsSummary(const Main& main, const DateTime& now, std::string_view space,
                              std::string_view separator);
