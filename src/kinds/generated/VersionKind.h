#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class VersionKind : int {
    /* 0 */ product, test, restrictedTest, drossmereBeta,
};

namespace DomainVersion {
inline constexpr VersionId
    product{VersionKind::product}, test{VersionKind::test}, restrictedTest{VersionKind::restrictedTest},
    drossmereBeta{VersionKind::drossmereBeta};
}  // namespace DomainVersion
// clang-format on
