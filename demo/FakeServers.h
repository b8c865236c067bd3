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

// The servers that the game talks to, all in one process and at one address: the account service, the host of
// the data files, and the front server with its back ends. Tests start them in their own process, ./play
// starts them beside the game.
//
//   utils::SimpleTickProvider ticks;
//   FakeServers town(ticks);
//   TheHostMap().Set("*", town.address());  // sends all requests of the game to the fake servers
//
// They handle requests in each tick of `ticks`, and use the game's clock.
class FakeServers final : public Tracked {
 public:
  using Settings = FakeServerSettings;
  explicit FakeServers(utils::ITickProvider& ticks) : FakeServers(ticks, Settings()) {}
  FakeServers(utils::ITickProvider& ticks, Settings settings);

  // For example "127.0.0.1:8080".
  std::string address() const { return _server.address(); }

  FakeBackEnds& backEnds() { return _backEnds; }

  // The faults that the front server simulates now.
  Trouble trouble;
  // How many clients are connected.
  size_t lines() const { return _guests.size(); }
  // Breaks the connections to all clients.
  void DropLines();
  // Sends these bytes to all clients, even if they aren't a valid package.
  void SendBytes(const std::string& bytes);
  // Sends a message to all clients that are in the game. The message answers no command.
  void Say(const std::string& message, const Json& args);
  // Counts the messages over the connections that are open now.
  engine::SocketTraffic traffic();

 private:
  struct Guest {
    std::shared_ptr<ClientLine> line;
    Ref<FrontSession> session;  // empty before the first package
  };

  // Answer and Talk run on the threads of `_server`.
  engine::HttpReply Answer(const engine::HttpCall& call);
  void Talk(WebSocketPeer& peer);

  void Tick();
  void Publish();
  void Hear(Guest& guest, const std::string& bytes);
  // The session that a client wants to begin or to resume; null if there is no such session.
  FrontSession* FindSession(const WMessagePtr& firstMessage);

  utils::ITickProvider& _ticks;
  FakeBackEnds _backEnds;
  FileHost _files, _portraits;
  MessageToPackageMapper _mapper;
  WorkQueue _work;  // tasks from the threads of `_server`
  std::mutex _lock;
  std::vector<ClientLine*> _talking;  // guarded by _lock
  Json::Object _web;                  // guarded by _lock: the replies that the files contain, by path
  AccountService _accounts;           // guarded by _lock
  std::vector<std::shared_ptr<Guest>> _guests;
  std::vector<std::unique_ptr<FrontSession>> _sessions;
  bool _wasSilent = false;
  // Must be the last member, because its threads use the others.
  engine::HttpServer _server;
};

}  // namespace demo
