#pragma once

#include <memory>

class PreferredSkill;
struct IPopUpInfo;
struct ISkill;
struct Main;

// What a skill says when it is pointed at: what it costs, what it does and how long it takes.
std::shared_ptr<const IPopUpInfo> SkillInfo(Main& main, const ISkill& skill);  // which somebody has by nature
std::shared_ptr<const IPopUpInfo> SkillInfo(Main& main, const PreferredSkill& skill);
