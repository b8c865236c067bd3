/*
 * Runs the game's web client against a local server whose answer repeats the method, target,
 * content type and body, so a case can compare one string with what was really sent. Requests
 * finish while the home thread is ticked, which the test does itself. One address holds its answer
 * back until the end of the test, to let a request time out.
 */
#include "core/web/AsyncHttpClient.h"

#include <doctest/doctest.h>

#include <future>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/loop/CoroutineServices.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/web/AsyncHttpRequest.h"
#include "engine/net/HttpServer.h"
#include "libs/base/Clock.h"
#include "tests/engine/net/Waiting.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

TEST_CASE("the game's web client returns answers and errors") {
  ExpectErrors expected("Not a web address");
  CoroutineServices().RegisterServices(TheGame::ioc());
  std::promise<void> closing;
  std::shared_future<void> closed = closing.get_future();
  engine::HttpServer server([closed](const engine::HttpCall& call) -> engine::HttpReply {
    if (call.target == "/slow") closed.wait();
    const std::string* type = call.headers.Find("content-type");
    return {.status = call.target == "/missing" ? 404 : 200,
            .body = call.method + " " + call.target + " " + (type ? *type : "") + " " + call.body};
  });
  std::string url = "http://" + server.address();
  AsyncHttpClient client;
  // doctest runs the whole test case anew for each subcase, so the count begins at 0 every time.
  int calls = 0;
  // Sends one request, ticks until its task is finished, and returns "code body". It also checks
  // that the callback ran exactly once and that the request carries the same status code as the
  // answer.
  auto answerTo = [&](std::string address, const http::Pairs& fields = {}, bool isGet = true) {
    auto request =
        AsyncHttpRequest::makeRequest(std::move(address), fields, isGet, [&](const auto&) { ++calls; });
    IBrambleTask<HttpRequestResult> task = client.sendAsyncAwaitable(request);
    RunUntil([&] {
      TheGame::ioc().Require<IHomeThreadHelper>().TickTack();
      return !task.isPending();
    });
    HttpRequestResult answer = task.Result();
    CHECK(calls == 1);
    CHECK(answer.result == request);
    CHECK(request->resultStatusCode == answer.code);
    return std::to_string(answer.code) + " " + answer.body;
  };

  SUBCASE("fields are in the address") {
    // A space becomes %20 and an empty field keeps its "=". The two spaces at the end surround the
    // missing content type.
    CHECK(answerTo(url + "/a", {{"a", "1"}, {"b", "x y"}, {"c", ""}}) == "200 GET /a?a=1&b=x%20y&c=  ");
  }
  SUBCASE("fields are in the body") {
    CHECK(answerTo(url + "/a", {{"a", "1"}, {"b", "x y"}}, false) ==
          "200 POST /a application/x-www-form-urlencoded a=1&b=x%20y");
  }
  SUBCASE("an error of the server is an answer") {
    CHECK(answerTo(url + "/missing") == "404 GET /missing  ");
  }
  // A failed connection is an answer with code 0 and an empty body, not an exception.
  SUBCASE("there is no server") { CHECK(answerTo("http://127.0.0.1:1/") == "0 "); }
  SUBCASE("there is no address") {
    CHECK_THROWS_AS(answerTo("nowhere"), ArgumentError);
    // The exception comes before any answer, so the callback must not have run.
    CHECK(calls == 0);
  }
  SUBCASE("the answer is too late") {
    TheClock().SetByHand();
    IBrambleTask<HttpRequestResult> task =
        client.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(url + "/slow"));
    IHomeThreadHelper& homeThread = TheGame::ioc().Require<IHomeThreadHelper>();
    homeThread.TickTack();
    // 14.9 seconds leave the task pending, and the further 0.1 reaches the limit of 15. The clock
    // is moved by hand, so the test doesn't wait that long.
    TheClock().Advance(14.9);
    homeThread.TickTack();
    CHECK(task.isPending());
    TheClock().Advance(0.1);
    homeThread.TickTack();
    REQUIRE_FALSE(task.isPending());
    CHECK(task.Result().code == 0);
    CHECK(task.Result().body == "The request has timed out");
  }
  // Lets the handler of /slow return. The promise is destroyed after the server, so without this
  // line the handler would still be waiting while the server is taken down.
  closing.set_value();
}
