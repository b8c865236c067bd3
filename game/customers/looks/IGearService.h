#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/customers/models/UserPersistentCustomerData.h"

namespace customers {

// Gear that a character mustn't wear. A forbidden type includes its subtypes.
struct ForbiddenGearFilter {
  using Names = std::vector<std::string>;
  ForbiddenGearFilter() = default;
  explicit ForbiddenGearFilter(const Names& types, const Names& subtypes = {}, const Names& idents = {});

  std::set<std::string> ForbiddenTypes, ForbiddenSubtypes, ForbiddenIdents;
};

// Chooses random gear for a character of a hero class, for example for customers or an outpost's visitors.
class IGearService {
 public:
  static constexpr int32_t AnyLevel = -1;
  virtual ~IGearService() = default;

  // If `class_` is empty, a random class is chosen. For an unknown class, the result is empty.
  virtual std::vector<CustomerGear> CreateGear(std::string_view class_ = {}, int32_t level = AnyLevel,
                                               const ForbiddenGearFilter& forbidden = {}) const = 0;
};

}  // namespace customers
