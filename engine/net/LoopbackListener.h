#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "libs/base/Errors.h"

namespace engine {

// A web server on this machine that hears one GET at a time: the browser comes here at the end of a login.
// Reachable only from this machine.
class LoopbackListener {
 public:
  LoopbackListener();
  ~LoopbackListener();
  LoopbackListener(const LoopbackListener&) = delete;
  LoopbackListener& operator=(const LoopbackListener&) = delete;

  // A port that nobody uses right now.
  static int FreePort();

  // Hears "http://localhost:PORT/PATH" and what lies below each path, until Stop. A port in use raises an
  // IoError.
  void Start(std::vector<std::string> paths, int port);
  // Nobody is told any more, requests without an answer are dropped.
  void Stop();
  bool isListening() const;

  // Tells the full address of the next request, on the main thread. Requests wait for this call, one by one;
  // those for other paths get a 404 and are not told.
  void Listen(std::function<void(const std::string& address)> onRequest);
  // Answers the request last told; `onSent` follows on the main thread, with an error when the browser had
  // gone.
  void Respond(std::string text, std::function<void(const ErrorPtr& error)> onSent);
  // Whether a told request waits for its answer.
  bool hasRequest() const;

 private:
  struct Server;
  std::shared_ptr<Server> _server;  // shared with the thread that does the work
};

}  // namespace engine
