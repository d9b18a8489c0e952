#pragma once

#include <string>

#include "playthrough/Chronicle.h"

// For the terminal: a line for each chapter of each life beside what was planned, and the longest waits.
std::string TextReport(const Chronicle& chronicle);
std::string NeverMetReport(const Chronicle& chronicle);

// The same on one page, with plots.
std::string HtmlReport(const Chronicle& chronicle, const std::string& outcome);
// Rank, income, and the party against its foes in one life, as a picture.
std::string SvgPlots(const Chronicle& chronicle, int life);
