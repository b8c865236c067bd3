#pragma once

#include "game/data/ResourceType.h"

namespace economy {

// What an amount of a resource costs; it is sold in whole packs.
class IResourceExchangeManager {
 public:
  virtual ~IResourceExchangeManager() = default;
  // A resource that isn't sold has prices of 0, and is an error in the log.
  virtual bool IsSold(ResourceType type) const = 0;
  virtual int32_t CalculateResourceHardPrice(ResourceType type, int64_t amount) const = 0;
  virtual int32_t CalculateResourceGuildCoinPrice(ResourceType type, int64_t amount) const = 0;
};

}  // namespace economy
