/*
 * Releases skills when their conditions are met and announces them. One PreferredSkill is made for
 * each skill in the content; a function in the timing list asks each of them again and again
 * whether it can be released. The marks for unlocked, released and completed are in the save, so
 * the objects can be rebuilt from it.
 */
#include "game/party/LearnableSkills.h"

#include "game/battle/SkillFactory.h"
#include "game/battle/SkillWrappers.h"
#include "game/content/MasterData.h"
#include "game/core/Log.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/story/Releasables.h"
#include "game/texts/Texts.h"
#include "kinds/ElementKind.h"
#include "kinds/SentenceKind.h"

PreferredSkill::PreferredSkill(Main& main, const SkillMasterData& a_data)
    : kind(a_data.kind), data(a_data), _main(main) {
  // Content rows may lack a skill; then _skill stays null.
  if (data.skill) _skill = std::make_shared<Preferred_Skill>(MakeSkill(main, *data.skill), data.cost);
}

void PreferredSkill::ApplyReleaseComplete() { ::ApplyReleaseComplete(_main, *this); }

bool PreferredSkill::IsReleased() const { return _main.S.released_Skill[kind]; }
void PreferredSkill::SetReleased() { _main.S.released_Skill[kind] = true; }
bool PreferredSkill::Requires() const {
  // A skill that was unlocked needs none of its conditions.
  return _main.S.unlocked_skill[kind] || data.requireConditions.AnyAreTrue(_main, false);
}
void PreferredSkill::ReleasedAction() {
  _main.newMarks.Add(kind);
  // Add tells whether the entry is worth a line in the log; the mark for new things is set either
  // way.
  if (_main.releasables->Add(kind))
    _main.log->Add(
        Sentence(DomainSentence::UnlockAnnounce, Name(kind), Name(ElementId(ElementKind::skill_party))));
}

bool PreferredSkill::IsCompleted() const { return _main.S.completed_Skill[kind]; }
void PreferredSkill::SetCompleted() { _main.S.completed_Skill[kind] = true; }
bool PreferredSkill::CompleteCondition() const { return false; }  // nobody unlearns
void PreferredSkill::CompletedAction() { _main.releasables->Remove(kind); }

LearnableSkills::LearnableSkills(Main& main) {
  if (!main.process.masterData) return;
  // The container gets the address of the element in _skills, so the elements mustn't move when
  // more are added.
  for (const SkillMasterData& data : main.process.masterData->skills)
    _container.Add(data.kind, &_skills.emplace_back(main, data));
  main.timing.Called10psList.Add("the release of skills", [this] {
    for (PreferredSkill& skill : _skills) skill.ApplyReleaseComplete();
  });
}
