#pragma once

#include <cstdint>
#include <string>

struct Main;

// How many a click buys: allies to summon, levels, habits. The player sets each amount to a power of ten;
// they last through all lives.
enum class BuyAmountEnum { allySummon, allyLevelUp, habit, gluttony, greed, envy, equipment };

int64_t BuyAmount(const Main& main, BuyAmountEnum purpose);
std::string BuyAmountToString(const Main& main, BuyAmountEnum purpose);

bool CanIncreaseBy10Times(const Main& main, BuyAmountEnum purpose);
void IncreaseBy10Times(Main& main, BuyAmountEnum purpose);
bool CanDecreaseBy10Times(const Main& main, BuyAmountEnum purpose);
void DecreaseBy10Times(Main& main, BuyAmountEnum purpose);
