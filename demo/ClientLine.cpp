#include "demo/ClientLine.h"

#include <sys/socket.h>

#include "demo/WebSocketPeer.h"

namespace demo {

void ClientLine::Send(const std::string& bytes) {
  std::lock_guard guard(_lock);
  if (_peer) _peer->Send(bytes);
}

void ClientLine::Close(uint16_t code) {
  std::lock_guard guard(_lock);
  if (_peer) _peer->Close(code);
}

void ClientLine::Drop() {
  std::lock_guard guard(_lock);
  _isDropped = true;
  if (_peer) shutdown(_peer->stream().socket(), SHUT_RDWR);
}

void ClientLine::Forget() {
  std::lock_guard guard(_lock);
  _peer = nullptr;
}

}  // namespace demo
