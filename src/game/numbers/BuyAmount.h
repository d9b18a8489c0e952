#pragma once

#include <cstdint>
#include <string>

struct Main;

// How many a single press moves: friends to summon, habits to send off, bites to take. The player sets each
// of them in steps of ten, and keeps them through all his lives.
enum class BuyAmountEnum { allySummon, allyLevelUp, habit, gluttony, greed, envy, equipment };

int64_t BuyAmount(const Main& main, BuyAmountEnum purpose);
std::string BuyAmountToString(const Main& main, BuyAmountEnum purpose);

bool CanIncreaseBy10Times(const Main& main, BuyAmountEnum purpose);
void IncreaseBy10Times(Main& main, BuyAmountEnum purpose);
bool CanDecreaseBy10Times(const Main& main, BuyAmountEnum purpose);
void DecreaseBy10Times(Main& main, BuyAmountEnum purpose);
