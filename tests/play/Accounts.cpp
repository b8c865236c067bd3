// Tests the choice of a login, and the change to another account on the same device.
#include <filesystem>
#include <map>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/login/IKinswayConnect.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/start/GameConnection.h"
#include "demo/saving/PlayerStateReport.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/GamesSignIn.h"
#include "engine/scene/FrameLoop.h"
#include "gui/common/notifications/INotificationManager.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "social_sdk/ProviderType.h"
#include "tests/support/PlayedGame.h"

using namespace demo;

namespace {

// The account that both runs of the first test end with: in one it is reached by a change of
// account, in the other it is there from the start.
const std::string Ada = R"({"user_id": "2002", "nickname": "Ada", "level": 23, "last_visit": 1799800000})";

// Returns all that the device and the services know of the player, by name.
std::map<std::string, Json> WhatIsKnown() {
  std::map<std::string, Json> known;
  saving::PlayerStateReport report(core::TheGame::ioc());
  saving::ReportAll(report);
  for (const auto& [name, args] : report.messages()) known[name] = Json::Parse(args.text);

  // A badge has no value to compare. The index alone adds its name with a null value, so only its
  // presence counts.
  for (const auto& [badge, check] :
       core::TheGame::ioc().Require<gui::INotificationManager>().activeNotifications())
    known["badge " + badge];

  // Losing the focus makes the game write its files. This and Save() have to come before the
  // folder is read, or the newest changes would be missed.
  engine::TheFrameLoop().ChangeFocus(false);
  engine::TheFrameLoop().ChangeFocus(true);
  engine::ThePreferences().Save();
  engine::FileRoot device(engine::TheDevice().persistentFolder);
  const Json preferences = Json::Parse(*device.Read("preferences.json"));
  for (const auto& [key, value] : preferences.members()) known["preference " + key] = value;
  // Files are known by their path only, relative to the device's folder. Their content isn't
  // compared.
  for (const auto& file : std::filesystem::recursive_directory_iterator(device.PathOf("data")))
    if (file.is_regular_file()) known["file " + std::filesystem::relative(file, device.folder()).string()];
  return known;
}

// Compares `one`, read at the time `now`, with `other`, read at `then`. Numbers above a billion are times:
// relative to `now` and `then`, they may differ by less than a minute.
bool IsSame(const Json& one, double now, const Json& other, double then) {
  // Members may come in a different order. Equal sizes and a twin for each member of `one`
  // together mean that neither side has a key that the other lacks.
  if (one.isObject() && other.isObject()) {
    auto isIn = [&](const auto& member) {
      const Json* twin = other.members().Find(member.key);
      return twin && IsSame(member.value, now, *twin, then);
    };
    return one.members().size() == other.members().size() && std::ranges::all_of(one.members(), isIn);
  }
  if (one.isArray() && other.isArray())
    return std::ranges::equal(one.items(), other.items(),
                              [&](const Json& a, const Json& b) { return IsSame(a, now, b, then); });
  // Compares the distance of each time from its own moment of reading. With 1800000480 read at
  // 1800000500 and 1800000070 read at 1800000100 these are -20 and -30, so the two count as the
  // same. Smaller numbers have to be equal.
  if (one.isNumber() && other.isNumber() && one.AsReal() > 1e9)
    return std::abs((one.AsReal() - now) - (other.AsReal() - then)) < 60;
  return one == other;
}

// Plays twice and compares what is left. In the first run a veteran uses the game and then changes
// to Ada's account; in the second Ada's account is the only one the phone has ever seen. A
// difference in either direction is a trace of the veteran or something that the change has lost.
TEST_CASE("after a change of account nothing of the former player is left on the device") {
  std::map<std::string, Json> taken, fresh;
  double now = 0;
  {
    PlayedGame game(Format(R"(as veteran
        phone {{"playGames": "code-of-ada"}}
        given {{"data": {{"otherAccounts": {{"code-of-ada": {0}}}}}}})",
                           Ada));
    // Gives the veteran something to leave behind: he visits the characters and changes the
    // sorting of his inventory.
    game.Play(R"(tap charactersButton
        wait 3
        key back
        tap inventoryButton
        tap "Newest first"
        tap "By amount"
        key back)");
    // Adds an active badge, which WhatIsKnown() would list if it outlived the change of account.
    game.Get<commands::IRKCommandDispatcher>().DispatchCommand(
        commands::NewNotificationCommand{.pattern = "hero.1.level", .forceAddingToActive = true});
    CHECK(WhatIsKnown().size() > 0);  // WhatIsKnown also makes the game save its files
    // The last two steps wait for the game to go away and come back. With "until ready" alone the
    // script would go on at once, still in the veteran's game.
    game.Play(R"(tap mainPanel/menu
        tap "Settings"
        tap googleButton
        tap "Ada"
        tap selectBtn
        expect "Welcome back!"
        tap selectBtn
        until no ready
        until ready)");
    taken = WhatIsKnown();
    // IsSame() needs the moment at which these values were read, and the clock is reset before
    // they are compared.
    now = TheClock().utcNow();
  }
  // The block above has ended the first game. Only now can the shared state be reset and the
  // folder be removed, which turns the device into a new phone.
  base::ResetRun();
  std::filesystem::remove_all(engine::TheDevice().persistentFolder);
  PlayedGame game(Format(R"(given {{"data": {{"account": {0}}}}})", Ada));
  fresh = WhatIsKnown();

