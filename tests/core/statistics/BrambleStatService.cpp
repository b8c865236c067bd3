/*
 * Checks which analytics events are sent, with which fields, and when. TestService gives
 * BrambleStatService a backend that stores each event as JSON, and StatTown supplies the state of
 * the game around it. The tests send events directly or through PushFlow and UIStatFlow and then
 * look into sent. A key there is the parameter's name followed by its postfix, such as ram/ui16.
 */
#include "core/statistics/BrambleStatService.h"

#include <doctest/doctest.h>

#include "core/container/TheGame.h"
#include "core/login/QuorlithVexaProjectData.h"
#include "core/statistics/PushFlow.h"
#include "core/statistics/UIStatFlow.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/device/services/LocalNotifications.h"
#include "libs/analytics/AnalyticsManager.h"
#include "libs/base/Json.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "tests/core/StatTown.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

namespace {

using Texts = std::vector<std::string>;

// Keeps the events instead of sending them.
struct Backend : analytics::IAnalyticsBackend {
  std::vector<Json> sent;
  bool isReachable = true;
  // The event is stored before the network is considered, so sent also holds events whose delivery
  // failed.
  IBrambleTask<> RegisterEvent(const analytics::IAnalyticsEvent& event) override {
    Json& json = sent.emplace_back();
    for (const auto& [key, parameter] : event.EventParameters())
      json.Member(key + parameter.Postfix) = parameter.Value;
    if (!isReachable) return BrambleTasksUtilities::GetTaskWithError(TimeoutError("no network"));
    return BrambleTasksUtilities::CompletedTask();
  }
};
struct TestService : BrambleStatService {
  using BrambleStatService::BrambleStatService;
  std::shared_ptr<Backend> backend = std::make_shared<Backend>();
  std::shared_ptr<analytics::IAnalyticsBackend> CreateBackend(
      const analytics::AnalyticsConfig&) const override {
    return backend;
  }
};

// Keeps the order of the members, so the comparisons below check the order of the fields as well
// as their names.
Texts NamesOf(const Json& event) {
  Texts names;
  for (const auto& [name, value] : event.members()) names.push_back(name);
  return names;
}

// Groups of fields in the order in which an event lists them: begin, account, login, device, end.
// Which of them appear depends on the AnalyticRichData level and on what is known so far.
const Texts begin{"type", "v"}, end{"project", "version/pd16", "env/pd32"},
    accountFields{"uid", "uuid/s", "realm/pd16", "usuid/ui32"},
    loginFields{"provider/pd16", "regdate", "visits"},
    device{"os_version/pd16",
           "device/pd16",
           "client_version/pd16",
           "screen_width/ui16",
           "screen_height/ui16",
           "screen_dpi/ui16",
           "ram/ui16",
           "session_elapsed_ms/ui64",
           "partner",
           "adjust_id/s",
           "idfv/s",
           "idfa/s",
           "advertising_id/s",
           "site",
           "device_id/s"};

Texts Joined(std::initializer_list<Texts> parts) {
  Texts all;
  for (const Texts& part : parts) all.insert(all.end(), part.begin(), part.end());
  return all;
}

}  // namespace

TEST_CASE("events contain the device, the account and the player's progress, if they are known") {
  engine::TheDevice().operatingSystem = "Linux 6.1.0-18-amd64";
  engine::TheDevice().memoryMegabytes = 70000;
  engine::TheScreen().SetDpi(96.19f);
  IoC ioc;
  auto town = StatTown::In(ioc);
  ioc.Register<TestService, TestService>();
  TestService& service = ioc.Require<TestService>();
  auto send = [&](AnalyticRichData level) {
    service.CreateEvent(TavrekStatEvent::ui_flow).Send(level);
    return service.backend->sent.back();
  };

  Json early = send(AnalyticRichData::Default);
  CHECK(NamesOf(early) == Joined({begin, device, end}));
  CHECK(early["type"].AsText() == "ui_flow");
  // The space becomes an underscore, and "-18-amd64" is dropped.
  CHECK(early["os_version/pd16"].AsText() == "Linux_6.1.0");
  // 70000 doesn't fit into 16 unsigned bits and is lowered to the largest value that does.
  CHECK(early["ram/ui16"].AsWhole() == 65535);
  // The density is sent in tenths, with the rest cut off: 96.19 becomes 961.
  CHECK(early["screen_dpi/ui16"].AsWhole() == 961);
  CHECK(early["advertising_id/s"].AsText() == "unknown");
  CHECK(early["env/pd32"].AsText() == "Desktop");
  CHECK(NamesOf(send(AnalyticRichData::Minimum)) == Joined({begin, {"client_version/pd16"}, end}));

  QuorlithVexaProjectData data{
      .realm = "eu", .usuid = 8, .partner = "unknown", .adjust_id = "adj", .regdate = 86400};
  // From here on the account is known. Default gains the account and login fields, whereas Minimum
  // gains only those of the account.
  service.AddKinswayData(77, "ext", data, "mail");
  service.defaultFields().SetAdId("late");
  Json late = send(AnalyticRichData::Default);
  CHECK(NamesOf(late) == Joined({begin, accountFields, loginFields, device, end}));
  CHECK(late["regdate"].AsText() == "86400");
  CHECK(late["partner"].AsText() == "unknown");
  CHECK(late["adjust_id/s"].AsText() == "adj");
  CHECK(NamesOf(send(AnalyticRichData::Minimum)) ==
        Joined({begin, accountFields, {"client_version/pd16"}, end}));

  town->tiers = {2, 5, 3};
  Json rich = send(AnalyticRichData::DefaultWithSessionData);
  // 32767 is the largest signed 16-bit value. The 5 expected below is the highest of the three
  // tiers.
  CHECK(rich["energy_balance/i16"].AsWhole() == 32767);
  CHECK(rich["max_bp_tier/ui16"].AsWhole() == 5);
  CHECK(rich["hero_slots/ui64"].AsWhole() == 3);
  CHECK(rich.members().Contains("all_champion_level_median/ui64"));
  // Without a synced session the richest level carries just the fields of Default.
  town->synced = false;
  CHECK(NamesOf(send(AnalyticRichData::DefaultWithSessionData)) ==
        Joined({begin, accountFields, loginFields, device, end}));
}

