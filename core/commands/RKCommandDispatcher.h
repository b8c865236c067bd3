/*
 * Keeps the record of who handles which command and how far the sync after a connect has come.
 * Services register through the public methods, while commands and temporary handlers arrive
 * through private overrides, which are called by way of the interface.
 */
#pragma once

#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/server/RKSyncManager.h"

namespace commands {

class SubscriberList;

class RKCommandDispatcher final : public IRKCommandDispatcher, public Tracked {
 public:
  RKCommandDispatcher(const SubscriberList& subscribers, core::IIoC& ioc);

  bool syncComplete() const override { return _syncComplete; }

  void AddSubscriber(BaseRKCommandSubscriber& subscriber) override;
  void RemoveSubscriber(BaseRKCommandSubscriber& subscriber) override;

  void OnPreLogin() override { onPreLogin.Raise(); }
  void CreateAutoSubscribers() override;

 private:
  // A handler, and the service on which it is called (null while it doesn't exist).
  struct Binding : Handlers::Handler {
    Ref<BaseRKCommandSubscriber> subscriber;
  };
  struct TempHandler {
    AliveFlag owner;
    std::function<void(IRKCommand&)> call;
  };
  struct Subscriber {
    Ref<BaseRKCommandSubscriber> service;
    // Whether the service was created with CreateInstance. Then RemoveSubscriber destroys it.
    bool isAdopted = false;
  };

  void Bind(const SubscriberList& subscribers);
  void Deliver(const std::shared_ptr<IRKCommand>& command) override;
  void Handle(const std::shared_ptr<IRKCommand>& command);
  void CreateOwner(OwnerCreation creation, const std::shared_ptr<IRKCommand>& command);
  Subscriber* Find(const BaseRKCommandSubscriber& subscriber);

  void AddHandler(std::string_view commandName, AliveFlag owner,
                  std::function<void(IRKCommand&)> handler) override;
  void RemoveHandler(std::string_view commandName) override;

  void ReConnectSubscribers();
  void Replay(RKSyncManager::Commands commands);

  core::IIoC& _ioc;
  // The keys are views, so the names must outlive the dispatcher. Entries are made only in the
  // constructor and never erased; AddSubscriber relies on this when it looks up a class's names
  // with at().
  std::unordered_map<std::string_view, Binding> _bindings;
  // Holds only the names that the class won in Bind; a class that won none still has an empty
  // entry.
  std::unordered_map<std::type_index, std::vector<std::string_view>> _commandsOfClass;
  // Run at each connect, so also for services that exist already.
  std::vector<void (*)(core::IIoC&)> _preloadSubscribers;

  std::vector<Subscriber> _subscribers;  // in the order of their creation
  std::unordered_map<std::string_view, TempHandler> _tempHandlers;
  int _autoCreateSafeHandler = 0;  // how deeply calls of CreateOwner are nested

  RKSyncManager _syncCommandsManager;
  // False from CreateAutoSubscribers until Replay has gone through the held commands.
  bool _syncComplete = false;
};

}  // namespace commands
