/*
 * Checks how analytics events reach the server, and how the campaign behind an installation is
 * asked for. A fake network keeps each request until the test takes and answers it, so the tests
 * decide when a request ends and with what status. Single events go out while fewer than two
 * requests are open, and otherwise wait to share the next one; a list given to the backend is
 * split by message size instead.
 */
#include "libs/analytics/BrambleAnalyticsBackend.h"

#include <doctest/doctest.h>

#include "libs/analytics/AdjustHelper.h"
#include "libs/analytics/AnalyticsErrors.h"
#include "libs/analytics/ValidatedAnalyticsEvent.h"
#include "tests/libs/http/FakeHttp.h"

using namespace analytics;

TEST_CASE("events are sent at once, or collected while two requests are open") {
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  AnalyticsConfig config{"shop", "Desktop", "1.0"};
  AnalyticsManager manager(config, std::make_shared<BrambleAnalyticsBackend>(config, network));
  auto send = [&](const std::string& type) {
    ValidatedAnalyticsEvent event(type);
    event.AddIntParameter("n", 7, IntPostfixTypeLimit::ui8);
    return manager.SendEvent(event);
  };
  // The test sets only `n`; project, version and environment come from `config` and are added
  // behind it.
  auto written = [](const std::string& type) {
    return R"({"type":")" + type +
           R"(","v":"2","n/ui8":7,"project":"shop","version/pd16":"1.0","env/pd32":"Desktop"})";
  };

  auto a = send("a"), b = send("b"), c = send("c"), d = send("d");
  REQUIRE(network->sent.size() == 2);
  CHECK(network->sent[0].uri() == "https://stats.bramblewick.example/event");
  CHECK(network->sent[0].body() == "[" + written("a") + "]");
  network->Take().Answer(200);
  CHECK(a.Status() == BrambleTaskStatus::Resolved);
  // The answer to a frees one of the two places, so c and d leave together in one array, behind b,
  // which is still open.
  REQUIRE(network->sent.size() == 2);
  CHECK(network->sent[1].body() == "[" + written("c") + "," + written("d") + "]");

  network->Take().Answer(400, "bad");
  CHECK(b.Error()->message() == "Analytics backend failed to send event! Status: BadRequest bad");
  network->Take().Answer(200);
  CHECK(c.Status() == BrambleTaskStatus::Resolved);
  CHECK(d.Status() == BrambleTaskStatus::Resolved);
  CHECK(network->sent.empty());
}

TEST_CASE("all events are sent, even if their manager is destroyed") {
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  AnalyticsConfig config{"shop"};
  ValidatedAnalyticsEvent first("a"), second("b"), third("c");
  {
    AnalyticsManager manager(config, std::make_shared<BrambleAnalyticsBackend>(config, network));
    manager.SendEvent(first), manager.SendEvent(second), manager.SendEvent(third);
  }
  // This answer arrives when the manager is gone, and must still send the waiting third event.
  // With the second, that makes two open requests.
  network->Take().Answer(200);
  CHECK(network->sent.size() == 2);
}

TEST_CASE("the campaign that led to the installation is read from the server's answer") {
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  struct Case {
    int32_t status;
    std::string reply;
    std::optional<std::string> name;
  };
  // A name needs status 200 and an object with `decode` but no `error`; otherwise the result is
  // empty, which is not an error. An object in `decode` is returned as its JSON text.
  const Case cases[] = {
      {200, R"({"decode":"summer"})", "summer"},
      {200, R"({"decode":{"a":1}})", R"({"a":1})"},
      {200, R"({"decode":"a","error":1})", {}},
      {200, R"(["decode"])", {}},
      {200, "", {}},
      {500, R"({"decode":"summer"})", {}},
  };
  for (const Case& test : cases) {
    auto task = GetCampaignGroupNameByInstallReferrer(false, "utm=x", 5, {}, network);
    FakeHttp::Sent sent = network->Take();
    CHECK(sent.body() == "{\n  \"project\": 5,\n  \"platform\": 8,\n  \"install_referrer\": \"utm=x\"\n}");
    sent.Answer(test.status, test.reply);
    CHECK(task.Result() == test.name);
  }
  CHECK(GetCampaignGroupNameByInstallReferrer(false, "", 5, {}, network).Error().As<ArgumentMissingError>());
}

TEST_CASE("a list of events is sent in messages of limited size") {
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  AnalyticsConfig config{"shop"};
  // Two events just fit, with two brackets and a comma.
  config.MaxBatchMessageLength = 2 * std::string(R"({"type":"a","v":"2"})").size() + 3;
  auto backend = std::make_shared<BrambleAnalyticsBackend>(config, network);
  std::vector<std::shared_ptr<IAnalyticsEvent>> events;
  // A one-letter event takes 20 characters, so the limit is 43. c and long would need 20 + 23 + 3
  // = 46, so c goes alone, and for the same reason long does too.
  for (const char* type : {"a", "b", "c", "long", "e"})
    events.push_back(std::make_shared<ValidatedAnalyticsEvent>(type));

  auto task = backend->RegisterEvents(events);
  CHECK(network->sent.at(0).body() == R"([{"type":"a","v":"2"},{"type":"b","v":"2"}])");
  network->Take().Answer(200);
  CHECK(network->sent.at(0).body() == R"([{"type":"c","v":"2"}])");
  network->Take().Answer(200);
  network->Take().Answer(500);
  // The failed message ends the list: e was never sent, yet it counts as failed together with
  // long.
  CHECK(task.Result().FailedEvents == std::vector(events.begin() + 3, events.end()));
  // The text after the last space is the answer's body, which is empty here.
  CHECK(task.Result().Exception->message() == "Status: InternalServerError ");
  CHECK(backend->RegisterEvents({}).Result().IsSuccess());
}
