// The events of the start that are reported to the publisher.
#include "core/start/GameStateReporter.h"

#include <doctest/doctest.h>

#include <set>

#include "core/native/NativeBindingsBridge.h"
#include "core/statistics/IBrambleStatService.h"
#include "core/statistics/StatDefaultFields.h"
#include "external/adapters/MobileNotificationsBridge.h"
#include "external/adapters/UniqueAdsIDPermissionBridge.h"
#include "libs/analytics/ValidatedAnalyticsEvent.h"
#include "tests/core/start/StartupFixture.h"

using namespace core;

namespace {

// Collects the events as Json objects instead of sending them, in the order in which they were
// reported.
struct Makers final : IBrambleStatService {
  StatDefaultFields& defaultFields() override { return fields; }
  // The wrapper gets a callback that copies the parameters, so an event is listed only when the
  // wrapper calls it, with the values it has by then.
  BrambleStatEventWrapper CreateEvent(TavrekStatEvent type) override {
    return {type, [this](BrambleStatEventWrapper& wrapper, AnalyticRichData) {
              Json& event = events.emplace_back();
              for (const auto& [key, parameter] : wrapper.event().EventParameters())
                event.Member(key) = parameter.Value;
            }};
  }
  void AddKinswayData(int64_t, std::string, const QuorlithVexaProjectData&, std::string) override {}
  void Reload() override {}

  // Returns each event's reason, or its type if it has none.
  std::string Names() const {
    std::string names;
    for (const Json& event : events)
      names += (event["reason"].isText() ? event["reason"] : event["type"]).AsText() + " ";
    return names;
  }
  // Gives the first event of a type. For push_flow that is the scheduled notification, which is
  // reported before the one that was shown.
  const Json& Find(std::string_view type) const {
    return *std::ranges::find_if(events, [&](const Json& event) { return event["type"].AsText() == type; });
  }
  StatDefaultFields fields;
  std::vector<Json> events;
};

struct Device final : external::UniqueAdsIDPermissionBridge, external::MobileNotificationsBridge {
  external::PermissionStatus GetAuthorizationTrackingStatus() const override {
    return external::PermissionStatus::AUTHORIZED;
  }
  // stat_data is itself JSON inside a text, so it has to be read a second time. The SERVER in it
  // is expected in lower case in the event.
  std::vector<engine::LocalNotification> GetAllScheduledNotifications() const override {
    return {{.id = 1,
             .data = R"({"stat_data": "{\"localization_key\": \"energy\", \"push_init_by\": \"SERVER\"}"})"}};
  }
  // This data isn't JSON at all, but the notification still has to be reported as show.
  std::vector<engine::LocalNotification> GetNotificationsWasShownToUser() const override {
    return {{.id = 2, .data = "broken"}};
  }
};

// The services are shared before a test calls StartGame(), so that even the first event,
// game_start, is caught.
struct Fixture : StartupFixture {
  Fixture() {
    Share<IBrambleStatService>(&makers);
    Share<external::IUniqueAdsIDPermissionBridge>(&device);
    Share<external::IMobileNotificationsBridge>(&device);
    Share<INativeBindingsBridge>(&bindings);
  }
  Makers makers;
  Device device;
  NativeBindingsBridge bindings;
};

TEST_CASE_FIXTURE(Fixture, "each state of the start is reported as an event, with a key for each attempt") {
  // One failure makes the login appear twice in the list, first failed and then successful.
  steps.failures["login"] = 1;
  // Holds back the player's state, which the test sends itself with SendState() after a long wait.
  steps.closed = "sync";
  StartGame();
  // The two waits make 40 + 30 = 70 seconds, or 70,000 ms. The reported response time stops at
  // 65535, the largest number that fits into 16 bits.
  Frames(40);
  // The client gives up if no sync message arrives for a minute.
  server.Say("xclient.sync.time", R"({"srv_time": 1000})");
  Frames(30);
  server.SendState();
  CHECK(makers.Names() ==
        "game_start idfa_mode_set idfa_delay game_first_connect kinsway_login_initiated kinsway_login_failed "
        "kinsway_login_initiated kinsway_login_success dict_sync_started dict_sync_success "
        "game_connection_started game_connection_success game_pre_sync game_sync_started game_sync_received "
        "game_sync_completed push_notif_mode schedule show ");
  CHECK(makers.Find("kinsway_login_failed")["error_code"].AsText() == "login breaks");
  CHECK(makers.Find("game_sync_received")["response_time_ms"].AsWhole() == 65535);
  CHECK(makers.Find("push_flow")["localization_key"].AsText() == "energy");
  CHECK(makers.Find("push_flow")["push_init_by"].AsText() == "server");

  // Gathers the different keys and passes over events that have none.
  auto keys = [this] {
    std::set<int64_t> keys;
    for (const Json& event : makers.events)
      if (event["init_session_key"].kind() != JsonKind::null)
        keys.insert(event["init_session_key"].AsWhole());
    return keys;
  };
  // The game has started before any attempt to connect, so this event has no key yet.
  CHECK(makers.Find("game_start")["init_session_key"].isNull());
  // A single key for all events up to here: the failed login and its repetition belong to the same
  // attempt. The test stops here if there is no key, since the next line reads the first one.
  REQUIRE(keys().size() == 1);
  int64_t firstKey = *keys().begin();
  ioc.Require<GameConnection>().SoftReconnect();
  Frames();
  // The event that announces the reconnect already has the key of the new attempt.
  CHECK(makers.Find("game_reconnect")["init_session_key"].AsWhole() != firstKey);
  CHECK(keys().size() == 2);
}

}  // namespace
