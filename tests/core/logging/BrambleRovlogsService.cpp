/*
 * Checks what becomes of an error on its way to the remote log: it gets a title and context, is
 * dropped if it was already sent, and waits while sending isn't allowed. Town puts a manager at
 * the end of that way that only keeps the entries in sent. Reload forgets what was already sent
 * and passes on what is waiting, and onPreSync gives waiting or failed entries another chance.
 */
#include "core/logging/BrambleRovlogsService.h"

#include <doctest/doctest.h>

#include "core/container/TheGame.h"
#include "core/logging/RovlogHelper.h"
#include "engine/device/Device.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/MemoryLogHandler.h"
#include "libs/logging/RovlogsManager.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "tests/core/StatTown.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

namespace {

// Plays the remote log. An entry is noted before it is answered, so failed ones are in sent too.
// The answer comes at once, as a value or an error, or, with isSlow, when the test completes the
// sources in unanswered.
struct Manager : IRovlogsManager {
  std::vector<LogEntry> sent;
  bool fails = false, isSlow = false;
  std::vector<UnsafeCompletionSource<SendRovlogsResult>> unanswered;
  IBrambleTask<SendRovlogsResult> Send(LogEntry entry) override {
    sent.push_back(std::move(entry));
    auto source = UnsafeCompletionSource<SendRovlogsResult>::Create();
    if (isSlow) return unanswered.emplace_back(source).ResultTask();
    fails ? source.SetError(TimeoutError("lost")) : source.SetValue(SendRovlogsResult{"id"});
    return source.ResultTask();
  }
};
struct TestService : BrambleRovlogsService {
  using BrambleRovlogsService::BrambleRovlogsService;
  std::shared_ptr<Manager> manager = std::make_shared<Manager>();
  std::shared_ptr<IRovlogsManager> CreateManager(RovlogsConfig) const override { return manager; }
};

// The members are initialised from top to bottom and build on the ones above: stat is set up in
// the container before Make creates the service, and sent refers into that service. Reordering
// them would break this.
struct Town {
  IIoC& ioc = TheGame::ioc();
  std::shared_ptr<StatTown> stat = StatTown::In(ioc);
  TestService& service = Make();
  std::vector<LogEntry>& sent = service.manager->sent;

  TestService& Make() {
    CustomLog::Init();
    RovlogHelper::ListenToErrors();
    ioc.Register<IBrambleRovlogsService, TestService>();
    // The service is created only when it is first needed, and this error does that. Its entry is
    // then cleared and Reload is called, so that the tests start with an empty list and a fresh
    // count.
    CustomLog::LogErrorWithRovlogs("the first error brings the service to life");
    auto& made = static_cast<TestService&>(ioc.Require<IBrambleRovlogsService>());
    REQUIRE(made.manager->sent.size() == 1);
    made.manager->sent.clear();
    made.Reload();
    return made;
  }
};

// The name of this function is itself expected as an error's title below, so renaming it breaks a
// check.
void OpenDoor() { CustomLog::LogErrorWithRovlogs("Stuck again"); }

}  // namespace

TEST_CASE_FIXTURE(Town, "an error is sent to the remote log once, with its context") {
  ExpectErrors expected("thrown");
  // The second round only repeats the three errors, so three entries are expected, not six.
  for (int i = 0; i < 2; ++i) {
    CustomLog::LogErrorWithRovlogs("Timeout of the town");
    CustomLog::LogErrorWithRovlogs("all", CustomLog::FullLog::attached);
    CatchAndLog("frame", [] { throw TimeoutError("thrown"); });
  }
  REQUIRE(sent.size() == 3);
  CHECK(sent[0].Type == "client_error");
  CHECK(sent[0].Body == "message: Timeout of the town");
  CHECK(sent[0].Parameters.At("device") == engine::TheDevice().deviceModel);
  CHECK(sent[0].Parameters.At("uid") == "42");
  CHECK(sent[0].Parameters.At("lastLoadEvent") == "login_success");
  CHECK(sent[1].Body.starts_with("message: all\n===== LOG_START:: =====\n["));
  CHECK(sent[1].Body.find("Timeout of the town") != std::string::npos);
  CHECK(sent[2].Type == "exception");
  service.Reload();
  CustomLog::LogErrorWithRovlogs("Timeout of the town");
  CHECK(sent.size() == 4);
}

TEST_CASE_FIXTURE(Town, "a log's title is its first word") {
  // A title is found only in the first row. The others, which begin with a small letter or a
  // space, get no_title.
  const std::pair<std::string, std::string> cases[] = {{"Timeout of the town", "Timeout"},
                                                       {"a town", "no_title"},
                                                       {" town", "no_title"},
                                                       {"town", "no_title"},
                                                       {std::string(100, 'x') + " ", "no_title"}};
  for (const auto& [log, title] : cases) {
    service.SendDebugLog("type", log);
    CHECK(sent.back().Parameters.At("error_title") == title);
  }
}

