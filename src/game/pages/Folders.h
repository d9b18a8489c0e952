#pragma once

#include "kinds/Id.h"

struct Main;

// Whether a folder of story steps, work, instant actions, dungeons or resources is open. This lasts through
// all lives. An identifier of anything else throws std::invalid_argument.

bool IsFolderOpen(const Main& main, AnyId folder);
void SetFolderOpen(Main& main, AnyId folder, bool isOpen);
