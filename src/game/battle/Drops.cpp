#include "game/battle/Drops.h"

DropPtr MakeDrop(const DropData&) { return nullptr; }
DropPtr MakeResourceDrop(ResourceId, double, float) { return nullptr; }
DropPtr MakeSeedsDrop(double, float) { return nullptr; }
void DropList::GetDrop(Main&, const BattleUnit*, double, double) const {}
void DropList::GetDropInBulk(Main&, int, double, double) const {}
std::string DropList::Detail(const Main&, double, double) const { return {}; }
const IDrop* DropList::EnvySin() const { return nullptr; }
