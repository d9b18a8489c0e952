#pragma once

#include <string>

#include "support/player/Mind.h"

// The player's own account of what holds him up, in the names that the tables use.
namespace autoplay {

std::string TableName(const Main& main, AnyId id);
std::string Short(double number);  // 1234567 is "1.23e6"
std::string Duration(double seconds);

// "step buy_boat: needs 500 gold, the limit is 300, nothing on offer raises it"
std::string Describe(Main& main, const Mind& mind, const Wish& wish);

// The weightiest wish that isn't fulfilled, described; or that nothing is on offer.
std::string WhatHeWaitsFor(Main& main, const Mind& mind);

// All his wishes. Then, for the writer's eyes only: the steps that would come next, and what hides them.
std::string Complain(Main& main, const Mind& mind);

}  // namespace autoplay
