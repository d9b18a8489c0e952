#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class LanguageKind : int {
    /* 0 */ none, english, japanese, s_chinese,
};

namespace DomainLanguage {
inline constexpr LanguageId
    none{LanguageKind::none}, japanese{LanguageKind::japanese}, english{LanguageKind::english},
    s_chinese{LanguageKind::s_chinese};
}  // namespace DomainLanguage
// clang-format on
