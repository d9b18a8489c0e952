/*
 * Turns skills into display rows. The overload for a PreferredSkill starts from the row of its
 * ISkill, then replaces the name and adds what only the entry has. Whether Shift is held is read
 * on each call, so rows and caption agree only if made in the same state.
 */
#include "ui/party/SkillRow.h"

#include "game/battle/skills/LearnableSkills.h"
#include "game/Main.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/pictures/Signs.h"

namespace {

std::string InOneLine(std::string text) {
  const std::string& comma = Name(Word("comma"));
  // The search goes on behind the inserted comma, so its text is never scanned.
  for (size_t at = text.find('\n'); at != text.npos; at = text.find('\n', at + comma.size()))
    text.replace(at, 1, comma);
  return text;
}

}  // namespace

SkillRow MakeSkillRow(const Main& main, const ISkill& skill) {
  const bool toShowCost = IsShiftHeld();
  SkillRow row{.name = LabelText(skill.Name()),
               .signs = SignsOf(skill.Attributes()),
               .kind = LabelText(Name(skill.CastedSkillId())),
               .words = LabelText(InOneLine(toShowCost ? skill.CostDetail(main) : skill.EffectDetail(main)))};
  if (toShowCost && row.words.isEmpty()) row.words = LabelOf(Word("skillIsFree"));
  // No time is shown beside the cost, or for an interval of 0.
  if (!toShowCost && skill.Interval() > 0) row.time = LabelText(DoubleTimeToDate(skill.Interval(), 1));
  return row;
}

SkillRow MakeSkillRow(const Main& main, const PreferredSkill& skill) {
  // GetSkill must not be null here.
  SkillRow row = MakeSkillRow(main, *skill.GetSkill());
  row.id = skill.kind.Order;
  row.name = LabelText(Name(skill.kind));
  row.stars = LabelText(StarFromRarityInShort(skill.data.Rank));
  row.signs += SignsOf(skill.data.additionalEffects);
  row.fresh = main.newMarks.Has(skill.kind);
  return row;
}

QString SkillCaption() {
  if (IsShiftHeld()) return LabelOf(DomainOther::costLabel);
  return LabelOf(DomainOther::effectLabel) + " / " + LabelOf(OtherId(OtherKind::interval_lable));
}
