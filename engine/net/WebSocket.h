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
  uint16_t closeCode = 0;  // for `closed`: the server's code, unchanged
  std::string closeText;
  ErrorPtr error;  // for `failed`
};

// The traffic of all open connections, as either the client or the server counts it. If both count the same
// and `changing` is 0, no message is under way.
struct SocketTraffic {
  int open = 0, changing = 0;          // connections; `changing`: opening, sending or closing
  int64_t toServer = 0, toClient = 0;  // messages
  bool operator==(const SocketTraffic&) const = default;
};

// One connection to a WebSocket server, for binary messages. It works on its own thread and has no callbacks:
// call TakeResult each frame. A socket can connect only once. Destroying it drops the connection without a
// result.
//
// With wss, certificate and host name are checked; ws is allowed only to this machine, unless `allowPlain` is
// set.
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
  // TakeResult reports `closed` once the server has closed its side, too, or else `failed`. Messages that
  // arrive meanwhile are dropped.
  void Close(uint16_t code, std::string text = {});
  // Drops the connection, or the attempt to connect. No result follows, and results that weren't taken are
  // lost.
  void Abort();

  // True between `opened` and the first sign of an end, from either side.
  bool isOpen() const;
  // The next result, oldest first, or none. `closed` or `failed` is the last.
  std::optional<WebSocketResult> TakeResult();
  // How many bytes of an incomplete message have arrived.
  size_t arriving() const;

  // The traffic of all sockets of this run.
  static SocketTraffic traffic();

 private:
  class Connection;

  Settings _settings;
  std::unique_ptr<Connection> _connection;
  bool _used = false;
};

}  // namespace engine
