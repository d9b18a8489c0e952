#pragma once

#include <memory>

class Equipment;
struct IPopUpInfo;
struct Main;

// The tooltip at the forge: also the cost and the result of the step that the pointer was last on.
std::shared_ptr<const IPopUpInfo> ForgeInfo(Main& main, const Equipment& equipment);
// The tooltip in the party. Null: the place is empty.
std::shared_ptr<const IPopUpInfo> WornInfo(Main& main, const Equipment* equipment);
