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
  // Call it when the request with this number is sent: from now on it waits for an answer. Does nothing for
  // 0.
  void OnSending(uint16_t transactionId);
  bool AwaitsAnswerOf(std::string_view backId) const;
  // Handles a message with a transaction's number: the end of the transaction, or another message that
  // belongs to it.
  void OnCommandRecieved(std::shared_ptr<IRKCommand> command, const network::RKMessage& sourceMessage);
  // Call it after each message was handled. It answers the oldest open request whose `result` is this
  // message.
  void OnHandled(std::string_view command);
  // Ends the transaction of a request that couldn't be sent.
  void FailedToSendTransaction(const network::RKMessage& sourceMessage);
  // Drops all requests without calling a handler.
  void ForgetAll();
  // Call it in each frame. If a sender waits for an answer, his request counts as refused after a minute of
  // play. All others stay open, because a late answer still matters for them.
  void RefuseOverdue();
  double waitingTime() const;

 private:
  static constexpr double Patience = 60;  // seconds

  struct OpenTransaction {
    std::shared_ptr<const RKBaseTransaction> transaction;
    std::string backId;
    double since = 0;
    bool isSent = false;
    double waited = 0;       // seconds since it was sent, without the time in the background
    bool hasResult = false;  // the result has arrived, but the server may still refuse the request
    bool awaitsAnswer() const { return !hasResult && waited < Patience; }
  };
  // Returns none, and logs an error, if no open transaction has the message's number.
  std::optional<OpenTransaction> Close(const network::RKMessage& message);
  void RollBack(const RKBaseTransaction& transaction, const network::RKMessage& message);

  IRKCommandDispatcher& _dispatcher;
  std::map<uint16_t, OpenTransaction> _transactions;
  std::multiset<std::string_view> _owed;  // results of committed requests that haven't arrived yet
  // The names of refused requests for which the client has reconnected once. It won't do so again.
  std::set<std::string> _refusedOnce;
  uint16_t _transactionId = 0;  // the last number that was used
  double _lastTick = 0;
};

}  // namespace commands
