#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Normal_Dealing;
struct Save;
struct SaveR;

// For balancing the game: the values of a save that describe the player's progress, and how to extract each
// from the JSON text. `save-to-text --progress` prints them.
struct ProgressTarget {
  enum class Form { Single, Indexed, TotalIndexed };  // a number, an entry of an array, the sum of an array

  Form form;
  std::string label;
  std::string variable;
  double defaultValue = 0;
  int index = 0;
  bool isSaveR = false;  // in SaveR, not in Save

  std::string Label() const { return form == Form::Single && isSaveR ? label + "(SR)" : label; }
  // Empty if the text has no such variable. Throws if it has several, or if the array has no such entry.
  std::string Extract(std::string_view json) const;
};

namespace AnalysisTargets {

// Rank, time, scenario clears, the highest values, and the sources of the attack.
std::vector<ProgressTarget> TargetsForShowData();
// The multipliers, down to each action and resource.
std::vector<ProgressTarget> GetTargetsForMultiplier();

// Both lists, a line for each target: its label, a tab, and its value or else its default.
std::string ToTable(const Save& save, const SaveR& saveR);

}  // namespace AnalysisTargets

// Records how far the player has come, as a part of a reward. Without an effect on the game.
std::shared_ptr<Normal_Dealing> SaveTierDealing(int tier);
