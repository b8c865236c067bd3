#include "engine/net/WebSocket.h"

#include <curl/curl.h>
#include <wslay/wslay.h>

#include <atomic>
#include <chrono>
#include <cstring>
#include <deque>
#include <mutex>
#include <random>
#include <thread>

#include "engine/device/Digests.h"
#include "engine/net/CurlHandle.h"
#include "engine/net/HostMap.h"
#include "engine/net/WebAddress.h"
#include "libs/base/Base64.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

using Kind = WebSocketResultKind;
using Moment = std::chrono::steady_clock;

constexpr std::chrono::seconds PingEvery{20}, MaxSilence{60};
constexpr size_t MaxGreetingSize = 16 * 1024, MaxCloseTextSize = 123;
constexpr size_t MaxRoundSize = 64 * 1024;  // bytes that are read before other work gets its turn

std::string RandomBytes(size_t count) {
  std::random_device chance;
  std::string bytes(count, '\0');
  for (char& byte : bytes) byte = char(chance());
  return bytes;
}

struct Dropped {};  // thrown to end the thread when the connection was dropped

}  // namespace

// The connection and its thread, which connects, shakes hands and then exchanges messages. curl provides the
// encrypted stream, wslay the WebSocket frames.
class WebSocket::Connection {
 public:
  using All = std::vector<Connection*>;

  // `server` is what TheHostMap has for `address`, or else `address` itself.
  Connection(const Settings& settings, const WebAddress& address, const WebAddress& server)
      : _settings(settings), _address(address), _server(server), _thread([this] { Run(); }) {
    ResettableSingleton<All>().push_back(this);
  }
  ~Connection() {
    std::erase(ResettableSingleton<All>(), this);
    _dropped = true;
    curl_multi_wakeup(_multi);
    _thread.join();
    if (_curl) curl_multi_remove_handle(_multi, _curl);
    curl_easy_cleanup(_curl);
    curl_multi_cleanup(_multi);
  }

  // ---- called on the main thread

  bool isOpen() const { return _open; }
  size_t arriving() const { return _arriving; }
  void Send(std::string message) {
    std::lock_guard guard(_lock);
    _toSend.push_back(std::move(message));
    ++_given;
    curl_multi_wakeup(_multi);
  }
  void Close(uint16_t code, std::string text) {
    _open = false;
    std::lock_guard guard(_lock);
    _toClose = {.kind = Kind::closed, .closeCode = code, .closeText = std::move(text)};
    curl_multi_wakeup(_multi);
  }
  std::optional<WebSocketResult> TakeResult() {
    std::lock_guard guard(_lock);
    if (_results.empty()) return std::nullopt;
    WebSocketResult result = std::move(_results.front());
    _results.pop_front();
    return result;
  }
  void AddTo(SocketTraffic& traffic) {
    std::lock_guard guard(_lock);
    if (_reported[int(Kind::closed)] + _reported[int(Kind::failed)] > 0) return;
    bool isSteady = _open && _reported[int(Kind::opened)] > 0 && _reported[int(Kind::sent)] == _given;
    ++(isSteady ? traffic.open : traffic.changing);
    traffic.toServer += _given;
    traffic.toClient += _reported[int(Kind::received)];
  }

 private:
  // ---- called on the connection's thread

  void Run() {
    try {
      Connect();
      ShakeHands();
      _open = true;
      Report({.kind = Kind::opened});
      Talk();
    } catch (const Dropped&) {
    } catch (...) {
      _open = false;
      Report({.kind = Kind::failed, .error = ErrorPtr::Current()});
    }
  }

  void Report(WebSocketResult result) {
    std::lock_guard guard(_lock);
    ++_reported[int(result.kind)];
    _results.push_back(std::move(result));
  }

  // Waits for `events` or the main thread, at most a second.
  void Wait(short events) {
    curl_waitfd socket{_socket, events, 0};
    curl_multi_poll(_multi, &socket, _socket == CURL_SOCKET_BAD ? 0 : 1, 1000, nullptr);
    if (_dropped) throw Dropped();
  }

