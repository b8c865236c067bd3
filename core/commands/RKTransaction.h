#pragma once

#include "core/commands/IRKCommand.h"
#include "libs/base/Delegate.h"

namespace commands {

struct RKBaseErrorCommand;

// What the client does if the server refuses a request. The first three values are for requests without
// onRollback. After a fatal error, the client always reconnects.
enum class IfRefused : uint8_t {
  asServerSays,  // shows the server's error and reconnects; does nothing without an error
  connectAnew,   // shows an error and reconnects in any case
  playOn,        // only logs the refusal
  // For requests that the client repeats after each connect. Only the first refusal shows an error and
  // reconnects; later ones call onRollback and warn the player.
  connectAnewOnce
};

// What happens after the server's answer to a request. All members may be left out. A destroyed object's
// handler isn't called.
template <CommandClass T>
struct TransactionHandlers {
  Delegate<const T&> onCommit;
  Delegate<const T&> onRollback;  // the request was refused, not answered in time, or not sent
  // Called after a refusal, before onRollback, with the server's error, or null if the server has sent none.
  Delegate<const T&, const RKBaseErrorCommand*> onErrorInfo;
  IfRefused ifRefused = IfRefused::asServerSays;
  // The wire name of the message that brings what was asked for, if any. onCommit is called when it arrives
  // or the server accepts the request, whichever comes first. If the server refuses the request afterwards,
  // onRollback is called as well.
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
  virtual bool isAwaited() const = 0;  // whether the request must be answered within a minute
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
