/*
 * Runs WSConnectionAdapter against real WebSocket servers in the same process and checks its
 * events, their order and its time limits. The handlers in Socket append each event to one string,
 * so a single comparison shows what came, in which order, and that nothing else did. The network
 * runs in real time, but the limits follow a clock that the tests advance by hand. So Wait keeps
 * updating the ticks until an expected text appears.
 */
#include "libs/wprotocol/WSConnectionAdapter.h"

#include <doctest/doctest.h>

#include <future>

#include "demo/WebSocketPeer.h"
#include "engine/net/WebSocket.h"
#include "libs/base/Clock.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"
#include "tests/engine/net/Waiting.h"

using namespace wprotocol;

namespace {

struct Socket : Tracked {
  Socket() {
    TheClock().SetByHand();
    adapter.OnOpened.Add(this, &Socket::HandleOpened);
    adapter.OnClosed.Add(this, &Socket::HandleClosed);
    adapter.OnDataReceived.Add(this, &Socket::HandleData);
    adapter.OnError.Add(this, &Socket::HandleError);
  }
  void HandleOpened() { heard += "opened "; }
  void HandleClosed(const WebSocketCloseArgs& args) {
    heard += std::to_string(args.closeCode) + args.closeMessage + " ";
  }
  void HandleData(const std::string& data) { heard += data + " "; }
  void HandleError(const ErrorPtr&) { heard += "error "; }

  // Returns all that was heard up to then and clears it, so the next comparison starts from
  // nothing.
  std::string Wait(std::string_view until) {
    RunUntil([&] {
      ticks.Update();
      return heard.find(until) != std::string::npos;
    });
    return std::exchange(heard, {});
  }

  utils::SimpleTickProvider ticks;
  WSConnectionAdapter adapter{ticks, SystemConnectionSettings()};
  std::string heard;
};

}  // namespace

TEST_CASE("The socket to the front server can be opened and closed repeatedly") {
  engine::HttpServer server([](const engine::HttpCall& call) {
    return demo::AcceptWebSocket(call, [](demo::WebSocketPeer& peer) {
      while (auto message = peer.Receive()) {
        // The answer goes out before the closing, so "re:close" is heard ahead of the code 4000.
        peer.Send("re:" + *message);
        if (*message == "close") peer.Close(4000, "!");
      }
    });
  });
  Socket socket;
  CHECK_THROWS_WITH(socket.adapter.OpenConnection(), "Cannot open connection while URI not set");
  socket.adapter.URI = "nonsense";
  CHECK_THROWS(socket.adapter.OpenConnection());

  socket.adapter.URI = "ws://" + server.address() + "/";
  socket.adapter.OpenConnection();
  socket.adapter.Send("too early");
  CHECK(socket.Wait("opened") == "opened ");
  socket.adapter.Send("hello");
  // No "re:too early" comes first: what is sent before the opening is dropped, not kept for later.
  CHECK(socket.Wait("hello") == "re:hello ");
  socket.adapter.Send("close");
  CHECK(socket.Wait("4000") == "re:close 4000! ");

  socket.adapter.OpenConnection();
  // Waits without updating the ticks, so the connection already exists when the first tick comes.
  RunUntil([] { return engine::WebSocket::traffic().open == 1; });
  socket.ticks.Update();
  CHECK(socket.heard == "");  // "opened" never comes in the first tick, however fast the server is
  socket.Wait("opened");
  socket.adapter.CloseConnection(1000);
  socket.adapter.Send("too late");
  CHECK(socket.Wait("1000") == "1000 ");

  socket.adapter.OpenConnection();
  socket.adapter.CloseConnection(1000);
  // Closing during the connecting reports at once, without a tick, and with 4001 instead of the
  // requested code. Nothing is left to close after that.
  CHECK(socket.heard == "4001Connection aborted ");
  CHECK_THROWS_WITH(socket.adapter.CloseConnection(1000),
                    "Cannot close connection -> connection not created");
}

TEST_CASE("A slow message is noticed while it is being received") {
  std::promise<void> rest;
  engine::HttpServer server([&](const engine::HttpCall& call) {
    return demo::AcceptWebSocket(call, [&](demo::WebSocketPeer& peer) {
      // The header announces a binary message of 7 bytes, but only 4 follow. The server sends the
      // rest once the client has reported this part; if it reported only whole messages, both
      // would wait for each other.
      peer.stream().Write("\x82\x07slow");
      rest.get_future().wait();
      peer.stream().Write("ly!");
      peer.Receive();
    });
  });
  Socket socket;
  bool isHeardOf = false;
  Subscription listening = socket.adapter.OnPartReceived.Add([&] {
    // More parts can follow, and a promise throws if it is set twice.
    if (!std::exchange(isHeardOf, true)) rest.set_value();
  });
  socket.adapter.URI = "ws://" + server.address() + "/";
  socket.adapter.OpenConnection();
  CHECK(socket.Wait("slowly!") == "opened slowly! ");
}

TEST_CASE("A front server that doesn't answer is given up after a time limit") {
  std::promise<void> end;
  std::shared_future<void> ended = end.get_future().share();
  engine::HttpServer server([ended](const engine::HttpCall& call) {
    // At "/deaf" even the handshake stays unanswered. Elsewhere it succeeds, but the server then
    // ignores the closing.
    if (call.target == "/deaf") ended.wait();
    return demo::AcceptWebSocket(call, [ended](demo::WebSocketPeer&) { ended.wait(); });
  });
  Socket socket;
  socket.adapter.URI = "ws://" + server.address() + "/deaf";
  socket.adapter.OpenConnection();
  // The steps to 4.9 s and 5.1 s enclose the limit for connecting.
  TheClock().Advance(4.9);
  socket.ticks.Update();
  CHECK(socket.heard == "");
  TheClock().Advance(0.2);
  socket.ticks.Update();
  CHECK(socket.heard == "1006Connecting timeout reached ");

  socket.heard.clear();
  socket.adapter.URI = "ws://" + server.address() + "/";
  socket.adapter.OpenConnection();
  socket.Wait("opened");
  socket.adapter.CloseConnection(1000);
  TheClock().Advance(0.6);
  socket.ticks.Update();
  // The server never confirmed the closing, so the code is 1006 and not the requested 1000.
  CHECK(socket.heard == "1006Disconnecting timeout reached ");
  // Lets the waiting handlers return before `server` is destroyed.
  end.set_value();

  socket.heard.clear();
  socket.adapter.URI = "ws://127.0.0.1:1/";
  socket.adapter.OpenConnection();
  CHECK(socket.Wait("error").starts_with("1001"));
}
