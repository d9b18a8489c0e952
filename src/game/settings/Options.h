#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"
#include "kinds/Id.h"

struct Main;
struct Save;

// The options: some forty switches and four numbers. Most are on the options page, some on the pages that
// they are about. They last through all lives. Option.h reads them, this file changes them.

// Gives options that the save doesn't have yet their first value. The theme takes that of the title screen.
void AddNewOptions(Save& S, bool titleIsDark);

// The switches and numbers of a page, an OptionId or a ValueOptionId each, from the top down. The options
// page has three columns. Options of features that aren't released yet are left out.
std::vector<AnyId> OptionsOn(const Main& main, ElementId page, int column = 1);

// The player's click.
void SwitchOption(Main& main, OptionId option, bool isOn);
// Switches the automatic deposit of gold into the converter, and logs it.
void SwitchAutoPutIn(Main& main);

// The text of the option's field, and the player's change of it. Text that isn't a number is ignored.
std::string OptionText(const Main& main, ValueOptionId option);
void TypeOption(Main& main, ValueOptionId option, std::string_view typed);
