/*
 * Decides which parts of the interface are released, shown, locked or new. A static table holds
 * one rule per part, and each rule gets an Element that tests it. Ten times a second the elements
 * still unreleased are stepped, and each leaves that list for good once it is released. The
 * getters look an element up by kind and combine its release with the player's rank, the watched
 * marks of this life and a condition that a feature may set.
 */
#include "game/pages/Elements.h"

#include <algorithm>

#include "game/conditions/ReleaseComplete.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/Process.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

using Test = std::function<bool(const Main&)>;

bool Always(const Main&) { return true; }
// Such a part can still be released by its unlocked_element flag or, with toInheritPreviousLoop,
// by a release in an earlier life; see Element::Requires.
bool Never(const Main&) { return false; }  // released only by a reward

// Counts only clears of the current life, so the part has to be earned again in the next one.
// InAnyLife reads the lasting save instead.
Test InThisLife(UpgradeId upgrade) {
  return [=](const Main& main) { return main.SR.clearNum_upgrade[upgrade] > 0; };
}
Test InAnyLife(UpgradeId upgrade) {
  return [=](const Main& main) { return main.S.clearNum_upgrade[upgrade] > 0; };
}
Test InAnyLife(DungeonId dungeon) {
  return [=](const Main& main) { return main.S.clearNum_dungeon[dungeon] > 0; };
}

// What is left out of a rule takes its default: no condition, no inheritance, rank 0, the kind's
// own name and a log line with the word for a tab.
struct Rule {
  ElementId kind;
  Test Requires = Always;
  bool toInheritPreviousLoop = false;
  int rank = 0;  // below it the tab is locked
  std::string_view name = "";
  std::optional<Word> label;
  OtherId announcement =
      OtherKind::Tab;  // the word in the log line about its release: "... (Tab)"; `nothing`: no line
};

// The table is built once and never changes. The elements keep references into it, so it must stay
// static.
const std::vector<Rule>& Rules() {
  using enum ElementKind;
  // Parts are stepped in this order, so those released in the same step are also announced in it.
  // A kind without a rule is never shown and can't be opened.
  static const std::vector<Rule> rules = {
      {.kind = darkRitual, .Requires = InThisLife(UpgradeKind::darkMagicCircle)},
      {.kind = reincarnation, .Requires = Never, .announcement = OtherKind::onReincarnationIsReleased},
      {.kind = formation, .Requires = Never, .toInheritPreviousLoop = true},
      {.kind = main},
      {.kind = routine,
       .Requires = [](const Main& game) { return game.SR.rank > 0; },
       .toInheritPreviousLoop = true},
      {.kind = party},
      {.kind = ritual, .Requires = InThisLife(UpgradeKind::study_in_church)},
      {.kind = energy_routine, .rank = 3},
      {.kind = sacredRitual_routine},
      {.kind = familiar_routine, .rank = 4},
      {.kind = will_routine, .rank = 28},
      {.kind = greed_routine,
       .Requires = InAnyLife(UpgradeKind::awakenGreed_sin),
       .toInheritPreviousLoop = true},
      {.kind = parent_sloth,
       .Requires = InAnyLife(UpgradeKind::awakenSloth_sin),
       .announcement = OtherKind::nothing},
      {.kind = sloth_action},
      {.kind = autoHabitAllocation, .Requires = Never, .toInheritPreviousLoop = true},
      {.kind = gluttony_routine, .Requires = InAnyLife(UpgradeKind::awakeningOfGluttony), .name = "???"},
      {.kind = warrior_routine, .Requires = InThisLife(UpgradeKind::warrior_school)},
      {.kind = sorcerer_routine, .Requires = InThisLife(UpgradeKind::sorcerer_school)},
      {.kind = tamer_routine, .Requires = InThisLife(UpgradeKind::tamer_school)},
      {.kind = alchemy, .Requires = Never, .toInheritPreviousLoop = true},
      {.kind = party_equipment,
       .Requires = InAnyLife(UpgradeKind::unlockEquipments),
       .announcement = OtherKind::nothing},
      {.kind = first_equipment},
      {.kind = uniqueEquipment,
       .Requires = InAnyLife(UpgradeKind::unlockSecondaryEquipment_sin),
       .toInheritPreviousLoop = true,
       .label = Word("secondEquipment"),
       .announcement = OtherKind::nothing},
      {.kind = hardmode,
       .Requires =
           [](const Main& game) {
             // Either of the two upgrades is enough.
             return game.S.clearNum_upgrade[UpgradeKind::awakenPride_sin] > 0 ||
                    game.S.clearNum_upgrade[UpgradeKind::awakenPride2_sin] > 0;
           },
       .toInheritPreviousLoop = true},
      {.kind = main_party},
      {.kind = levelUp_party},
      {.kind = skill_party, .Requires = InAnyLife(DungeonKind::training_roomD)},
      {.kind = story_parent},
      {.kind = history_story},
      {.kind = flow_story},
      {.kind = varnel_story},
      {.kind = shop_parent},
      {.kind = ruby_shop},
      {.kind = ads_shop, .Requires = [](const Main& game) { return game.process.buildSettings.IsMobile(); }},
      {.kind = consumeItem_shop},
      {.kind = achievement},
      {.kind = quest_party, .Requires = InAnyLife(DungeonKind::A1Dungeon3)},
      {.kind = bestiary_party,
       .Requires = [](const Main& game) { return game.S.research_drop_count[AllyKind::slime] > 0; }},
      {.kind = option},
      {.kind = other},
      {.kind = envy_ability, .Requires = Never, .toInheritPreviousLoop = true},
  };
  return rules;
}

}  // namespace

