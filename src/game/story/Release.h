#pragma once

#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/Id.h"

struct Main;

// Called when an action is released: releases its areas, marks its row as new and, the first time, announces
// it in the log. `sort` is the word for such content.
void ReleaseAction(Main& main, AnyId kind, std::string_view name, const std::vector<AreaId>& areas,
                   AnyId sort = DomainOther::Action);
