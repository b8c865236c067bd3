/*
 * Registers the repository of pools, which PoolManager requires, and the warm-up of scene objects
 * in the container.
 */
#include "core/pools/PoolServices.h"

#include "core/container/IIoC.h"
#include "core/pools/PreLoadSceneObject.h"
#include "libs/utils/PoolsRepository.h"

namespace core {

void PoolServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IPoolsRepository<std::string>, PoolsRepository<std::string>>();
  ioc.Register<IPreLoadSceneObject, PreLoadSceneObject>();
}

}  // namespace core
