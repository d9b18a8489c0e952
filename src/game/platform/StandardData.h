#pragma once

#include <string>
#include <string_view>
#include <vector>

// For developers: converts a summary of effects, with lines like "- StatsKind.Additive.luck: 2", into a table
// for a spreadsheet. Lines of the same sort and name are added up.
class StandardDataContainer {
 public:
  // Throws std::invalid_argument at the first line that can't be read.
  static StandardDataContainer CreateFromRawSummary(std::string_view summary);
  std::string ToCsv() const;

 private:
  struct StandardData {
    std::string name;
    bool isAdditive;
    double value;
  };
  static StandardData ReadLine(std::string_view line);

  std::vector<StandardData> _data;  // in the order of their first appearance
};
