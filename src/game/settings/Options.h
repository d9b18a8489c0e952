#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"
#include "kinds/Id.h"

struct Main;
struct Save;

// What the player has set as he likes it: some forty switches and four numbers. Most are on the options page,
// some on the pages that they are about. They last through every life. Whoever heeds one asks IsOn or
// ValueOf (Option.h); only the player changes them, and that is done here.

// Options that the save doesn't know yet get their first value: a new player likes the colours that he chose
// at the title. What was set before is never touched.
void AddNewOptions(Save& S, bool titleIsDark);

// The switches and numbers of a page, an OptionId or a ValueOptionId each, from the top down. The options
// page has three columns. Those that mean nothing to the player yet are left out.
std::vector<AnyId> OptionsOn(const Main& main, ElementId page, int column = 1);

// The player's click.
void SwitchOption(Main& main, OptionId option, bool isOn);
// The gold goes into the converter by itself, or no more.
void SwitchAutoPutIn(Main& main);

// The number as its field shows it, and as the player has typed it: what is no number changes nothing.
std::string OptionText(const Main& main, ValueOptionId option);
void TypeOption(Main& main, ValueOptionId option, std::string_view typed);
