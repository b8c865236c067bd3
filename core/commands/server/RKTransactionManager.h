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

// The requests whose outcome somebody waits for, by the number that the server's answers carry.
class RKTransactionManager {
 public:
  explicit RKTransactionManager(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  // Returns the number, which is never 0.
  uint16_t Open(std::unique_ptr<RKBaseTransaction> transaction, std::string backId);
  // The request with this number leaves, and from now on its answer is waited for. With 0 it does nothing.
  void OnSending(uint16_t transactionId);
  bool AwaitsAnswerOf(std::string_view backId) const;
  // A message with a number: the end of that transaction, or news that belong to it.
  void OnCommandRecieved(std::shared_ptr<IRKCommand> command, const network::RKMessage& sourceMessage);
  // Call it after any message was handled: the oldest request that waits for one of this name has its answer.
  void OnHandled(std::string_view command);
  // Ends the transaction of a request that was never sent.
  void FailedToSendTransaction(const network::RKMessage& sourceMessage);
  // Drops all requests without calling a handler.
  void ForgetAll();
  // Call it in each frame. A request whose sender waits for the answer counts as refused after a minute of
  // play. All others stay open: for them a late answer still counts.
  void RefuseOverdue();
  double waitingTime() const;

 private:
  static constexpr double Patience = 60;  // seconds

  struct OpenTransaction {
    std::shared_ptr<const RKBaseTransaction> transaction;
    std::string backId;
    double since = 0;
    bool isSent = false;
    double waited = 0;       // since then, not counting the time that the app was put away
    bool hasResult = false;  // nobody waits any more, but the server may still refuse it
    bool awaitsAnswer() const { return !hasResult && waited < Patience; }
  };
  // Empty, with an error in the log, when no transaction has the message's number.
  std::optional<OpenTransaction> Close(const network::RKMessage& message);
  void RollBack(const RKBaseTransaction& transaction, const network::RKMessage& message);

  IRKCommandDispatcher& _dispatcher;
  std::map<uint16_t, OpenTransaction> _transactions;
  std::multiset<std::string_view> _owed;  // results of committed requests that are still to come
  // The names of the requests for which the client has connected anew and won't do so again.
  std::set<std::string> _refusedOnce;
  uint16_t _transactionId = 0;  // the latest
  double _lastTick = 0;
};

}  // namespace commands
