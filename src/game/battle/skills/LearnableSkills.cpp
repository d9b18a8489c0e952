/*
 * Builds the learnable skills from the content table and ties them to the released and completed
 * flags in the save. The LearnableSkills constructor makes one PreferredSkill per row, indexes it
 * by kind and adds it to _releases, which a timed callback applies.
 */
#include "game/battle/skills/LearnableSkills.h"

#include "game/battle/BattleEffects.h"
#include "game/battle/skills/OtherSkills.h"
#include "game/battle/skills/SkillFactory.h"
#include "game/battle/skills/SkillWrappers.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/Release.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/SkillKind.h"
#include "kinds/generated/SkillNameKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

// Reduces the damage of the next three hits, which the table can't express.
SkillPtr MakeGuard() {
  const auto effect =
      std::make_shared<StatusMul_BattleEffect>(StatusKind::defense, 1.2, 3, IBattleEffect::List::Defense);
  return std::make_shared<Effect_Skill>(SkillNameId(SkillNameKind::Guard), effect, Target::MySelf, 1.f);
}

}  // namespace

PreferredSkill::PreferredSkill(Main& main, const SkillMasterData& a_data)
    : IReleaseComplete(main.S.released_Skill[a_data.kind], main.S.completed_Skill[a_data.kind]),
      kind(a_data.kind),
      data(a_data),
      _main(main) {
  // Guard is tested first, so it is built in code whatever its row holds. A row without a skill
  // leaves _skill null, and callers of GetSkill must check for that.
  const SkillPtr skill = kind == SkillKind::guard ? MakeGuard()
                         : data.skill             ? MakeSkill(main, *data.skill)
                                                  : nullptr;
  if (skill) _skill = std::make_shared<Preferred_Skill>(skill, data.cost);
}

bool PreferredSkill::Requires() const {
  return _main.S.unlocked_skill[kind] || data.requireConditions.AnyAreTrue(_main, false);
}
void PreferredSkill::ReleasedAction() {
  ReleaseAction(_main, kind, Name(kind), {}, ElementId(ElementKind::skill_party));
}

LearnableSkills::LearnableSkills(Main& main) {
  if (!main.process.masterData) return;
  for (const SkillMasterData& data : main.process.masterData->skills) {
    // A deque keeps its elements in place when it grows at the end, so the pointer and reference
    // handed out below stay valid; a vector could move them.
    PreferredSkill& skill = _skills.emplace_back(main, data);
    _container.Add(data.kind, &skill);
    _releases.Add(skill);
  }
  // The callback captures this, so the object must stay at its address for as long as the list can
  // call it.
  main.timing.Called10psList.Add("the release of skills", WhenAway::Waits,
                                 [this, &main] { _releases.Apply(main); });
}
