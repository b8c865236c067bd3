/*
 * Speaks the WebSocket protocol over an HTTP connection, with wslay doing the framing.
 * AcceptWebSocket answers the handshake and then runs the caller's function with a peer that lives
 * only as long as that call. Receive lets wslay read from the socket, and a callback queues the
 * finished messages; Send and Close queue a frame and write it at once. One lock guards wslay's
 * state and the queue, since these calls may come from different threads.
 */
#include "demo/WebSocketPeer.h"

#include <poll.h>
#include <sys/socket.h>
#include <wslay/wslay.h>

#include <cerrno>

#include "engine/device/Digests.h"
#include "libs/base/Base64.h"

namespace demo {

// Callbacks for the library wslay, which calls them only while the peer is locked.
struct FrameCallbacks {
  static ssize_t Read(wslay_event_context_ptr frames, uint8_t* bytes, size_t size, int, void* self) {
    // Must not wait, since the lock is held here: a blocking read would hold up Send and Close
    // until the client says something.
    ssize_t got = recv(static_cast<WebSocketPeer*>(self)->_stream.socket(), bytes, size, MSG_DONTWAIT);
    if (got > 0) return got;
    // A result of 0 means that the client has ended the stream, so it counts as a failure.
    bool nothingYet = got < 0 && (errno == EAGAIN || errno == EWOULDBLOCK);
    wslay_event_set_error(frames, nothingYet ? WSLAY_ERR_WOULDBLOCK : WSLAY_ERR_CALLBACK_FAILURE);
    return -1;
  }
  static ssize_t Write(wslay_event_context_ptr frames, const uint8_t* bytes, size_t size, int, void* self) {
    if (static_cast<WebSocketPeer*>(self)->_stream.Write({reinterpret_cast<const char*>(bytes), size}))
      return ssize_t(size);
    wslay_event_set_error(frames, WSLAY_ERR_CALLBACK_FAILURE);
    return -1;
  }
  static void Message(wslay_event_context_ptr, const wslay_event_on_msg_recv_arg* message, void* self) {
    auto& peer = *static_cast<WebSocketPeer*>(self);
    std::string bytes(reinterpret_cast<const char*>(message->msg), message->msg_length);
    if (message->opcode == WSLAY_CONNECTION_CLOSE) {
      peer._closeCode = message->status_code;
      // The first two bytes of a closing message are its code, so the text starts after them.
      if (bytes.size() > 2) peer._closeText = bytes.substr(2);
    } else if (!wslay_is_ctrl_frame(message->opcode)) {
      peer._received.push_back(std::move(bytes));
    }
  }
};

WebSocketPeer::WebSocketPeer(engine::HttpPeer& stream) : _stream(stream) {
  wslay_event_callbacks callbacks{.recv_callback = FrameCallbacks::Read,
                                  .send_callback = FrameCallbacks::Write,
                                  .on_msg_recv_callback = FrameCallbacks::Message};
  wslay_event_context_server_init(&_frames, &callbacks, this);
}

WebSocketPeer::~WebSocketPeer() { wslay_event_context_free(_frames); }

std::optional<std::string> WebSocketPeer::Receive() {
  for (;;) {
    {
      std::lock_guard guard(_lock);
      // Reading makes wslay queue its replies to pings and closing messages, so sending follows at
      // once.
      bool alive = wslay_event_recv(_frames) == 0 && wslay_event_send(_frames) == 0;
      // Comes before the test for the end, so that messages which arrived just before the closing
      // one are still handed out, one a call.
      if (!_received.empty()) {
        std::string message = std::move(_received.front());
        _received.pop_front();
        return message;
      }
      if (!alive || !wslay_event_want_read(_frames)) return std::nullopt;
    }
    // Waits without the lock, so that other threads can send meanwhile.
    pollfd socket{_stream.socket(), POLLIN, 0};
    poll(&socket, 1, -1);
  }
}

void WebSocketPeer::Send(std::string_view message) {
  std::lock_guard guard(_lock);
  wslay_event_msg frame{WSLAY_BINARY_FRAME, reinterpret_cast<const uint8_t*>(message.data()), message.size()};
  wslay_event_queue_msg(_frames, &frame);
  wslay_event_send(_frames);
}

void WebSocketPeer::Close(uint16_t code, std::string_view text) {
  std::lock_guard guard(_lock);
  wslay_event_queue_close(_frames, code, reinterpret_cast<const uint8_t*>(text.data()), text.size());
  wslay_event_send(_frames);
}

engine::HttpReply AcceptWebSocket(const engine::HttpCall& call, std::function<void(WebSocketPeer&)> talk) {
  const std::string* key = call.headers.Find("sec-websocket-key");
  if (!key) return {.status = 400};
  std::string accept = base::ToBase64(engine::Sha1Bytes(*key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
  return {.status = 101,
          .headers = {{"Upgrade", "websocket"}, {"Connection", "Upgrade"}, {"Sec-WebSocket-Accept", accept}},
          .then = [talk = std::move(talk)](engine::HttpPeer& stream) {
            WebSocketPeer peer(stream);
            talk(peer);
          }};
}

}  // namespace demo