// Connects one rule with the release flags of the current life. Step drives it:
// ApplyReleaseComplete gets the element, whose Requires gives the condition and whose
// ReleasedAction gives the announcement.
class Elements::Element : public IReleaseComplete {
 public:
  Element(Main& main, const Rule& of)
      : IReleaseComplete(main.SR.released_element[of.kind], main.SR.completed_element[of.kind]),
        rule(of),
        _main(main) {}

  // Refers to an entry of the static table, which outlives every element.
  const Rule& rule;
  // Empty until a feature sets it, and then it doesn't restrict anything.
  std::function<bool()> IsActive;

  // One of three reasons is enough: a release in an earlier life if the rule inherits it, the
  // unlocked flag of this life, or the rule's own test. So formation, whose test is Never, comes
  // back by itself in each life after its first release.
  bool Requires() const override {
    return (rule.toInheritPreviousLoop && _main.S.released_element[rule.kind]) ||
           _main.SR.unlocked_element[rule.kind] || rule.Requires(_main);
  }
  // Reincarnation has a sentence of its own. Other tabs get the general line, but only if the
  // releasables accept the kind. With `nothing` neither branch applies, and the part appears
  // silently.
  void ReleasedAction() override {
    if (rule.announcement == OtherKind::onReincarnationIsReleased) {
      _main.log->Add(Name(rule.announcement));
    } else if (rule.announcement == OtherKind::Tab && _main.releasables->Add(rule.kind)) {
      const std::string name = rule.name.empty() ? Name(rule.kind) : std::string(rule.name);
      _main.log->Add(Sentence(DomainSentence::UnlockAnnounce, name, Name(rule.announcement)));
    }
  }

  // IsActive is asked last, so a feature's condition runs only for a released part.
  bool IsShown() const { return IsReleased() && !IsCompleted() && (!IsActive || IsActive()); }

  // True: it is released, and needs no further steps since none ever completes.
  bool Step() {
    // The flag is read again afterwards, because the call may or may not have released the part.
    if (!IsReleased()) ApplyReleaseComplete(_main, *this);
    if (!IsReleased()) return false;
    // Also reached by parts that were already released when the save was loaded. The lasting flag
    // is what toInheritPreviousLoop and the help sections look at.
    return _main.S.released_element[rule.kind] = true;
  }

