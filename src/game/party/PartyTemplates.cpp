/*
 * Stores whole party set-ups (title, members, skills and gear) and puts them back on request, by a
 * shortcut or by the queue. CurrentParty turns the present state into a template, OverrideTemplate
 * saves it and Switch does the reverse; IsCurrent compares the two. Switch and IsCurrent treat
 * absent members alike: the others close the gap. A change in one of them must be made in the
 * other too, or the queue would switch again to a party it already has.
 */
#include "game/party/PartyTemplates.h"

#include <algorithm>
#include <memory>

#include "engine/Text.h"
#include "game/conditions/ReleaseComplete.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Party.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/stats/Stats.h"
#include "game/texts/NumberText.h"
#include "game/texts/PlayerName.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

// Switches to one template by a shortcut. The name and info are read when asked, so they follow a
// renamed or overwritten template.
class Shortcut_PartyTemplate : public IShortcut {
 public:
  Shortcut_PartyTemplate(PartyTemplates& templates, int index) : _templates(templates), _index(index) {}

  ShortcutId Id() const override { return {ShortcutKind::partyTemplate, _index}; }
  std::string Name() const override { return _templates.Name(_index); }
  std::string Description() const override { return ::Name(Word("switchPartyTemplate")); }
  std::string Info() const override { return _templates.Description(_index); }
  bool CanClick() const override { return _templates.CanSwitch(_index); }
  void OnClick() override { _templates.Switch(_index); }

 private:
  PartyTemplates& _templates;
  int _index;
};

// Switches to a template as a step of the queue. It can be executed in any case, so a template
// that can't be applied doesn't hold up the queue.
class PartyTemplate_Slothable : public OneTime_Slothable {
 public:
  PartyTemplate_Slothable(PartyTemplates& templates, int index)
      : OneTime_Slothable({SlothKind::partyTemplate, index}), _templates(templates) {}

  bool Available() const override { return true; }
  bool CanExecute() const override { return true; }  // an empty template changes nothing

  std::string Name() const override { return _templates.Name(Id().Index); }
  std::string Description() const override { return ::Name(Word("partyTemplate")); }
  std::string Info() const override { return _templates.Description(Id().Index); }

 protected:
  // Changing the party restarts the fight, so a queue mustn't do it again with every step.
  bool ExecuteUniqueAction() override {
    // true marks the switch as the queue's, which gives it its own line in the log.
    if (!_templates.IsCurrent(Id().Index)) _templates.Switch(Id().Index, true);
    return true;
  }

 private:
  PartyTemplates& _templates;
};

// A default id stands for an empty place, and gets the name of the kind Empty.
template <class Kind>
const std::string& NameOrNone(Id<Kind> thing) {
  return Name(thing == Id<Kind>() ? AnyId(OtherId(OtherKind::Empty)) : AnyId(thing));
}

// Why he can't be in the party now; empty if he can.
std::string WhyAway(const Main& main, AllyId ally) {
  // An ally who isn't obtained is reported as such, even if a squad still names him.
  return main.S.obtained_ally[ally] ? main.party->SquadOf(ally).value_or("") : Name(Word("notWithYou"));
}

// Released for good.
struct Template final : IReleaseComplete {
  // Gives the base the marks from the save, so the object itself has nothing to remember and can
  // be made just for one check.
  Template(Main& a_main, int a_index)
      : IReleaseComplete(a_main.S.released_partyTemplate[a_index], a_main.S.completed_partyTemplate[a_index]),
        main(a_main),
        index(a_index) {}

  bool Requires() const override { return main.S.unlocked_partyTemplate[index]; }
  void ReleasedAction() override { main.log->Add(Sentence(Word("templateIsThere"), PlaceNumber(index + 1))); }

  Main& main;
  const int index;
};

}  // namespace

PartyTemplates::PartyTemplates(Main& main) : _main(main) {
  for (int index = 0; index < MaxCount; ++index) {
    // Only in a new game; otherwise each start would overwrite the names the player gave. Index 0
    // is called number 1.
    if (!main.S.isContinuePlay) Get(index)._Name = Sentence(Word("templateNumber"), index + 1);
    main.shortcuts->Add(std::make_unique<Shortcut_PartyTemplate>(*this, index));
    main.sloth->Add(std::make_unique<PartyTemplate_Slothable>(*this, index));
  }
  const auto release = [&main] {
    const int earned = main.stats->Slots(SlotKind::partyTemplate);
    for (int index = 0; index < MaxCount; ++index) {
      // The first ones are unlocked: with 3 slots, the indexes 0 to 2. This is set anew with each
      // check, from the present stats.
      main.S.unlocked_partyTemplate[index] = index < earned;
      Template kept(main, index);
      ApplyReleaseComplete(main, kept);
    }
  };
  main.timing.Called1psList.Add("the release of party templates", WhenAway::Waits, release);
  main.atStart.Add("the release of party templates", release);  // at the start, it isn't announced
}

