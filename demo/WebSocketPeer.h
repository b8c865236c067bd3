#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>

#include "engine/net/HttpServer.h"

struct wslay_event_context;

namespace demo {

// The server's end of a WebSocket. Receive blocks the connection's own thread; Send and Close may be called
// from any thread.
class WebSocketPeer {
 public:
  explicit WebSocketPeer(engine::HttpPeer& stream);
  ~WebSocketPeer();
  WebSocketPeer(const WebSocketPeer&) = delete;
  WebSocketPeer& operator=(const WebSocketPeer&) = delete;

  // Waits for the next message; nullopt when the connection has ended. Answers pings and closing messages by
  // itself.
  std::optional<std::string> Receive();
  // The code with which the client has closed the connection; 0 if it broke.
  uint16_t closeCode() const { return _closeCode; }
  const std::string& closeText() const { return _closeText; }

  void Send(std::string_view message);
  void Close(uint16_t code, std::string_view text = {});

  // The connection itself, for callers that send their own frames or break it.
  engine::HttpPeer& stream() { return _stream; }

 private:
  friend struct FrameCallbacks;

  engine::HttpPeer& _stream;
  std::mutex _lock;
  wslay_event_context* _frames = nullptr;
  std::deque<std::string> _received;
  uint16_t _closeCode = 0;
  std::string _closeText;
};

// The reply to a request for a WebSocket. `talk` runs on the connection's thread; when it returns, the
// connection ends.
engine::HttpReply AcceptWebSocket(const engine::HttpCall& call, std::function<void(WebSocketPeer&)> talk);

}  // namespace demo
