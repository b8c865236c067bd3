#pragma once

#include "game/data/PriceContainer.h"

// Most filters use only the first text of their list. These functions return it.
namespace data {

// Null if the filter is missing or its list is empty.
inline const std::string* FindFirstOf(const Filters& filters, std::string_view key) {
  const std::vector<std::string>* values = filters.Find(key);
  return values && !values->empty() ? &values->front() : nullptr;
}

// Like FindFirstOf, but returns an empty text instead of null.
inline std::string FirstOf(const Filters& filters, std::string_view key) {
  const std::string* first = FindFirstOf(filters, key);
  return first ? *first : "";
}

}  // namespace data
