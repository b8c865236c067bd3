/*
 * Routes each command by its name: to the service bound to it, else to a temporary handler, else
 * to a service that is created for it. The bindings come from the subscriber list at construction,
 * and services attach to them and detach as they come and go. A connect starts with
 * CreateAutoSubscribers, which resets the sync and wakes the services. Commands held during the
 * sync are read and handled in Replay, once the end command has come.
 */
#include "core/commands/RKCommandDispatcher.h"

#include <algorithm>

#include "core/commands/SubscriberList.h"
#include "core/events/GlobalEventsName.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {

RKCommandDispatcher::RKCommandDispatcher(const SubscriberList& subscribers, core::IIoC& ioc) : _ioc(ioc) {
  Bind(subscribers);
}

void RKCommandDispatcher::Bind(const SubscriberList& subscribers) {
  for (const SubscriberList::Entry& entry : subscribers.all()) {
    if (entry.createAtStart) _preloadSubscribers.push_back(entry.createAtStart);
    if (!entry.type) continue;
    Handlers handlers;
    entry.bindHandlers(handlers);
    std::vector<std::string_view>& commands = _commandsOfClass[*entry.type];
    for (const Handlers::Handler& handler : handlers.all()) {
      // The first class to bind a name keeps it. A later class doesn't get the name into its own
      // commands either, so AddSubscriber won't claim it for that class.
      if (_bindings.try_emplace(handler.commandName, Binding{handler, nullptr}).second)
        commands.push_back(handler.commandName);
      else
        CustomLog::LogError(Format("delegates already has cache for command {0}", handler.commandName));
    }
  }
}

// ---- subscribers

RKCommandDispatcher::Subscriber* RKCommandDispatcher::Find(const BaseRKCommandSubscriber& subscriber) {
  // The result points into the vector, so it is valid only until a subscriber is added or removed.
  auto place = std::ranges::find(_subscribers, &subscriber,
                                 [](const Subscriber& known) { return known.service.get(); });
  return place == _subscribers.end() ? nullptr : &*place;
}

void RKCommandDispatcher::AddSubscriber(BaseRKCommandSubscriber& subscriber) {
  // Done before the lookup, so that a service without listed commands is still told of reconnects.
  if (!Find(subscriber)) _subscribers.push_back({&subscriber});
  // typeid gives the type of the whole object only once the base constructors are done; called
  // from one of them, this would look up the base class.
  auto commands = _commandsOfClass.find(typeid(subscriber));
  if (commands == _commandsOfClass.end())
    return CustomLog::LogError(
        Format("{0} gets no commands: it isn't in the list of subscribers", NameOfType(typeid(subscriber))));
  for (std::string_view name : commands->second) {
    Binding& binding = _bindings.at(name);
    // A second object of the same class gets none of the commands that the first one still holds.
    if (binding.subscriber)
      CustomLog::LogError(Format("dispatcher already contains subscriber for command {0}", name));
    else
      binding.subscriber = &subscriber;
  }
}

void RKCommandDispatcher::RemoveSubscriber(BaseRKCommandSubscriber& subscriber) {
  for (auto& [name, binding] : _bindings)
    if (binding.subscriber == &subscriber) binding.subscriber = nullptr;
  if (Subscriber* known = Find(subscriber)) {
    // Only services that CreateOwner handed to the container are given up here; the others are
    // merely forgotten.
    if (known->isAdopted) _ioc.Abandon(&subscriber);
    _subscribers.erase(_subscribers.begin() + (known - _subscribers.data()));
  }
}

void RKCommandDispatcher::AddHandler(std::string_view commandName, AliveFlag owner,
                                     std::function<void(IRKCommand&)> handler) {
  TempHandler& known = _tempHandlers[commandName];
  if (known.owner.alive())
    CustomLog::LogError(Format("dispatcher already contains subscriber for command {0}", commandName));
  // Here the newest handler wins, even over one whose owner is still alive.
  known = {std::move(owner), std::move(handler)};
}

void RKCommandDispatcher::RemoveHandler(std::string_view commandName) { _tempHandlers.erase(commandName); }

// ---- calling the handlers

void RKCommandDispatcher::Deliver(const std::shared_ptr<IRKCommand>& command) {
  // A held command goes no further now; it reaches Handle through Replay. The end command only
  // starts the replay and has no handler called.
  if (_syncCommandsManager.HoldCommand(command)) return;
  if (_syncCommandsManager.IsEnd(*command)) return Replay(_syncCommandsManager.TakeInOrder());
  Handle(command);
}

