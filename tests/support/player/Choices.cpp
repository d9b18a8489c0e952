/*
 * Decides which steps to leave alone because taking them would close others. DropRoadsNotTaken
 * puts each step among the goals before a Chooser, which weighs what the step would lock against
 * the time it has been on offer and the time without progress. Endings follow stricter rules of
 * their own. The waiting times are limits on hesitation, so that a choice doesn't block the player
 * for good.
 */
#include "support/player/Choices.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/ResourceKind.h"
#include "support/player/PlayerState.h"

namespace autoplay {
namespace {

// Holds references only, so the goals must stay unchanged while it is in use.
class Chooser {
 public:
  Chooser(const std::vector<Goal>& goals, const Main& main, const PlayerState& state)
      : _goals(goals), _main(main), _state(state) {}

  bool Wants(const UpgradeAction& step) const {
    const double waited = _state.goals.SecondsOnOffer(step.Kind(), _state.now);
    const std::vector<LockCondition>& closed = _main.flags->EventsToLock(step.Kind());
    // A step that closes nothing costs no opportunity.
    if (closed.empty()) return true;
    if (IsEnding(_main, step.Kind())) return WantsEnding(step.Kind(), waited);
    // Hesitation ends here: after two hours on offer, or 20 minutes without progress, the step is
    // taken whatever it closes.
    if (waited > 2 * Hour || _state.SecondsWithoutProgress() > 20 * Minute) return true;
    if (waited < 30 * Minute && HasUnfinishedBusiness()) return false;
    return std::ranges::none_of(closed, [&](const LockCondition& lock) {
      return lock.Id.kind == FlagId::Kind::Upgrade &&
             ComesFirst(UpgradeId(lock.Id.order), step.Kind(), waited);
    });
  }

 private:
  // Valid only for goals of kind Step, whose about.Order is the order of an upgrade.
  const UpgradeAction& StepOf(const Goal& goal) const {
    return *_main.upgradeActions->Get(UpgradeId(goal.about.Order));
  }

  const Goal* Find(UpgradeId step) const {
    const auto found = std::ranges::find_if(_goals, [&](const Goal& goal) {
      return goal.kind == Goal::Kind::Step && goal.about.Order == step.Order;
    });
    return found == _goals.end() ? nullptr : &*found;
  }

  // The random part is at most 1 and each time taken costs 1, so untried steps tend to win: 0.9
  // taken once gives -0.1, behind a new one with 0.3.
  double Liking(UpgradeId step) const {
    return _state.style.FixedRandom(step.Order, _main.S.reincarnation_num) - _main.S.clearNum_upgrade[step];
  }

  // Whether to prefer `other`, which `step` would close.
  bool ComesFirst(UpgradeId other, UpgradeId step, double waited) const {
    if (other == step || _main.SR.completed_upgrade[other] ||
        std::ranges::count(_state.style.refused, other) > 0)
      return false;
    // Rivals close each other: `step` locks `other`, and here `other` locks `step` too.
    const bool isRival =
        std::ranges::count(_main.flags->EventsToLock(other), FlagId(step), &LockCondition::Id) > 0;
    if (isRival && Liking(other) < Liking(step)) return false;
    const Goal* const goal = Find(other);
    if (!goal) {  // it may still be released
      // A rival that isn't among the goals is waited for up to an hour, if it was never taken, and
      // only while things are still moving.
      return isRival && _main.S.clearNum_upgrade[other] == 0 && waited < Hour &&
             (_state.SecondsWithoutProgress() < Minute || HasUnfinishedBusiness(true));
    }
    if (std::ranges::count(goal->lacks, Lack::Kind::Other, &Lack::kind) > 0 && _main.S.reincarnation_num > 0)
      return false;  // the scenario forbids it
    // What isn't a rival can be taken first and `step` afterwards, but that is worth a short wait
    // only.
    return isRival || (goal->seconds < 10 * Minute && waited < 30 * Minute);
  }

  bool WantsEnding(UpgradeId ending, double waited) const {
    // In later lives with a scenario, the ending of that scenario is the only one wanted.
    if (const VarnelInfo* const scenario = _main.process.masterData->varnels[_main.S.currentVarnel];
        scenario && _main.S.reincarnation_num > 0)
      return ending == scenario->UpgradeIdToClear;
    // A known ending would close those that new steps of the main road may lead to.
    if (_main.S.clearNum_upgrade[ending] > 0) {
      // Without a new main road, ten minutes without news are enough to repeat an ending; with
      // one, it takes four hours without progress.
      if (!NewMainRoadIsOnOffer(_main, _goals)) return _state.now - _state.lastNews > 10 * Minute;
      return _state.SecondsWithoutProgress() > 4 * Hour;
    }
    return waited > Hour || !HasUnfinishedBusiness();
  }

  // Whether a step that was never taken (or not in this life) can be reached within minutes.
  bool HasUnfinishedBusiness(bool inThisLife = false) const {
    return std::ranges::any_of(_goals, [&](const Goal& goal) {
      // Steps with 0 seconds left don't count as unfinished, nor do those beyond the limit of 2 or
      // 10 minutes.
      if (goal.kind != Goal::Kind::Step || goal.seconds > (inThisLife ? 10 : 2) * Minute || goal.seconds == 0)
        return false;
      const UpgradeAction& step = StepOf(goal);
      // Steps that would close something themselves are left out; otherwise two such steps could
      // hold each other up.
      return (inThisLife ? step.ClearNum() : step.ClearNumInThePast()) == 0 &&
             _main.flags->EventsToLock(step.Kind()).empty();
    });
  }

  const std::vector<Goal>& _goals;
  const Main& _main;
  const PlayerState& _state;
};

}  // namespace

bool IsEnding(const Main& main, UpgradeId step) {
  return std::ranges::any_of(main.process.masterData->varnels,
                             [&](const VarnelInfo& scenario) { return scenario.UpgradeIdToClear == step; });
}

bool NewMainRoadIsOnOffer(const Main& main, const std::vector<Goal>& goals) {
  return std::ranges::any_of(goals, [&](const Goal& goal) {
    const UpgradeId id(goal.about.Order);
    if (goal.seconds == Never && goal.price.Of(ResourceKind::sin) > 0)
      return false;  // sins come only with the next life

    // The kind is tested first, because only for a Step is the id that of an upgrade.
    return goal.kind == Goal::Kind::Step && main.S.clearNum_upgrade[id] == 0 &&
           main.upgradeActions->Get(id)->data.isOnNext && !IsEnding(main, id);
  });
}

void DropRoadsNotTaken(std::vector<Goal>& goals, const Main& main, const PlayerState& state) {
  const Chooser chooser(goals, main, state);
  // Collected first and erased afterwards, because the chooser reads the same list: erasing at
  // once would change the verdict on later steps.
  std::vector<AnyId> unwanted;
  for (const Goal& goal : goals) {
    if (goal.kind == Goal::Kind::Step &&
        !chooser.Wants(*main.upgradeActions->Get(UpgradeId(goal.about.Order))))
      unwanted.push_back(goal.about);
  }
  std::erase_if(goals, [&](const Goal& goal) { return std::ranges::count(unwanted, goal.about) > 0; });
}

}  // namespace autoplay
