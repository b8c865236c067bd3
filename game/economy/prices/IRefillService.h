#pragma once

#include <optional>

#include "game/data/ResourceType.h"

namespace economy {

ENUM(RefillErrorReason, int32_t, None = 0, NotEnoughResources, NotEnoughCapacity, Internal)

// Fills a limited resource up to its limit, for hard currency or guild coins. A refill that isn't possible is
// only logged.
class IRefillService {
 public:
  virtual ~IRefillService() = default;

  // The price for filling the resource up to its limit. INT32_MAX for a resource without a limit.
  virtual int32_t RefillHardPrice(ResourceType type) const = 0;
  virtual int32_t RefillGuildCoinPrice(ResourceType type) const = 0;

  virtual bool CanRefillByGuildCoin(ResourceType type) const = 0;
  // Whether the player can buy the missing amount up to `target` or, for nullopt, up to the resource's limit.
  // If not, `reason` says why.
  virtual bool CanRefillByHard(ResourceType type, std::optional<int64_t> target,
                               RefillErrorReason& reason) const = 0;
  bool CanRefillByHard(ResourceType type, RefillErrorReason& reason) const {
    return CanRefillByHard(type, std::nullopt, reason);
  }
  bool CanRefillByHard(ResourceType type, std::optional<int64_t> target = std::nullopt) const {
    RefillErrorReason reason;
    return CanRefillByHard(type, target, reason);
  }

  virtual void RefillByGuildCoin(ResourceType type) = 0;
  virtual void RefillByHard(ResourceType type) = 0;
};

}  // namespace economy
