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

// The name of a stat in the tables: "luck", or "m_resource_max" followed by a resource.
struct EffectName {
  SingleEffectId single;
  MultipleEffectId multiple;
  const KindType* target = nullptr;  // of a multiple one: the type of the identifier that must follow
};

// The names of content in the tables (new) and in the code (actual), from IdReplacement.csv. Saves refer to
// content by its number in the code, so renamed content keeps that, and new content takes over a placeholder.
// Names that are not listed are the same in both.
class NewIdReplacer {
 public:
  // The first file must have all columns; the others may have only some pairs of columns.
  NewIdReplacer(const std::vector<ContentFile>& files, ContentReport& report);

  std::string_view ReplaceToActual(const KindType& kind, std::string_view name) const;
  std::string_view ReplaceToNew(const KindType& kind, std::string_view name) const;
  std::string_view ReplaceFlag(std::string_view name) const;

  // The content with this name in the tables; nullopt if there is none.
  std::optional<int> Find(const KindType& kind, std::string_view name) const;
  template <class Kind>
  std::optional<Id<Kind>> Find(std::string_view name) const {
    const std::optional<int> order = Find(Id<Kind>::Type(), name);
    return order ? std::optional(Id<Kind>(*order)) : std::nullopt;
  }
  const EffectName* FindEffect(std::string_view name) const;

  // Called for all content that is found, while the tables are read.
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

  std::vector<Names> _names;  // in the order of KindTypes
  ByName<std::string> _flags;
  ByName<EffectName> _effects;
};
