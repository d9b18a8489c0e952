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

// An ending's picture as far as it has been earned.
struct EndingIllustration {
  static constexpr int Steps = 5;

  VarnelId varnel;
  int clearNum = 0, maxClearNum = 0;

  int Step() const;  // fifths of the limit that are cleared: 0 shows least, Steps shows all
  std::string NameText() const;
  std::string ClearNumText() const;
};

// One way for a life to end. Its clears are counted over all lives; each of them up to a limit pays bonuses
// and uncovers more of the ending's picture.
class Varnel {
 public:
  Varnel(Main& main, const VarnelInfo& info);

  const VarnelInfo& info;

  int ClearNum() const;
  // It can be chosen for the next life. Once true, true for good.
  bool RestrictionHasMet() const;
  std::optional<EndingIllustration> Illustration()
      const;  // none before the first clear, or if nobody drew one

  // Texts. Name and bonuses read "???" until the player may know of the scenario.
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
// The scenarios whose picture may stand behind the title: those cleared as often as they count.
std::vector<VarnelId> CompletedIllustrations(const MasterData& content,
                                             const PerKind<VarnelKind, int>& clearNum);

class Scenarios {
 public:
  explicit Scenarios(Main& main);

  const std::vector<Varnel>& List() const { return _list; }  // in the order of their identifiers
  const Varnel* Find(VarnelId id) const;

  // Lays the picture over the book, as every clear does. Without a clear or without a picture nothing opens.
  void ShowIllustration(VarnelId id);
  const std::optional<EndingIllustration>& ShownIllustration() const { return _illustration; }

 private:
  Main& _main;
  std::vector<Varnel> _list;
  std::optional<EndingIllustration> _illustration;
};
