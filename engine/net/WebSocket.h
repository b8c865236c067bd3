#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "libs/base/Enums.h"
#include "libs/base/Errors.h"

namespace engine {

ENUM(WebSocketResultKind, int32_t, opened, sent, received, closed, failed)

// Something that has happened on a WebSocket.
struct WebSocketResult {
  WebSocketResultKind kind = WebSocketResultKind::opened;
  std::string data;        // the whole message that was sent or received
  uint16_t closeCode = 0;  // for `closed`: the code that the server has sent
  std::string closeText;
  ErrorPtr error;  // for `failed`
};

// Counts the messages on all open connections. The client and the fake servers each have such a count. If
// both counts are equal and `changing` is 0, every message has arrived.
struct SocketTraffic {
  int open = 0, changing = 0;          // `changing` connections are opening, sending or closing
  int64_t toServer = 0, toClient = 0;  // messages
  bool operator==(const SocketTraffic&) const = default;
};

// One connection to a WebSocket server, for binary messages. It works on its own thread and has no callbacks:
// call TakeResult each frame. A socket can connect only once. Destroying it drops the connection without a
// result.
//
// With wss, the certificate and host name are checked. Plain ws is allowed only to this machine, unless
// `allowPlain` is set.
class WebSocket {
 public:
  struct Settings {
    std::string uri;
    size_t maxMessageSize = 1u << 30;  // a longer message closes the connection with code 1009
    bool allowPlain = false;
  };

  explicit WebSocket(Settings settings);
  ~WebSocket();
  WebSocket(const WebSocket&) = delete;
  WebSocket& operator=(const WebSocket&) = delete;

  // TakeResult then reports `opened` or `failed`.
  void Connect();
  // Messages are sent in order, and TakeResult reports each as `sent`. While the socket isn't open, messages
  // are dropped.
  void Send(std::string message);
  // TakeResult reports `closed` when the server has confirmed this, or `failed` if the connection is lost
  // before. Messages that arrive meanwhile are dropped.
  void Close(uint16_t code, std::string text = {});
  // Drops the connection, or the attempt to connect. No result follows, and results that weren't taken are
  // lost.
  void Abort();

  // True from `opened` until either side begins to close, or the connection is lost.
  bool isOpen() const;
  // The oldest result that wasn't taken yet, or none. `closed` or `failed` is the last.
  std::optional<WebSocketResult> TakeResult();
  // How many bytes of an incomplete message have arrived.
  size_t arriving() const;

  // The client's count of the messages on all WebSockets.
  static SocketTraffic traffic();

 private:
  class Connection;

  Settings _settings;
  std::unique_ptr<Connection> _connection;
  bool _used = false;
};

}  // namespace engine
