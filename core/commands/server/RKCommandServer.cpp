#include "core/commands/server/RKCommandServer.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/server/IRKCommandFactory.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeCommands.h"
#include "core/localisation/Localized.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/network/IRKServerFacade.h"
#include "core/network/RKMessage.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {

RKCommandServer::RKCommandServer(IRKCommandDispatcher& dispatcher, network::IRKServerFacade& server,
                                 IRKCommandFactory& commandFactory, core::IHomeThreadHelper& homeThread,
                                 IServerTimeModel& serverTimeModel)
    : _dispatcher(dispatcher),
      _server(server),
      _commandFactory(commandFactory),
      _serverTimeModel(serverTimeModel),
      _transactionManager(dispatcher) {
  _server.onRecieve.Add(this, &RKCommandServer::OnRecieve);
  _server.onFrontTimeReceived.Add(this, &RKCommandServer::OnFrontTimeReceived);
  _server.onBackOpened.Add(this, &RKCommandServer::OnBackOpened);
  _server.onBackClosed.Add(this, &RKCommandServer::OnBackClosed);
  _server.onDisconnected.AddListener(this, &RKCommandServer::OnServerDisconnected,
                                     core::TavrekEventListenerStrategy::Persistent);
  homeThread.OnTick.Add(this, &RKCommandServer::OnTick);
}

// ---- the session

void RKCommandServer::EndSession() {
  _sessionId = 0;
  OnServerDisconnected();
}

// Requests from an earlier connection are never answered. Instead, the servers send the whole state again.
void RKCommandServer::ForgetWaiting() {
  _sendQueue.clear();
  _transactionManager.ForgetAll();
}

void RKCommandServer::OnServerDisconnected() {
  ForgetWaiting();
  _tempQueue.clear();
}

void RKCommandServer::FillBackNames(const OrderedMap<std::string, std::string>& backIds) {
  for (const auto& [name, id] : backIds) {
    if (const std::optional<int64_t> back = EnumTableFor<BackName>().Parse(name, false))
      _nameToBackId[BackName(*back)] = id;
    else
      CustomLog::LogError(Format("Unable to map server {0} to backName", name));
  }
}

bool RKCommandServer::IsOpen(BackName back) const {
  auto id = _nameToBackId.find(back);
  return id != _nameToBackId.end() && _server.IsOpen(id->second);
}

// onBackOpened starts the features that need this back end. The event isn't needed before the sync, which
// starts all features.
void RKCommandServer::OnBackOpened(const std::string& backId) {
  if (!_dispatcher.syncComplete()) return;
  for (const auto& [name, id] : _nameToBackId)
    if (id == backId) onBackOpened.Raise(name);
}

// Ends the connection if a request is waiting for this back end's answer. Only the sync after the next
// connect shows whether the request was carried out.
void RKCommandServer::OnBackClosed(const std::string& backId) {
  if (_transactionManager.AwaitsAnswerOf(backId)) _server.Disconnect();
}

// ---- sending

void RKCommandServer::Send(std::shared_ptr<IRKCommand> command, BackName backId,
                           std::unique_ptr<RKBaseTransaction> transaction) {
  if (!command->IsValid()) return;
  MessagePtr message = _commandFactory.ToMessage(*command);
  if (!message) return;
  if (_sessionId == 0)
    return CustomLog::LogWarning(
        Format("No session started, but someone trying to send message {0} to server! Ignoring this one",
               message->cmd_id));

  message->session_id = _sessionId;
  message->destBackId = _nameToBackId[backId];  // if unknown, the connection reports an error
  if (transaction) {
    message->transaction_id = _transactionManager.Open(std::move(transaction), message->destBackId);
    message->onSendFailed.Add(this, &RKCommandServer::OnSendFailed);
  }
  // The request for the server's time must not get stuck behind a command that waits (IsReadyToSend).
  const bool asksForTime = command->As<RKGameGetSyncTimeCommand>();
  _sendQueue.insert(asksForTime ? _sendQueue.begin() : _sendQueue.end(),
                    {std::move(message), std::move(command)});
}

void RKCommandServer::OnTick() {
  if (_isPaused) return;
  _transactionManager.RefuseOverdue();
  if (_sendQueue.empty()) return;
  double time = _serverTimeModel.GetTime();
  while (!_sendQueue.empty() && _sendQueue.front().command->IsReadyToSend(time)) {
    // Removed from the queue before it is sent: if sending fails, the connection may end, which clears the
    // queue.
    MessagePtr message = std::move(_sendQueue.front().message);
    if (_sendQueue.front().command->isTimable()) message->dispatch_time = time;
    _sendQueue.pop_front();
    TellIfClosed(message->destBackId);
    _transactionManager.OnSending(message->transaction_id);
    _server.Send(message);
    onSendingMessage.Raise(message->cmd_id);
  }
}

// Warns the player if this server can't be reached. One tap may send several requests, so he is warned only
// once in `pause` seconds.
void RKCommandServer::TellIfClosed(const std::string& backId, double pause) {
  double now = TheClock().realTime();
  if (_server.IsOpen(backId) || !_server.IsOpen(_server.mainBackId()) ||
      now < _toldAt.value_or(-pause) + pause)
    return;
  _toldAt = now;
  _dispatcher.DispatchCommand(
      gui::ShowWarningTrigger{.code = localisation::Localized("error/disconnect/description")});
}

void RKCommandServer::OnSendFailed(network::RKMessage& message) {
  _transactionManager.FailedToSendTransaction(message);
}

// ---- receiving

void RKCommandServer::OnRecieve(const MessagePtr& message) {
  if (_isPaused)
    _tempQueue.push_back(message);
  else  // a message that can't be read or handled must not hold up the next one
    CatchAndLog(message->cmd_id.c_str(), [&] { Recieve(message); });
}

void RKCommandServer::Recieve(const MessagePtr& message) {
  std::shared_ptr<IRKCommand> command = _commandFactory.FromMessage(message);
  if (!command) return;
  if (message->session_id != -1 && message->session_id != _sessionId)
    return CustomLog::LogWarning(
        Format("Received message {0} from another session {1}, current session is {2}, ignoring",
               message->cmd_id, message->session_id, _sessionId));
  if (message->transaction_id != 0)
    _transactionManager.OnCommandRecieved(std::move(command), *message);
  else
    _dispatcher.DispatchCommand(std::move(command));
  _transactionManager.OnHandled(message->cmd_id);
}

void RKCommandServer::Activate() {
  _isPaused = false;
  // A handler may pause the delivery again.
  while (!_isPaused && !_tempQueue.empty()) {
    MessagePtr message = std::move(_tempQueue.front());
    _tempQueue.pop_front();
    OnRecieve(message);
  }
}

void RKCommandServer::OnFrontTimeReceived(double time) {
  _dispatcher.DispatchCommand(RKFrontSyncTimeCommand{.time = time});
}

}  // namespace commands
