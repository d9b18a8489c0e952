/*
 * Lets the player give an ally a skill: OpenFor sets the ally, Refresh lists what he can learn,
 * and a click on a row goes through Teach, which stores the choice, applies the party and closes.
 * _ally is both the subject and the open flag, so Refresh, Teach and Info do nothing once it is
 * null. Three tag filters narrow the list; their changed signal is connected to Refresh, so
 * switching a tag rebuilds the rows.
 */
#include "ui/party/SkillChoice.h"

#include "game/allies/Ally.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/battle/skills/SkillPopUp.h"
#include "game/Main.h"
#include "game/pages/Filters.h"
#include "game/party/Party.h"
#include "game/save/Option.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/CastedSkillKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SkillFilterTranslationKind.h"
#include "kinds/generated/SkillKind.h"
#include "ui/model/Markup.h"

namespace {

using SkillFilterText = Id<SkillFilterTranslationKind>;

// Ties a TagFilter over one kind of tag to the SkillTags interface; the reader function says which
// tags a skill has.
template <class Kind>
class TagsOf final : public SkillTags {
 public:
  using List = typename TagFilter<Kind>::Tags;
  using Read = List (*)(const PreferredSkill&);

  TagsOf(AnyId title, Read read) : SkillTags(title), _read(read) { TagsOf::Reset(); }

  // Sends no signal; OpenFor does that once all filters are reset.
  void Reset() override {
    _filter.Enabled = false;
    _filter.SwitchAll(false);
  }

  void Offer(const std::vector<const PreferredSkill*>& listed) override {
    std::vector<List> tags;
    for (const PreferredSkill* skill : listed) tags.push_back(_read(*skill));
    _filter.Offer(tags);
    std::vector<TagRow> rows;
    for (const Id<Kind> tag : _filter.Offered())
      rows.push_back({tag.Order, LabelText(Name(tag)), _filter.IsOn(tag)});
    _rows.Set(std::move(rows));
  }

  bool ToFilter(const PreferredSkill& skill) const override { return _filter.ToFilter(_read(skill)); }

  // Leaves the single tags as they are, so turning the filter back on brings back the earlier
  // choice.
  void allowAll(bool all) override {
    _filter.Enabled = !all;
    emit changed();
  }

  // Switching a tag on also switches the filter on.
  void toggle(int tag) override {
    const Id<Kind> id(tag);
    _filter.Switch(id, !_filter.IsOn(id));
    if (_filter.IsOn(id)) _filter.Enabled = true;
    emit changed();
  }

 private:
  bool AllPass() const override { return !_filter.Enabled; }

  const Read _read;
  TagFilter<Kind> _filter{false};
};

std::vector<SkillTags*> MakeTags() {
  using enum SkillFilterTranslationKind;
  return {
      new TagsOf<AdditionalEffectKind>(
          OtherId(OtherKind::Additional_Effect),
          [](const PreferredSkill& skill) { return skill.data.additionalEffects; }),
      new TagsOf<AttributeKind>(SkillFilterText(attribute),
                                [](const PreferredSkill& skill) { return skill.GetSkill()->Attributes(); }),
      new TagsOf<CastedSkillKind>(SkillFilterText(skillType), [](const PreferredSkill& skill) {
        // A skill has one type here, but the filter takes lists of tags, hence a vector of one.
        return std::vector{skill.GetSkill()->CastedSkillId()};
      })};
}

}  // namespace

SkillTags::SkillTags(AnyId title) : _title(LabelText(Name(title))) {}

SkillChoice::SkillChoice(Main& shown) : ListScreen(shown), _tags(MakeTags()) {
  for (SkillTags* tags : _tags) {
    // The parent deletes the filters along with this object.
    tags->setParent(this);
    connect(tags, &SkillTags::changed, this, &SkillChoice::Refresh);
  }
}

void SkillChoice::OpenFor(Ally& ally) {
  _ally = &ally;
  _title = LabelText(Name(OtherId(OtherKind::Assign_skill)) + " : " + ally.Name());
  // Two loops, as each signal runs Refresh: with a single loop, the first Refresh would still see
  // the old tags of the filters not yet reset.
  for (SkillTags* tags : _tags) tags->Reset();
  for (SkillTags* tags : _tags) emit tags->changed();
  main.popUp.SetActiveFalse();
  emit changed();
}

void SkillChoice::close() {
  _ally = nullptr;
  main.popUp.SetActiveFalse();  // its subject is gone
  emit changed();
}

void SkillChoice::Refresh() {
  if (!_ally) return;
  std::vector<const PreferredSkill*> learnable;
  for (const PreferredSkill& skill : main.skills->List()) {
    if (skill.IsActive() && _ally->CanLearn(skill)) learnable.push_back(&skill);
  }
  // Gets all learnable skills, not just those that pass, so the tags on offer don't depend on what
  // is switched on.
  for (SkillTags* tags : _tags) tags->Offer(learnable);

  std::vector<SkillRow> rows;
  for (const PreferredSkill* skill : learnable) {
    // A skill has to pass all three filters; failing one drops it.
    if (!std::ranges::all_of(_tags, [=](const SkillTags* tags) { return tags->ToFilter(*skill); })) continue;
    rows.push_back(MakeSkillRow(main, *skill));
  }
  _rows.Set(std::move(rows));

  SkillRow own = MakeSkillRow(main, *_ally->defaultSkill);
  // The two known rows carry a Part as their id, 1 or 2, in place of a skill id.
  own.id = Own;
  const PreferredSkill* taught = (*main.skills)[_ally->PreferredSkill()];
  _isTaught = taught && taught->GetSkill();
  SkillRow chosen =
      _isTaught ? MakeSkillRow(main, *taught) : SkillRow{.name = LabelText(Name(OtherId(OtherKind::Empty)))};
  chosen.id = Chosen;
  chosen.fresh = false;
  _known.Set({own, chosen});

  const OptionId ownOnly = OptionKind::disablePreferredSkill;
  _notice = IsOn(main, ownOnly) ? LabelText(Name(ownOnly) + " : " + Description(ownOnly)) : QString();
  _caption = SkillCaption();
  emit changed();
}

void SkillChoice::Teach(SkillId skill) {
  if (!_ally) return;
  _ally->SetPreferredSkill(skill);
  main.party->Apply();
  close();
}

void SkillChoice::Click(Spot at) {
  if (at.row >= 0) Teach(SkillId(at.row));
}

// Goes through Teach like a real skill, so it applies the party and closes the choice too.
void SkillChoice::forget() { Teach(SkillKind::nothing); }

std::shared_ptr<const IPopUpInfo> SkillChoice::Info(Spot at) {
  if (!_ally) return nullptr;
  if (at.part == Own) return SkillInfo(main, *_ally->defaultSkill);
  const SkillId kind = at.part == Chosen ? _ally->PreferredSkill() : SkillId(at.row);
  // Looking at a skill takes away its new mark.
  main.newMarks.Remove(kind);
  const PreferredSkill* skill = (*main.skills)[kind];
  // Gives no info when the lookup finds nothing or the entry has no skill.
  return skill && skill->GetSkill() ? SkillInfo(main, *skill) : nullptr;
}

std::vector<Command> SkillChoice::Commands(Spot at) {
  std::vector<Command> commands;
  if (at.row >= 0) commands.push_back({Name(OtherId(OtherKind::Assign_skill)), [this, at] { Click(at); }});
  if (at.part == Chosen) commands.push_back({Name(OtherId(OtherKind::Remove_Skill)), [this] { forget(); }});
  commands.push_back(HelpCommand(main, HelpSectionLabelList::skill));
  return commands;
}
