#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct HardmodeMasterData;
struct IPopUpInfo;
struct Main;

// A hard mode: one scenario under restrictions and a pride level. Reaching the scenario's ending while the
// mode runs counts a clear, pays the rewards and raises the pride level of the next try.
class Mode {
 public:
  Mode(Main& main, const HardmodeMasterData& data);

  const HardmodeMasterData& data;

  int CurrentClearNum() const;
  bool HasBeenCleared() const;  // as often as it counts
  bool ToBeActive() const;      // it is on offer

  std::string Name() const;          // One habit : The Long Way
  std::string NameToString() const;  // the same with " #2/5"
  std::string Condition() const;
  std::vector<std::string> Restriction() const;  // the pride level is the last
  std::vector<std::string> Rewards() const;      // of every clear, then those of single clears
  std::string Description() const;

 private:
  friend class HardModeRoot;

  bool IsReleaseMet() const;
  void UpdateRelease();
  void Clear();

  Main& _main;
  std::optional<bool> _toBeActive;  // as of the last check; the first check announces nothing
};

// At most one mode runs and at most one is reserved; a reincarnation starts the reserved one. What the
// running mode does to the game is asked of HardmodeRestrictions.
class HardModeRoot {
 public:
  explicit HardModeRoot(Main& main);

  // Null: none.
  const Mode* GetMode(HardmodeId id) const;
  const Mode* CurrentMode() const;
  const Mode* ReservedMode() const;
  std::vector<const Mode*> GetModesBy(HardmodeLabelId label) const;  // those on offer, in the table's order

  // The player's choices.
  bool CanReserve(HardmodeId id) const;  // on offer, below its limit, and no mode runs
  void Reserve(HardmodeId id);
  void CancelReservedMode();
  void CancelSelect();  // ends the running mode, unpaid
  void CancelSelectWithWindow();

  // At a reincarnation: the reserved mode starts if it belongs to this scenario, or whatever its scenario.
  void Select(VarnelId varnel);
  void SelectReservedMode();

  std::string GetNextModeString() const;  // empty without a reservation
  std::shared_ptr<const IPopUpInfo> RewardSummary() const;

 private:
  void StartReserved(bool fits);
  void Clear(VarnelId varnel);
  void SetCurrent(HardmodeId id);

  Main& _main;
  std::vector<Mode> _modes;
};
