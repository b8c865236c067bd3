#pragma once

#include <functional>

#include "core/commands/IRKCommand.h"
#include "libs/base/Event.h"

namespace commands {

class BaseRKCommandSubscriber;

// Delivers each command, from a server or from the client itself, to the one handler of its wire name.
class IRKCommandDispatcher {
 public:
  virtual ~IRKCommandDispatcher() = default;

  // Returns after the command has been handled; an error of the handler is logged. Without a handler the
  // command is dropped.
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

  // Raised at every connect, in this order.
  Event<> onPreLogin;    // a connect begins
  Event<> onPreConnect;  // connected; the services exist, but have no state yet
  Event<> onPreSync;     // the whole state has arrived; the services get it next
  Event<> onSyncReady;   // the services have got the whole state
  Event<> onAfterSync;
  Event<> onSyncFailedToParse;  // instead of onSyncReady and onAfterSync, if a vital part can't be read
  virtual bool syncComplete() const = 0;

  // Adds a temporary handler, for objects that aren't services. It is removed when its object dies. Each wire
  // name can have only one: a second handler replaces the first, which is logged. As long as a service
  // handles the command, temporary handlers aren't called.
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

  // The start-up flow calls this at the beginning of each connect.
  virtual void OnPreLogin() = 0;
  // The start-up flow calls this after every connect. Existing services forget their state, and those that
  // handle the sync are created. If one of them raises an error, it is passed on.
  virtual void CreateAutoSubscribers() = 0;

 protected:
  // Raises the handler's error.
  virtual void Deliver(const std::shared_ptr<IRKCommand>& command) = 0;
  virtual void AddHandler(std::string_view commandName, AliveFlag owner,
                          std::function<void(IRKCommand&)> handler) = 0;
  virtual void RemoveHandler(std::string_view commandName) = 0;
};

}  // namespace commands
