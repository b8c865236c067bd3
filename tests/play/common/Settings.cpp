/*
 * The first test walks through the settings menu and checks which pages, clipboard text and
 * support data come out. The second one builds the service that asks for permission to send
 * notifications around a Device whose answer the test can change, and checks when it agrees to
 * open its window. That depends on the state of the permission, on the player's progress and on
 * whether he was asked before, so the order of the calls matters.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/IoCUtility.h"
#include "core/native/NativeBindingsBridge.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/device/services/Browser.h"
#include "engine/device/services/Clipboard.h"
#include "engine/device/services/SupportDesk.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/common/settings/PushPermissionPopupService.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

namespace {

TEST_CASE_FIXTURE(demo::PlayedGame,
                  "the settings open the publisher's pages, and support gets the player's id") {
  Play(R"(tap mainPanel/menu
          tap "Settings"
          tap copyButton
          tap "Contact us"
          tap discordButton
          tap twitterButton
          tap faqButton)");
  // The copied id carries the prefix "QV", while support receives the bare number 1001.
  CHECK(ClipboardText() == "QV1001");
  // The list has the order of the taps. "Contact us" adds nothing to it, since it goes to the
  // support desk and not to the browser.
  CHECK(TheBrowser().opened == std::vector<std::string>{"https://example.org/discord",
                                                        "https://example.org/twitter",
                                                        "https://support.bramblewick.example/"});
  CHECK(TheSupportDesk().metadata["user_id"].AsText() == "1001");
  CHECK(TheSupportDesk().metadata["load_state"].AsText() == "game_sync_completed");
}

struct Device final : INativeBindingsBridge {
  NativeNotificationPermissionState HasNotificationsPermission() override { return state; }
  void OpenAppSystemSettings() override {}
  NativeBindingsAndroidBridge* Android() override { return nullptr; }
  NativeNotificationPermissionState state = NativeNotificationPermissionState::NotGranted;
};

// The base class comes first, so the game is running when Get fetches the services for the
// members. Device must stay above the service, which receives it on construction.
struct Asking : demo::PlayedGame {
  explicit Asking(const char* setUp) : PlayedGame(setUp, "push") {}
  Device device;
  PushPermissionPopupService service{Get<ILocalUserSettings>(), device, Get<player::IFeatureManager>(),
                                     Get<ads::IMobileNotificationsManager>()};
};

TEST_CASE("the player is asked once to allow notifications, if he hasn't done so yet") {
  CHECK_FALSE(Asking("").service.TryShowPermission());
  // The unnamed game above, whose new player isn't asked, ends with its line. The run is reset
  // before another game starts in the same test.
  base::ResetRun();

  Asking game("as veteran");
  game.device.state = NativeNotificationPermissionState::Granted;
  CHECK_FALSE(game.service.TryShowPermission());
  game.device.state = NativeNotificationPermissionState::NotGranted;
  int closed = 0;
  Subscription listening = game.service.onWindowClosed.AddListener([&] { ++closed; });
  REQUIRE(game.service.TryShowPermission());
  // The window is still open, and a second call must not open another.
  CHECK_FALSE(game.service.TryShowPermission());

  game.Play("shot asked \n key back \n wait 1");
  CHECK(closed == 1);
  // Closing the window without an answer counts as having been asked. The call below lifts that
  // restriction, so the "Allow" button can be tried in the same game.
  CHECK_FALSE(game.service.TryShowPermission());
  game.service.DisableShowOnlyOnceForUser();
  REQUIRE(game.service.TryShowPermission());
  // OpenAppSystemSettings is empty in Device, so the log line is the sign that the button has done
  // its work.
  game.Play("tap \"Allow\" \n expect log \"Run OpenAppSystemSettings\"");
}

}  // namespace
