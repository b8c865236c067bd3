/*
 * Plays a login through a LoopbackListener, with WebRequests in the place of the browser. Start()
 * names the awaited path, Listen() reports the address of a matching request, and Respond()
 * answers it, after which Start() may await the next path on the same port.
 */
#include "engine/net/LoopbackListener.h"

#include <doctest/doctest.h>

#include "engine/net/WebRequest.h"
#include "tests/engine/net/Waiting.h"

using namespace engine;

TEST_CASE("a login doesn't start if another program uses its port, with IPv4 or IPv6") {
  for (const char* host : {"127.0.0.1", "::1"}) {
    CAPTURE(host);
    std::optional<HttpServer> another;
    try {
      // Port 0 takes any free port, on one of the two IP families at a time.
      another.emplace(nullptr, 0, host);
    } catch (const IoError&) {
      continue;  // many machines have no IPv6
    }
    LoopbackListener listener;
    CHECK_THROWS_AS(listener.Start({"sa_oauth"}, another->port()), IoError);
  }
}

TEST_CASE("a login is completed by two requests, one after the other") {
  int port = LoopbackListener::FreePort();
  std::string host = "http://localhost:" + std::to_string(port);
  LoopbackListener listener;
  listener.Start({"sa_oauth"}, port);

  // `foreign` only begins like the awaited path, so it must get a 404 without being reported.
  WebRequest foreign(host + "/sa_oauth2"), first(host + "/sa_oauth?code=1&state=a%20b"), again(first.uri()),
      second(host + "/sa_oauth/parse?code=1");
  for (WebRequest* request : {&foreign, &first}) request->Send();
  std::vector<std::string> told;
  auto tell = [&](const std::string& address) { told.push_back(address); };
  listener.Listen(tell);
  RunUntil([&] { return told.size() == 1 && foreign.isDone(); });
  CHECK(told[0] == first.uri());
  CHECK(foreign.status() == 404);
  // A browser may repeat its first request. Start() must drop the copy, and keep `second`.
  again.Send();
  second.Send();

  bool sent = false;
  listener.Respond("<html>ü</html>", [&](bool all) { sent = all; });
  CHECK_FALSE(listener.hasRequest());
  listener.Start({"/sa_oauth/parse"}, port);
  listener.Listen(tell);
  RunUntil([&] { return first.isDone() && sent && told.size() == 2; });
  CHECK(first.body() == "<html>ü</html>");
  CHECK(first.header("Access-Control-Allow-Origin") == "*");
  CHECK(told[1] == second.uri());

  // `second` was reported but never answered. Stop() must still end it, and free the port so that
  // `late` finds nobody.
  listener.Stop();
  CHECK_FALSE(listener.hasRequest());
  RunUntil([&] { return second.isDone(); });
  CHECK(second.status() != 200);
  WebRequest late(host + "/sa_oauth");
  late.Send();
  RunUntil([&] { return late.isDone(); });
  CHECK(late.status() == 0);
}
