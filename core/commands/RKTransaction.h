#pragma once

#include "core/commands/IRKCommand.h"
#include "libs/base/Delegate.h"

namespace commands {

struct RKBaseErrorCommand;

// What happens after a refusal if there is no onRollback.
enum class IfRefused : uint8_t {
  asServerSays,  // shows the server's error and reconnects; does nothing if there is no error
  connectAnew,   // shows an error and reconnects in any case
  playOn,        // the refusal is only logged
  // For requests that the client repeats by itself after each connect. It reconnects only at the first
  // refusal since the app was started; all later ones only call onRollback and warn the player.
  connectAnewOnce
};

// The sender's handlers for the outcome of a request. Each may be left out. A handler whose object is gone
// isn't called.
template <CommandClass T>
struct TransactionHandlers {
  Delegate<const T&> onCommit;
  Delegate<const T&> onRollback;  // the server refused the request, never answered it, or never got it
  // Called first after a refusal. The error may be null; after a fatal error, onRollback isn't called.
  Delegate<const T&, const RKBaseErrorCommand*> onErrorInfo;
  IfRefused ifRefused = IfRefused::asServerSays;
  // The wire name of the message that brings what was asked for, if there is one. When it comes, onCommit is
  // called. A refusal may still follow, if the message had another reason.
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
  virtual bool isAwaited() const = 0;  // whether the sender waits for the answer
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