TEST_CASE_FIXTURE(Town,
                  "a log's title is the code of a server's error, or the function of a client's error") {
  RovlogHelper::SendServerFatalError("shop closed", "sorry", 17);
  RovlogHelper::SendServerError("guild full", "sorry", std::nullopt);
  OpenDoor();
  REQUIRE(sent.size() == 3);
  RovlogHelper::SendServerError("guild full", "sorry", std::nullopt);
  RovlogHelper::SendServerError("guild full", "ten are enough", std::nullopt);
  CHECK(sent.size() == 4);
  CHECK(sent[0].Type == "server_fatal_error");
  CHECK(sent[0].Parameters.At("error_title") == "17");
  CHECK(sent[1].Type == "server_common_error");
  CHECK(sent[1].Parameters.At("error_title") == std::nullopt);
  CHECK(sent[2].Parameters.At("error_title") == "OpenDoor");
}

TEST_CASE_FIXTURE(Town, "older lines that have left the memory log are sent once, before the full log") {
  CustomLog::memoryLogHandler().SetChunkCount(2);
  CustomLog::Log("long ago");
  // These 600,000 characters push the first line out of the two chunks. The first call then sends
  // the old lines and the full log, the second only the full log, which makes three entries.
  for (int i = 0; i < 6; ++i) CustomLog::Log(std::string(100'000, 'x'));
  service.SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
  service.SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
  REQUIRE(sent.size() == 3);
  CHECK(sent[0].Type == "chunk_data");
  CHECK(sent[0].Body.find("long ago") != std::string::npos);
  CHECK(sent[1].Body.find("long ago") == std::string::npos);

  service.manager->fails = true;  // a log that can't be sent is no error
  for (int i = 0; i < 6; ++i) CustomLog::Log(std::string(100'000, 'x'));
  service.SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
  CHECK(sent[3].Type == "chunk_data");
}

TEST_CASE_FIXTURE(Town,
                  "a failed log is sent once more; a session sends 14 logs, not counting the player's own") {
  service.manager->fails = true;
  service.SendDebugLog("type", "one");
  CHECK(sent.size() == 1);
  stat->onPreSync.Raise();
  CHECK(sent.size() == 2);
  stat->onPreSync.Raise();
  CHECK(sent.size() == 2);
  service.manager->fails = false;
  for (int i = 0; i < 20; ++i) service.SendException("error " + std::to_string(i));
  // The limit of 14 counts the first log, but not its second attempt: 1 + 13 are used up, while
  // sent holds 2 + 13. The log from memory still goes out beyond the limit.
  CHECK(sent.size() == 2 + 13);
  service.SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
  CHECK(sent.size() == 2 + 13 + 1);
}

TEST_CASE_FIXTURE(Town, "logs that got lost don't keep later ones from being sent") {
  service.manager->isSlow = true;
  // Five entries get no answer at first and then fail together. The test leaves open what becomes
  // of the next one and demands only that the one after it reaches the manager.
  for (int i = 0; i < 5; ++i) service.SendDebugLog("type", "lost");
  for (const auto& source : service.manager->unanswered) source.SetError(TimeoutError("lost"));
  service.manager->isSlow = false;
  service.SendDebugLog("type", "in vain");
  service.SendDebugLog("type", "heard");
  CHECK(sent.back().Body == "message: heard");
}

TEST_CASE_FIXTURE(Town, "logs wait until the player has agreed to the privacy policy") {
  stat->hasAgreed = false;
  OpenDoor();
  service.SendLogsFromMemory(IBrambleRovlogsService::MEM_LOG);
  CHECK(sent.empty());
  stat->hasAgreed = true;
  stat->onPreSync.Raise();
  CHECK(sent.size() == 2);
}

// Town can't be used here, because its Make requires that an entry is sent at once.
TEST_CASE("logs wait until the publisher's project is known") {
  IIoC& ioc = TheGame::ioc();
  auto stat = StatTown::In(ioc);
  stat->project = "";
  ioc.Register<IBrambleRovlogsService, TestService>();
  auto& service = static_cast<TestService&>(ioc.Require<IBrambleRovlogsService>());
  RovlogHelper::AddConnectionStep("old");
  // Starting a connection drops the steps before it, so the old one isn't in the body. The waiting
  // entries later go out in the order in which they came.
  RovlogHelper::StartConnection(true);
  RovlogHelper::SendFailConnectionLogs("login", "denied");
  service.SendException("early");
  CHECK(service.manager->sent.empty());
  stat->project = "shop";
  service.Reload();
  REQUIRE(service.manager->sent.size() == 2);
  CHECK(service.manager->sent[1].Type == "exception");
  CHECK(service.manager->sent[0].Type == "client_connection_flow");
  CHECK(service.manager->sent[0].Body ==
        "message: step: main_connection_started , args: isHard: True\nstep: login , args: denied\n");
}
