/*
 * Keeps the open requests and calls their commit or rollback handlers. Open gives a request its
 * id, OnSending marks it as sent, and a commit, a rollback, a failed send or too long a wait can
 * take it off the list. The command named by result() may arrive before or after the commit;
 * `hasResult` and `_owed` keep track of which came first. Handlers may call back into this class,
 * so an entry is removed, or its transaction copied, before they run.
 */
#include "core/commands/server/RKTransactionManager.h"

#include <algorithm>
#include <limits>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/server/RKErrorCommandParser.h"
#include "core/commands/session/SessionCommands.h"
#include "core/localisation/Localized.h"
#include "core/network/RKMessage.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"

namespace commands {

uint16_t RKTransactionManager::Open(std::unique_ptr<RKBaseTransaction> transaction, std::string backId) {
  // Id 0 means no transaction, which leaves 65,535 ids. If all were taken, the loop below would
  // never end.
  if (_transactions.size() == std::numeric_limits<uint16_t>::max())
    throw InvalidOperationError("The server has answered none of 65,535 transactions");
  // The id wraps around: after 65,535 comes 0, which is skipped, then 1, unless that request is
  // still open.
  do ++_transactionId;
  while (_transactionId == 0 || _transactions.contains(_transactionId));
  _transactions.emplace(_transactionId,
                        OpenTransaction{std::move(transaction), std::move(backId), TheClock().realTime()});
  return _transactionId;
}

// A message without a transaction has id 0, which is never in the list, so nothing happens.
void RKTransactionManager::OnSending(uint16_t transactionId) {
  if (auto open = _transactions.find(transactionId); open != _transactions.end()) open->second.isSent = true;
}

bool RKTransactionManager::AwaitsAnswerOf(std::string_view backId) const {
  return std::ranges::any_of(_transactions, [&](const auto& open) {
    return open.second.backId == backId && open.second.awaitsAnswer();
  });
}

std::optional<RKTransactionManager::OpenTransaction> RKTransactionManager::Close(
    const network::RKMessage& message) {
  // A late answer to a request that RefuseOverdue has removed finds no entry; it is logged and
  // ignored.
  if (auto node = _transactions.extract(message.transaction_id)) return std::move(node.mapped());
  CustomLog::LogError(Format("recieved unregistred or deleted transaction id {0} with message name {1}",
                             message.transaction_id, message.cmd_id));
  return std::nullopt;
}

void RKTransactionManager::OnCommandRecieved(std::shared_ptr<IRKCommand> command,
                                             const network::RKMessage& sourceMessage) {
  bool isCommit = command->As<RKTransactionCommit>(), isRollback = command->As<RKTransactionRollback>();
  // Another command with the id of an open request is handled normally, and the request stays open
  // for its commit or rollback.
  if (!isCommit && !isRollback && _transactions.contains(sourceMessage.transaction_id))
    return _dispatcher.DispatchCommand(std::move(command));

  const std::optional<OpenTransaction> closed = Close(sourceMessage);
  if (!closed) return;
  const RKBaseTransaction& transaction = *closed->transaction;
  if (!isCommit) return RollBack(transaction, sourceMessage);
  // The result came before the commit, so OnHandled has already called the handler.
  if (closed->hasResult) return;
  // The result is still to come, and OnHandled must not take it for another request's answer.
  // Example: A and B wait for the same result; after A's commit, the next such result is A's and
  // leaves B open.
  if (!transaction.result().empty()) _owed.insert(transaction.result());
  transaction.ShootCommit();
}

void RKTransactionManager::OnHandled(std::string_view command) {
  if (auto owed = _owed.find(command); owed != _owed.end()) return void(_owed.erase(owed));
  auto asked = std::ranges::find_if(_transactions, [&](const auto& candidate) {
    const OpenTransaction& open = candidate.second;
    return open.isSent && !open.hasResult && open.transaction->result() == command;
  });
  if (asked == _transactions.end()) return;
  asked->second.hasResult = true;
  const auto transaction = asked->second.transaction;  // a copy, because the handler may call ForgetAll
  transaction->ShootCommit();
}

void RKTransactionManager::RollBack(const RKBaseTransaction& transaction, const network::RKMessage& message) {
  // Even if the reason can't be read, or a listener fails, what the request changed must be undone.
  std::optional<RKBaseErrorCommand> error;
  CatchAndLog("a rollback's reason", [&] { error = RKErrorCommandParser::ParseErrorFromMessage(message); });
  CatchAndLog("onErrorInfo", [&] { transaction.ShootErrorInfo(error ? &*error : nullptr); });

  const bool isFatal = error && error->fatal != 0;
  const bool connectsOnce = transaction.ifRefused() == IfRefused::connectAnewOnce;
  // insert() succeeds only once for each command name: the first refusal reconnects, and a later
  // nonfatal one is rolled back with a warning. ForgetAll keeps `_refusedOnce`, so this also holds
  // after the reconnect.
  const bool connectsNow = connectsOnce && _refusedOnce.insert(std::string(transaction.commandName())).second;
  const std::string what =
      Format("{0} was refused: {1}", transaction.commandName(), WithoutSecrets(message.args.text));
  if (!isFatal && !connectsNow &&
      (connectsOnce || transaction.hasRollbackHandler() || transaction.ifRefused() == IfRefused::playOn)) {
    CustomLog::Log(what);
    transaction.ShootRollback();
    if (connectsOnce)
      _dispatcher.DispatchCommand(
          gui::ShowWarningTrigger{.code = localisation::Localized("error/message/default")});
  } else if (error || connectsNow || transaction.ifRefused() == IfRefused::connectAnew) {
    // ShootRollback isn't called here, because the servers send the whole state again after the
    // reconnect. Without a readable reason, the log text becomes the message of a nonfatal error.
    RKErrorCommandParser(_dispatcher).DispatchError(error.value_or(RKBaseErrorCommand{.error_msg = what}));
  }
}

void RKTransactionManager::FailedToSendTransaction(const network::RKMessage& sourceMessage) {
  if (auto closed = Close(sourceMessage)) closed->transaction->ShootRollback();
}

void RKTransactionManager::RefuseOverdue() {
  constexpr double MaxFrameTime = 1;
  const double now = TheClock().realTime();
  // The limit keeps a long gap between ticks, such as a pause, from counting as waiting: 60
  // seconds add just 1.
  const double frame = std::min(now - std::exchange(_lastTick, now), MaxFrameTime);
  std::vector<std::shared_ptr<const RKBaseTransaction>> refused;  // keeps the handlers alive during the loop
  for (auto next = _transactions.begin(); next != _transactions.end();) {
    const auto place = next++;
    OpenTransaction& open = place->second;
    if (!open.isSent || !open.awaitsAnswer() || (open.waited += frame) < Patience) continue;
    CustomLog::LogWarning(Format("{0} was never answered", open.transaction->commandName()));
    if (!open.transaction->isAwaited() || !open.transaction->hasRollbackHandler()) continue;
    refused.push_back(std::move(open.transaction));
    _transactions.erase(place);
  }
  // The handlers run after the loop, because they may open requests or call ForgetAll, which would
  // change the list during the iteration.
  for (const auto& transaction : refused)
    CatchAndLog("a request without an answer", [&] { transaction->ShootRollback(); });
}

// Counts from Open, so time in the send queue is included, unlike in `waited`, which grows only
// after sending.
double RKTransactionManager::waitingTime() const {
  double longest = 0;
  for (const auto& [id, open] : _transactions)
    if (open.awaitsAnswer()) longest = std::max(longest, TheClock().realTime() - open.since);
  return longest;
}

// Neither commit nor rollback handlers are called; the requests are just dropped.
void RKTransactionManager::ForgetAll() {
  _owed.clear();
  auto all = std::exchange(_transactions, {});  // empties the list before the handlers are destroyed
}

}  // namespace commands
