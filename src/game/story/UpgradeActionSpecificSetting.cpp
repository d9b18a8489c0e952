/*
 * Attaches C++ callbacks to the master data of steps while the content is set up; they run later,
 * when a step is cleared or its restrictions are tested. Small factories build the actions, which
 * Do wraps in a dealing and Add puts in the effect lists, while Restrict adds a condition with its
 * texts. Missing upgrade rows are reported and skipped, so that the rest is still set up. At the
 * end, the steps that end a scenario are gathered and made to exclude each other.
 */
#include "game/story/UpgradeActionSpecificSetting.h"

#include <algorithm>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/resources/ResourceDealings.h"
#include "game/story/TutorialContainer.h"
#include "game/story/UpgradeChain.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"

namespace {

using Action = std::function<void(Main&)>;
using Step = TutorialContainer::Step;

Action Say(std::vector<SentenceId> lines) {
  return [lines = std::move(lines)](Main& main) {
    for (const SentenceId line : lines) main.log->Add(Sentence(line));
  };
}

// Logs the version of a text for the current scenario.
Action SayOfScenario(UpgradeId upgrade) {
  return [upgrade](Main& main) {
    // The distance from varnelA picks the suffix: 0 and 1 share "AB", 2 gives "C" and 9 gives "J".
    // Outside 0 to 9 nothing is logged. This needs the ten scenarios to have consecutive orders.
    const int scenario = main.S.currentVarnel.Order - static_cast<int>(VarnelKind::varnelA);
    if (scenario < 0 || scenario > 9) return;
    const std::string which = scenario < 2 ? "AB" : std::string(1, static_cast<char>('A' + scenario));
    const std::string name = std::string(upgrade.Name()) + "_You_Announce" + which;
    SentenceId sentence;
    AnnouncementId announcement;
    // The text may be a sentence or an announcement; sentences are tried first, and a name that is
    // neither logs nothing.
    if (SentenceId::TryParse(name, sentence)) {
      main.log->Add(Sentence(sentence));
    } else if (AnnouncementId::TryParse(name, announcement)) {
      main.log->Add(Sentence(announcement));
    }
  };
}

Action Release(ElementId element) {
  return [element](Main& main) {
    main.SR.released_element[element] = true;
    main.releasables->Add(element);  // or the next life would announce it
  };
}

// Runs the two in the given order, within one effect; if the first throws, the second is skipped.
Action Both(Action first, Action second) {
  return [first = std::move(first), second = std::move(second)](Main& main) {
    first(main);
    second(main);
  };
}

class SpecificSetting {
 public:
  SpecificSetting(MasterData& data, ContentReport& report) : _data(data), _report(report) {}

  void SetUp() {
    SetUpDelegates();
    SetUpTutorials();
    MutualLock();
  }

