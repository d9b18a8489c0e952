#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "kinds/generated/Ids.h"

class ContentReport;
struct ContentFile;

// What a table calls a changeable number: "luck", or "ResourceCap" with a resource behind it.
struct EffectName {
  SingleEffectId single;
  MultipleEffectId multiple;
  const KindType* target = nullptr;  // of a multiple one: what must follow
};

// Content keeps the number it was born with, because the saves know it by that, but its name may change, and
// new content moves into the numbers kept free for it. The replacement table pairs the names that writers
// use (new) with those of the kinds (actual). Names that it doesn't list mean themselves.
class NewIdReplacer {
 public:
  // The first table has all columns; the others have the pairs of columns that they need.
  NewIdReplacer(const std::vector<ContentFile>& files, ContentReport& report);

  std::string_view ReplaceToActual(const KindType& kind, std::string_view name) const;
  std::string_view ReplaceToNew(const KindType& kind, std::string_view name) const;
  std::string_view ReplaceFlag(std::string_view name) const;

  // What `name` means; nothing when there is no such content.
  std::optional<int> Find(const KindType& kind, std::string_view name) const;
  template <class Kind>
  std::optional<Id<Kind>> Find(std::string_view name) const {
    const std::optional<int> order = Find(Id<Kind>::Type(), name);
    return order ? std::optional(Id<Kind>(*order)) : std::nullopt;
  }
  const EffectName* FindEffect(std::string_view name) const;

  // While the tables are read: hears of all content that they name.
  std::function<void(const KindType& kind, int order)> onFound;

 private:
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };
  template <class Value>
  using ByName = std::unordered_map<std::string, Value, Hash, std::equal_to<>>;
  struct Names {
    ByName<std::string> toActual, toNew;
  };

  const Names* NamesOf(const KindType& kind) const;

  std::vector<Names> _names;  // in the order of the kinds
  ByName<std::string> _flags;
  ByName<EffectName> _effects;
};
