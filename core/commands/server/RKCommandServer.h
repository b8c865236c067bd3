/*
 * Stands between the dispatcher and the connection to the servers. Send converts a command at once
 * and queues it, and OnTick passes the queue on from the front. Recieve converts what arrives and
 * gives it to the dispatcher, or to the transaction manager if it has a transaction id. A pause
 * stops both directions: the send queue stands still, and arriving messages wait for Activate.
 */
#pragma once

#include <deque>
#include <map>

#include "core/commands/IRKCommandServer.h"
#include "core/commands/server/RKTransactionManager.h"

namespace core {
class IHomeThreadHelper;
}
namespace network {
class IRKServerFacade;
}

namespace commands {

class IRKCommandFactory;
class IServerTimeModel;

class RKCommandServer final : public IRKCommandServer, public Tracked {
 public:
  RKCommandServer(IRKCommandDispatcher& dispatcher, network::IRKServerFacade& server,
                  IRKCommandFactory& commandFactory, core::IHomeThreadHelper& homeThread,
                  IServerTimeModel& serverTimeModel);

  double waitingTime() const override { return _transactionManager.waitingTime(); }
  void SetSessionId(uint32_t sessionId) override { _sessionId = sessionId; }
  void EndSession() override;
  void ForgetWaiting() override;
  bool IsOpen(BackName back) const override;
  void TellIfClosed(BackName back, double pause) override { TellIfClosed(_nameToBackId[back], pause); }
  void FillBackNames(const OrderedMap<std::string, std::string>& backIds) override;
  void Pause() override { _isPaused = true; }
  void Activate() override;

 private:
  using MessagePtr = std::shared_ptr<network::RKMessage>;
  // The arguments are already written into the message. The command is kept for IsReadyToSend and
  // isTimable, which OnTick asks just before sending.
  struct RKSendMessageWrapper {
    MessagePtr message;
    std::shared_ptr<IRKCommand> command;
  };

  void Send(std::shared_ptr<IRKCommand> command, BackName backId,
            std::unique_ptr<RKBaseTransaction> transaction) override;
  void OnTick();
  void OnRecieve(const MessagePtr& message);
  void Recieve(const MessagePtr& message);
  void OnSendFailed(network::RKMessage& message);
  // Example: after a warning at second 10, a pause of 3 holds back further ones until second 13.
  void TellIfClosed(const std::string& backId, double pause = 3);
  void OnFrontTimeReceived(double time);
  void OnBackOpened(const std::string& backId);
  void OnBackClosed(const std::string& backId);
  void OnServerDisconnected();

  IRKCommandDispatcher& _dispatcher;
  network::IRKServerFacade& _server;
  IRKCommandFactory& _commandFactory;
  IServerTimeModel& _serverTimeModel;
  RKTransactionManager _transactionManager;

  std::map<BackName, std::string> _nameToBackId;
  // 0 means that there is no session, and Send drops commands. Received messages must carry this
  // id or -1.
  uint32_t _sessionId = 0;
  std::deque<RKSendMessageWrapper> _sendQueue;
  std::optional<double> _toldAt;  // when the player was last warned that a server can't be reached
  bool _isPaused = false;
  std::deque<MessagePtr> _tempQueue;  // messages that arrived during a pause
};

}  // namespace commands
