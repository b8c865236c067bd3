/*
 * Declares the class that tells whether a resource type is sold and calculates what an amount of
 * it costs in hard currency or in guild coins. It keeps only a reference to the library of packs,
 * which must outlive it.
 */
#pragma once

#include "game/economy/prices/IResourceExchangeManager.h"

namespace data {
class IResourcePacksLibrary;
struct ResourcePackTemplate;
}  // namespace data

namespace economy {

class ResourceExchangeManager final : public IResourceExchangeManager {
 public:
  explicit ResourceExchangeManager(IResourcePacksLibrary& packs) : _packs(packs) {}

  bool IsSold(ResourceType type) const override;
  int32_t CalculateResourceHardPrice(ResourceType type, int64_t amount) const override;
  int32_t CalculateResourceGuildCoinPrice(ResourceType type, int64_t amount) const override;

 private:
  const ResourcePackTemplate* GetPack(ResourceType type) const;

  IResourcePacksLibrary& _packs;
};

}  // namespace economy
