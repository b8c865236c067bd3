#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/IRKCommand.h"
#include "core/container/IoCUtility.h"

namespace commands {

// How to create the service that handles a command, if it doesn't exist when the command arrives.
using OwnerCreation = std::shared_ptr<BaseRKCommandSubscriber> (*)(core::IIoC& ioc);

// Creates the service that the main container has registered under Interface.
template <class Interface>
std::shared_ptr<BaseRKCommandSubscriber> CreateInIoC(core::IIoC& ioc) {
  ioc.GetClass<Interface>();
  return nullptr;
}
// Creates an object outside the registered services, which lives until it disposes itself.
inline constexpr struct {
} CreateInstance;

// The commands that one class of services handles. BindHandlers fills this table before any object of the
// class exists:
//
//   void ShopItemsManager::BindHandlers(Handlers& on) {
//     on(&ShopItemsManager::OnMapItemsNew);  // void OnMapItemsNew(const RKMapItemsNewCommand& command);
//     on(&ShopItemsManager::OnUpgradeTime, CreateInIoC<IShopItemsManager>);
//   }
//
// The function's parameter says which command it handles; a second handler for the same command is rejected
// and logged. If the command is a question, the parameter isn't const, because the handler fills in the
// answer.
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