  void Connect() {
    if (_server.scheme == "ws" && !_server.isLoopback() && !_settings.allowPlain)
      throw NotSupportedError("A connection to another machine must use wss");
    std::string uri = (_server.scheme == "wss" ? "https://" : "http://") + _server.host + ":" +
                      std::to_string(_server.port);
    _curl = NewCurlHandle(uri, _error);
    curl_easy_setopt(_curl, CURLOPT_CONNECT_ONLY, 1L);
    curl_easy_setopt(_curl, CURLOPT_HTTP_VERSION, long(CURL_HTTP_VERSION_1_1));
    curl_easy_setopt(_curl, CURLOPT_HTTPPROXYTUNNEL, 1L);
    if (_server.isLoopback()) curl_easy_setopt(_curl, CURLOPT_PROXY, "");
    curl_multi_add_handle(_multi, _curl);

    int running = 0, left = 0;
    while (curl_multi_perform(_multi, &running) == CURLM_OK && running) Wait(0);
    CURLMsg* end = curl_multi_info_read(_multi, &left);
    CURLcode code = end ? end->data.result : CURLE_FAILED_INIT;
    if (code != CURLE_OK) throw IoError(_error[0] ? _error : curl_easy_strerror(code));
    curl_easy_getinfo(_curl, CURLINFO_ACTIVESOCKET, &_socket);
  }

  void ShakeHands() {
    std::string key = ToBase64(RandomBytes(16));
    bool usualPort = _address.port == (_address.scheme == "wss" ? 443 : 80);
    std::string greeting = Format(
        "GET {0} HTTP/1.1\r\nHost: {1}{2}\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n"
        "Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: {3}\r\n\r\n",
        _address.target, _address.host, usualPort ? "" : ":" + std::to_string(_address.port), key);
    for (std::string_view rest = greeting; !rest.empty();) {
      ssize_t sent = Write(rest.data(), rest.size());
      if (sent < 0) throw IoError("The connection was lost");
      rest.remove_prefix(size_t(sent));
      if (!rest.empty()) Wait(CURL_WAIT_POLLOUT);
    }

    std::string head;
    size_t end;
    while ((end = head.find("\r\n\r\n")) == std::string::npos) {
      char part[1024];
      ssize_t size = Read(part, sizeof part);
      if (size < 0 || head.size() > MaxGreetingSize) throw IoError("The server doesn't support WebSockets");
      head.append(part, size_t(size));
      if (size == 0) Wait(CURL_WAIT_POLLIN);
    }
    CheckGreeting(std::string_view(head).substr(0, end), key);
    _early = head.substr(end + 4);
  }

