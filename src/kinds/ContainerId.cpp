/*
 * Lists the names of a registry's empty slots under a heading, for developers.
 */
#include "kinds/ContainerId.h"

#include <algorithm>

std::string MissingContent(const KindType& type, std::string_view registry,
                           const std::vector<bool>& present) {
  std::string missing;
  for (std::size_t i = 0; i < present.size(); ++i) {
    if (present[i]) continue;
    // The position serves as the value's number, which needs a kind that starts at 0, as
    // ContainerId asserts.
    const std::string_view name = type.NameOf(static_cast<int>(i));
    std::string lower(name);
    std::transform(lower.begin(), lower.end(), lower.begin(),
                   [](char c) { return c >= 'A' && c <= 'Z' ? c + 32 : c; });
    const auto contains = [&lower](const char* word) { return lower.find(word) != lower.npos; };
    // Matches anywhere in the lower-cased name, so "Fastest" is left out too because it contains
    // "test".
    if (contains("unused") || contains("legacy") || contains("placeholder") || contains("test")) continue;
    missing.append(name).append("\n");
  }
  if (missing.empty()) return {};
  return "/*** " + std::string(registry) + "の設定されていない項目 ***/\n" + missing;
}
