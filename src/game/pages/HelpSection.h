#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "game/pages/GeneralSection.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;

// The manual, as content/Help.csv has it. What it says about a feature shows when the player has met it.
GeneralSection MakeHelpSection(const Main& main);

// What explains a part of the book: a HelpSectionLabelList, or another section of the table.
std::string_view HelpSectionOf(ElementId place);

// A section in a tooltip: for the question marks beside the headings.
std::shared_ptr<const IPopUpInfo> HelpInfo(const GeneralSection& help, std::string section);
