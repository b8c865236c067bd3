#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/PriceContainer.h"

namespace inventory {

// The base class of the filters for goods and for blueprints. A list that isn't set accepts everything, an
// empty list accepts nothing.
struct KindFilter {
  using Names = std::optional<std::vector<std::string>>;

  static constexpr std::string_view IdentTag = "ident", SubtypeTag = "subtype", TypeTag = "type";

  KindFilter() = default;
  // Uses only one of the lists "ident", "subtype" and "type": the first that `rawFilter` contains. Throws a
  // FormatError if a tier isn't a number.
  explicit KindFilter(const Filters& rawFilter);

  // The idents, subtypes or types by which to search a Storage.
  std::vector<std::string> tags;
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
