/*
 * Play tests run the attribution, analytics and tracking-permission bridges inside a whole game
 * and check what comes out at the far end. Input enters through the services reached by
 * TheAttribution(), TheAnalytics() and TheClock(), which bridge and test share; Play then lets
 * game time pass, so that queued work is done before the checks. Each test creates its own bridge,
 * and the first disconnects the existing listeners beforehand, because a second bridge on the same
 * event would report the campaign too.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/settings/ISettings.h"
#include "core/start/ISplashScreenHelper.h"
#include "core/statistics/IBrambleStatService.h"
#include "engine/device/services/Analytics.h"
#include "engine/device/services/Attribution.h"
#include "external/ExternalSdkInitializer.h"
#include "external/adapters/AdjustBridge.h"
#include "external/adapters/FirebaseBridge.h"
#include "external/adapters/UniqueAdsIDPermissionBridge.h"
#include "tests/support/PlayedGame.h"

using namespace external;

namespace {

TEST_CASE_FIXTURE(demo::PlayedGame, "the server is told once which campaign has brought the player") {
  const struct {
    AttributionData attribution;
    // The tracker's name takes precedence over the network: "Organic" with "store" is reported as
    // "store". Each "(campaign_id)" is cut out of a campaign, which turns the third row into
    // "spring sale".
    std::string told;
  } table[] = {
      {{.adid = "a1", .network = "Organic"}, R"("partner":"Organic","adjust_id":"a1")"},
      {{.network = "Organic", .trackerName = "store"}, R"("partner":"store","adjust_id":"unknown")"},
      {{.network = "net", .campaign = "spring(campaign_id) sale(campaign_id)"}, R"("partner":"spring sale")"},
      {{.network = "net"}, R"("partner":"unknown")"},
  };
  TheAttribution().onChanged.Clear();  // disconnects the game's own AdjustBridge
  for (const auto& row : table) {
    AdjustBridge bridge(Get<IRKCommandServer>(), Get<IRKCommandDispatcher>(), Get<ISettings>(), {});
    // Commands sent earlier stay in the list, so a row looks only at those behind this position.
    const size_t before = client().commands.size();
    bridge.Init({});
    // The same data is raised twice, but the size check below accepts a single command.
    for (int times = 0; times < 2; ++times) {
      TheAttribution().onChanged.Raise(row.attribution);
      Play("wait 0.5");
    }
    std::vector<std::string> told(client().commands.begin() + before, client().commands.end());
    std::erase_if(told, [](const std::string& sent) {
      return !sent.starts_with("xserver.update_player_marketing_data");
    });
    REQUIRE(told.size() == 1);
    CHECK_MESSAGE(told[0].find(row.told) != std::string::npos, told[0]);
  }
}

TEST_CASE_FIXTURE(
    demo::PlayedGame,
    "analytics events are sent only for live servers, and wait in order until the SDK is ready") {
  FirebaseBridge bridge;
  bridge.Init();
  bridge.LogEngagedPlayerEvent();
  // Neither the event logged before this call nor the one logged for "qa" is kept. Of four events,
  // the two logged after "eu-prod" remain.
  bridge.UpdateAuthData("7", "qa");
  bridge.LogEngagedPlayerEvent();
  bridge.UpdateAuthData("7", "eu-prod");
  bridge.LogPurchaseEvent("bought", 4.99, "USD");
  bridge.LogTutorCompleteEvent();
  CHECK(TheAnalytics().events.empty());
  Play("wait 0.2");
  REQUIRE(TheAnalytics().events.size() == 2);
  CHECK(TheAnalytics().events[0].name == "bought");
  CHECK(TheAnalytics().userId == "7");
}

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "the start waits one second at most for the player's answer about tracking") {
  struct Asking final : UniqueAdsIDPermissionBridge {
    bool NeedToAskPermission() const override { return true; }
    void RequestUserPermission() override { answeredAt = TheClock().time() + thinks; }
    PermissionStatus GetAuthorizationTrackingStatus() const override {
      // While no request was made, answeredAt is empty and the status stays undetermined.
      // Afterwards it changes by itself once the clock reaches the stored time.
      return answeredAt && TheClock().time() >= *answeredAt ? PermissionStatus::DENIED
                                                            : PermissionStatus::NOT_DETERMINED;
    }
    double thinks = 0;
    std::optional<double> answeredAt;
  };
  const struct {
    std::string button;
    double thinks;
    int64_t waited;
  } table[] = {{"closeButton", 0, 0}, {"acceptButton", 0.4, 400}, {"acceptButton", 60, 1000}};
  Play("allow \"Idfa permission timeout reached\"");
  for (const auto& row : table) {
    Asking device;
    device.thinks = row.thinks;
    // This start value is at least 1000 away from each expected one, so a callback that isn't
    // called fails the check.
    int64_t waited = -1000;
    ExternalSdkInitializer sdks(device, TheGame::ioc());
    sdks.PreInit([&](int64_t milliseconds) { waited = milliseconds; });
    // Two seconds exceed the limit of one second, so the callback is due even for the player who
    // thinks for 60.
    Play("tap permissionsWindow/" + row.button + "\n wait 2");
    CHECK(std::abs(waited - row.waited) <= 100);
  }
}

}  // namespace
