/*
 * Sends logs through a fake network, looks at the request that would go out, and answers it by
 * hand to see how the task ends. Send returns a task that stays pending until the answer, so each
 * test takes the request from the network first and checks the task afterwards.
 */
#include "libs/logging/RovlogsManager.h"

#include <doctest/doctest.h>

#include "tests/libs/http/FakeHttp.h"

using namespace logging;

TEST_CASE("a log is posted with its header, without control characters") {
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  RovlogsConfig config{"shop"};
  config.Version = "1.0-7";
  config.PackageVersions = {{"engine", "3"}};
  RovlogsManager manager(config, network);

  // The tab and the \x7F are removed from the text, but the line break stays. A field without a
  // value is written as null.
  auto task = manager.Send({"exception", "a\tb\r\nc\x7F", {{"UID", "42"}, {"error_title", std::nullopt}}});
  FakeHttp::Sent sent = network->Take();
  // The query takes the uid from the field "UID", which stays in the header too.
  CHECK(sent.uri() ==
        "https://rovlogs.bramblewick.example/addlog?v=2&project=shop&type=exception&uid=42&version=1.0-7");
  CHECK(sent.request.content->type == "text/plain");
  CHECK(sent.body() ==
        "{\n  \"UID\": \"42\",\n  \"error_title\": null,\n  \"version\": \"1.0-7\",\n  \"engine\": "
        "\"3\"\n}\n\nab\r\nc");
  sent.Answer(200, R"({"status":"success","id":"abc"})");
  CHECK(task.Result().Id == "abc");
}

TEST_CASE("if the server refuses a log, its task is rejected") {
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  RovlogsConfig config{"shop"};
  config.MaxLogSize = 20;
  RovlogsManager manager(config, network);

  struct Case {
    int32_t status;
    std::string reply, message;
  };
  // The status is checked before the content: the first reply would be a success, but its status
  // 500 rejects it. After that come the missing content, the JSON, its status and its id.
  const Case cases[] = {
      {500, R"({"status":"success","id":"a"})",
       "Got unexpected status from server: response.statusCode == InternalServerError reason="},
      {0, "", "Got unexpected status from server: response.statusCode == 0 reason="},
      {200, "", "Got no response content."},
      {200, "[]", "Cant parse server response: \"[]\""},
      {200, R"({"status":"error","message":"m"})",
       "Got not successful status from server: status = \"error\", message = \"m\""},
      {200, R"({"status":"success"})", "Got no id on successful response"},
  };
  for (const Case& test : cases) {
    auto task = manager.Send({"", "log"});
    network->Take().Answer(test.status, test.reply);
    CHECK(task.Error()->message() == test.message);
  }
  // Each message begins with "{}" and an empty line, which take 4 of the 20 bytes.
  CHECK(manager.Send({"", std::string(16, 'x')}).isPending());
  // With 4 + 17 = 21 bytes the log is one byte too long, and the task is rejected at once, without
  // an answer from the network.
  CHECK(manager.Send({"", std::string(17, 'x')}).Error()->message() ==
        "Log message exceeds maximum length of 20 bytes");
}
