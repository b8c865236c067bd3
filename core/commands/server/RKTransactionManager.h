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
  // The request leaves, and its answer is waited for from here on; 0 is none.
  void OnSending(uint16_t transactionId);
  bool AwaitsAnswerOf(std::string_view backId) const;
  // A message with a number: the end of that transaction, or news that belong to it.
  void OnCommandRecieved(std::shared_ptr<IRKCommand> command, const network::RKMessage& sourceMessage);
  // Any message has been handled. The oldest request that has asked for such a one has got it.
  void OnHandled(std::string_view command);
  // The request never left.
  void FailedToSendTransaction(const network::RKMessage& sourceMessage);
  // No handler is called.
  void ForgetAll();
  // For each frame. Who has waited for an answer for a minute of play hears a refusal. All else stays open:
  // there a late answer still counts.
  void GiveUpLate();
  double waitingTime() const;

 private:
  static constexpr double Patience = 60;  // seconds

  struct OpenTransaction {
    std::shared_ptr<const RKBaseTransaction> transaction;
    std::string backId;
    double since = 0;
    bool isSent = false;
    double waited = 0;       // since then, without the time that the app was put away for
    bool hasResult = false;  // nobody waits any more, but the server may still refuse it
    bool awaitsAnswer() const { return !hasResult && waited < Patience; }
  };
  // None, and an error in the log, when there is none of the message's number.
  std::optional<OpenTransaction> Close(const network::RKMessage& message);
  void RollBack(const RKBaseTransaction& transaction, const network::RKMessage& message);

  IRKCommandDispatcher& _dispatcher;
  std::map<uint16_t, OpenTransaction> _transactions;
  std::multiset<std::string_view> _owed;  // results that are still to come of what has been committed
  uint16_t _transactionId = 0;            // the latest
  double _lastTick = 0;
};

}  // namespace commands
