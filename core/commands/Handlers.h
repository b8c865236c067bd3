#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/IRKCommand.h"
#include "core/container/IoCUtility.h"

namespace commands {

// Creates the service for a command that arrives before it exists. Returns null if the container owns the
// service.
using OwnerCreation = std::shared_ptr<BaseRKCommandSubscriber> (*)(core::IIoC& ioc);

// Creates the service for Interface. Returns null, because the container owns it.
template <class Interface>
std::shared_ptr<BaseRKCommandSubscriber> CreateInIoC(core::IIoC& ioc) {
  ioc.GetClass<Interface>();
  return nullptr;
}
// Like CreateInIoC, but for a class that isn't registered in the container. The object lives until its
// Dispose is called.
inline constexpr struct {
} CreateInstance;

// The commands that one service class handles. The service class adds them in its function BindHandlers:
//
//   void ShopItemsManager::BindHandlers(Handlers& on) {
//     on(&ShopItemsManager::OnMapItemsNew);  // void OnMapItemsNew(const RKMapItemsNewCommand& command);
//     on(&ShopItemsManager::OnUpgradeTime, CreateInIoC<IShopItemsManager>);
//   }
//
// The type of a handler's parameter says which command it gets. With a second argument, the command creates
// the service if it doesn't exist yet. A handler that answers a question writes the answer into the command,
// so its parameter isn't const.
//
// A second handler for the same command is ignored, and an error is logged.
class Handlers {
 public:
  template <class Service, CommandClass T>
  void operator()(void (Service::*handler)(T&), OwnerCreation creation = nullptr) {
    _all.push_back({T::COMMAND_NAME,
                    [handler](BaseRKCommandSubscriber& service, IRKCommand& command) {
                      (static_cast<Service&>(service).*handler)(command.Cast<std::remove_const_t<T>>());
                    },
                    creation});
  }
  template <class Service, CommandClass T>
  void operator()(void (Service::*handler)(T&), decltype(CreateInstance)) {
    (*this)(handler, [](core::IIoC& ioc) -> std::shared_ptr<BaseRKCommandSubscriber> {
      return core::IoCUtility::InstantiateWithDependencies<Service>(ioc);
    });
  }

  struct Handler {
    std::string_view commandName;
    std::function<void(BaseRKCommandSubscriber&, IRKCommand&)> call;
    OwnerCreation creation;
  };
  const std::vector<Handler>& all() const { return _all; }

 private:
  std::vector<Handler> _all;
};

}  // namespace commands