  void CheckGreeting(std::string_view head, const std::string& key) {
    std::vector<std::string> lines = Split(ReplaceAll(head, "\r\n", "\n"), '\n');
    std::string accept = ToBase64(Sha1Bytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
    bool upgraded = lines[0].starts_with("HTTP/1.1 101"), accepted = false;
    for (const std::string& line : lines) {
      size_t colon = std::min(line.find(':'), line.size() - 1);
      accepted |= EqualsIgnoreCase(line.substr(0, colon), "Sec-WebSocket-Accept") &&
                  Trim(line.substr(colon + 1)) == accept;
    }
    if (!upgraded || !accepted) throw IoError("The server refused the WebSocket: " + lines[0]);
  }

  // Read and Write return the number of bytes, 0 if they would have to wait, or -1 if the connection is lost.
  ssize_t Read(void* bytes, size_t size) {
    if (!_early.empty()) {
      size = std::min(size, _early.size());
      memcpy(bytes, _early.data(), size);
      _early.erase(0, size);
      return ssize_t(size);
    }
    size_t got = 0;
    CURLcode code = curl_easy_recv(_curl, bytes, size, &got);
    if (code == CURLE_AGAIN) return 0;
    _lastHeard = Moment::now();
    return code == CURLE_OK && got > 0 ? ssize_t(got) : -1;
  }
  // wslay reads as long as there is data. After MaxRoundSize bytes this reports that there is none, so that
  // other work gets its turn.
  ssize_t ReadInRound(void* bytes, size_t size) {
    if (_readInRound >= MaxRoundSize) {
      curl_multi_wakeup(_multi);  // more data may be in the buffers of TLS, where poll doesn't see it
      return 0;
    }
    ssize_t got = Read(bytes, size);
    if (got > 0) _readInRound += size_t(got);
    return got;
  }
  ssize_t Write(const void* bytes, size_t size) {
    size_t sent = 0;
    CURLcode code = curl_easy_send(_curl, bytes, size, &sent);
    return code == CURLE_OK || code == CURLE_AGAIN ? ssize_t(sent) : -1;
  }

  void Talk() {
    wslay_event_callbacks callbacks{OnRead, OnWrite, OnMask, OnFrame, OnPart, nullptr, OnMessage};
    wslay_event_context_ptr made = nullptr;
    wslay_event_context_client_init(&made, &callbacks, this);
    std::unique_ptr<wslay_event_context, decltype(&wslay_event_context_free)> frames(
        made, wslay_event_context_free);
    wslay_event_config_set_no_buffering(frames.get(), 1);
    _frames = frames.get();

    for (;;) {
      TakeOrders();
      bool writes = wslay_event_send(_frames) == 0;
      _readInRound = 0;
      bool reads = wslay_event_recv(_frames) == 0;
      ReportSent();
      bool moreToWrite = wslay_event_want_write(_frames);
      if ((wslay_event_get_close_received(_frames) || _restartCode) && !(writes && moreToWrite))
        return ReportClosed();
      if (!reads || !writes) throw IoError("The connection was lost");
      if (!moreToWrite && !wslay_event_want_read(_frames))
        throw IoError("The server broke the WebSocket protocol");
      KeepAlive();
      Wait(CURL_WAIT_POLLIN | (moreToWrite ? CURL_WAIT_POLLOUT : 0));
    }
  }

  // Passes one message at a time to wslay: when wslay's queue is empty, it was sent.
  void TakeOrders() {
    std::lock_guard guard(_lock);
    if (_sending) return;
    if (!_toSend.empty()) {
      _sending = std::move(_toSend.front());
      _toSend.pop_front();
      Queue(WSLAY_BINARY_FRAME, *_sending);
    } else if (_toClose) {
      QueueClose(_toClose->closeCode, _toClose->closeText);
      _toClose.reset();
    }
  }
  void ReportSent() {
    if (!_sending || wslay_event_get_queued_msg_count(_frames) > 0) return;
    Report({.kind = Kind::sent, .data = std::move(*_sending)});
    _sending.reset();
    curl_multi_wakeup(_multi);  // ends the next Wait, to send the next message
  }
  void ReportClosed() {
    _open = false;
    Report({.kind = Kind::closed,
            .closeCode = _restartCode ? _restartCode : wslay_event_get_status_code_received(_frames),
            .closeText = _closeText});
  }

  void KeepAlive() {
    Moment::time_point now = Moment::now();
    if (now - _lastHeard > MaxSilence) throw TimeoutError("The server has stopped answering");
    if (now - std::max(_lastHeard, _lastPing) < PingEvery) return;
    _lastPing = now;
    Queue(WSLAY_PING, {});
  }

  void Queue(uint8_t kind, std::string_view bytes) {
    wslay_event_msg message{kind, reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()};
    wslay_event_queue_msg(_frames, &message);
  }
  void QueueClose(uint16_t code, std::string_view text) {
    _open = false;
    text = CutUtf8(text, MaxCloseTextSize);
    wslay_event_queue_close(_frames, code, reinterpret_cast<const uint8_t*>(text.data()), text.size());
  }

  // Callbacks of wslay. They must not throw.
  static Connection& Self(void* self) { return *static_cast<Connection*>(self); }
  static ssize_t OnRead(wslay_event_context_ptr frames, uint8_t* bytes, size_t size, int, void* self) {
    return OrWait(frames, Self(self).ReadInRound(bytes, size));
  }
  static ssize_t OnWrite(wslay_event_context_ptr frames, const uint8_t* bytes, size_t size, int, void* self) {
    return OrWait(frames, Self(self).Write(bytes, size));
  }
  static ssize_t OrWait(wslay_event_context_ptr frames, ssize_t size) {
    if (size > 0) return size;
    wslay_event_set_error(frames, size == 0 ? WSLAY_ERR_WOULDBLOCK : WSLAY_ERR_CALLBACK_FAILURE);
    return -1;
  }
  static int OnMask(wslay_event_context_ptr, uint8_t* bytes, size_t size, void*) {
    memcpy(bytes, RandomBytes(size).data(), size);
    return 0;
  }
  static void OnFrame(wslay_event_context_ptr, const wslay_event_on_frame_recv_start_arg* frame, void* self) {
    Self(self)._isData = !wslay_is_ctrl_frame(frame->opcode);
    Self(self)._closeLength = frame->opcode == WSLAY_CONNECTION_CLOSE ? frame->payload_length : 0;
  }
  static void OnPart(wslay_event_context_ptr, const wslay_event_on_frame_recv_chunk_arg* part, void* self) {
    Self(self).TakePart({reinterpret_cast<const char*>(part->data), part->data_length});
  }
  static void OnMessage(wslay_event_context_ptr, const wslay_event_on_msg_recv_arg* message, void* self) {
    Self(self).TakeMessage(*message);
  }

  void TakePart(std::string_view bytes) {
    if (_closeLength > 0) return TakeClosePart(bytes);
    if (!_isData || !_open) return;
    _message += bytes;
    _arriving = _message.size();
    if (_message.size() <= _settings.maxMessageSize) return;
    QueueClose(WSLAY_CODE_MESSAGE_TOO_BIG,
               Format("Maximum supported by client message size is: {0}", _settings.maxMessageSize));
    _message = {};
  }
  // wslay doesn't know the close codes for "restart", "try later" and "bad gateway", and would answer them
  // with "protocol error". So this queues the right answer first: wslay sends only the first close frame.
  void TakeClosePart(std::string_view bytes) {
    _closeFrame += bytes;
    if (_closeFrame.size() < _closeLength || _closeLength < 2) return;
    _closeText = _closeFrame.substr(2);
    auto code = uint16_t(uint8_t(_closeFrame[0]) << 8 | uint8_t(_closeFrame[1]));
    if (code >= 1012 && code <= 1014) QueueClose(_restartCode = code, _closeText);
  }
  void TakeMessage(const wslay_event_on_msg_recv_arg& message) {
    if (wslay_is_ctrl_frame(message.opcode) || !_open) return;
    Report({.kind = Kind::received, .data = std::exchange(_message, {})});
    _arriving = 0;
  }

  const Settings _settings;
  const WebAddress _address, _server;
  CURLM* const _multi = curl_multi_init();
  CURL* _curl = nullptr;
  char _error[CURL_ERROR_SIZE] = {};
  std::atomic<bool> _open = false, _dropped = false;
  std::atomic<size_t> _arriving = 0;

  std::mutex _lock;  // protects the members down to `_reported`
  std::deque<std::string> _toSend;
  std::optional<WebSocketResult> _toClose;
  std::deque<WebSocketResult> _results;
  // The numbers of messages passed to Send, and of results by kind.
  int64_t _given = 0, _reported[int(Kind::failed) + 1] = {};

  curl_socket_t _socket = CURL_SOCKET_BAD;
  wslay_event_context_ptr _frames = nullptr;
  std::string _early;    // data that came together with the handshake's answer
  std::string _message;  // the part of the current message that has arrived
  size_t _readInRound = 0;
  std::string _closeFrame, _closeText;  // the server's close frame, and its text
  size_t _closeLength = 0;
  uint16_t _restartCode = 0;
  std::optional<std::string> _sending;
  bool _isData = false;
  Moment::time_point _lastHeard = Moment::now(), _lastPing;

  std::thread _thread;  // the last member, because the thread uses all the others
};

WebSocket::WebSocket(Settings settings) : _settings(std::move(settings)) {}
WebSocket::~WebSocket() = default;

void WebSocket::Connect() {
  if (std::exchange(_used, true)) throw InvalidOperationError("A WebSocket connects only once");
  WebAddress address = WebAddress::Parse(_settings.uri), server = address;
  if (address.scheme != "ws" && address.scheme != "wss")
    throw ArgumentError("Not a WebSocket address", "uri");
  if (std::optional<std::string> mapped = TheHostMap().Find(address.host))
    server = WebAddress::Parse("ws://" + *mapped);
  _connection = std::make_unique<Connection>(_settings, address, server);
}

void WebSocket::Send(std::string message) {
  if (isOpen()) _connection->Send(std::move(message));
}
void WebSocket::Close(uint16_t code, std::string text) {
  if (isOpen()) _connection->Close(code, std::move(text));
}
void WebSocket::Abort() { _connection.reset(); }

bool WebSocket::isOpen() const { return _connection && _connection->isOpen(); }
std::optional<WebSocketResult> WebSocket::TakeResult() {
  return _connection ? _connection->TakeResult() : std::nullopt;
}

size_t WebSocket::arriving() const { return _connection ? _connection->arriving() : 0; }

SocketTraffic WebSocket::traffic() {
  SocketTraffic traffic;
  for (Connection* connection : ResettableSingleton<Connection::All>()) connection->AddTo(traffic);
  return traffic;
}

}  // namespace engine
