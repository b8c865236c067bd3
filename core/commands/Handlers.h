#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/IRKCommand.h"
#include "core/container/IoCUtility.h"

namespace commands {

// How the owner of a handler comes to life when a command arrives and there is none yet.
using OwnerCreation = std::shared_ptr<BaseRKCommandSubscriber> (*)(core::IIoC& ioc);

// As the service of the main container that is registered under Interface.
template <class Interface>
std::shared_ptr<BaseRKCommandSubscriber> CreateInIoC(core::IIoC& ioc) {
  ioc.GetClass<Interface>();
  return nullptr;
}
// As an object of its own, which lives until it disposes itself.
inline constexpr struct {
} CreateInstance;

// The commands that one class of services hears. It fills the table before any object of it exists:
//
//   void ShopItemsManager::BindHandlers(Handlers& on) {
//     on(&ShopItemsManager::OnMapItemsNew);  // void OnMapItemsNew(const RKMapItemsNewCommand& command);
//     on(&ShopItemsManager::OnUpgradeTime, CreateInIoC<IShopItemsManager>);
//   }
//
// The function's parameter says which command it is; a second handler for the same one is refused and logged.
// Where the command is a question the parameter isn't const: the handler fills in the answer.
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
