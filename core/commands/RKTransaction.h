#pragma once

#include "core/commands/IRKCommand.h"
#include "libs/base/Delegate.h"

namespace commands {

struct RKBaseErrorCommand;

// What its sender wants to know of a request's outcome; what he leaves out he doesn't hear. A handler whose
// object is gone counts as left out: a refusal that nobody undoes is an error for the player.
template <CommandClass T>
struct TransactionHandlers {
  Delegate<const T&> onCommit;
  Delegate<const T&> onRollback;  // the server refused it, or it never left
  // Comes first after a refusal. The error may be null; one that is fatal is never rolled back.
  Delegate<const T&, const RKBaseErrorCommand*> onErrorInfo;
};

// A request that the server will commit or roll back.
class RKBaseTransaction {
 public:
  virtual ~RKBaseTransaction() = default;
  virtual bool hasRollbackHandler() const = 0;
  virtual void ShootCommit() const = 0;
  virtual void ShootRollback() const = 0;
  virtual void ShootErrorInfo(const RKBaseErrorCommand* error) const = 0;
};

template <CommandClass T>
class RKTransaction final : public RKBaseTransaction {
 public:
  RKTransaction(std::shared_ptr<IRKCommand> command, TransactionHandlers<T> handlers)
      : _command(std::move(command)), _handlers(std::move(handlers)) {}

  bool hasRollbackHandler() const override { return _handlers.onRollback.alive(); }
  void ShootCommit() const override { _handlers.onCommit(*_command->As<T>()); }
  void ShootRollback() const override { _handlers.onRollback(*_command->As<T>()); }
  void ShootErrorInfo(const RKBaseErrorCommand* error) const override {
    _handlers.onErrorInfo(*_command->As<T>(), error);
  }

 private:
  std::shared_ptr<IRKCommand> _command;
  TransactionHandlers<T> _handlers;
};

}  // namespace commands
