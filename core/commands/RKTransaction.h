#pragma once

#include <functional>

#include "core/commands/IRKCommand.h"
#include "libs/base/Delegate.h"

namespace commands {

struct RKBaseErrorCommand;

// What a refusal does that no onRollback undoes.
enum class IfRefused : uint8_t {
  asServerSays,  // one with a type is an error for the player, who connects anew; any other is ignored
  connectAnew,   // the same error, with a type or without
  playOn         // none: it stands in the log alone
};

// What its sender wants to know of a request's outcome; what he leaves out he doesn't hear. A handler whose
// object is gone counts as left out.
template <CommandClass T>
struct TransactionHandlers {
  Delegate<const T&> onCommit;
  Delegate<const T&> onRollback;  // the server refused it, or it never left
  // Comes first after a refusal. The error may be null; one that is fatal is never rolled back.
  Delegate<const T&, const RKBaseErrorCommand*> onErrorInfo;
  IfRefused ifRefused = IfRefused::asServerSays;
  // Where another message tells the outcome too: whether somebody still waits for that. If not, a missing
  // answer is forgotten. Its object must live as long as the connection, as services do.
  std::function<bool()> isAwaited;
};

// A request that the server will commit or roll back.
class RKBaseTransaction {
 public:
  RKBaseTransaction(std::shared_ptr<IRKCommand> command, IfRefused ifRefused)
      : _command(std::move(command)), _ifRefused(ifRefused) {}
  virtual ~RKBaseTransaction() = default;
  std::string_view commandName() const { return _command->commandName(); }
  IfRefused ifRefused() const { return _ifRefused; }
  virtual bool isAwaited() const = 0;
  virtual bool hasRollbackHandler() const = 0;
  virtual void ShootCommit() const = 0;
  virtual void ShootRollback() const = 0;
  virtual void ShootErrorInfo(const RKBaseErrorCommand* error) const = 0;

 protected:
  std::shared_ptr<IRKCommand> _command;

 private:
  IfRefused _ifRefused;
};

template <CommandClass T>
class RKTransaction final : public RKBaseTransaction {
 public:
  RKTransaction(std::shared_ptr<IRKCommand> command, TransactionHandlers<T> handlers)
      : RKBaseTransaction(std::move(command), handlers.ifRefused), _handlers(std::move(handlers)) {}

  bool isAwaited() const override { return !_handlers.isAwaited || _handlers.isAwaited(); }
  bool hasRollbackHandler() const override { return _handlers.onRollback.alive(); }
  void ShootCommit() const override { _handlers.onCommit(*_command->As<T>()); }
  void ShootRollback() const override { _handlers.onRollback(*_command->As<T>()); }
  void ShootErrorInfo(const RKBaseErrorCommand* error) const override {
    _handlers.onErrorInfo(*_command->As<T>(), error);
  }

 private:
  TransactionHandlers<T> _handlers;
};

}  // namespace commands
