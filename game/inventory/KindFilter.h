#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/PriceContainer.h"

namespace inventory {

// The common part of the filters for goods and for blueprints. A list that isn't set accepts everything, an
// empty list nothing.
struct KindFilter {
  using Names = std::optional<std::vector<std::string>>;

  static constexpr std::string_view IdentTag = "ident", SubtypeTag = "subtype", TypeTag = "type";

  KindFilter() = default;
  // If several of idents, subtypes and types are given, only the first of them in this order is used. A tier
  // that isn't a number raises a FormatError.
  explicit KindFilter(const Filters& rawFilter);

  std::vector<std::string> tags;  // a storage lists all possible matches under these tags
  Names idents, types, subtypes;
  std::optional<std::vector<int32_t>> tier;

 protected:
  static int32_t ParseTier(const std::string& text);

  template <class T, class Value>
  static bool Allows(const std::optional<std::vector<T>>& list, const Value& value) {
    return !list || std::find(list->begin(), list->end(), value) != list->end();
  }
  bool FitsKind(std::string_view ident, std::string_view subtype, std::string_view type) const {
    return Allows(idents, ident) && Allows(subtypes, subtype) && Allows(types, type);
  }
};

}  // namespace inventory
