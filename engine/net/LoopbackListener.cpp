#include "engine/net/LoopbackListener.h"

#include <algorithm>
#include <future>

#include "libs/base/MainThread.h"

namespace engine {

// A request that waits for its answer, and meanwhile blocks a thread of the server.
struct LoopbackListener::Request {
  std::string target;
  std::promise<bool> answered;  // false if there will be no answer
  std::string text;
  std::function<void(bool)> onSent;
};

namespace {

bool HasOtherAddress() {
  try {
    HttpServer(nullptr, 0, "::1");
    return true;
  } catch (const IoError&) {
    return false;
  }
}

}  // namespace

LoopbackListener::~LoopbackListener() { Stop(); }

int LoopbackListener::FreePort() { return HttpServer(nullptr).port(); }

void LoopbackListener::Start(std::vector<std::string> paths, int port) {
  if (_server && _server->port() != port) Stop();
  if (_told) std::exchange(_told, nullptr)->answered.set_value(false);
  {
    std::lock_guard guard(_lock);
    _paths = std::move(paths);
    _stopped = false;
    std::erase_if(_waiting, [this](const std::shared_ptr<Request>& request) {
      if (Knows(request->target)) return false;
      request->answered.set_value(false);
      return true;
    });
  }
  if (_server) return;
  auto hear = [this](const HttpCall& call) { return Hear(call); };
  // Also listens at "::1", because browsers try that address first for "localhost". Otherwise another user's
  // program could listen there and receive the login.
  std::unique_ptr<HttpServer> other;
  if (HasOtherAddress()) other = std::make_unique<HttpServer>(hear, port, "::1");
  _server = std::make_unique<HttpServer>(hear, port);
  _otherServer = std::move(other);
}

void LoopbackListener::Stop() {
  _onRequest = nullptr;
  if (_told) std::exchange(_told, nullptr)->answered.set_value(false);
  {
    std::lock_guard guard(_lock);
    _stopped = true;
    for (std::shared_ptr<Request>& request : _waiting) request->answered.set_value(false);
    _waiting.clear();
  }
  _otherServer.reset();
  _server.reset();
}

// Runs on a thread of the server.
HttpReply LoopbackListener::Hear(const HttpCall& call) {
  // A foreign web page can make its own host name resolve to this machine. Its requests name that host
  // instead of "localhost", and are refused.
  const std::string* host = call.headers.Find("host");
  if (!host || host->substr(0, host->rfind(':')) != "localhost") return {.status = 404};
  auto request = std::make_shared<Request>();
  request->target = call.target;
  {
    std::lock_guard guard(_lock);
    if (!Knows(call.target) || _stopped) return {.status = 404};
    if (call.method != "GET") return {.status = 405};
    _waiting.push_back(request);
  }
  MainThread::Post([self = _self] {
    if (self) self->TellNext();
  });
  if (!request->answered.get_future().get()) return {.status = 503};
  return {.body = request->text,
          .headers = {{"Access-Control-Allow-Origin", "*"},
                      {"Content-Length", std::to_string(request->text.size())}},
          .then = [request](HttpPeer& peer) {
            MainThread::Post([request, sent = !peer.isLost()] {
              if (request->onSent) request->onSent(sent);
            });
          }};
}

bool LoopbackListener::Knows(const std::string& target) const {
  std::string path = target.substr(0, target.find_first_of("?#"));
  return std::ranges::any_of(_paths, [&](std::string known) {
    known.erase(0, known.find_first_not_of('/'));
    return path == "/" + known || path.starts_with("/" + known + "/");
  });
}

void LoopbackListener::Listen(std::function<void(const std::string&)> onRequest) {
  _onRequest = std::move(onRequest);
  MainThread::Post([self = _self] {
    if (self) self->TellNext();
  });
}

void LoopbackListener::TellNext() {
  {
    std::lock_guard guard(_lock);
    if (!_onRequest || _waiting.empty()) return;
    if (_told) _told->answered.set_value(false);  // Respond answers only the newest request
    _told = std::move(_waiting.front());
    _waiting.pop_front();
  }
  std::exchange(_onRequest, nullptr)("http://localhost:" + std::to_string(_server->port()) + _told->target);
}

void LoopbackListener::Respond(std::string text, std::function<void(bool)> onSent) {
  if (!_told) return;
  _told->text = std::move(text);
  _told->onSent = std::move(onSent);
  std::exchange(_told, nullptr)->answered.set_value(true);
}

}  // namespace engine
