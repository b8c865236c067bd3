/*
 * Binds the asset interfaces to their implementations, three of them by type. The texture cache is
 * made by a function instead, because its settings must first be looked up.
 */
#include "core/assets/AssetServices.h"

#include "core/assets/AddressablesCache.h"
#include "core/assets/IResourceManager.h"
#include "core/assets/InstantiateService.h"
#include "core/assets/TextureCache.h"
#include "core/container/IIoC.h"

namespace core {

void AssetServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IResourceManager, IResourceManager>();
  ioc.Register<IAddressablesCache, AddressablesCache>();
  ioc.Register<IInstantiateService, InstantiateService>();
  ioc.Register<ITextureCache>([] {
    // If the settings asset isn't found, the cache gets a default-constructed configuration.
    Ref<TextureCacheConfig> config = FindAsset<TextureCacheConfig>("Settings/TextureCache/Config");
    return std::make_shared<SpriteCache>(config ? *config : TextureCacheConfig());
  });
}

}  // namespace core
