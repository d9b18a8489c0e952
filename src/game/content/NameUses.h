#pragma once

#include <string>
#include <unordered_map>

#include "game/content/Table.h"
#include "kinds/generated/Ids.h"

class ContentReport;
struct MasterData;

// Records where the tables first refer to each piece of content, to report what they refer to without a row
// of its own, such as a dungeon that is unlocked but not described.
class NameUses {
 public:
  void SetRow(const Table& table, const Table::Row& row) {
    _table = &table;
    _row = &row;
  }
  void Add(const KindType& kind, int order);
  void ReportMissing(const MasterData& data, ContentReport& report) const;

 private:
  const Table* _table = nullptr;
  const Table::Row* _row = nullptr;
  std::unordered_map<const KindType*, std::unordered_map<int, std::string>> _places;  // [order]
};
