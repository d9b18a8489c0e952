#pragma once

#include <memory>

class PreferredSkill;
struct IPopUpInfo;
struct ISkill;
struct Main;

// The tooltip of a skill: cost, effect and interval.
std::shared_ptr<const IPopUpInfo> SkillInfo(Main& main, const ISkill& skill);  // a default skill
std::shared_ptr<const IPopUpInfo> SkillInfo(Main& main, const PreferredSkill& skill);
