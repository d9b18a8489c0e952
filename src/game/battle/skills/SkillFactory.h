#pragma once

#include "game/battle/skills/Skill.h"

struct Main;
struct SkillData;

// Makes a skill from its table cells.
SkillPtr MakeSkill(Main& main, const SkillData& data);
