#pragma once

#include "game/battle/skills/Skill.h"

struct Main;
struct SkillData;

// The skill that a table describes.
SkillPtr MakeSkill(Main& main, const SkillData& data);
