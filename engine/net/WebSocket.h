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
  std::string data;        // of a message sent or received, whole
  uint16_t closeCode = 0;  // of a close: the server's own, unchanged
  std::string closeText;
  ErrorPtr error;  // of a failure
};

// What has gone over the connections that are open, seen from one end. When both ends say the same and
// nothing is changing, nothing is under way between them.
struct SocketTraffic {
  int open = 0, changing = 0;          // connections; those that are about to open or to end
  int64_t toServer = 0, toClient = 0;  // messages
  bool operator==(const SocketTraffic&) const = default;
};

// One connection to a WebSocket server, for binary messages. It works on a thread of its own and reports
// nothing by itself: ask for results once a frame. A socket connects once; destroying it drops the connection
// without a word.
//
// wss: checks certificate and host name; ws: goes only to this machine, unless `allowPlain` is set.
class WebSocket {
 public:
  struct Settings {
    std::string uri;
    size_t maxMessageSize = 1u << 30;  // a longer one is answered by a close with code 1009
    bool allowPlain = false;
  };

  explicit WebSocket(Settings settings);
  ~WebSocket();
  WebSocket(const WebSocket&) = delete;
  WebSocket& operator=(const WebSocket&) = delete;

  // Answered by `opened` or `failed`.
  void Connect();
  // Messages leave in order; each is answered by `sent`. Dropped unless the socket is open.
  void Send(std::string message);
  // Answered by `closed` once the server has closed its side too, or by `failed`. What arrives meanwhile is
  // dropped.
  void Close(uint16_t code, std::string text = {});
  // Drops the connection, or the attempt to connect. No result follows, those not yet asked for are gone.
  void Abort();

  // True between `opened` and the first sign of an end, from either side.
  bool isOpen() const;
  // The next result, oldest first, or none. `closed` or `failed` is the last.
  std::optional<WebSocketResult> TakeResult();
  // How many bytes have come of a message that isn't whole yet.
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
