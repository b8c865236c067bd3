#include "core/commands/server/RKTransactionManager.h"

#include <algorithm>
#include <limits>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/server/RKErrorCommandParser.h"
#include "core/commands/session/SessionCommands.h"
#include "core/logging/RovlogHelper.h"
#include "core/network/RKMessage.h"
#include "libs/base/Clock.h"
#include "libs/base/Guarded.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"

namespace commands {

uint16_t RKTransactionManager::Open(std::unique_ptr<RKBaseTransaction> transaction, std::string backId) {
  if (_transactions.size() == std::numeric_limits<uint16_t>::max())
    throw InvalidOperationError("The server has answered none of 65,535 transactions");
  do ++_transactionId;
  while (_transactionId == 0 || _transactions.contains(_transactionId));
  _transactions.emplace(_transactionId,
                        OpenTransaction{std::move(transaction), std::move(backId), TheClock().realTime()});
  return _transactionId;
}

void RKTransactionManager::OnSending(uint16_t transactionId) {
  if (auto open = _transactions.find(transactionId); open != _transactions.end()) open->second.isSent = true;
}

bool RKTransactionManager::AwaitsAnswerOf(std::string_view backId) const {
  return std::ranges::any_of(_transactions, [&](const auto& open) {
    return open.second.backId == backId && open.second.transaction->isAwaited();
  });
}

std::unique_ptr<RKBaseTransaction> RKTransactionManager::Close(const network::RKMessage& message) {
  auto node = _transactions.extract(message.transaction_id);
  if (node) return std::move(node.mapped().transaction);
  CustomLog::LogError(Format("recieved unregistred or deleted transaction id {0} with message name {1}",
                             message.transaction_id, message.cmd_id));
  return nullptr;
}

void RKTransactionManager::OnCommandRecieved(std::shared_ptr<IRKCommand> command,
                                             const network::RKMessage& sourceMessage) {
  bool isCommit = command->As<RKTransactionCommit>(), isRollback = command->As<RKTransactionRollback>();
  if (!isCommit && !isRollback && _transactions.contains(sourceMessage.transaction_id))
    return _dispatcher.DispatchCommand(std::move(command));

  std::unique_ptr<RKBaseTransaction> transaction = Close(sourceMessage);
  if (!transaction) return;
  isCommit ? transaction->ShootCommit() : RollBack(*transaction, sourceMessage);
}

void RKTransactionManager::RollBack(const RKBaseTransaction& transaction, const network::RKMessage& message) {
  // Whatever is wrong with the reason or with who hears it: what the request changed must be undone.
  std::optional<RKBaseErrorCommand> error;
  Guarded("a rollback's reason", [&] { error = RKErrorCommandParser::ParseErrorFromMessage(message); });
  Guarded("onErrorInfo", [&] { transaction.ShootErrorInfo(error ? &*error : nullptr); });

  const bool isFatal = error && error->fatal != 0;
  const std::string what =
      Format("{0} was refused: {1}", transaction.commandName(), WithoutSecrets(message.args.text));
  if (!isFatal && (transaction.hasRollbackHandler() || transaction.ifRefused() == IfRefused::playOn)) {
    CustomLog::Log(what);
    // The player plays on, but the makers hear of it.
    if (error) core::RovlogHelper::SendServerError(*error->type, what, error->error_code);
    transaction.ShootRollback();
  } else if (error || transaction.ifRefused() == IfRefused::connectAnew) {
    RKErrorCommandParser(_dispatcher).DispatchError(error.value_or(RKBaseErrorCommand{.error_msg = what}));
  }
}

void RKTransactionManager::FailedToSendTransaction(const network::RKMessage& sourceMessage) {
  if (std::unique_ptr<RKBaseTransaction> transaction = Close(sourceMessage)) transaction->ShootRollback();
}

bool RKTransactionManager::GiveUpLate() {
  constexpr double Patience = 60, LongestFrame = 1;
  const double now = TheClock().realTime();
  const double frame = std::min(now - std::exchange(_lastTick, now), LongestFrame);
  std::vector<std::unique_ptr<RKBaseTransaction>> late;  // their handlers die outside the list
  for (auto open = _transactions.begin(); open != _transactions.end();) {
    if (!open->second.isSent || (open->second.waited += frame) < Patience) {
      ++open;
    } else {
      late.push_back(std::move(open->second.transaction));
      open = _transactions.erase(open);
    }
  }
  bool isChange = false;
  for (const auto& transaction : late) {
    if (!transaction->isAwaited()) continue;
    CustomLog::LogWarning(Format("{0} was never answered", transaction->commandName()));
    if (transaction->ifRefused() == IfRefused::playOn)
      Guarded("a request without an answer", [&] { transaction->ShootRollback(); });
    else
      isChange |= transaction->hasRollbackHandler() || transaction->ifRefused() == IfRefused::connectAnew;
  }
  return isChange;
}

double RKTransactionManager::waitingTime() const {
  double longest = 0;
  for (const auto& [id, open] : _transactions)
    if (open.transaction->isAwaited()) longest = std::max(longest, TheClock().realTime() - open.since);
  return longest;
}

void RKTransactionManager::ForgetAll() {
  auto all = std::exchange(_transactions, {});  // their handlers die outside the list
}

}  // namespace commands
