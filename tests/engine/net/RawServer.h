#pragma once

#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <thread>

#include "demo/WebSocketPeer.h"

// A TCP server for tests that write every byte of the answers. `serve` gets one connection after the other.
class RawServer {
 public:
  explicit RawServer(std::function<void(int peer)> serve) {
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    auto* address = reinterpret_cast<sockaddr*>(&place);
    REQUIRE(bind(_socket, address, size) == 0);
    REQUIRE(listen(_socket, 8) == 0);
    getsockname(_socket, address, &size);
    _port = ntohs(place.sin_port);
    _thread = std::thread([this, serve] {
      for (int peer; (peer = accept(_socket, nullptr, nullptr)) >= 0; close(peer)) serve(peer);
    });
  }
  ~RawServer() {
    shutdown(_socket, SHUT_RDWR);
    _thread.join();
    close(_socket);
  }
  std::string place() const { return "localhost:" + std::to_string(_port); }

  // Returns the HTTP reply that accepts `greeting`, a request to open a WebSocket.
  static std::string Upgrade(const std::string& greeting, const std::string& moreHeaders = "") {
    std::string key = greeting.substr(greeting.find("Key: ") + 5, 24);
    engine::HttpReply reply = demo::AcceptWebSocket({.headers = {{"sec-websocket-key", key}}}, {});
    return "HTTP/1.1 101 Switching Protocols\r\n" + moreHeaders +
           "Sec-WebSocket-Accept: " + reply.headers.At("Sec-WebSocket-Accept") + "\r\n\r\n";
  }

 private:
  int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  int _port = 0;
  std::thread _thread;
};