 private:
  void SetUpDelegates() {
    using enum UpgradeKind;

    // Either the flag, which easy_fly_away_AW sets below, or the dragon in the current party is
    // enough. The lack names just the missing member, not the flag.
    Restrict(
        A7EventB1,
        [](const Main& main) {
          const auto& party = main.S.currentPartyAllyKinds;
          return main.S.enabled_easy_fly_away ||
                 std::ranges::find(party, AllyId(AllyKind::scarletDragon)) != party.end();
        },
        [](const Main&) { return Sentence(DomainSentence::Fly_Away_AllyMember_Restriction); },
        [](const Main&) {
          return std::vector<Lack>{{Lack::Kind::Member, AllyId(AllyKind::scarletDragon).Order}};
        });
    // Met from the tenth attack on. The lack for the dungeon is a total, not a difference: after 4
    // victories it asks for 5, so it moves on with each victory.
    Restrict(
        A1EventH3, [](const Main& main) { return main.SR.num_npcA_attackedToWolf > 9; },
        [](const Main& main) {
          return Sentence(DomainSentence::NpcA_AttackedToWolf, main.SR.num_npcA_attackedToWolf);
        },
        [](const Main& main) {
          const DungeonId wolves = DungeonKind::nornSpecialTraining;
          return std::vector<Lack>{
              {Lack::Kind::Member, AllyId(AllyKind::npcA).Order},
              {Lack::Kind::Victories, wolves.Order, main.SR.clearNum_Dungeon[wolves] + 1.0}};
        });

    Do(
        autoDevote_ar, [](Main& main) { main.S.activated_autoDevote = true; },
        OtherKind::activated_autoDevote);
    Do(
        enableIndependentLoopAction_ar, [](Main& main) { main.S.enableIndependentLoopAction = true; },
        OtherKind::enableIndependentLoopAction);
    Do(easy_fly_away_AW, [](Main& main) { main.S.enabled_easy_fly_away = true; });
    Do(enable_classRoutine_inheritance_sin,
       [](Main& main) { main.S.enabled_inheritance_of_classRoutine = true; });
    // These three are looked up by name. If one is missing, New returns `nothing` and Do then
    // leaves it out.
    Do(New("C7_Reward_Equipment"), [](Main& main) { main.S.unlockEquipmentLevelTo200 = true; });
    Do(New("C7_Reward_You"), [](Main& main) { main.S.unlockFateSummoning = true; });
    Do(New("C7_Reward_Class"), [](Main& main) { main.S.unlockClassRoutineFaster = true; });

    using namespace DomainSentence;
    Do(learnTactics,
       Both(Release(ElementKind::formation), Say({LearnTactics_Announce1, LearnTactics_Announce2})));
    for (const UpgradeId upgrade : {C1EventA3, C1EventA4, C1EventA5}) Do(upgrade, SayOfScenario(upgrade));
    Do(mothers_den, Say({MothersDen_Announce1, MothersDen_Announce2}));
    Do(go_to_the_town, Say({GoToTheTown_Announce1, GoToTheTown_Announce2}));
    Do(study_in_church, Say({StudyInChurch_Announce1, StudyInChurch_Announce2}));
    Do(darkMagicCircle, Say({DarkMagicCircle_Announce1, DarkMagicCircle_Announce2}));
    Do(alter_introduction, Say({Guardian_Guide_Announce1, Guardian_Guide_Announce2, Guardian_Guide_Announce3,
                                Guardian_Guide_Announce4}));
    Do(awakenGreed_sin, Both(Release(ElementKind::greed_routine), Say({Greed_Sin_Announce})));
    Do(awakenSloth_sin, Say({Sloth_Sin_Announce}));
    Do(awakenSloth2_sin, Release(ElementKind::autoHabitAllocation));
    Do(awakenEnvy_sin, Release(ElementKind::envy_ability));
    Do(awakeningOfGluttony, [](Main& main) {
      main.SR.completed_resource[ResourceKind::sin_gluttony] = true;
      main.log->Add(Name(Word("hello")));
    });
    Add(mutantC, std::make_shared<CurrentResource_Dealing>(ResourceKind::flower, 1, true, true, false));
  }

  // Each tutorial is shown once in a save. Effects are applied before the clear is counted, so a count of 0
  // means the first clear.
  void SetUpTutorials() {
    using enum UpgradeKind;
    Do(talk_fatherA, [](Main& main) {
      if (main.S.clearNum_upgrade[talk_fatherA] == 0) main.tutorials->Show(Step::AfterUpgradeAction);
    });
    for (const UpgradeId teacher : {talkTeacherA6, talkTeacherB6}) {
      Do(teacher, [](Main& main) {
        const auto& clears = main.S.clearNum_upgrade;
        // Either teacher may come first in a save; both counts have to be 0, so the second one
        // doesn't repeat the hint.
        if (clears[talkTeacherA6] == 0 && clears[talkTeacherB6] == 0) main.tutorials->Show(Step::Movement);
      });
    }
    // Without this row there is nothing to attach the hints to, and they are left out.
    if (InstantActionMasterData* const instant = _data.instants[InstantKind::get_motivated]) {
      const auto hints = std::make_shared<Free_Dealing>(
          [](Main& main, double times) {
            const auto uses = static_cast<double>(main.S.clearNum_instant[InstantKind::get_motivated]);
            // Tests whether a use, counted from 0, falls in this batch. With 2 uses before and
            // times = 2, the batch covers 2 and 3, so only the hint for 3 is shown; a first batch
            // of 4 opens all three.
            const auto includes = [=](double use) { return uses <= use && use < uses + times; };
            // Of several, the one to read first opens last: it lies on top.
            if (includes(3)) main.tutorials->Show(Step::BeforeUpgradeAction);
            if (includes(1)) main.tutorials->Show(Step::AfterInstantAction2);
            if (includes(0)) main.tutorials->Show(Step::AfterInstantAction);
          },
          Free_Dealing::Words(), false);
      hints->MultiplierWorks = false;  // so that it gets the number of uses at once
      instant->effect.Add(hints);
    }
  }

