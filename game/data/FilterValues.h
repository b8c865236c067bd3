#pragma once

#include "game/data/PriceContainer.h"

// Of most filters only the first text counts.
namespace data {

// Null when the filter is missing or has no text.
inline const std::string* FindFirstOf(const Filters& filters, std::string_view key) {
  const std::vector<std::string>* values = filters.Find(key);
  return values && !values->empty() ? &values->front() : nullptr;
}

// The same text, or an empty one.
inline std::string FirstOf(const Filters& filters, std::string_view key) {
  const std::string* first = FindFirstOf(filters, key);
  return first ? *first : "";
}

}  // namespace data
