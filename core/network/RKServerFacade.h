/*
 * Keeps one session with the back ends alive for the game: it connects, restores a broken line and
 * reports when the session is over. Channel events come from _wFacade and game messages through
 * _server, while _state decides which of them matter. The coroutines run across pauses, so they
 * compare _connects or check a cancellation token to notice that their session has been replaced.
 */
#pragma once

#include <cmath>
#include <optional>

#include "core/network/IRKServerFacade.h"
#include "core/network/RKConnectionSettings.h"
#include "core/network/RKMultiServer.h"
#include "core/start/InstructionResult.h"

namespace core {
class IHomeThreadHelper;
}

namespace network {

class RKServerFacade final : public IRKServerFacade {
 public:
  explicit RKServerFacade(core::IHomeThreadHelper& threadHelper);
  RKServerFacade(utils::ITickProvider& tickProvider, std::unique_ptr<IConnectionController> socket);

  void RegisterServerSettings(RKConnectionSettings settings) override;
  std::string mainBackId() const override { return _mainBackId; }
  IBrambleTask<InstructionResult> Connect() override;
  void Disconnect() override;
  bool IsOpen(std::string_view backId) const override { return _wFacade.IsConnected(backId); }
  void Send(std::shared_ptr<RKMessage> message) override;
  void RequestFrontTime() override;

 private:
  enum class ConnectionState { Disconnected, Connecting, Connected, Reconnecting };

  IBrambleTask<InstructionResult> ConnectInternal();
  // Doesn't set _state itself; EnterDisconnected does that and informs the listeners.
  void DisconnectInternal();
  IBrambleTask<> Reconnect();
  void CancelReconnect();
  IBrambleTask<> TendBackEnds();
  // Raises onDisconnected, but only once for each connection.
  void EnterDisconnected();

  void HandleStateChanged(const ConnectionStateChangedArgs& args);
  void HandleBackConnectionClosed(const std::string& backId);
  void HandleSystemMessage(const WMessagePtr& message);
  void HandleMessage(const std::string& backId, const std::shared_ptr<RKMessage>& message);
  void HandleOpened(const std::string& backId);
  void HandleError(const std::string& backId, const RKErrorBase& error);

  BrambleServerFacade _wFacade;
  // Must be declared after _wFacade, because its constructor subscribes to an event of that
  // object.
  RKMultiServer _server{_wFacade};
  std::string _mainBackId;
  ConnectionState _state = ConnectionState::Disconnected;
  IBrambleTask<InstructionResult> _currentConnectTask;      // set while connecting
  // ConnectInternal and TendBackEnds remember the value they started with; a different value later
  // means that a newer connect has taken over.
  int _connects = 0;                                        // how many times a connect was started
  std::optional<CancellationSource> _reconnectTokenSource;  // set while reconnecting
  // Minus infinity makes the first reconnect count as no short line.
  double _takenUpAt = -INFINITY;                            // when the last reconnect succeeded
  // Subtracted from the number of attempts: with 15 tries and 2 short lines, 13 attempts remain.
  int _shortLines = 0;  // how many connections in a row broke right after a reconnect
};

}  // namespace network
