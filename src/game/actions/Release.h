#pragma once

#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/Id.h"

struct Main;

// Something new can be done from now on: its areas are known, and the notes tell of it unless it is old news.
// `sort` is the word for such things.
void ReleaseAction(Main& main, AnyId kind, std::string_view name, const std::vector<AreaId>& areas,
                   AnyId sort = DomainOther::Action);
