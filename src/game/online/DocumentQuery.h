#pragma once

#include <optional>
#include <string>
#include <vector>

// The records of a query for the collections of a document store.
namespace DocumentQuery {

struct StringField {
  std::string stringValue;
};

struct IntegerField {
  explicit IntegerField(int value) : integerValue(std::to_string(value)) {}
  std::string integerValue;
};

struct PageFields {
  StringField title;
  IntegerField memoNo;
  StringField text;
};

struct From {
  std::string collectionId;
};

struct StructuredQuery {
  std::vector<From> from;
  std::optional<int> limit;
};

struct Query {
  Query(std::vector<From> froms, std::optional<int> limit) : structuredQuery{std::move(froms), limit} {}
  Query(std::string collectionId, std::optional<int> limit)
      : Query(std::vector{From{std::move(collectionId)}}, limit) {}

  std::string ToJson() const;  // has a "limit" only when there is one

  StructuredQuery structuredQuery;
};

}  // namespace DocumentQuery
