#pragma once

#include <cstdint>
#include <mutex>
#include <string>

namespace engine {
struct SocketTraffic;
}

namespace demo {

class WebSocketPeer;

// The front server's line to one client. It may be used for longer than the connection lasts, which has a
// thread of its own.
class ClientLine {
 public:
  explicit ClientLine(WebSocketPeer& peer) : _peer(&peer) {}

  void Send(const std::string& bytes);
  void Close(uint16_t code);
  // Breaks the line without a closing message. What was on its way is lost, so the line must not be used any
  // more.
  void Drop();
  bool isDropped() const { return _isDropped; }

  // Called when the connection is about to end: from then on all functions here do nothing.
  void Forget();

  // Called when a message of the client has been handed to the town.
  void CountHeard();
  void AddTo(engine::SocketTraffic& traffic);

 private:
  std::mutex _lock;
  WebSocketPeer* _peer;
  bool _isDropped = false, _isClosed = false;
  int64_t _heard = 0, _said = 0;
};

}  // namespace demo
