#pragma once

#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "demo/AccountService.h"
#include "demo/FileHost.h"
#include "demo/FrontSession.h"
#include "engine/net/HttpServer.h"
#include "engine/net/WebSocket.h"
#include "libs/base/MainThread.h"

namespace demo {

class ClientLine;
class WebSocketPeer;

// The servers that the game talks to, all on this machine and at one address: the account service, the host
// of its data files, and the front server with the back ends behind it. Tests start one in their own process,
// ./play starts it beside the game.
//
//   utils::SimpleTickProvider ticks;
//   FakeServers town(ticks);
//   TheHostMap().Set("*", town.address());  // whatever host the game asks for, the town answers
//
// It lives in the frames of `ticks` and by the game's clock.
class FakeServers final : public Tracked {
 public:
  using Settings = FakeServerSettings;
  explicit FakeServers(utils::ITickProvider& ticks) : FakeServers(ticks, Settings()) {}
  FakeServers(utils::ITickProvider& ticks, Settings settings);

  // For example "127.0.0.1:8080".
  std::string address() const { return _server.address(); }

  FakeBackEnds& backEnds() { return _backEnds; }

  // The faults that the front server has now.
  Trouble trouble;
  // How many clients are connected.
  size_t lines() const { return _guests.size(); }
  // Breaks the lines to all clients.
  void DropLines();
  // Sends bytes to all of them that aren't a package.
  void SendBytes(const std::string& bytes);
  // Sends a message to everybody who is in the game, without a request.
  void Say(const std::string& message, const Json& args);
  // The traffic of all lines, as far as their threads have come.
  engine::SocketTraffic traffic();

 private:
  struct Guest {
    std::shared_ptr<ClientLine> line;
    Ref<FrontSession> session;  // none before the first package
  };

  // These run on threads of the server.
  engine::HttpReply Answer(const engine::HttpCall& call);
  void Talk(WebSocketPeer& peer);

  void Tick();
  void Publish();
  void Hear(Guest& guest, const std::string& bytes);
  // The session that a client wants to begin or to resume; none when there is no such session.
  FrontSession* FindSession(const WMessagePtr& firstMessage);

  utils::ITickProvider& _ticks;
  FakeBackEnds _backEnds;
  FileHost _files, _portraits;
  MessageToPackageMapper _mapper;
  WorkQueue _work;  // posted by the server's threads
  std::mutex _lock;
  std::vector<ClientLine*> _talking;  // under the lock
  Json::Object _web;                  // under the lock: the replies that the files give, by path
  AccountService _accounts;           // under the lock
  std::vector<std::shared_ptr<Guest>> _guests;
  std::vector<std::unique_ptr<FrontSession>> _sessions;
  bool _wasSilent = false;
  engine::HttpServer _server;  // ends first
};

}  // namespace demo
