#pragma once

#include "game/data/ResourceType.h"

namespace economy {

// The price of an amount of a resource, rounded up to whole packs. For a resource that isn't sold, the price
// functions log an error and return 0.
class IResourceExchangeManager {
 public:
  virtual ~IResourceExchangeManager() = default;
  virtual bool IsSold(ResourceType type) const = 0;
  virtual int32_t CalculateResourceHardPrice(ResourceType type, int64_t amount) const = 0;
  virtual int32_t CalculateResourceGuildCoinPrice(ResourceType type, int64_t amount) const = 0;
};

}  // namespace economy
