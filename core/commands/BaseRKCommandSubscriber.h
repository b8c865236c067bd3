#pragma once

#include "core/container/ICreationListener.h"
#include "core/container/IDisposable.h"
#include "libs/base/Ref.h"

namespace commands {

class Handlers;
class IRKCommandDispatcher;

// Base of every service that handles commands. BindHandlers says which ones. The class must also be in the
// SubscriberList.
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
  // Called after each connect. Forget the player's state here: the server sends it again.
  virtual void OnReConnect() {}

  // Begin and end the delivery of commands. An override must also call the base's function.
  void OnCreated(core::IIoC& ioc) override;
  void Dispose() override;

 private:
  Ref<IRKCommandDispatcher> _dispatcher;
};

}  // namespace commands
