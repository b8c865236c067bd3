#pragma once

#include <functional>

#include "core/commands/IRKCommand.h"
#include "libs/base/Event.h"

namespace commands {

class BaseRKCommandSubscriber;

// Passes each command to its handler, whether the command comes from a server or from the client itself.
class IRKCommandDispatcher {
 public:
  virtual ~IRKCommandDispatcher() = default;

  // Calls the command's handler, if there is one, and logs its errors. A SyncCommand is held back until the
  // player's whole state has arrived.
  //
  //   _dispatcher.DispatchCommand(RKOpenDialogTrigger{.dialog = "shop"});
  void DispatchCommand(const std::shared_ptr<IRKCommand>& command);
  template <CommandClass T>
  void DispatchCommand(T command) {
    DispatchCommand(Pack(std::move(command)));
  }
  // Returns the question with the answer that its handler has filled in. Passes on the handler's errors.
  //
  //   if (_dispatcher.Ask(IsShopOpenQuestion()).isOpen) …
  template <CommandClass T>
  T Ask(T question) {
    std::shared_ptr<IRKCommand> command = Pack(std::move(question));
    Deliver(command);
    return *command->As<T>();
  }

  // Each connect raises these events in this order.
  Event<> onPreLogin;    // the client begins to connect
  Event<> onPreConnect;  // the client is connected; its services don't have the player's state yet
  Event<> onPreSync;     // the player's whole state has arrived; the services get it next
  Event<> onSyncReady;   // the services have the player's whole state
  Event<> onAfterSync;   // all listeners of onSyncReady were called
  // Raised instead of onSyncReady and onAfterSync if an important part of the state can't be read or handled.
  Event<> onSyncFailedToParse;
  virtual bool syncComplete() const = 0;

  // Adds a temporary handler: a function of an object that isn't a service. The handler is called until the
  // object dies, but only while no service handles the command. A second temporary handler for the same
  // command replaces the first one, and an error is logged.
  //
  //   _dispatcher.AddHandler(this, &CustomerView::OnClicked);
  template <std::derived_from<Tracked> Object, class Class, CommandClass T>
  void AddHandler(Object* object, void (Class::*handler)(T&)) {
    AddHandler(T::COMMAND_NAME, object->life(), [object, handler](IRKCommand& command) {
      (object->*handler)(command.Cast<std::remove_const_t<T>>());
    });
  }
  template <CommandClass T>
  void RemoveHandler() {
    RemoveHandler(T::COMMAND_NAME);
  }

  // Called by BaseRKCommandSubscriber.
  virtual void AddSubscriber(BaseRKCommandSubscriber& subscriber) = 0;
  virtual void RemoveSubscriber(BaseRKCommandSubscriber& subscriber) = 0;

  // Called by GameConnection at the beginning of each connect.
  virtual void OnPreLogin() = 0;
  // Called after each connect. Makes existing services forget the player's state, and creates those that must
  // exist before it arrives. Passes on their errors.
  virtual void CreateAutoSubscribers() = 0;

 protected:
  // Calls the command's handler, and passes on its errors.
  virtual void Deliver(const std::shared_ptr<IRKCommand>& command) = 0;
  virtual void AddHandler(std::string_view commandName, AliveFlag owner,
                          std::function<void(IRKCommand&)> handler) = 0;
  virtual void RemoveHandler(std::string_view commandName) = 0;
};

}  // namespace commands