// Const, yet the result can be changed, because the data is in the save and not in this object.
PartyTemplateSave& PartyTemplates::Get(int index) const {
  return _main.S.partyTemplate.at(static_cast<size_t>(index));
}

bool PartyTemplates::IsActive(int index) const {
  return _main.S.released_partyTemplate[index] && !_main.S.completed_partyTemplate[index];
}

// The hero always has a title.
bool PartyTemplates::IsEmpty(int index) const { return Get(index)._Title == TitleId(); }

const std::string& PartyTemplates::Name(int index) const { return Get(index)._Name; }

// Writes two lines for each member: his name, and then his skill and gear. The gear shows only
// once its feature is released.
std::string PartyTemplates::MemberDescription(int index) const {
  const PartyTemplateSave& kept = Get(index);
  const auto isThere = [this](ElementKind element) { return _main.SR.released_element[element]; };
  std::string text;
  for (int place = 0; place < kept.AllyKinds.Count(); ++place) {
    const AllyId kind = kept.AllyKinds[place];
    // Places can be empty; their skill and gear are skipped with them.
    if (kind == AllyId()) continue;
    std::string line = " - " + NameOrNone(kept.SkillKinds[place]);
    if (isThere(ElementKind::party_equipment)) {
      line += " / " + NameOrNone(kept.EquipmentKind[place]);
      if (isThere(ElementKind::hardmode)) {
        const auto& finds = _main.S.uniqueEquipmentSave.dic;
        const auto find = finds.find(kept.UniqueEquipmentIDs[place]);
        // The template keeps just the number of a unique piece. If the piece is gone from the
        // save, it shows as none.
        line += " / " + (find == finds.end() ? NameOrNone(EquipmentId()) : find->second.name);
      }
    }
    text = AddAfterEnter(text, AllyName(_main.S, kind) + '\n' + line);
  }
  return text;
}

std::string PartyTemplates::TitleDescription(int index) const {
  return IsEmpty(index) ? std::string() : ::Name(Get(index)._Title);
}

std::string PartyTemplates::Description(int index) const {
  return AddAfterEnter(Section(DomainOther::Member_Label, MemberDescription(index)),
                       Section(DomainOther::Title_Label, TitleDescription(index)));
}

// Looks at all templates, also at those not released.
bool PartyTemplates::Includes(AllyId ally) const {
  return std::ranges::any_of(_main.S.partyTemplate, [=](const PartyTemplateSave& kept) {
    return std::ranges::count(kept.AllyKinds, ally) > 0;
  });
}

