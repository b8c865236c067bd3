#include "core/assets/AssetServices.h"

#include "core/IIoC.h"
#include "core/assets/AddressablesCache.h"
#include "core/assets/IResourceManager.h"
#include "core/assets/InstantiateService.h"

namespace core {

void AssetServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IResourceManager, IResourceManager>();
  ioc.Register<IAddressablesCache, AddressablesCache>();
  ioc.Register<IInstantiateService, InstantiateService>();
}

}  // namespace core
