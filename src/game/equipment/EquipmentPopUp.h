#pragma once

#include <memory>

class Equipment;
struct IPopUpInfo;
struct Main;

// What a piece tells of itself when it is pointed at.

// At the forge: also what the step costs that the pointer was last on, and what it brings.
std::shared_ptr<const IPopUpInfo> ForgeInfo(Main& main, const Equipment& equipment);
// In the party. Null: nothing is worn there.
std::shared_ptr<const IPopUpInfo> WornInfo(Main& main, const Equipment* equipment);