void PartyTemplates::Switch(int index, bool byQueue) {
  // Ends here without a line in the log.
  if (!CanSwitch(index)) return;
  const PartyTemplateSave& kept = Get(index);
  // The title and the skills are set before Override, because that already calculates the effects.
  _main.S.currentTitle = kept._Title;
  std::vector<AllyId> wanted;
  for (int place = 0; place < kept.AllyKinds.Count(); ++place) {
    const AllyId ally = kept.AllyKinds[place];
    if (ally == AllyId()) continue;
    wanted.push_back(ally);
    // Also for members who are away now, so their skill is right when they return.
    _main.S.preferredSkills_ally[ally] = kept.SkillKinds[place];
  }
  // Must come before the gear: only after it is it known who got in, and at which place.
  _main.party->Override(wanted);

  // Gear belongs to a place. If a member is missing, the others move up together with their gear, and his is
  // put behind them, where it still counts.
  std::vector<AllyId> wearers = _main.party->Members();
  // The template has A, B, C and B is away: the party is A, C and the wearers are A, C, B. So C's
  // gear goes from place 2 to place 1, and B's from place 1 to place 2.
  for (const AllyId ally : wanted)
    if (std::ranges::find(wearers, ally) == wearers.end()) wearers.push_back(ally);
  std::vector<int>&gear = _main.S.currentPartyEquipments, &finds = _main.S.currentPartyUniqueEquipments;
  // Fills both lists with 0, for no gear, so that nothing of the former party stays on. They may
  // grow but don't shrink: 8 places and 6 wearers give 8 zeros.
  for (std::vector<int>* worn : {&gear, &finds}) worn->assign(std::max(worn->size(), wearers.size()), 0);
  for (size_t place = 0; place < wearers.size(); ++place) {
    const auto member = std::ranges::find(kept.AllyKinds, wearers[place]);
    // Someone the template doesn't name, such as the hero when Party adds him to an empty party,
    // stays without gear.
    if (member == kept.AllyKinds.end()) continue;
    const int was = static_cast<int>(member - kept.AllyKinds.begin());
    gear[place] = kept.EquipmentKind[was].Order;
    // A piece that no longer exists leaves the 0, as IsCurrent expects.
    if (const int find = kept.UniqueEquipmentIDs[was]; _main.S.uniqueEquipmentSave.dic.contains(find))
      finds[place] = find;
  }
  // Once more, because Override calculated before the gear was in place.
  _main.party->Apply();
  _main.log->Add(byQueue ? Sentence(Word("queueSwitchedParty"), Name(index))
                         : Sentence(DomainSentence::SwitchPartyTemplate, Name(index)));
  std::vector<std::string> missing;
  for (const AllyId ally : wanted) {
    // The switch is done all the same; this only tells which members didn't come along and why.
    if (const std::string why = WhyAway(_main, ally); !why.empty())
      missing.push_back(Sentence(Word("thingAtPlace"), AllyName(_main.S, ally), why));
  }
  if (!missing.empty())
    _main.log->Add(Sentence(Word("membersAreMissing"), Join(missing, ::Name(Word("comma")))));
}

void PartyTemplates::OverrideTemplate(int index) {
  if (!IsActive(index)) return;
  PartyTemplateSave now = CurrentParty();
  // CurrentParty doesn't set a name, so the old one must be carried over before the template is
  // replaced.
  now._Name = Name(index);
  Get(index) = std::move(now);
}

// Takes the present state in the form of a template, for saving and for comparing.
PartyTemplateSave PartyTemplates::CurrentParty() const {
  PartyTemplateSave now;
  now._Title = _main.S.currentTitle;
  const auto wornAt = [](const std::vector<int>& worn, size_t place) {
    // The gear lists can be shorter than the party; a place beyond their end counts as 0.
    return place < worn.size() ? worn[place] : 0;
  };
  const std::vector<AllyId>& members = _main.party->Members();
  // Members beyond the places of a template aren't kept.
  const size_t count = std::min<size_t>(members.size(), static_cast<size_t>(now.AllyKinds.Count()));
  for (size_t place = 0; place < count; ++place) {
    const int to = static_cast<int>(place);
    now.AllyKinds[to] = members[place];
    now.SkillKinds[to] = _main.S.preferredSkills_ally[members[place]];
    now.EquipmentKind[to] = EquipmentId(wornAt(_main.S.currentPartyEquipments, place));
    now.UniqueEquipmentIDs[to] = wornAt(_main.S.currentPartyUniqueEquipments, place);
  }
  return now;
}

// Whether Switch would change nothing. `from` runs through the template and `place` through the
// party; place stays behind for each member who is away. With A, B, C and B away, C at 2 is
// compared with the party's place 1.
bool PartyTemplates::IsCurrent(int index) const {
  const PartyTemplateSave &kept = Get(index), now = CurrentParty();
  int place = 0;
  for (int from = 0; from < kept.AllyKinds.Count(); ++from) {
    const AllyId ally = kept.AllyKinds[from];
    // The gear of absent members isn't compared, though Switch puts it behind the party.
    if (ally == AllyId() || !WhyAway(_main, ally).empty()) continue;
    const int find = kept.UniqueEquipmentIDs[from];
    if (now.AllyKinds[place] != ally || now.SkillKinds[place] != kept.SkillKinds[from] ||
        now.EquipmentKind[place] != kept.EquipmentKind[from] ||
        now.UniqueEquipmentIDs[place] != (_main.S.uniqueEquipmentSave.dic.contains(find) ? find : 0))
      return false;
    ++place;
  }
  // place is now the number of members found. If the party has more, someone is in it whom the
  // template doesn't name, or who is beyond its places.
  return place == std::ssize(_main.party->Members()) && now._Title == kept._Title;
}

void PartyTemplates::ChangeName(int index, const std::string& name) {
  // Names of templates that aren't active stay as they are.
  if (IsActive(index)) Get(index)._Name = name;
}
