/*
 * Finds the texts of a step by turning the clear number into a row of its text table. Functions
 * that take Main but no number read the current count of clears from the save, which is the row of
 * the next clear because rows count from 0.
 */
#include "game/story/UpgradeName.h"

#include "game/Main.h"
#include "game/texts/Texts.h"
#include "game/texts/TextTables.h"

namespace {

// A number outside the table falls back to the first row: with 3 rows, 2 stays 2, but 3 and -1
// become 0. A step with a single text thus shows it for each clear.
int Row(UpgradeId upgrade, int clearNum) {
  return clearNum >= 0 && clearNum < GetRowCount(upgrade) ? clearNum : 0;
}

// A text that only some steps have.
const std::string& Rare(UpgradeId upgrade, int clearNum, TextTables::Column column) {
  // Static, since callers get a reference that must outlive the call.
  static const std::string none;
  const TextTables* const texts = TextTables::Installed().get();
  const std::string* const text =
      texts ? texts->Find(upgrade, Row(upgrade, clearNum), CurrentLanguage().Order - 1, column) : nullptr;
  return text ? *text : none;
}

}  // namespace

const std::string& UpgradeName(UpgradeId upgrade, int clearNum) {
  return Name(upgrade, Row(upgrade, clearNum));
}
const std::string& UpgradeName(const Main& main, UpgradeId upgrade) {
  return UpgradeName(upgrade, main.SR.clearNum_upgrade[upgrade]);
}
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade, int clearNum) {
  const std::string& later = Rare(upgrade, clearNum, TextTables::Later);
  return main.S.reincarnation_num > 0 && !later.empty() ? later
                                                        : Description(upgrade, Row(upgrade, clearNum));
}
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade) {
  return UpgradeDescription(main, upgrade, main.SR.clearNum_upgrade[upgrade]);
}
const std::string& UpgradeAnswer(UpgradeId upgrade, int clearNum) {
  return Rare(upgrade, clearNum, TextTables::Answer);
}
bool IsMultiple(UpgradeId upgrade) { return GetRowCount(upgrade) > 1; }
