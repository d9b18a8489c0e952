#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct HardmodeMasterData;
struct IPopUpInfo;
struct Main;

// A hard mode: a scenario with restrictions and a pride level. Reaching the scenario's ending while the mode
// is running counts as a clear, gives the rewards and raises the pride level of the next try.
class Mode {
 public:
  Mode(Main& main, const HardmodeMasterData& data);

  const HardmodeMasterData& data;

  int CurrentClearNum() const;
  bool HasBeenCleared() const;  // as often as its limit
  bool ToBeActive() const;      // it is offered

  std::string Name() const;          // One habit : The Long Way
  std::string NameToString() const;  // the same with " #2/5"
  std::string Condition() const;
  std::vector<std::string> Restriction() const;  // the pride level is the last
  std::vector<std::string> Rewards() const;      // for every clear, then those for single clears
  std::string Description() const;

 private:
  friend class HardModeRoot;

  bool IsReleaseMet() const;
  void UpdateRelease();
  void Clear();

  Main& _main;
  std::optional<bool> _toBeActive;  // as of the last check; the first check announces nothing
};

// All hard modes. At most one is running and at most one is reserved; a reincarnation starts the reserved
// one. HardmodeRestrictions has the effects of the running one.
class HardModeRoot {
 public:
  explicit HardModeRoot(Main& main);

  // nullptr: none.
  const Mode* GetMode(HardmodeId id) const;
  const Mode* CurrentMode() const;
  const Mode* ReservedMode() const;
  std::vector<const Mode*> GetModesBy(HardmodeLabelId label) const;  // only offered ones, in table order

  // The player's choices.
  bool CanReserve(HardmodeId id) const;  // offered, below its limit, and no mode is running
  void Reserve(HardmodeId id);
  void CancelReservedMode();
  void CancelSelect();  // ends the running mode without rewards
  void CancelSelectWithWindow();

  // Called at a reincarnation. Select starts the reserved mode if it belongs to this scenario,
  // SelectReservedMode in any case.
  void Select(VarnelId varnel);
  void SelectReservedMode();
  void Clear(VarnelId varnel);  // called when its scenario is cleared

  std::string GetNextModeString() const;  // the mode of the next life; or empty
  std::shared_ptr<const IPopUpInfo> RewardSummary() const;

 private:
  void StartReserved(bool fits);
  void SetCurrent(HardmodeId id);

  Main& _main;
  std::vector<Mode> _modes;
};
