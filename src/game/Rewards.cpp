/*
 * Makes the rewards that set marks in the save or cause an event. Each function wraps an action
 * and, where there is something to tell, a text into a dealing through Give; Unlock does so for
 * content with a name. The lambdas keep ids and numbers by value and get Main when they are
 * called, so a reward isn't tied to one game and its text follows the state at that moment.
 * Setting a mark twice changes nothing, while the counters and the hero's maximum level add up
 * with each call.
 */
#include "game/Rewards.h"

#include <functional>

#include "game/allies/Allies.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Guardians.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Party.h"
#include "game/platform/PlatformAchievements.h"
#include "game/Process.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Scenarios.h"
#include "game/stats/LevelEffect.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/UpgradeName.h"
#include "game/texts/PlayerName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

using Action = std::function<void(Main&)>;
using Words = std::function<std::string(const Main&)>;

// Kind must take the action, the text and isShown in its constructor. The double that a dealing
// passes to both functions is dropped, so these rewards don't scale with it. Without words the
// text is empty.
template <class Kind = Free_Dealing>
std::shared_ptr<Kind> Give(Action action, Words words = {}, bool isShown = true) {
  return std::make_shared<Kind>(
      [action = std::move(action)](Main& main, double) { action(main); },
      [words = std::move(words)](const Main& main, double) { return words ? words(main) : std::string(); },
      isShown);
}

std::string Line(const std::string& what, const std::string& which) { return what + " : " + which; }

// Sets a mark in the save. `sort` is the word for such content.
Reward Unlock(ElementId sort, AnyId id, Action action) {
  // The name is looked up only when the text is asked for, since that of an upgrade depends on the
  // state of the game.
  return Give(std::move(action), [=](const Main& main) {
    // Kinds of id are told apart by the address of their Type object. AnyId has lost the static
    // type, so the UpgradeId is made again from its Order.
    const bool isStep = id.Type == &UpgradeId::Type();
    return Line(Name(sort), isStep ? UpgradeName(main, UpgradeId(id.Order)) : Name(id));
  });
}

// Can be given only at times, and then once.
struct Event_Dealing : Free_Dealing {
  using Free_Dealing::Free_Dealing;
  bool CanPurchase(const Main& main, double) const override { return isPossible(main); }
  // Stays 1 even while the event isn't possible; CanPurchase alone holds it back then.
  double HowManyCanPurchase(const Main&, double) const override { return 1; }
  double HowManyCanPurchaseIfMax(const Main&, double) const override { return 1; }

  std::function<bool(const Main&)> isPossible;
};

}  // namespace

// ---- Unlocking content

Reward DungeonUnlock_Dealing(DungeonId kind) {
  return Unlock(ElementKind::dungeon, kind, [=](Main& main) { main.SR.unlocked_Dungeon[kind] = true; });
}
Reward SkillUnlock_Dealing(SkillId kind) {
  return Unlock(ElementKind::skill_party, kind, [=](Main& main) { main.S.unlocked_skill[kind] = true; });
}
Reward EquipmentUnlock_Dealing(EquipmentId kind) {
  return Unlock(ElementKind::first_equipment, kind,
                [=](Main& main) { main.S.unlocked_equipment[kind] = true; });
}
Reward UnlockRoutine_Dealing(RoutineId kind) {
  return Unlock(ElementKind::routine, kind, [=](Main& main) { main.S.unlocked_ability[kind] = true; });
}
Reward InstantActionUnlock_Dealing(InstantId kind) {
  // InstantAction::Requires accepts this mark in place of its own conditions.
  return Unlock(ElementKind::instantAction, kind, [=](Main& main) { main.SR.unlocked_instant[kind] = true; });
}
Reward LoopActionUnlock_Dealing(LoopId kind) {
  return Unlock(ElementKind::loopAction, kind, [=](Main& main) { main.SR.unlocked_loop[kind] = true; });
}
Reward UpgradeActionUnlock_Dealing(UpgradeId kind) {
  return Unlock(ElementKind::upgradeAction, kind, [=](Main& main) { main.SR.unlocked_upgrade[kind] = true; });
}

Reward ElementUnlock_Dealing(ElementId kind, bool isShown, bool toAnnounce) {
  // Exactly one of the two marks is set. The caller decides about isShown, as not each part of the
  // screen is worth a line among the rewards.
  return Give(
      [=](Main& main) { (toAnnounce ? main.SR.unlocked_element : main.SR.released_element)[kind] = true; },
      [=](const Main&) { return Line(Name(DomainOther::Content), Name(kind)); }, isShown);
}

