#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/net/HttpServer.h"
#include "libs/base/Errors.h"
#include "libs/base/Ref.h"

namespace engine {

// Hears one request at a time from the browser on this machine: it comes here at the end of a login.
class LoopbackListener : public Tracked {
 public:
  LoopbackListener() = default;
  ~LoopbackListener();
  LoopbackListener(const LoopbackListener&) = delete;
  LoopbackListener& operator=(const LoopbackListener&) = delete;

  // A port that nobody uses right now.
  static int FreePort();

  // Accepts requests for "http://localhost:PORT/PATH" and all below it, for each path, until Stop; everything
  // else gets a 404. A port in use raises an IoError. Started again on the same port it takes the new paths,
  // and loses no request for them that came meanwhile.
  void Start(std::vector<std::string> paths, int port);
  // No more callbacks are called; the browser gets no answer.
  void Stop();
  bool isListening() const { return _server != nullptr; }

  // Passes on the full address of the next GET request, in a later frame. Requests wait for this call.
  void Listen(std::function<void(const std::string& address)> onRequest);
  // Answers the latest request that was passed on, if there is one. `onSent` follows in a later frame, with
  // false when the browser had gone.
  void Respond(std::string text, std::function<void(bool sent)> onSent);
  bool hasRequest() const { return _told != nullptr; }

 private:
  struct Request;
  HttpReply Hear(const HttpCall& call);
  bool Knows(const std::string& target) const;  // under the lock
  void TellNext();

  Ref<LoopbackListener> _self{this};                  // for the server's threads
  std::unique_ptr<HttpServer> _server, _otherServer;  // the second at "::1", if this machine has that
  std::function<void(const std::string&)> _onRequest;
  std::shared_ptr<Request> _told;

  std::mutex _lock;  // for what the server's threads use too
  std::vector<std::string> _paths;
  std::deque<std::shared_ptr<Request>> _waiting;
  bool _stopped = true;
};

}  // namespace engine
