#include "game/story/UpgradeName.h"

#include "game/Main.h"
#include "game/texts/Texts.h"

namespace {

int Row(UpgradeId upgrade, int clearNum) {
  return clearNum >= 0 && clearNum < GetRowCount(upgrade) ? clearNum : 0;
}

}  // namespace

const std::string& UpgradeName(UpgradeId upgrade, int clearNum) {
  return Name(upgrade, Row(upgrade, clearNum));
}
const std::string& UpgradeName(const Main& main, UpgradeId upgrade) {
  return UpgradeName(upgrade, main.SR.clearNum_upgrade[upgrade]);
}
const std::string& UpgradeDescription(UpgradeId upgrade, int clearNum) {
  return Description(upgrade, Row(upgrade, clearNum));
}
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade) {
  return UpgradeDescription(upgrade, main.SR.clearNum_upgrade[upgrade]);
}
bool IsMultiple(UpgradeId upgrade) { return GetRowCount(upgrade) > 1; }
