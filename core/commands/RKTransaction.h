#pragma once

#include "core/commands/IRKCommand.h"
#include "libs/base/Delegate.h"

namespace commands {

struct RKBaseErrorCommand;

// What happens after a refusal when there is no onRollback.
enum class IfRefused : uint8_t {
  asServerSays,  // an error with a type is shown, and the client connects anew; others are ignored
  connectAnew,   // the same for every refusal
  playOn,        // nothing: it is only logged
  // For a request that the client sends by itself, and repeats after each connect. The first error with a
  // type makes it connect anew; all other refusals only call onRollback and warn the player.
  connectAnewOnce
};

// What the sender of a request wants to know about its outcome; each handler may be left out. One whose
// object is gone counts as left out.
template <CommandClass T>
struct TransactionHandlers {
  Delegate<const T&> onCommit;
  Delegate<const T&> onRollback;  // the server refused it, or it never left
  // Called first after a refusal. The error may be null; one that is fatal is never rolled back.
  Delegate<const T&, const RKBaseErrorCommand*> onErrorInfo;
  IfRefused ifRefused = IfRefused::asServerSays;
  // The wire name of the message that brings what was asked for, if one does. It counts as a commit; but as
  // it may have come for another reason, the server can still refuse.
  std::string_view result;
};

// A request that the server will commit or roll back.
class RKBaseTransaction {
 public:
  RKBaseTransaction(std::shared_ptr<IRKCommand> command, IfRefused ifRefused, std::string_view result)
      : _command(std::move(command)), _ifRefused(ifRefused), _result(result) {}
  virtual ~RKBaseTransaction() = default;
  std::string_view commandName() const { return _command->commandName(); }
  IfRefused ifRefused() const { return _ifRefused; }
  std::string_view result() const { return _result; }
  virtual bool hasRollbackHandler() const = 0;
  virtual bool isAwaited() const = 0;  // somebody waits for what the answer brings
  virtual void ShootCommit() const = 0;
  virtual void ShootRollback() const = 0;
  virtual void ShootErrorInfo(const RKBaseErrorCommand* error) const = 0;

 protected:
  std::shared_ptr<IRKCommand> _command;

 private:
  IfRefused _ifRefused;
  std::string_view _result;
};

template <CommandClass T>
class RKTransaction final : public RKBaseTransaction {
 public:
  RKTransaction(std::shared_ptr<IRKCommand> command, TransactionHandlers<T> handlers)
      : RKBaseTransaction(std::move(command), handlers.ifRefused, handlers.result),
        _handlers(std::move(handlers)) {}

  bool hasRollbackHandler() const override { return _handlers.onRollback.alive(); }
  bool isAwaited() const override { return _handlers.onCommit.alive() || !result().empty(); }
  void ShootCommit() const override { _handlers.onCommit(*_command->As<T>()); }
  void ShootRollback() const override { _handlers.onRollback(*_command->As<T>()); }
  void ShootErrorInfo(const RKBaseErrorCommand* error) const override {
    _handlers.onErrorInfo(*_command->As<T>(), error);
  }

 private:
  TransactionHandlers<T> _handlers;
};

}  // namespace commands
