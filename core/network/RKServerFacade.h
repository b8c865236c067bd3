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

// The connection itself; IRKServerFacade describes it.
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
  void DisconnectInternal();
  IBrambleTask<> Reconnect();
  void CancelReconnect();
  IBrambleTask<> TendBackEnds();
  // Raises onDisconnected, once for each connection.
  void EnterDisconnected();

  void HandleStateChanged(const ConnectionStateChangedArgs& args);
  void HandleBackConnectionClosed(const std::string& backId);
  void HandleSystemMessage(const WMessagePtr& message);
  void HandleMessage(const std::string& backId, const std::shared_ptr<RKMessage>& message);
  void HandleOpened(const std::string& backId);
  void HandleError(const std::string& backId, const RKErrorBase& error);

  BrambleServerFacade _wFacade;
  RKMultiServer _server{_wFacade};
  std::string _mainBackId;
  ConnectionState _state = ConnectionState::Disconnected;
  IBrambleTask<InstructionResult> _currentConnectTask;      // none once it was given up
  int _connects = 0;                                        // how many were begun
  std::optional<CancellationSource> _reconnectTokenSource;  // while it reconnects
  double _takenUpAt = -INFINITY;                            // when it last worked
  int _shortLines = 0;                                      // in a row that broke right after that
};

}  // namespace network
