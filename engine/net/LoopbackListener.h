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

// Receives requests from the browser on this machine, one at a time. A login there ends with such a request.
class LoopbackListener : public Tracked {
 public:
  LoopbackListener() = default;
  ~LoopbackListener();
  LoopbackListener(const LoopbackListener&) = delete;
  LoopbackListener& operator=(const LoopbackListener&) = delete;

  // A port that nobody uses right now.
  static int FreePort();

  // Accepts requests for "http://localhost:PORT/PATH" and everything below it, for each of the paths. Others
  // get a 404. A port in use raises an IoError.
  //
  // A second Start on the same port replaces the paths. Waiting requests that match the new paths are kept.
  void Start(std::vector<std::string> paths, int port);
  // Waiting requests fail, and the callback of Listen isn't called any more.
  void Stop();
  bool isListening() const { return _server != nullptr; }

  // Calls `onRequest` in a later frame with the full address of the next GET request. Requests that arrive
  // earlier wait until Listen is called.
  void Listen(std::function<void(const std::string& address)> onRequest);
  // Answers the request that `onRequest` got last, if it is still open. `onSent` is called in a later frame,
  // with false if the browser has closed the connection.
  void Respond(std::string text, std::function<void(bool sent)> onSent);
  bool hasRequest() const { return _told != nullptr; }

 private:
  struct Request;
  HttpReply Hear(const HttpCall& call);
  bool Knows(const std::string& target) const;  // the caller must hold `_lock`
  void TellNext();

  Ref<LoopbackListener> _self{this};                  // used by the server's threads
  std::unique_ptr<HttpServer> _server, _otherServer;  // `_otherServer` is for "::1", if this machine has it
  std::function<void(const std::string&)> _onRequest;
  std::shared_ptr<Request> _told;

  std::mutex _lock;  // protects the members below, which the server's threads use, too
  std::vector<std::string> _paths;
  std::deque<std::shared_ptr<Request>> _waiting;
  bool _stopped = true;
};

}  // namespace engine
