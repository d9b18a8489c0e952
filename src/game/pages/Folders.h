#pragma once

#include "kinds/Id.h"

struct Main;

// Story steps, work, errands, dungeons and resources are listed in folders that the player opens and closes.
// They stay so through every life. An identifier of anything else throws std::invalid_argument.

bool IsFolderOpen(const Main& main, AnyId folder);
void SetFolderOpen(Main& main, AnyId folder, bool isOpen);
