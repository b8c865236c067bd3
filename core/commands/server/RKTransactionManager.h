#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <set>

#include "core/commands/RKTransaction.h"

namespace network {
struct RKMessage;
}

namespace commands {

class IRKCommandDispatcher;

// The requests whose outcome a sender wants to know. Each has a number, which the server's answers repeat.
class RKTransactionManager {
 public:
  explicit RKTransactionManager(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  // Returns the new transaction's number, which is never 0.
  uint16_t Open(std::unique_ptr<RKBaseTransaction> transaction, std::string backId);
  // Call it when the request with this number is sent. RefuseOverdue then counts the seconds without an
  // answer. Does nothing for 0 (no transaction).
  void OnSending(uint16_t transactionId);
  bool AwaitsAnswerOf(std::string_view backId) const;
  // Handles a message with a transaction's number: the end of the transaction, or another message that
  // belongs to it.
  void OnCommandRecieved(std::shared_ptr<IRKCommand> command, const network::RKMessage& sourceMessage);
  // Call it after each message was handled. A request that has this message as its `result` then counts as
  // accepted.
  void OnHandled(std::string_view command);
  // Ends the transaction of a request that couldn't be sent.
  void FailedToSendTransaction(const network::RKMessage& sourceMessage);
  // Drops all requests without calling a handler.
  void ForgetAll();
  // Call it in each frame. If a request that must be answered (isAwaited) gets no answer within a minute, its
  // onRollback is called. All other requests stay open.
  void RefuseOverdue();
  double waitingTime() const;

 private:
  static constexpr double Patience = 60;  // seconds

  struct OpenTransaction {
    std::shared_ptr<const RKBaseTransaction> transaction;
    std::string backId;
    double since = 0;
    bool isSent = false;
    double waited = 0;  // seconds since it was sent, without time in the background
    // Whether a message of the expected type has arrived. It may have been sent for another reason, so
    // the request can still be refused.
    bool hasResult = false;
    bool awaitsAnswer() const { return !hasResult && waited < Patience; }
  };
  // Returns none, and logs an error, if no open transaction has the message's number.
  std::optional<OpenTransaction> Close(const network::RKMessage& message);
  void RollBack(const RKBaseTransaction& transaction, const network::RKMessage& message);

  IRKCommandDispatcher& _dispatcher;
  std::map<uint16_t, OpenTransaction> _transactions;
  // The names of messages that accepted requests still wait for.
  std::multiset<std::string_view> _owed;
  // Refused requests with IfRefused::connectAnewOnce: the client doesn't reconnect for them again.
  std::set<std::string> _refusedOnce;
  uint16_t _transactionId = 0;  // the newest transaction's number
  double _lastTick = 0;
};

}  // namespace commands
