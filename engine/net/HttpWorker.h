#pragma once

#include <atomic>
#include <functional>
#include <vector>

#include "engine/net/WebRequest.h"

namespace engine {

// What a WebRequest shares with the thread that carries it out. The members up to `previous` are set before
// the exchange starts. Only the thread may use `answer` until `onDone` runs.
struct HttpExchange {
  std::string uri, method;
  OrderedMap<std::string, std::string> headers;
  std::string body, contentType;
  std::string savePath;                    // for the answer's body; empty: it stays in memory
  size_t sizeLimit = 128 << 20;            // for the answer's body, in bytes
  int timeout = 0;                         // seconds for the whole exchange; 0: no limit while data arrives
  std::vector<std::string> servers;        // "host::server:port": connect to server:port instead of host
  std::shared_ptr<HttpExchange> previous;  // this exchange begins when `previous` has ended

  WebAnswer answer;

  std::atomic<float> progress = 0;
  std::atomic<bool> cancelled = false;
  std::atomic<bool> ended = false;
  std::function<void()> onDone;  // runs on the main thread, also after a cancel
};

// Carries out all web requests side by side, on one thread.
class HttpWorker {
 public:
  HttpWorker();
  ~HttpWorker();

  void Start(std::shared_ptr<HttpExchange> exchange);
  void Cancel(HttpExchange& exchange);
  // Whether all exchanges have ended. `onDone` of the last ones may follow in the next frame.
  bool isIdle() const;

 private:
  struct Loop;
  std::unique_ptr<Loop> _loop;
};

}  // namespace engine
