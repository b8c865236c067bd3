#pragma once

#include <string_view>

#include "libs/base/Event.h"

namespace data {
struct InventoryItemTemplate;
struct ReagentTemplate;
}  // namespace data

namespace inventory {

// The capacity of the shop's furniture: a limit for all goods together, and a limit for each reagent. Most
// functions that add items ignore the limit, so call HasPlaceFor first.
template <class T>
class IStashLimitService {
 public:
  virtual ~IStashLimitService() = default;

  Event<int32_t> onLimitChanged;

  // The limit. It doesn't depend on the kind of item.
  virtual int32_t overallLimit() const = 0;
  int32_t GetLimitsFor(const T&) const { return overallLimit(); }
  int32_t GetLimitsFor(std::string_view /*type*/, std::string_view /*subtype*/) const {
    return overallLimit();
  }

  virtual bool HasPlaceFor(const T& template_, int32_t count) const = 0;
};

}  // namespace inventory
