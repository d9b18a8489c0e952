/*
 * Builds one action for each row of the master data's table and connects the set to the game.
 * Areas ask which places offer something, an absence reports uses already counted, and a timing
 * list applies releases. Without master data nothing is registered and the list stays empty.
 */
#include "game/actions/InstantActions.h"

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/Areas.h"

InstantActions::InstantActions(Main& main) {
  if (!main.process.masterData) return;
  for (const InstantActionMasterData& data : main.process.masterData->instants) {
    // The container is given this element's address, which a deque keeps valid while further rows
    // are appended.
    InstantAction& action = _actions.emplace_back(main, data);
    _container.Add(data.kind, &action);
    _releases.Add(action, data.completeConditions);
  }

  main.areas->AddContent([this](Areas::Set& onOffer) {
    for (const InstantAction& action : _actions) {
      if (action.IsActive()) Areas::Add(onOffer, action.data.Areas);
    }
  });
  main.whileAway.actionsDone = [this](InstantId kind, int64_t count) {
    if (const InstantAction* action = _container[kind]) action->FinishUses(static_cast<double>(count));
  };
  main.timing.Called10psList.Add("the release of instant actions", WhenAway::GoesOn,
                                 [this, &main] { _releases.Apply(main); });
}
