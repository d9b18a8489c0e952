/*
 * Lists the active skills that have a skill object and explains one on demand, which also removes
 * its new mark.
 */
#include "ui/party/SkillPage.h"

#include "game/battle/skills/LearnableSkills.h"
#include "game/battle/skills/SkillPopUp.h"
#include "game/Main.h"
#include "kinds/generated/HelpSectionLabelList.h"

void SkillPage::Refresh() {
  _caption = SkillCaption();
  emit changed();
  std::vector<SkillRow> rows;
  for (const PreferredSkill& skill : main.skills->List()) {
    // MakeSkillRow dereferences GetSkill, so entries without one must be left out.
    if (!skill.IsActive() || !skill.GetSkill()) continue;
    rows.push_back(MakeSkillRow(main, skill));
  }
  _rows.Set(std::move(rows));
}

std::shared_ptr<const IPopUpInfo> SkillPage::Info(Spot at) {
  main.newMarks.Remove(SkillId(at.row));
  return SkillInfo(main, *(*main.skills)[SkillId(at.row)]);
}

std::vector<Command> SkillPage::Commands(Spot) { return {HelpCommand(main, HelpSectionLabelList::skill)}; }
