/*
 * Builds the loop actions from the master data and connects them to areas, timing, absences and
 * the game parameters. Before each step of an absence, every action works out how long it may go
 * on with full rewards, and these seconds are also offered as parameters, one for each action in
 * table order. After a load, the saved work is selected again through the doppelganger.
 */
#include "game/actions/LoopActions.h"

#include <limits>

#include "game/actions/Doppelganger.h"
#include "game/clock/GameParameters.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/Areas.h"

LoopActions::LoopActions(Main& main) : _main(main) {
  if (!main.process.masterData) return;
  for (const LoopActionMasterData& data : main.process.masterData->loops) {
    LoopAction& action = _actions.emplace_back(main, data);
    _container.Add(data.kind, &action);
    _releases.Add(action, data.completeConditions);
  }

  main.areas->AddContent([this](Areas::Set& onOffer) {
    for (const LoopAction& action : _actions) {
      if (action.IsActive()) Areas::Add(onOffer, action.data.Areas);
    }
  });
  main.timing.Called10psList.Add("the release of loop actions", WhenAway::GoesOn,
                                 [this] { _releases.Apply(_main); });
  main.whileAway.activities.Add(TimePlace::work, [this](float seconds) {
    for (LoopAction& action : _actions) action.BeginStepAway(seconds);
  });
  // The length is read once, here, so the actions must already have been built.
  main.gameParameters->Add(
      {.length = static_cast<int>(_actions.size()),
       .appendTo =
           [this](GameParameters::Row& row) {
             for (LoopAction& action : _actions) row.push_back(action.SecondsWhileFull());
           },
       .get =
           [this](int index) {
             LoopAction& action = _actions[static_cast<size_t>(index)];
             // While the rewards have room these seconds limit nothing, so infinity is reported
             // instead of the stored number.
             return action.RewardsAreFull() ? action.SecondsWhileFull()
                                            : std::numeric_limits<double>::infinity();
           },
       .add = [this](int index,
                     double diff) { _actions[static_cast<size_t>(index)].SecondsWhileFull() += diff; },
       .isWhole = false});
}

void LoopActions::ResumeLastLoopAction() {
  LoopId& last = _main.SR.lastPlayedLoopAction;
  // The saved number is checked before it serves as an index.
  if (last.Order < 0 || last.Order >= LoopId::Length) return;
  LoopAction* const action = (*this)[last];
  // This is a reference into the save, so completed work is forgotten there too.
  if (action && action->IsCompleted()) last = {};
  // Also if it can't run now: then the hero rests or waits.
  if (action && action->IsActive()) _main.doppelganger->SelectLoopAction(*action);
}
