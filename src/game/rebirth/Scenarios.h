#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/save/Cells.h"
#include "kinds/generated/Ids.h"

struct Main;
struct MasterData;
struct PopUp;
struct VarnelInfo;

// The picture of an ending, and how much of it the player has uncovered.
struct EndingIllustration {
  static constexpr int Steps = 5;

  VarnelId varnel;
  int clearNum = 0, maxClearNum = 0;

  int Step() const;  // how much is uncovered: 0 to Steps (all), in proportion to the clears
  std::string NameText() const;
  std::string ClearNumText() const;
};

// A scenario, which ends a life. Its clears are counted over all lives; each of them, up to a limit, gives
// bonuses and uncovers more of the ending's picture.
class Varnel {
 public:
  Varnel(Main& main, const VarnelInfo& info);

  const VarnelInfo& info;

  int ClearNum() const;
  // Whether it can be selected for the next life. Once true, it stays true.
  bool RestrictionHasMet() const;
  std::optional<EndingIllustration> Illustration()
      const;  // nullopt before the first clear, or if the scenario has no picture

  // Texts. Name and bonuses are "???" until the player may know of the scenario.
  bool IsKnown() const;
  std::string Name() const;
  std::string Description() const;
  std::string ClearNumText() const;  // 2 / 5
  std::string StringifyFirstClearBonus() const;
  std::string StringifyEachClearBonus() const;
  std::string StringifyCompleteClearBonus() const;
  void ApplyPopUp(PopUp& popUp) const;

 private:
  friend class Scenarios;

  void Update();
  void PayReward();
  void CalculateAllReward(int clearedNum, bool isInThePast);

  Main& _main;
};

bool VarnelHasIllustration(VarnelId varnel);
// The scenarios whose picture is complete, and can be the background of the start screen.
std::vector<VarnelId> CompletedIllustrations(const MasterData& content,
                                             const PerKind<VarnelKind, int>& clearNum);

class Scenarios {
 public:
  explicit Scenarios(Main& main);

  const std::vector<Varnel>& List() const { return _list; }  // in the order of their identifiers
  const Varnel* Find(VarnelId id) const;

  // Opens the picture in an overlay, as each clear does. No effect if there is no picture to show.
  void ShowIllustration(VarnelId id);
  const std::optional<EndingIllustration>& ShownIllustration() const { return _illustration; }

 private:
  Main& _main;
  std::vector<Varnel> _list;
  std::optional<EndingIllustration> _illustration;
};