  // Only one scenario can end in a life: each ending locks the others.
  void MutualLock() {
    std::vector<UpgradeId> endings;
    for (const VarnelInfo& varnel : _data.varnels) {
      const UpgradeId ending = varnel.UpgradeIdToClear;
      // Scenarios can share an ending or have none; each ending is taken once.
      if (ending != UpgradeKind::nothing && std::ranges::find(endings, ending) == endings.end()) {
        endings.push_back(ending);
      }
    }
    for (const UpgradeId ending : endings) {
      const UpgradeActionMasterData* const upgrade = _data.upgrades[ending];
      // Such an ending is only reported; it still takes part in the lock below.
      if (!upgrade || !upgrade->ToInheritPreviousLoop) continue;
      _report.Error(
          std::string(ending.Name()) +
          " ends a scenario and can't be inherited (ToInheritPreviousLoop): the next life would begin "
          "with all other ends closed.");
    }
    MasterDataConditionSpecification content(_data);
    UpgradeChain(content).LockNotSelected(endings);
  }

  // Finds a step that has taken over a placeholder by its name in IdReplacement.csv.
  UpgradeId New(std::string_view name) {
    const auto id = _data.ids.Find<UpgradeKind>(name);
    if (!id) _report.Remark("There is no upgrade called " + std::string(name) + ".");
    // The fallback is the value that Find skips silently, so a missing name gives one remark, not
    // two.
    return id.value_or(UpgradeKind::nothing);
  }

  UpgradeActionMasterData* Find(UpgradeId id) {
    if (id == UpgradeKind::nothing) return nullptr;
    UpgradeActionMasterData* const upgrade = _data.upgrades[id];
    if (!upgrade) {
      _report.Remark("The upgrade tables have no row for " + std::string(id.Name()) +
                     ", which does something that only the game itself can do.");
    }
    return upgrade;
  }

  // Adds an effect to each clear, also to those with effects of their own.
  void Add(UpgradeId id, const DealingPtr& effect) {
    UpgradeActionMasterData* const upgrade = Find(id);
    if (!upgrade) return;
    upgrade->completeEffect.Add(effect);
    // For a clear listed in specificEffect, that list is used in place of completeEffect, so the
    // effect must be in both. With an entry for clear 3, the effect would otherwise be lost at
    // just that clear. All lists share one effect object.
    for (auto& [clear, effects] : upgrade->specificEffect) effects.Add(effect);
  }

  // Wraps an action as a dealing. The amount is ignored, so the action runs once per call,
  // whatever the factor. A text other than `nothing` marks the effect as shown.
  static DealingPtr Effect(Action action, OtherId text = OtherKind::nothing) {
    const bool isShown = text != OtherKind::nothing;
    return std::make_shared<Free_Dealing>([action = std::move(action)](Main& main, double) { action(main); },
                                          [text](const Main&, double) { return Name(text); }, isShown);
  }
  void Do(UpgradeId id, Action action, OtherId text = OtherKind::nothing) {
    Add(id, Effect(std::move(action), text));
  }

  // Adds to the restrictions from the tables and doesn't replace them.
  void Restrict(UpgradeId id, DelegateCondition::Test test, DelegateCondition::Words words,
                DelegateCondition::Lacks lacks) {
    if (UpgradeActionMasterData* const upgrade = Find(id)) {
      upgrade->restrictions.Add(
          std::make_shared<DelegateCondition>(std::move(test), std::move(words), std::move(lacks)));
    }
  }

  MasterData& _data;
  ContentReport& _report;
};

}  // namespace

// The object is gone after this call. The callbacks capture values or nothing, so they can outlive
// it; one that captured `this` would be left with a dangling pointer.
void SetUpUpgradeActions(MasterData& data, ContentReport& report) { SpecificSetting(data, report).SetUp(); }
