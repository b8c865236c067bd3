#pragma once

#include "game/data/PriceContainer.h"

// `Filters` has a list of texts for each key. These functions return the first, as most keys use only that.
namespace data {

// Null if the filter is missing or its list is empty.
inline const std::string* FindFirstOf(const Filters& filters, std::string_view key) {
  const std::vector<std::string>* values = filters.Find(key);
  return values && !values->empty() ? &values->front() : nullptr;
}

// Returns an empty text if there is none.
inline std::string FirstOf(const Filters& filters, std::string_view key) {
  const std::string* first = FindFirstOf(filters, key);
  return first ? *first : "";
}

}  // namespace data
