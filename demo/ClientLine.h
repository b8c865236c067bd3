#pragma once

#include <cstdint>
#include <mutex>
#include <string>

namespace demo {

class WebSocketPeer;

// The front server's line to one client. It may be used for longer than the connection lasts, which has a
// thread of its own.
class ClientLine {
 public:
  explicit ClientLine(WebSocketPeer& peer) : _peer(&peer) {}

  void Send(const std::string& bytes);
  void Close(uint16_t code);
  // Breaks the line without a word. What was on its way is lost, so nobody may listen to it any more.
  void Drop();
  bool isDropped() const { return _isDropped; }

  // The connection is about to end: from here on all of this does nothing.
  void Forget();

 private:
  std::mutex _lock;
  WebSocketPeer* _peer;
  bool _isDropped = false;
};

}  // namespace demo
