/*
 * Turns the configured label lists into picture addresses and hands them, with the ring buffer
 * size, to the addressables cache when the component starts. A list that can't be resolved becomes
 * an empty one, so an error in one list doesn't keep the others from being passed on.
 */
#include "gui/core/assets/TextureCacheService.h"

#include "core/assets/IAddressablesCache.h"
#include "core/container/LazyInjection.h"
#include "engine/assets/Assets.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

std::vector<std::string> Resolve(const std::vector<std::string>& labels) {
  if (labels.empty()) {
    CustomLog::LogWarning("labelsToLoad is empty");
    return {};
  }
  try {
    std::vector<std::string> addresses = AddressesWith(labels);
    if (addresses.empty()) CustomLog::LogError("no resources for label:: " + Join(labels, ","));
    return addresses;
  } catch (const Error& error) {
    CustomLog::LogError("error while preload:: " + error.message());
    return {};
  }
}

}  // namespace

void TextureCacheService::Started() {
  // Without a cache no list is resolved, so none of the messages about labels is logged.
  if (LazyInjection<IAddressablesCache> cache; cache)
    cache->InitializeAndPreloadStaticResources(
        {_ringBufferSize, Resolve(_addressablesLabelsSpritesForPreload),
         Resolve(_addressablesLabelsTexturesForPreload), Resolve(_addressablesLabelsRingBufferExceptList)});
}

}  // namespace gui