TEST_CASE("events are dropped until a project is known") {
  IoC ioc;
  auto town = StatTown::In(ioc);
  town->project = "";
  ioc.Register<TestService, TestService>();
  TestService& service = ioc.Require<TestService>();
  service.CreateEvent(TavrekStatEvent::game_start).Send(AnalyticRichData::Default);
  {  // mistakes are logged even if the event is dropped
    ExpectErrors expected("already has parameter Key:device");
    // The key is compared without its postfix, so "device" clashes with the field that is sent as
    // device/pd16.
    service.CreateEvent(TavrekStatEvent::ui_flow).SetString("device", "x").Send(AnalyticRichData::Default);
  }
  town->project = "shop";
  service.Reload();
  BrambleStatEventWrapper event = service.CreateEvent(TavrekStatEvent::game_reconnect);
  event.Send(AnalyticRichData::Minimum);
  event.Send(AnalyticRichData::Minimum);
  // The second Send of the same wrapper added nothing, and the two events from before the reload
  // were dropped for good, not kept for later.
  CHECK(service.backend->sent.size() == 1);
  service.backend->isReachable = false;  // this isn't logged as an error
  service.CreateEvent(TavrekStatEvent::ui_flow).Send(AnalyticRichData::Minimum);

  // An invalid value is logged but doesn't stop the event: doors still arrives. It can be read
  // from sent although the backend is still unreachable.
  ExpectErrors expected("not unsigned int 16");
  service.CreateEvent(TavrekStatEvent::ui_flow)
      .SetUInt("rooms", -1)
      .SetUInt("doors", 2)
      .Send(AnalyticRichData::Minimum);
  CHECK(service.backend->sent.back()["doors/ui16"].AsWhole() == 2);
}

TEST_CASE("events wait until the player has agreed to the privacy policy") {
  IoC ioc;
  auto town = StatTown::In(ioc);
  town->hasAgreed = false;
  ioc.Register<TestService, TestService>();
  TestService& service = ioc.Require<TestService>();
  service.CreateEvent(TavrekStatEvent::game_start).Send(AnalyticRichData::Default);
  CHECK(service.backend->sent.empty());
  town->hasAgreed = true;
  // Once the player has agreed, sending another event also delivers the one that waited, and the
  // older one comes first.
  service.CreateEvent(TavrekStatEvent::game_events).Send(AnalyticRichData::Default);
  REQUIRE(service.backend->sent.size() == 2);
  CHECK(service.backend->sent[0]["type"].AsText() == "game_start");
}

TEST_CASE("the event about a notification contains the data that the game has put into it") {
  IIoC& ioc = TheGame::ioc();
  auto town = StatTown::In(ioc);
  ioc.Register<IBrambleStatService, TestService>();
  std::vector<Json>& sent = static_cast<TestService&>(ioc.Require<IBrambleStatService>()).backend->sent;
  struct Row {
    const char *data, *key, *by;
  };
  // stat_data is JSON inside a string, hence the double escapes. Who started the push may be given
  // as a name in capitals or as a number, where 1 gives "server". Data that is missing, unknown or
  // unreadable still leads to an event, with "unknown" in its fields.
  for (const Row& row :
       {Row{R"({"stat_data":"{\"localization_key\":\"push/craft\",\"push_init_by\":\"SERVER\"}"})",
            "push/craft", "server"},
        {R"({"stat_data":"{\"push_init_by\":1}"})", "unknown", "server"},
        {R"({"stat_data":"{\"push_init_by\":\"who\"}"})", "unknown", "unknown"},
        {R"({"stat_data":null})", "unknown", "unknown"},
        {"no JSON", "unknown", "unknown"}}) {
    CAPTURE(row.data);
    engine::LocalNotification note;
    note.data = row.data;
    PushFlow().SendShow(note);
    CHECK(sent.back()["localization_key/pd16"].AsText() == row.key);
    CHECK(sent.back()["push_init_by/pd16"].AsText() == row.by);
  }
}

TEST_CASE("an event about the user interface contains the time since the previous one") {
  IIoC& ioc = TheGame::ioc();
  auto town = StatTown::In(ioc);
  ioc.Register<IBrambleStatService, TestService>();
  std::vector<Json>& sent = static_cast<TestService&>(ioc.Require<IBrambleStatService>()).backend->sent;
  // The clock must be set by hand before the first event, or the times below would depend on the
  // speed of the machine.
  TheClock().SetByHand();
  UIStatFlow flow;
  flow.SendWindow(UIStatFlow::UiReason::window_open, "bank");
  CHECK(sent.back()["time_to_action/i64"] == Json(0));
  TheClock().Advance(1.5);
  flow.SendElement(UIStatFlow::UiReason::user_tap, "", "buy");
  // The clock counts in seconds and the field in milliseconds, so 1.5 becomes 1500.
  CHECK(sent.back()["time_to_action/i64"] == Json(1500));
  CHECK(sent.back()["ui_window_id/pd16"].AsText() == "unknown");
  CHECK(sent.back()["ui_element_meta/pd16"].isNull());
}
