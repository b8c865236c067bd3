#pragma once

#include "core/container/ICreationListener.h"
#include "core/container/IDisposable.h"
#include "libs/base/Ref.h"

namespace commands {

class Handlers;
class IRKCommandDispatcher;

// Base of every service that handles commands. The function BindHandlers of the service's class says which
// commands the service handles. The class must also be in the SubscriberList.
//
//   class ShopItemsManager final : public IShopItemsManager, public BaseRKCommandSubscriber {
//    public:
//     static void BindHandlers(Handlers& on);  // see core/commands/Handlers.h
//
// A service receives commands from OnCreated until Dispose. If a class has two objects, only the first one
// receives commands.
class BaseRKCommandSubscriber : public Tracked, public core::ICreationListener, public core::IDisposable {
 public:
  static void BindHandlers(Handlers&) {}
  // Called after each connect. The service must forget the player's state here, because the server sends the
  // whole state again.
  virtual void OnReConnect() {}

  // These functions begin and end the delivery of commands to the service. An override must also call the
  // function of this base class.
  void OnCreated(core::IIoC& ioc) override;
  void Dispose() override;

 private:
  Ref<IRKCommandDispatcher> _dispatcher;
};

}  // namespace commands
