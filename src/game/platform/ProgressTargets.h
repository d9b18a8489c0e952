#pragma once

#include <string>
#include <string_view>
#include <vector>

struct Save;
struct SaveR;

// For those who balance the game: the values of a save that tell how far its player has come, and how to cut
// each out of the document's JSON text. `save-to-text --progress` prints them.
struct ProgressTarget {
  enum class Form { Single, Indexed, TotalIndexed };  // a number, an entry of an array, the sum of an array

  Form form;
  std::string label;
  std::string variable;
  double defaultValue = 0;
  int index = 0;
  bool isSaveR = false;  // it lies in this life's document, not in the lasting one

  std::string Label() const { return form == Form::Single && isSaveR ? label + "(SR)" : label; }
  // Empty when the text has no such variable. Throws when it has several, or when the array lacks the entry.
  std::string Extract(std::string_view json) const;
};

namespace AnalysisTargets {

// Rank, time, scenario clears, the best values, and where the attack comes from.
std::vector<ProgressTarget> TargetsForShowData();
// The multipliers, down to each action and resource.
std::vector<ProgressTarget> GetTargetsForMultiplier();

// Both lists, a line for each target: its label, a tab, and its value or else its default.
std::string ToTable(const Save& save, const SaveR& saveR);

}  // namespace AnalysisTargets
