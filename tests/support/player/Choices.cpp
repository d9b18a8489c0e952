#include "support/player/Choices.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/ResourceKind.h"
#include "support/player/Mind.h"

namespace autoplay {
namespace {

class Chooser {
 public:
  Chooser(const std::vector<Wish>& wishes, const Main& main, const Mind& mind)
      : _wishes(wishes), _main(main), _mind(mind) {}

  bool Wants(const UpgradeAction& step) const {
    const double waited = _mind.wishes.SecondsOnOffer(step.Kind(), _mind.now);
    const std::vector<LockCondition>& closed = _main.flags->EventsToLock(step.Kind());
    if (closed.empty() && !step.data.HasConfirmationWindow) return true;
    if (IsEnding(_main, step.Kind())) return WantsEnding(step.Kind(), waited);
    if (waited > 2 * Hour || _mind.SecondsWithoutProgress() > 20 * Minute) return true;
    if (step.data.HasConfirmationWindow && waited < 30 * Minute && HasUnfinishedBusiness()) return false;
    return std::ranges::none_of(closed, [&](const LockCondition& lock) {
      return lock.Id.kind == FlagId::Kind::Upgrade &&
             ComesFirst(UpgradeId(lock.Id.order), step.Kind(), waited);
    });
  }

 private:
  const UpgradeAction& StepOf(const Wish& wish) const {
    return *_main.upgradeActions->Get(UpgradeId(wish.about.Order));
  }

  const Wish* Find(UpgradeId step) const {
    const auto found = std::ranges::find_if(_wishes, [&](const Wish& wish) {
      return wish.kind == Wish::Kind::Step && wish.about.Order == step.Order;
    });
    return found == _wishes.end() ? nullptr : &*found;
  }

  double Liking(UpgradeId step) const {
    return _mind.manner.Whim(step.Order, _main.S.reincarnation_num) - _main.S.clearNum_upgrade[step];
  }

  // Whether he would rather take `other`, which `step` would close.
  bool ComesFirst(UpgradeId other, UpgradeId step, double waited) const {
    if (other == step || _main.SR.completed_upgrade[other] ||
        std::ranges::count(_mind.manner.refused, other) > 0)
      return false;
    const bool isRival =
        std::ranges::count(_main.flags->EventsToLock(other), FlagId(step), &LockCondition::Id) > 0;
    if (isRival && Liking(other) < Liking(step)) return false;
    const Wish* const wish = Find(other);
    if (!wish) {  // it may still turn up
      return isRival && _main.S.clearNum_upgrade[other] == 0 && waited < Hour &&
             (_mind.SecondsWithoutProgress() < Minute || HasUnfinishedBusiness(true));
    }
    if (std::ranges::count(wish->lacks, Lack::Kind::Other, &Lack::kind) > 0 && _main.S.reincarnation_num > 0)
      return false;  // the scenario forbids it
    return isRival || (wish->seconds < 10 * Minute && waited < 30 * Minute);
  }

  bool WantsEnding(UpgradeId ending, double waited) const {
    if (const VarnelInfo* const scenario = _main.process.masterData->varnels[_main.S.currentVarnel];
        scenario && _main.S.reincarnation_num > 0)
      return ending == scenario->UpgradeIdToClear;
    // One that he knows would close the one that a new road may lead to.
    if (_main.S.clearNum_upgrade[ending] > 0) {
      if (!NewMainRoadIsOnOffer(_main, _wishes)) return _mind.now - _mind.lastNews > 10 * Minute;
      return _mind.SecondsWithoutProgress() > 4 * Hour;
    }
    return waited > Hour || !HasUnfinishedBusiness();
  }

  // A step that he has never taken, or not in this life, is a short while away.
  bool HasUnfinishedBusiness(bool inThisLife = false) const {
    return std::ranges::any_of(_wishes, [&](const Wish& wish) {
      if (wish.kind != Wish::Kind::Step || wish.seconds > (inThisLife ? 10 : 2) * Minute || wish.seconds == 0)
        return false;
      const UpgradeAction& step = StepOf(wish);
      return (inThisLife ? step.ClearNum() : step.ClearNumInThePast()) == 0 &&
             !step.data.HasConfirmationWindow && _main.flags->EventsToLock(step.Kind()).empty();
    });
  }

  const std::vector<Wish>& _wishes;
  const Main& _main;
  const Mind& _mind;
};

}  // namespace

bool IsEnding(const Main& main, UpgradeId step) {
  return std::ranges::any_of(main.process.masterData->varnels,
                             [&](const VarnelInfo& scenario) { return scenario.UpgradeIdToClear == step; });
}

bool NewMainRoadIsOnOffer(const Main& main, const std::vector<Wish>& wishes) {
  return std::ranges::any_of(wishes, [&](const Wish& wish) {
    const UpgradeId id(wish.about.Order);
    if (wish.seconds == Never && wish.price.Of(ResourceKind::sin) > 0)
      return false;  // the next life brings it

    return wish.kind == Wish::Kind::Step && main.S.clearNum_upgrade[id] == 0 &&
           main.upgradeActions->Get(id)->data.isOnNext && !IsEnding(main, id);
  });
}

void DropRoadsNotTaken(std::vector<Wish>& wishes, const Main& main, const Mind& mind) {
  const Chooser chooser(wishes, main, mind);
  std::vector<AnyId> unwanted;
  for (const Wish& wish : wishes) {
    if (wish.kind == Wish::Kind::Step &&
        !chooser.Wants(*main.upgradeActions->Get(UpgradeId(wish.about.Order))))
      unwanted.push_back(wish.about);
  }
  std::erase_if(wishes, [&](const Wish& wish) { return std::ranges::count(unwanted, wish.about) > 0; });
}

}  // namespace autoplay
