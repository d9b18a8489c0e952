/*
 * Describes a skill in a pop-up, filled by a callback that is handed to MakePopUpInfo. Both
 * overloads share AddDetails for cost, effect and interval, and the one for PreferredSkill puts
 * its own title and description before them and the additional effects after them.
 */
#include "game/battle/skills/SkillPopUp.h"

#include "game/battle/AdditionalEffects.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"

namespace {

constexpr OtherId CostLabel(OtherKind::costLabel), EffectLabel(OtherKind::effectLabel),
    IntervalLabel(OtherKind::interval), AdditionalEffectLabel(OtherKind::Additional_Effect);

void AddDetails(const Main& main, const ISkill& skill, PopUp& popUp) {
  popUp.AddSection(Name(CostLabel), skill.CostDetail(main));
  popUp.AddSection(Name(EffectLabel), skill.EffectDetail(main));
  // An interval of 0 or less gets no section.
  if (skill.Interval() > 0) popUp.AddSection(Name(IntervalLabel), DoubleTimeToDate(skill.Interval(), 1));
}

}  // namespace

std::shared_ptr<const IPopUpInfo> SkillInfo(Main& main, const ISkill& skill) {
  // The callback keeps only references, so `main` and `skill` must outlive the returned info.
  return MakePopUpInfo([&main, &skill](PopUp& popUp) {
    popUp.title = skill.Name();
    AddDetails(main, skill, popUp);
  });
}

std::shared_ptr<const IPopUpInfo> SkillInfo(Main& main, const PreferredSkill& skill) {
  return MakePopUpInfo([&main, &skill](PopUp& popUp) {
    popUp.title = ConcatOnRightTop(Name(skill.kind), StarFromRarityInShort(skill.data.Rank), 14, 30);
    popUp.words = Description(skill.kind);
    // Without a skill object the details are left out, while title, description and additional
    // effects still appear.
    if (skill.GetSkill()) AddDetails(main, *skill.GetSkill(), popUp);
    popUp.AddSection(Name(AdditionalEffectLabel),
                     main.additionalEffects->GetAllNameOrIcon(skill.data.additionalEffects));
  });
}
