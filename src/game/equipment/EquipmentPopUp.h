#pragma once

#include <memory>

class Equipment;
struct IPopUpInfo;
struct Main;

// What the tooltip at the forge shows the cost of. Until the piece is forged, that is always the forging.
enum class EquipmentCostKind { nothing, levelup, lottery };

std::shared_ptr<const IPopUpInfo> ForgeInfo(Main& main, const Equipment& equipment, EquipmentCostKind cost);
// The tooltip in the party. Null: the place is empty.
std::shared_ptr<const IPopUpInfo> WornInfo(Main& main, const Equipment* equipment);
