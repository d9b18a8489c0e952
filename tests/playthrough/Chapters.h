#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "game/conditions/Condition.h"

struct MasterData;

// The chapters as planned in Ladder.csv. Only the report uses them, not the automatic player.
class Chapters {
 public:
  struct Chapter {
    int number;
    std::string name;
    ConditionList begins;                // any of them
    std::map<std::string, double> plan;  // by column: Hours, Rank, Exp, Gold ...

    double Planned(const std::string& column) const;  // 0: not planned
  };

  // Throws std::runtime_error when the table is missing.
  Chapters(const std::filesystem::path& contentFolder, const MasterData& content);

  const std::vector<Chapter>& List() const { return _list; }
  const Chapter& operator[](int number) const;
  // The chapter whose folder contains this row of a table ("Upgrade", "go_to_the_town"); 0: none.
  int Of(const std::string& table, const std::string& row) const;

 private:
  std::vector<Chapter> _list;
  std::map<std::pair<std::string, std::string>, int> _owners;
};
