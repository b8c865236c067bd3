#pragma once

#include <string_view>

#include "libs/base/Event.h"

namespace data {
struct InventoryItemTemplate;
struct ReagentTemplate;
}  // namespace data

namespace inventory {

// How much the shop's furniture holds: of all goods together, and of each reagent. Most functions that add
// something ignore the limit: ask before adding.
template <class T>
class IStashLimitService {
 public:
  virtual ~IStashLimitService() = default;

  Event<int32_t> onLimitChanged;

  // The limit, which is the same for all kinds.
  virtual int32_t overallLimit() const = 0;
  int32_t GetLimitsFor(const T&) const { return overallLimit(); }
  int32_t GetLimitsFor(std::string_view /*type*/, std::string_view /*subtype*/) const {
    return overallLimit();
  }

  virtual bool HasPlaceFor(const T& template_, int32_t count) const = 0;
};

}  // namespace inventory
