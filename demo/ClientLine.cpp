/*
 * Lets several threads use one client's connection: each method that touches the peer or the
 * counters holds the same lock.
 */
#include "demo/ClientLine.h"

#include <sys/socket.h>

#include "demo/WebSocketPeer.h"
#include "engine/net/WebSocket.h"

namespace demo {

void ClientLine::Send(const std::string& bytes) {
  std::lock_guard guard(_lock);
  ++_said;
  if (_peer) _peer->Send(bytes);
}

void ClientLine::Close(uint16_t code) {
  std::lock_guard guard(_lock);
  _isClosed = true;
  if (_peer) _peer->Close(code);
}

void ClientLine::Drop() {
  std::lock_guard guard(_lock);
  _isDropped = true;
  // Ends both directions but leaves the descriptor open for its owner to close.
  if (_peer) shutdown(_peer->stream().socket(), SHUT_RDWR);
}

void ClientLine::Forget() {
  std::lock_guard guard(_lock);
  _peer = nullptr;
}

void ClientLine::CountHeard() {
  std::lock_guard guard(_lock);
  ++_heard;
}

void ClientLine::AddTo(engine::SocketTraffic& traffic) {
  std::lock_guard guard(_lock);
  // A forgotten, closed or dropped line counts as changing, not open.
  ++(_peer && !_isDropped && !_isClosed ? traffic.open : traffic.changing);
  traffic.toServer += _heard;
  traffic.toClient += _said;
}

}  // namespace demo
