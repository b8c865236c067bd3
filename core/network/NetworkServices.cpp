/*
 * Binds the IRKServerFacade interface to its implementation RKServerFacade in the service
 * container.
 */
#include "core/network/NetworkServices.h"

#include "core/container/IIoC.h"
#include "core/network/RKServerFacade.h"

namespace network {

void NetworkServices::RegisterServices(core::IIoC& ioc) { ioc.Register<IRKServerFacade, RKServerFacade>(); }

}  // namespace network
