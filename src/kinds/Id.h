#pragma once

// Every piece of content has a number and a name: gold is resource 17 and "gold". Saves store the number, and
// the tables use the name. An Id<Kind> is the number of one value of a kind.
//
// Ids.h declares all kinds and their identifiers (ResourceId, UpgradeId, ...), which is enough for headers.
// The values (ResourceKind::gold, DomainResource::gold) are in a header for each kind, here ResourceKind.h.

#include <cstddef>  // first: otherwise Qt's moc fails on <compare>

#include <compare>
#include <string_view>

enum class TextKindKind : int;

// A kind at run time: its name and the names of its values, in order.
struct KindType {
  std::string_view Name;
  int First;  // the number of the first value: 0 but for one kind
  int Count;
  const std::string_view* Names;
  const unsigned short* ByName;  // indices into Names, sorted by name
  TextKindKind Text;             // the translation table with the texts of the values, or NoText

  static constexpr TextKindKind NoText{-1};

  // The value's name, or the digits of a number that no value has. The text is never freed.
  std::string_view NameOf(int order) const;
  // Parses a value's name, in exactly this spelling, or any whole number. White space around it is ignored.
  // Returns false for any other text and sets `order` to 0.
  bool TryParse(std::string_view text, int& order) const;

  // There is only one object for each kind, so the addresses are compared.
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
  constexpr explicit Id(int order) : Order(order) {}  // may be a number that no value has

  constexpr operator Kind() const { return static_cast<Kind>(Order); }
  constexpr int ToInt() const { return Order; }

  std::string_view Name() const { return Type().NameOf(Order); }
  static bool TryParse(std::string_view text, Id& result) { return Type().TryParse(text, result.Order); }
  // For the parts of a save that store {"name":"red","index":1}. The number counts only if no value has this
  // name.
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

// An identifier of any kind, for code that treats all kinds alike: the lookup of texts, the pins of lists.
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
