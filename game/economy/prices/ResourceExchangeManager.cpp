/*
 * Prices an amount of a resource in whole packs: 250 units in packs of 100 are charged as 3 packs.
 */
#include "game/economy/prices/ResourceExchangeManager.h"

#include <algorithm>
#include <cmath>

#include "game/data/player/IResourcePacksLibrary.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

namespace {
// Uses single precision, like the server.
double PacksFor(const ResourcePackTemplate& pack, int64_t amount) {
  // A float can't hold every integer above 16777216, so 16777217 counts as 16777216. Switching to
  // double could change prices.
  return std::ceil(float(amount) / float(pack.size));
}
}  // namespace

bool ResourceExchangeManager::IsSold(ResourceType type) const {
  const ResourcePackTemplate* pack = _packs.TryGetValue(NameOf(type));
  // A pack size of 0 would mean dividing by zero in PacksFor.
  return pack && pack->size > 0;
}

const ResourcePackTemplate* ResourceExchangeManager::GetPack(ResourceType type) const {
  if (IsSold(type)) return _packs[NameOf(type)];
  CustomLog::LogError(Format("can not find resource pack for resource {0}", type));
  return nullptr;
}

int32_t ResourceExchangeManager::CalculateResourceHardPrice(ResourceType type, int64_t amount) const {
  const ResourcePackTemplate* pack = GetPack(type);
  // A result of 0 can also mean that there is no pack; IsSold tells the difference.
  return pack ? ToInt32(pack->hard_price * PacksFor(*pack, amount)) : 0;
}

int32_t ResourceExchangeManager::CalculateResourceGuildCoinPrice(ResourceType type, int64_t amount) const {
  const ResourcePackTemplate* pack = GetPack(type);
  if (!pack) return 0;
  // With a minimum of 5, two packs at 2 coins cost 5, not 4.
  return std::max(pack->guildcoin_min_price, ToInt32(pack->guildcoin_price * PacksFor(*pack, amount)));
}

}  // namespace economy
