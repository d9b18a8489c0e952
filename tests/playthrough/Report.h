#pragma once

#include <string>

#include "playthrough/Chronicle.h"

// For the terminal: a line for each chapter of each life, with the planned numbers, and the longest waits.
std::string TextReport(const Chronicle& chronicle);
std::string NeverMetReport(const Chronicle& chronicle);

// All of it as a web page, with plots.
std::string HtmlReport(const Chronicle& chronicle, const std::string& outcome);
// Rank, income, and the party against its enemies in one life, as a picture.
std::string SvgPlots(const Chronicle& chronicle, int life);
