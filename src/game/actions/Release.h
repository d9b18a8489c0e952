#pragma once

#include <vector>

#include "kinds/Id.h"
#include "kinds/Ids.h"

struct Main;

// Something new can be done from now on: its areas are known, and the notes tell of it unless it is old news.
void ReleaseAction(Main& main, AnyId kind, const std::vector<AreaId>& areas);
