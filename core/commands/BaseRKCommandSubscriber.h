#pragma once

#include "core/container/ICreationListener.h"
#include "core/container/IDisposable.h"
#include "libs/base/Ref.h"

namespace commands {

class Handlers;
class IRKCommandDispatcher;

// Base of every service that handles commands. The service's class says which of its functions handle which
// commands:
//
//   class ShopItemsManager final : public IShopItemsManager, public BaseRKCommandSubscriber {
//    public:
//     static void BindHandlers(Handlers& on);  // see core/commands/Handlers.h
//
// and has a line in its feature's SubscriberList. The service receives commands from the moment it is
// complete until it is disposed. If there are two objects of one class, only the first receives them.
class BaseRKCommandSubscriber : public Tracked, public core::ICreationListener, public core::IDisposable {
 public:
  static void BindHandlers(Handlers&) {}
  // Called after each connect, before the server sends the player's whole state. Forget the old state here.
  virtual void OnReConnect() {}

  // An override must also call the base's function.
  void OnCreated(core::IIoC& ioc) override;
  void Dispose() override;

 private:
  Ref<IRKCommandDispatcher> _dispatcher;  // belongs to the container that made this object
};

}  // namespace commands