void RKCommandDispatcher::Handle(const std::shared_ptr<IRKCommand>& command) {
  auto binding = _bindings.find(command->commandName());
  if (binding != _bindings.end())
    if (BaseRKCommandSubscriber* subscriber = binding->second.subscriber.get())
      return binding->second.call(*subscriber, *command);

  auto temp = _tempHandlers.find(command->commandName());
  if (temp != _tempHandlers.end() && temp->second.owner.alive()) {
    auto call = temp->second.call;  // a copy, because the handler may remove itself
    return call(*command);
  }
  // Creation is the last resort, so a temporary handler can take a command while its service
  // doesn't exist. A command that nobody takes is dropped silently.
  if (binding != _bindings.end() && binding->second.creation) CreateOwner(binding->second.creation, command);
}

void RKCommandDispatcher::CreateOwner(OwnerCreation creation, const std::shared_ptr<IRKCommand>& command) {
  // Handle and CreateOwner call each other, without end if the created service never attaches to
  // the command. The depth counts from 0, so eleven nested calls pass and the twelfth is refused.
  if (_autoCreateSafeHandler > 10) return CustomLog::LogError("AutoCreate safe handler");
  struct Depth {
    explicit Depth(int& depth) : depth(++depth) {}
    ~Depth() { --depth; }
    int& depth;
  } depth(_autoCreateSafeHandler);

  // The service must have added itself as a subscriber while it was created. If it hasn't, it
  // isn't adopted, and this pointer to it is released before the command is tried again.
  if (std::shared_ptr<BaseRKCommandSubscriber> owner = creation(_ioc))
    if (Subscriber* known = Find(*owner)) {
      known->isAdopted = true;
      _ioc.Adopt(std::move(owner));
    }
  Handle(command);
}

// ---- connecting

void RKCommandDispatcher::CreateAutoSubscribers() {
  ++core::GlobalEventsName::EventGeneration();
  _syncComplete = false;
  _syncCommandsManager.Clear();
  // Before the creators run, so that services they create now aren't told of a reconnect.
  ReConnectSubscribers();
  for (auto create : _preloadSubscribers) create(_ioc);
  onPreConnect.Raise();
}

void RKCommandDispatcher::ReConnectSubscribers() {
  auto names = [this] {
    std::string text;
    for (const Subscriber& subscriber : _subscribers) {
      const BaseRKCommandSubscriber* service = subscriber.service.get();
      text += "\n" + (service ? NameOfType(typeid(*service)) : "NULL");
    }
    return text;
  };
  std::erase_if(_subscribers, [](const Subscriber& subscriber) { return !subscriber.service; });
  std::string before = names();
  // A copy, because OnReConnect may add or remove subscribers and so move the vector's elements. A
  // service destroyed meanwhile is skipped, and a new one isn't called.
  std::vector<Ref<BaseRKCommandSubscriber>> services;
  for (const Subscriber& subscriber : _subscribers) services.push_back(subscriber.service);
  for (const Ref<BaseRKCommandSubscriber>& service : services)
    if (service) service->OnReConnect();
  if (_subscribers.size() != services.size())
    CustomLog::LogErrorWithRovlogs("Subscriber (de)creation in OnReConnect!\n** Sub list before: ** \n" +
                                   before + "\n ** Sub list after: ** \n" + names());
}

void RKCommandDispatcher::Replay(RKSyncManager::Commands commands) {
  onPreSync.Raise();
  for (std::shared_ptr<IRKCommand>& held : commands) {
    std::shared_ptr<IRKCommand> command = std::move(held);  // moved, to free each command once it is handled
    std::string_view name = command->commandName();
    try {
      // Reading happens inside the try, so a command that can't be read is logged like one whose
      // handler fails, and the next one follows.
      command->Read();
      Handle(command);
    } catch (...) {
      CustomLog::LogSyncException(ErrorPtr::Current(), name);
      // After a vital failure the rest is given up: the sync isn't marked complete, and the two
      // closing events don't come.
      if (RKSyncManager::IsVital(name)) return onSyncFailedToParse.Raise();
    }
  }
  // Set before the events, so that their handlers already see a complete sync.
  _syncComplete = true;
  onSyncReady.Raise();
  onAfterSync.Raise();
}

}  // namespace commands
