/*
 * Stores one stack per reagent ident and offers it through IReagentManager. Lookups go straight to
 * the storage; additions and removals also notify listeners and the command dispatcher. The
 * server's sync command rebuilds the whole storage, so there is no separate clearing on reconnect
 * here. Services are held by reference and must outlive the manager.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/StackStorage.h"
#include "game/inventory/reagents/IReagentManager.h"

namespace commands {
class IRKCommandDispatcher;
class IServerTimeModel;
}  // namespace commands
namespace core {
class ILocalUserSettings;
}
namespace data {
class IReagentLibrary;
}
namespace payloads {
struct RKSyncReagentsCommand;
}

namespace inventory {

// Reagents by ident, type and subtype.
class ReagentStorage final : public StackStorage<ReagentItem> {
 public:
  // Null if no stack has exactly this ident, even when it is also the name of a type.
  Stack Find(std::string_view ident) const;
  Stack AddItem(const std::shared_ptr<ReagentItem>& item, int32_t count);
  // Does nothing if there is no such stack.
  void RemoveItem(std::string_view ident, int32_t count);
};

class ReagentManager final : public IReagentManager, public BaseRKCommandSubscriber {
 public:
  ReagentManager(IReagentLibrary& library, IServerTimeModel& time, ILocalUserSettings& settings,
                 IRKCommandDispatcher& dispatcher, LazyInjection<IStashLimitService<ReagentTemplate>> limits)
      : _library(library), _time(time), _settings(settings), _dispatcher(dispatcher), _limits(limits) {}

  static void BindHandlers(Handlers& on);

  using IReagentManager::CreateReagentPreview;
  std::shared_ptr<ReagentItem> CreateReagentPreview(std::string_view ident) const override;

  // Hides the interface's overload that takes a template, which can be called only through
  // IReagentManager.
  Stack GetStackFor(std::string_view ident) const override { return _storage.Find(ident); }
  const Stacks& stacks() const override { return _storage.GetItems(); }
  Stacks GetStacksFor(std::string_view tag, const Predicate& predicate) const override {
    return _storage.GetItems(tag, predicate);
  }

  // The default for `logChangeTime` is declared only in the interface, so calls through this class
  // must pass it.
  Stack AddReagent(const ReagentTemplate& template_, int32_t count, bool logChangeTime) override;
  Stack AddReagent(std::string_view ident, int32_t count, bool logChangeTime) override;
  Stack AddReagentLimited(std::string_view ident, int32_t count, bool logChangeTime) override;
  void RemoveReagent(const ReagentTemplate& template_, int32_t count) override;

 private:
  // Replaces the stored reagents instead of adding to them.
  void SynReagents(const RKSyncReagentsCommand& command);
  void AddToShown(const std::string& ident);
  // `change` goes to the event, and `earned` to the command as its difference. They differ when a
  // sync adds pieces: `change` is the count, `earned` is 0.
  void Tell(const ReagentTemplate& template_, int32_t change, int32_t earned);

  IReagentLibrary& _library;
  IServerTimeModel& _time;
  ILocalUserSettings& _settings;
  IRKCommandDispatcher& _dispatcher;
  LazyInjection<IStashLimitService<ReagentTemplate>> _limits;
  ReagentStorage _storage;
};

}  // namespace inventory
