#include "core/network/NetworkServices.h"

#include "core/IHomeThreadHelper.h"
#include "core/IIoC.h"
#include "core/network/RKServerFacade.h"

namespace network {

void NetworkServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IRKServerFacade>(std::function([&ioc]() -> std::shared_ptr<IRKServerFacade> {
    return std::make_shared<RKServerFacade>(ioc.Require<core::IHomeThreadHelper>());
  }));
}

}  // namespace network
