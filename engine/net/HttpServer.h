#pragma once

#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace engine {

// One of the server's connections. Read and Write block, and fail when the server stops.
class HttpPeer {
 public:
  explicit HttpPeer(int socket) : _socket(socket) {}
  // Returns the next bytes, at most `size`. Empty when the connection has ended or was silent for 30 seconds.
  std::string Read(size_t size = 64 * 1024);
  bool Write(std::string_view bytes);
  // Whether a write has failed.
  bool isLost() const { return _lost; }
  int socket() const { return _socket; }

 private:
  int _socket;
  bool _lost = false;
};

struct HttpCall {
  std::string method, target;                    // target: the path and query, still escaped
  OrderedMap<std::string, std::string> headers;  // names in small letters
  std::string body;
};

struct HttpReply {
  int status = 200;
  std::string body;
  OrderedMap<std::string, std::string> headers;
  // Optional: is called after the reply was sent, and may use the connection until it returns. The server
  // adds no headers of its own to such a reply.
  std::function<void(HttpPeer&)> then;
};

// A small web server that only this machine can reach: for the end of a login in the browser, for tests, and
// for the fake servers in demo/. Each connection carries one request.
class HttpServer {
 public:
  // Answers a request. Runs on the server's threads, for several requests at once.
  using Handler = std::function<HttpReply(const HttpCall&)>;

  // Port 0 means any free port. A port in use raises an IoError. `host` may also be "::1".
  explicit HttpServer(Handler handler, int port = 0, const char* host = "127.0.0.1");
  // Ends all connections, and waits for all calls of the handler.
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  int port() const { return _port; }
  // For example "127.0.0.1:8080".
  std::string address() const { return "127.0.0.1:" + std::to_string(_port); }

 private:
  void AddThread();
  int Accept();
  void Serve(int socket);

  Handler _handler;
  int _socket = -1, _port = 0;
  std::mutex _lock;
  std::vector<int> _connections;
  std::vector<std::thread> _threads;
  size_t _waiting = 0;  // idle threads; there is always at least one
  bool _stopping = false;
};

}  // namespace engine
