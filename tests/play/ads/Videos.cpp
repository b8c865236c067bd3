/*
 * These tests request rewarded videos from the running game and compare the reported results with
 * what the ad service, the server and the connection did meanwhile. Viewer turns each result into
 * a character: Tap starts a request whose callback appends "+" or "-" to a string, and Watch lets
 * a second pass, checks that the screen is free and takes the string away. A missing or doubled
 * result therefore shows up as a string of the wrong length. The ad service's settings are shared
 * by the whole test, so they have to be set before the tap they are meant for.
 */
#include "core/application/IApplicationHoldService.h"
#include "core/audio/IAudioManager.h"
#include "core/start/GameConnection.h"
#include "engine/device/services/RewardedAds.h"
#include "game/ads/AdActions.h"
#include "game/payments/ISubscriptionManager.h"
#include "tests/support/PlayedGame.h"

using namespace ads;
using Outcome = RewardedAds::Outcome;

namespace {

struct Viewer : demo::PlayedGame {
  Viewer() : PlayedGame("as veteran") { TheRewardedAds().outcome = Outcome::rewarded; }
  IAdManager& ads() { return Get<IAdManager>(); }
  void Tap() {
    ads().ShowAdForAction(std::make_shared<AdRewardAction>(
        "ad_gems", [this](bool isGranted) { heard += isGranted ? "+" : "-"; }));
  }
  std::string Watch() {
    Tap();
    Play("wait 1 \n expect no screenBlocker");
    // Emptying the string here means that the next call returns only results that came after this
    // one.
    return std::exchange(heard, "");
  }
  std::string heard;
};

TEST_CASE("however a video ends, its result is reported once, and screen and sound work again") {
  const struct {
    std::string error;
    void (*setUp)(Viewer&);
  } table[] = {
      {"Unable to show ad", [](Viewer&) { TheRewardedAds().isCapped = true; }},
      {"Unable to show ad", [](Viewer&) { TheRewardedAds().isAvailable = false; }},
      {"Ad onFailedToShowVideo", [](Viewer&) { TheRewardedAds().outcome = Outcome::failed; }},
      {"Ad onFailedToShowVideo", [](Viewer&) { TheRewardedAds().outcome = Outcome::closedEarly; }},
      {"", [](Viewer&) {}},
  };
  Viewer game;
  for (const auto& row : table) {
    CAPTURE(row.error);
    // The rows change the same service one after another. Without these three resets, the cap from
    // the first row would also stop the later videos.
    TheRewardedAds().isCapped = false;
    TheRewardedAds().isAvailable = true;
    TheRewardedAds().outcome = Outcome::rewarded;
    if (!row.error.empty()) game.Play("allow \"" + row.error + "\"");
    row.setUp(game);
    CHECK(game.Watch() == (row.error.empty() ? "+" : "-"));
    CHECK(game.Get<IAudioManager>().musicEnabled());
  }
  CHECK(TheRewardedAds().serverParameters.At("user_id") == "1001");
  // A pause of 31 seconds makes the game reconnect, except during a video and the ten seconds after it.
  game.Play("wait 11");
  CHECK(game.Get<IApplicationHoldService>().IsLongHold(31));
}

TEST_CASE_FIXTURE(Viewer, "a second request for a video is refused, and the server can refuse the first") {
  Play("allow \"Unable to show ad\"");
  Tap();
  // The tap before this call has a video under way, so the tap inside Watch is refused at once and
  // its "-" comes first. The "+" belongs to the earlier request.
  CHECK(Watch() == "-+");
  CHECK(Watch() + Watch() == "++");
  // The server's message declares the placement available, yet the request below has to end with
  // "-" because the server cancels it.
  Play(R"(allow "Ad request canceled by server"
          allow "The player has watched enough"
          say xclient.sync.single_ad_settings {"type": "home_screen", "data": {"placement_name": "x", "available": true}})");
  CHECK(Watch() == "-");
}

TEST_CASE_FIXTURE(Viewer,
                  "the limit on videos survives a restart and is reset later; subscribers see no videos") {
  CHECK(Watch() == "+");
  Get<payments::ISubscriptionManager>().Activate(SubscriptionType::ads_premium, 86'400);
  // No video can be played from here on, so the two rewards in the next line are given to the
  // subscriber without one.
  TheRewardedAds().isAvailable = false;
  CHECK(Watch() + Watch() == "++");
  // Half an hour away isn't enough to lift the limit. The jump below adds another half hour, after
  // which an offer is possible again.
  Play("expect \"The next reward is ready in\" \n wait 2 \n restart 30m");
  CHECK_FALSE(ads().CanShowAdOffer());
  CHECK(ads().GetPlacementInfo(AdActionType::home_screen).charge_limits == 3);
  Play("jump 30m \n until sent xserver.check_ad_action 5 \n wait 1");
  CHECK(ads().CanShowAdOffer());
}

TEST_CASE_FIXTURE(Viewer, "a request for a video that is lost with the connection doesn't block later ones") {
  // The server stays silent, so the request gets no answer and the screen remains blocked until
  // the connection is given up. The new connection has to remove the blocker without any result
  // for the old request.
  Play("trouble {\"silent\": true}");
  Tap();
  Play("expect screenBlocker \n until no ready 2m \n trouble {} \n until ready \n expect no screenBlocker");
  CHECK(Watch() == "+");
}

TEST_CASE_FIXTURE(Viewer, "if the connection breaks at a video's end, the player needn't watch another one") {
  TheRewardedAds().outcome = Outcome::asked;
  Tap();
  Play("wait 0.5");
  // A video begun after this point would report "-", as in the table of the first test. The "+"
  // expected at the end must therefore come from the video that was already requested.
  TheRewardedAds().outcome = Outcome::failed;
  SUBCASE("before the end") {}
  SUBCASE("while the server is being told") { Play("trouble {\"delay\": 900} \n wait 4 \n trouble {}"); }
  Get<core::GameConnection>().SoftReconnect();
  Play("wait 0.2 \n until ready \n wait 4 \n expect no screenBlocker");
  CHECK(heard == "+");
  // One charge shows that the video wasn't counted again after the reconnect.
  CHECK(ads().GetPlacementInfo(AdActionType::home_screen).settings->charges == 1);
}

}  // namespace