  // These values may be different on a new phone, because they belong to the device, not to the player.
  for (const char* own : {"preference SOCIAL_PROVIDER", "preference LOGIN_PROVIDER",
                          "preference OverallTimeKey_FirebaseAnalyticsService"})
    taken.erase(own), fresh.erase(own);
  for (const auto& [name, value] : taken) {
    CHECK_MESSAGE(fresh.contains(name), "only he has " << name);
    CHECK_MESSAGE(IsSame(value, now, fresh[name], TheClock().utcNow()),
                  name << " is " << value.ToText() << "\nand on a new phone " << fresh[name].ToText());
  }
  // The lookups above may have added names to `fresh`, but only names from `taken`, so this loop
  // still finds just what the changed phone lacks.
  for (const auto& [name, value] : fresh) CHECK_MESSAGE(taken.contains(name), "he lacks " << name);
}

TEST_CASE("while Google can't be reached the player can play as a guest, and later with his own account") {
  using social_sdk::ProviderType;
  const std::string phone = R"(phone {"playGames": "code-of-ada"})";
  PlayedGame game(phone);
  auto& known = game.Get<core::ILocalUserSettings>().loginProvider;
  // Saved before the restart, so that the game starts as one whose player has logged in with
  // Google before.
  known.SetValue(int32_t(ProviderType::Google));
  known.Save();
  game.client().Restart(0);
  engine::TheGamesSignIn().status = engine::SignInStatus::NetworkError;
  // The tap on the Google button fails because of the network error, and the login has to stay
  // usable: the guest button still works afterwards.
  game.Play(R"(allow "Authentication failed"
      until guestButton
      tap googleButton
      wait 1
      tap guestButton
      until ready
      expect no guestButton)");
  // Asks for the service at each call instead of keeping a reference, because the game may have
  // started anew in between.
  auto provider = [&] { return game.Get<core::IKinswayConnect>().provider(); };
  CHECK(provider() == ProviderType::Guest);
  // Google can be reached again, but after only a minute away he goes on as a guest. The hour
  // below is long enough for the game to return to his own login.
  game.Play(phone + "\n away 1m \n until ready");
  CHECK(provider() == ProviderType::Guest);
  game.Play("away 1h \n until ready");
  CHECK(provider() == ProviderType::Google);
}

TEST_CASE("a player whose sign-in is refused at the start is told why he is a guest") {
  PlayedGame game(R"(allow "Authentication failed"
      phone {"playGames": "code-of-ada"})");
  auto& known = game.Get<core::ILocalUserSettings>();
  // Both settings name Google, so the game starts with a login that it has to renew.
  for (core::UserLocalIntSetting* provider : {&known.loginProvider, &known.socialProvider}) {
    provider->SetValue(int32_t(social_sdk::ProviderType::Google));
    provider->Save();
  }
  // The new phone settings no longer contain the code for Google, so the renewal at the restart is
  // refused.
  game.Play("phone {} \n restart \n expect \"You could not be signed in\"");
}

TEST_CASE("the player's choice of a login is saved at once") {
  PlayedGame game(R"(phone {"isNew": true}
      launch
      until guestButton
      tap guestButton
      until no guestButton)");
  // Reads through a new Preferences object instead of ThePreferences(), so the value has to come
  // from what was saved and not from the memory of the running game.
  CHECK(engine::Preferences().GetInt("SOCIAL_PROVIDER") == int(social_sdk::ProviderType::Guest));
}

TEST_CASE("until a player with two shops has chosen one of them, the game asks him again") {
  PlayedGame game(Format(R"(phone {{"playGames": "code-of-ada"}}
      given {{"data": {{"otherAccounts": {{"code-of-ada": {0}}}}}}})",
                         Ada));
  game.Play("tap mainPanel/menu \n tap \"Settings\" \n tap googleButton \n expect \"Choose\"");
  // Leaves the question unanswered. It has to come back after a reconnect and also after the full
  // restart below.
  game.Get<core::GameConnection>().SoftReconnect();
  game.Play("until no ready \n until ready \n expect \"QV#1001\"");
  game.Play("restart \n expect \"QV#1001\" \n tap \"QV#1001\" \n tap selectBtn");
  // Once he has chosen, the window stays away and the merge runs to its end.
  game.Play("expect no MergeAccountsWindow \n wait 1 \n expect log \"Merge ended\"");
}

TEST_CASE("if the choice between two shops fails on a new phone, the player can log in again") {
  // The merge request is made to fail only after the window with the choice has opened, so the
  // login itself succeeds and just the last step goes wrong.
  PlayedGame game(Format(R"(phone {{"isNew": true, "playGames": "code-of-ada"}}
      given {{"data": {{"otherAccounts": {{"code-of-ada": {0}}}}}}}
      launch
      until guestButton
      tap googleButton
      until MergeAccountsWindow
      tap "Ada"
      given {{"web": {{"/social/merge": "an error page"}}}}
      allow "merge"
      tap selectBtn
      expect "You could not be signed in")",
                         Ada));
  // The failed merge must not leave a half-finished login behind: after the reconnect the game
  // offers the login buttons again.
  game.Get<core::GameConnection>().HardReconnect();
  game.Play("until guestButton");
}

}  // namespace