 private:
  Main& _main;
};

// _hadDarkRitual keeps the state at the start, so a first ritual during this session doesn't
// change the tooltip until the next start.
Elements::Elements(Main& main) : _main(main), _hadDarkRitual(main.S.darkritual_num > 0) {
  for (const Rule& rule : Rules()) _elements.push_back(std::make_unique<Element>(main, rule));
  // The plain pointers stay valid, since the elements live on the heap and _elements isn't changed
  // after this.
  for (const auto& element : _elements) _unreleased.push_back(element.get());
  // The predicate does the work: each element left is stepped once, and erased if it reports its
  // release.
  const auto step = [this] { std::erase_if(_unreleased, [](Element* element) { return element->Step(); }); };
  main.timing.Called10psList.Add("Elements", WhenAway::GoesOn, step);
  // Runs once right now, since the loop below needs to know what is already released.
  step();
  // What can be opened at the start of a life isn't marked as new.
  for (const auto& element : _elements) {
    if (main.SR.firstPlay && IsNew(element->rule.kind)) Watch(element->rule.kind);
  }
}

Elements::~Elements() = default;

// Returns null for a kind without a rule, such as title_party. Callers have to check for it.
Elements::Element* Elements::Find(ElementId kind) const {
  const auto found = std::find_if(_elements.begin(), _elements.end(),
                                  [=](const auto& element) { return element->rule.kind == kind; });
  return found == _elements.end() ? nullptr : found->get();
}

bool Elements::IsShown(ElementId kind) const {
  const Element* element = Find(kind);
  return element && element->IsShown();
}

// Looks only at the rank, not at the release: energy_routine, with rank 3, is locked at rank 2 and
// open at rank 3. IsNew therefore asks IsShown as well.
bool Elements::CanOpen(ElementId kind) const {
  const Element* element = Find(kind);
  return element && _main.SR.rank >= element->rule.rank;
}

bool Elements::IsNew(ElementId kind) const {
  return IsShown(kind) && CanOpen(kind) && !_main.SR.watched_element[kind];
}

// The mark belongs to the current life, so tabs can be new again in the next one.
void Elements::Watch(ElementId kind) { _main.SR.watched_element[kind] = true; }

// A label in the rule replaces the kind's name; uniqueEquipment uses this.
std::string Elements::Label(ElementId kind) const {
  const Element* element = Find(kind);
  return element && element->rule.label ? Name(*element->rule.label) : Name(kind);
}

std::shared_ptr<const IPopUpInfo> Elements::Info(ElementId kind) const {
  // Comes before the lock test, because ritual has rank 0 and would otherwise get no tooltip.
  if (kind == ElementKind::ritual && _hadDarkRitual) {
    return MakePopUpInfo([this](PopUp& popUp) {
      popUp.title = Name(Word("info"));
      popUp.words =
          Sentence(DomainSentence::RitualTabInformation, DoubleTimeToDate(_main.S.timeFromLastAscend));
    });
  }
  if (CanOpen(kind)) return nullptr;
  // Only locked tabs get here. For familiar_routine the text is the word for rank, then " : 4". A
  // kind without a rule gets a title alone.
  return MakePopUpInfo([this, kind](PopUp& popUp) {
    popUp.title = Label(kind);
    if (const Element* element = Find(kind)) {
      popUp.words = Name(OtherId(OtherKind::Rank)) + " : " + std::to_string(element->rule.rank);
    }
  });
}

// Replaces an earlier condition; a kind without a rule is ignored.
void Elements::SetIsActive(ElementId kind, std::function<bool()> isActive) {
  if (Element* element = Find(kind)) element->IsActive = std::move(isActive);
}
