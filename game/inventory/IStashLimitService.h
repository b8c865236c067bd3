#pragma once

#include <string_view>

#include "libs/base/Event.h"

namespace data {
struct InventoryItemTemplate;
struct ReagentTemplate;
}  // namespace data

namespace inventory {

// How many items the player can store: all goods together (T is InventoryItemTemplate), or pieces of each
// reagent (T is ReagentTemplate). Most functions that add items don't check this limit.
template <class T>
class IStashLimitService {
 public:
  virtual ~IStashLimitService() = default;

  Event<int32_t> onLimitChanged;

  virtual int32_t overallLimit() const = 0;
  int32_t GetLimitsFor(const T&) const { return overallLimit(); }
  int32_t GetLimitsFor(std::string_view /*type*/, std::string_view /*subtype*/) const {
    return overallLimit();
  }

  virtual bool HasPlaceFor(const T& template_, int32_t count) const = 0;
};

}  // namespace inventory
