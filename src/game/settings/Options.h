#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"
#include "kinds/Id.h"

struct Main;
struct Save;

// The options: some forty switches and four numbers. Most are on the options page, some on the pages that
// they are about. They last through all lives. game/save/Option.h reads them, this file changes them.

// Gives options that the save doesn't have yet their first value. The theme takes that of the title screen.
void AddNewOptions(Save& S, bool titleIsDark);

// What options stand together: under a heading of the options page, or on the page that they are about, where
// the quests have their own for members.
enum class OptionGroup { whole, members, display, messages, power, confirmations, lists, gameplay };
// The switches and numbers of a group, an OptionId or a ValueOptionId each, from the top down. Options of
// features that aren't released yet are left out.
std::vector<AnyId> OptionsOn(const Main& main, ElementId page, OptionGroup group = OptionGroup::whole);

// The player's click.
void SwitchOption(Main& main, OptionId option, bool isOn);
// Switches the automatic deposit of gold into the converter, and logs it.
void SwitchAutoPutIn(Main& main);

// The text of the option's field, and the player's change of it. Text that isn't a number is ignored.
std::string OptionText(const Main& main, ValueOptionId option);
void TypeOption(Main& main, ValueOptionId option, std::string_view typed);
