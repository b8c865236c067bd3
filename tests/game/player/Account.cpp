/*
 * Checks the player's account: stored user data, renaming, and the test for a game version that is
 * too old. Messages are spoken as if by the server, and the services are then asked for the
 * resulting state. Renaming is tried with both ways in which the server can end the request.
 */
#include <doctest/doctest.h>

#include "core/settings/Settings.h"
#include "game/player/IUserInfoService.h"
#include "game/player/account/AppUpdateService.h"
#include "game/player/account/InactiveUserVisualHelper.h"
#include "tests/game/player/ShoplessPlayer.h"
#include "tests/support/FakeSplash.h"
#include "tests/support/NoLogin.h"

using namespace player;

namespace {

// Nobody has logged in, so the player's user id is 0.
struct Fixture : ShoplessPlayer {
  Fixture() {
    ioc.Register<ISettings, Settings>();
    ioc.Register<IKinswayConnect, NoLogin>();
    ioc.Register<ISplashScreenHelper, FakeSplash>();
    Sync();
  }
  IUserInfoService& users() { return Get<IUserInfoService>(); }
};

TEST_CASE_FIXTURE(Fixture, "players' data from the server is kept and updated") {
  server->Say("xclient.user_info", R"({"user_info": {"7": {"nickname": "Wren"}}})");
  const RKUserInfo* wren = users().GetUserByUID(7);
  // User 7 isn't the player, whose id is 0, so the player's own data is still absent.
  CHECK_FALSE(users().userInfo());

  server->Say("xclient.player_inactivity",
              R"({"data": {"user_id": 7, "stage": "starting", "percent": 0.4, "next_percent": 0.2}})");
  // `wren` was fetched before the second message, so the update has to change the stored record in
  // place.
  auto seen = InactiveUserVisualHelper::ParseToVisualInfo(wren->player_inactivity.value()).value();
  // In the stage "starting" the 0.4 doesn't count yet and the real percentage is 0, while the next
  // one is already known. A stage given as "2" does use its 0.4.
  CHECK(seen.realPercent == 0);
  CHECK(seen.futurePercent == 0.2);
  CHECK(InactiveUserVisualHelper::ParseToVisualInfo({"2", 0.4}).value().realPercent == 0.4);
  for (const char* stage : {"Medium", "4", ""})
    CHECK_FALSE(InactiveUserVisualHelper::ParseToVisualInfo({stage}));

  // An empty list of users must not cause a request.
  users().UpdateCustomUsersInfo({});
  CHECK(TakeSent() == "");
}

TEST_CASE_FIXTURE(Fixture, "a new name is used when the server has accepted it") {
  std::string heard;
  Subscription listening = users().RenameCallback.Add([&](bool worked) { heard += worked ? "+" : "-"; });
  auto rename = [&](const char* name, const char* outcome) {
    users().SetPlayerName(name);
    TakeSent();
    // The answer carries the transaction of the request just sent; the commands are matched by it.
    server->Say(outcome, "{}", lastTransaction);
  };
  rename("Early", "xclient.transaction_commit");  // the player's own data hasn't arrived yet
  server->Say("xclient.user_info", R"({"user_info": {"0": {"nickname": "Old"}}})");
  rename("Rude", "xclient.transaction_rollback");
  CHECK(users().userInfo()->nickname == "Old");
  rename("New", "xclient.transaction_commit");
  // A `success` of 2 is a refusal, so "Other" isn't taken over although the message contains it.
  // It adds the last "-" below.
  server->Say("xclient.player.update_nickname", R"({"success": 2, "new_nickname": "Other"})");
  CHECK(users().userInfo()->nickname == "New");
  CHECK(heard == "+-+-");

  // Now the server answers without a transaction_commit.
  Connect();
  for (const char* answer : {R"({"success": 1, "new_nickname": "Newer"})", R"({"success": 2})"}) {
    users().SetPlayerName("  Newer");
    TakeSent();
    server->Say("xclient.player.update_nickname", answer);
    Frame(1);
    // The answer itself must end the wait for the command, whether it accepts or refuses.
    CHECK(commands().waitingTime() == 0);
    CHECK(users().userInfo()->nickname == "Newer");  // without the spaces
  }
  CHECK(heard == "+-+-+-");
}

TEST_CASE_FIXTURE(Fixture, "versions are compared by their numbers, and invalid ones count as too old") {
  // Compared as text, "1.10.0" would be older than "1.9.5". A missing part is lower than 0, so
  // "1.2" is too old for "1.2.0" but not the other way round. A version needs two to four parts
  // without a sign; an empty minimum also gives true.
  struct {
    const char *current, *minimum;
    bool isTooOld;
  } cases[] = {{"1.10.0", "1.9.5", false}, {"1.2.0", "1.2.0", false}, {"1.2.0", "1.2", false},
               {"1.2", "1.2.0", true},     {"1.9.9.9", "2.0", true},  {"1.2.0", "", true},
               {"2", "1.0", true},         {"2.-1", "1.0", true},     {"2.0.0.0.0", "1.0", true}};
  for (const auto& [current, minimum, isTooOld] : cases) {
    INFO(current, " against ", minimum);
    CHECK(AppUpdateService::IsNeedToUpdateClient(current, minimum) == isTooOld);
  }
}

TEST_CASE_FIXTURE(Fixture, "a game that is too old shows a window and doesn't start") {
  auto& update = Get<IAppUpdateService>();
  // The cast relies on the fixture having registered FakeSplash for this interface.
  auto& splash = static_cast<FakeSplash&>(Get<ISplashScreenHelper>());
  std::vector<bool> disconnects;
  Subscription listening =
      update.onVersionCheckFailed.AddListener([&](bool must) { disconnects.push_back(must); });
  KinswayLoginResult login{.data = QuorlithVexaProjectData{.client_min_version = "99.0"}};

  auto& settings = static_cast<Settings&>(Get<ISettings>());
  settings.SetServerConfigurationName("qa");
  CHECK_FALSE(update.CheckForAppUpdate(login));
  server->Say("xclient.user.low_version_info", R"({"required_version": "0.1"})");
  CHECK(splash.state().window);

  settings.SetServerConfigurationName("prod");
  // The same login, with its minimum of 99.0, passes under "prod", so the outcome depends on the
  // configuration's name.
  CHECK(update.CheckForAppUpdate(login));
  // Three steps give two events, the first with true and the second with false.
  CHECK(disconnects == std::vector{true, false});
}

}  // namespace