Reward Title_Dealing(TitleId kind) {
  return Give([=](Main& main) { main.S.unlocked_title[kind] = true; },
              [=](const Main& main) {
                std::vector<LevelEffect> effects;
                // Without master data, or without a row for this title, the text is just the
                // title's name.
                const auto* data = main.process.masterData ? main.process.masterData->titles[kind] : nullptr;
                if (data) {
                  for (const EffectGrowth& effect : data->effects) effects.emplace_back(effect);
                }
                // The separator carries the dash for the effects after the first, whose own dash
                // is added below. With no effects the heading is left out too.
                const std::string details = ::Detail(effects, main, 0, 1, "\n - ");
                return Line(Name(DomainOther::Title), Name(kind)) +
                       (details.empty() ? "" : "\n" + Name(Word("whileWorn")) + "\n - " + details);
              });
}

// ---- Allies and enemies

Reward Accompany_Dealing(bool toActive, AllyId ally) {
  const auto reward = Give<Event_Dealing>(
      [=](Main& main) { main.party->Accompany(ally, toActive); },
      [=](const Main&) {
        return Sentence(toActive ? DomainSentence::AllyWillJoin : DomainSentence::AllyWillLeave, Name(ally));
      });
  // Joining needs an ally who isn't there, leaving one who is: with toActive true and
  // obtained_ally false the two differ and the event is possible; once he has joined they are
  // equal and it isn't.
  reward->isPossible = [=](const Main& main) { return toActive != main.S.obtained_ally[ally]; };
  return reward;
}

Reward Summon_Dealing(AllyId kind) {
  return Give(
      [=](Main& main) {
        // Set even if the game has no such ally object; the summoning itself is then skipped.
        main.S.releasedLvUp_ally[kind] = true;
        if (Ally* const ally = (*main.allies)[kind]) ally->ExecuteSummon(1);
      },
      [=](const Main&) { return Sentence(DomainSentence::SummonAllySentence, Name(kind)); });
}

Reward KillATitanAll_Dealing(EnemyId enemy) {
  // The guardian is looked up at each call. If there is none for this enemy, the action does
  // nothing, the text is empty and the event isn't possible.
  const auto reward = Give<Event_Dealing>(
      [=](Main& main) {
        if (Guardian* const guardian = (*main.guardians)[enemy]) guardian->KillAll();
      },
      [=](const Main& main) {
        const Guardian* const guardian = (*main.guardians)[enemy];
        return guardian ? guardian->KillAllExplanation() : std::string();
      });
  reward->isPossible = [=](const Main& main) {
    const Guardian* const guardian = (*main.guardians)[enemy];
    // Without a key the reward can't be applied, so it isn't spent on nothing.
    return guardian && guardian->key.Value() > 0;
  };
  return reward;
}

// ---- Story

Reward AnnouncementDealing(AnnouncementId id) {
  return Give([=](Main& main) { main.log->Add(Name(id)); });
}

Reward ClearVarnel_Dealing(VarnelId kind) {
  return Give(
      [=](Main& main) {
        // The old count is compared: the first clear takes it from 0 to 1 and counts a new kind,
        // the second from 1 to 2 and doesn't. Thus cleared_varnel_kind_num counts different kinds,
        // not clears.
        if (main.S.clearNum_varnel[kind]++ == 0) ++main.S.cleared_varnel_kind_num;
        main.S.cleared_varnel_in_this_run = true;
        main.hardModeRoot->Clear(kind);
        main.scenarios->ShowIllustration(kind);
      },
      [=](const Main&) { return Sentence(DomainSentence::Clear_XXX, Name(kind)); }, false);
}

Reward HeroMaxLevel_Dealing(int plus_level) {
  // Adds to the saved maximum, so two rewards of 5 raise it by 10. The text writes the plus sign
  // itself and expects plus_level not to be negative.
  return Give([=](Main& main) { main.S.heroMaxLevel += plus_level; },
              [=](const Main& main) {
                return Sentence(DomainSentence::XXX_max_level, PlayerName(main.S)) + " : +" +
                       main.numbers.tDigit(plus_level);
              });
}

Reward BypassNornTrainingDealing() {
  // Sets the saved count instead of adding to it, so it is 10 afterwards whatever it was before.
  return Give([](Main& main) { main.SR.num_npcA_attackedToWolf = 10; },
              [](const Main&) { return Name(Word("nornDefeatsWolves")); });
}

// ---- Without effects on the game

Reward PlatformAchievement_Dealing(PlatformAchievementId kind) {
  // Has no text and isn't shown, so a list of rewards doesn't mention it.
  return Give([=](Main& main) { ClearPlatformAchievement(main, kind); }, {}, false);
}

Reward UpdateStats_Dealing() {
  return Give([](Main& main) { main.effectCalculator->Calculate(); }, {}, false);
}
