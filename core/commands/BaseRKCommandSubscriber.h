#pragma once

#include "core/container/ICreationListener.h"
#include "core/container/IDisposable.h"
#include "libs/base/Ref.h"

namespace commands {

class Handlers;
class IRKCommandDispatcher;

// Base of every service that handles commands. The service says once which of its functions hear which
// commands:
//
//   class ShopItemsManager final : public IShopItemsManager, public BaseRKCommandSubscriber {
//    public:
//     static void BindHandlers(Handlers& on);  // see core/commands/Handlers.h
//
// and has a line in app/AllSubscribers.cpp. It hears its commands from the moment it is complete until it is
// disposed. Of two objects of one class only the first gets the commands.
class BaseRKCommandSubscriber : public Tracked, public core::ICreationListener, public core::IDisposable {
 public:
  static void BindHandlers(Handlers&) {}
  // The client has connected anew and the whole state is about to come: time to forget the old one.
  virtual void OnReConnect() {}

  // A class that overrides these calls them, too.
  void OnCreated(core::IIoC& ioc) override;
  void Dispose() override;

 private:
  Ref<IRKCommandDispatcher> _dispatcher;  // of the container that made this
};

}  // namespace commands
