/*
 * Writes a query as JSON: collection pages with limit 5 gives
 * {"structuredQuery":{"from":[{"collectionId":"pages"}],"limit":5}}.
 */
#include "game/online/DocumentQuery.h"

#include <nlohmann/json.hpp>

std::string DocumentQuery::Query::ToJson() const {
  nlohmann::json query = {{"from", nlohmann::json::array()}};
  for (const From& from : structuredQuery.from)
    query["from"].push_back({{"collectionId", from.collectionId}});
  if (structuredQuery.limit) query["limit"] = *structuredQuery.limit;
  return nlohmann::json{{"structuredQuery", query}}.dump();
}
