#pragma once

#include <cstdint>
#include <mutex>
#include <string>

namespace engine {
struct SocketTraffic;
}

namespace demo {

class WebSocketPeer;

// The front server's connection to one client. The object may still be used after the connection has ended.
class ClientLine {
 public:
  explicit ClientLine(WebSocketPeer& peer) : _peer(&peer) {}

  void Send(const std::string& bytes);
  void Close(uint16_t code);
  // Breaks the connection without a closing message. Messages that are under way are lost.
  void Drop();
  bool isDropped() const { return _isDropped; }

  // Called when the connection is about to end. After this, Send, Close and Drop don't touch the socket.
  void Forget();

  // Called when a message of the client has been passed on to the main thread.
  void CountHeard();
  void AddTo(engine::SocketTraffic& traffic);

 private:
  std::mutex _lock;
  WebSocketPeer* _peer;
  bool _isDropped = false, _isClosed = false;
  int64_t _heard = 0, _said = 0;
};

}  // namespace demo
