#pragma once

#include <deque>

#include "game/battle/skills/Skill.h"
#include "game/conditions/ReleaseComplete.h"
#include "game/content/rows/SkillMasterData.h"
#include "kinds/ContainerId.h"

struct Main;

// A learnable skill. An ally has one at a time; each use costs the player resources.
class PreferredSkill : public IReleaseComplete {
 public:
  PreferredSkill(Main& main, const SkillMasterData& data);

  const SkillId kind;
  const SkillMasterData& data;

  const SkillPtr& GetSkill() const { return _skill; }  // with its cost; null: none in the content
  bool IsActive() const { return IsReleased() && !IsCompleted(); }

 private:
  bool Requires() const override;
  void ReleasedAction() override;

  Main& _main;
  SkillPtr _skill;
};

class LearnableSkills {
 public:
  explicit LearnableSkills(Main& main);

  PreferredSkill* operator[](SkillId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<PreferredSkill>& List() { return _skills; }                       // in the order of the table

 private:
  std::deque<PreferredSkill> _skills;
  ContainerId<PreferredSkill, SkillId> _container;
  Releases _releases;
};
