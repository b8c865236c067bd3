/*
 * Answers one request per connection, with blocking sockets and a pool of threads that grows on
 * demand. Each thread repeats the same round: Accept registers a connection, Serve reads the call,
 * runs the handler and writes the reply, and then the thread closes the socket. `_lock` guards
 * what the threads share: the open connections, the idle count, the stop flag and the growth of
 * the pool. The destructor sets the flag and shuts the sockets down, which wakes blocked threads
 * so that they can be joined.
 */
#include "engine/net/HttpServer.h"

#include <netdb.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstring>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr size_t MaxHeadSize = 16 * 1024, MaxBodySize = 64 * 1024 * 1024;
constexpr timeval MaxSilence{30, 0};

// Reads one request. Returns none when it is incomplete, too large or not valid HTTP.
std::optional<HttpCall> ReadCall(HttpPeer& peer) {
  std::string text;
  size_t end;
  while ((end = text.find("\r\n\r\n")) == std::string::npos) {
    std::string part = peer.Read(4096);
    // The size is checked before the part is added, so `text` can reach 16384 + 4096 = 20480
    // bytes, including the first bytes of a body.
    if (part.empty() || text.size() > MaxHeadSize) return std::nullopt;
    text += part;
  }
  std::vector<std::string> lines = Split(ReplaceAll(text.substr(0, end), "\r\n", "\n"), '\n');
  std::vector<std::string> first = Split(lines[0], ' ');
  if (first.size() != 3) return std::nullopt;

  HttpCall call{.method = first[0], .target = first[1]};
  for (size_t i = 1; i < lines.size(); ++i) {
    size_t colon = lines[i].find(':');
    if (colon == std::string::npos) return std::nullopt;
    call.headers.Set(ToLower(lines[i].substr(0, colon)), std::string(Trim(lines[i].substr(colon + 1))));
  }
  const std::string* length = call.headers.Find("content-length");
  size_t size = length ? ParseNumber<uint32_t>(*length).value_or(0) : 0;
  if (size > MaxBodySize) return std::nullopt;
  // The last read may have gone past the blank line. Those bytes begin the body, and the loop
  // fetches only what is missing.
  call.body = text.substr(end + 4);
  while (call.body.size() < size) {
    std::string part = peer.Read();
    if (part.empty()) return std::nullopt;
    call.body += part;
  }
  return call;
}

std::string Head(const HttpReply& reply) {
  std::string head = "HTTP/1.1 " + std::to_string(reply.status) + " \r\n";
  for (const auto& [name, value] : reply.headers) head += name + ": " + value + "\r\n";
  if (!reply.then)
    head += "Content-Length: " + std::to_string(reply.body.size()) + "\r\nConnection: close\r\n";
  return head + "\r\n";
}

}  // namespace

std::string HttpPeer::Read(size_t size) {
  std::string bytes(size, '\0');
  ssize_t got = recv(_socket, bytes.data(), size, 0);
  // An orderly end (0) and an error or time-out (-1) both give an empty string.
  bytes.resize(got > 0 ? size_t(got) : 0);
  return bytes;
}

bool HttpPeer::Write(std::string_view bytes) {
  while (!bytes.empty()) {
    ssize_t sent = send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (sent <= 0) {
      _lost = true;
      return false;
    }
    bytes.remove_prefix(size_t(sent));
  }
  return true;
}

HttpServer::HttpServer(Handler handler, int port, const char* host) : _handler(std::move(handler)) {
  addrinfo kind{}, *found = nullptr;
  kind.ai_flags = AI_NUMERICHOST;
  if (getaddrinfo(host, std::to_string(port).c_str(), &kind, &found) != 0)
    throw ArgumentError(std::string(host) + " is no address", "host");
  std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> place(found, freeaddrinfo);
  _socket = socket(place->ai_family, SOCK_STREAM | SOCK_CLOEXEC, 0);
  int on = 1;
  setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  socklen_t size = place->ai_addrlen;
  // getsockname overwrites the address in `place`, so port 0 becomes the port that the system
  // chose.
  if (bind(_socket, place->ai_addr, size) != 0 || listen(_socket, 64) != 0 ||
      getsockname(_socket, place->ai_addr, &size) != 0) {
    // Copied before close, which may change errno.
    std::string reason = std::strerror(errno);
    close(_socket);
    throw IoError("Cannot listen on port " + std::to_string(port) + ": " + reason);
  }
  // IPv6 addresses have the port at the same offset.
  _port = ntohs(reinterpret_cast<sockaddr_in*>(place->ai_addr)->sin_port);
  std::lock_guard guard(_lock);
  AddThread();
}

HttpServer::~HttpServer() {
  {
    std::lock_guard guard(_lock);
    _stopping = true;
    shutdown(_socket, SHUT_RDWR);
    for (int socket : _connections) shutdown(socket, SHUT_RDWR);
  }
  // Runs without `_lock`, because the threads need it to finish. The list no longer changes: after
  // `_stopping` is set, Accept returns before it could add a thread.
  for (std::thread& thread : _threads) thread.join();
  close(_socket);
}

// Starts a thread that serves one connection after the other. The caller must hold `_lock`.
void HttpServer::AddThread() {
  ++_waiting;
  _threads.emplace_back([this] {
    for (int socket; (socket = Accept()) >= 0;) {
      CatchAndLog("web server", [&] { Serve(socket); });
      std::lock_guard guard(_lock);
      // Removed under the same lock as the close. The system may reuse the number at once, and a
      // stale entry would then stand for another connection.
      std::erase(_connections, socket);
      shutdown(socket, SHUT_RDWR);
      close(socket);
      ++_waiting;
    }
  });
}

// Waits for the next connection. Returns -1 when the server stops.
int HttpServer::Accept() {
  for (;;) {
    int socket = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC);
    // With no file numbers left, accept fails immediately, so the pause keeps this loop from
    // spinning.
    if (socket < 0 && errno == EMFILE) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    std::lock_guard guard(_lock);
    if (_stopping) {
      if (socket >= 0) close(socket);
      return -1;
    }
    if (socket < 0) continue;
    setsockopt(socket, SOL_SOCKET, SO_RCVTIMEO, &MaxSilence, sizeof MaxSilence);
    int atOnce = 1;  // send at once: otherwise the second of two short messages would wait about 40 ms
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &atOnce, sizeof atOnce);
    _connections.push_back(socket);
    // When the last idle thread takes a connection, `_waiting` falls from 1 to 0 and AddThread
    // raises it to 1 again, so a long request doesn't block the next one.
    if (--_waiting == 0) AddThread();
    return socket;
  }
}

void HttpServer::Serve(int socket) {
  HttpPeer peer(socket);
  std::optional<HttpCall> call = ReadCall(peer);
  if (!call) return;
  // This status remains if the handler throws, since `reply` is then not assigned.
  HttpReply reply{.status = 500};
  CatchAndLog("web server", [&] { reply = _handler(*call); });
  peer.Write(Head(reply));
  if (call->method != "HEAD") peer.Write(reply.body);
  if (reply.then) reply.then(peer);
}

}  // namespace engine
