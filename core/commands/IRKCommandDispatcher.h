#pragma once

#include <functional>

#include "core/commands/IRKCommand.h"
#include "libs/base/Event.h"

namespace commands {

class BaseRKCommandSubscriber;

// Delivers each command, whether it came from a server or was made in the client, to the one handler of its
// wire name.
class IRKCommandDispatcher {
 public:
  virtual ~IRKCommandDispatcher() = default;

  // Returns when the handler has; an error of the handler is logged. A command that nobody handles is
  // dropped.
  //
  //   _dispatcher.DispatchCommand(RKOpenDialogTrigger{.dialog = "shop"});
  void DispatchCommand(const std::shared_ptr<IRKCommand>& command);
  template <CommandClass T>
  void DispatchCommand(T command) {
    DispatchCommand(Pack(std::move(command)));
  }
  // Dispatches a command whose handler fills in an answer. Raises the handler's error.
  //
  //   if (_dispatcher.Ask(IsShopOpenQuestion()).isOpen) …
  template <CommandClass T>
  T Ask(T question) {
    std::shared_ptr<IRKCommand> command = Pack(std::move(question));
    Deliver(command);
    return *command->As<T>();
  }

  // What happens at every connect, in this order.
  Event<> onPreLogin;    // a reconnect begins
  Event<> onPreConnect;  // connected; the services are there, the state isn't
  Event<> onPreSync;     // the state has come and is about to be handed out
  Event<> onSyncReady;   // all of it has been handed out
  Event<> onAfterSync;
  Event<> onSyncFailedToParse;  // instead of the last two: a vital part of the state is lost
  virtual bool syncComplete() const = 0;

  // A temporary handler, for objects that aren't services. It is removed when its object dies. One wire name
  // has one handler: a second replaces the first and is logged, and while there is a service that hears the
  // name neither is called.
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

  // For BaseRKCommandSubscriber.
  virtual void AddSubscriber(BaseRKCommandSubscriber& subscriber) = 0;
  virtual void RemoveSubscriber(BaseRKCommandSubscriber& subscriber) = 0;

  // Called by the start-up flow: the first before it disconnects for a reconnect, the second after every
  // connect. The second makes the services that have to hear the sync, and tells the others to forget what
  // they know. It raises the first error of one of them.
  virtual void OnPreLogin() = 0;
  virtual void CreateAutoSubscribers() = 0;

 protected:
  // Raises the handler's error.
  virtual void Deliver(const std::shared_ptr<IRKCommand>& command) = 0;
  virtual void AddHandler(std::string_view commandName, AliveFlag owner,
                          std::function<void(IRKCommand&)> handler) = 0;
  virtual void RemoveHandler(std::string_view commandName) = 0;
};

}  // namespace commands
