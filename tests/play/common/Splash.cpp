/*
 * These tests cover what may lie over the game: the blocker during a request, the splash screen,
 * and the windows shown at the start. Block hands a cancellable request to the dispatcher and also
 * returns it, so a test can end it itself or see whether "Stop waiting" has cancelled it. Says
 * builds callbacks that write a word each into one string, which thus records how many answers
 * came and in which order. Blocker, splash screen and windows have separate lifetimes, and many
 * checks make sure that ending one leaves the others alone.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/start/GameConnection.h"
#include "core/start/ISplashScreenHelper.h"
#include "gui/common/splash/BindSplashLockCheckDelegateCommand.h"
#include "gui/common/splash/ScreenBlockerRequest.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "libs/base/Clock.h"
#include "social_sdk/ProviderType.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

namespace {

struct Game : demo::PlayedGame {
  Game() : PlayedGame("", "splash") {}
  ISplashScreenHelper& splash() { return Get<ISplashScreenHelper>(); }
  IRKCommandDispatcher& dispatcher() { return Get<IRKCommandDispatcher>(); }
  // The dispatcher returns a delegate, which is called at once to get the present state.
  bool isLocked() { return dispatcher().Ask(BindSplashLockCheckDelegateCommand()).getSplashLockedDelegate(); }
  template <class Request>
  std::shared_ptr<Request> Block() {
    auto request = std::make_shared<Request>();
    dispatcher().DispatchCommand(SplashScreenShowScreenBlockerTrigger{.cancelHandler = request});
    return request;
  }
  // The word is copied into the callback, but the callback also writes to this fixture, which must
  // outlive it.
  Delegate<> Says(std::string word) {
    return [this, word] { said += word + " "; };
  }
  std::string said;
};

TEST_CASE_FIXTURE(Game,
                  "the screen is blocked until the last request has ended, and a slow one can be cancelled") {
  // A request that ends immediately must leave nothing behind that would keep the screen blocked
  // or show a button for the next one.
  Block<ButtonCancellableRequest>()->Cancel();
  auto first = Block<DefaultCancellable>();
  // The button is still absent after 4 seconds and can be tapped after 10.
  Play("wait 4 \n expect screenBlocker \n expect no buttonContainer \n wait 6 \n tap \"Stop waiting\"");
  CHECK(first->canceled());

  first = Block<DefaultCancellable>();
  auto optional = Block<ButtonCancellableRequest>();
  // ButtonCancellableRequest offers its button earlier, between 2.5 and 3.5 seconds. The tap
  // cancels just this request. The older one then has to wait for its own time, 2.5 + 1 + 6.5 = 10
  // seconds, before the button returns.
  Play("wait 2.5 \n expect no buttonContainer 0 \n wait 1 \n shot blocked \n tap \"Stop waiting\"");
  CHECK((optional->canceled() && !first->canceled()));
  Play("expect no buttonContainer \n wait 6.5 \n tap \"Stop waiting\" \n expect no screenBlocker");
  CHECK(first->canceled());
  Play("wait 0.5");
  CHECK_FALSE(isLocked());

  // A reconnect unblocks the screen, although the request hasn't ended. For the next request, the time until
  // "Stop waiting" appears begins anew.
  first = Block<DefaultCancellable>();
  Get<core::GameConnection>().SoftReconnect();
  Play("until ready \n wait 4");
  auto next = Block<DefaultCancellable>();
  // The abandoned request had waited more than 4 seconds already. If its time still counted, the
  // button would be there before these 8 seconds are over.
  Play("wait 8 \n expect no buttonContainer 0 \n wait 2.5 \n tap \"Stop waiting\"");
  CHECK(next->canceled());
}

TEST_CASE("a late answer to a cancelled request has no effect, and the player can repeat the request") {
  std::string way, button, comes;
  SUBCASE("a purchase") { way = "tap bankButton", button = "gems_1/buyButton", comes = "StoreSheet"; }
  SUBCASE("a video") {
    way = "tap charactersButton \n tap \"Hazel\" \n tap skipButtonProxy";
    button = "consumeAds", comes = "\"Leave without reward\"";
  }
  demo::PlayedGame game("as veteran");
  auto giveUp = [&] {
    // The delay is switched on for the one tap and off again half a second later, so later
    // requests are answered normally. It lasts longer than "Stop waiting" takes to appear, and the
    // answer comes after the player has given up.
    game.Play("trouble {\"delay\": 13} \n tap " + button +
              "\n wait 0.5 \n trouble {} \n until \"Stop waiting\" \n tap \"Stop waiting\"");
  };
  game.Play(way);
  giveUp();
  // The late answer falls into these five seconds and must not open anything.
  game.Play("wait 5 \n expect no " + comes);
  giveUp();
  // Now the repeated request is made before the late answer to the cancelled one arrives. What it
  // opens has to stay for the following five seconds.
  game.Play("tap " + button + " \n expect " + comes + " \n wait 5");
}

TEST_CASE_FIXTURE(Game, "unblocking the screen closes neither the splash screen nor a window") {
  splash().Show({.progress = 0.1f});
  Block<DefaultCancellable>()->Cancel();
  dispatcher().DispatchCommand(SplashScreenHideScreenBlockerOpaqueTrigger());
  Play("wait 1 \n expect loading/\"Town Shop\"");

  splash().Show({.show = false, .isInstant = true});
  CHECK_FALSE(isLocked());
  // A ban without an end date shows "Closed for good" and no timer. Even a day later the window is
  // there and its callback hasn't run.
  splash().ShowUserBannedWindow(std::nullopt, Says("closed"));
  Block<DefaultCancellable>()->Cancel();
  Play("jump 1d \n wait 1 \n expect \"Closed for good\" \n expect no banTimer");
  CHECK(said == "");
}

TEST_CASE_FIXTURE(Game, "an error keeps the splash screen visible until the player has confirmed it") {
  splash().Show({});
  splash().ShowErrorLocalized(SplashErrorType::Client, "Oh dear", Says("confirmed"));
  // This request to hide is held back by the error, but not forgotten: after the tap on "OK", the
  // splash screen goes without being told again.
  splash().Show({.show = false});
  Play("until log \"Cancel hiding splashscreen\" 2");
  CHECK(isLocked());
  Play("tap errorWindow/\"OK\" \n wait 0.5");
  CHECK(said == "confirmed ");
  CHECK_FALSE(isLocked());
}

TEST_CASE_FIXTURE(Game, "each window at the start of the game reports one answer") {
  const double now = TheClock().utcNow();
  splash().Show({.progress = 0.3f});
  // The ban ended five seconds ago, so the callback runs without any window to close.
  splash().ShowUserBannedWindow(now - 5, Says("unbanned"));
  Play("wait 1 \n expect no userBannedWindow");
  // The minute has to be measured by time passed. If the phone's clock were used, the ban would
  // last a day longer after the jump back.
  splash().ShowUserBannedWindow(now + 60, Says("again"));
  client().Jump(-86400);  // sets the phone's clock back by a day
  Play("jump 1m \n expect no userBannedWindow");
  // The end times below are computed from `now`, so the clock has to show it again.
  TheClock().SetByHand(now);

  // 90,000 seconds are 25 hours, which the window shows as "1d".
  splash().ShowDeletedAccountEnterWindow(now + 90'000, Says("kept"), Says("anew"));
  Play("expect \"1d\" \n shot deletion \n tap \"Keep my account\"");
  // Once the minute is over, the account can't be kept any more and beginning anew is the
  // remaining choice.
  splash().ShowDeletedAccountEnterWindow(now + 60, Says("kept"), Says("anew"));
  Play("jump 1m \n expect no cancelDeletingButton \n shot deleted \n tap \"Begin anew\"");

  splash().ShowRequestPermisionsWindow(Says("accepted"), Says("declined"));
  Play("shot permission \n tap permissionsWindow/closeButton");
  splash().ShowChooseLoginWindow(Says("ready"));
  Play("shot login \n tap \"Play as a guest\" \n wait 2");
  // Seven windows would be too many words if one answered twice: six expected words, in the order
  // of the calls, rule out doubled and missing answers.
  CHECK(said == "unbanned again kept anew declined ready ");
  CHECK(Get<ILocalUserSettings>().socialProvider.value() == int(social_sdk::ProviderType::Guest));
}

}  // namespace
