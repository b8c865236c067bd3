#pragma once

#include <set>
#include <string>
#include <vector>

#include "game/customers/models/UserPersistentCustomerData.h"

namespace customers {

// What somebody mustn't wear. A type forbids its subtypes too.
struct ForbiddenGearFilter {
  using Names = std::vector<std::string>;
  ForbiddenGearFilter() = default;
  explicit ForbiddenGearFilter(const Names& types, const Names& subtypes = {}, const Names& idents = {});

  std::set<std::string> ForbiddenTypes, ForbiddenSubtypes, ForbiddenIdents;
};

// Dresses somebody of a hero's class with random goods: customers, visitors of outposts, fighters.
class IGearService {
 public:
  static constexpr int32_t AnyLevel = -1;
  virtual ~IGearService() = default;

  // Without a class any gear will do; a class that the data doesn't know gets none.
  virtual std::vector<CustomerGear> CreateGear(std::string_view class_ = {}, int32_t level = AnyLevel,
                                               const ForbiddenGearFilter& forbidden = {}) const = 0;
};

}  // namespace customers
