#pragma once

#include <memory>

#include "libs/wprotocol/IConnectionController.h"
#include "libs/wprotocol/session/TimeoutModule.h"

namespace engine {
class WebSocket;
struct WebSocketResult;
}  // namespace engine

namespace wprotocol {

struct SystemConnectionSettings;

// The connection to the front server over WebSockets. Each OpenConnection makes a new socket. Opening and
// closing have time limits.
class WSConnectionAdapter final : public IConnectionController {
 public:
  WSConnectionAdapter(utils::ITickProvider& tickProvider, const SystemConnectionSettings& settings);
  ~WSConnectionAdapter() override;

  void OpenConnection() override;
  void CloseConnection(uint16_t code) override;
  // The data is dropped unless the connection is open.
  void Send(const std::string& data) override;

 private:
  enum class WebSocketState { None, Openning, Open, Closing };

  void TakeResults();
  void Handle(const engine::WebSocketResult& result);
  void HandleConnectionTimeout();
  void HandleDisconnectionTimeout();
  void Finish(const WebSocketCloseArgs& args);

  TimeoutModule _connectionTimeoutModule, _disconnectionTimeoutModule;
  std::unique_ptr<engine::WebSocket> _socket;  // null between connections
  WebSocketState _state = WebSocketState::None;
  size_t _arriving = 0;  // received bytes of an incomplete message
  // Whether OpenConnection or CloseConnection was called since the last tick. Then the next tick doesn't
  // handle the socket's results yet. So a scripted tour (docs/tours.md) doesn't depend on the server's speed.
  bool _wasJustAsked = false;
};

class ConnectionTimeoutException : public Error {
  using Error::Error;
};
class DisconnectionTimeoutException : public Error {
  using Error::Error;
};

}  // namespace wprotocol
