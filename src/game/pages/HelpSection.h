#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "game/pages/GeneralSection.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;

// The help page, made from content/Help.csv. Sections about a feature are hidden until it is released.
GeneralSection MakeHelpSection(const Main& main);

// The id of the section about a page.
std::string_view HelpSectionOf(ElementId place);

// A section as a tooltip, for the question marks beside headings.
std::shared_ptr<const IPopUpInfo> HelpInfo(const GeneralSection& help, std::string section);
