#pragma once

// Every piece of content has a number and a name: gold is resource 17 and "gold". Saves keep the number,
// tables and texts write the name. An Id<Kind> carries one such value about; it costs what an int costs.
//
// Ids.h names all kinds and their identifiers (ResourceId, UpgradeId, ...) and is all that a header needs;
// the values themselves (ResourceKind::gold, DomainResource::gold) are in the kind's own header,
// ResourceKind.h.

#include <cstddef>  // first: Qt's moc, which reads this too, stumbles over <compare> otherwise

#include <compare>
#include <string_view>

enum class TextKindKind : int;

// What is known of a kind at run time: its name and the names of its values, in order.
struct KindType {
  std::string_view Name;
  int First;  // the number of the first value: 0 but for one kind
  int Count;
  const std::string_view* Names;
  const unsigned short* ByName;  // indices into Names, in the order of the alphabet
  TextKindKind Text;             // the translation table that has the texts of the values, or NoText

  static constexpr TextKindKind NoText{-1};

  // The value's name, or the digits of a number that no value has. The text lives as long as the program.
  std::string_view NameOf(int order) const;
  // Reads a name (exactly as spelled) or a whole number (any), white space around it aside.
  // What is neither gives false and 0.
  bool TryParse(std::string_view text, int& order) const;

  // Each kind is described once: the address tells kinds apart.
  bool operator==(const KindType& other) const { return this == &other; }
};

extern const KindType KindTypes[];  // all kinds
extern const int KindTypeCount;

template <int row, int count, int first = 0>
struct KindRow {
  static constexpr int Count = count;
  static constexpr int First = first;
  static constexpr const KindType& Type() { return KindTypes[row]; }
};

template <class Kind>
struct KindTraits;  // a KindRow for each kind: in Ids.h

template <class Kind>
struct Id {
  static constexpr int Length = KindTraits<Kind>::Count;  // how many values there are
  static constexpr int First = KindTraits<Kind>::First;   // 0 but for one kind

  int Order = 0;

  constexpr Id() = default;
  constexpr Id(Kind kind) : Order(static_cast<int>(kind)) {}
  constexpr explicit Id(int order) : Order(order) {}  // any number is taken, also one that no value has

  constexpr operator Kind() const { return static_cast<Kind>(Order); }
  constexpr int ToInt() const { return Order; }

  std::string_view Name() const { return Type().NameOf(Order); }
  static bool TryParse(std::string_view text, Id& result) { return Type().TryParse(text, result.Order); }
  // Some parts of a save keep {"name":"red","index":1}. The name decides; the number stands in for a name
  // that says nothing.
  static Id FromStored(std::string_view name, int index) {
    Id id;
    return TryParse(name, id) ? id : Id(index);
  }
  static constexpr const KindType& Type() { return KindTraits<Kind>::Type(); }

  friend constexpr bool operator==(Id, Id) = default;
  friend constexpr auto operator<=>(Id, Id) = default;
  friend constexpr bool operator==(Id left, Kind right) { return left == Id(right); }
  friend constexpr auto operator<=>(Id left, Kind right) { return left <=> Id(right); }

  // All values in order: for (ResourceId id : ResourceId::All()) ...
  static constexpr auto All() {
    struct Iterator {
      int order;
      constexpr Id operator*() const { return Id(order); }
      constexpr Iterator& operator++() { return ++order, *this; }
      constexpr bool operator==(const Iterator&) const = default;
    };
    struct Range {
      constexpr Iterator begin() const { return {First}; }
      constexpr Iterator end() const { return {First + Length}; }
    };
    return Range{};
  }
};

// An identifier of whatever kind, for those that treat all alike: the text lookup, the pins of list entries.
struct AnyId {
  const KindType* Type;
  int Order;

  template <class Kind>
  constexpr AnyId(Id<Kind> id) : Type(&Id<Kind>::Type()), Order(id.Order) {}
  constexpr AnyId(const KindType& type, int order) : Type(&type), Order(order) {}
  std::string_view Name() const { return Type->NameOf(Order); }
  constexpr bool operator==(const AnyId&) const = default;
};

template <class Kind>
struct std::hash<Id<Kind>> {
  std::size_t operator()(Id<Kind> id) const noexcept { return static_cast<std::size_t>(id.Order); }
};
