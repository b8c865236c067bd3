/*
 * Sends real HTTP requests to a server inside the test process and checks both the results and the
 * log. The host map leads the invented host names to this server, which echoes method, target and
 * body. Requests pass through the logging connection to the plain one, in some cases after
 * BrambleHttpConnection has prepared them. Each subcase runs with a new server, log and pair of
 * connections.
 */
#include "libs/http/EngineHttpConnection.h"

#include <doctest/doctest.h>

#include <future>

#include "engine/net/HostMap.h"
#include "engine/net/HttpServer.h"
#include "libs/http/BrambleHttpConnection.h"
#include "libs/http/HttpUtils.h"
#include "libs/logging/LogManager.h"
#include "tests/engine/net/Waiting.h"

using namespace http;

namespace {

// Keeps just the messages, so that tests can count them and search them for secrets.
struct Lines : ILogHandler {
  std::vector<std::string> lines;
  void Log(std::string_view, LogLevel, std::string_view message) override { lines.emplace_back(message); }
};

// Result() is read only after the task has settled; RunUntil keeps things going until then.
HttpResponse Wait(const IBrambleTask<HttpResponse>& task) {
  RunUntil([&] { return !task.isPending(); });
  return task.Result();
}

}  // namespace

TEST_CASE("requests are answered, fail or are cancelled, and the log shows no secrets") {
  // Calls to /slow block on this future until set_value() at the end. The promise is declared
  // before the server and so outlives it; without set_value() a blocked handler could not return.
  std::promise<void> closing;
  std::shared_future<void> closed = closing.get_future();
  engine::HttpServer server([closed](const engine::HttpCall& call) -> engine::HttpReply {
    // The domain check also goes to this server, and BrambleHttpConnection holds its requests back
    // until the check is answered.
    if (call.target.starts_with("/s/check_domain")) return {.body = R"({"ok":true})"};
    if (call.target.starts_with("/slow")) closed.wait();
    if (call.target.starts_with("/missing")) return {.status = 404};
    return {.body = call.method + " " + call.target + " " + call.body,
            .headers = {{"Content-Type", "text/plain"}}};
  });
  engine::TheHostMap().Set("*", server.address());
  auto log = std::make_shared<Lines>();
  LogManager::Instance().RegisterLogHandler(log);
  auto plain = std::make_shared<EngineHttpConnection>(HttpSettings{1.9});
  auto connection = std::make_shared<EngineHttpConnectionWithLogging>(HttpLoggerSettings{}, plain);

  SUBCASE("a signed request") {
    BrambleHttpConnection makers(connection);
    makers.SetEnvironment({.Host = "api.bramblewick.example", .BuildVersion = "7", .RequestAuth = "s3cret"});
    HttpResponse response = Wait(makers.RegisterRequest("/login", {{"password", "s3cret"}, {"name", "ann"}}));
    CHECK(response.statusCode == 200);
    // The server receives the real secret in both address and body; only the log replaces it.
    CHECK(response.text() == "POST /login?request_auth=s3cret&version=7 password=s3cret&name=ann");
    Wait(connection->RegisterRequest(
        {"POST", Uri("http://town.example/a?sid=s3cret"), {}, HttpContent{"token=s3cret"}}));
    // Two lines for each of three requests: the domain check, the login and the one to
    // town.example. The last pair is therefore lines[4] and lines[5]. The answer has to be masked
    // too, because the server echoes the secrets.
    CHECK(log->lines.size() == 6);
    for (const std::string& line : log->lines) CHECK(line.find("s3cret") == std::string::npos);
    CHECK(log->lines[4] == "http://town.example/a?sid=*** POST: token=***");
    CHECK(log->lines[5] == "http://town.example/a?sid=*** DATA : POST /a?sid=*** token=***");
  }
  // No environment is set here, so the log can't recognise the secrets by comparing them with a
  // known signature. They are sent once as JSON and once as form fields.
  SUBCASE("a login, before the environment is known") {
    BrambleHttpConnection makers(connection);
    Wait(makers.RegisterRequestJson("https://api.bramblewick.example/v3/auth",
                                    R"({"device_id":"s3cret","code":"s3cret","email":"s3cret"})"));
    Wait(makers.RegisterRequest("https://login.example/v3/auth", {{"code", "s3cret"}}));
    CHECK(log->lines.size() == 6);
    for (const std::string& line : log->lines) CHECK(line.find("s3cret") == std::string::npos);
  }
  SUBCASE("the page is missing") {
    HttpResponse response = Wait(connection->RegisterRequest({"GET", Uri("http://town.example/missing")}));
    CHECK(response.statusCode == 404);
    CHECK(log->lines.back() == "http://town.example/missing ERROR: NotFound");
  }
  SUBCASE("the server is too slow") {
    HttpResponse response = Wait(connection->RegisterRequest({"GET", Uri("http://town.example/slow")}));
    CHECK(response.statusCode == 0);
    CHECK(HttpUtils::HttpErrorMessage(response).starts_with("0: "));
  }
  SUBCASE("the connection is refused") {
    // The temporary server is gone at the end of this statement, so its port is known but nobody
    // listens there. The entry for town.example then takes precedence over "*".
    int port = engine::HttpServer([](const engine::HttpCall&) { return engine::HttpReply(); }).port();
    engine::TheHostMap().Set("town.example", "127.0.0.1:" + std::to_string(port));
    HttpResponse response = Wait(connection->RegisterRequest({"GET", Uri("http://town.example/")}));
    CHECK(response.statusCode == 0);
    CHECK(!response.reasonPhrase.empty());
  }
  SUBCASE("cancelled") {
    CancellationSource one;
    auto first = connection->RegisterRequest({"GET", Uri("http://town.example/slow")}, one.token());
    auto second = connection->RegisterRequest({"GET", Uri("http://town.example/slow")});
    auto third = connection->RegisterRequest({"GET", Uri("http://town.example/slow")});
    one.Cancel();
    CHECK(first.Error().As<TaskCancelledError>());
    CHECK(second.isPending());
    // The callback calls CancelAllRequests() again while the outer call is still cancelling;
    // `third` must be cancelled all the same.
    second.Fail([&] { connection->CancelAllRequests(); });  // runs inside the next line's call
    connection->CancelAllRequests();
    CHECK(third.Error().As<TaskCancelledError>());
    // With a token that is already cancelled the task has its error as soon as the call returns.
    CHECK(connection->RegisterRequest({"GET", Uri("http://town.example/")}, one.token())
              .Error()
              .As<TaskCancelledError>());
    CHECK(log->lines.size() == 4);  // four requests, but no answers

    auto last = connection->RegisterRequest({"GET", Uri("http://town.example/slow")});
    // The test holds `plain` as well, so both pointers must be dropped before the connection is
    // destroyed and cancels what is pending.
    connection.reset(), plain.reset();
    CHECK(last.Error().As<TaskCancelledError>());
  }
  closing.set_value();
}
